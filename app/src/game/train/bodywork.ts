// Bodywork: the robot polishes the scratches and hammers out the dents of his train, sooner or later by his character.
import type { Activity } from '../../core/records/state';
import { TRAIN_CARE } from '../../data/train-upgrades';
import { tripFromH } from '../clock/time';
import { held } from '../economy/costs';
import { state } from '../records';
import { setAct } from '../robot/activity/begin';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { partFx } from '../robot/parts/effects';
import { sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { lastTripH } from '../trips/hours';

export function bodyNeed(): boolean {
  const { BODY } = TRAIN_CARE;
  const { scratches, dents } = state.train;
  const kind = state.robot.kind / 100;
  const brave = state.robot.brave / 100;
  const borne = brave < -0.2 ? BODY.careful : brave > 0.3 ? BODY.brave : kind > 0.2 ? BODY.kind : BODY.calm;
  return scratches >= borne || dents >= (kind < -0.2 ? BODY.strictDent : borne);
}

/** Not even a brave robot rides in such a train. */
const shabby = () => state.train.scratches >= 0.75 || state.train.dents >= 0.5;

/** He does it when no trip suffers from it. */
const timeToSpare = (h: number) => h < tripFromH() - 0.4 || h >= lastTripH() - 1.2 || (state.today?.trips ?? 0) >= 2;

export function planBodywork(h: number): Activity | null {
  if (h < 7 || h >= 18 || state.v7.bodyDay === state.day || !(shabby() || timeToSpare(h)) || !bodyNeed()) return null;
  return setAct('bodywork', rint(30, 40));
}

export function bodyworkDone(): void {
  const { train, res } = state;
  const withPart = train.dents > 0.15 && held('part') >= 1;
  if (withPart) res.part = held('part') - 1;
  train.scratches = Math.max(0, train.scratches - 0.4 * (1 + partFx('repair')));
  train.dents = Math.max(0, train.dents - (withPart ? 0.4 : 0.15));
  state.v7.bodyDay = state.day;
  journal('j.bodywork', { name: robotName() }, '🧽', 'fix');
  sfx('fixTrain');
  kick(0.05);
}
