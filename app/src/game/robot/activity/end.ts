// What an activity has brought when it is over, and the step to the next one.
// The end of a ride and of a stay in a town are settled by the trips; typhoon, festival and ward work by their features.
import { CONFIG } from '../../../core/config';
import type { Activity } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import { TOWNS } from '../../../data/towns';
import { checkAch } from '../../achievements/achievements';
import { stFxSum } from '../../buildings/buildings';
import { stTryStart } from '../../buildings/construction';
import { held, resText } from '../../economy/costs';
import { matsuriOver } from '../../festival/festival';
import { robotGarden } from '../../garden/robot-raking';
import { v8ActEnd } from '../../night/ward-work';
import { wardTryStart } from '../../night/wards';
import { inv14Gather } from '../../pack/sources';
import { errandsHome } from '../../passengers/errands';
import { state } from '../../records';
import { sfx } from '../../shared/calls';
import { journal } from '../../shared/journal';
import { clamp, rint } from '../../shared/maths';
import { step } from '../../step';
import { stayEnd } from '../../town/stay';
import { bodyworkDone } from '../../train/bodywork';
import { tierUpgrade } from '../../train/depot';
import { legEnd } from '../../trips/leg-end';
import { stayK21 } from '../../trips/lengths';
import { stationCleared, stationSecured } from '../../weather/shelter';
import { robotHere } from '../body/presence';
import { planNext } from '../day-plan';
import { kick } from '../kick';
import { robotName } from '../name';
import { partFx } from '../parts/effects';
import { craftPart } from '../parts/workshop';
import { say } from '../speech';
import { setAct } from './begin';
import { robotHome } from './current';

const { CITY_TRIPS, TRAIN } = CONFIG;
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
  if (today) today.washed = Number(today.washed) + 1;
  journal('j.wash', null, '🧽', 'fix');
  kick(0.05);
}

function repaired(): void {
  const n = Math.min(held('part'), TRAIN.partsPerFix);
  if (n > 0) {
    state.res.part = held('part') - n;
    mendTrain(TRAIN.partFix * n * (1 + partFx('repair') + stFxSum('fix')));
    state.stats.fixes++;
    journal('j.fixTrain', { n }, '🔧', 'fix');
    sfx('fixTrain');
  }
  if (state.today) state.today.fixed = true;
  errandsHome();
}

function gathered(a: Activity): void {
  inv14Gather();
  const items = resText(a.data.got ?? {});
  if (items) journal('j.gather', { items }, '🌾', 'gather', { got: a.data.got });
}

/** The old train runs again. */
function trainRestored(): void {
  const { train } = state;
  state.ob.step = 'go';
  train.vines = 0;
  train.condition = Math.max(0.72, train.condition);
  train.clean = clamp(train.clean, 0.6, 0.7);
  journal('j.repairTrain', { name: robotName() }, '🛠️', 'fix');
  sfx('fixTrain');
  kick(0.3);
  if (robotHere()) say('ob.say.repaired', null, 4);
}

function trainFound(): void {
  state.ob.step = 'repair';
  journal('j.foundTrain', { name: robotName() }, '🔦', 'fix');
}

function crafted(a: Activity): void {
  const { part } = a.data;
  if (part && typeof part === 'object') craftPart(part.slot, part.id, true);
}

const OUTCOME: Record<string, (a: Activity) => void> = {
  depot: tierUpgrade,
  chores: washed,
  fix: repaired,
  garden: () => {
    if (!state.today?.gardenDone) robotGarden();
  },
  station: errandsHome,
  gather: gathered,
  rest: () => {
    lampLight();
    errandsHome();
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
  ward: v8ActEnd,
  mend: v8ActEnd,
};

/** A ride that reaches a town goes straight over into the stay there, with what he has bought on the way. */
function arriveInTown(a: Activity): void {
  const id = a.town ?? a.data.to ?? '';
  const { guest, buys } = a.data;
  const place = own(TOWNS, id);
  const minutes = place?.big ? rint(...CITY_TRIPS.stayBig) : rint(50, 80);
  setAct('town', guest ? 60 : Math.round(minutes * stayK21(id)), { town: id, guest, data: { buys } });
}

export function actEnd(a: Activity): void {
  if (a.id === 'ride') {
    step(legEnd, a);
    if (a.data.to !== 'station') {
      step(arriveInTown, a);
      return;
    }
  } else if (a.id === 'town') {
    if (step(stayEnd, a)) return;
  } else {
    const outcome = own(OUTCOME, a.id);
    if (outcome) step(outcome, a);
  }

  if (robotHome()) {
    step(stTryStart);
    step(wardTryStart);
  }
  planNext();
  step(checkAch);
}
