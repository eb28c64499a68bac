// The strip's measures: how large a world pixel is, which rectangles answer a tap, where tall places lie in the wide scene, and
// the depth band on which figures stand. The painter of a wide scene writes `WM` and the band; the frame empties the hit list.
import { clamp } from '../../art/kit';
import { CONFIG } from '../../core/config';
import { H, inWide, W } from '../surface';

const half = (v: number) => Math.floor(v + 0.5);

export const WIDE = {
  /** The strip in page pixels and in device pixels. */
  cw: 960,
  ch: 200,
  dpr: 1,
  bw: 960,
  bh: 200,
  /** Page pixels, and whole device pixels, for a world pixel at zoom 1. */
  sc: 2,
  k0: 2,
  /** World height, and world pixels across the strip at zoom 1. */
  ih: 100,
  iw: 480,
  /** Horizon row and height of the sky band; the scene's sky writes them. */
  hor: 60,
  skyH: 60,
};

/** A taller strip shows more world, never a larger one. */
export function wideMetrics(cw: number, ch: number): void {
  const dpr = globalThis.devicePixelRatio || 1;
  WIDE.cw = cw;
  WIDE.ch = ch;
  WIDE.dpr = dpr;
  WIDE.sc = Math.max(1, Number(CONFIG.WIDE.basePx) || 2);
  WIDE.bw = Math.max(1, half(cw * dpr));
  WIDE.bh = Math.max(1, half(ch * dpr));
  WIDE.k0 = Math.max(1, half(WIDE.sc * dpr));
  WIDE.ih = Math.max(24, Math.ceil(WIDE.bh / WIDE.k0));
  WIDE.iw = Math.ceil(WIDE.bw / WIDE.k0);
}

export interface HitRect {
  kind: string;
  id: string | number;
  x: number;
  y: number;
  w: number;
  h: number;
}
/** What can be tapped in the last wide frame: the first `hitCount` slots, later ones on top. Slots are reused. */
export const HITS: HitRect[] = [];
export let hitCount = 0;
export const clearHits = () => {
  hitCount = 0;
};
/** The first `n` of the last frame hold for this one too. */
export const keepHits = (n: number) => {
  hitCount = n;
};

/** Records a tappable rectangle in world pixels; painters that are shared with the tall view record nothing there. */
export function hitAdd(kind: string, id: string | number, x: number, y: number, w: number, h: number): void {
  if (!inWide) return;
  let slot = HITS[hitCount];
  if (!slot) {
    slot = { kind, id, x, y, w, h };
    HITS.push(slot);
  }
  hitCount++;
  slot.kind = kind;
  slot.id = id;
  slot.x = x;
  slot.y = y;
  slot.w = w;
  slot.h = h;
}

/** Exchanges left and right of those recorded since there were `from`: their picture has been mirrored. */
export function turnHits(from: number): void {
  for (let i = from; i < hitCount; i++) HITS[i].x = W - HITS[i].x - HITS[i].w;
}

/**
 * How the tall scene's columns (0..180 over `aw` from `ax0`) and feet rows (`ty0`..`ty1` onto `f0`..`f1`) lie in this scene; `poles` is
 * the top row of those that carry its wires.
 */
export const WM = { sc: 'station', ax0: 10, aw: 160, f0: 80, f1: 92, ty0: 164, ty1: 186, poles: 1 };

export const mapX = (x: number) => WM.ax0 + (x / 180) * WM.aw;
export const unmapX = (x: number) => ((x - WM.ax0) / WM.aw) * 180;
export const mapY = (y: number) => half(WM.f0 + clamp((y - WM.ty0) / (WM.ty1 - WM.ty0), 0, 1) * (WM.f1 - WM.f0));

const point: [number, number] = [0, 0];
/** A particle burst's tall point in the strip: what happens high above the floor stays above it. Read the answer at once. */
export function fxMap(x: number, y: number): readonly [number, number] {
  point[0] = mapX(x);
  point[1] = y >= WM.ty0 - 20 ? mapY(y) : mapY(WM.ty0) - Math.min(30, (WM.ty0 - y) * 0.35);
  return point;
}

/** The ground on which figures stand: depth 0 on the near row, 1 on the far row. */
export const DEP = { near: 0, far: 0, rows: 3 };

function depthRows(h: number): number {
  for (const [below, rows] of CONFIG.WIDE.rows) if (h < below) return rows;
  return 4;
}
export function depthSet(near: number, far: number): void {
  DEP.near = near;
  DEP.far = far;
  DEP.rows = depthRows(H);
}
/** Feet row of a depth, and the depth of a feet row. */
export const zY = (z: number) => half(DEP.near - clamp(z, 0, 1) * (DEP.near - DEP.far));
export const yZ = (y: number) => (DEP.near === DEP.far ? 0.5 : clamp((DEP.near - y) / (DEP.near - DEP.far), 0, 1));
/** Drawing scale of a depth, in sixteenths. */
export const zS = (z: number) => half((1 - CONFIG.WIDE.zScale * clamp(z, 0, 1)) * 16) / 16;
/** Depth of row i of n. */
export const rowZ = (i: number, n: number) => (n <= 1 ? 0.35 : i / (n - 1));
