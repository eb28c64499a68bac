// The home station dressed up: storm debris, the season's decorations and the festival, in both layouts.
import type { Ctx } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { paint } from '../../../paint';
import { keepBeds, putBedsBefore } from '../../station/near';
import { v7Koi } from '../../station/specials/fish';
import { v7Debris } from './debris';
import { v7Matsuri } from './evening';
import { V7S } from './lanterns';
import { v7Map } from './places';
import { v7Deco } from './season';

/** All that the station is dressed up with, in its order. */
export function v7Station(x: Ctx, view: View, t: number, wide: boolean): void {
  V7S.glow.length = 0;
  if (!view.station) return;
  v7Map(wide);
  // The flower beds are nearer than all of it.
  if (wide) keepBeds();
  v7Debris(x, view);
  v7Deco(x, view, t);
  v7Matsuri(x, view, t);
  if (!wide) return;
  putBedsBefore();
  paint(v7Koi, x, t, false);
}
