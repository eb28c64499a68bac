// Doubles of the canvases for the first frames of a new size or place. What is drawn on a canvas that was handed over reaches the screen by
// a way of its own, each a little later than the page's layout: without doubles the last picture of before would be seen for a moment,
// stretched into its new place, or beside the next one.
import { contextOf, makeCanvas, type PageCanvas, type PageCtx } from '../../art/canvas';
import { page, screen } from '../surface';

/** A canvas of the page whose drawing was handed over. */
export interface HandedOver {
  /** For place, style and touches. */
  canvas: PageCanvas;
  /** Its own canvas has the picture's size. */
  drawing: PageCtx;
}

/** Those that lie beneath the scene's, the lowest first. */
export const beneathScene: HandedOver[] = [];

/** Once so many more frames have been drawn, the first of them has arrived, on a busy machine too. */
const ARRIVED = 6;

interface Double extends HandedOver {
  of: HandedOver;
}
let doubles: Double[] = [];
let frames = 0;

const PLACE = 'position:absolute;left:0;top:0;width:100%;height:100%';

/** It lies where the canvas does, and shows the same. */
function follow({ of, canvas, drawing }: Double): void {
  const drawn = of.drawing.canvas;
  if (canvas.width !== drawn.width || canvas.height !== drawn.height)
    Object.assign(canvas, { width: drawn.width, height: drawn.height });
  canvas.style.cssText = `${PLACE};${of.canvas.style.cssText};pointer-events:none`;
  drawing.drawImage(drawn, 0, 0);
}

function doubleOf(of: HandedOver): Double {
  const { width, height } = of.drawing.canvas;
  const canvas = makeCanvas(width, height, { alpha: false });
  canvas.className = of.canvas.className;
  canvas.setAttribute('aria-hidden', 'true');
  const double = { of, canvas, drawing: contextOf(canvas) };
  follow(double);
  of.canvas.after(canvas);
  return double;
}

function takeAway(): void {
  for (const { canvas } of doubles) canvas.remove();
  doubles = [];
}

/** Shows what has just been drawn on all canvases, at once and in its place. */
export function showDoubles(): void {
  if (!page || !screen) return;
  takeAway();
  const shown = beneathScene.filter(({ canvas }) => canvas.style.display !== 'none');
  doubles = [...shown, { canvas: page, drawing: screen }].map(doubleOf);
  frames = ARRIVED;
}

/** Runs after each frame of the loop. */
export function followDoubles(): void {
  if (!doubles.length) return;
  if (--frames > 0) doubles.forEach(follow);
  else takeAway();
}
