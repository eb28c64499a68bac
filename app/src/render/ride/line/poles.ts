// Telegraph poles along the line with their sagging wires, and the crows that sit there until the train comes.
import { clamp, get, hash, hex, round, type Triple } from '../../../art/kit';
import { pole, SIGHTS_APART } from '../../../art/land';
import { P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { farCrow } from '../../shared/figures/far-crow';
import { W } from '../../surface';
import { LG } from '../land/geometry';
import { type Free, within } from './events';

/** Columns from one pole to the next beside the line. */
const BESIDE_LINE = 96;
const SAG = 4;
/** Columns from a pole's left edge to where its wires hang. */
const ARM = 7;
const NONE: Free = [];

/** One of so many poles bears a street lamp, now this one, now that: one is always in view, and they stand in no row. */
const lampOf = (gap: number) => (LG.tall || W < 3 * gap ? 1 : W <= 5 * gap ? 2 : 3);
function bearsLamp(k: number, gap: number): boolean {
  const n = lampOf(gap);
  return wrap(k, n) === Math.floor((n - 1) * hash(1.7 * Math.floor(k / n)));
}
/** Its glass, from the pole's corner. */
const GLASS = { x: 11, y: 9 };

/** Glasses of the lamps that were drawn last. */
export const poleLamps: { n: number; xs: number[]; y: number } = { n: 0, xs: [], y: 0 };

function lamp(ctx: Ctx, px: number, top: number): void {
  R(ctx, px + 9, top + GLASS.y - 1, 4, 1, '#4a4a54');
  R(ctx, px + GLASS.x, top + GLASS.y, 2, 1, '#f4f0d0');
  poleLamps.xs[poleLamps.n++] = px + GLASS.x;
  poleLamps.y = top + GLASS.y;
}

/** The last poles drawn. */
const LPW = { d: 0, gap: BESIDE_LINE, top: 0, hard: NONE, ok: false };

/** The column nearest to a wanted one that is so far from every pole; between two that are as near, the one ahead. */
export function clearOfPoles(x: number, room: number): number {
  const { d, gap, ok } = LPW;
  if (!ok || gap < 2 * room) return x;
  const past = wrap(x + d - ARM + gap / 2, gap) - gap / 2;
  return Math.abs(past) >= room ? x : x - past + (past < 0 ? -room : room);
}

export const poleHeight = (rail: number, horizon: number): number => Math.min(48, rail - horizon + 6);

const poleSkipped = (px: number, skip: Free): boolean => within(px, skip, 8);

const sagAt = (u: number) => round(4 * SAG * u * (1 - u));

const wireSpr = (gap: number): Surface =>
  get(`wires|${gap}`, gap + 2, SAG + 8, (x) => {
    for (let X = 0; X <= gap; X++) {
      const s = sagAt(X / gap);
      P(x, X, s, '#3c4a56');
      P(x, X, s + 5, '#3c4a56');
    }
  });

/** The upper wire's row in a column, or null where none is drawn. */
export function wireYAt(X: number): number | null {
  if (!LPW.ok) return null;
  const { d, gap, top, hard } = LPW;
  const px = round(Math.floor((X - ARM + d) / gap) * gap - d);
  if (poleSkipped(px, hard) || poleSkipped(px + gap, hard)) return null;
  return top + 1 + sagAt(clamp((X - ARM - px) / gap, 0, 1));
}

/** Draws the wire below a bird in a column as dark as it is. */
export function perchAt(ctx: Ctx, X: number): void {
  const { d, gap, top } = LPW;
  if (wireYAt(X) !== null) hang(ctx, wireSpr(gap), round(Math.floor((X - ARM + d) / gap) * gap - d), top, PERCH);
}

const moodOf = (phase: number) => {
  if (phase < 0.5) return 'sit';
  if (phase < 0.68) return 'look';
  if (phase < 0.82) return 'groom';
  return phase < 0.86 ? 'fly' : 'sit';
};

const asked = { anim: 'sit', t: 0, dir: 1 };

/** The crows of the span between pole k and the next. */
function crows(ctx: Ctx, k: number, px: number, top: number, t: number, gap: number): void {
  const n = 1 + Math.floor(3 * hash(1.9 * k));
  hang(ctx, wireSpr(gap), px, top, PERCH);
  for (let c = 0; c < n; c++) {
    const u = 0.25 + 0.17 * c + 0.05 * hash(k + c);
    let x = px + ARM + round(gap * u);
    let y = top + 1 + sagAt(u);
    const h = hash(2.3 * k + 5.1 * c);
    asked.t = t + 9 * h;
    asked.anim = moodOf((0.11 * asked.t + h) % 1);
    asked.dir = h < 0.4 ? -1 : 1;
    const gone = c === 0 && hash(5.3 * k) < 0.5 ? clamp((0.66 * W - x) / (0.28 * W), 0, 1) : 0;
    if (gone > 0) {
      asked.anim = 'fly';
      asked.dir = 1;
      x += round(26 * gone);
      y -= round(46 * gone * gone + 6 * gone);
      if (y < top - 10) continue;
    } else if (asked.anim === 'fly') y--;
    farCrow(ctx, x, y, asked.anim, asked.dir, asked.t);
  }
}

/** Thin as they are, they must not rule lines across the hills; but where a bird sits, one sees on what. */
const WIRE = 0.25;
const PERCH = 0.85;

function hang(ctx: Ctx, wire: Surface, px: number, top: number, alpha = WIRE): void {
  ctx.globalAlpha = alpha;
  ctx.drawImage(wire, px + ARM, top + 1);
  ctx.globalAlpha = 1;
}

/** Neither poles nor wires stand in `hard` ranges; in `soft` ones the wires run on. */
export function landPoles(ctx: Ctx, d: number, rail: number, height: number, hard: Free, t: number, soft = NONE): void {
  const top = rail - height;
  const gap = BESIDE_LINE;
  const [sprite, wire] = [pole(height), wireSpr(gap)];
  Object.assign(LPW, { d, gap, top, hard, ok: true });
  poleLamps.n = 0;
  const first = Math.floor(d / gap) - 1;
  for (let k = first; k <= first + Math.ceil(W / gap) + 2; k++) {
    const px = round(gap * k - d);
    if (px < -gap - 10 || px > W + 10) continue;
    const [here, next] = [poleSkipped(px, hard), poleSkipped(px + gap, hard)];
    if (!here && !next) hang(ctx, wire, px, top);
    const standing = !here && !poleSkipped(px, soft);
    if (standing) ctx.drawImage(sprite, px, top);
    if (standing && bearsLamp(k, gap)) lamp(ctx, px, top);
    if (standing && !next && !poleSkipped(px + gap, soft) && hash(3.71 * k) < 0.09) crows(ctx, k, px, top, t, gap);
  }
}

const WIRE_COLOUR = hex('#3c4a56');

/** The wires of the poles in the fields, straight onto the frame: whatever is laid there later hides them. */
export function fieldWires(past: number, rail: number, height: number, home: boolean): void {
  const gap = SIGHTS_APART;
  const wire = wireSpr(gap);
  const colour = WIRE_COLOUR.map((c, i) => (c * env.tint[i]) / 255) as unknown as Triple;
  for (let k = Math.floor(past / gap) - 1; gap * k - past < W + 10; k++) {
    const x = gap * k - past;
    layDots(wire, home ? W - x - wire.width : x, rail - height + 1, 1.4 * WIRE, colour);
  }
}

/**
 * Poles that stand in the fields, which lie `past` columns back: each half-way between two sights, so that none ever comes before one. Draw
 * them before whatever stands at the line: it hides them, and no lamp burns in `hidden` ranges.
 */
export function fieldPoles(ctx: Ctx, past: number, rail: number, height: number, hidden: Free, t: number): void {
  const top = rail - height;
  const gap = SIGHTS_APART;
  const sprite = pole(height);
  Object.assign(LPW, { d: past + ARM, gap, top, hard: hidden, ok: true });
  poleLamps.n = 0;
  for (let k = Math.floor(past / gap) - 1; gap * k - past < W + 10; k++) {
    const px = gap * k - past - ARM;
    ctx.drawImage(sprite, px, top);
    if (bearsLamp(k, gap) && !poleSkipped(px, hidden)) lamp(ctx, px, top);
    if (hash(3.71 * k) < 0.09) crows(ctx, k, px, top, t, gap);
  }
}
