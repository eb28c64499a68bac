// Everything of the station's buildings that others call.
import { TILE, VINE, WD } from './palettes';
import { bicycle, crate, lantern, laundry, noren, pot, sign, stoneLantern, tree } from './pieces';
import { ruinify } from './ruin';
import { glass, planks, roof, shoji } from './walls';

export { BLD_IDS, type BuildingSprite, type BuildingState, bld, bld15, bldSize, bldSize15 } from './buildings';
export { damage } from './damage';
export type { Light, Lights, Window } from './lights';
export { jizo, PROP_IDS, prop } from './props';
export { s16 } from './site';
export type { SiteRef } from './site/reference';
export type { SiteStage } from './site/stages';
export { butterfly, dragonfly } from './small-life';
export { vil15 } from './village';
export { WARD_IDS, type WardSprite, ward, ward15 } from './wards';

/** The pieces as other painters use them. A caller may put its own in place of one and call the former from it. */
export const stn = {
  roof,
  planks,
  shoji,
  glass,
  noren,
  lantern,
  pot,
  sign,
  bicycle,
  laundry,
  tree,
  stoneLantern,
  crate,
  VINE,
  WD,
  TILE,
  ruinify,
};
