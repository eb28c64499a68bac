// The station's cat: it wanders, sleeps where it is warm, hides behind the houses from dogs, and holds still under the
// robot's hand. Its nights on the roofs belong to the night watch, its picture to drawing.
import { rnd } from '../../core/chance';
import { QM } from '../../core/qm';
import { CAT_WARM } from '../../data/station-scene';
import { stDone } from '../buildings/buildings';
import { hour } from '../clock/time';
import { n20Cat } from '../night/watch/cat';
import { R } from '../records';
import type { Cat } from '../runtime';
import { clamp, rint } from '../shared/maths';
import { faceX, xStep, zStep } from './depth';
import { bX, propOn, propX } from './things';

/** What the robot's rig tells of his hand while he strokes: where it is, and whether it touches the fur. */
type Stroke = readonly [x: number, y: number, contact: number];
export const stroke = (): Stroke | null => (R.robot.anim === 'pet' && QM.Robot?.last?.pet) || null;

function underHand(c: Cat): boolean {
  const task = R.life;
  if (task?.stage !== 'do' || task.tgt?.kind !== 'prop' || task.tgt.id !== 'cat') return false;
  const hand = stroke();
  c.mode = null;
  c.pet = hand ? (hand[2] ? 2 : 1) : 0;
  c.anim = hand ? (hand[2] ? 'pet2' : 'pet') : 'sit';
  if (hand) faceX(c, R.robot.x);
  return true;
}

/** The station has a dog of its own once its house stands; it is awake for a third of the time. */
const dogAwake = () => propOn('dog') && Math.floor(R.t / 20) % 3 === 0;
const houseDog = { x: 0 };

function catDog(): { x: number } | null {
  const { x } = R.cat;
  for (const a of R.an.list) if (a.id === 'dog' && !a.gone && Math.abs(a.x - x) < 34) return a;
  houseDog.x = propX('dog');
  return Math.abs(houseDog.x - x) < 22 && dogAwake() ? houseDog : null;
}

export function catWarm(): string | null {
  const h = hour();
  return CAT_WARM.find(([id, from, until]) => h >= from && h < until && stDone(id))?.[0] ?? null;
}

function hide(c: Cat, dog: { x: number }): void {
  c.mode = 'hide';
  c.t = 10 + rnd() * 6;
  c.tx = clamp(c.x + (c.x < dog.x ? -40 : 40), 12, 168);
  c.tz = 1;
}

function decide(c: Cat): void {
  c.t = 6 + rnd() * 12;
  c.mode = null;
  const warm = catWarm();
  if (warm && rnd() < 0.7) {
    c.mode = 'warm';
    c.t = 30 + rnd() * 40;
    c.tx = bX(warm) + rint(-4, 4);
    c.tz = 0.88;
    return;
  }
  c.tx = rnd() < 0.4 ? c.x : rint(20, 165);
  c.tz = 0.2 + rnd() * 0.75;
}

/** Seconds a stretch takes, and how often a second it feels like one. */
const STRETCH = 2.4;
const STRETCHES = 0.12;
let stretching = 0;

function resting(c: Cat, dt: number): string {
  if (c.mode === 'warm') return 'sleep';
  if (c.mode === 'hide') return 'look';
  if (stretching > 0) stretching -= dt;
  else if (rnd() < STRETCHES * dt) stretching = STRETCH;
  return stretching > 0 ? 'stretch' : 'sit';
}

export function catUpdate(dt: number): void {
  const c = R.cat;
  if (underHand(c) || n20Cat(c, dt)) return;
  const dog = c.mode === 'hide' ? null : catDog();
  if (dog) hide(c, dog);
  c.t -= dt;
  if (c.t <= 0) decide(c);
  const hiding = c.mode === 'hide';
  const deep = zStep(c, c.tx, c.tz, dt, hiding ? 0.9 : 0.25);
  const there = xStep(c, c.tx, (hiding ? 34 : 9) * dt, 1);
  c.anim = there && deep ? resting(c, dt) : hiding ? 'run' : 'walk';
}
