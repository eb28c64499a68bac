// By night the train's windows light the fields before the full window's line: there they have their own colours, and water gives the light back.
import { BAYER, clamp } from '../../../art/kit';
import { brighten, shownPart } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { buf, W } from '../../surface';
import { frame } from '../../traces';
import type { RideScene } from '../scene';
import type { Lie } from './chunks';

/** Rows that the light reaches, and columns over which it ends on either side of the train. */
const REACH = 52;
const SIDE = 44;
const LEVELS = 12;
const FALL = Array.from({ length: REACH }, (_, row) => (1 - row / REACH) ** 1.3);

/** What warm light leaves of red, green and blue, in 256ths. */
const WARM = [236, 190, 116] as const;
const ON_SNOW = 0.45;
/** What water gives back of it between the ripples. */
const IN_WATER = 0xff5a7c9c | 0;

/** A daylight colour in so much of the light. */
const lit = (p: number, share: number): number => {
  const channel = (c: number) => ((p >>> (8 * c)) & 255) * WARM[c] * share;
  return ((channel(2) >> 8) << 16) | ((channel(1) >> 8) << 8) | (channel(0) >> 8);
};

/** For each of the levels the light of a colour; fields have few, and they come again and again. */
const known = new Map<number, number[]>();
function shades(p: number): number[] {
  let list = known.get(p);
  if (!list) {
    if (known.size > 600) known.clear();
    list = Array.from({ length: LEVELS + 1 }, (_, n) => lit(p, n / LEVELS));
    known.set(p, list);
  }
  return list;
}

type Lit = Pick<RideScene, 'x0' | 'nose' | 'home' | 'bridge' | 'tunnel'>;

/** How much light reaches a column: all before the cars that are out of a tunnel, less and less beside them, and none under a bridge. */
function lightAt(x: number, { x0, nose, bridge, tunnel }: Lit): number {
  if (bridge && x >= bridge[0] && x < bridge[1]) return 0;
  const [from, to] = tunnel?.bore ?? [nose, nose];
  const before = Math.min(nose, from) > x0 ? Math.max(x0 - x, x - Math.min(nose, from)) : SIDE;
  const after = nose > Math.max(x0, to) ? Math.max(Math.max(x0, to) - x, x - nose) : SIDE;
  return 1 - clamp(Math.min(before, after) / SIDE, 0, 1);
}

/** Right after the band itself. */
export function byTrainLight({ chunks, xs, y }: Lie, train: Lit): void {
  const strength = 0.56 * clamp(1.8 * (env.dark - 0.4), 0, 1) * (env.snow ? ON_SNOW : 1);
  if (strength <= 0) return;
  const { left, top, right, bottom } = shownPart();
  const [dx, dy] = frame.shake;
  const sway = Math.floor(3 * (frame.view?.t ?? 0));
  const { px } = buf;
  for (let i = 0; i < chunks.length; i++) {
    const { c, w, h } = chunks[i];
    const rows = Math.min(h, REACH, bottom - y - dy);
    for (let u = Math.max(0, -xs[i]); u < Math.min(w, W - xs[i]); u++) {
      const x = xs[i] + u;
      const X = (train.home ? W - 1 - x : x) + dx;
      const column = strength * LEVELS * lightAt(x, train);
      if (!column || X < left || X >= right) continue;
      for (let row = Math.max(0, top - y - dy); row < rows; row++) {
        const at = (y + row + dy) * W + X;
        const p = c.px[row * w + u];
        const ripple = p >>> 24 || (row + sway) % 3 ? 1 : 0.5;
        const threshold = (BAYER[4 * (row & 3) + (X & 3)] + 0.5) / 16;
        const level = Math.floor(column * FALL[row] * ripple + threshold);
        if (level > 0) px[at] = brighten(px[at] | 0, shades(p >>> 24 ? p : IN_WATER)[level]);
      }
    }
  }
  buf.touch();
}
