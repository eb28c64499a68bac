// The still layers of the strip's station as they are shown now. They are painted in strip/station/build.ts; whoever stands before or
// behind them looks them up here.
import { clamp } from '../../../art/kit';
import { TRAIN_H } from '../../../art/trains/records';
import type { CachedLayer } from '../../light/still-layers';
import { W } from '../../surface';
import { TRW } from '../../traces';
import { wLay } from './layout';

/** `far`: mountains and far hills. `back`: all that trains hide. `props`: the platform and all that hides trains. */
export interface StillLayers {
  far?: CachedLayer;
  back?: CachedLayer;
  props?: CachedLayer;
}
export const WSL: StillLayers = {};

const covers = (layer: CachedLayer | undefined, x: number, y: number) =>
  !!layer && y < layer.c.height && layer.c.px[y * layer.c.width + x] >>> 24 > 127;

/** Hills, houses or a train stand before the sky at this point. */
export function stationHidesSky(x: number, y: number): boolean {
  if (TRW.kind && x >= TRW.x && x < TRW.x + TRW.len && y > wLay().rail - TRAIN_H) return true;
  const [column, row] = [clamp(x, 0, W - 1), Math.max(0, y)];
  return covers(WSL.far, column, row) || covers(WSL.back, column, row) || covers(WSL.props, column, row);
}
