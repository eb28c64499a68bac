import { expect, it } from 'vitest';
import { SEGN } from '../../../art/land';
import { isOpen, openingsIn } from '../../../art/land/near/openings';
import { SIGHT_ROWS } from '../../../art/land/near/sight';
import { TOWNS } from '../../../data/towns';
import { sightOf } from './sights';

it('shows something of every town in turn with old trees', () => {
  for (const town of Object.keys(TOWNS)) {
    for (const n of [-2, 0, 2]) {
      const { picture, lights } = sightOf(town, 'winter', n)!;
      const foot = picture.px.subarray((SIGHT_ROWS - 1) * picture.width);
      expect([town, picture.height, foot.some((p) => p !== 0)]).toEqual([town, SIGHT_ROWS, true]);
      for (const [x, y, w, h] of lights) {
        expect(x >= 0 && y >= 0 && x + w <= picture.width && y + h <= SIGHT_ROWS).toBe(true);
      }
    }
    expect(sightOf(town, 'winter', 1)).toBeUndefined();
  }
  expect(sightOf('toString', 'summer', 0)).toBeUndefined();
});

it('has a sight in every screen, and none where the land changes', () => {
  const sights = openingsIn(-4000, 4000).filter(({ sight }) => sight !== undefined);
  for (let i = 1; i < sights.length; i++) expect(sights[i].at - sights[i - 1].at).toBeLessThan(340);
  for (const { at, half } of sights) {
    expect(isOpen(at)).toBe(true);
    expect(Math.floor((at - half) / SEGN)).toBe(Math.floor((at + half) / SEGN));
  }
});
