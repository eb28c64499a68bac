// What lies over a note's plain sprite, where there is no rig to do it: small things of each yokai, and what became of it.
import { flipped, glow, heart, P, R, silhouette, sparkle } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import type { NightMove, NightNote } from '../../../core/records/view-night';
import { fade, lay, light } from './brush';

const { floor, sin } = Math;

/** A yokai in the moment in which it is drawn. */
export interface Walker {
  type: string;
  state: NightNote['state'];
  gold: boolean;
  t: number;
  /** Shifts its phases. */
  i: number;
  al: number;
  /** The robot's move that shows. */
  move: NightMove | null;
  /** The note's place, how far he is beside and above it, and whether he looks back. */
  X: number;
  Y: number;
  aside: number;
  rise: number;
  turned: boolean;
}
/** His sprite as it lies on the picture. */
interface Laid {
  picture: Surface;
  /** Names the picture exactly. */
  key: string;
  left: number;
  top: number;
  f: number;
}
type Touch = (ctx: Ctx, who: Walker, laid: Laid) => void;

/** Wisps over its two tails. */
const nekomata: Touch = (ctx, { t, i, al, state, turned }, { left, top, picture }) => {
  if (state === 'miss') return;
  for (const k of [0, 1]) {
    const x = 3 + 4 * k;
    const y = top + 3 + k + (floor(4 * t + i + k) & 1);
    light(ctx, turned ? left + picture.width - 1 - x : left + x, y, 3, '#c08aff', al);
  }
};

const kappa: Touch = (ctx, { t, i, al, state }, { left, top }) => {
  const fall = (1.2 * t + 0.3 * i) % 1;
  if (state !== 'come' || fall >= 0.5) return;
  fade(ctx, al);
  P(ctx, left + 18, top + 8 + floor(20 * fall), '#8ad0ff');
};

const tengu: Touch = (ctx, { t, i, al, state }, { left, top }) => {
  const fall = (0.5 * t + 0.3 * i) % 1;
  if (state !== 'come' || fall >= 0.6) return;
  const x = left + 4 + Math.round(2 * sin(9 * fall));
  const y = top + 10 + floor(24 * fall);
  fade(ctx, al);
  R(ctx, x, y, 2, 1, '#2e2848');
  P(ctx, x + 1, y + 1, '#5a5288');
};

const bakezori: Touch = (ctx, { al }, { left, top, f }) => {
  if (f % 2 === 0) return;
  fade(ctx, al);
  P(ctx, left + 7, top + 21, '#d8ccb0');
  P(ctx, left + 17, top + 21, '#d8ccb0');
};

const TOUCHES: Partial<Record<string, Touch>> = { nekomata, kappa, tengu, bakezori };

export function drawTouch(ctx: Ctx, who: Walker, laid: Laid): void {
  TOUCHES[who.type]?.(ctx, who, laid);
  fade(ctx, 1);
}

function wash(ctx: Ctx, { picture, key, left, top }: Laid, turned: boolean, colour: string, alpha: number): void {
  const shape = silhouette(picture, key, colour);
  lay(ctx, turned ? flipped(shape) : shape, left, top, alpha);
}

/** The robot's move on someone whom it caught: the lantern's light, or a heart that rises as he fades. */
export function drawMoveReaction(ctx: Ctx, { move, X, Y, al }: Walker, heartY: number): void {
  if (move === 'brave') light(ctx, X, Y - 5, 9, '#ffcf70', 0.35 * al);
  else if (move === 'kind') lay(ctx, heart('#ff8ab4'), X - 2, heartY - Math.round(8 * (1 - al)), al);
}

export function drawStateOver(ctx: Ctx, who: Walker, laid: Laid): void {
  const { state, gold, t, i, al, X, turned } = who;
  const { left, top, picture } = laid;
  if (state === 'hit' && who.move) drawMoveReaction(ctx, who, top - 6);
  else if (state === 'hit') wash(ctx, laid, turned, '#ffffff', 0.7 * al);
  else if (state === 'miss') wash(ctx, laid, turned, '#ff3a5a', 0.45 * al);
  else if (state === 'garden' && floor(4 * t + i) % 2) {
    lay(ctx, sparkle(gold ? '#ffe27a' : '#a0ffd8', true), X + 5, top - 3, al);
  } else if (state === 'flee') {
    fade(ctx, al);
    R(ctx, left + picture.width - 5, top + 2, 1, 2, '#8ad0ff');
    P(ctx, left + picture.width - 4, top + 3, '#c8ecff');
    fade(ctx, 1);
  }
}

const TWINKLES = [
  [-6, -8],
  [5, -4],
  [-2, 3],
  [6, -10],
];

export function drawTwinkle(ctx: Ctx, { X, Y, t, i, al }: Walker): void {
  const at = 2.2 * t + 0.3 * i;
  const phase = at % 1;
  if (phase >= 0.45) return;
  const [dx, dy] = TWINKLES[floor(at) % 4];
  lay(ctx, sparkle('#fff6a0', phase > 0.12 && phase < 0.3), X - 3 + dx, Y - 3 + dy, al);
}

/** The light that a golden one trails upwards. */
export function drawGoldTrail(ctx: Ctx, { X, Y, t, i, al }: Walker): void {
  ctx.globalCompositeOperation = 'lighter';
  for (let k = 0; k < 10; k++) {
    const x = X + Math.round(sin(6 * t - 0.8 * k + i) * (1 + 0.35 * k));
    const y = Y - 5 - 4 * k;
    fade(ctx, al * (1 - k / 11) * (0.65 + 0.35 * sin(12 * t + 2 * k)));
    R(ctx, x, y, k < 4 ? 2 : 1, 1, k % 3 ? '#ffe27a' : '#ffffff');
    if (k % 2) P(ctx, x - 1, y, '#ffb43a');
  }
  fade(ctx, al * (0.55 + 0.25 * sin(5 * t + i)));
  ctx.drawImage(glow(16, '#ffc040'), X - 16, Y - 20);
  ctx.globalCompositeOperation = 'source-over';
  fade(ctx, 1);
}
