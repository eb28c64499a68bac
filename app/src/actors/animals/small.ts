// The small ones: frog, butterfly, koi, dragonfly and firefly.
import { lift, line, oval, P, R } from '../kit';
import { dk, INK, lt, round } from '../tones';
import { type ShownAnim, START } from './vocabulary';

const FROG = { base: '#5aa844', light: '#8ad060', dark: '#3a7a2e', belly: '#e8e0a0', sac: '#f4ecb0' };
const frogShades = [FROG.base, FROG.light, FROG.dark] as const;
/**
 * Height of the frog at each of the four steps of a hop; steps 1 and 2 are the ones drawn
 * stretched out.
 */
const HOP = [0, 2, 3, 1];

function leapingFrog(): void {
  const { light, dark, base } = FROG;
  line(-3, -2, -6, -1, dark);
  P(-7, 0, dark);
  oval(-3, -4, 6, 3, frogShades);
  line(2, -2, 4, -1, base);
  P(1, -5, light);
  P(2, -5, INK);
}

export function drawFrog(anim: ShownAnim, f: number): void {
  const k = f % 8;
  if (anim === 'startle') lift(START[k % 4]);
  if (anim === 'walk' || anim === 'run') {
    // A walking frog holds each step for two frames, a running one for one, so eight frames hold
    // one hop or two.
    const step = anim === 'walk' ? k >> 1 : k % 4;
    lift(HOP[step]);
    if (step === 1 || step === 2) {
      leapingFrog();
      return;
    }
  }
  const { base, light, dark, belly, sac } = FROG;
  oval(-4, -4, 7, 4, frogShades, (_nx, ny) => (ny > 0.45 ? belly : undefined));
  R(-4, -2, 3, 1, dark);
  R(-4, -1, 2, 1, dark);
  R(1, -1, 2, 1, base);
  R(-3, 0, 2, 1, dark);
  R(1, 0, 2, 1, base);
  R(0, -5, 2, 2, light);
  // The eye is closed by painting the pupil in the dark skin colour.
  P(1, -5, anim === 'sleep' || (anim === 'idle' && k === 7) ? dark : INK);
  const calls = anim === 'idle' || anim === 'look' || anim === 'startle';
  // The throat swells on three of eight frames, unevenly spaced, so the call has a rhythm.
  if (calls && (k === 1 || k === 3 || k === 6)) R(1, -2, 2, 1, sac);
  if (anim !== 'eat') return;
  // The tongue is fully out with a dark morsel at its tip for one frame, half drawn in on the
  // next, then gone.
  if (k % 4 === 1) {
    line(3, -3, 6, -4, '#e86a7a');
    P(6, -4, '#2a2226');
  } else if (k % 4 === 2) R(3, -3, 2, 1, '#e86a7a');
}

const BUTTERFLIES = [
  ['#f8d850', '#fff2a0', '#c89a28'],
  ['#f8f4ec', '#ffffff', '#c8c0b8'],
  ['#5a8ae8', '#9ac0ff', '#2a4aa8'],
] as const;
/**
 * How far the wings are open: 2 is spread wide, 1 half open, 0 folded together. At rest they move
 * once in eight frames, in flight twice.
 */
const OPEN_RESTING = [2, 2, 1, 0, 0, 1, 2, 2];
const OPEN_FLYING = [2, 1, 0, 1, 2, 1, 0, 1];
const FLUTTER = [0, -1, -1, 0, 1, 1, 0, 0];

export function drawButterfly(anim: ShownAnim, f: number, variant: number): void {
  const k = f % 8;
  const rests = anim === 'sit';
  // Three colourings, the same number that `coatsOf` gives for butterflies; further variants start
  // over.
  const shades = BUTTERFLIES[variant % 3];
  const [base, light, dark] = shades;
  const open = (rests ? OPEN_RESTING : OPEN_FLYING)[k];
  // Resting, the body ends on the ground; flying, it bobs around a height of four pixels.
  const y = rests ? 0 : -4 + FLUTTER[k];
  const body = '#2a2226';
  if (open === 2) {
    for (const x of [-3, 1]) {
      oval(x, y - 4, 3, 3, shades);
      P(x + 1, y - 3, dark);
    }
    R(-2, y - 1, 2, 2, dark);
    R(1, y - 1, 2, 2, dark);
  } else if (open === 1) {
    oval(-2, y - 4, 2, 3, shades);
    oval(1, y - 4, 2, 3, shades);
    P(-1, y - 1, dark);
  } else {
    R(0, y - 4, 2, 3, base);
    P(0, y - 4, light);
    P(1, y - 2, dark);
  }
  // The body is painted last, so that it stays whole between the wings.
  R(0, y - 3, 1, 4, body);
  P(-1, y - 5, body);
  P(1, y - 5, body);
}

const KOI = [
  ['#f6f2ea', '#e8502a'],
  ['#f2b030', '#ffd870'],
  ['#f6f2ea', '#2a2a34'],
] as const;
const SURFACES = [0, 1, 2, 2, 1, 0, 0, 0];

/**
 * Picks the columns of a patch, within 3 to 8 only, so tail and head stay plain. For kind 0 these
 * are 5 and 7, as 15 % 5 = 0 and 21 % 5 = 1; kind 1 gets 3, 5 and 8.
 */
const patched = (i: number, kind: number) => i >= 3 && i <= 8 && (3 * i + kind) % 5 < 2;

function koiBody(k: number, rise: number, darts: boolean, variant: number): void {
  const kind = variant % 3;
  const [body, patch] = KOI[kind];
  for (let i = 0; i <= 10; i++) {
    // A wave along the body that closes after eight frames. It fades from tail to head: at i = 0
    // it swings by up to 1.2 pixels, at i = 10 by 0.24, which rounds to 0. So the head can be
    // painted at a fixed place by `drawKoi`.
    const swing = Math.sin((2 * Math.PI * k) / 8 - 0.62 * i) * (darts ? 1.5 : 1.2) * (1 - i / 12.5);
    const x = i - 6;
    const y = -2 - rise + round(swing);
    P(x, y, patched(i, kind) ? patch : body);
    // A patch runs on over the back, and a belly makes it a fish and no eel.
    if (i > 1 && i < 9) P(x, y - 1, patched(i, kind) || patched(i - 1, kind) ? patch : body);
    if (i > 3 && i < 9) P(x, y + 1, dk(body, 0.16));
    if (i === 1) {
      // The tail fin opens and closes by a pixel from one frame to the next.
      const tips = 1 + (k % 2);
      P(x, y - 1, body);
      P(x, y + 1, body);
      P(x - 1, y - tips, lt(body));
      P(x - 1, y + tips, lt(body));
    } else if (i === 4) P(x, y - 2, body);
    else if (i === 6) P(x - (k % 4 < 2 ? 1 : 0), y + 2, lt(body));
  }
}

export function drawKoi(anim: ShownAnim, f: number, variant: number): void {
  const k = f % 8;
  const eats = anim === 'eat';
  // Body and head must get the same rise, or the head would come off as the fish surfaces.
  const rise = eats ? SURFACES[k] : 0;
  koiBody(k, rise, anim === 'run', variant);
  const [body] = KOI[variant % 3];
  R(3, -3 - rise, 2, 1, body);
  P(5, -2 - rise, body);
  R(3, -1 - rise, 2, 1, dk(body, 0.16));
  P(5, -3 - rise, INK);
  P(6, -2 - rise, body);
  // Mouth and ripples show on frames 2 and 3, the two at which the rise is at its full 2.
  if (!eats || (k !== 2 && k !== 3)) return;
  P(5, -4 - rise, '#e8a0a0');
  for (const [x, alpha] of [
    [3, 0.6],
    [6, 0.8],
    [8, 0.6],
  ]) {
    P(x, -6 - rise, `rgba(255,255,255,${alpha})`);
  }
}

const HOVER = [0, 0, -1, -1, 0, 1, 1, 0];

export function drawDragonfly(anim: ShownAnim, f: number): void {
  const k = f % 8;
  const rests = anim === 'sit';
  const y = rests ? -1 : -4 + HOVER[k];
  const [clear, pale] = ['rgba(232,244,252,0.72)', 'rgba(200,222,240,0.5)'];
  if (rests) {
    R(-2, y - 1, 4, 1, clear);
    R(-1, y - 2, 3, 1, pale);
    R(-2, y + 1, 4, 1, pale);
  } else if (k % 2) {
    line(1, y - 2, -2, y - 4, clear);
    line(2, y - 2, 1, y - 4, pale);
    line(1, y + 1, -2, y + 2, pale);
  } else {
    R(-2, y - 2, 4, 1, clear);
    R(-3, y - 1, 4, 1, pale);
    R(-1, y + 1, 3, 1, pale);
  }
  R(-4, y, 5, 1, '#d8382e');
  P(-4, y, '#a82420');
  P(-1, y, '#f0604a');
  R(1, y - 1, 2, 2, '#b82e26');
  P(3, y - 1, '#3a2a2a');
  P(3, y, '#e8d8b0');
}

/**
 * Brightness from 0 to 3. From 1 on there is a core, from 2 on a halo around it as well.
 */
const GLOW = [0, 1, 2, 3, 3, 2, 1, 0];
const FLOAT = [0, 0, -1, -1, 0, 0, 1, 0];

export function drawFirefly(anim: ShownAnim, f: number): void {
  const k = f % 8;
  const glow = GLOW[k];
  const y = anim === 'sit' ? -1 : -4 + FLOAT[k];
  if (glow > 1) {
    const halo = `rgba(216,255,120,${glow === 3 ? 0.34 : 0.2})`;
    // Three pieces make a 5 by 5 glow without corners. They don't overlap, because a translucent
    // colour laid twice would show as a brighter stripe.
    R(-1, y - 2, 3, 5, halo);
    R(-2, y - 1, 1, 3, halo);
    R(2, y - 1, 1, 3, halo);
  }
  // The core grows denser with the glow: 0.45 at level 1, 0.75 at level 3.
  if (glow) R(-1, y - 1, 3, 3, `rgba(226,255,140,${0.3 + 0.15 * glow})`);
  P(0, y - 1, '#2a2a22');
  P(0, y, glow > 1 ? '#f8ffc8' : glow ? '#d8f078' : '#8aa040');
}
