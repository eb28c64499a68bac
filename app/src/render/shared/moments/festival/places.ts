// Where the festival and the season's decorations lie in the picture being drawn: one set of painters serves the strip and the full window.
// Columns come from `mapX` in both.
import { hash } from '../../../../art/kit';
import { wLay } from '../../station/layout';

export { round } from '../../../../art/kit';

/** The rows of the layout being drawn. */
export const V7M = {
  wide: true,
  /** The row along which strings hang. */
  string: 0,
  /** The floor behind those who walk. */
  back: 0,
  /** The nearest row of the platform. */
  front: 0,
};

/** Rows of the tall station: its platform is shallow, and what lies lower lies on the rails. */
const TALL = { wide: false, string: 134, back: 174, front: 176 };

/** Takes the rows of a layout, before anything is hung or laid. */
export function v7Map(wide: boolean): typeof V7M {
  if (!wide) return Object.assign(V7M, TALL);
  const { plat, f0, f1 } = wLay();
  V7M.wide = true;
  V7M.string = Math.max(6, plat - 34);
  V7M.back = f0;
  V7M.front = f1;
  return V7M;
}

/** In the tall view people and things share four rows with the residents. */
const TALL_ROWS = 4;

/** One of the rows on which somebody stands or something lies, by a seed of its own; `from` and `to` keep off the floor's edges. */
export function someRow(seed: number, from: number, to: number): number {
  const { wide, back, front } = V7M;
  if (!wide) return front + 1 - TALL_ROWS + Math.floor(TALL_ROWS * hash(seed));
  return back + from + Math.floor(hash(seed) * Math.max(1, front - back - to));
}
