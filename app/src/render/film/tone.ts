// How the robot remembers: the last shots lose half their colour, turn to sepia and darken toward the edges; the very last goes dark.
import { BAYER, clamp, hex } from '../../art/kit';
import { CONFIG } from '../../core/config';
import { mixRow, opaque, veilOf, washFrame } from '../layers/onto-frame';
import { buf, H, W } from '../surface';
import { keep } from './kept';

const { DREAM } = CONFIG;
const lightOf = (r: number, g: number, b: number) => 0.3 * r + 0.59 * g + 0.11 * b;

/** A colour brought to a lightness; what would leave the scale moves toward grey. */
function lit(rgb: readonly number[], light: number): number[] {
  const moved = rgb.map((v) => v + light - lightOf(rgb[0], rgb[1], rgb[2]));
  const [low, high] = [Math.min(...moved), Math.max(...moved)];
  const k = low < 0 ? light / (light - low) : high > 255 ? (255 - light) / (high - light) : 1;
  return moved.map((v) => light + (v - light) * k);
}

interface Sepia {
  /** What is left of a pixel's own colour, in 256ths. */
  own: number;
  /** What its lightness adds to red, green and blue, in 256ths. */
  added: Int32Array;
}

function mixSepia(): Sepia {
  const added = new Int32Array(3 * 256);
  const tint = hex(DREAM.sepia);
  for (let light = 0; light < 256; light++) {
    lit(tint, light).forEach((v, i) => {
      added[3 * light + i] = 256 * (DREAM.sepA * v + (1 - DREAM.sepA) * DREAM.sat * light) + 128;
    });
  }
  return { own: Math.round(256 * (1 - DREAM.sepA) * (1 - DREAM.sat)), added };
}

function toSepia(): void {
  const { own, added } = keep('sepia', mixSepia);
  const { px } = buf;
  for (let i = 0; i < px.length; i++) {
    const p = px[i] | 0;
    const r = p & 255;
    const g = (p >> 8) & 255;
    const b = (p >> 16) & 255;
    const at = 3 * ((77 * r + 151 * g + 28 * b) >> 8);
    px[i] =
      0xff000000 |
      (Math.min(255, (own * b + added[at + 2]) >> 8) << 16) |
      (Math.min(255, (own * g + added[at + 1]) >> 8) << 8) |
      Math.min(255, (own * r + added[at]) >> 8);
  }
}

/** How dark each pixel lies toward the edges, in quarters. */
function edges(w: number, h: number): Uint8Array {
  const quarters = new Uint8Array(w * h);
  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      const d = Math.hypot((x + 0.5 - w / 2) / (0.62 * w), (y + 0.5 - h / 2) / (0.66 * h));
      const a = clamp((d - 0.55) / 0.5, 0, 1);
      quarters[y * w + x] = Math.floor(a * a * DREAM.vig * 4 + BAYER[(x % 4) + 4 * (y % 4)] / 16);
    }
  }
  return quarters;
}

function darkenEdges(): void {
  const quarters = keep(`edges|${W}|${H}`, () => edges(W, H));
  const tone = opaque(DREAM.vigCol);
  const kept = [256, 192, 128, 64, 0];
  const veils = kept.map((k) => veilOf(tone, k));
  for (let i = 0, from = 0; i < quarters.length; i = from) {
    const level = quarters[i];
    while (from < quarters.length && quarters[from] === level) from++;
    if (level) mixRow(buf.px, i, from, kept[level], veils[level]);
  }
}

/** Gives the frame the tone of a memory, if the shot is one. */
export function memTone(shot: number, t: number): void {
  const { on, shots, out, outCol } = DREAM;
  if (!on || !shots.includes(shot)) return;
  toSepia();
  darkenEdges();
  buf.touch();
  const gone = clamp((t - (1 - out)) / out, 0, 1);
  if (shot === shots[shots.length - 1] && gone > 0) washFrame(outCol, Math.round(8 * gone) / 8);
}
