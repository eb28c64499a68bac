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

/** Columns of the platform beyond the train, and from its nose to the platform's end. */
const BEYOND = 34;
const NOSE = 26;
/** The town is what he came for: of a long train one sees the front, on at most this share of the strip. */
const SHARE = 0.2;
const SHORTEST = 140;
const AFTER_PLATFORM = 6;

export const platformLength = (train: number, strip: number): number =>
  Math.min(train + BEYOND, Math.max(SHORTEST, Math.round(SHARE * strip)));

/** The left edge of a train of this length at a platform: one sees its engine. */
export const trainAt = (platform: number, train: number): number => platform - NOSE - train;
/** Behind the station's house, so far beyond the platform, the line leaves the street. */
export const lineEnd = (platform: number): number => platform + 40;

/** Columns that a town wants at least, its platform among them: a few districts stand closer together than they could. */
export function townWidth(id: string, platform: number): number {
  const [few, many] = [540, 640];
  return platform + AFTER_PLATFORM + (districtsOf(id).length > 3 ? many : few);
}

const weight = ([kind, , landmark]: PlaceDistrict) => (landmark ? 1.4 : kind.endsWith('station') ? 0.7 : 1);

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
