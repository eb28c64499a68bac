// On a clear day the sun falls between the houses opposite and lies on the street in broad slanting bands; the ground between them is in their cool
// shade.
import { clamp, hash, mix3 } from '../../../art/kit';
import { mixRow, opaque, shownPart, veilOf } from '../../layers/onto-frame';
import { env, sunRisen } from '../../light/env';
import { lowSun } from '../../light/hour-light';
import { buf } from '../../surface';
import { frame } from '../../traces';
import { WXS } from '../../weather/state';
import type { StreetPicture } from './picture';

/** Columns from one band to the next, the least width of one, and how much wider some are. */
const PITCH = 88;
const [NARROW, WIDER] = [30, 34];
/** Columns by which a band runs on from row to row. */
const SLANT = 2;
/** Share of the light's own colour: by day, and more on dark ground. */
const STRENGTH = 0.17;
const [NOON, EVENING] = ['#fff4d6', '#ffce84'];
/** The shade, and how much of that share it has. */
const [SHADE, SHADED] = ['#2c3860', 0.9];

/** How much of it comes through clouds, fog and rain. */
const sunshine = () => clamp(1 - Math.max(WXS.cloudy, 2 * WXS.fogK, WXS.sunny ? 0 : 3 * WXS.rainK), 0, 1);

export function sunOnTheRoad({ kit, base }: StreetPicture): void {
  const strength = STRENGTH * sunshine() * sunRisen(env.hour) * clamp(1 - 2.5 * env.dark, 0, 1);
  if (strength < 0.02 || env.snow) return;
  const kept = Math.round(256 * (1 - strength));
  const veil = veilOf(opaque(mix3(NOON, EVENING, lowSun())), kept);
  const inShade = Math.round(256 * (1 - SHADED * strength));
  const shade = veilOf(opaque(SHADE), inShade);
  const { left, top, right, bottom } = shownPart();
  const [sx, sy] = frame.shake;
  const { px, width } = buf;
  for (let row = 0; row < kit.D - kit.G.fg; row++) {
    const y = base + row + sy;
    if (y < top || y >= bottom) continue;
    let shaded = Math.max(left, kit.x0 + sx);
    for (let n = 0, x = kit.x0; x < width + PITCH; n++, x += PITCH) {
      const start = x + Math.round(20 * hash(1.3 * n)) - SLANT * row + sx;
      const from = Math.max(left, kit.x0 + sx, start);
      const to = Math.min(right, start + NARROW + Math.round(WIDER * hash(2.7 * n)));
      if (from > shaded) mixRow(px, y * width + shaded, y * width + Math.min(from, right), inShade, shade);
      if (to > from) mixRow(px, y * width + from, y * width + to, kept, veil);
      shaded = Math.max(shaded, to);
    }
  }
  buf.touch();
}
