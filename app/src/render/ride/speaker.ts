// The passenger who speaks on a ride: he leans out of his window, and his words begin there. The full window shows talks as scenes instead.
import { round } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import type { Passenger } from '../../core/records/view';
import { drawPassenger } from '../shared/figures/people';
import { PAXW } from '../shared/trains/windows';
import { W } from '../surface';
import { type RideScene, tripKey } from './scene';

/** The roof's row above the rails, the rows of a window, and how far his feet are below its top. */
const ROOF = 45;
const GLASS = 8;
const FEET = 19;
/** Half a window with its frame, and how far a face is before the middle of its figure. */
const HALF = 5;
const FACE = 1;

/** Columns of a carriage's windows. */
const CARRIAGE = 45;

/** Who has spoken on this trip, each by his window, counted from the engine: they keep their seats. */
const seats: string[] = [];
const seated = { trip: '', heads: 0 };

/** Windows at which somebody sits in the carriage next to the engine, which is never hidden. */
function windowsNear(): number {
  const last = PAXW.n - 1;
  let near = 1;
  while (near <= last && PAXW.x[last - near] > PAXW.x[last] - CARRIAGE) near++;
  return near;
}

function seatOf(who: string, near: number): number {
  const own = seats.indexOf(who);
  if (own >= 0) return own;
  let h = 0;
  for (let i = 0; i < who.length; i++) h = (h * 31 + who.charCodeAt(i)) % 9973;
  let seat = h % near;
  for (let i = 0; i < near && seats[seat]; i++) seat = (seat + 1) % near;
  seats[seat] = who;
  return seat;
}

/** The speaker's window among those at which somebody sits; −1 for none. */
function windowOf({ view, tall }: RideScene): number {
  const { paxSay } = view;
  if (tall || !PAXW.n) return -1;
  const trip = tripKey(view);
  if (seated.trip !== trip || seated.heads !== PAXW.n) {
    Object.assign(seated, { trip, heads: PAXW.n });
    seats.length = 0;
  }
  if (!paxSay?.text) return -1;
  return PAXW.n - 1 - (paxSay.who ? seatOf(paxSay.who, windowsNear()) : 0);
}

/** Where his words begin, in the columns that are seen. */
export function speaksFrom(s: RideScene): [number, number] | null {
  const { view, x0, loco, rail, home, tall } = s;
  if (tall || !view.paxSay?.text) return null;
  const i = windowOf(s);
  const x = i < 0 ? x0 + round(0.5 * loco) : PAXW.x[i];
  return [home ? W - x : x, i < 0 ? rail - ROOF + 1 : rail - ROOF + PAXW.y[i] - 1];
}

/** The columns of the windows that speakers fill, before the picture is turned. */
export function filledWindows(s: RideScene): readonly number[] {
  filled.length = 0;
  if (!s.tall) for (let i = 0; i < seats.length; i++) if (seats[i]) filled.push(PAXW.x[PAXW.n - 1 - i]);
  return filled;
}
const filled: number[] = [];

const LEANS: Partial<Passenger> = {};

/** Whoever speaks leans out; afterwards he sits behind his glass again. */
export function speakersAtWindows(ctx: Ctx, s: RideScene): void {
  const { rail, t } = s;
  const speaks = windowOf(s);
  for (let seat = 0; seat < seats.length; seat++) {
    const who = seats[seat];
    if (!who) continue;
    const i = PAXW.n - 1 - seat;
    const top = rail - ROOF + PAXW.y[i];
    const nods = i === speaks && t % 1.1 < 0.25 ? 1 : 0;
    Object.assign(LEANS, { id: who, x: PAXW.x[i] - FACE, y: top + FEET + nods, dir: 1, anim: 'idle' });
    ctx.save();
    ctx.beginPath();
    const from = i === speaks ? 0 : top;
    ctx.rect(PAXW.x[i] - HALF, from, 2 * HALF, top + GLASS + 1 - from);
    ctx.clip();
    drawPassenger(ctx, LEANS, t);
    ctx.restore();
  }
}
