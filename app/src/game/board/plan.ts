// Where the robot means to go today: the morning's plan of trips, made by the same choice that decides before a departure, and how
// far he keeps to it.
import { CONFIG } from '../../core/config';
import { own } from '../../data/lookup';
import { VIL_IDS } from '../../data/settlements';
import { hour, tripFromH } from '../clock/time';
import { state } from '../records';
import { chooseTown } from '../trips/choice';
import { lastTripH, tripFits } from '../trips/hours';
import { tripLen } from '../trips/lengths';
import { townOpen } from '../trips/open-places';
import { placeOf, visited } from '../trips/places';
import { fresh21, vilMax21 } from '../trips/routes';
import { tyBlocks } from '../weather/now';

const { CITY_TRIPS, TRIP_RULES, V11, V20 } = CONFIG;
const MOST_TRIPS = 3;
const STAY = 65;
const [SHORTEST, LONGEST] = CITY_TRIPS.stayBig;
/** Breath between two trips, in hours. */
const BETWEEN = 0.35;
const LATE = 20;
/** On day one hundred he is home for the festival. */
const FESTIVAL_FROM = 12.5;

/** Hours as the board writes them: to ten minutes. */
export const tens = (h: number) => Math.round(h * 6) / 6;

/** Hours from a departure until he is back. */
export function tripHours(id: string): number {
  const stay = placeOf(id)?.big ? (SHORTEST + LONGEST) / 2 : STAY;
  return (2 * tripLen(id) + stay) / 60;
}

const festivalDay = () => state.v11.d100?.day === state.day || state.day === V11.day100;

/** Last evening's wish, for the first trip of the day. */
function wishAt(h: number): string | null {
  const { note } = state.v11;
  const wish = note?.day === state.day && !state.today?.trips ? note.want : null;
  return wish && townOpen(wish) && tripFits(wish, h) ? wish : null;
}

/** Nowhere twice but to the towns near home, and no more trips to settlements that he knows than a day allows. */
function leftOut(towns: string[]): string[] {
  const left = towns.filter((id) => placeOf(id)?.big || placeOf(id)?.vil);
  const trips = (state.today?.vil13 ?? 0) + towns.filter((id) => placeOf(id)?.vil).length;
  return trips < vilMax21() ? left : [...left, ...VIL_IDS.filter(visited)];
}

/** The trips that still fit into today, with their hours of departure. */
export function v11PlanTrips(): { towns: string[]; hours: number[] } {
  const towns: string[] = [];
  const hours: number[] = [];
  let h = Math.max(tripFromH(), hour() + 0.1) + 0.2;
  while (towns.length < MOST_TRIPS && h < lastTripH()) {
    if (tyBlocks(h)) {
      h++;
      if (h > LATE) break;
      continue;
    }
    if (h >= FESTIVAL_FROM && festivalDay()) break;
    const id = (towns.length ? null : wishAt(h)) ?? chooseTown(h, leftOut(towns));
    if (!townOpen(id) || !tripFits(id, h)) break;
    towns.push(id);
    hours.push(tens(h));
    h += tripHours(id) + BETWEEN;
  }
  return { towns, hours };
}

/** Something new beats a plan to see a place again. */
const tempted = (id: string) => V20.freshBonus > 0 && visited(id) && fresh21();

/** The board's next place, while it still fits; else he thinks the trip over. */
export function v11Planned(): string | null {
  const { today } = state;
  const i = today?.trips ?? 0;
  const id = today?.plan11?.[i];
  if (!id || (i > 0 && today.plan11x === 1)) return null;
  if (!townOpen(id) || !tripFits(id)) return null;
  if (placeOf(id)?.big && TRIP_RULES.sameDayBig && own(state.visits, id) === state.day) return null;
  return tempted(id) ? null : id;
}

/** Where he goes now. */
export const nextTown = (): string => v11Planned() ?? chooseTown();
