// His eyes are lamps: at night they keep the colours that he was painted in, and light up what is around them a little. Works on the
// finished frame, whose pixels already carry the night's tint.
import { clamp } from '../../art/kit';
import { buf, H, W } from '../surface';
import { frame, robotDraw } from '../traces';
import { env } from './env';

/** An eye is three pixels wide and high. */
const HALF = 1;
/** The dark of his face stays dark. */
const LIT = 150;
const HALO = 0.16;

const pack = (r: number, g: number, b: number) => 0xff000000 | (b << 16) | (g << 8) | r;

/** A channel as it was before the night's light fell on it. */
const untinted = (v: number, tint: number) => Math.min(255, (v * 255) / Math.max(40, tint));

/** The colour that an eye gives off: the mean of its lit pixels. */
const own = { r: 0, g: 0, b: 0, n: 0 };

const toward = (v: number, to: number, k: number) => Math.round(v + (to - v) * k);

/** Gives the lit pixels of an eye their own colours back. */
function lightEye(x: number, y: number, strength: number): void {
  const { px } = buf;
  const [tr, tg, tb] = env.tint;
  own.r = own.g = own.b = own.n = 0;
  for (let dy = -HALF; dy <= HALF; dy++) {
    for (let dx = -HALF; dx <= HALF; dx++) {
      const i = (y + dy) * W + x + dx;
      const p = px[i];
      const r = untinted(p & 255, tr);
      const g = untinted((p >>> 8) & 255, tg);
      const b = untinted((p >>> 16) & 255, tb);
      if (Math.max(r, g, b) < LIT) continue;
      own.r += r;
      own.g += g;
      own.b += b;
      own.n++;
      px[i] = pack(
        toward(p & 255, r, strength),
        toward((p >>> 8) & 255, g, strength),
        toward((p >>> 16) & 255, b, strength),
      );
    }
  }
}

/** A little of it falls on the pixels around. */
function lightAround(x: number, y: number, strength: number): void {
  const { px } = buf;
  const k = (HALO * strength) / own.n;
  for (let dy = -2; dy <= 2; dy++) {
    for (let dx = -2; dx <= 2; dx++) {
      if (Math.abs(dx) <= HALF && Math.abs(dy) <= HALF) continue;
      const i = (y + dy) * W + x + dx;
      const p = px[i];
      px[i] = pack(
        Math.min(255, (p & 255) + Math.round(own.r * k)),
        Math.min(255, ((p >>> 8) & 255) + Math.round(own.g * k)),
        Math.min(255, ((p >>> 16) & 255) + Math.round(own.b * k)),
      );
    }
  }
}

export function eyeLight(): void {
  const { eye, eyes } = robotDraw;
  if (!eye || eyes !== 'open') return;
  const strength = clamp(1.8 * (env.dark - 0.35), 0, 1);
  for (let i = 0; i < 4; i += 2) {
    const x = Math.round(eye[i]) + frame.shake[0];
    const y = Math.round(eye[i + 1]) + frame.shake[1];
    if (x < 2 || y < 2 || x > W - 3 || y > H - 3) continue;
    lightEye(x, y, strength);
    if (own.n) lightAround(x, y, strength);
  }
  buf.touch();
}
