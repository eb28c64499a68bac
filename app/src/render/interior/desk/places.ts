// Where everything is on the railcar's desk, in pixels of the full window's picture.
import { CONFIG } from '../../../core/config';
import { WINDOW } from '../../ride/motion';
import { inTunnel } from '../../ride/tunnels/answers';
import { RIDE } from '../../traces';

export interface Dial {
  x: number;
  y: number;
  r: number;
}

/** All places on the desk. */
export const C19 = {
  /** The robot, and the row of his feet: his chair stands there. */
  rx: 48,
  fy: 242,
  /** His seat's height in pixels of his rig, which is drawn twice as large. */
  seat: 29,
  /** How far he may stretch his arms toward the handles. */
  reach: 3.2,
  /** Pivots of controller and brake. */
  thr: [78, 182],
  brk: [69, 193],
  /** The button that confirms a signal's warning. */
  ats: [90, 171],
  spd: { x: 102, y: 142, r: 13 },
  /** Both reservoirs; brake cylinder and brake pipe. */
  m1: { x: 77, y: 146, r: 9 },
  m2: { x: 127, y: 146, r: 9 },
  watch: [146, 158],
  lamp0: 84,
  lampY: 160,
  fan: [150, 13],
  staff: { x: 140, y: 123, w: 34, h: 28 },
} as const;

/** Pilot lamps: doors closed, signal warning, engine, emergency brake, headlight, transmission. */
export const LMP19 = ['#ffb43a', '#f4f4ff', '#5fd38a', '#ff5a5a', '#5ab4ff', '#ffe27a'] as const;
export const LOCKED_UP = '#5fd38a';
export const lampX = (i: number): number => C19.lamp0 + 9 * i;

/** Without the desk the engine shows its older cab. */
export const on19 = (): boolean => CONFIG.CAB.on !== false;

/** The engine's nose is in a tunnel. */
export const tun19 = (): boolean => inTunnel(RIDE.d, WINDOW);
