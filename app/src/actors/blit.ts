// Puts a finished frame where the figure stands: size, depth, side, opacity and shadow, and the box for hit tests.
import type { Ctx } from '../art/surface';
import { sVariant, zVariant } from './far';
import { type Frame, mirrorOf } from './frames';
import type { ActorBox, ActorState } from './state';
import { clamp, round } from './tones';

const HAZE = '#8088a0';
const SHADOW = '#140c20';

/** One box for all figures, overwritten by every drawing: whoever keeps it copies its values. */
const actorBox: ActorBox = { x: 0, y: 0, w: 0, h: 0 };

export const magnified = (st: ActorState) => Math.max(1, round(Number(st.scale) || 1));
export const depthOf = (st: ActorState) => clamp(Number(st.z) || 0, 0, 1);

/** The copy of a frame that suits the figure's size and depth. */
function sized(frame: Frame, st: ActorState): Frame {
  const size = Number(st.scale) || 1;
  const z = depthOf(st);
  const haze = st.haze || HAZE;
  if (size >= 0.97) return zVariant(frame, round(4 * z), haze);
  return sVariant(frame, Math.max(4, round(16 * size * (1 - 0.2 * z))), round(5.2 * z) / 20, haze);
}

function groundShadow(ctx: Ctx, x: number, y: number, boxWidth: number, S: number): void {
  const half = Math.max(3, round(0.36 * boxWidth));
  ctx.fillStyle = SHADOW;
  ctx.fillRect(x - half * S, y, (2 * half + 1) * S, S);
  ctx.fillRect(x - (half - 2) * S, y + S, (2 * half - 3) * S, S);
}

/** More than any picture of a figure covers, seen from its feet. */
const REACH = { side: 26, up: 43, down: 8 };

/** A third of a street's people walk beside what the camera shows: no picture is made for them. */
export function outOfSight(ctx: Ctx, x: number, y: number, st: ActorState): boolean {
  if (!ctx.shows) return false;
  const S = magnified(st);
  const { side, up, down } = REACH;
  return !ctx.shows(round(x) - side * S, round(y) - up * S, 2 * side * S, (up + down) * S);
}

/** Draws a frame with its feet on (x, y). Null when the figure can't be seen. */
export function put(ctx: Ctx, whole: Frame, x: number, y: number, st: ActorState): ActorBox | null {
  const alpha = st.alpha == null ? 1 : clamp(Number(st.alpha), 0, 1);
  if (!(alpha > 0)) return null;
  const frame = sized(whole, st);
  const S = magnified(st);
  const flipped = Number(st.dir) < 0;
  const px = round(x);
  const py = round(y);
  const left = px - (flipped ? frame.w - 1 - frame.ax : frame.ax) * S;
  const top = py - frame.ay * S;
  // Read by index: taking the box apart would cost an iterator for every figure.
  const { bb } = frame;
  const bw = bb[2];
  const opacity = ctx.globalAlpha;
  const smooth = ctx.imageSmoothingEnabled;
  if (smooth) ctx.imageSmoothingEnabled = false;
  if (st.shadow) {
    ctx.globalAlpha = opacity * alpha * 0.22;
    groundShadow(ctx, px, py, bw, S);
  }
  ctx.globalAlpha = opacity * alpha;
  const { c, x: cx, y: cy } = frame;
  const over = flipped ? frame.w - cx - c.width : cx;
  ctx.drawImage(flipped ? mirrorOf(frame) : c, left + over * S, top + cy * S, c.width * S, c.height * S);
  ctx.globalAlpha = opacity;
  if (smooth) ctx.imageSmoothingEnabled = true;
  actorBox.x = left + (flipped ? frame.w - bb[0] - bw : bb[0]) * S;
  actorBox.y = top + bb[1] * S;
  actorBox.w = bw * S;
  actorBox.h = bb[3] * S;
  return actorBox;
}
