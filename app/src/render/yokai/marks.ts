// What a state looks like on any yokai sprite: sparkles for joy, a rain cloud, sweat and speed, a sprout, and the trail of gold.
import { P, R, sparkle } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import type { YokaiBox } from '../../art/yokai/kinds';

const { cos, floor, round, sin } = Math;

function joy(x: Ctx, X: number, oy: number, w: number, t: number, i: number, al: number): void {
  for (let k = 0; k < 3; k++) {
    // A third of a turn between sparkles; the path is a flat ellipse, 0.45 of the sprite's width
    // to each side but only 4 pixels up and down.
    const a = 3 * t + 2.09 * k + i;
    x.globalAlpha = al * (0.6 + 0.4 * sin(9 * t + k));
    const star = k ? sparkle('#fff6c8') : sparkle('#ffffff', true);
    x.drawImage(star, round(X + 0.45 * w * cos(a)) - 3, round(oy + 4 + 4 * sin(a)) - 3);
  }
}

function cloud(x: Ctx, X: number, oy: number, t: number, al: number): void {
  const [cx, cy] = [X - 4, oy - 3];
  // Flips between 0 and 1 six times per unit of `t`. The two drops use it with opposite signs, so
  // one is low while the other is high.
  const s = floor(6 * t) & 1;
  x.globalAlpha = al * 0.8;
  R(x, cx + 1, cy, 6, 2, '#a8a8bc');
  R(x, cx, cy + 1, 8, 2, '#a8a8bc');
  R(x, cx + 1, cy + 3, 6, 1, '#8a8aa0');
  P(x, cx + 2, cy + 4 + s, '#8ad0ff');
  P(x, cx + 5, cy + 5 - s, '#8ad0ff');
}

function haste(x: Ctx, ox: number, oy: number, w: number, al: number, flip: boolean): void {
  // Sweat goes on the side he runs toward and the streaks below on the side he leaves. `flip`
  // already includes the turn of fleeing, so it must not be reversed again here.
  const sx = flip ? ox + 3 : ox + w - 5;
  x.globalAlpha = al;
  R(x, sx, oy + 2, 1, 2, '#8ad0ff');
  P(x, flip ? sx - 1 : sx + 1, oy + 3, '#c8ecff');
  x.globalAlpha = al * 0.5;
  for (let k = 0; k < 3; k++) R(x, flip ? ox + w + 1 + k : ox - 4 - k, oy + 8 + 4 * k, 3, 1, '#d8d4e8');
}

function sprout(x: Ctx, X: number, Y: number, oy: number, t: number, i: number, al: number, gold: boolean): void {
  x.globalAlpha = al;
  // The sparkle blinks, shown every other quarter of a unit of `t`; the sprout itself stays.
  if (floor(4 * t + i) % 2) x.drawImage(sparkle(gold ? '#ffe27a' : '#a0ffd8', true), X + 5, oy - 3);
  P(x, X - 1, Y, '#5aa83a');
  P(x, X - 2, Y - 1, '#8ad860');
  P(x, X, Y - 1, '#8ad860');
}

function trail(x: Ctx, X: number, oy: number, t: number, i: number, al: number): void {
  x.globalCompositeOperation = 'lighter';
  // Six motes climb 3 pixels apart, fading from about 0.69 to 0.11 of `al`. Each lags 0.8 behind
  // the one below and swings wider, so the trail winds like a snake.
  for (let k = 1; k < 7; k++) {
    x.globalAlpha = al * 0.8 * (1 - k / 7);
    P(x, X + round(sin(6 * t - 0.8 * k + i) * (1 + 0.3 * k)), oy - 1 - 3 * k, k % 3 ? '#ffe27a' : '#ffffff');
  }
  // Needed here, as `ykState` resets only the alpha.
  x.globalCompositeOperation = 'source-over';
}

/** (ox, oy) is the sprite's upper left, (X, Y) the point between the feet after any lift. */
export function ykState(
  ctx: Ctx,
  st: string,
  ox: number,
  oy: number,
  { w }: YokaiBox,
  X: number,
  Y: number,
  t: number,
  i: number,
  al: number,
  gold: boolean,
  flip: boolean,
): void {
  if (st === 'hit') joy(ctx, X, oy, w, t, i, al);
  else if (st === 'miss') cloud(ctx, X, oy, t, al);
  else if (st === 'flee') haste(ctx, ox, oy, w, al, flip);
  else if (st === 'garden') sprout(ctx, X, Y, oy, t, i, al, gold);
  // Separate from the chain above, so a golden yokai that was hit gets sparkles and trail
  // together; 'come' has the trail as its only mark.
  if (gold && st !== 'miss') trail(ctx, X, oy, t, i, al);
  ctx.globalAlpha = 1;
}
