// The landmark by night: lamps on the ground light it from below, so that one knows the place at any hour.
import { nearest, pack } from '../../../art/blend';
import { clamp } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import type { StreetKit } from './types';

/** How much of its daylight colours comes back at its top and at its foot. */
const TOP = 0.78;
const FOOT = 0.96;
/** The share of its width over which the light fades at both sides, the least columns for that, and the steps in which it does. */
const FADING = 0.22;
const SOFT = 8;
const STEPS = 12;
/** The lamps' colour, as what is left of each channel. */
const WARM = [1, 0.9, 0.74];

/** The lamps' light in 255ths: `down` is how near to the ground it falls, `share` how much of it. */
const lightAt = (down: number, share: number, between = 0): number =>
  Math.round((255 * Math.round((TOP + (FOOT - TOP) * down) * share * STEPS + between)) / STEPS);

/** A pixel's daylight colour in that light. */
function inLampLight(ink: number, alpha: number): number {
  if (alpha === 0) return 0;
  const channel = (k: number) => nearest(Math.round(((ink >>> (8 * k)) & 255) * WARM[k]) * alpha);
  return pack(channel(0), channel(1), channel(2), alpha);
}

/** On what is large the steps would show as bars: every other pixel takes its next step later. */
const LATER = 0.25;

/** Lets all that `paint` adds to a picture glow, but for windows that shine already. */
export function floodlit({ px, width }: Surface, em: Surface, paint: () => void): void {
  const before = px.slice();
  paint();
  const isNew = (p: number, i: number) => p !== before[i] && p >>> 24 === 255;
  const top = Math.floor(px.findIndex(isNew) / width);
  const foot = Math.floor(px.findLastIndex(isNew) / width) + 1;
  if (foot === 0) return;
  // Large things have few colours.
  const known = new Map<number, number>();
  for (let y = top; y < foot; y++) {
    const alphas = [-LATER, LATER].map((between) => lightAt((y - top) / (foot - top), 1, between));
    known.clear();
    for (let x = 0, i = y * width; x < width; x++, i++) {
      if (!isNew(px[i], i) || em.px[i] !== 0) continue;
      const later = (x + y) & 1;
      const key = 2 * px[i] + later;
      let lit = known.get(key);
      if (lit === undefined) {
        lit = inLampLight(px[i], alphas[later]);
        known.set(key, lit);
      }
      em.px[i] = lit;
    }
  }
  em.version++;
  em.mark(0, top, width, foot);
}

/** Grass and leaves about it stay dimmer, or they would be seen first. */
const GREEN = 0.4;
const isGreen = (ink: number) => ((ink >>> 8) & 255) > Math.max(ink & 255, ((ink >>> 16) & 255) + 24);

/** Lets what stands before the hills glow within the landmark's box, where no window shines already. */
export function floodlight({ lm: [x0, y0, w, h], front, em }: Pick<StreetKit, 'lm' | 'front' | 'em'>): void {
  const { px, width } = front;
  const [left, right] = [Math.max(0, x0), Math.min(width, x0 + w)];
  const [top, foot] = [Math.max(0, y0), Math.min(199, y0 + h)];
  if (right <= left || foot <= top) return;
  const soft = Math.max(SOFT, FADING * w);
  for (let y = top; y < foot; y++) {
    for (let x = left; x < right; x++) {
      const i = y * width + x;
      if (px[i] >>> 24 !== 255 || em.px[i] !== 0) continue;
      const side = clamp((Math.min(x - x0, x0 + w - 1 - x) + 1) / soft, 0, 1);
      em.px[i] = inLampLight(px[i], lightAt((y - top) / (foot - top), isGreen(px[i]) ? GREEN * side : side));
    }
  }
  em.version++;
  em.mark(left, top, right, foot);
}

/** How far the image in the water may be pressed together, and how much of it the waves leave. */
const PRESSED = 2.4;
const IN_WATER = 0.95;

/** A lit gate that stands in the water is seen there again, upside down and broken by the waves, as far as the row `shore`. */
export function mirrorGate(
  { front, em }: StreetKit,
  cx: number,
  foot: number,
  w: number,
  h: number,
  shore: number,
): void {
  const { px, width } = front;
  const rows = shore - foot;
  const step = clamp(h / rows, 1, PRESSED);
  const [from, to] = [Math.max(2, Math.round(cx - w / 2)), Math.min(width - 2, Math.round(cx + w / 2))];
  for (let r = 0; r < rows; r++) {
    const source = (foot - 1 - Math.round(r * step)) * width;
    const aside = Math.round(1.3 * Math.sin(1.9 * r));
    const alpha = Math.round(255 * IN_WATER * (1 - (0.5 * r) / rows) * (r % 3 === 2 ? 0.45 : 1));
    for (let x = from; x < to; x++) {
      const i = (foot + r) * width + x + aside;
      if (px[source + x] >>> 24 === 255 && px[i] >>> 24 !== 255) em.px[i] = inLampLight(px[source + x], alpha);
    }
  }
  em.version++;
  em.mark(0, foot, width, shore);
}

/** What lamplight makes of the ground's red, green and blue, and what it adds to dark paving. */
const ON_GROUND = [1.16, 0.87, 0.62];
const GLOW = [22, 10, 0];

/** A daylight colour on the ground under a lamp. */
export function byLamp(ink: number, alpha: number): number {
  const channel = (k: number) =>
    nearest(Math.round(Math.min(255, ((ink >>> (8 * k)) & 255) * ON_GROUND[k] + GLOW[k])) * alpha);
  return pack(channel(0), channel(1), channel(2), alpha);
}

/** The lamps at a precinct's wall: columns from one to the next, the row of each, and how far its light reaches. */
const WALL_LAMP = { apart: 46, y: 188, aside: 20, up: 24, down: 13 };

/** Notes the lamps that stand before the wall in the columns x0 … x1 − 1. */
export function lampsAlong({ wallLamps }: Pick<StreetKit, 'wallLamps'>, x0: number, x1: number): void {
  const { apart, aside } = WALL_LAMP;
  const n = Math.floor((x1 - x0 - 2 * aside) / apart) + 1;
  const first = Math.round((x0 + x1 - (n - 1) * apart) / 2);
  for (let i = 0; i < n; i++) wallLamps.push(first + i * apart);
}

/** Lights the walls, the leaves over them and what stands before them, where no window shines already. */
export function lightWalls({ front, em, wallLamps }: Pick<StreetKit, 'front' | 'em' | 'wallLamps'>): void {
  const { y: middle, aside, up, down } = WALL_LAMP;
  const { px, width } = front;
  for (const at of wallLamps) {
    for (let y = middle - up; y < Math.min(200, middle + down); y++) {
      const high = (y - middle) / (y < middle ? up : down);
      for (let x = Math.max(0, at - aside); x <= Math.min(width - 1, at + aside); x++) {
        const i = y * width + x;
        const step = Math.floor(6 * (1 - Math.hypot((x - at) / aside, high)) + 0.2 + 0.6 * ((x + y) & 1));
        if (step > 0 && px[i] >>> 24 === 255 && em.px[i] === 0) em.px[i] = byLamp(px[i], Math.min(235, 62 * step));
      }
    }
    em.mark(Math.max(0, at - aside), middle - up, Math.min(width, at + aside + 1), 200);
  }
  em.version++;
}

/** The light that falls out of a door or window onto `rows` rows of ground before it, ever wider; before the street's first row. */
export function lightFrom({ front, em }: StreetKit, x: number, y: number, w: number, rows: number): void {
  const { px, width } = front;
  for (let r = 0; r < rows; r++) {
    const spread = Math.round(0.7 * r);
    const alpha = Math.round(250 * (1 - (0.55 * r) / rows));
    for (let X = Math.max(0, x - spread); X < Math.min(width, x + w + spread); X++) {
      const i = (y + r) * width + X;
      const edge = X === x - spread || X === x + w + spread - 1;
      if (px[i] >>> 24 === 255 && em.px[i] === 0 && !(edge && r % 2)) em.px[i] = inLampLight(px[i], alpha);
    }
  }
  em.version++;
  em.mark(Math.max(0, x - rows), y, Math.min(width, x + w + rows), y + rows);
}

/** The light of a lamp on lawn or court behind the street, whose middle lies there: so many columns to each side, and rows up and down. */
export function lightAround({ front, em }: StreetKit, cx: number, cy: number, rx: number, ry: number): void {
  const { px, width } = front;
  for (let y = cy - ry; y <= Math.min(199, cy + ry); y++) {
    for (let x = Math.max(0, cx - rx); x <= Math.min(width - 1, cx + rx); x++) {
      const near = 1 - Math.hypot((x - cx) / rx, (y - cy) / ry);
      const step = Math.floor(4 * near + 0.3 + 0.5 * ((x + y) & 1));
      const i = y * width + x;
      if (step > 0 && px[i] >>> 24 === 255 && em.px[i] === 0) em.px[i] = inLampLight(px[i], Math.min(240, 70 * step));
    }
  }
  em.version++;
  em.mark(Math.max(0, cx - rx), cy - ry, Math.min(width, cx + rx + 1), Math.min(200, cy + ry + 1));
}

/** How brightly a lamp shows the sign beneath it. */
const ON_SIGN = 208;

/** A lamp over a sign on the front layer: one reads it by night. */
export function lampOver(
  { front, em }: Pick<StreetKit, 'front' | 'em'>,
  x: number,
  y: number,
  w: number,
  h: number,
): void {
  const { px, width, height } = front;
  const [left, top] = [Math.max(0, x), Math.max(0, y)];
  const [right, foot] = [Math.min(width, x + w), Math.min(height, y + h)];
  for (let row = top; row < foot; row++) {
    for (let i = row * width + left; i < row * width + right; i++) em.px[i] = inLampLight(px[i], ON_SIGN);
  }
  em.version++;
  em.mark(left, top, right, foot);
}
