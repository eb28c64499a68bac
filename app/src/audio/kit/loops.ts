// Tools for sounds that last or move: seamless loops, slow swells, passing by, far away.
import type { Engine, Workbench } from '../engine/types';
import { F, G, inSteps, makeNoise, O, onSample, P, rnd } from './nodes';
import { lines } from './shapes';

/** The first `length` samples of z, after their tail (`fade` samples more) has been run into their head. */
export function loopify(z: Float32Array, length: number, fade: number): Float32Array {
  for (let k = 0; k < fade; k++) z[k] = z[length + k] * (1 - k / fade) + (z[k] * k) / fade;
  return z.subarray(0, length);
}

/** Plays a buffer, or only its first seconds, round and round from now or a later time on, from a random place or the one given. */
export function loopSrc(
  E: Workbench,
  buffer: AudioBuffer,
  dest: AudioNode | AudioParam,
  { seconds = buffer.duration, from = E.ctx.currentTime, place = rnd(0, seconds) } = {},
): AudioBufferSourceNode {
  const source = E.ctx.createBufferSource();
  source.buffer = buffer;
  source.loop = true;
  source.loopEnd = seconds;
  source.connect(dest as AudioNode);
  source.start(onSample(E, from), place);
  return source;
}

/** A sound that goes on until it is stopped. */
export interface Lasting {
  stop(t: number): void;
}

/** Seconds from one place of a recording to the next. */
const STAY = [3, 6] as const;
const RISES = Float32Array.from({ length: 17 }, (_, i) => Math.sin((Math.PI * i) / 32));
const FALLS = RISES.toReversed();

/**
 * Plays a buffer, or only its first seconds, without end and every few seconds from another place. Whoever hears a loop all day begins
 * to hear it come round, however long it is. While nobody leads it on, it loops.
 */
export class Wandering implements Lasting {
  private source!: AudioBufferSourceNode;
  private level?: GainNode;
  /** Place in the buffer at the clock's 0. */
  private place = 0;
  private moves = 0;

  constructor(
    private readonly E: Workbench,
    private readonly buffer: AudioBuffer,
    private readonly dest: AudioNode,
    /** Seconds in which one place gives way to the next; white noise needs none. */
    private readonly fade = 0,
    private readonly seconds = buffer.duration,
  ) {
    this.play(E.ctx.currentTime, rnd(0, seconds));
  }

  /** Lets the beginning swell in. */
  easeIn(seconds: number): void {
    if (!this.level) return;
    this.level.gain.value = 0;
    this.level.gain.setTargetAtTime(1, this.E.ctx.currentTime, seconds);
  }

  private play(from: number, place: number): void {
    const { E, buffer, dest, fade, seconds } = this;
    this.level = fade ? G(E, 1, dest) : undefined;
    this.source = loopSrc(E, buffer, this.level ?? dest, { seconds, from, place });
    this.place = place - from;
    this.moves = from + rnd(...STAY);
  }

  /** Moves to the next place when that is due before the horizon. */
  goOn(horizon: number, now: number): void {
    if (this.moves >= horizon) return;
    const { E, source, level, fade, seconds } = this;
    const t = onSample(E, Math.max(this.moves, now));
    source.stop(t + fade);
    level?.gain.setValueCurveAtTime(FALLS, t, fade);
    this.play(t, (this.place + t + rnd(0.2, 0.8) * seconds) % seconds);
    this.level?.gain.setValueCurveAtTime(RISES, t, fade);
  }

  stop(t: number): void {
    this.source.stop(t);
  }
}

/** Seconds of noise that all lasting sounds share: more than any recording has, or its end would run into the same noise and swell. */
const LONG = 13.5;
const LONG_NOISES = new Map<number, AudioBuffer>();

/** The noise of all that lasts. */
export function longNoise({ ctx }: Workbench): AudioBuffer {
  const kept = LONG_NOISES.get(ctx.sampleRate) ?? makeNoise(ctx, LONG);
  LONG_NOISES.set(ctx.sampleRate, kept);
  return kept;
}

/** Noise from now on, until somebody stops it. */
export const steadyNoise = (E: Workbench, dest: AudioNode): Lasting => new Wandering(E, longNoise(E), dest);

/** A tone from now on, whose pitch moves slowly if at all. */
export function hum(E: Workbench, type: OscillatorType, f: number, dest: AudioNode): OscillatorNode {
  const source = O(E, type, f, dest);
  inSteps(source.frequency);
  source.start(E.ctx.currentTime);
  return source;
}

/** Slower than anybody hears as a tone. */
const SLOW = 20;
/** One that takes seconds is kept in a quarter of the samples: it would fill megabytes, and nobody hears the difference. */
const SLOWEST = 0.2;
/** Every browser takes a buffer of this rate. */
const LEAST_RATE = 8000;
const TURNS = new Map<string, WeakRef<AudioBuffer>>();

/** One turn of a slow wave. Played round and round it costs a sixth of an oscillator, which is at its dearest down there. */
function turnOf({ ctx }: Workbench, frequency: number, depth: number): AudioBuffer {
  const key = `${frequency} ${depth} ${ctx.sampleRate}`;
  const kept = TURNS.get(key)?.deref();
  if (kept) return kept;
  const rate = frequency < SLOWEST ? Math.max(LEAST_RATE, ctx.sampleRate / 4) : ctx.sampleRate;
  const length = Math.round(rate / frequency);
  const buffer = ctx.createBuffer(1, length, rate);
  const data = buffer.getChannelData(0);
  for (let i = 0; i < length; i++) data[i] = depth * Math.sin((2 * Math.PI * i) / length);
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
  if (frequency < SLOW) return loopSrc(E, turnOf(E, frequency, depth), param, { from });
  const gain = G(E, depth);
  gain.connect(param);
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
