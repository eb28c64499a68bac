// The air between the platform and what lies behind the line: the farther up the hill something stands, the paler, softer and cooler it is,
// so that train, platform and people are the strong things of the picture. By night the same air is blue, and lit windows stand out in it.
import { pixelOf } from '../../../art/blend';
import { hex, type Triple } from '../../../art/kit';
import { seasonTree, TREE } from '../../../art/station/wide/season-tree';
import { Surface } from '../../../art/surface';
import { showsAt } from '../../light/own-colours';
import type { Ground } from '../../shared/station/ground';
import { SLAY } from '../../shared/station/layout';
import { stones } from './hill';

/** Its colour by day; over snow it is lighter. */
const AIR = { land: '#b0cada', snow: '#b4c6e0' };
/** How much of it lies before the village's roofs, and what each terrace adds. */
const STREET = { land: 0.29, snow: 0.34 };
const TERRACE = 0.05;
/** It begins above the grass along the line, and so many rows higher it is all there. */
const FEET = 0.35;
const THICKENS = 20;
/** How much of its colour a thing keeps that air makes paler: all grey, the village would look dead. */
const COLOURFUL = 0.85;
/** How much single tiles, boards and bars become one with what is around them. */
const SOFT = 0.28;
/** Rows painted in one go. */
const SLICE = 12;

/** One of a pixel's three colours; what is empty has none, and changes nothing. */
const colourOf = (p: number, shift: number, own: number) => (p >>> 24 === 255 ? (p >>> shift) & 255 : own);

/** The same with a share of what the four pixels around it have of it. */
function soft(px: Uint32Array, i: number, width: number, shift: number): number {
  const own = (px[i] >>> shift) & 255;
  const beside = colourOf(px[i - 1], shift, own) + colourOf(px[i + 1], shift, own);
  const around = beside + colourOf(px[i - width], shift, own) + colourOf(px[i + width], shift, own);
  return own + SOFT * (around / 4 - own);
}

const channel = (v: number) => (v < 0 ? 0 : v > 255 ? 255 : (v + 0.5) | 0);

/** A pixel seen through so much air. */
function pale(px: Uint32Array, i: number, width: number, air: Triple, share: number): number {
  const r = soft(px, i, width, 0);
  const g = soft(px, i, width, 8);
  const b = soft(px, i, width, 16);
  const kept = 1 - share * (1 - COLOURFUL);
  const grey = (0.3 * r + 0.55 * g + 0.15 * b) * COLOURFUL * share;
  const red = channel(r * kept - grey + air[0] * share);
  const green = channel(g * kept - grey + air[1] * share);
  const blue = channel(b * kept - grey + air[2] * share);
  return ((255 << 24) | (blue << 16) | (green << 8) | red) >>> 0;
}

/** Where the great tree is seen: no air takes the season's colour from it. */
function greatTree(village: Surface, season: string): (x: number, y: number) => boolean {
  const { c } = seasonTree(season);
  const [left, top] = [SLAY.tree - TREE.ax, SLAY.BG + 1 + TREE.ground - TREE.h];
  const shows = showsAt(village, left, top, c);
  return (x, y) => x >= left && x < left + c.width && y >= top && y < top + c.height && shows(x - left, y - top);
}

/** The picture of all that stands behind the line, as one sees it from the platform. */
export function* throughAir(village: Surface, { snow, season }: Ground): Generator<void, Surface> {
  const { px, width, height } = village;
  const kind = snow ? 'snow' : 'land';
  const air = hex(AIR[kind]);
  const { BG, ter } = SLAY;
  const afar = new Surface(width, height, px.slice());
  const isTree = greatTree(village, season);
  // The terraces' bare stone is as pale as the air.
  const stone = stones(snow).map(pixelOf);
  for (let y = BG; y >= 0; y--) {
    const up = BG - y;
    const share = STREET[kind] * (FEET + (1 - FEET) * Math.min(1, up / THICKENS)) + TERRACE * Math.floor(up / ter);
    for (let x = 0, i = y * width; x < width; x++, i++) {
      if (px[i] >>> 24 !== 255 || stone.includes(px[i]) || isTree(x, y)) continue;
      afar.px[i] = pale(px, i, width, air, share);
    }
    if (y % SLICE === 0) yield;
  }
  return afar;
}
