import { expect, it } from 'vitest';
import { passEachOther } from './passing';

interface One {
  x: number;
  wy: number;
  dir: number;
  walks: boolean;
}
const BAND = [68, 82] as const;
const RIGHT = { dir: 1, walks: true };
const LEFT = { dir: -1, walks: true };
const GRAZES = { dir: 1, walks: false };

/** Lets `a` come along on row `row` toward `b`, and answers both rows in each moment. */
function meet(row: number, a: typeof RIGHT, hisRow: number, b: typeof RIGHT): [number, number][] {
  const [one, other] = [a, b].map((who): One => ({ ...who, x: 0, wy: 0 }));
  const rows = {
    rowOf: ({ wy }: One) => wy,
    put: (who: One, to: number) => {
      who.wy = to;
    },
    stands: ({ walks }: One) => !walks,
    past: (_: One, to: number) => to,
  };
  return Array.from({ length: 100 }, (_, i) => {
    Object.assign(one, { x: 100 + i, wy: row });
    Object.assign(other, { x: b.walks ? 200 - i : 150, wy: hisRow });
    passEachOther([one, other], rows, BAND, 0.05 * i);
    return [one.wy, other.wy];
  });
}

it.each([
  ['two on one line', 75, RIGHT, 75, LEFT],
  ['a deer that grazes', 76, RIGHT, 75, GRAZES],
  ['one at the near edge, which has no room before it', 82, RIGHT, 81, GRAZES],
  ['one at the far edge', 68, RIGHT, 69, GRAZES],
])('goes round %s without a leap, and back to his line', (_, row, a, hisRow, b) => {
  const way = meet(row, a, hisRow, b);
  const [mine, his] = way[50];
  expect(Math.abs(mine - his)).toBeGreaterThan(4.8);
  if (!b.walks) expect(new Set(way.map(([, at]) => at))).toEqual(new Set([hisRow]));
  for (const [i, [at]] of way.entries()) {
    expect(at).toBeGreaterThanOrEqual(BAND[0]);
    expect(at).toBeLessThanOrEqual(BAND[1]);
    if (i) expect(Math.abs(at - way[i - 1][0])).toBeLessThan(1.3);
  }
  expect(way[0][0]).toBe(row);
  expect(way[99][0]).toBeCloseTo(row);
});
