// What use and neglect leave in a carriage, painted over the finished picture: cracks, flakes and torn seats, or a polish; dust, grime,
// leaves and cobwebs.
import { hash } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import { season as seasonOf } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import type { Box, CarriageKind } from '../layouts';
import { CAR_W, type CarriageState } from './kit';

/**
 * Adds marks by grade to a picture that is already painted, windows cut and all. Body condition
 * chooses between damage, nothing and shine, while dirt builds up: each higher grade keeps the
 * marks of the lower ones and adds more. Places come from hashes of a counter, so the same state
 * gives the same marks. Most helpers measure from the first floor row, which differs for the loco.
 */
const CRACK = '#e8f0f8';

function flakes(x: Ctx, kind: CarriageKind): void {
  for (let i = 0; i < 6; i++) {
    const X = 10 + Math.floor(hash(3.3 * i) * 160);
    // In the loco they step down the console, rows 124 to 159, instead of being scattered over a
    // wall.
    const Y = kind === 'loco' ? 124 + 7 * i : 60 + Math.floor(hash(7.7 * i) * 60);
    R(x, X, Y, 4 + (i % 3), 2, kind === 'lounge' ? '#7a5a40' : '#d8c8a8');
    P(x, X + 1, Y + 2, '#b8a888');
  }
}

function tears(x: Ctx, kind: CarriageKind): void {
  if (kind === 'lounge') R(x, 60, 152, 8, 5, '#6a4a3a');
  // Fixed spots that lie on the seats as the lounge and passenger painters place them: move a seat
  // there and these must move too.
  if (kind !== 'passenger') return;
  R(x, 40, 137, 8, 6, '#8a6a4a');
  for (const X of [41, 43, 44, 46]) P(x, X, 136, '#e8e0c8');
  R(x, 130, 154, 6, 4, '#8a6a4a');
}

function worn(x: Ctx, kind: CarriageKind, [X, Y]: Box, floor: number): void {
  // Three cracks meet at one point, 16 columns and 22 rows into the first window. They are drawn
  // on the cleared glass and stay when the view shows through.
  line(x, X + 4, Y + 12, X + 16, Y + 22, CRACK);
  line(x, X + 16, Y + 22, X + 12, Y + 34, CRACK);
  line(x, X + 16, Y + 22, X + 28, Y + 18, CRACK);
  if (kind !== 'cargo') flakes(x, kind);
  tears(x, kind);
  R(x, 50, floor + 30, 20, 1, '#3a2a1a');
  R(x, 120, floor + 52, 26, 1, '#3a2a1a');
}

function polished(x: Ctx, floor: number): void {
  x.globalAlpha = 0.35;
  for (let i = 0; i < 6; i++) R(x, 10 + 30 * i, floor + 10 + 22 * (i % 3), 14, 1, '#ffffff');
  // The context is shared, so without this reset the dust painted next would be faint too.
  x.globalAlpha = 1;
}

function dust(x: Ctx, grade: number, floor: number): void {
  // Fifty specks a grade, counted from 0, so grade 2 keeps the fifty of grade 1 and adds fifty.
  for (let i = 0; i < 50 * grade; i++) {
    const X = Math.floor(hash(1.9 * i + 3) * CAR_W);
    // The spread shrinks as the floor starts lower: with floor 172 and a hash of 0.5 the speck
    // lands on row 172 + 4 + 64 = 240.
    P(x, X, floor + 4 + Math.floor(hash(2.7 * i) * (300 - floor)), hash(i) > 0.5 ? '#b8a888' : '#8a7a62');
  }
}

/** Smudges of every size, no two at the same height. */
function grime(x: Ctx, row: number): void {
  x.globalAlpha = 0.22;
  for (let i = 0; i < 9; i++) {
    const X = 6 + 20 * i + Math.floor(hash(5.3 * i + 1) * 14);
    const Y = row + Math.floor(hash(3.1 * i) * 6);
    const w = 3 + Math.floor(hash(8.9 * i) * 5);
    ell(x, X, Y, w, 1, '#6a5a40');
    ell(x, X + 2 - (i % 3), Y + 1, w >> 1, 2, '#6a5a40');
  }
  x.globalAlpha = 1;
}

function leaves(x: Ctx, season: string, floor: number): void {
  const { fall } = seasonOf(season);
  // A season with no leaf colours, or an empty list, falls back to one; the remainder by length
  // below needs at least one entry.
  const colours = fall?.length ? fall : ['#c8a040'];
  for (let i = 0; i < 26; i++) {
    const X = Math.floor(hash(4.3 * i) * CAR_W);
    const Y = floor + 8 + Math.floor(hash(6.1 * i) * (290 - floor));
    R(x, X, Y, 2, 1, colours[i % colours.length]);
    P(x, X + 1, Y + 1, colours[(i + 1) % colours.length]);
  }
}

/** From the side edge to the ceiling in both upper corners. */
const THREADS = [
  [0, 14],
  [4, 11],
  [8, 8],
  [12, 5],
  [14, 3],
];

function cobwebs(x: Ctx): void {
  for (const [y, X] of THREADS) {
    line(x, 0, y, X, 0, '#d8d8e0');
    // Mirrored about the picture's middle: thread [4, 11] runs from row 4 of the last column to 11
    // columns left of it on the top row.
    line(x, CAR_W - 1, y, CAR_W - 1 - X, 0, '#d8d8e0');
  }
}

export function wear(x: Ctx, kind: CarriageKind, win: readonly Box[], { body, dirt, season }: CarriageState): void {
  const floor = kind === 'loco' ? 246 : 172;
  // Body 1 gets neither. A worn carriage needs at least one window, because the cracks are placed
  // from the first.
  if (body === 0) worn(x, kind, win[0], floor);
  else if (body === 2) polished(x, floor);
  if (dirt > 0) dust(x, dirt, floor);
  if (dirt > 1) grime(x, kind === 'loco' ? 150 : floor - 8);
  if (dirt < 3) return;
  leaves(x, season, floor);
  cobwebs(x);
}
