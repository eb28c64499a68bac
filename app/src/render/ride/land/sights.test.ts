import { expect, it } from 'vitest';
import { SEGN, SIGHTS_APART } from '../../../art/land';
import { lotsIn } from '../../../art/land/near/lots';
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

it('shows one sight whole in the free land before every train, and none where the land changes', () => {
  const sights = openingsIn(-4000, 4000);
  const before = 200;
  const half = ({ sight }: (typeof sights)[number]) =>
    Math.max(16, (sightOf('ohara', 'summer', sight)?.picture.width ?? 0) / 2);
  for (let from = -3800; from < 3600; from++) {
    const whole = sights.some((one) => one.at - half(one) >= from && one.at + half(one) <= from + before);
    expect([from, whole]).toEqual([from, true]);
  }
  for (const { at, half: open } of sights) {
    expect(isOpen(at)).toBe(true);
    expect(Math.floor((at - open) / SEGN)).toBe(Math.floor((at + open) / SEGN));
  }
});

it('no telegraph pole ever stands before a sight, and farms leave it room', () => {
  for (let pole = -40 * SIGHTS_APART; pole < 40 * SIGHTS_APART; pole += SIGHTS_APART) {
    expect(isOpen(pole, 8)).toBe(false);
    expect(lotsIn(pole - 40, pole + 40, SEGN).filter(({ x, w }) => x < pole + 2 && x + w > pole - 2)).toEqual([]);
  }
});
