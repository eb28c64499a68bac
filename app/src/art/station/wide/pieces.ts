// What the larger buildings of the wide strip are dressed with: boards, posters, machines, lanterns, flowers, benches.
import { jpDraw, jpH, jpW } from '../../japanese/font';
import { mix } from '../../kit';
import { ell, P, R } from '../../pixels';
import type { SeasonPalette } from '../../sky';
import type { Ctx } from '../../surface';
import { type Lights, lamp } from '../lights';
import { bench, tiledRoof } from '../painter';
import { DARK, type Tiles } from '../palettes';
import { round } from '../walls';

/** The station's name on white enamel, centred on `cx`. */
export function nameBoard(x: Ctx, cx: number, Y: number): void {
  const name = '山里駅';
  // The board takes its size from the font's own measure plus a margin of one pixel on each side,
  // so another name would still fit. The text starts at that margin.
  const [w, h] = [jpW(name, 9) + 2, jpH(name, 9) + 2];
  const left = round(cx - w / 2);
  R(x, left - 1, Y - 1, w + 2, h + 2, DARK);
  R(x, left, Y, w, h, '#f8f4ea');
  R(x, left, Y + h - 1, w, 1, '#d8d0be');
  jpDraw(x, name, left + 1, Y + 1, '#1e1a1c', 9);
  P(x, left, Y, '#ffffff');
  P(x, left + w - 1, Y, '#ffffff');
}

type Motif = (x: Ctx, X: number, Y: number, w: number, h: number) => void;
/** Sky, strip, accent and picture of the travel posters. They carry no word and no brand. */
const POSTERS: readonly (readonly [string, string, string, Motif])[] = [
  [
    '#7ab8e0',
    '#f4f0e6',
    '#e8503a',
    (x, X, Y, w, h) => {
      R(x, X, Y + h - 6, w, 2, '#4e8a3a');
      P(x, X + (w >> 1), Y, '#ffffff');
      R(x, X + (w >> 1) - 1, Y + 1, 3, 2, '#ffffff');
    },
  ],
  [
    '#f4a8c0',
    '#fff6e8',
    '#c8343e',
    (x, X, Y, w) => {
      ell(x, X + (w >> 1), Y + 4, 2, 2, '#fde2ea');
      P(x, X + 1, Y + 1, '#ffffff');
    },
  ],
  [
    '#2a3a6a',
    '#ffd24a',
    '#f4f0e6',
    (x, X, Y, w, h) => {
      ell(x, X + (w >> 1), Y + 3, 2, 2, '#ffd24a');
      R(x, X, Y + h - 5, w, 1, '#5a6aa0');
    },
  ],
  [
    '#3e8a5a',
    '#f4f0e6',
    '#e8c040',
    (x, X, Y, w) => {
      R(x, X, Y + 2, w, 3, '#5aa060');
      R(x, X, Y + 5, w, 1, '#c8343e');
    },
  ],
  [
    '#e87a3a',
    '#fff2d8',
    '#5a2a1a',
    (x, X, Y, w) => {
      R(x, X, Y + 2, w, 2, '#c8343e');
      for (const leg of [X + 1, X + w - 2]) R(x, leg, Y + 4, 1, 3, '#c8343e');
    },
  ],
];

export function poster(x: Ctx, X: number, Y: number, w: number, h: number, k: number): void {
  // `k` must be a whole number from zero up; larger ones repeat after five, which has to match the
  // length of POSTERS.
  const [sky, strip, accent, motif] = POSTERS[k % 5];
  R(x, X - 1, Y - 1, w + 2, h + 2, '#3a2e28');
  R(x, X, Y, w, h, sky);
  R(x, X, Y + h - 3, w, 3, strip);
  // Runs after the strip and may cover it. On a poster 7 high the strip begins at row 4, and the
  // gate's legs reach down over rows 4 to 6. The accent dots follow last, so that they stay
  // visible.
  motif(x, X, Y, w, h);
  for (let c = X + 1; c < X + w - 1; c += 2) P(x, c, Y + h - 2, accent);
}

const BOTTLES = [
  ['#e8503a', '#3a8ad0', '#f0c030', '#5aa060'],
  ['#8a5ad0', '#f4f4f4', '#2a2a30', '#e88a3a'],
];

/**
 * Paints with or without `L`; lacking it, the machine adds no light. The bottles are placed from
 * the window's top row, so window, bottles and the lit rectangle depend on the same G - 15.
 */
export function vending(x: Ctx, X: number, G: number, L?: Lights): void {
  R(x, X, G - 19, 10, 19, '#e8ecf0');
  R(x, X, G - 19, 10, 3, '#c8343e');
  R(x, X, G - 19, 10, 1, '#ffffff');
  R(x, X + 9, G - 19, 1, 19, '#b8c0c8');
  R(x, X + 1, G - 15, 8, 7, '#bcdcf0');
  // Rows lie three pixels apart, a white cap over a body two high. The second row ends at G - 10,
  // leaving one row of glass free above the buttons, which share the bottles' columns.
  BOTTLES.forEach((row, r) => {
    row.forEach((colour, i) => {
      R(x, X + 1 + 2 * i, G - 14 + 3 * r, 1, 2, colour);
      P(x, X + 1 + 2 * i, G - 15 + 3 * r, '#ffffff');
    });
  });
  for (let i = 0; i < 4; i++) P(x, X + 1 + 2 * i, G - 8, '#c8343e');
  R(x, X + 7, G - 7, 1, 2, '#5a6270');
  R(x, X + 1, G - 4, 6, 2, '#2a2a30');
  R(x, X, G - 1, 10, 1, '#8a929c');
  if (!L) return;
  // The lit window is exactly the glass painted above; the lamp beside it spreads a cold light
  // from the middle.
  L.wins.push([X + 1, G - 15, 8, 7]);
  lamp(L, X + 5, G - 11, 10, '#c8e8ff');
}

export function postBox(x: Ctx, X: number, G: number): void {
  R(x, X, G - 11, 6, 9, '#c8343e');
  R(x, X + 1, G - 12, 4, 1, '#c8343e');
  R(x, X, G - 11, 1, 9, '#e85a5a');
  for (const leg of [X + 1, X + 4]) R(x, leg, G - 2, 1, 2, '#3a2a2c');
  R(x, X + 1, G - 9, 4, 1, '#3a1a1e');
  R(x, X + 2, G - 7, 2, 1, '#ffffff');
}

/** A paper lantern, 5 wide, hanging from row `Y` − 1 to `Y` + 6. */
export function chochin(x: Ctx, X: number, Y: number, colour = '#f4ecd6', band = '#c8343e'): void {
  P(x, X + 2, Y - 1, DARK);
  R(x, X + 1, Y, 3, 1, DARK);
  R(x, X, Y + 1, 5, 5, colour);
  R(x, X + 1, Y + 1, 1, 5, mix(colour, '#ffffff', 0.35));
  R(x, X + 4, Y + 1, 1, 5, mix(colour, '#7a5a3a', 0.3));
  // Laid over the light and dark columns, so the band keeps one flat colour across the lantern.
  R(x, X, Y + 3, 5, 1, band);
  R(x, X + 1, Y + 6, 3, 1, DARK);
}

/**
 * The list has at least one colour, which callers rely on when they take an index modulo its
 * length. Snow goes first and hides whatever flowers the season may name.
 */
export const flowersOf = (sn: SeasonPalette): readonly string[] =>
  sn.snow ? ['#f4f8fc', '#e8323a'] : sn.flower.length ? sn.flower : ['#e8323a'];

export function flowerBox(x: Ctx, X: number, G: number, w: number, sn: SeasonPalette, k: number): void {
  const list = flowersOf(sn);
  const pick = (n: number) => list[n % list.length];
  // With a width of 9 and `k` 1, plants stand at 1, 3, 5 and 7. The one at 5 stays bare since 5 +
  // 1 divides by 3, and the one at 1 gets a second bloom beside it. Stopping before the last
  // column keeps that neighbour within the box.
  for (let i = 1; i < w - 1; i += 2) {
    R(x, X + i, G - 6, 1, 2, sn.snow ? '#5a7a5a' : '#3e7a34');
    if ((i + k) % 3 === 0) continue;
    P(x, X + i, G - 7, pick(i + k));
    if (i % 4 === 1) P(x, X + i + 1, G - 7, pick(i + k + 1));
  }
  R(x, X, G - 4, w, 4, '#7a5436');
  R(x, X, G - 4, w, 1, '#9a7048');
  R(x, X, G - 1, w, 1, '#5a3c28');
}

/** A glass wind chime with its paper strip, 7 high. */
export function furin(x: Ctx, X: number, Y: number): void {
  P(x, X, Y, DARK);
  R(x, X - 1, Y + 1, 3, 2, '#bfe4f0');
  P(x, X - 1, Y + 1, '#ffffff');
  P(x, X, Y + 3, '#e8503a');
  R(x, X, Y + 4, 1, 3, '#ffffff');
}

/** The wide strip's wooden bench, with cushions in place of a cloth. */
export function bench15(x: Ctx, X: number, G: number, w: number, cushion?: string): void {
  bench(x, X, G, w);
  // Cushions are 4 wide with a gap of 1. On a bench of 20 they start at 1, 6, 11 and 16, and the
  // last ends flush with column 19; the bound stops one that would stick out.
  if (cushion) for (let c = X + 1; c < X + w - 3; c += 5) R(x, c, G - 6, 4, 1, cushion);
}

/** A tiled roof whose ridge ends in heavy ornamental tiles. */
export function kawara15(x: Ctx, cx: number, top: number, rows: number, wTop: number, wBot: number, pal: Tiles): void {
  tiledRoof(x, cx, top, rows, wTop, wBot, pal);
  const left = round(cx - wTop / 2);
  // The end tiles overlap the ridge by one column and reach two beyond it, so no gap opens between
  // them. Their raised tips sit on the outermost column at both ends.
  R(x, left - 2, top - 3, 3, 3, pal[0]);
  P(x, left - 2, top - 4, pal[3]);
  R(x, left + wTop - 1, top - 3, 3, 3, pal[0]);
  P(x, left + wTop + 1, top - 4, pal[3]);
}

/** A white plate with strokes that read as a word. */
export function plate(x: Ctx, X: number, Y: number, strokes: number): void {
  // A stroke takes two pixels and a gap one, with one more to close the right side: two strokes
  // make a plate 7 wide.
  R(x, X, Y, 3 * strokes + 1, 3, '#f8f4ea');
  R(x, X, Y + 2, 3 * strokes + 1, 1, '#d8d0be');
  for (let i = 0; i < strokes; i++) R(x, X + 1 + 3 * i, Y + 1, 2, 1, '#2a2a34');
}

export function wallClock(x: Ctx, cx: number, cy: number, r = 3): void {
  ell(x, cx, cy, r, r, '#3a3a40');
  ell(x, cx, cy, r - 1, r - 1, '#fbfaf4');
  // The long hand ends at the centre for any radius: with 3 it covers cy - 1 to cy, with 4 it
  // starts one row higher. With the short hand to the right, the clock shows three.
  R(x, cx, cy - r + 2, 1, r - 1, DARK);
  R(x, cx, cy, 2, 1, DARK);
}
