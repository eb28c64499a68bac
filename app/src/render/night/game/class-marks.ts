// How a walking yokai is told by what it does: the heavy one thumps on the beat, the flyer stirs the wind, the boss wears rings of fire.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { fade, ring } from './brush';

const { cos, PI, round, sin } = Math;
type Mark = (ctx: Ctx, X: number, Y: number, t: number, al: number, beat: number) => void;

const heavy: Mark = (ctx, X, Y, _t, al, beat) => {
  // On the beat `thump` is 1, which gives radius 12 and 0.75 of `al`; half a beat later it is
  // 0.125, for radius 9 and 0.4.
  const thump = (1 - beat) ** 3;
  ring(ctx, X, Y + 7, 9 + round(3 * thump), '#e8d8a0', al * (0.35 + 0.4 * thump));
  // Set again because `ring` leaves the opacity at 1.
  fade(ctx, al * (0.35 + 0.4 * thump));
  R(ctx, X - 10, Y + 7, 3, 1, '#8a7e68');
  R(ctx, X + 8, Y + 7, 3, 1, '#8a7e68');
};

const flyer: Mark = (ctx, X, Y, t, al) => {
  fade(ctx, 0.5 * al);
  for (let k = 0; k < 3; k++) {
    // The streaks move outward by 0 to 3 columns and start anew, each row one step ahead of the
    // row above.
    const out = Math.floor(20 * t + k) % 4;
    const y = Y - 8 + 4 * k;
    R(ctx, X - 13 - out, y, 3, 1, '#d8ecff');
    R(ctx, X + 11 + out, y, 3, 1, '#d8ecff');
  }
};

const boss: Mark = (ctx, X, Y, t, al) => {
  const y = Y - 4;
  // `ring` keeps the blending it finds, so both rings add light here; the sparks after them are
  // painted plainly.
  ctx.globalCompositeOperation = 'lighter';
  ring(ctx, X, y, 17 + round(1.5 * sin(4 * t)), '#ff7a5a', al * (0.3 + 0.15 * sin(3 * t)));
  ring(ctx, X, y, 20, '#ffd24a', 0.25 * al);
  ctx.globalCompositeOperation = 'source-over';
  fade(ctx, al);
  for (let k = 0; k < 5; k++) {
    // Five sparks, a fifth of a turn apart, circle on a flat ellipse.
    const a = 0.9 * t + (2 * PI * k) / 5;
    P(ctx, round(X + 19 * cos(a)), round(y + 6 * sin(a)), k % 2 ? '#ffd24a' : '#ff8a5a');
  }
};

const MARKS: Partial<Record<string, Mark>> = { heavy, flyer, boss };

export function drawClassMark(ctx: Ctx, cls: string, X: number, Y: number, t: number, al: number, beat: number): void {
  MARKS[cls]?.(ctx, X, Y, t, al, beat);
  // The marks leave their own opacity behind, which would dim whatever is drawn next.
  fade(ctx, 1);
}
