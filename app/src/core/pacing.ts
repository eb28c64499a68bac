// The grid on which frames sit: a target rate without drift, whatever the display's own rate, and never two frames in a hurry
// to make up for a late one.
import { CONFIG } from './config';
import { game } from './neighbours';

const { FPS } = CONFIG;

/** The frame rate of the moment. A visible window without focus runs like any other. */
export function targetFps(): number {
  if (game().isNight?.()) return FPS.full;
  const settings = game().state?.settings;
  if (settings?.battery || settings?.quiet) return FPS.battery;
  const chosen = Number(settings?.fps);
  return FPS.options.includes(chosen) ? chosen : FPS.visible;
}

/** Whether this rate is the display's own. */
export const everyDisplayFrame = (fps: number): boolean => fps >= FPS.full;

export interface FrameTime {
  /** Real seconds since the frame before. */
  real: number;
  /** The same for drawing, which must not leap. */
  draw: number;
}

export class Pacer {
  private last = 0;
  private deadline = 0;

  /** The frame's time, or nothing when this callback comes too early for a frame. */
  frame(ts: number, fps: number): FrameTime | undefined {
    const interval = 1000 / fps;
    if (this.deadline && ts < this.deadline - FPS.tolMs) return undefined;
    const onGrid = this.deadline && ts - this.deadline < interval;
    this.deadline = (onGrid ? this.deadline : ts) + interval;
    const real = this.last ? Math.max(0, (ts - this.last) / 1000) : 1 / fps;
    this.last = ts;
    return { real, draw: Math.min(real, FPS.rdtMax) };
  }

  /** Milliseconds until the next frame is due. */
  wait(ts: number): number {
    return Math.max(0, this.deadline - ts);
  }

  /** The next frame starts a new grid and knows of no frame before it. */
  restart(): void {
    this.last = 0;
    this.deadline = 0;
  }
}
