/*
 * Builds whole near chunks for several kinds of land, each with the same rock as its sight, and
 * checks that water lies open around the rock's foot.
 */
import { expect, it } from 'vitest';
import { Surface } from '../../surface';
import { chunk } from '../chunk';
import { SEGN } from '../regions';
import type { Sight } from '../types';

const picture = new Surface(40, 30);
picture.px.fill(0xff2040e0, 400);
const rock: Sight = { picture, lights: [], afloat: 'rock' };

it.each(['rice', 'village', 'city_edge', 'forest', 'mountain', 'river', 'coast'])(
  'where the land is %s a landmark of the shore stands in open water, in the strip and in the full window',
  (kind) => {
    // One height on either side of the 80 rows below which a band counts as low.
    for (const h of [37, 101]) {
      const request = { layer: 'near', region: 'local', season: 'autumn', k: 0, w: SEGN, h, segW: SEGN } as const;
      const { c, wm, w, sights } = chunk({ ...request, seg: () => kind, sight: () => rock });
      const [, at, top] = sights.find(([shown]) => shown === picture)!;
      const row = (top + picture.height + 1) * w;
      const isWater = (X: number) => wm!.px[row + X] !== 0 && c.px[row + X] === 0;
      // Of the 101 columns centred on `at`, more than 80 must be water with no land painted over
      // it.
      const wet = Array.from({ length: 101 }, (_, i) => at - 50 + i).filter(isWater);
      expect([h, wet.length > 80]).toEqual([h, true]);
    }
  },
);
