// Keeps sound in line with the state. The runtime record remembers what was last sent, so only changes are sent; loading
// and the end of a night clear parts of that memory to have them sent again.
import { season } from '../clock/season';
import { phase } from '../clock/time';
import { R, state } from '../records';
import { audio } from '../shared/calls';

const soundPlace = (): string => (R.night || R.cold ? 'night' : R.carMode ? 'car' : R.scene);

export function soundTown(): string {
  const { act } = state;
  if ((act?.id === 'ride' || act?.id === 'town') && act.town) return act.town;
  return state.lastTown ?? 'market';
}

const tenths = (v: number) => Math.round(v * 10);

function syncWeather(): void {
  const weather = R.cold ? 'fog' : (state.today?.weather ?? 'clear');
  const { wind, rainRate, snowRate, flash } = R.wx;
  const key = `${weather}|${tenths(wind)}|${tenths(rainRate)}|${tenths(snowRate)}|${flash > 0.3 ? 1 : 0}`;
  if (key === R.lastWeather) return;
  R.lastWeather = key;
  audio('weather', weather, R.wx);
}

/** The festival's drum is heard as long as the festival lasts, also after a load. */
function syncDrum(): void {
  const festival = state.act?.id === 'matsuri' && !R.cold;
  if (festival === !!R.lastDrum) return;
  R.lastDrum = festival;
  audio('matsuri', festival);
}

export function soundSync(): void {
  const now = R.night ? 'night' : phase();
  const place = soundPlace();
  const town = soundTown();
  const music = R.cold ? 'title' : now;
  if (music !== R.lastMusic) {
    R.lastMusic = music;
    audio('music', music);
  }
  if (now !== R.lastPhase || place !== R.lastPlace || town !== R.lastTown) {
    R.lastPhase = now;
    R.lastPlace = place;
    R.lastTown = town;
    audio('ambient', now, place, town);
  }
  syncWeather();
  syncDrum();
  const year = season();
  if (year !== R.lastSeason) {
    R.lastSeason = year;
    audio('season', year);
  }
}
