// Somebody walks past: in the street, over the gravel of a temple, on old boards. Every voice answers its length in seconds.
import type { Engine } from '../../engine/types';
import { panSweep } from '../../kit/loops';
import { ahr, F, G, noise, O, perc, rnd, tone } from '../../kit/nodes';
import { burst, glides, whole } from '../../kit/shapes';

/** Somebody walks past, in soft shoes or on wooden sandals. */
export function evSteps(E: Engine, t: number, out: AudioNode): number {
  const steps = whole(4, 8);
  const gap = rnd(0.45, 0.55);
  const from = rnd(-0.9, 0.9);
  const place = panSweep(E, out, t, from, -0.8 * from, steps * gap);
  const vol = rnd(0.02, 0.04);
  const sandals = rnd(0, 1) < 0.35;
  for (let i = 0; i < steps; i++) {
    const at = Math.max(t, t + i * gap + rnd(-0.02, 0.02));
    if (sandals) burst(E, at, 0.06, ['bandpass', i % 2 ? 1150 : 900, 6], [4 * vol, 0.05, 0.001], place);
    else burst(E, at, 0.08, ['bandpass', rnd(400, 650), 1], [1.6 * vol, 0.06, 0.004], place);
  }
  return steps * gap + 0.2;
}

/** Steps on the gravel of a temple: the tread, and six stones that give way under it. */
export function evGravel(E: Engine, t: number, out: AudioNode): number {
  const steps = whole(5, 9);
  const gap = rnd(0.5, 0.6);
  const from = rnd(-0.9, 0.9);
  const place = panSweep(E, out, t, from, -0.7 * from, steps * gap);
  const stones = F(E, 'bandpass', 2600, 0.7, place);
  const vol = rnd(0.05, 0.09);
  for (let i = 0; i < steps; i++) {
    const at = Math.max(t, t + i * gap + rnd(-0.02, 0.02));
    burst(E, at, 0.08, ['bandpass', 380, 1.2], [1.2 * vol, 0.06, 0.003], place);
    for (let k = 0; k < 6; k++) {
      const falls = at + k * rnd(0.012, 0.026);
      const stone = G(E, 0, stones);
      perc(stone.gain, falls, vol * rnd(0.3, 1), 0.012, 0.001);
      noise(E, stone, falls, 0.02);
    }
  }
  return steps * gap + 0.2;
}

function squeak(E: Engine, step: number, peak: number, dest: AudioNode): void {
  const gain = G(E, 0, dest);
  ahr(gain.gain, step + 0.05, peak, 0.02, 0.06, 0.06);
  const board = O(E, 'sine', 1500, gain);
  glides(board.frequency, step, [0.05, 1500], [0.1, 2100], [0.18, 1600]);
  board.start(step + 0.05);
  board.stop(step + 0.25);
}

/** Socks on old boards, some of which squeak. */
export function evWoodStep(E: Engine, t: number, out: AudioNode): number {
  const steps = whole(4, 7);
  const gap = rnd(0.55, 0.7);
  const from = rnd(-0.8, 0.8);
  const place = panSweep(E, out, t, from, -0.6 * from, steps * gap);
  const vol = rnd(0.05, 0.08);
  for (let i = 0; i < steps; i++) {
    const at = Math.max(t, t + i * gap + rnd(-0.02, 0.02));
    tone(E, 'sine', rnd(115, 145), at, vol, 0.07, place, 80, 0.06);
    burst(E, at, 0.06, ['bandpass', rnd(500, 750), 2], [1.2 * vol, 0.04, 0.003], place);
    if (rnd(0, 1) < 0.3) squeak(E, at, 0.18 * vol, place);
  }
  return steps * gap + 0.2;
}
