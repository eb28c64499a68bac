// A level crossing as a passenger hears it: its bell from far ahead, brighter and louder, past from right to left and lower, then
// behind; and the barriers. How loud, how bright and how high follows from where the bell stands and how fast the train runs.
import type { CrossingPass } from '../effects/types';
import type { Engine } from '../engine/types';
import { ahr, F, G, O, P, type Partial3, rnd, tone } from '../kit/nodes';
import { click, lines } from '../kit/shapes';
import { inCarriage } from './route';

const XB: readonly Partial3[] = [
  [1, 1, 1],
  [2.32, 0.38, 0.5],
  [3.17, 0.16, 0.32],
  [4.53, 0.06, 0.18],
];

/** One strike of the crossing's bell. */
function xStrike(E: Engine, f: number, t: number, peak: number, dest: AudioNode): void {
  for (const [ratio, level, share] of XB) tone(E, 'sine', f * ratio, t, peak * level, 0.42 * share, dest);
}

const SOUND_SPEED = 343;
/** Metres from the line to the bell. */
const BESIDE = 8;
const STRIKE_GAP = 0.36;
const PITCHES = [700, 900];
/** Metres behind the train at which nothing is heard any more; at which an open crossing falls silent; and up to which its barriers are heard. */
const GONE = 150;
const OPEN_GONE = 25;
const GATES_HEARD = 90;

/** Begins a pass, or only moves the time of one that sounds. `v`: a fixed speed in m/s; `any`: not tied to the ride. */
export function xingStart(E: Engine, eta: number, now: number, late = false, v = 0, any = false): CrossingPass {
  const { amb } = E;
  const ahead = Math.max(0.15, eta);
  if (amb.xing && !amb.xing.done) {
    amb.xing.tp = now + ahead;
    return amb.xing;
  }
  const inside = !any && inCarriage(E);
  const pan = P(E, 0.7, E.placeIn);
  amb.xing = {
    ...{ t0: now, tp: now + ahead, next: now + 0.05, i: 0, open: false, done: false },
    ...{ pan, lp: F(E, 'lowpass', 2000, 0.5, G(E, inside ? 0.45 : 1, pan)), inside },
    ...{ gateT: ahead > 2.6 ? now + 1.2 : -1, late, v },
  };
  return amb.xing;
}

export function xingGeo(E: Engine, X: CrossingPass, t: number) {
  const v = X.v || Math.max(4, E.amb.speed / 3.6);
  const x = (t - X.tp) * v;
  const r = Math.hypot(x, BESIDE);
  const c = -x / r;
  const k = (BESIDE + 4) / (r + 4);
  const cutoff = (1400 + 3600 * k) * (X.inside ? 0.35 : 1);
  return { x, r, k, doppler: 1 + (v * c) / SOUND_SPEED, pan: 0.85 * c, cutoff };
}

/** The barriers' motor; then the arm comes to rest, and its fringe rattles when it went down. */
function xGate(E: Engine, X: CrossingPass, t: number, down: boolean): void {
  const v = 0.05 * xingGeo(E, X, t + 1).k ** 0.8;
  const gain = G(E, 0, F(E, 'bandpass', 650, 1.4, X.lp));
  ahr(gain.gain, t, 0.5 * v, 0.25, 1.7, 0.35);
  const [from, to] = down ? [105, 92] : [95, 112];
  const motor = O(E, 'sawtooth', from, gain);
  lines(motor.frequency, t, [0, from], [2.3, to]);
  motor.start(t);
  motor.stop(t + 2.4);
  const rest = t + 2.25;
  if (!down) {
    tone(E, 'sine', 130, rest, 0.35 * v, 0.12, X.lp, 95, 0.1, 0.006);
    return;
  }
  tone(E, 'sine', 150, rest, 1.4 * v, 0.16, X.lp, 85, 0.12);
  for (let i = 0; i < 4; i++) {
    click(E, rest + 0.03 + i * rnd(0.05, 0.09), rnd(1300, 1900), 3, 0.5 * v * (1 - i / 5), 0.03, X.lp);
  }
}

function strike(E: Engine, X: CrossingPass, t: number): void {
  const { k, doppler, pan, cutoff } = xingGeo(E, X, t);
  const heard = Math.min(1, (t - X.t0) / (X.late ? 0.6 : 0.3));
  X.pan.pan?.setTargetAtTime(pan, t, 0.04);
  X.lp.frequency.setTargetAtTime(cutoff, t, 0.04);
  xStrike(E, PITCHES[X.i % 2] * doppler, t, 0.09 * k ** 0.85 * heard, X.lp);
}

/** Places what the crossing strikes before the horizon; the ambience calls it while a crossing sounds. */
export function pumpXing(E: Engine, horizon: number, now: number): void {
  const X = E.amb.xing;
  if (!X || X.done) return;
  if (X.gateT >= 0 && X.gateT < horizon) {
    xGate(E, X, Math.max(X.gateT, now), true);
    X.gateT = -1;
  }
  for (let n = 0; n < 6 && X.next < horizon; n++) {
    const t = Math.max(X.next, now);
    const { x, r } = xingGeo(E, X, t);
    if (x > GONE || (X.open && x > OPEN_GONE)) {
      X.done = true;
      if (r < GATES_HEARD) xGate(E, X, t + 0.5, false);
      return;
    }
    strike(E, X, t);
    X.i++;
    X.next = t + STRIKE_GAP;
  }
}
