// Clips in which he is under way: walking, running, driving, carrying, holding the lantern ahead, boarding a train.
import type { RigConfig } from '../config';
import { ease, fr, lerp, round } from '../maths';
import { blendNumbers, bodyMid, bodyTop, handF, handN, newPose, type Pose, reset } from '../pose/pose';
import { locomote, walkDepth } from './gait';
import { type Clip, type Motion, moment } from './moment';
import { breathe, fists, hands, heavy21, holdIdle, lookAround, moodExpr, sad, sitDown, sweat } from './pieces';
import { HEAVY } from './traits';

const { PI, sin, cos } = Math;

/** A broom trails behind him while he walks. */
function trail(P: Pose, x: number, y: number): void {
  P.tip = 1;
  P.iTx = x;
  P.iTy = y;
}

export const walk: Clip = (P, c, _ta, t, L) => {
  P.turn = 0.55;
  locomote(P, c, L, 'walk', t);
  P.expr = moodExpr(c.mood);
  if (sad(c)) {
    P.ly = 1;
    P.hdy += 0.6;
    P.ant = 1;
  }
  if (c.hold) {
    holdIdle(P, c, t);
    if (c.hold === 'broom') {
      trail(P, -5, -3);
      P.hNx = 1.5;
      P.hNy = 3.5;
    } else if (c.hold === 'lantern') {
      P.iSw = -0.8 * cos((2 * PI * L.dist) / 7);
    }
  }
  if (L.heavy) heavy21(P, c, t, L);
};

export const run: Clip = (P, c, _ta, t, L) => {
  P.turn = 0.65;
  locomote(P, c, L, 'run', t);
  P.expr = c.mood < -0.3 ? 'worried' : c.mood > 0.4 ? 'brave' : 'focus';
  holdIdle(P, c, t);
  if (c.hold === 'broom') trail(P, -6, -4);
};

export const walk_down: Clip = (P, c, _ta, t, L) => walkDepth(P, c, t, L, false);
export const walk_up: Clip = (P, c, _ta, t, L) => walkDepth(P, c, t, L, true);

/** A chair so high that nobody reaches the desk from the ground before it. */
const HIGH_CHAIR = 12;
/** Wheels, treads and springs sink so far into its cushion. */
const SINKS = 4;

/** The driver at his desk. The cab's picture says where levers and windows are. */
const driveAtDesk: Clip = (P, c, _ta, t) => {
  const cab = moment.params.cab!;
  P.turn = cab.turn ?? 0.8;
  P.view = null;
  P.expr = c.mood < -0.4 ? moodExpr(c.mood) : c.mood > 0.45 ? 'smile' : 'focus';
  sitDown(P, c);
  breathe(P, t, 0.4);
  P.reach = cab.reach ?? 1.5;
  if (c.legs === 'legs') {
    P.fNx = 2.6;
    P.fFx = 1.4;
  } else if (c.seat !== null && c.seat > HIGH_CHAIR) P.air = SINKS - c.seat;
  P.lean = cab.lean ?? 0;
  P.hdx = (cab.hx ?? 0) + 0.6 * P.lean;
  P.hdy = cab.hy ?? 0;
  if (cab.hF) {
    handF(P, c, cab.hF[0], cab.hF[1] - P.air);
    P.gripF = cab.gF ?? 1;
    P.bF = -1;
  }
  if (cab.hN) {
    handN(P, c, cab.hN[0], cab.hN[1] - P.air);
    P.gripN = cab.gN ?? 1;
    P.bN = -1;
  }
  const w = Math.min(1, cab.pt ?? 0);
  if (w > 0) {
    P.hNx = lerp(P.hNx, cab.ptx ?? 8, w);
    P.hNy = lerp(P.hNy, cab.pty ?? -5, w);
    if (w > 0.5) P.gripN = 0;
    P.bN = 1;
    if (w > 0.6 && cab.call) P.mouth = 'o';
  }
  P.lx = cab.lx ?? 0;
  P.ly = cab.ly ?? 0;
};

export const drive: Clip = (P, c, ta, t, L) => {
  if (moment.params.cab) {
    driveAtDesk(P, c, ta, t, L);
    return;
  }
  P.turn = 0;
  P.view = 'back';
  P.expr = moodExpr(c.mood);
  sitDown(P, c);
  breathe(P, t, 0.5);
  if (c.legs === 'legs') P.fNx = P.fFx = 0;
  fists(P);
  const notch = fr(ta / 7.3);
  P.hNx = P.hFx = P.hFy = 1.5;
  P.hNy = notch > 0.62 && notch < 0.74 ? 2.5 : 1.5;
  const glance = fr(ta / 11.1);
  if (glance > 0.8 && glance < 0.9) P.hdx = 0.7;
  else if (glance > 0.3 && glance < 0.36) P.hdx = -0.6;
  P.ly = -1;
};

/** What `carry` shows in his arms: a broom counts as nothing, and a broken branch is no crate. */
function load(c: RigConfig): string {
  const kind = moment.params.target?.kind;
  if ((!c.hold || c.hold === 'crate') && (kind === 'branch' || kind === 'branches')) return 'branches';
  return c.hold && c.hold !== 'broom' ? c.hold : 'crate';
}

export const carry: Clip = (P, c, _ta, t, L) => {
  const item = load(c);
  P.turn = 0.8;
  P.expr = 'focus';
  if (L.moving) {
    locomote(P, c, L, 'walk', t);
    P.by += 0.4;
    P.mouth = 'grit';
    P.lean -= L.heavy ? 1.1 : 0.3;
  } else {
    breathe(P, t, 1);
    P.lean = -0.4;
    sweat(P, t, 3.1, 0.4);
  }
  P.item = item;
  if (item === 'crate' || item === 'book' || item === 'branches') {
    const y = bodyMid(P, c) - 1;
    P.hm = 'both';
    fists(P);
    hands(P, c, 4.5, y, 3.5, y);
  } else if (item === 'plank' || HEAVY.has(item)) {
    holdIdle(P, c, t);
  } else {
    P.hNx = 1.2;
    P.hNy = 4.7;
    P.gripN = 1;
  }
};

export const lantern: Clip = (P, c, _ta, t, L) => {
  P.turn = 0.7;
  P.expr = c.mood < -0.4 ? 'worried' : 'brave';
  if (L.moving) {
    locomote(P, c, L, 'walk', t);
  } else {
    breathe(P, t, 0.7);
    lookAround(P, t, 4.4);
  }
  P.item = 'lantern';
  P.lamp = 1;
  handN(P, c, 6, bodyTop(P, c) + 2 + 0.4 * sin(1.4 * t));
  P.gripN = 1;
  P.bN = -1;
  P.iSw = 0.9 * sin(2.6 * t) - (L.moving ? 0.6 : 0);
};

const boarding: Motion = { dist: 0, moving: 1, heavy: 0, slope: 0, tdx: null };
const lastStep = newPose();

/** The walk up to the train, `s` seconds after it began. */
function approach(P: Pose, c: RigConfig, s: number, t: number): void {
  boarding.dist = 13 * s;
  locomote(P, c, boarding, 'walk', t);
  P.bx = (2 * s) / 0.78;
}

/** Onto the step with the hand on the rail. */
function stepUp(P: Pose, c: RigConfig, u: number): void {
  const k = ease((u - 0.3) / 0.32);
  P.bx = 2 + 2 * k;
  P.air = -3.5 * k;
  if (c.legs === 'legs') {
    P.fNx = lerp(2, 0, k) + 2;
    P.fNy = lerp(-3, 0, k);
    P.fFx = lerp(-2, -1, k) - 2 * k;
    P.fFy = -0.8 * sin(PI * k);
  }
  P.gripN = 1;
  P.hNx = 3.5;
  P.hNy = -3 + 2 * k;
  P.lean = 1.2 * (1 - k);
  P.ly = -1;
}

/** Up to the train, up its step, and a wave from the door. */
export const board: Clip = (P, c, ta, t) => {
  const u = fr(ta / 2.6);
  P.turn = 0.9;
  P.expr = 'smile';
  if (u < 0.3) {
    approach(P, c, 2.6 * u, t);
    return;
  }
  if (u < 0.62) {
    stepUp(P, c, u);
    const w = ease((u - 0.3) / 0.08);
    if (w === 1) return;
    // The foot swings onto the step from wherever the last stride left it.
    reset(lastStep);
    lastStep.turn = 0.9;
    approach(lastStep, c, 0.78, t);
    blendNumbers(P, lastStep, P, w);
    return;
  }
  const k = ease((u - 0.62) / 0.15);
  P.bx = 4;
  P.air = -3.5;
  P.turn = lerp(0.9, 0.1, k);
  P.lx = round(-k);
  if (c.legs === 'legs') {
    // The other foot follows onto the step, until he stands upright in the door.
    P.fNx = lerp(2, 4, k);
    P.fFx = lerp(-3, 4, k);
    P.fFy = -1.4 * sin(PI * k);
  }
  P.gripN = 1;
  P.hNx = 3.5;
  P.hNy = -1;
  // Wide enough that the head doesn't hide the waving hand.
  P.hFx = lerp(0.5, -2.5 + 1.5 * sin(10 * ta), k);
  P.hFy = lerp(5, -8, k);
  P.bF = 1;
  P.expr = 'joy';
};
