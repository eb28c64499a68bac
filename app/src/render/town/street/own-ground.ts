// Streets with a ground of their own: the storehouse town's carriageway between granite, the old stone streets' worn flags, with moss and a
// brook on the way up to a temple, the farm road with its ruts. Painted over the common paving, in its rows; all choices hang on places.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { w21Shade } from '../details/small-kit';
import { pavingStones } from '../pieces';
import type { Ground } from './paving';

const { floor, max, min, round } = Math;

/** From 0 to 1, softly along the street; another `line` runs otherwise. */
function drift(x: number, long: number, line: number): number {
  const [i, k] = [floor(x / long), (x / long) % 1];
  const at = (n: number) => hash(3.7 * n + 17.3 * line + 0.4);
  return at(i) + (at(i + 1) - at(i)) * k * k * (3 - 2 * k);
}

/** A row of hewn stones with a joint between each two. */
function course(ctx: Ctx, { x0, x1 }: Ground, y: number, high: number, long: number, stone: string): void {
  const [pale, joint] = [lighter(stone, 0.1), darker(stone, 0.24)];
  for (let i = floor(x0 / long); i * long < x1; i++) {
    const [from, to] = [max(x0, i * long), min(x1, (i + 1) * long)];
    R(ctx, from, y, to - from, high, hash(1.9 * i + y) < 0.4 ? pale : stone);
    if (i * long >= x0) R(ctx, from, y, 1, high, joint);
  }
}

/** Columns from one bridge over the water to the next, and of one. */
const BRIDGES = { pitch: 92, long: 13 };
const onBridge = (x: number) => x % BRIDGES.pitch < BRIDGES.long;

/** Clear water in a channel before the houses, with a flat stone over it where somebody lives. */
function channel(ctx: Ctx, { x0, x1 }: Ground, y: number, deep: number, rim: string): void {
  for (let x = x0; x < x1; x++) {
    if (onBridge(x)) {
      const end = x % BRIDGES.pitch === 0 || x % BRIDGES.pitch === BRIDGES.long - 1;
      R(ctx, x, y - 1, 1, deep + 1, end ? darker(rim, 0.2) : lighter(rim, 0.16));
      P(ctx, x, y + deep, darker(rim, 0.45));
      continue;
    }
    P(ctx, x, y - 1, darker(rim, 0.4));
    for (let row = 0; row < deep; row++) {
      const glint = hash(0.9 * floor(x / 3) + 5.1 * row) < 0.2;
      P(ctx, x, y + row, glint ? '#a4c8d0' : row ? '#6f9cab' : '#4c7787');
    }
    P(ctx, x, y + deep, lighter(rim, 0.12));
  }
}

const GRANITE = '#cfc6b6';

/** The storehouse town: smooth paving between bands of granite, a gutter before the shops, and the houses' shade. */
function storehouseStreet(ctx: Ctx, ground: Ground): void {
  const { x0, x1, pave, road, rows } = ground;
  const { road0, road1, rd, fs } = rows;
  const band = rd > 12 ? 3 : 1;
  const [worn, seam] = [lighter(road, 0.09), darker(road, 0.09)];
  R(ctx, x0, road0, x1 - x0, rd, road);
  for (let x = x0; x < x1; x++) {
    // Wheels have polished two tracks.
    for (const [line, share] of [0.3, 0.68].entries()) {
      const wide = round((rd / 9) * (0.4 + 1.6 * drift(x, 31, line)));
      if (wide > 0) R(ctx, x, road0 + round(share * rd), 1, wide, worn);
    }
    if (hash(2.3 * x) < 0.12) P(ctx, x, road0 + band + floor((rd - 2 * band) * hash(4.1 * x)), seam);
  }
  course(ctx, ground, road0, band, 9, GRANITE);
  course(ctx, ground, road1 - band, band, 9, GRANITE);
  course(ctx, ground, rows.near1, max(1, round(rows.fg / 5)), 14, pave);
  for (let x = x0; x < x1; x++) {
    // The gutter before the shops, under its lids; and the shade of tiled eaves.
    P(ctx, x, 200 + fs, x % 9 < 2 || x % 9 > 6 ? '#6f6454' : '#3c3630');
    w21Shade(ctx, x, 200, 1, round(fs * 0.45) + (x % 5 < 3 ? 1 : 0), 0.2);
  }
}

const MOSS = ['#5c7a44', '#6e8c4c', '#4c6a3c'];

/** Moss along a line of stones, in long cushions. */
function moss(ctx: Ctx, { x0, x1 }: Ground, y: number, high: number, line: number, share: number): void {
  for (let x = x0; x < x1; x++) {
    const grown = (drift(x, 19, line) - 1 + share) / share;
    const rows = round(high * grown + 0.7 * hash(5.3 * x + line) - 0.2);
    for (let row = 0; row < rows; row++) P(ctx, x, y - row, MOSS[floor(3 * hash(1.3 * x + 2.9 * row))]);
  }
}

/** An old street of stone: pale flags worn smooth in its middle, darker ones beside them. */
function flaggedRoad(ctx: Ctx, { x0, x1, road, rows }: Ground): void {
  const { road0, rd } = rows;
  const flag = mix(road, '#c4bba8', 0.62);
  const [y0, y1] = [road0 + round(0.26 * rd), road0 + round(0.86 * rd)];
  pavingStones(ctx, { x0, x1, y0, y1, first: 2, last: max(3, round(0.16 * rd)) }, flag, darker(flag, 0.22));
  for (let x = x0; x < x1; x++) {
    // Its edge stones have sunk here and there.
    if (drift(x, 15, 1) < 0.35) P(ctx, x, y0, road);
    P(ctx, x, drift(x, 21, 2) < 0.4 ? y1 - 1 : y1, darker(road, 0.24));
  }
}

/** The way up to a temple has moss between its stones, and water from the mountain along it. */
function templeRoad(ctx: Ctx, ground: Ground): void {
  const { road, rows } = ground;
  const { road0, road1, rd, near1 } = rows;
  flaggedRoad(ctx, ground);
  channel(ctx, ground, road0 - 2, max(1, round(0.1 * rd)), road);
  moss(ctx, ground, road1, max(2, round(0.12 * rd)), 5, 0.6);
  moss(ctx, ground, near1, max(2, round(0.1 * rd)), 6, 0.7);
}

const FLOWERS: Readonly<Record<string, readonly string[] | undefined>> = {
  spring: ['#f6e27a', '#f7c6d8', '#ffffff'],
  rainy: ['#a9b4f2', '#ffffff'],
  summer: ['#f6e27a', '#ffffff'],
  autumn: ['#e0703a', '#f0d070'],
};

/** A verge whose blades reach up to row `y`, and somewhere a few flowers. */
function verge(ctx: Ctx, { x0, x1, grass }: Ground, y: number, to: number, line: number, season: string): void {
  const blooms = FLOWERS[season];
  for (let x = x0; x < x1; x++) {
    const top = y - round(1.7 * drift(x, 11, line) + 0.8 * hash(3.1 * x + line) - 0.6);
    for (let row = top; row < to; row++) {
      const tone = drift(x + 3 * row, 13, line + row / 7) + 0.5 * hash(1.7 * x + 3.9 * row);
      P(ctx, x, row, grass[tone < 0.5 ? 1 : tone > 1.05 ? 2 : 0]);
    }
    if (blooms && drift(x, 23, line + 9) > 0.6 && hash(7.9 * x + line) < 0.2) P(ctx, x, top, blooms[x % blooms.length]);
  }
}

const EARTH = '#a8906a';

/** A farm road: two ruts, and grass on the crown between them and on its verges. */
function farmRoad(ctx: Ctx, ground: Ground, season: string): void {
  const { x0, x1, grass, rows } = ground;
  const { road0, road1, rd, near1 } = rows;
  const [rut, edge, dust] = [darker(EARTH, 0.13), darker(EARTH, 0.24), lighter(EARTH, 0.12)];
  R(ctx, x0, road0, x1 - x0, rd, EARTH);
  for (let x = x0; x < x1; x++) {
    for (const [line, share] of [0.2, 0.7].entries()) {
      const y = road0 + round(share * rd + 0.8 * drift(x, 47, line));
      const deep = max(1, round(0.13 * rd));
      R(ctx, x, y, 1, deep, rut);
      P(ctx, x, y - 1, hash(0.7 * floor(x / 4) + line) < 0.5 ? edge : rut);
      P(ctx, x, y + deep, dust);
    }
    const crown = round((rd / 5) * (drift(x, 17, 3) - 0.35) + 0.5 * hash(2.9 * x));
    for (let k = 0; k < crown; k++) P(ctx, x, road0 + round(0.52 * rd) - k, grass[floor(3 * hash(1.9 * x + k))]);
    if (hash(6.1 * x) < 0.09) P(ctx, x, road0 + floor(rd * hash(3.3 * x)), hash(x) < 0.5 ? dust : edge);
  }
  verge(ctx, ground, road0 - 2, road0, 1, season);
  verge(ctx, ground, road1, road1 + max(2, round(0.15 * rd)), 2, season);
  verge(ctx, ground, near1, 200 + rows.D, 4, season);
}

/** Paints it, where the street has one. */
export function ownGround(ctx: Ctx, ground: Ground, id: string, season: string): void {
  if (id === 'kawagoe') storehouseStreet(ctx, ground);
  else if (id === 'kurama') templeRoad(ctx, ground);
  else if (ground.surface === 'stone') {
    flaggedRoad(ctx, ground);
    moss(ctx, ground, ground.rows.road1, 2, 5, 0.4);
  } else if (ground.surface === 'dirt') farmRoad(ctx, ground, season);
}
