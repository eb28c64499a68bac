// Which station suits the hour and the season.
import { rnd } from '../../core/chance';
import type { PhaseId, WeatherSeasonId } from '../../data/ids';
import type { WaveId } from '../../data/radio';
import { ORDER, PHASE_ST, ST } from './music/stations';

export interface Moment {
  phase: PhaseId;
  season: WeatherSeasonId | null;
}

export function phaseByClock(hour: number): PhaseId {
  if (hour >= 5 && hour <= 10) return 'morning';
  if (hour >= 11 && hour <= 16) return 'day';
  return hour >= 17 && hour <= 20 ? 'evening' : 'night';
}

/** The open stations; all twelve where none is. */
export function openStations(allowed: readonly WaveId[] | null): readonly WaveId[] {
  const open = ORDER.filter((station) => !allowed || allowed.includes(station));
  return open.length ? open : ORDER;
}

export const suits = (station: WaveId, { phase, season }: Moment): boolean =>
  PHASE_ST[phase].includes(station) || !!(season && ST[station].seasonPh?.[season]?.includes(phase));

const weight = (station: WaveId, { phase, season }: Moment): number =>
  (PHASE_ST[phase][0] === station ? 2 : 1) * ((season && ST[station].season?.[season]) || 1);

/** One of the open stations by chance: one that suits the moment, and never `exclude` while there is another. */
export function choose(open: readonly WaveId[], moment: Moment, exclude?: WaveId | null): WaveId {
  const fitting = open.filter((station) => suits(station, moment));
  const others = (list: readonly WaveId[]) => list.filter((station) => station !== exclude);
  const list = [others(fitting), others(open), fitting, open].find(({ length }) => length)!;
  const weights = list.map((station) => weight(station, moment));
  let left = rnd() * weights.reduce((sum, w) => sum + w, 0);
  for (const [i, station] of list.entries()) {
    left -= weights[i];
    if (left <= 0) return station;
  }
  return list[0];
}
