// The one thing in each view of the fields below the full window's line that is worth a look: a farmhouse under its tree, a shrine in its
// grove, and on the water a landing with a boat and a lamp.
import { P, R } from '../../pixels';
import { dk, floor, min, oval, wrap } from '../brush';
import { house, roofShape } from '../houses';
import { SEGN } from '../regions';
import type { Stretch } from '../stretch';
import { stoneLantern } from '../things';
import { accentTree, cedar } from '../trees';
import { atBorder } from './border';

/** Columns that one takes up, and from one to the next: wherever the train is, nearly always a whole one is in the window. */
const WIDE = 56;
const APART = 138;
/** So many stand in each segment of land, and the first so far from its border. */
const EACH = 5;
const FIRST = 54;

const leftOf = (n: number): number => SEGN * floor(n / EACH) + FIRST + APART * wrap(n, EACH);

/** The number of the last one that begins before a place. */
function lastBefore(X: number): number {
  const segment = floor(X / SEGN);
  return EACH * segment + min(EACH - 1, floor((X - SEGN * segment - FIRST) / APART));
}

/** Whether something that stands at a place would stand in a sight, or before it. */
export function isTaken(X: number, margin = 6): boolean {
  const left = leftOf(lastBefore(X + margin));
  return X > left - margin && X < left + WIDE + margin;
}

/** Drifts lean on a house's corners. */
function drifts(L: Stretch, left: number, right: number, foot: number): void {
  for (const [cx, half] of [
    [left - 2, 6],
    [right + 2, 7],
  ]) {
    oval(L.x, cx, foot + 1, half, 3, '#c3d3e6');
    oval(L.x, cx, foot, half, 3, '#ffffff');
  }
}

function yard({ x, sp }: Stretch, sx: number, foot: number): void {
  if (sp.snow) return;
  oval(x, sx + WIDE / 2, foot, WIDE / 2 + 2, 5, sp.gD);
  oval(x, sx + WIDE / 2, foot - 1, WIDE / 2, 5, sp.g);
  for (let X = sx + 4; X < sx + WIDE - 4; X += 3) P(x, X, foot + (wrap(7 * X, 4) - 1), sp.gL);
}

function farmhouse(L: Stretch, n: number, sx: number, foot: number): void {
  const { x, sp, season } = L;
  const thatch = wrap(n, 4) === 0;
  yard(L, sx, foot);
  cedar(x, sx + 4, foot - 3, 21, undefined, sp.snow);
  cedar(x, sx + 9, foot - 4, 16, undefined, sp.snow);
  house(x, sx + 11, foot, 34, 12, thatch ? 'thatch' : 'tile', '#5a6478', L, n, sp.snow);
  accentTree(x, sx + 50, foot + 2, sp.snow ? 5 : 7, season, n);
  if (sp.snow) drifts(L, sx + 11, sx + 45, foot);
}

/** Broad enough to be seen from the train. */
function gate(x: Stretch['x'], cx: number, by: number, snowy: boolean): void {
  const top = by - 18;
  for (const X of [cx - 7, cx + 6]) {
    R(x, X, top + 3, 2, 15, '#e0402a');
    R(x, X + 1, top + 3, 1, 15, '#b02c1e');
    R(x, X, by - 1, 2, 1, '#2a2226');
  }
  R(x, cx - 8, top + 6, 18, 1, '#c8341f');
  R(x, cx - 10, top + 2, 22, 2, '#e8503a');
  R(x, cx - 11, top + 1, 24, 1, snowy ? '#ffffff' : '#2a2226');
  P(x, cx - 12, top, '#2a2226');
  P(x, cx + 13, top, '#2a2226');
}

/** A little hall among old cedars, and the gate before it. */
function shrine(L: Stretch, sx: number, foot: number): void {
  const { x, sp } = L;
  const { snow } = sp;
  yard(L, sx, foot);
  for (const [dx, h] of [
    [20, 24],
    [27, 28],
    [47, 27],
    [53, 21],
  ]) {
    cedar(x, sx + dx, foot - 2, h, '#2a4a38', snow);
  }
  const [left, w, wall] = [sx + 30, 14, 8];
  R(x, left - 1, foot - 2, w + 2, 2, '#9a968c');
  R(x, left, foot - 2 - wall, w, wall, '#8a3a2a');
  R(x, left + 4, foot - 1 - wall, 6, wall - 1, snow ? '#ffd684' : '#f0dcae');
  for (const X of [left + 4, left + 7, left + 9]) R(x, X, foot - 1 - wall, 1, wall - 1, '#5a2a20');
  L.lights.push([left + 4, foot - 1 - wall, 6, wall - 1, 'hall']);
  roofShape(x, left, w, foot - 10 - wall, 8, 3, '#46606a', { snow, L });
  // The way from the gate.
  R(x, sx + 8, foot + 1, 28, 2, snow ? '#dfe8f2' : sp.path);
  for (let X = sx + 9; X < sx + 35; X += 4) P(x, X, foot + 2, snow ? '#b8cade' : dk(sp.path, 0.2));
  gate(x, sx + 10, foot + 4, snow);
  stoneLantern(x, sx + 24, foot + 3);
  L.lights.push([sx + 23, foot - 2, 3, 2, 'lantern']);
}

const HULLS = ['#c8442e', '#2f6ab0', '#e8e4d8'];

/** Planks on posts out over the water, a lamp at their end, and a boat that lies there. */
function landing(L: Stretch, n: number, sx: number, shore: number): void {
  const { x, h, sp } = L;
  const end = min(h - 8, shore + 9);
  for (let y = shore - 3; y <= end; y++) {
    R(x, sx + 8, y, 8, 1, sp.snow ? '#f0f5fa' : y % 2 ? '#a88a62' : '#94764f');
    P(x, sx + 8, y, '#6a5038');
    P(x, sx + 15, y, '#6a5038');
  }
  R(x, sx + 8, end + 1, 8, 1, '#5a4430');
  for (const X of [sx + 8, sx + 15]) R(x, X, end + 1, 1, 3, '#4a3828');
  R(x, sx + 16, end - 13, 1, 14, '#4a4a54');
  R(x, sx + 15, end - 14, 3, 1, '#3a3a44');
  R(x, sx + 15, end - 13, 3, 2, '#fff0c0');
  L.lights.push([sx + 15, end - 13, 3, 2, 'lamp']);
  const hull = HULLS[wrap(n, HULLS.length)];
  const [left, y] = [sx + 20, end - 1];
  R(x, left, y - 4, 24, 2, hull);
  R(x, left + 1, y - 2, 22, 1, hull);
  R(x, left + 2, y - 1, 20, 2, dk(hull, 0.3));
  R(x, left + 2, y - 4, 20, 1, sp.snow ? '#ffffff' : '#6a5038');
  P(x, left - 1, y - 5, hull);
  P(x, left + 24, y - 5, hull);
  R(x, left + 13, y - 9, 7, 5, '#f4f1e6');
  R(x, left + 12, y - 10, 9, 1, sp.snow ? '#ffffff' : '#3a6a8a');
  R(x, left + 14, y - 8, 2, 2, '#4a6a86');
  R(x, left + 17, y - 8, 2, 2, '#4a6a86');
  // A rope holds it.
  R(x, sx + 16, y - 3, 4, 1, '#d8ccb0');
}

/** The n-th one along the line; `shoreAt` answers the row in which water begins, where there is any. */
export function sightAt(L: Stretch, n: number, shoreAt: (X: number, kind: string) => number | null): void {
  const sx = leftOf(n);
  if (atBorder(L, sx - 2, sx + WIDE + 2)) return;
  const kind = L.kindAt(sx);
  const shore = shoreAt(sx + 12, kind);
  const foot = min(L.h - 5, 40);
  if (shore !== null) landing(L, n, sx, shore);
  else if (wrap(n, 2)) shrine(L, sx, foot);
  else farmhouse(L, n, sx, foot);
}

/** The numbers of those that reach into the columns `from` … `to`. */
export const sightsIn = (from: number, to: number): number[] => {
  const found: number[] = [];
  for (let n = lastBefore(from); leftOf(n) < to; n++) found.push(n);
  return found;
};
