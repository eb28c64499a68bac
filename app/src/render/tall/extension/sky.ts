// The sky that runs on above the scene: the colour of its first rows, layers of cloud where they close it, and at night stars that stay fixed
// to the scene.
import { pixelOf } from '../../../art/blend';
import { clamp, hash2 } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { env } from '../../light/env';
import { turn } from '../../light/turn';
import { skyBands } from '../../sky/gradient';
import { darker, sideShade } from './vignette';

const { lum, dens } = CONFIG.TALL.stars;

const sky = { colour: '#0a0814', light: null as number | null };

/** The middle one of a channel's values in a picture's first rows: drops and stars there are in the minority. */
function middle({ px, width }: Surface, shift: number): number {
  const channel = new Uint8Array(2 * width);
  for (let i = 0; i < channel.length; i++) channel[i] = px[i] >>> shift;
  return channel.sort()[width];
}

/** Takes the sky's colour from the first rows below it; answers whether it has changed. */
export function readSky(rows: Surface): boolean {
  const [r, g, b] = [middle(rows, 0), middle(rows, 8), middle(rows, 16)];
  const colour = `rgb(${r},${g},${b})`;
  sky.light = 0.3 * r + 0.59 * g + 0.11 * b;
  if (colour === sky.colour) return false;
  sky.colour = colour;
  return true;
}

/** How clearly stars show: none in a bright sky or behind clouds, all of them in a dark one. */
export const starlight = (): number => (sky.light === null ? 0 : clamp((lum - sky.light) / 35, 0, env.stars));

let stars = new Surface(1, 1);
let from = -1;

function star(x: number, y: number, level: number): void {
  const ctx = stars.getContext();
  const inside = x > 0 && y > 0 && x < stars.width - 1 && y < stars.height - 1;
  if (level > 0.97 && inside) {
    ctx.globalAlpha = 0.35;
    R(ctx, x - 1, y, 3, 1, '#ffffff');
    R(ctx, x, y - 1, 1, 3, '#ffffff');
  }
  ctx.clearRect(x, y, 1, 1);
  ctx.globalAlpha = level < 0.6 ? 0.45 : level < 0.9 ? 0.75 : 1;
  P(ctx, x, y, level < 0.6 ? '#9aa4c8' : level < 0.9 ? '#d4dcf4' : '#ffffff');
  ctx.globalAlpha = 1;
}

/** Stars over that many rows above the scene, `left` columns before its first: the last row lies on the scene's edge. */
function tallStars(width: number, rows: number, left: number): Surface {
  if (stars.width === width && stars.height === rows && from === left) return stars;
  stars = new Surface(width, rows);
  from = left;
  for (let r = 1; r <= rows; r++) {
    for (let x = 0; x < width; x++) {
      const a = x - left + 64;
      if (hash2(a + 0.31, 1.7 * r + 3.3) < dens) star(x, rows - r, hash2(2.1 * a + 9, r + 0.7));
    }
  }
  return stars;
}

/** Layers of cloud go on, in the light that lies over the scene. */
function clouds(picture: Surface, rows: number, left: number): void {
  const first = new Surface(picture.width, 2);
  skyBands(first, -left, env, 2);
  const colour = pixelOf(sky.colour);
  const more = [0, 8, 16].map((shift) => ((colour >>> shift) & 255) - middle(first, shift));
  skyBands(picture, -left, env, rows, -rows);
  const { px } = picture;
  for (let i = 0; i < px.length; i++) {
    let out = 0xff000000;
    for (let c = 0; c < 3; c++) out |= clamp(((px[i] >>> (8 * c)) & 255) + more[c], 0, 255) << (8 * c);
    px[i] = out;
  }
}

let picture = new Surface(1, 1);
/** The same before it darkens outward. */
let plain = new Surface(1, 1);

/** The sky above the scene as it was before the light's last turn, and the colour that it had then. */
const former = { px: new Uint32Array(0), colour: 0, turn: 0 };
let painted = 0;

/** Once for each picture, before it is painted. */
function rememberFormer(): void {
  if (former.turn !== turn.n) Object.assign(former, { px: plain.px.slice(), colour: painted, turn: turn.n });
  painted = pixelOf(sky.colour);
}

/** What was there fades out with the scene's own sky, whose colour is a mixture already: only clouds and stars are left of it. */
function fadeFormer({ px }: Surface, left: number): void {
  const part = Math.round(256 * left);
  if (!part || former.px.length !== px.length) return;
  const more = [0, 8, 16].map((shift) => ((painted >>> shift) & 255) - ((former.colour >>> shift) & 255));
  for (let i = 0; i < px.length; i++) {
    let out = 0xff000000;
    for (let c = 0; c < 3; c++) {
      const was = clamp(((former.px[i] >>> (8 * c)) & 255) + more[c], 0, 255);
      out |= ((was * part + ((px[i] >>> (8 * c)) & 255) * (256 - part)) >> 8) << (8 * c);
    }
    px[i] = out;
  }
}

/** The whole sky above the scene; beside the scene's columns it darkens as the fields below it do. So much of the former one is left in it. */
export function paintSky(
  width: number,
  rows: number,
  left: number,
  starlight: number,
  closed: boolean,
  turning: number,
): Surface {
  rememberFormer();
  if (picture.width !== width || picture.height !== rows) {
    picture = new Surface(width, rows);
    plain = new Surface(width, rows);
  }
  if (closed) clouds(plain, rows, left);
  else plain.px.fill(painted);
  if (starlight) {
    const ctx = plain.getContext();
    ctx.globalAlpha = starlight;
    ctx.drawImage(tallStars(width, rows, left), 0, 0);
    ctx.globalAlpha = 1;
  }
  fadeFormer(plain, turning);
  for (let y = 0, i = 0; y < rows; y++) {
    for (let x = 0; x < width; x++, i++) picture.px[i] = darker(plain.px[i], sideShade(x, y - rows, left));
  }
  picture.touch();
  return picture;
}
