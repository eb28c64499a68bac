// The own train's colours: the plain paints, and the liveries with colours for each kind of shell and a motif.
// Painting the motif is motifs.ts's work.

/** Base, light, dark, upper band. */
export type Paint = readonly [base: string, light: string, dark: string, upper: string];
/** Express: body, its shadow and highlight, stripe, its shadow. Dream: lacquer, light, dark, trim, its shadow. */
export type Shell = readonly [string, string, string, string, string];

/**
 * One palette for each shell, so a livery looks right at any tier: trainPaint hands out c,
 * expressColours x3 and dreamColours x4.
 */
export interface Livery {
  /** The classic shell. */
  c: Paint;
  /** The express shell. */
  x3: Shell;
  /** The dream shell. */
  x4: Shell;
  /**
   * A name passed on with the livery, not an id: 'wave' serves both summer and edo_indigo, and
   * 'kaga' serves three liveries.
   */
  motif: string;
}

/**
 * The 'green' entry must stay, because trainPaint ends on it with a non-null assertion.
 */
const PAINT: ReadonlyMap<string, Paint> = new Map([
  ['green', ['#3e8a52', '#5aaa6a', '#2a6038', '#f2e6c4']],
  ['red', ['#c8463a', '#e86a50', '#8a2a22', '#f6e8c8']],
  ['blue', ['#3a62b0', '#5a86d0', '#26428a', '#f0ecdc']],
  ['cream', ['#e8dab4', '#fff2d2', '#b8a47a', '#6a4a32']],
] as const);

/**
 * Held once and entered under both snow and yuki, so a change here shows in both.
 */
const snow: Livery = {
  c: ['#4e6e92', '#7e9ec2', '#34506e', '#f8fbff'],
  x3: ['#f8fbff', '#cad6e4', '#ffffff', '#5a7aa8', '#34506e'],
  x4: ['#2a3a52', '#3e5272', '#1a2438', '#e8f0f8', '#a8b8cc'],
  motif: 'snow',
};

/**
 * The keys are what follows "lv:" in a paint id. Mind the order inside the tuples: c and x4 run
 * base, light, dark, but x3 runs body, shadow, highlight. All are plain strings, so the type
 * checker does not notice a swapped pair.
 */
export const LIVERY: Readonly<Record<string, Livery>> = {
  sakura: {
    c: ['#d8708e', '#f0a0b8', '#a84a6a', '#fbeef2'],
    x3: ['#fbf2f4', '#e0c8d0', '#ffffff', '#e07a98', '#a84a6a'],
    x4: ['#5a2a3e', '#7a3e56', '#3a1626', '#f4c8d8', '#b88a9a'],
    motif: 'sakura',
  },
  summer: {
    c: ['#2a7ec0', '#58a8e0', '#1a5084', '#f4f8f0'],
    x3: ['#f4fbff', '#c8d8e4', '#ffffff', '#2a8ac8', '#1a5a8a'],
    x4: ['#123a5a', '#1e5a7a', '#0a2236', '#7ad0f0', '#3a8ab0'],
    motif: 'wave',
  },
  momiji: {
    c: ['#c0402a', '#e0683a', '#84281a', '#f6e4c4'],
    x3: ['#fbf4ea', '#e0d0c0', '#ffffff', '#d0502a', '#8a2a1a'],
    x4: ['#4a1a14', '#6a2a1e', '#2e0e0a', '#f0a040', '#b06a20'],
    motif: 'momiji',
  },
  snow,
  kansai: {
    c: ['#6e2e24', '#924a34', '#4a1c16', '#efe0bc'],
    x3: ['#f2e6c8', '#d8c8a4', '#fbf4e0', '#6e2e24', '#4a1c16'],
    x4: ['#4a2a1e', '#6a3e2a', '#2e1a12', '#e8d4a8', '#a8885a'],
    motif: 'band2',
  },
  tokyo: {
    c: ['#b8bec8', '#d8dce4', '#8a909a', '#cdd2da'],
    x3: ['#d8dce2', '#a8acb4', '#eef0f4', '#2e9a54', '#1e6a3a'],
    x4: ['#4a5058', '#666e78', '#2e3238', '#4ec07a', '#2e8a54'],
    motif: 'line',
  },
  hokuriku: {
    c: ['#24488a', '#4468b0', '#142c5a', '#e8ecf4'],
    x3: ['#eef2f8', '#c4ccd8', '#ffffff', '#24488a', '#142c5a'],
    x4: ['#16264a', '#24386a', '#0a1430', '#d8b050', '#8a6a30'],
    motif: 'kaga',
  },
  dream: {
    c: ['#2a2232', '#463852', '#16101c', '#3a2e46'],
    x3: ['#2a2232', '#16101c', '#463852', '#d4af37', '#9a7a2a'],
    x4: ['#1e1626', '#3a2a44', '#0e0a14', '#e8c45a', '#a8862a'],
    motif: 'stars',
  },
  yuki: snow,
  ajisai: {
    c: ['#6a7ad0', '#94a2ea', '#454e9a', '#eef0fb'],
    x3: ['#f2f4fc', '#ccd0e4', '#ffffff', '#6a7ad0', '#454e9a'],
    x4: ['#2a2e5a', '#3e447a', '#181a3a', '#b8a8f0', '#7a6ac0'],
    motif: 'ajisai',
  },
  kaga_gold: {
    c: ['#2a2a32', '#44444e', '#16161c', '#3a3a44'],
    x3: ['#2a2a32', '#16161c', '#44444e', '#d4af37', '#9a7a2a'],
    x4: ['#1e1e26', '#34343e', '#0e0e14', '#e8c45a', '#a8862a'],
    motif: 'kaga',
  },
  edo_indigo: {
    c: ['#2a3a6a', '#4a5e96', '#18244a', '#e8e0d0'],
    x3: ['#e8e0d0', '#c8c0b0', '#f8f4e8', '#2a3a6a', '#18244a'],
    x4: ['#18244a', '#2a3a6a', '#0e1630', '#e8e0d0', '#a8a090'],
    motif: 'wave',
  },
  uji_matcha: {
    c: ['#7a9a4a', '#9aba66', '#52702e', '#f0ead2'],
    x3: ['#f0ead2', '#d4ceb4', '#fbf7e6', '#7a9a4a', '#52702e'],
    x4: ['#2e4220', '#46602e', '#1c2a12', '#c8d890', '#8a9a5a'],
    motif: 'band2',
  },
  torii_vermilion: {
    c: ['#d8482a', '#f06a44', '#9a2c18', '#f4ecd8'],
    x3: ['#f4ecd8', '#d8d0bc', '#fffaf0', '#d8482a', '#9a2c18'],
    x4: ['#6a1c10', '#8a2c1a', '#44100a', '#f4ecd8', '#c8b8a0'],
    motif: 'kaga',
  },
  matsuri: {
    c: ['#f0b020', '#ffd24a', '#b87a10', '#fff6dc'],
    x3: ['#fff6dc', '#e8dcc0', '#ffffff', '#e8402a', '#a82a1a'],
    x4: ['#1a3a6a', '#2a5a9a', '#0e2444', '#ffd24a', '#e8402a'],
    motif: 'matsuri',
  },
};
/**
 * Holds snow and yuki as two entries, although they share one livery object.
 */
export const LIVERIES: readonly string[] = Object.keys(LIVERY);

/** The livery of a paint id like "lv:snow"; null for plain paints and unknown liveries. */
export function liveryOf(paint: string | null | undefined): Livery | null {
  // A bare "lv:" has three characters and ends here, as do plain names such as 'green', whose
  // first letter is no l.
  if (!paint || paint.length < 4 || paint[0] !== 'l' || paint[2] !== ':') return null;
  const id = paint.slice(3);
  // The own-key test keeps inherited names out: without it "lv:constructor" would answer a
  // function from Object's prototype instead of null.
  return Object.hasOwn(LIVERY, id) ? LIVERY[id] : null;
}

/**
 * Tries the livery, then the plain paint, then green, so a caller gets a full tuple for any input.
 * "lv:constructor" fails the first two steps and comes out as '#3e8a52'.
 */
export const trainPaint = (paint: string | null | undefined): Paint =>
  liveryOf(paint)?.c ?? PAINT.get(paint ?? '') ?? PAINT.get('green')!;

/** The white express shell with the paint's stripe. */
export function expressColours(paint: string): Shell {
  // Asked before trainPaint, which would answer the livery's classic colours; a livery also
  // replaces the white body, not just the stripe.
  const livery = liveryOf(paint);
  if (livery) return livery.x3;
  // The empty slot skips the light tone. An unknown paint has become green by now, so its stripe
  // is '#3e8a52' over '#2a6038'.
  const [base, , dark] = trainPaint(paint);
  // Cream's own base, '#e8dab4', lies close to the pale body, so its stripe takes a gold and a
  // brown instead.
  const [stripe, shadow] = paint === 'cream' ? ['#c8a050', '#8a6a2a'] : [base, dark];
  return ['#eef0f2', '#c4c8d0', '#ffffff', stripe, shadow];
}

/**
 * One shared tuple for every paint without a livery, unknown ids included.
 */
const LACQUER: Shell = ['#3a1626', '#5e2a40', '#220c16', '#d4af37', '#9a7a2a'];
/** Dark lacquer and gold, the same in every plain paint. */
export const dreamColours = (paint: string): Shell => liveryOf(paint)?.x4 ?? LACQUER;
