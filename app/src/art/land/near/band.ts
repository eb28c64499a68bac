// The rows that divide the near fields: their back line, the embankment, and the lane between.
import { max, min, round } from '../brush';
import { layPaddies, type Paddies } from '../paddies';
import type { Stretch } from '../stretch';

export interface Band {
  /** Most things stand on this row. */
  yb: number;
  /** The top of the railway's embankment. */
  yf: number;
  laneY: number;
  /** The far and near bank of a river, and the surf, in the mean. */
  r0: number;
  r1: number;
  s0: number;
  fields: Paddies;
}

/** The fields' upper edge in a band, and the row on which a sight stands. */
export function standsIn(h: number): { edge: number; foot: number } {
  const edge = max(9, round(0.34 * h));
  return { edge, foot: min(h - 9, edge + 17) };
}

/** A low band has no room for an old tree as it should be: whoever shows the band lays it on. */
export const isLowBand = (h: number): boolean => h < 80;

export function bandOf({ h, sp }: Pick<Stretch, 'h' | 'sp'>): Band {
  const yb = standsIn(h).edge;
  const yf = h - 6;
  const at = (share: number) => round(share * (yf - yb));
  return {
    yb,
    yf,
    laneY: yb + at(0.32),
    r0: yb + at(0.28),
    r1: yf - at(0.22),
    s0: yb + at(0.55),
    fields: layPaddies(sp, yb, yf, 0, 2, 6),
  };
}

/** In a high band a wood's front trees don't reach up to its far edge: others stand behind them. */
export const isDeepWood = ({ yb, yf }: Pick<Band, 'yb' | 'yf'>): boolean => yf - 2 - max(16, yb + 6) - yb >= 4;
