/*
 * Checks the rules for moving decorations on small hand-made trains: wrapping round a car's
 * places, choosing another car, and finding a slot there.
 */
import { expect, it } from 'vitest';
import { freeSlot, nextSlot, otherCar } from './moves';

it('goes round the places of a car', () => {
  expect([nextSlot(0, -1), nextSlot(5, 1), nextSlot(2, 1)]).toEqual([5, 0, 3]);
});

it('moves to the car behind, else to the first one that takes decorations', () => {
  const cars = ['loco', 'passenger', 'cargo'];
  // Nothing lies behind car 2, so the search starts again from the front and passes over the
  // locomotive.
  expect([1, 2].map((car) => otherCar({ cars }, car))).toEqual([2, 1]);
  expect(otherCar({ cars: ['loco', 'passenger'] }, 1)).toBe(-1);
});

it('takes the first free place there, and swaps in a full car', () => {
  const item = (slot: number) => ({ id: 'plant', slot });
  const decor = [[], [item(0), item(2)], [0, 1, 2, 3, 4, 5].map(item)];
  // Car 1 has slots 0 and 2 taken and gives 1; car 2 is full and returns the 4 it was asked about.
  expect([1, 2].map((car) => freeSlot({ decor }, car, 4))).toEqual([1, 4]);
});
