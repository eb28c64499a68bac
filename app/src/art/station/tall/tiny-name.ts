// The station's name for the tall frame's signs, which are too small for the sign font.

/** 山里駅, 20 × 6. */
export const TINY_NAME: readonly string[] = [
  '..X...XXXXX.XXX.XXXX',
  '..X...X.X.X.XX..X..X',
  'X.X.X.XXXXX.XXX.XXXX',
  'X.X.X...X...XXXXX.X.',
  'X.X.X.XXXXX....XX.X.',
  'XXXXX...X...X.XX...X',
];

/** 山里, 11 × 5. */
export const TINY_SHORT_NAME: readonly string[] = [
  '..X...XXXXX',
  'X.X.X.X.X.X',
  'X.X.X.XXXXX',
  'X.X.X...X..',
  'XXXXX.XXXXX',
];
