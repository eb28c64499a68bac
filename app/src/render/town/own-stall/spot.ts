// Where in the town drawn last the robot may set up his stall: in the quietest district that he can reach, not before the notice board, nor
// where a tree or post would stand before him.
import { clamp } from '../../../art/kit';
import { mode } from '../../page/fit';
import { cheapest } from '../../shared/figures/ground';
import { mapX, yZ, zY } from '../../shared/metrics';
import { boardColumn } from '../quest-board/place';
import { OWN_STALL } from '../tall/slots';
import { behindThings } from '../wide/clear-view';
import { type StreetPicture, shownStreet } from '../wide/picture';
import { type TownDistrict, TWN, townDistricts } from '../wide/town';
import { nearRail } from '../wide/tram';

const QUIET = ['park', 'homes', 'water', 'temple', 'onsen', 'station', 'shops'];
const [FROM, TO] = [24, 156];
const Z = 0.55;
const APART = 20;
const BESIDE_BOARD = 26;
/** So many columns before the end of its landmark's district he hides nothing of that. */
const BESIDE_SIGHT = 14;

function quietest(all: readonly TownDistrict[]): TownDistrict | undefined {
  for (const type of QUIET) {
    const found = all.find((one) => one.type === type && one.u1 > FROM && one.u0 < TO);
    if (found) return found;
  }
}

/** Rows from a tram's rails to his table: he stands between them, and it passes behind him. */
const OFF_RAILS = 4;
function depth(): number {
  const rail = nearRail();
  return rail === null ? Z : Math.min(Z, yZ(rail + OFF_RAILS));
}

/** `board` is the notice board's column, when there is one. */
export function stallSpot(all: readonly TownDistrict[], board: number | null): { x: number; z: number } | null {
  const district = quietest(all);
  if (!district) return board === null ? null : { x: clamp(board + BESIDE_BOARD, 16, 150), z: depth() };
  const [from, to] = [Math.max(0, district.u0), Math.min(180, district.u1)];
  let middle = clamp(district.landmark ? to - BESIDE_SIGHT : (from + to) / 2, 20, 150);
  if (board !== null && Math.abs(board - middle) < APART) middle = board + BESIDE_BOARD;
  return { x: clamp(Math.round(middle), 16, 150), z: depth() };
}

/** So far left of his stall's middle he stands himself. */
const HIS_PLACE = 8;
/** It moves aside no farther, and each step has to be worth so much. */
const [FARTHEST, STEP] = [8, 10];

/** The column near x at which nothing along the street's near edge stands before him. */
export function besideThings(street: StreetPicture, x: number, board: number | null): number {
  return cheapest(x, FARTHEST, (at) => {
    const taken = at < 16 || at > 150 || (at !== x && board !== null && Math.abs(at - board) < APART);
    return taken
      ? Number.POSITIVE_INFINITY
      : behindThings(street, Math.round(mapX(at - HIS_PLACE)), zY(depth())) / STEP;
  });
}

export function townStall(): { x: number; z: number } | null {
  if (mode !== 'wide') return { x: OWN_STALL, z: Z };
  const board = boardColumn();
  const spot = TWN.T && stallSpot(townDistricts(), board);
  const street = shownStreet();
  return spot && street ? { ...spot, x: besideThings(street, spot.x, board) } : spot;
}
