// The sun as it shines in this frame, and casts its shadows.
import { clamp } from '../../art/kit';
import { CONFIG } from '../../core/config';
import type { View } from '../../core/records/view';
import { sunPos } from '../sky/bodies';
import { SUN } from '../traces';
import { WXS } from '../weather/state';
import { env, sunRisen } from './env';
import { lowSun } from './hour-light';
import { leftOfFormer, turn } from './turn';

/** When the tall sun passes the middle column, and the hours before and after it in which shadows draw in to change sides. */
const NOON = 12.07;
const CHANGING_SIDES = 0.6;

/** Shade, shafts and the low sun's light as they were before the light's last turn. */
const former = { turn: 0, shade: 0, ray: 0, low: 0 };

/** How the sun shines in this frame: after `ensureEnv`, before anything casts a shadow. */
export function sunState(view: View): void {
  if (former.turn !== turn.n) {
    const { shade, ray, low } = SUN;
    Object.assign(former, { turn: turn.n, shade, ray, low });
  }
  SUN.k = SUN.shade = SUN.ray = SUN.low = 0;
  const at = sunPos(env.hour);
  SUN.on = !!at && env.sunA > 0 && env.dark < 0.7;
  if (!at) return;
  const { low, high, shadowK } = CONFIG.sunAngle;
  [SUN.x, SUN.y] = at;
  SUN.elev = clamp((146 - SUN.y) / 118, 0, 1);
  SUN.dir = SUN.x < 90 ? 1 : -1;
  const day = Math.sin(Math.PI * clamp((env.hour - 5.6) / 13.2, 0, 1));
  SUN.ang = ((low + (high - low) * day) * Math.PI) / 180;
  SUN.len = clamp((Math.cos(SUN.ang) / Math.sin(SUN.ang)) * shadowK, 0.15, 3.2);
  SUN.len *= Math.min(1, Math.abs(env.hour - NOON) / CHANGING_SIDES);
  if (SUN.on) {
    const foggy = view.weather === 'fog';
    // No ray comes out of a closed cloud, and nothing casts a shadow below it.
    const through = (WXS.cloudy ? 0 : foggy ? 0.55 : 1) * sunRisen(env.hour);
    SUN.k = through * (1 - env.dark);
    SUN.ray = through * clamp(1.25 * env.gold, 0, 1) * (foggy ? 1.4 : 1);
    SUN.low = env.weather === 'rain' ? 0 : lowSun();
  }
  const left = leftOfFormer();
  SUN.shade = SUN.k + (former.shade - SUN.k) * left;
  SUN.ray += (former.ray - SUN.ray) * left;
  SUN.low += (former.low - SUN.low) * left;
}
