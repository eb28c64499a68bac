// The yokai that look like somebody: the house child, the tree spirit and the mountain goblin. Four key poses each.
import {
  ball,
  eyes,
  INK,
  legs,
  lifted,
  M,
  MP,
  map,
  P,
  type Painter,
  R,
  round,
  type Shades,
  SWAY,
  TEAR,
  twin,
} from './brush';

/**
 * Paints three figures back to front, each painter taking a context, a key pose and an expression.
 * Later calls cover earlier ones, so the order of the lines is the depth of the picture. The pose
 * selects foot lifts, sways and a body offset, partly from tables of four entries, so it has to
 * lie between 0 and 3. The exported record joins the key poses in the index, where the odd frames
 * of the loop are made by stretching or shifting these pictures.
 */
const CHILD = [
  '...HHHhh',
  '..HHhhhh',
  '.Hhhhhhh',
  '.hhhhhhh',
  'hhhhhhhh',
  'hhhhhhhh',
  'hhffffff',
  'hhffffff',
  'hhffffff',
  'hhffffff',
  'hh.fffff',
];
const KIMONO = ['..lkkwkk', '.lkkkkwk', 'lkkkkkkw', 'lkkyyyyy', 'lkkooooo', '.lkkkkkk', '..lkkkkk'];

const warashi: Painter = (x, f, e) => {
  // Poses 1 and 3 are the steps: the body sinks a row while one foot is raised. The legs start at
  // row 18 whatever b is, and the kimono, whose last row is 18 + b, covers their tops, so no gap
  // opens.
  const b = f % 2;
  legs(x, f, { at: [9, 14], w: 2, top: 18, leg: '#f4f0e8', foot: '#c8bcb0' });
  twin(x, KIMONO, { l: ['#f8707a', '#a02438'], k: '#d8364a', w: '#fff4e8', y: '#f2c84a', o: '#c8962a' }, 12 + b);
  for (const [c, r] of [
    [8, 14],
    [15, 13],
    [10, 18],
    [14, 17],
  ])
    P(x, c, r + b, '#ffd0e0');
  M(x, 5, 17 + b, 2, 1, '#f8dcc4');
  // Eight characters reach from column 5 to the middle column 12, and their mirror image on to
  // column 19.
  twin(x, CHILD, { H: ['#4a4668', '#1c1a2a'], h: '#1c1a2a', f: '#f8dcc4' }, 1 + b);
  R(x, 9, 11 + b, 7, 1, '#e8c4a8');
  // A flower in her hair.
  R(x, 16, 4 + b, 3, 2, '#ff7a9a');
  P(x, 17, 4 + b, '#ffd24a');
  eyes(x, 8, 15, 7 + b, e);
  if (e === 'joy') R(x, 11, 10 + b, 3, 1, '#b83a4a');
  else P(x, 12, 10 + b, '#b83a4a');
  M(x, 7, 9 + b, 2, 1, '#ff9aa8');
  // The ball at her side.
  ball(x, 20, 19, 2, 2, ['#9ad8ff', '#4aa4e0', '#2a6aa4']);
  R(x, 18, 19, 5, 1, '#ffd24a');
  P(x, 20, 18, '#ff5a6a');
  P(x, 20, 20, '#ffffff');
};

const BARK: Shades = ['#ffffff', '#eaf6f0', '#b4d0c4'];

const kodama: Painter = (x, f, e) => {
  const s = SWAY[f];
  const [l, r] = lifted(f);
  const hollow = '#24302c';
  for (const [column, up, out] of [
    [10, l, 9],
    [13, r, 13],
  ]) {
    R(x, column, 18, 2, 3 - up, BARK[2]);
    R(x, out, 21 - up, 3, 1, BARK[1]);
  }
  ball(x, 12, 16, 3, 3, BARK);
  M(x, 7, 14, 2, 1, BARK[1]);
  MP(x, 7, 15, BARK[2]);
  // Only the head and its features take s; body, arms and feet stay, so the figure nods from side
  // to side on a still trunk.
  ball(x, 12 + s, 8, 6, 5, BARK);
  // A knot of wood, and no two eyes alike.
  P(x, 9 + s, 3, BARK[1]);
  R(x, 15 + s, 4, 2, 1, BARK[2]);
  if (e === 'joy') {
    R(x, 8 + s, 8, 3, 1, hollow);
    R(x, 14 + s, 8, 3, 1, hollow);
    R(x, 12 + s, 10, 2, 2, hollow);
    return;
  }
  R(x, 8 + s, 6, 3, 3, hollow);
  R(x, 14 + s, 7, 2, 3, hollow);
  R(x, 12 + s, 11, 2, 1, hollow);
  // A blink has no case of its own here and keeps the open hollows. Sadness paints over the upper
  // outer corner of each eye, which makes them droop.
  if (e !== 'sad') return;
  P(x, 8 + s, 6, BARK[2]);
  P(x, 15 + s, 7, BARK[2]);
};

const FACE: Shades = ['#ff8a64', '#e04a3a', '#a82a24'];
const FLAP = [0, -2, 0, 2];
const FAN_UP = [0, 1, 2, 1];

function wings(x: Parameters<Painter>[0], flap: number): void {
  for (const side of [-1, 1]) {
    for (let t = 0; t < 10; t++) {
      const column = 16 + side * (6 + t);
      // The flap grows with t, so the wing turns about the shoulder: at t = 0 the top stays at row
      // 12, at t = 9 it moves by the full flap and the lower edge by half of it.
      const top = round(12 - 0.85 * t + (flap * t) / 9);
      const end = round(19 + 2 * (t % 2) - 0.35 * t + (flap * t) / 18);
      R(x, column, top, 1, end - top + 1, t % 3 ? '#4a4270' : '#2a2540');
      if (t < 7) R(x, column, top + 1, 1, 2, '#6e66a0');
      P(x, column, top, '#8e86c0');
      if (t > 2) P(x, column, end, '#b8a8e0');
    }
  }
}

/** Feathers spread from the hand. */
const FAN = ['l..l..g', 'll.l.gg', '.llggg.', 'lllgggd', '.llggd.', '..lgd..', '...s...', '..s....'];
const fan = (x: Parameters<Painter>[0], y: number) =>
  map(x, FAN, { l: '#9ada6a', g: '#4e9a3e', d: '#2a5e2a', s: '#8a5a30' }, 23, y);

const tengu: Painter = (x, f, e) => {
  const b = f % 2;
  const [l, r] = lifted(f);
  wings(x, FLAP[f]);
  for (const [column, up] of [
    [11, l],
    [18, r],
  ]) {
    R(x, column + 1, 24, 3, 4 - up, '#3a4a6a');
    R(x, column, 28 - up, 5, 1, '#a86a3a');
    R(x, column + 2, 29 - up, 1, 1, '#6a4020');
  }
  // Hakama, robe and pompoms.
  M(x, 10, 22 + b, 6, 4, '#4e628a', 16);
  R(x, 16, 22 + b, 1, 3, '#2e3c5a');
  R(x, 10, 22 + b, 1, 4, '#6e84ac');
  R(x, 22, 22 + b, 1, 4, '#2e3c5a');
  R(x, 10, 15 + b, 13, 7, '#f2ead6');
  R(x, 10, 15 + b, 1, 7, '#ffffff');
  R(x, 22, 15 + b, 1, 7, '#c8bca0');
  R(x, 10, 21 + b, 13, 1, '#c8bca0');
  M(x, 8, 16 + b, 2, 4, '#e4d8c0', 16);
  R(x, 23, 19 + b, 3, 2, FACE[1]);
  R(x, 8, 20 + b, 2, 1, FACE[1]);
  for (const row of [17, 20]) M(x, 12, row + b, 2, 2, '#f08a2a', 16);
  // A mane around a red face.
  ball(x, 16, 9 + b, 8, 7, ['#6a5e80', '#443a58', '#2a2438']);
  // One column right of the mane's centre, which leaves more hair behind him and turns the face
  // the way he walks.
  ball(x, 17, 9 + b, 6, 6, FACE);
  R(x, 12, 13 + b, 10, 2, '#f4f0ea');
  R(x, 13, 15 + b, 8, 2, '#f4f0ea');
  R(x, 13, 16 + b, 8, 1, '#cfc6c0');
  R(x, 15, 17 + b, 4, 1, '#b4a8a8');
  R(x, 14, 13 + b, 4, 1, e === 'sad' ? '#7a1e1a' : '#5a1418');
  if (e === 'joy') R(x, 14, 14 + b, 4, 1, '#ff8a8a');
  R(x, 15, 1 + b, 5, 3, '#1c1a22');
  R(x, 16, b, 3, 1, '#1c1a22');
  R(x, 15, 1 + b, 1, 2, '#5a5668');
  // Brows, eyes, and the nose that everybody knows him by.
  R(x, 12, 6 + b, 4, 1, '#ffffff');
  R(x, 19, 6 + b, 4, 1, '#ffffff');
  for (const [left, out] of [
    [13, 12],
    [19, 21],
  ]) {
    if (e === 'joy') {
      R(x, left, 8 + b, 2, 1, INK);
      P(x, left - 1, 9 + b, INK);
      P(x, left + 2, 9 + b, INK);
    } else if (e === 'sad') {
      R(x, left, 9 + b, 2, 1, INK);
      P(x, out, 10 + b, INK);
    } else {
      R(x, left, 8 + b, 2, 2, '#ffe27a');
      // Both pupils sit in the right column of their eye, so he looks ahead.
      P(x, left + 1, 8 + b, INK);
      P(x, left + 1, 9 + b, INK);
    }
  }
  if (e === 'sad') P(x, 13, 11 + b, TEAR);
  // Three overlapping blocks, each further right and higher, make the nose; it comes after the
  // eyes because it lies in front of them.
  R(x, 17, 10 + b, 6, 2, FACE[1]);
  R(x, 22, 9 + b, 4, 2, FACE[1]);
  R(x, 18, 10 + b, 4, 1, FACE[0]);
  R(x, 22, 9 + b, 3, 1, FACE[0]);
  R(x, 18, 12 + b, 5, 1, FACE[2]);
  R(x, 23, 11 + b, 3, 1, FACE[2]);
  R(x, 25, 8 + b, 2, 2, FACE[0]);
  P(x, 26, 8 + b, '#ffc0a0');
  // As the fan rises up to two rows, its stick still touches the hand: in pose 2 it ends at row
  // 18, just above the hand at row 19.
  fan(x, 13 - FAN_UP[f]);
};

/**
 * The keys must be yokai ids, as the index looks painters up by them.
 */
export const FOLK = { warashi, kodama, tengu };
