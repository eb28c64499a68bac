// What one photographs in a Japanese street: a shop's lantern, the tanuki beside it, a blind corner's mirror, cones, hedges, a coin car
// park's sign, lit kimono cloth, a pond with koi.
import { jpDraw } from '../../../../art/japanese';
import { hash } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import { oval } from '../../../scenery/oval';
import { darker, lighter } from '../../../scenery/shades';
import { p20Tanuki } from '../../../scenery/tanuki';
import type { StreetThing } from '../../foreground/things';
import { p20Em, p20Light } from '../lit';
import { SOBA } from '../places';

const { floor, round, sin } = Math;
const PAPER = '#f4ecd8';
const DARK = '#2a2226';

/**
 * `foot` is the first row below the thing: the post is 44 rows high from foot - 44, so its last
 * row is foot - 1. The word falls back to そば where SOBA has none for kit.id.
 */
const soba: StreetThing = (kit, x, X, foot) => {
  const top = foot - 42;
  const word = SOBA[kit.id] ?? 'そば';
  R(x, X, top - 2, 2, 44, '#5a4030');
  R(x, X + 1, top - 2, 1, 44, '#3e2a1e');
  R(x, X, top - 1, 10, 1, '#5a4030');
  P(x, X + 8, top, DARK);
  R(x, X + 4, top + 1, 9, 1, DARK);
  // Round at the corners: there the wall behind it shows.
  R(x, X + 4, top + 2, 9, 18, PAPER);
  // The side columns are 16 rows high and the body 18, one row less at each end, which is what
  // rounds the corners.
  R(x, X + 3, top + 3, 1, 16, lighter(PAPER, 0.4));
  R(x, X + 13, top + 3, 1, 16, darker(PAPER, 0.14));
  for (const rib of [5, 9, 13, 17]) R(x, X + 4, top + rib, 9, 1, darker(PAPER, 0.07));
  R(x, X + 4, top + 20, 9, 1, DARK);
  R(x, X + 8, top + 21, 1, 2, '#c8343e');
  jpDraw(x, word, X + 5, top + 3, DARK, 7, { vert: true });
  const em = p20Em(kit, x);
  // On the glowing layer the lit paper goes down first and the word again over it, at the same
  // spot as on the plain layer; in the other order the paper would hide the writing.
  R(em, X + 4, top + 3, 9, 16, '#ffeab0');
  jpDraw(em, word, X + 5, top + 3, '#4a2a1a', 7, { vert: true });
  p20Light(kit, x, X + 8, top + 11, 11);
};

const ORANGE = '#e8842a';

const mirror: StreetThing = (_kit, x, X, foot) => {
  R(x, X, foot - 36, 2, 36, ORANGE);
  R(x, X + 1, foot - 36, 1, 36, '#b86418');
  for (const band of [9, 5]) R(x, X, foot - band, 2, 2, '#f4f0e6');
  oval(x, X + 1, foot - 41, 5, 5, ORANGE);
  // Both radii are one less than the oval before, so an orange rim is left around the glass.
  oval(x, X + 1, foot - 41, 4, 4, '#a8c4d4');
  R(x, X - 2, foot - 40, 7, 1, '#5a6a76');
  R(x, X - 1, foot - 39, 5, 2, '#7a8a90');
  P(x, X, foot - 39, '#e8e8e4');
  P(x, X + 2, foot - 39, '#e8e8e4');
  P(x, X - 1, foot - 43, '#f4fcff');
  P(x, X, foot - 44, '#f4fcff');
  R(x, X - 3, foot - 47, 9, 1, '#c86a1a');
  P(x, X - 4, foot - 46, '#c86a1a');
  P(x, X + 6, foot - 46, '#c86a1a');
};

function cone(x: Parameters<StreetThing>[1], cx: number, foot: number, colour: string): void {
  const shade = darker(colour, 0.3);
  R(x, cx, foot - 1, 5, 1, shade);
  R(x, cx + 1, foot - 3, 3, 2, colour);
  R(x, cx + 1, foot - 5, 3, 2, '#f4f0e6');
  // Covers the lower of the two pale rows, so the band stays one row high, at foot - 5.
  R(x, cx + 1, foot - 4, 3, 1, colour);
  R(x, cx + 2, foot - 8, 1, 3, colour);
  P(x, cx + 1, foot - 6, colour);
  P(x, cx + 3, foot - 6, shade);
}

const cones: StreetThing = (_kit, x, X, foot) => {
  const n = hash(0.7 * X) < 0.5 ? 3 : 2;
  // Only the third cone can be orange; where there are two, both are green.
  for (let j = 0; j < n; j++) cone(x, X + 9 * j, foot, j === 2 && hash(X) < 0.5 ? '#e8502a' : '#2e9a5a');
  // The striped bar fills X + 3 to X + 9, between the tips of the first two cones at X + 2 and X +
  // 11. A third cone stands free of it.
  for (let j = 0; j < 7; j++) P(x, X + 3 + j, foot - 7, j % 2 ? '#2a2a30' : '#e8c040');
};

function hedgeWall(x: Parameters<StreetThing>[1], X: number, foot: number, snow: boolean): void {
  R(x, X, foot - 7, 34, 7, '#aaa69c');
  R(x, X, foot - 7, 34, 1, '#c8c4ba');
  R(x, X, foot - 4, 34, 1, '#8e8a80');
  // Upper joints fall on 0, 7, 14, 21 and 28, lower ones three columns further on, so the two
  // courses are staggered on either side of the line at foot - 4.
  for (let j = 0; j < 34; j += 7) {
    R(x, X + j, foot - 6, 1, 2, '#8e8a80');
    if (j + 3 < 34) R(x, X + j + 3, foot - 3, 1, 3, '#8e8a80');
  }
  if (!snow) for (const weed of [2, 11, 20, 29]) P(x, X + weed, foot - 1, '#6a8a4a');
}

const hedge: StreetThing = ({ Sn }, x, X, foot) => {
  const snow = Sn.snow === true;
  // The first two tones fill the columns; the third is kept for the speckles.
  const leaves = snow ? ['#e8eef6', '#c8d4e0', '#f4f8fc'] : ['#3e7a3e', '#2e6a34', '#5a9a4a'];
  for (let j = 0; j < 34; j++) {
    // Columns are 7 to 9 high: a hash of 0.9 gives floor(2.16) = 2, so 9. The two end columns lose
    // 2, which rounds the hedge.
    const h = 7 + floor(2.4 * hash(0.9 * j + X)) - (j === 0 || j === 33 ? 2 : 0);
    R(x, X + j, foot - 7 - h, 1, h, leaves[floor(2 * hash(3.3 * j + X))]);
    // With a hash below 1 the speckle lies between foot - 8 and foot - 6 - h. That is inside the
    // column and below its top pixel, so the outline is not changed.
    if (hash(7.1 * j + X) < 0.5) P(x, X + j, foot - 8 - floor(hash(2.1 * j) * (h - 1)), leaves[2]);
    if (!snow && hash(5.7 * j + X) < 0.12) P(x, X + j, foot - 7 - h, '#8ac860');
  }
  if (snow) R(x, X + 1, foot - 15, 32, 1, '#ffffff');
  hedgeWall(x, X, foot, snow);
};

/** The sign of a coin car park, which says whether there is room. */
const psign: StreetThing = (kit, x, X, foot) => {
  R(x, X + 4, foot - 26, 2, 26, '#8a8e96');
  R(x, X + 5, foot - 26, 1, 26, '#5a5e66');
  R(x, X, foot - 44, 10, 9, '#2a5ab0');
  R(x, X, foot - 44, 10, 1, '#5a8ae0');
  const [px, py] = [X + 3, foot - 43];
  R(x, px, py, 1, 7, '#f4f8ff');
  // Bars on rows 0 and 3 and the short column beside them on rows 1 and 2 close the bowl of the
  // letter P.
  for (const bar of [0, 3]) R(x, px, py + bar, 4, 1, '#f4f8ff');
  R(x, px + 4, py + 1, 1, 2, '#f4f8ff');
  R(x, X, foot - 35, 10, 9, '#16161e');
  // Full or free follows from the column alone, so one sign keeps its state each time it is
  // painted.
  const [word, colour] = hash(1.3 * X) < 0.3 ? ['満', '#ff5a4a'] : ['空', '#4eea7a'];
  jpDraw(x, word, X + 1, foot - 34, darker(colour, 0.25), 7);
  jpDraw(p20Em(kit, x), word, X + 1, foot - 34, colour, 7);
  p20Light(kit, x, X + 5, foot - 30, 5);
};

const tanuki: StreetThing = (_kit, x, X, foot) => x.drawImage(p20Tanuki(), X, foot - 26);

type Cloth = readonly [cloth: string, pattern: string, accent: string];
/**
 * `kimono` picks with floor(6 * hash), so that 6 has to follow the length of this list: a seventh
 * row would not be picked, and with five the index 5 would find nothing to unpack.
 */
const CLOTHS: readonly Cloth[] = [
  ['#6a4a9a', '#f4e8f0', '#e88aa8'],
  ['#c8343e', '#f4ecd8', '#e8c040'],
  ['#e8843a', '#f8dcc0', '#c8343e'],
  ['#2a3a6a', '#e8eef8', '#7a9ad8'],
  ['#e88aa8', '#fff0f4', '#c8343e'],
  ['#3e7a5a', '#f0e8c8', '#e8c040'],
];

/** The pattern of one pole's cloth, on the layer and on the one that shines. */
function pattern(
  layers: readonly Parameters<StreetThing>[1][],
  [, dots, accent]: Cloth,
  p: number,
  px: number,
  y0: number,
  end: number,
  X: number,
): void {
  for (let i = 0, y = y0; y < end; i++, y += 3) {
    const o = floor(3 * hash(2.3 * i + 9.1 * p + X));
    // The hashes do not depend on the layer, so the glowing dots land exactly on the plain ones.
    for (const x of layers) {
      P(x, px + o, y, dots);
      // The accent stays within the four columns of the pole: offsets 0, 1 and 2 become 2, 3 and
      // 0.
      if (hash(5.1 * i + p) < 0.5) P(x, px + ((o + 2) % 4), y + 1, accent);
      if (hash(7.7 * i + 3 * p) < 0.3) R(x, px + 1, y + 1, 2, 1, dots);
    }
  }
}

/** Clear poles with kimono cloth in them, lit from within. */
const kimono: StreetThing = (kit, x, X, foot) => {
  const em = p20Em(kit, x);
  for (let p = 0; p < 4; p++) {
    // Odd poles stand one column further right, so the four start at 0, 8, 14 and 22.
    const px = X + 7 * p + (p % 2);
    const h = 20 + floor(8 * hash(3.1 * p + X));
    const set = CLOTHS[floor(6 * hash(1.7 * p + 0.3 * X))];
    const [cloth] = set;
    R(x, px, foot - h, 4, h - 2, cloth);
    R(x, px, foot - h, 1, h - 2, lighter(cloth, 0.3));
    R(x, px + 3, foot - h, 1, h - 2, darker(cloth, 0.2));
    // The glowing cloth has to be down before `pattern` runs, since that draws on both layers and
    // would otherwise be painted over.
    R(em, px, foot - h, 4, h - 2, lighter(cloth, 0.25));
    pattern([x, em], set, p, px, foot - h + 1, foot - 4, X);
    R(x, px, foot - h - 2, 4, 2, '#c8ccd4');
    R(x, px, foot - h - 2, 4, 1, '#e8ecf0');
    R(x, px, foot - 2, 4, 2, '#8a8e96');
    R(x, px - 1, foot - 1, 6, 1, '#6a6e76');
    p20Light(kit, x, px + 2, foot - floor(h / 2), 7);
  }
};

function bambooFence(x: Parameters<StreetThing>[1], X: number, foot: number): void {
  for (let j = 0; j < 34; j += 2) R(x, X + j, foot - 16, 1, 9, j % 4 ? '#b8a468' : '#a08c52');
  for (const rail of [14, 10]) R(x, X, foot - rail, 34, 1, '#3a3028');
  for (const post of [8, 24]) R(x, X + post, foot - 17, 2, 10, '#3a3028');
}

function koi(x: Parameters<StreetThing>[1], X: number, foot: number): void {
  for (let j = 6; j <= 18; j += 2) P(x, X + j, foot - 6 - (floor((X + j) / 2) % 2), '#6a7a70');
  R(x, X + 12, foot - 4, 4, 1, '#f4f0e6');
  P(x, X + 13, foot - 4, '#e8402a');
  P(x, X + 15, foot - 4, '#e8402a');
  P(x, X + 11, foot - 3, '#f4f0e6');
  R(x, X + 20, foot - 3, 4, 1, '#e8e0c8');
  P(x, X + 24, foot - 4, '#e8e0c8');
  P(x, X + 9, foot - 2, '#f07a2c');
  P(x, X + 17, foot - 6, '#f07a2c');
  P(x, X + 25, foot - 5, '#e8502a');
  line(x, X + 1, foot - 6, X - 1, foot - 10, '#4e8a3a');
  line(x, X + 32, foot - 5, X + 34, foot - 9, '#4e8a3a');
  line(x, X + 2, foot - 6, X + 4, foot - 11, '#5a9a44');
}

const koipond: StreetThing = ({ Sn }, x, X, foot) => {
  // The fence comes first, so that the pond's rim and stones lie in front of its lower edge.
  bambooFence(x, X, foot);
  oval(x, X + 17, foot - 4, 16, 4, '#6e6a62');
  oval(x, X + 17, foot - 4, 14, 3, Sn.snow ? '#b8c8d8' : '#27484a');
  oval(x, X + 14, foot - 5, 8, 1, Sn.snow ? '#dfe8f2' : '#35605c');
  for (let j = 0; j < 8; j++) {
    // The stones swing up and down around the rim: for j = 1 the offsets are 6.3 and 3.4 *
    // sin(1.9) = 3.2, which puts the stone at X + 6, foot - 1.
    const [sx, sy] = [round(X + 2 + 4.3 * j), round(foot - 4 + 3.4 * sin(1.9 * j))];
    oval(x, sx, sy, 1 + (j % 2), 1, j % 3 ? '#8a867c' : '#5e5a54');
    P(x, sx, sy - 1, '#aaa69c');
  }
  for (const [sx, sy, colour] of [
    [X + 4, foot - 6, '#77736a'],
    [X + 30, foot - 3, '#66625a'],
  ] as const) {
    oval(x, sx, sy, 3, 2, colour);
    P(x, sx, sy - 2, '#aaa69c');
  }
  // Drawn last, over water and stones; under snow the pond is left without fish and reeds.
  if (!Sn.snow) koi(x, X, foot);
};

export const photoThings = { soba, mirror, cones, hedge, psign, tanuki, kimono, koipond };
