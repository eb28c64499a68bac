// The content tables as the simulation reads them: optional, with rows reduced to what rules need, so that a table that is
// missing switches off only its own feature. The tables themselves are in data/.

import { QM } from '../../core/qm';
import type { ById, Cost, PartSlot, SeasonId, WearSlot } from '../../core/records/state';

export interface Town {
  icon?: string;
  day?: number;
  big?: boolean;
  vil?: boolean;
  parent?: string;
  trip?: number;
  rest?: boolean;
  fish?: boolean;
  region?: string;
  sea?: boolean;
  temple?: boolean;
  spots?: readonly string[] | object;
  stalls?: readonly { id: string }[];
  pass?: readonly string[];
  goods?: readonly string[];
  wear?: string;
  walkWear?: string;
  mult?: Cost;
  tier?: number;
  rep?: number;
  lvl?: number;
}
export interface PassengerScene {
  lines: number;
  choices: readonly { id: string; cost?: Cost; fx?: object; rude?: boolean; busy?: boolean }[];
  alt?: readonly object[];
  extra?: readonly object[];
  gift?: object;
  robotAfter?: object;
}
export interface PassengerRow {
  city?: string | null;
  care?: string | null;
  phases?: readonly string[];
  rarity?: string;
  minDay?: number;
  likes?: readonly string[];
  once?: boolean;
  story?: boolean;
  ride?: boolean;
  scenes?: Record<string, PassengerScene>;
}
export interface BuildingRow {
  x: number;
  day: number;
  h: number;
  c: number;
  m: Cost;
  need?: readonly string[];
  fx: { coins?: number; yield?: Cost };
  h20?: number;
  special?: boolean;
}
export interface WardRow {
  x: number;
  v: number;
  h: number;
  c: number;
  day: number;
  m: Cost;
  need?: readonly string[];
  icon: string;
}
export interface CutRow {
  shots: readonly number[];
  beats?: readonly { s: number; sec: number; k?: string | number; dark?: number }[];
  sfx?: readonly string[];
}

export interface Content {
  towns?: ById<Town>;
  BIG?: readonly string[];
  passengers?: ById<PassengerRow>;
  PASSENGER_LOOK?: ById<unknown>;
  cars?: ById<{ seats?: number }>;
  paints?: ById<unknown> | readonly string[];
  HOME?: readonly { id: string; icon: string; price: number }[];
  STB?: ById<BuildingRow>;
  STB_ORDER?: readonly string[];
  ST_MIG?: ById<string>;
  tierNeed?: readonly (string | null | undefined)[] | ById<string>;
  PROPS?: ById<{ x: number; b?: string; day?: number }>;
  PROP_Z?: ById<number>;
  LIFE?: ById<unknown>;
  LIFE_ICON?: ById<string>;
  actIcon?: ById<string>;
  PART_DEF?: Record<PartSlot, string>;
  FIRST?: readonly string[];
  CUTS?: ById<CutRow>;
  yokai?: ById<object>;
  wear?: ById<{ slot: WearSlot }>;
  B6?: { firstTripH?: number; [key: string]: unknown };
  V7?: { STX_ORDER?: readonly string[]; [key: string]: unknown };
  V8?: { WARDS?: ById<WardRow>; WARD_ORDER?: readonly string[]; [key: string]: unknown };
  V12?: { QUEST?: ById<{ icon?: string }>; CROP_ICON?: object; [key: string]: unknown };
  V13?: object;
  V14?: object;
  V16?: object;
  V16Y?: { NAMES?: ById<readonly string[]>; [key: string]: unknown };
  NIGHT20?: object;
}

/** Read anew on every call: content files may extend a table after the game module has loaded. */
export const D = (): Content => QM.DATA ?? {};

/** The row of an id that may come from a save, or undefined; names that every object has don't count. */
export const row = <T>(table: ById<T> | undefined, id: string | null | undefined): T | undefined =>
  table && id != null && Object.hasOwn(table, id) ? table[id] : undefined;

export type { SeasonId };
