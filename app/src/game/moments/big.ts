// The big moments: the choice of one that fits and has not been shown lately, and how each kind begins.
import { CONFIG } from '../../core/config';
import { own } from '../../data/lookup';
import { momentCalled } from '../../data/weather-moments';
import { rate } from '../clock/pace';
import { v11Find } from '../keepsakes/small-finds';
import { merchantCome } from '../rare-events/merchant';
import { state } from '../records';
import { segAt } from '../ride/landscape';
import { rideProg, rideStops } from '../ride/progress';
import { actProgress } from '../robot/activity/current';
import { wx21Start } from '../weather/moments/begin';
import { type BigKinds, d20BigKinds, STOP_AHEAD } from './fitting';
import { d20Log, d20Pick, d20R } from './record';
import { setSky } from './sky';
import { tellTale } from './tales';

const { CITY_TRIPS } = CONFIG;

/**
 * As long as cur is set, d20Update begins no other big moment.
 */
function guest(pid: string): void {
  Object.assign(d20R(), { cur: { k: 'guest', pid, st: 'clear', t: 0, auto: false }, hold: true });
}

function passingTrain(id: string): void {
  Object.assign(d20R(), { cur: { k: 'pass', id, st: 'clear', t: 0, said: false }, hold: true });
}

function weather(name: string): void {
  const id = momentCalled(name);
  // An unknown name returns before the day is marked, so it does not use up the one sky moment
  // that inTheSky() allows a day.
  if (!id) return;
  state.today!.wx20 = 1;
  setSky(id);
  wx21Start(id, false);
}

/**
 * Needs a running ride. The place is the one that stopsAhead() checked: at 0.30 of the way the
 * stop is put at 0.34. Sorting keeps the stops in the order in which the train reaches them.
 */
function stopOnTheWay(kind: string): void {
  const a = state.act!;
  const p = rideProg(a).p + STOP_AHEAD;
  const stops = rideStops(a);
  stops.push({ p, kind, on: false, dur: 0, seg: segAt(a.data.segs, p)?.id ?? null, x20: true });
  stops.sort((one, other) => one.p - other.p);
}

/** The longest walk, in real seconds. */
const WALK_SEC = 240;
const LATEST_END = 0.96;

/**
 * Shares are parts of the whole activity. With a rate of 1 and a dur of 1200, the walk takes 240 /
 * 1200 = 0.2, unless the span in CITY_TRIPS is shorter; begun at 0.5 it ends at 0.7. LATEST_END
 * keeps the end inside the activity, and a dur of 0 is treated as 1 to avoid dividing by zero.
 */
function walk(place: string): void {
  const a = state.act!;
  const at0 = actProgress(a);
  const [from, until] = CITY_TRIPS.walk;
  const share = Math.min(until - from, (WALK_SEC * rate()) / Math.max(1, a.dur));
  const spot = place.split('.')[1] || 'street';
  a.data.walk = { spot, pid: null, at0, at1: Math.min(LATEST_END, at0 + share), started: false };
}

/**
 * The keys are the kinds that d20BigKinds() hands out; a new kind needs an entry here to have any
 * effect.
 */
const BEGIN: Record<string, (what: string) => void> = {
  guest,
  pass: passingTrain,
  tale: tellTale,
  find: () => void v11Find(),
  rare: () => void merchantCome(),
  wx: weather,
  stop: stopOnTheWay,
  walk,
};

/** Begins a big moment: its kind and, after a colon, what or who. */
export function d20Start(id: string): void {
  // Splits at the first colon and keeps later ones: walk:kyoto.street gives walk and kyoto.street,
  // while guest:v:x gives guest and v:x. A plain find has no second part and gets an empty text.
  const [kind, what = ''] = id.split(/:(.*)/s);
  own(BEGIN, kind)?.(what);
  d20Log('big', id);
}

/** Picks and begins one; null when none fits. */
export function d20Big(): string | null {
  // Drawn in two steps, first the kind and then one of its ids, so a kind with many ids gains no
  // advantage from their number. On null, d20Update waits its shorter retry time and leaves the
  // quiet clock alone.
  const kinds: BigKinds = d20BigKinds();
  const kind = d20Pick('bigK', Object.keys(kinds));
  const id = kind && d20Pick(`big:${kind}`, kinds[kind]);
  if (!id) return null;
  d20Start(id);
  return id;
}
