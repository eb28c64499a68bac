// The colours that everything at the station is built from: timber, plaster, roof tiles and the green that grows over ruins.

export const WD = {
  d: '#4e3626',
  m: '#6e4c32',
  l: '#8e6844',
  ll: '#ac8458',
  /** Fresh timber, and the same in shade. */
  raw: '#c89c66',
  rawD: '#a87c4c',
} as const;

export const PL = { w: '#ece2cc', d: '#cfc2a6' } as const;

/** Darkest first; the last is the ridge. */
export type Tiles = readonly [string, string, string, string];
export const TILE = {
  gray: ['#3e4654', '#525c6c', '#6c7686', '#8a94a2'],
  blue: ['#2e3e5a', '#3e5272', '#56708e', '#7890ac'],
  brown: ['#5a3a2e', '#74503a', '#8e6a4c', '#a8865e'],
  tin: ['#6a4a3a', '#8a5e44', '#a87454', '#c08c66'],
  green: ['#2e5248', '#3e6a5c', '#568a78', '#78a894'],
} as const satisfies Record<string, Tiles>;

/** Vines, moss and weeds, darkest first. */
export const VINE = ['#2e5a2a', '#447a34', '#5e9a42', '#7ab456'] as const;

/** What blossoms in a creeper, in shade and in light: wisteria in spring, morning glories in the rains, trumpet flowers in summer. */
export const BLOSSOM: Readonly<Record<string, readonly [string, string] | undefined>> = {
  spring: ['#b48ae0', '#d8b8f4'],
  rainy: ['#7a8af0', '#a8b8fc'],
  summer: ['#f08038', '#ffb060'],
};

/** The darkest lines: eaves, caps, hooks. */
export const DARK = '#2a2420';
/** Footings and plinths: face, lit edge, shade. */
export const STONE = { m: '#8a867c', l: '#a8a49a', d: '#6e6a60' } as const;
