// While the robot still boards his train, the land that he will see first is painted between frames: setting out then costs no frame more
// than any other.
import * as land from '../../art/land';
import type { View } from '../../core/records/view';
import { WIDE } from '../shared/metrics';
import { worldW } from '../shared/world-width';
import { inWide, TALL_H, TALL_W } from '../surface';
import { expectBand, landOfTrip } from './land/chunks';
import { fujiHeight, horizonRow, layRows, railRow } from './land/geometry';
import { landOffset, windowColumn } from './motion';
import { rideRegionAny, townOf, tripKey } from './scene';

/** One of the large pictures behind the chunks a frame. */
let step = 0;

/** In every frame before a ride, in whichever scene the robot is. */
export function expectRide(view: View): void {
  const { ride } = view;
  if (!ride) return;
  const tall = !inWide;
  const [w, h] = tall ? [TALL_W, TALL_H] : [worldW(view, 'ride'), WIDE.ih];
  const region = rideRegionAny(view);
  const season = view.season || 'autumn';
  landOfTrip(tripKey(view), ride.scenery ?? null, townOf(view));
  const rail = railRow(tall, h);
  const horizon = horizonRow(tall, rail);
  const rows = layRows(tall, horizon, rail, h);
  const d = tall ? ride.d || 0 : landOffset(ride.d || 0, windowColumn(view.trainState, w));
  const hz = horizon + 1 - rows.midY;
  expectBand('near', region, season, rows.nearH, 0.4 * d, w);
  expectBand('mid', region, season, rows.midH, 0.12 * d, w, hz);
  if (tall) expectBand('front', region, season, rows.frontH, 1.25 * d, w);
  else if (h - rail - 9 > 3) expectBand('under', region, season, h - rail - 9, 1.25 * d, w);
  if (!tall && horizon > 100 && !land.region(region).sea) {
    expectBand('mid2', region, season, rows.midH, 0.085 * d + 1931, w, hz);
  }
  step = (step + 1) % 8;
  if (step === 1) land.far(region, season, rows.farH);
  else if (step === 3) land.plain(season, rail - horizon + 2);
  else if (step === 5 && region === 'fuji') land.fuji(season, fujiHeight(rows));
}
