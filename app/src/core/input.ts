// Pointer, wheel and keys of the scene become calls of the game and the interface. Buttons and panels handle their own input.
import { CONFIG } from './config';
import { keyDown, keyUp, releaseLanes, skipKeys } from './keys';
import { game, renderer, ui } from './neighbours';
import type { Picture } from './picture';
import { QM } from './qm';
import type { Point } from './records/state';

const WHEEL_GAP = 160;
const RAKE_STEP = 1.5;
/** The slowest double click that a system knows. */
const DOUBLE_MS = 1000;

/** What a press was, by its way in screen pixels and its time in milliseconds. */
export function gesture(dx: number, dy: number, ms: number): 'tap' | 'left' | 'right' | undefined {
  if (Math.abs(dx) > 50 && Math.abs(dx) > 1.5 * Math.abs(dy) && ms < 700) return dx < 0 ? 'left' : 'right';
  return Math.hypot(dx, dy) < 14 ? 'tap' : undefined;
}

interface Press {
  x: number;
  y: number;
  t: number;
  /** Absent in the wide strip, where only what lies under the pointer counts. */
  world?: Point;
  /** The line of the rake so far. */
  rake?: Point[];
}

let unlocked = false;

/** Browsers keep sound off until the player's first press, and now and then they let it begin only with a later one. */
function unlock(): void {
  try {
    QM.Audio?.unlock();
  } catch (error) {
    console.warn('[audio] unlock', error);
  }
  if (unlocked) return;
  unlocked = true;
  const on = game().state?.settings.sound;
  if (on !== undefined) game().setSetting?.('sound', on);
}

const isWide = () => !!ui().isWide?.();
const isNight = () => !!game().isNight?.();

export class ScenePointer {
  private press: Press | undefined;
  private lastWheel = 0;
  private lastDown = Number.NEGATIVE_INFINITY;
  private downBefore = Number.NEGATIVE_INFINITY;
  /** Whether the last two presses were for a thing that has answered. */
  private answered = [false, false];

  constructor(private readonly picture: Pick<Picture, 'canvas' | 'rendered'>) {}

  toWorld(x: number, y: number): Point {
    try {
      const point = this.picture.rendered ? renderer().toWorld?.(x, y) : undefined;
      if (point) return point;
    } catch {
      // The canvas's own box answers as well.
    }
    const box = this.picture.canvas.getBoundingClientRect();
    return { x: ((x - box.left) / box.width) * CONFIG.W, y: ((y - box.top) / box.height) * CONFIG.H };
  }

  private pickAt(x: number, y: number) {
    try {
      return (this.picture.rendered && renderer().pick?.(x, y)) || null;
    } catch {
      return null;
    }
  }

  down(event: PointerEvent): void {
    unlock();
    const press: Press = { x: event.clientX, y: event.clientY, t: performance.now() };
    this.downBefore = this.lastDown;
    this.lastDown = press.t;
    this.answered = [this.answered[1], false];
    if (isWide()) {
      this.press = press;
      return;
    }
    const world = this.toWorld(press.x, press.y);
    if (isNight()) {
      // The rhythm counts from the press, not from the release.
      game().tap?.(world.x, world.y, null, `p${event.pointerId}`);
      return;
    }
    this.press = { ...press, world };
    if (game().wantsDrag?.(world.x, world.y)) {
      this.press.rake = [world];
      game().drag?.(this.press.rake, false);
    }
    try {
      this.picture.canvas.setPointerCapture(event.pointerId);
    } catch {
      // Then a release outside the scene is missed, nothing more.
    }
  }

  move(event: PointerEvent): void {
    const rake = this.press?.rake;
    if (!rake) return;
    const point = this.toWorld(event.clientX, event.clientY);
    const last = rake[rake.length - 1];
    if (Math.hypot(point.x - last.x, point.y - last.y) < RAKE_STEP) return;
    rake.push(point);
    game().drag?.(rake, false);
  }

  up(event: PointerEvent): void {
    const press = this.press;
    this.press = undefined;
    if (!press) return;
    if (press.rake) {
      game().drag?.(press.rake, true);
      return;
    }
    const what = gesture(event.clientX - press.x, event.clientY - press.y, performance.now() - press.t);
    if (what === 'left') game().swipe?.(1);
    else if (what === 'right') game().swipe?.(-1);
    else if (what === 'tap')
      this.answered[1] = !!game().tap?.(press.world?.x, press.world?.y, this.pickAt(event.clientX, event.clientY));
  }

  cancel(): void {
    const rake = this.press?.rake;
    this.press = undefined;
    if (rake) game().drag?.(rake, true);
  }

  /** In the strip the wheel moves the camera closer or away, a step at a time. */
  wheel(event: WheelEvent): void {
    if (!isWide() || ui().inCut?.()) return;
    event.preventDefault();
    const at = performance.now();
    if (!event.deltaY || at - this.lastWheel < WHEEL_GAP) return;
    this.lastWheel = at;
    const step = event.deltaY < 0 ? 1 : -1;
    const scene = game();
    if (scene.camStep) scene.camStep(step);
    else scene.camZoom?.((scene.cam?.().zoom ?? 1) + step, 'robot');
  }

  /** Shows the whole strip again. */
  doubleClick(event: MouseEvent): void {
    if (!isWide()) return;
    event.preventDefault();
    // A card that closes with the first click lets only the second one through to the scene.
    if (this.lastDown - this.downBefore >= DOUBLE_MS) return;
    // Two quick taps on the robot are for him.
    if (!this.answered.includes(true)) game().camZoom?.(1);
  }
}

function bindKeys(): void {
  addEventListener('keydown', unlock, { capture: true });
  // Ahead of every other handler: a key that skips a cut-scene must not also close or zoom something behind it.
  addEventListener('keydown', skipKeys, { capture: true });
  addEventListener('keydown', keyDown);
  addEventListener('keyup', keyUp);
  addEventListener('blur', releaseLanes);
}

export function bindInput(picture: Picture): void {
  const { canvas } = picture;
  const pointer = new ScenePointer(picture);
  canvas.addEventListener('pointerdown', (event) => pointer.down(event));
  canvas.addEventListener('pointermove', (event) => pointer.move(event));
  canvas.addEventListener('pointerup', (event) => pointer.up(event));
  canvas.addEventListener('pointercancel', () => pointer.cancel());
  canvas.addEventListener('wheel', (event) => pointer.wheel(event), { passive: false });
  canvas.addEventListener('dblclick', (event) => pointer.doubleClick(event));
  // A held note ends wherever the finger is lifted.
  const release = (event: PointerEvent) => isNight() && game().release?.(`p${event.pointerId}`);
  addEventListener('pointerup', release);
  addEventListener('pointercancel', release);
  document.addEventListener('pointerdown', unlock, { capture: true });
  bindKeys();
}
