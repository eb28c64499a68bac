// The land of a ride where it goes on beside the full window's scene: the same bands and the same line in a wide picture.
import * as land from '../../../art/land';
import { layLitStrip, lightThrough } from '../../light/lay-lit';
import { paint } from '../../paint';
import { TALL_W, W } from '../../surface';
import { WXS } from '../../weather/state';
import { paintLights, paintLine } from '../frame';
import { type RideScene, shownRide } from '../scene';
import type { Span } from '../structures';
import { airBefore, distance, farMist, landBlit, layFuji, nearMist, onBand } from './bands';
import { byTrainLight } from './by-train-light';
import { landVis, lie } from './chunks';
import { LG } from './geometry';
import { landWater } from './water';

const [HILLS, FIELDS, FRONT] = [lie('mid'), lie('near'), lie('front')];

const moved = (span: Span | null, by: number): Span | null => span && [span[0] + by, span[1] + by];
const columnMoved = (x: number | null, by: number) => (x === null ? null : x + by);
const tunnelMoved = (one: RideScene['tunnel'], by: number) =>
  one && { ...one, bore: moved(one.bore, by)!, x: one.x + by };

/** So many of the way out's columns come before the scene's first. */
const shiftOf = (home: boolean, before: number): number => (home ? W - before - TALL_W : before);

/** The ride in a wide picture, whose land may be so many columns ahead of the scene's. */
function rideBeside(before: number, ahead: number): RideScene {
  const s = shownRide();
  const by = shiftOf(s.home, before);
  const [tunnel, tunnel2] = [s.tunnel, s.tunnel2].map((one) => tunnelMoved(one, by));
  const [bridge, cliff, ...mountains] = [s.bridge, s.cliff, ...s.mountains].map((span) => moved(span, by));
  const [crossing, station] = [s.crossing, s.station].map((x) => columnMoved(x, by));
  const cause = s.cause && { ...s.cause, front: s.cause.front + by };
  const onLine = { tunnel, tunnel2, bridge, cliff, mountains, crossing, station, cause };
  return { ...s, ...onLine, d: s.d + ahead, before: by, x0: s.x0 + by, nose: s.nose + by };
}

/** The line and the train, over the whole picture at once: what is drawn later on one side would hide the lights of the other. */
export function lineBeside(before: number, ahead = 0): void {
  const s = rideBeside(before, ahead);
  paintLine(s, true);
  paintLights(s);
}

/** Onto the wide buffer in use, in which `before` columns come before the scene's first: what lies behind the hills. */
export function farBeside(t: number, before: number): void {
  const { d, home, region, season, horizon, rail } = shownRide();
  const shift = shiftOf(home, before);
  if (region === 'fuji') layFuji({ d, home, season }, shift);
  layLitStrip(land.far(region, season, LG.farH), 0.03 * d - shift, LG.farY, lightThrough(airBefore('range')), home);
  const sea = !!land.region(region).sea;
  distance({ horizon, rail, d, home, season }, sea, t, shift);
}

/** Before that the hills. */
export function hillsBeside(t: number, before: number): void {
  const { d, home, region, season, horizon } = shownRide();
  const shift = shiftOf(home, before);
  landVis(HILLS, region, season, LG.midH, 0.12 * d - shift, LG.midY, horizon + 1 - LG.midY);
  if (!land.region(region).sea) landWater(HILLS, 0.45, horizon + 1, t, 3, home);
  landBlit(HILLS, airBefore('hills'), home, null);
  onBand(HILLS, t, home, 0.7);
  if (WXS.fogK > 0) paint(farMist, true);
}

/** And the fields, which pass quickly. The land may be so many columns ahead of the scene's. */
export function nearBeside(t: number, before: number, ahead = 0): void {
  const s = rideBeside(before, ahead);
  const { d, home, region, season, bridge, before: shift } = s;
  landVis(FIELDS, region, season, LG.nearH, 0.4 * d - shift, LG.nearY);
  landWater(FIELDS, 0.62, LG.nearY - 1, t, 6, home);
  landBlit(FIELDS, 0, home, null);
  onBand(FIELDS, t, home, 1);
  landVis(FRONT, region, season, LG.frontH, 1.25 * d - shift, LG.frontY);
  landWater(FRONT, 0.6, LG.frontY - 30, t, 9, home, bridge);
  landBlit(FRONT, 0, home, bridge);
  onBand(FRONT, t, home, 1);
  byTrainLight(FRONT, s);
  if (WXS.fogK > 0) paint(nearMist, true);
}
