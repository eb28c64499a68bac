// The railcar's desk as a still picture: everything below the windscreen's sill, from the panel with its dials to the chair.
import { hash, mix, mk, round } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import type { Ctx } from '../../../art/surface';
import type { CachedLayer } from '../../light/still-layers';
import { CAR_H, CAR_W, dark, rows } from '../carriages/kit';
import { cabWall } from '../carriages/loco';
import { C19, type Dial, LMP19, lampX } from './places';

const LIGHT = '#a6bfb0';
const GREEN = '#86a292';
const DARK = '#5c786a';
const DEEP = '#3e5248';
const HOOD = '#2a3432';

/** A point of a dial's scale: from the lower left over the top to the lower right. */
export const onDial = ({ x, y }: Dial, value: number, r: number): [number, number] => {
  const a = Math.PI * (0.75 + 1.5 * value);
  return [round(x + r * Math.cos(a)), round(y + r * Math.sin(a))];
};

function panel(x: Ctx): void {
  rows(x, 114, 117, '#1e2226');
  rows(x, 117, 117, '#4a4e58');
  for (let y = 118; y < 168; y++) rows(x, y, y, mix(LIGHT, GREEN, Math.min(1, (y - 118) / 14)));
  rows(x, 118, 118, '#d4e2d8');
  for (let X = 34; X < CAR_W; X += 36) {
    R(x, X, 120, 1, 46, DARK);
    P(x, X, 120, LIGHT);
  }
  for (let X = 4; X < CAR_W; X += 12) {
    P(x, X, 120, DARK);
    P(x, X, 165, DARK);
  }
  R(x, 63, 126, 78, 30, '#6c887a');
  R(x, 62, 122, 80, 4, HOOD);
  R(x, 62, 125, 80, 1, '#5a6862');
}

function dial(x: Ctx, at: Dial, ticks: number, redFrom: number): void {
  const { x: cx, y: cy, r } = at;
  const speed = r > 10;
  ell(x, cx, cy + 1, r + 2, r + 2, DEEP);
  ell(x, cx, cy, r + 1, r + 1, '#1a1a20');
  ell(x, cx, cy, r, r, '#c8ccd4');
  ell(x, cx, cy, r - 1, r - 1, '#f4ecd8');
  for (let k = 0; k < ticks; k++) {
    const colour = k >= redFrom ? '#d8343e' : '#3a3a42';
    P(x, ...onDial(at, k / (ticks - 1), r - 2), colour);
    if (speed && k % 2 === 0) P(x, ...onDial(at, k / (ticks - 1), r - 3), colour);
  }
  if (!speed) for (const value of [0.62, 0.66, 0.7, 0.74]) P(x, ...onDial(at, value, r - 3), '#d8343e');
  R(x, round(cx - 0.45 * r), round(cy - 0.55 * r), 2, 1, '#ffffff');
  R(x, cx - 3, round(cy + 0.45 * r), 7, 2, speed ? '#3a3a42' : '#d8d0bc');
}

/** The day's working timetable under its lamp; the third line is the one he runs by now. */
function staffHolder(x: Ctx): void {
  const { x: X, y: Y, w, h } = C19.staff;
  R(x, X, Y, w, h, '#8a9098');
  R(x, X + 1, Y + 1, w - 2, h - 2, '#c8ccd4');
  R(x, X + 2, Y + 2, w - 4, h - 4, '#f8f6ee');
  R(x, X + 2, Y + 2, w - 4, 3, '#2a4a8a');
  R(x, X + 4, Y + 3, 8, 1, '#ffffff');
  R(x, X + 15, Y + 3, 5, 1, '#d8343e');
  for (let i = 0; i < 6; i++) {
    const y = Y + 7 + 3 * i;
    const now = i === 2;
    if (now) R(x, X + 2, y - 1, w - 4, 3, '#fff2b0');
    R(x, X + 4, y, 4 + ((3 * i) % 4), 1, '#3a3a42');
    P(x, X + 12, y, '#5a5a64');
    R(x, X + 15, y, 2, 1, '#3a3a42');
    R(x, X + 18, y, 3, 1, '#3a3a42');
    R(x, X + 23, y, 2, 1, now ? '#c8343e' : '#5a5a64');
    R(x, X + 26, y, 3, 1, now ? '#c8343e' : '#5a5a64');
  }
  R(x, X + 13, Y + 6, 1, h - 9, '#c8c4b8');
  R(x, X + w - 8, Y - 2, 6, 2, '#1a1a20');
  R(x, X + w - 4, Y, 2, 2, '#1a1a20');
}

function pocketWatch(x: Ctx): void {
  const [cx, cy] = C19.watch;
  ell(x, cx, cy, 6, 6, DEEP);
  ell(x, cx, cy, 5, 5, '#c8a050');
  ell(x, cx, cy, 4, 4, '#fbfaf4');
  R(x, cx - 1, cy - 7, 3, 2, '#c8a050');
  P(x, cx, cy - 7, DEEP);
  for (const [dx, dy] of [
    [0, -3],
    [3, 0],
    [0, 3],
    [-3, 0],
  ])
    P(x, cx + dx, cy + dy, '#3a3a42');
  [0, 1, 2, 2, 2, 1, 0].forEach((sag, i) => {
    P(x, cx + 6 + i, cy + 2 + sag, i % 2 ? '#e8c860' : '#a8843a');
  });
}

function lampsAndButton(x: Ctx): void {
  LMP19.forEach((colour, i) => {
    R(x, lampX(i) - 1, C19.lampY - 1, 6, 5, '#1a1a20');
    R(x, lampX(i), C19.lampY, 4, 3, mix(colour, '#202428', 0.72));
    R(x, lampX(i) - 1, C19.lampY + 4, 6, 1, '#e8e4d8');
  });
}

function deskTop(x: Ctx): void {
  rows(x, 166, 175, GREEN);
  rows(x, 166, 167, '#d0dcd4');
  rows(x, 175, 175, DARK);
  for (let y = 176; y < 214; y++) rows(x, y, y, mix('#46544e', '#323c38', (y - 176) / 37));
  for (let i = 0; i < 7; i++) {
    R(x, 78, 182 + 4 * i, 30, 1, '#283230');
    R(x, 120, 182 + 4 * i, 30, 1, '#283230');
  }
  R(x, 152, 186, 14, 6, '#c8a050');
  R(x, 153, 188, 12, 1, '#8a6a2a');
  rows(x, 212, 213, '#222a28');
}

function controls(x: Ctx): void {
  const [ax, ay] = C19.ats;
  R(x, ax - 4, ay - 3, 9, 7, '#1a1a20');
  for (let X = ax - 4; X <= ax + 4; X += 2) P(x, X, ay - 3, '#e8c040');
  ell(x, ax, ay, 2, 2, '#3a3a42');
  const [tx, ty] = C19.thr;
  R(x, tx - 6, ty - 4, 13, 9, '#22282a');
  R(x, tx - 6, ty - 4, 13, 1, '#5a6268');
  for (let notch = 0; notch < 6; notch++) P(x, tx - 5 + 2 * notch, ty - 6, notch ? '#e8ecf0' : '#ff8a6a');
  R(x, tx - 10, ty - 1, 3, 5, '#1a1a20');
  R(x, tx - 10, ty - 3, 2, 4, '#c8ccd4');
  const [bx, by] = C19.brk;
  ell(x, bx, by + 2, 7, 3, '#1e2624');
  ell(x, bx, by, 6, 3, '#3a4246');
  R(x, bx - 2, by - 3, 5, 2, '#c8ccd4');
  R(x, bx - 2, by - 1, 5, 1, '#8a9098');
}

function radio(x: Ctx): void {
  R(x, 154, 182, 20, 18, '#2e3238');
  R(x, 154, 182, 20, 1, '#4a5058');
  for (let y = 189; y < 198; y += 2) R(x, 156, y, 8, 1, '#1a1e22');
  R(x, 168, 186, 3, 2, '#16301e');
  R(x, 168, 192, 4, 4, '#5a6068');
  P(x, 169, 192, '#c8ccd4');
  R(x, 168, 157, 4, 20, '#1a1a20');
  R(x, 167, 157, 6, 4, '#1a1a20');
  R(x, 167, 173, 6, 4, '#1a1a20');
  R(x, 168, 158, 1, 17, '#3a3a44');
  R(x, 168, 177, 4, 2, '#8a9098');
}

function cabFloor(x: Ctx, wall: string): void {
  rows(x, 214, CAR_H - 1, '#4a4a52');
  for (let j = 0, y = 216; y < CAR_H; j++, y += 6) {
    for (let X = 3 * (j % 2); X < CAR_W; X += 6) {
      R(x, X, y, 2, 1, '#5e5e68');
      P(x, X, y + 1, '#3a3a42');
    }
  }
  R(x, 150, 214, 28, 106, dark(wall, 0.3));
  R(x, 152, 217, 24, 103, wall);
  ell(x, 164, 240, 7, 7, '#22262c');
  ell(x, 164, 240, 6, 6, '#6a8a96');
  line(x, 161, 243, 167, 237, '#a8c4cc');
  R(x, 154, 268, 2, 8, '#c8a050');
  R(x, 8, 224, 12, 18, '#d8343e');
  R(x, 9, 225, 2, 16, '#f07a6a');
  R(x, 18, 225, 2, 17, '#a8242e');
  R(x, 11, 220, 6, 4, '#1a1a20');
  R(x, 8, 230, 12, 5, '#f4f4f0');
  R(x, 10, 232, 8, 1, '#d8343e');
  R(x, 92, 226, 30, 16, '#8a5a34');
  R(x, 92, 226, 30, 3, '#a8743e');
  R(x, 94, 229, 26, 4, '#d8c08a');
  for (let i = 0; i < 10; i++) {
    P(x, 94 + Math.floor(26 * hash(2.3 * i)), 229 + Math.floor(4 * hash(4.1 * i)), '#b89a62');
  }
  R(x, 92, 241, 30, 1, '#5a3a22');
}

/** Seen from the side, facing the desk. */
function chair(x: Ctx): void {
  const { rx, fy, seat } = C19;
  const top = fy - 2 * seat + 2;
  R(x, rx - 9, fy - 2, 18, 3, '#2a2a30');
  R(x, rx - 9, fy - 2, 18, 1, '#4a4a54');
  R(x, rx - 2, top + 5, 4, fy - top - 7, '#8a9098');
  R(x, rx - 2, top + 5, 1, fy - top - 7, '#d4d8de');
  R(x, rx - 5, top + 25, 17, 2, '#9aa0a8');
  R(x, rx - 5, top + 25, 17, 1, '#d4d8de');
  R(x, rx - 17, top - 32, 6, 35, '#2e4a74');
  R(x, rx - 16, top - 32, 2, 35, '#4a6a9a');
  R(x, rx - 12, top, 22, 5, '#3a5a8a');
  R(x, rx - 12, top, 22, 1, '#5a7aaa');
  R(x, rx - 12, top + 4, 22, 1, '#22344e');
  R(x, rx - 18, top - 41, 8, 9, '#f6f2e6');
  R(x, rx - 18, top - 33, 8, 1, '#d8d0bc');
}

function deskPicture(paint: string, grade: number): CachedLayer {
  const c = mk(CAR_W, CAR_H);
  const x = c.getContext();
  panel(x);
  dial(x, C19.m1, 9, 9);
  dial(x, C19.spd, 13, 10);
  dial(x, C19.m2, 9, 9);
  staffHolder(x);
  lampsAndButton(x);
  deskTop(x);
  pocketWatch(x);
  cabFloor(x, cabWall(paint));
  controls(x);
  radio(x);
  chair(x);
  if (grade > 1) {
    x.globalAlpha = 0.25;
    for (let i = 0; i < 5; i++) ell(x, 20 + 34 * i, 170, 6, 2, '#6a5a40');
    x.globalAlpha = 1;
  }
  return { c, t: null, tk: '' };
}

const kept = recent<CachedLayer>(2);

/** The desk for a paint and a grade of dirt; half of the grades look alike. */
export const cab19Kit = (paint: string, grade: number): CachedLayer => {
  const dirty = grade > 1 ? 2 : 0;
  return kept.get(`${paint}|${dirty}`, () => deskPicture(paint, dirty));
};
