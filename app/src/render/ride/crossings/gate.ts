// A crossing's gate: the striped post with its crossbuck, the pair of red lamps, and the barrier that comes down.
import { get } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

const { max, round } = Math;

const YELLOW = '#f0c020';
const BLACK = '#2a2a30';

/** The column in its picture on which a post stands, and the rows above its top. */
const POST = 5;
const SIGN = 8;

/** Everything that stands still, on the picture's last row. */
const postSpr = (h: number, near: boolean) =>
  get(`crossing-gate|${h}|${near}`, 13, h + SIGN, (x) => {
    const [X, base] = [POST, h + SIGN - 1];
    for (let k = 0; k < h; k++) R(x, X, base - k, 2, 1, (k >> 1) % 2 ? BLACK : YELLOW);
    const cy = base - h - 3;
    for (const [dx, colour] of [
      [1, BLACK],
      [0, YELLOW],
    ] as const) {
      line(x, X - 4 + dx, cy - 4, X + 4 + dx, cy + 3, colour);
      line(x, X - 4 + dx, cy + 3, X + 4 + dx, cy - 4, colour);
    }
    const ly = base - h + 4;
    R(x, X - 4, ly - 1, 10, 4, '#1a1a20');
    if (!near) return;
    R(x, X - 1, ly + 4, 4, 2, '#4a4a52');
    P(x, X + 1, ly + 4, '#d8a840');
  });

/** Which of the two lamps is lit, 2.4 times a second the other one. */
export const litLamp = (t: number): number => Math.floor(2.4 * t) % 2;

function arm(ctx: Ctx, X: number, base: number, h: number, g: number, dir: 1 | -1, length: number): void {
  const [px, py] = [dir > 0 ? X + 2 : X - 1, base - round(0.38 * h)];
  const angle = ((1 - g) * Math.PI) / 2;
  const [dx, dy] = [round(Math.cos(angle) * length * dir), -round(Math.sin(angle) * length)];
  const n = max(1, round(length / 3));
  const at = (i: number) => [px + round((dx * i) / n), py + round((dy * i) / n)] as const;
  for (let i = 0; i < n; i++) {
    const [from, to] = [at(i), at(i + 1)];
    line(ctx, from[0], from[1] + 1, to[0], to[1] + 1, i % 2 ? '#1a1a20' : '#d8a818');
  }
  for (let i = 0; i < n; i++) {
    const [from, to] = [at(i), at(i + 1)];
    line(ctx, ...from, ...to, i % 2 ? BLACK : YELLOW);
  }
  R(ctx, px - 1, py - 1, 3, 3, '#8a8a92');
}

/** Draws a gate with its post on column X; a length of 0 leaves the barrier out. Answers the middle of its lamps. */
export function gateUnit(
  ctx: Ctx,
  X: number,
  base: number,
  h: number,
  g: number,
  flash: boolean,
  t: number,
  armDir: 1 | -1,
  armLen: number,
  near: boolean,
): readonly [number, number] {
  ctx.drawImage(postSpr(h, near), X - POST, base - h - SIGN + 1);
  const ly = base - h + 4;
  const lit = flash ? litLamp(t) : -1;
  for (const side of [0, 1]) ell(ctx, X - 2 + 6 * side, ly + 1, 1, 1, lit === side ? '#ff3a2a' : '#5a2a2a');
  if (armLen > 0) arm(ctx, X, base, h, g, armDir, armLen);
  return [X + 1, ly + 1];
}
