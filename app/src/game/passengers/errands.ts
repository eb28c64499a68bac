// Favours that passengers ask of the robot: what, for whom and by when; and how they end. He keeps a few at a time and does
// them on his way.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Errand, JournalValues } from '../../core/records/state';
import { ERRANDS, THINGS } from '../../data/passengers';
import { TOWNS } from '../../data/towns';
import { earn } from '../economy/income';
import { firstTime } from '../intro/first-events';
import { state } from '../records';
import { friend } from '../residents/friendship';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { robotName } from '../robot/name';
import { sfx, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick, rint } from '../shared/maths';
import { K } from '../shared/texts';
import { townOpen } from '../trips/open-places';
import { placeOf } from '../trips/places';
import { passengerOf } from './riders';

const { CITY_TRIPS, XP } = CONFIG;
const FIXED_AT_HOME = 0.6;

const textsOf = ({ pid, to, thing }: Errand): JournalValues => ({
  who: K(`p.${pid}.name`),
  town: to ? K(`town.${to}`) : '',
  thing: K(`thing.${thing}`),
});

function kindFor(care: string | undefined): Errand['kind'] {
  if (care === 'child') return rnd() < 0.7 ? 'escort' : 'find';
  const kind = pick(ERRANDS)!;
  return kind === 'escort' && care !== 'elder' ? 'parcel' : kind;
}

/** `town` is where the passenger asks, if anywhere: nobody wants something from the place he is in. */
export function offerErrand(pid: string, town: string | null = null): Errand | null {
  const p = passengerOf(pid);
  if (!p || p.once || (p.city && !townOpen(p.city))) return null;
  if (state.errands.length >= CITY_TRIPS.errandMax || state.errands.some((errand) => errand.pid === pid)) return null;
  const places = Object.keys(TOWNS).filter((id) => townOpen(id) && id !== p.city && id !== town);
  if (!places.length) return null;

  const kind = kindFor(p.care);
  const to = kind === 'fix' ? null : pick(places)!;
  const errand: Errand = {
    id: ++state.eid,
    kind,
    pid,
    to,
    day: state.day,
    due: state.day + CITY_TRIPS.errandDays,
    thing: rint(0, THINGS - 1),
    reward: rint(12, 24) + (placeOf(to)?.big ? 12 : 0),
  };
  state.errands.push(errand);
  journal(`j.errand.${kind}`, textsOf(errand), '📌', 'errand', { eid: errand.id, pid });
  sfx('quest');
  firstTime('first_errand');
  toastMinor('toast.errand', { name: robotName(), who: K(`p.${pid}.name`) }, '📌');
  return errand;
}

function errandDone(errand: Errand): void {
  const { pid, kind, reward: coins } = errand;
  state.errands = state.errands.filter((other) => other !== errand);
  earn(coins);
  state.rep += 2;
  state.stats.errands++;
  if (kind === 'fix') state.stats.fixes++;
  state.cnt.cranes += CITY_TRIPS.cranesErrand;
  friend(pid, true);
  addXp(XP.errand);
  kick(0.15);
  journal(`j.errandDone.${kind}`, { ...textsOf(errand), coins }, '✅', 'errand', { done: true, pid, coins });
  sfx('questDone');
  toastMinor('toast.errandDone', { name: robotName(), who: K(`p.${pid}.name`), coins }, '✅');
}

/** Everything promised for this town is done there. */
export function errandsArrive(town: string): void {
  for (const errand of [...state.errands]) if (errand.kind !== 'fix' && errand.to === town) errandDone(errand);
}

/** At home he mends what he was given, when he finds the time. */
export function errandsHome(): void {
  for (const errand of [...state.errands]) if (errand.kind === 'fix' && rnd() < FIXED_AT_HOME) errandDone(errand);
}

/** Each morning: who waited too long is disappointed. */
export function errandsExpire(): void {
  const late = state.errands.filter((errand) => errand.due < state.day);
  if (!late.length) return;
  state.errands = state.errands.filter((errand) => errand.due >= state.day);
  for (const { pid } of late) {
    state.rep = Math.max(0, state.rep - 1);
    journal('j.errandLate', { who: K(`p.${pid}.name`) }, '⌛', 'errand', { late: true });
  }
}
