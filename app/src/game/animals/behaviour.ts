// What an animal does on firm ground, frame by frame: it wanders in depth, eats, looks about, sits on the wires, and takes off
// before a moving train or a robot who comes too close. In Nara the deer bow. Animals along a ride are in along-the-line.ts.
import { rnd } from '../../core/chance';
import type { RobotBody } from '../../core/records/view';
import { phase } from '../clock/time';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import { saidLately, say } from '../robot/speech';
import type { Animal } from '../runtime';
import { clamp, rint } from '../shared/maths';
import { depthStep, faceX, toward, xStep } from '../station/depth';
import { fliesOff, flyTo, GROUND, hasWire, perchOnWire, runSpeed, shyness, WIRE, walkSpeed } from './species';

export const BIRDS = new Set(['sparrow', 'crow', 'heron', 'crane']);
const SITS = new Set(['cat', 'dog', 'monkey', 'tanuki']);
/** What he does to an animal without frightening it. */
const GENTLE = new Set(['pet', 'feed', 'photo', 'watch']);
const DEPTH_SPEED = 0.18;
/** Drifts that are given for each frame count thirty of them a second. */
const FRAMES = 30;
const LANDING_SPEED = 46;

export const awayFrom = (x: number, animal: Animal) => (animal.x < x ? -1 : 1);

/** Takes off or runs, away from somebody or any way. */
export function flee(animal: Animal, dir: number, flying = false): void {
  animal.flee = true;
  if (flying) {
    animal.flyOff = true;
    animal.y ??= GROUND;
  }
  animal.dir = dir;
}

function land(animal: Animal, dt: number): void {
  const goal = animal.land!;
  const y = animal.y ?? GROUND;
  const far = Math.hypot(goal.x - animal.x, goal.y - y);
  const step = Math.min(1, (LANDING_SPEED * dt) / (far || 1));
  animal.anim = 'fly';
  faceX(animal, goal.x);
  animal.x += (goal.x - animal.x) * step;
  animal.y = y + (goal.y - y) * step;
  if (far * (1 - step) >= 2.5) return;
  animal.x = animal.tx = goal.x;
  animal.t = 2 + 3 * rnd();
  animal.land = null;
  if (goal.wire) perchOnWire(animal);
  else {
    animal.y = null;
    animal.anim = 'idle';
  }
}

function getAway(animal: Animal, dt: number): void {
  if (animal.flyOff || fliesOff(animal.id)) {
    animal.y = (animal.y ?? GROUND) - 34 * dt;
    animal.x += animal.dir * 40 * dt;
    animal.anim = 'fly';
    animal.perch = null;
    animal.gone = animal.y < -12;
  } else {
    animal.x += animal.dir * runSpeed(animal.id) * 2.4 * dt;
    animal.anim = 'run';
  }
  animal.gone ||= animal.x < -24 || animal.x > 204;
}

const nearRails = (animal: Animal) => animal.perch === 'wire' || (animal.z ?? 0.5) < 0.55;

/** A train that moves at the station scares whoever is close to the rails. */
function trainNear(animal: Animal): boolean {
  const going = R.train?.state;
  return (going === 'in' || going === 'out' || going === 'pass') && nearRails(animal);
}

function trainScares(animal: Animal): boolean {
  if (R.scene !== 'station' || !BIRDS.has(animal.id) || !trainNear(animal)) return false;
  flee(animal, rnd() < 0.5 ? -1 : 1, true);
  animal.perch = null;
  return true;
}

/** The deer to whom he bows back, as long as it bows. */
let bowing: Animal | null = null;

function bow(deer: Animal, robot: RobotBody): boolean {
  if (deer.id !== 'deer' || state.act?.town !== 'nara' || R.scene !== 'town' || !robotHere()) return false;
  if (R.t < (deer.bowT ?? 0) || Math.abs(robot.x - deer.x) >= 20) return false;
  if (Math.abs(robot.z - (deer.z ?? 0.5)) >= 0.35) return false;
  deer.bowT = R.t + 14 + 10 * rnd();
  deer.anim = 'bow';
  deer.held = 1.8;
  faceX(deer, robot.x);
  if (!robot.talk && rnd() < 0.5) {
    bowing = deer;
    if (!saidLately('ansay.bow')) say('ansay.bow', null, 2.5);
  }
  return true;
}

/** In the streets of Nara: true while he returns a deer's bow. */
export function bowsBack(robot: RobotBody): boolean {
  if (!bowing) return false;
  // One that he has left behind in the street bows for ever.
  if (bowing.anim !== 'bow' || !bowing.held || R.scene !== 'town' || !R.an.list.includes(bowing)) {
    bowing = null;
    return false;
  }
  robot.anim = 'bow';
  robot.holding = null;
  faceX(robot, bowing.x);
  return true;
}

function robotScares(animal: Animal, robot: RobotBody, dt: number): boolean {
  if (R.scene === 'town' || Math.abs(robot.x - animal.x) >= 14 || (animal.y !== null && animal.y <= 140)) return false;
  if (!robotHere() || rnd() >= shyness(animal.id) * dt * 1.5) return false;
  const task = R.life;
  if (task?.act && GENTLE.has(task.act) && task.tgt?.key === animal.key) return false;
  flee(animal, awayFrom(robot.x, animal));
  return true;
}

/** Kites and butterflies fly around a place. Around these two they aren't seen yet, or any more. */
const BEYOND = [-90, 270];
const AROUND = new Set(['kite', 'butterfly']);
export const fliesAround = ({ id }: Animal) => AROUND.has(id);

/** Puts one of them where it isn't seen yet: it comes to the place that it had. */
export function comesFrom(animal: Animal, side: number): Animal {
  animal.x = animal.cx = BEYOND[side < 0 ? 0 : 1];
  return animal;
}

export function fliesAway(animal: Animal): void {
  animal.tx = BEYOND[animal.cx < 90 ? 0 : 1];
}

/** Columns a second in which they move on to their next place. */
const MOVES_ON = 12;
function movesOn(animal: Animal, dt: number): void {
  animal.cx = toward(animal.cx, animal.tx, MOVES_ON * dt);
  animal.gone = BEYOND.includes(animal.cx) && animal.cx === animal.tx;
}

function circle(kite: Animal, dt: number): void {
  const t = R.t;
  movesOn(kite, dt);
  kite.x = kite.cx + 46 * Math.sin(0.22 * t + kite.key);
  kite.y = (kite.y ?? 40) + 0.05 * Math.sin(0.5 * t + kite.key) * FRAMES * dt;
  kite.dir = Math.cos(0.22 * t + kite.key) < 0 ? -1 : 1;
  kite.anim = 'fly';
}

function flutter(butterfly: Animal, dt: number): void {
  const t = R.t;
  const drift = 0.25 * Math.sin(2.1 * t + butterfly.key) * FRAMES * dt;
  movesOn(butterfly, dt);
  butterfly.x = butterfly.cx + 18 * Math.sin(0.7 * t + butterfly.key);
  butterfly.y = clamp((butterfly.y ?? 150) + drift, 130, 172);
  butterfly.dir = Math.cos(0.7 * t + butterfly.key) < 0 ? -1 : 1;
  butterfly.t -= dt;
  if (butterfly.t > 0 || BEYOND.includes(butterfly.tx)) return;
  butterfly.t = 4 + 6 * rnd();
  butterfly.tx = clamp(butterfly.tx + rint(-30, 30), 20, 160);
}

function perched(animal: Animal): void {
  // The player may have changed to the window without one.
  const gone = !hasWire();
  if (animal.t > 0 && !gone) return;
  animal.t = 3 + 6 * rnd();
  animal.anim = rnd() < 0.7 ? 'sit' : 'look';
  if (gone || rnd() < 0.12) flyTo(animal, rint(20, 160), false);
}

function pose(id: string, x: number): string {
  if (x > 0.75 && phase() === 'night') return 'sleep';
  return x < 0.6 ? 'eat' : x < 0.8 ? 'look' : SITS.has(id) ? 'sit' : 'idle';
}

function decide(animal: Animal): void {
  animal.t = 3 + 7 * rnd();
  const x = rnd();
  if (x < 0.35) {
    animal.tx = clamp(animal.x + rint(-50, 50), 10, 170);
    animal.tz = clamp((animal.z ?? 0.5) + (rnd() - 0.5) * 0.6, 0.08, 0.98);
    animal.anim = 'walk';
  } else {
    // It stays where it is: nobody slides along while eating.
    animal.tx = animal.x;
    animal.tz = animal.z;
    animal.anim = pose(animal.id, x);
  }
  if (animal.id === 'crow' && rnd() < 0.1) flyTo(animal, clamp(animal.x + rint(-30, 30), 10, 170), true);
}

function onGround(animal: Animal, dt: number): void {
  const deep = depthStep(animal, animal.tx, animal.tz, DEPTH_SPEED * dt);
  const walks = animal.anim === 'walk';
  const there = !walks || (xStep(animal, animal.tx, walkSpeed(animal.id) * dt, 1) && deep);
  if (animal.t <= 0) decide(animal);
  else if (walks && there) animal.anim = 'idle';
}

export function anStep(animal: Animal, dt: number, robot: RobotBody): void {
  if (animal.held && animal.held > 0) {
    animal.held = Math.max(0, animal.held - dt);
    // Once nothing holds it any more it does not go on bowing or being stroked.
    if (!animal.held) animal.t = 0;
    return;
  }
  if (animal.land) land(animal, dt);
  else if (animal.flee) getAway(animal, dt);
  else if (trainScares(animal) || bow(animal, robot) || robotScares(animal, robot, dt)) return;
  else if (animal.id === 'kite') circle(animal, dt);
  else if (animal.id === 'butterfly') flutter(animal, dt);
  else {
    animal.t -= dt;
    if (animal.perch) perched(animal);
    else onGround(animal, dt);
  }
}

/** A horn at the station: who is shy and close to the rails runs off, the others flinch. */
export function startle(animal: Animal, time: number, watched: boolean): void {
  if (animal.flee || animal.gone || animal.perch || animal.y !== null || BIRDS.has(animal.id)) return;
  if (animal.id === 'kite' || animal.id === 'butterfly') return;
  if (!watched && shyness(animal.id) >= 1 && (animal.z ?? 0.5) < 0.6) flee(animal, animal.x > 70 ? 1 : -1);
  else animal.hornAt = time;
}

/** On the wire it takes off from there. */
export const chase = (animal: Animal, from: number) => {
  flee(animal, awayFrom(from, animal));
  if (animal.perch) animal.y = WIRE;
};
