// The still layers of the strip's station as they are shown now. They are painted in strip/station/build.ts; whoever stands before or
// behind them looks them up here.
import type { CachedLayer } from '../../light/still-layers';

/** `far`: mountains and far hills. `back`: all that trains hide. `props`: the platform and all that hides trains. */
export interface StillLayers {
  far?: CachedLayer;
  back?: CachedLayer;
  props?: CachedLayer;
}
export const WSL: StillLayers = {};
