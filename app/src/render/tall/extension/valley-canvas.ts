// The valley beside the scene on a small canvas of its own, which the browser enlarges: drawn enlarged onto the large one, every picture of
// falling rain would cost as much as the whole scene. What is laid over the surroundings is laid over it, too.
import { contextOf, makeCanvas, type PageCtx } from '../../../art/canvas';
import type { Surface } from '../../../art/surface';
import { putColumns } from '../../page/present';
import { TALL_W } from '../../surface';

let ctx: PageCtx | null = null;
const put = { place: '', shown: false };

/** Device pixels in the window's box: the left upper corner, and the size of one of the picture's. */
export interface ValleyPlace {
  left: number;
  top: number;
  q: number;
  /** Columns that come before the scene's first. */
  before: number;
  /** Page pixels between the window's upper edge and the box. */
  above: number;
}

function ensure(picture: Surface, scene: Element): PageCtx {
  if (!ctx) {
    const canvas = makeCanvas(picture.width, picture.height, { alpha: false });
    canvas.id = 'gameValley';
    canvas.setAttribute('aria-hidden', 'true');
    // Touches go on to the canvas beneath it.
    canvas.style.cssText = 'position:fixed;image-rendering:pixelated;pointer-events:none';
    scene.parentNode?.insertBefore(canvas, scene);
    ctx = contextOf(canvas);
  }
  const { canvas } = ctx;
  if (canvas.width !== picture.width) canvas.width = picture.width;
  if (canvas.height !== picture.height) canvas.height = picture.height;
  return ctx;
}

/** Shows the picture beneath the scene, and `over` it whatever lies over all surroundings. */
export function showValley(picture: Surface, scene: Element, at: ValleyPlace, over: (x: PageCtx) => void): void {
  const x = ensure(picture, scene);
  const { style } = x.canvas as HTMLCanvasElement;
  const place = `${at.left}|${at.top}|${at.q}|${at.above}|${picture.width}|${devicePixelRatio}`;
  if (put.place !== place) {
    put.place = place;
    const dpr = devicePixelRatio || 1;
    style.left = `${at.left / dpr}px`;
    style.top = `${at.above + at.top / dpr}px`;
    style.width = `${(picture.width * at.q) / dpr}px`;
    style.height = `${(picture.height * at.q) / dpr}px`;
  }
  if (!put.shown) style.display = 'block';
  put.shown = true;
  // The scene hides the rest.
  putColumns(x, picture, 0, at.before);
  putColumns(x, picture, at.before + TALL_W, picture.width - at.before - TALL_W);
  over(x);
}

export function hideValley(): void {
  if (ctx && put.shown) (ctx.canvas as HTMLCanvasElement).style.display = 'none';
  put.shown = false;
}
