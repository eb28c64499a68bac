// Canvases beneath the scene's. Like that one each is handed over: what is drawn goes straight to the browser's compositor, and the page
// need not be painted anew for it.
import { contextOf } from '../../../art/canvas';
import { beneathScene, type HandedOver } from '../../page/doubles';

export function beneath(scene: Element, css: string): HandedOver {
  const canvas = document.createElement('canvas');
  canvas.className = 'beneath';
  canvas.setAttribute('aria-hidden', 'true');
  canvas.style.cssText = `position:fixed;${css}`;
  scene.parentNode?.insertBefore(canvas, scene);
  const made = { canvas, drawing: contextOf(canvas.transferControlToOffscreen(), { alpha: false }) };
  beneathScene.push(made);
  return made;
}
