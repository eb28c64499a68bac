// What sounds all the way while the train runs: motor, wind along the cars, the boom of bridge and tunnel. Each bed also names the
// nodes that follow the speed.
import type { Bed } from '../ambience/types';
import type { Engine } from '../engine/types';
import { hum, lfo, steadyNoise } from '../kit/loops';
import { F, G } from '../kit/nodes';

/** `s`, `s2` and `bp` follow the speed. */
export function bedMotor(E: Engine, out: AudioNode) {
  const o = G(E, 1, out);
  const bp = F(E, 'bandpass', 600, 5, F(E, 'lowpass', 1800, 0.5, o));
  const s = hum(E, 'sawtooth', 300, bp);
  const s2 = hum(E, 'triangle', 450, G(E, 0.5, bp));
  return { o, stop: [s, s2], s, s2, bp } satisfies Bed;
}

/** `bp` follows the speed. */
export function bedRailWind(E: Engine, out: AudioNode) {
  const o = G(E, 1, out);
  const bp = F(E, 'bandpass', 1300, 2.2, F(E, 'lowpass', 4000, 0.5, o));
  return { o, stop: [steadyNoise(E, bp), lfo(E, 0.11, 280, bp.frequency)], bp } satisfies Bed;
}

/** Noise in a narrow band over one deep tone, both swaying. */
const boom =
  (band: number, q: number, tone: number, level: number, sway: number, depth: number) =>
  (E: Engine, out: AudioNode): Bed => {
    const o = G(E, 1, out);
    const steel = hum(E, 'sine', tone, G(E, level, o));
    return { o, stop: [steadyNoise(E, F(E, 'bandpass', band, q, o)), steel, lfo(E, sway, depth, o.gain)] };
  };

export const bedBridge = boom(115, 1.4, 62, 0.08, 1.7, 0.25);
export const bedTunHum = boom(105, 1.6, 47, 0.1, 0.21, 0.3);
