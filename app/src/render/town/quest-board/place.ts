// Where a town's notice board stands: at the end of the station's district unless it is told otherwise, and clear of every stall.
import { TQB } from '../../traces';
import type { StreetKit } from '../street/types';
import { STLW, STLX } from '../wide/stalls';
import { TWN } from '../wide/town';

const WIDTH = 48;
const STALL = 40;
const SHOPS = new Set(['shops', 'konbini', 'machiya', 'takoyaki', 'okonomi', 'chaya', 'fishmarket', 'arcade']);

/** Its left edge, by what it stands beside. */
export function boardSpot({ dis, x0 }: Pick<StreetKit, 'dis' | 'x0'>, at?: string): number {
  if (at === 'temple' || at === 'shrine') {
    const landmark = dis.find(({ lm }) => lm);
    if (landmark) return landmark.x0 + 12;
  }
  if (at === 'shop' || at === 'shops') {
    const shops = dis.find(({ k }) => SHOPS.has(k));
    if (shops) return shops.x1 - WIDTH - 12;
  }
  return Math.max(dis[0].x1 - WIDTH - 14, x0 + 8);
}

const stallWidth = (j: number) => STLW[j] || STALL;

function isFree(x: number): boolean {
  if (x < TWN.ax0 - 30) return false;
  return !STLX.some((left, j) => x < left + stallWidth(j) + 3 && x + WIDTH > left - 3);
}

/** The nearest left edge at which it hides no stall. */
export function boardClear(x: number): number {
  if (!STLX.length || isFree(x)) return Math.round(x);
  let best = Number.POSITIVE_INFINITY;
  let clear = x;
  for (let j = 0; j < STLX.length; j++) {
    for (const side of [STLX[j] + stallWidth(j) + 4, STLX[j] - WIDTH - 4]) {
      if (Math.abs(side - x) >= best || !isFree(side)) continue;
      best = Math.abs(side - x);
      clear = side;
    }
  }
  return Math.round(clear);
}

/** He takes slips from a little right of its middle. */
const BESIDE = 8;

/** The game's column there; null while no board is in the picture. */
export const boardColumn = (): number | null =>
  TQB.on ? Math.round(((TQB.x + TQB.w / 2 + BESIDE - TQB.ax) / TQB.aw) * 180) : null;
