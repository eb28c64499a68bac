// The stalls of a town's street in the full window: booths, and in cities and villages between them shops' goods on a stand.
import { get, hash } from '../../../art/kit';
import { stall } from '../../../art/market';
import { R } from '../../../art/pixels';
import type { TownView } from '../../../core/records/view';
import { addDots, layDots } from '../../layers/onto-frame';
import { flushWx } from '../../light/moving-layer';
import { Wx } from '../../surface';
import { rainThere } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { shineAt } from '../pieces';
import { litStall } from '../wide/stall-lights';
import { stallDisp } from '../wide/stalls';
import { townLit } from '../wide/town';
import { isBooth, stallXs } from './slots';

/** The first row of a booth. */
const TOP = 196;
/** A booth's lamp hangs under its roof: over the keeper and his goods. */
const LAMP = { x: 20, y: 214, r: 17 };

/** The light of a booth as wet paving draws it out towards the viewer. */
const inWetPaving = () =>
  get('booth-in-paving', 32, 30, (ctx) => {
    for (let y = 0; y < 30; y++) {
      for (let x = 0; x < 32; x += 4) {
        if (hash(1.9 * y + 7.3 * x) < 0.3) continue;
        ctx.globalAlpha = 0.55 * (1 - y / 30) * (1 - Math.abs(x - 14) / 22);
        R(ctx, x, y, 4, 1, '#ffb060');
      }
    }
  });

export function showStalls(place: string, stalls: TownView['stalls'], t: number): void {
  if (!stalls) return;
  const xs = stallXs(stalls.length);
  xs.forEach((x, i) => {
    const { kind } = stalls[i];
    if (isBooth(place, i)) {
      Wx.drawImage(stall(kind, place, i), x, TOP);
      return;
    }
    const display = stallDisp(kind ?? 'food', place, i);
    Wx.drawImage(display, x + 20 - Math.round(display.width / 2), 242 - display.height);
  });
  const lit = townLit();
  if (lit === 0) return;
  // Whoever passes walks before the light, not in it.
  flushWx();
  xs.forEach((x, i) => {
    const { kind } = stalls[i];
    if (!isBooth(place, i)) {
      const display = stallDisp(kind ?? 'food', place, i);
      const left = x + 20 - Math.round(display.width / 2);
      layDots(litStall(display, false), left, 242 - display.height, 0.9 * lit);
      return;
    }
    layDots(litStall(stall(kind, place, i), true), x, TOP, 0.9 * lit);
    const strength = lit * (0.3 + 0.04 * Math.sin(2.3 * t + i));
    shineAt(x + LAMP.x, LAMP.y, LAMP.r, '#ffb860', 4, strength);
    if (WXS.rainK > 0.02) addDots(inWetPaving(), x + 4, 239, 0.8 * lit * rainThere());
  });
}
