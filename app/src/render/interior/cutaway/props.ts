// Things that several of the cut carriages have: posters, curtains, the luggage rack with its bags, cross seats and hand straps.
import { hash } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, dots, lighter, round } from './kit';

const { floor, sin } = Math;

/** Body, lower band, text. */
const POSTC = [
  ['#7ab8e0', '#f4f0e6', '#e8503a'],
  ['#f4a8c0', '#fff6e8', '#c8343e'],
  ['#2a3a6a', '#ffd24a', '#f4f0e6'],
  ['#3e8a5a', '#f4f0e6', '#e8c040'],
  ['#e87a3a', '#fff2d8', '#5a2a1a'],
];

/** Mountain, blossom, lights at night, a line, a shrine's gate. */
const MOTIFS: readonly ((x: Ctx, cx: number, Y: number, w: number, h: number) => void)[] = [
  (x, cx, Y, w, h) => {
    R(x, cx - (w >> 1), Y + h - 4, w, 2, '#4e8a3a');
    P(x, cx, Y + 1, '#ffffff');
    R(x, cx - 1, Y + 2, 3, 1, '#ffffff');
  },
  (x, cx, Y) => ell(x, cx, Y + 2, 1, 1, '#fde2ea'),
  (x, cx, Y) => {
    P(x, cx - 1, Y + 1, '#ffd24a');
    P(x, cx + 1, Y + 1, '#ffd24a');
  },
  (x, cx, Y, w) => R(x, cx - (w >> 1), Y + 1, w, 1, '#c8343e'),
  (x, cx, Y) => {
    R(x, cx - 1, Y + 1, 3, 1, '#c8343e');
    R(x, cx - 1, Y + 2, 1, 2, '#c8343e');
    R(x, cx + 1, Y + 2, 1, 2, '#c8343e');
  },
];

export function cutPoster(x: Ctx, X: number, Y: number, w: number, h: number, k: number): void {
  const [body, band, text] = POSTC[k % 5];
  R(x, X - 1, Y - 1, w + 2, h + 2, '#c8ccd2');
  R(x, X, Y, w, h, body);
  MOTIFS[k % 5](x, X + (w >> 1), Y, w, h);
  R(x, X, Y + h - 2, w, 2, band);
  dots(x, X + 1, X + w, 2, Y + h - 1, text);
}

/** It grows from its column to the right, or with `side` 1 to the left. */
export function cutCurtain(x: Ctx, X: number, Y: number, h: number, colour: string, side: -1 | 1): void {
  const fold = darker(colour, 0.25);
  const edge = lighter(colour, 0.25);
  for (let i = 0; i < h; i++) {
    const w = i >= 0.45 * h && i <= 0.6 * h ? 2 : 3;
    R(x, side < 0 ? X : X - w + 1, Y + i, w, 1, i % 3 ? colour : fold);
    P(x, X, Y + i, edge);
  }
  R(x, side < 0 ? X : X - 2, Y + round(0.5 * h), 3, 1, '#e8c060');
}

const BAGS = ['#8a5a3a', '#3a5a8a', '#c8343e', '#5a7a4a', '#e8c040', '#6a4a6a'];

function bag(x: Ctx, X: number, Y: number, q: number, seed: number): void {
  const colour = BAGS[(X + seed) % 6];
  const w = floor(5 + 5 * q);
  const h = floor(3 + 3 * hash(X + seed));
  R(x, X, Y - h, w, h, colour);
  R(x, X, Y - h, w, 1, lighter(colour, 0.3));
  if (q > 0.8) R(x, X + (w >> 1) - 1, Y - h - 1, 2, 1, colour);
  else R(x, X + 1, Y - h - 1, w - 2, 1, '#2a2420');
}

export function cutRack(x: Ctx, X0: number, X1: number, Y: number, seed: number): void {
  R(x, X0, Y, X1 - X0, 1, '#a8aeb6');
  dots(x, X0, X1, 2, Y + 1, '#8a9098');
  R(x, X0, Y + 2, X1 - X0, 1, '#7a8088');
  for (let X = X0; X < X1 - 3; X += 18) line(x, X, Y + 3, X + 3, Y + 6, '#7a8088');
  for (let X = X0 + 3; X < X1 - 8; X += floor(9 + 10 * hash(0.7 * X + seed))) {
    const q = hash(1.3 * X + seed);
    if (q >= 0.35) bag(x, X, Y, q, seed);
  }
}

/** A cross seat from the side; its back stands behind whoever looks whither `dir` points. */
export function cutSeat(x: Ctx, cx: number, y1: number, dir: number, colour: string, sh: number): void {
  const [light, dark] = [lighter(colour, 0.25), darker(colour, 0.3)];
  const right = dir > 0;
  const bx = right ? cx - 8 : cx + 5;
  R(x, cx - 6, y1 - sh + 2, 12, sh - 2, '#3a3a42');
  dots(x, cx - 5, cx + 5, 2, y1 - 3, '#5a5a64');
  R(x, cx - 7, y1 - sh - 1, 14, 3, colour);
  R(x, cx - 7, y1 - sh - 1, 14, 1, light);
  dots(x, cx - 5, cx + 7, 3, y1 - sh, dark);
  const top = y1 - sh - 18;
  R(x, bx, top, 3, 19, colour);
  R(x, bx, top, 3, 1, light);
  R(x, right ? bx : bx + 2, top + 1, 1, 17, dark);
  const cover = right ? bx : bx - 1;
  R(x, cover, top - 1, 4, 4, '#f8f6f0');
  P(x, right ? cover + 3 : cover, top + 2, '#d8d4c8');
  R(x, bx + 1, y1 - 2, 1, 2, '#5a5a64');
}

/** Hand straps swing in a wave that runs down the car, hardest over the rail joints. */
export function w21Straps(
  x: Ctx,
  X0: number,
  X1: number,
  Y: number,
  t: number,
  moving: boolean,
  jolted: boolean,
): void {
  const swing = moving ? (jolted ? 1.7 : 1.2) : 0.25;
  for (let k = 0, X = X0 + 4; X < X1 - 2; k++, X += 7) {
    const a = sin(2.1 * t - 0.55 * k) * swing + (moving ? 0.3 * sin(5.3 * t + k) : 0);
    const [o, o2] = [round(a), round(a / 2)];
    P(x, X, Y + 1, '#e8e4d8');
    P(x, X + o2, Y + 2, '#e8e4d8');
    P(x, X + o2, Y + 3, '#d8d4c8');
    P(x, X + o, Y + 4, '#e8e4d8');
    R(x, X + o - 1, Y + 5, 3, 3, '#f4f0e6');
    P(x, X + o, Y + 6, '#8a8478');
    P(x, X + o - 1, Y + 7, '#d8d4c8');
  }
}
