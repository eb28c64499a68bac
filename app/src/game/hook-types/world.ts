// Weather, hours of play, game year, maker's note: what these parts of the simulation offer to the others.
import type { PlayHoursState, WeatherId, WeatherPlan, WeatherState } from '../../core/records/state';
import type { HoursOfPlay } from '../clock/places';
import type { GameYearDay } from './things';

/**
 * Types the calls for weather, the game year and the hours of play within the shared `hook` table.
 * Weather is asked for by region and hour, and the hours of play by an id; the tick functions take
 * the time that has passed.
 */
export interface WorldHooks {
  v7Fresh(): WeatherState;
  v7S(): WeatherState;
  wet(w?: WeatherId): boolean;
  month(): number;
  yearKey(): string;
  seasonKey(): string;
  wxPlan(): WeatherPlan;
  wxAt(region: string, hour: number): WeatherId;
  wxRegion(): string;
  wxTick(step: number): void;
  wxChanged(from: WeatherId, to: WeatherId): void;
  tyNow(): boolean;
  tyBlocks(hour: number): boolean;
  wxPaxMinus(): number;

  v20Tick(dt: number): void;
  v20Add(step: number): void;
  v20Check(): void;
  v20Due(): string[];
  v20Unlock(id: string, quiet?: boolean): boolean;
  v20Load(pre: boolean): void;
  v20Day(): void;
  v20Info(): HoursOfPlay;
  v20S(): PlayHoursState;
  v20H(): number;
  v20At(id: string): number | null;
  /**
   * The answer may be text, so check its type before calculating with it.
   */
  v20Left(id: string): number | string;
  cal20(day?: number): GameYearDay | null;
  stEarly20(building: { h20?: number }): boolean;

  steamAch(id: string): boolean;

  v7Update(dt: number): void;
}
