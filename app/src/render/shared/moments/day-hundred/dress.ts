// How the whole station is dressed on its great day: strings with pennants, the curtain, food stalls, and the tower with its drum. All of
// it stands still, so it is painted once for each layout of the station.
import { round } from '../../../../art/kit';
import { text } from '../../../../art/label';
import { ell, line, P, R } from '../../../../art/pixels';
import { type Ctx, Surface } from '../../../../art/surface';
import { mapX } from '../../metrics';
import type { StationRows } from '../../station/layout';
import { yataiArt } from '../festival/evening';

export { round } from '../../../../art/kit';

export interface Dress {
  /** Posts and strings, which hang behind the tower; and what stands on the ground. */
  strings: Surface;
  ground: Surface;
  /** The column at which both begin, and the first row of each. */
  left: number;
  top: number;
  groundTop: number;
  /** Hooks of the paper lanterns: column, row … */
  hooks: number[];
  /** Ends of the curtain. */
  from: number;
  to: number;
  /** Middle and top of the tower. */
  tower: readonly [x: number, y: number];
  /** What shines besides the lanterns: column, row … */
  lights: number[];
}

const SPAN = 96;
const PENNANTS = ['#2a6ad0', '#f4f0e6', '#e8a830', '#c83a2e', '#4a3a6a'];
const WOOD = '#6a4a2e';
const MARGIN = 8;

/** Both strings, column by column. Answers where lanterns hang. */
function strings(x: Ctx, x0: number, x1: number, row: number, ground: number): number[] {
  const hooks: number[] = [];
  for (let X = x0; X <= x1; X += SPAN) {
    R(x, X, row - 2, 2, ground - row + 3, WOOD);
    R(x, X - 1, row - 3, 4, 1, '#4a3424');
  }
  for (let X = x0; X < x1; X++) {
    const at = X - x0;
    const u = (at % SPAN) / SPAN;
    const y = row + round(24 * u * (1 - u));
    const lower = y + 9 + round(12 * u * (1 - u));
    P(x, X, y, '#2a2226');
    P(x, X, lower, '#3a3036');
    if (at % 12 === 6) hooks.push(X, y + 1);
    if (at % 6 !== 3) continue;
    const colour = PENNANTS[Math.floor(at / 6) % PENNANTS.length];
    R(x, X - 1, lower + 1, 3, 1, colour);
    P(x, X, lower + 2, colour);
  }
  return hooks;
}

/** Red first. */
function stripes(x: Ctx, from: number, to: number, y: number, h: number): void {
  for (let X = from; X < to; X += 4) R(x, X, y, Math.min(4, to - X), h, ((X - from) / 4) % 2 ? '#f4f0e6' : '#c8343e');
}

/** What a stall sells: dumplings, shaved ice, or a game of goldfish. */
function yataiSign(x: Ctx, X: number, Y: number, kind: number): void {
  R(x, X, Y, 12, 5, kind === 1 ? '#ffffff' : '#f4efe2');
  if (kind === 0) for (const ball of [3, 6, 9]) ell(x, X + ball, Y + 2, 1, 1, '#a8642a');
  else if (kind === 1) {
    R(x, X + 1, Y + 1, 5, 3, '#3a6ad8');
    R(x, X + 6, Y + 1, 5, 3, '#e83a3a');
    P(x, X + 2, Y + 1, '#ffffff');
  } else {
    ell(x, X + 4, Y + 2, 2, 1, '#e8502a');
    P(x, X + 1, Y + 1, '#e8502a');
    P(x, X + 1, Y + 3, '#e8502a');
    R(x, X + 8, Y + 2, 2, 1, '#f08a3a');
    P(x, X + 10, Y + 1, '#f08a3a');
  }
}

function stall(x: Ctx, X: number, ground: number, kind: number, lights: number[]): void {
  const { c, ax } = yataiArt();
  x.drawImage(c, X - ax, ground - c.height + 1);
  yataiSign(x, X - 6, ground - 16, kind);
  lights.push(X, ground - 14);
  if (kind !== 2) return;
  ell(x, X, ground - 6, 4, 1, '#4a8ad8');
  P(x, X - 1, ground - 6, '#e8502a');
  P(x, X + 2, ground - 6, '#f08a3a');
}

function tower(x: Ctx, gx: number, top: number, ground: number): void {
  for (const leg of [gx - 14, gx + 12]) R(x, leg, top + 8, 2, ground - top - 8, WOOD);
  line(x, gx - 13, ground - 1, gx + 12, top + 12, '#5a3e28');
  line(x, gx + 13, ground - 1, gx - 12, top + 12, '#5a3e28');
  R(x, gx - 16, top + 8, 32, 3, '#7a5a34');
  R(x, gx - 16, top + 8, 32, 1, '#a88050');
  stripes(x, gx - 16, gx + 16, top + 11, 4);
  for (let r = 0; r < 4; r++) R(x, gx - 15 + r, top + 4 - r, 30 - 2 * r, 1, r % 2 ? '#5a5e6a' : '#4a4e5a');
  ell(x, gx, top + 5, 4, 3, '#8a4a2a');
  ell(x, gx, top + 5, 3, 2, '#e8dcc0');
  P(x, gx, top + 5, '#c8343e');
  R(x, gx - 9, top + 16, 19, 8, '#f8f4ea');
  R(x, gx - 9, top + 16, 19, 1, '#c8343e');
  R(x, gx - 9, top + 23, 19, 1, '#c8343e');
  text(x, '100', gx - 5, top + 18, '#c8343e');
}

function make({ plat, front, f0, H }: StationRows): Dress {
  const [x0, x1] = [round(mapX(-8)), round(mapX(188))];
  const [from, to] = [round(mapX(4)), round(mapX(176))];
  const row = Math.max(5, plat - 38);
  const left = x0 - MARGIN;
  const top = row - 3;
  const width = x1 - x0 + 2 * MARGIN;
  const hung = new Surface(width, f0 - top + 1);
  const x = hung.getContext();
  x.translate(-left, -top);
  const hooks = strings(x, x0, x1, row, f0);

  const [gx, gtop] = [round(mapX(96)), f0 - Math.min(34, f0 - 4)];
  const groundTop = Math.min(gtop, f0 - 18);
  const stands = new Surface(width, H - groundTop);
  const g = stands.getContext();
  g.translate(-left, -groundTop);
  // Below the edge of the platform, where the enlarged strip ends: else its black hem alone would be left there.
  stripes(g, from, to, front, Math.min(4, H - front));
  R(g, from, front, to - from, 1, '#2a2226');
  const lights: number[] = [];
  for (const [kind, place] of [8, 40, 158].entries()) stall(g, round(mapX(place)), f0, kind, lights);
  tower(g, gx, gtop, f0);
  lights.push(gx, gtop + 6);
  return { strings: hung, ground: stands, left, top, groundTop, hooks, from, to, tower: [gx, gtop], lights };
}

let dress: Dress | null = null;
const madeFor = { a: 0, b: 0, H: 0 };

/** The same as long as the station is laid out the same. */
export function dressFor(rows: StationRows): Dress {
  const [a, b] = [mapX(0), mapX(180)];
  if (dress && madeFor.a === a && madeFor.b === b && madeFor.H === rows.H) return dress;
  Object.assign(madeFor, { a, b, H: rows.H });
  dress = make(rows);
  return dress;
}
