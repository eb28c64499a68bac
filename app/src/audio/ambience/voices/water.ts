// Single sounds of water: drops from the eaves, laps at a wall, a fumarole's breath. Every voice answers its length in seconds.
import type { Engine } from '../../engine/types';
import { ahr, F, G, noise, P, rnd, SILENCE, tone } from '../../kit/nodes';
import { inTurn, lines, whole } from '../../kit/shapes';

/** A big drop from leaves or eaves. */
export function evDrip(E: Engine, t: number, out: AudioNode): number {
  const f = rnd(700, 1300);
  tone(E, 'sine', f, t, rnd(0.008, 0.022), 0.05, P(E, rnd(-0.9, 0.9), out), 2.1 * f, 0.025, 0.001);
  return 0.1;
}

/** Small slaps against stone or a hull. */
export function evLap(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.6, 0.6), out);
  const v = rnd(0.08, 0.16);
  const laps = inTurn(t, whole(1, 3), (at) => {
    const length = rnd(0.25, 0.5);
    const water = G(E, 0, F(E, 'bandpass', rnd(400, 800), 1.2, place));
    lines(water.gain, at, [0, SILENCE], [0.3 * length, v]);
    water.gain.exponentialRampToValueAtTime(SILENCE, at + length);
    noise(E, water, at, length);
    tone(E, 'sine', rnd(250, 420), at + 0.25 * length, 0.12 * v, 0.08, place, undefined, undefined, 0.01);
    return length * rnd(0.6, 1.2);
  });
  return laps + 0.3;
}

/** A fumarole breathes out. */
export function evVent(E: Engine, t: number, out: AudioNode): number {
  const length = rnd(2, 3.5);
  const steam = G(E, 0, F(E, 'bandpass', rnd(1500, 2500), 0.7, P(E, rnd(-0.6, 0.6), out)));
  ahr(steam.gain, t, rnd(0.05, 0.09), 0.3 * length, 0.2 * length, 0.5 * length);
  noise(E, steam, t, length);
  return length;
}
