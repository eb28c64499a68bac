// Where the great moon finds open sky: over the offerings if it can, else as near to them as hills and roofs allow.
import { H, W } from '../../../surface';
import { WSTB } from '../../../traces';
import { WSL } from '../../station/still-layers';

const R = 8;
const HIGHEST = 10;
const STEP = 4;
/** So many columns aside are worth one row deeper in the sky: high up the camera seldom shows it. */
const WORTH = 3;

/** Rows of open sky above everything that stands in these columns. */
function openRows(from: number, to: number): number {
  const layers = [WSL.far, WSL.back, WSL.props];
  for (let y = 0; y < H; y++) {
    for (let x = Math.max(0, from); x < Math.min(W, to); x++)
      if (layers.some((layer) => layer && layer.c.px[y * W + x] >>> 24 > 127)) return y;
  }
  return H;
}

const place = { key: '', x: 0, y: 0 };

/** For a wished place; found once for each picture of the station. */
export function moonPlace(x: number, y: number): Readonly<typeof place> {
  const key = `${WSTB.key}|${x}|${y}`;
  if (place.key === key) return place;
  Object.assign(place, { key, x, y: HIGHEST });
  let best = Number.NEGATIVE_INFINITY;
  for (let at = 2 * R; at <= W - 2 * R; at += STEP) {
    const low = Math.min(y, openRows(at - R, at + R) - R);
    const worth = low - Math.abs(at - x) / WORTH;
    if (worth <= best) continue;
    best = worth;
    place.x = at;
    place.y = Math.max(HIGHEST, low);
  }
  return place;
}
