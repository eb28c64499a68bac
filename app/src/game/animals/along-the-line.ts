// Animals along a ride: they stand in the landscape and drift back with it. Their place is a distance along the line, from which
// the one on screen follows.
import { rnd } from '../../core/chance';
import { QM } from '../../core/qm';
import { R } from '../records';
import { RD } from '../ride/record';
import { ridesHome } from '../robot/activity/current';
import type { Animal } from '../runtime';
import { ui } from '../shared/calls';
import { anNew, anPick, anPool, GROUND, perchOnWire, walkSpeed } from './species';

/** Where the engine is, among the 180 units of the scene's width. */
const ENGINE = 100;
const MIDDLE = 90;
const STANDS = 5;
const GRAZERS = new Set(['deer', 'monkey', 'boar']);
const WADERS = new Set(['heron', 'crane']);

/** Units of the scene for one of the scrolling ground: the strip shows more of the line. */
function rideK(): number {
  const world = ui('isWide') ? (QM.Render?.wideInfo().world ?? 0) : 0;
  return world > 0 ? 180 / world : 1;
}

const away = () => (ridesHome() ? -1 : 1);

function pose(animal: Animal): void {
  const rolling = RD.v > STANDS;
  if (GRAZERS.has(animal.id)) {
    if (rolling && Math.abs(animal.x - ENGINE) < 40) animal.anim = 'look';
    else animal.anim = !rolling && animal.key % 3 === 0 ? 'walk' : 'eat';
  } else if (WADERS.has(animal.id) && RD.v > 20 && Math.abs(animal.x - ENGINE) < 25) {
    animal.flee = animal.flyOff = true;
    animal.anim = 'fly';
  } else if (rolling && animal.anim === 'walk' && !animal.perch) animal.anim = 'idle';
}

function drift(animal: Animal, s: number, k: number, dt: number): void {
  if (animal.id === 'kite') {
    animal.x -= s * RD.v * k * dt * 0.35;
    animal.gone = animal.x < -30 || animal.x > 210;
    return;
  }
  animal.d ??= RD.d + (s * (animal.x - MIDDLE)) / k;
  if (animal.flee) {
    animal.y = (animal.y ?? GROUND) - 30 * dt;
    animal.anim = 'fly';
    animal.gone = animal.y < -12;
  } else if (animal.anim === 'walk' && RD.v < STANDS)
    animal.d += ((animal.dir * s * walkSpeed(animal.id) * 0.25) / k) * dt;
  animal.x = MIDDLE + s * (animal.d - RD.d) * k;
  animal.gone ||= animal.x < -40 || animal.x > 220;
  if (!animal.flee) pose(animal);
}

/** Puts an animal into the landscape ahead, just out of sight. */
export function comeAlong(id: string): Animal {
  const s = away();
  const animal = anNew(id);
  animal.x = s > 0 ? 200 : -20;
  animal.dir = -s;
  if (id !== 'kite') animal.d = RD.d + (s * (animal.x - MIDDLE)) / rideK();
  if (id === 'crow' && !animal.perch) perchOnWire(animal);
  else if (animal.anim === 'walk') animal.anim = 'idle';
  R.an.list.push(animal);
  return animal;
}

function arrivals(): void {
  const pool = anPool('ride');
  if (pool.length && rnd() < 0.8) comeAlong(anPick(pool));
}

export function rideAnimals(dt: number): void {
  const s = away();
  const k = rideK();
  for (const animal of R.an.list) drift(animal, s, k, dt);
  if (RD.v <= STANDS) return;
  R.an.rideT -= dt;
  if (R.an.rideT > 0) return;
  R.an.rideT = 3 + 5 * rnd();
  arrivals();
}
