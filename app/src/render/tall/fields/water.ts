// The flooded paddies mirror the sky: their far edge the horizon, their near edge the zenith. Those colours belong to the still
// picture and are laid in when the sky has changed by a shade; glints and the paths of sun and moon move on them in every frame.
import { pixelOf } from '../../../art/blend';
import { type Colour, css, hash, mix, mix3, round } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { env } from '../../light/env';
import { waterPaths } from '../../light/water';
import { TALL_W, Wx, wc } from '../../surface';
import { frame } from '../../traces';
import { WATER, WIDX } from './terraces';

const { floor, max, sin } = Math;

/** The sky's colours as the water last took them. */
const mirrored = [-1, -1, -1, -1, -1, -1];
let glint = '#ffffff';

/** The sky over the paddies has another shade than at the last call. */
export function skyMoved(): boolean {
  let moved = false;
  for (let i = 0; i < 6; i++) {
    const now = round(i < 3 ? env.top[i] : env.hor[i - 3]);
    if (mirrored[i] === now) continue;
    mirrored[i] = now;
    moved = true;
  }
  return moved;
}

/** Colours of the water bands 1 to 5. */
function waterColours(top: Colour, horizon: Colour): string[] {
  const near = mix3(top, '#0a1020', 0.12);
  const far = mix3(horizon, '#ffffff', 0.08);
  return [css(far), mix(far, near, 0.35), mix(far, near, 0.68), css(near), mix(near, '#1a2030', 0.35)];
}

/** Fills the water of a picture; answers what it was filled with. */
export function fillWater({ px }: Surface, bands = WIDX): string {
  const colours = waterColours(env.top, env.hor);
  const tones = [0, ...colours.map(pixelOf)];
  for (let i = 0; i < bands.length; i++) if (bands[i]) px[i] = tones[bands[i]];
  glint = mix(env.hor, '#ffffff', 0.55 - 0.3 * env.dark);
  return colours.join();
}

/** A streak one pixel high, where it lies on water. */
function streak(ctx: Ctx, x: number, y: number, w: number): void {
  for (let c = max(0, x); c < x + w && c < TALL_W; c++) if (WIDX[y * TALL_W + c]) R(ctx, c, y, 1, 1, glint);
}

function glints(ctx: Ctx, t: number): void {
  const count = frame.low ? 3 : 9;
  for (let w = 0; w < WATER.length; w++) {
    const [y0, y1] = WATER[w];
    const h = max(1, y1 - y0);
    for (let g = 0; g < count; g++) {
      const s = 31 * w + 7 * g;
      const speed = hash(s);
      const p = (t * (0.35 + 0.3 * speed) + hash(s + 1)) % 1;
      const x = round(((hash(s + 2) * 180 + t * (3 + 3 * speed)) % 190) - 5);
      ctx.globalAlpha = 0.8 * max(0, sin(Math.PI * p));
      streak(ctx, x, y0 + floor(h * hash(s + 3)), 2 + floor(4 * hash(s + 4)));
    }
  }
  ctx.globalAlpha = 1;
}

/** A light path is drawn as whole rows: what lies on banks, rice and scarecrow is taken off again. */
function keepToWater(y0: number, y1: number): void {
  for (let i = y0 * TALL_W; i < y1 * TALL_W; i++) if (!WIDX[i]) wc.px[i] = 0;
}

/** What moves on the water. Drawn first on the dynamic layer, so that all who stand in the fields hide it. */
export function drawWater(ctx: Ctx, t: number): void {
  if (!WATER.length) return;
  for (const [y0, y1] of WATER) {
    waterPaths(ctx, y0, y1, t);
    if (ctx === Wx) keepToWater(y0, y1);
  }
  glints(ctx, t);
}
