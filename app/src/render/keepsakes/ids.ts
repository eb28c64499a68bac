// Which places have keepsakes, and how any id that a caller has in hand leads to one of them.
import type { CityId, LocalTownId, SettlementId } from '../../data/ids';
import { isOneOf } from '../../data/lookup';

export type SouvenirPlace = 'station' | LocalTownId | CityId;
/** Places with a postcard, a stamp and a lunch box of their own. `station` is the home station. */
export const SOUV_IDS = [
  'station',
  'market',
  'harbor',
  'onsen',
  'kanazawa',
  'tokyo',
  'kamakura',
  'hakone',
  'kyoto',
  'osaka',
  'nara',
  'hiroshima',
] as const satisfies readonly SouvenirPlace[];

/** Villages that have a stamp, with its ink; each has a postcard too. */
export const VST = {
  uji: '#3a7a3a',
  ohara: '#6a3a8a',
  kurama: '#b8302a',
  miyama: '#6a4a2a',
  ine: '#1e5a8a',
  enoshima: '#1e7a9a',
  shirakawa: '#2a4a7a',
  kawagoe: '#8a3a1e',
  odawara: '#2a3a6a',
  miyajima_town: '#c8402a',
  asuka: '#7a5a1e',
} as const satisfies Record<SettlementId, string>;
export type StampVillage = keyof typeof VST;
export type StampPlace = SouvenirPlace | StampVillage;

export type KeepsakeId = string | null | undefined;

/** Ids carry more after these: a season, a day. */
const PARTS = /[:|@]/;
const KIND = /^(?:postcard|stamp|ekiben)[:|]/;

export const piecesOf = (id: string): string[] => id.split(PARTS);
/** An id without the kind of keepsake before it and without what follows the place. */
export const placeOf = (id: string): string => piecesOf(id.replace(KIND, ''))[0];

const isSouvenirPlace = (id: string): id is SouvenirPlace => isOneOf(SOUV_IDS, id);
export const isStampVillage = (id: string): id is StampVillage => Object.hasOwn(VST, id);

/** Home has several names, and whatever is unknown counts as home. */
export function souvId(id?: KeepsakeId): SouvenirPlace {
  const place = placeOf(String(id || 'station'));
  return isSouvenirPlace(place) ? place : 'station';
}

export function stId(id?: KeepsakeId): StampPlace {
  const text = String(id || 'station').replace(/^stamp[:|]/, '');
  const [place] = piecesOf(text);
  return isStampVillage(place) ? place : souvId(text);
}
