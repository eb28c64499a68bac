// The light of a town's stalls: from dusk on a lamp hangs under each awning and shows the whole stall, its inside brightest, wherever nobody
// stands before it.
import { mk } from '../../../art/kit';
import { glow, R } from '../../../art/pixels';
import type { Surface } from '../../../art/surface';
import { addDots } from '../../layers/onto-frame';
import { hideBehind, laySeen, newSpot, noteSpot } from '../../light/seen';
import { townLit } from './town';

const FROM = 0.1;
const HALO = 20;
/** The part of a booth's picture where the lamp hangs: from under the awning to the goods on the counter. */
const INSIDE = { x: 3, y: 9, w: 34, h: 25 };
/** How much of their own colours awning, counter and sign get, and the goods of a shop. */
const OUTSIDE = 0.66;
const GOODS = 0.74;

interface LitStall {
  spot: ReturnType<typeof newSpot>;
  picture: Surface | null;
  booth: boolean;
}
/** One for each stall that a street may have. */
const stalls: readonly LitStall[] = Array.from({ length: 6 }, () => ({ spot: newSpot(), picture: null, booth: false }));

function inLamplight(stall: Surface, booth: boolean): Surface {
  const lit = mk(stall.width, stall.height);
  const x = lit.getContext();
  x.globalAlpha = booth ? OUTSIDE : GOODS;
  x.drawImage(stall, 0, 0);
  x.globalAlpha = 1;
  if (booth) {
    const { x: left, y, w, h } = INSIDE;
    x.clearRect(left, y, w, h);
    x.drawImage(stall, left, y, w, h, left, y, w, h);
  }
  x.globalCompositeOperation = 'source-atop';
  x.globalAlpha = 0.16;
  R(x, 0, 0, stall.width, stall.height, '#ffb050');
  return lit;
}

const known = new WeakMap<Surface, Surface>();

/** A stall's picture as its lamp shows it. */
export function litStall(stall: Surface, booth: boolean): Surface {
  let lit = known.get(stall);
  if (!lit) {
    lit = inLamplight(stall, booth);
    known.set(stall, lit);
  }
  return lit;
}

/** To be called right after the n-th stall was drawn with its top left corner there. */
export function noteStall(n: number, x: number, y: number, picture: Surface, booth: boolean): void {
  const stall = stalls[n];
  if (!stall || townLit() <= FROM) return;
  stall.picture = litStall(picture, booth);
  stall.booth = booth;
  noteSpot(stall.spot, x, y, picture.width, picture.height);
}

/** Over the finished picture; `near` is what stands at the street's near edge. */
export function stallLights(near: Surface): void {
  const strength = townLit();
  for (const { spot, picture, booth } of stalls) {
    if (!spot.live || !picture) continue;
    const [x, y] = [spot.x + (spot.w >> 1), spot.y + 18];
    // Its glow lies behind the stall: before it, it would bleach the vendor's face.
    if (booth) addDots(glow(HALO, '#ffb860', 4), x - HALO, y - HALO, 0.3 * strength);
    hideBehind(spot, near);
    laySeen(spot, picture, 0.9 * strength, false);
  }
}
