// What several districts are furnished with: precinct walls, trees and halls behind the street, and water in place of the far country.
import { R } from '../../../art/pixels';
import { darker } from '../../scenery/shades';
import { trunkTree } from '../../scenery/trees';
import { w21Walls } from '../details/precinct-walls';
import { roofBand } from '../landmarks';
import { lampsAlong } from './floodlight';
import { unlit } from './kit';
import type { StreetKit } from './types';

/** A rectangle on the front layer that also hides the windows behind it at night. */
export function cover(kit: StreetKit, x: number, y: number, w: number, h: number, colour: string): void {
  R(kit.fx, x, y, w, h, colour);
  unlit(kit, x, y, w, h);
}

/** A wall of earth under a tiled cap; with `lines`, the five white ones that show a temple's rank. */
export function walls(kit: StreetKit, X0: number, X1: number, colour: string, cap: string, lines = false): void {
  const { fx } = kit;
  const w = X1 - X0;
  R(fx, X0, 176, w, 24, colour);
  R(fx, X0, 196, w, 4, darker(colour, 0.25));
  if (lines) for (let y = 180; y <= 192; y += 3) R(fx, X0, y, w, 1, '#f4f0e6');
  roofBand(fx, X0 + w / 2, 172, 4, w, w + 4, cap, true);
  w21Walls(kit, X0, X1, colour, cap);
  if (kit.Sn.snow) R(fx, X0, 171, w, 1, '#ffffff');
  lampsAlong(kit, X0, X1);
}

/** Trees behind the street: three draws for each. */
export function treesBack(
  kit: StreetKit,
  X0: number,
  X1: number,
  n: number,
  palette: readonly string[],
  foot = 178,
): void {
  const { r, bx, Sn } = kit;
  for (let i = 0; i < n; i++) {
    const x = X0 + 10 + r() * Math.max(1, X1 - X0 - 20);
    const high = 14 + Math.floor(r() * 14);
    const crown = 10 + Math.floor(r() * 6);
    trunkTree(bx, Math.round(x), foot, high, crown, palette, 3.3 * i + x, Sn.snow);
  }
}

/** A temple hall whose roof shows over the houses. */
export function hallBehind({ bx }: StreetKit, cx: number, w: number, foot: number, roof: string): void {
  R(bx, Math.round(cx - w / 2) + 4, foot - 18, w - 8, 18, '#6a4a3a');
  R(bx, Math.round(cx - w / 2) + 4, foot - 18, w - 8, 2, '#3e2c26');
  roofBand(bx, cx, foot - 30, 12, Math.round(0.4 * w), w + 8, roof);
  R(bx, cx - 2, foot - 33, 4, 3, darker(roof, 0.3));
}

/** Sea or river in these rows: no far hill stands there, and the frame paints the water underneath. */
export function wtWater(kit: StreetKit, x0: number, x1: number, y0: number, y1: number): void {
  kit.waterX.push([x0, x1, y0, y1]);
  drain(kit, x0, x1, y0, y1);
}

/** Opens the far layer, with all that shines in it, for what the frame paints beneath. */
export function drain({ bx, behind }: StreetKit, x0: number, x1: number, y0: number, y1: number): void {
  bx.clearRect(x0, y0, x1 - x0, y1 - y0);
  behind.emx.clearRect(x0, y0, x1 - x0, y1 - y0);
}
