// The houses that look over the tall station's fence and roofs, in the state that they are in: a near row, and behind it on the hill
// the ones that stand finished. After dark their windows are lit as far as they can be seen.
import { pixelOf } from '../../../art/blend';
import { type BuildingSprite, bld } from '../../../art/station/buildings';
import { type Ctx, Surface } from '../../../art/surface';
import type { StationView, View } from '../../../core/records/view';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { rev21Bld } from '../../strip/revival/buildings';
import { tallSpecials } from '../../strip/specials/places';
import { bState } from '../../strip/station/layout';
import { TALL_H, TALL_W } from '../../surface';
import { REV21 } from '../../traces';

type Place = readonly [id: string, column: number, ground: number];

/** Column and ground row of each, the far ones first. */
const HILL: readonly Place[] = [
  ['house4', 138, 114],
  ['workshop', 64, 119],
  ['market', 118, 122],
  ['bathhouse', 84, 127],
  ['tea_house', 148, 128],
  ['house3', 56, 134],
  ['ramen_stand', 120, 134],
];
const NEAR: readonly Place[] = [
  ['water_tower', 62, 152],
  ['house1', 84, 154],
  ['shrine', 116, 142],
  ['house2', 150, 152],
];
/** What the air between lays over the hill's houses. */
const AIR = '#b2c2d4';
const HAZE = 0.2;
/** Lamplight in a window, paler where it falls from above. */
const [LAMP, GLASS] = ['#d8a860', '#b0763a'].map(pixelOf);

/** Every lit pixel of a window that has been painted, with its own colour: a later wall may have covered it. */
const glass = new Map<number, { colour: number; light: number }>();
const panes = new Surface(TALL_W, TALL_H);

function put(x: Ctx, sprite: BuildingSprite, column: number, ground: number): void {
  const [left, top] = [column - sprite.ax, ground - sprite.c.height + 1];
  x.drawImage(sprite.c, left, top);
  for (const [wx, wy, w, h] of sprite.wins) {
    for (let r = top + wy; r < top + wy + h; r++) {
      for (let c = 0; c < w; c++) {
        const at = left + wx + c;
        // The bar in the middle stays dark.
        if (at < 0 || at >= TALL_W || (w > 3 && c === w >> 1)) continue;
        glass.set(r * TALL_W + at, { colour: 0, light: r < top + wy + 2 ? LAMP : GLASS });
      }
    }
  }
}

function row(x: Ctx, station: StationView, places: readonly Place[], season: string, onlyDone: boolean): void {
  for (const [id, column, ground] of places) {
    const known = bState(station, id);
    const [state, p] = [known?.state ?? 'ruin', known?.p ?? 0];
    if (onlyDone && state !== 'done') continue;
    const sprite = rev21Bld(id, state, season, p, undefined, REV21.tsg, true) ?? bld(id, state, season, p);
    if (sprite) put(x, sprite, column, ground);
  }
}

const hill = new Surface(TALL_W, TALL_H);

export function tallVillage(x: Ctx, { station, season }: View): void {
  glass.clear();
  if (!station?.buildings) return;
  const when = season || 'autumn';
  const far = hill.getContext();
  far.clearRect(0, 0, TALL_W, TALL_H);
  row(far, station, HILL, when, true);
  far.globalCompositeOperation = 'source-atop';
  far.globalAlpha = HAZE;
  far.fillStyle = AIR;
  far.fillRect(0, 0, TALL_W, TALL_H);
  far.globalAlpha = 1;
  far.globalCompositeOperation = 'source-over';
  x.drawImage(hill, 0, 0);
  row(x, station, NEAR, when, false);
  tallSpecials(x, station, when);
  const { px } = (x as Ctx & { canvas: Surface }).canvas;
  for (const [at, pane] of glass) pane.colour = px[at];
}

/** Once the station stands before the village: the glass that still shows. */
export function findPanes({ px }: Surface): Surface {
  panes.px.fill(0);
  for (const [at, { colour, light }] of glass) if (px[at] === colour) panes.px[at] = light;
  panes.touch();
  return panes;
}

/** Added to the lit picture. */
export function villagePanes(): void {
  const strength = Math.min(1, 1.6 * (env.dark - 0.25));
  if (strength > 0) addDots(panes, 0, 0, strength);
}
