// The houses that look over the tall station's fence and roofs, in the state that they are in.
import { bld } from '../../../art/station/buildings';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { rev21Bld } from '../../strip/revival/buildings';
import { tallSpecials } from '../../strip/specials/places';
import { bState } from '../../strip/station/layout';
import { REV21 } from '../../traces';

/** Column and ground row of each, the far ones first. */
const TVIL = [
  ['water_tower', 62, 152],
  ['house1', 84, 154],
  ['shrine', 116, 142],
  ['house2', 150, 152],
  ['tea_house', -10, 152],
] as const;

export function tallVillage(x: Ctx, { station, season }: View): void {
  if (!station?.buildings) return;
  const when = season || 'autumn';
  for (const [id, column, ground] of TVIL) {
    const known = bState(station, id);
    const [state, p] = [known?.state ?? 'ruin', known?.p ?? 0];
    const sprite = rev21Bld(id, state, when, p, undefined, REV21.tsg, true) ?? bld(id, state, when, p);
    if (sprite) x.drawImage(sprite.c, column - sprite.ax, ground - sprite.c.height + 1);
  }
  tallSpecials(x, station, when);
}
