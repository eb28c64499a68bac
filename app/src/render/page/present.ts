// Brings a finished picture to the page canvas. Measured in processor time of the whole browser: handing over the small picture
// and letting one scaled copy enlarge it costs no more than any other way, while enlarging it here, pixel by pixel, costs more.
import { contextOf, makeCanvas, type PageCanvas, type PageCtx } from '../../art/canvas';
import type { Surface } from '../../art/surface';
import { screen } from '../surface';

interface Stage {
  canvas: PageCanvas;
  ctx: PageCtx;
  /** The surface's own pixels: a frame is opaque, so they need no conversion. */
  pixels: ImageData;
}
const stages = new WeakMap<Surface, Stage>();
/** An opaque canvas is copied where any other is blended, a quarter faster. */
const OPAQUE = { alpha: false };

function stageOf(picture: Surface): Stage {
  let stage = stages.get(picture);
  if (!stage) {
    const canvas = makeCanvas(picture.width, picture.height, OPAQUE);
    const { buffer, byteOffset, byteLength } = picture.px;
    const bytes = new Uint8ClampedArray(buffer as ArrayBuffer, byteOffset, byteLength);
    const pixels = new ImageData(bytes, picture.width, picture.height);
    stage = { canvas, ctx: contextOf(canvas), pixels };
    stages.set(picture, stage);
  }
  return stage;
}

const putPixels = globalThis.CanvasRenderingContext2D?.prototype.putImageData;

/** The picture as a canvas of its own size, for whoever shows it elsewhere too. */
export function canvasFor(picture: Surface): PageCanvas {
  const { canvas, ctx, pixels } = stageOf(picture);
  putPixels.call(ctx, pixels, 0, 0, 0, 0, picture.width, picture.height);
  return canvas;
}

/** Puts columns of a picture, from the given one on, onto a canvas that is as wide as they are; rows above `fromRow` stay as they were. */
export function putColumns(ctx: PageCtx, picture: Surface, from: number, fromRow = 0): void {
  const { width } = ctx.canvas;
  // A canvas that was handed over has a context of another kind.
  const put: typeof putPixels = Object.getPrototypeOf(ctx).putImageData;
  put.call(
    ctx as unknown as CanvasRenderingContext2D,
    stageOf(picture).pixels,
    -from,
    0,
    from,
    fromRow,
    width,
    picture.height - fromRow,
  );
}

/**
 * Shows a picture enlarged by `k`, its top left corner at (-ox, -oy) device pixels. The page context keeps this transform, so
 * that overlays can be drawn in the picture's own pixels.
 */
export function present(picture: Surface, k: number, ox = 0, oy = 0): void {
  if (!screen) return;
  const { canvas, ctx, pixels } = stageOf(picture);
  const { width, height } = screen.canvas;
  const x0 = Math.max(0, Math.floor(ox / k));
  const y0 = Math.max(0, Math.floor(oy / k));
  const w = Math.min(picture.width, Math.ceil((ox + width) / k)) - x0;
  const h = Math.min(picture.height, Math.ceil((oy + height) / k)) - y0;
  if (w <= 0 || h <= 0) return;
  putPixels.call(ctx, pixels, 0, 0, x0, y0, w, h);
  screen.setTransform(k, 0, 0, k, -ox, -oy);
  screen.imageSmoothingEnabled = false;
  screen.drawImage(canvas, x0, y0, w, h, x0, y0, w, h);
}

let enlarged: PageCtx | null = null;

/**
 * The same for a whole picture at a scale between two whole ones, as in a framed window: some of its pixels would come out wider than
 * others. Enlarged to the next whole scale and brought down softly, all are of one size.
 */
export function presentEvenly(picture: Surface, k: number): void {
  if (!screen) return;
  const up = Math.ceil(k - 0.05);
  if (up <= 1 || up === k) {
    present(picture, k);
    return;
  }
  const { canvas, ctx, pixels } = stageOf(picture);
  putPixels.call(ctx, pixels, 0, 0, 0, 0, picture.width, picture.height);
  const [w, h] = [picture.width * up, picture.height * up];
  if (enlarged?.canvas.width !== w || enlarged.canvas.height !== h) {
    enlarged = contextOf(makeCanvas(w, h, OPAQUE));
    enlarged.imageSmoothingEnabled = false;
  }
  enlarged.drawImage(canvas, 0, 0, w, h);
  screen.setTransform(k, 0, 0, k, 0, 0);
  screen.imageSmoothingEnabled = true;
  screen.drawImage(enlarged.canvas, 0, 0, picture.width, picture.height);
  screen.imageSmoothingEnabled = false;
}

/** Covers the whole page canvas with a colour. */
export function cover(colour: string, alpha = 1): void {
  if (!screen) return;
  screen.setTransform(1, 0, 0, 1, 0, 0);
  screen.globalAlpha = alpha;
  screen.fillStyle = colour;
  screen.fillRect(0, 0, screen.canvas.width, screen.canvas.height);
  screen.globalAlpha = 1;
}
