// A village: its houses in two rows, the lane between them with hedges, poles and a wayside shrine, and its people and cats.
import { hash } from '../../kit';
import { R } from '../../pixels';
import { dk, int, lt, max, min, pick } from '../brush';
import { house, shaded, wholeOn } from '../houses';
import { jizo, laundry, mailbox, pole, stoneLantern, torii, vending, wall } from '../things';
import { bamboo, persimmon, seasonTree, shrub } from '../trees';
import { farOff, inTheSun } from './air';
import { shrineHall } from './hall';
import { isOpen } from './openings';
import type { Spot } from './spot';
import { risesAt } from './step-aside';

/** What parts a house from the lane: a clipped hedge, a wall under tiles, a fence, or flowers. */
function frontage({ L, S, sx }: Spot, foot: number, w: number): void {
  const { x, sp } = L;
  const kind = hash(3.3 * S + 0.6);
  const [from, to] = [sx - 2, sx + w + 2];
  // The way in.
  const gate = sx + 3 + int((w - 10) * hash(7.9 * S));
  const run = (Y: number, rows: number, colour: string) => {
    R(x, from, Y, gate - from, rows, colour);
    R(x, gate + 5, Y, to - gate - 5, rows, colour);
  };
  if (kind < 0.42) {
    run(foot - 2, 3, sp.snow ? '#8fa9a4' : dk(sp.f[0], 0.1));
    run(foot - 2, 1, sp.snow ? '#ffffff' : lt(sp.f[0], 0.16));
  } else if (kind < 0.66) {
    run(foot - 2, 3, '#ebe4d2');
    run(foot - 3, 1, sp.snow ? '#ffffff' : '#6e7688');
    run(foot, 1, '#a39c8c');
  } else if (kind < 0.8) run(foot - 1, 2, sp.snow ? '#b9c6d4' : '#a8a294');
}

function home(at: Spot): void {
  const { L, S, sx, r, r2, yb, live } = at;
  const { x, sp, land } = L;
  const kura = r2 < 0.12;
  const kind = kura ? 'kura' : r2 < 0.12 + 0.6 * land.thatch ? 'thatch' : 'tile';
  const w = kura ? 11 : 16 + int(12 * r);
  if (isOpen(sx + w, 3)) return;
  const hWall = kura ? min(12, max(8, yb - 4)) : min(max(7, yb - 7), 8 + int(4 * r2));
  const foot = wholeOn(yb + 2, w, hWall, kind);
  // Its shadow, and bushes where no other house follows: it stands in its garden, not on a carpet.
  R(x, sx - 2, foot, w + 5, 2, shaded(sp));
  for (const dx of [0, 5]) shrub(x, sx + w + dx, foot + 1, sp.snow);
  const roof = pick(land.roof, hash(1.1 * S));
  const top = farOff(L, sx, w, foot, (own) => house(own, sx, foot, w, hWall, kind, roof, L, S, sp.snow));
  if (kura) return;
  frontage(at, foot, w);
  if (r > 0.5) live('smoke', top, r, w - 3);
  // Persimmons drying under the eaves.
  if (sp.snow && r2 > 0.5) for (let k = 0; k < 4; k++) R(x, sx + 2 + 3 * k, foot - 6, 1, 2, '#e8761a');
}

/** Columns from a garden's slot to the gap between two houses, where its tree hides neither's windows. */
const GAP = 10;

function garden({ L, S, sx, r, yb }: Spot): void {
  const { x, season } = L;
  const cx = sx + GAP;
  if (r < 0.3) persimmon(x, cx, yb + 3, 4, season, S);
  else if (r < 0.45) seasonTree(x, cx, yb + 3, 4, season, S, 'sakura');
  else if (r < 0.55) laundry(x, sx - 3, yb + 2);
  else if (r < 0.62) vending(x, sx, yb + 3, L);
  else if (r < 0.68 && L.land.bamboo) bamboo(x, cx, yb + 3, 13, S, L.sp.snow);
}

/** A wayside shrine behind its gate. */
function hokora(at: Spot): void {
  const { L, sx, laneY } = at;
  const { x } = L;
  shrineHall(at, sx + 9, laneY - 6, 7, 5, 3, 1);
  torii(x, sx, laneY, 8);
  stoneLantern(x, sx - 5, laneY);
  L.lights.push([sx - 6, laneY - 5, 2, 2, 'lantern']);
}

function laneEdge({ L, sx, r, laneY }: Spot): void {
  if (r >= 0.5) {
    wall(L.x, sx, laneY, 6, 2, '#a8a294');
    return;
  }
  const [light, dark] = L.sp.snow ? ['#ffffff', '#e8eef6'] : ['#4e8a44', '#3e7a3a'];
  for (let i = 0; i < 6; i++) R(L.x, sx + i, laneY - 2, 1, 2, i % 2 ? dark : light);
}

/** Now and then a house stands between the lane and the line. */
const hasFrontHouse = (S: number, r: number) => S % 10 === 6 && r < 0.45;

/** Whether one reaches into the slots around a place, where a tree would stand before its wall. */
function byFrontHouse(S: number): boolean {
  for (let at = S - 6; at <= S + 4; at++) if (hasFrontHouse(at, hash(1.913 * at + 7.7))) return true;
  return false;
}

export function villageSlot(at: Spot): void {
  const { L, S, sx, r, r2, yf, laneY, live } = at;
  const { x, season, sp, land } = L;
  if (S % 4 === 0 && r < 0.88) home(at);
  if (S % 4 === 2) garden(at);
  if (S % 3 === 1 && r2 < 0.55) laneEdge(at);
  if (hasFrontHouse(S, r) && yf - laneY > 10 && !isOpen(sx + 24)) {
    const kind = r2 < 0.2 ? 'kura' : 'tile';
    const w = 14 + int(10 * r2);
    R(x, sx - 2, yf - 1, w + 4, 1, shaded(sp));
    const roof = pick(land.roof, r2);
    inTheSun(L, sx, w, yf - 1, (own) => house(own, sx, yf - 1, w, 7 + int(3 * r), kind, roof, L, S + 77, sp.snow));
    risesAt(L, sx - 2, sx + w + 2, yf - 1, 20);
  } else if (S % 10 === 8 && r < 0.4 && yf - laneY > 8 && !byFrontHouse(S)) {
    persimmon(x, sx, yf - 1, 4, season, S);
    risesAt(L, sx - 6, sx + 6, yf - 1, 14);
  }
  if (S % 21 === 9) {
    pole(x, sx, laneY, 16);
    L.lights.push([sx - 1, laneY - 15, 3, 1, 'lamp']);
  }
  if (S % 25 === 3) mailbox(x, sx, laneY);
  if (S % 31 === 14 && r2 < 0.5) hokora(at);
  if (S % 27 === 20) jizo(x, sx, laneY + 1);
  if (S % 15 === 6 && r > 0.6) live('walker', laneY + 1, r2);
  if (S % 33 === 17) live('cat', laneY + 1, r);
}
