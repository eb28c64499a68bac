// The engine's older cab, which it has when the railcar's desk is switched off: needles, digits and handles over the console of the
// carriage's picture, its lights, and the plain chair on which he sits with his back to us.
import { clamp, round } from '../../../art/kit';
import { ell, glow, line, map, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { RIDE } from '../../traces';
import { CABG, PILOTS } from './gauges';
import { ropeAndCharm, wipers } from './windscreen';

const { sin, cos, PI } = Math;

/** Where the chair stands, and its height in pixels of his rig. */
export const CAB17 = { x: 40, y: 252, seat: 18 };

const DIGITS = [
  ['XXX', 'X.X', 'X.X', 'X.X', 'XXX'],
  ['.X.', 'XX.', '.X.', '.X.', 'XXX'],
  ['XXX', '..X', 'XXX', 'X..', 'XXX'],
  ['XXX', '..X', '.XX', '..X', 'XXX'],
  ['X.X', 'X.X', 'XXX', '..X', '..X'],
  ['XXX', 'X..', 'XXX', '..X', 'XXX'],
  ['XXX', 'X..', 'XXX', 'X.X', 'XXX'],
  ['XXX', '..X', '.X.', '.X.', '.X.'],
  ['XXX', 'X.X', 'XXX', 'X.X', 'XXX'],
  ['XXX', 'X.X', 'XXX', '..X', 'XXX'],
];

/** The speed in three cells, its last digit in the right one. */
function speedDigits(x: Ctx, kmh: number): void {
  R(x, 82, 140, 17, 5, '#1a1a20');
  const text = String(kmh);
  for (let i = 0; i < text.length; i++) {
    map(x, DIGITS[Number(text[i])] ?? [], { X: '#9affc8' }, 84 + 4 * (i + 3 - text.length), 140);
  }
}

function needle(x: Ctx, [cx, cy]: readonly number[], value: number, length: number, colour: string): void {
  const a = PI * (0.75 + 1.5 * clamp(value, 0, 1));
  line(x, cx, cy, round(cx + length * cos(a)), round(cy + length * sin(a)), colour);
}

function needles(x: Ctx, t: number, moving: boolean, v: number): void {
  const values = [
    v,
    0.55 + (moving ? 0.05 : -0.2) + 0.02 * sin(0.7 * t),
    0.7 + 0.02 * sin(0.4 * t),
    0.3 + 0.5 * v + 0.03 * sin(3.1 * t),
  ];
  CABG.forEach((gauge, i) => {
    const [cx, cy, r] = gauge;
    needle(x, gauge, values[i], r - 3, i < 2 ? '#d8343e' : '#2a2a30');
    if (i === 1) needle(x, gauge, 0.8, r - 5, '#1a1a20');
    R(x, cx - 1, cy - 1, 2, 2, '#2a2a30');
  });
}

function controller(x: Ctx, t: number, notch: number): void {
  ell(x, 24, 142, 11, 6, '#22262c');
  ell(x, 24, 142, 10, 5, '#3a4246');
  for (let i = 0; i < 6; i++) {
    const a = PI * (1.05 + 0.16 * i);
    P(x, round(24 + 9 * cos(a)), round(142 + 4 * sin(a)), '#c8ccd4');
  }
  const a = PI * (1.05 + 0.16 * notch) + 0.02 * sin(1.3 * t);
  const at = (r: number) => [round(24 + r * cos(a)), round(144 + r * sin(a))];
  const [tx, ty] = at(12);
  line(x, 24, 144, tx, ty, '#9aa0a8');
  line(x, 25, 144, tx + 1, ty, '#7a8088');
  const [kx, ky] = at(13);
  ell(x, kx, ky, 2, 2, '#c8a050');
  P(x, kx - 1, ky - 1, '#f8e8a0');
  R(x, 34, 146, 5, 2, '#c8ccd4');
  R(x, 38, 145, 2, 4, '#c8ccd4');
  P(x, 39, 144, '#e8e8f0');
}

function brakeValve(x: Ctx, t: number, moving: boolean): void {
  const a = PI * (1.25 + 0.5 * (moving ? 0 : 0.6 + 0.02 * sin(0.5 * t)));
  const [dx, dy] = [15 * cos(a), 10 * sin(a)];
  ell(x, 150, 144, 6, 3, '#22262c');
  line(x, 150, 144, round(150 + dx), round(144 + dy), '#c8343e');
  line(x, 151, 144, round(151 + dx), round(144 + dy), '#a8282e');
  R(x, round(149 + dx), round(142 + dy), 3, 3, '#2a2a30');
}

export function cabDynamic(x: Ctx, t: number, moving: boolean, rains: boolean): void {
  const v = clamp(RIDE.v / 56, 0, 1);
  needles(x, t, moving, v);
  speedDigits(x, round(1.1 * RIDE.v));
  controller(x, t, moving ? round(5 * v) : 0);
  brakeValve(x, t, moving);
  ropeAndCharm(x, t, moving);
  if (rains) wipers(x, t);
}

/** The console's own light; the context adds. */
export function cabGlow(x: Ctx, ik: number, bump: number): void {
  const shine = (cx: number, cy: number, r: number, colour: string, steps: number, alpha: number) => {
    x.globalAlpha = alpha;
    x.drawImage(glow(r, colour, steps), cx - r, cy - r + bump);
  };
  for (const [cx, cy, r] of CABG) shine(cx, cy, r + 4, '#a8ffd0', 4, 0.5 * ik);
  PILOTS.forEach((colour, i) => {
    shine(42 + 15 * i, 151, 4, colour, 3, 0.8 * ik);
  });
  shine(90, 142, 9, '#9affc8', 3, 0.5 * ik);
}

/** `h` is the seat's height in pixels of the picture. */
export function cabChair17(x: Ctx, X: number, Y: number, h: number): void {
  const top = Y - h + 1;
  R(x, X - 7, Y - 2, 15, 2, '#2a2a30');
  R(x, X - 7, Y - 2, 15, 1, '#4a4a54');
  R(x, X - 1, top + 3, 3, Y - top - 4, '#3a3a42');
  R(x, X - 1, top + 3, 1, Y - top - 4, '#5a5a66');
  const rest = round(top + 0.55 * h);
  R(x, X - 2, rest, 12, 2, '#3a3a42');
  R(x, X - 2, rest, 12, 1, '#6a6a76');
  R(x, X - 12, top, 25, 4, '#3a5a8a');
  R(x, X - 12, top, 25, 1, '#5a7aaa');
  R(x, X - 12, top + 3, 25, 1, '#22344e');
}
