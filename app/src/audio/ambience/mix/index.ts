// What the world sounds like right now: a level for every layer and the filters of its groups, from the hour, place, train and weather.
// Each step sees and changes what the ones before it made. It reads the scene and changes nothing.
import type { PhaseId } from '../../../data/ids';
import type { LayerName } from '../layers';
import type { SceneSound } from '../types';
import { INSECTS, type Mix, NATURE, scale } from './levels';
import { mixRide, onTrain } from './ride';
import { mixTown } from './towns';
import { mixWeather } from './weather';

function mixPlace(mix: Mix, amb: SceneSound, phase: PhaseId): void {
  const { lv } = mix;
  const { place } = amb;
  if (place === 'station' || place === 'night') lv.stream = 1;
  else if (place === 'fields') {
    lv.stream = 0.25;
    scale(lv, ['frogs'], 1.6);
    scale(lv, ['wind'], 1.3);
    lv.furin = 0;
  } else if (place === 'town') mixTown(mix, amb, phase);
  else if (onTrain(amb)) mixRide(mix, amb, phase);
}

/** Over snow no insect sings, and no frog. */
function sleepingSeason({ lv }: Mix, { season }: SceneSound): void {
  if (season === 'winter') scale(lv, [...INSECTS, 'frogs'], 0);
}

export function computeMix(amb: SceneSound): Mix {
  const mix: Mix = { lv: {}, natLP: 9000, natG: 1, trainLP: 3200, wxLP: 7000, wxG: 1, placeLP: 12000 };
  if (!amb.phase) return mix;
  const phase = amb.place === 'night' ? 'night' : amb.phase;
  Object.assign(mix.lv, NATURE[phase]);
  mixPlace(mix, amb, phase);
  sleepingSeason(mix, amb);
  const silenced = (Object.keys(mix.lv) as LayerName[]).filter((name) => amb.only && !amb.only.includes(name));
  scale(mix.lv, silenced, 0);
  mixWeather(mix, amb);
  return mix;
}
