// The yokai that are animals: tanuki, kitsune, kappa and nekomata. Four key poses each.
import { ball, ell, eyes, INK, legs, M, MP, P, type Painter, R, type Shades, SWAY, twin } from './brush';

/**
 * Light, middle and dark, the order in which the painters unpack their shades.
 */
const FUR: Shades = ['#bc8c5c', '#9a6c44', '#6e4a30'];

const tanuki: Painter = (x, f, e) => {
  // Poses 0 to 3 give b = 0, 1, 0, 1: whatever adds b sinks one row in the odd poses. s shifts
  // parts sideways.
  const [b, s] = [f % 2, SWAY[f]];
  const [light, fur, dark] = FUR;
  // The striped tail.
  R(x, 16, 13 + b, 5, 5, fur);
  // From here up the tail moves with s, while the piece at the body does not and so stays joined
  // to it.
  R(x, 17 + s, 10 + b, 6, 4, fur);
  R(x, 18 + s, 7 + b, 4, 3, fur);
  R(x, 17 + s, 10 + b, 1, 3, light);
  R(x, 18 + s, 9 + b, 4, 1, dark);
  R(x, 17 + s, 12 + b, 6, 1, dark);
  R(x, 17, 15 + b, 4, 1, dark);
  P(x, 21 + s, 7 + b, '#3e281c');
  // Painted after the tail and before the body, which then covers the tops of the legs. The pose
  // itself is passed, not b.
  legs(x, f, { at: [9, 14], w: 2, top: 19, leg: dark, foot: '#3e281c' });
  ball(x, 12, 15 + b, 6, 5, FUR);
  ell(x, 12, 16 + b, 4, 3, '#f0dcb4');
  R(x, 10, 19 + b, 5, 1, '#d8b888');
  M(x, 6, 13 + b, 2, 4, dark);
  MP(x, 7, 16 + b, '#3e281c');
  // Ears, head, mask and muzzle.
  M(x, 6, 2 + b, 3, 3, dark);
  MP(x, 7, 3 + b, '#e0a08a');
  ball(x, 12, 8 + b, 6, 5, FUR);
  R(x, 9, 4 + b, 7, 1, light);
  // The dark mask goes on before the muzzle and the eyes, which lie on top of it.
  M(x, 7, 7 + b, 4, 3, '#3e281c');
  M(x, 6, 8 + b, 2, 3, '#3e281c');
  ell(x, 12, 11 + b, 3, 1, '#f0dcb4');
  R(x, 11, 9 + b, 3, 1, '#f0dcb4');
  R(x, 11, 10 + b, 3, 1, INK);
  P(x, 11, 10 + b, '#5a5060');
  // Without an expression the painter sets its own eyes; with one, the shared eyes take over at
  // the same height.
  if (e) eyes(x, 8, 15, 8 + b, e, '#f6e6c8');
  else {
    MP(x, 9, 8 + b, '#ffffff');
    MP(x, 8, 9 + b, '#a87850');
  }
  // Joy widens the mouth from column 12 alone to columns 11 to 13.
  R(x, e === 'joy' ? 11 : 12, 12 + b, e === 'joy' ? 3 : 1, 1, '#7a2a2a');
  MP(x, 7, 11 + b, '#f09a8a');
  // The leaf that he changes shape with.
  R(x, 10, 2, 4, 2, '#5aaa3a');
  // No part of the leaf adds b, so it keeps its height while the head sinks in poses 1 and 3.
  R(x, 11, 1, 3, 1, '#7acc50');
  P(x, 13, 0, '#3e7a2a');
  P(x, 10, 3, '#3e7a2a');
};

const FOX: Shades = ['#ffc070', '#f0983a', '#c0622a'];
/**
 * A pixel map in which each letter names a colour in the table that kitsune gives to twin; the dot
 * has no entry there. A new letter needs a new entry.
 */
const FOX_HEAD = [
  '.dd......',
  '.ddo.....',
  '.lpdo....',
  '.lppoo...',
  '.loopoooo',
  'looooooor',
  'loorooooo',
  'looooooow',
  'looooooww',
  'wwoooowww',
  'wwwwwwwwn',
  '.wwwwwwww',
  '...vvwwww',
];

const kitsune: Painter = (x, f, e) => {
  const [b, s] = [f % 2, SWAY[f]];
  // A great tail curls up behind, white at its tip.
  ball(x, 17, 17 + b, 4, 3, FOX);
  ball(x, 20, 13 + b, 3, 4, FOX);
  // Only the white tip and the pale band below it sway; the two orange parts follow the body.
  ball(x, 20 + s, 7 + b, 2, 3, ['#ffffff', '#fff6ea', '#e0d0c0']);
  R(x, 18 + s, 10 + b, 5, 1, '#ffe0b0');
  legs(x, f, { at: [9, 14], w: 2, top: 18, leg: '#c0622a', foot: '#4a2a26' });
  ball(x, 12, 16 + b, 4, 4, FOX);
  ell(x, 12, 17 + b, 2, 2, '#fff6ea');
  M(x, 8, 15 + b, 1, 4, '#c0622a');
  twin(
    x,
    FOX_HEAD,
    { l: [FOX[0], FOX[2]], o: FOX[1], d: '#5a2e26', p: '#ff9a8a', r: '#d8343e', w: '#fff6ea', v: '#e0d0c0', n: INK },
    b,
  );
  // The collar follows the head so that it lies over the chin, and its bell hangs from column 12,
  // the middle.
  R(x, 8, 13 + b, 9, 1, '#d8343e');
  R(x, 12, 13 + b, 1, 2, '#f2c450');
  P(x, 12, 15 + b, '#b8862a');
  if (e) eyes(x, 8, 15, 7 + b, e);
  else {
    // Narrow, and raised at their outer ends.
    MP(x, 7, 7 + b, INK);
    M(x, 8, 8 + b, 2, 1, INK);
  }
  // A joyful mouth is a bar three wide; otherwise a smaller mark in the same row.
  if (e === 'joy') R(x, 11, 11 + b, 3, 1, '#a83a3a');
  else MP(x, 11, 11 + b, '#8a4a3a');
  MP(x, 6, 9 + b, '#ffb0a0');
};

const SKIN: Shades = ['#8ad890', '#5ab86a', '#2e8a4a'];
const KAPPA_HEAD = [
  '.....ddd',
  '..dddwww',
  '..hhdddd',
  '.hhhhhhh',
  'lhghhghh',
  'lggggggg',
  'lggggggg',
  'lggggggg',
  'lggggyyy',
  'lgggyyyy',
  '..ggoooo',
  '...ddggg',
];

const kappa: Painter = (x, f, e) => {
  const [b, s] = [f % 2, SWAY[f]];
  const [light, green, dark] = SKIN;
  // The shell is the first thing painted, so the smaller body in front leaves just its rim
  // showing.
  ball(x, 12, 15 + b, 8, 5, ['#b08a52', '#8a6a3a', '#5e4424']);
  M(x, 4, 14 + b, 2, 1, '#5e4424');
  M(x, 5, 17 + b, 2, 1, '#5e4424');
  legs(x, f, { at: [9, 14], w: 2, top: 19, leg: dark, foot: '#c8a83a' });
  ball(x, 12, 16 + b, 5, 4, SKIN);
  ell(x, 12, 16 + b, 3, 3, '#f0eeb0');
  R(x, 10, 16 + b, 5, 1, '#d0c880');
  R(x, 12, 14 + b, 1, 5, '#d0c880');
  M(x, 6, 14 + b, 2, 3, green);
  MP(x, 6, 17 + b, light);
  // The const assertion keeps l a fixed pair; without it the type would widen to a plain array of
  // strings.
  const tints = { l: [light, dark] as const, g: green, d: '#d8eef4', h: '#24583a', w: '#5ab4f0', y: '#f2c450' };
  twin(x, KAPPA_HEAD, { ...tints, o: '#c8922a' }, 1 + b);
  // The glint on the water moves with s, though the head itself does not sway.
  R(x, 11 + s, 2 + b, 2, 1, '#ffffff');
  // Called without a test for e, unlike in the other three painters: the kappa has no resting eyes
  // of his own.
  eyes(x, 8, 15, 6 + b, e);
  if (e === 'joy') R(x, 11, 11 + b, 3, 1, '#8a3a2a');
  MP(x, 6, 9 + b, '#f0a090');
};

const CAT: Shades = ['#ffffff', '#f6f0e6', '#cfc2b8'];
const CAT_HEAD = [
  '..c.....',
  '..cc....',
  '.lpcc...',
  '.lppcccc',
  '.lcccccc',
  'lccccccc',
  'lccccccc',
  'lccccccc',
  'lccccccn',
  '.lcccccc',
  '...vvvvv',
];

/** A tail from the body to its glowing tip: the upper left of each piece. */
const TAIL = [
  [6, 17],
  [4, 18],
  [2, 17],
  [1, 15],
  [1, 13],
  [2, 11],
  [2, 9],
] as const;

/**
 * Paints one tail piece by piece from the body outwards, so each piece overlaps the one before it.
 */
function tail(x: Parameters<Painter>[0], b: number, sway: number, right: boolean): void {
  TAIL.forEach(([column, row], i) => {
    // Only the last two pieces sway, so the tail bends near its tip.
    const left = column + (i > 4 ? sway : 0);
    // Mirrors a piece three wide about column 12: one at 6 to 8 lands on 16 to 18. The sway is
    // already in left, so it turns round too: a sway of 1 moves column 2 to 3, but its mirror from
    // 20 to 19.
    const at = right ? 22 - left : left;
    R(x, at, row + b, 3, 2, i > 4 ? '#f09a3a' : i > 3 ? '#ffd8a0' : CAT[1]);
    // Not mirrored: the shaded pixel sits at the right edge in both tails, which keeps the light
    // on one side.
    P(x, at + 2, row + b + 1, i > 4 ? '#c86a2a' : CAT[2]);
  });
}

const nekomata: Painter = (x, f, e) => {
  const [b, s] = [f % 2, SWAY[f]];
  // His two tails swing against each other.
  tail(x, b, s, false);
  tail(x, b, s, true);
  legs(x, f, { at: [9, 14], w: 2, top: 18, leg: CAT[1], foot: '#f4c0c0' });
  ball(x, 12, 16 + b, 5, 4, CAT);
  R(x, 14, 14 + b, 3, 3, '#3a3440');
  R(x, 8, 17 + b, 2, 2, '#f09a3a');
  twin(x, CAT_HEAD, { l: [CAT[0], CAT[2]], c: CAT[1], v: CAT[2], p: '#f4a0a0', n: '#e87a8a' }, 1 + b);
  // A patch over each ear.
  for (const [left, top, w, h] of [
    [7, 1, 1, 1],
    [7, 2, 2, 1],
    [8, 3, 2, 1],
    [6, 4, 5, 1],
    [5, 5, 5, 2],
  ])
    R(x, left, top + b, w, h, '#f09a3a');
  // The same patch mirrored about column 12, in the other colour: columns 6 to 10 become 14 to 18.
  // Change both lists together to keep the ears even.
  for (const [left, top, w, h] of [
    [17, 1, 1, 1],
    [16, 2, 2, 1],
    [15, 3, 2, 1],
    [14, 4, 5, 1],
    [15, 5, 5, 2],
  ])
    R(x, left, top + b, w, h, '#3a3440');
  R(x, 8, 12 + b, 9, 1, '#d8343e');
  R(x, 12, 12 + b, 1, 2, '#f2c450');
  if (e) eyes(x, 8, 15, 7 + b, e);
  else {
    M(x, 8, 7 + b, 2, 2, '#f2c440');
    // Two dark pixels, one above the other, make the slit pupil, so they must follow the yellow.
    MP(x, 9, 7 + b, INK);
    MP(x, 9, 8 + b, INK);
  }
  if (e === 'joy') R(x, 11, 10 + b, 3, 1, '#b84a5a');
  else MP(x, 11, 10 + b, '#8a5a5a');
  MP(x, 6, 9 + b, '#ffb0b0');
};

/**
 * The keys are the painters' own names, so renaming one also changes the key by which it is found.
 */
export const BEASTS = { tanuki, kitsune, kappa, nekomata };
