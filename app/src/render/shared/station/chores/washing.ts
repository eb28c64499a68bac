// Washing on a bamboo pole. It hangs still at the pole and swings below, the more the harder the wind blows, and drips in the rain.
import { clamp, round } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { air } from '../../../fx/air';
import { type Coming, coming } from '../../coming';
import { hitAdd } from '../../metrics';
import { eachRound } from './bursts';
import type { ChoreEntry, ChoreProp } from './entries';
import { type ChorePainter, chShadow, layStill, near } from './kit';

/** Hand towel, summer kimono, the robot's scarf, towel, sock. */
const PIECES: readonly (readonly [cloth: string, stripe: string, w: number, h: number])[] = [
  ['#f6f4ec', '#5a88c8', 8, 9],
  ['#34487e', '#8aa0d0', 11, 15],
  ['#d8362e', '#f07a62', 4, 12],
  ['#f0e4c4', '#c8a470', 6, 7],
  ['#a8cce8', '#ffffff', 3, 5],
];
const KIMONO = 1;
const WET = new Set(['rain', 'heavy_rain', 'storm', 'typhoon']);
/** Wind at which everything flies, in pixels a second; without a wind to go by it is a breeze. */
const STORM = 10;

const isHung = ({ state }: ChoreProp) => !state || state === 'hung' || state === 'full';
const USUAL = 4;
const piecesOf = (p: ChoreProp): number => clamp(p.n ?? (isHung(p) ? USUAL : 0), 0, PIECES.length);

/** He hangs it up one piece after the other, in so many seconds of his work; in the evening it goes as it came. */
const BY_HAND = 6;
const hung: Coming = { k: 0, t: Number.NEGATIVE_INFINITY };
function piecesNow(p: ChoreProp, t: number): number {
  const all = piecesOf(p);
  return Math.round(coming(hung, all > 0, t, BY_HAND) * (all || USUAL));
}

function stands(x: Ctx): void {
  for (const at of [0, 46]) {
    line(x, at, 25, at + 5, 0, '#8a7448');
    line(x, at + 5, 25, at, 0, '#b89c62');
  }
  R(x, 0, 1, 52, 1, '#c8b070');
  R(x, 0, 2, 52, 1, '#8a7848');
  for (let q = 4; q < 52; q += 6) P(x, q, 1, '#ecdca0');
}

function still(ctx: Ctx, entry: ChoreEntry, X: number, Y: number): void {
  chShadow(ctx, X, Y + 1, 46);
  layStill(ctx, entry, 'ld', [-26, -25, 52, 26], stands);
}

function piece(x: Ctx, k: number, left: number, top: number, swing: number): void {
  const [cloth, stripe, w, h] = PIECES[k];
  for (let r = 0; r < h; r++) {
    const to = left + round((swing * r) / h);
    R(x, to, top + r, w, 1, r % 4 === 2 ? stripe : cloth);
  }
  if (k === KIMONO) {
    R(x, left - 2, top, 15, 2, '#34487e');
    R(x, left - 2, top + 1, 15, 1, '#2a3a68');
    P(x, left + 3, top + 8, '#e8eefc');
    P(x, left + 7, top + 11, '#e8eefc');
  }
  for (const peg of [left, left + w - 1]) P(x, peg, top, '#f0d8a0');
}

function tub(x: Ctx, left: number, top: number, folded: boolean): void {
  if (folded) {
    R(x, left + 2, top - 2, 3, 2, '#f6f4ec');
    R(x, left + 5, top - 2, 3, 2, '#a8cce8');
  }
  R(x, left, top, 10, 4, '#a87c4e');
  R(x, left, top, 10, 1, '#d0a470');
  R(x, left, top + 2, 10, 1, '#6a7078');
  R(x, left, top + 3, 10, 1, '#7a5638');
}

const wind = () => clamp(Math.abs(air.wind) / STORM, 0, 1);

function moving(x: Ctx, { p }: ChoreEntry, X: number, Y: number, t: number): void {
  const n = piecesNow(p, t);
  const force = 0.6 + 1.6 * wind();
  for (let k = 0; k < n; k++) {
    const swing = round(Math.sin(t * (1.6 + 0.3 * k) + k) * force);
    piece(x, k, X - 20 + 9 * k, Y - 23, swing);
  }
  tub(x, X - 25, Y - 4, n < 4);
}

function drips(_x: Ctx, entry: ChoreEntry, X: number, Y: number, t: number): void {
  hitAdd('prop', 'laundry', X - 26, Y - 26, 52, 27);
  if (!WET.has(entry.wx)) return;
  const n = piecesNow(entry.p, t);
  for (let k = 0; k < n; k++)
    eachRound(
      'washing',
      8 * entry.i + k,
      (2 * t + k) / 1.5,
      'splash',
      near(entry, X, 9 * k - 18),
      near(entry, Y, PIECES[k][3] - 23),
    );
}

export const washing: ChorePainter = { still, moving, figures: drips };
