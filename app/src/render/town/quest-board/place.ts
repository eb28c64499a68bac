// Where a town's notice board stands: at the end of the station's district unless it is told otherwise. Stalls leave it free there, and elsewhere
// it keeps clear of them.
import { TQB } from '../../traces';
import type { StreetKit } from '../street/types';
import { type Span, sightsOf } from '../wide/pavement';
import { TWN } from '../wide/town';

export const BOARD_WIDTH = 48;
const SHOPS = new Set(['shops', 'konbini', 'machiya', 'takoyaki', 'okonomi', 'chaya', 'fishmarket', 'arcade']);

/** Its left edge, by what it stands beside. */
export function boardSpot({ dis, x0 }: Pick<StreetKit, 'dis' | 'x0'>, at?: string): number {
  if (at === 'temple' || at === 'shrine') {
    const landmark = dis.find(({ lm }) => lm);
    if (landmark) return landmark.x0 + 12;
  }
  if (at === 'shop' || at === 'shops') {
    const shops = dis.find(({ k }) => SHOPS.has(k));
    if (shops) return shops.x1 - BOARD_WIDTH - 12;
  }
  return Math.max(dis[0].x1 - BOARD_WIDTH - 14, x0 + 8);
}

/** How many columns of these it would hide. */
const hidden = (x: number, taken: readonly Span[]): number =>
  taken.reduce((sum, [from, to]) => sum + Math.max(0, Math.min(x + BOARD_WIDTH, to) - Math.max(x, from)), 0);

/** So many columns it goes farther for each one that it would hide: of a stall, of what makes the place, and of the open door beside a light wall. */
const COST = { stall: 1000, sight: 30, door: 3 };

/** The nearest left edge at which it hides no stall, and as little as can be of what makes the place. */
export function boardClear(
  x: number,
  kit: Pick<StreetKit, 'sights' | 'lm' | 'calm'> | null,
  stalls: readonly Span[],
): number {
  const sights = kit ? sightsOf(kit) : [];
  const doors = kit ? kit.calm.map(([from, , quiet]): Span => [from, quiet]) : [];
  const beside = [...stalls, ...sights].flatMap(([from, to]) => [to + 1, from - BOARD_WIDTH - 1]);
  let best = x;
  let least = Number.POSITIVE_INFINITY;
  for (const side of [x, ...beside]) {
    if (side < TWN.ax0 - 30 || side + BOARD_WIDTH > TWN.ax0 + TWN.aw + 10) continue;
    const door = hidden(side, doors);
    const sight = hidden(side, sights) - door;
    const cost = COST.stall * hidden(side, stalls) + COST.sight * sight + COST.door * door + Math.abs(side - x);
    if (cost >= least) continue;
    least = cost;
    best = side;
  }
  return Math.round(best);
}

/** What stalls leave free for it. */
export function boardGround(kit: StreetKit): Span {
  const x = boardClear(boardSpot(kit), kit, []);
  return [x, x + BOARD_WIDTH];
}

/** He takes slips from a little right of its middle. */
const BESIDE = 8;

/** The game's column there; null while no board is in the picture. */
export const boardColumn = (): number | null =>
  TQB.on ? Math.round(((TQB.x + TQB.w / 2 + BESIDE - TQB.ax) / TQB.aw) * 180) : null;
