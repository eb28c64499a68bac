// The land of a ride where it goes on beside the full window's scene: the same bands and the same line in a wide picture.
import * as land from '../../../art/land';
import type { Ctx } from '../../../art/surface';
import { env, nightIn } from '../../light/env';
import { layLitStrip, lightThrough } from '../../light/lay-lit';
import { clearWx } from '../../light/moving-layer';
import { paint } from '../../paint';
import { TALL_W, W, Wx } from '../../surface';
import { WXS } from '../../weather/state';
import { riverBack, riverFront } from '../bridge/river';
import { bridgeKind, bridgeSide } from '../bridge/side';
import { asOutbound, flushLine, rollingStock, streetLights, trainLights } from '../frame';
import { landPoles } from '../line/poles';
import { type RideScene, shownRide } from '../scene';
import { oncomingLight, v7Oncoming } from '../stops/oncoming';
import type { Span } from '../structures';
import { ballastAndSleepers, railsOn, trainInTunnel, tunnelFronts } from '../track';
import { coastFront } from '../tunnels/coast';
import { airBefore, distance, farMist, landBlit, layFuji, nearMist, onBand } from './bands';
import { byTrainLight } from './by-train-light';
import { landVis, lie } from './chunks';
import { LG } from './geometry';
import { landWater } from './water';

const [HILLS, FIELDS, FRONT] = [lie('mid'), lie('near'), lie('front')];

const moved = (span: Span | null, by: number): Span | null => span && [span[0] + by, span[1] + by];
const tunnelMoved = (one: RideScene['tunnel'], by: number) =>
  one && { ...one, bore: moved(one.bore, by)!, x: one.x + by };

/** The scene's columns as they lie in the wide picture. */
function rideMoved(by: number, ahead: number): RideScene {
  const s = shownRide();
  const [tunnel, tunnel2] = [s.tunnel, s.tunnel2].map((one) => tunnelMoved(one, by));
  const [bridge, cliff, ...mountains] = [s.bridge, s.cliff, ...s.mountains].map((span) => moved(span, by));
  return { ...s, d: s.d + ahead, x0: s.x0 + by, nose: s.nose + by, tunnel, tunnel2, bridge, cliff, mountains };
}

function lamps(ctx: Ctx, s: RideScene): void {
  ctx.globalCompositeOperation = 'lighter';
  streetLights(ctx, s);
  oncomingLight(ctx, s.x0, s.nose);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

const shiftOf = (home: boolean, before: number): number => (home ? W - before - TALL_W : before);

/** The line and the train, over the whole picture at once: what is drawn later on one side would hide the lights of the other. */
export function lineBeside(t: number, before: number, ahead = 0): void {
  const shift = shiftOf(shownRide().home, before);
  const s = rideMoved(shift, ahead);
  const { d, rail, season, mountains, bridge, bridgeAt, cliff, tunnel, tunnel2, horizon } = s;
  // As in the scene, the night's land lies in a light of its own.
  const night = nightIn(env) > 0;
  clearWx();
  if (bridge) riverBack(Wx, bridge, rail, t, season);
  for (const one of [tunnel, tunnel2]) if (one) Wx.drawImage(one.picture.back, one.x, one.y);
  landPoles(Wx, d - shift, rail, Math.min(48, rail - horizon + 6), mountains, t, [bridge]);
  if (night) flushLine(s, true);
  ballastAndSleepers(Wx, d - shift, rail, season, bridge);
  if (bridge) {
    riverFront(Wx, bridge, rail, t, season, bridgeAt);
    bridgeSide(Wx, bridge, rail, bridgeKind(bridgeAt), t);
  }
  railsOn(Wx, rail);
  if (cliff) coastFront(Wx, cliff, rail, t, season, s.cliffAt);
  if (s.stop === 'signal') v7Oncoming(Wx, s.stopT, rail, shift);
  rollingStock(Wx, s);
  trainInTunnel(Wx, s);
  if (night) flushLine(s, false);
  tunnelFronts(Wx, s);
  flushLine(s, night);
  asOutbound('street lamps beside the scene', lamps, s);
  asOutbound("the train's lights beside the scene", trainLights, s);
}

/** Onto the wide buffer in use, in which `before` columns come before the scene's first: what lies behind the hills. */
export function farBeside(t: number, before: number): void {
  const { d, home, region, season, horizon, rail } = shownRide();
  const shift = shiftOf(home, before);
  if (region === 'fuji') layFuji({ d, home, season }, shift);
  layLitStrip(land.far(region, season, LG.farH), 0.03 * d - shift, LG.farY, lightThrough(airBefore('range')), home);
  const sea = !!land.region(region).sea;
  distance({ hor: horizon, rw: rail, d, home, season }, sea, t, shift);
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
  const shift = shiftOf(shownRide().home, before);
  const s = rideMoved(shift, ahead);
  const { d, home, region, season, bridge } = s;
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
