// The measures and coats of everybody on four legs.
export type QuadrupedId = 'deer' | 'fox' | 'tanuki' | 'boar' | 'cat' | 'dog' | 'monkey';

export interface Coat {
  base: string;
  light: string;
  dark: string;
  belly: string;
  feet: string;
  /** Colour of the lower legs, where it differs. */
  socks?: string;
  spots?: string;
  stripes?: string;
  /** Around the eyes. */
  mask?: string;
  face?: string;
  /** A second colour on the back. */
  patch?: string;
  antlers?: boolean;
}

export interface Quadruped {
  /** Length and height of the body. */
  L: number;
  H: number;
  leg: number;
  /** Width of a leg. */
  lw: number;
  neck: number;
  /** The head's width and height. */
  hw: number;
  hh: number;
  /** Pixels that the ground passes in one walking frame. */
  v: number;
  ears: 'deer' | 'tall' | 'round' | 'small' | 'cat' | 'none';
  tail: 'deer' | 'brush' | 'tanuki' | 'thin' | 'cat' | 'curl' | 'stub';
  /** Lies down where others sit. */
  lies?: boolean;
}

export const AQ: Readonly<Record<QuadrupedId, Quadruped>> = {
  deer: { L: 12, H: 5, leg: 6, lw: 1, neck: 5, hw: 5, hh: 3, v: 2, ears: 'deer', tail: 'deer', lies: true },
  fox: { L: 10, H: 4, leg: 3, lw: 1, neck: 2, hw: 4, hh: 3, v: 2, ears: 'tall', tail: 'brush' },
  tanuki: { L: 9, H: 5, leg: 2, lw: 1, neck: 1, hw: 5, hh: 4, v: 1, ears: 'round', tail: 'tanuki' },
  boar: { L: 12, H: 6, leg: 2, lw: 2, neck: 0, hw: 5, hh: 4, v: 1, ears: 'small', tail: 'thin', lies: true },
  cat: { L: 8, H: 4, leg: 3, lw: 1, neck: 1, hw: 5, hh: 4, v: 1, ears: 'cat', tail: 'cat' },
  dog: { L: 9, H: 5, leg: 3, lw: 1, neck: 2, hw: 5, hh: 4, v: 2, ears: 'tall', tail: 'curl' },
  monkey: { L: 8, H: 5, leg: 3, lw: 1, neck: 1, hw: 5, hh: 5, v: 1, ears: 'none', tail: 'stub' },
};

const coat = (base: string, light: string, dark: string, belly: string, feet: string, more?: Partial<Coat>): Coat => ({
  ...{ base, light, dark, belly, feet },
  ...more,
});
const DARK = '#3a2a26';
const FIRST: Readonly<Record<QuadrupedId, Coat>> = {
  deer: coat('#a8703e', '#c48c56', '#7a5030', '#ead8b4', '#2a2226', { spots: '#f4ead0' }),
  fox: coat('#e8823a', '#f8a85a', '#b8582a', '#fff2e2', '#3a2228', { socks: '#4a2a26' }),
  tanuki: coat('#8c6a48', '#ae8a62', '#5e4430', '#c8a87a', '#2a2026', { socks: DARK, mask: DARK }),
  boar: coat('#5a4434', '#7a604a', '#3a2c22', '#6a5444', '#1e1820'),
  cat: coat('#e89848', '#f8ba6a', '#b8682e', '#fff0dc', '#f4e0d0', { stripes: '#c8702e' }),
  dog: coat('#d8924a', '#ecb070', '#a86a32', '#fff2dc', '#f4e6d4'),
  monkey: coat('#8a7a6a', '#aa9a88', '#625446', '#b4a490', '#d87a70', { face: '#e8807a' }),
};

const WHITE_SOCKS = '#f4f0ea';
type Change = Partial<Coat>;
const tones = (base: string, light: string, dark: string, more?: Change): Change => ({ base, light, dark, ...more });
const PLAIN: Change = { stripes: undefined };

/** Ginger tabby, black, calico, grey tabby, tuxedo, white. */
const CATS: readonly Change[] = [
  {},
  tones('#3a3440', '#5a5466', '#22202a', { ...PLAIN, belly: '#4a4452' }),
  tones('#f4ece0', '#ffffff', '#c8bca8', { stripes: '#e89848', patch: '#e89848' }),
  tones('#8a8a94', '#acacb6', '#62626e', { stripes: '#6a6a76' }),
  tones('#2e2a34', '#4a4652', '#1c1a22', { ...PLAIN, belly: WHITE_SOCKS, socks: WHITE_SOCKS, feet: WHITE_SOCKS }),
  tones('#f6f2ea', '#ffffff', '#d0c8bc', PLAIN),
];
/** Red, sesame, black and tan, cream. */
const DOGS: readonly Change[] = [
  {},
  tones('#a8784a', '#c8955e', '#6e4a2e', { belly: '#f4e6d0' }),
  tones('#3a3036', '#5a4e52', '#221c22', { belly: '#e8c8a0' }),
  tones('#ecdcc0', '#fff4e0', '#c8b498', { belly: '#fffaf0' }),
];
const WINTER = tones('#86705e', '#a08a74', '#62503e', { belly: '#d8ccb8', spots: undefined });
/** Summer doe and buck, winter doe and buck. */
const DEER: readonly Change[] = [{}, { antlers: true }, WINTER, { ...WINTER, antlers: true }];

const COATS: Partial<Record<QuadrupedId, readonly Coat[]>> = Object.fromEntries(
  (
    [
      ['cat', CATS],
      ['dog', DOGS],
      ['deer', DEER],
    ] as const
  ).map(([id, changes]) => [id, changes.map((change) => ({ ...FIRST[id], ...change }))]),
);

/** How many coats a kind has; every further variant repeats them. */
export const coatsOf = (id: string): number =>
  id === 'butterfly' || id === 'koi' ? 3 : (COATS[id as QuadrupedId]?.length ?? 1);

export function coatOf(id: QuadrupedId, variant: number): Coat {
  const coats = COATS[id];
  return coats ? coats[variant % coats.length] : FIRST[id];
}

export const shades = ({ base, light, dark }: Coat) => [base, light, dark] as const;
