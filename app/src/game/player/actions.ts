// The buttons of the moment and what they do: rating a deed, meeting the night, the garden's tools, the view of the cars.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { TextKey } from '../../text/api';
import { gardenFinish } from '../garden/raking';
import { rideNightBattle, rideNightEnd, runStopWaits } from '../night/run-stop';
import { autoNight, meetTrain } from '../night/station';
import { R, state } from '../records';
import { rateDeed } from '../robot/deeds';
import { robotName } from '../robot/name';
import { ask, sfx, ui } from '../shared/calls';
import { EMPTY } from '../shared/maths';
import { T } from '../shared/texts';
import type { Action } from '../shared/things';
import { carStep, carToSide, setCarMode } from './car-view';
import { yokaiTrainWaits } from './hints';

const button = (id: string, icon: string, label = '', kind = 'round'): Action => ({ id, icon, label, kind });

const meeting = (key: TextKey): Action[] => [
  button('meet', '🏮', T(key), 'primary'),
  button('skip', '💤', T('act.robotNight', { name: robotName() }), 'ghost'),
];

function gardenActions(): Action[] {
  const n = state.garden.lines.length;
  const min = CONFIG.BAL.gardenMinLines;
  return [
    R.garden.tool === 'rake'
      ? button('tool', '🪨', T('act.stone', { n: state.res.stone }), 'ghost')
      : button('tool', '〰\uFE0F', T('act.rake'), 'ghost'),
    button('clear', '↺', T('act.clear'), 'ghost'),
    button('done', '✓', T('act.done', { n, min }), n >= min ? 'primary' : 'ghost'),
  ];
}

function carActions(): Action[] {
  const { cars } = state.train;
  const small = 'round ghost small';
  return [
    button('carPrev', '◀', '', small),
    button('carInfo', '🚃', `${T(`car.${cars[R.carIdx]}`)} ${R.carIdx + 1}/${cars.length}`, 'ghost'),
    button('carNext', '▶', '', small),
    button('carExit', '✕', '', small),
  ];
}

export function actions(): Action[] {
  if (R.night) return ask('buttons of the night', () => QM.Night?.actions(T)) ?? EMPTY;
  if (R.cold || !state.tut.done) return EMPTY;
  const list: Action[] = R.deedAsk ? [button('good', '👍'), button('bad', '👎')] : [];
  if (!R.carMode) {
    if (runStopWaits()) list.push(...meeting('act.playRun'));
    else if (yokaiTrainWaits()) list.push(...meeting('act.playNight'));
  }
  if (R.garden.mode) list.push(...gardenActions());
  else if (R.carMode) list.push(...carActions());
  return list;
}

const DEEDS = new Map<string, () => void>([
  ['good', () => rateDeed(true)],
  ['bad', () => rateDeed(false)],
  ['meet', () => (runStopWaits() ? rideNightBattle() : meetTrain())],
  ['skip', () => (runStopWaits() ? rideNightEnd(R.v8r!.res, true) : autoNight())],
  [
    'tool',
    () => {
      R.garden.tool = R.garden.tool === 'rake' ? 'stone' : 'rake';
    },
  ],
  [
    'clear',
    () => {
      state.garden.lines = [];
      R.garden.cur = null;
    },
  ],
  ['done', gardenFinish],
  ['carPrev', () => carStep(carToSide(-1))],
  ['carNext', () => carStep(carToSide(1))],
  ['carInfo', () => ui('openPanel', 'train')],
  ['carExit', () => setCarMode(false)],
]);

export function act(id: string): void {
  sfx('ui');
  if (R.night) ask('act in the night', () => QM.Night?.act(id));
  else DEEDS.get(id)?.();
}
