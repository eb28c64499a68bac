// The passengers on the platform: how they come, walk to their waiting spots, wait, bow and leave, and what becomes of them
// when the player looks away. Their scenes are in scenes.ts, the robot's answers in choices.ts.
import { CONFIG } from '../../core/config';
import type { Passenger } from '../../core/records/view';
import { own } from '../../data/lookup';
import { PASSENGERS } from '../../data/passengers';
import { onSite } from '../buildings/site/active';
import { firstTime } from '../intro/first-events';
import { talkWithGuest } from '../moments/guest';
import { R, state } from '../records';
import { bye21 } from '../residents/at-the-station';
import { robotHere } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { live, sfx, toastMinor, ui } from '../shared/calls';
import { K, T } from '../shared/texts';
import { callTrain } from '../station/call-train';
import { faceX, toward, xStep, zStep } from '../station/depth';
import { board22 } from './boarding';
import { startScene } from './meet';
import { sceneFor } from './next-scene';
import { resolveScene, sceneDone } from './scenes';
import { bubblesUp, paxLine } from './strip-talk';

const { BOARDING, LAYOUT, W } = CONFIG;
/** Beside the bench, in the shade, by the sign, at the end of the platform. */
const SPOTS: readonly [x: number, z: number][] = [
  [40, 0.55],
  [76, 0.3],
  [112, 0.65],
  [146, 0.4],
];
const NO_SPOT = [90, 0.45] as const;
const LONGEST_WAIT = 40;
/** So much farther a neighbour walks home before he turns back to the platform. */
const STAYS_AWAY = 60;

export const paxName = (id: string) => T(`p.${id}.name`);

/** Nobody looks: they have talked all the same. A city's people come as the director's guests. */
const met = (id: string, scene = sceneFor(id)) =>
  own(PASSENGERS, id)?.city ? talkWithGuest(id) : resolveScene(id, scene);

const neighbour = (id: string) => R.resL.find((walker) => walker.id === id);

/**
 * Before the player's eyes a train brings them, and a neighbour comes over from where he is. Should the game be closed now, they are met when it
 * begins again.
 */
export function bringPassengers(ids: string[]): void {
  const travellers = ids.filter((id) => !neighbour(id));
  if (travellers.length) callTrain('local', travellers);
  for (const id of ids) {
    const home = neighbour(id);
    if (home) spawnPassenger(id, home.x, home.z, 0);
  }
  const { today } = state;
  if (today) today.came = [...(today.came ?? []), ...ids];
}

export function arrivePassengers(ids: string[]): void {
  if (!ids.length) return;
  if (live() && R.scene === 'station' && !R.carMode && !R.night && robotHere()) {
    bringPassengers(ids);
    return;
  }
  for (const id of ids) {
    if (met(id)) toastMinor('toast.scene', { name: robotName(), who: K(`p.${id}.name`) }, '🧳');
  }
}

function freeSpot(): readonly [x: number, z: number] {
  const free = SPOTS.filter(([spot]) => !R.passengers.some((p) => p.tx === spot));
  return free.find(([spot]) => !onSite(spot)) ?? free[0] ?? NO_SPOT;
}

/** `ent`: 1 in the door of his train, 0 on the platform. */
export function spawnPassenger(id: string, x: number, z = 0.04, ent = 1): void {
  const [tx, tz] = freeSpot();
  R.passengers.push({
    id,
    x,
    y: LAYOUT.feetY,
    z,
    tz,
    tx,
    dir: tx > x ? 1 : -1,
    anim: 'walk',
    state: 'arrive',
    timer: 0,
    scene: sceneFor(id),
    ent,
    brd: ent ? x : null,
  });
  firstTime('first_passenger', { x: tx, y: 150 });
  sfx('passenger');
}

function turnTo(p: Passenger, next: Passenger['state']): void {
  p.state = next;
  p.timer = 0;
}

function arrive(p: Passenger, dt: number): void {
  p.anim = 'walk';
  if (p.ent > 0) {
    p.ent = Math.max(0, p.ent - dt / BOARDING.boardSec);
    return;
  }
  const deep = zStep(p, p.tx, p.tz, dt, 0.35);
  if (!xStep(p, p.tx, 16 * dt, 1) || !deep) return;
  turnTo(p, 'wait');
  p.brd = null;
  p.anim = 'wave';
  faceX(p, R.robot.x);
}

/** A building is begun where he stands, and there is room elsewhere. */
function leavesSite(p: Passenger): boolean {
  if (!onSite(p.tx)) return false;
  const [tx, tz] = freeSpot();
  if (onSite(tx)) return false;
  Object.assign(p, { tx, tz, state: 'arrive' });
  return true;
}

function wait(p: Passenger, i: number, dt: number): void {
  if (leavesSite(p)) return;
  const greeting = (p.waveT ?? 0) > 0;
  if (greeting) p.waveT! -= dt;
  const train = bye21(i);
  if (train) faceX(p, train);
  if (p.timer % 7 < 1.2 || greeting || train) p.anim = 'wave';
  else p.anim = p.id === 'salaryman' && state.repairs.bench ? 'sit' : 'idle';
  if (p.timer > LONGEST_WAIT) startScene(p);
}

/**
 * The interface ends a talk when it is played out. Changing to the strip drops it unfinished: then it is over here, as is one in
 * bubbles after the last of them.
 */
function talk(p: Passenger): void {
  const { dialog } = R;
  p.anim = paxLine()?.who === p.id ? 'talk' : 'idle';
  if ((p.g20 && R.d20?.cur) || dialog?.passenger !== p) return;
  if (dialog.bubbles ? !bubblesUp() : ui('isMini')) sceneDone();
}

function leave(p: Passenger, i: number, dt: number): void {
  const home = neighbour(p.id);
  if (!home && board22(p, dt, i)) return;
  p.anim = 'walk';
  p.z = toward(p.z, 0.2, 0.3 * dt);
  xStep(p, -W, 18 * dt, 0);
  if (p.x >= -12) return;
  R.passengers.splice(i, 1);
  // He comes back the same way, after a while.
  if (home) home.x = p.x - STAYS_AWAY;
}

export function passengersUpdate(dt: number): void {
  for (let i = R.passengers.length - 1; i >= 0; i--) {
    const p = R.passengers[i];
    p.timer += dt;
    if (p.state === 'arrive') arrive(p, dt);
    else if (p.state === 'wait') wait(p, i, dt);
    else if (p.state === 'talk') talk(p);
    else if (p.state === 'leave') leave(p, i, dt);
    else {
      p.anim = 'bow';
      if (p.timer > 1.3) turnTo(p, 'leave');
    }
  }
}

/** Nobody looks at the station any more: whoever still wanted to talk does so unseen. */
export function clearLiveStation(): void {
  const { passengers, train } = R;
  const waiting = passengers.filter((p) => p.state === 'arrive' || p.state === 'wait');
  const aboard = train?.kind === 'local' ? train.carry.slice(train.spawned) : [];
  passengers.length = R.company.length = 0;
  if (train?.kind !== 'yokai') R.train = null;
  R.lineSeen = false;
  if (R.dialog) {
    R.dialog = null;
    ui('closeScene');
  }
  for (const p of waiting) met(p.id, p.scene);
  for (const id of aboard) met(id);
}

/** The game was closed while they were on the platform: they have talked to him unseen. */
export function meetWhoCame(): void {
  const { came = [], done } = state.today!;
  for (const id of came) if (!done.includes(id)) met(id);
}

const TALKS_FROM = 20;

/** Beside the passenger, on the side where there is room. */
export function paxSideX(p: Passenger): number {
  const side = p.x > 90 ? -TALKS_FROM : TALKS_FROM;
  const free = (x: number) => x > 10 && x < 170 && !R.passengers.some((o) => o !== p && Math.abs(o.x - x) < 14);
  return free(p.x + side) || !free(p.x - side) ? p.x + side : p.x - side;
}
