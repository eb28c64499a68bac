// The passenger who speaks on a ride: he leans out of his window, and his words begin there. The full window shows talks as scenes instead.
import { round } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import type { Passenger } from '../../core/records/view';
import { drawPassenger } from '../shared/figures/people';
import { PAXW } from '../shared/trains/windows';
import { W } from '../surface';
import type { RideScene } from './scene';

/** The roof's row above the rails, the rows of a window, and how far his feet are below its top. */
const ROOF = 45;
const GLASS = 8;
const FEET = 19;
/** Half a window with its frame, and how far a face is before the middle of its figure. */
const HALF = 5;
const FACE = 1;

/** Columns of a carriage's windows. */
const CARRIAGE = 45;

/**
 * His window among those at which somebody sits in the carriage next to the engine, which is never hidden: always the same for the same
 * one; −1 for none.
 */
function windowOf({ view, tall }: RideScene): number {
  const { paxSay } = view;
  if (tall || !paxSay?.text || !PAXW.n) return -1;
  const who = paxSay.who || paxSay.text;
  let h = 0;
  for (let i = 0; i < who.length; i++) h = (h * 31 + who.charCodeAt(i)) % 9973;
  const last = PAXW.n - 1;
  let near = 1;
  while (near <= last && PAXW.x[last - near] > PAXW.x[last] - CARRIAGE) near++;
  return last - (h % near);
}

/** Where his words begin, in the columns that are seen. */
export function speaksFrom(s: RideScene): [number, number] | null {
  const { view, x0, loco, rail, home, tall } = s;
  if (tall || !view.paxSay?.text) return null;
  const i = windowOf(s);
  const x = i < 0 ? x0 + round(0.5 * loco) : PAXW.x[i];
  return [home ? W - x : x, i < 0 ? rail - ROOF + 1 : rail - ROOF + PAXW.y[i] - 1];
}

/** The column of the window that he fills, before the picture is turned; −1 for none. */
export function fillsWindow(s: RideScene): number {
  const i = s.view.paxSay?.who ? windowOf(s) : -1;
  return i < 0 ? -1 : PAXW.x[i];
}

const LEANS: Partial<Passenger> = {};

export function speakerAtWindow(ctx: Ctx, s: RideScene): void {
  const { view, rail, t } = s;
  const i = windowOf(s);
  if (i < 0 || !view.paxSay?.who) return;
  const top = rail - ROOF + PAXW.y[i];
  const nods = t % 1.1 < 0.25 ? 1 : 0;
  Object.assign(LEANS, { id: view.paxSay.who, x: PAXW.x[i] - FACE, y: top + FEET + nods, dir: 1, anim: 'idle' });
  ctx.save();
  ctx.beginPath();
  ctx.rect(PAXW.x[i] - HALF, 0, 2 * HALF, top + GLASS + 1);
  ctx.clip();
  drawPassenger(ctx, LEANS, t);
  ctx.restore();
}
