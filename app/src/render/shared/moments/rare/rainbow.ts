// The double rainbow over the strip and behind the full window's mountains, on the side away from the sun. Its smooth
// arcs are reckoned pixel by pixel, once for each size, and then only laid down, the fainter the darker it gets.
import { pack } from '../../../../art/blend';
import { hex, round } from '../../../../art/kit';
import { recent } from '../../../../art/recent';
import { type Ctx, Surface } from '../../../../art/surface';
import { shownPart } from '../../../layers/onto-frame';
import { env } from '../../../light/env';
import { TALL_W, W } from '../../../surface';
import { CAM, frame, RARE, SUN } from '../../../traces';
import { WIDE } from '../../metrics';
import { SLAY } from '../../station/layout';
import { rareK } from './state';

/** From outside to inside. */
const RBW = ['#e04a4a', '#f08a3a', '#f0d04a', '#6ab04a', '#4a8ad8', '#6a5ac8', '#9a5ab8'].map(hex);
const DARK = hex('#1a2440');
const WHITE = hex('#ffffff');
const LINE = 1.6;
/** The outermost arc of the second bow, beyond the first one's radius. */
const OUTER = 28;

interface Mixed {
  r: number;
  g: number;
  b: number;
  a: number;
}
const mixed: Mixed = { r: 0, g: 0, b: 0, a: 0 };

/** Lays a colour over what a pixel has already, premultiplied. */
function lay([r, g, b]: readonly [number, number, number], alpha: number): void {
  if (alpha <= 0) return;
  const rest = 1 - alpha;
  mixed.r = r * alpha + mixed.r * rest;
  mixed.g = g * alpha + mixed.g * rest;
  mixed.b = b * alpha + mixed.b * rest;
  mixed.a = alpha + mixed.a * rest;
}

/** How much of a pixel lies between two radii. */
const covered = (d: number, from: number, to: number) =>
  Math.max(0, Math.min(1, Math.min(d + 0.5, to) - Math.max(d - 0.5, from)));

/** What shows at a distance from the middle. The second bow is the first one's mirror image: red lies inside. */
function shade(d: number, r: number): number {
  mixed.r = mixed.g = mixed.b = mixed.a = 0;
  lay(DARK, 0.08 * covered(d, r + 1, r + 22));
  for (let i = 0; i < RBW.length; i++) {
    const at = r - 1.5 * i;
    lay(RBW[i], 0.42 * covered(d, at - LINE / 2, at + LINE / 2));
  }
  for (let i = 0; i < RBW.length; i++) {
    const at = r + 16 + 1.6 * i;
    lay(RBW[i], 0.17 * covered(d, at - LINE / 2, at + LINE / 2));
  }
  lay(WHITE, 0.07 * covered(d, -1, r - 9));
  return pack(Math.round(mixed.r), Math.round(mixed.g), Math.round(mixed.b), Math.round(255 * mixed.a));
}

/** The bows above a horizon that lies so many rows over their middle. */
function bows(r: number, below: number, rows: number): Surface {
  const reach = Math.ceil(r + OUTER);
  const picture = new Surface(2 * reach + 1, rows);
  for (let y = 0; y < rows; y++) {
    for (let x = 0; x <= 2 * reach; x++) {
      const up = rows - 1 - y + below;
      picture.px[y * picture.width + x] = shade(Math.hypot(x - reach, up), r);
    }
  }
  picture.touch();
  return picture;
}
const pictures = recent<Surface>(3);

const DUSK = 0.55;

function show(ctx: Ctx, x: number, r: number, rows: number, below: number): void {
  if (RARE.id !== 'rainbow' || env.dark > DUSK) return;
  const picture = pictures.get(`${r}|${rows}|${below}`, () => bows(r, below, rows));
  const before = ctx.globalAlpha;
  ctx.globalAlpha = rareK() * (1 - env.dark) * before;
  ctx.drawImage(picture, x - (picture.width >> 1), 0);
  ctx.globalAlpha = before;
}

/** Rows from the picture's upper edge down to the first bow: one sees both whole when the camera draws back for them. */
const TOP = 12;
/** From the middle of the open land beside the platform's roof to that roof. */
const OPEN = 34;
const place = { key: '', x: 0 };

/** Where most of it is seen at home, elsewhere where the camera looks, and away from the sun. */
function freePlace(r: number): number {
  const roof = frame.scene === 'station' ? SLAY.items.find(({ id }) => id === 'roof') : undefined;
  const sunSeen = SUN.y >= shownPart().top;
  if (roof && !(sunSeen && Math.abs(SUN.x - roof.x + OPEN) < r)) return round(roof.x - OPEN);
  const wide = CAM.ready ? WIDE.bw / CAM.k : W;
  const left = CAM.ready ? CAM.cx - wide / 2 : 0;
  return round(left + (SUN.x < left + wide / 2 ? 0.66 : 0.34) * wide);
}

/** There it stays until the camera has left it behind. */
function standsAt(r: number): number {
  const { left, right } = shownPart();
  const key = `${RARE.t0}|${W}|${CAM.ready}`;
  if (place.key !== key || place.x + r < left || place.x - r > right) Object.assign(place, { key, x: freePlace(r) });
  return place.x;
}

export function wRainbow(ctx: Ctx): void {
  if (RARE.id !== 'rainbow') return;
  const rows = WIDE.skyH + 2;
  const r = Math.min(0.28 * W, 1.5 * WIDE.skyH);
  show(ctx, standsAt(r), r, rows, round(Math.max(0.3 * r - 1, r - rows + TOP)));
}

/** The full window's bows rise over the highest mountain and end behind the nearest hills. */
const TALL = { r: 92, rows: 154, below: -6 };

export const tallRainbow = (ctx: Ctx): void => show(ctx, SUN.x < TALL_W / 2 ? 112 : 68, TALL.r, TALL.rows, TALL.below);
