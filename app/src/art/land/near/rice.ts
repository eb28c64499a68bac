// Farmhouses, trees, racks and shrines among the paddies, and who lives there.
import { hash } from '../../kit';
import { R } from '../../pixels';
import { int, max, min, pick, wrap } from '../brush';
import { house, shaded, wholeOn } from '../houses';
import { hazeRack, pole, scarecrow, stoneLantern, torii } from '../things';
import { bamboo, cedar, persimmon, seasonTree } from '../trees';
import { farOff } from './air';
import { shrineHall } from './hall';
import { firsOf } from './mountains';
import { isOpen } from './openings';
import type { Spot } from './spot';
import { risesAt } from './step-aside';

const FARMS = 9;
const farmWidth = (r: number) => 18 + int(10 * r);
/**
 * Only the left column of a slot is tested against openings before it is filled, so a farm tests
 * its right edge here, with 6 columns to spare. The same r sets width and presence: below 0.55 a
 * farm is 18 to 23 columns wide.
 */
const hasFarm = (S: number, r: number) => wrap(S, FARMS) === 0 && r < 0.55 && !isOpen(6 * S + farmWidth(r), 6);

function farmhouse({ L, S, sx, r, r2, yb }: Spot): void {
  const { x, sp, season, land } = L;
  const w = farmWidth(r);
  // Walls are 8 to 10 rows, less in a low band but never under 7: with yb 16 and r2 0.9, the
  // wished 10 becomes 8.
  const hWall = min(max(7, yb - 8), 8 + int(3 * r2));
  const kind = r2 < land.thatch ? 'thatch' : 'tile';
  const foot = wholeOn(yb + 1, w, hWall, kind);
  const roof = pick(land.roof, hash(1.1 * S));
  R(x, sx - 3, foot, w + 6, 1, shaded(sp));
  farOff(L, sx, w, foot, (own) => house(own, sx, foot, w, hWall, kind, roof, L, S, sp.snow));
  if (r2 > 0.5) persimmon(x, sx + w + 5, yb + 1, 4, season, S);
}

/** On the fields' far edge. Farmhouses are painted over it: before their walls it would hide them. */
export function fieldTree({ L, S, sx, r, r2, yb }: Spot): void {
  // Slot 9 suits both a tree and a farm, and there the farm wins.
  if (S % 4 !== 1 || r >= 0.6 || hasFarm(S, r)) return;
  const { x, sp, season, land } = L;
  if (land.bamboo && r2 < 0.3) bamboo(x, sx, yb + 2, 14, S, sp.snow);
  else if (r2 < 0.55) cedar(x, sx, yb + 2, 12 + int(8 * r), firsOf(sp), sp.snow);
  else seasonTree(x, sx, yb + 2, 4 + int(3 * r2), season, S, r2 > 0.8 ? 'sakura' : 'any');
}

/** Where a shrine stands that would else be before a farmhouse's wall. */
function besideFarm(S: number, sx: number): number {
  const at = S - wrap(S, FARMS);
  // This must stay the same formula as r in spotAt, or the farm looked for is not the one drawn.
  // For S 11 the farm's slot is 9; with r 0.25 it is 20 columns wide, so the shrine moves from
  // column 66 to 83.
  const r = hash(1.913 * at + 7.7);
  return hasFarm(at, r) ? max(sx, 6 * at + farmWidth(r) + 9) : sx;
}

function fieldShrine(at: Spot): void {
  const { L, S, yb } = at;
  const sx = besideFarm(S, at.sx);
  torii(L.x, sx, yb + 3, 7, '#d8402a');
  shrineHall(at, sx + 5, yb - 2, 6, 5, 3, 1);
  stoneLantern(L.x, sx - 6, yb + 3);
  L.lights.push([sx - 7, yb - 2, 2, 2, 'lantern']);
}

export function riceSlot(at: Spot): void {
  const { L, S, sx, r, r2, yb, yf, live } = at;
  const { x, season, region } = L;
  const winter = L.sp.snow;
  if (hasFarm(S, r)) farmhouse(at);
  if (S % 23 === 5) pole(x, sx, yb + 3, 14);
  if (season === 'autumn' && S % 13 === 3 && r > 0.4) {
    hazeRack(x, sx, yf - 2 - int(4 * r2), 14, season);
    // The foot repeats the rack's own, so that stepAside keeps people and animals from standing in
    // it.
    risesAt(L, sx - 1, sx + 15, yf - 2 - int(4 * r2), 9);
  }
  if (!winter && S % 43 === 8 && r > 0.5) {
    const foot = yb + 8 + int(4 * r2);
    scarecrow(x, sx, foot);
    live('scarecrow', foot, r);
  }
  if (S % 29 === 11) fieldShrine(at);
  if (S % 11 === 2 && r < 0.6) {
    const cranes = winter && (region === 'hokuriku' || region === 'local');
    // In a band more than 10 rows deep the bird stays between yb + 6 and yf - 5.
    live(cranes ? 'crane' : 'heron', yb + 6 + int(r2 * (yf - yb - 10)), r);
  }
  // Never alone: a few straw hats together are seen from afar.
  if (!winter && S % 53 === 7 && r2 < 0.6) {
    const foot = yb + 8 + int(r * (yf - yb - 12));
    // Eleven columns apart is just the room that step-aside gives a farmer, 5 to the left and 6 to
    // the right.
    for (let i = 0; i < 3; i++) live('farmer', foot + (i & 1), i ? hash(3.3 * S + i) : r2, 11 * i);
  }
}
