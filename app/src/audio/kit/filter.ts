// The browser's filters, computed once into a buffer: what sounds the same each time needs none that run along.
import type { FilterShape } from './shapes';

/** Long enough for a filter to forget that it began. */
const LEAD = 2000;

/** Filters a wave in place. It may loop: the end runs on into the beginning. */
export function filterWave(wave: Float32Array, [type, frequency, q]: FilterShape, rate: number): void {
  const w = (2 * Math.PI * frequency) / rate;
  const cos = Math.cos(w);
  const band = type === 'bandpass';
  const alpha = Math.sin(w) / 2 / (band ? q : 10 ** (q / 20));
  const sign = type === 'highpass' ? -1 : 1;
  const outer = (band ? alpha : (1 - sign * cos) / 2) / (1 + alpha);
  const middle = band ? 0 : 2 * sign * outer;
  const last = band ? -outer : outer;
  const [back1, back2] = [(-2 * cos) / (1 + alpha), (1 - alpha) / (1 + alpha)];
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  for (let i = -Math.min(LEAD, wave.length); i < wave.length; i++) {
    const x = wave[i < 0 ? i + wave.length : i];
    const y = outer * x + middle * x1 + last * x2 - back1 * y1 - back2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    if (i >= 0) wave[i] = y;
  }
}
