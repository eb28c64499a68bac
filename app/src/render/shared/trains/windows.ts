// What is to be seen on and behind the own train's windows: the marks of its journeys, who sits inside, and rain running down the glass.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Surface } from '../../../art/surface';
import { ownDetail } from '../../../art/trains/detail';
import { WXS } from '../../weather/state';
import { famousPassenger } from './famous';
import { overgrown, ownLayout, type TrainLike, upMap } from './layout';
import type { Car } from './own';

export const HAIR = ['#2a2226', '#4a3428', '#6a4a30', '#c8c0b0', '#3a2a40'];
export const CLOTHES = ['#4a6a9a', '#c8504a', '#5a8a5a', '#d8c8a0', '#8a6aa8', '#e8a040'];
/** Against the light: the window's shine over it makes it paler. */
export const FACE = '#a86a44';
/** The same behind unlit glass. */
export const SHADED_FACE = '#9aa0a8';
export const SHADED = CLOTHES.map((colour) => mix(colour, '#3a4a5a', 0.4));

/** Middles of the windows at which somebody sits, for the bubble of a passenger who speaks on a ride; filled while `on`. */
export const PAXW = { on: false, n: 0, x: [] as number[], y: [] as number[] };
const MOST_HEADS = 40;

const level = (v: number | undefined) => Math.round(3 * Math.max(0, Math.min(1, v ?? 0)));
const mudOf = (clean: number) => (clean < 0.3 ? 3 : clean < 0.5 ? 2 : clean < 0.65 ? 1 : 0);

/** Tells apart how its journeys have marked it. */
export const marksOf = (train: TrainLike): number =>
  (level(train?.scratches) * 4 + level(train?.dents)) * 4 + mudOf(train?.clean ?? 0.85);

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

/** Passengers aboard: as many as the trip has, else as many as such a train usually carries. */
function aboard({ train, look }: Car): number {
  if (train?.pax !== undefined && train.pax !== null) return train.pax;
  return 2 + (((look.tier ?? 0) * 3 + (train?.cars?.length ?? 2)) % 4);
}

function head({ ctx }: Car, x: number, y: number, hair: string, lit: boolean, left: boolean): void {
  R(ctx, x, y, 3, 3, lit ? FACE : SHADED_FACE);
  R(ctx, x, y - 1, 3, 1, hair);
  P(ctx, left ? x : x + 2, y, hair);
}

function passenger(c: Car, w: number, h: number): void {
  const { ctx, i, x, y, meta, look, drawing } = c;
  const [wx, wy, ww, wh] = meta.windows[w];
  const slot = 4 * i + w;
  const hx = x + wx + 1 + (Math.floor(97 * h) % Math.max(1, ww - 4));
  if (PAXW.on && PAXW.n < MOST_HEADS) {
    PAXW.x[PAXW.n] = x + wx + (ww >> 1);
    PAXW.y[PAXW.n++] = wy;
  }
  const nods = (1.3 * drawing.t + slot) % 4 < 0.3 ? 1 : 0;
  const hy = y + wy + wh - 5 + nods;
  const before = ctx.globalAlpha;
  if (!look.lit) ctx.globalAlpha = 0.85 * before;
  R(ctx, hx - 1, hy + 3, 5, 3 - nods, (look.lit ? CLOTHES : SHADED)[Math.floor(71 * h) % 6]);
  head(c, hx, hy, HAIR[Math.floor(53 * h) % 5], look.lit, (0.4 * drawing.t + slot) % 6 >= 3);
  if (ww > 12 && h < 0.3) head(c, hx + 6, hy + 1, HAIR[Math.floor(13 * h) % 5], look.lit, true);
  ctx.globalAlpha = before;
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

/** How late a window's seat is taken, from 0 to 1. */
const taken = (i: number, w: number) => hash(7.3 * i + 1.9 * w);

/** The share of the seats that are taken. Even one who rides alone is seen, next to the engine. */
function occupied(c: Car): number {
  const riders = aboard(c);
  const share = Math.min(0.92, riders / Math.max(4, 3 * (ownLayout(c.train).list.length - 1)));
  if (!riders || !c.foremost) return share;
  let first = 1;
  for (let w = 0; w < c.meta.windows.length; w++) first = Math.min(first, taken(c.i, w));
  return Math.max(share, first);
}

export function windowLife(c: Car): void {
  const { kind, i, meta, train } = c;
  if (!meta.windows.length || kind === 'cargo') return;
  if (kind !== 'loco' && !overgrown(train)) {
    const share = occupied(c);
    for (let w = 0; w < meta.windows.length; w++) {
      if (famousPassenger(c, w)) continue;
      const h = taken(i, w);
      if (h <= share) passenger(c, w, h);
    }
  }
  if (WXS.rainK > 0.1) rainOnGlass(c);
}
