// The land of a ride where it goes on beside the full window's scene: the same bands and the same line in a wide picture.
import * as land from '../../../art/land';
import { env, nightIn } from '../../light/env';
import { layLitStrip, lightThrough } from '../../light/lay-lit';
import { clearWx } from '../../light/moving-layer';
import { paint } from '../../paint';
import { TALL_W, W, Wx } from '../../surface';
import { WXS } from '../../weather/state';
import { addedLight, asOutbound, flushLine, rollingStock, trainLights } from '../frame';
import { drawCrossing } from '../line/crossing';
import { type RideScene, shownRide } from '../scene';
import { causeBefore, causeBeyond } from '../stops/cause';
import { wHalt } from '../stops/halt';
import { beforeSignal } from '../stops/on-the-track';
import { v7Oncoming } from '../stops/oncoming';
import type { Span } from '../structures';
import {
  behindTheLine,
  crossingNear,
  NEAR,
  nearEdge,
  polesAndWires,
  rails,
  trainInTunnel,
  tunnelFronts,
} from '../track';
import { coastFront } from '../tunnels/coast';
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

/** The scene's columns as they lie in the wide picture. */
function rideMoved(by: number, ahead: number): RideScene {
  const s = shownRide();
  const [tunnel, tunnel2] = [s.tunnel, s.tunnel2].map((one) => tunnelMoved(one, by));
  const [bridge, cliff, ...mountains] = [s.bridge, s.cliff, ...s.mountains].map((span) => moved(span, by));
  const [crossing, station] = [s.crossing, s.station].map((x) => columnMoved(x, by));
  const cause = s.cause && { ...s.cause, front: s.cause.front + by };
  const onLine = { tunnel, tunnel2, bridge, cliff, mountains, crossing, station, cause };
  return { ...s, ...onLine, d: s.d + ahead, x0: s.x0 + by, nose: s.nose + by };
}

const shiftOf = (home: boolean, before: number): number => (home ? W - before - TALL_W : before);

/** The line and the train, over the whole picture at once: what is drawn later on one side would hide the lights of the other. */
export function lineBeside(t: number, before: number, ahead = 0): void {
  const shift = shiftOf(shownRide().home, before);
  const s = rideMoved(shift, ahead);
  const { rail, season, cliff, cause, crossing } = s;
  const line = { ...s, d: s.d - shift };
  // As in the scene, the night's land lies in a light of its own.
  const night = nightIn(env) > 0;
  clearWx();
  behindTheLine(Wx, line);
  polesAndWires(Wx, line);
  if (night) flushLine(s, true);
  rails(Wx, line);
  causeBeyond(Wx, cause, rail, t, season);
  if (crossing !== null) drawCrossing(Wx, crossing, rail, t, false, crossingNear(s), season);
  if (cliff) coastFront(Wx, cliff, rail, t, season, s.cliffAt);
  if (s.stop === 'signal') v7Oncoming(Wx, s.stopT, rail, shift);
  beforeSignal(Wx, () => rollingStock(Wx, s));
  wHalt(Wx, s);
  causeBefore(Wx, cause, rail, t, season);
  trainInTunnel(Wx, s);
  if (night) flushLine(s, false);
  tunnelFronts(Wx, s);
  nearEdge(Wx, { ...s, d: s.d - shift / NEAR });
  flushLine(s, night);
  asOutbound('lamps beside the scene', addedLight, s);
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
