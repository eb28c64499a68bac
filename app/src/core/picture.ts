// Who draws the frame: the renderer, or after its first failure the flat fallback, until the page is loaded again.
//
// The page's canvas is handed over once, and what it hands back is drawn on, still in the page's own thread. Finished frames then go
// straight to the browser's compositor, and the page need not be laid out and painted anew for each. The element itself stays for presses,
// place and style; its own width and height may not be set any more.
import { CONFIG } from './config';
import { drawFallback } from './fallback';
import { renderer } from './neighbours';
import type { View } from './records/view';

export class Picture {
  private readonly drawing: OffscreenCanvas;
  private flat: OffscreenCanvasRenderingContext2D | null = null;
  /** The renderer draws. */
  rendered = false;

  constructor(readonly canvas: HTMLCanvasElement) {
    this.drawing = canvas.transferControlToOffscreen();
  }

  start(): void {
    const render = renderer();
    try {
      if (render.init) {
        render.init(this.canvas, this.drawing);
        this.rendered = !!render.frame;
      }
    } catch (error) {
      console.error('[render] init failed, using fallback', error);
    }
    if (!this.rendered) this.useFallback();
  }

  draw(view: View, dt: number): void {
    if (!this.rendered) {
      if (this.flat) drawFallback(this.flat, view);
      return;
    }
    try {
      renderer().frame!(view, dt);
    } catch (error) {
      console.error('[render] frame failed, using fallback', error);
      this.useFallback();
    }
  }

  private useFallback(): void {
    this.rendered = false;
    this.drawing.width = CONFIG.W;
    this.drawing.height = CONFIG.H;
    this.flat = this.drawing.getContext('2d');
  }
}
