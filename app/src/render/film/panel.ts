// The fourth shot, where his dream begins: the panel of his old cab wakes up, lamp by lamp and needle by needle.
import { hash } from '../../art/kit';
import { line } from '../../art/pixels';
import { B, H, W } from '../surface';
import { block, cutWide, disc, dot, ease, faint, gradient, round, vine } from './brush';
import { fittings } from './fittings';
import { cglow } from './glow';

/**
 * Paints the driver's desk of an old cab as it comes to life, from back to front: windscreen,
 * board, dials, lamps, levers, falling dust, then a dark veil with its glows. The shot's progress
 * `t` decides when each thing wakes, while `clock` drives what trembles, sways or blinks. Details
 * are sized in multiples of `sc`, a whole number of pixels worked out from the frame, so they stay
 * blocky at any size. Nothing is remembered between frames.
 */
const { cos, floor, max, min, PI, sin } = Math;
const DUSK = ['#1e2440', '#3a3456', '#6a4a62', '#9a6068'];

function windscreen(wb: number, pt: number, sc: number, cx: number, t: number): void {
  gradient('c19pw', wb, DUSK);
  faint(0.25, () => {
    // One speck for every forty pixels of glass. Each is placed by its own number and not by the
    // clock, so the dirt stays put from frame to frame.
    for (let d = 0; d < (W * wb) / 40; d++) dot(floor(W * hash(3.7 * d)), floor(wb * hash(1.9 * d + 4)), '#c8b8a8');
  });
  for (let x = 0; x < W; x += 2) {
    if (hash(0.71 * x) > 0.3) vine(x, 0, 2 + floor(0.8 * wb * hash(1.3 * x)), t, '#2a4426', '#46663a');
  }
  block(0, wb, W, pt - wb, '#1a1e1c');
  block(0, wb, W, sc, '#2a302c');
  // The middle pillar comes after the vines so that it covers those that hang behind it.
  block(cx - 2 * sc, 0, 4 * sc, wb, '#1a1e1c');
}

function board(pt: number, sc: number): void {
  block(0, pt, W, H - pt, '#5e8a76');
  block(0, pt, W, sc, '#8ab4a0');
  block(0, pt + sc, W, sc, '#6e9a86');
  block(0, H - 3 * sc, W, 3 * sc, '#3e5e50');
  for (let x = 6 * sc; x < W; x += 22 * sc) {
    block(x, pt + 3 * sc, sc, sc, '#3e5e50');
    block(x, H - 6 * sc, sc, sc, '#3e5e50');
  }
}

/** A dial runs from the lower left over the top to the lower right. */
const dialAngle = (value: number) => (0.75 + 1.5 * value) * PI;

/** A dial gauge; its value runs from 0 to 1 and a little beyond. */
function c19gauge(x: number, y: number, r: number, sc: number, value: number, lit: boolean): void {
  disc(x, y, r + sc, '#1c201e');
  disc(x, y, r, '#4a524c');
  disc(x, y, r - sc, lit ? '#efe6cc' : '#8a8676');
  // Nine marks: the even ones are two blocks deep, the odd ones a single block, and the last two
  // are red.
  for (let i = 0; i <= 8; i++) {
    const a = dialAngle(i / 8);
    const colour = i >= 7 ? '#c83a30' : '#2a2620';
    for (let from = r - 2 * sc; from >= r - (i % 2 ? 2 : 3) * sc; from -= sc)
      block(x + cos(a) * from - sc / 2, y + sin(a) * from - sc / 2, sc, sc, colour);
  }
  // Held to 1.05, the needle can pass the last mark by 0.075 of PI at most, however large the
  // value.
  const a = dialAngle(max(0, min(1.05, value)));
  const [tx, ty] = [round(x + cos(a) * (r - 3 * sc)), round(y + sin(a) * (r - 3 * sc))];
  // Shifted copies both across and down thicken the needle whichever way it points: one line up to
  // `sc` 3, two from 4 on.
  for (let i = 0; i < max(1, floor(sc / 2)); i++) {
    line(B, x + i, y, tx + i, ty, '#d0402e');
    line(B, x, y + i, tx, ty + i, '#d0402e');
  }
  disc(x, y, max(1, sc), '#2a2620');
  faint(lit ? 0.35 : 0.15, () => {
    for (let k = 0; k < (0.6 * r) / sc; k++)
      block(x - 0.55 * r + k * sc, y - 0.35 * r - 0.6 * k * sc, sc, sc, '#ffffff');
  });
}

/** The needles jump as the engine catches; the speed climbs and settles. */
function gauges(t: number, clock: number, cx: number, y: number, r: number, sc: number): void {
  const left = t < 0.26 ? 0 : 0.5 + 0.02 * sin(9 * clock);
  const right = t < 0.3 ? 0 : 0.42 + 0.02 * sin(7 * clock + 1);
  const climbed = t < 0.32 ? 0 : 0.7 * ease((t - 0.32) / 0.4);
  // The climb ends at 0.7 just where the settling starts, so the needle doesn't jump at 0.72; it
  // then sinks to 0.62 by 0.9.
  const speed = t < 0.72 ? climbed : 0.7 - 0.08 * ease((t - 0.72) / 0.18);
  const gap = round(2.7 * r);
  const lit = t > 0.22;
  c19gauge(cx - gap, y, r, sc, left, lit);
  c19gauge(cx, y - 2 * sc, round(1.2 * r), sc, speed, lit);
  c19gauge(cx + gap, y, r, sc, right, lit);
}

const LAMPS = ['#ffb040', '#6af090', '#ff4a3a', '#f0f0e0'];
/**
 * An index into LAMPS, so it must move along if the colours are reordered.
 */
const PROTECTION = 2;
/** The lamp of the train protection blinks twice a second. */
export const blinks = (clock: number): boolean => sin(4 * PI * clock) > 0;

function lamps(t: number, clock: number, cx: number, y: number, sc: number): void {
  const w = 2 * sc;
  LAMPS.forEach((colour, l) => {
    const x = cx - 4.5 * w + 3 * w * l;
    // They light from left to right, at 0.18, 0.22, 0.26 and 0.3 of the shot.
    const lit = t > 0.18 + 0.04 * l && (l !== PROTECTION || blinks(clock));
    block(x - sc, y - sc, w + 2 * sc, w + 2 * sc, '#2a302c');
    block(x, y, w, w, lit ? colour : '#3a3a34');
    if (lit) cglow(x + sc, y + sc, 5 * sc, colour, 0.45, 3);
  });
}

function levers(tx: number, bx: number, pt: number, sc: number): void {
  block(tx - 3 * sc, pt + 4 * sc, 6 * sc, 4 * sc, '#2e3430');
  block(tx - sc, pt - 6 * sc, 2 * sc, 11 * sc, '#8a9090');
  disc(tx, pt - 7 * sc, 2 * sc, '#1a1a1a');
  dot(tx - sc, pt - 8 * sc, '#5a5a5a');
  block(bx - 4 * sc, pt + 2 * sc, 8 * sc, 5 * sc, '#2e3430');
  block(bx - 9 * sc, pt + sc, 10 * sc, 2 * sc, '#8a9090');
  disc(bx - 9 * sc, pt + 2 * sc, 2 * sc, '#1a1a1a');
}

function shakenDust(t: number, wb: number): void {
  for (let f = 0; f < 22; f++) {
    // `u` is both fall and fade: each speck starts between 0.3 and 0.5, drops once from the glass
    // to the bottom and is gone after 1 / 2.2, about 0.45 of the shot.
    const u = 2.2 * (t - 0.3 - 0.2 * hash(2.3 * f));
    if (u > 0 && u < 1) faint(0.7 * (1 - u), () => dot(W * hash(5.1 * f), wb + u * (H - wb), '#d8d0c0'));
  }
}

/** The fourth shot, the panel that wakes up. */
export function cut19panel(t: number, clock: number): void {
  const wide = cutWide();
  const sc = max(1, round(min(H / 70, W / 110)));
  const wb = round((wide ? 0.34 : 0.3) * H);
  const pt = round((wide ? 0.4 : 0.36) * H);
  // The outer dials end 3.7 radii from the middle, so the cap of a tenth of the width keeps them
  // inside a narrow frame.
  const r = round(min((wide ? 0.2 : 0.09) * H, 0.1 * W));
  const cx = round(W / 2);
  const gy = round(pt + 0.45 * (H - pt));
  // Just clear of the larger middle dial: with `r` 20 and `sc` 2 its rim ends 22 below `gy`, and
  // the lamps' housings start at 25.
  const row = round(gy + 1.35 * r);
  windscreen(wb, pt, sc, cx, clock);
  const [throttle, brake] = [round((wide ? 0.3 : 0.12) * W), round((wide ? 0.7 : 0.88) * W)];
  board(pt, sc);
  if (wide) {
    // These spans must follow the drawing: 3.7 is the dials' gap of 2.7 plus one radius, and the
    // handles' reach takes in both levers.
    const dials: [number, number] = [cx - 3.7 * r, cx + 3.7 * r];
    const handles = [throttle, brake].map((x): [number, number] => [x - 12 * sc, x + 6 * sc]);
    fittings(pt + 0.3 * (H - pt), sc, 1, [dials, ...handles]);
    fittings(pt + 0.6 * (H - pt), sc, 2, [dials]);
  } else {
    fittings(pt + 0.14 * (H - pt), sc, 2);
    fittings(row + 0.22 * (H - row), sc, 1);
  }
  gauges(t, clock, cx, gy, r, sc);
  lamps(t, clock, cx, row, sc);
  levers(throttle, brake, pt, sc);
  shakenDust(t, wb);
  // The veil holds at 0.62 until 0.2 and is gone by 0.55, provided `ease` keeps to 0 and 1 outside
  // its range.
  const dark = 0.62 * (1 - ease((t - 0.2) / 0.35));
  if (dark > 0.01) {
    faint(dark, () => block(0, 0, W, H, '#05070c'));
    // Drawn after the veil so as not to be dimmed by it; the division makes its strength run from
    // 0.25 down to 0 as the dark lifts.
    cglow(0, 0.6 * H, 0.7 * H, '#5af0ff', (0.25 * dark) / 0.62, 6);
  }
  if (t > 0.22) cglow(cx, row, 2.4 * r, '#ffc070', 0.18 * ease((t - 0.22) / 0.3), 6);
}
