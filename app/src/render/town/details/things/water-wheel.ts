// The water wheel by its hut, in villages with a stream: hut and flume stand still, the wheel turns and drips.
import { ell, line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import type { MovingThing } from '../../street/types';
import type { OwnThing } from './own-carts';

const { cos, floor, round, sin, PI } = Math;

function rim(x: Ctx, cx: number, cy: number): void {
  // Twelve steps of 30 degrees with a second pixel 0.26 radians on, about half a step, give an
  // even ring of 24. It takes no angle: only spokes and paddles show the turning.
  for (let i = 0; i < 12; i++) {
    const a = (i * PI) / 6;
    P(x, round(cx + 8 * cos(a)), round(cy + 8 * sin(a)), '#5a3a26');
    P(x, round(cx + 8 * cos(a + 0.26)), round(cy + 8 * sin(a + 0.26)), '#6a4a32');
  }
}

function paddles(x: Ctx, cx: number, cy: number, a0: number): void {
  for (let i = 0; i < 8; i++) {
    const [c, s] = [cos(a0 + (i * PI) / 4), sin(a0 + (i * PI) / 4)];
    const [px, py] = [round(cx + 9 * c), round(cy + 9 * s)];
    R(x, px - 1, py, 2, 1, '#a87a4a');
    // Rows grow downwards, so a positive sine is the lower half: water drips only from paddles at
    // the lower right.
    if (s > 0.2 && c > 0) P(x, px, py + 1, '#bfe4f8');
  }
}

function water(x: Ctx, cx: number, cy: number, t: number): void {
  for (let i = 0; i < 3; i++) {
    // Each drop falls five rows and fades from 0.8 to 0.3, then starts again. For t = 1 and i = 1,
    // u is 0.63, so it is at cy - 5.
    const u = (1.3 * t + 0.33 * i) % 1;
    x.globalAlpha = 0.8 - 0.5 * u;
    P(x, cx + 2 + (i % 2), round(cy - 8 + 5 * u), '#dff0fc');
  }
  x.globalAlpha = 0.6;
  P(x, cx - 3 + (floor(3 * t) % 7), cy + 9, '#e8f6ff');
  // The context is shared with whatever is drawn next, so its opacity has to be put back.
  x.globalAlpha = 1;
}

/** The wheel as it turns. */
function w21Wheel(x: Ctx, { x: cx, y }: MovingThing, t: number, dy: number): void {
  const cy = y + dy;
  const a0 = 0.9 * t;
  rim(x, cx, cy);
  // Four lines through the hub make eight spokes, and the shared `a0` keeps them in line with the
  // eight paddles.
  for (let i = 0; i < 4; i++) {
    const [c, s] = [7 * cos(a0 + (i * PI) / 4), 7 * sin(a0 + (i * PI) / 4)];
    line(x, round(cx - c), round(cy - s), round(cx + c), round(cy + s), '#8a6238');
  }
  paddles(x, cx, cy, a0);
  R(x, cx - 1, cy - 1, 2, 2, '#3a2a22');
  water(x, cx, cy, t);
}

export const wheel: OwnThing = ({ Sn, dyn21 }, x, X, by) => {
  R(x, X + 16, by - 14, 13, 15, '#6a4a32');
  for (const plank of [17, 20, 23, 26]) R(x, X + plank, by - 14, 1, 15, '#5a3a26');
  for (let j = 0; j < 6; j++) {
    const straw = j % 2 ? '#9a8460' : '#b8a07a';
    R(x, X + 22 - 2 * j, by - 20 + j, 4 * j + 2, 1, Sn.snow && j < 4 ? '#f4f8fc' : straw);
  }
  R(x, X + 19, by - 8, 4, 9, '#2a1e18');
  R(x, X - 6, by - 19, 16, 1, '#8a6a44');
  R(x, X - 6, by - 18, 16, 1, '#6ab0d8');
  R(x, X - 5, by - 17, 1, 18, '#6a4a32');
  R(x, X + 6, by - 3, 3, 3, '#5a4030');
  ell(x, X + 8, by, 9, 1, '#5a8aa8');
  // Only the still parts are painted here; the wheel is handed over to be drawn anew with the
  // time. Without a list there is just the hut and the flume.
  dyn21?.push({ x0: X - 8, x1: X + 30, x: X + 8, y: by - 9, draw: w21Wheel });
};
