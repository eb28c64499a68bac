// Who draws the frame: the renderer, or after its first failure the flat fallback, until the page is loaded again.
import { CONFIG } from './config';
import { drawFallback } from './fallback';
import { renderer } from './neighbours';
import type { View } from './records/view';

export class Picture {
  private flat: CanvasRenderingContext2D | null = null;
  /** The renderer draws. */
  rendered = false;

  constructor(readonly canvas: HTMLCanvasElement) {}

  start(): void {
    const render = renderer();
    try {
      if (render.init) {
        render.init(this.canvas);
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
    this.canvas.width = CONFIG.W;
    this.canvas.height = CONFIG.H;
    this.flat = this.canvas.getContext('2d');
  }
}
