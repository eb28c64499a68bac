// The cone of Fuji, lit from the left, with as much snow as the season leaves.
import { mix } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { W } from '../../surface';

const { round, max, min, abs, sin } = Math;

/** Where one band of light ends and the next begins, from the middle in halves of the mountain's width. */
const EDGES = [-0.3, 0.02, 0.32] as const;
const SNOW = ['#f6f9fc', '#ecf1f7', '#dfe6ef', '#d2dbe7'] as const;
/** The snow's shaded lower edge on the two dark bands. */
const FRINGE = ['', '', '#ccd6e4', '#c0cadb'] as const;

/** The band of a column; next to an edge every other column belongs to the neighbour, which softens it. */
function lightBand(s: number, half: number, X: number): number {
  if (X & 1) {
    const edge = EDGES.findIndex((at) => abs(s - at) * half < 1.5);
    if (edge >= 0) return s < EDGES[edge] ? edge + 1 : edge;
  }
  const band = EDGES.findIndex((at) => s < at);
  return band < 0 ? 3 : band;
}

/** `snowK` is the share of the height that lies under snow; only the columns from 0 to `cw` are painted. */
export function fuji(
  x: Ctx,
  cx: number,
  by: number,
  w: number,
  h: number,
  snowK: number,
  body = '#6a7cb0',
  cw = W,
): void {
  const lit = lighter(body, 0.14);
  const rock = [lit, mix(lit, body, 0.45), body, darker(body, 0.08)];
  const half = w / 2;
  const end = min(cw, Math.ceil(cx + half));
  for (let X = max(0, Math.floor(cx - half)); X < end; X++) {
    const s = (X + 0.5 - cx) / half;
    const u = abs(s);
    if (u >= 1) continue;
    const top = round(by - h * (1 - max(u, 0.08)) ** 1.6);
    const gully = max(0, 0.6 * sin(0.45 * X + 1.1) + 0.5 * sin(0.19 * X)) * 0.2 - 0.04;
    const line = snowK > 0 ? max(top, round(by - h + h * snowK + gully * h * (1 - 0.5 * u))) : top;
    const band = lightBand(s, half, X);
    const snowEnd = min(by, line);
    R(x, X, top, 1, snowEnd - top, SNOW[band]);
    if (band > 1 && line - 2 > top) R(x, X, line - 2, 1, min(by, line) - line + 2, FRINGE[band]);
    R(x, X, line, 1, by - line, rock[band]);
  }
}
