// A chunk while it is painted: the drawing context and the lists in places along the line, and the colours that belong to it.
import { hash, hash2, mk } from '../kit';
import type { Ctx } from '../surface';
import { floor, lt, max, min, round } from './brush';
import { type LandPalette, pal } from './palette';
import { type Region, region } from './regions';
import type { ChunkRequest, LandChunk } from './types';

export interface Stretch
  extends Pick<LandChunk, 'lights' | 'roofs' | 'dyn' | 'sights' | 'ox' | 'w' | 'h' | 'hz' | 'segW'> {
  x: Ctx;
  /** The water's own picture; made at the first water. */
  wx: Ctx | null;
  chunk: LandChunk;
  season: string;
  sp: LandPalette;
  region: string;
  land: Region;
  /** The kind of land at a place. */
  kindAt(X: number): string;
  sight: ChunkRequest['sight'];
  /** The first and the last column of each pond that was dug for a sight. */
  ponds: [from: number, to: number][];
  /** What rises in the midst of the fields: its columns, its lowest row and the row above its top. */
  stands: [from: number, to: number, foot: number, top: number][];
}

export function newStretch(request: ChunkRequest): Stretch {
  const { k, w, h, hz = 0, seg, segW, season } = request;
  const chunk: LandChunk = {
    c: mk(w, h),
    wm: null,
    lights: [],
    roofs: [],
    dyn: [],
    sights: [],
    w,
    h,
    ox: k * w,
    seg,
    segW,
    hz,
    t: null,
    tk: '',
  };
  const x = chunk.c.getContext();
  x.translate(-chunk.ox, 0);
  // Asked for every column, and the owner's answer may cost more than a look into a list.
  const kinds = new Map<number, string>();
  return {
    ...chunk,
    x,
    wx: null,
    chunk,
    season,
    sp: pal(season),
    region: request.region,
    land: region(request.region),
    sight: request.sight,
    ponds: [],
    stands: [],
    kindAt(X) {
      const s = Math.floor(X / segW);
      let kind = kinds.get(s);
      if (kind === undefined) {
        kind = seg(s);
        kinds.set(s, kind);
      }
      return kind;
    },
  };
}

/** Puts the finished chunk into its own columns. */
export function finish({ x, wx, chunk }: Stretch): LandChunk {
  x.setTransform(1, 0, 0, 1, 0, 0);
  wx?.setTransform(1, 0, 0, 1, 0, 0);
  for (const light of chunk.lights) light[0] -= chunk.ox;
  for (const roof of chunk.roofs) roof[0] -= chunk.ox;
  chunk.sights = chunk.sights.map(([picture, X, ...rest]) => [picture, X - chunk.ox, ...rest] as const);
  return chunk;
}

/**
 * Water is a hole in the land with its own colour behind it, which the ride fills with sky, night and shimmer. What is painted over
 * it later stands in the water.
 */
export function water(L: Stretch, X: number, Y: number, w: number, h: number, colour: string): void {
  const { chunk } = L;
  if (!L.wx) {
    chunk.wm = mk(L.w, L.h);
    L.wx = chunk.wm.getContext();
    L.wx.translate(-L.ox, 0);
  }
  if (!(w > 0 && h > 0)) return;
  L.x.clearRect(round(X), round(Y), round(w), round(h));
  L.wx.fillStyle = colour;
  L.wx.fillRect(X, Y, w, h);
  const top = max(0, round(Y));
  const bottom = min(L.h - 1, round(Y + h) - 1);
  if (chunk.wy0 === undefined || top < chunk.wy0) chunk.wy0 = top;
  if (chunk.wy1 === undefined || bottom > chunk.wy1) chunk.wy1 = bottom;
}

export const waterPix = (L: Stretch, X: number, Y: number, colour: string): void => water(L, X, Y, 1, 1, colour);

/** A column of a river's or a lake's surface: short ripples lie on it. */
export function rippled(L: Stretch, X: number, Y: number, h: number, colour: string): void {
  water(L, X, Y, 1, h, colour);
  const light = lt(colour, 0.14);
  for (let y = Y; y < Y + h; y++) {
    if (hash2(floor((X + 9 * hash(1.7 * y)) / 6), y) < 0.07) waterPix(L, X, y, light);
  }
}
