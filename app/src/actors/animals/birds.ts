// The measures and colours of the birds, and how their wings beat.

export type BirdId = 'crane' | 'heron' | 'crow' | 'sparrow' | 'kite' | 'owl';

export interface Bird {
  /** Width and height of the body. */
  w: number;
  h: number;
  leg: number;
  /**
   * Zero for every bird that is not a wader.
   */
  neck: number;
  /** Wing span. */
  W: number;
  /** Pixels that the ground passes in one walking frame. */
  v: number;
  /**
   * Selects the beat in wingPose and the build in flight: a soaring bird gets a wing to each side,
   * a hopper narrow ones. Hoppers also get no ground stride when they walk.
   */
  kind: 'wader' | 'hopper' | 'soaring' | 'owl';
  base: string;
  dark: string;
  wing: string;
  tip: string;
  head: string;
  crown: string;
  beak: string;
  legs: string;
  tail: string;
}

/**
 * Six bare numbers follow the kind, so two in the wrong order still pass the type check.
 */
const body = (kind: Bird['kind'], w: number, h: number, leg: number, neck: number, W: number, v: number) => ({
  kind,
  ...{ w, h, leg, neck, W, v },
});
const plumage = (base: string, dark: string, wing: string, tip: string, head: string, crown: string) => ({
  ...{ base, dark, wing, tip, head, crown },
});

/**
 * The Record type demands an entry for each BirdId, so a new bird or a forgotten colour fails the
 * type check here.
 */
export const BIRD: Readonly<Record<BirdId, Bird>> = {
  crane: {
    ...body('wader', 7, 4, 7, 8, 15, 1),
    ...plumage('#f6f4ee', '#cfcac0', '#f6f4ee', '#1c1a22', '#1c1a22', '#d8343e'),
    ...{ beak: '#c8c0a0', legs: '#3a3438', tail: '#1c1a22' },
  },
  heron: {
    ...body('wader', 6, 4, 6, 7, 13, 1),
    ...plumage('#9aa4b4', '#6e7888', '#8a94a6', '#3a4050', '#e8ecf0', '#2a2e38'),
    ...{ beak: '#e8c040', legs: '#c8a848', tail: '#7a8494' },
  },
  crow: {
    ...body('hopper', 7, 5, 2, 0, 12, 2),
    ...plumage('#24222e', '#14121c', '#2e2c3c', '#16141e', '#24222e', '#3a3a5a'),
    ...{ beak: '#1a1820', legs: '#1a1820', tail: '#1c1a26' },
  },
  sparrow: {
    ...body('hopper', 5, 4, 1, 0, 8, 2),
    ...plumage('#a87a4e', '#7a5636', '#8a6040', '#4a3426', '#8a5a36', '#7a4a2a'),
    ...{ beak: '#3a2e2a', legs: '#a88a6a', tail: '#6a4a30' },
  },
  kite: {
    ...body('soaring', 7, 4, 2, 0, 18, 2),
    ...plumage('#7a5a3e', '#5a4030', '#6a4c34', '#3a2a22', '#9a7a5a', '#6a4a32'),
    ...{ beak: '#3a3030', legs: '#d8b848', tail: '#6a4c34' },
  },
  owl: {
    ...body('owl', 6, 6, 1, 0, 14, 1),
    ...plumage('#9a7a5a', '#6a5040', '#7a5e44', '#4a3828', '#9a7a5a', '#7a5e44'),
    ...{ beak: '#e8c060', legs: '#c8a868', tail: '#6a5040' },
  },
};

/**
 * Each list needs eight poses, since wingPose takes the frame modulo 8 and a shorter one would
 * give undefined. Waders have no entry and fall back to BEAT.
 */
const BEATS: Partial<Record<Bird['kind'], readonly number[]>> = {
  // Level, so small a wing is lost against the body.
  hopper: [0, 0, 1, 3, 3, 3, 1, 0],
  soaring: [2, 2, 1, 2, 2, 2, 3, 2],
  owl: [0, 1, 2, 3, 3, 2, 1, 0],
};
/**
 * For a crane, frame 10 gives 10 % 8 = 2, and entry 2 is pose 2, the level wing.
 */
const BEAT = [0, 1, 2, 3, 3, 2, 1, 1];

/** 0 up, 1 half up, 2 level, 3 down. */
export const wingPose = ({ kind }: Bird, f: number): number => (BEATS[kind] ?? BEAT)[f % 8];
