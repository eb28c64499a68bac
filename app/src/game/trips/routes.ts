// The order in which places are seen: what has just opened comes next, the kinds of place take turns, and from a city he may
// ride on to a settlement near by before he goes home.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { own } from '../../data/lookup';
import type { Town } from '../../data/towns';
import { TOWNS } from '../../data/towns';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { pick } from '../shared/maths';
import { tyBlocks, tyNow } from '../weather/now';
import { homeByH, tripFits } from './hours';
import { stayK21, tripLen } from './lengths';
import { townOpen } from './open-places';
import { kind21, placeOf, visited } from './places';

const { ROUTES, V20 } = CONFIG;
const SCHEDULE = V20.open.map(([id]) => id);
const BRANCH_STAY = 65;

/** What the route adds to a place's score when the next town is chosen. */
export function route21(id: string, place: Town): number {
  const kind = kind21(place);
  // From its city he usually rides on to it anyway.
  if (kind === 'vil' && place.parent && !visited(place.parent)) return -3 * ROUTES.altBonus;
  let score = 0;
  if (!visited(id)) score += ROUTES.freshFirst - Math.max(0, SCHEDULE.indexOf(id)) * ROUTES.freshOrder;
  const { lastTown, recent } = state;
  if (lastTown && kind21(placeOf(lastTown)) !== kind) score += ROUTES.altBonus;
  const last = recent.slice(-3);
  if (last.length >= 2 && last.every((town) => kind21(placeOf(town)) !== kind)) score += ROUTES.altBonus;
  return score;
}

/** A place that he has never seen waits, and a trip there still fits into the day. */
export function fresh21(): boolean {
  return Object.keys(TOWNS).some((id) => !visited(id) && townOpen(id) && tripFits(id));
}

function branchFits(id: string, h: number): boolean {
  return h + (ROUTES.branch.len + BRANCH_STAY * stayK21(id) + tripLen(id)) / 60 <= homeByH();
}

/** Where he rides on to when a stay ends; null when he goes home. The leg's own length waits for the next ride. */
export function branch21(stay: Activity): string | null {
  const h = hour();
  if (!placeOf(stay.town)?.big || stay.guest || state.trip?.night || tyNow() || tyBlocks(h + 1)) return null;
  const near = SCHEDULE.filter((id) => placeOf(id)?.parent === stay.town && townOpen(id) && branchFits(id, h));
  let next = near.find((id) => !visited(id));
  if (!next && near.length && rnd() < ROUTES.branch.again)
    next = pick(near.filter((id) => own(state.visits, id) !== state.day));
  if (!next) return null;
  R.br21 = { len: ROUTES.branch.len, len0: ROUTES.branch.len0 };
  return next;
}

/** Settlement trips a day. */
export const vilMax21 = () => ROUTES.vilPerDay;
