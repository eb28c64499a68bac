// The large thing in an opening along the track, on its lawn or in its bay. The ride says what belongs to a trip; elsewhere it is an old tree.
import { hash, hash2, mk } from '../../kit';
import { P, R } from '../../pixels';
import type { Surface } from '../../surface';
import { type Bloom, bloomPx } from '../blooms';
import { dk, floor, max, min, oval, round, sin } from '../brush';
import { greatTree } from '../great-tree';
import { type Stretch, water } from '../stretch';
import { stoneLantern, torii } from '../things';
import { camellia, pine, shrub } from '../trees';
import type { LitFrom } from '../types';
import { type Band, isLowBand, standsIn } from './band';
import type { Opening } from './openings';

/** As high as a sight may be: there is always so much room above its foot. */
export const SIGHT_ROWS = 30;

/** Rows from the fields' upper edge down to the foot of what stands in water, where the band is high enough for it; the more water before it. */
const AFLOAT = 13;
const AFLOAT_LOW = 8;
function footInWater({ yb }: Band, { px, width, height }: Surface): number {
  const rows = height - floor(px.findIndex((p) => p !== 0) / width);
  return max(yb + AFLOAT_LOW, min(yb + AFLOAT, rows + 1));
}

function lawn({ x, sp }: Stretch, at: number, half: number, foot: number): void {
  oval(x, at, foot, half, 3, sp.snow ? '#c3d3e6' : dk(sp.g, 0.12));
  oval(x, at, foot - 1, half - 2, 3, sp.snow ? '#f4f8fc' : sp.g);
  for (let X = at - half + 6; X < at + half - 6; X += 3) P(x, X, foot + ((X * 7) % 3) - 1, sp.snow ? '#dfe9f3' : sp.gL);
}

/** Columns by which a long path winds, and rows from one of its steps to the next. */
const [WINDS, STEPS] = [7, 4];

/** It winds through the fields with grass at its edges: straight and bare it would be a pillar. */
function path({ x, sp }: Stretch, at: number, foot: number, end: number): void {
  const rows = end - foot;
  const side = hash(1.3 * at) < 0.5 ? 1 : -1;
  for (let y = foot; y < end; y++) {
    const near = (y - foot) / rows;
    const cx = at + round(side * min(WINDS, rows / 5) * near * sin(7 * near ** 0.8));
    const half = 2 + round(2 * near);
    R(x, cx - half - 1, y, 2 * half + 3, 1, sp.gD);
    R(x, cx - half, y, 2 * half + 1, 1, (y - foot) % STEPS === 0 ? dk(sp.path, 0.14) : sp.path);
    if (hash2(at, y) < 0.3) P(x, cx + (y % 2 ? half : -half), y, sp.g);
  }
}

/** A path leads there from the line, between hedges; without them and its shadow it would float on the grass. */
function wayTo(L: Stretch, at: number, half: number, foot: number, end: number): void {
  const { x, sp } = L;
  R(x, at - half, foot, 2 * half + 1, 2, sp.snow ? '#b3c6de' : dk(sp.g, 0.3));
  path(L, at, foot, end);
  for (const side of [-1, 1]) {
    for (const dx of [-4, 1]) shrub(x, at + side * (half + 1) + dx, foot + 1, sp.snow);
  }
}

/** Rows of a pond beyond the foot of what stands in it, and before it. */
const [BEYOND, BEFORE] = [4, 12];

/** The water of a pond and its brook: it comes from the far edge of the fields, narrow. None leaves it: it would end at the line. */
function brookAndPond(at: number, half: number, by: number, { yb, yf }: Band) {
  const bottom = min(yf - 2, by + BEFORE);
  const middle = (by - BEYOND + bottom) / 2;
  const rows = (bottom - by + BEYOND) / 2 + 0.5;
  const side = hash(0.7 * at) < 0.5 ? 1 : -1;
  return (y: number): (readonly [from: number, to: number])[] => {
    const runs: (readonly [number, number])[] = [];
    const q = 1 - ((y - middle) / rows) ** 2;
    const wide = q > 0 ? round(half * q ** 0.42) : 0;
    if (wide) runs.push([at - wide + floor(2 * hash(3.1 * y)), at + wide - floor(2 * hash(4.7 * y))]);
    if (y >= middle) return runs;
    // Seen from so low, its course is pressed into few rows.
    const t = (middle - y) / max(1, middle - yb);
    const course = at - side * half * (0.3 + 0.55 * t);
    const breadth = 5 * (1 - t) + 1;
    runs.push([round(course + 1.4 * sin(0.45 * y) - breadth), round(course + 1.4 * sin(0.45 * y) + breadth)]);
    return runs;
  };
}

/** Where no sea is, a pond lies around what stands in water, and a brook runs into it. */
function pond(L: Stretch, at: number, half: number, by: number, band: Band): void {
  const { x, sp } = L;
  const { yb, yf } = band;
  const [grass, sand] = sp.snow ? ['#c9d8e8', '#ffffff'] : [sp.gD, '#c9bd98'];
  const runsIn = brookAndPond(at, half, by, band);
  for (let y = yb + 1; y < yf; y++) {
    for (const [from, to] of runsIn(y)) {
      R(x, from - 3, y - 1, to - from + 7, 3, grass);
      R(x, from - 1, y, to - from + 3, 1 + (hash(2.3 * y + from) < 0.5 ? 1 : 0), sand);
    }
  }
  for (let y = yb + 1; y < yf; y++) {
    for (const [from, to] of runsIn(y)) {
      water(L, from, y, to - from + 1, 1, '#4f86a8');
      for (let X = from; X < to; X += 6) if (hash2(X, y) < 0.12) water(L, X, y, min(4, to - X), 1, '#7aa6c0');
    }
  }
  L.ponds.push([at - half - 2, at + half + 2]);
}

/** A bridge ends on firm ground: a bank of stone under grass on either side. */
function abutments({ x, sp }: Stretch, at: number, wide: number, by: number): void {
  for (const side of [-1, 1]) {
    const cx = at + side * ((wide >> 1) + 1);
    for (let k = 0; k < 7; k++) {
      const half = 5 + (k >> 1);
      R(
        x,
        cx - half,
        by - 5 + k,
        2 * half + 1,
        1,
        k < 2 ? (sp.snow ? '#ffffff' : sp.gL) : k % 2 ? '#8a867c' : '#a09c90',
      );
      for (let X = cx - half + (k % 2) * 2; k > 1 && X < cx + half; X += 4) P(x, X, by - 5 + k, '#6c6a64');
    }
    shrub(x, cx + 5 * side, by + 1, sp.snow);
  }
}

/** A pond is small, and lies flat among fields: in it they would look like its bed. It shows only what stands in it. */
export const isInPond = ({ ponds, ox }: Stretch, column: number): boolean =>
  ponds.some(([from, to]) => ox + column >= from && ox + column <= to);

/** Columns for an old tree, and from its trunk to the lantern at its foot. */
const TREE = 72;
const TREE_LANTERN = 14;

/** What blooms around the tree where it is green itself. */
const BLOOMS: Readonly<Record<string, Bloom | undefined>> = { spring: 'rape', rainy: 'hydrangea', summer: 'sunflower' };

/** A field in bloom, or camellias in the snow: the strong colour of the season. */
function inBloom({ x, season, sp }: Stretch, at: number, half: number, foot: number): void {
  if (sp.snow) {
    camellia(x, at - 19, foot, 5, at);
    camellia(x, at + 21, foot + 1, 4, at + 3);
  }
  const bloom = BLOOMS[season];
  if (!bloom) return;
  for (let X = at - half; X <= at + half; X++) {
    const q = Math.sqrt(1 - ((X - at) / (half + 1)) ** 2);
    const front = round(foot + 1.5 * q);
    for (let y = round(foot - 6 * q); y < front; y++) P(x, X, y, bloomPx(bloom, X, y));
    // It is as high as its stems.
    R(x, X, front, 1, 1 + (X & 1), sp.gD);
  }
}

function stand(L: Stretch, picture: Surface, at: number, by: number, lit: LitFrom, inWater = false): void {
  L.x.drawImage(picture, at - (picture.width >> 1), by - picture.height);
  L.sights.push([picture, at, by - picture.height, lit, inWater]);
}

/** In open water it stands between two islets, or it would lead from nowhere to nowhere. */
function islets({ x, sp }: Stretch, at: number, wide: number, by: number): void {
  for (const side of [-1, 1]) {
    const cx = at + side * (wide >> 1);
    oval(x, cx, by, 8, 2, '#6c6a64');
    R(x, cx - 8, by + 1, 17, 2, '#55544f');
    oval(x, cx, by - 1, 7, 2, sp.snow ? '#ffffff' : sp.gD);
    pine(x, cx + 2 * side, by - 1, 13, at + side, sp.snow);
  }
}

const WATERSIDE = new Set(['coast', 'river']);
const SETTLED = new Set(['rice', 'village', 'city_edge']);

export function openingAt(L: Stretch, { at, half, sight }: Opening, band: Band): void {
  const { x, season } = L;
  const { foot } = standsIn(L.h);
  const given = L.sight?.(sight);
  if (!given) {
    lawn(L, at, half - 3, foot);
    inBloom(L, at, half, foot);
    // Where people live it is holy.
    if (SETTLED.has(L.kindAt(at))) torii(x, at - 22, foot + 1, 15, '#e0402a');
    if (!isLowBand(L.h)) {
      const tree = mk(TREE, SIGHT_ROWS);
      greatTree(tree.getContext(), TREE / 2, SIGHT_ROWS, SIGHT_ROWS - 1, season, sight + 3, L.kindAt(at) === 'coast');
      // By night snow on a tree has the moon's light, not a lamp's.
      if (L.sp.snow) x.drawImage(tree, at - TREE / 2, foot - SIGHT_ROWS);
      else stand(L, tree, at, foot, 'lanterns');
    }
    stoneLantern(x, at + TREE_LANTERN, foot + 1);
    L.lights.push([at + TREE_LANTERN - 1, foot - 4, 3, 2, 'lantern']);
    return;
  }
  const { picture, lights, afloat, bridge, home } = given;
  const kind = L.kindAt(at);
  const inWater = !!afloat;
  const left = at - (picture.width >> 1);
  const by = inWater ? footInWater(band, picture) : foot;
  if (!inWater) {
    lawn(L, at, min(half - 2, (picture.width >> 1) + 5), foot);
    // Over water it would be a pillar.
    wayTo(L, at, picture.width >> 1, foot, WATERSIDE.has(kind) ? foot : band.yf);
  }
  if (bridge && !WATERSIDE.has(kind)) {
    pond(L, at, (picture.width >> 1) - 3, by, band);
    abutments(L, at, picture.width, by);
  } else if (bridge || (afloat === 'pond' && kind === 'coast')) islets(L, at, picture.width, by);
  stand(L, picture, at, by, afloat === 'rock' ? 'beacon' : home ? 'windows' : 'lamps', inWater);
  for (const [X, y, w, h, light] of lights)
    L.lights.push([left + X, by - picture.height + y, w, h, light === 'win' ? 'hall' : light]);
}
