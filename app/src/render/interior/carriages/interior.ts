// The finished picture of a carriage's inside: one for each look that it can have, of which the few last seen are kept.
import { mk } from '../../../art/kit';
import { recent } from '../../../art/recent';
import type { Surface } from '../../../art/surface';
import type { TrainState } from '../../../core/records/view';
import type { CachedLayer } from '../../light/still-layers';
import { conditionBand, dirtOf, paintOf } from '../../shared/trains/layout';
import { CAR_L, type CarriageKind } from '../layouts';
import { cargo } from './cargo';
import { dining } from './dining';
import { garden } from './garden';
import { CAR_H, CAR_W, type CarriagePainter, type CarriageState } from './kit';
import { library } from './library';
import { loco } from './loco';
import { lounge } from './lounge';
import { observation } from './observation';
import { passenger } from './passenger';
import { sleeper } from './sleeper';
import { teaRoom } from './tea-room';
import { wear } from './wear';

const PAINTERS: Readonly<Record<CarriageKind, CarriagePainter>> = {
  passenger,
  lounge,
  cargo,
  loco,
  dining,
  observation,
  library,
  tea_car: teaRoom,
  sleeper,
  garden_car: garden,
};

export function buildInterior(kind: CarriageKind, state: CarriageState): Surface {
  const picture = mk(CAR_W, CAR_H);
  const x = picture.getContext();
  const { win } = CAR_L[kind];
  PAINTERS[kind](x, win, state);
  wear(x, kind, win, state);
  return picture;
}

/** A car's own condition with the train's looks. */
export type Upkeep = Partial<Pick<TrainState, 'condition' | 'clean' | 'paint' | 'livery' | 'tier'>>;

export const tierClass = (tier: number | null | undefined): number => Math.max(0, Math.min(4, Math.trunc(tier ?? 1)));

const TIERED = new Set<CarriageKind>(['dining', 'observation', 'library', 'tea_car', 'sleeper', 'garden_car']);

const kept = recent<CachedLayer>(4);
/** The last one asked for: the same carriage is shown for many frames. */
const shown = { kind: '', body: -1, dirt: -1, season: '', paint: '', tier: -1, layer: null as CachedLayer | null };

/** The picture of a kind, with room for its copy in the light of the hour. Only what a kind shows makes another picture of it. */
export function interiorKit(kind: CarriageKind, train: Upkeep, season: string): CachedLayer {
  const body = conditionBand(train.condition ?? 0.6);
  const dirt = dirtOf(train.clean ?? 0.85);
  const paint = kind === 'loco' ? paintOf(train) : '';
  const tier = TIERED.has(kind) ? tierClass(train.tier) : -1;
  const s = shown;
  const same = s.kind === kind && s.body === body && s.dirt === dirt && s.season === season;
  if (same && s.paint === paint && s.tier === tier && s.layer) return s.layer;
  const state: CarriageState = { body, dirt, season, paint, tier };
  const key = [kind, ...Object.values(state)].join('|');
  const layer = kept.get(key, () => ({ c: buildInterior(kind, state), t: null, tk: '' }));
  Object.assign(shown, state, { kind, layer });
  return layer;
}
