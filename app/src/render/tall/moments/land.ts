// What stands before the sky: falling stars, lit clouds and the red sun pass behind it.
import { clamp } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { layA } from '../../light';
import { WSL } from '../../strip/station/build';
import { frame } from '../../traces';
import { stillOf } from '../static';
import { place } from './place';

function covers(picture: Surface | null | undefined, x: number, y: number): boolean {
  if (!picture || y >= picture.height) return false;
  return picture.px[Math.max(0, y) * picture.width + clamp(x, 0, picture.width - 1)] !== 0;
}

const hills = (): Surface | null | undefined => {
  if (!place.wide) return layA?.mtn;
  return place.stripStation ? WSL.far?.c : null;
};

export function landAt(x: number, y: number): boolean {
  if (covers(hills(), x, y)) return true;
  if (!place.wide) return covers(stillOf(frame.scene), x, y);
  return place.stripStation && (covers(WSL.props?.c, x, y) || covers(WSL.back?.c, x, y));
}

/** The row on which the sky ends at a column: the hills' ridge, or the horizon where there are none. */
export function skyline(x: number): number {
  const far = hills();
  let y = 0;
  while (y < place.horizon && !covers(far, x, y)) y++;
  return y;
}
