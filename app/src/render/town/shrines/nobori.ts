// The tall blue banners of the shrines; their cloth moves more toward the hem, each in its own time.
import { jpDraw } from '../../../art/japanese';
import { get } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { air } from '../../fx/air';
import { darker } from '../../scenery/shades';
import { W } from '../../surface';
import { VR } from '../../traces';
import type { StreetKit } from '../street/types';

const BLUE = '#2a48b0';
const WIDE = 9;
const HIGH = 28;
const SLICE = 4;

/** A banner that hangs still. */
const p20NoboriSpr = (word: string, colour = BLUE): Surface =>
  get(`p20|nobori|${word}|${colour}`, WIDE, HIGH, (x) => {
    R(x, 0, 0, WIDE, HIGH, colour);
    R(x, 0, 0, WIDE, 2, '#f4f0e6');
    R(x, WIDE - 1, 0, 1, HIGH, darker(colour, 0.2));
    jpDraw(x, word, 1, 5, '#f4f8ff', 7, { vert: true });
    R(x, 3, 22, 3, 1, '#c8d4f0');
    R(x, 2, 24, 5, 1, '#c8d4f0');
  });

/** All banners of a street, in the wind. */
export function p20Nobori(ctx: Ctx, { nobori }: StreetKit, t: number, dy: number): void {
  if (!nobori.length) return;
  const sway = 1 + Math.min(1.2, 0.05 * Math.abs(air.wind));
  for (const [x, top, word, phase, colour] of nobori) {
    if (x < -12 || x > W + 4 || (VR.on && (x + 12 < VR.x || x > VR.x + VR.w))) continue;
    const cloth = p20NoboriSpr(word, colour);
    for (let r = 0; r < HIGH; r += SLICE) {
      const o = Math.round((sway * Math.sin(2.6 * t + 0.33 * r + phase) * r) / HIGH);
      ctx.drawImage(cloth, 0, r, WIDE, SLICE, x + 1 + o, top + r + dy, WIDE, SLICE);
    }
  }
}
