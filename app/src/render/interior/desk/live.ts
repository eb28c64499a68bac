// What moves on the railcar's desk, drawn over its still picture in every frame, and what it shines with at night.
import { clamp, round } from '../../../art/kit';
import { ell, glow, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { robotDraw } from '../../traces';
import { ropeAndCharm, wipers } from '../cab/windscreen';
import { CS19, drive } from './driving';
import { onDial } from './picture';
import { C19, type Dial, LMP19, LOCKED_UP, lampX } from './places';

const { sin, cos, PI, floor } = Math;
const RED = '#d8343e';
const BLACK = '#2a2a30';

function needle(x: Ctx, dial: Dial, value: number, colour: string, inset: number): void {
  line(x, dial.x, dial.y, ...onDial(dial, clamp(value, 0, 1), dial.r - inset), colour);
}

function levers(x: Ctx): void {
  const { knob, tip } = CS19;
  const [kx, ky] = knob;
  line(x, 78, 179, kx + 1, ky + 3, '#9aa0a8');
  line(x, 79, 179, kx + 2, ky + 3, '#6a7078');
  R(x, kx, ky, 4, 3, '#1a1a20');
  R(x, kx + 1, ky, 2, 1, '#5a5e68');
  const [tx, ty] = tip;
  line(x, 69, 189, tx, ty + 1, '#8a1e24');
  line(x, 69, 188, tx, ty, '#c8343e');
  R(x, tx - 1, ty - 1, 3, 3, '#1a1a20');
}

function needles(x: Ctx, t: number, v: number): void {
  const { spd, m1, m2 } = C19;
  const { brk } = CS19;
  needle(x, spd, (1.1 * v) / 120, RED, 3);
  needle(x, m1, 0.62 + 0.015 * sin(0.6 * t), RED, 3);
  needle(x, m1, 0.55 - 0.25 * brk, BLACK, 4);
  needle(x, m2, 0.05 + 0.55 * brk, RED, 3);
  needle(x, m2, 0.6 - 0.22 * brk, BLACK, 4);
  for (const dial of [spd, m1, m2]) R(x, dial.x - 1, dial.y - 1, 2, 2, BLACK);
}

function watchHands(x: Ctx, t: number): void {
  const [cx, cy] = C19.watch;
  const minute = (2 * PI * ((t / 60) % 60)) / 60 - PI / 2;
  const second = (2 * PI * (floor(t) % 60)) / 60 - PI / 2;
  line(x, cx, cy, round(cx + 2 * cos(minute)), round(cy + 2 * sin(minute)), BLACK);
  P(x, round(cx + 3 * cos(second)), round(cy + 3 * sin(second)), RED);
}

const lampColour = (i: number) => (i === 5 && CS19.locked ? LOCKED_UP : LMP19[i]);

function lampsAndButton(x: Ctx): void {
  const { lit, presses } = CS19;
  for (let i = 0; i < lit.length; i++) {
    if (!lit[i]) continue;
    R(x, lampX(i), C19.lampY, 4, 3, lampColour(i));
    P(x, lampX(i), C19.lampY, '#ffffff');
  }
  const [ax, ay] = C19.ats;
  if (presses) {
    R(x, ax - 1, ay, 3, 2, '#fff2a0');
    return;
  }
  R(x, ax - 1, ay - 1, 3, 3, '#e8c040');
  P(x, ax - 1, ay - 1, '#fff2a0');
}

function fan(x: Ctx, t: number): void {
  const [cx, cy] = C19.fan;
  R(x, cx, 0, 1, cy, '#5a5e68');
  ell(x, cx, cy - 1, 9, 3, '#22262c');
  ell(x, cx, cy - 1, 8, 2, '#4a4e58');
  for (let i = 0; i < 3; i++) {
    const a = 9 * t + (2 * PI * i) / 3;
    line(x, cx, cy, round(cx + 7 * cos(a)), round(cy + 2 * sin(a)), '#8a9098');
  }
  P(x, cx, cy, '#d4d8de');
}

function cordAndRadio(x: Ctx, t: number, moving: boolean): void {
  for (let i = 0; i < 6; i++) {
    const swing = moving && i > 2 ? round(sin(2.3 * t)) : 0;
    P(x, 170 + round(sin(1.4 * i)) + swing, 179 + i, i % 2 ? '#1a1a20' : '#3a3a44');
  }
  if (!moving && t % 4 < 0.5) R(x, 168, 186, 3, 2, '#5aff8a');
}

/** Its levers, needles, lamps, fan and wipers. */
export function cab19Live(x: Ctx, t: number, dt: number, moves: boolean, inBore: boolean, rains: boolean): void {
  const v = drive(t, dt, moves, inBore);
  const moving = CS19.mv;
  levers(x);
  needles(x, t, v);
  watchHands(x, t);
  lampsAndButton(x);
  fan(x, t);
  cordAndRadio(x, t, moving);
  ropeAndCharm(x, t, moving);
  if (rains) wipers(x, t);
}

/** The desk's own light; the context adds. */
export function cab19Glow(x: Ctx, bump: number): void {
  const { dark } = env;
  const ik = 0.12 + 0.6 * dark;
  const shine = (cx: number, cy: number, r: number, colour: string, steps: number, alpha: number) => {
    x.globalAlpha = alpha;
    x.drawImage(glow(r, colour, steps), cx - r, cy - r + bump);
  };
  for (const dial of [C19.spd, C19.m1, C19.m2]) shine(dial.x, dial.y, dial.r + 4, '#a8ffd0', 4, 0.45 * ik);
  CS19.lit.forEach((lit, i) => {
    if (lit) shine(lampX(i) + 1, C19.lampY + 1, 4, lampColour(i), 3, 0.8 * ik);
  });
  const { x: left, y: top, w } = C19.staff;
  if (dark > 0.3) shine(left + w - 5, top + 8, 12, '#fff0c8', 4, 0.7 * (dark - 0.3));
  const { eye } = robotDraw;
  if (dark <= 0.25 || !eye) return;
  // The dials light his face.
  shine(round((eye[0] + eye[2]) / 2) + 4, round((eye[1] + eye[3]) / 2) + 2, 10, '#9affc8', 4, 0.5 * (dark - 0.25));
}
