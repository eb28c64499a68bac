// Puts a thing into a hand: where each thing hangs from the wrist, and the tools that follow the angle of the arm.
import { segSprite } from '../body/limbs';
import { round } from '../maths';
import { COLORS as K } from '../paint/colours';
import { blit, rect } from '../paint/frame';
import type { RigPalette } from '../paint/palette';
import type { Pose } from '../pose/pose';
import { ITEM } from './things';

/** Points of the things last drawn, in his own pixels; effects and lights start there. */
export const LAMP = { x: 0, y: 0, on: 0 };
export const CANSPOUT = { x: 0, y: 0 };
export const CUP = { x: 0, y: 0 };

/** How far right of and below the hand's middle row a thing's grip lies. */
const GRIPS: ReadonlyMap<string, readonly [number, number]> = new Map([
  ['wrench', [2, 1]],
  ['bucket', [1, 0]],
  ['feed', [1, 0]],
  ['can', [1, 0]],
  ['cup', [2, 0]],
  ['coin', [2, 0]],
  ['parcel', [2, 0]],
  ['crate', [0, 1]],
  ['branches', [0, 1]],
  ['book', [1, 1]],
  ['postcard', [1, 0]],
  ['photo', [1, 0]],
  ['furoshiki', [1, 0]],
  ['camera', [1, 0]],
  ['plank', [1, 0]],
  ['log', [1, 0]],
  ['ribbon', [2, 0]],
  ['scissors', [2, 0]],
  ['paint', [1, 0]],
  ['tape', [1, 1]],
  ['stake', [1, 1]],
  ['chisel', [1, 1]],
  ['paper', [1, 1]],
  ['tile', [1, 1]],
  ['stone', [1, 1]],
]);

const segment = (x0: number, y0: number, x1: number, y1: number, th: number, colour: string, shade: string | null) =>
  blit(segSprite(x1 - x0, y1 - y0, th, colour, shade), x0, y0);

/** The broom: its bristles on the ground in front of him or where the pose puts them, its handle through the hand. */
function broom(P: Pose, p: RigPalette, wx: number, hy: number): void {
  const tx = P.tip ? round(P.iTx) : wx + 2;
  const ty = P.tip ? round(P.iTy + P.air) : -1;
  const d = Math.hypot(tx - wx, ty - hy) || 1;
  const topX = round(wx - (4 * (tx - wx)) / d);
  const topY = round(hy - (4 * (ty - hy)) / d);
  segment(topX, topY, tx, ty - 3, 1, K.wood, null);
  const head = ITEM('straw', 0, p);
  if (head) blit(head, tx, ty - 3);
}

function lantern(P: Pose, p: RigPalette, wx: number, hy: number): void {
  const swing = round(P.iSw);
  if (swing) segment(wx + 1, hy, wx + 1 + swing, hy + 2, 1, K.ink, null);
  const sprite = ITEM('lantern', 0, p);
  if (sprite) blit(sprite, wx + 1 + swing, hy);
  LAMP.x = wx + 1 + swing;
  LAMP.y = hy + 4;
  LAMP.on = 1;
}

function hammerHead(x: number, y: number, ux: number, uy: number): void {
  for (let k = -1; k <= 1; k++) {
    const [bx, by] = [x + round(-uy * 1.4 * k) - 1, y + round(ux * 1.4 * k) - 1];
    rect(bx, by, 2, 2, k ? K.metalDD : K.metalD);
    if (k === 1) rect(bx, by, 1, 1, K.metalL);
  }
}

/** A long tool from its grip along the pose's tool angle. */
function toolAt(P: Pose, id: string, x: number, y: number): void {
  const [ux, uy] = [Math.cos(P.ia), Math.sin(P.ia)];
  const px = (k: number) => round(x + k * ux);
  const py = (k: number) => round(y + k * uy);
  const part = (from: number, to: number, th: number, colour: string, shade: string | null) =>
    segment(px(from), py(from), px(to), py(to), th, colour, shade);
  if (id === 'hammer') {
    part(-1, 6, 1, K.wood, null);
    hammerHead(px(6), py(6), ux, uy);
  } else if (id === 'saw') {
    part(0, 3, 1, '#8a5a34', null);
    rect(px(1.5), py(1.5), 1, 1, '#e8c890');
    part(3, 12, 2, '#e4e8ee', '#7a808a');
  } else if (id === 'brush') {
    part(0, 4, 1, K.woodL, null);
    if (P.wet16) part(4, 7, 2, '#e8584a', '#a8302a');
    else part(4, 7, 2, '#f4ecd8', '#c8bca0');
  }
}

/** Draws a thing in the hand whose wrist is at (wx, wy). A thing that nobody can paint stays unseen. */
export function drawItemAt(P: Pose, p: RigPalette, id: string, wx: number, wy: number): void {
  const hy = wy + 1;
  if (id === 'broom') broom(P, p, wx, hy);
  else if (id === 'lantern') lantern(P, p, wx, hy);
  else if (id === 'hammer' || id === 'saw' || id === 'brush') toolAt(P, id, wx + 1, hy);
  else small(P, p, id, wx, hy);
}

/** Things that simply hang from the hand. */
function small(P: Pose, p: RigPalette, id: string, wx: number, hy: number): void {
  const grip = id.startsWith('pk:') ? ([2, -1] as const) : GRIPS.get(id);
  // In one hand a book stays shut.
  const variant = id === 'book' ? 0 : P.iv;
  const sprite = grip && ITEM(id, variant, p);
  if (!sprite) return;
  const pouring = id === 'can' && variant === 1;
  blit(sprite, wx + grip[0], hy + grip[1] - (pouring ? 1 : 0));
  if (pouring) {
    CANSPOUT.x = wx + 7;
    CANSPOUT.y = hy + 6;
  }
  if (id === 'cup') {
    CUP.x = wx + 2;
    CUP.y = hy - 1;
  }
}
