// The renderer's one home of frame state: the page canvas, the frame buffers, their size and scale. Everything here is a live
// binding that only this file assigns. Whoever draws reads W, H and the contexts afresh at each use: during a wide frame they
// are the strip's. What a frame looks like is the matter of tall/frame.ts and strip/frame.ts.
import { contextOf, type PageCanvas, type PageCtx } from '../art/canvas';
import { type Ctx, Surface } from '../art/surface';
import { CONFIG } from '../core/config';

/** The portrait scene's own size; the frame's size is `W` × `H`. */
export const TALL_W = CONFIG.W || 180;
export const TALL_H = CONFIG.H || 320;

/** The visible canvas, for place and style, and the context that draws on it; null until the page hands them over. Texts, bubbles and dimming are drawn here. */
export let page: PageCanvas | null = null;
export let screen: PageCtx | null = null;

/** Size of the current frame in world pixels. */
export let W = TALL_W;
export let H = TALL_H;
/** Device pixels per world pixel. */
export let S = 1;

interface Buffers {
  /** The frame: every scene is composed here. */
  buf: Surface;
  /** The dynamic layer: drawn in daylight colours, then lit and laid onto the frame by `flushWx`. */
  wc: Surface;
  /** Scratch for masks and outlines. */
  mc: Surface;
  /** Scratch for figures that stand before a train. */
  ac: Surface;
}
const make = (w: number, h: number): Buffers => ({
  buf: new Surface(w, h),
  wc: new Surface(w, h),
  mc: new Surface(w, h),
  ac: new Surface(w, h),
});

const tall = make(TALL_W, TALL_H);
/** The strip's buffers, remade only when the world's size changes. */
let wide: Buffers | null = null;

export let buf: Surface = tall.buf;
export let wc: Surface = tall.wc;
let mc: Surface = tall.mc;
export let ac: Surface = tall.ac;
/** The buffers' contexts. */
export let B: Ctx = buf.getContext();
export let Wx: Ctx = wc.getContext();
export let Ax: Ctx = ac.getContext();

/** A wide frame is being drawn. */
export let inWide = false;

function use(buffers: Buffers): void {
  ({ buf, wc, mc, ac } = buffers);
  W = buf.width;
  H = buf.height;
  B = buf.getContext();
  Wx = wc.getContext();
  Ax = ac.getContext();
}

/** Points the frame's size and buffers at a wide world of this size, until `leaveWide`. */
export function enterWide(w: number, h: number): void {
  if (wide?.buf.width !== w || wide.buf.height !== h) wide = make(w, h);
  use(wide);
  inWide = true;
}

/** Back to the portrait scene's buffers; harmless when they are in use already. */
export function leaveWide(): void {
  if (!inWide) return;
  use(tall);
  inWide = false;
}

let spare: Buffers | null = null;

/**
 * Composes a portrait scene on buffers of its own, so that the last frame's picture stays whole. Between frames only. One of another width has
 * buffers that nobody keeps.
 */
export function onSpareBuffers<T>(compose: () => T, width = TALL_W): T {
  const held: Buffers = { buf, wc, mc, ac };
  spare ??= make(TALL_W, TALL_H);
  use(width === TALL_W ? spare : make(width, TALL_H));
  try {
    return compose();
  } finally {
    use(held);
  }
}

/** The last wide world's picture: what wide photos are taken from. */
export const lastWide = (): Surface | null => wide?.buf ?? null;

export function bindPage(canvas: PageCanvas, drawing: OffscreenCanvas): void {
  page = canvas;
  // The frame covers the whole canvas, so the page need not blend it.
  screen = contextOf(drawing, { alpha: false });
  canvas.style.imageRendering = 'pixelated';
}

export function setScale(devicePixels: number): void {
  S = devicePixels;
}
