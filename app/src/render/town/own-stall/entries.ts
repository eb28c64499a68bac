// What the robot's own stall adds to a street's depth list: the stall, its customer, and small things that lie on the ground. The records are
// made once and refilled in every frame.
import { clamp, round } from '../../../art/kit';
import type { PersonLook } from '../../../core/records/look';
import type { StallView, View } from '../../../core/records/view';
import { zY } from '../../strip/metrics';
import type { TownFigure } from '../wide/people';

export interface StallFigure extends TownFigure {
  src: StallView | null;
  /** The customer's column; null without one. */
  cx: number | null;
}
export interface CustomerFigure extends TownFigure {
  look: PersonLook;
  key: string | undefined;
  dir: number;
  anim: string;
}
export interface FoundFigure extends TownFigure {
  id: string;
  /** Its place in the view's list. */
  i: number;
}

const WST14: StallFigure = { kind: 'st14', x: 0, wy: 0, z: 0, src: null, cx: null };
const WCU14: CustomerFigure = { kind: 'cu14', x: 0, wy: 0, z: 0, look: null, key: '', dir: -1, anim: 'idle' };
const MOST = 12;
const WFD14 = Array.from({ length: MOST }, (_, i): FoundFigure => ({ kind: 'fd14', id: '', x: 0, wy: 0, z: 0, i }));

/** The game stands him here beside his stall, and customers there; in the street they stand so many pixels from each other. */
const [HIS_PLACE, THEIR_PLACE] = [-8, 12];
const [FROM_HIM, FROM_STALL] = [22, 27];

function stand(figure: TownFigure, x: number, z: number): void {
  figure.x = round(x);
  figure.z = clamp(z, 0, 1);
  figure.wy = zY(figure.z);
}

function pushStall(stall: StallView, list: TownFigure[], mapX: (x: number) => number): void {
  stand(WST14, round(mapX(stall.x + HIS_PLACE) + FROM_HIM), stall.z);
  WST14.src = stall;
  WST14.cx = null;
  const { customer } = stall;
  if (customer && typeof customer.x === 'number') {
    const shift = WST14.x + FROM_STALL - mapX(stall.x + THEIR_PLACE);
    stand(WCU14, mapX(customer.x) + shift, customer.z);
    WCU14.look = customer.look;
    WCU14.key = customer.key;
    WCU14.dir = customer.dir;
    WCU14.anim = customer.anim;
    WST14.cx = WCU14.x;
    list.push(WCU14);
  }
  list.push(WST14);
}

/** Enters them all; of the view only the stall and the found things are read. */
export function stall14Push({ town, found }: View, list: TownFigure[], mapX: (x: number) => number): void {
  const stall = town?.stall;
  if (stall && typeof stall.x === 'number') pushStall(stall, list, mapX);
  if (!found) return;
  for (let i = 0; i < Math.min(MOST, found.length); i++) {
    const thing = found[i];
    if (!thing || typeof thing.x !== 'number') continue;
    stand(WFD14[i], mapX(thing.x), thing.z);
    WFD14[i].id = thing.id;
    list.push(WFD14[i]);
  }
}
