// The activity line: what the robot does, in words, for the interface's top bar and the strip. It says what the picture shows: the next
// activity may have begun while his train is still coming in, or he still on his way to it.
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { Activity, JournalValues } from '../../core/records/state';
import type { ActivityView } from '../../core/records/view';
import { ACT_ICON } from '../../data/activities';
import { own } from '../../data/lookup';
import { LIFE, LIFE_ICON } from '../../data/station-tasks';
import { TOWNS } from '../../data/towns';
import { rideScene } from '../passengers/ride-scenes';
import { R, state } from '../records';
import { rideProg, secondsTo } from '../ride/progress';
import { actProgress, everyday, streetTown } from '../robot/activity/current';
import { movingOwnTrain } from '../robot/body/presence';
import { changed } from '../shared/changed';
import { T } from '../shared/texts';
import { aboardInTown, trainAway } from '../town/at-the-train';
import { stillAboard } from '../trips/once-home';
import { tyNow } from '../weather/now';

/** His train is still coming in, at home or in a town. Once it stands he has arrived, though he has yet to climb out. */
function arriving(a: Activity): 'rideHome' | 'ride' | null {
  if (stillAboard() && R.train?.state === 'in') return 'rideHome';
  return a.id === 'town' && aboardInTown() && trainAway() ? 'ride' : null;
}

const STOPS: Record<string, string> = {
  yokai: 'rideYokai',
  view: 'rideView',
  halt: 'rideHalt',
  deer: 'rideDeer',
  signal: 'rideSignal',
  weather: 'rideWeather',
  branch: 'rideBranch',
};

function rideId(a: Activity, stop: string | null): string {
  const inTown = R.scene === 'town';
  if (inTown && !aboardInTown()) return 'walk';
  const home = a.data.to === 'station';
  // What may happen on the way is not to be seen while the train leaves its platform.
  const cause = inTown || movingOwnTrain() ? null : stop;
  if (a.data.night && cause !== 'yokai') return home ? 'nightRunHome' : 'nightRun';
  if (cause) return own(STOPS, cause) ?? 'rideStop';
  if (rideScene(a)) return 'rideScene';
  return home ? 'rideHome' : 'ride';
}

/** In places to rest he is said to do so towards the end of his stay. */
const RESTS_FROM = 0.6;

function townId(a: Activity): string {
  const scene = R.tm20?.t0 === a.t0 && R.scene === 'town' ? R.tm20.kind : 'stalls';
  if (a.walk || scene !== 'stalls') return 'walk';
  if (a.data.tyWait && tyNow()) return 'townStorm';
  return own(TOWNS, a.town)?.rest && actProgress(a) > RESTS_FROM ? 'onsenRest' : a.id;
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

const doing = (a: Activity): string =>
  a.id === 'ride' ? rideId(a, rideProg(a).kind) : a.id === 'town' ? townId(a) : homeId(a);

/** What the line names besides the town: its word there, and the key of its text. */
function named(a: Activity, id: string): readonly [word: string, key: string] | null {
  if (id === 'rideScene') return ['who', `p.${rideScene(a)?.pid}.name`];
  if (a.id === 'depot') return ['tier', `tier.${state.train.tier + 1}`];
  if (a.id === 'build' && state.station?.cur) return ['b', `st.${state.station.cur}`];
  const { part } = a.data;
  return a.id === 'craft' && part && typeof part === 'object' ? ['part', `part.${part.slot}.${part.id}`] : null;
}

function inWords(a: Activity, id: string, town: string | null | undefined, name: ReturnType<typeof named>): string {
  const values: JournalValues = {};
  if (town) {
    values.to = T(`town.${town}.to`);
    values.at = T(`town.${town}.at`);
  }
  if (name) values[name[0]] = T(name[1]);
  for (const key of [`actv.${id}`, `actv.${a.id}`, 'actv.idle']) {
    const text = T(key, values);
    if (text !== key) return text;
  }
  return '';
}

// The words are looked up again only when something that they say has changed.
const said: unknown[] = [];
let label = '';
onNewGame(() => {
  said.length = 0;
});

function labelOf(a: Activity, id: string): string {
  // On his way to the train he is still in the town that he leaves.
  const town = id === 'walk' ? streetTown() : a.town;
  const name = named(a, id);
  if (changed(said, id, a.id, town, name?.[1], QM.lang, state.robot.name)) label = inWords(a, id, town, name);
  return label;
}

function progressOf(a: Activity): number {
  if (a.id === 'ride') return rideProg(a).p;
  const { cur = null, b = {} } = state.station ?? {};
  return (a.id === 'build' && cur ? b[cur]?.p : null) ?? actProgress(a);
}

const secondsLeft = (a: Activity): number => Math.max(1, Math.round(secondsTo(a, rideProg(a), 1)));

const NOTHING = { id: 'idle', label: '', progress: 0, icon: '🤖', goal: null, eta: 0 };

export function activityInfo(): ActivityView {
  const v = R.av;
  const a = state.act;
  v.result = R.tripRes;
  if (!a || !state.tut.done) return Object.assign(v, NOTHING);
  const comes = R.night ? null : arriving(a);
  const travels = !comes && (a.id === 'ride' || a.id === 'town');
  v.id = R.night ? 'nightPlay' : (comes ?? doing(a));
  v.label = labelOf(a, v.id);
  v.icon = own(ACT_ICON, v.id) ?? own(LIFE_ICON, v.id) ?? own(ACT_ICON, comes ? 'ride' : a.id) ?? '🤖';
  v.progress = comes ? 1 : progressOf(a);
  v.goal = travels ? (state.trip?.goal ?? null) : null;
  v.eta = comes ? 1 : a.id === 'ride' && !R.night ? secondsLeft(a) : 0;
  return v;
}
