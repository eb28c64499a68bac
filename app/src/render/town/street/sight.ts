// How a town's sights keep within a low strip, which shows little of what rises above the houses' feet.
import { clamp } from '../../../art/kit';
import type { StreetKit } from './types';

/** Rows of sky that are left over a sight. */
const AIR = 3;

type Shown = Pick<StreetKit, 'vis'>;

/** Rows over which the tops of a low strip's towers lie. */
const SKYLINE = 22;

/** The top row of one of many towers that would reach up to `top`; in a low strip they end at different heights below its edge, the `share` of the way down. */
export const towerTop = ({ vis }: Shown, top: number, share: number): number =>
  top > vis + AIR ? top : vis + AIR + Math.round(share * SKYLINE);

/** The top row of a sight that would reach up to `top`. */
export const topOf = ({ vis }: Shown, top: number): number => Math.max(top, vis + AIR);

/** By how many rows it stands lower to be seen whole; `most` is what its place allows. */
export const lower = (kit: Shown, top: number, most = Number.POSITIVE_INFINITY): number =>
  clamp(topOf(kit, top) - top, 0, most);

/** The highest `vis` of a strip that has room for the water before its sights. */
const WITH_WATER = 160;
export const showsWater = ({ vis }: Shown): boolean => vis <= WITH_WATER;

/** The same for a sight beyond water: it sinks `most` rows, so that the water is seen, where the strip has room for both. */
export const lowerOverWater = (kit: Shown, top: number, most: number): number =>
  lower(kit, top, showsWater(kit) ? most : undefined);

/**
 * For painters of the back layer: what they paint then stands in the street's own row, where no haze pales it. Whatever is to hide its
 * foot is painted later.
 */
export const upFront = (kit: StreetKit): StreetKit => ({ ...kit, bx: kit.fx, behind: kit });

/** Lets a painter work `down` rows lower than it says, on the layers before and behind the street; the lights that it leaves move along. */
export function lowered(kit: StreetKit, down: number, paint: () => void): void {
  const { bx, fx, emx, behind } = kit;
  const layers = [bx, fx, emx, behind.emx];
  const lists = [kit.lights, kit.blink, behind.lights, behind.blink];
  const before = lists.map(({ length }) => length);
  for (const layer of layers) {
    layer.save();
    layer.translate(0, down);
  }
  paint();
  for (const layer of layers) layer.restore();
  lists.forEach((list, i) => {
    for (const point of list.slice(before[i])) point[1] += down;
  });
}

/** Rows of sky over hills and mountains: without it a low strip shows one wall of green or grey. */
const SKY = 13;

/** How much lower a far land must lie that would reach up to `top`. */
export const belowSky = ({ vis }: Shown, top: number): number => Math.max(0, vis + SKY - top);

/** How high a tree of a wood may be to show its top; the rest of the `h` that it would have keeps them of different heights. */
export function inView({ vis }: Shown, h: number, foot = 200): number {
  const room = foot - vis - AIR;
  return h <= room ? h : room - (h % 7);
}

/** A range's ridge, lower and flatter where the strip would show no sky above it. */
export function underSky(
  kit: Pick<StreetKit, 'vis' | 'x0' | 'back'>,
  ridge: (X: number) => number,
): (X: number) => number {
  let top = Number.POSITIVE_INFINITY;
  for (let X = kit.x0; X < kit.back.width; X += 4) top = Math.min(top, ridge(X));
  const down = belowSky(kit, top);
  return down ? (X) => top + down + (ridge(X) - top) / 2 : ridge;
}
