// A stay in a town, from the platform there to the next ride: he sells what he brought, looks round, shops and fishes.
// What the first visit brings, and the plan for a walk, are in arrival.ts.
import type { Activity, WalkPlan } from '../../core/records/state';
import { TOWNS } from '../../data/towns';
import { held } from '../economy/costs';
import { sell } from '../economy/selling';
import { buyGoal, shopping } from '../economy/shopping';
import { firstTime } from '../intro/first-events';
import { v12TownEnd } from '../quests/on-the-way';
import { R, state } from '../records';
import { actProgress } from '../robot/activity/current';
import { robotHere } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { float, live, sfx } from '../shared/calls';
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

const LATE = 0.02;
/** After this much of the stay it isn't worth while to go back from a walk. */
const LAST_RETURN = 0.9;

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

/** While someone watches him at his own stall, the walk waits. */
const atStall = (a: Activity) => live() && R.st14?.t0 === a.t0;

function beginWalk(a: Activity, plan: WalkPlan, progress: number): void {
  if (progress > plan.at0 + LATE) {
    // Back at the stalls for a moment only, he would turn round before he got there: it lasts until he leaves.
    const end = progress + plan.at1 - plan.at0;
    plan.at1 = end < LAST_RETURN ? end : 1;
    plan.at0 = progress;
  }
  plan.started = true;
  walkStart(a, a.town!, plan.spot, false, plan.pid, plan.sure);
}

function walkMinute(a: Activity, progress: number): void {
  const { walk: plan } = a.data;
  if (!plan) return;
  if (!plan.started && progress >= plan.at0 && !atStall(a)) beginWalk(a, plan, progress);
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

/** Rises over his head, as what he finds does. */
function showSpent(before: number): void {
  const coins = before - state.coins;
  if (coins > 0 && live() && robotHere()) float(`−${coins} 🪙`, R.robot.x, R.robot.y - 28);
}

export function stayTick(a: Activity): void {
  const progress = actProgress(a);
  if (progress > 0.5 && !a.walk && !Object.hasOwn(state.ft, 'first_shop')) firstTime('first_shop');
  walkMinute(a, progress);
  if (!a.data.bought && progress >= 0.5) {
    a.data.bought = true;
    const { coins } = state;
    if (!a.guest) shopping(a.town!);
    showSpent(coins);
  }
  if (!a.data.fished && progress >= 0.3 && placeOf(a.town)?.fish) fish(a);
}

/** The next ride: on to a settlement near by, or home, as he always goes when he is called away. */
export function stayEnd(a: Activity, called = false): Activity {
  const town = a.town!;
  if (a.walk && !called) walkPhoto(a);
  inv14TownEnd(a);
  v12TownEnd(town);
  // An errand may have brought the last coins for it.
  const { coins } = state;
  if (!a.guest && a.data.bought) buyGoal(town);
  showSpent(coins);
  const ride = startRide(town, (!called && branch21(a)) || 'station');
  if (a.data.buys?.length) ride.data.buys = a.data.buys;
  if (a.guest) ride.data.guest = true;
  return ride;
}
