// Big pictures that are painted ahead, a few milliseconds a frame, so that no new stretch of land and no arrival costs a frame. Whoever
// needs one sooner has it finished at once. A painter yields between its slices, and paints nothing that depends on the frame it runs in.
import { type Recent, recent } from '../../art/recent';
import { nowMs } from '../frame-steps';
import { reportOnce } from '../paint';
import { frame } from '../traces';

interface Canvas<T> {
  work: Generator<void, T>;
  done: boolean;
  result?: T;
  /** Why there is no picture: begun again it would only fail again, in every frame. */
  failure?: unknown;
}

interface Ahead<W, T> {
  /** The picture once it is ready; until then it grows from frame to frame. */
  soon(key: string, wish: W): T | undefined;
  /** The picture, whatever is still missing of it painted at once. */
  now(key: string, wish: W): T;
  clear(): void;
}

/** Pictures that still grow, of all painters; the one asked for first comes first. */
const growing = new Set<Canvas<unknown>>();

function advance<T>(canvas: Canvas<T>, until: number): void {
  try {
    while (!canvas.done) {
      const step = canvas.work.next();
      if (step.done) {
        canvas.done = true;
        canvas.result = step.value;
      } else if (nowMs() >= until) return;
    }
  } catch (error) {
    canvas.done = true;
    canvas.failure = error;
  }
  growing.delete(canvas);
  if (canvas.failure) throw canvas.failure;
}

function finished<T>(work: Generator<void, T>): T {
  let step = work.next();
  while (!step.done) step = work.next();
  return step.value;
}

/** Keeps the `limit` pictures that were used last. `paint` yields between slices of one or two milliseconds. */
export function ahead<W, T>(limit: number, paint: (wish: W) => Generator<void, T>): Ahead<W, T> {
  const kept: Recent<Canvas<T>> = recent(limit, (canvas) => growing.delete(canvas));
  const canvasOf = (key: string, wish: W) =>
    kept.get(key, () => {
      const canvas: Canvas<T> = { work: paint(wish), done: false };
      growing.add(canvas);
      return canvas;
    });
  return {
    soon: (key, wish) => (frame.stateless ? kept.peek(key) : canvasOf(key, wish))?.result,
    now(key, wish) {
      // An old photo's places take no room from those of the running scene.
      if (frame.stateless) return kept.peek(key)?.result ?? finished(paint(wish));
      const canvas = canvasOf(key, wish);
      advance(canvas, Number.POSITIVE_INFINITY);
      return canvas.result as T;
    },
    clear: kept.clear,
  };
}

/** Lets the growing pictures grow for some milliseconds. Once a frame. */
export function paintAhead(budget: number): void {
  if (growing.size === 0) return;
  const until = nowMs() + budget;
  for (const canvas of growing) {
    try {
      advance(canvas, until);
    } catch (error) {
      reportOnce('a picture painted ahead', error);
    }
    if (nowMs() >= until) return;
  }
}
