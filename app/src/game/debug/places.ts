// Console operations that put the robot somewhere: a town, a ride, the cars of his train, the platform with a passenger.
import { own } from '../../data/lookup';
import { PASSENGERS } from '../../data/passengers';
import { TOWNS } from '../../data/towns';
import { robotChoose } from '../passengers/choices';
import { arrivePassengers, clearLiveStation } from '../passengers/platform';
import { setScene } from '../player/camera';
import { setCarMode } from '../player/car-view';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { startRide } from '../trips/departure';
import { addChanges, addTools, leave, stage } from './console';

export function teleport(id: string): boolean {
  stage();
  if (!own(TOWNS, id)) return false;
  leave();
  setAct('town', 80, { town: id });
  setScene('town');
  return true;
}

/** He gathers in the fields, which are shown at once. */
function fields(): void {
  stage();
  leave();
  setAct('gather', 60);
  setScene('fields');
}

/** With `jump` the departure is left out. */
export function ride(id = 'harbor', jump = false) {
  stage();
  leave();
  const activity = startRide('station', id);
  if (jump) {
    clearLiveStation();
    setScene('ride');
  }
  return activity;
}

function passenger(id = 'granny'): void {
  setScene('station');
  state.act = null;
  setAct('station', 40);
  arrivePassengers([id]);
}

addChanges({
  town(id = 'market') {
    R.carMode = false;
    state.act = null;
    setAct('town', 60, { town: id });
  },
  teleport,
  fields,
  ride,
  car() {
    stage();
    R.carMode = false;
    setCarMode(true);
  },
  passenger,
});
addTools({
  choose: (id: string, scene = 'meet') => robotChoose(id, own(own(PASSENGERS, id)?.scenes, scene)?.choices ?? []),
});
