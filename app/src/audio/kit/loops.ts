// Tools for sounds that last or move: seamless loops, slow swells, passing by, far away.
import type { Engine, Workbench } from '../engine/types';
import { F, G, inSteps, makeNoise, O, onSample, P, rnd } from './nodes';
import { lines } from './shapes';

/** The first `length` samples of z, after their tail (`fade` samples more) has been run into their head. */
export function loopify(z: Float32Array, length: number, fade: number): Float32Array {
  for (let k = 0; k < fade; k++) z[k] = z[length + k] * (1 - k / fade) + (z[k] * k) / fade;
  return z.subarray(0, length);
}

/** Plays a buffer, or only its first seconds, round and round from now or a later time on, from a random place. */
export function loopSrc(
  E: Workbench,
  buffer: AudioBuffer,
  dest: AudioNode,
  { seconds = buffer.duration, from = E.ctx.currentTime } = {},
): AudioBufferSourceNode {
  const source = E.ctx.createBufferSource();
  source.buffer = buffer;
  source.loop = true;
  source.loopEnd = seconds;
  source.connect(dest);
  source.start(onSample(E, from), rnd(0, seconds));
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

/** Slower than anybody hears as a tone. */
const SLOW = 20;
/** One that takes seconds is kept in a quarter of the samples: it would fill megabytes, and nobody hears the difference. */
const SLOWEST = 0.2;
const TURNS = new Map<string, WeakRef<AudioBuffer>>();

/** One turn of a slow sine. Played round and round it costs a sixth of an oscillator, which is at its dearest down there. */
function turnOf({ ctx }: Workbench, frequency: number): AudioBuffer {
  const key = `${frequency} ${ctx.sampleRate}`;
  const kept = TURNS.get(key)?.deref();
  if (kept) return kept;
  const rate = frequency < SLOWEST ? ctx.sampleRate / 4 : ctx.sampleRate;
  const length = Math.round(rate / frequency);
  const buffer = ctx.createBuffer(1, length, rate);
  const data = buffer.getChannelData(0);
  for (let i = 0; i < length; i++) data[i] = Math.sin((2 * Math.PI * i) / length);
  TURNS.set(key, new WeakRef(buffer));
  return buffer;
}

/** A wave added to a parameter, from now or from a later time on. A slow one begins anywhere in its turn, so no two are in step. */
export function lfo(
  E: Workbench,
  frequency: number,
  depth: number,
  param: AudioParam,
  from = E.ctx.currentTime,
): AudioScheduledSourceNode {
  const gain = G(E, depth);
  gain.connect(param);
  if (frequency < SLOW) return loopSrc(E, turnOf(E, frequency), gain, { from });
  const source = O(E, 'sine', frequency, gain);
  source.start(from);
  return source;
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
