// Still pictures over the canvases while they change their size. The page's layout and what is drawn on the canvases reach the screen by two
// ways: without these, their last pictures of before would be seen in their new places for a moment.
import { contextOf, makeCanvas, type PageCanvas, type PageCtx } from '../../art/canvas';

/** A canvas of the page whose drawing was handed over. */
export interface HandedOver {
  /** For place, style and touches. */
  canvas: PageCanvas;
  /** Its own canvas has the picture's size. */
  drawing: PageCtx;
}

/** Once so many more frames have been drawn, the first of the new size has arrived, on a busy machine too. */
const ARRIVED = 6;

let stills: PageCanvas[] = [];
let frames = 0;

function takeAway(): void {
  for (const still of stills) still.remove();
  stills = [];
}

const PLACE = 'position:absolute;left:0;top:0;width:100%;height:100%';

function stillOf({ canvas, drawing }: HandedOver): PageCanvas {
  const drawn = drawing.canvas;
  const still = makeCanvas(drawn.width, drawn.height, { alpha: false });
  still.className = canvas.className;
  still.setAttribute('aria-hidden', 'true');
  still.style.cssText = `${PLACE};${canvas.style.cssText};pointer-events:none`;
  contextOf(still).drawImage(drawn, 0, 0);
  canvas.after(still);
  return still;
}

/** Shows what has just been drawn on these, at once and in its place. */
export function coverWithStills(canvases: readonly HandedOver[]): void {
  takeAway();
  stills = canvases.filter(({ canvas }) => canvas.style.display !== 'none').map(stillOf);
  frames = ARRIVED;
}

/** Runs after each frame of the loop. */
export function countFrame(): void {
  if (stills.length && --frames <= 0) takeAway();
}
