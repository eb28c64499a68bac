// Rhythms in which the electric piano plays its chords, by style, each a bar long.

export type Hit = readonly [beat: number, beats: number];
/**
 * These names are the keys of COMP, and its Record type makes the compiler ask for rows as soon as
 * a name is added here.
 */
export type CompPool = 'lofi' | 'city' | 'night' | 'jazz';

/**
 * Onsets and lengths are in beats from the bar's start. Order and number of rows matter, since
 * keys.ts scales a fraction between 0 and 1 to the row count: 0.5 in the five rows of `city` gives
 * index 2.
 */
export const COMP: Record<CompPool, readonly (readonly Hit[])[]> = {
  lofi: [
    [
      [0, 2.5],
      [2.5, 1.5],
    ],
    [
      [0, 1.5],
      [1.5, 2.5],
    ],
    [[0, 4]],
    [
      [0, 2],
      [3.5, 0.5],
    ],
    [
      [0, 0.9],
      [1.5, 2],
    ],
    [
      [0.5, 1.4],
      [2.5, 1.5],
    ],
  ],
  city: [
    [
      [0, 1.5],
      [2.5, 1.5],
    ],
    [
      [0.5, 1.5],
      [2.5, 1.5],
    ],
    [
      [0, 2],
      [2.5, 1.5],
    ],
    [
      [0, 1.5],
      [1.5, 2.5],
    ],
    [
      [0, 0.4],
      [0.75, 1],
      [2.5, 1.2],
    ],
  ],
  night: [
    [
      [0, 3],
      [3.5, 0.5],
    ],
    [[0, 4]],
    [
      [0, 1.5],
      [2.5, 1.5],
    ],
    [
      [0, 2.5],
      [3, 1],
    ],
  ],
  jazz: [
    [
      [0, 1.2],
      [1.5, 0.4],
    ],
    [[1.5, 1.2]],
    [
      [0.5, 0.9],
      [2.5, 0.9],
    ],
    [
      [0, 0.8],
      [2.5, 1.2],
    ],
    [[3.5, 0.5]],
    [
      [1, 0.8],
      [3, 0.8],
    ],
    [[0, 2]],
  ],
};
