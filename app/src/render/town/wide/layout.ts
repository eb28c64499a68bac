// Which districts a street of some width has, from the town's platform to the far end.
import { CONFIG } from '../../../core/config';
import { DIS_TYPE, TDIS, TSTY } from '../street/tables';
import type { LayoutDistrict, PlaceDistrict, StreetStyle } from '../street/types';

const MARKET = 'market';
/** Columns that a district wants at least; there are three to five of them. */
const narrowest = () => CONFIG.WIDE.districtW[0] ?? 170;

const own = <T>(table: Record<string, T | undefined>, id: string): T | undefined =>
  Object.hasOwn(table, id) ? table[id] : undefined;

export const styleOf = (id: string): StreetStyle => own(TSTY, id) ?? TSTY[MARKET]!;
export const hasStreet = (id: string): boolean => !!own(TDIS, id);
const districtsOf = (id: string): readonly PlaceDistrict[] => own(TDIS, id) ?? TDIS[MARKET]!;

/** His whole train stands at the platform, so far from its left end, and the platform is so much longer. */
export const TRAIN_X = 8;
const BEYOND = 34;
export const platformLength = (train: number): number => train + BEYOND;
/** The middle of its engine. */
const HALF_AN_ENGINE = 25;
export const engineAt = (train: number): number => TRAIN_X + train - HALF_AN_ENGINE;

/** Columns that a town wants at least besides the train at its platform. */
export const STREET = 680;

/** Columns that a joint takes from the districts on both its sides. */
export const JOINT = 9;

const weight = ([kind, , landmark]: PlaceDistrict) => (landmark ? 1.4 : kind === 'station' ? 0.75 : 1);

/** The street from column X0 to `ww`, divided among its first districts; the landmark is always one of them. */
export function townLayout(id: string, X0: number, ww: number): LayoutDistrict[] {
  const all = districtsOf(id);
  const span = ww - X0;
  const n = Math.max(3, Math.min(5, Math.floor(span / narrowest())));
  const taken = all.slice(0, n);
  const landmark = all.findLast(([, , isLandmark]) => isLandmark) ?? all[0];
  if (!taken.includes(landmark)) taken[taken.length - 1] = landmark;
  const sum = taken.reduce((total, district) => total + weight(district), 0);
  let x = X0;
  return taken.map((district, i) => {
    const [kind, joint] = district;
    const last = i === taken.length - 1;
    const x0 = x;
    x = last ? ww : x + Math.round((span * weight(district)) / sum);
    const type = own(DIS_TYPE, kind) ?? 'shops';
    return { k: kind, tr: last ? '' : joint, lm: district === landmark, x0, x1: x, id: kind, type };
  });
}
