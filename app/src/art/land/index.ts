// The countryside of train rides: chunks of land, the ranges behind them, and what stands along the line. `QM.Art.land`.
import type { Ctx } from '../surface';
import { cedar } from './trees';

export { chunk, chunkSlices } from './chunk';
export { FW, far } from './far';
export { fuji } from './fuji';
export { fgGround, fgNear } from './grass';
export { giantTree } from './great-tree';
export { MIRRORED, mirrorOf } from './mirror';
export { standsIn } from './near/band';
export { isTree, openingsIn } from './near/openings';
export { pal } from './palette';
export { plain } from './plain';
export { CW, NEAR_TYPES, region, regions, SEGM, SEGN, segType } from './regions';
export { crossPost, pole, stationPass, stationPassLights, tuft } from './track-side';
export type * from './types';
export { underGeo } from './under/geo';
export { VEH, vehicle } from './vehicles';

/** One cedar `h` rows high on the row `by`, for hills that are painted elsewhere. */
export const cedarAt = (ctx: Ctx, cx: number, by: number, h: number, snowy = false): void =>
  cedar(ctx, cx, by, h, undefined, snowy);
