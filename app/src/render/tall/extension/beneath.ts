// Canvases beneath the scene's. Like that one each is handed over: what is drawn goes straight to the browser's compositor, and the page
// need not be painted anew for it.
import { contextOf, type PageCanvas, type PageCtx } from '../../../art/canvas';

export interface Beneath {
  /** For place, style and touches. */
  canvas: PageCanvas;
  /** Its own canvas has the picture's size. */
  drawing: PageCtx;
}

export function beneath(scene: Element, css: string): Beneath {
  const canvas = document.createElement('canvas');
  canvas.className = 'beneath';
  canvas.setAttribute('aria-hidden', 'true');
  canvas.style.cssText = `position:fixed;${css}`;
  scene.parentNode?.insertBefore(canvas, scene);
  return { canvas, drawing: contextOf(canvas.transferControlToOffscreen(), { alpha: false }) };
}
