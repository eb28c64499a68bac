// Long sounds of many small ones: a brook, leaves, rain, a griddle. Each is computed once and loops without a seam. One takes up to 50 ms,
// so the page's engine has them made in pieces: the makers yield wherever they may rest.
import { loopify } from './loops';
import { rnd, whiteNoise } from './nodes';

export type TextureKind = 'stream' | 'rustle' | 'patter' | 'sizzle';

/** While one is made: single events that run round the loop's end, and the steady sound under them, a little longer than the loop. */
interface Draft {
  rate: number;
  seconds: number;
  events: Float32Array;
  wash: Float32Array;
  white: () => number;
}

/**
 * Adds `wave(k)` for `length` samples from a random place on, past the end into the beginning. It starts at `level` and dies away by
 * 63 % every `decay` samples.
 */
function scatter({ events }: Draft, length: number, level: number, decay: number, wave: (k: number) => number): void {
  const fall = Math.exp(-1 / decay);
  let i = Math.floor(rnd(0, events.length));
  let left = level;
  for (let k = 0; k < length; k++) {
    events[i] += left * wave(k);
    left *= fall;
    if (++i === events.length) i = 0;
  }
}

/** The same for a steady sine, from the two samples before: thousands of small drops need no sine of their own. */
function ping({ events, rate }: Draft, length: number, level: number, decay: number, f: number): void {
  const fall = Math.exp(-1 / decay);
  const step = (2 * Math.PI * f) / rate;
  const one = 2 * fall * Math.cos(step);
  const two = fall * fall;
  let before = (-level * Math.sin(step)) / two;
  let last = 0;
  let i = Math.floor(rnd(0, events.length));
  for (let k = 0; k < length; k++) {
    const next = one * last - two * before;
    events[i] += next;
    before = last;
    last = next;
    if (++i === events.length) i = 0;
  }
}

type Pieces = Generator<void, void>;
/** So many samples of a steady sound are one piece. */
const RESTS = 0x7fff;

function* lowNoise({ wash, white }: Draft, coefficient: number, level: number): Pieces {
  let low = 0;
  for (let i = 0; i < wash.length; i++) {
    if (!(i & RESTS)) yield;
    low += coefficient * (white() - low);
    wash[i] = level * low;
  }
}

/** Differences of white noise under an envelope that keeps easing towards new targets. */
function* livelyHiss(
  { wash, white, rate }: Draft,
  level: number,
  start: number,
  ease: number,
  target: () => number,
  from: number,
  to: number,
): Pieces {
  let envelope = start;
  let goal = start;
  let next = 0;
  let last = 0;
  for (let i = 0; i < wash.length; i++) {
    if (!(i & RESTS)) yield;
    if (i >= next) {
      goal = target();
      next = i + rnd(from, to) * rate;
    }
    envelope += (goal - envelope) * ease;
    const x = white();
    wash[i] = (x - last) * envelope * level;
    last = x;
  }
}

/** Rising chirps of bubbles over low water. */
function* stream(draft: Draft): Pieces {
  const { rate, seconds } = draft;
  for (let n = Math.floor(seconds * 42); n > 0; n--) {
    if (!(n % 16)) yield;
    const f = 240 * 5.5 ** rnd(0, 1);
    const level = rnd(0.04, 0.2) * (f < 700 ? 1.25 : 0.75);
    const length = rnd(0.012, 0.03) + 6 / f;
    let phase = 0;
    const samples = length * rate;
    scatter(draft, Math.floor(samples), level, 0.3 * samples, (k) => {
      phase += (2 * Math.PI * f * (1 + (1.3 * k) / samples)) / rate;
      return Math.sin(phase) * Math.min(1, k / 24);
    });
  }
  yield* lowNoise(draft, 0.06, 0.5);
}

/** Many small high drops and a few big ones that rise. */
function* patter(draft: Draft): Pieces {
  const { rate, seconds } = draft;
  for (let n = Math.floor(seconds * 280); n > 0; n--) {
    if (!(n % 64)) yield;
    if (rnd(0, 1) >= 0.04) {
      const length = rate * rnd(0.003, 0.01);
      ping(draft, Math.floor(length), rnd(0.02, 0.12), length / 3, rnd(1500, 5200));
      continue;
    }
    const f = rnd(500, 1300);
    const length = rate * rnd(0.02, 0.04);
    let phase = 0;
    scatter(draft, Math.floor(length), rnd(0.15, 0.3), length / 3, (k) => {
      phase += (2 * Math.PI * f * (1 + k / length)) / rate;
      return Math.sin(phase);
    });
  }
  yield* lowNoise(draft, 0.25, 0.12);
}

/** Crackles and rare pops over a hiss that breathes. */
function* sizzle(draft: Draft): Pieces {
  const { rate, seconds, white } = draft;
  for (let n = Math.floor(seconds * 900); n > 0; n--) {
    if (!(n % 256)) yield;
    const pop = rnd(0, 1) < 0.03;
    const level = pop ? rnd(0.3, 0.6) : rnd(0.03, 0.15);
    const decay = (pop ? 0.002 : 0.0006) * rate;
    scatter(draft, Math.ceil(5 * decay), level, decay, white);
  }
  yield* livelyHiss(draft, 0.12, 0.5, 0.0005, () => rnd(0.3, 1), 0.05, 0.3);
}

const MAKERS: Record<TextureKind, (draft: Draft) => Pieces> = {
  stream,
  patter,
  sizzle,
  rustle: (draft) => livelyHiss(draft, 0.6, 0, 0.004, () => 0.12 + rnd(0, 1) ** 3, 0.01, 0.045),
};

/** Only what somebody still plays stays. */
const CACHE = new Map<string, WeakRef<AudioBuffer>>();

const keyOf = (ctx: BaseAudioContext, kind: TextureKind, seconds: number) => `${kind} ${seconds} ${ctx.sampleRate}`;

/** Makes the looping texture of a kind in pieces, unless it is there. Different lengths keep copies of one from lining up. */
export function* textureInPieces(
  ctx: BaseAudioContext,
  kind: TextureKind,
  seconds: number,
): Generator<void, AudioBuffer> {
  const rate = ctx.sampleRate;
  const key = keyOf(ctx, kind, seconds);
  const kept = CACHE.get(key)?.deref();
  if (kept) return kept;
  const length = Math.floor(rate * seconds);
  const fade = Math.floor(rate * 0.08);
  // The buffer itself is the sheet: beside it there are only the steady sound's samples.
  const buffer = ctx.createBuffer(1, length, rate);
  const events = buffer.getChannelData(0);
  const draft: Draft = { rate, seconds, events, wash: new Float32Array(length + fade), white: whiteNoise() };
  yield* MAKERS[kind](draft);
  const wash = loopify(draft.wash, length, fade);
  let peak = 0;
  for (let i = 0; i < length; i++) {
    events[i] += wash[i];
    peak = Math.max(peak, Math.abs(events[i]));
  }
  const level = peak ? 0.8 / peak : 0;
  for (let i = 0; i < length; i++) events[i] *= level;
  CACHE.set(key, new WeakRef(buffer));
  return buffer;
}

/** The same at once. */
export function texture(ctx: BaseAudioContext, kind: TextureKind, seconds: number): AudioBuffer {
  const pieces = textureInPieces(ctx, kind, seconds);
  for (;;) {
    const { done, value } = pieces.next();
    if (done) return value;
  }
}
