// What every station's music is written in: chord types, scales, chords that may stand in for each other, and song forms.

/** Semitones above the chord's root. `q` stacks fourths; `kd` is an open fifth with a minor sixth. */
export const CH = {
  maj: [0, 4, 7],
  maj7: [0, 4, 7, 11],
  m7: [0, 3, 7, 10],
  d7: [0, 4, 7, 10],
  m9: [0, 3, 7, 10, 14],
  maj9: [0, 4, 7, 11, 14],
  six9: [0, 4, 7, 9, 14],
  add9: [0, 4, 7, 14],
  sus: [0, 5, 7, 10],
  m7b5: [0, 3, 6, 10],
  d7b9: [0, 4, 7, 10, 13],
  d13: [0, 4, 10, 14, 21],
  q: [0, 5, 10, 15],
  fifth: [0, 7, 12],
  kd: [0, 7, 8],
  maj7s11: [0, 4, 7, 11, 18],
  m11: [0, 3, 7, 10, 17],
  six: [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  d9: [0, 4, 7, 10, 14],
  sus2: [0, 2, 7],
  dim7: [0, 3, 6, 9],
  m: [0, 3, 7],
} as const satisfies Record<string, readonly number[]>;
export type ChordType = keyof typeof CH;

/** Semitones above the key. */
export const SC = {
  major: [0, 2, 4, 5, 7, 9, 11],
  lydian: [0, 2, 4, 6, 7, 9, 11],
  mpenta: [0, 2, 4, 7, 9],
  dorian: [0, 2, 3, 5, 7, 9, 10],
  in: [0, 1, 5, 7, 8],
  yo: [0, 2, 5, 7, 9],
  mixo: [0, 2, 4, 5, 7, 9, 10],
  npenta: [0, 3, 5, 7, 10],
} as const satisfies Record<string, readonly number[]>;
export type ScaleName = keyof typeof SC;

/** Types of the same function in another colour. */
export const COLOUR: Partial<Record<ChordType, readonly ChordType[]>> = {
  maj7: ['maj9', 'six9', 'add9'],
  maj9: ['maj7', 'six9'],
  six9: ['maj9', 'maj7'],
  add9: ['maj9', 'six9', 'maj7'],
  maj: ['add9', 'maj7', 'six'],
  six: ['six9', 'maj7'],
  m7: ['m9', 'm11'],
  m9: ['m7', 'm11'],
  m11: ['m9', 'm7'],
  m: ['m7', 'm9'],
  d7: ['d9', 'd13', 'sus'],
  d9: ['d13', 'd7'],
  d13: ['d9', 'd7'],
  sus: ['d9', 'sus2'],
  d7b9: ['d13', 'd7'],
  maj7s11: ['maj9', 'maj7'],
  m7b5: ['m7b5'],
  sus2: ['add9', 'sus'],
  dim7: ['dim7'],
};

/** Each letter is a section: A the theme, B a contrast, C a solo. */
export const FORMS = ['AABA', 'ABAC', 'AABB', 'ABAB', 'AABCA', 'ABCA', 'AACBA'];
