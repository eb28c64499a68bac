// What the line does to a train's sound: tunnel mouths, bridges, curves, and a train that comes the other way.
import type { Engine } from '../engine/types';
import { ahr, bell, F, G, noise, O, P, type Partial3, perc, rnd, SILENCE } from '../kit/nodes';
import { burst, glides, lines, vibrato } from '../kit/shapes';
import { clack, whoosh } from '../kit/voices';
import { trainHorn } from './horns';

const EDGES = {
  into: {
    thump: { from: 64, to: 36, peak: 0.2 },
    air: { cutoff: 450, peak: 0.16 },
    wind: { duration: 0.8, from: 1000, to: 260, peak: 0.05 },
  },
  out: {
    thump: { from: 78, to: 48, peak: 0.09 },
    air: { cutoff: 800, peak: 0.08 },
    wind: { duration: 1.1, from: 320, to: 2000, peak: 0.045 },
  },
};

/** The pressure changes where a tunnel begins or ends. */
export function tunnelEdge(E: Engine, t: number, into: boolean, dest: AudioNode): void {
  const { thump, air, wind } = EDGES[into ? 'into' : 'out'];
  const gain = G(E, 0, dest);
  perc(gain.gain, t, thump.peak, 0.4, 0.008);
  const push = O(E, 'sine', thump.from, gain);
  glides(push.frequency, t, [0, thump.from], [0.4, thump.to]);
  push.start(t);
  push.stop(t + 0.5);
  burst(E, t, 0.8, ['lowpass', air.cutoff, 0.7], [air.peak, 0.6, 0.01], dest);
  whoosh(E, t, wind.duration, wind.from, wind.to, wind.peak, dest);
}

const GIRDER: readonly Partial3[] = [
  [1, 1, 1],
  [2.43, 0.45, 0.55],
  [3.86, 0.22, 0.35],
  [5.5, 0.08, 0.2],
];

/** A truss bridge booms as a bogie crosses it. */
export function girder(E: Engine, t: number, dest: AudioNode, level: number): void {
  bell(E, rnd(150, 185), t, 0.45 * level, 0.7, dest, GIRDER);
  burst(E, t, 0.15, ['lowpass', 320, 0.8], [1.1 * level, 0.12], dest);
}

/** Its air comes so long before it. */
const AIR_AHEAD = 0.7;
const CAR_METRES = 20;
const AXLE_METRES = 2.1;

/** Cars of the other train over the joints, timed by both speeds together. */
function passingClatter(E: Engine, from: number, to: number, metresPerSecond: number, dest: AudioNode): void {
  const car = CAR_METRES / metresPerSecond;
  const axle = AXLE_METRES / metresPerSecond;
  for (let at = from + 0.05; at < to; at += car) {
    clack(E, at, 0.075, dest);
    clack(E, at + axle, 0.06, dest);
    clack(E, at + 0.82 * car, 0.06, dest);
    clack(E, at + 0.82 * car + axle, 0.05, dest);
  }
}

/** A train passes the other way. Answers its length. */
export function evOncoming(E: Engine, t: number, dest: AudioNode, kmh?: number): number {
  const speed = ((kmh || 60) + rnd(50, 80)) / 3.6;
  const length = Math.min(3.2, Math.max(1.4, 110 / speed));
  const from = t + AIR_AHEAD;
  const to = from + length;
  const pan = P(E, 0.9, dest);
  if (pan.pan) lines(pan.pan, t, [0, 0.9], [AIR_AHEAD + length + 0.5, -0.9]);
  whoosh(E, t, AIR_AHEAD + 0.35, 500, 2400, 0.07, pan);
  const body = G(E, 0, F(E, 'lowpass', 1500, 0.6, pan));
  lines(body.gain, from, [0, SILENCE], [0.1, 0.17], [length - 0.2, 0.17], [length - 0.1, 0.14]);
  body.gain.exponentialRampToValueAtTime(SILENCE, to + 0.5);
  noise(E, body, from, length + 0.6);
  const hiss = G(E, 0, F(E, 'bandpass', 2300, 0.7, pan));
  ahr(hiss.gain, from, 0.028, 0.08, length - 0.2, 0.4);
  noise(E, hiss, from, length + 0.4);
  passingClatter(E, from, to, speed, pan);
  whoosh(E, to - 0.1, 0.9, 2200, 450, 0.05, pan);
  if (rnd(0, 1) < 0.3) trainHorn(E, from - 0.5, 0.02, pan, 2);
  return AIR_AHEAD + length + 1;
}

/** Wheels sing in a curve. Answers its length. */
export function evSqueal(E: Engine, t: number, dest: AudioNode): number {
  const length = rnd(0.8, 2.6);
  const vol = rnd(0.006, 0.014);
  const f = rnd(2500, 3300);
  const gain = G(E, 0, F(E, 'lowpass', 4000, 0.6, P(E, rnd(-0.4, 0.4), dest)));
  lines(gain.gain, t, [0, 0], [0.3 * length, vol], [0.6 * length, vol], [length, 0]);
  const flange = O(E, 'sine', f, gain);
  lines(flange.frequency, t, [0, f], [length, f * rnd(0.96, 1.04)]);
  vibrato(E, t, t + length + 0.05, rnd(4, 7), rnd(15, 40), flange.frequency);
  flange.start(t);
  flange.stop(t + length + 0.05);
  return length;
}
