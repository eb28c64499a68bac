// A tiny unmanned halt in the hills, before the standing train: platform, shelter with a granny who waits, name board, lamp and
// vending machine.
import type { Look } from '../../../actors/api';
import { get, round } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { acPerson } from '../../shared/figures/people';
import { H, W } from '../../surface';
import { between } from '../between';
import type { RideScene } from '../scene';

/** The lamp's head and the machine's face, for the light pass of the same frame. */
const HALTL = { on: false, x: 0, y: 0, vx: 0, vy: 0 };

function platform(ctx: Ctx, x: number, w: number, y: number, winter: boolean): void {
  R(ctx, x, y, w, 5, '#a8a29a');
  R(ctx, x, y, w, 1, '#d0cabe');
  R(ctx, x, y + 1, w, 1, '#e8d84a');
  R(ctx, x, y + 5, w, 1, '#3a3430');
  for (let joint = x + 4; joint < x + w; joint += 9) {
    R(ctx, joint, y + 2, 1, 3, '#8a847a');
    if (joint + 4 < x + w) P(ctx, joint + 4, y + 3, '#c0baae');
  }
  if (winter) R(ctx, x, y, w, 1, '#f4f8fc');
}

/** 7 × 10, seated: she looks up, and she nods off. */
const granny = (pose: number) =>
  get(`halt_granny|${pose}`, 7, 10, (x) => {
    const [dx, dy] = [pose === 1 ? 1 : 0, pose === 2 ? 1 : 0];
    R(x, 1 + dx, dy, 4, 2, '#b8b4b0');
    P(x, 1 + dx, dy - 1, '#b8b4b0');
    R(x, 2 + dx, 2 + dy, 3, 2, '#e8c4a0');
    P(x, 4 + dx, 2 + dy, '#3a2a2a');
    R(x, 1, 4, 4, 3, '#7a5a8a');
    P(x, 1, 4, '#9a7aaa');
    P(x, 5, 6, '#e8c4a0');
    R(x, 1, 7, 6, 1, '#3a3444');
    R(x, 5, 8, 1, 2, '#3a3444');
    P(x, 6, 9, '#2a2226');
  });

/** As wide and high as it is from the train, and from far ahead in the cab. */
const NEAR = { w: 42, h: 38 };
const FAR = { w: 30, h: 20 };
const BENCH = 5;

const GRANNY: Look = { body: 'elder', hair: 'bun', outfit: 'cardigan', color: '#7a5a8a', acc: null };
const waiting = { anim: 'sit', t: 0, dir: -1, id: 'halt', seat: BENCH, activity: 'doze', shadow: false };

function shelter(ctx: Ctx, x: number, y: number, t: number, winter: boolean, { w, h } = NEAR): void {
  const wall = h - 10;
  const top = y - h + 5;
  const sheet = round(0.6 * wall);
  R(ctx, x + 2, top, w - 2, wall, '#8a6a4a');
  for (let board = x + 6; board < x + w; board += 5) R(ctx, board, top, 1, wall, '#7a5a3c');
  R(ctx, x + 4, top + 1, 8, sheet, '#f0ece0');
  for (let line = 0; line < sheet - 2; line++)
    R(ctx, x + 5, top + 2 + line, 6 - (line % 4), 1, line % 2 ? '#f0ece0' : '#a8a294');
  R(ctx, x + w - 7, top + 1, 5, sheet, '#c8343e');
  R(ctx, x + w - 6, top + 3, 3, 1, '#f4f0e6');
  for (const post of [x, x + w - 1]) R(ctx, post, y - h + 3, 1, h - 3, '#5a4030');
  R(ctx, x - 1, y - h + 2, w + 2, 1, '#6a4a34');
  R(ctx, x - 2, y - h, w + 4, 2, '#5a5e68');
  R(ctx, x - 2, y - h, w + 4, 1, winter ? '#ffffff' : '#7a7e88');
  R(ctx, x + 4, y - BENCH - 1, w - 8, 1, '#a87a4a');
  for (const leg of [x + 6, x + w - 7]) R(ctx, leg, y - BENCH, 1, BENCH, '#6a4a30');
  R(ctx, x + 9, y - 9, 4, 3, '#3a5a9a');
  R(ctx, x + 10, y - 10, 2, 1, '#5a7aba');
  waiting.t = t;
  if (h === FAR.h || !acPerson(ctx, x + 25, y, GRANNY, waiting)) {
    ctx.drawImage(granny(Math.floor(0.7 * t) % 3), x + 15, y - 11);
  }
}

function nameBoard(ctx: Ctx, x: number, y: number): void {
  R(ctx, x + 2, y - 14, 1, 14, '#5a5a64');
  R(ctx, x + 17, y - 14, 1, 14, '#5a5a64');
  R(ctx, x, y - 20, 20, 6, '#1e1e26');
  R(ctx, x + 1, y - 19, 18, 4, '#f8f6f0');
  R(ctx, x + 6, y - 19, 3, 2, '#1e1e26');
  R(ctx, x + 11, y - 19, 3, 2, '#1e1e26');
  R(ctx, x + 1, y - 16, 18, 1, '#3a9a5a');
  P(ctx, x + 1, y - 16, '#ffffff');
  P(ctx, x + 18, y - 16, '#ffffff');
}

const BUTTONS = ['#c8343e', '#3a7ac8', '#e8c040', '#3a9a5a'];

function machine(ctx: Ctx, x: number, y: number): void {
  R(ctx, x, y - MACHINE.h, MACHINE.w, MACHINE.h, '#f0f2f4');
  R(ctx, x, y - MACHINE.h, 1, MACHINE.h, '#ffffff');
  R(ctx, x + 2, y - 22, 8, 9, '#4a8ac8');
  BUTTONS.forEach((colour, i) => {
    R(ctx, x + 2 + 2 * i, y - 20, 1, 3, colour);
    R(ctx, x + 2 + 2 * i, y - 16, 1, 3, colour);
    P(ctx, x + 2 + 2 * i, y - 11, colour);
  });
  R(ctx, x + 2, y - 6, 7, 2, '#3a3a44');
}

const POTS = [
  ['#f06a8a', '#ffe07a'],
  ['#8a7ae8', '#ffffff'],
  ['#f0a030', '#f06a4a'],
];

function planters(ctx: Ctx, x: number, y: number, winter: boolean): void {
  POTS.forEach((flowers, j) => {
    const at = x + 14 * j;
    R(ctx, at, y - 3, 7, 3, '#b0623e');
    R(ctx, at, y - 3, 7, 1, '#c87a54');
    if (winter) R(ctx, at, y - 4, 7, 1, '#ffffff');
    else {
      R(ctx, at + 1, y - 5, 5, 2, '#4a8a3e');
      P(ctx, at + 1, y - 6, flowers[0]);
      P(ctx, at + 4, y - 6, flowers[1]);
    }
  });
}

/** Its far end, as the driver sees it ahead of him. */
export function haltAhead(ctx: Ctx, x: number, rail: number, t: number, season: string): void {
  const winter = season === 'winter';
  platform(ctx, x, 62, rail, winter);
  nameBoard(ctx, x + 2, rail);
  shelter(ctx, x + 26, rail, t, winter, FAR);
}

/** It begins so far before the train's tail. */
const PLATFORM_FROM = 22;
/** It ends so far ahead of the engine. */
const PAST_TRAIN = 90;

/** The platform's columns for a train that stands with its front at a column. */
export const haltAt = (front: number, length: number): [from: number, to: number] => [
  front - length - PLATFORM_FROM,
  front + PAST_TRAIN,
];

/** So far ahead of the engine are the shelter and the machine beside it. */
const HOUSE = 32;
const MACHINE = { x: HOUSE + NEAR.w + 3, w: 11, h: 24 };
/** Rows from the rails down to the platform. */
const FLOOR = 3;

function draw(ctx: Ctx, x0: number, length: number, rail: number, t: number, season: string): void {
  const x = Math.round(x0 - PLATFORM_FROM);
  // So long that he finds room between the engine and the shelter.
  const w = Math.round(length + PLATFORM_FROM + PAST_TRAIN);
  const y = rail + FLOOR;
  const winter = season === 'winter';
  const front = Math.round(x0 + length);
  const house = front + HOUSE;
  platform(ctx, x, w, y, winter);
  shelter(ctx, house, y, t, winter);
  nameBoard(ctx, x + 6, y);
  const lamp = x + 30;
  R(ctx, lamp, y - 22, 1, 22, '#4a4a54');
  R(ctx, lamp - 2, y - 22, 5, 1, '#4a4a54');
  R(ctx, lamp - 1, y - 21, 3, 1, '#f4f0d0');
  const drinks = front + MACHINE.x;
  machine(ctx, drinks, y);
  planters(ctx, x + 40, y, winter);
  Object.assign(HALTL, { on: true, x: lamp, y: y - 22, vx: drinks + 3, vy: y - 19 });
}

/** The column before which the train stands there: from before the halt comes into the picture until it has been left behind. */
export const haltInView = ({ cause, len }: RideScene): number | null =>
  cause?.kind === 'halt' && cause.front - len - PLATFORM_FROM <= W && cause.front + PAST_TRAIN >= 0
    ? cause.front
    : null;

/** `draw` reaches only where one sees the train beyond a halt's shelter and machine. */
export function pastHalt(ctx: Ctx, s: RideScene, draw: () => void): void {
  const front = haltInView(s);
  if (front === null) {
    draw();
    return;
  }
  const [house, machine] = [front + HOUSE - 2, front + MACHINE.x];
  const past = machine + MACHINE.w;
  const floor = s.rail + FLOOR;
  between(ctx, [0, house], draw);
  between(ctx, [house, machine], draw, floor - NEAR.h);
  between(ctx, [machine, past], draw, floor - MACHINE.h);
  between(ctx, [past, W], draw);
  between(ctx, [house, past], draw, H, floor);
}

/** Added to the lit picture. */
export function haltLights(ctx: Ctx): void {
  if (HALTL.on && env.dark > 0.25) {
    const strength = Math.min(1, (env.dark - 0.25) * 1.3);
    ctx.globalAlpha = strength;
    ctx.drawImage(glow(7, '#fff0c8'), HALTL.x - 7, HALTL.y - 6);
    ctx.globalAlpha = 0.7 * strength;
    ctx.drawImage(glow(6, '#c8e8ff'), HALTL.vx + 3 - 6, HALTL.vy + 2 - 6);
  }
  HALTL.on = false;
}

export function wHalt(ctx: Ctx, s: RideScene): void {
  const front = haltInView(s);
  if (front === null) return;
  ctx.globalAlpha = s.cause!.k;
  draw(ctx, front - s.len, s.len, s.rail, s.t, s.season);
  ctx.globalAlpha = 1;
}
