// A tap, from the pointer to the world: the rules in their order, the first that applies ends it. In the portrait window a tap
// has coordinates of the scene; in the wide strip it has only the thing that the renderer found there.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { VISITOR_LENGTH } from '../../data/station-scene';
import { gardenAllowed, gardenOpen, inGarden, placeStone } from '../garden/raking';
import { cutNext } from '../intro/cold-open';
import { findRobot, wakeRobot } from '../intro/tutorial';
import { meetTrain } from '../night/station';
import { R, state } from '../records';
import { petRobot } from '../robot/body/petting';
import { goTo, robotHere } from '../robot/body/presence';
import { ask, fx, sfx, shownAt, ui } from '../shared/calls';
import type { Hit } from '../shared/things';
import { collect } from '../station/pickups';
import { carTap } from './car-view';
import { tapHit } from './hits';

const { LAYOUT } = CONFIG;
const GLINT = { x: 118, y: 180, r: 22 };

/** In the opening a tap moves on, but a hasty second one doesn't skip what nobody has seen. */
function tapCold(): void {
  if (R.cut && R.cut.el > 0.8) cutNext(R.cut);
}

const glints = () => !state.robot.found && state.tut.step === 1;
const sleeps = () => state.robot.found && !state.robot.awake && state.tut.step === 2;

/** Without coordinates, or in the small strip, the first steps need no aim. */
function easyTap(): boolean {
  if (glints()) findRobot();
  else if (sleeps()) wakeRobot();
  else return false;
  return true;
}

/** At the station only the picture knows where they lie. */
function tapFinds(x: number, y: number): boolean {
  if (R.scene !== 'fields') return false;
  const p = R.pickups.fields.findLast((one) => Math.abs(one.x - x) <= 11 && Math.abs(one.y - y) <= 11);
  if (p) collect(p, R.scene);
  return !!p;
}

function tapBody(x: number, y: number): boolean {
  // The picture shows him elsewhere than the game thinks: in a town far below.
  const [feetX, feetY] = shownAt(R.robot.x, R.robot.y);
  if (!robotHere() || Math.abs(feetX - x) > 11 || y < feetY - 26 || y > feetY + 6) return false;
  if (!state.robot.awake) wakeRobot();
  else petRobot();
  return true;
}

function tapYokaiTrain(x: number, y: number): boolean {
  const train = R.scene === 'station' ? R.train : null;
  if (train?.kind !== 'yokai' || train.state !== 'stop') return false;
  if (y <= LAYOUT.trainTop || y >= LAYOUT.railY || x <= train.x || x >= train.x + VISITOR_LENGTH) return false;
  meetTrain();
  return true;
}

function openGarden(x: number, y: number): boolean {
  if (R.scene !== 'station' || !inGarden({ x, y }) || !state.tut.done || state.today?.gardenDone) return false;
  return gardenAllowed() && gardenOpen();
}

/** Nothing there: the ground answers, and the robot may look up or come. */
function tapGround(x: number, y: number): void {
  fx(R.scene === 'fields' ? 'leaf' : 'dust', x, y);
  sfx('tap');
  const r = R.robot;
  const home = R.scene === 'station' || R.scene === 'fields';
  if (!home || !state.robot.awake || r.mode !== 'idle' || !robotHere()) return;
  r.dir = x > r.x ? 1 : -1;
  if (rnd() < 0.25) goTo(x);
}

/** A train that was hit hides the finds on the platform, and the robot's place there. */
function tapPlace(x: number, y: number, onTrain: boolean): void {
  if (glints()) {
    if ((y > 154 && y < 198) || Math.hypot(x - GLINT.x, y - GLINT.y) <= GLINT.r) findRobot();
    else {
      fx('dust', x, y);
      sfx('tap');
    }
  } else if (R.garden.mode && inGarden({ x, y })) {
    if (R.garden.tool === 'stone') placeStone(x, y);
  } else if (onTrain || (!tapFinds(x, y) && !tapBody(x, y))) {
    if (!tapYokaiTrain(x, y) && !openGarden(x, y)) tapGround(x, y);
  }
}

/** True when it was meant for a thing, and that has answered. */
export function tap(x?: number | null, y?: number | null, hit?: Hit | null, src?: string): boolean {
  const placed = x != null && y != null;
  if (R.cold) tapCold();
  else if (!R.night && (!placed || ui('isMini')) && easyTap()) return true;
  else if (R.night) {
    if (placed) ask('tap in the night', () => QM.Night?.inputX(x, src));
  } else if (R.dialog || QM.UI?.dialogOpen) ui('sceneTap');
  else if (placed && R.carMode) carTap(x, y);
  else {
    const raking = placed && R.garden.mode && inGarden({ x, y });
    if (hit && !raking && tapHit(hit)) return true;
    if (placed) tapPlace(x, y, hit?.kind === 'train');
    else sfx('tap');
  }
  return false;
}
