// Which animals may come where the player looks now, by place, season, hour and weather, and what a new one begins with.
// What they then do is in behaviour.ts and along-the-line.ts.
import { rnd } from '../../core/chance';
import type { AnimalPool } from '../../data/animals';
import { ANIMALS } from '../../data/animals';
import type { AnimalId, SceneryKind } from '../../data/ids';
import { isOneOf, own } from '../../data/lookup';
import { stDone } from '../buildings/buildings';
import { season } from '../clock/season';
import { hour, phase } from '../clock/time';
import { R, state } from '../records';
import { segAt } from '../ride/landscape';
import { rideProg } from '../ride/progress';
import type { Animal } from '../runtime';
import { ui } from '../shared/calls';
import { rint } from '../shared/maths';
import { wet } from '../weather/now';

export const WIRE = 118;
/** Where a bird's flight from the ground begins, and ends. */
export const GROUND = 166;

const SPEED: Partial<Record<string, number>> = {
  deer: 10,
  monkey: 12,
  tanuki: 8,
  fox: 15,
  boar: 13,
  crane: 5,
  heron: 5,
  crow: 10,
  sparrow: 12,
  cat: 9,
  dog: 13,
  frog: 7,
};
export const walkSpeed = (id: string) => SPEED[id] ?? 8;
export const runSpeed = (id: string) => SPEED[id] ?? 10;
export const shyness = (id: string) => own(ANIMALS.AN_SHY, id) ?? 0;
export const fliesOff = (id: string) => isOneOf(ANIMALS.AN_FLY, id);

const ANYWHERE: AnimalPool = [
  ['crow', 1],
  ['sparrow', 1],
];
const WEATHER_SHY = new Set<AnimalId>(['butterfly', 'kite', 'sparrow']);
const COLD_SHY = new Set<AnimalId>(['butterfly', 'frog']);
const DUSKY = new Set<AnimalId>(['tanuki', 'fox']);

function weight(id: AnimalId, base: number, scene: string): number {
  const { AN_SEASON, AN_NIGHT } = ANIMALS;
  const h = hour();
  const weather = state.today?.weather;
  if (weather === 'typhoon' || (weather === 'snow' && COLD_SHY.has(id))) return 0;
  // From its second house on the station has a dog of its own.
  if (id === 'dog' && scene === 'station' && stDone('house2')) return 0;
  let w = base * (AN_SEASON[id]?.[season()] ?? 1);
  if (h >= 19.5 || h < 5.5) w *= AN_NIGHT[id] ?? 0;
  if (wet()) w *= WEATHER_SHY.has(id) ? 0.1 : id === 'frog' ? 2 : 1;
  return DUSKY.has(id) && phase() !== 'day' ? w * 1.6 : w;
}

function residents(scene: string): AnimalPool {
  const { station, fields, town, ride } = ANIMALS.AN;
  const { act } = state;
  if (scene === 'town') return own(town, act?.town) ?? ANYWHERE;
  if (scene === 'ride') {
    const segment = act && segAt(act.data.segs, rideProg(act).p);
    return ride[(segment?.id ?? 'rice') as SceneryKind] ?? [];
  }
  return scene === 'station' ? station : scene === 'fields' ? fields : [];
}

export function anPool(scene: string): AnimalPool {
  const pool: AnimalPool = [];
  for (const [id, base] of residents(scene)) {
    const w = weight(id, base, scene);
    if (w > 0) pool.push([id, w]);
  }
  return pool;
}

export function anPick(pool: AnimalPool): AnimalId {
  let x = rnd() * pool.reduce((sum, [, w]) => sum + w, 0);
  for (const [id, w] of pool) {
    x -= w;
    if (x <= 0) return id;
  }
  return pool[0][0];
}

/** In the fields only the strip has one: the full window's pole stands alone. */
export const hasWire = () => R.scene !== 'fields' || !!ui('isMini');

export function perchOnWire(animal: Animal): void {
  animal.perch = 'wire';
  animal.y = WIRE;
  animal.anim = 'sit';
}

/** Sends a bird to the wire over a place, or down to the ground there. */
export function flyTo(animal: Animal, x: number, up: boolean): void {
  const wire = up && hasWire();
  animal.perch = null;
  animal.land = { x, y: wire ? WIRE : GROUND, wire };
}

export function anNew(id: string): Animal {
  const x = rint(14, 166);
  const dir = rnd() < 0.5 ? -1 : 1;
  const t = 4 * rnd();
  const z = 0.12 + 0.8 * rnd();
  const animal: Animal = {
    id,
    key: ++R.an.uid,
    x,
    y: null,
    z,
    tz: z,
    tx: x,
    cx: x,
    dir,
    anim: 'idle',
    t,
    perch: null,
    flee: false,
    held: 0,
  };
  if (id === 'kite' || id === 'butterfly') {
    animal.y = id === 'kite' ? rint(26, 50) : rint(142, 168);
    animal.anim = 'fly';
  } else if (id === 'crow' && rnd() < 0.6 && hasWire()) perchOnWire(animal);
  else if (phase() === 'night' && rnd() < 0.3) animal.anim = 'sleep';
  return animal;
}
