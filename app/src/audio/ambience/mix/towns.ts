// What a town adds to the nature around it: three small ones, and eight cities that nobody mixes up.
import type { CityId, LocalTownId, PhaseId } from '../../../data/ids';
import type { LayerName } from '../layers';
import type { SceneSound, SoundTown } from '../types';
import { BIRDS, INSECTS, type Mix, NATURE, scale } from './levels';

interface Asked {
  /** The level after all of nature was scaled, and what nature alone has at this time of the day. */
  scaled: number;
  /**
   * Taken from NATURE, untouched by the town's factor; 0 if the layer is not in this phase.
   */
  preset: number;
  phase: PhaseId;
}
/**
 * A rule replaces the level and does not scale it. A number holds at all hours, and the first of a
 * pair also covers morning and evening.
 */
type Rule = number | readonly [day: number, night: number] | ((asked: Asked) => number);

interface Town {
  /** Factor on all of nature. */
  nature: number;
  set: Partial<Record<LayerName, Rule>>;
  /**
   * Runs after all the rules, so it can overwrite or scale what they set.
   */
  also?(mix: Mix, amb: SceneSound): void;
}

/**
 * Ignores the town's nature factor: the harbour's wind by day is 0.8 * 1.3 = 1.04, although nature
 * there is at 0.4.
 */
const ofPreset =
  (k: number): Rule =>
  ({ preset }) =>
    preset * k;
/**
 * A floor under the scaled level. Kyoto's crows by day fall to 0.3 * 0.8 = 0.24 and are lifted to
 * 0.8. With one argument the floor holds at night too, even for a layer that nature leaves silent.
 */
const atLeast =
  (day: number, night = day): Rule =>
  ({ scaled, phase }) =>
    Math.max(scaled, phase === 'night' ? night : day);
const busy =
  (morning: number, night: number, later = 1): Rule =>
  ({ phase }) =>
    ({ morning, day: later, evening: later, night })[phase];

const SMALL: Record<LocalTownId, Town> = {
  onsen: {
    nature: 0.85,
    set: {
      ...{ onsen: 1, steam: 1, shishi: 1, furin: ({ preset }) => Math.max(0.8, preset * 1.2) },
      ...{ steps: 0.35, babble: [0.3, 0.15], talk: 0.3 },
    },
  },
  harbor: {
    nature: 0.4,
    set: {
      ...{ furin: 0, wind: ofPreset(1.3), sea: 1, waves: 1, gulls: [1, 0.15], steps: 0.3, babble: [0.25, 0] },
      ...{ crowd: 0.2, creak: 0.5, talk: [0.3, 0] },
    },
  },
  market: {
    nature: 0.55,
    set: {
      // Reduced twice: in the morning 0.5 * 0.55 * 0.5 = 0.1375.
      furin: ({ scaled }) => 0.5 * scaled,
      ...{ crowd: busy(0.7, 0.25), babble: busy(0.7, 0.25), steps: busy(0.7, 0.25), talk: busy(0.7, 0.25) },
      ...{ handbell: busy(0.7, 0), bikeBell: busy(0.42, 0, 0.6) },
    },
  },
};

/** Osaka's streets are full before noon and at night as well. */
const OSAKA = busy(0.6, 0.75);

const CITY: Record<CityId, Town> = {
  tokyo: {
    nature: 0.3,
    set: {
      ...{ furin: 0, crows: ({ preset }) => 0.5 + (preset || 0.3), city: [1, 0.75], crowd: [0.6, 0.3] },
      ...{ babble: [0.6, 0.25], steps: [1, 0.4], carPass: [1, 0.5], piyo: [1, 0], announce: [1, 0.4] },
      ...{ commuter: [1, 0.5], bikeBell: [0.7, 0.2], talk: [0.8, 0.4] },
    },
  },
  kyoto: {
    nature: 0.8,
    set: {
      ...{ furin: ofPreset(0.6), crows: atLeast(0.8), stream: 0.7, babble: [0.15, 0], bikeBell: [0.5, 0] },
      ...{ talk: [0.4, 0.1], bonsho: 1, gravel: [1, 0], bamboo: 1, bambooKnock: 1 },
    },
  },
  nara: {
    nature: 0.8,
    set: {
      ...{ sparrows: atLeast(0.7, 0), uguisu: atLeast(0.5, 0), crowd: [0.35, 0.05], babble: [0.35, 0] },
      ...{ steps: [0.7, 0.2], bikeBell: [0.3, 0], talk: [0.5, 0], bonsho: 0.7, gravel: [0.35, 0], deer: [1, 0.4] },
    },
  },
  osaka: {
    nature: 0.25,
    set: {
      ...{ furin: 0, city: 0.5, crowd: OSAKA, babble: OSAKA, steps: OSAKA, carPass: 0.3, bikeBell: OSAKA },
      ...{ talk: OSAKA, barker: OSAKA, grill: OSAKA, canal: 1, lap: 1 },
    },
  },
  hiroshima: {
    nature: 0.4,
    set: {
      ...{ furin: 0, wind: ofPreset(1.1), city: 0.35, crowd: [0.3, 0.1], babble: [0.3, 0.05], steps: 0.6 },
      ...{ bikeBell: [0.6, 0.1], talk: [0.5, 0.1], tram: [1, 0.4], sea: 0.6, waves: 0.5, gulls: [1, 0.1] },
    },
  },
  kamakura: {
    nature: 0.6,
    set: {
      ...{ wind: ofPreset(1.3), tonbi: [1.2, 0], crowd: [0.2, 0], babble: [0.2, 0], steps: 0.4 },
      ...{ bikeBell: [0.5, 0], talk: [0.4, 0], sea: 0.9, waves: 1, suzu: [1, 0.2] },
    },
    also({ lv }, { season, weather }) {
      // In plain rain the drizzle is left out. In heavy rain it stays, and wet() later replaces
      // the drips of 0.5 with 1.3.
      if (season !== 'rainy' || weather === 'rain') return;
      Object.assign(lv, { drizzle: 1, drips: 0.5 });
      scale(lv, BIRDS, 0.4);
    },
  },
  hakone: {
    nature: 0.6,
    set: {
      ...{ wind: ofPreset(0.7), crows: atLeast(0.9), uguisu: ({ scaled }) => 1.5 * scaled, babble: [0.1, 0] },
      ...{ steps: 0.2, talk: [0.2, 0], lap: 0.6, onsen: 0.25, steam: 0.5, vent: 1, lake: 1, shishi: 1 },
    },
  },
  kanazawa: {
    nature: 0.7,
    set: {
      ...{ furin: ofPreset(0.5), stream: 0.5, babble: [0.12, 0], steps: 0.3, bikeBell: [0.4, 0], talk: [0.3, 0.05] },
      ...{ shishi: 0.6, suikin: 1, woodStep: [1, 0.3] },
    },
    /** Snow lies on the roofs and swallows the sound. */
    also(mix, { season }) {
      if (season !== 'winter') return;
      Object.assign(mix.lv, { stream: 0.35, suikin: 0.6, snowFall: 1 });
      scale(mix.lv, BIRDS, 0.4);
      // Snowy weather works on from these values: natLP stays at 1600, the lower of 1600 and 1800,
      // and natG becomes 0.7 * 0.7 = 0.49.
      Object.assign(mix, { placeLP: 2200, natLP: 1600, natG: 0.7 });
    },
  },
};

/** A city has fewer insects than the valley, and each has its time of the year. */
function cityInsects({ lv }: Mix, { season }: SceneSound): void {
  if (season === 'spring') scale(lv, INSECTS, 0);
  if (season === 'autumn') {
    scale(lv, ['minmin', 'minminBed'], 0);
    scale(lv, ['higurashi'], 0.4);
  }
  if (season === 'rainy') scale(lv, INSECTS, 0.3);
  // Holds in every season, on top of the factors above: higurashi in autumn end at 0.4 * 0.5 = 0.2
  // of their level.
  scale(lv, ['minmin', 'minminBed', 'higurashi'], 0.5);
}

export const TOWNS: readonly SoundTown[] = [...Object.keys(SMALL), ...Object.keys(CITY)] as SoundTown[];

/**
 * Scales nature first, then applies the town's rules, then its extra step and the city's insects.
 * The order matters, since rules read the scaled level and the later steps change what the rules
 * set.
 */
export function mixTown(mix: Mix, amb: SceneSound, phase: PhaseId): void {
  const { lv } = mix;
  const nature = NATURE[phase];
  const city = amb.town in CITY;
  // The town must be a key of CITY or SMALL; with any other, reading its nature factor would
  // throw.
  const town = city ? CITY[amb.town as CityId] : SMALL[amb.town as LocalTownId];
  lv.farTrain = 0;
  // Only layers in this phase's preset are scaled.
  scale(lv, Object.keys(nature) as LayerName[], town.nature);
  for (const [name, rule] of Object.entries(town.set) as [LayerName, Rule][]) {
    // Each layer has at most one rule in a town, so scaled is still nature's level when its rule
    // reads it.
    if (typeof rule === 'number') lv[name] = rule;
    else if (typeof rule === 'function') lv[name] = rule({ scaled: lv[name] ?? 0, preset: nature[name] ?? 0, phase });
    else lv[name] = rule[phase === 'night' ? 1 : 0];
  }
  town.also?.(mix, amb);
  if (city) cityInsects(mix, amb);
}
