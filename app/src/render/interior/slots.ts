// The six places of a carriage for the things that the player has put there: how each is hung or shelved in the full window, and how the
// places are marked while one of them is moved.
import { round } from '../../art/kit';
import { P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { decor, decorInfo } from '../../art/trains/decor';
import { CONFIG } from '../../core/config';
import type { DecorItem } from '../../core/records/state';
import { ringPx } from '../fx/shapes';
import { CAR_L, kindOf } from './layouts';

const SLOTS = CONFIG.LAYOUT.carSlots;
const COUNT = 6;

/** The place that an item names; those of older saves may lie beyond the last. */
export const slotOf = ({ slot }: Pick<DecorItem, 'slot'>): number => Math.trunc(slot) % COUNT;
export const carSlot = (i: number): { readonly x: number; readonly y: number } => SLOTS[i] ?? SLOTS[i % COUNT];

const SWAYING = new Set(['furin', 'koi_flag', 'lantern']);

/** The rows of the luggage rack, where cords are tied, and of the cargo car's roof beam. */
const RACK = 57;
const BEAM = 38;
/** Before a wall of glass a cord has only so many rows: a long one would be the first thing one sees. */
const SHORT = 4;
const GLAZED = new Set(['observation', 'garden_car']);

function cordFrom(end: number, kind: string): number {
  if (kind === 'cargo') return BEAM;
  return GLAZED.has(kind) ? end - SHORT : RACK;
}

const onGlass = (kind: string, cx: number, cy: number): boolean =>
  CAR_L[kindOf(kind)].win.some(([x, y, w, h]) => cx >= x && cx < x + w && cy >= y && cy < y + h);

/** Holds on to a pane, where neither hook nor screw does. */
function suctionCup(x: Ctx, cx: number, cy: number): void {
  R(x, cx - 1, cy - 1, 3, 3, '#c4d8e4');
  P(x, cx - 1, cy - 1, '#f4fbff');
  P(x, cx, cy + 1, '#6a8494');
}

/** It hangs from rack or beam; where there is neither, from a hook in the wall, and before a pane from a suction cup. */
function cord(x: Ctx, at: number, end: number, kind: string): void {
  const top = cordFrom(end, kind);
  R(x, at, top, 1, end - top, '#4a3a3a');
  if (kind === 'cargo' || kindOf(kind) === 'passenger') return;
  if (onGlass(kind, at, top)) suctionCup(x, at, top - 1);
  else R(x, at - 1, top - 1, 3, 1, '#c8a050');
}

/** A small wall shelf under what stands. */
function shelf(x: Ctx, X: number, Y: number, w: number, kind: string): void {
  R(x, X - 2, Y, w + 4, 2, '#8a6a4a');
  R(x, X - 2, Y, w + 4, 1, '#a8845e');
  for (const end of [X, X + w - 1]) {
    if (onGlass(kind, end, Y + 3)) suctionCup(x, end, Y + 3);
    else P(x, end, Y + 2, '#6a4a2e');
  }
}

/** What is screwed to a wall hangs by its upper corners from a pane. */
function holdOnGlass(x: Ctx, X: number, Y: number, w: number, kind: string): void {
  for (const corner of [X + 1, X + w - 2]) if (onGlass(kind, corner, Y - 2)) suctionCup(x, corner, Y - 2);
}

export function placeDecor(x: Ctx, slot: number, id: string, t: number, kind: string): void {
  const info = decorInfo(id);
  if (!info) return;
  const { w, h, anchor } = info;
  const at = carSlot(slot);
  const [cx, cy] = [round(at.x), round(at.y)];
  const [X, Y] = [round(cx - w / 2), round(cy - h / 2)];
  if (anchor === 'hang') cord(x, id === 'koi_flag' ? X : cx, Y, kind);
  if (anchor === 'stand') shelf(x, X, Y + h, w, kind);
  if (anchor === 'wall') holdOnGlass(x, X, Y, w, kind);
  x.drawImage(decor(id), X + (SWAYING.has(id) ? round(1.3 * Math.sin(1.7 * t + 0.3 * cx)) : 0), Y);
}

/** Twenty dots along a square. */
function dottedSquare(x: Ctx, cx: number, cy: number): void {
  for (const d of [-6, -3, 0, 3, 6]) {
    P(x, cx + d, cy - 7, '#fff6d8');
    P(x, cx + d, cy + 7, '#fff6d8');
    P(x, cx - 7, cy + d, '#fff6d8');
    P(x, cx + 7, cy + d, '#fff6d8');
  }
}

/** A ring around the thing that is being moved, squares where it could go. */
export function slotMarks(x: Ctx, list: readonly DecorItem[], selected: number, t: number): void {
  for (let s = 0; s < COUNT; s++) {
    const { x: cx, y: cy } = carSlot(s);
    if (s === selected) {
      x.globalAlpha = 0.6 + 0.4 * Math.sin(6 * t);
      x.fillStyle = '#ffe27a';
      ringPx(x, round(cx), round(cy), 11);
    } else if (!list.some((item) => slotOf(item) === s)) {
      x.globalAlpha = 0.45 + 0.2 * Math.sin(3 * t + s);
      dottedSquare(x, round(cx), round(cy));
    }
  }
  x.globalAlpha = 1;
}
