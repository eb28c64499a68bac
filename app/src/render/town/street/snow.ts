// Snow on what stands in a street: on every roof, coping, bough and shoulder that has the sky above it.
import { pixelOf } from '../../../art/blend';
import { hash } from '../../../art/kit';
import type { StreetKit } from './types';

const SNOW = pixelOf('#fafcff');
const SHADE = pixelOf('#ccd9ea');
/** Above this a pixel is white, and more white rows than these are a wall or a sign. */
const WHITE = 200;
const LAID = 2;
/** Wires and ropes are thinner, and carry none. */
const THINNEST = 3;
/** What is darker than this and so many rows deep is a wall's coping, or a roof: there more of it lies. */
const DARK = 150;
const COPING = 3;
const ROOF = 7;

const solid = (ink: number) => ink >>> 24 > 200;
const green = (ink: number) => (ink >>> 8) & 255;

/** How many rows from this pixel down are dark, up to a roof's. */
function darkRows(px: Uint32Array, width: number, at: number): number {
  let rows = 0;
  while (rows < ROOF && solid(px[at + rows * width]) && green(px[at + rows * width]) < DARK) rows++;
  return rows;
}

/** How many rows are white already: snow that their painter has laid, or plaster. */
function whiteRows(px: Uint32Array, width: number, at: number): number {
  let rows = 0;
  while (rows <= LAID && green(px[at + rows * width]) > WHITE) rows++;
  return rows;
}

/** Runs once, when the houses stand; nothing falls on the platform, whose roof has its own. */
export function snowLies({ front, em, x0 }: Pick<StreetKit, 'front' | 'em' | 'x0'>): void {
  const { px, width } = front;
  for (let x = x0; x < width - 1; x++) {
    for (let y = 1; y < 198; y++) {
      const at = y * width + x;
      if (!solid(px[at]) || solid(px[at - width]) || em.px[at] !== 0) continue;
      if (!solid(px[at + (THINNEST - 1) * width]) || (!solid(px[at - 1]) && !solid(px[at + 1]))) continue;
      const laid = whiteRows(px, width, at);
      if (laid > LAID) continue;
      const top = at + laid * width;
      if (!laid) px[at - width] = SNOW;
      const dark = darkRows(px, width, top);
      const rows = dark < COPING ? 1 : (dark === ROOF ? 2 : 1) + Math.round(1.4 * hash(0.37 * (x >> 1) + y));
      for (let row = 0; row < rows; row++) px[top + row * width] = row === rows - 1 ? SHADE : SNOW;
    }
  }
  front.touch();
}
