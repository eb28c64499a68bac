// What is to be seen on and behind the own train's windows: the marks of its journeys, who sits inside (riders.ts), and rain running down the glass.
import { hash } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Surface } from '../../../art/surface';
import { ownDetail } from '../../../art/trains/detail';
import { WXS } from '../../weather/state';
import { famousPassenger } from './famous';
import { overgrown, type TrainLike, upMap } from './layout';
import type { Car } from './own';
import { riders } from './riders';

const level = (v: number | undefined) => Math.round(3 * Math.max(0, Math.min(1, v ?? 0)));
const mudOf = (clean: number) => (clean < 0.3 ? 3 : clean < 0.5 ? 2 : clean < 0.65 ? 1 : 0);

/** Tells apart how its journeys have marked it, and what it has been fitted with. */
export const marksOf = (train: TrainLike): number =>
  (((train?.upgrades?.length ?? 0) * 4 + level(train?.scratches)) * 4 + level(train?.dents)) * 4 +
  mudOf(train?.clean ?? 0.85);

/** The overlay last drawn on each place of the train, and what it was painted for. */
interface Overlay {
  stamp: number;
  kind: string;
  paint: unknown;
  up: unknown;
  sprite: Surface;
}
const overlays: Overlay[] = [];
const marks = { sc: 0, dn: 0, mud: 0, up: null as ReturnType<typeof upMap>, lit: false, paint: '' as string | null };

/** The carriage's marks and the signs of its upgrades, or null when it bears none. */
export function wearOverlay({ train, kind, i, look }: Car): Surface | null {
  marks.sc = level(train?.scratches);
  marks.dn = level(train?.dents);
  marks.mud = mudOf(train?.clean ?? 0.85);
  marks.up = upMap(train);
  marks.lit = look.lit;
  marks.paint = look.paint;
  const { sc, dn, mud, up, lit, paint } = marks;
  if (!(sc || dn || mud || up || look.tier !== null)) return null;
  const stamp = ((((look.tier ?? 7) * 4 + sc) * 4 + dn) * 4 + mud) * 2 + (lit ? 1 : 0);
  let known = overlays[i];
  if (!known || known.stamp !== stamp || known.kind !== kind || known.paint !== paint || known.up !== up) {
    known = { stamp, kind, paint, up, sprite: ownDetail(kind, look.tier, marks) };
    overlays[i] = known;
  }
  return known.sprite;
}

function rainOnGlass({ ctx, i, x, y, meta, drawing }: Car): void {
  ctx.globalAlpha = 0.55 * WXS.rainK;
  for (let w = 0; w < meta.windows.length; w++) {
    const [wx, wy, ww, wh] = meta.windows[w];
    for (let d = 0; d < 2; d++) {
      const h = hash(3.1 * i + 5.7 * w + d);
      const row = Math.floor(((2 + 4 * h) * drawing.t + 10 * h) % wh);
      R(ctx, x + wx + (Math.floor(31 * h) % ww), y + wy + row, 1, Math.min(d + 1, wh - row), '#e8f2ff');
    }
  }
  ctx.globalAlpha = 1;
}

export function windowLife(c: Car): void {
  const { kind, meta, train } = c;
  if (!meta.windows.length || kind === 'cargo') return;
  if (kind !== 'loco' && !overgrown(train)) {
    riders(c);
    famousPassenger(c);
  }
  if (WXS.rainK > 0.1) rainOnGlass(c);
}
