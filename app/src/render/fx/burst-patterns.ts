// What each named burst consists of.
import { CLOUD, COIN, CONF, DROP, GLOW, HEART, LEAF, NOTE, PETAL, PIX, PUFF, RING, SPARK, STAR, ZZZ } from './pool';

/** One value, or any from the first up to the second. */
export type Span = number | readonly [number, number];

/**
 * A group of like particles. A burst is a list of these: 'perfect' is two rings, sixteen sparks
 * and five stars. Where a Span is a pair, the value is still to be chosen, and a field left out is
 * undefined, not zero, so whoever reads a row must settle its default.
 */
export interface Spray {
  /**
   * One of the kinds imported from the pool, the same constants that the ambience hands to `emit`.
   * As the type is a plain number, the compiler doesn't notice a value that is no kind.
   */
  type: number;
  /**
   * Left out in rows such as 'heart', 'zzz' and 'smoke' and by the ring helper. The highest in the
   * table is the 22 of 'memory'.
   */
  n?: number;
  /** Place beside the burst's point. */
  at?: readonly [x: Span, y: Span];
  /**
   * Across and down, so a negative second value rises: the hearts of 'gift' have -30 to -18. A row
   * gives either this or `ring`, and those made by the helper give neither. The type would let
   * both through.
   */
  speed?: readonly [x: Span, y: Span];
  /** In place of `speed`: away from the point, evenly around it or anywhere, each at its own speed. */
  ring?: { speed: Span; lift?: number; anyAngle?: true; from?: number };
  /**
   * A pair keeps the particles of a burst from vanishing all at once. The table goes from 0.2 in
   * 'spark' to 2 in 'petals' and 'blackSmoke'.
   */
  life: Span;
  /** One of these for each particle; `season`: what falls from the trees. */
  colours: readonly string[] | 'season';
  /** The colours follow each other. */
  inTurn?: true;
  /**
   * Where the table gives it, it is 2, or 3 for the ring of 'memory'.
   */
  size?: number;
  /**
   * Positive pulls down against an upward start: coins set out at -90 to -50 and have 240.
   * Negative values, from -4 to -10, keep things rising: the GLOW rows and the stars of 'memory'.
   */
  gravity?: number;
  /**
   * From 0.5, as in 'steam', to 3 for the sparks of 'perfect' and 'great', which start fast and
   * are braked hardest.
   */
  drag?: number;
  /** Takes the light of the hour. */
  world?: true;
}

/**
 * Makes a row of kind RING; the field `ring` is something else, a way to spread particles. It must
 * stand above the table, which calls it while the module loads. Without a size the key is still
 * there and holds undefined, so a default has to test the value, not whether the key exists.
 */
const ring = (life: number, colour: string, size?: number): Spray => ({ type: RING, life, colours: [colour], size });

/** Any other name. */
export const PLAIN: readonly Spray[] = [
  {
    type: SPARK,
    n: 6,
    speed: [
      [-40, 40],
      [-40, 20],
    ],
    life: 0.35,
    colours: ['#ffffff'],
    gravity: 60,
    drag: 2,
  },
];

// biome-ignore format: a table
const TABLE = [
  ['perfect', [
    ring(0.45, '#ffe27a', 2),
    ring(0.3, '#ffffff'),
    { type: SPARK, n: 16, ring: { speed: [50, 95] }, life: [0.3, 0.55], colours: ['#ffffff', '#ffd24a', '#ffd24a'], inTurn: true, gravity: 60, drag: 3 },
    { type: STAR, n: 5, at: [[-10, 10], [-8, 4]], speed: [[-10, 10], [-40, -20]], life: [0.5, 0.8], colours: ['#fff2a0'], drag: 1 },
  ]],
  ['great', [
    ring(0.38, '#6ae8ff', 2),
    { type: SPARK, n: 11, ring: { speed: [40, 70] }, life: [0.25, 0.45], colours: ['#e0fbff', '#6ae8ff'], inTurn: true, gravity: 50, drag: 3 },
  ]],
  ['miss', [
    { type: PUFF, n: 7, at: [[-6, 6], [-4, 4]], speed: [[-14, 14], [-18, -4]], life: [0.4, 0.7], colours: ['#8a8aa0'], size: 2, drag: 2 },
    { type: PIX, n: 4, speed: [[-30, 30], [-40, -10]], life: 0.5, colours: ['#5a5a70'], gravity: 140 },
  ]],
  ['spark', [
    { type: SPARK, n: 10, ring: { speed: [30, 70], lift: 20, anyAngle: true }, life: [0.2, 0.45], colours: ['#fff3a0', '#ffb43a', '#ffffff'], gravity: 160, drag: 1 },
  ]],
  ['leaf', [
    { type: LEAF, world: true, n: 7, at: [[-6, 6], [-6, 2]], speed: [[-25, 25], [-40, -10]], life: [0.9, 1.5], colours: 'season', gravity: 50, drag: 2 },
  ]],
  ['firefly', [
    { type: GLOW, n: 9, at: [[-4, 4], [-4, 4]], speed: [[-20, 20], [-30, -6]], life: [0.8, 1.4], colours: ['#e6ff7a'], gravity: -4, drag: 1 },
  ]],
  ['gift', [
    ring(0.5, '#ff9ad0', 2),
    { type: CONF, n: 14, speed: [[-45, 45], [-80, -30]], life: [0.7, 1.1], colours: ['#ff5a8a', '#ffd24a', '#6ae8ff', '#8aff8a', '#c08aff'], gravity: 160, drag: 1 },
    { type: HEART, n: 3, at: [[-8, 8], 0], speed: [[-8, 8], [-30, -18]], life: 1.1, colours: ['#ff6a8a'] },
  ]],
  ['memory', [
    ring(0.8, '#b8a0ff', 3),
    { type: STAR, n: 22, ring: { speed: [12, 30], lift: 20, from: 4 }, life: [0.9, 1.6], colours: ['#b8a0ff', '#8ad8ff', '#ffffff', '#ffb8f0'], gravity: -10, drag: 1.2 },
  ]],
  ['dust', [
    { type: PUFF, world: true, n: 6, at: [[-6, 6], [-3, 0]], speed: [[-18, 18], [-10, -2]], life: [0.4, 0.8], colours: ['#d8ccb0'], size: 2, drag: 2.5 },
  ]],
  ['coin', [
    { type: COIN, n: 6, speed: [[-35, 35], [-90, -50]], life: [0.7, 0.95], colours: ['#ffd24a'], gravity: 240 },
    { type: STAR, at: [0, -6], speed: [0, -10], life: 0.5, colours: ['#ffffff'] },
  ]],
  ['heart', [{ type: HEART, speed: [[-6, 6], -22], life: 1, colours: ['#ff6a8a'] }]],
  ['zzz', [{ type: ZZZ, speed: [6, -10], life: 1.6, colours: ['#d8e4ff'] }]],
  ['steam', [
    { type: PUFF, world: true, at: [[-1, 1], 0], speed: [[-3, 3], [-9, -6]], life: [1, 1.6], colours: ['#ffffff'], drag: 0.5 },
  ]],
  ['smoke', [
    { type: PUFF, world: true, speed: [[4, 12], [-16, -10]], life: [1, 1.6], colours: ['#9a9aa8'], size: 2, drag: 0.8 },
  ]],
  ['splash', [{ type: DROP, n: 3, speed: [[-14, 14], [-30, -14]], life: 0.25, colours: ['#cfe0ff'], gravity: 220 }]],
  ['gold', [
    ring(0.6, '#ffd24a', 2),
    { type: STAR, n: 14, ring: { speed: [25, 55], lift: 15 }, life: [0.6, 1.1], colours: ['#ffe27a', '#ffffff', '#ffb43a'], gravity: 30, drag: 1.5 },
  ]],
  ['petals', [
    { type: PETAL, n: 8, at: [[-10, 10], [-6, 6]], speed: [[-30, 30], [-30, -8]], life: [1.2, 2], colours: ['#ffc0dc', '#ffffff', '#ffd8ea'], gravity: 18, drag: 0.8 },
  ]],
  ['guide', [
    { type: GLOW, n: 6, at: [[-5, 5], [-5, 3]], speed: [[-6, 6], [-26, -12]], life: [0.6, 1], colours: ['#ffcf70', '#fff2c0'], gravity: -4, drag: 0.5 },
  ]],
  ['note', [{ type: NOTE, speed: [[4, 10], -12], life: 1.4, colours: ['#fff2a0', '#ffd0f0', '#c8f0ff'], drag: 0.5 }]],
  ['sigh', [{ type: CLOUD, speed: [[2, 5], -6], life: 1.1, colours: ['#c8c8d8'], drag: 1.2 }]],
  ['barrier', [
    ring(0.5, '#fff2c0'),
    { type: GLOW, n: 10, ring: { speed: [18, 34], lift: 8 }, life: [0.5, 0.9], colours: ['#fff2c0', '#ffd890', '#ffffff'], gravity: -6, drag: 0.6 },
  ]],
  ['frost', [
    { type: PIX, n: 8, at: [[-8, 8], [-10, 2]], speed: [[-10, 10], [-14, -2]], life: [0.8, 1.4], colours: ['#ffffff', '#cfe8ff'], gravity: 20 },
  ]],
  ['taiko', [
    ring(0.45, '#ffd890', 2),
    ring(0.3, '#ff9a4a'),
    { type: PUFF, world: true, n: 5, at: [[-6, 6], 4], speed: [[-16, 16], [-8, -2]], life: [0.4, 0.7], colours: ['#d8ccb0'], size: 2, drag: 2 },
  ]],
  ['stomp', [
    { type: PUFF, world: true, n: 6, at: [[-10, 10], 0], speed: [[-20, 20], [-6, -1]], life: [0.4, 0.7], colours: ['#c8bca0'], size: 2, drag: 2.5 },
  ]],
  ['steamPuff', [
    { type: CLOUD, world: true, at: [[-1, 1], 0], speed: [[-4, 4], [-16, -10]], life: [1.2, 1.8], colours: ['#f4f4f8'], size: 2, drag: 0.9 },
  ]],
  ['blackSmoke', [
    { type: CLOUD, world: true, at: [[-1, 1], 0], speed: [[-4, 4], [-14, -8]], life: [1.4, 2], colours: ['#3a3438', '#4a4248', '#2a2628'], size: 2, drag: 0.7 },
  ]],
  ['wisp', [
    { type: GLOW, speed: [[-6, 6], [-14, -6]], life: [0.8, 1.4], colours: ['#7affe0', '#c08aff', '#ff7ad8'], size: 2, gravity: -6, drag: 0.5 },
  ]],
  ['water', [
    { type: DROP, world: true, n: 3, at: [[-1, 1], 0], speed: [[4, 12], [-4, 4]], life: [0.25, 0.4], colours: ['#bfe0ff', '#9ac8f0'], gravity: 160 },
  ]],
  ['seed', [
    { type: PIX, world: true, n: 4, speed: [[-14, 14], [-22, -8]], life: [0.35, 0.6], colours: ['#e8d080', '#c8a860', '#f4e6b0'], gravity: 150 },
  ]],
  ['paper', [
    { type: CONF, world: true, n: 3, at: [[-2, 2], 0], speed: [[-10, 10], [-16, -6]], life: [0.5, 0.8], colours: ['#f8f2e0', '#efe4c8', '#e8402a'], gravity: 60, drag: 1.5 },
  ]],
  ['chip', [
    { type: PIX, world: true, n: 3, speed: [[-18, 18], [-20, -6]], life: [0.3, 0.5], colours: ['#e8c890', '#d0a868', '#f4e0b0'], gravity: 160 },
  ]],
  ['sawdust', [
    { type: PIX, world: true, n: 2, at: [[-1, 1], 0], speed: [[-6, 6], [-4, 2]], life: [0.35, 0.6], colours: ['#f2dcae', '#e8d0a0', '#d8bc88'], gravity: 120, drag: 1 },
  ]],
  ['confetti16', [
    { type: CONF, n: 16, at: [[-14, 14], [-4, 4]], speed: [[-38, 38], [-70, -24]], life: [1, 1.7], colours: ['#e8343e', '#ffffff', '#ffd24a', '#6ae8ff', '#8aff8a', '#ff9ad0'], gravity: 70, drag: 1.6 },
  ]],
  ['ribbon16', [
    ring(0.45, '#fff2c0'),
    { type: CONF, n: 8, speed: [[-30, 30], [-40, -10]], life: [0.6, 0.9], colours: ['#ffffff', '#e8343e'], inTurn: true, gravity: 110, drag: 1 },
  ]],
] as const satisfies readonly (readonly [id: string, sprays: readonly Spray[]])[];

/**
 * The union of the ids in the table, 'coin' | 'heart' and so on, which grows by itself with a new
 * row. It depends on `as const`: without that the ids would widen to string and a misspelt name
 * would compile. `satisfies` checks the rows without losing those literals.
 */
export type BurstId = (typeof TABLE)[number][0];

/**
 * The type arguments widen the keys from BurstId to string, so that any name can be looked up. An
 * unknown one gives undefined, and PLAIN is there for it. If two rows shared an id, the later
 * would replace the earlier without an error.
 */
export const PATTERNS: ReadonlyMap<string, readonly Spray[]> = new Map<string, readonly Spray[]>(TABLE);
