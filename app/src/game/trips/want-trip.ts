// Whether the robot wants to leave on a trip now. From here a trip goes on: where to (board/plan.ts, choice.ts), the start of each leg
// (departure.ts), its minutes (ride/minute.ts), the stay there (town/stay.ts), the end of each leg (leg-end.ts), the receipt (receipt.ts).
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { RIDE_EVENTS } from '../../data/ride-events';
import { TOWNS } from '../../data/towns';
import { hour, tripFromH } from '../clock/time';
import { shopItem } from '../economy/catalogue';
import { sellValue } from '../economy/prices';
import { hintIs } from '../player/hint-now';
import { state } from '../records';
import { tyBlocks } from '../weather/now';
import { lateDay, tripFits } from './hours';
import { townOpen } from './open-places';

const { ECON, ROUTES, TIME } = CONFIG;
/** On the hundredth day's festival he stays home from noon on. */
const FESTIVAL_FROM = 12.5;
const WORTH_A_TRIP = 6;

const festival = (h: number) => h >= FESTIVAL_FROM && state.v11.d100?.day === state.day;

function firstOfTheDay(h: number): boolean {
  if (h < tripFromH()) return false;
  if (!state.stats.trips) return true;
  const value = sellValue('market');
  const wished = state.goal && shopItem(state.goal.id);
  const affordable = !!wished && state.coins + value >= wished.price;
  return value >= WORTH_A_TRIP || affordable || state.train.condition < 0.5 || rnd() < 0.5;
}

function tripsAllowed(h: number): number {
  const most = Math.max(ECON.tripsPerDay, RIDE_EVENTS.tripsMax, ROUTES.tripsMax);
  const bold = state.robot.brave > 30 || hintIs('brave') ? 1 : 0;
  return most + bold + (lateDay() && h >= TIME.lastTrip ? 1 : 0);
}

export function wantTrip(): boolean {
  const h = hour();
  if (festival(h) || tyBlocks(h)) return false;
  const trips = state.today?.trips ?? 0;
  if (!trips) return firstOfTheDay(h);
  return trips < tripsAllowed(h) && Object.keys(TOWNS).some((id) => townOpen(id) && tripFits(id));
}
