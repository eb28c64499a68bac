// The small things with which a station shows that somebody lives there. Each stands on the ground row that it is given.
import { hash, mix } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import type { SeasonPalette } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';

const SHADOW = '#1a1428';

/** Under a thing of this width, one row below the ground. */
function shadow(x: Ctx, X: number, G: number, w: number, alpha = 0.25): void {
  x.globalAlpha = alpha;
  R(x, X - 1, G + 1, w + 2, 1, SHADOW);
  x.globalAlpha = 1;
}

/** A tub with the season's flowers. */
export function rev21Planter(x: Ctx, X: number, G: number, { snow, flower }: SeasonPalette, seed: number): void {
  shadow(x, X, G, 13);
  for (let i = 0; i < 11; i++) {
    const high = 1 + Math.floor(2 * hash(seed + 1.7 * i));
    R(x, X + 1 + i, G - 3 - high, 1, high, snow ? '#3e6a4a' : i % 3 === 2 ? '#3a7030' : '#4e8a3a');
    if (snow) P(x, X + 1 + i, G - 3 - high, '#ffffff');
    else if (flower.length && hash(seed + 2.9 * i) < 0.7) P(x, X + 1 + i, G - 4 - high, flower[i % flower.length]);
  }
  R(x, X, G - 3, 13, 4, '#8a5a34');
  R(x, X, G - 3, 13, 1, '#b07c4c');
  R(x, X, G, 13, 1, '#5e3c22');
}

/** A red letter box. */
export function rev21Post(x: Ctx, X: number, G: number): void {
  shadow(x, X, G, 6);
  R(x, X, G - 9, 6, 10, '#c4342c');
  R(x, X, G - 9, 1, 10, '#e0584a');
  R(x, X + 5, G - 9, 1, 10, '#8e2420');
  R(x, X - 1, G - 11, 8, 2, '#d04434');
  R(x, X - 1, G - 10, 8, 1, '#9a2a24');
  R(x, X, G - 12, 6, 1, '#e0584a');
  R(x, X + 1, G - 7, 4, 1, '#2a1a1a');
  R(x, X + 2, G - 5, 2, 2, '#f6f0e4');
  R(x, X, G, 6, 1, '#5a2420');
}

const UMBRELLAS = ['#2a3a6a', '#c8343e', '#f0ece0'];

/** A stand with umbrellas. */
export function rev21Umbrellas(x: Ctx, X: number, G: number): void {
  shadow(x, X, G, 5);
  UMBRELLAS.forEach((colour, i) => {
    const c = X + 2 * i;
    const top = G - 10 + (i === 1 ? 1 : 0);
    P(x, c, top - 1, '#6a4a30');
    R(x, c, top, 1, 7, colour);
    P(x, c, top + 2, mix(colour, '#000000', 0.25));
  });
  R(x, X, G - 4, 5, 5, '#9a7a4e');
  R(x, X, G - 4, 5, 1, '#b8966a');
  for (const slat of [1, 3]) R(x, X + slat, G - 3, 1, 4, '#7a5e3a');
}

/** A calico cat sits in a window, its paws on the row above the sill row `Y`. */
export function rev21Cat(x: Ctx, X: number, Y: number): void {
  const fur = '#f0e8dc';
  R(x, X + 1, Y - 5, 5, 2, fur);
  R(x, X + 1, Y - 3, 5, 2, fur);
  R(x, X + 1, Y - 1, 5, 1, '#d8d0c4');
  P(x, X + 1, Y - 6, '#d8843a');
  P(x, X + 5, Y - 6, '#3a2e2a');
  P(x, X + 1, Y - 5, '#d8843a');
  P(x, X + 2, Y - 5, '#d8843a');
  P(x, X + 5, Y - 5, '#3a2e2a');
  P(x, X + 5, Y - 2, '#d8843a');
  for (const eye of [2, 4]) P(x, X + eye, Y - 4, '#2a2420');
  P(x, X + 3, Y - 3, '#e0a0a0');
}

/** A stove pipe whose lowest pixel is on row `Y`. */
export function rev21Chimney(x: Ctx, X: number, Y: number): void {
  R(x, X, Y - 6, 2, 7, '#6a6e76');
  P(x, X, Y - 6, '#8a8e96');
  R(x, X - 1, Y - 7, 4, 1, '#4a4e56');
  P(x, X - 1, Y - 8, '#4a4e56');
  P(x, X + 2, Y - 8, '#4a4e56');
}

/** A tin of green paint with its brush, and the note that warns of it. */
export function wetPaint(x: Ctx, X: number, G: number): void {
  shadow(x, X - 1, G, 6);
  R(x, X, G - 4, 5, 5, '#c8ccd4');
  R(x, X, G - 4, 5, 1, '#3e7a5a');
  R(x, X + 1, G - 3, 1, 2, '#3e7a5a');
  R(x, X + 4, G - 3, 1, 4, '#9aa0a8');
  line(x, X + 3, G - 5, X + 6, G - 9, '#8a6a44');
  R(x, X - 6, G - 17, 4, 5, '#f6f2e6');
  R(x, X - 6, G - 16, 3, 1, '#d8402a');
  R(x, X - 6, G - 14, 3, 1, '#9a968c');
}

/** Two futons over a rail of 20 whose feet stand 10 rows below row `Y`. */
export function futons(x: Ctx, X: number, Y: number): void {
  shadow(x, X, Y + 9, 20, 0.22);
  for (const post of [X, X + 19]) R(x, post, Y, 1, 10, '#6a5e52');
  R(x, X, Y, 20, 1, '#8a8e96');
  R(x, X + 2, Y, 7, 7, '#f6f2ea');
  R(x, X + 2, Y + 3, 7, 1, '#7aa2d8');
  R(x, X + 8, Y + 1, 1, 6, '#d8d2c6');
  R(x, X + 11, Y, 7, 6, '#f0b8c4');
  R(x, X + 17, Y + 1, 1, 5, '#d89aa8');
  for (const [dx, dy] of [
    [1, 2],
    [3, 4],
    [5, 2],
  ]) {
    P(x, X + 11 + dx, Y + dy, '#ffffff');
  }
}
