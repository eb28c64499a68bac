// The light in the booths: from dusk on a lamp hangs under each awning and shows goods and vendor, wherever nobody stands before them.
import { get } from '../../../art/kit';
import { stall } from '../../../art/market';
import { glow, R } from '../../../art/pixels';
import type { Surface } from '../../../art/surface';
import { addDots } from '../../layers/onto-frame';
import { laySeen, newSpot, noteSpot } from '../../light/seen';
import { townLit } from './town';

const FROM = 0.1;
const HALO = 20;
/** The lit part of a booth's picture: from under the awning to the goods on the counter. */
export const INSIDE = { x: 3, y: 12, w: 34, h: 22 };

interface Booth {
  spot: ReturnType<typeof newSpot>;
  inside: Surface | null;
}
/** One for each booth that a street may have. */
const booths: readonly Booth[] = [0, 1].map(() => ({ spot: newSpot(), inside: null }));

export const litInside = (kind: string | undefined, place: string, index: number): Surface =>
  get(`lit stall|${kind}|${place}|${index}`, INSIDE.w, INSIDE.h, (x) => {
    x.drawImage(stall(kind, place, index), -INSIDE.x, -INSIDE.y);
    x.globalCompositeOperation = 'source-atop';
    x.globalAlpha = 0.16;
    R(x, 0, 0, INSIDE.w, INSIDE.h, '#ffb050');
    x.globalAlpha = 1;
    x.globalCompositeOperation = 'source-over';
  });

/** To be called right after the n-th booth was drawn with its top left corner there. */
export function noteBooth(n: number, x: number, y: number, kind: string | undefined, place: string, i: number): void {
  const booth = booths[n];
  if (!booth || townLit() <= FROM) return;
  booth.inside = litInside(kind, place, i);
  noteSpot(booth.spot, x + INSIDE.x, y + INSIDE.y, INSIDE.w, INSIDE.h);
}

/** Over the finished picture. */
export function boothLights(): void {
  const strength = townLit();
  for (const { spot, inside } of booths) {
    if (!spot.live || !inside) continue;
    const [x, y] = [spot.x + (INSIDE.w >> 1), spot.y + 6];
    laySeen(spot, inside, 0.9 * strength, false);
    addDots(glow(HALO, '#ffb860', 4), x - HALO, y - HALO, 0.3 * strength);
  }
}
