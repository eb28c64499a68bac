// What the weather and the sun of the day lay over the station's still picture: mist in the valley, and on the platform the shadows of
// train and canopy, the sun between them, and the shade of leaves. It all rests with the backdrop (layers/resting.ts).
import { type Colour, clamp, get, hash, mix3, round } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { layDots, mixRow, opaque, shownPart, veilOf } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { lowSun } from '../../light/tint';
import { oval } from '../../scenery';
import { SLAY } from '../../shared/station/layout';
import { buf, W } from '../../surface';
import { frame, SUN, TRW, WSTB } from '../../traces';
import { WXS } from '../../weather/state';

function mixPart(y: number, from: number, to: number, colour: Colour, alpha: number): void {
  const { left, top, right, bottom } = shownPart();
  const [row, dx] = [y + frame.shake[1], frame.shake[0]];
  if (row < top || row >= bottom) return;
  const kept = Math.round(256 * (1 - alpha));
  const [x0, x1] = [clamp(round(from) + dx, left, right), clamp(round(to) + dx, left, right)];
  mixRow(buf.px, row * W + x0, row * W + x1, kept, veilOf(opaque(colour), kept));
}

/** Rows over which the mist thins out above the near woods, and below their crest. */
const MIST = { up: 22, down: 14, most: 0.84 };

/** In rain it stands between the near woods and the hill behind them. */
export function valleyMist(): void {
  const damp = WXS.sunny ? 0 : clamp(1.8 * WXS.rainK, 0, 1) * (1 - env.night);
  if (!damp) return;
  const { BG, nLv, ter } = SLAY;
  const crest = BG - 12 - (nLv ? Math.round((nLv + 1) * ter) : 0);
  const air = mix3(env.hor, '#eef4f8', 0.5);
  for (let y = crest - MIST.up; y < crest + MIST.down; y++) {
    const share = y < crest ? 1 - (crest - y) / MIST.up : 1;
    // In steps: a smooth veil would be no part of the painted land.
    mixPart(y, 0, W, air, (MIST.most * damp * Math.ceil(6 * share)) / 6);
  }
  buf.touch();
}

/** In snow all shade is blue. */
const SHADE = { snow: '#4a62c8', stone: '#38387c' };
const SUNLIT = { snow: '#ffd2bc', stone: '#ffca78' };

/** A shadow that falls over the platform, away from the sun and towards the viewer. */
function fallen(x0: number, x1: number, rows: number, colour: Colour, alpha: number): void {
  const [, top, , h] = WSTB.plat!;
  const aside = SUN.dir * Math.min(1.3, SUN.len);
  for (let r = 0; r < Math.min(rows, h); r++) mixPart(top + r, x0 + aside * r, x1 + aside * r, colour, alpha);
}

/** Light that comes through leaves: their shade with holes. */
const leafShade = (): Surface =>
  get('leaf-shade', 104, 24, (x) => {
    for (let i = 0; i < 46; i++) {
      const [u, v] = [hash(1.7 * i + 0.3), hash(2.9 * i + 1.1)];
      const y = 3 + Math.floor(18 * v);
      const wide = 42 * Math.sqrt(1 - ((y - 12) / 12) ** 2);
      oval(x, Math.round(52 + (2 * u - 1) * wide), y, 2 + Math.floor(5 * hash(i)), 1, '#2c3468');
    }
  });

/** Columns that a low sun reaches beside the canopy, however far away a train still is. */
const NEXT_TO_CANOPY = 56;

/** Over the paving, before anybody stands on it. */
export function sunOnPlatform(): void {
  if (!WSTB.plat || !SUN.on || env.weather === 'rain') return;
  const low = lowSun();
  const sun = Math.max(SUN.k, low);
  if (sun < 0.1) return;
  const [, top, , h] = WSTB.plat;
  const shade = env.snow ? SHADE.snow : SHADE.stone;
  const alpha = (0.2 + 0.16 * low) * sun;
  // The lower the sun, the farther they reach.
  const rows = 5 + Math.round(2 * h * low);
  const bays = SLAY.items.filter(({ id }) => id === 'roof');
  const [left, right] = [bays[0].x, bays.at(-1)!.x + bays.at(-1)!.w];
  const train = TRW.x + TRW.len;
  if (low) {
    // It reaches the paving between where trains stop and the canopy, and past the canopy below the great tree.
    const [gold, most] = [env.snow ? SUNLIT.snow : SUNLIT.stone, Math.min(0.42, 0.9 * low)];
    const from = TRW.kind ? clamp(train, left - NEXT_TO_CANOPY, left - 30) : left - NEXT_TO_CANOPY;
    fallen(from, left, h, gold, most);
    fallen(right, SLAY.tree + 60, h, gold, most);
  }
  if (TRW.kind) fallen(TRW.x, Math.min(train, left), rows, shade, alpha);
  fallen(left, right, rows, shade, alpha);
  for (const X of SLAY.lamps) fallen(X + 4, X + 7, h, shade, alpha * low);
  const leaves = env.snow ? 0 : SUN.k * (1 - low);
  if (leaves > 0.1) for (const X of [SLAY.tree, left - 26]) layDots(leafShade(), X - 52, top + 3, 0.44 * leaves);
  buf.touch();
}
