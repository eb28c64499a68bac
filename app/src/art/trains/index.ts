// Everything of the trains that others call.
export { type Anchor, DECOR, type DecorInfo, decor, decorInfo } from './decor';
export { type CarDetailOptions, ownDetail } from './detail';
export { freightCar } from './freight';
export { expressCar, localCar, yokaiCar } from './other-cars';
export { type OwnCarOptions, ownCar } from './own-car';
export { LIVERIES, LIVERY, type Livery, liveryOf, trainPaint } from './paints';
export {
  CAR13,
  type CarKind,
  type CarMeta,
  curTier,
  OWN_META,
  ownMeta,
  setCurTier,
  type Tier,
  TRAIN_H,
  trainCarW,
} from './records';
