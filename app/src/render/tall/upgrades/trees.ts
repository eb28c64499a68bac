// What grows for the robot at home: the cherry tree behind the name board and the wisteria over the bench.
import { hash } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { byId } from '../../../core/config/shapes';

const { cos, floor, max, PI, sin, sqrt } = Math;

/** A crown of dabs, spread evenly over an ellipse. */
function blossom(
  ctx: Ctx,
  cx: number,
  cy: number,
  rx: number,
  ry: number,
  palette: readonly string[],
  seed: number,
): void {
  for (let i = 0; i < 70; i++) {
    const a = 2 * PI * hash(1.7 * i + seed);
    const far = sqrt(hash(3.1 * i + seed));
    const colour = palette[floor(palette.length * hash(5.3 * i + seed))];
    ell(ctx, cx + rx * far * cos(a), cy + ry * far * sin(a), 2 + floor(2 * hash(i + seed)), 2, colour);
  }
}

const CROWNS = byId<string, readonly string[]>({
  spring: ['#f8c4d4', '#fde2ea', '#f0a0b8', '#ffffff', '#e48aa6'],
  autumn: ['#e2482a', '#f07a2c', '#c22c26', '#f6aa3a'],
  rainy: ['#4e9440', '#3a7a32', '#6aae4e'],
});
const SUMMER_CROWN = ['#3e9030', '#5cac3c', '#2c7024'];
const BARK = '#4a3226';

export function cherry(ctx: Ctx, season: string, snow: boolean): void {
  R(ctx, 110, 132, 3, 26, BARK);
  P(ctx, 110, 140, '#5e4232');
  line(ctx, 111, 138, 102, 128, BARK);
  line(ctx, 112, 136, 121, 127, BARK);
  line(ctx, 111, 133, 112, 120, BARK);
  if (snow) {
    line(ctx, 102, 128, 98, 124, BARK);
    line(ctx, 121, 127, 126, 122, BARK);
    R(ctx, 100, 127, 4, 1, '#ffffff');
    R(ctx, 119, 126, 5, 1, '#ffffff');
    R(ctx, 110, 121, 3, 1, '#ffffff');
    return;
  }
  blossom(ctx, 112, 124, 15, 10, CROWNS[season] ?? SUMMER_CROWN, 11);
  if (season !== 'spring') return;
  for (let i = 0; i < 14; i++) {
    P(ctx, 98 + floor(34 * hash(7.7 * i)), 140 + floor(18 * hash(2.9 * i)), i % 2 ? '#fde2ea' : '#f8c4d4');
  }
}

function trellis(ctx: Ctx): void {
  for (const x of [30, 56]) {
    R(ctx, x, 140, 2, 26, '#6a4a30');
    P(ctx, x, 140, '#9a7650');
  }
  R(ctx, 28, 138, 32, 2, '#7a5838');
  R(ctx, 28, 138, 32, 1, '#9a7650');
  for (const x of [31, 36, 41, 46, 51, 56]) R(ctx, x, 137, 1, 4, '#5a3e28');
}

function raceme(ctx: Ctx, x: number, length: number): void {
  for (let k = 0; k < length; k++) {
    const colour = k < 2 ? '#c8aef0' : k % 2 ? '#9a7ad8' : '#b494e6';
    if (k < length - 2) R(ctx, x - 1, 141 + k, k % 2 ? 2 : 3, 1, colour);
    else if (k % 2 === 0) P(ctx, x, 141 + k, colour);
  }
  P(ctx, x, 141 + length, '#7a5ac0');
}

const BLOOM = byId<string, number>({ spring: 1, rainy: 0.25 });

export function wisteria(ctx: Ctx, season: string, snow: boolean): void {
  trellis(ctx);
  if (snow) {
    R(ctx, 28, 137, 32, 1, '#ffffff');
    for (let x = 32; x <= 56; x += 4) line(ctx, x, 140, x + 1, 143 + (x % 3), '#6a5040');
    return;
  }
  const autumn = season === 'autumn';
  const [leaf, light] = autumn ? ['#b8a040', '#d8c060'] : ['#5e8a4e', '#7aa860'];
  for (let x = 29; x <= 57; x += 2) {
    P(ctx, x, 140, leaf);
    if (hash(2.3 * x) > 0.5) P(ctx, x, 141, light);
  }
  for (let x = 30; x <= 57; x += 3) {
    const length = 4 + floor(5 * hash(1.9 * x));
    if (hash(4.1 * x) < (BLOOM[season] ?? 0)) raceme(ctx, x, length);
    else if (!autumn || hash(x) > 0.4) {
      R(ctx, x, 141, 1, max(2, length - 3), leaf);
      P(ctx, x + 1, 142, light);
    }
  }
}
