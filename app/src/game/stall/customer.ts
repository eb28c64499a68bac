// The customers of the robot's stall: each comes up from an end of the street, deals, and walks off.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { PersonLook } from '../../core/records/look';
import { season } from '../clock/season';
import { ask } from '../shared/calls';
import { xStep } from '../station/depth';

const { custSpeed } = CONFIG.V14;
/** Where the street ends, and beyond it where nobody is seen any more. */
const [LEFT_END, RIGHT_END] = [-14, 194];
const [GONE_LEFT, GONE_RIGHT] = [-20, 200];
const LOOKS = 24;

export interface Customer {
  key: string;
  look: PersonLook;
  x: number;
  z: number;
  dir: number;
  anim: string;
  leave: boolean;
}

const lookFor = (town: string, i: number): PersonLook =>
  ask('look of a customer', () => QM.Actors?.placeLook(town, season(), i, 'tf'));

/** Mostly from the nearer end of the street. */
export function newCustomer(town: string, number: number, spot: { x: number; z: number }): Customer {
  const i = number % LOOKS;
  const nearer = spot.x < 90 ? LEFT_END : RIGHT_END;
  const x = rnd() < 0.7 ? nearer : 180 - nearer;
  return {
    key: `tf|${town}|${season()}|${i}`,
    look: lookFor(town, i),
    x,
    z: Math.max(0, spot.z - 0.14),
    dir: x < spot.x ? 1 : -1,
    anim: 'walk',
    leave: false,
  };
}

export function sendOff(customer: Customer): void {
  customer.leave = true;
  customer.dir = customer.x < 90 ? -1 : 1;
  customer.anim = 'walk';
}

/** Moves the customer of a stall, who leaves or comes to `goal`. */
export function custStep(stall: { cust: Customer | null }, dt: number, goal: number): void {
  const { cust } = stall;
  if (!cust) return;
  cust.anim = 'walk';
  if (cust.leave) {
    cust.x += cust.dir * custSpeed * dt;
    if (cust.x < GONE_LEFT || cust.x > GONE_RIGHT) stall.cust = null;
  } else if (xStep(cust, goal, custSpeed * dt, 1)) {
    cust.x = goal;
    cust.anim = 'idle';
  }
}
