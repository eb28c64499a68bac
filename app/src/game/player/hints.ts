// The one line that tells the player what can be done now, with its ring in the world or the button that it means.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Highlight } from '../../core/records/view';
import type { TextKey } from '../../text/api';
import { runStopWaits } from '../night/run-stop';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { ask } from '../shared/calls';
import type { Hint } from '../shared/things';

const { BAL } = CONFIG;

const ring: Highlight = { x: 0, y: 0, r: 14 };
function ringAt(x: number, y: number, r: number, robot?: Highlight['robot']): Highlight {
  return Object.assign(ring, { x, y, r, robot });
}

function firstSteps(): Hint | null {
  const { robot, tut } = state;
  if (tut.step === 1) return { key: 'tut.1', world: ringAt(118, 180, 14) };
  if (tut.step === 2 && !robot.awake) return { key: 'tut.2', world: ringAt(R.robot.x, R.robot.y - 8, 14, 'whole') };
  return null;
}

const waiting = (key: TextKey, sec: number): Hint => ({
  key,
  vars: { s: Math.ceil(sec), name: robotName() },
  dom: 'act-meet',
  answers: true,
});

export const yokaiTrainWaits = () =>
  R.scene === 'station' && R.train?.kind === 'yokai' && R.train.state === 'stop' && !state.today?.nightDone;

/** The yokai wait for half a minute, and cards meanwhile wait for them. */
function nightHint(): Hint | null {
  if (runStopWaits()) return waiting('hint.runYokai', R.v8r!.wait);
  return R.nightWait > 0 && yokaiTrainWaits() ? waiting('hint.yokai2', R.nightWait) : null;
}

export function hint(): Hint | null {
  if (R.cold) return null;
  if (R.night) return ask('hint of the night', () => QM.Night?.hint()) as Hint | null;
  if (!state.tut.done) return firstSteps();
  if (state.pending.length) return nightHint();
  if (R.garden.mode) return { key: 'hint.garden', vars: { n: state.garden.lines.length, min: BAL.gardenMinLines } };
  if (R.deedAsk) return { key: 'hint.rate', answers: true };
  if (R.carMode && R.carSel !== null) return { key: 'hint.decorMove' };
  if (state.flags.m1touch && robotHere())
    return { key: 'hint.touchHead', world: ringAt(R.robot.x, R.robot.y - 22, 9, 'head') };
  return nightHint();
}
