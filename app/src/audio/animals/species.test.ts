// No animal says the same thing twice in a row.
import { expect, it } from 'vitest';
import type { Engine } from '../engine/types';
import { ANIMALS, species } from './species';

it('takes the call it is told, and else never the last one again', () => {
  const said: number[] = [];
  const call = species(
    'test',
    [0, 1, 2, 3].map((i) => () => said.push(i)),
  );
  const speak = (variant?: number) => {
    call({} as Engine, 0, {} as AudioNode, variant);
    return said.at(-1);
  };
  // A told number wraps round the four calls: 5 gives 1, 3 stays 3, and 4 gives 0.
  expect([speak(5), speak(3), speak(4)]).toEqual([1, 3, 0]);
  // speak() runs before said.at(-2) is read, so that entry is the call before the new one.
  for (let i = 0; i < 200; i++) expect(speak()).not.toBe(said.at(-2));
  expect(new Set(said).size).toBe(4);
});

it('has eighteen species with three or four calls', () => {
  // The order counts too: the species with three calls come last in the table.
  expect(Object.values(ANIMALS).map(({ variants }) => variants)).toEqual([...Array(14).fill(4), 3, 3, 3, 3]);
});
