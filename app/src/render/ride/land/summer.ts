// What only summer brings to a ride: white clouds over its ranges, and fireflies over its fields by night.
import { clamp, hash, hex, round } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import { wrap } from '../../../core/wrap';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { shineRect } from '../../light/shine';
import { W } from '../../surface';
import { frame } from '../../traces';
import { WXS } from '../../weather/state';
import { LG } from './geometry';

const isSummer = () => frame.view?.season === 'summer' || frame.view?.season === 'rainy';

/** White clouds tower over the ranges. */
export const towers = (): boolean => isSummer() && env.weather === 'clear' && env.dark < 0.8;

const EYE = hex('#f4ffb0');
/** Columns for each firefly. */
const APART = 15;

/** Over the fields, and a few over the bank before the line. */
export function fireflies(t: number, d: number, home: boolean): void {
  const seen = clamp(2 * (env.dark - 0.4), 0, 1);
  if (!seen || !isSummer() || frame.low || WXS.rainK > 0.1) return;
  const spark = glow(5, '#b4f048', 4);
  const span = W + 20;
  for (let i = 0, n = round(W / APART); i < n; i++) {
    const [own, high] = [hash(3.9 * i + 1), hash(6.7 * i + 4)];
    const blink = Math.sin(t * (0.8 + 0.7 * own) + 2.3 * i);
    if (blink < -0.3) continue;
    const near = i % 4 === 0;
    const x = round(wrap(span * high + 9 * Math.sin(0.4 * t + i) - (near ? 1.25 : 0.4) * d, span)) - 10;
    const from = near ? LG.rw + 10 : LG.nearY + 4;
    const y = round(from + own * (near ? 14 : LG.nearH - 12) + 3 * Math.sin(0.7 * t + 1.9 * i));
    const left = home ? W - 1 - x : x;
    const strength = seen * clamp(0.5 + blink, 0, 1);
    addDots(spark, left - 5, y - 5, 0.8 * strength);
    shineRect(left, y, 1, 1, EYE, strength);
  }
}
