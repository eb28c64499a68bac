// Snow on the streets of the full window: it lies on all paving, whose joints still show a little, and on nothing that stands there.
import { pack } from '../../../art/blend';
import { hash } from '../../../art/kit';
import type { Surface } from '../../../art/surface';

/** What takes up so much of the ground is ground. */
const SHARE = 0.012;
const SNOW = [224, 232, 244] as const;
const KEPT = 0.16;
/** Where people walk it is trodden: these rows of the street. */
const TRODDEN = [244, 262] as const;
const SLUSH = 0.34;

const snowed = (p: number, kept: number): number => {
  const [r, g, b] = SNOW.map((to, c) => Math.round(to + (((p >>> (8 * c)) & 255) - to) * kept));
  return pack(r, g, b, 255);
};

/** In the rows `from` … `to` − 1. */
export function snowOnGround(picture: Surface, from: number, to = picture.height): void {
  const { px, width } = picture;
  const [start, end] = [from * width, to * width];
  const count = new Map<number, number>();
  for (let i = start; i < end; i++) if (px[i] >>> 24 === 255) count.set(px[i], (count.get(px[i]) ?? 0) + 1);
  const ground = new Map<number, readonly [deep: number, trodden: number]>();
  for (const [p, n] of count) {
    if (n > SHARE * (end - start)) ground.set(p, [snowed(p, KEPT), snowed(p, SLUSH)]);
  }
  for (let i = start; i < end; i++) {
    const tones = ground.get(px[i]);
    if (!tones) continue;
    const [x, y] = [i % width, Math.floor(i / width)];
    const edge = 2 * Math.sin(0.08 * x) + 1.2 * Math.sin(0.21 * x + 1) + hash(Math.floor(x / 4) + 0.1 * y);
    px[i] = tones[y > TRODDEN[0] + edge && y < TRODDEN[1] - edge ? 1 : 0];
  }
  picture.touch();
}
