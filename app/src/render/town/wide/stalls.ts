// Where a town's stalls stand in the wide street: at most two market booths, between them shops' goods set out before their houses. A
// seed of the place varies them, so that no two streets line up alike.
import { clamp, get, hash } from '../../../art/kit';
import { stall } from '../../../art/market';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { darker, lighter } from '../../scenery/shades';
import { hitAdd } from '../../shared/metrics';
import { W } from '../../surface';
import { boardGround } from '../quest-board/place';
import { NORS } from '../street/fronts';
import { strSeed } from '../street/rows';
import type { StreetKit } from '../street/types';
import { parkBeside, type Span, stallColumns } from './pavement';
import { noteStall } from './stall-lights';
import { TWN } from './town';

/** Left columns, booth flags and widths of the stalls of this frame. */
export const STLX: number[] = [];
export const STLB: boolean[] = [];
export const STLW: number[] = [];

export const BOOTH = 40;
const MOST_BOOTHS = 2;

const displayWidth = (i: number, place: string) => 24 + 4 * ((7 * i + place.length) % 3);

const laidOut = { kit: null as StreetKit | null, n: -1, w: 0 };

export function stallLayout(kit: StreetKit, id: string, n: number): void {
  if (laidOut.kit === kit && laidOut.n === n && laidOut.w === W) return;
  Object.assign(laidOut, { kit, n, w: W });
  STLX.length = STLB.length = STLW.length = 0;
  const seed = strSeed(id);
  const shares: number[] = [];
  let booths = 0;
  for (let i = 0; i < n; i++) {
    const wanted = (seed + 2 * i) % 3 !== 1 || (i === n - 1 && !booths);
    const booth = booths < MOST_BOOTHS && !STLB[i - 1] && wanted;
    if (booth) booths++;
    const tall = CONFIG.LAYOUT.townStallX[i] ?? 90;
    shares.push(clamp(tall / 180 + 0.08 * (hash(seed + 3.3 * i) - 0.5), 0, 1));
    STLB.push(booth);
    STLW.push(booth ? BOOTH : displayWidth(i, id));
  }
  const board = boardGround(kit);
  STLX.push(...stallColumns(kit, STLW, shares, board));
  parkBeside(kit, [...stallSpans(), board]);
}

const AIR = 3;
/** The columns that the stalls of this frame take, with some air. */
export const stallSpans = (): Span[] => STLX.map((x, i) => [x - AIR, x + (STLW[i] || BOOTH) + AIR]);

/** Rows from a booth's roof down to where it stands. */
const BOOTH_H = 42;
/** The booths of this frame, each with its left column, first row and width. */
export const booths = (farY: number): (readonly [number, number, number])[] =>
  STLX.filter((_, i) => STLB[i]).map((x) => [x, farY - BOOTH_H, BOOTH]);

type Pair = readonly [main: string, accent: string];
const DISPG: Readonly<Record<string, readonly Pair[]>> = {
  food: [
    ['#e8dcc0', '#c8a060'],
    ['#f4ecd8', '#e88aa0'],
    ['#a8683a', '#d89a5a'],
  ],
  fish: [
    ['#a8c0d8', '#6a88a8'],
    ['#c8d8e8', '#8aa8c8'],
    ['#e8604a', '#c8402a'],
  ],
  herbs: [
    ['#5aae44', '#3e7a34'],
    ['#f4f0e6', '#8ad860'],
    ['#e8782a', '#4e8a3a'],
  ],
  parts: [
    ['#9aa0a8', '#5e626c'],
    ['#c8955a', '#8a6a3a'],
    ['#d0d4da', '#7a8088'],
  ],
  crafts: [
    ['#5a7ab8', '#8aa8d8'],
    ['#c8955a', '#e8b878'],
    ['#e88a8a', '#e8c060'],
  ],
  tea: [
    ['#3e7a34', '#d8c890'],
    ['#8a3a2a', '#d8c890'],
    ['#4a5a4a', '#8ab06a'],
  ],
};

const WOODS = ['#8a5a34', '#6a4630', '#9a6a40'];
/** The display's last row. */
const FOOT = 29;

function stand(x: Ctx, w: number, wood: string): void {
  const light = lighter(wood, 0.25);
  const legs = darker(wood, 0.35);
  x.globalAlpha = 0.25;
  R(x, 1, FOOT - 1, w - 2, 2, '#10101a');
  x.globalAlpha = 1;
  R(x, 4, FOOT - 14, w - 8, 2, wood);
  R(x, 4, FOOT - 14, w - 8, 1, light);
  for (const leg of [5, w - 6]) R(x, leg, FOOT - 12, 1, 4, legs);
  R(x, 2, FOOT - 8, w - 4, 2, wood);
  R(x, 2, FOOT - 8, w - 4, 1, light);
  for (const leg of [3, w - 4]) R(x, leg, FOOT - 6, 1, 6, legs);
}

function ware(x: Ctx, kind: string, X: number, [main, accent]: Pair): void {
  if (kind === 'fish') {
    R(x, X, FOOT - 10, 5, 2, '#d8f0ff');
    R(x, X, FOOT - 11, 4, 1, main);
    P(x, X + 4, FOOT - 11, accent);
  } else if (kind === 'tea') {
    R(x, X + 1, FOOT - 13, 3, 5, main);
    R(x, X + 1, FOOT - 13, 3, 1, accent);
  } else if (kind === 'parts') {
    ell(x, X + 2, FOOT - 10, 2, 1, main);
    P(x, X + 2, FOOT - 11, accent);
  } else {
    ell(x, X + 2, FOOT - 10, 2, 1, '#b8844e');
    R(x, X + 1, FOOT - 11, 3, 1, main);
    P(x, X + 2, FOOT - 12, accent);
  }
}

function banner(x: Ctx, colour: string): void {
  R(x, 0, 2, 1, FOOT - 2, '#6a5a4a');
  R(x, 1, 3, 4, 14, colour);
  R(x, 1, 3, 4, 1, '#f4f0e6');
  for (let r = 6; r <= 15; r += 3) P(x, 2 + (r % 2), r, '#f4f0e6');
}

function easel(x: Ctx, X: number, colour: string): void {
  line(x, X, FOOT, X + 2, FOOT - 11, '#5a4030');
  line(x, X + 5, FOOT, X + 3, FOOT - 11, '#4a3426');
  R(x, X, FOOT - 11, 6, 8, '#f4ecd8');
  R(x, X, FOOT - 11, 6, 1, '#3a2a1e');
  R(x, X + 1, FOOT - 9, 4, 2, colour);
  R(x, X + 1, FOOT - 6, 4, 1, '#8a7a6a');
}

/** A shop's goods on a stepped stand. */
export function stallDisp(kind: string, place: string, index: number): Surface {
  const w = displayWidth(index, place);
  return get(`sdisp|${kind}|${place}|${index}`, w, FOOT + 1, (x) => {
    stand(x, w, WOODS[index % 3]);
    const pairs = Object.hasOwn(DISPG, kind) ? DISPG[kind] : DISPG.food;
    for (let j = 0; 6 * j + 4 < w - 4; j++) {
      const X = 4 + 6 * j;
      ware(x, kind, X, pairs[(j + index) % 3]);
      if (X + 8 >= w - 6) continue;
      const [main, accent] = pairs[(j + index + 1) % 3];
      R(x, X + 2, FOOT - 16, 3, 2, main);
      P(x, X + 3, FOOT - 17, accent);
    }
    const cloth = NORS[(5 * index + place.length) % NORS.length];
    if (index % 2) banner(x, cloth);
    else easel(x, w - 6, cloth);
  });
}

/** Draws the laid-out stalls on the pavement before the houses. */
export function drawStalls(
  ctx: Ctx,
  stalls: readonly { id: string; kind?: string }[],
  place: string,
  farY: number,
): void {
  let booths = 0;
  for (let i = 0; i < STLX.length; i++) {
    const { id, kind } = stalls[i];
    const booth = STLB[i];
    // No two of them look alike.
    const picture = booth ? stall(kind, place, booths++) : stallDisp(kind ?? 'food', place, i);
    const top = farY - (booth ? BOOTH_H : 28);
    ctx.drawImage(picture, STLX[i], top);
    noteStall(i, STLX[i], top, picture, booth);
    if (booth) hitAdd('stall', id, STLX[i], top, BOOTH, 44);
    else hitAdd('stall', id, STLX[i], farY - 30, STLW[i], 32);
  }
}

export interface StallsAt {
  x: number[];
  booth: boolean[];
  w: number[];
  /** The districts of the last street: kind, both edges, whether it has the landmark, type. */
  dis: [kind: string, x0: number, x1: number, landmark: boolean, type: string][] | null;
  W: number;
  /** The game's column for whoever stands before each stall, beside its vendor. */
  u: number[];
}

const BESIDE = 6;

export const stallsAt = (): StallsAt => ({
  x: [...STLX],
  booth: [...STLB],
  w: [...STLW],
  dis: TWN.T?.dis.map(({ k, x0, x1, lm, type }) => [k, x0, x1, lm, type]) ?? null,
  W: laidOut.w,
  u: STLX.map((x) => ((x + BESIDE - TWN.ax0) / TWN.aw) * 180),
});

/** Their street is behind him. */
export function leaveStalls(): void {
  laidOut.kit = null;
  STLX.length = STLB.length = STLW.length = 0;
}
