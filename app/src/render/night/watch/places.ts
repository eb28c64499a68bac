// Where things of the night stand in both layouts, and how deep the night is.
import { clamp, round } from '../../../art/kit';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { rowBeforeTrain } from '../../shared/figures/footing';
import { mapX, zY } from '../../shared/metrics';
import { bedSpan, SLAY, wLay } from '../../shared/station/layout';
import { inWide } from '../../surface';
import { WXS } from '../../weather/state';

export { round } from '../../../art/kit';

/** In the strip the yokai's visit is a scene of its own. */
export const isNight = ({ n20, nightAuto, scene }: View): boolean =>
  !!n20?.on && ((scene || 'station') === 'station' || (scene === 'night' && !!nightAuto));
export const nightfall = (): number => clamp((env.dark - 0.3) * 2.5, 0, 1);
/** 0 by day, 1 in full night. */
export const n20Nk = (view: View): number => (isNight(view) ? nightfall() : 0);
/** Lights are needed sooner than it is night. */
export const darkOutside = (view: View): number => Math.max(n20Nk(view), clamp((env.dark - 0.15) * 3, 0, 1));

const RAINS: ReadonlySet<string> = new Set(['rain', 'heavy_rain', 'storm', 'typhoon']);
export const itRains = (): boolean => RAINS.has(WXS.kind);
export const itStorms = (): boolean => WXS.kind === 'storm' || WXS.kind === 'typhoon';

const TALL_FRONT = 183;
const TALL_DEPTH = 9;
const point: [x: number, y: number] = [0, 0];

/** The foot point of a place on the platform. Read the answer at once. */
export function n20XY(x: number, z: number): readonly [x: number, y: number] {
  point[0] = round(inWide ? mapX(x) : x);
  point[1] = inWide ? zY(z) : TALL_FRONT - round(TALL_DEPTH * z);
  return point;
}

/** In the full window the parked train would hide the platform all night: what stands there comes before the line, as people do. */
export const shownRow = (x: number, y: number): number => (inWide ? y : rowBeforeTrain(x, y));

const BED_ROWS = 11;
const HALF = 3;
/** The row of a small thing near the platform's edge: a flower bed has it behind it, not in it. */
export function rowBehindBeds(X: number, row: number): number {
  const edge = wLay().front - BED_ROWS;
  if (row <= edge) return row;
  for (let i = 0; i < SLAY.beds.length; i++) {
    const [from, to] = bedSpan(i);
    if (X + HALF >= from && X - HALF < to) return edge;
  }
  return row;
}
