// The short ways from one occupation to the next, played over the new clip's pose: he rises, settles or pushes off, stows one thing and
// draws another, puts a load down or lifts it. What follows what is planned in transition-plan.ts.
import type { Motion } from '../clips/moment';
import { towardF, towardN } from '../clips/pieces';
import type { RigConfig } from '../config';
import { clamp, ease, eout, lerp, seg01, win } from '../maths';
import type { RigState } from './memory';
import { blendNumbers, bodyMid, geom, type Pose } from './pose';
import type { OutPart, PartKind, RigTransition } from './transition-plan';

const { PI, sin, abs, max, min } = Math;

/** Anticipation and follow-through of the body at its progress `u`. */
function moveBody(P: Pose, c: RigConfig, kind: PartKind, u: number, n: number): void {
  switch (kind) {
    case 'rise': {
      const a = win(u, 0, 0.36, 0.15);
      const o = win(u, 0.62, 0.96, 0.14);
      P.lean += 0.9 * a;
      P.by += 0.5 * a - 0.9 * o;
      P.hdy += 0.8 * a - 0.3 * o;
      break;
    }
    case 'lower': {
      const a = win(u, 0, 0.24, 0.1);
      P.by += win(u, 0.66, 0.98, 0.13) - 0.6 * a;
      P.hdy += 0.7 * win(u, 0.74, 1, 0.1);
      P.lean += 0.5 * a;
      break;
    }
    case 'shift': {
      const a = sin(PI * u);
      P.by += 0.7 * a;
      P.bx += (n % 2 ? 0.4 : -0.4) * a;
      P.hdy += 0.3 * a;
      break;
    }
    case 'settle':
      P.by += 1.2 * sin(PI * min(1, 1.7 * u)) * (1 - 0.6 * u);
      P.hdy += 0.6 * sin(PI * clamp(1.7 * u - 0.25, 0, 1));
      P.lean -= 0.5 * sin(PI * u);
      if (c.legs === 'legs') {
        P.fNy = min(0, P.fNy);
        P.fFy = min(0, P.fFy);
      }
      break;
    case 'push': {
      const a = sin(PI * min(1, u / 0.55));
      P.lean -= 0.8 * a;
      P.by += 0.6 * a;
      P.hdx -= 0.3 * a;
      break;
    }
  }
}

const point = { x: 0, y: 0 };

/** Where a hand goes for a thing, relative to its shoulder. The next call overwrites the answer. */
function reachFor(kind: PartKind, P: Pose, c: RigConfig, far: boolean, reach: number): Readonly<typeof point> {
  if (kind === 'stow' || kind === 'draw') {
    point.x = far ? -1.2 : -2.8;
    point.y = -0.4;
    return point;
  }
  const ground = kind === 'put' || kind === 'lift';
  const g = geom(P, c);
  point.x = (ground ? (far ? 4 : 5.5) : reach) - (far ? g.fsx : g.nsx);
  point.y = (ground ? -2 : bodyMid(P, c) - 2) - g.nsy;
  return point;
}

/** What the hands do at this moment, worked out by the phases below and applied at the end. */
const act = {
  /** The carrying hand: from which part's point to which other, how far along, and how much of it shows. */
  from: null as PartKind | null,
  to: null as PartKind | null,
  along: 0,
  weight: 0,
  far: false,
  /** The far hand's own way to the ground. */
  farTo: 'put' as PartKind,
  farWeight: 0,
  squat: 0,
};

/** He looks back over the shoulder while he reaches into the pack. */
function lookBack(P: Pose, u: number): void {
  const s = sin(PI * u);
  P.hdx -= 0.5 * s;
  P.turn = max(0, P.turn - 0.2 * s);
}

function ghost(P: Pose, id: string | null, alpha: number, role: 'ghPut' | 'ghLift'): void {
  P.gh = id;
  P.ghA = alpha;
  P[role] = 1;
}

const KEEPS = { stow: 0.8, put: 0.86, give: 0.72 } as const;

/** A thing from the far hand goes into the pack by that hand, and the near one is free. */
const farStow = (tr: RigTransition) => tr.out !== null && tr.out[0] === 'stow' && tr.ohm === 'far';

const HANDS = ['hNx', 'hNy', 'hFx', 'hFy'] as const;
/** Moves both hands by `w` toward where another pose has them. */
function joinHands(P: Pose, other: Readonly<Record<(typeof HANDS)[number], number>>, w: number): void {
  for (const field of HANDS) P[field] = lerp(P[field], other[field], w);
}

/** The old thing leaves the hand. */
function letGo(P: Pose, s: RigState, tr: RigTransition, tau: number): void {
  const [kind, from, to] = tr.out!;
  const u = seg01(tau, from, to);
  const e = ease(u);
  act.to = kind;
  act.weight = e;
  act.far = farStow(tr);
  // Until the hand sets out, the thing stays where he had it.
  joinHands(P, s.snap, 1 - e);
  if (u < KEEPS[kind as OutPart]) {
    P.item = tr.oi;
    P.hm = u < 0.15 ? tr.ohm : kind === 'put' ? 'both' : act.far ? 'far' : 'near';
    if (!act.far) P.gripN = 1;
    if (act.far || kind === 'put') P.gripF = 1;
    P.lamp = s.snap.lamp;
    P.tip = u < 0.15 ? s.snap.tip : 0;
    P.ia = lerp(P.ia, -1.3, e);
  } else {
    P.gripN = 0;
    if (kind === 'put') {
      P.gripF = 0;
      ghost(P, tr.oi, 1, 'ghPut');
    }
  }
  if (kind === 'put') {
    act.farWeight = act.squat = e;
  } else if (kind === 'give') {
    P.lean += 0.8 * sin(PI * u);
    P.hdy += 0.7 * win(u, 0.5, 1, 0.15);
    P.give = e;
  } else {
    lookBack(P, u);
    if (!act.far) P.bN = 1;
  }
}

/** The hand comes back, or travels on to where the next thing is. */
function between(P: Pose, tr: RigTransition, tau: number): void {
  const [kind, , end] = tr.out!;
  const gap = max(0.001, (tr.inn ? tr.inn[1] : tr.D) - end);
  const rho = 1 - ease((tau - end) / min(gap, 0.3));
  act.far = farStow(tr);
  const onward = tr.inn !== null && !act.far;
  act.from = kind;
  act.to = onward ? tr.inn![0] : kind;
  act.along = 1 - rho;
  act.weight = onward ? 1 : rho;
  if (kind === 'put') {
    ghost(P, tr.oi, 1, 'ghPut');
    act.farWeight = act.squat = rho;
  } else if (kind === 'stow' && !act.far && rho > 0.5) {
    P.bN = 1;
  }
}

/** How the clip itself holds its thing. */
const clipHold = { hm: 'near' as Pose['hm'], tip: 0, lamp: 0, ia: 0, iTx: 0, iTy: 0, hNx: 0, hNy: 0, hFx: 0, hFy: 0 };

function noteHold(P: Pose): void {
  for (const field of HANDS) clipHold[field] = P[field];
  clipHold.hm = P.hm;
  clipHold.tip = P.tip;
  clipHold.lamp = P.lamp;
  clipHold.ia = P.ia;
  clipHold.iTx = P.iTx;
  clipHold.iTy = P.iTy;
}

/** The new thing comes into the hand, and the hand goes over to the clip. */
function takeUp(P: Pose, tr: RigTransition, tau: number): void {
  const [kind, from, to] = tr.inn!;
  const u = seg01(tau, from, to);
  const half = kind === 'draw' ? 0.5 : 0.45;
  const first = u < half;
  const e1 = first ? ease(u / half) : 1;
  const leave = 1 - ease((u - half) / (1 - half));
  const next = tr.out !== null && from - tr.out[2] < 0.01;
  const afterPut = next && tr.out![0] === 'put';
  const busy = tr.out !== null && !farStow(tr);
  act.to = kind;
  act.from = next && busy ? tr.out![0] : null;
  act.along = e1;
  act.weight = first ? (busy ? 1 : e1) : leave;
  if (next && !busy) {
    act.farTo = 'stow';
    act.farWeight = 1 - e1;
  }
  if (kind === 'lift') {
    act.farTo = 'lift';
    act.farWeight = act.squat = first ? (afterPut ? 1 : e1) : leave;
    if (first) ghost(P, tr.ni, clamp(u / 0.3, 0, 1), 'ghLift');
  } else if (afterPut && first) {
    act.farWeight = act.squat = 1 - e1;
    ghost(P, tr.oi, 1 - e1, 'ghPut');
  }
  if (first) {
    P.gripN = 0;
  } else {
    joinHands(P, clipHold, 1 - leave);
    P.iTx = clipHold.iTx;
    P.iTy = clipHold.iTy;
    P.item = tr.ni;
    P.hm = kind === 'lift' || u > 0.85 ? clipHold.hm : clipHold.hm === 'far' ? 'far' : 'near';
    P.tip = u > 0.8 ? clipHold.tip : 0;
    P.lamp = clipHold.lamp;
    P.gripN = 1;
    if (kind === 'lift') P.gripF = 1;
    else P.ia = lerp(-1.3, clipHold.ia, ease((u - half) / (0.9 - half)));
  }
  if (kind === 'take') {
    P.lean += 0.8 * sin(PI * u);
    P.hdy += 0.6 * win(u, 0.3, 0.8, 0.15);
    P.give = act.weight;
  } else if (kind === 'draw') {
    lookBack(P, u);
    if (u < 0.7) P.bN = 1;
  }
}

function squat(P: Pose, c: RigConfig, q: number): void {
  if (q <= 0) return;
  if (c.legs === 'legs') {
    P.by += 2.2 * q;
    P.fNx += 1.3 * q;
    P.fFx -= 1.3 * q;
  } else {
    P.by += q;
  }
  P.lean += 1.5 * q;
  P.hdy += 0.5 * q;
  P.ly = lerp(P.ly, 1, q);
}

function moveHands(P: Pose, c: RigConfig, L: Motion): void {
  const reach = L.tdx === null ? 8 : clamp(abs(L.tdx) - 7, 6.5, 10);
  if (act.to) {
    let { x, y } = reachFor(act.to, P, c, act.far, reach);
    if (act.from) {
      const start = reachFor(act.from, P, c, act.far, reach);
      x = lerp(start.x, x, act.along);
      y = lerp(start.y, y, act.along);
    }
    if (act.far) {
      P.hFx = lerp(P.hFx, x, act.weight);
      P.hFy = lerp(P.hFy, y, act.weight);
    } else {
      P.hNx = lerp(P.hNx, x, act.weight);
      P.hNy = lerp(P.hNy, y, act.weight);
    }
  }
  if (act.farWeight > 0) {
    const { x, y } = reachFor(act.farTo, P, c, true, reach);
    P.hFx = lerp(P.hFx, x, act.farWeight);
    P.hFy = lerp(P.hFy, y, act.farWeight);
  }
}

/** Stowing, handing over, putting down, lifting: the transition alone decides what the hands show. */
function moveThings(P: Pose, c: RigConfig, s: RigState, tr: RigTransition, tau: number, L: Motion): void {
  P.item = null;
  P.hm = 'near';
  P.tip = P.lamp = P.ifree = 0;
  act.from = act.to = null;
  act.far = false;
  act.farTo = 'put';
  act.along = act.weight = act.farWeight = act.squat = 0;
  if (tr.out && tau < tr.out[2]) letGo(P, s, tr, tau);
  else if (tr.inn && tau >= tr.inn[1]) takeUp(P, tr, tau);
  else if (tr.out) between(P, tr, tau);
  squat(P, c, act.squat);
  moveHands(P, c, L);
}

/** He brushes the dust off his hands. */
function brushOff(P: Pose, c: RigConfig, u: number): void {
  const w = sin(PI * u);
  const s = sin(5 * PI * u);
  const m = bodyMid(P, c) + 1;
  towardN(P, c, 3.4 + 1.1 * s, m - 0.6 * s, w);
  towardF(P, c, 2.4 - 1.1 * s, m + 0.6 * s, w);
  P.gripN = P.gripF = 0;
  P.ly = 1;
  P.bN = -1;
  if (u > 0.2) {
    P.fx2 = 'specks';
    P.fxT2 = 0.7 * seg01(u, 0.2, 1);
  }
}

/** Plays the running transition over the clip's pose. */
export function trans21(P: Pose, c: RigConfig, s: RigState, t: number, L: Motion): void {
  const tr = s.tr!;
  const tau = t - tr.t0;
  if (tau >= tr.D || tau < 0) {
    s.tr = null;
    return;
  }
  const [kind, from, to] = tr.body;
  const u = seg01(tau, from, to);
  const w = kind === 'settle' ? eout(u) : ease(u);
  noteHold(P);
  blendNumbers(P, s.snap, P, w);
  if (w < 0.5) {
    P.expr = s.snap.expr;
    P.view = s.snap.view;
    P.bN = s.snap.bN;
    P.bF = s.snap.bF;
  }
  P.mouth = P.fx = P.fx2 = null;
  P.pet = 0;
  moveBody(P, c, kind, u, tr.n);
  if (tr.out || tr.inn) moveThings(P, c, s, tr, tau, L);
  if (tr.dust && tau >= tr.dust[1]) brushOff(P, c, seg01(tau, tr.dust[1], tr.dust[2]));
}
