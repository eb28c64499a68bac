// Paints one frame of a yokai: its body, its gold, and what its state adds around it.
import { goldify } from '../../art/yokai/gold';
import type { YokaiId } from '../../data/ids';
import { selout } from '../frames';
import { lift, painted, shift } from '../kit';
import { BEASTS } from './beasts';
import { yFx } from './effects';
import { FOLK } from './folk';
import { GRAND } from './grand';
import { Y_FLOAT, type YokaiMotion, type YokaiState, yMotion } from './motion';
import { THINGS } from './things';

const YD: Readonly<Record<YokaiId, (m: YokaiMotion) => void>> = { ...BEASTS, ...THINGS, ...FOLK, ...GRAND };

/** How strongly a figure's edges are set off. */
export const EDGE = 0.2;

/** Gold is outlined before it is remapped, and its glint shines on top of both. */
export function paintYokai(id: YokaiId, st: YokaiState, k: number, gold: boolean, fx: boolean): void {
  const m = yMotion(st, k, id);
  const height = Y_FLOAT[id] ?? 0;
  shift(m.x);
  lift(height);
  YD[id](m);
  lift(-height);
  shift(-m.x);
  if (gold) {
    const picture = painted();
    selout(picture, EDGE);
    goldify(picture);
  }
  if (fx) yFx(m, id, gold);
}
