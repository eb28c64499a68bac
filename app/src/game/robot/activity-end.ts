// What an activity has brought when it is over, and the step to the next one.
// The end of a ride and of a stay in a town are settled by the trips; typhoon, festival and ward work by their features.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Activity } from '../../core/records/state';
import { journal } from '../clock/journal';
import { matsuriOver } from '../festival/festival';
import { hook, provide } from '../hooks';
import { state } from '../records';
import { sfx } from '../shared/calls';
import { row } from '../shared/content';
import { clamp, rint } from '../shared/maths';
import { bodyworkDone } from '../station/bodywork';
import { stTryStart } from '../station/building-site';
import { stFxSum } from '../station/buildings';
import { held, resText } from '../station/costs';
import { stayK21 } from '../trips/lengths';
import { stationCleared, stationSecured } from '../weather/shelter';
import { robotHome, setAct } from './activities';
import { planNext } from './day-plan';
import { robotName } from './name';
import { kick } from './needs';

const { TRAIN, V05 } = CONFIG;
/**
 * Without the hook the bonus is 0, which leaves the factors of the form 1 + bonus at 1.
 */
const partFx = (key: string) => hook.partFx?.(key) ?? 0;
const mendTrain = (n: number) => {
  state.train.condition = clamp(state.train.condition + n, 0, 1);
};
/** Lamps keep an eye on the train while he rests. */
const lampLight = () => {
  if (state.train.lamps) mendTrain(TRAIN.lampsNight);
};

function washed(): void {
  const { train, today } = state;
  train.clean = clamp(train.clean + TRAIN.washGain * (1 + partFx('wash')), 0, 1);
  // `Number` also accepts a stored false or true, which then count as 0 and 1.
  if (today) today.washed = Number(today.washed) + 1;
  journal('j.wash', null, '🧽', 'fix');
  kick(0.05);
}

/**
 * Without parts the train isn't mended and nothing is journalled, yet the day still counts as
 * fixed and the errands still come home.
 */
function repaired(): void {
  const n = Math.min(held('part'), TRAIN.partsPerFix);
  if (n > 0) {
    state.res.part = held('part') - n;
    // The two bonuses are added up before they multiply: 0.2 and 0.1 make 1.3 times the gain.
    mendTrain(TRAIN.partFix * n * (1 + partFx('repair') + stFxSum('fix')));
    state.stats.fixes++;
    journal('j.fixTrain', { n }, '🔧', 'fix');
    sfx('fixTrain');
  }
  if (state.today) state.today.fixed = true;
  hook.errandsHome?.();
}

function gathered(a: Activity): void {
  // Called before `got` is read, so whatever the hook changes there also reaches the journal.
  hook.inv14Gather?.(a);
  const items = resText(a.data.got ?? {});
  if (items) journal('j.gather', { items }, '🌾', 'gather', { got: a.data.got });
}

/** The old train runs again. */
function trainRestored(): void {
  const { train } = state;
  // The last of the opening steps set here: `explore` sets `find`, `findTrain` sets `repair`, and
  // this sets `go`.
  state.ob.step = 'go';
  train.vines = 0;
  // Condition is only ever raised here, to at least 0.72, while cleanness is forced into its range
  // from both sides: 0.9 would drop to 0.7.
  train.condition = Math.max(0.72, train.condition);
  train.clean = clamp(train.clean, 0.6, 0.7);
  journal('j.repairTrain', { name: robotName() }, '🛠️', 'fix');
  sfx('fixTrain');
  kick(0.3);
  if (hook.robotHere?.()) hook.say?.('ob.say.repaired', null, 4);
}

function trainFound(): void {
  state.ob.step = 'repair';
  journal('j.foundTrain', { name: robotName() }, '🔦', 'fix');
}

function crafted(a: Activity): void {
  const { part } = a.data;
  // Anything but an object with slot and id is passed over, and the activity then ends without a
  // result.
  if (part && typeof part === 'object') hook.craftPart?.(part.slot, part.id, true);
}

/**
 * Looked up by the activity's id. One without an entry brings nothing, but `actEnd` still plans
 * the next step.
 */
const OUTCOME: Record<string, (a: Activity) => void> = {
  depot: () => hook.tierUpgrade?.(),
  chores: washed,
  fix: repaired,
  garden: () => {
    // Skips the garden if it was already done today; with no day set, the hook is called.
    if (!state.today?.gardenDone) hook.robotGarden?.();
  },
  station: () => hook.errandsHome?.(),
  gather: gathered,
  rest: () => {
    lampLight();
    hook.errandsHome?.();
  },
  sleep: lampLight,
  explore: () => {
    state.ob.step = 'find';
  },
  findTrain: trainFound,
  repairTrain: trainRestored,
  craft: crafted,
  secure: stationSecured,
  cleanup: stationCleared,
  bodywork: bodyworkDone,
  matsuri: matsuriOver,
  ward: (a) => hook.v8ActEnd?.(a),
  mend: (a) => hook.v8ActEnd?.(a),
};

/** A ride that reaches a town goes straight over into the stay there, with what he has bought on the way. */
function arriveInTown(a: Activity): void {
  const id = a.town ?? a.data.to ?? '';
  const { guest, buys } = a.data;
  const place = row(QM.DATA.towns, id);
  const minutes = place?.big ? rint(...(V05.stayBig as [number, number])) : rint(50, 80);
  // A guest's stay is fixed at 60 minutes, without the town's factor; otherwise 60 drawn minutes
  // at a factor of 1.2 would make 72. Only `guest` and `buys` are carried over, the rest of the
  // ride's data ends with it.
  setAct('town', guest ? 60 : Math.round(minutes * stayK21(id)), { town: id, guest, data: { buys } });
}

export function actEnd(a: Activity): void {
  if (a.id === 'ride') {
    // Settles the ride before `arriveInTown` replaces it as the current activity.
    hook.legEnd?.(a);
    if (a.data.to !== 'station') {
      // The stay in town is already set as the next activity, so `planNext` must not run after it
      // and choose another.
      arriveInTown(a);
      return;
    }
  } else if (a.id === 'town') {
    // A true answer from the hook ends the matter here: nothing is started at the station and no
    // next activity is planned.
    if (hook.stayEnd?.(a)) return;
  } else row(OUTCOME, a.id)?.(a);

  // `robotHome` goes by `state.act`, so this has to be asked before `planNext` can put another
  // activity there.
  if (robotHome()) {
    stTryStart();
    if (QM.DATA.V8) hook.wardTryStart?.();
  }
  planNext();
  hook.checkAch?.();
}

provide({ actEnd });
