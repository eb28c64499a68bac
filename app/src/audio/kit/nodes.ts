// The few pieces from which every sound is built: gains, oscillators, filters, panners, noise and two envelopes. Each call makes
// fresh nodes on the engine's context; whatever is started is also told when to stop, so nothing has to be freed by hand.
import { rnd as chance, rng } from '../../core/chance';
import type { Engine, Workbench } from '../engine/types';

/** Exponential ramps can't reach 0: envelopes begin and end here. */
export const SILENCE = 0.0001;

export const mtof = (note: number) => 440 * 2 ** ((note - 69) / 12);
/** A number from a up to b. */
export const rnd = (a: number, b: number) => a + (b - a) * chance();
export const pick = <T>(list: readonly T[]): T => list[Math.floor(chance() * list.length)];
/** White noise in −1..1, quick enough for whole buffers. */
export const whiteNoise = (): (() => number) => {
  const next = rng(chance() * 2 ** 32);
  return () => next() * 2 - 1;
};

/** A gain. */
export function G(E: Workbench, value: number, dest?: AudioNode): GainNode {
  const node = E.ctx.createGain();
  node.gain.value = value;
  if (dest) node.connect(dest);
  return node;
}

/** An oscillator, not started yet. */
export function O(E: Workbench, type: OscillatorType, frequency: number, dest?: AudioNode): OscillatorNode {
  const node = E.ctx.createOscillator();
  node.type = type;
  node.frequency.value = frequency;
  if (dest) node.connect(dest);
  return node;
}

/** A filter. */
export function F(E: Workbench, type: BiquadFilterType, frequency: number, q?: number, dest?: AudioNode) {
  const node = E.ctx.createBiquadFilter();
  node.type = type;
  for (const param of [node.frequency, node.Q, node.detune, node.gain]) param.automationRate = 'k-rate';
  node.frequency.value = frequency;
  if (q !== undefined) node.Q.value = q;
  if (dest) node.connect(dest);
  return node;
}

/** A place between left (−1) and right (1); where the platform can't pan, the signal just passes. */
export function P(E: Workbench, pan: number, dest?: AudioNode): AudioNode & { pan?: AudioParam } {
  if (!E.ctx.createStereoPanner) return G(E, 1, dest);
  const node = E.ctx.createStereoPanner();
  node.pan.value = pan;
  if (dest) node.connect(dest);
  return node;
}

/**
 * Keeps a node that many voices share in stereo. A filter whose input turns from one channel into two begins anew, and that clicks.
 */
export function inStereo<N extends AudioNode>(node: N): N {
  node.channelCount = 2;
  node.channelCountMode = 'explicit';
  return node;
}

/** For a parameter that moves slowly: computed once in 128 samples, which costs a third of following it sample by sample. */
export function inSteps(param: AudioParam): AudioParam {
  param.automationRate = 'k-rate';
  return param;
}

export function makeNoise(ctx: BaseAudioContext, seconds: number): AudioBuffer {
  const buffer = ctx.createBuffer(1, Math.floor(ctx.sampleRate * seconds), ctx.sampleRate);
  const data = buffer.getChannelData(0);
  const white = whiteNoise();
  for (let i = 0; i < data.length; i++) data[i] = white();
  return buffer;
}

/**
 * The sample nearest to a time. A buffer that starts between two samples is computed anew from its neighbours as long as it plays,
 * which costs ten times as much as copying it.
 */
export const onSample = ({ ctx }: Workbench, t: number): number => Math.round(t * ctx.sampleRate) / ctx.sampleRate;

/** Noise from `t` on, from a random place of its buffer, so that two bursts never sound alike. `Infinity` plays until stopped. */
export function noise(E: Engine, dest: AudioNode, t: number, duration: number, buffer?: AudioBuffer) {
  const source = E.ctx.createBufferSource();
  source.buffer = buffer ?? E.noise;
  source.loop = true;
  source.connect(dest);
  source.start(onSample(E, t), rnd(0, 1.5));
  if (duration < Number.POSITIVE_INFINITY) source.stop(t + duration + 0.05);
  return source;
}

/** A strike: up within the attack, then dying away. Answers when it has ended. */
export function perc(param: AudioParam, t: number, peak: number, decay: number, attack = 0.004): number {
  const end = t + attack + decay;
  param.setValueAtTime(SILENCE, t);
  param.linearRampToValueAtTime(peak, t + attack);
  param.exponentialRampToValueAtTime(SILENCE, end);
  return end;
}

/** Attack, hold and release. Answers when it has ended. */
export function ahr(param: AudioParam, t: number, peak: number, attack: number, hold: number, release: number): number {
  const end = t + attack + hold + release;
  param.setValueAtTime(SILENCE, t);
  param.linearRampToValueAtTime(peak, t + attack);
  param.setValueAtTime(peak, t + attack + hold);
  param.exponentialRampToValueAtTime(SILENCE, end);
  return end;
}

/** One enveloped note; with `f2` it glides there within `glide` seconds, or within its decay. */
export function tone(
  E: Engine,
  type: OscillatorType,
  f: number,
  t: number,
  peak: number,
  decay: number,
  dest: AudioNode,
  f2?: number,
  glide?: number,
  attack?: number,
): OscillatorNode {
  const gain = G(E, 0, dest);
  const source = O(E, type, f, gain);
  if (f2) {
    source.frequency.setValueAtTime(f, t);
    source.frequency.exponentialRampToValueAtTime(f2, t + (glide || decay));
  }
  source.start(t);
  source.stop(perc(gain.gain, t, peak, decay, attack) + 0.02);
  return source;
}

/** Frequency ratio, relative peak, relative length. */
export type Partial3 = readonly [ratio: number, peak: number, length: number];

const BELL: readonly Partial3[] = [
  [1, 1, 1],
  [2, 0.45, 0.7],
  [2.76, 0.3, 0.5],
  [4.07, 0.14, 0.35],
  [5.4, 0.08, 0.25],
];

/** Nobody hears these, and a low sample rate would fold them down. */
const TOO_HIGH = 15000;

export function bell(E: Engine, f: number, t: number, peak: number, length: number, dest: AudioNode, partials = BELL) {
  for (const [ratio, level, share] of partials) {
    if (f * ratio > TOO_HIGH) continue;
    tone(E, 'sine', f * ratio, t, peak * level, length * share, dest, undefined, undefined, 0.002);
  }
}
