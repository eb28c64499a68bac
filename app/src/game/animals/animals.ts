// The animals on screen: a list that is made anew for each place, grows by arrivals and shrinks as they leave, also when the part of the
// day, the weather or the season changes. Only the day's count of journal lines is saved.
import { now, rnd } from '../../core/chance';
import { onNewGame } from '../../core/new-game';
import type { AnimalView } from '../../core/records/view';
import { season } from '../clock/season';
import { phase } from '../clock/time';
import { R, state } from '../records';
import { streetTown } from '../robot/activity/current';
import type { Animal, Runtime } from '../runtime';
import { audio, live } from '../shared/calls';
import { changed } from '../shared/changed';
import { clamp, hundredths, pick, rint, tenths } from '../shared/maths';
import { wet } from '../weather/now';
import { rideAnimals } from './along-the-line';
import { anStep, BIRDS, comesFrom, flee, fliesAround, fliesAway, startle } from './behaviour';
import { anNew, anPick, anPool, flyTo, walkSpeed } from './species';

const CROWD = 5;
const MANY_DEER = new Set(['nara', 'hiroshima']);

/** Where animals live now: nowhere during a night, the cold open and before the tutorial is done, nor inside a carriage. */
export function anScene(): Runtime['scene'] | null {
  return R.night || R.cold || R.carMode || !state.tut.done ? null : R.scene;
}

/** What the present list was made for. */
const setting: unknown[] = [];

onNewGame(() => {
  setting.length = 0;
});

/** What has become of the setting: another place, or only another hour, weather or season there. */
function newSetting(scene: Runtime['scene']): 'place' | 'hour' | null {
  const { act } = state;
  const place = scene === 'town' ? streetTown() : scene === 'ride' ? act?.t0 : null;
  const there = setting[0] === scene && setting[1] === place;
  if (!changed(setting, scene, place, phase(), wet(), state.today?.weather === 'typhoon', season())) return null;
  return there && live() ? 'hour' : 'place';
}

const SOON = 3;

function anGen(scene: Runtime['scene']): void {
  const { list } = R.an;
  list.length = 0;
  // He has just woken, and the station has been in the picture all the while: they come in from its edges.
  if (scene === 'station' && state.ob.step === 'explore') {
    R.an.t = SOON;
    return;
  }
  const pool = scene === 'ride' ? [] : anPool(scene);
  if (!pool.length) return;
  const deer = scene === 'town' && MANY_DEER.has(state.act?.town ?? '');
  const count = scene === 'fields' ? rint(2, 5) : deer ? rint(4, 7) : rint(1, 4);
  for (let i = 0; i < count; i++) list.push(anNew(anPick(pool)));
}

/** Before the player's eyes nobody vanishes: who doesn't like the hour or the weather goes, and others come. */
function regroup(scene: Runtime['scene']): void {
  if (scene === 'ride') return;
  const stays = anPool(scene);
  for (const animal of R.an.list) {
    if (animal.flee || stays.some(([id]) => id === animal.id)) continue;
    if (fliesAround(animal)) fliesAway(animal);
    else flee(animal, animal.x < 90 ? -1 : 1, BIRDS.has(animal.id));
  }
  R.an.t = Math.min(R.an.t, SOON);
}

function call(dt: number): void {
  R.an.sfxT -= dt;
  if (R.an.sfxT > 0) return;
  R.an.sfxT = 18 + 30 * rnd();
  const caller = live() && pick(R.an.list);
  if (caller) audio('animal', caller.id);
}

/** They come in from an edge, on foot or flying. */
function arrivals(scene: Runtime['scene'], dt: number): void {
  R.an.t -= dt;
  if (R.an.t > 0) return;
  R.an.t = 25 + 40 * rnd();
  if (scene === 'ride' || R.an.list.length >= CROWD) return;
  const pool = anPool(scene);
  if (!pool.length || rnd() >= 0.6) return;
  const animal = anNew(anPick(pool));
  const side = rnd() < 0.5 ? -1 : 1;
  if (fliesAround(animal)) comesFrom(animal, side);
  else {
    if (animal.perch) flyTo(animal, animal.x, true);
    animal.x = side < 0 ? -10 : 190;
  }
  if (animal.y === null) {
    animal.tx = rint(30, 150);
    animal.anim = 'walk';
    animal.t = Math.abs(animal.tx - animal.x) / walkSpeed(animal.id);
  }
  R.an.list.push(animal);
}

/** Refills the list for drawing. */
function show(scene: Runtime['scene'] | null): void {
  const { list } = R.an;
  R.anV.length = Math.min(R.anV.length, list.length);
  for (let i = 0; i < list.length; i++) {
    const animal = list[i];
    R.anV[i] ??= {} as AnimalView;
    const view = R.anV[i];
    const ground = animal.y === null && scene !== 'ride';
    view.id = animal.id;
    view.key = animal.key;
    view.x = tenths(animal.x);
    view.y = animal.y === null ? null : Math.round(animal.y);
    view.z = ground && animal.z !== null ? hundredths(animal.z) : null;
    view.d = scene === 'ride' && animal.d != null ? tenths(animal.d) : null;
    view.anim = animal.anim;
    view.dir = animal.dir;
    view.perch = animal.perch;
    view.hornAt = animal.hornAt ?? 0;
  }
}

export function anUpdate(dt: number): void {
  const scene = anScene();
  const { list } = R.an;
  if (!scene) {
    setting.length = list.length = R.anV.length = 0;
    return;
  }
  const news = newSetting(scene);
  if (news === 'place') anGen(scene);
  else if (news) regroup(scene);
  if (scene === 'ride') rideAnimals(dt);
  for (let i = list.length - 1; i >= 0; i--) {
    if (scene !== 'ride') anStep(list[i], dt, R.robot);
    if (list[i].gone) list.splice(i, 1);
  }
  call(dt);
  arrivals(scene, dt);
  show(scene);
}

/** Adds one to those on screen, beside the robot when it stands on the ground. */
export function bringAnimal(id: string): Animal {
  anUpdate(0);
  const animal = anNew(id);
  if (animal.y === null) animal.x = animal.tx = clamp(R.robot.x + 22, 10, 170);
  R.an.list.push(animal);
  return animal;
}

/** The animals' answer to a horn at the station. */
export function horn22(): void {
  if (R.scene !== 'station') return;
  const tgt = R.life?.tgt;
  for (const animal of R.an.list) startle(animal, now(), tgt?.kind === 'animal' && tgt.key === animal.key);
}
