// The one entry for drawing: brackets each frame with the weather's steps and sends it to the painter of its layout.
import type { Surface } from '../art/surface';
import type { View } from '../core/records/view';
import { cutOver, frameCut } from './film/frame';
import { paintAhead } from './layers/ahead';
import { followDoubles, showDoubles } from './page/doubles';
import { mode, onRefit } from './page/fit';
import { paint } from './paint';
import { frameWide } from './strip/frame';
import { page } from './surface';
import { frameTall } from './tall/frame';
import { frame, WVIS } from './traces';
import { wxBegin, wxEnd } from './weather/state';

/** Milliseconds a frame for pictures that will be needed soon. */
const AHEAD = 4;

let filming = false;

function draw(view: View, dt: number | undefined): void {
  if (view.cut?.id) {
    filming = true;
    paint(frameCut, view, dt ?? 0);
    return;
  }
  if (filming) paint(cutOver);
  filming = false;
  frame.view = view;
  if (mode === 'wide') frameWide(view, dt);
  else frameTall(view, dt);
}

let begun = false;
/** The last view drawn, a cut-scene's too, and whether the canvas has been fitted anew since. */
const last = { view: null as View | null, stale: false };

// A new size empties the canvas, and the browser would show that until the loop's next frame. The picture is back as soon as whoever
// lays out the page has finished, once for all his changes.
onRefit(() => {
  if (last.stale || !last.view) return;
  last.stale = true;
  queueMicrotask(() => {
    if (!last.stale) return;
    paint(drawFrame, last.view, 0);
    paint(showDoubles);
  });
});

export function drawFrame(view: View | null | undefined, dt?: number): void {
  if (!page || !view) return;
  last.view = view;
  last.stale = false;
  wxBegin(view, dt || 0.016);
  try {
    draw(view, dt);
  } finally {
    wxEnd(view);
  }
  if (dt) {
    paint(followDoubles);
    paintAhead(AHEAD);
  }
  if (begun) return;
  begun = true;
  performance.mark('first-frame');
}

/** Draws the whole scene once more, also what the camera doesn't show, without flash, words and hints. */
export function wholePicture(view: View): Surface | null {
  WVIS.full = true;
  try {
    drawFrame(view, 0);
  } finally {
    WVIS.full = false;
  }
  return frame.clean;
}

/** The last picture without flash, words and hints, the whole of it: what photos are taken from. */
export const cleanPicture = (view: View | null = frame.view): Surface | null =>
  frame.clean ?? (view && wholePicture(view));
