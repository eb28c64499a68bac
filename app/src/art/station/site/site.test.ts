/*
 * Checks the building site kit through its public object `s16`, and through `keep`, `measure` and
 * `posts` directly where a rule lies deeper. The tests read pixels: they count a colour, look
 * along one row, or compare whole pictures. Comparing with `toBe` asks for the very same surface
 * and so tests the cache keys, while `toEqual` on `px` asks only for the same look. The cache is
 * emptied before each test, but the tea house reference is made once for its whole group and
 * outlives that, since the group holds it itself.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { pixelOf } from '../../blend';
import { mk } from '../../kit';
import { R } from '../../pixels';
import type { Surface } from '../../surface';
import { s16 } from '.';
import { keep, W } from './kit';
import { measure, type SiteRef } from './reference';
import { posts } from './timber';

const box = (w: number, h: number, rects: [number, number, number, number][]) => {
  const c = mk(w, h);
  for (const r of rects) R(c.getContext(), ...r, '#806040');
  return c;
};
/**
 * Only pixels of exactly this colour count; one that was blended with another is missed.
 */
const count = ({ px }: Surface, colour: string) => px.filter((p) => p === pixelOf(colour)).length;
const at = (ref: SiteRef, phase: string, q: number, roof = true) => s16.stage(ref, phase, q, roof)!.c;

// The count of 360 at the end holds only if the cache starts empty.
beforeEach(() => s16.clear());

describe('the reference of a building site', () => {
  it('finds the eaves, or guesses them where the widest row cannot be one', () => {
    // The wide rectangle ends at row 13, which is the eave. The body below is narrower and cannot
    // replace it. The middle of columns 4 and 35 is 19.5, rounded to 20.
    const house = measure(
      box(40, 40, [
        [10, 16, 20, 24],
        [4, 10, 32, 4],
        [14, 4, 12, 6],
      ]),
    )!;
    expect([house.x0, house.x1, house.y0, house.y1, house.eave, house.ax]).toEqual([4, 35, 4, 39, 13, 20]);
    // Here the widest row is 5, only one below the top and too near for an eave. The guess is 4 +
    // 0.4 × 35 = 18.
    expect(
      measure(
        box(40, 40, [
          [5, 4, 30, 2],
          [15, 6, 4, 34],
        ]),
      )!.eave,
    ).toBe(18);
  });

  it('is missing for what nobody paints', () => {
    expect([s16.ref('ward', 'x', 'summer'), s16.ref('building', 'x', 'summer', true)]).toEqual([null, null]);
    expect([measure(mk(9, 9)), s16.stage(null, 'open')]).toEqual([null, null]);
  });
});

describe('the stages of a building site', () => {
  const ref = s16.ref('building', 'tea_house', 'summer', true)!;

  it('end with the finished building and nothing else', () => {
    const { c, ax, deck } = s16.stage(ref, 'open', 0.3)!;
    expect([c.width, c.height, ax]).toEqual([ref.w + 12, ref.h + 8, ref.ax + 6]);
    expect(deck).toBeGreaterThanOrEqual(8);
    const expected = mk(c.width, c.height);
    expected.getContext().drawImage(ref.c, 6, 8);
    expect(c.px).toEqual(expected.px);
  });

  it('set stakes, stretch strings and lay stones one after the other', () => {
    // The chosen steps lie just behind the appearance of each stake, and each stake has one white
    // tip. A string needs two stakes, hence none at step 1.
    const seen = [0, 1, 3, 5, 8].map((n) => {
      const c = at(ref, 'layout', n / 20);
      return [count(c, W.raw) > 0, count(c, W.string) > 0, count(c, '#ffffff')];
    });
    expect(seen.map(([, , tips]) => tips)).toEqual([0, 1, 2, 3, 4]);
    expect(seen.map(([, string]) => string)).toEqual([false, false, true, true, true]);
    // Stones begin after a share of 0.55, which is exactly step 11 of 20. Each stone holds one
    // pixel of the dark tone, so at the end the count equals the number of posts.
    const stones = (n: number) => count(at(ref, 'layout', n / 20), W.stoneD);
    expect([stones(11), stones(12) > 0, stones(20)]).toEqual([0, true, posts(ref).length]);
  });

  it('grow the sill from the first post to the last', () => {
    const sill = (n: number) => {
      const c = at(ref, 'cut', n / 12);
      // The upper row of the sill, three above the ground row.
      const row = c.px.subarray((c.height - 4) * c.width, (c.height - 3) * c.width);
      return [row.indexOf(pixelOf(W.rawL)), row.lastIndexOf(pixelOf(W.rawL))];
    };
    const columns = posts(ref);
    expect(sill(0)).toEqual([-1, -1]);
    expect(sill(12)).toEqual([columns[0] - 1, columns[columns.length - 1] + 1]);
  });

  it('show every phase of every kind, and an unknown one as the delivery', () => {
    const gate = s16.ref('ward', 'torii_small', 'summer', false)!;
    for (const phase of ['layout', 'cut', 'frame', 'walls', 'roof', 'paint']) {
      for (const [r, roof] of [
        [ref, true],
        [gate, false],
      ] as const) {
        expect(at(r, phase, 1, roof).px).not.toEqual(at(r, phase, 0, roof).px);
        // Progress beyond 1 is clamped, so it has the same key and returns the same surface.
        expect(at(r, phase, 7, roof)).toBe(at(r, phase, 1, roof));
      }
    }
    // Neither name is a listed phase, so both show the lot with its sign. They have separate keys,
    // so only the pixels can be compared.
    expect(at(ref, 'nonsense', 0.5).px).toEqual(at(ref, 'deliver', 0).px);
  });

  it('tell two pictures of one size apart', () => {
    // Size, phase and step are equal here; only the number given to the finished picture separates
    // the keys.
    const other = measure(box(ref.w, ref.h, [[10, 10, 30, 30]]))!;
    expect(at(other, 'open', 0)).not.toBe(at(ref, 'open', 0));
  });
});

describe('the loose things of a building site', () => {
  const painted = ({ px }: Surface) => px.filter((p) => p !== 0).length;

  it('are painted once for what they show', () => {
    expect(s16.pile('plank', -1).c).toBe(s16.pile('plank', 0.9).c);
    expect(s16.cart(0.5).c).toBe(s16.cart(0.52).c);
    expect(s16.dust(9)).toBe(s16.dust(4));
    expect(s16.nobori(1, 4).c).toBe(s16.nobori(1, 0).c);
  });

  it('never show more than the pile holds', () => {
    // The rows hold 3 + 2 + 1 logs and 3 + 3 + 2 stones.
    expect(s16.pile('log', 6).c.px).toEqual(s16.pile('log', 99).c.px);
    expect(s16.pile('stone', 8).c.px).toEqual(s16.pile('stone', 99).c.px);
    expect([painted(s16.pile('nonsense', 3).c), painted(s16.held('nonsense').c), painted(s16.dust(0))]).toEqual([
      0, 0, 0,
    ]);
  });

  it('turn the cart to either side', () => {
    const [right, left] = [s16.cart(1, 1), s16.cart(1, -1)];
    expect([right.ax, left.ax]).toEqual([18, 22]);
    for (let y = 0; y < 22; y++) {
      expect([...left.c.px.subarray(40 * y, 40 * y + 40)].reverse()).toEqual([
        ...right.c.px.subarray(40 * y, 40 * y + 40),
      ]);
    }
  });

  it('leave no cord between the posts of a cut ribbon', () => {
    const across = (cut: boolean) =>
      s16
        .ribbon(30, cut)
        .c.px.slice(5 * 34 + 4, 5 * 34 + 30)
        .some((p) => p !== 0);
    expect([across(false), across(true)]).toEqual([true, false]);
  });
});

describe('the cache of a building site', () => {
  it('keeps 360 results, missing ones too, and tries again what failed', () => {
    // Null is a result like any other and must not be made again. Filling takes 360 calls and `k0`
    // is then found; one more key empties the cache, so it and `k0` bring the count to 362.
    const make = vi.fn(() => null);
    for (let i = 0; i < 360; i++) keep(`k${i}`, make);
    keep('k0', make);
    expect(make).toHaveBeenCalledTimes(360);
    keep('one more', make);
    keep('k0', make);
    expect(make).toHaveBeenCalledTimes(362);
    expect(() =>
      keep('bad', () => {
        throw new Error('no');
      }),
    ).toThrow();
    expect(keep('bad', () => 7)).toBe(7);
  });
});
