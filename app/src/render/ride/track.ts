// The line itself in the dynamic layer: what stands behind the rails, the rails, and what grows and stands before the train.
import { round } from '../../art/kit';
import * as land from '../../art/land';
import { R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { wrap } from '../../core/wrap';
import { env, nightIn } from '../light/env';
import { wrapDraw } from '../scenery';
import { H, W } from '../surface';
import { rideAnimals } from './animals';
import { riverBack, riverFront } from './bridge/river';
import { bridgeKind, bridgeSide } from './bridge/side';
import { crossingDraw, fromBeyond } from './crossings/draw';
import { XING } from './crossings/state';
import { cutOpen, noGround } from './gaps';
import { LVF, LVU } from './land/bands';
import { LG, shownRows } from './land/geometry';
import { landLife } from './land/life';
import { drawCrossing } from './line/crossing';
import { type Free, STATION_W } from './line/events';
import { landPoles, poleHeight } from './line/poles';
import { landTufts, lineSignals, w21RideNear } from './line/tufts';
import { ROADL, roadAlong } from './road';
import type { RideScene } from './scene';
import { v7Oncoming } from './stops/oncoming';
import { ballastStrip } from './strips/track';
import { tallAnimals } from './tall-animals';
import { coastFront } from './tunnels/coast';
import { rockUnderTheLine } from './tunnels/hill/under-the-line';
import { drawFront } from './tunnels/mountain';
import { tunnelFront } from './tunnels/through/mouths';

/** So much faster than the rails the near edge goes by. */
const NEAR = 1.25;
const NEAREST = 1.9;
const SLEEPER = 7;

/** Tiles a strip over the whole width but for a gap. */
function tiled(
  ctx: Ctx,
  strip: Parameters<typeof wrapDraw>[1],
  off: number,
  y: number,
  gap: RideScene['bridge'],
): void {
  wrapDraw(ctx, strip, off, y, 0, gap ? gap[0] : W);
  if (gap) wrapDraw(ctx, strip, off, y, gap[1], W);
}

/** Under the bridge, the mountains, the small station. */
export function behindTheLine(ctx: Ctx, s: RideScene): void {
  const { bridge, rail, season, t } = s;
  if (bridge) riverBack(ctx, bridge, rail, t, season);
  for (const tunnel of [s.tunnel, s.tunnel2]) if (tunnel) ctx.drawImage(tunnel.picture.back, tunnel.x, tunnel.y);
  if (s.station !== null) ctx.drawImage(land.stationPass(season, STATION_W), s.station, rail - 29);
}

/** The bridge and the small station. */
const poleless = ({ bridge, station }: RideScene): Free => [
  bridge,
  station === null ? null : [station, station + STATION_W],
];

export function polesAndWires(ctx: Ctx, s: RideScene): void {
  const d = s.d - s.before;
  landPoles(ctx, d, s.rail, poleHeight(s.rail, s.horizon), s.mountains, s.t, poleless(s));
  if (s.tall) lineSignals(ctx, d, s.rail - 2, [...s.mountains, ...poleless(s)], s.home);
}

export function ballastAndSleepers(ctx: Ctx, d: number, rail: number, season: string, gap: RideScene['bridge']): void {
  tiled(ctx, ballastStrip(season, round(4 * nightIn(env))), d, rail + 1, gap);
  for (let x = -wrap(round(d), SLEEPER); x < W; x += SLEEPER) R(ctx, x, rail, 4, 2, '#5a4636');
}

export function railsOn(ctx: Ctx, rail: number): void {
  R(ctx, 0, rail - 1, W, 1, '#d4d4dc');
  R(ctx, 0, rail, W, 1, '#5a5a64');
}

export function rails(ctx: Ctx, s: RideScene): void {
  const { rail, bridge, season, t } = s;
  ballastAndSleepers(ctx, s.d - s.before, rail, season, bridge);
  if (bridge) {
    riverFront(ctx, bridge, rail, t, season, s.bridgeAt);
    bridgeSide(ctx, bridge, rail, bridgeKind(s.bridgeAt), t);
  }
  railsOn(ctx, rail);
}

export function crossingBeyond(ctx: Ctx, { tall, crossing, crossingIndex, rail, t, season }: RideScene): void {
  if (crossing === null) return;
  if (tall) drawCrossing(ctx, crossing, rail, t, false, season);
  else crossingDraw(ctx, crossing, rail, t, 'back', crossingIndex);
}

function animals(ctx: Ctx, s: RideScene, pass: 'back' | 'front'): void {
  if (s.tall) tallAnimals(ctx, s, pass);
  else rideAnimals(ctx, s.view, s.t, s.rail, pass);
}

export function lifeBeyond(ctx: Ctx, s: RideScene): void {
  animals(ctx, s, 'back');
  landLife(ctx, s.tall ? LVF : LVU, s.t, noGround(s));
}

export const lifeBefore = (ctx: Ctx, s: RideScene): void => animals(ctx, s, 'front');

export function coast(ctx: Ctx, { cliff, cliffAt, rail, t, season }: RideScene): void {
  if (cliff) coastFront(ctx, cliff, rail, t, season, cliffAt);
}

/** It passes on the far track while ours waits at a signal. */
export function oncomingTrain(ctx: Ctx, { stop, stopT, rail, before }: RideScene): void {
  if (stop === 'signal') v7Oncoming(ctx, stopT, rail, before);
}

/** The land beyond the line where somebody looks into the train: its tunnels and bridges are there, and no train is in them. */
export function lineWithoutTrain(ctx: Ctx, s: RideScene): void {
  behindTheLine(ctx, s);
  polesAndWires(ctx, s);
  rails(ctx, s);
  coast(ctx, s);
  tunnelFronts(ctx, s);
}

/**
 * Darkness and lamps on the cars, while these are still on the layer: there it tells them from the wall behind them. Another tunnel in view is
 * only scenery.
 */
export function trainInTunnel(ctx: Ctx, { train, x0, rail, tunnel }: RideScene): void {
  if (!tunnel) return;
  const { bore, x, y, picture, spec } = tunnel;
  tunnelFront(ctx, train, x0, rail, bore, x, y, picture, spec);
}

/** What swallows the cars. */
export function tunnelFronts(ctx: Ctx, s: RideScene): void {
  const { tunnel, tunnel2, rail } = s;
  const cut = cutOpen(s);
  if (cut) rockUnderTheLine(ctx, cut, rail);
  for (const inView of [tunnel, tunnel2]) if (inView) drawFront(ctx, inView.picture, inView.x, inView.y);
}

/** Rows from the rails up to just below a cab's window. */
const BELOW_WINDOWS = 20;

/** Rows below the rails from which on what grows there hides no wheels. */
const VERGE = 16;

/** The ground before the train, from its ballast down to the picture's edge. */
export function nearEdge(ctx: Ctx, s: RideScene): void {
  const { tall, rail, season, t, crossing, bridge } = s;
  const d = s.d - s.before / NEAR;
  const cut = cutOpen(s);
  if (tall && crossing !== null) drawCrossing(ctx, crossing, rail, t, true, season);
  const free = H - rail - 9;
  if (!tall && free > 1 && !LVU.chunks.length)
    tiled(ctx, land.fgGround(season, free), NEAR * d, rail + 9, bridge ?? cut);
  const road = (margin: number) => (crossing === null ? null : ([crossing - margin, crossing + margin] as const));
  if (!tall) {
    ROADL.length = 0;
    if (crossing !== null) crossingDraw(ctx, crossing, rail, t, 'front', s.crossingIndex);
    roadAlong(ctx, NEAR * d, rail, t, noGround(s));
  }
  // Nearer than the road, so before its cars.
  const row = tall ? LG.frontY + 3 : Math.max(shownRows(), rail + VERGE);
  // In the full window the cliff has a ledge for them.
  const skip: Free = [bridge, road(26), tall ? null : s.cliff, cut];
  landTufts(ctx, d, NEAR, row, season, skip);
  w21RideNear(ctx, d, NEAR, row, season, [...skip, s.tunnel?.bore ?? null], s.home, row - rail + BELOW_WINDOWS);
  if (!tall && H - rail > 34) nearestGrass(ctx, s, cut ?? road(34));
}

/** Once the train is past: until then a car waits beyond the line. */
export function overTheLine(ctx: Ctx, { tall, crossing, crossingIndex, rail }: RideScene): void {
  if (!tall && crossing !== null && XING.u > 0) fromBeyond(ctx, crossing, rail, crossingIndex);
}

function nearestGrass(ctx: Ctx, { rail, season, d }: RideScene, road: RideScene['bridge']): void {
  const h = Math.min(26, round(0.32 * (H - rail)));
  tiled(ctx, land.fgNear(season, h), NEAREST * d, H - h + 2, road);
}
