// The weather over a finished scene: fog, rain in three depths with its gusts and splashes, snow, petals, what the wind tears off,
// and lightning. Its strengths come from state.ts, its patterns from tiles.ts.
import { clamp, css, hash, mix3, round, type Triple } from '../../art/kit';
import { P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import type { View } from '../../core/records/view';
import { shownPart, washFrame } from '../layers/onto-frame';
import { env } from '../light/env';
import { H, inWide, sceneFrom, W } from '../surface';
import { frame, robotDraw } from '../traces';
import { gradeFrame } from './grade';
import { around, outdoors } from './shelter';
import { WXS } from './state';
import { cloudBand, petalTile, qcol, rainTile, snowTile, tileOver, tintBand } from './tiles';

/**
 * How far rain and wind have come. Ways add up step by step: speed times the whole time would leap sideways with every gust, the
 * farther the longer the game runs.
 */
const way = { t: 0, fallen: 0, aside: 0, blown: 0 };

const gustAt = (t: number) => 0.72 + 0.28 * Math.max(0, Math.sin(1.55 * t) * Math.sin(0.61 * t + 1)) ** 0.7;

function goOn(t: number): void {
  const dt = clamp(t - way.t, 0, 0.1);
  const down = (170 + 90 * WXS.rainK) * dt;
  way.t = t;
  way.fallen += down;
  way.aside += down * slantOf(WXS.wind) * (0.85 + 0.3 * gustAt(t));
  way.blown += WXS.wind * dt;
}

/** How far the wind has driven the clouds. */
export const blown = (): number => way.blown;

const slantOf = (wind: number) => (wind > 0.8 ? 1.1 : wind > 0.45 ? 0.7 : wind > 0.2 ? 0.4 : 0.25);

/** 0 at `from`, 1 from `full` on: what the weather brings thins out before it ends, or the picture would jump. */
const setIn = (value: number, from: number, full: number) => clamp((value - from) / (full - from), 0, 1);

function spray(ctx: Ctx, t: number, colour: string): void {
  const band = tintBand(cloudBand(3), colour);
  ctx.globalAlpha = 0.09;
  for (let j = 0; j < 2; j++) {
    const y = Math.round(H * (0.35 + 0.3 * j) + 6 * Math.sin(0.7 * t + j)) - 15;
    for (let x = -Math.floor(((300 + 80 * j) * t) % 512); x < W; x += 512) ctx.drawImage(band, x, y);
  }
  ctx.globalAlpha = 1;
}

const SPLASH_ROWS = 7;

function splashes(ctx: Ctx, t: number, ground: number, colour: string): void {
  const n = Math.round((WXS.rainK * W) / 14);
  const { left, right, bottom } = shownPart();
  if (ground - SPLASH_ROWS >= bottom) return;
  for (let s = 0; s < n; s++) {
    const run = 2.3 * t + hash(1.9 * s);
    const p = run - Math.floor(run);
    const x = Math.floor(W * hash(4.7 * s + Math.floor(run)));
    if (x < left - 3 || x > right + 3) continue;
    const y = ground - Math.floor(6 * hash(2.3 * s));
    const out = Math.round(2 * p);
    ctx.globalAlpha = 0.8 * (1 - p);
    P(ctx, x - 1 - out, y - out, colour);
    P(ctx, x + 1 + out, y - out, colour);
    if (p < 0.3) P(ctx, x, y - 2, colour);
  }
  ctx.globalAlpha = 1;
}

/** How much of the rain has set in. */
export const rainThere = () => setIn(WXS.rainK, 0.02, 0.16);

/** The drops take the sky's colour, not white. */
const dropColour = () => mix3(mix3(env.hor, '#b8c8d8', 0.55), '#e0e8f0', 0.6 - 0.45 * env.dark);

/** One depth of the rain: how dense, long, quick and strong it is. */
function sheet(depth: number, density: number, length: number, alpha: number, colour: Triple): void {
  const speed = SPEEDS[depth];
  const tile = rainTile(slantOf(WXS.wind), length, density, depth + 1);
  const strength = rainThere() * alpha * gustAt(way.t);
  tileOver(tile, speed * way.aside - sceneFrom, -speed * way.fallen, strength, colour);
}
const SPEEDS = [0.7, 1, 1.4];

const heavy = () => clamp(2 * (WXS.rainK - 0.35), 0, 1);

/** Most of the rain falls behind people and trains: each scene calls it when its land lies in the frame and nobody stands there yet. */
export function rainBehind(t: number): void {
  if (WXS.rainK <= 0.02) return;
  goOn(t);
  const k = heavy();
  const near = dropColour();
  sheet(0, 3 + k, 4 + round(2 * k), 0.34 + 0.14 * k, mix3(near, env.mid, 0.4));
  sheet(1, 1.5 + k, 7 + round(3 * k), 0.5 + 0.16 * k, near);
}

/** The few drops that fall before everybody; they are far apart, and none crosses the robot. */
function rainBefore(): void {
  const k = heavy();
  sheet(2, 0.8 + 0.4 * k, 7 + round(2 * k), 0.42 + 0.12 * k, dropColour());
}

/** The robot's place in the picture. */
const ROBOT = { w: 25, h: 36 };

function falling(ctx: Ctx, t: number, ground: number | undefined): void {
  const { x, y } = robotDraw;
  if (x === null || y === null) rainBefore();
  else around(x, y - 2, ROBOT.w, ROBOT.h, rainBefore);
  if (frame.low) return;
  if (WXS.kind === 'typhoon') spray(ctx, t, qcol(dropColour()));
  if (ground !== undefined) splashes(ctx, t, ground, css(dropColour()));
}

function snow(t: number): void {
  const k = WXS.snowRate;
  const there = setIn(k, 0.05, 0.25);
  const drift = 8 * t + 50 * way.blown;
  tileOver(snowTile(false, 1), 0.6 * drift + 6 * Math.sin(0.5 * t) - sceneFrom, -9 * t, there * (0.5 + 0.4 * k));
  tileOver(snowTile(true, 2), drift + 8 * Math.sin(0.7 * t + 1) - sceneFrom, -16 * t, there * (0.4 + 0.5 * k));
}

/** Over the land that is seen from inside a train, before the train is drawn. */
export function snowOutside(t: number): void {
  goOn(t);
  if (WXS.snowRate > 0.05) snow(t);
}

function petals(t: number): void {
  const there = setIn(env.dark, 0.85, 0.75) * setIn(WXS.rainK, 0.05, 0.01);
  const drift = 10 * t + 40 * way.blown;
  tileOver(petalTile(1), drift + 10 * Math.sin(0.6 * t), -7 * t, 0.85 * there);
  tileOver(petalTile(2), 1.5 * drift + 14 * Math.sin(0.8 * t + 2), -12 * t, 0.9 * there);
}

const LEAVES = ['#e2482a', '#f07a2c', '#d8a03a'];
const LITTER = ['#4e8a3a', '#6aa848', '#8a7a5a', '#e8e4d8'];

function debris(ctx: Ctx, t: number): void {
  const colours = frame.season === 'autumn' ? LEAVES : LITTER;
  const n = Math.round(((WXS.wind - 0.4) * W) / 9);
  ctx.globalAlpha = 0.85 * setIn(WXS.wind, 0.5, 0.54);
  for (let i = 0; i < n; i++) {
    const flown = 120 * t + 200 * way.blown * hash(3.1 * i);
    const x = Math.floor(((hash(1.7 * i) * (W + 60) + flown) % (W + 60)) - 30);
    const y = Math.floor(0.9 * H * hash(5.3 * i) + 6 * Math.sin(3 * t + i) + ((0.15 * flown) % 20));
    const upright = Math.floor(10 * t + i) % 3 === 1;
    R(ctx, x, y, upright ? 1 : 2, upright ? 2 : 1, colours[i % colours.length]);
  }
  ctx.globalAlpha = 1;
}

/** How wet the whole picture looks. Fog at night would be one blue without it. */
export const wetLook = (): number => Math.max(WXS.sunny ? 0 : rainThere(), 0.7 * WXS.fogK * env.dark);

/** Dense snow pales all that lies behind it; by day alone: at dusk it would lie before the lamps. */
export function snowyAir(fromRow = 0): void {
  const k = WXS.snowRate;
  if (k <= 0.5) return;
  washFrame('#e8eef8', 0.1 * k * setIn(k, 0.5, 0.6) * (1 - Math.min(1, 1.6 * env.dark)), fromRow);
}

/** Everything that falls or blows between the player and the scene; splashes land on the row `ground`. */
export function wxOverlay(ctx: Ctx, _view: View, t: number, ground?: number): void {
  const { scene } = frame;
  goOn(t);
  const wet = wetLook();
  if (wet > 0 || WXS.flash > 0.02) gradeFrame(wet, env.dark, WXS.flash);
  outdoors(() => {
    if (WXS.rainK > 0.02) falling(ctx, t, ground);
    if (WXS.snowRate > 0.05) snow(t);
    if (frame.season === 'spring' && WXS.rainK < 0.05 && inWide && scene !== 'car' && env.dark < 0.85) petals(t);
    if (WXS.wind > 0.5 && !frame.low) debris(ctx, t);
  });
  snowyAir();
}

/** Rain or snow falls. */
export const weatherFalls = (): boolean => WXS.rainK > 0.02 || WXS.snowRate > 0.05;

/** The same drops and flakes over the land beside the scene. */
export function dropsBeside(t: number): void {
  rainBehind(t);
  if (WXS.snowRate > 0.05) snow(t);
}
