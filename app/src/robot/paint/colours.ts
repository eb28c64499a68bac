// The robot's fixed colours: metal, screen, cap, wood, cloth and effects, and the default paint of a new robot.
// Shades of his own paint are made in palette.ts.

export const COLORS = {
  ink: '#16131e',
  face: '#202a38',
  faceL: '#303c50',
  faceM: '#4a5a72',
  metal: '#9aa0a8',
  metalL: '#d0d4da',
  metalD: '#5e626c',
  metalDD: '#3c3f48',
  cream: '#f0e4c4',
  creamD: '#c8b890',
  red: '#e8484a',
  green: '#5fd38a',
  cap: '#2a3866',
  capL: '#4a5ea6',
  capD: '#1a2244',
  brim: '#10162c',
  brimL: '#2a3050',
  gold: '#f2c450',
  goldD: '#b8862a',
  goldL: '#fff2a0',
  rust: '#a8562c',
  rustD: '#6e3418',
  rustL: '#d48c4c',
  wood: '#a8743e',
  woodD: '#6e4a26',
  woodL: '#c8945a',
  straw: '#e8c66a',
  strawD: '#b08a3a',
  glass: '#fff2b0',
  blush: '#ff8a9a',
  scarf: '#d8343e',
  scarfD: '#9a1e2a',
  white: '#f8f6f0',
  water: '#7fc8f0',
  waterD: '#3f88c0',
} as const;

/** The sakura sticker on his shell. */
export const SAK = '#ff9cbc';
export const SAKL = '#ffe0ea';
export const SAKD = '#d8608a';
/** Heart-shaped eyes. */
export const HEARTC = '#ff6a8a';
export const HEARTL = '#ffd0dc';
export const HEARTD = '#c83a5a';
/** The strong blush. */
export const BLUSH2 = '#ff7a96';
/** What glows on in a lamp that is off. */
export const EMBER = '#8a3a2a';

export const DEFAULT_COLORS = { main: '#5f9d8d', accent: '#e8484a', eye: '#ffd45e' } as const;
