// The barrier as people see it at night: a thin golden shell with a faint lattice of hexagons, like a tortoise's. Whoever draws it adds it
// to the picture as light.
import { mk, round } from './kit';
import { P, R } from './pixels';
import { recent } from './recent';
import type { Ctx, Surface } from './surface';

interface Dome {
  c: Surface;
  /** The shell's top row in each column. */
  rim: Int16Array;
  w: number;
  h: number;
}
const domes = recent<Dome>(12);
const { abs, max, min } = Math;

/** How far a column lies from the middle: 0 there, 1 at the feet. */
const aside = (x: number, w: number) => abs((x + 0.5 - w / 2) / (w / 2));

function shell(ctx: Ctx, { w, h, rim }: Dome): void {
  let before = h;
  for (let x = 0; x < w; x++) {
    const top = min(rim[x], before);
    const end = x === w - 1 ? h : max(rim[x], before);
    before = rim[x];
    ctx.globalAlpha = 1;
    R(ctx, x, top, 1, end - top + 1, '#fff4c8');
    ctx.globalAlpha = 0.5;
    P(ctx, x, end + 1, '#ffd890');
    for (let k = 2; k <= 8; k++) {
      ctx.globalAlpha = 0.16 * (1 - k / 9);
      P(ctx, x, end + k, '#ffe8b0');
    }
  }
}

function veil(ctx: Ctx, { w, h, rim }: Dome): void {
  for (let x = 0; x < w; x++) {
    if (h - rim[x] < 2) continue;
    ctx.globalAlpha = 0.035 + 0.05 * aside(x, w) ** 2;
    R(ctx, x, rim[x] + 1, 1, h - rim[x], '#ffe8b0');
  }
}

/** A hexagon of 8 × 6 pixels. */
function hexagon(ctx: Ctx, x: number, y: number, alpha: number, knot: boolean): void {
  const colour = '#fff0c0';
  ctx.globalAlpha = alpha;
  for (const row of [0, 5]) R(ctx, x + 2, y + row, 4, 1, colour);
  for (const row of [1, 4]) {
    P(ctx, x + 1, y + row, colour);
    P(ctx, x + 6, y + row, colour);
  }
  R(ctx, x, y + 2, 1, 2, colour);
  R(ctx, x + 7, y + 2, 1, 2, colour);
  if (!knot) return;
  ctx.globalAlpha = min(1, 2.2 * alpha);
  P(ctx, x + 7, y + 1, '#ffffff');
}

/** Each place of the lattice that lies inside the shell, with the shell's top row there. */
function eachCell({ w, h, rim }: Dome, visit: (x: number, y: number, top: number) => void): void {
  for (let y = 2; y < h; y += 7) {
    for (let x = Math.floor(y / 7) % 2 ? 8 : 2; x < w - 2; x += 12) {
      const top = rim[min(w - 1, x + 2)];
      if (y - top >= 2) visit(x, y, top);
    }
  }
}

/** Brightest near the rim and the feet, faint in the middle. */
function lattice(ctx: Ctx, dome: Dome): void {
  const { w, h } = dome;
  eachCell(dome, (x, y, top) => {
    const up = 1 - (y - top) / max(4, h - top);
    const strength = max(aside(x + 1.5, w) ** 2, 0.5 * (1 - y / h) ** 3, max(0, up) ** 6);
    const alpha = 0.05 + 0.2 * strength;
    if (alpha >= 0.06) hexagon(ctx, x, y, alpha, true);
  });
}

function emptyDome(w: number, h: number, pitch: number): Dome {
  const rim = Int16Array.from({ length: w }, (_, x) => round(h - h * max(0, 1 - aside(x, w) ** pitch) ** (1 / pitch)));
  return { c: mk(w, h + 2), rim, w, h };
}

/** Only the rim, with a breath of the lattice along it: over a small scene more would be a curtain. */
function domeThin(w: number, h: number, pitch: number): Dome {
  const dome = emptyDome(w, h, pitch);
  const { rim } = dome;
  const ctx = dome.c.getContext();
  for (let x = 0, before = h; x < w; x++) {
    const top = min(rim[x], before);
    const end = x === w - 1 ? h : max(rim[x], before);
    before = rim[x];
    ctx.globalAlpha = 0.85;
    R(ctx, x, top, 1, end - top + 1, '#fff4c8');
    ctx.globalAlpha = 0.18;
    P(ctx, x, end + 1, '#ffe8b0');
    ctx.globalAlpha = 0.09;
    P(ctx, x, end + 2, '#ffe8b0');
  }
  eachCell(dome, (x, y, top) => {
    const alpha = 0.1 * max(aside(x + 1.5, w) ** 4, max(0, 1 - (y - top) / 10) ** 2);
    if (alpha >= 0.03) hexagon(ctx, x, y, alpha, false);
  });
  ctx.globalAlpha = 1;
  return dome;
}

function innerRim(ctx: Ctx, { w, h, rim }: Dome): void {
  ctx.globalAlpha = 0.22;
  for (let x = 2; x < w - 2; x++) if (rim[x] + 3 < h - 2) P(ctx, x, rim[x] + 3, '#fff4c8');
  ctx.globalAlpha = 1;
}

type Layer = (ctx: Ctx, dome: Dome) => void;
function paintDome(w: number, h: number, pitch: number, layers: readonly Layer[]): Dome {
  const dome = emptyDome(w, h, pitch);
  const ctx = dome.c.getContext();
  for (const layer of layers) layer(ctx, dome);
  ctx.globalAlpha = 1;
  return dome;
}

const WHOLE = [shell, veil, lattice, innerRim];
const HALVES = { far: [veil, lattice], near: [shell, innerRim] };

const sized = (width: number, height: number) => [max(8, round(width)), max(8, round(height))] as const;

/** The dome over a place; a `pitch` of 2 makes it half an ellipse. */
export function domeSpr(width: number, height: number, pitch = 2, thin = false): Dome {
  const [w, h] = sized(width, height);
  const paint = () => (thin ? domeThin(w, h, pitch) : paintDome(w, h, pitch, WHOLE));
  return domes.get(`${w}x${h}p${pitch}${thin ? 't' : ''}`, paint);
}

/** Its far side with the lattice, or its near side with the shell: so that people can stand between them. */
export function domeHalf(side: 'far' | 'near', width: number, height: number): Dome {
  const [w, h] = sized(width, height);
  return domes.get(`${w}x${h} ${side}`, () => paintDome(w, h, 2, HALVES[side]));
}
