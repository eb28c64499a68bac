// The colours of the small quiet things, one letter each, and who keeps them as they are.

/** Ink outlines and eyes keep their colour; all others are shaded by the kit. */
export const PAL: Readonly<Record<string, string | undefined>> = {
  k: '#1a1428',
  w: '#f6f2ea',
  g: '#8a8e96',
  G: '#5a5e68',
  r: '#c8343e',
  R: '#e8605a',
  o: '#e88a2c',
  O: '#b85a1e',
  y: '#f2c84a',
  Y: '#fff0a0',
  b: '#2e7ec8',
  B: '#7ac8f0',
  c: '#2a9a94',
  n: '#8a5a34',
  N: '#5e3c22',
  t: '#c89a64',
  T: '#ecd8ae',
  l: '#5aa844',
  L: '#2f6a34',
  p: '#f0a8bc',
  P: '#a04a8a',
  v: '#6a4aa8',
  s: '#cfdcea',
  e: '#34384a',
  m: '#9ab84a',
  u: '#8a7a4e',
};

/** These keep their palette colours: shading would spoil a pattern, a light or a flat sheet. */
export const FLAT: ReadonlySet<string> = new Set([
  'hotaru',
  'ramune',
  'seaglass',
  'kappa_print',
  'kitsunebi',
  'kippu',
  'ehagaki',
  'ittan',
  'tengu_hane',
  'akatombo',
  'asagimadara',
  'ageha',
  'temari',
  'fusen',
  'ov_leaf',
  'ov_towel',
  'ov_fish',
]);

/** A picture: a letter for each pixel, a dot where nothing is. */
export type Rows = readonly string[];
