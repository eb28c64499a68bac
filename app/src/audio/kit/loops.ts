// Tools for sounds that last or move: seamless loops, slow swells, passing by, far away.
import type { Engine, Workbench } from '../engine/types';
import { F, G, inSteps, makeNoise, O, P, rnd } from './nodes';
import { lines } from './shapes';

/** The first `length` samples of z, whose tail (`fade` samples more) runs into the head. */
export function loopify(z: Float32Array, length: number, fade: number): Float32Array {
  const out = z.slice(0, length);
  for (let k = 0; k < fade; k++) out[k] = z[length + k] * (1 - k / fade) + (z[k] * k) / fade;
  return out;
}

/** Plays a buffer, or only its first seconds, round and round from now on, from a random place. */
export function loopSrc(E: Workbench, buffer: AudioBuffer, dest: AudioNode, seconds = buffer.duration) {
  const source = E.ctx.createBufferSource();
  source.buffer = buffer;
  source.loop = true;
  source.loopEnd = seconds;
  source.connect(dest);
  source.start(E.ctx.currentTime, rnd(0, seconds));
  return source;
}

/** Whoever hears the same two seconds of noise all day begins to hear a beat in them. */
const LONG = 13;
const LONG_NOISES = new Map<number, AudioBuffer>();

/** The noise of all that lasts. */
export function longNoise({ ctx }: Workbench): AudioBuffer {
  const kept = LONG_NOISES.get(ctx.sampleRate) ?? makeNoise(ctx, LONG);
  LONG_NOISES.set(ctx.sampleRate, kept);
  return kept;
}

/** Noise from now on, until somebody stops it. */
export const steadyNoise = (E: Workbench, dest: AudioNode): AudioBufferSourceNode => loopSrc(E, longNoise(E), dest);

/** A tone from now on. */
export function hum(E: Workbench, type: OscillatorType, f: number, dest: AudioNode): OscillatorNode {
  const source = O(E, type, f, dest);
  source.start(E.ctx.currentTime);
  return source;
}

/** A slow wave added to a parameter, from now on. */
export function lfo(E: Workbench, frequency: number, depth: number, param: AudioParam): OscillatorNode {
  const gain = G(E, depth);
  gain.connect(param);
  return hum(E, 'sine', frequency, gain);
}

/** Passes from one side to the other. */
export function panSweep(E: Engine, dest: AudioNode, t: number, from: number, to: number, duration: number): AudioNode {
  const node = P(E, from, dest);
  if (node.pan) lines(inSteps(node.pan), t, [0, from], [duration, to]);
  return node;
}

/** Somewhere between −width and width, with the highs above the cutoff taken off. */
export const pd = (E: Engine, dest: AudioNode, cutoff = 3000, width = 0.8): AudioNode =>
  F(E, 'lowpass', cutoff, 0.5, P(E, rnd(-width, width), dest));

/** A voice heard far away. */
export const farOut = (E: Engine, dest: AudioNode, k: number, cutoff: number): AudioNode =>
  F(E, 'lowpass', cutoff, 0.5, G(E, k, dest));
