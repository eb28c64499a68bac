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
/** The column at which the portrait scene begins; 0 but in a picture of the land beside it, too. */
export let sceneFrom = 0;

function use(buffers: Buffers, from = 0): void {
  ({ buf, wc, mc, ac } = buffers);
  sceneFrom = from;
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

function composeOn<T>(buffers: Buffers, from: number, compose: () => T): T {
  const held: Buffers = { buf, wc, mc, ac };
  const heldFrom = sceneFrom;
  use(buffers, from);
  try {
    return compose();
  } finally {
    use(held, heldFrom);
  }
}

let spare: Buffers | null = null;

/** Composes a portrait scene on buffers of its own, so that the last frame's picture stays whole. Between frames only. */
export function onSpareBuffers<T>(compose: () => T): T {
  spare ??= make(TALL_W, TALL_H);
  return composeOn(spare, 0, compose);
}

let wider: Buffers | null = null;

/** Composes the land that goes on beside the portrait scene: `before` of the picture's columns come before the scene's first. */
export function besideScene<T>(width: number, before: number, compose: () => T): T {
  if (wider?.buf.width !== width) wider = make(width, TALL_H);
  return composeOn(wider, before, compose);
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
