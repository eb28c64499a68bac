// The station's cat and dog: each has a day of its own, makes room for the robot, and comes to his hand.
import { clamp, hash, round } from '../../../art/kit';
import { prop } from '../../../art/station/props';
import type { Ctx } from '../../../art/surface';
import { rnd } from '../../../core/chance';
import type { PropView } from '../../../core/records/view';
import { PROPS } from '../../../data/props';
import { burstAt } from '../../fx/bursts';
import { inWide } from '../../surface';
import { frame } from '../../traces';
import { seenAt, stepsTo, stepTo, walksYet } from '../figures/aside';
import { acAnimal, robNear } from '../figures/people';
import { besideHim, MOVES } from '../figures/room';
import { hitAdd } from '../metrics';
import { teaColumn } from './layout';
import { n20Roof } from './nearest-roof';
import { hitAround, still } from './prop-sprites';
import { propX } from './site-things';
import { hasProp } from './station-state';

/** Nearer than this somebody is with them. */
export const REACH = 22;
/** From so far away a pet comes to the hand that strokes or feeds it. */
const COMES = 40;
/** From his middle to its own there. */
const AT_HAND = 15;
/** How far it steps away from him where he stands, or towards him. */
function stepFrom(rx: number, hx: number, id: string): number {
  const far = Math.abs(rx - hx);
  const atHand = frame.view?.robot?.target?.id === id && far < COMES;
  // Brown on brown they would be one body with him. In the full window they have found a place beside him already.
  const wanted = inWide ? Math.max(REACH, far) : atHand ? AT_HAND : far;
  return (hx < rx ? -1 : 1) * (wanted - far);
}

/** Where it goes of its own accord it steps aside for nobody, nor for him while he only walks past. */
function stepAside({ id, anim }: PropView, hx: number, robotX: number | null): number {
  if (MOVES.test(anim ?? '')) return 0;
  const withHim = inWide ? besideHim(`pet ${id}`) : null;
  if (withHim !== null) return withHim - hx;
  if (robotX !== null && MOVES.test(frame.view?.robot?.anim ?? '')) return seenAt(`pet ${id}`, hx) - hx;
  const aside = robotX === null ? 0 : stepFrom(robotX, hx, id);
  return aside || id !== 'cat' ? aside : besideOthers(hx);
}

/** On the strip's platform the cat rests so far from the middle of the dog, and of the tea table with its guests. */
const BESIDE = { dog: 18, tea_table: 28 };
function besideOthers(hx: number): number {
  const station = inWide ? (frame.view?.station ?? null) : null;
  const step = (id: keyof typeof BESIDE, at: number) => {
    const from = hx - at;
    const near = hasProp(station, id) && Math.abs(from) < BESIDE[id];
    return near ? (from < 0 ? -BESIDE[id] : BESIDE[id]) - from : 0;
  };
  return station ? step('dog', propX('dog', PROPS.dog.x)) || step('tea_table', teaColumn()) : 0;
}

/** By the frames of their plain sprites. */
const CAT_POSES = ['sit', 'sit', 'sleep', 'idle', 'groom', 'walk', 'walk'];
const DOG_POSES = ['idle', 'idle', 'walk', 'walk', 'sleep'];
/** What the pet does now, and where. */
const pet = { x: 0, frame: 0, dir: 1 };

const step = (t: number, perSecond: number, n = 2) => Math.floor(perSecond * t) % n;
const sitting = (t: number) => ((1.4 * t) % 2 < 1 ? 0 : 1);

/** Where the game leads the cat it only chooses how it rests. It sits while it only comes nearer, which no window shows. */
function ledCat({ dir, anim }: PropView, k: number, t: number, near: boolean, moves: boolean): void {
  pet.dir = dir < 0 ? -1 : 1;
  if (MOVES.test(anim ?? '')) pet.frame = moves ? 5 + step(t, 5) : sitting(t);
  else if (anim === 'stretch') pet.frame = 3;
  else {
    const c = (0.11 * t + 7 * k) % 5;
    pet.frame = c < 3.2 ? sitting(t) : c < 3.8 ? 4 * (1 - step(t, 3)) : near ? 0 : 2;
  }
}

const STROLL = 20;

function freeCat(k: number, t: number, dt: number, Y: number, near: boolean): void {
  const c = (0.07 * t + 10 * k) % 6;
  const way = k > 0.5 ? 1 : -1;
  pet.dir = 1;
  if (c < 1.3) pet.frame = sitting(t);
  else if (c < 2) pet.frame = 4 * (1 - step(t, 3));
  else if (c < 4) {
    pet.frame = near ? 0 : 2;
    if (!near && (0.8 * t) % 3 < 0.4 && rnd() < 1.2 * dt) burstAt('zzz', pet.x + 4, Y - 10);
  } else if (c < 4.3) pet.frame = 3;
  else {
    // Out, and back to its place.
    const back = c >= 5.4;
    pet.x += way * (back ? Math.trunc((STROLL * (6 - c)) / 0.6) : round((c - 4.3) * 18));
    pet.dir = back ? -way : way;
    pet.frame = 5 + step(t, 5);
  }
}

/** Seconds of the dog's own day. */
let dogsDay = 0;

/** Before the robot it stops where it is, wags its tail, and goes on with its day when he has gone. */
function dog(k: number, t: number, dt: number, robotX: number | null, near: boolean): void {
  if (!near) dogsDay += dt;
  const c = (0.05 * dogsDay + 7 * k) % 4;
  const strolls = c >= 2.2 && c < 3.4;
  const back = c >= 2.8;
  if (strolls) pet.x += round((back ? 3.4 - c : c - 2.2) * 30);
  pet.dir = strolls && back ? -1 : 1;
  if (near) {
    pet.frame = step(t, 8);
    pet.dir = robotX! < pet.x ? -1 : 1;
  } else if (strolls) pet.frame = 2 + step(t, 6);
  else pet.frame = c < 2.2 ? 4 : 0;
}

/** From a roof's middle it goes so far. */
const ON_ROOF = 7;

/** Draws cat or dog, whose place is at `hx` on row `foot`; `robotX` is where the robot stands. */
export function drawPet(
  x: Ctx,
  pp: PropView,
  i: number,
  hx: number,
  foot: number,
  t: number,
  dt: number,
  robotX: number | null,
): void {
  const cat = pp.id === 'cat';
  const k = hash(3.7 * i + pp.id.length);
  const near = robotX !== null && Math.abs(robotX - hx) < REACH;
  const roof = cat && pp.roof && inWide ? n20Roof(hx) : null;
  const aside = roof ? 0 : stepAside(pp, hx, robotX);
  const key = `pet ${pp.id}`;
  const beside = stepTo(key, hx, aside, t, MOVES.test(pp.anim ?? ''));
  pet.x = roof ? roof[0] + clamp(hx - roof[0], -ON_ROOF, ON_ROOF) : beside;
  const Y = roof ? roof[1] : foot;

  if (!cat) dog(k, t, dt, robotX, near);
  else if (pp.anim) ledCat(pp, k, t, near, walksYet(key, hx, t));
  else freeCat(k, t, dt, Y, near);
  const way = roof ? 0 : stepsTo(key) || stepsTo(`beside people ${pp.id}`);
  if (way || (!cat && pp.anim === 'walk')) {
    pet.dir = way || pet.dir;
    pet.frame = cat ? 5 + step(t, 5) : 2 + step(t, 6);
  }

  const { x: X, frame: motion, dir } = pet;
  const does = (cat ? CAT_POSES : DOG_POSES)[motion];
  const anim = does === 'walk' && pp.anim === 'run' ? 'run' : does;
  const pose = { id: `prop|${pp.id}${i}`, variant: 0, anim, t, dir, react: robNear(X, Y, 18) };
  const box = acAnimal(x, X, Y, pp.id, pose);
  if (box) {
    if (box.w) hitAdd('prop', pp.id, box.x - 1, box.y - 1, box.w + 2, box.h + 2);
    return;
  }
  const sprite = prop(pp.id, motion, pp.state);
  still(x, sprite, X, Y, dir, true);
  hitAround(pp.id, sprite, X, Y);
}
