// What the pictures to share are made from: the passport, a week, a page of the diary, a collection, a rare moment, the hundredth day.
import type { SeasonId } from '../../core/records/state';
import { isKey } from '../../data/lookup';
import { season } from '../clock/season';
import { type Letter100, letter100 } from '../day-hundred/letter';
import { type DiaryPageText, diaryData } from '../diary/pages';
import { type WeekCardData, weekData } from '../diary/week-card';
import { v11Album } from '../keepsakes/album';
import { COLLECTIONS } from '../keepsakes/milestones';
import { state } from '../records';
import { robotName } from '../robot/name';
import { T } from '../shared/texts';
import { dateText } from '../view/cards';
import { type Passport, passport } from './passport';

export interface CollectionCard {
  /**
   * Names the collection, such as `stamps`, not the sort of card.
   */
  kind: string;
  name: string;
  n: number;
  max: number;
  ids: string[];
  title: string;
  season: SeasonId;
  dateText: string;
}
export interface RareCard {
  id: string;
  name: string;
  text: string;
  /**
   * The day on which the card is made, not the one on which the moment was seen.
   */
  day: number;
  season: SeasonId;
}

/** The hundredth day as a card. */
export interface Day100Card extends Letter100 {
  day: number;
  season: SeasonId;
}
export type ShareCard = Passport | WeekCardData | DiaryPageText | CollectionCard | RareCard | Day100Card;

function collectionData(wanted?: string | null): CollectionCard {
  // An unknown or missing name gives the stamps. Entries without `d` count only towards `max`: 5
  // of 12 with `d` give `n` 5 and `max` 12.
  const kind = isKey(COLLECTIONS, wanted) ? wanted : 'stamps';
  const entries = COLLECTIONS[kind].entries(v11Album());
  const ids = entries.filter(({ d }) => d).map(({ id }) => id);
  return {
    kind,
    name: robotName(),
    n: ids.length,
    max: entries.length,
    ids,
    title: T(`v12.col.${kind}`),
    season: season(),
    dateText: dateText(),
  };
}

function rareCard(wanted?: string | null): RareCard | null {
  // Without a wanted id the first key in `seen` is taken; while that is empty too, there is no
  // card.
  const id = wanted || Object.keys(state.v11.rare.seen)[0];
  return id ? { id, name: robotName(), text: T(`v12.rare.${id}`), day: state.day, season: season() } : null;
}

function day100Card(): Day100Card | null {
  const { d100 } = state.v11;
  // The fields after the spread win over those of the same name in the letter. The day is the
  // stored one, the season that of now.
  return d100 && { ...letter100(), name: robotName(), day: d100.day, season: season() };
}

const text = (arg: unknown) => (typeof arg === 'string' ? arg : null);

/**
 * A missing number becomes 0, which for `week` is the first entry of the list. For `collection`
 * and `rare` anything but a string counts as no wish, so their defaults apply. A kind that isn't
 * listed here comes out of `v12Card` as null.
 */
const CARD = new Map<string, (arg: unknown) => ShareCard | null>([
  ['passport', passport],
  ['week', (arg) => weekData(state.v12.weeks[Number(arg ?? 0)])],
  ['diary', (arg) => diaryData(Number(arg ?? 0))],
  ['collection', (arg) => collectionData(text(arg))],
  ['rare', (arg) => rareCard(text(arg))],
  ['day100', day100Card],
]);

/** The data of a card of this kind. */
export const v12Card = (kind: string, arg?: unknown): ShareCard | null => CARD.get(kind)?.(arg) ?? null;
