// What ties notes: the straw rope that a long one drags behind it, gold where it was held, and the cord between the two of a double.
import { glow, map, P, R, sparkle } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { YOKAI_GLOW } from '../../../art/yokai/kinds';
import type { NightNote } from '../../../core/records/view-night';
import { DOOR, fade, light } from './brush';

/**
 * Draws the two kinds of tie between a note's ends. A long note gets glowing bands, then the
 * strands, streamers and knot over them, with one row, `gold`, dividing straw from gold. A double
 * gets an arched cord over both lanes. The helpers leave their last opacity standing, so the two
 * exported functions set it again before the next part and put it back to 1.
 */
const { floor, max, round, sin } = Math;
/** The rope is tied this far above a yokai's place. */
const TIED = 6;
const PLAIN = { light: '#f0e2a8', dark: '#c8b070', twist: '#a8904e' };
const GOLD = { light: '#fff2b0', dark: '#ffc848', twist: '#ffffff' };
const STREAMER = ['#ffffff', '#ffffff', '#e8e8f0', '#ffffff'];

function band(ctx: Ctx, x: number, half: number, top: number, bottom: number, colour: string, alpha: number): void {
  ctx.globalCompositeOperation = 'lighter';
  fade(ctx, alpha);
  R(ctx, x - half, top, 2 * half + 1, bottom - top, colour);
  ctx.globalCompositeOperation = 'source-over';
}

function straw(ctx: Ctx, x: number, top: number, gold: number, bottom: number, t: number, al: number): void {
  for (let y = top; y < bottom; y++) {
    // Rows from `gold` downwards are golden, and their twist runs with time; plain straw keeps
    // still.
    const [colours, phase] = y >= gold ? [GOLD, floor(18 * t)] : [PLAIN, 0];
    const q = (y + phase) % 4;
    // The top four rows come in at one to four fifths of the opacity.
    fade(ctx, y - top < 4 ? (al * (y - top + 1)) / 5 : al);
    R(ctx, x - 1, y, 3, 1, q < 2 ? colours.light : colours.dark);
    P(ctx, q < 2 ? x - 1 : x + 1, y, colours.twist);
  }
}

function streamers(ctx: Ctx, x: number, top: number, bottom: number, t: number): void {
  for (let y = top + 6, s = 0; y < bottom - 2; y += 12, s++) {
    const side = s % 2 ? 1 : -1;
    const left = x + 3 * side + round(sin(6 * t + s));
    STREAMER.forEach((colour, k) => void P(ctx, left + (k % 2 ? side : 0), y + k, colour));
  }
}

function knot(ctx: Ctx, x: number, y: number): void {
  R(ctx, x - 2, y, 5, 2, '#d8343e');
  P(ctx, x, y + 2, '#d8343e');
  P(ctx, x - 1, y + 3, '#a8261a');
  P(ctx, x + 1, y + 3, '#a8261a');
}

export function drawHold(ctx: Ctx, note: NightNote, x: number, type: string, t: number, al: number): void {
  const top = max(DOOR, round(note.y2));
  const bottom = round(note.y) - TIED;
  // Nothing is left to draw once the far end has reached the tied end.
  if (top >= bottom) return;
  const held = note.state === 'hold';
  // While held, the whole rope is gold. Otherwise it turns from the yokai's end: with top 190,
  // bottom 234 and a progress of 0.25, gold starts at row 223.
  const gold = held ? top : round(bottom - (bottom - top) * note.holdProgress);
  const own = YOKAI_GLOW[type] ?? '#ffe8a8';
  band(ctx, x, 5, top, bottom, own, 0.12 * al);
  band(ctx, x, 3, top, bottom, own, 0.22 * al);
  if (held) band(ctx, x, 4, gold, bottom, '#ffd860', al * (0.45 + 0.2 * sin(14 * t)));
  straw(ctx, x, top, gold, bottom, t, al);
  // `straw` may have stopped inside its faded top rows, so the opacity is set anew for the
  // streamers and the knot.
  fade(ctx, al);
  streamers(ctx, x, top, bottom, t);
  knot(ctx, x, top);
  fade(ctx, 1);
  if (!held) return;
  light(ctx, x, gold, 6, '#fff2b0', 0.8);
  ctx.drawImage(sparkle('#ffffff', floor(10 * t) % 2 === 0), x - 3, gold - 3);
}

const KNOT = ['X...X', 'XX.XX', '.XXX.', 'XX.XX', 'X...X'];

export function drawDoubleArc(ctx: Ctx, from: number, to: number, noteY: number, t: number, al: number): void {
  const ends = noteY - 12;
  const height = 12 + round(sin(3 * t));
  // At least 8 steps, so that equal columns never divide by zero; between columns 48 and 132 there
  // are 84, one for each column.
  const n = max(8, Math.abs(to - from));
  const middle = round((from + to) / 2);
  const top = ends - height;
  ctx.globalCompositeOperation = 'lighter';
  fade(ctx, 0.35 * al);
  ctx.drawImage(glow(12, '#ffd8e8'), middle - 12, top - 12);
  ctx.globalCompositeOperation = 'source-over';
  for (let k = 0; k <= n; k++) {
    const u = k / n;
    const x = round(from + (to - from) * u);
    // A parabola: 0 at both ends, full height in the middle. With ends at 228 and a height of 12,
    // the quarter points lie at 219 and the top at 216.
    const y = round(ends - height * 4 * u * (1 - u));
    const red = floor((k + 16 * t) / 3) % 2 === 0;
    fade(ctx, red ? al : 0.55 * al);
    P(ctx, x, y, red ? '#ff6a7a' : '#ffffff');
    P(ctx, x, y + 1, red ? '#ffffff' : '#ff9aa8');
  }
  fade(ctx, al);
  map(ctx, KNOT, { X: '#ff6a7a' }, middle - 2, top - 2);
  P(ctx, middle, top, '#ffffff');
  P(ctx, middle, top + 1, '#ffe27a');
  fade(ctx, 1);
}
