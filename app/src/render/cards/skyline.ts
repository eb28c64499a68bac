// The town of the hundredth day as dark shapes with lit windows: houses, shops, a pagoda and the station, the same on every card of a width.
import { hash } from '../../art/kit';
import { P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { E } from './paper';

const { floor } = Math;

const WALL = '#22182e';
const ROOF = '#2a2034';
const WINDOWS = ['#ffcf70', '#ffb050', '#ffe0a0'] as const;

/** Stands on the row `ground` with its left edge at x; `h` varies its height, `n` its windows. */
type Building = (ctx: Ctx, x: number, w: number, ground: number, h: number, n: number) => void;

/** Rows of a roof that grow shorter towards its ridge. */
function roof(ctx: Ctx, x: number, w: number, eaves: number, rows: number): void {
  for (let i = 0; i < rows; i++) R(ctx, x + i, eaves - 1 - i, w - 2 * i, 1, i ? WALL : ROOF);
  R(ctx, x + rows - 1, eaves - rows, w - 2 * (rows - 1), 1, ROOF);
}

const house: Building = (ctx, x, w, ground, h, n) => {
  const high = 11 + floor(6 * h);
  const top = ground - high;
  R(ctx, x + 2, top, w - 4, high, WALL);
  roof(ctx, x, w, top, 5);
  for (const [k, left] of [x + 6, x + w - 10].entries())
    if (hash(2.1 * n + k) < 0.7) R(ctx, left, top + 4, 4, 3, WINDOWS[(n + k) % 3]);
};

const shop: Building = (ctx, x, w, ground, h, n) => {
  const high = 14 + floor(8 * h);
  const top = ground - high;
  R(ctx, x + 1, top, w - 2, high, WALL);
  R(ctx, x + 1, top, w - 2, 1, ROOF);
  for (let left = x + 4, k = 0; left + 3 < x + w - 1; left += 6, k++)
    if (hash(3.3 * n + k) < 0.6 && top + 2 + 4 <= ground - 7) R(ctx, left, top + 2, 3, 4, WINDOWS[k % 3]);
  R(ctx, x, ground - 7, w, 2, '#3a2438');
  R(ctx, x + 3, ground - 5, w - 6, 3, '#ffcf70');
  ctx.globalAlpha = 0.5;
  R(ctx, x + 3, ground - 5, w - 6, 1, '#fff0c0');
  ctx.globalAlpha = 1;
};

const pagoda: Building = (ctx, x, w, ground) => {
  for (const [i, eaves] of [18, 15, 12, 9].entries()) {
    const top = ground - 6 - 7 * i;
    const left = x + floor((w - eaves) / 2);
    R(ctx, left + 2, top, eaves - 4, i ? 7 : 6, WALL);
    R(ctx, left, top, eaves, 1, ROOF);
    P(ctx, left, top - 1, ROOF);
    P(ctx, left + eaves - 1, top - 1, ROOF);
  }
  R(ctx, x + 8, ground - 38, 1, 12, ROOF);
  R(ctx, x + 7, ground - 12, 3, 3, '#ffb050');
};

const station: Building = (ctx, x, w, ground) => {
  R(ctx, x + 2, ground - 16, w - 4, 16, WALL);
  roof(ctx, x, w, ground - 16, 4);
  const middle = x + floor(w / 2);
  R(ctx, middle - 5, ground - 28, 11, 9, WALL);
  R(ctx, middle - 6, ground - 29, 13, 1, ROOF);
  E(ctx, middle, ground - 24, 3, 3, '#f4ecd8');
  P(ctx, middle, ground - 24, ROOF);
  P(ctx, middle, ground - 25, ROOF);
  P(ctx, middle + 1, ground - 24, ROOF);
  for (let k = 0; k < 5; k++) R(ctx, x + 5 + 9 * k, ground - 11, 5, 5, WINDOWS[(k + 1) % 3]);
};

/** Paints the town's dark shapes along the ground. */
export function skyline100(ctx: Ctx, width: number, ground: number): void {
  for (let n = 0, x = 0; x < width; n++) {
    const h = hash(4.37 * n + 1.3);
    const draw = n % 7 === 3 ? pagoda : n % 7 === 5 ? station : h < 0.5 ? house : shop;
    const w = draw === pagoda ? 18 : draw === station ? 52 : 24 + floor(16 * h);
    draw(ctx, x, w, ground, h, n);
    x += w + 2 + floor(5 * h);
  }
}
