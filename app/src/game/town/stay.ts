// A stay in a town, from the platform there to the next ride: he sells what he brought, looks round, shops and fishes.
// What the first visit brings, and the plan for a walk, are in arrival.ts.
import type { Activity, WalkPlan } from '../../core/records/state';
import { TOWNS } from '../../data/towns';
import { held } from '../economy/costs';
import { sell } from '../economy/selling';
import { shopping } from '../economy/shopping';
import { firstTime } from '../intro/first-events';
import { v12TownEnd } from '../quests/on-the-way';
import { R, state } from '../records';
import { actProgress } from '../robot/activity/current';
import { kick } from '../robot/kick';
import { live, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { K } from '../shared/texts';
import { inv14TownEnd, inv14TownStart } from '../stall/plan';
import { startRide } from '../trips/departure';
import { placeOf } from '../trips/places';
import { branch21 } from '../trips/routes';
import { townArrive } from './arrival';
import { onceInTown } from './once-in-town';
import { walkEnd, walkPhoto, walkStart } from './walks';

/** A walk that could not begin in time still ends before the train leaves. */
const LATEST_END = 0.97;
const LATE = 0.02;

/** A ride that goes on from another town brings along what he bought there. */
export function stayStart(a: Activity): void {
  const id = a.town ?? 'market';
  const place = placeOf(id) ?? TOWNS.market;
  a.town = id;
  if (live() && (R.scene === 'ride' || R.carMode)) sfx('stopPsh');
  a.data = { sold: 0, bought: false, fished: false, buys: [...(a.data.buys ?? [])], walk: null };
  if (!a.guest) {
    a.data.sold = sell(id);
    inv14TownStart(a);
  }
  const flag = `visit_${id}`;
  if (!state.flags[flag]) {
    state.flags[flag] = state.day;
    journal('j.newTown', { town: K(`town.${id}`) }, place.icon || '🏘️', 'town', { town: id });
  }
  const explain = () => void firstTime('first_town');
  if (live()) onceInTown(explain);
  else explain();
  townArrive(a, place);
  if (place.rest) kick(0.2);
  sfx('market');
}

/** While someone watches him at his own stall, or taking slips off the board, the walk waits. */
const isBusy = (a: Activity) => live() && (R.st14?.t0 === a.t0 || R.qtk?.town === a.town);

function beginWalk(a: Activity, plan: WalkPlan, progress: number): void {
  if (progress > plan.at0 + LATE) {
    plan.at1 = Math.min(LATEST_END, progress + plan.at1 - plan.at0);
    plan.at0 = progress;
  }
  plan.started = true;
  // Nobody sees him take what is left there: it is his all the same.
  R.qtk = null;
  walkStart(a, a.town!, plan.spot, false, plan.pid, plan.sure);
}

function walkMinute(a: Activity, progress: number): void {
  const { walk: plan } = a.data;
  if (!plan) return;
  if (!plan.started && progress >= plan.at0 && !isBusy(a)) beginWalk(a, plan, progress);
  if (!a.walk) return;
  if (progress >= (plan.at0 + plan.at1) / 2) walkPhoto(a);
  if (progress >= plan.at1) walkEnd(a);
}

function fish(a: Activity): void {
  a.data.fished = true;
  const n = rint(1, 2) + (state.robot.brave > 30 ? 1 : 0);
  state.res.fish = held('fish') + n;
  journal('j.fish', { n }, '🎣', 'gather');
}

export function stayTick(a: Activity): void {
  const progress = actProgress(a);
  if (progress > 0.5 && !a.walk && !Object.hasOwn(state.ft, 'first_shop')) firstTime('first_shop');
  walkMinute(a, progress);
  if (!a.data.bought && progress >= 0.5) {
    a.data.bought = true;
    if (!a.guest) shopping(a.town!);
  }
  if (!a.data.fished && progress >= 0.3 && placeOf(a.town)?.fish) fish(a);
}

/** The next ride: on to a settlement near by, or home. */
export function stayEnd(a: Activity): Activity {
  const town = a.town!;
  inv14TownEnd(a);
  v12TownEnd(town);
  const ride = startRide(town, branch21(a) ?? 'station');
  if (a.data.buys?.length) ride.data.buys = a.data.buys;
  if (a.guest) ride.data.guest = true;
  return ride;
}
