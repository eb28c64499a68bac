// Which scene is shown and when it changes: the camera follows the robot's activity, lets him walk out of the picture first
// where the player watches, and keeps to the player's own choice for a while. The view inside the train is in car-view.ts,
// the strip camera's zoom in zoom.ts.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { clearLiveStation } from '../passengers/platform';
import { R, state } from '../records';
import { actScene } from '../robot/activity/current';
import { goTo, robotHere } from '../robot/body/presence';
import { rideTalkEnds } from '../robot/speech';
import type { Runtime } from '../runtime';
import { live, sfx, ui } from '../shared/calls';
import { ownTrain, ownWanted } from '../station/own-train';
import { comesToTown, getsIn, trainColumn } from '../town/at-the-train';
import { carStep, carToSide } from './car-view';

type Scene = Runtime['scene'];
const { LAYOUT, V14 } = CONFIG;
/** Seconds for which the player's own choice of place holds. */
const PLAYERS_CHOICE = 60;
/** Seconds that he is seen running to a train out of sight. */
const HEAD_START = 1.2;
/** The strip's platform makes the way out of a town longer. */
const TO_THE_TRAIN = 1.7;
/** First he ends what he says, for so many seconds at most. */
const FOR_HIS_WORDS = 7;
const LEFT_OUT = -16;
const RIGHT_OUT = 196;

const atHome = (scene: Scene) => scene === 'station' || scene === 'fields';

/** He was in the picture a moment ago. */
let inPicture = false;
onNewGame(() => {
  inPicture = false;
});

/** Into the station and the fields he comes from the edge. */
function placeRobot(scene: Scene): void {
  const r = R.robot;
  r.y = scene === 'fields' ? LAYOUT.fieldsFeetY : LAYOUT.feetY;
  r.ent = 0;
  r.entOut = false;
  if (scene === 'town') {
    comesToTown();
    R.tr22 = now();
  } else if (atHome(scene)) {
    r.x = scene === 'fields' ? -8 : 188;
    goTo(scene === 'fields' ? 50 : 130, 'idle');
  }
}

/** Cuts to a scene. */
export function setScene(scene: Scene): void {
  R.exit = null;
  const before = R.scene;
  if (scene === before) return;
  if (before === 'station') {
    clearLiveStation();
    R.garden.mode = false;
  } else if (before === 'ride') rideTalkEnds();
  R.scene = scene;
  placeRobot(scene);
  R.deedAsk = null;
  R.deedCur = null;
  if (live()) ui('flashFade');
}

function walksOut(to: Scene): boolean {
  if (!inPicture || !live() || R.carMode || !state.robot.awake || R.dialog || R.garden.mode) return false;
  return atHome(R.scene) && atHome(to) && !R.passengers.length && (!R.train || R.train.kind === 'own');
}

function setOut(to: Scene, x: number, t: number): void {
  R.exit = { to, x, t, words: Math.min(FOR_HIS_WORDS, R.robot.talkT) };
}

/** Changes to a scene, after the robot has walked out of the picture where one can see him do it. */
export function goScene(to: Scene): void {
  if (to === R.scene) return;
  if (walksOut(to)) setOut(to, R.scene === 'station' ? RIGHT_OUT : LEFT_OUT, V14.exitMax);
  else setScene(to);
}

/** He runs off, and the picture follows a moment later: by then the land that it will show is painted. */
export function runOff(to: Scene): void {
  if (!inPicture || !live() || !atHome(R.scene) || R.carMode || R.night || R.dialog || !state.robot.awake) return;
  setOut(to, R.scene === 'station' ? RIGHT_OUT : LEFT_OUT, HEAD_START);
}

/** True while he is still on his way out. */
function walkingOut(dt: number): boolean {
  const exit = R.exit;
  if (!exit) return false;
  if (exit.words > 0) {
    exit.words -= dt;
    return true;
  }
  exit.t -= dt;
  const inTown = R.scene === 'town';
  if (inTown) exit.x = trainColumn();
  const there = Math.abs(R.robot.x - exit.x) < 2;
  const out = there && (!inTown || getsIn(R.robot, dt));
  if (exit.t <= 0 || out) setScene(exit.to as Scene);
  return true;
}

/** His own train, coming or going, keeps the station in the picture. */
function heldByTrain(): boolean {
  const train = R.scene === 'station' ? ownTrain() : null;
  if (!train) return false;
  if (train.state === 'park' && !ownWanted()) {
    train.state = 'out';
    train.mode = 'away';
    train.timer = 0;
    sfx('trainLeave');
  }
  return train.state !== 'park';
}

/** From a town's streets he walks back to the train before it leaves. */
function backToTrain(wanted: Scene): boolean {
  if (wanted !== 'ride' || R.scene !== 'town' || !live() || R.carMode || !state.robot.awake) return false;
  // While nobody looked he has been home, and has set out from there.
  if (state.act!.data.from === 'station') return false;
  const x = trainColumn();
  if (R.robot.x <= x + 4) return false;
  setOut('ride', x, TO_THE_TRAIN * V14.exitMax);
  R.st14 = null;
  // What he hasn't torn off the board yet is his all the same.
  R.qtk = null;
  R.tr22 = now();
  return true;
}

function follow(dt: number): void {
  if (R.cold || R.night) return;
  if (!state.tut.done) {
    R.scene = 'station';
    return;
  }
  if (walkingOut(dt) || heldByTrain()) return;
  const wanted = actScene(state.act);
  if (R.manualT > 0) R.manualT -= dt;
  if (backToTrain(wanted)) return;
  if (!atHome(wanted)) setScene(wanted);
  else if (!atHome(R.scene) || R.manualT <= 0) goScene(wanted);
}

export function cameraUpdate(dt: number): void {
  follow(dt);
  inPicture = robotHere();
}

export function canGo(dir: number): boolean {
  if (R.night || R.dialog || R.garden.mode || !state.tut.done) return false;
  if (R.carMode) return carToSide(dir) > 0 ? R.carIdx < state.train.cars.length - 1 : R.carIdx > 0;
  return (R.scene === 'station' && dir > 0) || (R.scene === 'fields' && dir < 0);
}

export function swipe(dir: number): boolean {
  if (!canGo(dir)) return false;
  if (R.carMode) return carStep(carToSide(dir));
  R.manualT = PLAYERS_CHOICE;
  setScene(dir > 0 ? 'fields' : 'station');
  sfx('ui');
  return true;
}
