// Weather in single sounds: thunder far and near, shutters in a gust, snow that slides off a branch.
// Every voice answers its length in seconds.
import type { Engine } from '../../engine/types';
import { pd } from '../../kit/loops';
import { F, G, noise, P, rnd, SILENCE, tone } from '../../kit/nodes';
import { burst, inTurn, lines, whole } from '../../kit/shapes';

interface Roll {
  length: number;
  /** The first swell comes after so many seconds, the next ones each after this share of the length, more or less. */
  first: number;
  swells: number;
  share: number;
  /** The loudest swell, and the share of it that every swell has at least. */
  loud: number;
  least: number;
}

/** It swells again and again, and dies away. */
function roll(E: Engine, t: number, dest: AudioNode, { length, first, swells, share, loud, least }: Roll): void {
  const thunder = G(E, 0, dest);
  thunder.gain.setValueAtTime(SILENCE, t);
  inTurn(t + first, swells, (at) => {
    const gap = share * length * rnd(0.6, 1.4);
    thunder.gain.linearRampToValueAtTime(loud * rnd(least, 1), at + gap);
    return gap;
  });
  thunder.gain.exponentialRampToValueAtTime(SILENCE, t + length);
  noise(E, thunder, t, length);
}

/** Thunder far behind the hills. */
export function evThunder(E: Engine, t: number, out: AudioNode): number {
  const length = rnd(5, 9);
  const dull = F(E, 'lowpass', rnd(160, 300), 0.6, P(E, rnd(-0.5, 0.5), out));
  roll(E, t, dull, { length, first: 0, swells: 5, share: 0.1, loud: 0.5, least: 0.4 });
  return length;
}

/** Beyond this distance nobody hears the crack. */
const CRACK_WITHIN = 0.65;

/** The thunder after a flash, `distance` 0 near to 1 far: a crack where it struck close by, and the long roll. */
export function evThunderNear(E: Engine, t: number, out: AudioNode, distance: number): number {
  const near = 1 - distance;
  const place = P(E, rnd(-0.5, 0.5), out);
  if (distance < CRACK_WITHIN) {
    const crack = G(E, 0, F(E, 'lowpass', 1800 + 1200 * near, 0.5, F(E, 'highpass', 120, 0.5, place)));
    lines(crack.gain, t, [0, SILENCE], [0.012, 0.22 * near]);
    crack.gain.setTargetAtTime(0.05 * near, t + 0.03, 0.05);
    crack.gain.setTargetAtTime(0, t + 0.25, 0.15);
    noise(E, crack, t, 0.8);
  }
  const length = rnd(5, 9) + 3 * distance;
  const dull = F(E, 'lowpass', 180 + 300 * near, 0.6, place);
  roll(E, t, dull, { length, first: 0.05, swells: 6, share: 0.09, loud: 0.35 + 0.45 * near, least: 0.45 });
  return length;
}

/** Shutters and panes rattle in a gust. */
export function evRattle(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 3500);
  const f = rnd(1300, 2300);
  const vol = rnd(0.04, 0.09);
  const hits = inTurn(t, whole(5, 14), (at, i) => {
    burst(E, at, 0.05, ['bandpass', f * rnd(0.9, 1.1), 3], [vol * rnd(0.4, 1), 0.025, 0.002], place);
    if (i % 3 === 0) tone(E, 'sine', rnd(110, 150), at, 0.8 * vol, 0.05, place, undefined, undefined, 0.003);
    return rnd(0.025, 0.09);
  });
  return hits + 0.1;
}

/** Snow slides off a branch. */
export function evSnowFall(E: Engine, t: number, out: AudioNode): number {
  const length = rnd(0.4, 0.8);
  const snow = G(E, 0, pd(E, out, 500));
  lines(snow.gain, t, [0, SILENCE], [0.04, rnd(0.15, 0.25)]);
  snow.gain.exponentialRampToValueAtTime(SILENCE, t + length);
  noise(E, snow, t, length);
  return length;
}
