// What a state looks like around a yokai: stars, a rain cloud, sweat and speed, a sprout, and the glint of gold. It stays at the feet's
// place while the body leans.
import type { YokaiId } from '../../data/ids';
import { P, R } from '../kit';
import { round } from '../tones';
import { Y_BIG, Y_FLOAT, type YokaiMotion, type YokaiState } from './motion';
import { TEAR, WHITE } from './parts';

const { cos, PI, sin } = Math;

function plus(x: number, y: number, middle: string, arms: string): void {
  P(x - 1, y, arms);
  P(x + 1, y, arms);
  P(x, y - 1, arms);
  P(x, y + 1, arms);
  P(x, y, middle);
}

type Effect = (k: number, top: number) => void;
/**
 * A state without an entry gets nothing, since yFx calls through `?.`.
 */
const EFFECTS: Partial<Record<YokaiState, Effect>> = {
  hit(k, top) {
    for (let i = 0; i < 3; i++) {
      // Each frame turns the stars by an eighth, so the circle closes after eight; 2.1 radians set
      // them about a third of a turn apart.
      const a = (2 * PI * k) / 8 + 2.1 * i;
      const [x, y] = [round(11 * cos(a)), round(top + 6 + 4 * sin(a))];
      // A star changes between cross and point on every frame: at k = 0 only i = 1 is a cross.
      if ((k + i) % 2) plus(x, y, '#fff6c8', '#ffe27a');
      else P(x, y, '#fff6c8');
    }
  },
  miss(k, top) {
    R(-2, top - 1, 5, 1, '#a8a8bc');
    R(-3, top, 7, 2, '#b8b8cc');
    R(-2, top + 2, 5, 1, '#8a8aa0');
    P(-1, top + 3 + (k % 3), TEAR);
    P(2, top + 4 - (k % 2), TEAR);
  },
  flee(k, top) {
    const y = top + 5 + (k % 2);
    R(7, y, 1, 2, TEAR);
    P(8, y + 1, '#c8ecff');
    for (let i = 0; i < 3; i++) R(-14 - ((k + i) % 3), top + 10 + 4 * i, 3, 1, 'rgba(216,212,232,0.8)');
  },
  garden(k, top) {
    P(6, -1, '#5aa83a');
    P(5, -2, '#8ad860');
    P(7, -2, '#8ad860');
    // A spark that rises one pixel, from top + 4 to top + 3, and is gone again.
    if (k === 2 || k === 3) P(-8, top + 6 - k, '#a0ffd8');
  },
};

export function yFx({ st, k }: YokaiMotion, id: YokaiId, gold: boolean): void {
  // Rows count downwards from the feet, so a greater floating height makes `top` smaller and lifts
  // the effects along with the body.
  const top = (Y_BIG.has(id) ? -36 : -26) - (Y_FLOAT[id] ?? 0);
  EFFECTS[st]?.(k, top);
  if (gold || st === 'gold') plus(round(7 * sin(1.7 * k)), top + 4 + ((3 * k) % 14), WHITE, 'rgba(255,240,180,0.8)');
}
