// What the weather and the sun of the day lay over the station's still picture: mist in the valley, and on the platform the shadows of
// train and canopy, and the sun beside them. It all rests with the backdrop (layers/resting.ts).
import { type Colour, clamp, mix3, round } from '../../../art/kit';
import { mixRow, opaque, shownPart, veilOf } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { canopy, SLAY } from '../../shared/station/layout';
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
  const damp = WXS.sunny ? 0 : clamp(1.8 * WXS.rainK, 0, 1) * (1 - env.dark);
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
const SHADE = { snow: '#4a62c8', stone: '#40386c' };
const SUNLIT = { snow: '#ffd2bc', stone: '#ffca78' };

/** Steps in which the edge of a shadow thins out, and by how much it is wider on each row away from what throws it. */
const EDGE_STEPS = 4;
const BLUR = 0.35;

/** A shadow that falls over the platform, away from the sun and towards the viewer; `soft` columns of it are its edge. */
function fallen(x0: number, x1: number, rows: number, colour: Colour, alpha: number, soft = 2): void {
  const [, top, , h] = WSTB.plat!;
  const aside = SUN.dir * Math.min(1.3, SUN.len);
  const step = 1 - (1 - alpha) ** (1 / EDGE_STEPS);
  const last = Math.min(rows, h);
  for (let r = 0; r < last; r++) {
    // It ends softly, too.
    const share = Math.min(1, (last - r) / 3);
    for (let k = 0; k < EDGE_STEPS; k++) {
      const out = (k / (EDGE_STEPS - 1) - 0.5) * (soft + BLUR * r);
      mixPart(top + r, x0 + aside * r - out, x1 + aside * r + out, colour, step * (rows < h ? share : 1));
    }
  }
}

/** Columns over which a low sun's light thins out towards the canopy's shadow. */
const THINS_OUT = 30;

/** Houses on the platform, whose shadow lies at their feet. */
const HOUSES = new Set(['ticket_office', 'waiting_room']);
const FOOT = 7;
/** How much of a high sun lies on the paving, and from which row on: the guide strip has its own colour. */
const NOON = { colour: '#fff0c4', most: 0.1, from: 4 };

/** Over the paving, before anybody stands on it. */
export function sunOnPlatform(): void {
  const { low } = SUN;
  const sun = Math.max(SUN.shade, low);
  if (!WSTB.plat || sun < 0.1) return;
  const [x0, top, w, h] = WSTB.plat;
  const shade = env.snow ? SHADE.snow : SHADE.stone;
  const alpha = (0.24 + 0.04 * low) * sun;
  // The lower the sun, the farther they reach.
  const rows = 9 + Math.round(2 * h * low);
  const { left, right } = canopy();
  const [tail, head] = TRW.kind ? [TRW.x, TRW.x + TRW.len] : [right, left];
  if (!env.snow && !low) {
    for (let r = NOON.from; r < h; r++) {
      mixPart(top + r, x0, x0 + w, NOON.colour, NOON.most * sun * Math.min(1, (r - NOON.from + 1) / 5));
    }
  }
  if (low) {
    const [gold, most] = [env.snow ? SUNLIT.snow : SUNLIT.stone, Math.min(0.36, 0.8 * low)];
    fallen(x0, Math.min(left, tail), h, gold, most, THINS_OUT);
    fallen(Math.max(right, head), x0 + w, h, gold, most, THINS_OUT);
  }
  if (tail < left) fallen(tail, Math.min(head, left), rows, shade, alpha);
  if (head > right) fallen(Math.max(tail, right), head, rows, shade, alpha);
  fallen(left, right, rows, shade, alpha);
  for (const it of SLAY.items) if (HOUSES.has(it.id)) fallen(it.x - 2, it.x + it.w + 2, FOOT, shade, alpha);
  for (const X of SLAY.lamps) fallen(X + 4, X + 7, h, shade, alpha * low);
  buf.touch();
}
