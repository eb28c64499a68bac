// The frame loop: feeds the game its time, draws, and lets the interface follow. While the window is hidden nothing is drawn and
// the world moves from a timer, once a second.
//
// A timer wakes it for each frame. Asking for the display's own callbacks costs more than half of what a frame does, because the browser
// goes through the whole page sixty times a second for the thirty that are drawn. Only the rhythm night, which draws them all, asks for them.
import { CONFIG } from './config';
import { game, ui } from './neighbours';
import { everyDisplayFrame, type FrameTime, Pacer, targetFps } from './pacing';
import type { Picture } from './picture';

const LONGEST_UPDATE = 0.25;
const LONGEST_HIDDEN_STEP = 5;
const SCENE_SAVE_GAP = 5000;

interface LoopEnds {
  picture: Picture;
  hidden(): boolean;
  /** Stores the game at once. */
  saveNow(): void;
  measured(fps: number): void;
}

export class Loop {
  private readonly pacer = new Pacer();
  private frames = 0;
  private countedFrom = 0;
  /** What is pending for the next frame: the display's callback or a timer; 0 and undefined = none. */
  private request = 0;
  private frameTimer: ReturnType<typeof setTimeout> | undefined;
  private hiddenTimer: ReturnType<typeof setTimeout> | undefined;
  private hiddenSince = 0;
  private scene = '';
  private sceneSaved = 0;
  private scale = globalThis.devicePixelRatio;

  constructor(private readonly ends: LoopEnds) {}

  /** Draws, or only moves the world when the page was opened out of sight. */
  start(): void {
    if (this.ends.hidden()) this.rest();
    else if (!this.request && !this.frameTimer) this.await();
  }

  stop(): void {
    this.forget();
    clearTimeout(this.hiddenTimer);
  }

  private await(): void {
    const fps = targetFps();
    if (everyDisplayFrame(fps)) this.request = requestAnimationFrame(this.frame);
    else this.frameTimer = setTimeout(() => this.frame(performance.now()), this.pacer.wait(performance.now()));
  }

  private forget(): void {
    cancelAnimationFrame(this.request);
    clearTimeout(this.frameTimer);
    this.request = 0;
    this.frameTimer = undefined;
  }

  /** A hidden document gets no frame callbacks, so the hidden steps begin at once and don't wait for one. */
  rest(): void {
    this.forget();
    if (this.hiddenTimer) return;
    this.hiddenSince = performance.now();
    this.ends.measured(0);
    this.armHiddenTimer();
  }

  /** Ends the hidden steps, if any, with the time since the last one, and draws again unless something else still hides it. */
  wake(): void {
    if (this.hiddenTimer) {
      clearTimeout(this.hiddenTimer);
      this.hiddenTimer = undefined;
      this.hiddenStep();
    }
    this.pacer.restart();
    this.countedFrom = 0;
    this.start();
  }

  private readonly frame = (ts: number): void => {
    if (this.ends.hidden()) {
      this.rest();
      return;
    }
    const time = this.pacer.frame(ts, targetFps());
    // Before the frame itself, so that nothing that fails below can stop the loop.
    this.forget();
    this.await();
    if (!time) return;
    this.count(ts);
    try {
      this.run(ts, time);
    } catch (error) {
      console.error('[frame]', error);
    }
  };

  /** On a screen of another scale the window may keep its size in page pixels, and then the browser reports nothing. */
  private heedScale(): void {
    if (globalThis.devicePixelRatio === this.scale) return;
    this.scale = globalThis.devicePixelRatio;
    dispatchEvent(new Event('resize'));
  }

  private run(ts: number, time: FrameTime): void {
    this.heedScale();
    game().update?.(ui().paused?.() ? 0 : Math.min(time.real, LONGEST_UPDATE));
    const view = game().view?.();
    if (view) {
      view.hintGlow ??= ui().glow?.() ?? null;
      this.saveOnSceneChange(ts, view.scene);
      this.ends.picture.draw(view, time.draw);
    }
    ui().frame?.(time.draw);
  }

  private count(ts: number): void {
    if (!this.countedFrom) {
      this.countedFrom = ts;
      this.frames = 0;
      return;
    }
    this.frames++;
    const span = ts - this.countedFrom;
    if (span < 1000) return;
    this.ends.measured(Math.round((this.frames * 1000) / span));
    this.frames = 0;
    this.countedFrom = ts;
  }

  private saveOnSceneChange(ts: number, scene: string): void {
    if (!scene || scene === this.scene) return;
    if (this.scene && ts - this.sceneSaved > SCENE_SAVE_GAP) {
      this.sceneSaved = ts;
      this.ends.saveNow();
    }
    this.scene = scene;
  }

  private armHiddenTimer(): void {
    this.hiddenTimer = setTimeout(() => {
      this.hiddenTimer = undefined;
      if (!this.ends.hidden()) {
        this.wake();
        return;
      }
      this.hiddenStep();
      this.armHiddenTimer();
    }, CONFIG.FPS.hiddenSec * 1000);
  }

  private hiddenStep(): void {
    const at = performance.now();
    const real = (at - this.hiddenSince) / 1000;
    this.hiddenSince = at;
    try {
      stepWorld(real);
    } catch (error) {
      console.error('[hidden]', error);
    }
  }
}

/** Moves the world by real time in small steps. What is longer the game notices by itself and catches up. */
function stepWorld(real: number): void {
  const paused = ui().paused?.();
  let rest = Math.min(real, LONGEST_HIDDEN_STEP);
  do {
    const step = Math.min(LONGEST_UPDATE, rest);
    game().update?.(paused ? 0 : step);
    rest -= step;
  } while (rest > 1e-6);
}
