// A still picture over the scene while the canvas changes its size. The page's layout and the canvas's frames reach the screen by two ways:
// without this, the last frame of the old size would be seen stretched into the new one for a moment.
import { contextOf, makeCanvas, type PageCanvas } from '../../art/canvas';
import { page, screen } from '../surface';

/** Once so many more frames have been drawn, the first of the new size has arrived, on a busy machine too. */
const ARRIVED = 6;

let still: PageCanvas | null = null;
let frames = 0;

function takeAway(): void {
  still?.remove();
  still = null;
}

/** Shows what has just been drawn, at once and in its place. */
export function coverWithStill(): void {
  if (!page || !screen) return;
  const { canvas } = screen;
  if (still?.width !== canvas.width || still.height !== canvas.height) {
    takeAway();
    still = makeCanvas(canvas.width, canvas.height, { alpha: false });
    still.setAttribute('aria-hidden', 'true');
    page.after(still);
  }
  still.style.cssText = `position:absolute;left:0;top:0;width:100%;height:100%;${page.style.cssText};pointer-events:none`;
  contextOf(still).drawImage(canvas as PageCanvas, 0, 0);
  frames = ARRIVED;
}

/** Runs after each frame of the loop. */
export function countFrame(): void {
  if (still && --frames <= 0) takeAway();
}
