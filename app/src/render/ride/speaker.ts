// The passenger who speaks on a ride: he leans out of his window, and his words begin there. The full window shows talks as scenes instead.
import { round } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import type { Passenger } from '../../core/records/view';
import { drawPassenger } from '../shared/figures/people';
import { PAXW } from '../shared/trains/riders';
import { between } from './between';
import type { RideScene } from './scene';
import { turnedColumn } from './way-home';

/** The roof's row above the rails, the rows of a window, and how far his feet are below its top. */
const ROOF = 45;
const GLASS = 8;
const FEET = 19;
/** Half a window with its frame, and how far a face is before the middle of its figure. */
const HALF = 5;
const FACE = 1;

/** The speaker's place among those at the windows; −1 for whoever isn't seen there. */
function placeOf({ view, tall }: RideScene): number {
  const { paxSay } = view;
  if (tall || !paxSay?.text) return -1;
  for (let i = 0; i < PAXW.n; i++) if (PAXW.who[i] === paxSay.who) return i;
  return -1;
}

/** Where his words begin, in the columns that are seen. */
export function speaksFrom(s: RideScene): [number, number] | null {
  const { view, x0, loco, rail, home, tall } = s;
  if (tall || !view.paxSay?.text) return null;
  const i = placeOf(s);
  const x = i < 0 ? x0 + round(0.5 * loco) : PAXW.x[i];
  return [turnedColumn(home, x), i < 0 ? rail - ROOF + 1 : rail - ROOF + PAXW.y[i] - 1];
}

const LEANS: Partial<Passenger> = {};

export function speakerAtWindow(ctx: Ctx, s: RideScene): void {
  const i = placeOf(s);
  if (i < 0) return;
  const { rail, t, view } = s;
  const top = rail - ROOF + PAXW.y[i];
  const nods = t % 1.1 < 0.25 ? 1 : 0;
  Object.assign(LEANS, { id: view.paxSay!.who, x: PAXW.x[i] - FACE, y: top + FEET + nods, dir: 1, anim: 'idle' });
  const [x, bottom] = [PAXW.x[i], top + GLASS + 1];
  between(ctx, [x - HALF, x + HALF], () => void drawPassenger(ctx, LEANS, t), bottom);
}
