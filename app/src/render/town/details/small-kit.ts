// Prepares a street for its small details and closes it again. Nothing of them draws from the street's generator: every choice is a hash
// of a place, so the houses stand where they stand without them.
import { pixelOf } from '../../../art/blend';
import { brightness } from '../../../art/kit';
import type { Ctx, Surface } from '../../../art/surface';
import { dotsOf } from '../../layers/dots';
import { strSeed } from '../street/rows';
import { TSTY } from '../street/tables';
import type { Curtain, Painting, StreetKit } from '../street/types';
import { farGround, settleGround } from './cloud-shadows';

const MODERN = new Set(['harbor', 'enoshima', 'odawara']);
const RURAL = new Set(['market', 'onsen']);

/** Before anything of the street is painted. */
export function w21Init(kit: StreetKit, id: string): void {
  const st = TSTY[id];
  kit.w21s = strSeed(id) * 0.013;
  kit.w21m = st?.wires === true || MODERN.has(id);
  kit.w21v = st?.vil === true || RURAL.has(id);
}

/** When the far country stands and nothing before it. */
export function w21Far(kit: StreetKit): void {
  kit.far21 = farGround(kit.back);
}

/** Something may have been built before a curtain since it was hung: its hem must not move through that. */
function hangsFree({ px, width }: Surface, [X, Y, w, h, colour]: Curtain): boolean {
  const cloth = pixelOf(colour);
  const n = Math.max(2, Math.round(w / 4));
  for (let j = 0; j < n; j++) {
    const left = (Y + h - 1 - (j % 2)) * width + Math.round(X + (j * w) / n);
    if (px[left] !== cloth && px[left + Math.round(w / n) - 2] !== cloth) return false;
  }
  return true;
}

/** Once the whole street stands. */
export function* w21Done(kit: StreetKit): Painting {
  kit.nor21 = kit.nor21.filter((curtain) => hangsFree(kit.front, curtain));
  dotsOf(kit.em2c);
  yield;
  dotsOf(kit.em3c);
  yield;
  if (kit.far21) yield* settleGround(kit.far21, kit.front, kit.back);
}

/** How bright a colour is, from 0 to 1. */
export const w21Lum = (colour: string): number => brightness(colour) / 255;

/** A soft shade over a stretch of wall or ground. */
export function w21Shade(x: Ctx, X: number, y: number, w: number, h: number, alpha: number): void {
  x.globalAlpha = alpha;
  x.fillStyle = '#1a1420';
  x.fillRect(X, y, w, h);
  x.globalAlpha = 1;
}
