// A thing of the street that a lamp shows as a whole: its pixels are told from what is behind them as it is drawn, and get their own colours
// back once the picture is finished. A round light would show a piece of it and leave the rest blue.
import { H, W } from '../surface';
import { inLayer, layOwn, newSpot, noteSpot, type Spot } from './seen';

export interface LitThing {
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
  for (let row = 0, k = 0; row < h; row++) {
    for (let col = 0; col < w; col++, k++) {
      const [X, Y] = [x + col, y + row];
      thing.behind[k] = X >= 0 && Y >= 0 && X < W && Y < H ? inLayer(X, Y, false) : 0;
    }
  }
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
