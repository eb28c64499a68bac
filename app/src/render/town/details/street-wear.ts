// The wear of a street: the houses' shade on the pavement, patches and cracks, puddles and clods on farm roads, leaves or snow along the kerb.
import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { darker, lighter } from '../../scenery/shades';
import { townGeo } from '../street/rows';
import { w21H } from '../street/small-things';
import type { DistrictType } from '../street/tables';
import type { StreetKit, StreetRows, Surfacing } from '../street/types';
import { w21Shade } from './small-kit';

/**
 * Paints what weather and use leave on one district's stretch of street. `w21Street` lays the
 * shade, packs the stretch into a `Span`, then picks at most one treatment for the road and one
 * for the far kerb. Places and sizes are drawn through `w21H` from the span's seed, so `kit.w21s`
 * has to be set before the first call.
 */
const { floor } = Math;

interface Span {
  kit: StreetKit;
  X0: number;
  X1: number;
  rows: StreetRows;
  s: number;
  /** Pieces of forty columns. */
  n: number;
}

function patches({ kit: { fx: x }, X0, X1, rows: { road0, rd }, s, n }: Span, road: string): void {
  const [patch, edge, lit] = [darker(road, 0.09), darker(road, 0.16), lighter(road, 0.06)];
  for (let j = 0; j < n; j++) {
    // A patch's four draws sit 30 apart, so none is shared until a stretch passes 30 pieces. Over
    // 100 columns `n` is 2.5, which gives three patches.
    const at = X0 + 6 + floor(w21H(s, j) * (X1 - X0 - 30));
    const y = road0 + 2 + floor(w21H(s, j + 30) * (rd - 7));
    const [w, h] = [8 + floor(14 * w21H(s, j + 60)), 2 + floor(3 * w21H(s, j + 90))];
    R(x, at, y, w, h, patch);
    R(x, at, y, w, 1, edge);
    R(x, at + w, y + 1, 1, h - 1, lit);
  }
}

function cracks({ kit: { fx: x }, X0, X1, rows: { road0, rd }, s, n }: Span, road: string): void {
  const colour = darker(road, 0.2);
  for (let j = 0; j < n; j++) {
    const at = X0 + 4 + floor(w21H(s + 5, j) * (X1 - X0 - 20));
    const y = road0 + 3 + floor(w21H(s + 5, j + 30) * (rd - 6));
    const long = 5 + floor(8 * w21H(s + 5, j + 60));
    // The row strays by at most one either way, and `y` starts three rows down to leave room for
    // that.
    for (let k = 0; k < long; k++) P(x, at + k, y + floor(3 * w21H(s + k, j)) - 1, colour);
  }
}

function farmRoad({ kit: { fx: x, season, Sn }, X0, X1, rows: { road0, rd }, s, n }: Span): void {
  for (let j = 0; j < 1.5 * n; j++) {
    const at = X0 + 6 + floor(w21H(s, j) * (X1 - X0 - 20));
    const y = road0 + 2 + floor(w21H(s, j + 30) * (rd - 4));
    // Rain makes every spot a puddle, spring only the odd ones; the rest are clods.
    if (season === 'rainy' || (season === 'spring' && j % 2)) {
      oval(x, at, y, 4, 1, '#7a8a94');
      P(x, at - 1, y, '#b8ccd8');
    } else {
      oval(x, at, y, 2, 1, Sn.snow ? '#c8d4e0' : '#8a7654');
      P(x, at + 3, y + 1, Sn.snow ? '#b8c4d0' : '#7a6848');
    }
  }
}

function snowDrift({ kit: { fx: x }, X0, X1, rows: { fs }, s }: Span): void {
  for (let c = X0; c < X1; c += 2) {
    const q = w21H(s + 9, c);
    if (q >= 0.6) continue;
    // One draw settles all: 0.1 heaps two white rows, 0.25 one white, 0.5 one greyish.
    const high = q < 0.2 ? 2 : 1;
    R(x, c, 200 + fs - high, 2, high, q < 0.3 ? '#ffffff' : '#e4ecf4');
  }
}

/** Leaves and petals that the wind has swept to the far kerb. */
function leafDrift({ kit: { fx: x, Sn }, X0, X1, rows: { fs }, s }: Span): void {
  const { fall } = Sn;
  for (let c = X0; c < X1; c++) {
    // The same draw gives place and colour: 0.1 lands on the lowest row with `fall[3 % length]`.
    // An empty `fall` would yield no colour, hence the caller's length check.
    const q = w21H(s + 9, c);
    if (q < 0.13) P(x, c, 199 + fs - (floor(97 * q) % 3), fall[floor(37 * q) % fall.length]);
    else if (q > 0.97) R(x, c, 198 + fs, 2, 1, fall[floor(91 * q) % fall.length]);
  }
}

/** The wear of one district's street. */
export function w21Street(
  kit: StreetKit,
  X0: number,
  X1: number,
  type: DistrictType,
  rows: StreetRows,
  surface: Surfacing | undefined,
  road: string,
): void {
  const span = { kit, X0, X1, rows, s: kit.w21s + 0.19 * X0, n: (X1 - X0) / 40 };
  if (type !== 'water') {
    w21Shade(kit.fx, X0, 200, X1 - X0, 1, 0.16);
    if (rows.fs > 5) w21Shade(kit.fx, X0, 201, X1 - X0, 1, 0.07);
  }
  const green = type === 'park' || type === 'temple';
  // Dirt is asked first, so even a park or temple on dirt gets clods.
  if (surface === 'dirt') farmRoad(span);
  else if (surface !== 'stone' && !green && townGeo(rows.room).rd > 10) {
    patches(span, road);
    cracks(span, road);
  }
  if (kit.Sn.snow) snowDrift(span);
  else if ((kit.season === 'autumn' || kit.season === 'spring') && kit.Sn.fall.length) leafDrift(span);
}
