// The edge of a town: blocks of flats, a convenience store, tidy houses, and the wall or fence between them and the track.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { floor, int, min, wrap } from '../brush';
import { fenceRun } from '../fences';
import { house } from '../houses';
import { pole, vending, WASHING } from '../things';
import { farOff } from './air';
import { isOpen } from './openings';
import type { Spot } from './spot';

function flats(x: Ctx, { L, sx, yb }: Spot): void {
  // The height gives way in a low band so that the roof's edge stays in sight: yb 20 gives 21 rows
  // with the top at row 1, and from yb 25 on it is the full 26.
  const h = min(yb + 1, 26);
  const top = yb + 2 - h;
  R(x, sx, top, 30, h, '#d8d4c8');
  R(x, sx, top, 30, 1, '#eeeae0');
  R(x, sx + 29, top, 1, h, '#b8b4a8');
  for (let floorY = top + 2; floorY < yb - 1; floorY += 4) {
    R(x, sx + 1, floorY + 2, 28, 1, '#a8a49a');
    for (let X = sx + 2; X < sx + 28; X += 4) {
      R(x, X, floorY, 2, 2, '#5a6a7a');
      // Each window notes its light with the same column, row and size, so the two must change
      // together.
      L.lights.push([X, floorY, 2, 2, 'apt']);
    }
  }
  L.roofs.push([sx, top, 30]);
}

const BANDS = ['#3a9a5a', '#e85a3a', '#3a6ad8'];

const GOODS = ['#e85a4a', '#f4c63c', '#5aa85a', '#f2f2ee', '#4a8ad0', '#f0943a'];

function konbini(x: Ctx, { L, S, sx, yb }: Spot): void {
  const colour = BANDS[wrap(floor(S / 4), 3)];
  R(x, sx, yb - 8, 24, 11, '#f2f0e8');
  R(x, sx - 1, yb - 9, 26, 1, '#5a5e6a');
  R(x, sx, yb - 8, 24, 3, colour);
  R(x, sx + 8, yb - 7, 8, 1, '#ffffff');
  // Shelves behind the pane, and the door.
  R(x, sx + 2, yb - 4, 20, 6, '#ffe9b4');
  // Steps of 5 through six colours meet every one before any returns, so neighbours always differ.
  // The goods end at sx + 16, short of the door.
  for (let i = 0; i < 14; i++) P(x, sx + 3 + i, yb - 2 + 2 * (i & 1), GOODS[wrap(i * 5 + S, GOODS.length)]);
  R(x, sx + 18, yb - 4, 4, 7, '#8ab4c8');
  R(x, sx + 18, yb - 4, 1, 7, '#4a5a6a');
  L.lights.push([sx + 2, yb - 4, 20, 6, 'konbini']);
  L.roofs.push([sx, yb - 8, 24]);
}

/**
 * townHouse picks with a literal 6, so that number must follow the length of this list.
 */
const ROOFS = ['#5c6478', '#6a6e78', '#8a5a4a', '#3e5a6e', '#7a4e3e', '#4e5a4a'];

function townHouse(x: Ctx, { L, S, sx, r, r2, yb }: Spot): void {
  const { sp } = L;
  const w = 12 + int(9 * r);
  const high = r2 > 0.55;
  // Higher, it would lose its roof at the band's upper edge.
  const foot = yb + 4;
  // The second bound leaves room for the roof, which grows with the width: yb 14 and w 20 allow 10
  // rows, even where 14 are wished.
  const hWall = min(high ? 12 + int(3 * r2) : 8 + int(3 * r2), foot - 3 - int(0.26 * w));
  const top = house(x, sx, foot, w, hWall, 'tile', ROOFS[int(6 * hash(3.9 * S))], L, S, sp.snow);
  if (!sp.snow && hash(6.7 * S) < 0.3) {
    R(x, sx + 2, top + 2, w - 4, 2, '#2a3a5a');
    for (let X = sx + 3; X < sx + w - 2; X += 3) P(x, X, top + 2, '#5a7aa8');
  }
  if (!high || w <= 13 || hash(2.9 * S) >= 0.6) return;
  R(x, sx + 2, foot - 9, w - 4, 1, '#c8ccd0');
  // The mask gives four pieces in a row four different entries, and holds for slots below zero
  // too.
  for (let k = 0; k < 4; k++) R(x, sx + 3 + 2 * k, foot - 8, 1, 2 + (k & 1), WASHING[(k + S) & 3]);
}

/** What keeps the trains' noise out: in runs of 66 columns. */
function trackWall({ L, sx, yf }: Spot): void {
  const { x, sp } = L;
  const foot = yf - 1;
  // The hash sees only the number of the run, so its eleven slots agree on one kind.
  const kind = hash(2.77 * floor(sx / 66) + 0.3);
  if (kind < 0.4) {
    R(x, sx, foot - 5, 6, 5, '#a9adaf');
    R(x, sx, foot - 5, 6, 1, '#c2c5c6');
    R(x, sx, foot - 5, 1, 5, '#a2a6aa');
    if (sp.snow) return;
    // Green falls on every fifth column, 1 to 3 rows above the foot: column 10 gets it at foot -
    // 3.
    for (let q = sx; q < sx + 6; q++) if ((3 * q) % 5 === 0) P(x, q, foot - 1 - wrap(floor(q / 2), 3), '#4a8a3a');
  } else if (kind < 0.68) {
    // Two wires from post to post: a mesh would flicker as it passes.
    R(x, sx, foot - 6, 1, 6, '#7e868c');
    for (const y of [6, 3]) R(x, sx + 1, foot - y, 5, 1, y === 6 ? '#a4aab0' : '#a4aab080');
  } else if (kind < 0.9) fenceRun(x, sx, sx + 6, foot, 'hedge', sp.snow);
  else if (wrap(sx, 66) < 6) {
    R(x, sx, foot - 6, 1, 6, '#8a8e94');
    R(x, sx + 5, foot - 6, 1, 6, '#8a8e94');
  }
}

export function citySlot(at: Spot): void {
  const { L, S, sx, r, r2, yb, laneY } = at;
  // Nor does one reach into an opening.
  if (S % 3 === 0 && r < 0.9 && !isOpen(sx + 18)) {
    // The order matters where slots suit both: slot 12 has flats at r2 0.1, a konbini at 0.25 and
    // a house from 0.3 on. Slot 15 suits neither and always gets a house.
    const building = r2 < 0.18 && S % 6 === 0 ? flats : r2 < 0.3 && S % 9 === 3 ? konbini : townHouse;
    // All are handed over as 30 columns wide, the width of the flats, which none exceeds.
    farOff(L, sx, 30, yb + 4, (own) => building(own, at));
  }
  if (S % 7 === 4) {
    pole(L.x, sx, yb + 6, 18);
    L.lights.push([sx - 1, yb - 11, 3, 1, 'lamp']);
  }
  if (S % 10 === 1 && r2 < 0.4) vending(L.x, sx + 2, laneY, L);
  // Drawn last, the wall stands before the slot's houses, and it needs no building there.
  trackWall(at);
}
