// The robot's character: what he may love, his habits, rituals and fears, how common each way of speaking is, and the
// eyes that go with each emote. What he thinks is in thoughts.ts, the quests he takes in quests.ts.
import type { Range } from '../core/config';
import type { SpeechStyleId } from './ids';
import { keys } from './lookup';

const FAV_THING = [
  'tea',
  'rain',
  'trains',
  'cats',
  'stars',
  'maps',
  'bells',
  'lanterns',
  'books',
  'flowers',
  'snow',
  'postcards',
] as const;
type FavThingId = (typeof FAV_THING)[number];

/** His favourite places on the station's 0..180 axis. */
const FAV_PLACE_X = {
  bench: 80,
  platform_end: 172,
  tea_house: 66,
  garden: 34,
  roof: 100,
  depot: 154,
  shrine: 26,
  water_tower: 168,
};

const FAV_FOOD = ['onigiri', 'ramen', 'dango', 'taiyaki', 'mochi', 'oden', 'soba', 'tamagoyaki'] as const;
type FavFoodId = (typeof FAV_FOOD)[number];

const HABITS = [
  'hum_work',
  'count_trains',
  'talk_cat',
  'wipe_screen',
  'keep_tickets',
  'name_clouds',
  'bow_trains',
  'polish_bell',
] as const;
type HabitId = (typeof HABITS)[number];

export type RitualId = 'tea' | 'sunset' | 'patrol';
/** Game hours: from the first up to, not at, the second. */
const RITUALS: Record<RitualId, Range> = { tea: [6, 8.5], sunset: [17.2, 18.8], patrol: [21, 22.8] };

export type FearId = 'storm' | 'tunnel';
/** Strength of a fear: base - k × bravery / 100, held to 0..1. */
const FEARS: Record<FearId, [base: number, k: number]> = { storm: [0.45, 0.5], tunnel: [0.3, 0.55] };

/** Share of each way of speaking among all robots. */
const STYLE_P: Record<SpeechStyleId, number> = {
  calm: 0.34,
  warm: 0.22,
  bold: 0.16,
  shy: 0.12,
  gruff: 0.08,
  wise: 0.08,
};

type EyeShape = 'round' | 'happy' | 'sad' | 'sleepy' | 'star' | 'heart' | 'surprised';
export type EmoteId =
  | 'sigh'
  | 'hum'
  | 'cloudwatch'
  | 'wipe'
  | 'hug'
  | 'cry'
  | 'laugh'
  | 'tea'
  | 'sunset'
  | 'startle'
  | 'shrug'
  | 'nod'
  | 'headscratch'
  | 'dance'
  | 'yawn'
  | 'stretch'
  | 'blush'
  | 'proud'
  | 'worry'
  | 'sleepy';

const EYE: Record<EmoteId, EyeShape> = {
  sigh: 'sad',
  hum: 'happy',
  cloudwatch: 'round',
  wipe: 'round',
  hug: 'heart',
  cry: 'sad',
  laugh: 'happy',
  tea: 'happy',
  sunset: 'star',
  startle: 'surprised',
  shrug: 'round',
  nod: 'happy',
  headscratch: 'round',
  dance: 'happy',
  yawn: 'sleepy',
  stretch: 'happy',
  blush: 'heart',
  proud: 'star',
  worry: 'sad',
  sleepy: 'sleepy',
};

export const SOUL = {
  FAV_THING: FAV_THING as readonly FavThingId[],
  FAV_PLACE: keys(FAV_PLACE_X),
  FAV_PLACE_X,
  FAV_FOOD: FAV_FOOD as readonly FavFoodId[],
  HABITS: HABITS as readonly HabitId[],
  RITUALS,
  FEARS,
  STYLE_P,
  EMOTES: keys(EYE),
  EYE,
};
