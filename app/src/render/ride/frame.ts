// One frame of the ride: the land, then the line and the train in the dynamic layer, then what gives light. Each step is guarded, so that
// one that fails leaves only its own part out.
import { clamp, css, hex, mix3 } from '../../art/kit';
import * as land from '../../art/land';
import { glow, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import type { View } from '../../core/records/view';
import { wrap } from '../../core/wrap';
import { drawParticles } from '../frame-steps';
import { air } from '../fx/air';
import { outOfTime } from '../layers/arriving';
import { landStands } from '../layers/before-sky';
import { env, nightIn } from '../light/env';
import { robotLamps } from '../light/lamps';
import { clearWx, flushMirrored, flushTo } from '../light/moving-layer';
import { pool } from '../light/pool';
import { godRays } from '../light/shafts';
import { lightInTheStreet } from '../night/light/work';
import { guarded, paint } from '../paint';
import { mirrorOff, mirrorOn } from '../scenery';
import { f22Find } from '../shared/finds/find';
import { hitAdd, hitCount, turnHits } from '../shared/metrics';
import { onFrame, throughContext } from '../shared/trains/light';
import { drawOwnTrain } from '../shared/trains/own';
import {
  lampLight,
  ownDark,
  ownLit,
  ownTrainLights,
  trackLight,
  trainSmoke,
  windowLight,
} from '../shared/trains/own-lights';
import { PAXW } from '../shared/trains/riders';
import { B, buf, H, W, Wx } from '../surface';
import { RARE, RIDE, robotDraw, TRW, V8 } from '../traces';
import { HALO, wRays, wWeather } from '../weather/air';
import { rainBehind } from '../weather/overlay';
import { wxGround } from '../weather/ride';
import { outdoors, staysDry } from '../weather/shelter';
import { WXS } from '../weather/state';
import { hideAnimals, rideAnimals } from './animals';
import { opensDoor } from './cab-door';
import { crossingLights } from './crossings/draw';
import { XING } from './crossings/state';
import { landScenery, nearMist } from './land/bands';
import { LKIND } from './land/lights';
import { crossingGlow } from './line/crossing';
import { STATION_W } from './line/events';
import { poleLamps } from './line/poles';
import { headlights } from './road';
import { atTheTrain, inTheCab, onTheWalk, tapsOnFigures } from './robot';
import { nextScene, type RideScene } from './scene';
import { speakerAtWindow, speaksFrom } from './speaker';
import { causeBefore } from './stops/cause';
import { HALTL, haltInView, pastHalt, wHalt } from './stops/halt';
import { beforeSignal, signalLight } from './stops/on-the-track';
import { behindOncoming, oncomingLight, v7Oncoming } from './stops/oncoming';
import type { Span } from './structures';
import { tallAnimals } from './tall-animals';
import {
  behindTheLine,
  beyondTheTrain,
  crossingNear,
  cutOpen,
  nearEdge,
  overTheLine,
  polesAndWires,
  rails,
  trainInTunnel,
  tunnelFronts,
} from './track';
import { BORE_H } from './tunnels/bore/bore';
import { TUN_IN } from './tunnels/kinds';
import { litInside } from './tunnels/through/inside';
import { openSpans, tunnelLights } from './tunnels/through/mouths';

type Layer = (ctx: Ctx, s: RideScene) => void;

function bands(s: RideScene): void {
  const { view, t, tall, horizon: hor, rail: rw, d, home, region, season, bridge } = s;
  const parts = { front: tall, layers: !tall, under: !tall };
  landScenery(view, t, { tall, hor, rw, d, home, region, season, bridge, ...parts });
  if (WXS.fogK > 0) paint(nearMist, tall);
}

/** Over 37 pixels of every 185 the train takes a joint. */
const lifted = ({ moving, d }: RideScene) => (moving && RIDE.v > 20 && wrap(Math.floor(d / 37), 5) === 0 ? 1 : 0);

const isLit = ({ train, inside }: RideScene) => ownLit(train) || inside > 0.3;

/** The cars on their rails. */
export function rollingStock(ctx: Ctx, s: RideScene): void {
  const { view, t, rail, x0, len, d } = s;
  ctx.globalAlpha = 0.35;
  R(ctx, x0 + 2, rail + 1, len - 4, 2, '#1a1428');
  ctx.globalAlpha = 1;
  const mood = view.robot?.mood ?? view.mood;
  const how = {
    wf: Math.floor(d / 6),
    lit: isLit(s),
    robot: !s.outside || opensDoor(s),
    mood,
    t,
    rattle: s.moving,
    view,
    trip: true,
    turned: s.home,
    snowed: s.season === 'winter',
  };
  drawOwnTrain(ctx, s.train, x0, rail - lifted(s), how);
}

function theTrain(ctx: Ctx, s: RideScene): void {
  const { tall, rail, x0, len, stop } = s;
  if (stop === 'signal') v7Oncoming(ctx, s.stopT, rail);
  PAXW.on = !tall;
  PAXW.n = 0;
  PAXW.speaks = s.view.paxSay?.text ? s.view.paxSay.who : null;
  beforeSignal(ctx, () => rollingStock(ctx, s));
  PAXW.on = false;
  speakerAtWindow(ctx, s);
  hitAdd('train', 'own', x0, rail - 45, len, 46);
}

/** By night deer on the rails stand in the light of the head lamp: under its beam one would see through them. */
const inHeadLamp = ({ cause }: RideScene) => cause?.kind === 'deer' && env.dark > 0.3;

const HEAD_LAMP = hex('#ffdca0');

function deerInTheLight(s: RideScene): void {
  if (!inHeadLamp(s)) return;
  clearWx();
  guarded('deer in the head lamp', causeBefore, [Wx, s.cause, s.rail, s.t, s.season]);
  const light = css(mix3(env.tint, HEAD_LAMP, 0.6));
  if (s.home) flushMirrored(light);
  else flushTo(buf, light);
}

function besideTheTrain(ctx: Ctx, s: RideScene): void {
  const { rail, t, season } = s;
  // The platform lies on the near side of the track.
  wHalt(ctx, s);
  if (!inHeadLamp(s)) causeBefore(ctx, s.cause, rail, t, season);
  if (!s.outside) inTheCab(s);
  else if (!s.onWalk) atTheTrain(ctx, s);
  // In the strip animals and posts stand nearer than he strolls.
  else if (!s.tall) onTheWalk(ctx, s);
}

function animals(ctx: Ctx, s: RideScene): void {
  if (s.tall) tallAnimals(ctx, s, 'front');
  else rideAnimals(ctx, s.view, s.t, s.rail, 'front');
}

function walkers(ctx: Ctx, s: RideScene): void {
  if (s.tall && s.onWalk) onTheWalk(ctx, s);
}

function inTheAir(ctx: Ctx, s: RideScene): void {
  const { t, dt, rail, x0, len, window, tunnel } = s;
  const inBore = tunnel && window > tunnel.bore[0] - 10 && window < tunnel.bore[1] + 4;
  if (s.moving && RIDE.v > 5 && dt > 0 && !inBore) {
    trainSmoke(s.train, x0, rail, dt, true, -0.55 * RIDE.v + 0.6 * air.wind);
  }
  air.turned = s.home;
  drawParticles(ctx, 0);
  air.turned = false;
  wxGround(ctx, t, rail, x0, len);
}

/** What of the line is land: by night it lies in the land's own light, and people and trains stand out. */
const LAND = true;

/** Everything of the line in the order in which it hides what was there before. */
const LINE: readonly (readonly [name: string, layer: Layer, land?: boolean])[] = [
  ['the land behind the line', behindTheLine, LAND],
  ['poles and wires', polesAndWires, LAND],
  ['the rails', rails],
  ['what lives beyond the train', beyondTheTrain],
  ['the train', theTrain],
  ['a stop on the line', besideTheTrain],
  ['animals before the train', animals],
  ['the train in a tunnel', trainInTunnel],
  ['tunnels', tunnelFronts, LAND],
  ['the near edge of the line', nearEdge, LAND],
  ['a car that comes over a crossing', overTheLine],
  ['a walk along the train', walkers],
  ['smoke and spray', inTheAir],
];

/** The train hides a lamp behind it. */
const hidesLamp = ({ x0, nose }: RideScene, x: number) => x > x0 - 4 && x < nose + 2;

function stationLights(ctx: Ctx, s: RideScene): void {
  const { station, rail } = s;
  if (station === null || env.dark <= 0.25) return;
  for (const [x, y, kind] of land.stationPassLights(STATION_W)) {
    if (hidesLamp(s, station + x)) continue;
    const { colour, glow: radius } = LKIND[kind];
    ctx.globalAlpha = Math.min(1, (env.dark - 0.25) * 1.2);
    ctx.drawImage(glow(radius + 2, colour), station + x - radius - 2, rail - 29 + y - radius - 2);
  }
}

function haltLights(ctx: Ctx): void {
  if (HALTL.on && env.dark > 0.25) {
    const strength = Math.min(1, (env.dark - 0.25) * 1.3);
    ctx.globalAlpha = strength;
    ctx.drawImage(glow(7, '#fff0c8'), HALTL.x - 7, HALTL.y - 6);
    ctx.globalAlpha = 0.7 * strength;
    ctx.drawImage(glow(6, '#c8e8ff'), HALTL.vx + 3 - 6, HALTL.vy + 2 - 6);
  }
  HALTL.on = false;
}

/** Below a lamp its light lies on the line, and on the bank and the ditch before it. */
const LAMP_POOL = { x: 34, y: 11 };

/** Street lamps on the poles. */
function streetLights(ctx: Ctx, s: RideScene): void {
  const { rail } = s;
  const strength = clamp(1.5 * (env.dark - 0.25), 0, 1);
  if (!strength) return;
  for (let i = 0; i < poleLamps.n; i++) {
    const [x, y] = [poleLamps.xs[i], poleLamps.y];
    if (hidesLamp(s, x)) continue;
    if (!behindOncoming(x)) {
      ctx.globalAlpha = 0.75 * strength;
      ctx.drawImage(glow(13, '#ffb860', 5), x - 12, y - 12);
      ctx.globalAlpha = 0.25 * strength * WXS.fogK;
      if (WXS.fogK > 0) ctx.drawImage(glow(HALO, '#ffc890', 7), x - HALO, y - HALO);
      ctx.globalAlpha = strength;
      ctx.drawImage(glow(3, '#fff0c8'), x - 2, y - 2);
    }
    ctx.globalAlpha = 0.3 * strength;
    ctx.drawImage(pool(LAMP_POOL.x, LAMP_POOL.y, '#ffa850'), x - LAMP_POOL.x, rail + 4 - LAMP_POOL.y);
  }
}

export function addedLight(ctx: Ctx, s: RideScene): void {
  const { tall, crossing, rail, t } = s;
  ctx.globalCompositeOperation = 'lighter';
  stationLights(ctx, s);
  streetLights(ctx, s);
  // While the train passes it hides the far post.
  if (tall && crossing !== null && crossingNear(s) && XING.state !== 'passing') crossingGlow(ctx, crossing, rail, t);
  if (!tall) headlights(ctx);
  haltLights(ctx);
  signalLight(ctx);
  oncomingLight(ctx, s.x0, s.nose);
  for (const tunnel of [s.tunnel, s.tunnel2]) {
    if (tunnel) tunnelLights(ctx, tunnel.picture, tunnel.x, tunnel.y, rail, tunnel.spec.type);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
  if (!tall && crossing !== null) crossingLights(ctx, t);
}

/** Lets `draw` reach only so many columns of the picture, down to a row. */
function between(ctx: Ctx, from: number, to: number, draw: () => void, bottom = H): void {
  if (Math.max(0, from) >= Math.min(W, to)) return;
  ctx.save();
  ctx.beginPath();
  ctx.rect(from, 0, to - from, bottom);
  ctx.clip();
  draw();
  ctx.restore();
}

/** At a bore's mouths the light on the ground ends within so many columns, so many of them a step. */
const [MOUTH, STEP] = [18, 3];

/** The light on the ground between two columns; an end inside the picture is `soft` columns wide. */
function groundLight(ctx: Ctx, { train, x0, rail }: RideScene, [from, to]: Span, strength: number, soft: number): void {
  const lit = (a: number, b: number, share: number) =>
    between(ctx, a, b, () => throughContext(ctx, (light) => trackLight(light, train, x0, rail, strength, share)));
  const [left, right] = [from > 0 ? soft : 0, to < W ? soft : 0];
  lit(from + left, to - right, 1);
  for (let i = 0; i < soft; i += STEP) {
    const share = (i + STEP / 2) / soft;
    if (left) lit(from + i, from + i + STEP, share);
    if (right) lit(to - i - STEP, to - i, share);
  }
}

export function trainLights(ctx: Ctx, s: RideScene): void {
  const { train, x0, len, rail, t, home, tunnel } = s;
  const strength = ownDark(train);
  const halt = haltInView(s);
  if (!home && !tunnel && halt === null) {
    windowLight(onFrame, train, x0, rail, strength);
    trackLight(onFrame, train, x0, rail, strength);
    lampLight(onFrame, train, x0, rail, t, strength);
    return;
  }
  const gallery = tunnel?.spec.type === 'snowshed';
  const open: Span[] = tunnel ? openSpans(tunnel.bore, gallery, x0, len) : [[0, W]];
  const shine = () => ownTrainLights(ctx, train, x0, rail, t, strength);
  for (const [from, to] of open) {
    between(ctx, from, to, () => {
      if (halt === null) shine();
      else for (const [columns, bottom] of pastHalt(halt, rail)) between(ctx, ...columns, shine, bottom);
    });
    groundLight(ctx, s, [from, to], strength, tunnel && !gallery ? MOUTH : 0);
  }
  if (tunnel && !gallery) litInside(ctx, { train, X0: x0, length: len, rw: rail }, tunnel.bore);
}

function leaveTraces(s: RideScene): void {
  const { x0, len, loco: lpx, rail: rw, home: back } = s;
  Object.assign(TRW, { x: x0, len, kind: 'own' });
  if (s.home && RARE.win) RARE.win = [W - RARE.win[0], RARE.win[1]];
  const ends: [number, number] = back ? [W - s.nose, W - x0] : [x0, s.nose];
  V8.ride = { X0: x0, len, lpx, rw, back, say: speaksFrom(s), ends };
}

function airOver(t: number, s: RideScene): void {
  const through = clamp(1 - s.inside, 0, 1);
  if (s.tall) paint(godRays, B, t, through, 'ride');
  else paint(wRays, B, t, through);
}

/** In a bore neither rain nor snow falls; a gallery is open to the viewer. */
export function dryInside(s: RideScene): void {
  const { tunnel, tunnel2, rail, home } = s;
  const rock = cutOpen(s);
  for (const inView of [tunnel, tunnel2]) {
    if (!inView || inView.spec.type === 'snowshed') continue;
    const [from, to] = [inView.bore[0] + TUN_IN, inView.bore[1] - TUN_IN];
    staysDry(home ? W - to : from, home ? W - from : to, rail - BORE_H, rock === inView.bore ? H : rail + 3);
  }
}

/** Runs a painter of the way out on the finished picture, turned with it on the way home. */
export function asOutbound(name: string, layer: Layer, s: RideScene): void {
  if (s.home) mirrorOn(B);
  guarded(name, layer, [B, s]);
  if (s.home) mirrorOff(B);
}

export function flushLine({ home }: RideScene, inLandLight: boolean): void {
  const light = inLandLight ? env.tintCss : undefined;
  if (home) flushMirrored(light);
  else flushTo(buf, light);
}

function rideLand(view: View, t: number, dt: number, tall: boolean): void {
  const s = nextScene(view, t, dt, tall);
  const firstHit = hitCount;
  const cliff: Span | null = s.cliff && [s.cliff[0] + 10, s.cliff[1] - 10];
  const wide = (span: Span | null | undefined, by: number): Span | null => (span ? [span[0] - by, span[1] + by] : null);
  const river = wide(s.bridge, 8);
  hideAnimals([wide(s.tunnel?.bore, 40), river], [cliff, wide(cutOpen(s), 8), river]);
  dryInside(s);
  paint(bands, s);
  paint(rainBehind, t);
  clearWx();
  const night = nightIn(env) > 0;
  let inLandLight = false;
  for (const [name, layer, isLand = false] of LINE) {
    if (outOfTime()) return;
    if (night && isLand !== inLandLight) flushLine(s, inLandLight);
    inLandLight = isLand;
    guarded(name, layer, [Wx, s]);
  }
  flushLine(s, false);
  landStands();
  asOutbound('lights along the line', addedLight, s);
  asOutbound("the train's lights", trainLights, s);
  deerInTheLight(s);
  if (s.home) turnHits(firstHit);
  tapsOnFigures(s);
  if (s.outside && robotDraw.x !== null) {
    paint(lightInTheStreet, view);
    paint(robotLamps, B, view.robot);
  }
  airOver(t, s);
  leaveTraces(s);
}

export const frameRide = (view: View, t: number, dt: number): void => rideLand(view, t, dt, true);

export function wRide(view: View, t: number, dt: number): void {
  rideLand(view, t, dt, false);
  paint(f22Find, B, view, t, 'ride', true);
  outdoors(() => void paint(wWeather, B, view, t, null));
}
