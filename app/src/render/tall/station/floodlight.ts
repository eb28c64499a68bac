// By night lamps give the full window's station a few strong colours: the year's tree behind the hut, the board with the station's name
// and the shrubs beside the garden's lanterns. All around them the night stays as deep as it is.
import { overFaded } from '../../../art/blend';
import { clamp } from '../../../art/kit';
import { season as palette } from '../../../art/sky';
import { seasonTree, TREE } from '../../../art/station/wide/season-tree';
import type { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { around, ownColours, showsAt, upTheTree } from '../../light/own-colours';
import { inGarden, LANTERNS_APART } from '../../shared/station/garden/plot';
import { station } from '../../shared/station/tall-stills';
import { TALL_H, TALL_W } from '../../surface';
import type { Rect } from '../../traces';
import { OVER_DOOR } from './house';
import { YEARS_TREE } from './trees';
import { nameSign, SIGN_AT } from './yard';

interface Flood {
  x: number;
  y: number;
  picture: Surface;
}
const ready = { key: '', floods: [] as Flood[] };

/** Where the posts under the platform's board begin. */
const POSTS = 15;
/** The lanterns' flame, and how far it reaches. */
const FLAME = [169, 246] as const;
const REACH = 26;

function add([x, y, w, h]: Rect, share: (x: number, y: number) => number): void {
  ready.floods.push({ x, y, picture: ownColours(station.c, [x, y, w, h], share) });
}

/** The year's tree in a still picture whose first column is `from`: it reaches out of the scene. */
function yearsTree(still: Surface, season: string, from = 0): Flood {
  const { c } = seasonTree(season);
  const [x, y] = [YEARS_TREE[0] - TREE.ax - from, YEARS_TREE[1] - TREE.h + TREE.ground];
  const share = upTheTree(TREE.ax, TREE.h - TREE.ground);
  const isTree = showsAt(still, x, y, c);
  const lit = (X: number, Y: number) => (isTree(X, Y) ? share(X, Y) : 0);
  return { x, y, picture: ownColours(still, [x, y, TREE.w, TREE.h], lit, true) };
}

/** Only what is its own: hills and houses are seen beside it. */
function nameBoard(season: string): void {
  const sign = nameSign(!!palette(season).snow);
  const [x, y] = SIGN_AT;
  const isSign = showsAt(station.c, x, y, sign);
  add([x, y, sign.width, sign.height], (X, Y) => (isSign(X, Y) && Y < POSTS ? Math.min(0.92, 0.62 + 0.024 * Y) : 0));
}

/** The sand has light enough. */
const beside = (X: number, Y: number) => {
  const share = around(REACH, 0.7);
  return (x: number, y: number) => (inGarden(X + x, Y + y) ? 0 : share(x, y));
};

/** What shines beyond the scene's edges, too, in a still picture whose first column is `from`: the tree, and the garden's lanterns. */
const reachesOut = (still: Surface, season: string, from = 0): Flood[] => [
  yearsTree(still, season, from),
  ...[FLAME[0], FLAME[0] - LANTERNS_APART].map((flame) => {
    const [x, y, size] = [flame - REACH, FLAME[1] - REACH, 2 * REACH + 1];
    return { x: x - from, y, picture: ownColours(still, [x - from, y, size, size], beside(x, y)) };
  }),
];

function prepare(view: View): void {
  const { season } = view;
  ready.key = station.key;
  ready.floods = reachesOut(station.c, season);
  add(OVER_DOOR, (_, y) => 0.62 + (0.3 * y) / OVER_DOOR[3]);
  nameBoard(season);
}

/** How far the lamps are lit, in sixteenths: the picture is lit anew with each. Until he is found nobody lights one. */
export const lampsLit = ({ robotFound }: View): number =>
  robotFound ? Math.round(16 * clamp(2.6 * (env.dark - 0.25), 0, 1)) : 0;

function lay({ x, y, picture: { px, width, height } }: Flood, copy: Surface, lamps: number): void {
  const weight = Math.round((255 * lamps) / 16);
  for (let row = Math.max(0, -y); row < Math.min(height, TALL_H - y); row++) {
    for (let column = Math.max(0, -x); column < Math.min(width, TALL_W - x); column++) {
      const light = px[row * width + column] | 0;
      const i = (y + row) * TALL_W + x + column;
      if (light) copy.px[i] = overFaded(light, copy.px[i] | 0, weight);
    }
  }
  copy.touch();
}

/** Lights the still picture's copy in the light of the hour. */
export function tallFloodlight(copy: Surface, view: View, lamps: number): void {
  if (ready.key !== station.key) prepare(view);
  for (const flood of ready.floods) lay(flood, copy, lamps);
}

/** This light doesn't end where the scene does: `still` is the land beside it from column `from` on, in daylight. */
export function floodBeside(still: Surface, copy: Surface, season: string, lamps: number, from: number): void {
  if (lamps) for (const flood of reachesOut(still, season, from)) lay(flood, copy, lamps);
}
