// How the robot's own train is put together: the order and places of its carriages, and how each of them looks. All scenes ask here;
// the locomotive is always the right-most one.
import type { OwnCarOptions } from '../../../art/trains/own-car';
import { liveryOf } from '../../../art/trains/paints';
import { setCurTier, type Tier, trainCarW } from '../../../art/trains/records';
import type { TrainState } from '../../../core/records/view';

export interface TrainLayout {
  key: string;
  list: { kind: string; x: number; w: number }[];
  len: number;
}

export type TrainLike = Partial<TrainState> | null | undefined;

const FIRST = ['loco', 'passenger'];
const GAP = 2;

const LAY: TrainLayout = { key: '', list: [], len: 0 };
/** The cars that it was laid for; lists are compared, so that no frame writes a text. */
const laid: string[] = [];

const carsOf = (train: TrainLike): readonly string[] => (train?.cars?.length ? train.cars : FIRST);

function same(cars: readonly string[]): boolean {
  if (cars.length !== laid.length) return false;
  for (let i = 0; i < cars.length; i++) if (cars[i] !== laid[i]) return false;
  return true;
}

/** A train without a locomotive gets one; the first one goes to the front. */
function inOrder(cars: readonly string[]): string[] {
  const order = [...cars];
  const at = order.indexOf('loco');
  if (at !== 0) {
    if (at > 0) order.splice(at, 1);
    order.unshift('loco');
  }
  return order;
}

/** The layout of a train. One record for all: read it, don't keep it. */
export function ownLayout(train: TrainLike): TrainLayout {
  const cars = carsOf(train);
  if (same(cars)) return LAY;
  laid.splice(0, laid.length, ...cars);
  LAY.key = cars.join(',');
  LAY.list = [];
  let x = 0;
  for (const kind of inOrder(cars).reverse()) {
    const w = trainCarW(kind);
    LAY.list.push({ kind, x, w });
    x += w + GAP;
  }
  LAY.len = x - GAP;
  return LAY;
}

export function paintOf(train: TrainLike): string {
  const livery = train?.livery ? `lv:${train.livery}` : null;
  return livery && liveryOf(livery) ? livery : train?.paint || 'green';
}

export const tierOf = (train: TrainLike): Tier =>
  train?.tier === undefined || train.tier === null ? null : Math.max(0, Math.min(4, Math.trunc(train.tier)));

/** It still lies in the vines in which the robot finds it. */
export const overgrown = (train: TrainLike): boolean => (train?.vines ?? 0) > 0.02;

export const conditionBand = (c: number) => (c < 0.35 ? 0 : c > 0.8 ? 2 : 1);
export const dirtOf = (clean: number) => (clean >= 0.85 ? 0 : clean >= 0.6 ? 1 : clean >= 0.35 ? 2 : 3);

const OO: Required<OwnCarOptions> = {
  paint: 'green',
  cb: 1,
  dirt: 0,
  lamps: false,
  flowers: false,
  lit: false,
  wf: 0,
  tier: null,
};
const known = { livery: undefined as string | null | undefined, paint: undefined as string | undefined };

/** How the carriages look now. One record for all: the next call fills it anew. */
export function ownOpts(train: TrainLike, wf: number, lit: boolean): Required<OwnCarOptions> {
  if (known.livery !== train?.livery || known.paint !== train?.paint) {
    known.livery = train?.livery;
    known.paint = train?.paint;
    OO.paint = paintOf(train);
  }
  OO.cb = conditionBand(train?.condition ?? 0.6);
  OO.dirt = dirtOf(train?.clean ?? 0.85);
  OO.lamps = !!train?.lamps;
  OO.flowers = !!train?.flowers;
  OO.lit = lit;
  OO.wf = wf & 3;
  OO.tier = tierOf(train);
  setCurTier(OO.tier);
  return OO;
}

type Upgrades = Readonly<Record<string, true>>;
let owned: Upgrades | null = null;
const ownedFrom: string[] = [];

/** The train's upgrades as a set, or null when it has none. */
export function upMap(train: TrainLike): Upgrades | null {
  const list = train?.upgrades;
  if (!list?.length) return null;
  let known = !!owned && list.length === ownedFrom.length;
  for (let i = 0; known && i < list.length; i++) known = list[i] === ownedFrom[i];
  if (!known) {
    ownedFrom.splice(0, ownedFrom.length, ...list);
    owned = Object.fromEntries(list.map((id) => [id, true as const]));
  }
  return owned;
}
