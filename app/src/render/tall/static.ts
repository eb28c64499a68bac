// What stands still in the tall scenes: village, station, long shadows and garden, or the fields. Composed once, lit once for each
// light, then copied whole; only what moves goes through the dynamic layer.
import type { Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { castShadows } from '../light/shadows';
import { tintedCopy } from '../light/still-layers';
import { paint } from '../paint';
import { ensureGarden } from '../shared/station/garden/layer';
import { fields, station } from '../shared/station/tall-stills';
import { TALL_H, TALL_W } from '../surface';
import { SUN } from '../traces';
import { ensureFields } from './fields/layer';
import { lampsLit, tallFloodlight } from './station/floodlight';
import { ensureStation } from './station/layer';
import { leafShade } from './station/meadow';
import { tallBeds } from './station/vegetables';
import { findPanes, tallVillage } from './station/village';

/** Shadows move with the sun: by a hundredth of their length or strength at a time. */
const shadowKey = () =>
  SUN.on ? `${Math.round(100 * SUN.len)},${SUN.dir},${Math.round(50 * SUN.k)},${Math.round(50 * SUN.elev)}` : '';

/** For which light its lamps have been added to the copy. */
const lit = { tk: '', lamps: 0, version: -1 };

/** Village, station and garden in the light of the hour. */
export function stationStill(view: View, scene: string): Surface {
  const house = paint(ensureStation, view);
  const garden = paint(ensureGarden, view);
  const shadows = scene === 'station';
  const key = `${house?.key}|${garden?.key}|${shadows ? shadowKey() : '-'}`;
  if (station.key !== key) {
    station.key = key;
    station.tk = '';
    const ctx = station.c.getContext();
    ctx.clearRect(0, 0, TALL_W, TALL_H);
    if (view.station) paint(tallVillage, ctx, view);
    if (house) ctx.drawImage(house.c, 0, 0);
    paint(findPanes, station.c);
    if (shadows) {
      paint(castShadows, ctx);
      paint(leafShade, ctx, view.season);
    }
    if (garden) ctx.drawImage(garden.c, 0, 0);
    // What grows there reaches up before the sand.
    paint(tallBeds, ctx, view);
  }
  const lamps = lampsLit(view);
  if (lamps !== lit.lamps) station.tk = '';
  const copy = tintedCopy(station);
  if (station.tk !== lit.tk || lamps !== lit.lamps || copy.version !== lit.version) {
    if (lamps) paint(tallFloodlight, copy, view, lamps);
    Object.assign(lit, { tk: station.tk, lamps, version: copy.version });
  }
  return copy;
}

export function fieldsStill(view: View): Surface | null {
  const land = paint(ensureFields, view);
  if (!land) return null;
  if (fields.key !== land.key) {
    fields.key = land.key;
    fields.tk = '';
    fields.c = land.c;
  }
  return tintedCopy(fields);
}
