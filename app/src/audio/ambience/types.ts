// What the ambience knows about the scene (`amb` of the engine), and how a layer of it is described.
import type { CityId, LocalTownId, PhaseId, WeatherId, WeatherSeasonId } from '../../data/ids';
import type { CrossingPass, SpeedEdges } from '../effects/types';
import type { Engine, EventVoice } from '../engine/types';
import type { Lasting } from '../kit/loops';
import type { Ramp } from '../kit/ramps';

export type SoundTown = LocalTownId | CityId;

/** Each 0..1, or absent where the game gave none. */
export interface WeatherRates {
  wind?: number | null;
  rainRate?: number | null;
  snowRate?: number | null;
}

export interface SceneSound {
  /** None: silence. */
  phase: PhaseId | null;
  /** station, night, fields, town, ride, car, or another place that has only its nature. */
  place: string;
  town: SoundTown;
  season: WeatherSeasonId;
  weather: WeatherId;
  wx: WeatherRates;
  /** The train's, km/h. */
  speed: number;
  tunnel: boolean;
  /** Factor on the whole ambience; lower while the night's song plays. */
  duck: number;
  tier: number;
  scratches: number;
  inside: boolean | null;
  /** What the train passes: bridge, tunnel, crossing, station_pass; or the land it crosses. */
  scenery: string | null;
  /** The last land that the line crossed. */
  seg: string;
  curve: number;
  cars: number;
  xing: CrossingPass | null;
  ta: SpeedEdges | null;
  curveE?: number;
  lastThunder: number;
  /** Animal to the time of its last call, and when the calls in progress end. */
  animalT: Record<string, number>;
  animals: number[];
  L: Record<string, LayerRecord>;
  cho: Record<string, { v: number; next: number }>;
  /** End times of all event voices. */
  ends: number[];
  recs: Record<'placeLP' | 'natLP' | 'natG' | 'trainLP' | 'wxLP' | 'wxG' | 'duck' | 'tun', Ramp>;
  /** The only layers that may sound, in a preview. */
  only?: readonly string[];
}

/** What a bed builder returns; further members are whatever its tick steers. */
export interface Bed {
  o: GainNode;
  stop: Lasting[];
  /** Torn down: a loop that is only ready by now must not begin. */
  over?: boolean;
  [steered: string]: unknown;
}

export interface LayerRecord {
  bus: GainNode;
  r: Ramp;
  target: number;
  next: number;
  ends: number[];
  bed: Bed | null;
}

export type GroupId = 'nat' | 'train' | 'place' | 'wx';

export interface Layer {
  g: GroupId;
  bed?(E: Engine, out: AudioNode): Bed;
  tick?(E: Engine, L: LayerRecord, horizon: number, now: number): void;
  ev?: EventVoice;
  /** Bus gain at level 1. */
  vol?: number;
  /** Events per second. */
  rate?: number;
  max?: number;
  chorus?: boolean;
  loud?: boolean;
  first?: readonly [from: number, to: number];
  sched?: 'rails' | 'waves';
  lvRate?: boolean;
}
