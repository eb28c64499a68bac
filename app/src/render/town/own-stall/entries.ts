// What the robot's own stall adds to a street's depth list: the stall, its customer, and small things that lie on the ground. The records are
// made once and refilled in every frame.
import { clamp, round } from '../../../art/kit';
import type { PersonLook } from '../../../core/records/look';
import type { CallerView, StallView, View } from '../../../core/records/view';
import { type Coming, coming } from '../../shared/coming';
import { zY } from '../../shared/metrics';
import { frame } from '../../traces';
import type { TownFigure } from '../wide/people';

export interface StallFigure extends TownFigure {
  src: StallView | null;
  /** The customer's column; null without one. */
  cx: number | null;
  /** How much of it is seen, and of its customer. */
  al: number;
}
export interface CustomerFigure extends TownFigure {
  look: PersonLook;
  key: string | undefined;
  dir: number;
  anim: string;
  /** The words over the robot are his. */
  speaks?: boolean;
  al?: number;
}
export interface FoundFigure extends TownFigure {
  id: string;
  /** Its place in the view's list. */
  i: number;
}

const stallFigure: StallFigure = { kind: 'st14', x: 0, wy: 0, z: 0, src: null, cx: null, al: 1 };
const customerFigure: CustomerFigure = { kind: 'cu14', x: 0, wy: 0, z: 0, look: null, key: '', dir: -1, anim: 'idle' };
const callerFigure: CustomerFigure = { ...customerFigure, kind: 'caller' };
const MOST = 12;
const foundFigures = Array.from(
  { length: MOST },
  (_, i): FoundFigure => ({ kind: 'fd14', id: '', x: 0, wy: 0, z: 0, i }),
);

/** The game's columns in which the street ends, and over how many a customer fades there: it may lie in the picture. */
const [LEFT_END, RIGHT_END, FADE] = [-14, 194, 8];

/** The game stands him here beside his stall, and customers there; in the street they stand so many pixels from each other. */
const [HIS_PLACE, THEIR_PLACE] = [-8, 12];
const [FROM_HIM, FROM_STALL] = [22, 27];

function stand(figure: TownFigure, x: number, z: number): void {
  figure.x = round(x);
  figure.z = clamp(z, 0, 1);
  figure.wy = zY(figure.z);
}

/** He may have to catch his train before he has packed up: it fades, and its last record is still there. */
const last = { stall: null as StallView | null, seen: { k: 0, t: Number.NaN } as Coming };
const SECONDS = 0.6;

/** The stall that is seen in a town: the game's, or for a moment the one that was there. */
export function stallSeen({ town, t }: View): StallView | null {
  const stall = town?.stall;
  if (frame.stateless || !town) return stall ?? null;
  if (stall) last.stall = stall;
  stallFigure.al = coming(last.seen, !!stall, t, SECONDS);
  return stallFigure.al ? last.stall : null;
}

function pushStall(stall: StallView, list: TownFigure[], mapX: (x: number) => number): void {
  stand(stallFigure, round(mapX(stall.x + HIS_PLACE) + FROM_HIM), stall.z);
  stallFigure.src = stall;
  stallFigure.cx = null;
  const { customer } = stall;
  if (customer && typeof customer.x === 'number') {
    const shift = stallFigure.x + FROM_STALL - mapX(stall.x + THEIR_PLACE);
    stand(customerFigure, mapX(customer.x) + shift, customer.z);
    customerFigure.look = customer.look;
    customerFigure.key = customer.key;
    customerFigure.dir = customer.dir;
    customerFigure.anim = customer.anim;
    const inside = Math.min(customer.x - LEFT_END, RIGHT_END - customer.x);
    customerFigure.al = stallFigure.al * clamp(inside / FADE, 0, 1);
    stallFigure.cx = customerFigure.x;
    list.push(customerFigure);
  }
  list.push(stallFigure);
}

function pushCaller(
  { look, key, x, z, dir, anim, speaks }: CallerView,
  list: TownFigure[],
  mapX: (x: number) => number,
) {
  stand(callerFigure, mapX(x), z);
  list.push(Object.assign(callerFigure, { look, key, dir, anim, speaks, al: 1 }));
}

/** Enters them all, and whoever has a word with him; of the view only town and found things are read. */
export function stall14Push(view: View, list: TownFigure[], mapX: (x: number) => number): void {
  const { town, found } = view;
  if (town?.caller) pushCaller(town.caller, list, mapX);
  const stall = stallSeen(view);
  if (stall && typeof stall.x === 'number') pushStall(stall, list, mapX);
  if (!found) return;
  for (let i = 0; i < Math.min(MOST, found.length); i++) {
    const thing = found[i];
    if (!thing || typeof thing.x !== 'number') continue;
    stand(foundFigures[i], mapX(thing.x), thing.z);
    foundFigures[i].id = thing.id;
    list.push(foundFigures[i]);
  }
}
