// One carriage of the robot's own train as a sprite: picks the painter for its kind and tier and adds the livery's motif.
import { clamp, mk } from '../kit';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { drawCargoCar, drawLoco, drawLoungeCar, drawPassengerCar } from './classic-cars';
import { drawCar13 } from './later-cars';
import { LOCO_DRAW } from './locomotives';
import { liveryMotif } from './motifs';
import { liveryOf } from './paints';
import type { CarState } from './parts';
import { CAR13, type CarKind, knownKind, type Tier, TRAIN_H, trainCarW } from './records';
import { drawCar5 } from './tiered-cars';

export interface OwnCarOptions {
  /** A plain paint, or "lv:" and a livery; green when missing. */
  paint?: string | null;
  /** Condition: 0 rundown, 1 ordinary, 2 polished. */
  cb?: number;
  /** 0 clean to 3. */
  dirt?: number;
  lamps?: boolean;
  flowers?: boolean;
  lit?: boolean;
  /** Quarter turns of the wheels, 0 to 3. */
  wf?: number;
  tier?: Tier;
}

function paintCar(ctx: Ctx, kind: CarKind, o: CarState): void {
  if (CAR13.includes(kind)) drawCar13(ctx, kind, o, o.tier ?? 1);
  else if (o.tier !== null) {
    if (kind === 'loco') LOCO_DRAW[o.tier](ctx, o);
    else drawCar5(ctx, kind, o, o.tier);
  } else if (kind === 'loco') drawLoco(ctx, o);
  else if (kind === 'cargo') drawCargoCar(ctx, o);
  else if (kind === 'lounge') drawLoungeCar(ctx, o);
  else if (kind === 'passenger') drawPassengerCar(ctx, o);
  else drawCar5(ctx, kind, o, 1);
}

/** Its paint changes with the seasons, its dirt with every trip: what the train no longer looks like is forgotten. */
const cars = recent<Surface>(160);

export function ownCar(id: string, options: OwnCarOptions = {}): Surface {
  const { cb, lamps, flowers, lit } = options;
  const kind = knownKind(id);
  const paint = options.paint || 'green';
  const dirt = Math.trunc(options.dirt ?? 0);
  const wf = Math.trunc(options.wf ?? 0);
  const tier = options.tier == null ? null : clamp(Math.trunc(options.tier), 0, 4);
  const flags = `${lamps ? 1 : 0}${flowers ? 1 : 0}${lit ? 1 : 0}`;
  const key = `own|${kind}|${paint}|${cb ?? ''}|${dirt}|${flags}|${wf}|${tier ?? ''}`;
  return cars.get(key, () => {
    const sprite = mk(trainCarW(kind), TRAIN_H);
    const ctx = sprite.getContext();
    const o = { paint, cb: cb ?? 1, dirt, lamps: !!lamps, flowers: !!flowers, lit: !!lit, wf, tier };
    paintCar(ctx, kind, o);
    const livery = liveryOf(paint);
    if (livery) liveryMotif(ctx, kind, tier, livery);
    return sprite;
  });
}
