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
/** In 256ths. */
const FALL = Int32Array.from({ length: REACH }, (_, row) => 256 * (1 - row / REACH) ** 1.3);

/** What warm light gives back of red, green and blue at each of the levels, in 256ths. */
const [RED, GREEN, BLUE] = [236, 190, 116].map((share) =>
  Int32Array.from({ length: LEVELS + 1 }, (_, level) => (share * level) / LEVELS),
);
const ON_SNOW = 0.45;
/** What water gives back of it between the ripples. */
const IN_WATER = 0x5a7c9c;

/** The light in each column of the picture in use, in 16ths of a level. */
let columns = new Int32Array(0);

type Lit = Pick<RideScene, 'x0' | 'nose' | 'home' | 'bridge' | 'tunnel'>;

/** How far beside a piece of the train a column lies. */
const beside = (x: number, from: number, to: number): number => (from < to ? Math.max(from - x, x - to) : SIDE);

/** All of it falls before the cars that are out of a tunnel, less and less beside them, and none under a bridge. */
function findColumns({ x0, nose, bridge, tunnel }: Lit, strength: number): void {
  if (columns.length !== W) columns = new Int32Array(W);
  const [into, out] = tunnel?.bore ?? [nose, nose];
  const [last, first] = [Math.min(nose, into), Math.max(x0, out)];
  for (let x = 0; x < W; x++) {
    const aside = Math.min(beside(x, x0, last), beside(x, first, nose));
    columns[x] = 16 * LEVELS * strength * (1 - clamp(aside / SIDE, 0, 1));
  }
  if (bridge) columns.fill(0, Math.max(0, Math.ceil(bridge[0])), Math.max(0, Math.ceil(bridge[1])));
}

/** Right after the band itself. */
export function byTrainLight({ chunks, xs, y }: Lie, train: Lit): void {
  const strength = 0.56 * clamp(1.8 * (env.dark - 0.4), 0, 1) * (env.snow ? ON_SNOW : 1);
  if (strength <= 0) return;
  findColumns(train, strength);
  const { left, top, right, bottom } = shownPart();
  const [dx, dy] = frame.shake;
  const sway = Math.floor(3 * (frame.view?.t ?? 0));
  const [first, step] = train.home ? [W - 1 + dx, -1] : [dx, 1];
  for (let i = 0; i < chunks.length; i++) {
    const { c, w, h } = chunks[i];
    const from = Math.max(0, xs[i]);
    const to = Math.min(xs[i] + w, W);
    for (let row = Math.max(0, top - y - dy); row < Math.min(h, REACH, bottom - y - dy); row++) {
      const ripples = (row + sway) % 3 === 0;
      for (let x = from; x < to; x++) {
        const X = first + step * x;
        if (!columns[x] || X < left || X >= right) continue;
        const land = c.px[row * w + x - xs[i]];
        const share = (columns[x] * FALL[row]) >> (land || !ripples ? 8 : 9);
        const level = (share + BAYER[4 * (row & 3) + (X & 3)]) >> 4;
        if (level) add((y + row + dy) * W + X, land || IN_WATER, level);
      }
    }
  }
  buf.touch();
}

/** Adds to a pixel what a daylight colour gives back of the light. */
function add(at: number, p: number, level: number): void {
  const red = ((p & 255) * RED[level]) >> 8;
  const green = (((p >>> 8) & 255) * GREEN[level]) >> 8;
  const blue = (((p >>> 16) & 255) * BLUE[level]) >> 8;
  buf.px[at] = brighten(buf.px[at] | 0, (blue << 16) | (green << 8) | red);
}
