// Telegraph poles along the line with their sagging wires, and the crows that sit there until the train comes.
import { clamp, get, hash, round } from '../../../art/kit';
import { pole } from '../../../art/land';
import { P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { farCrow } from '../../shared/figures/far-crow';
import { W } from '../../surface';
import { LG } from '../land/geometry';
import { type Free, within } from './events';

/** Columns from one pole to the next. */
const GAP = 96;
const SAG = 4;
/** Columns from a pole's left edge to where its wires hang. */
const ARM = 7;
const NONE: Free = [];

/** One of so many poles bears a street lamp, now this one, now that: one is always in view, and they stand in no row. */
const lampOf = () => (LG.tall || W < 3 * GAP ? 1 : W <= 5 * GAP ? 2 : 3);
function bearsLamp(k: number): boolean {
  const n = lampOf();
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
const LPW = { d: 0, top: 0, hard: NONE, ok: false };

export const poleHeight = (rail: number, horizon: number): number => Math.min(48, rail - horizon + 6);

const poleSkipped = (px: number, skip: Free): boolean => within(px, skip, 8);

const sagAt = (u: number) => round(4 * SAG * u * (1 - u));

const wireSpr = (): Surface =>
  get('wires', GAP + 2, SAG + 8, (x) => {
    for (let X = 0; X <= GAP; X++) {
      const s = sagAt(X / GAP);
      P(x, X, s, '#2a2430');
      P(x, X, s + 2, '#2a2430');
      P(x, X, s + 6, '#3a3440');
    }
  });

/** The upper wire's row in a column, or null where none is drawn. */
export function wireYAt(X: number): number | null {
  if (!LPW.ok) return null;
  const { d, top, hard } = LPW;
  const px = round(Math.floor((X - ARM + d) / GAP) * GAP - d);
  if (poleSkipped(px, hard) || poleSkipped(px + GAP, hard)) return null;
  return top + 1 + sagAt(clamp((X - ARM - px) / GAP, 0, 1));
}

const moodOf = (phase: number) => {
  if (phase < 0.5) return 'sit';
  if (phase < 0.68) return 'look';
  if (phase < 0.82) return 'groom';
  return phase < 0.86 ? 'fly' : 'sit';
};

const asked = { anim: 'sit', t: 0, dir: 1 };

/** The crows of the span between pole k and the next. */
function crows(ctx: Ctx, k: number, px: number, top: number, t: number): void {
  const n = 1 + Math.floor(3 * hash(1.9 * k));
  for (let c = 0; c < n; c++) {
    const u = 0.25 + 0.17 * c + 0.05 * hash(k + c);
    let x = px + ARM + round(GAP * u);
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

/** Dark enough to be seen below the crows that sit on them. */
const WIRE = 0.55;

/** Neither poles nor wires stand in `hard` ranges; in `soft` ones the wires run on. */
export function landPoles(ctx: Ctx, d: number, rail: number, height: number, hard: Free, t: number, soft = NONE): void {
  const top = rail - height;
  const [sprite, wire] = [pole(height), wireSpr()];
  Object.assign(LPW, { d, top, hard, ok: true });
  poleLamps.n = 0;
  const first = Math.floor(d / GAP) - 1;
  for (let k = first; k <= first + Math.ceil(W / GAP) + 2; k++) {
    const px = round(GAP * k - d);
    if (px < -GAP - 10 || px > W + 10) continue;
    const [here, next] = [poleSkipped(px, hard), poleSkipped(px + GAP, hard)];
    if (!here && !next) {
      ctx.globalAlpha = WIRE;
      ctx.drawImage(wire, px + ARM, top + 1);
      ctx.globalAlpha = 1;
    }
    const standing = !here && !poleSkipped(px, soft);
    if (standing) ctx.drawImage(sprite, px, top);
    if (standing && bearsLamp(k)) lamp(ctx, px, top);
    if (standing && !next && !poleSkipped(px + GAP, soft) && hash(3.71 * k) < 0.09) crows(ctx, k, px, top, t);
  }
}
