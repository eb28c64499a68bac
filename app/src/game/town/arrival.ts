// Arriving in a town: the stamp and the souvenir of the first time, the season's sights, promises kept, and the plan for a
// walk.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity, WalkPlan } from '../../core/records/state';
import type { Town } from '../../data/towns';
import { season } from '../clock/season';
import { v13Town } from '../clock/steps/wider-world';
import { fact } from '../diary/facts';
import { v12Mile } from '../keepsakes/milestones';
import { v11Town } from '../keepsakes/visit';
import { errandsArrive } from '../passengers/errands';
import { v12TownArrive } from '../quests/on-the-way';
import { state } from '../records';
import { addXp } from '../robot/level/level';
import { robotName } from '../robot/name';
import { gainWear } from '../robot/wardrobe';
import { notify, toast } from '../shared/calls';
import { pick } from '../shared/maths';
import { K } from '../shared/texts';
import { visited } from '../trips/places';
import { wet } from '../weather/now';

const { CITY_TRIPS, XP } = CONFIG;
/** The old gentleman whose invitation brings the robot to Tokyo. */
export const HOST = 'p_tokyo_0';

function firstVisit(id: string, place: Town): void {
  state.stamps[id] = state.day;
  addXp(XP.newTown);
  if (place.wear) gainWear(place.wear);
  if (!place.big) return;
  const vars = { name: robotName(), town: K(`town.${id}`) };
  notify('town', 'town', vars);
  toast('toast.newTown', vars, place.icon || '🏙️');
}

function seasonSights(id: string): void {
  const { seen, flags, day } = state;
  const now = season();
  if (now === 'spring') seen.sakura[id] ??= day;
  else if (now === 'autumn') seen.momiji[id] ??= day;
  else if (now === 'rainy' && wet()) flags.tsuyu ??= day;
  else if (now === 'winter' && id === 'kanazawa') flags.yukitsuri ??= day;
}

type Stroll = Pick<WalkPlan, 'spot' | 'pid' | 'sure'>;

const anySpot = (place: Town) => pick(place.spots) ?? 'street';

function citySpot(): string {
  const x = rnd();
  return x < 0.5 ? 'landmark' : x < 0.8 ? 'street' : 'nature';
}

function stroll(a: Activity, id: string, place: Town, freeRider: string | null): Stroll | null {
  const { lastPax, stats } = state;
  if (a.guest) {
    const host = id === 'tokyo' || lastPax.includes(HOST);
    return { spot: 'landmark', pid: host ? HOST : (lastPax[0] ?? null), sure: true };
  }
  if (freeRider) return { spot: place.big ? 'landmark' : anySpot(place), pid: freeRider, sure: true };
  // The very first visit is left to the town and the trade.
  if (stats.trips <= 1 || (!place.big && rnd() >= 0.45)) return null;
  const spot = place.big ? citySpot() : anySpot(place);
  return { spot, pid: lastPax.length && rnd() < 0.6 ? pick(lastPax)! : null };
}

export function townArrive(a: Activity, place: Town): void {
  const id = a.town!;
  const first = !visited(id);
  if (first) firstVisit(id, place);
  seasonSights(id);
  errandsArrive(id);
  v11Town(id);
  fact('trip', id);
  if (first) fact('newTown', id);
  v12TownArrive(id);
  v12Mile();
  v13Town(id, first);
  const { today } = state;
  const freeRider = today?.freePid ?? null;
  if (today) today.freePid = null;
  const plan = stroll(a, id, place, freeRider);
  const [at0, at1] = CITY_TRIPS.walk;
  a.data.walk = plan && { ...plan, at0, at1, started: false };
}
