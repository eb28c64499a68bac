// The countryside of train rides: chunks of land, the ranges behind them, and what stands along the line. `QM.Art.land`.
export { chunk, chunkSlices } from './chunk';
export { pal } from './palette';
export { CW, NEAR_TYPES, region, regions, SEGM, SEGN, segType } from './regions';
export type * from './types';
