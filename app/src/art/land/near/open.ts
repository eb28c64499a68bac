// What stands out in the open between the houses and the line: a few trees or stacks together, the larger the nearer. They lead the eye
// into the fields, and are most of what winter has to show there.
import { hash } from '../../kit';
import { abs, floor, int, wrap } from '../brush';
import { strawStack } from '../things';
import { accentTree, camellia, persimmon, seasonTree } from '../trees';
import { isOpen } from './openings';
import type { Spot } from './spot';
import { risesAt } from './step-aside';
import { byFrontHouse } from './village';

/** Slots from one group to the next, and rows that one row of groups takes up. */
const APART = 13;
const DEPTH = 26;

function group({ L, S, sx, kind }: Spot, by: number, near: number, q: number): void {
  const { x, season, sp } = L;
  const size = 3 + int(2.9 * near);
  risesAt(L, sx - size - 1, sx + (sp.snow ? 3 * size : size) + 1, by, 3 * size + 3);
  if (q < 0.36 && sp.snow && kind !== 'city_edge') {
    for (let i = 0; i < 3; i++) strawStack(x, sx + (size + 6) * i, by - (i & 1), 4 + size, true);
  } else if (q < 0.7 && sp.snow) {
    camellia(x, sx, by, size, S);
    camellia(x, sx + 2 * size + 1, by + 1, size - 1, S + 3);
  } else if (q < 0.5 || sp.snow) persimmon(x, sx, by, size + 1, season, S);
  else if (q < 0.8) accentTree(x, sx, by, size, season, S);
  else seasonTree(x, sx, by, size, season, S, 'any');
}

/** Shrines and waterfalls stand in every so manieth slot. */
const isFree = (S: number) => abs(wrap(S, 27) - 13) > 4 && abs(wrap(S, 41) - 20) > 3;

/** Before a dark wood or a slope stands now and then a tree in the season's colour. */
export function beforeTheWood({ L, S, sx, r, r2, yf }: Spot): void {
  // Two or three together, then none for a while.
  if (wrap(S, 8) !== 3 || r > 0.8 || hash(1.7 * floor(S / 24)) < 0.5 || !isFree(S)) return;
  accentTree(L.x, sx, yf - 1, 4 + int(2 * r2), L.season, S);
  risesAt(L, sx - 6, sx + 6, yf - 1, 16);
}

/** The open rows of each kind of land, and how many of its places are taken. Few trees shade the rice. */
function openRows({ kind, yb, yf, laneY, r0 }: Spot): [from: number, to: number, share: number] {
  if (kind === 'rice') return [yb + 6, yf, 0.45];
  if (kind === 'village') return [laneY + 6, yf, 0.5];
  // A wall stands between a town and the line.
  if (kind === 'city_edge') return [laneY + 6, yf - 6, 0.6];
  return kind === 'river' ? [yb + 7, r0 - 3, 0.7] : [0, 0, 0];
}

export function inTheOpen(at: Spot): void {
  const { S } = at;
  const [from, to, share] = openRows(at);
  const lanes = Math.ceil((to - from) / DEPTH);
  for (let lane = 0; lane < lanes; lane++) {
    if (wrap(S - 5 * lane, APART) !== 4) continue;
    const [there, where, what] = [hash(2.3 * S + lane), hash(4.7 * S + lane), hash(8.9 * S + lane)];
    if (there > share) continue;
    const near = (lane + 0.3 + 0.65 * where) / lanes;
    const sx = at.sx - int(34 * hash(6.1 * S + lane));
    if (isOpen(sx, 12) || (at.kind === 'village' && byFrontHouse(floor(sx / 6)))) continue;
    group({ ...at, sx }, from + int(near * (to - from - 1)), near, what);
  }
}
