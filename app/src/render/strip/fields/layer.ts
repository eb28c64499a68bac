// The still picture of the strip's fields: painted in daylight colours for each size and season, and left to the hour's light.
import { pixelOf } from '../../../art/blend';
import { hash, hash2, mix, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { type SeasonPalette, season as seasonPalette } from '../../../art/sky';
import { prop } from '../../../art/station/props';
import { type Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import type { CachedLayer } from '../../light/still-layers';
import { rideKit } from '../../ride/strips/destinations';
import { trunkTree, wrapDraw } from '../../scenery';
import { farmhouse } from '../../scenery/farmhouse';
import { POLES, poleTop, wPole, wWires } from '../../shared/station/small-props';
import type { Rect } from '../../traces';
import { terraces } from './terraces';
import { bambooClump, roadsideShrine, scarecrow } from './things';

const { floor, sin } = Math;

/** Rows of path and verge at the lower edge. */
const FOREGROUND = 14;

export const WFL = {
  f: null as CachedLayer | null,
  season: '',
  /** First and last row of each flooded terrace. */
  water: [] as [number, number][],
  /** The farmhouse's window, and the lit front of the vending machine. */
  house: [0, 0] as [number, number],
  vend: [0, 0, 0, 0] as Rect,
  /** The terraces' first row and their height. */
  yb: 0,
  tot: 0,
};

/** First row of the path. */
export const pathRow = (h: number): number => h - FOREGROUND;

interface Land {
  picture: Surface;
  w: number;
  h: number;
  season: string;
  pal: SeasonPalette;
  snow: boolean;
  /** The foot of the hills, and the path's first row. */
  fb: number;
  p: number;
}

function farLand(x: Ctx, { picture: { px }, w, season, pal, fb, snow }: Land): void {
  const kit = rideKit('market', season);
  if (kit) wrapDraw(x, kit.far, 60, fb - 70, 0, w);
  const near = pal.near.map(pixelOf);
  const rim = pixelOf(mix(pal.near[0], '#ffffff', 0.2));
  for (let X = 0; X < w; X++) {
    const top = fb - 6 + round(3 * sin(0.11 * X) + 2 * sin(0.37 * X)) - floor(4 * hash(floor(X / 6)));
    // Down behind the first terrace's wavy edge.
    for (let y = top + 1; y <= fb + 6; y++) {
      px[y * w + X] = near[floor(near.length * hash2(floor((X + 2 * (y % 2)) / 4), floor(y / 3)))];
    }
    px[top * w + X] = rim;
  }
  const [hx, hy] = [round(0.14 * w), fb - 14];
  x.save();
  x.translate(hx - 22, hy - 128);
  farmhouse(x, snow);
  x.restore();
  WFL.house[0] = hx + 7;
  WFL.house[1] = hy + 15;
}

function path(x: Ctx, { w, h, pal, snow, p }: Land): void {
  R(x, 0, p, w, 3, snow ? '#e6eef6' : pal.grassD);
  R(x, 0, p + 3, w, h - p - 3, snow ? '#f0f4f8' : '#c8b48a');
  for (let i = 0; i < w / 2; i++) {
    const [X, y] = [floor(w * hash(1.7 * i)), p + 3 + floor((h - p - 3) * hash(3.3 * i + 1))];
    P(x, X, y, snow ? '#ffffff' : hash(i) > 0.5 ? '#d8c4a0' : '#a8946a');
  }
}

/** Where something else stands by the path: its first column and its width. */
const placesOf = (w: number) => ({ vending: round(0.36 * w), shrine: round(0.62 * w), bamboo: round(0.84 * w) });

/** A tree's crown needs this much room on either side of its trunk. */
const CROWN = 8;

function alongThePath(x: Ctx, { w, pal, snow, p }: Land): void {
  const { vending, shrine, bamboo } = placesOf(w);
  const free = (X: number) =>
    [
      [vending, 12],
      [shrine, 34],
      [bamboo, 11],
    ].every(([left, wide]) => X + CROWN < left || X - CROWN > left + wide);
  for (let i = 0; i < w; i += 90) {
    const X = i + floor(40 * hash(i));
    if (free(X)) trunkTree(x, X, p + 1, 10, 7, pal.tree, i, snow);
  }
  const top = poleTop.fields(p);
  const { first, gap } = POLES.fields;
  // The line comes from beyond one edge and leads beyond the other.
  const poles: number[] = [];
  for (let X = first - gap; X < w + gap; X += gap) {
    poles.push(X);
    wPole(x, X, p + 1, top);
  }
  wWires(x, poles, top);
}

function paintLand(x: Ctx, land: Land): void {
  const { w, season, snow, fb, p } = land;
  farLand(x, land);
  const [yb, tot] = [fb + 4, p - fb - 4];
  Object.assign(WFL, { yb, tot, water: terraces({ picture: land.picture, yb, tot, season }) });
  path(x, land);
  alongThePath(x, land);
  for (let i = 0; i < w; i += 170) {
    scarecrow(x, i + 70 + floor(50 * hash(1.3 * i)), yb + round(0.55 * tot), snow);
  }
  const { vending, shrine, bamboo } = placesOf(w);
  roadsideShrine(x, shrine, p, snow);
  bambooClump(x, bamboo, p, snow);
  x.drawImage(prop('vending'), vending, p - 21);
  WFL.vend = [vending + 1, p - 19, 10, 8];
}

/** The picture for a world of this size; painted anew only when size or season have changed. */
export function wFieldsBuild({ season: wanted }: Pick<View, 'season'>, w: number, h: number): CachedLayer {
  const season = wanted || 'autumn';
  const known = WFL.f;
  if (known && WFL.season === season && known.c.width === w && known.c.height === h) return known;
  WFL.season = season;
  const picture = new Surface(w, h);
  WFL.f = { c: picture, t: null, tk: '' };
  const pal = seasonPalette(season);
  paintLand(picture.getContext(), { picture, w, h, season, pal, snow: !!pal.snow, fb: round(0.4 * h), p: pathRow(h) });
  return WFL.f;
}
