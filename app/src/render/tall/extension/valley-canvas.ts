// The valley beside the scene on two small canvases of its own, which the browser enlarges: drawn enlarged onto the large one, every picture
// of falling rain would cost as much as the whole scene. What is laid over the surroundings is laid over it, too.
import { contextOf, makeCanvas, type PageCanvas, type PageCtx } from '../../../art/canvas';
import type { Surface } from '../../../art/surface';
import { putColumns } from '../../page/present';
import { TALL_W } from '../../surface';

/** One on the left of the scene and one on its right. */
let sides: PageCtx[] = [];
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

function makeSide(scene: Element): PageCtx {
  const canvas = makeCanvas(1, 1, { alpha: false });
  canvas.className = 'game-valley';
  canvas.setAttribute('aria-hidden', 'true');
  // Touches go on to the canvas beneath it.
  canvas.style.cssText = 'position:fixed;image-rendering:pixelated;pointer-events:none';
  scene.parentNode?.insertBefore(canvas, scene);
  return contextOf(canvas);
}

const styleOf = ({ canvas }: PageCtx) => (canvas as HTMLCanvasElement).style;

function lay(side: PageCtx, from: number, width: number, height: number, at: ValleyPlace): void {
  const canvas = side.canvas as PageCanvas;
  const style = styleOf(side);
  const dpr = devicePixelRatio || 1;
  // One without a column can't be put on.
  canvas.width = Math.max(1, width);
  canvas.height = height;
  style.left = `${(at.left + from * at.q) / dpr}px`;
  style.top = `${at.above + at.top / dpr}px`;
  style.width = `${(width * at.q) / dpr}px`;
  style.height = `${(height * at.q) / dpr}px`;
}

/**
 * Shows what of the picture lies beside the scene, and `over` it whatever lies over all surroundings. Rows above `fromRow` haven't changed: the
 * browser enlarges only the others anew.
 */
export function showValley(
  picture: Surface,
  scene: Element,
  at: ValleyPlace,
  fromRow: number,
  over?: (x: PageCtx) => void,
): void {
  if (!sides.length) sides = [makeSide(scene), makeSide(scene)];
  const { width, height } = picture;
  const after = at.before + TALL_W;
  const place = `${at.left}|${at.top}|${at.q}|${at.before}|${at.above}|${width}|${height}|${devicePixelRatio}`;
  const elsewhere = put.place !== place;
  put.place = place;
  if (elsewhere) {
    lay(sides[0], 0, at.before, height, at);
    lay(sides[1], after, width - after, height, at);
  }
  if (!put.shown) for (const side of sides) styleOf(side).display = 'block';
  const rows = elsewhere || !put.shown || over ? 0 : fromRow;
  put.shown = true;
  sides.forEach((side, i) => {
    putColumns(side, picture, i ? after : 0, rows);
    over?.(side);
  });
}

export function hideValley(): void {
  if (put.shown) for (const side of sides) styleOf(side).display = 'none';
  put.shown = false;
}
