// What moves through a town by the clock alone: canal water, tram, ropeway, ferry and cruise boat, steam, the deer, and the robot on
// his stroll. The same time always gives the same picture. Places are those of the street that is drawn.
import { clamp, get, hash, mix } from '../../../art/kit';
import { glow, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { rnd } from '../../../core/chance';
import { puff } from '../../fx/pool';
import { env } from '../../light/env';
import { seenAtEdge } from '../../page/box';
import { lighter } from '../../scenery/shades';
import { W } from '../../surface';
import { frame } from '../../traces';
import type { TramLine } from '../street/types';

interface MovingThings {
  tram: TramLine | null;
  gondola: readonly [x0: number, y0: number, x1: number, y1: number] | null;
  ferry: { y: number } | null;
  boat: { y: number } | null;
  steam: readonly (readonly [x: number, y: number])[];
}

const { round } = Math;

/** A canal between two rows, over the whole width of the world. */
export function drawCanal(ctx: Ctx, rows: readonly [y0: number, y1: number], t: number): void {
  const [y0, y1] = rows;
  const top = mix(mix(env.hor, '#1a3a4a', 0.55), '#0a1a2a', 0.5 * env.dark);
  const bottom = mix(top, '#06101a', 0.45);
  for (let y = y0; y <= y1; y++) R(ctx, 0, y, W, 1, mix(top, bottom, (y - y0) / (y1 - y0)));
  const glint = mix(env.hor, '#ffffff', 0.4 - 0.25 * env.dark);
  for (let i = 0; i < (frame.low ? 8 : 22); i++) {
    const phase = (t * (0.4 + 0.3 * hash(i)) + hash(2.2 * i)) % 1;
    const y = y0 + 2 + Math.floor(hash(3.1 * i) * (y1 - y0 - 3));
    ctx.globalAlpha = 0.5 * Math.sin(Math.PI * phase);
    R(ctx, Math.trunc(((hash(5.3 * i) * (W + 20) + 3 * t) % (W + 20)) - 10), y, 3, 1, glint);
  }
  ctx.globalAlpha = 1;
}

/** Room before the first car and above the rails in a tram's picture, and its size. */
const CAR = 27;
const WIRE = 18;
const TRAM_W = 2 * CAR;

function tramCar(x: Ctx, cx: number, { col, cream }: TramLine, lit: boolean): void {
  const Y = WIRE;
  R(x, cx, Y - 12, 25, 11, col);
  R(x, cx, Y - 12, 25, 1, lighter(col, 0.3));
  R(x, cx, Y - 8, 25, 4, cream);
  for (let w = 0; w < 4; w++) R(x, cx + 2 + 6 * w, Y - 10, 4, 3, lit ? '#ffe2a0' : '#4a6a8a');
  R(x, cx + 1, Y - 1, 23, 1, '#2a2a30');
  P(x, cx + 4, Y, '#2a2a30');
  P(x, cx + 20, Y, '#2a2a30');
}

const tramPicture = (tram: TramLine, lit: boolean) =>
  get(`tram|${tram.col}|${tram.cream}|${tram.panto}|${lit}`, TRAM_W, WIRE + 1, (x) => {
    tramCar(x, CAR, tram, lit);
    tramCar(x, 0, tram, lit);
    if (!tram.panto) return;
    line(x, CAR + 12, WIRE - 12, CAR + 16, WIRE - 17, '#3a3a42');
    R(x, CAR + 13, WIRE - 18, 6, 1, '#3a3a42');
  });

/** Pixels over which a tram comes and goes: it may begin and end in plain view. */
const FADE = 20;

export function tramDraw(ctx: Ctx, tram: TramLine, t: number): void {
  const { a, b, y, per } = tram;
  const u = ((t + 7) % per) / per;
  const X = round(a + (b - a) * u);
  const alpha = clamp((Math.min(u, 1 - u) * Math.abs(b - a)) / FADE, 0, 1) * seenAtEdge(X, CAR);
  if (alpha <= 0) return;
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * alpha;
  ctx.drawImage(tramPicture(tram, env.dark > 0.45), X - CAR, y - WIRE);
  if (env.dark > 0.4) {
    ctx.globalAlpha = before * alpha * 0.6 * env.dark;
    ctx.globalCompositeOperation = 'lighter';
    ctx.drawImage(glow(5, '#fff2c0', 3), X + 27 - 5, y - 4 - 5);
    ctx.globalCompositeOperation = 'source-over';
  }
  ctx.globalAlpha = before;
}

/** The cabin of a ropeway, hanging from a point of its line. */
export function ropeCabin(ctx: Ctx, x: number, y: number): void {
  R(ctx, x, y, 1, 4, '#3a3a42');
  R(ctx, x - 3, y + 4, 7, 5, '#c94c3c');
  R(ctx, x - 2, y + 5, 5, 2, '#bfe0f0');
}

/** A small ship 16 long: hull, water line, cabin, and a mark on its funnel where it has one. */
export function smallShip(ctx: Ctx, x: number, y: number, hull: string, funnel: boolean): void {
  R(ctx, x, y, 16, 3, hull);
  R(ctx, x + 1, y + 3, 14, 1, '#2f6e8e');
  R(ctx, x + 4, y - 3, 8, 3, '#e8e8e0');
  if (funnel) R(ctx, x + 9, y - 6, 2, 3, '#e0452b');
}

function ferry(ctx: Ctx, y: number, t: number): void {
  const x = round(200 - 250 * (((t + 20) % 70) / 70));
  const seen = seenAtEdge(x + 11, 11);
  ctx.globalAlpha = seen;
  smallShip(ctx, x, y, '#f4f4f0', true);
  R(ctx, x + 5, y - 2, 6, 1, '#4a6a8a');
  ctx.globalAlpha = 0.5 * seen;
  R(ctx, x + 16, y + 3, 6, 1, '#ffffff');
  ctx.globalAlpha = 1;
}

function cruiseBoat(ctx: Ctx, y: number, t: number): void {
  const x = round(-50 + 260 * (((t + 4) % 40) / 40));
  ctx.globalAlpha = seenAtEdge(x + 18, 18);
  R(ctx, x, y, 36, 5, '#f4f0e6');
  R(ctx, x + 2, y + 5, 32, 2, '#2a3a6a');
  R(ctx, x + 6, y - 6, 24, 6, '#bfe0f0');
  R(ctx, x + 6, y - 7, 24, 1, '#e8e8ec');
  for (let w = 0; w < 4; w++) R(ctx, x + 8 + 6 * w, y - 5, 1, 5, '#e8e8ec');
  P(ctx, x + 35, y + 1, '#ffd23f');
  ctx.globalAlpha = 1;
}

/** The towns' one clock for steam: seconds until the next puffs. */
export const TOWN = { steam: 0 };

/** One puff from a vent. */
export function steamPuff(x: number, y: number): void {
  puff(x + 4 * rnd() - 2, y, 4 * rnd() - 2, -7 - 5 * rnd(), '#f4f4f8', 2.4, 2, 0.4);
}

export function cityDyn(ctx: Ctx, things: MovingThings, t: number, dt: number): void {
  const { tram, gondola, ferry: line1, boat, steam } = things;
  if (tram) tramDraw(ctx, tram, t);
  if (gondola) {
    const u = (0.018 * t) % 1;
    const [x0, y0, x1, y1] = gondola;
    const x = round(x0 + u * (x1 - x0));
    ctx.globalAlpha = seenAtEdge(x, 4);
    ropeCabin(ctx, x, round(y0 + u * (y1 - y0)));
    ctx.globalAlpha = 1;
  }
  if (line1) ferry(ctx, line1.y, t);
  if (boat) cruiseBoat(ctx, boat.y, t);
  if (!steam.length) return;
  TOWN.steam -= dt;
  if (TOWN.steam > 0) return;
  TOWN.steam = 0.32;
  for (const [x, y] of steam) steamPuff(x, y);
}

export interface Deer {
  i: number;
  buck: boolean;
  x: number;
  y: number;
  dir: number;
  pose: 'walk' | 'stand' | 'graze' | 'bow';
  f: number;
  /** When it last took a step. */
  t: number;
}
export const newDeer = (i: number): Deer => ({
  i,
  buck: i % 3 === 1,
  x: 0,
  y: 0,
  dir: 1,
  pose: 'stand',
  f: 0,
  t: Number.NaN,
});
export const DEER: readonly Deer[] = Array.from({ length: 6 }, (_, i) => newDeer(i));

/** How near the robot must come for a deer to bow to him. */
const BOWS = 30;

/** Columns that it keeps from the robot where he stands, or he would have eight legs; and how many it trots aside in a second. */
const BESIDE = 23;
const TROT = 30;

/** The larger part of its pasture beside him. */
function besideHim(a: number, b: number, robotX: number): readonly [number, number] {
  const [left, right] = [robotX - BESIDE, robotX + BESIDE];
  if (left >= b || right <= a) return [a, b];
  return left - a > b - right ? [Math.min(a, left), left] : [right, Math.max(b, right)];
}

/** Clocks that are so near to each other show the same moment. */
const SAME = 1e-6;
/** It never leaps to where it would be by now. */
function trot(deer: Deer, from: number, t: number): void {
  const passed = t - deer.t;
  const rest = deer.x - from;
  deer.t = t;
  if (!(passed > -SAME && passed < 1) || Math.abs(rest) <= TROT * passed + 0.5) return;
  deer.x = from + Math.sign(rest) * TROT * passed;
  deer.dir = Math.sign(rest);
  deer.pose = 'walk';
}

/** Lets a deer walk between two spots, graze and stand there, and bow to the robot when he is near. `stands`: it makes room for him. */
export function deerWalk(deer: Deer, from: number, to: number, t: number, robotX: number | null, stands = false): void {
  const { i, x: last } = deer;
  const [a, b] = robotX !== null && stands ? besideHim(from, to, robotX) : [from, to];
  const period = 14 + 2.3 * i;
  const p = ((t + 5.1 * i) / period) % 1;
  // Where he leaves it less room it walks no slower, but is there sooner.
  const pace = (to - from) / (0.35 * period);
  const gone = Math.min(b - a, (p % 0.5) * period * pace);
  const grazes = i % 2 === (p < 0.5 ? 1 : 0);
  deer.dir = p < 0.5 ? 1 : -1;
  deer.pose = grazes ? 'graze' : 'stand';
  deer.x = p < 0.5 ? a + gone : b - gone;
  if (gone < b - a) deer.pose = 'walk';
  trot(deer, last, t);
  if (deer.pose !== 'walk' && robotX !== null && Math.abs(robotX - deer.x) < BOWS && (0.5 * t + i) % 3 < 1.2) {
    deer.pose = 'bow';
    deer.dir = robotX < deer.x ? -1 : 1;
  }
  deer.f = Math.floor(6 * t + i) % 4;
}

/** Each has a pasture of its own: its first column, and how far down the street's depth it lies. None stands inside another. */
const PASTURES = [
  [16, 0],
  [68, 0.2],
  [120, 0.1],
  [20, 0.8],
  [72, 1],
  [124, 0.65],
] as const;
const PASTURE = 36;
/** Rows from his feet to those of a deer that covers his legs, or stands behind them. */
const AT_HIS_LEGS = 16;

/** Whoever grazes right of the robot stays `beyond` a column: so far his stall reaches. */
export function deerAt(
  deer: Deer,
  [top, bottom]: readonly [number, number],
  t: number,
  near: { x: number; y?: number } | null | undefined,
  stands = false,
  beyond = 0,
): void {
  const [from, depth] = PASTURES[deer.i % PASTURES.length];
  deer.y = round(top + 4 + depth * (bottom - top - 4));
  const beside = stands && Math.abs(deer.y - (near?.y ?? deer.y)) < AT_HIS_LEGS;
  const first = near && from > near.x ? Math.max(from, beyond) : from;
  deerWalk(deer, first, from + PASTURE, t, near?.x ?? null, beside);
}

/** The robot's stroll on a walk; its clock goes on from one walk to the next. */
export const STROLL = {
  clock: 0,
  x: 90,
  dir: 1,
  moving: false,
  /** How many columns from him whoever accompanies him is, and whether she walks while he stands. */
  friend: 0,
  passes: false,
};
/** Seconds of a whole stroll, there and back. */
export const STROLL_SECONDS = 26;
/** Between these columns of the game. */
export const STROLL_FROM = 54;
export const STROLL_WAY = 74;
/** His companion follows him so many columns behind. Where he turns she passes behind him while he stands, in this share of the time. */
const FOLLOWS = 17;
const PASSES = 0.8;

/** He sets out from a column, as far as it is on his way. */
export function strollFrom(x: number): void {
  STROLL.clock = 0.4 * STROLL_SECONDS * clamp((x - STROLL_FROM) / STROLL_WAY, 0, 0.9);
}

/** How far she has passed behind him. */
const passed = () => clamp((((STROLL.clock / STROLL_SECONDS) % 0.5) - 0.4) / 0.1 / PASSES, 0, 1);
const passing = () => passed() > 0 && passed() < 1;

export function stroll(dt: number, photo: boolean): typeof STROLL {
  // Where a photo is taken just then, she first comes out from behind him.
  if (!photo || passing()) STROLL.clock += Math.min(dt, 0.25);
  const phase = (STROLL.clock / STROLL_SECONDS) % 1;
  if (phase < 0.4) {
    STROLL.x = STROLL_FROM + (STROLL_WAY * phase) / 0.4;
    STROLL.dir = 1;
  } else if (phase < 0.5) STROLL.x = STROLL_FROM + STROLL_WAY;
  else if (phase < 0.9) {
    STROLL.x = STROLL_FROM + STROLL_WAY - (STROLL_WAY * (phase - 0.5)) / 0.4;
    STROLL.dir = -1;
  } else STROLL.x = STROLL_FROM;
  STROLL.moving = !photo && (phase < 0.4 || (phase >= 0.5 && phase < 0.9));
  const stands = photo && frame.stateless > 0;
  STROLL.passes = !stands && passing();
  STROLL.friend = STROLL.dir * FOLLOWS * (2 * (stands ? Math.round(passed()) : passed()) - 1);
  return STROLL;
}
