// The quest boards of the towns: the kinds of quest, who asks, what is collected. And what grows in the station's beds.
// Board sizes, durations and rewards are configuration.
import type { MaterialId, SpeechStyleId, WeatherSeasonId } from './ids';
import { keys } from './lookup';
import { table } from './table';

interface QuestForm {
  icon: string;
  /** The ways of speaking whose robots like it. */
  taste: SpeechStyleId[];
  /** Weight when a board posts a new one. */
  w: number;
}

const QUEST = table<QuestForm>()({
  delivery: { icon: '📦', taste: ['warm', 'calm'], w: 1 },
  find: { icon: '🔍', taste: ['bold', 'wise'], w: 1.2 },
  repair: { icon: '🔧', taste: ['gruff', 'bold'], w: 1.2 },
  help_field: { icon: '🌾', taste: ['warm', 'shy'], w: 1.1 },
  escort: { icon: '🧳', taste: ['warm', 'bold'], w: 1.2 },
  festival: { icon: '🏮', taste: ['warm', 'wise', 'bold'], w: 0.5 },
  photo: { icon: '📷', taste: ['shy', 'calm', 'wise'], w: 1.2 },
  collect: { icon: '🧺', taste: ['gruff', 'calm', 'shy'], w: 0.6 },
});
export type QuestKind = keyof typeof QUEST;

const GROWING: WeatherSeasonId[] = ['spring', 'rainy', 'summer', 'autumn'];
const ALL_YEAR: WeatherSeasonId[] = [...GROWING, 'winter'];

/** When there is such work, by place: what a settlement asks for in its own words may be over for the year. */
const QUEST_SEASONS: Record<string, Partial<Record<QuestKind, WeatherSeasonId[]>>> = {
  uji: { help_field: ['spring', 'rainy'] },
  ohara: { help_field: ['rainy', 'summer'] },
  ine: { help_field: ALL_YEAR },
  shirakawa: { help_field: ['winter'] },
  miyajima_town: { help_field: ALL_YEAR },
  asuka: { help_field: ['autumn'], photo: ['autumn'] },
};

const GIVERS = [
  'baker',
  'farmer',
  'teacher',
  'fisher',
  'monk',
  'granny',
  'kid',
  'stationmaster',
  'potter',
  'shopkeeper',
] as const;
type GiverId = (typeof GIVERS)[number];

const CROP_ICON = {
  daikon: '🥕',
  cabbage: '🥬',
  negi: '🌿',
  shiso: '🍃',
  tea: '🍵',
  tomato: '🍅',
  imo: '🍠',
  kabu: '🧅',
};
type CropId = keyof typeof CROP_ICON;

const CROPS: Record<WeatherSeasonId, CropId[]> = {
  spring: ['negi', 'kabu', 'shiso', 'tea'],
  summer: ['tomato', 'shiso', 'negi', 'tea'],
  rainy: ['shiso', 'negi', 'tea'],
  autumn: ['imo', 'daikon', 'cabbage', 'tea'],
  winter: ['daikon', 'cabbage', 'kabu'],
};

export const QUESTS = {
  QUEST,
  QUEST_KINDS: keys(QUEST),
  QUEST_SEASONS,
  /** Anywhere else: in the snow there is nothing to harvest. */
  FIELD_SEASONS: GROWING,
  /** Variants of each kind's title. */
  QUEST_TITLES: 3,
  GIVERS: GIVERS as readonly GiverId[],
  COLLECT: ['wood', 'stone', 'herb'] as MaterialId[],
  CROPS,
  CROP_ICON,
};
