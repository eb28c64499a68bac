// The clock of all that must meet a sound: the context's own while it runs, the page's while it rests, and never a jump between them.
// A hidden page's time doesn't count. All in seconds.
import { live } from './state';

/** Steps of the context's clock are shorter than this; beyond it the sound itself has stalled. */
const LONGEST_STEP = 0.1;
/** The two clocks may drift apart by so much a second. */
const DRIFT = 0.001;

const pageTime = () => (globalThis.performance ? performance.now() : Date.now()) / 1000;

let lastNow = pageTime();
let lastPerf = lastNow;
let wasRunning = false;
let hiddenPaused = false;
/** How far the context's clock is ahead of the page's. */
let ahead = 0;
/** Added to the context's time; moved along whenever the context starts or wakes. */
let clockOffset = 0;

export const offset = () => clockOffset;

/** The context's clock moves in steps longer than a frame: the page's clock fills them. */
function contextTime(raw: number, p: number, fresh: boolean): number {
  const measured = raw - p;
  ahead = fresh ? measured : Math.max(ahead - (p - lastPerf) * DRIFT, measured);
  ahead = Math.min(ahead, measured + LONGEST_STEP);
  return p + ahead;
}

/** What has passed since the last reading, at nearly the page's own pace: small corrections spread over many readings. */
function passed(to: number, dt: number): number {
  const way = to - lastNow;
  if (Math.abs(way - dt) > LONGEST_STEP) return Math.max(0, way);
  return Math.min(1.2 * dt, Math.max(0.8 * dt, way));
}

export function now(): number {
  const p = pageTime();
  const dt = Math.max(0, p - lastPerf);
  const ctx = live?.ctx;
  const running = ctx?.state === 'running';
  if (running && ctx) {
    const fresh = !wasRunning;
    const time = contextTime(ctx.currentTime, p, fresh);
    if (fresh) {
      if (!hiddenPaused) lastNow += dt;
      clockOffset = lastNow - time;
    } else lastNow += passed(time + clockOffset, dt);
  } else if (!hiddenPaused) lastNow += dt;
  wasRunning = running;
  lastPerf = p;
  return lastNow;
}

export function pauseClock(hidden: boolean): void {
  now();
  hiddenPaused = hidden;
  if (!hidden) wasRunning = false;
}
