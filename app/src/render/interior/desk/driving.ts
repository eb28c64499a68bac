// How he drives: which notch the controller is in and how far the brake is on, what the pilot lamps say, and where his hands and eyes are.
// All of it follows from how the train moves; it goes on only while the desk is in the picture.
import { clamp, hash, round } from '../../../art/kit';
import { wrap } from '../../../core/wrap';
import { env } from '../../light/env';
import { winU } from '../../shared/trains/cab';
import { RIDE } from '../../traces';
import { newDesk } from './hands';
import { C19 } from './places';

const { sin, cos, PI, min, max, floor } = Math;

/** Where along the line he is as the signals go; the next one comes at 0. */
const SIGNAL = 0.0023;
export const signalAt = (d: number): number => wrap(SIGNAL * d, 1);
/** Every third signal shows yellow. */
export const yellowAt = (d: number): boolean => wrap(floor(SIGNAL * d), 3) === 2;

/** How the controls stand in this frame. */
export const CS19 = {
  speed: 0,
  acc: 0,
  notch: 0,
  /** Seconds until the controller may move another notch. */
  nT: 0,
  /** 1 when it has just moved. */
  kick: 0,
  /** The handle, from released to full. */
  brk: 0.45,
  lean: 0,
  mv: false,
  depT: -99,
  lit: [false, false, false, false, false, false],
  /** In hydraulic drive, or locked up. */
  locked: false,
  /** The handles as they are drawn. */
  knob: [72, 174] as [number, number],
  tip: [62, 188] as [number, number],
  presses: false,
};

const hF: [number, number] = [7, -4];
const hN: [number, number] = [8, -4];
/** What the robot's rig follows; hands in his own pixels, seen from his feet. */
export const DRIVER = newDesk(hN, hF, C19.reach);

/** For a look from the console: another distance, speed or moving flag than the train's. */
interface Forced {
  d?: number;
  v?: number;
  moving?: boolean;
}
let forced: Forced | null = null;
/** Without values the train's own hold again. */
export const cab19Force = (values?: Forced | null): void => {
  forced = values ?? null;
};

const COASTS_FROM = 48;
/** Now and then he lets a fast train run on for six seconds. */
const coasts = (v: number, t: number) => v > COASTS_FROM && hash(floor(t / 14) * 3.7) < 0.35 && t % 14 > 8;

function wantedNotch(moving: boolean, v: number, t: number): number {
  if (!moving) return 0;
  if (v < 46 || CS19.acc > 2) return 5;
  return coasts(v, t) ? 0 : 3;
}

function moveController(target: number, dt: number): void {
  CS19.nT -= dt;
  if (CS19.nT <= 0 && CS19.notch !== target) {
    CS19.notch += target > CS19.notch ? 1 : -1;
    CS19.nT = 0.24;
    CS19.kick = 1;
  }
  CS19.kick = max(0, CS19.kick - 7 * dt);
  // A step shows half-way first.
  const between = CS19.kick > 0.5 ? (target > CS19.notch ? -0.3 : 0.3) : 0;
  const notch = CS19.notch + between;
  CS19.knob[0] = round(72 + 1.6 * notch);
  CS19.knob[1] = notch >= 1.5 && notch <= 3.5 ? 173 : 174;
}

function moveBrake(moving: boolean, v: number, dt: number): void {
  const target = moving ? 0 : v > 4 ? 0.85 : 0.45;
  CS19.brk += (target - CS19.brk) * min(1, 2.2 * dt);
  const a = PI * (1.1 + 0.8 * CS19.brk);
  CS19.tip[0] = round(69 + 7 * cos(a));
  CS19.tip[1] = round(188 + 2 * sin(a));
}

const blinks = (t: number) => floor(4 * t) % 2 === 1;

function lightLamps(moving: boolean, t: number, warned: boolean, inBore: boolean, v: number): void {
  const { lit, depT, notch, presses } = CS19;
  lit[0] = moving && (t - depT >= 1.6 || blinks(t));
  lit[1] = presses || (warned && blinks(t));
  lit[2] = true;
  lit[3] = false;
  lit[4] = inBore ? t % 1.2 >= 0.15 : env.dark > 0.45;
  lit[5] = notch > 0;
  CS19.locked = moving && v > 46;
}

/** A point of the picture as his rig reckons it. */
function reachFor(hand: [number, number], x: number, y: number): void {
  hand[0] = (x - C19.rx) / 2;
  hand[1] = (y - C19.fy) / 2;
}

function poseDriver(moving: boolean, t: number, s: number, warned: boolean): void {
  const { knob, tip, presses, depT, lean } = CS19;
  const signal = moving ? max(winU(s, 0.52, 0.74, 0.04), winU(t - depT, 0.4, 2.2, 0.25)) : 0;
  const staff = moving ? winU(t % 19, 9, 10.6, 0.2) : 0;
  const aside = moving && winU(t % 7.3, 4.6, 5.8, 0.15) > 0.5;
  const atWatch = !moving && t % 6 < 2.2;
  const points = presses ? 0 : max(signal, staff);
  reachFor(hF, knob[0] + 1, knob[1]);
  if (presses) reachFor(hN, C19.ats[0], C19.ats[1] - 2);
  else reachFor(hN, tip[0], tip[1] + 1);
  DRIVER.gN = presses ? 0 : 1;
  DRIVER.pt = points;
  DRIVER.call = max(signal, staff) > 0.6;
  DRIVER.ptx = staff > signal ? 8.5 : 6.5;
  DRIVER.pty = staff > signal ? -3 : -6.5;
  DRIVER.lx = points > 0.3 || aside || atWatch || warned ? 1 : 0;
  DRIVER.ly = points > 0.3 ? -1 : atWatch ? 1 : aside ? 0 : -1;
  DRIVER.lean = round(2 * lean) / 2;
  DRIVER.hx = aside ? 0.5 : 0;
  DRIVER.hy = atWatch ? 0.6 : 0;
}

/** Drives on for `elapsed` seconds; answers the speed that the dials show. */
export function drive(t: number, elapsed: number, moves: boolean, inBore: boolean): number {
  const v = forced?.v ?? RIDE.v;
  const d = forced?.d ?? RIDE.d;
  const moving = forced?.moving ?? moves;
  const dt = clamp(elapsed, 0, 0.25);
  const now = dt > 0 ? (v - CS19.speed) / dt : 0;
  CS19.speed = v;
  CS19.acc += (now - CS19.acc) * min(1, 3 * dt);
  if (moving && !CS19.mv) CS19.depT = t;
  CS19.mv = moving;
  moveController(wantedNotch(moving, v, t), dt);
  moveBrake(moving, v, dt);
  const lean = !moving && v > 4 ? 1.1 : CS19.acc > 3 ? -0.5 : 0;
  CS19.lean += (lean - CS19.lean) * min(1, 3.5 * dt);
  const s = signalAt(d);
  const warned = moving && yellowAt(d) && s > 0.28 && s < 0.42;
  CS19.presses = warned && s > 0.36;
  lightLamps(moving, t, warned, inBore, v);
  poseDriver(moving, t, s, warned);
  return v;
}
