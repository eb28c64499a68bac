// How he gets about: stepping, hopping and rolling, sideways and into the depth.
// The distance walked is the only clock of the feet, so a planted foot stays where it stands at any speed.
import type { RigConfig } from '../config';
import { clamp, ease, fr, lerp, win } from '../maths';
import { handF, handN, type Pose } from '../pose/pose';
import type { Motion } from './moment';
import { holdIdle, moodExpr } from './pieces';

const { PI, sin, cos, abs, max, floor } = Math;
const TAU = 2 * PI;

const foot = { x: 0, y: 0, k: 0 };

/** One foot of a gait at phase `ph`, planted for the share `d` of the cycle. The next call overwrites the answer. */
export function footAt(ph: number, Sd: number, d: number, lift: number): Readonly<typeof foot> {
  if (ph < d) {
    foot.x = Sd * (0.5 - ph / d);
    foot.y = 0;
    foot.k = ph > 0.82 * d ? 1 : 0;
  } else {
    const u = (ph - d) / (1 - d);
    foot.x = -Sd / 2 + ease(u) * Sd;
    foot.y = -lift * sin(PI * u);
    foot.k = u < 0.35 ? 1 : u > 0.82 ? 2 : 0;
  }
  return foot;
}

/** Both legs, half a cycle apart, with `St` pixels to the stride. */
function gaitLegs(P: Pose, p: number, St: number, d: number, lift: number): void {
  const near = footAt(fr(p), St * d, d, lift);
  P.fNx = near.x;
  P.fNy = near.y;
  P.fkN = near.k;
  const far = footAt(fr(p + 0.5), St * d, d, lift);
  P.fFx = far.x;
  P.fFy = far.y;
  P.fkF = far.k;
}

/** The arms swing against the legs. */
function armSwing(P: Pose, p: number, amp: number, hy: number): void {
  const s = cos(TAU * p);
  P.hNx = 0.3 - amp * s;
  P.hFx = 0.3 + amp * s;
  P.hNy = P.hFy = hy - 0.4 * abs(s);
}

function step(P: Pose, L: Motion, run: boolean): void {
  const h = L.heavy ? 1 : 0;
  const s = L.slope;
  const St = run ? 14 : h ? 7 : 9;
  const d = run ? 0.4 : h ? 0.6 : 0.5;
  const p = L.dist / St;
  const wave = (offset: number) => cos(2 * TAU * (p - offset));
  gaitLegs(P, p, St, d, (run ? 3 : 2) + (s > 0.12 ? 1.4 * s : 0) - 0.7 * h);
  if (run) {
    P.by = 0.6 + 1.1 * wave(d / 2);
    P.hdy = 0.3 * wave(0.06);
    P.hdx = 0.3 * wave(0.15);
    P.lean = 2 + 0.3 * wave(0.03);
    armSwing(P, p, 3, 3.6);
    P.fx = 'dust';
  } else {
    P.by = 0.5 + 0.5 * h + (0.5 + 0.3 * h) * wave(0.07);
    P.hdy = 0.4 * wave(0.08) - 0.2;
    P.hdx = 0.24 * wave(0.15);
    P.lean = 0.6 + 0.22 * wave(0.03);
    armSwing(P, p, 2.2, 5);
  }
  if (s > 0.12) {
    P.lean += 1.3 * s;
    P.hdy += 0.5 * s;
    P.by -= 0.3 * s;
  } else if (s < -0.12) {
    P.lean += s;
    P.by -= 0.7 * s;
    P.hdy += 0.3;
  }
  P.fxT = p;
}

/** Share of a hop that the spring spends on the ground. */
const CONTACT = 0.3;

function hop(P: Pose, L: Motion, run: boolean): void {
  const D = run ? 14 : 9;
  const v = fr(L.dist / D);
  if (v < CONTACT) {
    const squash = sin((PI * v) / CONTACT);
    P.by = 2.2 * squash;
    P.hNx = P.hFx = 1;
    P.hNy = P.hFy = 4;
    P.hdy = 0.8 * squash;
    // The plate stays put under the travelling body.
    P.fNx = P.fFx = D * (CONTACT / 2 - v);
  } else {
    const a = (v - CONTACT) / (1 - CONTACT);
    P.air = -(run ? 8 : 5) * 4 * a * (1 - a);
    P.by = -0.8 * (1 - abs(2 * a - 1));
    const fly = win(a, 0, 1, 0.2);
    P.hNx = lerp(1, -1.2, fly);
    P.hNy = lerp(4, 2.4, fly);
    P.hFx = lerp(1, -0.6, fly);
    P.hFy = lerp(4, 2.6, fly);
    P.hdy = -0.3;
    P.fNx = P.fFx = D * CONTACT * (ease(a) - 0.5);
  }
  P.lean = run ? 1.5 : 0.5;
  P.fxT = L.dist / D;
  if (run) P.fx = 'dust';
}

function roll(P: Pose, c: RigConfig, L: Motion, run: boolean, t: number): void {
  if (c.legs === 'wheels') P.by = fr(L.dist / 6.3) < 0.14 ? -0.6 : 0;
  else P.by = floor(L.dist / 2) % 2 ? 0.45 : 0;
  P.lean = run ? 1.6 : 0.5;
  const w = sin(t * 4.5);
  P.hNx = run ? -1.6 : -0.6 + 0.4 * w;
  P.hFx = run ? -1.2 : -0.4 - 0.4 * w;
  P.hNy = P.hFy = run ? 4 : 4.8;
  P.hdy = 0.3 * sin(6 * t);
  if (run) P.fx = 'speed';
}

/** Legs, body, head and arms on the way; the calling clip may use the arms for something else afterwards. */
export function locomote(P: Pose, c: RigConfig, L: Motion, kind: 'walk' | 'run', t: number): void {
  const run = kind === 'run';
  if (c.legs === 'legs') step(P, L, run);
  else if (c.legs === 'springs') hop(P, L, run);
  else roll(P, c, L, run, t);
}

/** Walking toward the viewer, or away with `back`. */
export function walkDepth(P: Pose, c: RigConfig, t: number, L: Motion, back: boolean): void {
  P.turn = 0;
  if (back) P.view = 'back';
  P.expr = moodExpr(c.mood);
  const p = L.dist / 9;
  const s = sin(TAU * p);
  if (c.legs === 'legs') {
    P.fNy = -1.8 * max(0, s);
    P.fFy = -1.8 * max(0, -s);
    P.fkN = s > 0.3 ? 1 : 0;
    P.fkF = s < -0.3 ? 1 : 0;
    P.by = 0.5 + 0.5 * cos(2 * TAU * p);
  } else if (c.legs === 'springs') {
    const v = fr(p);
    P.air = -16 * v * (1 - v);
    P.by = v < 0.15 ? 1 : 0;
  } else {
    P.by = floor(L.dist / 2) % 2 ? 0.4 : 0;
  }
  P.bx = 0.5 * s;
  P.hdx = 0.3 * s;
  P.hNx = P.hFx = 0.6;
  P.hNy = 5 - 0.9 * s;
  P.hFy = 5 + 0.9 * s;
  P.ly = back ? -1 : 1;
  if (c.mood < -0.5) {
    P.ant = 1;
    P.hdy += 0.6;
  }
  if (c.hold) {
    holdIdle(P, c, t);
    if (c.hold === 'lantern') P.iSw = 0.5 * s;
  }
}

/** Height of a scaffold in pixels, and pixels of height for one round of hands and feet. */
const SCAFFOLD = 14;
const ROUND = 8;

const grip = { up: 0, off: 0 };
/** A climbing hand or foot: how high it is between its lowest and highest hold (0..1), and how far it has let go. */
function gripAt(ph: number): Readonly<typeof grip> {
  const v = fr(ph);
  grip.up = v < 0.5 ? 1 - 2 * v : ease(2 * v - 1);
  grip.off = v < 0.5 ? 0 : sin(PI * (2 * v - 1));
  return grip;
}

/** Climbs with hands and feet crosswise. What holds a rung stays with it, up as well as down, as the height `high`
 * (0..1) is the only clock. The hands hold the rails beside his head. */
export function climb(P: Pose, c: RigConfig, high: number): void {
  const p = (clamp(high, 0, 1) * SCAFFOLD) / ROUND;
  const reach = ROUND / 2;
  P.bx = 0.6 * cos(TAU * p);
  P.hdx = 0.4 * cos(TAU * p);
  const near = gripAt(p);
  handN(P, c, 6, c.hip - c.bh - 1 - reach * near.up);
  P.gripN = near.off < 0.3 ? 1 : 0;
  if (c.legs === 'legs') {
    P.fFy = -reach * near.up;
    P.fkF = near.off > 0.3 ? 1 : 0;
  }
  const far = gripAt(p + 0.5);
  handF(P, c, -8, c.hip - c.bh - 1 - reach * far.up);
  P.gripF = far.off < 0.3 ? 1 : 0;
  if (c.legs === 'legs') {
    P.fNy = -reach * far.up;
    P.fkN = far.off > 0.3 ? 1 : 0;
  }
}
