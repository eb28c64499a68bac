// What moves at the windscreen of either cab: the bell's rope, the charm on its pillar, and the wipers in the rain.
import { round } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

const WIPERS = [55, 125];
const ARM = 44;

export function ropeAndCharm(x: Ctx, t: number, moving: boolean): void {
  const swing = moving ? round(Math.sin(2.2 * t)) : 0;
  if (swing) R(x, 8 + swing, 26, 1, 2, '#d8c8a0');
  P(x, 90 + (moving ? round(Math.sin(1.8 * t)) : 0), 64, '#e8c040');
}

export function wipers(x: Ctx, t: number): void {
  const a = Math.PI * (1.15 + 0.7 * (0.5 + 0.5 * Math.sin(2.4 * t)));
  for (const X of WIPERS) {
    const [tx, ty] = [round(X + ARM * Math.cos(a)), round(114 + ARM * Math.sin(a))];
    line(x, X, 114, tx, ty, '#1a1a20');
    line(x, X + 1, 114, tx + 1, ty, '#3a3a42');
  }
}
