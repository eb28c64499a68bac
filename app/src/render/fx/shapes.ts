// How each kind of particle looks. Colour and fading are set before a shape is called; most only fill their few pixels.
import { round } from '../../art/kit';
import { label } from '../../art/label';
import { ell, glow, heart } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';
import type { ParticleLayer } from '../api';
import { W } from '../surface';
import { inTheDry } from '../weather/shelter';
import { air } from './air';
import { drawOneShots } from './one-shots';
import { col, lay, life, max, ph, px, py, SIZE, soft, sz, TOP, typ, vx, vy } from './pool';

/** A dotted circle in the context's fill colour. */
export function ringPx(ctx: Ctx, cx: number, cy: number, r: number, w = 1): void {
  const n = Math.max(12, 6 * r);
  const wide = w > 1 ? 2 : 1;
  for (let i = 0; i < n; i++) {
    const a = (i / n) * 6.283;
    ctx.fillRect(round(cx + r * Math.cos(a)), round(cy + r * Math.sin(a)), wide, 1);
  }
}

/** Sprites by colour, so that asking for one builds no key. */
function inColours(make: (colour: string) => Surface): (colour: string) => Surface {
  const made = new Map<string, Surface>();
  return (colour) => {
    let sprite = made.get(colour);
    if (!sprite) {
      sprite = make(colour);
      made.set(colour, sprite);
    }
    return sprite;
  };
}
const heartIn = inColours(heart);
const letterIn = inColours((col) => label('Z', { col }));
const glowsIn = [1, 2, 3].map((size) => inColours((colour) => glow(3 + size, colour, 3)));

/** Slot, whole place, the part of its life that is left, its opacity. */
type Shape = (ctx: Ctx, i: number, x: number, y: number, f: number, alpha: number) => void;

const square: Shape = (ctx, i, x, y) => ctx.fillRect(x, y, sz[i], sz[i]);
const dot: Shape = (ctx, _i, x, y) => ctx.fillRect(x, y, 1, 1);

const spark: Shape = (ctx, i, x, y, _f, alpha) => {
  ctx.fillRect(x, y, 1, 1);
  ctx.globalAlpha = alpha / 2;
  ctx.fillRect(Math.trunc(px[i] - 0.03 * vx[i]), Math.trunc(py[i] - 0.03 * vy[i]), 1, 1);
};

const isFlat = (i: number) => Math.sin(2 * ph[i]) > 0;

const leaf: Shape = (ctx, i, x, y, _f, alpha) => {
  const flat = isFlat(i);
  if (sz[i] > 1) {
    mapleLeaf(ctx, x, y, flat, alpha);
    return;
  }
  ctx.fillRect(x, y, flat ? 2 : 1, flat ? 1 : 2);
  ctx.globalAlpha = 0.6 * alpha;
  if (flat) ctx.fillRect(x + 1, y + 1, 1, 1);
  else ctx.fillRect(x, y, 1, 1);
};

function mapleLeaf(ctx: Ctx, x: number, y: number, flat: boolean, alpha: number): void {
  ctx.globalAlpha = 0.9 * alpha;
  if (flat) {
    ctx.fillRect(x, y, 3, 1);
    ctx.fillRect(x + 1, y - 1, 1, 3);
  } else ctx.fillRect(x, y, 2, 2);
  ctx.globalAlpha = 0.55 * alpha;
  ctx.fillStyle = '#5a2a1a';
  ctx.fillRect(x + 1, flat ? y + 1 : y + 2, 1, 1);
}

const petal: Shape = (ctx, i, x, y) => ctx.fillRect(x, y, isFlat(i) ? 2 : 1, 1);

const firefly: Shape = (ctx, i, x, y, _f, alpha) => {
  const r = 3 + sz[i];
  const halo = glowsIn[Math.min(sz[i], glowsIn.length) - 1](col[i]);
  ctx.globalAlpha = alpha * (0.6 + 0.4 * Math.sin(5 * ph[i] + 7 * life[i]));
  ctx.globalCompositeOperation = 'lighter';
  ctx.drawImage(halo, x - r, y - r);
  ctx.globalCompositeOperation = 'source-over';
  ctx.fillStyle = '#ffffe0';
  ctx.fillRect(x, y, 1, 1);
};

const star: Shape = (ctx, i, x, y) => {
  ctx.fillRect(x, y, 1, 1);
  if (Math.floor(10 * life[i]) % 2 === 0) return;
  ctx.fillRect(x - 1, y, 3, 1);
  ctx.fillRect(x, y - 1, 1, 3);
};

const coin: Shape = (ctx, i, x, y) => {
  const turned = Math.floor(12 * life[i]) % 3;
  ctx.fillRect(turned ? x : x - 1, y - 1, 3 - turned, 3);
  ctx.fillStyle = '#fff6c0';
  ctx.fillRect(x, y - 1, 1, 1);
};

const ring: Shape = (ctx, i, x, y, f) => {
  ctx.globalAlpha = f;
  ringPx(ctx, x, y, round((1 - f) * 14 + 2), sz[i]);
};

const dustPuff: Shape = (ctx, i, x, y, f) => {
  const side = sz[i] + round((1 - f) * 3);
  ctx.globalAlpha = 0.6 * f;
  ctx.fillRect(x - (side >> 1), y - (side >> 1), side, side);
};

const paper: Shape = (ctx, i, x, y) => ctx.fillRect(x, y, Math.floor(ph[i] + 9 * life[i]) % 2 ? 2 : 1, 1);

/** Sooty smoke catches no light. */
const SOOT = new Set(['#3a3438', '#4a4248', '#2a2628']);

/** Steam is thin: one sees through it whoever stands behind. */
const STEAM = '#f4f4f8';
function steam(ctx: Ctx, x: number, y: number, r: number, f: number): void {
  ctx.globalAlpha = 0.42 * Math.min(1, 2 * f, 5 * (1 - f));
  ctx.drawImage(glow(r + 3, STEAM, 4), x - r - 3, y - r - 3);
}

/** A round cloud that grows and thins out; `f` is the part of its life that is left. */
export function smokeCloud(ctx: Ctx, x: number, y: number, size: number, f: number, colour: string): void {
  const r = Math.max(1, round(size * (0.6 + 1.6 * (1 - f))));
  if (colour === STEAM) {
    steam(ctx, x, y, r + 1, f);
    return;
  }
  const alpha = 0.8 * Math.min(1, 2 * f);
  ctx.globalAlpha = alpha;
  ell(ctx, x, y, r, Math.max(1, r - 1), colour);
  if (r === 1 || SOOT.has(colour)) return;
  ctx.globalAlpha = alpha / 2;
  ell(ctx, x - 1, y - 1, r - 1, Math.max(1, r - 2), '#ffffff');
}

const cloud: Shape = (ctx, i, x, y, f) => smokeCloud(ctx, x, y, sz[i], f, col[i]);

const note: Shape = (ctx, _i, x, y) => {
  ctx.fillRect(x + 2, y - 4, 1, 4);
  ctx.fillRect(x, y, 3, 1);
  ctx.fillRect(x, y - 1, 2, 1);
  ctx.fillRect(x + 3, y - 4, 1, 1);
  ctx.fillRect(x + 4, y - 3, 1, 1);
};

/** By type code. */
const SHAPES: readonly Shape[] = [
  square,
  spark,
  leaf,
  petal,
  square,
  firefly,
  (ctx, i, x, y) => ctx.drawImage(heartIn(col[i]), x - 2, y - 2),
  star,
  coin,
  ring,
  dustPuff,
  (ctx, i, x, y) => ctx.drawImage(letterIn(col[i]), x, y),
  dot,
  paper,
  cloud,
  note,
];

/** Everything fades over the last part of its life. */
const FADE = 0.3;
/** Seconds in which a soft one comes into sight. */
const APPEAR = 0.6;

/** Draws the particles of a layer; the one-shots lie below the top ones. */
export function draw(ctx: Ctx, layer: ParticleLayer): void {
  if (air.mute) return;
  if (layer === TOP) drawOneShots(ctx, air._dt || 0.016);
  for (let i = 0; i < SIZE; i++) {
    if (!(life[i] > 0) || lay[i] !== layer) continue;
    // What drifts about by itself doesn't drift through a hill.
    if (soft[i] && inTheDry(air.turned && layer !== TOP ? W - 1 - px[i] : px[i], py[i])) continue;
    const f = life[i] / max[i];
    let alpha = f < FADE ? f / FADE : 1;
    if (soft[i]) alpha = Math.min(alpha, (max[i] - life[i]) / APPEAR);
    ctx.globalAlpha = alpha;
    ctx.fillStyle = col[i];
    SHAPES[typ[i]]?.(ctx, i, Math.trunc(px[i]), Math.trunc(py[i]), f, alpha);
  }
  ctx.globalAlpha = 1;
}
