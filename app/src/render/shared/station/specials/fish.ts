// The koi of the finished pond. They swim where its water is seen: not over stones and lilies, and not over whatever stands before it.
import { hex } from '../../../../art/kit';
import type { Ctx, Surface } from '../../../../art/surface';
import { opaque } from '../../../layers/onto-frame';
import { WSTB } from '../../../traces';
import { WSL } from '../still-layers';
import { p20Koi, WATERS } from './pond';

const waters = new Set(WATERS.map((colour) => opaque(hex(colour))));

let still: Surface | undefined;
const shows = (x: number, y: number): boolean =>
  !!still && x >= 0 && x < still.width && waters.has(still.px[y * still.width + x]);

/** Draws the fish of a pond on the hill, `behind` the trains, or of one before the line. */
export function v7Koi(ctx: Ctx, t: number, behind: boolean): void {
  const { koi } = WSTB;
  if (koi?.behind !== behind) return;
  still = (behind ? WSL.back : WSL.props)?.c;
  p20Koi(ctx, t, koi.at, shows);
}
