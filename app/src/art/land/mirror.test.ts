/*
 * Paints a small bank with water before it, lets `mirrorLand` work on it and reads back the set of
 * colours in a water row. As a bank pixel's colour is its row number, a mirrored pixel tells which
 * row it came from.
 */
import { expect, it } from 'vitest';
import { Surface } from '../surface';
import { MIRRORED, mirrorLand } from './mirror';

/** A bank of ten rows, each of its own red, and `deep` rows of water before it. */
function shore(deep: number, shows?: (column: number, row: number) => boolean) {
  const [w, h] = [32, 24];
  const [c, wm] = [new Surface(w, h), new Surface(w, h)];
  for (let i = 0; i < w * h; i++) {
    const row = Math.floor(i / w);
    if (row < 10) c.px[i] = 0xff000000 + row;
    else if (row < 10 + deep) wm.px[i] = 0xffff0000;
    else c.px[i] = 0xff00ff00;
  }
  mirrorLand({ c, wm, ox: 0, w, h }, shows);
  return (row: number) => new Set(wm.px.subarray(row * w, (row + 1) * w));
}

it('mirrors the bank upside down below the water’s edge, and nothing in a ditch', () => {
  const pond = shore(12);
  // The shift alone would give a negative number; `>>> 0` makes it unsigned like the pixels.
  const seen = (row: number) => ((MIRRORED << 24) | row) >>> 0;
  expect([...pond(10)]).toEqual([0xffff0000]);
  for (const [row, of] of [
    [11, 9],
    [12, 8],
    [15, 4],
  ]) {
    expect(pond(row)).toContain(seen(of));
  }
  const ditch = shore(4);
  // Four rows are fewer than the six that water needs to mirror anything.
  for (const row of [10, 11, 12, 13]) expect([...ditch(row)]).toEqual([0xffff0000]);
});

it('leaves open water where a pond doesn’t show what lies at its shore', () => {
  // Row 12 shows bank row 10 - 1 - floor(1.25) = 8, which is let through; row 11 shows row 9,
  // which is refused.
  const pond = shore(12, (_, row) => row === 8);
  expect(pond(12)).toContain(((MIRRORED << 24) | 8) >>> 0);
  expect([...pond(11)]).toEqual([0xffff0000]);
});
