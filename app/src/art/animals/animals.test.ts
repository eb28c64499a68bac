/*
 * Checks how clip time becomes a frame number, which pictures are shared or substituted, and
 * whether the sprites reach the bottom of their canvas. Pictures are compared by identity, so
 * drawing an equal one anew would fail.
 */
import { expect, it } from 'vitest';
import { ANIMALS, animal, animalFrame, animalSize, deer } from '.';

// Times before zero count back from the clip's end: −0.1 gives frame 3.
it.each([
  ['walk', 1, 0, 3],
  ['sleep', 10, 0, 1],
  ['run', 0, 1, 3],
  ['dance', 1, 0, 0],
  ['walk', -0.1, 0, 3],
])('%s at %d with the seed %d is at frame %d', (anim, t, seed, frame) => {
  expect(animalFrame(anim, t, seed)).toBe(frame);
});

it('keeps one picture for each kind, clip and frame, and knows a substitute for all others', () => {
  expect(animal('fox', 'dance', 1)).toBe(animal('fox', 'idle', 1));
  expect(animal('deer', 'eat', 0.1)).toBe(animal('deer', 'eat', 0.2));
  expect(animal('owl', 'walk', 0)).toBe(animal('cat', 'walk', 0));
  expect(animalSize('owl')).toEqual([10, 8]);
  expect(deer(-1, 'walk')).toBe(deer(3, 'walk'));
  expect(deer(5)).toBe(deer(1, 'stand'));
});

it('stands every animal on its lowest row, but for the kite and whoever leaps', () => {
  for (const id of ANIMALS) {
    const { px, width, height } = animal(id, 'idle', 0);
    const feet = px.subarray(width * (height - 1)).some(Boolean);
    expect(feet, id).toBe(id !== 'kite');
  }
});
