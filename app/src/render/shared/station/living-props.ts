// The station's small inhabitants and things, in both windows: its birds, cat and dog, washing in the wind, and what merely stands there.
// Chores at which the robot works are elsewhere.
import { hash, round } from '../../../art/kit';
import { PROP_IDS, prop } from '../../../art/station/props';
import type { Ctx } from '../../../art/surface';
import type { PropView } from '../../../core/records/view';
import { type Rect, WSTB } from '../../traces';
import { comesIn } from '../coming';
import { drawFlock } from './flock';
import { drawPet, REACH } from './pets';
import { hitAround, still } from './prop-sprites';
import { propX, propY } from './site-things';

/** The vending machine's window: it shines at night. */
const litFront: Rect = [0, 0, 10, 8];

const DRAWN = new Set<string>(PROP_IDS);
/**
 * A step aside, or the feeder's red roof sits on the head of whoever waits there like a hat, and the sparrows peck about in the fur of
 * the dog.
 */
const ASIDE: Readonly<Record<string, number | undefined>> = { bird_feeder: -9, sparrows: -17 };

function drawThing(x: Ctx, { id, state }: PropView, i: number, X: number, Y: number, t: number): void {
  const sways = id === 'laundry';
  const wind = 1.2 * Math.sin(1.3 * t + 6 * hash(3.7 * i + id.length)) + 1;
  const sprite = prop(id, sways ? round(wind) : 0, state);
  still(x, sprite, X, Y, 1, !sways && id !== 'vending');
  if (id === 'vending' && state !== 'broken' && state !== 'ruin') {
    litFront[0] = X - (sprite.width >> 1) + 1;
    litFront[1] = Y - sprite.height + 3;
    WSTB.vend = litFront;
  }
  hitAround(id, sprite, X, Y);
}

/** Draws one prop of the station; `robotX` is where the robot stands in this scene. */
export function propDraw(x: Ctx, pp: PropView, i: number, t: number, dt: number, robotX: number | null): void {
  const { id } = pp;
  if (!DRAWN.has(id)) return;
  const seen = x.globalAlpha;
  x.globalAlpha = seen * comesIn(id, t);
  const X = propX(id, pp.x) + (ASIDE[id] ?? 0);
  const Y = propY(id, i);
  if (id === 'crows' || id === 'sparrows')
    drawFlock(x, pp, i, X, Y, t, dt, robotX !== null && Math.abs(robotX - X) < REACH);
  else if (id === 'cat' || id === 'dog') drawPet(x, pp, i, X, Y, t, dt, robotX);
  else drawThing(x, pp, i, X, Y, t);
  x.globalAlpha = seen;
}
