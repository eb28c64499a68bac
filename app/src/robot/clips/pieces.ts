// The pieces of motion that many clips share: breathing, looking about, sitting down, squatting, holding a thing.
import type { RigConfig } from '../config';
import { fr, hash, lerp, round, seg01, win } from '../maths';
import { bodyMid, type Expression, geom, handF, handN, hipRow, type Pose } from '../pose/pose';
import { type Motion, moment } from './moment';

const { PI, sin, cos, floor } = Math;

/** The face he wears when nothing else is on his mind. */
export const moodExpr = (m: number): Expression =>
  m > 0.2 ? 'smile' : m < -0.5 ? 'sad' : m < -0.15 ? 'worried' : 'neutral';

export const sad = (c: RigConfig) => c.mood < -0.5;

/** Chest first, head, hands and antenna a little late. */
export function breathe(P: Pose, t: number, amount: number): void {
  const a = 2.2 * (t + moment.breathPhase);
  const b = 0.5 + 0.5 * sin(a);
  P.br = 1;
  P.by += amount * b;
  P.hdy += 0.35 * amount * sin(a - 0.9);
  P.hNy += 0.45 * amount * sin(a - 0.5);
  P.hFy += 0.45 * amount * sin(a - 0.7);
  P.ant += 0.15 * amount * (1 - b);
}

/** Now and then a look back, up or ahead. */
export function lookAround(P: Pose, t: number, seed: number): void {
  const k = floor((t + seed) / 6.4);
  const v = t + seed - 6.4 * k;
  const h = hash(1.7 * k + seed);
  if (h < 0.45) {
    const w = win(v, 2, 3.5, 0.25);
    P.lx -= w;
    P.turn = lerp(P.turn, 0.05, w);
    P.hdx -= 0.5 * w;
  } else if (h < 0.7) {
    const w = win(v, 3, 4.2, 0.3);
    P.ly -= w;
    P.hdy -= 0.3 * w;
  } else if (h < 0.85) {
    P.lx += win(v, 1.5, 2.6, 0.2);
  }
}

/** Now and then the weight goes to one foot and the other lifts for a moment. */
export function shiftWeight(P: Pose, t: number, seed: number): void {
  const k = floor((t + seed) / 8.6);
  const v = t + seed - 8.6 * k;
  if (v < 5 || v > 6.4) return;
  const side = hash(k + 3) < 0.5 ? 1 : -1;
  P.bx += 0.6 * side * win(v, 5, 6.4, 0.3);
  const lift = 1.2 * sin(PI * seg01(v, 5.6, 5.9));
  if (side > 0) P.fFy -= lift;
  else P.fNy -= lift;
}

export function sitDown(P: Pose, c: RigConfig, lean = 0): void {
  const seat = c.seat ?? 0;
  if (c.legs === 'legs') {
    if (seat > 1) {
      P.by = 1 - seat - c.hip;
      P.fNx = 1.5;
      P.fFx = 0.5;
      P.fNy = P.fFy = seat > 6.6 ? 6.6 - seat : 0;
    } else {
      P.by = -1 - c.hip;
      P.fNx = 4.2;
      P.fFx = 3.2;
      P.fNy = P.fFy = 0;
    }
  } else if (c.legs === 'springs') {
    P.by = seat > 1 ? 0 : 3;
  } else {
    P.by = 1;
  }
  P.lean = lean;
  const lap = hipRow(P, c);
  handN(P, c, 3, lap);
  handF(P, c, 2, lap);
}

/** A squat of depth 0..1. */
export function crouch(P: Pose, c: RigConfig, k: number): void {
  if (c.legs === 'legs') {
    P.by = 2.4 * k;
    P.fNx = 1.8 * k + 0.4;
    P.fFx = -1.8 * k - 0.4;
  } else {
    P.by = 1.2 * k;
  }
}

/** Both hands at points in root space. */
export function hands(P: Pose, c: RigConfig, nx: number, ny: number, fx: number, fy: number): void {
  handN(P, c, nx, ny);
  handF(P, c, fx, fy);
}

export function fists(P: Pose): void {
  P.gripN = P.gripF = 1;
}

const nearHand = (P: Pose, x: number, y: number) => {
  P.hNx = x;
  P.hNy = y;
  P.gripN = 1;
};

/** A gift is held out in front, for everyone to see. */
export const isGift = (id: string | null) => id === 'postcard' || id === 'photo' || id === 'furoshiki' || id === 'cup';

/** Holds his thing where the clip has no use for the hands. */
export function holdIdle(P: Pose, c: RigConfig, t: number): void {
  if (!c.hold) return;
  P.item = c.hold;
  const mid = bodyMid(P, c);
  switch (c.hold) {
    case 'postcard':
    case 'photo':
    case 'furoshiki': {
      const y = round(mid - 1 + 0.5 * sin(2 * t));
      bothArms(P, c, 5, y, 4, y);
      break;
    }
    case 'crate':
    case 'book':
    case 'camera':
    case 'branches':
      bothArms(P, c, 4, mid + 1, 3, mid + 1);
      break;
    case 'plank':
    case 'log': {
      const g = geom(P, c);
      P.bN = P.bF = -1;
      bothArms(P, c, g.nsx + 1.5, g.nsy - 2, g.fsx + 2.5, g.nsy - 2);
      break;
    }
    case 'tile':
      bothArms(P, c, 4, mid, 3, mid);
      break;
    case 'stone':
      P.lean -= 0.4;
      P.expr = 'focus';
      bothArms(P, c, 4, mid + 2, 3, mid + 2);
      break;
    case 'broom':
      P.tip = 1;
      P.iTx = 4;
      P.iTy = 0;
      nearHand(P, 1.3, 4);
      break;
    case 'lantern':
      P.lamp = 1;
      P.iSw = 0.6 * sin(2.3 * t);
      nearHand(P, 1.5, 4);
      break;
    case 'cup':
      P.bN = 1;
      nearHand(P, 2.5, 2);
      break;
    case 'paper':
      nearHand(P, 1.6, 3.4);
      break;
    case 'hammer':
    case 'saw':
    case 'brush':
      P.ia = 1.25;
      nearHand(P, 1.2, 4.6);
      break;
    default:
      nearHand(P, 1.2, 4.6);
  }
}

function bothArms(P: Pose, c: RigConfig, nx: number, ny: number, fx: number, fy: number): void {
  P.hm = 'both';
  P.iv = 0;
  fists(P);
  hands(P, c, nx, ny, fx, fy);
}

/** Walking with a heavy load: leaning back against it, arms dipping with each step. */
export function heavy21(P: Pose, c: RigConfig, t: number, L: Motion): void {
  P.lean -= 1.1;
  P.hdy += 0.5;
  P.expr = 'focus';
  P.mouth = 'grit';
  if (c.legs === 'legs' && L.moving) {
    const dip = 0.6 * (0.5 + 0.5 * cos(4 * PI * (L.dist / 7 - 0.07)));
    P.hNy += dip;
    P.hFy += dip;
  }
  if (!P.fx) sweat(P, t, 3.4, 0.3);
}

/** Drops of sweat for the first share of every period. */
export function sweat(P: Pose, t: number, period: number, share: number): void {
  const v = fr(t / period);
  if (v < share) effect(P, 'sweat', v / share);
}

export function effect(P: Pose, id: string, clock: number): void {
  P.fx = id;
  P.fxT = clock;
}

/** The effect that lies over the clip's own. */
export function effect2(P: Pose, id: string, clock: number): void {
  P.fx2 = id;
  P.fxT2 = clock;
}

/** Moves the near hand by `k` from where it is toward a point in root space. */
export function towardN(P: Pose, c: RigConfig, x: number, y: number, k: number): void {
  const { hNx, hNy } = P;
  handN(P, c, x, y);
  P.hNx = lerp(hNx, P.hNx, k);
  P.hNy = lerp(hNy, P.hNy, k);
}

export function towardF(P: Pose, c: RigConfig, x: number, y: number, k: number): void {
  const { hFx, hFy } = P;
  handF(P, c, x, y);
  P.hFx = lerp(hFx, P.hFx, k);
  P.hFy = lerp(hFy, P.hFy, k);
}
