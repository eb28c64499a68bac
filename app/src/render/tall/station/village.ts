// The houses that look over the tall station's fence and roofs, in the state that they are in: a near row, and behind it on the hill
// the ones that stand finished. After dark their windows are lit as far as they can be seen.
import { pixelOf } from '../../../art/blend';
import { type BuildingSprite, bld } from '../../../art/station/buildings';
import { type Ctx, Surface } from '../../../art/surface';
import type { StationView, View } from '../../../core/records/view';
import { layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { rev21Bld } from '../../shared/station/revival/buildings';
import { tallObservatory, tallSpecials } from '../../shared/station/specials/places';
import { bState } from '../../shared/station/station-state';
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
const [LAMP, GLASS, FAR] = ['#ffdc94', '#f2ac52', '#f4d27a'].map(pixelOf);

/** Every lit pixel of a window that has been painted, with its own colour: a later wall may have covered it. */
const glass = new Map<number, { colour: number; light: number }>();
const panes = new Surface(TALL_W, TALL_H);

function noteGlass({ wins }: BuildingSprite, left: number, top: number): void {
  for (const [wx, wy, w, h] of wins) {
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

function row(x: Ctx, station: StationView, places: readonly Place[], season: string, notes: boolean): void {
  for (const [id, column, ground] of places) {
    const known = bState(station, id);
    const [state, p] = [known?.state ?? 'ruin', known?.p ?? 0];
    if (places === HILL && state !== 'done') continue;
    const sprite = rev21Bld(id, state, season, p, undefined, REV21.tsg, true) ?? bld(id, state, season, p);
    if (!sprite) continue;
    const [left, top] = [column - sprite.ax, ground - sprite.c.height + 1];
    x.drawImage(sprite.c, left, top);
    if (notes) noteGlass(sprite, left, top);
  }
}

const hill = new Surface(TALL_W, TALL_H);

function houses(x: Ctx, station: StationView, season: string, from: number): void {
  const far = hill.getContext();
  far.clearRect(0, 0, TALL_W, TALL_H);
  far.save();
  far.translate(-from, 0);
  tallObservatory(far, station, season);
  row(far, station, HILL, season, !from);
  far.restore();
  far.globalCompositeOperation = 'source-atop';
  far.globalAlpha = HAZE;
  far.fillStyle = AIR;
  far.fillRect(0, 0, TALL_W, TALL_H);
  far.globalAlpha = 1;
  far.globalCompositeOperation = 'source-over';
  x.drawImage(hill, 0, 0);
  x.save();
  x.translate(-from, 0);
  row(x, station, NEAR, season, !from);
  tallSpecials(x, station, season);
  x.restore();
}

/** What of the village reaches beyond the scene: a picture of the scene's size whose first column is `from`. */
export function villageBeside(x: Ctx, { station, season }: View, from: number): void {
  if (station?.buildings) houses(x, station, season || 'autumn', from);
}

export function tallVillage(x: Ctx, { station, season }: View): void {
  glass.clear();
  if (!station?.buildings) return;
  houses(x, station, season || 'autumn', 0);
  const { px } = (x as Ctx & { canvas: Surface }).canvas;
  for (const [at, pane] of glass) pane.colour = px[at];
}

/** Lit farmhouses across the valley, seen until the village hides them: columns and rows. */
const FAR_LIGHTS = [
  [77, 113],
  [82, 115],
  [101, 111],
  [106, 114],
  [113, 112],
  [127, 109],
  [134, 113],
  [141, 111],
  [156, 114],
  [163, 110],
  [171, 113],
] as const;

/** Once the station stands before the village: the glass that still shows. */
export function findPanes({ px }: Surface): Surface {
  panes.px.fill(0);
  for (const [x, y] of FAR_LIGHTS) {
    const at = y * TALL_W + x;
    if (!px[at] && !px[at + 1]) panes.px.fill(FAR, at, at + 2);
  }
  for (const [at, { colour, light }] of glass) if (px[at] === colour) panes.px[at] = light;
  panes.touch();
  return panes;
}

/** Over the night's picture: added to the sky's blue in the glass, lamplight would be white. */
export function villagePanes(): void {
  const strength = Math.min(1, 1.6 * (env.dark - 0.25));
  if (strength > 0) layDots(panes, 0, 0, strength);
}
