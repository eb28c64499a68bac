// Where the robot being drawn stands: the context, his origin, scale and facing. One robot is drawn at a time.
// Everything is placed in his own pixels (x toward his front, y down, row -1 under his soles) and mirrored here.
import type { Ctx } from '../../art/surface';
import { round } from '../maths';
import { mirrorOf, type RigSprite } from './sprites';

/** The context drawn into. Only set between `beginFrame` and `endFrame`. */
export let G: Ctx;
/** Whole drawing scale, at least 1. */
export let S = 1;
/** Screen point of local column 0 and row 0. */
let OX = 0;
let OY = 0;
/** True when he faces left. */
export let FL = false;
/** What rounding took from his x, in his own pixels; planted feet add it so that they don't creep. */
export let EX = 0;

let atX = 0;

/** Turns the frame to the other side without moving him. */
export function faceLeft(left: boolean): void {
  FL = left;
  EX = ((atX - OX) / S) * (left ? -1 : 1);
}

/** Starts a draw with the point between his feet at (x, y). */
export function beginFrame(ctx: Ctx, x: number, y: number, scale: number, left: boolean): void {
  G = ctx;
  S = Math.max(1, round(scale) || 1);
  atX = x;
  OX = round(x);
  OY = round(y) + S;
  faceLeft(left);
}

/** Lets go of the context. */
export function endFrame(): void {
  G = undefined!;
}

export const sx = (lx: number) => (FL ? OX - lx * S : OX + lx * S);
export const sy = (ly: number) => OY + ly * S;

/** Left edge on the picture of something `w` wide that begins in a local column. */
export const edge = (lx: number, w: number) => (FL ? OX - (lx + w) * S : OX + lx * S);

/** Fills a local rectangle. */
export function rect(lx: number, ly: number, w: number, h: number, colour: string): void {
  G.fillStyle = colour;
  G.fillRect(edge(lx, w), OY + ly * S, w * S, h * S);
}

/** Fills a rectangle of the picture's own pixels, for marks finer than his. */
export function fine(x: number, y: number, w: number, h: number, colour: string): void {
  G.fillStyle = colour;
  G.fillRect(x, y, w, h);
}

/** Draws a sprite with its anchor at a local point. */
export function blit(sprite: RigSprite, px: number, py: number): void {
  blitR(sprite, px, py, 1);
}

/** The same for a sprite painted with r × r pixels for each of his own. */
export function blitR(sprite: RigSprite, px: number, py: number, r: number): void {
  const k = S / r;
  const w = sprite.w * k;
  const left = px * S - sprite.ax * k;
  const top = OY + py * S - sprite.ay * k;
  G.drawImage(FL ? mirrorOf(sprite) : sprite.c, FL ? OX - left - w : OX + left, top, w, sprite.h * k);
}

/**
 * Fills a small bitmap given as rows of "#". Facing left its place is mirrored, but not its cells,
 * so letters and notes keep their reading direction.
 */
export function glyph(x: number, y: number, rows: readonly string[], colour: string): void {
  const left = FL ? OX - (x + rows[0].length) * S : OX + x * S;
  G.fillStyle = colour;
  for (let i = 0; i < rows.length; i++) {
    const row = rows[i];
    for (let k = 0; k < row.length; k++) {
      if (row[k] === '#') G.fillRect(left + k * S, OY + (y + i) * S, S, S);
    }
  }
}
