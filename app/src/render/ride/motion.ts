// How far the ride has come. The game is its master: at each of its steps it pushes in its own distance and speed. Between two steps, and
// where it pushes nothing, as on a night run, the picture goes on in the same way.
import { clamp, round } from '../../art/kit';
import type { TrainState } from '../../core/records/view';
import { ownLayout, type TrainLike } from '../shared/trains/layout';
import { W } from '../surface';
import { RIDE, TRW } from '../traces';

/** The locomotive's window lies this far from the line's zero when the ride has come 0 pixels far, in both layouts. */
export const WINDOW = 122;

/** The column of the locomotive's window, for a train in the middle of a picture this wide. */
export function windowColumn(train: TrainLike, width: number): number {
  const { list, len } = ownLayout(train);
  return Math.floor(width / 2 - len / 2 + 0.5) + list[list.length - 1].x + 10;
}

/** The strip's land offset: the window passes the same point of the line in both layouts. */
export const landOffset = (d: number, window: number): number => d - (window - WINDOW);

export function rideSync(d: number, v?: number): void {
  RIDE.d = d;
  if (v !== undefined) RIDE.v = v;
}

export function moveOn(train: Partial<TrainState>, dt: number): void {
  const target = train.moving === false ? 0 : 46 + 30 * (train.condition ?? 0.6);
  RIDE.v += (target - RIDE.v) * Math.min(1, 0.9 * dt);
  RIDE.d += RIDE.v * Math.min(dt, 0.25);
}

/** So far ahead of a waiting train the full window looks: what it waits for stands before it. */
const AHEAD = 66;
const LOOK_SECONDS = 1.8;
const look = { share: 0, t: 0 };

/** By how many pixels the picture has gone ahead of the train at the scene's second `t`. */
export function lookAhead(waits: boolean, t: number): number {
  const dt = t - look.t;
  const goal = waits ? 1 : 0;
  // Whoever only comes to see finds it so already.
  const step = dt >= 0 && dt < 1 ? dt / LOOK_SECONDS : 1;
  look.share += clamp(goal - look.share, -step, step);
  look.t = t;
  return round(AHEAD * look.share ** 2 * (3 - 2 * look.share));
}

/** What the last ride frame leaves for the game: how far ahead of the window the land comes into the picture. */
const shown = { ahead: 300, width: 0 };

/** `edge` is the picture's, or farther where something at it still needs the line. */
export function noteEdge(window: number, edge: number): void {
  shown.ahead = Math.max(40, edge - window);
  shown.width = W;
}

export const rideAhead = (): number => shown.ahead;

/** For a look from the console. */
export const rideState = () => ({ wd: RIDE.wd, d: RIDE.d, x0: TRW.x, len: TRW.len, w: shown.width });
