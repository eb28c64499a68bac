// Plucked strings: a burst of noise that runs round in a loop as long as the string. Each note is computed once and then replayed.
import type { Engine } from '../engine/types';
import { G, mtof, onSample, whiteNoise } from './nodes';

export type StringKind = 'koto' | 'sham' | 'gtr';

interface StringShape {
  seconds: number;
  /** Time to die away to a thousandth, in seconds for a note of so many hertz. */
  t60(f: number): number;
  brightness: number;
  /** Where along the string it is plucked. */
  position: number;
}

const SHAPES: Record<StringKind, StringShape> = {
  sham: { seconds: 1.3, t60: (f) => 0.9 + 200 / f, brightness: 0.92, position: 0.12 },
  gtr: { seconds: 2, t60: (f) => 1.3 + 230 / f, brightness: 0.66, position: 0.15 },
  koto: { seconds: 2.4, t60: (f) => 1.8 + 300 / f, brightness: 0.55, position: 0.22 },
};

/** A buffer has up to 300 kB. No track plays more strings than these; those that were not played for long are computed anew. */
const KEPT = 24;
const KS_CACHE = new Map<string, AudioBuffer>();

function excite(y: Float64Array, delay: number, { brightness, position }: StringShape): void {
  const white = whiteNoise();
  let last = 0;
  for (let i = 0; i < delay; i++) {
    last = last * (1 - brightness) + white() * brightness;
    y[i] = last;
  }
  const comb = Math.max(1, Math.round(delay * position));
  for (let i = delay - 1; i >= comb; i--) y[i] -= y[i - comb];
}

function ring(y: Float64Array, delay: number, c: number, loss: number, buzz: boolean): void {
  const half = 0.5 * loss;
  let before = 0;
  let vLast = 0;
  let aLast = 0;
  for (let i = delay; i < y.length; i++) {
    const there = y[i - delay];
    const v = half * (there + before);
    before = there;
    const a = c * (v - aLast) + vLast;
    vLast = v;
    aLast = a;
    y[i] = buzz ? Math.tanh(1.6 * a) / 1.6 + 0.04 * a * Math.abs(a) : a;
  }
}

/** Loudest sample at 0.9, and the last 50 ms faded out. */
function finish(y: Float64Array, out: Float32Array, fade: number): void {
  let peak = 0;
  for (let i = 0; i < y.length; i++) {
    const size = Math.abs(y[i]);
    if (size > peak) peak = size;
  }
  const k = 0.9 / (peak || 1);
  const rest = y.length - fade;
  for (let i = 0; i < rest; i++) out[i] = y[i] * k;
  for (let i = rest; i < y.length; i++) out[i] = (y[i] * k * (y.length - i)) / fade;
}

/** The sound of one plucked string, at its own pitch when played at rate 1. */
export function ksBuffer(E: Engine, note: number, kind: string): AudioBuffer {
  const { ctx } = E;
  const rate = ctx.sampleRate;
  const known: StringKind = kind in SHAPES ? (kind as StringKind) : 'koto';
  const key = `${known} ${note} ${rate}`;
  const kept = KS_CACHE.get(key);
  if (kept) {
    KS_CACHE.delete(key);
    KS_CACHE.set(key, kept);
    return kept;
  }
  const shape = SHAPES[known];
  const f = mtof(note);
  const period = rate / f;
  const delay = Math.max(2, Math.floor(period - 0.5));
  const rest = period - 0.5 - delay;
  const buffer = ctx.createBuffer(1, Math.floor(rate * shape.seconds), rate);
  const y = new Float64Array(buffer.length);
  excite(y, delay, shape);
  ring(y, delay, (1 - rest) / (1 + rest), 10 ** (-3 / (shape.t60(f) * f)), known === 'sham');
  finish(y, buffer.getChannelData(0), Math.floor(rate * 0.05));
  KS_CACHE.set(key, buffer);
  if (KS_CACHE.size > KEPT) KS_CACHE.delete(KS_CACHE.keys().next().value!);
  return buffer;
}

/** Plucks a string once, detuned by `cents` where given. */
export function pluck(E: Engine, note: number, t: number, peak: number, dest: AudioNode, kind: string, cents?: number) {
  const source = E.ctx.createBufferSource();
  source.buffer = ksBuffer(E, note, kind);
  if (cents) source.playbackRate.value = 2 ** (cents / 1200);
  source.connect(G(E, peak, dest));
  source.start(onSample(E, t));
  return source;
}

export const koto = (E: Engine, note: number, t: number, peak: number, dest: AudioNode = E.sfxBus) =>
  pluck(E, note, t, peak, dest, 'koto');
