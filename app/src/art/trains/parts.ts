// The pieces that all painters of the own train share: wheels, bogies, windows, lanterns, flower boxes, wear and the
// classic two-tone shell.
import { hash, mix, round } from '../kit';
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';
import type { Paint } from './paints';
import { ownMeta, type Point, type Rect, type Tier } from './records';

/** How a carriage looks, with nothing left open. */
export interface CarState {
  paint: string;
  /** Condition: 0 rundown, 2 polished, anything else ordinary. */
  cb: number;
  dirt: number;
  lamps: boolean;
  flowers: boolean;
  lit: boolean;
  /** Quarter turns of the wheels. */
  wf: number;
  tier: Tier;
}

export const rundown = (o: CarState) => o.cb === 0;
export const polished = (o: CarState) => o.cb === 2;

export function wheelO(ctx: Ctx, cx: number, cy: number, r: number, wf: number, red = false): void {
  ell(ctx, cx, cy, r, r, '#1e1e24');
  ell(ctx, cx, cy, r - 1, r - 1, red ? '#a8302a' : '#3a3a42');
  for (const k of [0, 1]) {
    const a = ((wf + k) * Math.PI) / 2;
    const [dx, dy] = [round((r - 1) * Math.cos(a)), round((r - 1) * Math.sin(a))];
    P(ctx, cx + dx, cy + dy, '#c8ccd2');
    P(ctx, cx - dx, cy - dy, red ? '#7a1e1a' : '#5a5a64');
  }
  P(ctx, cx, cy, '#e8e8ee');
}

export function bogie(ctx: Ctx, bx: number, wf: number): void {
  R(ctx, bx + 2, 36, 11, 1, '#2a2a30');
  R(ctx, bx, 38, 15, 3, '#34343c');
  R(ctx, bx + 3, 37, 9, 1, '#5a5a64');
  wheelO(ctx, bx + 3, 42, 3, wf);
  wheelO(ctx, bx + 11, 42, 3, wf);
}

/** Glass, lit or by daylight, in a frame around its rectangle. */
export function framed(ctx: Ctx, [x, y, w, h]: Rect, lit: boolean, frame: string): void {
  R(ctx, x - 1, y - 1, w + 2, h + 2, frame);
  R(ctx, x, y, w, h, lit ? '#ffe2a0' : '#7aa0c8');
  if (lit) R(ctx, x, y + h - 2, w, 2, '#f0c070');
  else {
    R(ctx, x, y, w, 1, '#b8d0e8');
    P(ctx, x, y + 1, '#d8e8f8');
  }
}

export function win(ctx: Ctx, at: Rect, lit: boolean, cracked = false): void {
  framed(ctx, at, lit, '#3a3a3a');
  if (!cracked) return;
  const [x, y, w] = at;
  line(ctx, x + 1, y, x + 3, y + 3, '#e8f0f8');
  line(ctx, x + 3, y + 3, x + w - 1, y + 2, '#e8f0f8');
  P(ctx, x + 2, y + 5, '#e8f0f8');
}

/** The cab's glass: a clear pane without a lit sill. */
export function cabGlass(ctx: Ctx, [x, y, w, h]: Rect, lit: boolean): void {
  R(ctx, x, y, w, h, lit ? '#ffe2a0' : '#9ab8d8');
  if (lit) return;
  P(ctx, x + 1, y + 2, '#d8e8f8');
  P(ctx, x + 2, y + 1, '#d8e8f8');
}

export function lampsOn(ctx: Ctx, points: readonly Point[]): void {
  for (const [x, y] of points) {
    P(ctx, x + 1, y - 1, '#2a2226');
    R(ctx, x, y, 3, 5, '#2a2226');
    R(ctx, x, y + 1, 3, 3, '#e8402a');
    P(ctx, x + 1, y + 2, '#ffb070');
  }
}

const BLOOMS = ['#ff6a8a', '#ffd24a', '#ffffff', '#c08aff', '#ff8a3a'];

export function flowerBox(ctx: Ctx, x: number, y: number, w: number): void {
  R(ctx, x, y, w, 1, '#a8743e');
  R(ctx, x, y + 1, w, 1, '#8a5a3a');
  for (let i = 0; i < w; i++) {
    P(ctx, x + i, y - 1, i % 2 ? '#4e9a3a' : '#6ab84a');
    if (i % 2 === 0) P(ctx, x + i, y - 2, BLOOMS[(i / 2) % 5]);
  }
}

function rustAndPlates(ctx: Ctx, s: number, x0: number, x1: number, y0: number, y1: number): void {
  for (let i = 0; i < 16; i++) {
    const x = x0 + Math.floor(hash(s + 3.1 * i) * (x1 - x0 - 3));
    const y = y0 + Math.floor(hash(s + 5.7 * i) * (y1 - y0 - 2));
    R(ctx, x, y, 2 + (i % 3), 1 + (i % 2), i % 3 ? '#a8562c' : '#7a3a1e');
    if (i % 4 === 0) P(ctx, x + 1, y - 1, '#d48c4c');
  }
  const px = x0 + Math.floor(hash(s + 9) * (x1 - x0 - 8));
  R(ctx, px, y1 - 8, 6, 5, '#8a8e98');
  R(ctx, px, y1 - 8, 6, 1, '#b0b4bc');
  for (const x of [px, px + 5]) for (const y of [y1 - 7, y1 - 4]) P(ctx, x, y, '#5a5a64');
  R(ctx, px + 14 < x1 - 5 ? px + 14 : x0 + 2, y0 + 3, 4, 3, '#7a7e88');
}

/** Rust and repair plates of a rundown carriage, dirt and streaks of an unwashed one, over the body box. */
export function wear(ctx: Ctx, kind: string, o: CarState, x0: number, x1: number, y0: number, y1: number): void {
  const s = 7.3 * kind.length;
  // The box is wider than a sloping nose or a boiler: marks stay on what is painted.
  ctx.globalCompositeOperation = 'source-atop';
  if (rundown(o)) {
    // Glass gets dirty, but it neither rusts nor takes a plate.
    const { windows, cab } = ownMeta(kind, o.tier);
    const glass = [...windows, ...(cab ? [cab] : [])].map(([x, y, w, h]) => ({
      x,
      y,
      pane: ctx.getImageData(x, y, w, h),
    }));
    rustAndPlates(ctx, s, x0, x1, y0, y1);
    for (const { x, y, pane } of glass) ctx.putImageData(pane, x, y);
  }
  for (let j = 0; j < 22 * o.dirt; j++) {
    const x = x0 + Math.floor(hash(s + 1.7 * j + 40) * (x1 - x0));
    const y = y1 - 1 - Math.floor(hash(s + 2.3 * j + 11) ** 2 * (y1 - y0) * 0.6);
    P(ctx, x, y, j % 3 ? '#7a6448' : '#5a4a34');
  }
  if (o.dirt >= 2) {
    const step = Math.floor((x1 - x0) / 5);
    for (let k = 0; k < 5; k++) R(ctx, x0 + 4 + k * step, y0 + 10, 1, 3 + (k % 3), '#8a7658');
  }
  ctx.globalCompositeOperation = 'source-over';
}

const FALLEN = ['#e2482a', '#f07a2c', '#c8a040', '#7a9a3a'];

export function leavesOnRoof(ctx: Ctx, o: CarState, x0: number, x1: number, y: number): void {
  if (o.dirt < 3) return;
  for (let i = 0; i < 9; i++) {
    const x = x0 + Math.floor(hash(4.1 * i + x1) * (x1 - x0));
    P(ctx, x, y - (i % 2), FALLEN[i % 4]);
    P(ctx, x + 1, y, FALLEN[(i + 1) % 4]);
  }
}

/** A classic painter's colours; a rundown carriage has faded. */
export function faded(o: CarState, [base, light, dark, upper]: Paint): Paint {
  if (!rundown(o)) return [base, light, dark, upper];
  return [mix(base, '#8a7e70', 0.35), mix(light, '#9a8e80', 0.35), mix(dark, '#5a4e44', 0.3), upper];
}

/** Grey roof, two-tone body, underframe and bogies, 56 wide. Answers the colours it used. */
export function carShell(ctx: Ctx, o: CarState, colours: Paint): Paint {
  const [base, light, dark, plain] = faded(o, colours);
  const upper = rundown(o) ? mix(plain, '#9a9080', 0.3) : plain;
  R(ctx, 1, 6, 54, 2, '#5a5a64');
  R(ctx, 2, 5, 52, 2, '#6a6a74');
  R(ctx, 4, 4, 48, 1, '#8a8a94');
  R(ctx, 0, 8, 56, 28, base);
  R(ctx, 0, 8, 56, 15, upper);
  R(ctx, 0, 8, 56, 1, mix(upper, '#ffffff', 0.4));
  R(ctx, 0, 23, 56, 1, light);
  if (polished(o)) R(ctx, 0, 24, 56, 1, mix(light, '#ffffff', 0.55));
  R(ctx, 0, 35, 56, 1, dark);
  R(ctx, 0, 8, 1, 28, dark);
  R(ctx, 55, 8, 1, 28, dark);
  underframe(ctx, o.wf);
  return [base, light, dark, upper];
}

export function underframe(ctx: Ctx, wf: number): void {
  R(ctx, 1, 36, 54, 2, '#2a2a30');
  bogie(ctx, 4, wf);
  bogie(ctx, 37, wf);
}
