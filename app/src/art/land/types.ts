// What the ride asks of the land and what it gets: requests, chunks, and the lists of what glows, lives and gathers snow on them.
import type { Surface } from '../surface';

export type RegionId = 'local' | 'hokuriku' | 'kanto' | 'shonan' | 'fuji' | 'kansai' | 'chugoku';
export type NearType = 'rice' | 'village' | 'river' | 'coast' | 'mountain' | 'forest' | 'city_edge';
export type MidType =
  | 'hills'
  | 'terraces'
  | 'village_hill'
  | 'temple_hill'
  | 'forest_hills'
  | 'plain_town'
  | 'sea'
  | 'coast_hills'
  | 'lake'
  | 'tea';
export type SegmentType = NearType | MidType;

/** `front` lies below the line in the full window, `under` in the strip. */
export type LandLayer = 'near' | 'mid' | 'front' | 'under';

/** By night lamps light a sight whole, lanterns a tree's crown from below, and a home has no more than what its windows give. */
export type LitFrom = 'lamps' | 'lanterns' | 'windows' | 'beacon';

/** A large thing to be seen from the train, at most 30 rows high; its lights are in its picture's columns and rows. */
export interface Sight {
  picture: Surface;
  lights: readonly LandLight[];
  /** It stands in the water, at the sea on its own rock or between islets; where the land is dry a bay lies there for it. */
  afloat?: 'rock' | 'pond';
  /** It leads from one bank to the other. */
  bridge?: boolean;
  /** People live in it: no lamps are turned on it. */
  home?: boolean;
}

export interface ChunkRequest {
  layer: LandLayer;
  region: string;
  season: string;
  /** The chunk's number along the line; it may be negative. */
  k: number;
  w: number;
  h: number;
  /** The horizon's row in a `mid` chunk, below which its seas and lakes lie; 0 when missing. */
  hz?: number;
  segW: number;
  /** The land of a segment. The same answers for as long as chunks of that land are kept, or they don't join. */
  seg(s: number): string;
  /** The n-th sight along the line; without one an old tree stands there. */
  sight?(n: number): Sight | undefined;
}

/** `hall`: a window of a sight, where somebody is up all night. */
export type LightKind = 'hall' | 'win' | 'apt' | 'lamp' | 'vend' | 'konbini' | 'lantern' | 'beacon';
type LandLight = [x: number, y: number, w: number, h: number, kind: LightKind];

/** The row just above a roof, where snow gathers. */
type LandRoof = [x: number, y: number, w: number];

export type LifeKind =
  | 'heron'
  | 'crane'
  | 'frog'
  | 'farmer'
  | 'fisher'
  | 'walker'
  | 'cat'
  | 'dog'
  | 'fox'
  | 'tanuki'
  | 'boar'
  | 'monkey'
  | 'deer'
  | 'boat'
  | 'gull'
  | 'foam'
  | 'smoke'
  | 'scarecrow'
  | 'fall';
/** `a` (0..1) is the thing's phase, facing and look; for `fall` the water's height in rows, for `foam` always 6. */
export type LandLife = [kind: LifeKind, x: number, y: number, a: number];

/**
 * A stretch of one band. All lists are in its own columns. What stands near an edge is in the lists of both neighbours, so that its
 * picture joins; whoever lights or animates it does so for the chunk that holds its x.
 */
export interface LandChunk {
  /** The land in daylight, with holes where water is. */
  c: Surface;
  /** The water in its own colours, and the rows it lies in. */
  wm: Surface | null;
  wy0?: number;
  wy1?: number;
  /** Water mirrors only what stands above this row: in a low band the bank would take up all of it. */
  mirrored?: number;
  lights: LandLight[];
  roofs: LandRoof[];
  dyn: LandLife[];
  /**
   * What is lit from below by night: its picture, its middle column, its first row, by what, and whether it stands in the water.
   */
  sights: (readonly [picture: Surface, x: number, y: number, lit?: LitFrom, inWater?: boolean])[];
  w: number;
  h: number;
  /** The place of its first column along the line. */
  ox: number;
  seg: ChunkRequest['seg'];
  segW: number;
  hz: number;
  /** The owner's copy in the light of the hour, and what it was lit for. */
  t: Surface | null;
  tk: string;
}
