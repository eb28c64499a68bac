// What the world sounds like, hour by hour and place by place.
import { expect, it } from 'vitest';
import { SoundEngine } from '../../engine/engine';
import { FakeContext } from '../../fake-context';
import type { SceneSound } from '../types';
import { computeMix } from '.';

/**
 * One engine serves all rows, only for the scene it starts with. Rows rely on those defaults, such
 * as the station, autumn, clear weather and the market. Sharing it is possible because heard
 * copies the scene and computeMix only reads it.
 */
const { amb } = new SoundEngine(new FakeContext() as unknown as BaseAudioContext);
/**
 * Levels and filter values are laid into one object, so that a row can name either kind; no layer
 * has the name of a filter. The scene is spread last, so a row's own phase replaces 'day'.
 */
const heard = (scene: Partial<SceneSound>) => {
  const { lv, ...filters } = computeMix({ ...amb, phase: 'day', ...scene });
  return { ...lv, ...filters };
};

// Only the levels are empty here; the filters still get their open defaults.
it('is silent without a time of the day', () => {
  expect(computeMix({ ...amb, phase: null }).lv).toEqual({});
});

/**
 * The speed of 60 gives s = 0.75 in trainItself, on which the rumble of 0.8125 * 1.1 rests.
 */
const ride = { place: 'ride', speed: 60 } as const;
const winter = { season: 'winter' } as const;

// Where several steps touch one level, the number is their product. Tonbi in Kamakura is 1.2 from
// the town, * 0.4 for the rainy season, * 0.03 for heavy rain = 0.0144. Crickets in rainy Tokyo
// are 1 * 0.3 * 0.45 = 0.135. The harbour's wind is 0.8 * 1.3 = 1.04, because its rule starts from
// the preset and not from the scaled 0.32. Undefined means that no step ever set the layer, 0 that
// one silenced it.
it.each<[string, Partial<SceneSound>, object]>([
  ['nights are nights at any hour', { place: 'night' }, { stream: 1, owl: 1, crickets: 1, minmin: undefined }],
  ['fields', { place: 'fields', phase: 'evening' }, { stream: 0.25, frogs: 0.96, wind: 0.65, furin: 0 }],
  ['no cicada sings in the snow-free winter either', winter, { minmin: 0, minminBed: 0, frogs: 0, sparrows: 0.35 }],
  ['crickets of a spring night', { season: 'spring', phase: 'night' }, { crickets: 1, suzumushi: 1 }],
  ['none in a city', { place: 'town', town: 'nara', season: 'spring', phase: 'night' }, { crickets: 0, suzumushi: 0 }],
  ['cicadas at the station until autumn', { season: 'autumn', phase: 'evening' }, { minmin: 0.2, higurashi: 1 }],
  ['market by night', { place: 'town', phase: 'night' }, { crowd: 0.25, handbell: 0, bikeBell: 0, farTrain: 0 }],
  ['market in the morning', { place: 'town', phase: 'morning' }, { talk: 0.7, bikeBell: 0.42, furin: 0.1375 }],
  ['harbour', { place: 'town', town: 'harbor' }, { sea: 1, gulls: 1, wind: 1.04, furin: 0, sparrows: 0.14 }],
  ['onsen', { place: 'town', town: 'onsen' }, { onsen: 1, steam: 1, furin: 1.2, babble: 0.3 }],
  [
    'Tokyo by night',
    { place: 'town', town: 'tokyo', phase: 'night' },
    { piyo: 0, announce: 0.4, commuter: 0.5, crows: 0.8, furin: 0 },
  ],
  [
    'Osaka in the morning',
    { place: 'town', town: 'osaka', phase: 'morning' },
    { crowd: 0.6, barker: 0.6, grill: 0.6, bikeBell: 0.6, talk: 0.6 },
  ],
  ['Nara by day', { place: 'town', town: 'nara' }, { sparrows: 0.7, uguisu: 0.5, deer: 1 }],
  [
    'Kamakura in the rainy season',
    { place: 'town', town: 'kamakura', season: 'rainy', weather: 'heavy_rain' },
    { drizzle: 1, drips: 1.3, tonbi: 0.0144 },
  ],
  [
    'Kamakura in the rain itself',
    { place: 'town', town: 'kamakura', season: 'rainy', weather: 'rain' },
    { drizzle: undefined },
  ],
  [
    'cicadas of a city in summer',
    { place: 'town', town: 'kyoto', season: 'summer' },
    { minmin: 0.4, crickets: undefined },
  ],
  [
    'only the evening ones in autumn',
    { place: 'town', town: 'kyoto', season: 'autumn', phase: 'evening' },
    { minmin: 0, higurashi: 0.16, crickets: 0.36 },
  ],
  [
    'Kanazawa under snow',
    { place: 'town', town: 'kanazawa', ...winter, weather: 'snow' },
    { placeLP: 2200, natLP: 1600, natG: 0.49, snowFx: 0.8, snowFall: 1, suikin: 0.6 },
  ],
  [
    'in the standing car',
    { place: 'car', speed: 3 },
    { rumble: 0.09 * 1.1, rails: undefined, creak: 0.4, cups: 0.2, seats: 0.5, trainLP: 750 },
  ],
  ['a train of no known generation is a second', { ...ride, tier: 0 }, { rumble: 0.8125 * 1.1 }],
  [
    'an old, worn train in a curve',
    { ...ride, tier: 1, scratches: 1, curve: 1 },
    { squeal: 2, motor: undefined, rails: 1, rooster: 0.2, fieldWork: 1 },
  ],
  ['the newest train, inside', { ...ride, tier: 5, inside: true }, { motor: 0.6, rails: 0.7, natLP: 1100 }],
  [
    'a tunnel',
    { ...ride, speed: 80, tier: 5, tunnel: true },
    { tunHum: 1, railWind: 1.6, rumble: 1.2, trainLP: 1920, natG: 0.05 },
  ],
  ['rain', { weather: 'rain', wx: { rainRate: 1 } }, { rain: 1.15, drips: 1, thunder: 1, heavyRain: undefined }],
  [
    'Tokyo by night in rain',
    { place: 'town', town: 'tokyo', phase: 'night', weather: 'rain' },
    { crickets: 0.135, babble: 0.25, talk: 0.16, commuter: 0.5, frogs: 0.384 },
  ],
  ['heavy rain', { weather: 'heavy_rain', wx: { rainRate: 1 } }, { rain: 0.9775, heavyRain: 1.2, furin: 0 }],
  [
    'typhoon',
    { weather: 'typhoon' },
    { gale: 0.9175, rattle: 1.11, wind: 0, minmin: 0, frogs: 0, thunder: 0.4, wxCreak: 1 },
  ],
  ['typhoon on the train', { ...ride, weather: 'typhoon' }, { rattle: 0.725, wxCreak: 0, wxLP: 3000, wxG: 0.6 }],
  ['rain over a tunnel', { ...ride, weather: 'rain', tunnel: true }, { wxG: 0.05, fieldWork: 0, drips: 0 }],
  ['fog', { weather: 'fog' }, { natLP: 1600, natG: 0.75, wind: 0.48 }],
])('%s', (_, scene, expected) => {
  const mix = heard(scene);
  // Only the names in the row are compared, so a row says nothing about the other layers.
  for (const [name, value] of Object.entries(expected)) {
    const is = mix[name as keyof typeof mix];
    // toBeUndefined keeps a layer that was never set apart from one at 0. By default toBeCloseTo
    // accepts a difference below 0.005.
    if (value === undefined) expect(is, name).toBeUndefined();
    else expect(is, name).toBeCloseTo(value);
  }
});
