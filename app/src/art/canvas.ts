// Where software surfaces meet the browser: real canvases whose contexts also take surfaces, each uploaded once.
import { type Ctx, onForeignPicture, type PixelData, Surface } from './surface';

/** A page context that also copies from software surfaces. It has the browser's gradients, texts and filters as well. */
export type PageCtx = Omit<CanvasRenderingContext2D, 'drawImage' | 'putImageData' | 'getImageData' | 'clip'> & Ctx;
export type PageCanvas = HTMLCanvasElement;

interface Upload {
  version: number;
  canvas: HTMLCanvasElement;
}
const uploads = new WeakMap<Surface, Upload>();

/** The canvas that shows a surface; uploaded anew only when the surface has changed. */
export function canvasOf(surface: Surface): HTMLCanvasElement {
  let up = uploads.get(surface);
  if (up?.version === surface.version) return up.canvas;
  if (!up) {
    const canvas = document.createElement('canvas');
    canvas.width = surface.width;
    canvas.height = surface.height;
    up = { version: -1, canvas };
    uploads.set(surface, up);
  }
  const { data } = surface.getContext().getImageData(0, 0, surface.width, surface.height);
  up.canvas.getContext('2d')!.putImageData(new ImageData(data as ImageDataArray, surface.width), 0, 0);
  up.version = surface.version;
  return up.canvas;
}

/** The 2D context of a page canvas, with square pixels and able to copy from surfaces. */
export function contextOf(
  canvas: HTMLCanvasElement | OffscreenCanvas,
  options?: CanvasRenderingContext2DSettings,
): PageCtx {
  const ctx = (canvas as HTMLCanvasElement).getContext('2d', options)! as unknown as PageCtx;
  ctx.imageSmoothingEnabled = false;
  if (Object.hasOwn(ctx, 'drawImage')) return ctx;
  // Canvases on and off the page have contexts of two kinds.
  const own = Object.getPrototypeOf(ctx) as CanvasRenderingContext2D;
  const native = own.drawImage as (...args: unknown[]) => void;
  const put = own.putImageData as (data: ImageData, x: number, y: number) => void;
  ctx.drawImage = function (this: PageCtx, image: unknown, ...at: number[]) {
    native.call(this, image instanceof Surface ? canvasOf(image) : image, ...at);
  } as PageCtx['drawImage'];
  ctx.putImageData = function (this: PageCtx, data: PixelData, x: number, y: number) {
    const image = data instanceof ImageData ? data : new ImageData(data.data as ImageDataArray, data.width);
    put.call(this as unknown as CanvasRenderingContext2D, image, x, y);
  };
  return ctx;
}

/** A new canvas off the page, for composing whole frames. Its context is made here, and only the first options count. */
export function makeCanvas(w: number, h: number, options?: CanvasRenderingContext2DSettings): PageCanvas {
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.trunc(w) || 1);
  canvas.height = Math.max(1, Math.trunc(h) || 1);
  contextOf(canvas, options);
  return canvas;
}

onForeignPicture((image) => {
  const { width, height } = image as HTMLCanvasElement;
  const surface = new Surface(width, height);
  const reader = document.createElement('canvas');
  [reader.width, reader.height] = [width, height];
  const ctx = reader.getContext('2d', { willReadFrequently: true })!;
  ctx.drawImage(image, 0, 0);
  surface.getContext().putImageData(ctx.getImageData(0, 0, width, height), 0, 0);
  return surface;
});
