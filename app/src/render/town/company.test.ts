// Whoever walks with the robot neither pops up beside him nor vanishes.
import { expect, it } from 'vitest';
import type { View } from '../../core/records/view';
import { companyAt, companySeen } from './company';

it('joins him and leaves him little by little, and is there at once for who only comes to look', () => {
  const seen = (t: number, passenger: string | null) =>
    companySeen({ t, walk: passenger && { spot: 'street', passenger, photo: false } } as View);
  expect(seen(10, 'granny')).toBe(1);
  const shares = [10.2, 10.4, 11.2].map((t) => seen(t, null));
  expect(shares.map((share) => share > 0 && share < 1)).toEqual([true, true, false]);
  expect(seen(11.4, 'granny')).toBeLessThan(0.5);
  companyAt(true);
  expect(seen(11.5, 'granny')).toBe(1);
});
