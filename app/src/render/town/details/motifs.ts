// The travel poster of every place, 14 × 11: what one remembers of it, in a few pixels.
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

/**
 * Draws small posters that stand for places. w21Motif lays down sky and a strip of grass, looks
 * the place up in MOTIFS and lets the painter it finds draw on top; a place without one gets a
 * yellow disc. Painters take the poster's top left corner and count from it, columns 0 to 13 and
 * rows 0 to 10. They keep no state, and what they paint later covers what came earlier, so the
 * order of calls within one matters.
 */
type Motif = (x: Ctx, X: number, Y: number) => void;

const SEA = '#3a7ab0';
const WHITE = '#f4f0e6';
const RED = '#c8343e';

/** A ground of one colour in place of sky and grass. */
const ground = (x: Ctx, X: number, Y: number, colour: string) => R(x, X, Y, 14, 11, colour);

/**
 * Fills from the bottom up: 4 rows cover Y + 7 to Y + 10. Fewer than 3 would leave some of the
 * grass showing.
 */
function sea(x: Ctx, X: number, Y: number, rows: number, colour = SEA): void {
  R(x, X, Y + 11 - rows, 14, rows, colour);
}

const market: Motif = (x, X, Y) => {
  R(x, X + 3, Y + 3, 1, 7, RED);
  R(x, X + 10, Y + 3, 1, 7, RED);
  R(x, X + 2, Y + 2, 10, 1, RED);
  R(x, X + 3, Y + 4, 8, 1, RED);
};

const harbor: Motif = (x, X, Y) => {
  // The sea comes first, because the tower's foot and the boat are painted over it.
  sea(x, X, Y, 4);
  R(x, X + 9, Y + 2, 3, 6, WHITE);
  R(x, X + 9, Y + 4, 3, 1, RED);
  R(x, X + 9, Y + 1, 3, 1, '#ffe27a');
  P(x, X + 10, Y, RED);
  R(x, X + 2, Y + 8, 5, 1, WHITE);
  R(x, X + 3, Y + 9, 3, 1, WHITE);
  R(x, X + 4, Y + 6, 1, 2, WHITE);
};

const onsen: Motif = (x, X, Y) => {
  ground(x, X, Y, '#f4ecd8');
  ell(x, X + 7, Y + 7, 4, 2, RED);
  // Ground colour wipes the top off the red ellipse, and a smaller ellipse then hollows it, which
  // leaves an open basin.
  R(x, X + 4, Y + 5, 7, 2, '#f4ecd8');
  ell(x, X + 7, Y + 7, 2, 1, '#f4ecd8');
  for (const dx of [4, 7, 10]) {
    // Rows 1 and 2 of the five step one column to the right, which gives the steam its bend.
    for (let r = 0; r < 5; r++) P(x, X + dx + (r === 1 || r === 2 ? 1 : 0), Y + 1 + r, RED);
  }
};

/** The garden's two-legged lantern. */
const kanazawa: Motif = (x, X, Y) => {
  ground(x, X, Y, '#2a2a32');
  const gold = '#d4af37';
  P(x, X + 6, Y, gold);
  R(x, X + 4, Y + 1, 5, 1, gold);
  R(x, X + 2, Y + 2, 9, 1, gold);
  R(x, X + 4, Y + 3, 5, 2, gold);
  P(x, X + 6, Y + 3, '#fff2b0');
  P(x, X + 6, Y + 4, '#fff2b0');
  R(x, X + 3, Y + 5, 7, 1, gold);
  // One leg stands in the pond and is longer.
  for (let j = 0; j < 5; j++) P(x, X + 4 - (j >> 1), Y + 6 + j, gold);
  // The shift moves a leg outwards every second row: columns 8, 8, 9 here, and 4, 4, 3, 3, 2 for
  // the longer one.
  for (let j = 0; j < 3; j++) P(x, X + 8 + (j >> 1), Y + 6 + j, gold);
  P(x, X + 12, Y + 1, '#fff2b0');
};

const tokyo: Motif = (x, X, Y) => {
  R(x, X + 1, Y + 6, 3, 5, '#8a96a8');
  R(x, X + 11, Y + 5, 3, 6, '#7a8b99');
  // Each number is the tower's half width on one row. Below 2 the row is solid; from 2 on it
  // splits into two legs of 2 pixels, so a half of 3 paints columns 4 to 5 and 9 to 10 and leaves
  // 6 to 8 open.
  [0, 0, 0, 1, 1, 1, 2, 2, 3].forEach((half, j) => {
    const colour = j % 3 === 1 ? WHITE : '#e0452b';
    if (half < 2) R(x, X + 7 - half, Y + 1 + j, 2 * half + 1, 1, colour);
    else {
      R(x, X + 7 - half, Y + 1 + j, 2, 1, colour);
      R(x, X + 6 + half, Y + 1 + j, 2, 1, colour);
    }
  });
};

const kamakura: Motif = (x, X, Y) => {
  const bronze = '#6a9a8a';
  // The body comes first, so that the head and the folds lie over it.
  ell(x, X + 6, Y + 8, 4, 3, bronze);
  R(x, X + 4, Y + 1, 5, 4, bronze);
  R(x, X + 5, Y, 3, 1, '#3e6a5a');
  R(x, X + 4, Y + 1, 5, 1, '#4e7a6c');
  P(x, X + 5, Y + 3, '#2e4a40');
  P(x, X + 7, Y + 3, '#2e4a40');
  R(x, X + 4, Y + 5, 5, 1, '#3e6a5a');
  R(x, X + 4, Y + 8, 5, 1, '#3e6a5a');
  P(x, X + 6, Y + 7, '#8abaa8');
  R(x, X + 2, Y + 10, 9, 1, '#4e7a6c');
  P(x, X + 12, Y + 9, '#7a9aec');
  P(x, X + 11, Y + 8, '#e87aa8');
};

const hakone: Motif = (x, X, Y) => {
  // Rows grow from 2 to 12 columns, the top two white, and end at Y + 7, just above the water.
  for (let j = 0; j < 6; j++) R(x, X + 6 - j, Y + 2 + j, 2 * j + 2, 1, j < 2 ? '#ffffff' : '#6a7ab8');
  sea(x, X, Y, 3);
  R(x, X + 3, Y + 9, 5, 1, RED);
  R(x, X + 5, Y + 8, 1, 1, WHITE);
};

const kyoto: Motif = (x, X, Y) => {
  const [roof, body] = ['#3a3a42', '#c8502a'];
  R(x, X + 6, Y, 1, 2, roof);
  for (let j = 0; j < 4; j++) {
    // Going down, the roofs are 5, 5, 7 and 7 wide. They take every other row, and the body shows
    // in the rows between.
    R(x, X + 4 - (j >> 1), Y + 2 + 2 * j, 5 + 2 * (j >> 1), 1, roof);
    R(x, X + 5, Y + 3 + 2 * j, 3, 1, body);
  }
  P(x, X + 11, Y + 4, '#e2482a');
  P(x, X + 12, Y + 7, '#f07a2c');
};

const osaka: Motif = (x, X, Y) => {
  ground(x, X, Y, '#2a2a40');
  const red = '#e8503a';
  ell(x, X + 7, Y + 4, 3, 3, red);
  // Pairs of column and length: the outer arms are shorter than the inner ones.
  for (const [dx, h] of [
    [3, 2],
    [6, 3],
    [8, 3],
    [11, 2],
  ]) {
    R(x, X + dx, Y + 7, 1, h, red);
  }
  R(x, X + 4, Y + 7, 7, 1, red);
  P(x, X + 6, Y + 4, '#ffffff');
  P(x, X + 8, Y + 4, '#ffffff');
};

const nara: Motif = (x, X, Y) => {
  const coat = '#a87a4a';
  R(x, X + 3, Y + 5, 6, 3, coat);
  R(x, X + 8, Y + 3, 2, 3, coat);
  R(x, X + 9, Y + 2, 3, 2, coat);
  P(x, X + 11, Y + 3, '#6a4a2a');
  for (const leg of [3, 5, 7, 8]) R(x, X + leg, Y + 8, 1, 2, '#8a5a34');
  P(x, X + 9, Y + 1, '#6a4a2a');
  P(x, X + 8, Y, '#6a4a2a');
  P(x, X + 10, Y, '#6a4a2a');
  P(x, X + 2, Y + 5, '#f4ecd8');
  P(x, X + 4, Y + 6, '#f4ecd8');
  P(x, X + 6, Y + 5, '#f4ecd8');
};

const seaGate: Motif = (x, X, Y) => {
  // The water starts at Y + 7 and the posts reach Y + 8, so the gate stands in it only if the sea
  // is painted first.
  sea(x, X, Y, 4);
  const red = '#e0452b';
  R(x, X + 4, Y + 3, 1, 6, red);
  R(x, X + 9, Y + 3, 1, 6, red);
  R(x, X + 2, Y + 1, 10, 1, '#3a2a26');
  R(x, X + 3, Y + 2, 8, 1, red);
  R(x, X + 3, Y + 4, 8, 1, red);
};

const uji: Motif = (x, X, Y) => {
  ground(x, X, Y, '#e8f0d0');
  R(x, X + 3, Y + 5, 8, 1, '#7aa84a');
  // The cup narrows from 8 columns to 6 and then to a foot of 4.
  R(x, X + 3, Y + 6, 8, 2, WHITE);
  R(x, X + 4, Y + 8, 6, 1, WHITE);
  R(x, X + 5, Y + 9, 4, 1, '#c8c0a8');
  P(x, X + 5, Y + 3, '#ffffff');
  P(x, X + 6, Y + 2, '#ffffff');
  P(x, X + 8, Y + 3, '#ffffff');
  P(x, X + 9, Y + 2, '#ffffff');
  P(x, X + 12, Y + 3, '#4e8a3a');
  R(x, X + 11, Y + 4, 2, 1, '#4e8a3a');
};

const ohara: Motif = (x, X, Y) => {
  sea(x, X, Y, 5, '#8a4a8a');
  // Steps of 5 round the 14 columns scatter the dots without a repeat: 0, 5, 10, 1, 6, 11, 2, 7.
  // The rows run from 7 to 10 twice.
  for (let j = 0; j < 8; j++) P(x, X + ((5 * j) % 14), Y + 7 + (j % 4), '#b06ab0');
  for (let j = 0; j < 3; j++) R(x, X + 6 - j, Y + 1 + j, 3 + 2 * j, 1, '#9a8460');
  R(x, X + 5, Y + 4, 5, 2, '#d8c8a4');
  P(x, X + 7, Y + 5, '#5a4030');
};

const kurama: Motif = (x, X, Y) => {
  ground(x, X, Y, '#2a4a3a');
  const red = '#d8402a';
  ell(x, X + 5, Y + 5, 3, 4, red);
  R(x, X + 6, Y + 5, 6, 1, '#e8604a');
  P(x, X + 12, Y + 5, red);
  for (const eye of [3, 6]) {
    P(x, X + eye, Y + 4, '#ffffff');
    // The left brow starts one column further out than its eye, the right one level with it, so
    // the two mirror each other.
    R(x, X + eye - (eye === 3 ? 1 : 0), Y + 2, 2, 1, '#ffffff');
  }
  R(x, X + 4, Y + 8, 3, 1, '#5a1a14');
};

/**
 * Makes a painter for one kind of weather, so that two places share the house. Snow replaces the
 * straw on the upper three of the roof's six rows.
 */
const thatched =
  (snow: boolean): Motif =>
  (x, X, Y) => {
    for (let j = 0; j < 6; j++) {
      const straw = j % 2 ? '#9a8460' : '#b8a07a';
      R(x, X + 6 - j, Y + 1 + j, 2 * j + 2, 1, snow && j < 3 ? '#f4f8fc' : straw);
    }
    R(x, X + 3, Y + 7, 7, 2, '#d8c8a4');
    R(x, X + 6, Y + 7, 2, 2, '#5a4030');
  };

const ine: Motif = (x, X, Y) => {
  // The sea reaches up to Y + 6 and the house down to Y + 7, so its lowest two rows stand in the
  // water.
  sea(x, X, Y, 5);
  R(x, X + 3, Y + 4, 8, 4, '#6a5040');
  R(x, X + 4, Y + 1, 6, 1, '#4a4a54');
  R(x, X + 3, Y + 2, 8, 1, '#4a4a54');
  R(x, X + 2, Y + 3, 10, 1, '#4a4a54');
  R(x, X + 5, Y + 5, 4, 3, '#2a2226');
  R(x, X + 5, Y + 7, 4, 1, WHITE);
  R(x, X + 6, Y + 8, 2, 1, WHITE);
};

const enoshima: Motif = (x, X, Y) => {
  sea(x, X, Y, 5, '#3a8ac8');
  ell(x, X + 7, Y + 5, 5, 2, '#4e8a4a');
  // A strip in the sea's own colour cuts off the lower part of the ellipse and gives the island a
  // flat waterline.
  R(x, X + 2, Y + 6, 11, 2, '#3a8ac8');
  R(x, X + 8, Y, 1, 4, '#e8e4dc');
  P(x, X + 7, Y + 1, '#e8e4dc');
  P(x, X + 9, Y + 1, '#e8e4dc');
  for (const [dx, dy] of [
    [1, 8],
    [5, 9],
    [8, 7],
    [11, 9],
  ]) {
    R(x, X + dx, Y + dy, 2, 1, '#ffffff');
  }
};

const kawagoe: Motif = (x, X, Y) => {
  R(x, X + 1, Y + 6, 4, 4, '#2a2a30');
  R(x, X, Y + 5, 5, 1, '#2a2226');
  R(x, X + 10, Y + 6, 4, 4, '#2a2a30');
  R(x, X + 10, Y + 5, 4, 1, '#2a2226');
  R(x, X + 5, Y + 1, 4, 9, '#3a2a22');
  R(x, X + 4, Y + 1, 6, 1, '#2a2226');
  R(x, X + 4, Y + 5, 6, 1, '#2a2226');
  R(x, X + 6, Y + 3, 2, 2, '#c8a050');
};

const odawara: Motif = (x, X, Y) => {
  R(x, X + 2, Y + 8, 10, 2, '#8a867c');
  R(x, X + 3, Y + 6, 8, 2, WHITE);
  R(x, X + 2, Y + 5, 10, 1, '#4a5a6a');
  R(x, X + 5, Y + 3, 4, 2, WHITE);
  R(x, X + 4, Y + 2, 6, 1, '#4a5a6a');
  R(x, X + 6, Y + 1, 2, 1, '#4a5a6a');
  for (const pane of [4, 7, 9]) P(x, X + pane, Y + 6, '#5a6a7a');
};

const asuka: Motif = (x, X, Y) => {
  ell(x, X + 6, Y + 7, 5, 3, '#6a9a4a');
  ell(x, X + 6, Y + 5, 3, 2, '#7aa85a');
  // The grass is laid again over the foot of the mounds, so they seem to rise from behind it.
  R(x, X, Y + 9, 14, 2, '#8ab878');
  R(x, X + 2, Y + 8, 3, 2, '#8a867c');
  for (const [dx, dy] of [
    [10, 7],
    [12, 8],
  ]) {
    R(x, X + dx, Y + dy + 1, 1, 2, '#4e7a3e');
    P(x, X + dx, Y + dy, '#d8302a');
    P(x, X + dx - 1, Y + dy - 1, '#d8302a');
    P(x, X + dx + 1, Y + dy - 1, '#d8302a');
  }
};

/**
 * Keys are place ids. Some places share a painter, and the thatched ones are built once, when this
 * table is made.
 */
const MOTIFS: Readonly<Record<string, Motif | undefined>> = {
  market,
  harbor,
  onsen,
  hakone_yumoto: onsen,
  kanazawa,
  tokyo,
  kamakura,
  hakone,
  kyoto,
  osaka,
  nara,
  hiroshima: seaGate,
  miyajima_town: seaGate,
  uji,
  ohara,
  kurama,
  miyama: thatched(false),
  shirakawa: thatched(true),
  ine,
  enoshima,
  kawagoe,
  odawara,
  asuka,
};

/** Paints a place's poster with its top left corner at (X, Y). */
export function w21Motif(x: Ctx, id: string, X: number, Y: number): void {
  R(x, X, Y, 14, 11, '#bfe0f4');
  R(x, X, Y + 8, 14, 3, '#8ab878');
  // A plain lookup would also find inherited names: an id such as "toString" would return a
  // function and be called as a painter.
  const motif = Object.hasOwn(MOTIFS, id) ? MOTIFS[id] : undefined;
  if (motif) motif(x, X, Y);
  else ell(x, X + 7, Y + 6, 3, 3, '#e8c040');
}
