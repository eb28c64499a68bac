// The seven regions that trains cross: what their ranges, hills and fields are, and in which order they pass.
import { wrap } from '../../core/wrap';
import { hash } from '../kit';
import type { MidType, NearType, RegionId, SegmentType } from './types';

export interface Region {
  far: 'green' | 'alps' | 'plain' | 'sea' | 'fuji' | 'soft' | 'islands';
  /** What the hills, and the fields, can be; a kind that stands twice comes twice as often. */
  mid: readonly MidType[];
  near: readonly NearType[];
  /** Roof tiles. */
  roof: readonly string[];
  /** The share of thatched farmhouses. */
  thatch: number;
  /** The open sea lies behind the hills. */
  sea?: boolean;
  /** Bamboo grows here. */
  bamboo?: boolean;
}

export const regions: Readonly<Record<RegionId, Region>> = {
  local: {
    far: 'green',
    mid: ['hills', 'terraces', 'hills', 'village_hill', 'temple_hill', 'forest_hills'],
    near: ['rice', 'village', 'forest', 'river', 'rice', 'mountain', 'village', 'rice'],
    roof: ['#5c6478', '#a07a48'],
    thatch: 0.35,
  },
  hokuriku: {
    far: 'alps',
    mid: ['terraces', 'hills', 'village_hill', 'forest_hills', 'hills'],
    near: ['rice', 'village', 'rice', 'river', 'forest', 'village', 'coast', 'rice'],
    roof: ['#3a3c46', '#3a3c46', '#5c6478'],
    thatch: 0.3,
  },
  kanto: {
    far: 'plain',
    mid: ['plain_town', 'hills', 'plain_town', 'village_hill'],
    near: ['city_edge', 'village', 'rice', 'river', 'city_edge', 'village', 'rice'],
    roof: ['#5c6478', '#6a6e78', '#8a5a44'],
    thatch: 0.05,
  },
  shonan: {
    far: 'sea',
    mid: ['sea', 'coast_hills', 'sea', 'temple_hill'],
    near: ['coast', 'village', 'coast', 'forest', 'city_edge', 'coast'],
    roof: ['#5c6478', '#6a6e78'],
    thatch: 0,
    sea: true,
  },
  fuji: {
    far: 'fuji',
    mid: ['forest_hills', 'hills', 'lake', 'forest_hills', 'terraces'],
    near: ['forest', 'mountain', 'rice', 'river', 'village', 'forest'],
    roof: ['#5c6478', '#a07a48'],
    thatch: 0.25,
  },
  kansai: {
    far: 'soft',
    mid: ['temple_hill', 'hills', 'village_hill', 'tea', 'hills'],
    near: ['rice', 'village', 'forest', 'river', 'village', 'rice', 'forest'],
    roof: ['#4e5464', '#5c6478'],
    thatch: 0.15,
    bamboo: true,
  },
  chugoku: {
    far: 'islands',
    mid: ['sea', 'coast_hills', 'terraces', 'sea'],
    near: ['coast', 'village', 'rice', 'forest', 'coast', 'village'],
    roof: ['#a84a32', '#5c6478', '#a84a32'],
    thatch: 0.1,
    sea: true,
  },
};

/** A region's record; the home valley's for any other id. */
export const region = (id: string): Region => (Object.hasOwn(regions, id) ? regions[id as RegionId] : regions.local);

export const NEAR_TYPES: ReadonlySet<string> = new Set<NearType>([
  'rice',
  'village',
  'river',
  'coast',
  'mountain',
  'forest',
  'city_edge',
]);

/** Width of a chunk; length of a segment, within which the kind of land stays: of the near bands, and of the hills. */
export const CW = 256;
export const SEGN = 768;
export const SEGM = 512;

/** What the region's route has at a segment: hills for `mid`, else the kind of the land along the line. */
export function segType(layer: 'mid', id: string, s: number): MidType;
export function segType(layer: 'near' | 'front' | 'under', id: string, s: number): NearType;
export function segType(layer: string, id: string, s: number): SegmentType;
export function segType(layer: string, id: string, s: number): SegmentType {
  const hills = layer === 'mid';
  const route: readonly SegmentType[] = hills ? region(id).mid : region(id).near;
  const at = Math.floor(997 * hash(s * 7.31 + (hills ? 91 : 13) + id.length * 3.7)) + s;
  const n = route.length;
  return route[wrap(at, n)];
}
