// The nights: the yokai train and its visit, wards and barrier, the night run, and the robot's watch. Importing this file
// switches them on.
import { onNewGame } from '../../core/new-game';
import { provide } from '../hooks';
import { R } from '../records';
import { barrier, wardLevel } from './barrier';
import { nightDawn, v8Day, v8Tick } from './course';
import { endNight } from './end';
import { v8StationView } from './protection-view';
import { runToday, v8Run } from './run-schedule';
import { rideNightBattle, rideNightEnd, rideNightStop, trainWard, v8RidePlan } from './run-stop';
import { rideYokaiView } from './run-view';
import { autoNight, meetTrain, paradeTick, startNightAct } from './station';
import { v8ActEnd, v8Plan, v8Pose } from './ward-work';
import { wardDelay, wardNext, wardOpen, wardTryStart } from './wards';

provide({ autoNight, endNight, meetTrain, nightDawn, paradeTick, startNightAct });
provide({ barrier, v8ActEnd, v8Day, v8Plan, v8Pose, v8StationView, v8Tick });
provide({ wardDelay, wardLevel, wardNext, wardOpen, wardTryStart });
provide({ rideNightBattle, rideNightEnd, rideNightStop, rideYokaiView, runToday, trainWard, v8RidePlan, v8Run });

onNewGame(() => {
  R.v8place = null;
  R.v8f = null;
});
