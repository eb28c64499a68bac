// The rows of the land's bands. Every band's height follows from the horizon and the rails.
import { round } from '../../../art/kit';
import { WIDE } from '../../shared/metrics';
import { H, inWide } from '../../surface';
import { CAM } from '../../traces';

/** The last land's rows, for those who draw on it in the same frame. */
export const LG = {
  tall: false,
  hor: 0,
  rw: 0,
  farY: 0,
  farH: 0,
  midY: 0,
  midH: 0,
  nearY: 0,
  nearH: 0,
  frontY: 0,
  frontH: 0,
};

/** The row after the last one that the strip's camera shows: what stands at the picture's edge must not be cut off by it. */
export const shownRows = (): number =>
  inWide && CAM.ready && CAM.k > 0 ? Math.min(H, round((CAM.oy + WIDE.bh) / CAM.k)) : H;

const TALL_RAIL = 250;
const TALL_HORIZON = 150;

/** A taller strip opens ground below the line, but not without end. */
export const railRow = (tall: boolean, h = H): number =>
  tall ? TALL_RAIL : h - Math.max(14, Math.min(round(0.28 * h), h - 50, 40 + round(0.14 * h)));

/** The land stops growing with the strip; sky, ranges and foreground take the rest. */
export const horizonRow = (tall: boolean, rail: number): number =>
  tall ? TALL_HORIZON : rail - Math.max(36, Math.min(round(0.47 * rail), 44 + round(Math.max(0, rail - 100) * 0.12)));

export const fujiHeight = ({ tall, hor, farH }: typeof LG): number =>
  tall ? farH : Math.min(hor - 4, round(1.45 * farH));

export function layRows(tall: boolean, hor: number, rw: number, h = H): typeof LG {
  LG.tall = tall;
  LG.hor = hor;
  LG.rw = rw;
  LG.farH = tall ? 84 : Math.min(hor - 2, Math.max(22, round(26 + 0.22 * hor)));
  LG.farY = hor + 2 - LG.farH;
  LG.midY = tall ? 104 : round(hor - 0.5 * (rw - hor));
  LG.midH = (tall ? 198 : round(hor + 0.42 * (rw - hor))) - LG.midY;
  LG.nearY = hor + 2;
  LG.nearH = rw + 3 - LG.nearY;
  LG.frontY = rw + 6;
  LG.frontH = h - LG.frontY;
  return LG;
}
