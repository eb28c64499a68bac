// The fifty quiet things that show up at the edge of the eye and fill the watcher's notes: when, where and how each shows.
// How often one comes is configuration; the pictures are the art kit's. A find without a condition fits any.
import type { AnimalId, FindId, PhaseId, TownId, WeatherId, WeatherSeasonId } from './ids';
import { keys, own } from './lookup';
import { table } from './table';

type FindScene = 'station' | 'town' | 'ride';
export type FindCategory = 'bird' | 'critter' | 'bug' | 'thing' | 'yokai';
export type NotesPage = 'spring' | 'summer' | 'autumn' | 'winter' | 'any';

export interface Find {
  id: FindId;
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
  /** The animal of the passers-by that plays it, with something on it. */
  act?: AnimalId;
  ov?: 'leaf' | 'towel' | 'fish';
}

type Row = Omit<Find, 'id' | 'act' | 'ov'>;
type Shown = Omit<Row, 'cat' | 'g' | 'sc' | 'pl' | 'mv'>;

const find =
  (cat: FindCategory) =>
  (g: NotesPage, sc: FindScene[], pl: Find['pl'], mv: Find['mv'], when: Shown = {}): Row => ({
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

/** Finds that an animal of the passers-by plays, with something on it; all others have a sprite of their own. */
const PLAYED = table<Pick<Find, 'act' | 'ov'>>()({
  tancho: { act: 'crane' },
  aosagi: { act: 'heron' },
  tanuki_leaf: { act: 'tanuki', ov: 'leaf' },
  kogitsune: { act: 'fox' },
  kojika: { act: 'deer' },
  yuzaru: { act: 'monkey', ov: 'towel' },
  neko_fish: { act: 'cat', ov: 'fish' },
});
export type PlayedFindId = keyof typeof PLAYED;

const FIND: Record<FindId, Row> = {
  kingfisher: bird('summer', WALKS, 'perch', 'sit', { se: ['spring', 'rainy', 'summer'], ph: DAY }),
  tancho: bird('winter', EVERYWHERE, 'ground', 'sit', { se: ['winter'], ph: DAY, plRide: 'air', w: 0.7 }),
  mejiro: bird('spring', WALKS, 'perch', 'hop', { se: ['spring'], ph: DAY }),
  sekirei: bird('any', WALKS, 'ground', 'hop', { ph: LIGHT }),
  kiji: bird('spring', HOME, 'ground', 'sit', { se: ['spring', 'autumn'], ph: DAY, w: 0.7 }),
  tsubame: bird('summer', EVERYWHERE, 'air', 'fly', { se: ['spring', 'rainy', 'summer'], ph: DAY }),
  uguisu: bird('spring', HOME, 'perch', 'hop', { se: ['spring'], ph: ['morning'] }),
  fukurou: bird('any', HOME, 'perch', 'sit', { ph: ['night'] }),
  aosagi: bird('summer', HOME, 'ground', 'sit', { se: ['rainy', 'summer'], wx: ['rain', 'storm', 'cloudy', 'fog'] }),
  yamagara: bird('autumn', WALKS, 'perch', 'hop', { se: ['autumn'], ph: DAY }),
  akagera: bird('winter', HOME, 'perch', 'sit', { se: ['winter'], ph: DAY }),
  hakucho: bird('winter', SKY, 'air', 'fly', { se: ['winter'], ph: LIGHT, w: 0.7 }),
  umiu: bird('any', TOWN, 'ground', 'sit', { ph: LIGHT, town: ['harbor', 'ine', 'enoshima', 'kamakura'] }),

  okojo: critter('winter', HOME, 'ground', 'hop', { se: ['winter'], w: 0.7 }),
  momonga: critter('any', HOME, 'perch', 'sit', { ph: ['night'], w: 0.7 }),
  tanuki_leaf: critter('autumn', HOME, 'ground', 'sit', { se: ['autumn', 'summer'], ph: DUSK }),
  kogitsune: critter('spring', HOME, 'ground', 'sit', { se: ['spring', 'rainy'], ph: ['evening', 'morning'] }),
  usagi: critter('winter', HOME, 'ground', 'hop', { se: ['winter', 'spring'], ph: ['morning', 'evening'] }),
  risu: critter('autumn', WALKS, 'ground', 'hop', { se: ['autumn'], ph: DAY }),
  kojika: critter('spring', TOWN, 'ground', 'sit', {
    se: ['spring', 'rainy', 'summer'],
    town: ['nara', 'miyajima_town', 'hiroshima'],
  }),
  yuzaru: critter('winter', TOWN, 'ground', 'sit', { se: ['winter', 'autumn'], town: ['onsen', 'hakone'] }),
  kamoshika: critter('any', HOME, 'ground', 'sit', { ph: ['morning'], w: 0.5 }),
  neko_fish: critter('any', TOWN, 'ground', 'sit', { town: ['harbor', 'ine', 'enoshima', 'market'] }),

  asagimadara: bug('autumn', EVERYWHERE, 'air', 'flit', { se: ['autumn'], ph: DAY }),
  ageha: bug('summer', WALKS, 'air', 'flit', { se: ['spring', 'summer'], ph: DAY }),
  hotaru: bug('summer', SKY, 'air', 'glow', { se: ['rainy', 'summer'], ph: ['night'] }),
  kabuto: bug('summer', HOME, 'ground', 'sit', { se: ['summer'], ph: DUSK }),
  akatombo: bug('autumn', EVERYWHERE, 'air', 'flit', { se: ['autumn'], ph: ['day', 'evening'] }),
  suzumushi: bug('autumn', HOME, 'ground', 'sit', { se: ['autumn'], ph: ['night'] }),

  goen: thing('any', WALKS, 'ground', 'glint'),
  ramune: thing('summer', WALKS, 'ground', 'glint', { se: ['summer', 'rainy'] }),
  orizuru: thing('any', EVERYWHERE, 'ground', 'glint', { plRide: 'air' }),
  matsukasa: thing('winter', HOME, 'ground', 'glint', { se: ['autumn', 'winter'] }),
  kuri: thing('autumn', WALKS, 'ground', 'glint', { se: ['autumn'] }),
  kippu: thing('any', HOME, 'ground', 'glint'),
  omamori: thing('any', TOWN, 'ground', 'glint', { town: ['kyoto', 'nara', 'kamakura', 'kurama', 'asuka'] }),
  seaglass: thing('summer', TOWN, 'ground', 'glint', {
    town: ['harbor', 'kamakura', 'enoshima', 'ine', 'hiroshima', 'miyajima_town'],
  }),
  ehagaki: thing('any', HOME, 'box', 'glint'),
  icho: thing('autumn', TOWN, 'ground', 'glint', { se: ['autumn'] }),
  tsubaki: thing('winter', WALKS, 'ground', 'glint', { se: ['winter'] }),
  yukiusagi: thing('winter', HOME, 'ground', 'glint', { se: ['winter'], wx: ['snow'] }),
  teruteru: thing('summer', HOME, 'ground', 'glint', { wx: ['rain', 'storm'] }),
  kujiragumo: thing('any', SKY, 'air', 'float', { ph: DAY, wx: ['clear', 'cloudy'] }),
  fusen: thing('any', EVERYWHERE, 'air', 'float', { ph: LIGHT }),

  kappa_print: yokai('summer', HOME, 'ground', 'trace', { wx: ['rain', 'storm', 'fog'] }),
  kitsunebi: yokai('any', SKY, 'air', 'glow', { ph: ['night'] }),
  tengu_hane: yokai('autumn', WALKS, 'ground', 'glint', { town: ['kurama', 'hakone', 'miyama'], w: 0.6 }),
  kodama_peek: yokai('spring', HOME, 'ground', 'trace', { ph: ['morning'] }),
  temari: yokai('any', HOME, 'ground', 'glint', { ph: ['evening'] }),
  ittan: yokai('any', SKY, 'air', 'fly', { ph: DUSK, w: 0.6 }),
};

const FINDS: Find[] = keys(FIND).map((id) => ({ id, ...FIND[id], ...own(PLAYED, id) }));

export const NOTES = {
  FINDS,
  FIND: Object.fromEntries(FINDS.map((it) => [it.id, it])) as Record<FindId, Find>,
  GROUPS: ['spring', 'summer', 'autumn', 'winter', 'any'] as NotesPage[],
  CAT_ICON: { bird: '🐦', critter: '🐾', bug: '🦋', thing: '✨', yokai: '👣' } as Record<FindCategory, string>,
};
