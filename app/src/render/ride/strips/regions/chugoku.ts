// The inland sea: islands under a great bridge, citrus hills, terraced orchards.
import { hash, hash2 } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { house, oval } from '../../../scenery';
import { mkStrips, type StripBuilder, SW, stripCols } from '../kit';

const { floor, round } = Math;

/** A round hill of half-width `w` about `c`, cut off at the strip's ends. */
const dome = (c: number, w: number, foot: number, h: number) => (X: number) => foot - (1 - ((X - c) / w) ** 2) * h;

function cableRow(X: number): number {
  if (X < 110) return 48 - (20 * (X - 60)) / 50;
  if (X > 200) return 28 + (20 * (X - 200)) / 50;
  return 28 + 8 * (1 - ((X - 155) / 45) ** 2);
}

function greatBridge(x: Ctx): void {
  for (let X = 60; X <= 250; X++) {
    const cable = round(cableRow(X));
    P(x, X, cable, '#d8dce4');
    if (X % 4 === 0) R(x, X, cable, 1, 48 - cable, '#b8c4d0');
  }
  R(x, 60, 48, 191, 1, '#e8ecf0');
  for (const tower of [110, 200]) R(x, tower, 28, 2, 21, '#f4f6f8');
}

function citrusHill(x: Ctx, i: number, leaves: readonly string[]): void {
  const c = 40 + 90 * i;
  const w = 34 + floor(10 * hash(i));
  stripCols(x, c - w, c + w, dome(c, w, 50, 26), 52, (X, Y) => leaves[hash2(floor(X / 3), floor(Y / 2)) > 0.5 ? 0 : 1]);
  const top = dome(c, w, 50, 26);
  for (let o = 0; o < 26; o++) {
    const X = c - w + 6 + floor((2 * w - 12) * hash(3.1 * o + i));
    const y = 32 + floor(18 * hash(1.7 * o + i));
    // No fruit hangs in the air over the hill's shoulders.
    if (y > top(X)) P(x, X, y, o % 2 ? '#f8e040' : '#f2a03a');
  }
}

export const chugoku: StripBuilder = (_, { snow }) => {
  const kit = mkStrips();
  const far = kit.far.getContext();
  for (let i = 0; i < 9; i++) {
    const c = 42 * i + floor(12 * hash(i));
    const w = 18 + floor(16 * hash(2.2 * i));
    const h = 6 + floor(10 * hash(3.3 * i));
    stripCols(far, c - w, c + w, dome(c, w, 58, h), 59, i % 2 ? '#9db8c7' : '#8eaabc');
  }
  greatBridge(far);

  const mid = kit.mid.getContext();
  for (let i = 0; i < 4; i++) citrusHill(mid, i, snow ? ['#e8eef6', '#5a8468'] : ['#3e7a4a', '#4e8a54']);
  R(mid, 0, 52, SW, 28, snow ? '#dfe7f0' : '#9a948a');
  R(mid, 0, 52, SW, 1, '#c8c4ba');
  for (let i = 0; i < 5; i++)
    house(mid, 20 + 72 * i, 60, 12, 8, '#efe8d8', snow ? '#f4f8fc' : i % 2 ? '#5c6478' : '#a84a32');

  const near = kit.near.getContext();
  R(near, 0, 2, SW, 62, snow ? '#eef2f8' : '#8a7a5a');
  for (let wall = 4; wall <= 54; wall += 10) {
    R(near, 0, wall, SW, 2, '#a8a294');
    for (let joint = wall % 5; joint < SW; joint += 5) P(near, joint, wall + 1, '#8a8478');
    for (let X = (3 * wall) % 14; X < SW; X += 14) {
      oval(near, X, wall - 2, 4, 3, '#3e7a3e');
      if (snow) oval(near, X, wall - 4, 3, 1, '#ffffff');
      P(near, X - 1, wall - 3, '#f8e040');
      P(near, X + 2, wall - 2, '#f8e040');
    }
  }
  return { ...kit, sea: [128, 200] };
};
