// What stands on the ground below the strip's line, slot by slot: fences, sheds and farmhouses, the undergrowth of woods, boats'
// company on the shore, parked cars, and the furniture of the road.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { abs, dk, floor, lt, max, min, pick, round, wrap } from '../brush';
import { busStop, curveMirror, type FenceKind, fenceRun, shedAt } from '../fences';
import { house } from '../houses';
import type { Stretch } from '../stretch';
import { hazeRack, jizo, mailbox, rock, scarecrow, vending } from '../things';
import { bamboo, cedar, seasonTree } from '../trees';
import type { LifeKind } from '../types';
import { bush, shrubs, slotChance } from './bushes';
import { parkingDepth, wallDepth } from './geo';
import type { Ground } from './ground';

/**
 * One slot of six columns, as every painter below gets it. `r` and `r2` are two separate chances
 * that depend on `S` alone, so that two chunks which both reach a slot put the same things there.
 */
interface Spot {
  L: Stretch;
  S: number;
  sx: number;
  kind: string;
  r: number;
  r2: number;
  ground: Ground;
  /** Rows from the plots' top to the band's end. */
  room: number;
  live(kind: LifeKind, y: number, a: number): void;
}

const FENCES: readonly FenceKind[] = ['bamboo', 'wire', 'hedge', 'block'];

function homestead({ L, S, sx, r, r2, room, ground: { py } }: Spot): void {
  const { x, h, sp, land } = L;
  if (room > 14 && S % 17 === 8 && r < 0.7) shedAt(x, sx, min(h - 1, py + 12), 12, 7, sp.snow);
  if (room <= 22 || S % 31 !== 15) return;
  const kind = r2 < 0.15 ? 'kura' : 'tile';
  // A low window cuts the last rows off.
  house(x, sx, min(h, py + 34), 30 + floor(12 * r), min(14, room - 12), kind, pick(land.roof, r2), L, S + 191, sp.snow);
}

function gardens(at: Spot): void {
  const { L, S, sx, kind, r, r2, room, live } = at;
  const { x, season, sp } = L;
  const { py } = at.ground;
  if (room > 8 && S % 9 === 4 && r < 0.6) {
    // The one chance gives both length and kind: 0.6 makes 18 + 14 columns of hedge.
    fenceRun(x, sx, sx + 18 + floor(24 * r2), py + 7, FENCES[floor(4 * r2)], sp.snow);
  }
  if (kind === 'village') homestead(at);
  if (room > 10 && S % 23 === 11 && !sp.snow)
    seasonTree(x, sx, py + 9, 4 + floor(2 * r2), season, S, r > 0.6 ? 'momiji' : 'any');
  // The house stands in slot 15 of each 31. Remainders 11 to 21 are kept free of figures and
  // racks, even where the plots are too shallow for a house.
  const byHouse = kind === 'village' && abs(wrap(S, 31) - 16) < 6;
  if (room > 10 && S % 23 === 5 && r < 0.6 && !byHouse) {
    live(sp.snow ? 'crane' : r2 < 0.5 ? 'heron' : 'farmer', py + 6 + floor(r * max(1, room - 8)), r2);
  }
  if (season === 'autumn' && room > 12 && S % 19 === 7 && r > 0.4 && !byHouse) hazeRack(x, sx, py + 11, 16, season);
  if (room > 6 && S % 29 === 10) jizo(x, sx, py + 5);
  if (!sp.snow && room > 9 && S % 41 === 21) scarecrow(x, sx, py + 10);
}

function woods(at: Spot): void {
  const { L, S, sx, r, r2, room, live } = at;
  const { x, h, sp } = L;
  const { py } = at.ground;
  if (room > 4) shrubs(L, S, py);
  if (room > 10 && S % 5 === 2) {
    const high = 12 + floor(10 * r);
    // Bamboo grows only where the land has it, and then in half of these slots, with cedars in
    // three of ten. Elsewhere cedars take eight of ten. Heights run from 12 to 21, capped by the
    // band.
    if (L.land.bamboo && r2 < 0.5) bamboo(x, sx, h, min(h - 2, high), S, sp.snow);
    else if (r2 < 0.8) cedar(x, sx, h, min(h - 1, high), r < 0.5 ? '#2e4a34' : '#36543a', sp.snow);
  }
  if (room > 8 && S % 13 === 9) {
    // With `r2` below 1 the stone's row is never lower than `h - 4`: 20 rows and a chance of 0.5
    // put it on `py + 11`.
    const cy = py + 5 + floor(r2 * max(1, room - 8));
    rock(x, sx, cy, 3, '#7a7870');
    P(x, sx - 1, cy - 2, '#5e7a46');
    R(x, sx - 2, cy - 1, 2, 1, '#5e7a46');
  }
  if (room > 6 && S % 19 === 6) {
    jizo(x, sx, py + 6);
    R(x, sx + 4, py + 4, 6, 2, '#8a867c');
  }
  if (S % 23 === 12 && r > 0.4) live(r2 < 0.5 ? 'tanuki' : 'fox', min(h - 2, py + 5), r);
}

function riverside({ L, S, sx, r, r2, room, live, ground: { py } }: Spot): void {
  const { x, sp, season } = L;
  if (!sp.snow && S % 5 === 1) {
    const reed = season === 'autumn' ? '#c8b070' : '#6a9a3a';
    for (let k = 0; k < 3; k++) R(x, sx + 2 * k, py - 1 + (k & 1), 1, 3, reed);
  }
  if (room > 6 && S % 7 === 3) rock(x, sx, py + 4 + floor(r * max(1, room - 6)), 2 + floor(2 * r2), '#8e8a84');
  if (room > 8 && S % 17 === 8) live('heron', py + 6 + floor(r * max(1, room - 8)), r2);
  if (room > 6 && S % 27 === 13) live('fisher', py + 3, r);
}

function seaside({ L, S, sx, r, room, live, ground: { py } }: Spot): void {
  const foot = py + wallDepth(room);
  if (room > 6 && S % 4 === 1) {
    R(L.x, sx, foot, 4, 2, '#c4c0b6');
    P(L.x, sx + 1, foot - 1, '#d8d4ca');
    P(L.x, sx, foot, '#d8d4ca');
    P(L.x, sx + 3, foot + 1, '#8e8a80');
    P(L.x, sx, foot + 1, '#9a968c');
  }
  // The surf line of `shore` swings about `foot + 2`, so that the foam lies on or close to it. The
  // last value is a plain 6 here, not a chance as for the other figures.
  if (S % 6 === 2) live('foam', foot + 2, 6);
  if (room > 10 && S % 19 === 5) live('gull', py + 2, r);
}

const CARS = ['#e8e8ec', '#c8343e', '#3a5a8a', '#2a2a30'];

/** In some slots one stands, seen from above, with the sun on its far side; in winter it has stood there since the snow fell. */
export function parkedCar({ x, sp }: Stretch, S: number, X: number, y: number): void {
  const r = slotChance(S);
  // The limit of 0.75 also keeps the index below in range: 5 * 0.74 gives 3, the last of the four
  // colours.
  if (S % 4 !== 2 || r >= 0.75) return;
  const colour = CARS[floor(5 * r)];
  // The dark block reaches a row beyond the body on either side, so that it shows as tyres once
  // the body lies on it.
  R(x, X + 1, y - 1, 7, 6, '#2c2c34');
  R(x, X + 1, y + 5, 9, 1, '#5c5b5a');
  R(x, X, y, 9, 4, colour);
  R(x, X + 1, y, 7, 1, lt(colour, 0.3));
  R(x, X, y + 3, 9, 1, dk(colour, 0.3));
  R(x, X + 6, y + 1, 1, 2, '#8aa8bc');
  R(x, X + 1, y + 1, 1, 2, '#8aa8bc');
  if (sp.snow) R(x, X + 2, y, 4, 3, '#ffffff');
  P(x, X + 8, y + 1, '#fff0c0');
}

function parking({ L, S, sx, room, ground: { py } }: Spot): void {
  const { x, h, sp } = L;
  if (room > 8) parkedCar(L, S, sx, py + 3);
  const curb = py + parkingDepth(room);
  if (curb + 5 >= h) return;
  // Each slot fences just its own six columns. The kind is drawn by 132 columns, or 22 slots, else
  // hedge and wall would change from slot to slot.
  fenceRun(x, sx, sx + 6, curb + 5, hash(3.7 * floor(sx / 132)) < 0.55 ? 'hedge' : 'block', sp.snow);
}

const SETTLED = new Set(['village', 'rice', 'city_edge']);

function roadside({ L, S, sx, kind, r, r2, live, ground: { ry } }: Spot): void {
  const { x } = L;
  const verge = ry - 1;
  // In a low band posts are shorter, or their heads would be cut off.
  if (S % 37 === 14) vending(x, sx, verge, L);
  else if (S % 43 === 27) curveMirror(x, sx, verge, min(13, verge - 2));
  else if (S % 61 === 33 && SETTLED.has(kind)) {
    const h = min(12, verge - 2);
    busStop(x, sx, verge, h);
    L.lights.push([sx - 1, verge - h - 2, 3, 2, 'lamp']);
  } else if (S % 47 === 19) mailbox(x, sx, verge);
  else if (S % 53 === 40) {
    const h = min(14, verge - 1);
    // The post leaves a row for its arm: from a verge on row 7 it is 6 high, and the arm lies in
    // row 0.
    R(x, sx, verge - h, 1, h, '#9a9aa2');
    R(x, sx, verge - h - 1, 4, 1, '#6a6a72');
    L.lights.push([sx + 1, verge - h, 2, 1, 'lamp']);
  }
  if (S % 17 === 6 && r > 0.45) live('walker', verge, r2);
  if (S % 39 === 20 && r < 0.5) live(r2 < 0.5 ? 'cat' : 'dog', verge, r);
}

const SLOTS: Readonly<Record<string, ((at: Spot) => void) | undefined>> = {
  rice: gardens,
  village: gardens,
  forest: woods,
  mountain: woods,
  river: riverside,
  coast: seaside,
  city_edge: parking,
};

export function underSlot(L: Stretch, S: number, ground: Ground): void {
  const sx = 6 * S;
  const at: Spot = {
    L,
    S,
    sx,
    ground,
    kind: L.kindAt(sx),
    r: slotChance(S),
    r2: hash(4.43 * S + 2.2),
    room: L.h - ground.py,
    // Figures go into `dyn` counted from the chunk's left edge, whereas the painters draw at the
    // strip's own columns.
    live: (kind, y, a) => L.dyn.push([kind, sx - L.ox, y, a]),
  };
  // A kind without an entry leaves the plots bare of objects, but the roadside is still furnished.
  SLOTS[at.kind]?.(at);
  if (ground.ry >= 0) roadside(at);
}

/** Bushes, and now and then a tree, where the land changes. */
export function underSeam(L: Stretch, s: number, ground: Ground): void {
  const { x, h, sp, season } = L;
  const bx = s * L.segW;
  // Odd columns of bushes start two rows lower. With 12 columns at most from `k` and 8 from
  // `aside` no bush is centred further than 20 from the seam, well within the margin of 40 that
  // underBuild paints.
  for (let k = -4; k <= 4; k++) {
    for (let y = ground.py + 3 + 2 * (k & 1); y < h + 3; y += 5) {
      // Each row of them reaches out elsewhere: else fields and water would end at a straight line.
      const aside = round(16 * (hash(2.3 * y + 1.7 * s) - 0.5));
      bush(L, bx + 3 * k + aside, y + 3, hash(3.1 * k + y) < 0.5 ? 4 : 3, hash(17 * s + 3 * k + y));
    }
  }
  if (!sp.snow && s % 2 === 0) seasonTree(x, bx, min(h, ground.py + 10), 5, season, 7 * s, 'any');
}
