// The small steam whistle: of an effect, of the ride, and of trains behind the hills.
import type { Engine } from '../engine/types';
import { ahr, F, G, noise, O, rnd } from '../kit/nodes';

const PIPES = [
  { f: 620, level: 0.33 },
  { f: 775, level: 0.231 },
  { f: 930, level: 0.1485 },
];

export function whistle(E: Engine, t: number, duration: number, peak: number, dest: AudioNode): void {
  const steam = G(E, 0, dest);
  ahr(steam.gain, t, peak, 0.06, Math.max(0.05, duration - 0.2), 0.25);
  const mouth = F(E, 'lowpass', 3000, 0.5, steam);
  const end = t + duration + 0.3;
  for (const { f, level } of PIPES) {
    const pipe = O(E, 'sine', f, G(E, level, mouth));
    pipe.frequency.setValueAtTime(0.94 * f, t);
    pipe.frequency.exponentialRampToValueAtTime(f, t + 0.12);
    pipe.start(t);
    pipe.stop(end);
  }
  noise(E, F(E, 'bandpass', 775, 1.5, G(E, 0.5, mouth)), t, end - t);
}

/** On the ride, from somewhere ahead: one call or two. Answers its length. */
export function evHorn(E: Engine, t: number, out: AudioNode): number {
  whistle(E, t, rnd(0.6, 1), 0.05, out);
  if (rnd(0, 1) >= 0.4) return 1.4;
  whistle(E, t + 1.3, 0.35, 0.04, out);
  return 2;
}
