// Figures that stand for ears: level, peak, length, pitch, clicks.
import type { Recording } from './sound-page';

interface Figures {
  /** Loudest sample and loudest 50 ms, in dB below full scale. */
  peak: number;
  loudest: number;
  /** Over all that can be heard. */
  level: number;
  /** Seconds from the first to the last that can be heard. */
  from: number;
  to: number;
  /** Of the strongest moment, in hertz; 0 for noise. */
  pitch: number;
  /** Moments at which the wave jumps as nothing played would. */
  clicks: number[];
  finite: boolean;
}

const QUIET = 10 ** (-66 / 20);
const dB = (value: number) => 20 * Math.log10(Math.max(value, 1e-9));

export const mono = ({ left, right }: Recording): Float32Array => left.map((value, i) => (value + right[i]) / 2);

/** In-place Fourier transform of a power of two. */
export function fft(re: Float64Array, im: Float64Array): void {
  const n = re.length;
  for (let i = 1, j = 0; i < n; i++) {
    let bit = n >> 1;
    for (; j & bit; bit >>= 1) j ^= bit;
    j ^= bit;
    if (i < j) {
      [re[i], re[j]] = [re[j], re[i]];
      [im[i], im[j]] = [im[j], im[i]];
    }
  }
  for (let size = 2; size <= n; size *= 2) {
    const half = size / 2;
    for (let k = 0; k < half; k++) {
      const angle = (-2 * Math.PI * k) / size;
      const [c, s] = [Math.cos(angle), Math.sin(angle)];
      for (let i = k; i < n; i += size) {
        const j = i + half;
        const x = re[j] * c - im[j] * s;
        const y = re[j] * s + im[j] * c;
        re[j] = re[i] - x;
        im[j] = im[i] - y;
        re[i] += x;
        im[i] += y;
      }
    }
  }
}

/** The shortest period after which the wave resembles itself. */
function pitchAt(wave: Float32Array, from: number, rate: number): number {
  const n = 8192;
  const re = new Float64Array(2 * n);
  const im = new Float64Array(2 * n);
  for (let i = 0; i < n; i++) re[i] = wave[from + i] ?? 0;
  fft(re, im);
  for (let i = 0; i < 2 * n; i++) {
    re[i] = re[i] ** 2 + im[i] ** 2;
    im[i] = 0;
  }
  fft(re, im);
  const alike = (lag: number) => re[lag] / re[0] / (1 - lag / n);
  const [shortest, longest] = [Math.floor(rate / 5000), Math.floor(rate / 40)];
  let lag = shortest;
  while (lag < longest && alike(lag) > 0.5) lag++;
  let best = 0;
  for (let i = lag; i < longest; i++) best = Math.max(best, alike(i));
  if (best < 0.55) return 0;
  while (alike(lag) < 0.92 * best) lag++;
  while (alike(lag + 1) > alike(lag)) lag++;
  const [a, b, c] = [alike(lag - 1), alike(lag), alike(lag + 1)];
  return rate / (lag + (a - c) / (2 * (a - 2 * b + c)));
}

/** A jump of the wave stands far above the jumps around it. */
function findClicks(wave: Float32Array, rate: number): number[] {
  const found: number[] = [];
  const block = Math.round(rate * 0.01);
  const jump = (i: number) => Math.abs(wave[i + 1] - 2 * wave[i] + wave[i - 1]);
  for (let from = 1; from + block < wave.length - 1; from += block) {
    let [sum, most, at] = [0, 0, 0];
    for (let i = from; i < from + block; i++) {
      const size = jump(i);
      sum += size;
      if (size > most) [most, at] = [size, i];
    }
    const others = (sum - most) / block;
    if (most > 0.004 && most > 40 * others) found.push(at / rate);
  }
  return found;
}

export function figures(recording: Recording): Figures {
  const { left, right, rate } = recording;
  const wave = mono(recording);
  const block = Math.round(rate * 0.05);
  let [peak, energy, first, last, loudest, loudestAt] = [0, 0, -1, 0, 0, 0];
  let finite = true;
  for (let from = 0; from < wave.length; from += block) {
    let sum = 0;
    const to = Math.min(from + block, wave.length);
    for (let i = from; i < to; i++) {
      const size = Math.max(Math.abs(left[i]), Math.abs(right[i]));
      if (!Number.isFinite(size)) finite = false;
      if (size > peak) peak = size;
      sum += (left[i] ** 2 + right[i] ** 2) / 2;
    }
    const level = Math.sqrt(sum / (to - from));
    if (level > loudest) [loudest, loudestAt] = [level, from];
    if (level < QUIET) continue;
    if (first < 0) first = from;
    last = to;
    energy += sum;
  }
  return {
    peak: dB(peak),
    loudest: dB(loudest),
    level: dB(Math.sqrt(energy / Math.max(1, last - first))),
    from: Math.max(0, first) / rate,
    to: last / rate,
    pitch: pitchAt(wave, loudestAt, rate),
    clicks: findClicks(wave, rate),
    finite,
  };
}
