/*
 * Checks that village fillers and props look the same for the same input, by comparing pixels and
 * the lights they report. A helper paints one filler on a fresh surface, so no case sees another's
 * pixels. The prop cases compare whole pictures instead, and one compares identity to show that a
 * picture is shared.
 */
import { describe, expect, it } from 'vitest';
import { mk } from '../kit';
import { noLights } from './lights';
import { PROP_IDS, prop } from './props';
import { vil15 } from './village';

const paint = (kind: string, X: number, season = 'summer', v?: number) => {
  const c = mk(90, 80);
  return { c, found: vil15(c.getContext(), kind, X, 79, season, v) };
};

describe('the village behind the station', () => {
  it('varies storehouses by their place, the same way every time', () => {
    const looks = [10, 20, 30, 40].map((X) => {
      const { c } = paint('kura', X);
      // Cuts 34 columns from each row, starting at X - 6. The window moves with the storehouse, so
      // a mere shift would give equal strings and only a real difference in looks counts.
      return Array.from({ length: 80 }, (_, y) => c.px.subarray(y * 90 + X - 6, y * 90 + X + 28).join()).join();
    });
    expect(new Set(looks).size).toBe(4);
    // Neither the season nor an explicit variant 0 may change a storehouse.
    expect(paint('kura', 20).c.px).toEqual(paint('kura', 20, 'winter', 0).c.px);
  });

  it.each([
    ['minka', 0, 3],
    ['minka', 1, 2],
    ['hall', 0, 2],
    ['pagoda', 0, 1],
    ['kura', 0, 0],
  ])('%s of variant %i brings %i lights', (kind, v, lights) => {
    expect(paint(kind, 20, 'summer', v).found.lights).toHaveLength(lights);
  });

  it('adds to the lists it is given and paints nothing it does not know', () => {
    const L = noLights();
    const c = mk(9, 9);
    expect(vil15(c.getContext(), 'castle', 0, 8, 'summer', 0, L)).toBe(L);
    // A version of 0 shows that the surface was never drawn on.
    expect([c.version, L]).toEqual([0, noLights()]);
  });
});

describe('props', () => {
  it('stand on the last row of their sprite', () => {
    for (const id of PROP_IDS) {
      const c = prop(id);
      expect(c.px.subarray(-c.width).some((p) => p !== 0)).toBe(true);
    }
  });

  it.each([
    ['cat', 9, 0],
    ['dog', 7, 0],
    ['crows', 5, 3],
    ['laundry', 4, 1],
  ])('%s in frame %i looks as in %i', (id, frame, same) => {
    expect(prop(id, frame).px).toEqual(prop(id, same).px);
  });

  it('know broken, full and unknown', () => {
    expect(prop('bench', 0, 'ruin').px).toEqual(prop('bench', 0, 'broken').px);
    expect(prop('bird_feeder', 0, 'full').px).toEqual(prop('bird_feeder').px);
    expect(prop('bucket', 0, 'full').px).not.toEqual(prop('bucket').px);
    // Identity and not equality: frame 2.7 must lead to the very picture kept for frame 2.
    expect(prop('cat', 2.7)).toBe(prop('cat', 2));
    expect([prop('piano').width, prop('piano').px.every((p) => p === 0)]).toEqual([8, true]);
  });
});
