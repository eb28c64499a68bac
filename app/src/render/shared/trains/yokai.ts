// The windows of the yokai's night train: lantern light from below, and someone in front of it.
import { hash, mk } from '../../../art/kit';
import { glow, map, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';

const LIGHTS = ['#ffb060', '#ffd27a', '#8ae0ff', '#ff7ab8', '#c09aff', '#9af0b0'];

interface Rider {
  shape: readonly string[];
  eyes: readonly (readonly [number, number])[];
  /** Lantern and umbrella look with a light of their own. */
  bright?: boolean;
}
/** A fox, a tanuki, a kappa, a lantern, an umbrella on one leg, a kodama and a ragged ghost; 6 × 8 each. */
const RIDERS: readonly Rider[] = [
  {
    shape: ['X....X', 'XX..XX', 'XXXXXX', 'XXXXXX', '.XXXX.', '..XX..', '.XXXX.', 'XXXXXX'],
    eyes: [
      [1, 3],
      [4, 3],
    ],
  },
  {
    shape: ['XX..XX', '.XXXX.', 'XXXXXX', 'XXXXXX', '.XXXX.', 'XXXXXX', 'XXXXXX', 'XXXXXX'],
    eyes: [
      [1, 2],
      [4, 2],
    ],
  },
  {
    shape: ['.X..X.', 'XXXXXX', 'XXXXXX', '.XXXX.', 'XXXX..', '.XXXX.', 'XXXXXX', 'XXXXXX'],
    eyes: [
      [1, 2],
      [4, 2],
    ],
  },
  {
    shape: ['..XX..', '.XXXX.', 'XXXXXX', 'XXXXXX', 'XXXXXX', 'XXXXXX', '.XXXX.', '..XX..'],
    eyes: [
      [2, 4],
      [3, 4],
    ],
    bright: true,
  },
  {
    shape: ['..X...', '.XXX..', 'XXXXX.', 'XXXXXX', '..X...', '..X...', '..X...', '.XX...'],
    eyes: [[2, 2]],
    bright: true,
  },
  {
    shape: ['.XXXX.', 'XXXXXX', 'XXXXXX', '.XXXX.', '..XX..', '.XXXX.', '.XXXX.', '.X..X.'],
    eyes: [
      [1, 2],
      [4, 2],
    ],
  },
  {
    shape: ['..XX..', '.XXXX.', '.XXXXX', 'XXXXXX', 'XXXXXX', '.XXXXX', 'XX.XX.', 'X..X.X'],
    eyes: [
      [2, 3],
      [4, 3],
    ],
  },
];

const INSIDE_W = 6;
const INSIDE_H = 8;

/** Everybody as a sprite, with open eyes and blinking. */
const sprites: Surface[][] = [];
function spriteOf(n: number, blinks: boolean): Surface {
  sprites[n] ??= [true, false].map((awake) => {
    const { shape, eyes, bright } = RIDERS[n];
    const sprite = mk(INSIDE_W, INSIDE_H);
    const x = sprite.getContext();
    map(x, shape, { X: '#140a24' });
    if (awake) for (const [ex, ey] of eyes) P(x, ex, ey, bright ? '#ffe27a' : '#fff0c8');
    return sprite;
  });
  return sprites[n][blinks ? 1 : 0];
}

/** One window; `x` is its left edge, `c` and `j` are the car and the window in it. With `shine` it lights up its surroundings. */
export function ykWin(ctx: Ctx, x: number, top: number, c: number, j: number, t: number, shine = false): void {
  const h = hash(13.7 * c + 3.1 * j);
  const colour = LIGHTS[Math.floor(97 * h) % 6];
  const who = Math.floor(97 * hash(5.3 * c + 7.9 * j)) % 8;
  const left = x + 1;
  const up = top + 13;
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
  R(ctx, left, up, INSIDE_W, INSIDE_H, '#1c1030');
  const flicker = 0.85 + 0.15 * Math.sin(t * (2.2 + h) + 1.7 * j + c);
  ctx.globalCompositeOperation = 'lighter';
  for (let r = 0; r < INSIDE_H; r++) {
    ctx.globalAlpha = Math.min(1, (0.22 + 0.09 * r) * flicker);
    R(ctx, left, up + r, INSIDE_W, 1, colour);
  }
  if (shine) {
    ctx.globalAlpha = 0.16 * flicker;
    ctx.drawImage(glow(6, colour, 3), x + 4 - 6, top + 17 - 6);
  }
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
  if (who === RIDERS.length) {
    R(ctx, x + 3, up, 1, 2, '#3a2440');
    R(ctx, x + 2, up + 2, 3, 3, '#ff8a4a');
    P(ctx, x + 3, up + 3, '#ffe0a0');
    return;
  }
  // He moves behind the glass, not over its frame.
  ctx.save();
  ctx.beginPath();
  ctx.rect(left, up, INSIDE_W, INSIDE_H);
  ctx.clip();
  const bob = Math.sin(t * (1.3 + 0.8 * h) + 1.3 * j + c) > 0.55 ? 1 : 0;
  const lean = hash(c + 2.7 * j) < 0.3 && (0.4 * t + h) % 2 < 1 ? -1 : 0;
  ctx.globalAlpha = 0.94;
  ctx.drawImage(spriteOf(who, (0.5 * t + 7 * h) % 4 < 0.12), left + lean, top + 14 + bob);
  ctx.restore();
}
