// The activity line: what the robot does, in words, for the interface's top bar and the strip.
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { Activity, JournalValues } from '../../core/records/state';
import type { ActivityView } from '../../core/records/view';
import { ACT_ICON } from '../../data/activities';
import { own } from '../../data/lookup';
import { LIFE, LIFE_ICON } from '../../data/station-tasks';
import { TOWNS } from '../../data/towns';
import { rate } from '../clock/pace';
import { rideScene } from '../passengers/ride-scenes';
import { R, state } from '../records';
import { rideProg } from '../ride/progress';
import { actProgress, everyday, streetTown } from '../robot/activity/current';
import { movingOwnTrain } from '../robot/body/presence';
import { changed } from '../shared/changed';
import { clamp } from '../shared/maths';
import { T } from '../shared/texts';
import type { RideProgress } from '../shared/things';
import { aboardInTown, trainAway } from '../town/at-the-train';
import { rideLen } from '../trips/lengths';
import { stillAboard } from '../trips/once-home';
import { tyNow } from '../weather/now';

const STOPS: Record<string, string> = {
  yokai: 'rideYokai',
  view: 'rideView',
  halt: 'rideHalt',
  deer: 'rideDeer',
  signal: 'rideSignal',
  weather: 'rideWeather',
  branch: 'rideBranch',
};

function rideId(a: Activity, rp: RideProgress): string {
  const home = a.data.to === 'station';
  const stop = rp.stop ? (rp.kind && STOPS[rp.kind]) || 'rideStop' : null;
  if (a.data.night && stop !== 'rideYokai') return home ? 'nightRunHome' : 'nightRun';
  if (stop) return stop;
  if (rideScene(a)) return 'rideScene';
  return home ? 'rideHome' : 'ride';
}

/** In places to rest he is said to do so towards the end of his stay. */
const RESTS_FROM = 0.6;

function townId(a: Activity, progress: number): string {
  const scene = R.tm20?.t0 === a.t0 && R.scene === 'town' ? R.tm20.kind : 'stalls';
  if (a.walk || scene !== 'stalls') return 'walk';
  if (a.data.tyWait && tyNow()) return 'townStorm';
  return own(TOWNS, a.town)?.rest && progress > RESTS_FROM ? 'onsenRest' : a.id;
}

function homeId(a: Activity): string {
  if (a.id === 'vigil' && R.scene === 'station' && R.n20?.id) return `n20_${R.n20.id}`;
  if (!everyday(a.id)) return a.id;
  const life = R.life;
  if (life?.stage === 'do' && R.scene === 'station' && own(LIFE, life.id)) return `life_${life.id}`;
  if (tyNow()) return 'homeStorm';
  // Once the building stands, he has the rest of the time to himself.
  return a.id === 'build' && !state.station?.cur ? 'rest' : a.id;
}

/** The leg has begun, and he is still on his way through the streets to his train. */
const toTheTrain = (a: Activity) => a.id === 'ride' && R.scene === 'town' && !aboardInTown();

/** What may happen on the way is not to be seen while the train leaves its platform. */
const atPlatform: RideProgress = { p: 0, stop: false, kind: null, t: 0 };

/** His train is still coming in at home. Once it stands he has arrived, though he has yet to climb out. */
const rollsIn = () => stillAboard() && R.train?.state === 'in';

function displayId(a: Activity, progress: number, rp: RideProgress | null): string {
  if (R.night) return 'nightPlay';
  if (rollsIn()) return 'rideHome';
  if (aboardInTown() && (rp || (a.id === 'town' && trainAway()))) return rp ? rideId(a, atPlatform) : 'ride';
  if (toTheTrain(a)) return 'walk';
  return rp ? rideId(a, movingOwnTrain() ? atPlatform : rp) : a.id === 'town' ? townId(a, progress) : homeId(a);
}

/** The content that the label names besides the town: a tier, a building, a part or a passenger. */
function subject(a: Activity, id: string): string | number | null {
  if (id === 'rideScene') return rideScene(a)?.pid ?? null;
  if (a.id === 'depot') return state.train.tier + 1;
  if (a.id === 'build') return state.station?.cur ?? null;
  if (a.id === 'craft' && typeof a.data.part === 'object')
    return a.data.part ? `${a.data.part.slot}.${a.data.part.id}` : null;
  return null;
}

function labelOf(a: Activity, id: string, about: string | number | null, town: string | null | undefined): string {
  const vars: JournalValues = {};
  if (town) {
    vars.to = T(`town.${town}.to`);
    vars.at = T(`town.${town}.at`);
  }
  if (id === 'rideScene') vars.who = T(`p.${about}.name`);
  else if (a.id === 'depot') vars.tier = T(`tier.${about}`);
  else if (a.id === 'build') vars.b = about ? T(`st.${about}`) : '';
  else if (a.id === 'craft') vars.part = about ? T(`part.${about}`) : '';
  for (const key of [`actv.${id}`, `actv.${a.id}`]) {
    const text = T(key, vars);
    if (text !== key) return text;
  }
  const idle = T('actv.idle');
  return idle === 'actv.idle' ? '' : idle;
}

// The label is looked up again only when something that it says has changed.
const said: unknown[] = [];
onNewGame(() => {
  said.length = 0;
});

export function activityInfo(): ActivityView {
  const v = R.av;
  const a = state.act;
  v.goal = null;
  v.result = R.tripRes;
  v.eta = 0;
  if (!a || !state.tut.done) {
    said.length = 0;
    v.id = 'idle';
    v.label = '';
    v.progress = 0;
    v.icon = '🤖';
    return v;
  }
  const rp = a.id === 'ride' ? rideProg(a) : null;
  v.progress = rp ? rp.p : clamp(actProgress(a), 0, 1);
  const id = displayId(a, v.progress, rp);
  const about = subject(a, id);
  if (a.id === 'build' && state.station?.cur) v.progress = state.station.b[state.station.cur]?.p ?? v.progress;
  // Whatever comes next, he is just arriving.
  if ((id === 'rideHome' && rollsIn()) || (id === 'ride' && !rp)) v.eta = 1;
  else if (rp || a.id === 'town') v.goal = state.trip?.goal ?? null;
  if (rp && !R.night && !v.eta) v.eta = Math.max(1, Math.round(((1 - rp.p) * rideLen(a)) / Math.max(rate(), 0.0001)));
  v.id = id;
  v.icon = own(ACT_ICON, id) ?? own(LIFE_ICON, id) ?? own(ACT_ICON, id === 'rideHome' ? 'ride' : a.id) ?? '🤖';
  const town = toTheTrain(a) ? streetTown() : a.town;
  if (changed(said, id, a.id, town, about, QM.lang, state.robot.name)) v.label = labelOf(a, id, about, town);
  return v;
}
