// The clips of the building site, and which of them shows a step of his job there.
import type { RigConfig } from '../config';
import { ease, ein, eout, fr, lerp, round, win } from '../maths';
import type { JobStep, Maybe } from '../params';
import { bodyMid, geom, handF, handN, hd, hipRow, type Pose } from '../pose/pose';
import { climb } from './gait';
import { type Clip, moment } from './moment';
import { breathe, crouch, effect, effect2, fists, hands, sweat } from './pieces';
import { HEAVY, LOCO } from './traits';

const { PI, sin, cos, max, min } = Math;

/** The step he works on at a building site, or null. */
const jobNow = (): JobStep | null => moment.params.job ?? null;

/** The clip of each step of a job. */
const CLIPS: ReadonlyMap<string, string> = new Map([
  ['measure', 'b16_measure'],
  ['saw', 'b16_saw'],
  ['hammer', 'b16_hammer'],
  ['lift', 'b16_lift'],
  ['tile', 'b16_tile'],
  ['brush', 'b16_brush'],
  ['fetch', 'b16_fetch'],
  ['carry', 'b16_put'],
  ['tea', 'b16_tea'],
]);

/** The clip that shows a job's step, or null to keep the anim. */
export function job16Anim(job: Maybe<JobStep>, anim: string): string | null {
  if (!job?.step) return null;
  const { step, item, climb: climbing, walk } = job;
  if (climbing) return 'b16_climb';
  if (walk || LOCO.has(anim)) return null;
  if (step === 'admire') {
    if (item === 'ribbon') return 'b16_ribbon';
    return anim === 'celebrate' || anim === 'wave' ? null : 'b16_admire';
  }
  return CLIPS.get(step) ?? null;
}

/** The work point: where a stake stands, a tape ends, chips fly. */
function workAt(P: Pose, x: number, y: number): void {
  P.h16x = x;
  P.h16y = y;
}

/** He stretches the tape along the ground or a beam, and now and then measures twice. */
export const b16_measure: Clip = (P, c, ta, t) => {
  const u = fr(ta / 2.4);
  const job = jobNow();
  const up = (job?.high ?? 0) > 0.2;
  const out = u < 0.4 ? ease(u / 0.4) : u < 0.78 ? 1 : 1 - ein((u - 0.78) / 0.12);
  P.turn = 0.8;
  P.expr = 'focus';
  P.ly = 1;
  if (out > 0.9) P.lx = 1;
  crouch(P, c, up ? 0.6 : 1);
  P.lean = 1.2 + 0.3 * out;
  breathe(P, t, 0.4);
  const y = up ? -9 : -4;
  workAt(P, round(5 + 9 * out), up ? y + 1 : -1);
  hands(P, c, 3.5, y, P.h16x - 1, P.h16y - 1);
  fists(P);
  P.item = 'tape';
  P.tape = out > 0.05 ? 1 : 0;
  if (u > 0.5 && u < 0.72) {
    P.mouth = 'o';
    P.lx = 1;
  }
  if (job?.twice && u > 0.82) {
    P.expr = 'curious';
    P.ly = 0;
  }
};

/** He saws a beam on the trestle, and glances back now and then. */
export const b16_saw: Clip = (P, c, ta) => {
  const a = (2 * PI * ta) / 0.6;
  const s = sin(a);
  P.turn = 0.85;
  P.expr = 'focus';
  P.mouth = 'grit';
  P.ly = 1;
  if (c.legs === 'legs') {
    P.by = 1.4 + 0.2 * sin(2 * a);
    P.fNx = 2.6;
    P.fFx = -2.2;
  } else {
    P.by = 0.8;
  }
  P.lean = 1.6 + 0.35 * s;
  P.bx = 0.35 * s;
  P.hdx = 0.3 * sin(a - 0.6);
  hands(P, c, 5.5 + 2.6 * s, -9 + 0.6 * s, 9.5, -10);
  fists(P);
  P.item = 'saw';
  P.ia = 0.42;
  effect(P, 'sawdust', ta);
  if (fr(ta / 6.1) > 0.9) {
    P.expr = 'neutral';
    P.mouth = 'n';
    P.lx = -1;
    P.ly = 0;
  }
};

const LOW_WORK: ReadonlySet<unknown> = new Set(['stake', 'flag', 'stone', 'chisel']);
/** Share of a stroke at which the hammer lands. */
const BLOW = 0.66;

/** Share of a stroke that lands at `blow`. Where the job tells its last stroke, hand and sound meet. */
function stroke(job: JobStep | null, ta: number, blow: number, usual: number): number {
  return typeof job?.struck === 'number' ? fr(blow + job.struck / (job.every || usual)) : fr(ta / usual);
}

/** He drives stakes and nails, dresses stones and fixes the ridge. */
export const b16_hammer: Clip = (P, c, ta) => {
  const job = jobNow();
  const item = job?.item;
  const low = LOW_WORK.has(item);
  const top = item === 'top';
  const u = stroke(job, ta, BLOW, job?.every || (item === 'chisel' ? 0.7 : 0.8));
  const hit = u >= BLOW && u < 0.78;
  let r = 0;
  if (u < 0.5) r = ease(u / 0.5);
  else if (u < 0.58) r = 1;
  else if (u < BLOW) r = 1 - ein((u - 0.58) / 0.08);
  else if (hit) r = 0.12 * sin((PI * (u - BLOW)) / 0.12);
  P.turn = 0.85;
  P.expr = 'focus';
  P.mouth = u > 0.6 && u < 0.72 ? 'grit' : 'n';
  P.ly = low ? 1 : top ? -1 : 0;
  const y = low ? -2 : top ? -19 : -9;
  workAt(P, 9, y);
  crouch(P, c, low ? 1 : 0.35);
  if (hit) P.by += 0.5;
  P.lean = (low ? 1.8 : 0.9) + (hit ? 0.5 : 0) - 0.4 * r;
  const stands = item === 'stake' || item === 'flag';
  const chisel = item === 'chisel';
  handN(P, c, lerp(5, 2, r), lerp(low ? y - 2 : y, -21, r));
  handF(P, c, chisel ? 8 : stands ? 10 : 7, chisel ? y - 6 : stands ? y - 3 : y + 1);
  fists(P);
  P.bN = r > 0.5 ? -1 : 1;
  P.item = 'hammer';
  P.ia = lerp(0.35, -2.4, r);
  if (chisel) P.item2 = 'chisel';
  if (stands) P.tgt16 = item;
  if (hit) {
    effect(P, 'chips', (u - BLOW) / 0.12);
    P.ak = 0.6;
  }
  if (fr(ta / 5.3) > 0.88) {
    P.expr = 'neutral';
    P.lx = -1;
  }
};

/** He raises a beam over his head onto its posts. */
export const b16_lift: Clip = (P, c, ta, t) => {
  const u = min(1, ta / 2.8);
  const p = ease(u / 0.35);
  const f = ease((u - 0.8) / 0.2);
  P.turn = 0.7;
  P.expr = 'focus';
  P.mouth = 'grit';
  P.ly = -1;
  crouch(P, c, 0.5 * (1 - p) + 0.3);
  P.lean = 0.8 * f - 0.3;
  P.bx = 0.3 * sin(2.2 * t) * p;
  // Onto the cap: the telescopic arms stretch that far, and apart, so that he sees past them.
  const y = lerp(bodyMid(P, c) - 1, hd(P, c).top - 6, p) + 0.4 * sin(2.6 * t) * p;
  const wide = 4 * p;
  P.reach = 3;
  hands(P, c, 3 + 2 * f + wide, y, 2 * f - 2 * wide, y);
  fists(P);
  P.bN = P.bF = -1;
  P.item = 'log';
  P.hm = 'both';
  if (p > 0.9) sweat(P, t, 2.3, 0.4);
};

/** Row of the roof that he tiles, and the share of a stroke at which he taps the tile home. */
const ROOF = -15;
const TAP = 0.66;

/** He takes tiles from the stack, lays them on the roof and taps them home. */
export const b16_tile: Clip = (P, c, ta, t) => {
  const u = stroke(jobNow(), ta, TAP, 1.5);
  P.turn = 0.8;
  P.expr = 'focus';
  P.ly = -1;
  crouch(P, c, 1);
  P.lean = 1;
  breathe(P, t, 0.4);
  workAt(P, 8, ROOF);
  const mid = bodyMid(P, c);
  let x = 7;
  let y = ROOF;
  if (u < 0.3) {
    const k = ease(u / 0.3);
    x = lerp(5, 3, k);
    y = lerp(ROOF + 2, mid - 1, k);
  } else if (u < 0.62) {
    const k = ease((u - 0.3) / 0.32);
    x = lerp(3, 7, k);
    y = lerp(mid - 1, ROOF, k);
  } else if (u < 0.8) {
    y += 0.8 * max(0, sin((PI * (u - 0.62)) / 0.09));
    if (u > 0.68) effect(P, 'chips', (u - 0.68) / 0.12);
  } else {
    const k = ease((u - 0.8) / 0.2);
    x = lerp(7, 5, k);
    y = lerp(ROOF, ROOF + 2, k);
  }
  hands(P, c, x, y, 2.5, mid);
  fists(P);
  P.item2 = 'tile';
  if (u > 0.3 && u < 0.8) P.item = 'tile';
};

/** He paints the walls, or pastes paper on the doors. */
export const b16_brush: Clip = (P, c, ta) => {
  const u = fr(ta / 1.1);
  const s = sin(2 * PI * u);
  const up = 0.5 - 0.5 * cos(2 * PI * u);
  P.turn = 0.8;
  P.expr = 'smile';
  P.ly = up > 0.6 ? -1 : 0;
  P.by = 0.6 + 0.3 * up;
  P.lean = 0.8 + 0.3 * s;
  P.bx = 0.25 * s;
  P.item = 'brush';
  P.ia = lerp(-1.1, -1.9, up);
  fists(P);
  if (jobNow()?.item === 'paper') {
    hands(P, c, 7, lerp(-6, -17, up), 6, -10);
  } else {
    hands(P, c, 7, lerp(-6, -17, up), 1, -6);
    P.wet16 = 1;
    P.item2 = 'paint';
  }
  const tune = fr(ta / 7.7);
  if (tune > 0.9) effect(P, 'note', tune);
  else if (P.wet16 && u > 0.92 && fr(ta / 3.3) < 0.34) effect(P, 'drip', (u - 0.92) / 0.08);
};

/** Small things go in one hand, the others in both arms. */
const holdMode = (item: string) => (item === 'paint' || item === 'paper' ? 'near' : 'both');

/** He bends for what the next step needs. */
export const b16_fetch: Clip = (P, c, ta) => {
  const u = min(1, ta / 1.3);
  const d = u < 0.4 ? ease(u / 0.4) : u < 0.62 ? 1 : 1 - ease((u - 0.62) / 0.38);
  P.turn = 0.8;
  P.expr = 'focus';
  P.ly = 1;
  crouch(P, c, d);
  P.lean = 1.8 * d;
  const y = lerp(bodyMid(P, c), -2, d);
  hands(P, c, lerp(4, 6, d), y, lerp(3, 5, d), y);
  fists(P);
  if (u > 0.5 && u < 0.6) P.mouth = 'o';
  const item = jobNow()?.item;
  if (u < 0.55 || !item || item === 'tape') return;
  P.item = item;
  P.hm = holdMode(item);
};

/** He sets a load down on its pile. */
export const b16_put: Clip = (P, c, ta) => {
  const u = min(1, ta);
  const d = u < 0.5 ? ease(u / 0.5) : 1 - ease((u - 0.5) / 0.5);
  const item = jobNow()?.item || c.hold;
  P.turn = 0.8;
  P.expr = u > 0.7 ? 'smile' : 'focus';
  crouch(P, c, 0.9 * d);
  P.lean = 1.4 * d;
  const shouldered = item === 'plank' || item === 'log';
  const y = shouldered ? lerp(geom(P, c).nsy - 2, -3, d) : lerp(bodyMid(P, c), -2, d);
  hands(P, c, lerp(3, 6, d), y, lerp(1, 4, d), y);
  fists(P);
  if (u < 0.55 && item && item !== 'tape') {
    P.item = item;
    P.hm = holdMode(item);
  }
  if (u > 0.5 && u < 0.7) effect(P, 'dust', 3 * (u - 0.5));
};

/** He leans back with his hands on his hips, nods and hums. */
export const b16_admire: Clip = (P, c, ta, t) => {
  const u = fr(ta / 1.8);
  P.turn = 0.45;
  P.expr = u > 0.6 ? 'smile' : 'curious';
  P.ly = u < 0.5 ? -1 : 0;
  P.lx = 1;
  P.lean = -0.6;
  breathe(P, t, 0.8);
  const hip = hipRow(P, c);
  hands(P, c, 2.5, hip, -1.5, hip);
  P.bN = -1;
  P.bF = 1;
  if (u > 0.62 && u < 0.8) P.hdy += 0.8 * sin((PI * (u - 0.62)) / 0.18);
  const tune = fr(ta / 4.1);
  if (tune > 0.85) {
    P.expr = 'joy';
    effect(P, 'note', 0.86 + (0.14 * (tune - 0.85)) / 0.15);
  }
};

/** He cuts the ribbon, and jumps for joy in the confetti. */
export const b16_ribbon: Clip = (P, c, ta) => {
  const u = min(1, ta / 3);
  P.turn = 0.6;
  P.item = 'scissors';
  P.gripN = 1;
  if (u < 0.7) {
    P.expr = 'focus';
    crouch(P, c, 0.3);
    hands(P, c, 7, -10, 4, -9);
    P.gripF = 1;
    P.iv = fr(ta / 0.6) < 0.5 ? 1 : 0;
    return;
  }
  P.expr = 'joy';
  P.air = -3 * sin((PI * (u - 0.7)) / 0.3);
  const k = eout((u - 0.7) / 0.1);
  hands(P, c, lerp(7, 4, k), lerp(-10, -18, k), lerp(4, -1, k), lerp(-9, -18, k));
  effect(P, 'confetti', ta);
};

/** He holds out a cup of tea to a neighbour, with a bow. */
export const b16_tea: Clip = (P, c, ta, t) => {
  const w = win(fr(ta / 3), 0.35, 0.75, 0.12);
  P.turn = 0.6;
  P.expr = 'smile';
  P.blush = 1;
  P.item = 'cup';
  P.lean = 0.3 + 1.2 * w;
  P.hdy += 0.6 * w;
  const y = bodyMid(P, c) - 1;
  hands(P, c, 5 + w, y, 4 + w, y + 1);
  fists(P);
  effect2(P, 'steam', t);
};

/** What he takes up the ladder, and how: long things on the shoulder, heavy ones before the chest. */
function climbLoad(P: Pose, c: RigConfig): void {
  const item = c.hold;
  if (!item) return;
  P.item = item;
  if (item !== 'plank' && !HEAVY.has(item)) return;
  const long = item === 'plank' || item === 'log';
  const y = long ? geom(P, c).nsy - 2 : bodyMid(P, c);
  P.hNx = long ? 1.5 : -0.5;
  P.hNy = y - geom(P, c).nsy;
  P.gripN = 1;
}

/** Up or down the ladder, seen from behind, looking where he climbs. The site moves him, the rungs stay. */
export const b16_climb: Clip = (P, c, _ta, _t, L) => {
  const job = jobNow();
  P.turn = 0;
  P.view = 'back';
  P.expr = 'focus';
  P.ly = -1;
  climb(P, c, job ? job.high : L.dist / 21);
  climbLoad(P, c);
};
