// The land at night: windows, lamps, lanterns and beacons, the same ones every night; and the snow on its roofs.
import { css, hash, hex, type Triple } from '../../../art/kit';
import type { LandChunk, LightKind } from '../../../art/land';
import { glow, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { addDots, layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { type Light, litPixel } from '../../light/hour-light';
import { pool } from '../../light/pool';
import { mirrorRect, shineRect } from '../../light/shine';
import { W } from '../../surface';
import { WXS } from '../../weather/state';
import { lighthouseBeam } from './beam';
import type { Lie } from './chunks';
import { moonlight } from './moonlight';

interface Kind {
  colour: string;
  tone: Triple;
  /** The share of such lights that is on, and the radius of their glow. */
  on: number;
  glow: number;
}
const kind = (colour: string, on: number, radius: number): Kind => ({ colour, tone: hex(colour), on, glow: radius });

export const LKIND: Readonly<Record<LightKind | 'signal', Kind>> = {
  hall: kind('#ffc878', 1, 6),
  win: kind('#ffb65c', 0.6, 6),
  apt: kind('#ffe0a0', 0.45, 0),
  lamp: kind('#fff0c8', 1, 5),
  vend: kind('#d8f0ff', 1, 4),
  konbini: kind('#f4fbff', 1, 7),
  lantern: kind('#ff9a4a', 0.9, 6),
  beacon: kind('#fff4c0', 1, 7),
  signal: kind('#ff3a2a', 1, 4),
};

const MARGIN = 14;
/** From this darkness on people have their lamps lit. */
const DUSK = 0.22;
/** The share of windows that still burn late at night, of those that did in the evening. */
const LATE = 0.35;
const lateAt = (hour: number) => hour > 23.3 || hour < 4.5;

const rhythm = (name: string, t: number, j: number) => {
  if (name === 'lantern') return 0.85 + 0.15 * Math.sin(6 * t + j);
  return name === 'beacon' ? 0.5 + 0.5 * Math.max(0, Math.sin(1.6 * t + j)) : 1;
};

/** Rows below a window in which water still mirrors it, and how far down it does. */
const SHORE = 26;
const MIRRORED = 15;

const waters = new WeakMap<LandChunk, Int16Array>();

/** For each light of a chunk the rows of open water below it; the first is 0 where there is none. */
function waterBelow(chunk: LandChunk): Int16Array {
  const { lights, c, wm, w, h } = chunk;
  let rows = waters.get(chunk);
  if (rows) return rows;
  rows = new Int16Array(2 * lights.length);
  waters.set(chunk, rows);
  lights.forEach(([x, y, width, height], j) => {
    const column = x + (width >> 1);
    if (!wm || column < 0 || column >= w) return;
    const open = (row: number) => row < h && wm.px[row * w + column] !== 0 && c.px[row * w + column] >>> 24 < 255;
    let row = y + height;
    while (row < y + height + SHORE && !open(row)) row++;
    if (!open(row)) return;
    rows[2 * j] = row;
    while (open(row) && row < rows[2 * j] + MIRRORED) row++;
    rows[2 * j + 1] = row;
  });
  return rows;
}

/** A light in the water: a broken column that the ripples sway. */
function mirrored(x: number, w: number, from: number, to: number, tone: Triple, strength: number, t: number): void {
  for (let y = from; y < to; y += 2) {
    const sway = Math.round(0.8 * Math.sin(1.9 * t + 1.3 * y));
    const share = 1 - (y - from) / (MIRRORED + 3);
    const broken = y & 2 ? 0 : Math.min(2, w - 1);
    mirrorRect(x + sway + (broken >> 1), y, w - broken, 1, tone, strength * share);
  }
}

/** Right after the band itself, so that whatever is laid before it hides its lights too. */
export function landLights(lie: Lie, t: number, home: boolean, strength: number): void {
  moonlight(lie, home, strength);
  const lit = 1.3 * (env.dark - DUSK);
  if (lit <= 0) return;
  const late = lateAt(env.hour) ? LATE : 1;
  const near = strength === 1;
  for (let i = 0; i < lie.chunks.length; i++) {
    const { lights, w: width, ox } = lie.chunks[i];
    const water = waterBelow(lie.chunks[i]);
    for (let j = 0; j < lights.length; j++) {
      const [cx, cy, w, h, name] = lights[j];
      if (cx < 0 || cx >= width) continue;
      const { tone, colour, on, glow: radius } = LKIND[name] ?? LKIND.win;
      const window = name === 'win' || name === 'apt' || !LKIND[name];
      if (hash(0.013 * ox + 7.13 * j) > on * (window ? late : 1)) continue;
      const white = name === 'vend' || name === 'konbini';
      const [x, y] = [lie.xs[i] + cx, lie.y + cy];
      if (x < -MARGIN || x > W + MARGIN) continue;
      const left = home ? W - x - w : x;
      const a = lit * strength * rhythm(name, t, j);
      // At dusk a window is soon as bright as by night.
      const glowing = Math.min(1, 3 * a);
      // Its wall is lit too, or windows would float in the dark.
      if (near && name === 'win' && !env.snow) shineRect(left - 3, y - 2, w + 6, h + 4, tone, 0.24 * Math.min(1, a));
      // Added to what is pale between snow, white would leave nothing of a shop's front.
      if (white && env.snow) mirrorRect(left, y, w, h, tone, Math.min(1, a) * 0.55);
      else if (window || name === 'hall') mirrorRect(left, y, w, h, tone, glowing * 0.8);
      else shineRect(left, y, w, h, tone, Math.min(1, a) * (white ? 0.55 : 0.85));
      if (!radius) continue;
      const middle = left + (w >> 1);
      addDots(glow(radius, colour), middle - radius, y + (h >> 1) - radius, Math.min(1, 0.32 * (window ? glowing : a)));
      if (near && name === 'beacon') lighthouseBeam(middle, y + (h >> 1), Math.min(1, lit), t);
      // A keep's many slits light no ground.
      if (!near || (name === 'hall' && w < 3)) continue;
      if (water[2 * j])
        mirrored(left, w, lie.y + water[2 * j], lie.y + water[2 * j + 1], tone, 0.7 * Math.min(1, a), t);
      else onGround(middle, y + (name === 'lamp' ? LAMP_POST : h + 2), colour, Math.min(1, a) * (white ? 0.4 : 1));
    }
  }
}

const POOL = { x: 14, y: 5 };
/** Rows from a street lamp's glass to the ground. */
const LAMP_POST = 15;

/** The light before a window or under a lamp. Added to blue snow it would be white: there it colours it. */
function onGround(x: number, y: number, colour: string, strength: number): void {
  const light = pool(POOL.x, POOL.y, colour);
  if (env.snow) layDots(light, x - POOL.x, y - POOL.y, 0.8 * strength);
  else addDots(light, x - POOL.x, y - POOL.y, 0.62 * strength);
}

/** White in the light of the land that it lies on: brighter, it would hang over the roofs. */
function snowIn({ times, plus }: Light): string {
  const middle = times.length >> 1;
  const p = litPixel(-1, times[middle], plus[middle]);
  return css([p & 255, (p >> 8) & 255, (p >> 16) & 255]);
}

/** Snow that has fallen since the land was painted. */
export function landSnowRoofs(ctx: Ctx, lie: Lie, home: boolean): void {
  const cover = WXS.snowAcc;
  if (cover < 0.06 || !lie.light) return;
  const colour = snowIn(lie.light);
  const thick = cover > 0.6 ? 2 : 1;
  ctx.globalAlpha = Math.min(1, 1.4 * cover);
  for (let i = 0; i < lie.chunks.length; i++) {
    const { roofs, w: width } = lie.chunks[i];
    for (let j = 0; j < roofs.length; j++) {
      const [cx, cy, w] = roofs[j];
      if (cx < 0 || cx >= width) continue;
      const x = home ? W - lie.xs[i] - cx - w : lie.xs[i] + cx;
      if (x + w < 0 || x > W) continue;
      const y = lie.y + cy;
      R(ctx, x + 1, y - thick + 1, w - 2, thick, colour);
      if (cover > 0.5) R(ctx, x, y + 1, w, 1, colour);
    }
  }
  ctx.globalAlpha = 1;
}
