// The land beside the scene on two small canvases of its own, which the browser enlarges: drawn enlarged onto the large one, every picture
// of falling rain would cost as much as the whole scene. What is laid over the surroundings is laid over it, too.
import type { PageCtx } from '../../../art/canvas';
import type { Surface } from '../../../art/surface';
import type { HandedOver } from '../../page/doubles';
import { putColumns } from '../../page/present';
import { TALL_W } from '../../surface';
import { beneath } from './beneath';

/** On the left of the scene and on its right. */
let sides: HandedOver[] = [];
const put = { place: '', shown: false };

/** Device pixels in the window's box: the left upper corner, and the size of one of the picture's. */
interface Place {
  left: number;
  top: number;
  q: number;
  /** Columns that come before the scene's first. */
  before: number;
  /** Page pixels between the window's upper edge and the box. */
  above: number;
}

// Touches go on to the canvas beneath them.
const SIDE = 'image-rendering:pixelated;pointer-events:none';

function lay({ canvas: { style }, drawing }: HandedOver, from: number, width: number, height: number, at: Place): void {
  const dpr = devicePixelRatio || 1;
  drawing.canvas.width = width;
  drawing.canvas.height = height;
  style.left = `${(at.left + from * at.q) / dpr}px`;
  style.top = `${at.above + at.top / dpr}px`;
  style.width = `${(width * at.q) / dpr}px`;
  style.height = `${(height * at.q) / dpr}px`;
}

/** On a scaled screen a device pixel may stay free between scene and land. There the land shows once more, a column beneath the scene. */
function reachUnder({ px, width }: Surface, before: number): void {
  const after = before + TALL_W;
  for (let row = 0; row < px.length; row += width) {
    if (before > 0) px[row + before] = px[row + before - 1];
    if (after < width) px[row + after - 1] = px[row + after];
  }
}

/**
 * Shows what of the picture lies beside the scene, and `over` it whatever lies over all surroundings. Rows above `fromRow` haven't changed: the
 * browser enlarges only the others anew.
 */
export function showBeside(
  picture: Surface,
  scene: Element,
  at: Place,
  fromRow: number,
  over?: (x: PageCtx) => void,
): void {
  if (!sides.length) sides = [beneath(scene, SIDE), beneath(scene, SIDE)];
  const { width, height } = picture;
  const right = at.before + TALL_W - 1;
  const place = `${at.left}|${at.top}|${at.q}|${at.before}|${at.above}|${width}|${height}|${devicePixelRatio}`;
  const elsewhere = put.place !== place;
  put.place = place;
  if (elsewhere) {
    lay(sides[0], 0, at.before + 1, height, at);
    lay(sides[1], right, width - right, height, at);
  }
  if (!put.shown) for (const { canvas } of sides) canvas.style.display = 'block';
  const rows = elsewhere || !put.shown || over ? 0 : fromRow;
  put.shown = true;
  reachUnder(picture, at.before);
  sides.forEach(({ drawing }, i) => {
    putColumns(drawing, picture, i ? right : 0, rows);
    over?.(drawing);
  });
}

export function hideBeside(): void {
  if (put.shown) for (const { canvas } of sides) canvas.style.display = 'none';
  put.shown = false;
}
