// The fifty quiet things that show up at the edge of the eye and fill the watcher's notes: when, where and how each shows.
// How often one comes is configuration; the pictures are the art kit's. A find without a condition fits any.
import type { AnimalId, PhaseId, TownId, WeatherId, WeatherSeasonId } from './ids';

type FindScene = 'station' | 'town' | 'ride';
export type FindCategory = 'bird' | 'critter' | 'bug' | 'thing' | 'yokai';
export type NotesPage = 'spring' | 'summer' | 'autumn' | 'winter' | 'any';

export interface Find {
  id: string;
  cat: FindCategory;
  /** Its page in the notes. */
  g: NotesPage;
  sc: FindScene[];
  se?: WeatherSeasonId[];
  ph?: PhaseId[];
  wx?: WeatherId[];
  /** Binds only in a town scene. */
  town?: TownId[];
  pl: 'ground' | 'air' | 'perch' | 'box';
  /** Its place on a ride, where it has another one elsewhere. */
  plRide?: 'air';
  mv: 'sit' | 'hop' | 'fly' | 'flit' | 'glow' | 'glint' | 'float' | 'trace';
  /** Weight in the draw, 1 when absent. */
  w?: number;
  /** Drawn as this animal of the passers-by, with something on it. */
  act?: AnimalId;
  ov?: 'leaf' | 'towel' | 'fish';
}

type Shown = Omit<Find, 'id' | 'cat' | 'g' | 'sc' | 'pl' | 'mv'>;

const find =
  (cat: FindCategory) =>
  (id: string, g: NotesPage, sc: FindScene[], pl: Find['pl'], mv: Find['mv'], when: Shown = {}): Find => ({
    id,
    cat,
    g,
    sc,
    pl,
    mv,
    ...when,
  });
const bird = find('bird');
const critter = find('critter');
const bug = find('bug');
const thing = find('thing');
const yokai = find('yokai');

const HOME: FindScene[] = ['station'];
const TOWN: FindScene[] = ['town'];
const WALKS: FindScene[] = ['station', 'town'];
const EVERYWHERE: FindScene[] = ['station', 'town', 'ride'];
const SKY: FindScene[] = ['station', 'ride'];
const DAY: PhaseId[] = ['morning', 'day'];
const DUSK: PhaseId[] = ['evening', 'night'];
const LIGHT: PhaseId[] = ['morning', 'day', 'evening'];

const FINDS: Find[] = [
  bird('kingfisher', 'summer', WALKS, 'perch', 'sit', { se: ['spring', 'rainy', 'summer'], ph: DAY }),
  bird('tancho', 'winter', EVERYWHERE, 'ground', 'sit', {
    se: ['winter'],
    ph: DAY,
    plRide: 'air',
    w: 0.7,
    act: 'crane',
  }),
  bird('mejiro', 'spring', WALKS, 'perch', 'hop', { se: ['spring'], ph: DAY }),
  bird('sekirei', 'any', WALKS, 'ground', 'hop', { ph: LIGHT }),
  bird('kiji', 'spring', HOME, 'ground', 'sit', { se: ['spring', 'autumn'], ph: DAY, w: 0.7 }),
  bird('tsubame', 'summer', EVERYWHERE, 'air', 'fly', { se: ['spring', 'rainy', 'summer'], ph: DAY }),
  bird('uguisu', 'spring', HOME, 'perch', 'hop', { se: ['spring'], ph: ['morning'] }),
  bird('fukurou', 'any', HOME, 'perch', 'sit', { ph: ['night'] }),
  bird('aosagi', 'summer', HOME, 'ground', 'sit', {
    se: ['rainy', 'summer'],
    wx: ['rain', 'storm', 'cloudy', 'fog'],
    act: 'heron',
  }),
  bird('yamagara', 'autumn', WALKS, 'perch', 'hop', { se: ['autumn'], ph: DAY }),
  bird('akagera', 'winter', HOME, 'perch', 'sit', { se: ['winter'], ph: DAY }),
  bird('hakucho', 'winter', SKY, 'air', 'fly', { se: ['winter'], ph: LIGHT, w: 0.7 }),
  bird('umiu', 'any', TOWN, 'ground', 'sit', { ph: LIGHT, town: ['harbor', 'ine', 'enoshima', 'kamakura'] }),

  critter('okojo', 'winter', HOME, 'ground', 'hop', { se: ['winter'], w: 0.7 }),
  critter('momonga', 'any', HOME, 'perch', 'sit', { ph: ['night'], w: 0.7 }),
  critter('tanuki_leaf', 'autumn', HOME, 'ground', 'sit', {
    se: ['autumn', 'summer'],
    ph: DUSK,
    act: 'tanuki',
    ov: 'leaf',
  }),
  critter('kogitsune', 'spring', HOME, 'ground', 'sit', {
    se: ['spring', 'rainy'],
    ph: ['evening', 'morning'],
    act: 'fox',
  }),
  critter('usagi', 'winter', HOME, 'ground', 'hop', { se: ['winter', 'spring'], ph: ['morning', 'evening'] }),
  critter('risu', 'autumn', WALKS, 'ground', 'hop', { se: ['autumn'], ph: DAY }),
  critter('kojika', 'spring', TOWN, 'ground', 'sit', {
    se: ['spring', 'rainy', 'summer'],
    town: ['nara', 'miyajima_town', 'hiroshima'],
    act: 'deer',
  }),
  critter('yuzaru', 'winter', TOWN, 'ground', 'sit', {
    se: ['winter', 'autumn'],
    town: ['onsen', 'hakone'],
    act: 'monkey',
    ov: 'towel',
  }),
  critter('kamoshika', 'any', HOME, 'ground', 'sit', { ph: ['morning'], w: 0.5 }),
  critter('neko_fish', 'any', TOWN, 'ground', 'sit', {
    town: ['harbor', 'ine', 'enoshima', 'market'],
    act: 'cat',
    ov: 'fish',
  }),

  bug('asagimadara', 'autumn', EVERYWHERE, 'air', 'flit', { se: ['autumn'], ph: DAY }),
  bug('ageha', 'summer', WALKS, 'air', 'flit', { se: ['spring', 'summer'], ph: DAY }),
  bug('hotaru', 'summer', SKY, 'air', 'glow', { se: ['rainy', 'summer'], ph: ['night'] }),
  bug('kabuto', 'summer', HOME, 'ground', 'sit', { se: ['summer'], ph: DUSK }),
  bug('akatombo', 'autumn', EVERYWHERE, 'air', 'flit', { se: ['autumn'], ph: ['day', 'evening'] }),
  bug('suzumushi', 'autumn', HOME, 'ground', 'sit', { se: ['autumn'], ph: ['night'] }),

  thing('goen', 'any', WALKS, 'ground', 'glint'),
  thing('ramune', 'summer', WALKS, 'ground', 'glint', { se: ['summer', 'rainy'] }),
  thing('orizuru', 'any', EVERYWHERE, 'ground', 'glint', { plRide: 'air' }),
  thing('matsukasa', 'winter', HOME, 'ground', 'glint', { se: ['autumn', 'winter'] }),
  thing('kuri', 'autumn', WALKS, 'ground', 'glint', { se: ['autumn'] }),
  thing('kippu', 'any', HOME, 'ground', 'glint'),
  thing('omamori', 'any', TOWN, 'ground', 'glint', { town: ['kyoto', 'nara', 'kamakura', 'kurama', 'asuka'] }),
  thing('seaglass', 'summer', TOWN, 'ground', 'glint', {
    town: ['harbor', 'kamakura', 'enoshima', 'ine', 'hiroshima', 'miyajima_town'],
  }),
  thing('ehagaki', 'any', HOME, 'box', 'glint'),
  thing('icho', 'autumn', TOWN, 'ground', 'glint', { se: ['autumn'] }),
  thing('tsubaki', 'winter', WALKS, 'ground', 'glint', { se: ['winter'] }),
  thing('yukiusagi', 'winter', HOME, 'ground', 'glint', { se: ['winter'], wx: ['snow'] }),
  thing('teruteru', 'summer', HOME, 'ground', 'glint', { wx: ['rain', 'storm'] }),
  thing('kujiragumo', 'any', SKY, 'air', 'float', { ph: DAY, wx: ['clear', 'cloudy'] }),
  thing('fusen', 'any', EVERYWHERE, 'air', 'float', { ph: LIGHT }),

  yokai('kappa_print', 'summer', HOME, 'ground', 'trace', { wx: ['rain', 'storm', 'fog'] }),
  yokai('kitsunebi', 'any', SKY, 'air', 'glow', { ph: ['night'] }),
  yokai('tengu_hane', 'autumn', WALKS, 'ground', 'glint', { town: ['kurama', 'hakone', 'miyama'], w: 0.6 }),
  yokai('kodama_peek', 'spring', HOME, 'ground', 'trace', { ph: ['morning'] }),
  yokai('temari', 'any', HOME, 'ground', 'glint', { ph: ['evening'] }),
  yokai('ittan', 'any', SKY, 'air', 'fly', { ph: DUSK, w: 0.6 }),
];

export const NOTES = {
  FINDS,
  FIND: Object.fromEntries(FINDS.map((it) => [it.id, it])) as Record<string, Find>,
  GROUPS: ['spring', 'summer', 'autumn', 'winter', 'any'] as NotesPage[],
  CAT_ICON: { bird: '🐦', critter: '🐾', bug: '🦋', thing: '✨', yokai: '👣' } as Record<FindCategory, string>,
};
