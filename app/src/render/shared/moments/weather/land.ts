// What stands before the sky: falling stars, lit clouds and the red sun pass behind it.
import { clamp } from '../../../../art/kit';
import type { Surface } from '../../../../art/surface';
import { hidesSky } from '../../../layers/before-sky';
import { layA } from '../../../light/env';
import { W } from '../../../surface';
import { frame, SUN } from '../../../traces';
import { WSL } from '../../station/still-layers';
import { stillOf } from '../../station/tall-stills';
import { place } from './place';

function covers(picture: Surface | null | undefined, x: number, y: number): boolean {
  if (!picture || y >= picture.height) return false;
  return picture.px[Math.max(0, y) * picture.width + clamp(x, 0, picture.width - 1)] !== 0;
}

const hills = (): Surface | null | undefined => {
  if (!place.wide) return layA?.mtn;
  return place.stripStation ? WSL.far?.c : null;
};

const elsewhere = (): boolean =>
  frame.scene === 'ride' || frame.scene === 'town' || (place.wide && frame.scene === 'fields');

export function landAt(x: number, y: number): boolean {
  if (elsewhere()) return hidesSky(x, y);
  if (covers(hills(), x, y)) return true;
  if (!place.wide) return covers(stillOf(frame.scene), x, y);
  return place.stripStation && (covers(WSL.props?.c, x, y) || covers(WSL.back?.c, x, y));
}

/** From below, because a branch or a wire may hang before the sky. */
function lowestSky(x: number): number {
  let y = place.horizon;
  while (y > 0 && hidesSky(x, y - 1)) y--;
  return y;
}

/** The row on which the sky ends at a column: the hills' ridge, or the horizon where there are none. */
function skyline(x: number): number {
  if (elsewhere()) return lowestSky(x);
  const far = hills();
  let y = 0;
  while (y < place.horizon && !covers(far, x, y)) y++;
  return y;
}

/** So far below a sun's middle and to its sides nothing stands before it: it is whole. */
const FREE = { below: 7, beside: 7 };

/**
 * The row on which a low sun's middle lies. Lower it would stand before the hills. In the full window it covers the everyday sun, and where
 * a mountain's slope or a roof would leave a slice of that, it rests on them. The land of a ride moves on, and it would hop.
 */
export function sunRow(x: number): number {
  if (place.wide) return skyline(x) - 2;
  if (frame.scene === 'ride') return Math.min(skyline(x) - 2, SUN.on ? Math.round(SUN.y) : place.horizon);
  const { below, beside } = FREE;
  let y = (SUN.on ? Math.min(place.horizon, Math.round(SUN.y)) : place.horizon) + below;
  while (y > below && (landAt(x - beside, y) || landAt(x, y) || landAt(x + beside, y))) y--;
  return y - below;
}

/** How much sky a sun needs above the land to be seen whole. */
const ROOM_FOR_SUN = 16;

/** The column nearest to the sun's in which it can be seen: a street's roofs reach far up in the strip. The land of a ride moves on. */
export function sunColumn(x: number): number {
  if (!place.wide || frame.scene !== 'town') return x;
  const open = (at: number) => Math.min(skyline(at - 5), skyline(at), skyline(at + 5)) >= ROOM_FOR_SUN;
  for (let aside = 0; aside < W; aside += 4) {
    if (x - aside > 8 && open(x - aside)) return x - aside;
    if (x + aside < W - 8 && open(x + aside)) return x + aside;
  }
  return x;
}
