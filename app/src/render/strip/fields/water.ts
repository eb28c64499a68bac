// What lives on the flooded terraces: they mirror the sky, glints drift over them, and a heron wades in the nearest one.
import { css, hash, mix, mix3, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { W } from '../../surface';
import { frame, VR } from '../../traces';
import { WFL } from './layer';

const { floor, PI, sin } = Math;

/** The sky as the water shows it; made anew when the light has changed. */
const mirror = { of: null as typeof env | null, far: '', sky: '', near: '', bank: '', glint: '' };

function mirrored(): typeof mirror {
  if (mirror.of !== env) {
    mirror.of = env;
    const sky = mix3(env.mid, env.hor, 0.5);
    mirror.far = mix(env.hor, '#ffffff', 0.08);
    mirror.sky = css(sky);
    mirror.near = css(mix3(env.mid, env.top, 0.45));
    mirror.bank = mix(sky, '#1a2030', 0.2);
    mirror.glint = mix(env.hor, '#ffffff', 0.35);
  }
  return mirror;
}

/** Drawn before the land, which lies around it. */
export function flooded(x: Ctx, t: number): void {
  const { far, sky, near, bank, glint } = mirrored();
  for (let i = 0; i < WFL.water.length; i++) {
    const [y0, y1] = WFL.water[i];
    // At its far edge lies the horizon, before the viewer the sky overhead.
    const third = round((y1 - y0) / 3);
    R(x, 0, y0 + 2, W, third - 2, far);
    R(x, 0, y0 + third, W, third, sky);
    R(x, 0, y0 + 2 * third, W, y1 + 1 - y0 - 2 * third, near);
    // The bank above it is mirrored too.
    R(x, 0, y0 - 3, W, 5, bank);
    x.fillStyle = glint;
    for (let k = 0; k < W / 9; k++) {
      const at = floor((W * hash(3.1 * k) + 2 * t) % W);
      if (VR.on && (at + 3 < VR.x || at > VR.x + VR.w)) continue;
      x.globalAlpha = 0.6 * sin(PI * ((0.4 * t + hash(k)) % 1));
      x.fillRect(at, y0 + floor((y1 - y0) * hash(1.9 * k + i)), 3, 1);
    }
    x.globalAlpha = 1;
  }
}

/** Seconds from one strike at a fish to the next, and when it begins. */
const HUNT = 7;
const STRIKE = 6.3;

export function heron(x: Ctx, t: number): void {
  const band = WFL.water.at(-1);
  if (!band || env.dark >= 0.6 || frame.low) return;
  const X = round(0.55 * W + 60 * sin(0.05 * t));
  const feet = band[1] - 1;
  const to = Math.cos(0.05 * t) < 0 ? -1 : 1;
  /** A rectangle seen from the feet, turned the way it walks. */
  const part = (dx: number, up: number, w: number, h: number, colour: string) =>
    R(x, to > 0 ? X + dx : X - dx - w + 1, feet - up, w, h, colour);
  x.globalAlpha = 0.35;
  part(-3, 0, 7, 1, '#e8eef4');
  x.globalAlpha = 1;
  for (const leg of [-1, 1]) part(leg, 4, 1, 5, '#5a5048');
  part(-4, 7, 7, 3, '#dfe6ee');
  part(-4, 7, 5, 1, '#a8b4c4');
  part(-5, 6, 2, 1, '#6a7484');
  if (t % HUNT > STRIKE) {
    part(3, 6, 2, 2, '#f4f8fc');
    part(5, 4, 1, 2, '#e8b040');
    return;
  }
  part(2, 11, 1, 5, '#f4f8fc');
  part(2, 12, 3, 1, '#f4f8fc');
  P(x, X + 3 * to, feet - 12, '#2a3040');
  part(5, 12, 2, 1, '#e8b040');
}
