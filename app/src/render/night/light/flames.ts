// What burns: the flames of repair lamp and candle, the soft light around them; and the owl's eyes.
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { addDots } from '../../layers/onto-frame';
import { CANDLE, N20R, REPAIR_LAMP } from '../watch/record';

const { floor, sin } = Math;

/** Flames burn where the thing's own light is. */
export function flames(x: Ctx, { n20 }: View, t: number, dark: number): void {
  if (n20?.stage !== 'do') return;
  for (let i = 0; i < N20R.sn; i++) {
    const [X, row, kind] = N20R.src[i];
    if (kind === REPAIR_LAMP) {
      // Its light is gathered one row below the flame's.
      const Y = row + 1;
      x.globalAlpha = 0.5 + 0.5 * dark;
      R(x, X - 1, Y - 2, 3, 4, '#ffe890');
      P(x, X, Y, '#fffce8');
    } else if (kind === CANDLE) {
      x.globalAlpha = 1;
      P(x, X, row + 1, '#ff9a3a');
      P(x, X, row - (floor(9 * t) % 3 === 0 ? 1 : 0), '#fff0a8');
    }
  }
  x.globalAlpha = 1;
}

export function glows(t: number, dark: number): void {
  for (let i = 0; i < N20R.gn; i++) {
    const [X, Y, r, colour, strength] = N20R.g[i];
    const flicker = 0.88 + 0.12 * sin(6 * t + 1.7 * i) * sin(2.1 * t + i);
    addDots(glow(r, colour, 4), X - r, Y - r, strength * dark * flicker);
  }
}

export function owlEyes(x: Ctx, night: number): void {
  const eyes = N20R.owl;
  if (!eyes || night <= 0.3) return;
  x.globalCompositeOperation = 'lighter';
  x.globalAlpha = night;
  P(x, eyes[0] - 1, eyes[1], '#ffb030');
  P(x, eyes[0] + 1, eyes[1], '#ffb030');
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}
