// Legs and tails of those on four legs.
import { line, oval, P, R, seg } from '../kit';
import { ik } from '../person/pose';
import { dk, round } from '../tones';
import type { Beast } from './head';

/** A leg from hip or shoulder to a foot; the knee bends forward (1) or back (−1). */
export function qLeg(
  { q }: Beast,
  x: number,
  y: number,
  footX: number,
  footY: number,
  bend: number,
  coat: string,
  foot: string,
): void {
  // A front leg is just as long as the way to the ground, so that whoever stands stands straight.
  const half = (bend < 0 ? q.leg + 1 : q.leg) / 2;
  const [kx, ky] = ik(x, y, footX, footY - 1, half, half, bend).map(round);
  seg(x, y, kx, ky, q.lw, coat);
  seg(kx, ky, footX, footY - 1, q.lw, coat);
  R(footX, footY, q.lw === 1 ? 2 : q.lw, 1, foot);
}

/** The tail at the body's rear top. `swing` is −1, 0 or 1. */
export function quadTail({ q, coat }: Beast, x: number, y: number, swing: number, seated = false): void {
  const { base, light, dark } = coat;
  switch (q.tail) {
    case 'deer': {
      if (!seated) {
        R(x - 1, y + 1, 2, 3, '#f8f2e4');
        P(x, y, dark);
      }
      R(x - 2, y + 1 - swing, 2, 2, '#f8f2e4');
      break;
    }
    case 'brush':
      if (seated) {
        seg(x - 1, -1, x - 5, -1, 2, base);
        R(x - 5, -1, 2, 1, light);
        R(x - 7, -1, 2, 2, '#fff6ee');
      } else {
        seg(x, y + 1, x - 4, y + 3 - swing, 2, base);
        R(x - 5, y + 3 - swing, 2, 2, light);
        R(x - 7, y + 3 - swing, 2, 2, '#fff6ee');
      }
      break;
    case 'tanuki': {
      const top = seated ? -2 : y + 1 - swing;
      oval(x - 3, top, 4, 3, [base, light, dark]);
      R(x - 1, top, 1, 3, '#3a2a26');
      P(x - 3, top + 1, dark);
      break;
    }
    case 'thin':
      line(x, y + 1, x - 1, y + 3 - swing, dark);
      P(x - 1, y + 4 - swing, dk(dark));
      break;
    case 'cat':
      if (seated) {
        seg(x - 1, 0, x + 2, 0, 1, base);
        P(x - 2, -1, coat.stripes ?? dark);
      } else {
        line(x, y, x - 2, y - 1, base);
        line(x - 2, y - 1, x - 2, y - 3, base);
        P(x - 2 + swing, y - 4, coat.stripes ?? dark);
      }
      break;
    case 'curl':
      R(x, y - 2, 2, 3, base);
      P(x + 2, y - 2 - Math.max(0, swing), coat.belly);
      break;
    case 'stub':
      P(x - 1, y + 1, dark);
  }
}
