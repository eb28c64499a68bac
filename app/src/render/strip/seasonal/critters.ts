// Dragonflies over the tracks and butterflies over the platform, by day and in dry air.
import { hash, mk, round } from '../../../art/kit';
import { butterfly, dragonfly } from '../../../art/station/small-life';
import type { Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { env } from '../../light/env';
import { W } from '../../surface';
import { frame } from '../../traces';
import { WXS } from '../../weather/state';

const { floor, max, sin } = Math;

function turned(picture: Surface): Surface {
  const out = mk(picture.width, picture.height);
  const ctx = out.getContext();
  ctx.translate(picture.width, 0);
  ctx.scale(-1, 1);
  ctx.drawImage(picture, 0, 0);
  return out;
}

const DRAGONFLIES = [0, 1].map((f) => dragonfly(f));
/** First those that fly to the right, then those that fly to the left. */
const RED = [DRAGONFLIES, DRAGONFLIES.map(turned)];
const WHITE = [0, 1].map((f) => butterfly(f, '#f4f0e6'));
const YELLOW = [0, 1].map((f) => butterfly(f, '#f4e070'));

export function wCritters(
  ctx: Ctx,
  { weather, season }: View,
  t: number,
  { rail, f0 }: { rail: number; f0: number },
): void {
  if (frame.low || env.dark > 0.5 || weather === 'rain' || WXS.snowRate > 0 || season === 'winter') return;
  const autumn = (season || 'autumn') === 'autumn';
  const span = W + 60;
  for (let i = 0; i < max(2, round(W / 220)); i++) {
    const k = hash(3.3 * i + 1);
    const right = i % 2;
    const way = (k * span + (right ? 1 : -1) * t * (9 + 8 * k)) % span;
    const x = (way < 0 ? way + span : way) - 30;
    const dart = (0.7 * t + 4 * k) % 3 < 0.4 ? 2 : 0;
    const y = rail - 14 - 10 * k + 4 * sin(t * (1.3 + k) + i) - dart;
    if (autumn || season === 'summer') {
      ctx.drawImage(RED[right ? 0 : 1][(floor(20 * t) + i) & 1], round(x), round(y));
    }
    if (autumn) continue;
    const at = wrap(round(0.7 * x + 40 + 37 * i), W) | 0;
    ctx.drawImage((right ? YELLOW : WHITE)[floor(7 * t + i) & 1], at, round(f0 - 6 + 5 * sin(2.3 * t + 2 * i)));
  }
}
