// Console operations that put the robot somewhere: a town, a ride, the cars of his train, the platform with a passenger.
import { QM } from '../../core/qm';
import { own } from '../../data/lookup';
import { hook } from '../hooks';
import { R, state } from '../records';
import { D, row } from '../shared/content';
import { robotChoose } from '../station/passengers/choices';
import { startRide } from '../trips/departure';
import { addChanges, addTools, leave, stage } from './console';

export function teleport(id: string): boolean {
  stage();
  if (!row(D().towns, id)) return false;
  leave();
  hook.setAct?.('town', 80, { town: id });
  hook.setScene?.('town');
  return true;
}

/** He gathers in the fields, which are shown at once. */
function fields(): void {
  stage();
  leave();
  hook.setAct?.('gather', 60);
  hook.setScene?.('fields');
}

/** With `jump` the departure is left out. */
export function ride(id = 'harbor', jump = false) {
  stage();
  leave();
  const activity = startRide('station', id);
  if (jump) {
    hook.clearLiveStation?.();
    hook.setScene?.('ride');
  }
  return activity;
}

function passenger(id = 'granny'): void {
  hook.setScene?.('station');
  state.act = null;
  hook.setAct?.('station', 40);
  hook.arrivePassengers?.([id]);
}

addChanges({
  town(id = 'market') {
    R.carMode = false;
    state.act = null;
    hook.setAct?.('town', 60, { town: id });
  },
  teleport,
  fields,
  ride,
  car() {
    stage();
    R.carMode = false;
    hook.setCarMode?.(true);
  },
  passenger,
});
addTools({
  choose: (id: string, scene = 'meet') =>
    robotChoose(id, row(own(QM.DATA.passengers, id)?.scenes, scene)?.choices ?? []),
});
