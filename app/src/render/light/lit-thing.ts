// A thing of the street that a lamp shows as a whole: its pixels are told from what is behind them as it is drawn, and get their own colours
// back once the picture is finished. A round light would show a piece of it and leave the rest blue.
import { layOwn, newSpot, noteSpot, readLayer, type Spot } from './seen';

interface LitThing {
  spot: Spot;
  x: number;
  y: number;
  w: number;
  h: number;
  behind: Uint32Array;
}

export const newLitThing = (): LitThing => ({ spot: newSpot(), x: 0, y: 0, w: 0, h: 0, behind: new Uint32Array(0) });

/** Right before it is drawn into the dynamic layer, within this box. */
export function watchThing(thing: LitThing, x: number, y: number, w: number, h: number): void {
  Object.assign(thing, { x, y, w, h });
  if (thing.behind.length !== w * h) thing.behind = new Uint32Array(w * h);
  readLayer(thing.behind, x, y, w, h, false);
}

/** Right after. */
export function noteThing({ spot, x, y, w, h, behind }: LitThing): void {
  noteSpot(spot, x, y, w, h);
  for (let k = 0; k < behind.length; k++) if (spot.own[k] === behind[k]) spot.own[k] = 0;
}

/** Over the finished picture, wherever nobody stands before it. */
export function lightThing({ spot }: LitThing, strength: number): void {
  if (spot.live) layOwn(spot, strength);
}
