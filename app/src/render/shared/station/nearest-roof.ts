// Where an animal or a yokai can sit on a roof of the strip's station.
import { round } from '../../../art/kit';
import { SLAY } from './layout';
import { WSL } from './still-layers';

/** The row on which something can sit there: a building's picture has room above its roof. */
function roofRow(middle: number, top: number): number {
  const front = WSL.props?.c;
  if (!front) return top;
  for (let y = Math.max(0, top); y < top + 16; y++) if (front.px[y * front.width + middle] >>> 24 > 127) return y;
  return top;
}

/** Over these a head would hang in the air. */
const NO_ROOF = new Set(['garden', 'bridge']);

/** The nearest roof among the buildings before the line: its middle and its top row. */
export function n20Roof(x: number): [number, number] | null {
  let best: [number, number] | null = null;
  let least = 160;
  for (const it of SLAY.items) {
    if (it.row !== 'front' || it.w < 20 || it.h < 14 || NO_ROOF.has(it.id)) continue;
    const middle = round(it.x + it.w / 2);
    const d = Math.abs(middle - x);
    if (d >= least) continue;
    least = d;
    best = [middle, it.g - it.h + 1];
  }
  if (best) best[1] = roofRow(best[0], best[1]);
  return best;
}
