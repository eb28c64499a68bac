// The koi pond: its picture, in which no fish swims, and the fish, which are drawn anew in every frame.
import { round } from '../../../../art/kit';
import { ell, line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';

const WATER = ['#27484a', '#35605c'] as const;
const ICE = ['#9ab0c4', '#c4d4e2'] as const;
/** Fish show through these colours of the picture and no others. */
export const WATERS: readonly string[] = [...WATER, ...ICE];

function fence(x: Ctx, snow: boolean): void {
  for (let X = 4; X < 42; X += 2) R(x, X, 2, 1, 9, X % 4 ? '#b8a468' : '#a08c52');
  for (const y of [4, 8]) R(x, 4, y, 38, 1, '#3a3028');
  for (const X of [12, 32]) R(x, X, 1, 2, 10, '#3a3028');
  if (snow) R(x, 4, 1, 38, 1, '#f4f8fc');
}

function rim(x: Ctx): void {
  for (let i = 0; i <= 10; i++) {
    const [X, Y] = [round(2 + 4.2 * i), round(15 + 5 * Math.sin(1.3 * i))];
    ell(x, X, Y, 1 + (i % 2), 1, i % 3 ? '#8a867c' : '#5e5a54');
    P(x, X, Y - 1, '#aaa69c');
  }
  ell(x, 5, 12, 4, 3, '#77736a');
  P(x, 4, 9, '#9a968c');
  ell(x, 41, 16, 3, 2, '#66625a');
  P(x, 40, 14, '#8a867c');
}

function stoneLantern(x: Ctx): void {
  R(x, 38, 5, 1, 7, '#8a867c');
  R(x, 36, 3, 5, 2, '#a8a49a');
  R(x, 37, 6, 3, 2, '#2a2420');
  P(x, 38, 2, '#a8a49a');
}

/** A net against herons, reeds, and a water lily. */
function summerThings(x: Ctx): void {
  for (let X = 10; X <= 24; X += 2) P(x, X, 12 + ((X >> 1) % 2), '#5a7068');
  line(x, 3, 11, 0, 6, '#4e8a3a');
  line(x, 4, 11, 7, 5, '#5a9a44');
  R(x, 31, 17, 2, 1, '#4a8a3a');
  P(x, 32, 16, '#f4b8c8');
}

/** Paints the pond into a picture of 46 × 21. */
export function p20KoiPond(x: Ctx, snow: boolean): void {
  const [water, shine] = snow ? ICE : WATER;
  fence(x, snow);
  ell(x, 23, 15, 22, 5, '#6e6a62');
  ell(x, 23, 15, 20, 4, water);
  ell(x, 20, 14, 12, 2, shine);
  rim(x);
  stoneLantern(x);
  if (!snow) summerThings(x);
}

type Shows = (x: number, y: number) => boolean;
const everywhere: Shows = () => true;

const BIG = [
  { back: '#f8f4ea', spots: '#e8402a' },
  { back: '#e8e0c8', spots: '#cfc4a0' },
] as const;

/** Draws the fish around the pond's middle, where their water `shows`. Always true: nobody else need draw any. */
export function p20Koi(ctx: Ctx, t: number, [cx, cy]: readonly [number, number], shows = everywhere): true {
  const dot = (x: number, y: number, colour: string) => {
    if (shows(x, y)) P(ctx, x, y, colour);
  };
  for (let i = 0; i < 3; i++) {
    const a = t * (0.6 + 0.17 * i) + 1.9 * i;
    const x = round(cx + Math.cos(0.7 * a) * (13 - 3 * i));
    dot(x, round(cy + 1 + 2.2 * Math.sin(a)), i === 1 ? '#f4c8a0' : '#f07a2c');
  }
  for (let i = 0; i < 2; i++) {
    const a = t * (0.3 + 0.08 * i) + 2.6 * i;
    const [x, y] = [round(cx + Math.cos(a) * (9 + 4 * i)), round(cy + 1.8 * Math.sin(a) - i)];
    const ahead = Math.sin(a) > 0 ? -1 : 1;
    const wag = round(0.8 * Math.sin(5 * t + 2 * i));
    const { back, spots } = BIG[i];
    for (let k = -2; k <= 2; k++) dot(x + k, y, Math.abs(k) === 1 ? spots : back);
    if (i === 0) dot(x + 2 * ahead, y, '#f07a2c');
    dot(x - 3 * ahead, y + wag, back);
    dot(x - 4 * ahead, y + wag, spots);
  }
  return true;
}
