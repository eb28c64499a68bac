// Where the player is and what the weather does, as the ambience hears it. The game may call these every frame: the mix is only
// applied anew when something really changed.
import { QM } from '../core/qm';
import type { PhaseId, WeatherId, WeatherSeasonId } from '../data/ids';
import { applyAmbient, evThunderNear, setAmbient, whereIs } from './ambience';
import type { WeatherRates } from './ambience/types';
import type { Engine } from './engine/types';
import { rnd } from './kit/nodes';
import { audible, live, want } from './state';

const SEASONS: readonly WeatherSeasonId[] = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
const WEATHERS: readonly WeatherId[] = ['clear', 'cloudy', 'rain', 'heavy_rain', 'storm', 'typhoon', 'fog', 'snow'];
const PHASES: readonly PhaseId[] = ['morning', 'day', 'evening', 'night'];

export function ambient(phase?: string | null, place?: string, town?: string): void {
  want.phase = PHASES.includes(phase as PhaseId) ? (phase as PhaseId) : null;
  Object.assign(want, whereIs(place, town));
  if (live) setAmbient(live, want.phase, want.place, want.town);
}

function applySeason(id: WeatherSeasonId): void {
  if (!live || live.amb.season === id) return;
  live.amb.season = id;
  applyAmbient(live, 3);
}

/** While nobody sets a season, the game's own holds. */
export function pollSeason(): void {
  if (want.season) return;
  let now: string | undefined;
  try {
    now = QM.Game?.season();
  } catch {
    // Then the last one stays.
  }
  if (SEASONS.includes(now as WeatherSeasonId)) applySeason(now as WeatherSeasonId);
}

export function season(id?: string | null): void {
  want.season = SEASONS.includes(id as WeatherSeasonId) ? (id as WeatherSeasonId) : null;
  if (want.season) applySeason(want.season);
  else pollSeason();
}

const RATES = ['wind', 'rainRate', 'snowRate'] as const;
const rate = (value: unknown): number | null => (typeof value === 'number' && !Number.isNaN(value) ? value : null);

export function weather(id: string, given: WeatherRates & { flash?: number } = {}): void {
  const next = WEATHERS.includes(id as WeatherId) ? (id as WeatherId) : 'clear';
  const moved = (name: (typeof RATES)[number]) => {
    const value = rate(given?.[name]);
    return value !== null && Math.abs(value - (want.wx[name] ?? -1)) > 0.08;
  };
  const changed = next !== want.weather || RATES.some(moved);
  const flash = Number(given?.flash) || 0;
  const strikes = flash > 0.3 && want.flash <= 0.3;
  want.flash = flash;
  want.weather = next;
  // The game hands over its live record: what was heard must not change with it.
  if (changed) want.wx = Object.fromEntries(RATES.map((name) => [name, rate(given?.[name])]));
  if (!live) return;
  if (changed) {
    live.amb.weather = next;
    live.amb.wx = want.wx;
    applyAmbient(live, 3);
  }
  if (strikes) thunder();
}

/** One thunder, sooner and louder the nearer it struck; never two within three seconds. */
export function thunderAt(E: Engine): void {
  const t = E.ctx.currentTime;
  if (t - E.amb.lastThunder < 3) return;
  E.amb.lastThunder = t;
  const distance = rnd(0, 1);
  try {
    evThunderNear(E, t + 0.25 + 3.2 * distance, E.wxIn, distance);
  } catch {
    // A sound that fails is only missing.
  }
}

export function thunder(): void {
  const E = audible();
  if (E) thunderAt(E);
}
