// The one entry for drawing: brackets each frame with the weather's steps and sends it to the painter of its layout.
import type { View } from '../core/records/view';
import { mode } from './page-fit';
import { paint, painters } from './painters';
import { frameWide } from './strip/frame';
import { page } from './surface';
import { frameTall } from './tall/frame';
import { frame } from './traces';
import { wxBegin, wxEnd } from './weather';

function draw(view: View, dt: number | undefined): void {
  if (view.cut?.id && painters.frameCut) {
    paint('frameCut', view, dt ?? 0);
    return;
  }
  frame.view = view;
  if (mode === 'wide') frameWide(view, dt);
  else frameTall(view, dt);
}

export function drawFrame(view: View | null | undefined, dt?: number): void {
  if (!page || !view) return;
  wxBegin(view, dt || 0.016);
  try {
    draw(view, dt);
  } finally {
    wxEnd(view);
  }
}
