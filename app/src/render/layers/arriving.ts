// Whatever is seen for the first time has to be painted first, so the first picture of a place costs more than any other. While the page
// darkens for the change it may take a few frames: each paints as far as its time allows, and finds ready what those before it have
// painted. The last picture stays until the new one is whole. Scenes ask between their layers.
import { nowMs } from '../frame-steps';
import { frame } from '../traces';

/** How many frames may end before their picture is whole, and after how many milliseconds. */
const MOST = 8;
const BUDGET = 16;

let left = 0;
let elsewhere = false;
let until = Number.POSITIVE_INFINITY;
let cut = false;

/** The picture changes to another place. */
export const arrive = (): void => {
  left = MOST;
  elsewhere = true;
};

/** The picture still shows the place before. */
export const stillElsewhere = (): boolean => elsewhere;

/** Before a frame is painted. One that can't be followed by another is painted whole. */
export function beginPicture(alone: boolean): void {
  cut = false;
  // The game has just arrived too, and that was enough for one frame.
  const budget = left === MOST ? 0 : BUDGET;
  until = left > 0 && !alone ? nowMs() + budget : Number.POSITIVE_INFINITY;
}

/** True when the rest of the scene has to wait for the next frame: its painter then returns at once. */
export function outOfTime(): boolean {
  // Asked between all layers of every frame, and mostly there is no hurry.
  cut ||= until < Number.POSITIVE_INFINITY && nowMs() > until;
  return cut;
}

/** After a frame is painted: whether its picture may be shown. */
export function pictureWhole(): boolean {
  until = Number.POSITIVE_INFINITY;
  left = cut ? left - 1 : 0;
  elsewhere = cut;
  if (cut) frame.clean = null;
  return !cut;
}
