// What a card is told. Every field may be missing; each card names those that it prints.
import type { RigParams, WearChoice } from '../../robot/params';
import type { CardLabels } from './labels';

/** The robot's look, as his rig takes it. */
export interface CardRobot extends Pick<RigParams, 'parts' | 'colors' | 'paint' | 'mood' | 'rust' | 'eyes' | 'expr'> {
  wear?: WearChoice | null;
  emote?: RigParams['emote'] | string;
}

export interface Stop {
  id: string;
  name?: string | null;
  days?: number | null;
}

export interface Stat {
  label: string;
  value: string | number;
}

export interface Trait {
  /** The labels at the left and the right end. */
  l: string;
  r: string;
  /** From −1, left, to 1, right. */
  v?: number | null;
}

/** A picture itself, or a record that holds one or names the place whose postcard stands for it. */
export type CardPhoto =
  | CanvasImageSource
  | {
      img?: CanvasImageSource | null;
      canvas?: CanvasImageSource | null;
      city?: string | null;
      id?: string | null;
      caption?: string | null;
      cap?: string | null;
    };

export interface Piece {
  id: string;
  got?: unknown;
  season?: string | null;
  name?: string | null;
}

type Counter = 'trips' | 'pax' | 'km' | 'coins' | 'stamps' | 'quests';

export interface CardData extends Partial<Record<Counter, number | null>> {
  /** "square" or "sq"; anything else gives the wide card. */
  format?: string | null;
  square?: boolean | null;
  /** The language of the labels; else the interface's. */
  lang?: string | null;
  /** Replaces labels one by one. */
  labels?: Partial<CardLabels> | null;

  name?: string | null;
  robotName?: string | null;
  day?: number | null;
  days?: number | null;
  date?: string | null;
  dateText?: string | null;
  id?: string | null;
  season?: string | null;
  title?: string | null;
  text?: string | null;

  robot?: CardRobot | null;
  /** How he stands; each wins over the same field of `robot`. */
  emote?: CardRobot['emote'] | null;
  anim?: string | null;
  t?: number | null;
  eyes?: CardRobot['eyes'];
  expr?: string | null;
  holding?: string | null;

  // the passport
  serial?: string | null;
  sky?: readonly [top: string, bottom: string] | null;
  partsText?: string | readonly string[] | null;
  partNames?: Readonly<Record<string, string | undefined>> | null;
  parts?: Readonly<Record<string, string | null | undefined>> | null;
  traits?: readonly Trait[] | null;
  axes?: Partial<Record<'kind' | 'brave' | 'dream', number | null>> | null;
  habits?: readonly string[] | null;
  likes?: string | readonly string[] | null;
  fears?: string | readonly string[] | null;
  path?: readonly Stop[] | null;
  rarity?: number | string | null;

  // the week
  week?: number | null;
  dates?: string | null;
  dateShort?: string | null;
  /** The week's pictures; a number where it counts them. */
  photos?: readonly CardPhoto[] | number | null;
  captions?: readonly (string | null | undefined)[] | null;
  route?: readonly Stop[] | null;
  stats?: readonly Stat[] | null;
  line?: string | null;

  // the diary and the note
  lines?: readonly string[] | null;
  weather?: string | null;
  city?: string | null;

  // the collection
  what?: string | null;
  tab?: string | null;
  set?: string | null;
  items?: readonly Piece[] | null;
  ids?: readonly string[] | null;
  got?: readonly string[] | Readonly<Record<string, unknown>> | null;
  count?: number | null;
  total?: number | null;

  // rare encounters and the hundredth day
  odds?: number | null;
  photo?: CardPhoto | null;
  img?: CardPhoto | null;
  letter?: string | null;

  // nights and their guests
  score?: number | null;
  combo?: number | null;
  perfect?: number | null;
  great?: number | null;
  miss?: number | null;
  rank?: string | null;
  yokai?: readonly string[] | string | null;
  who?: string | null;
  skillText?: string | null;
  bond?: number | null;
  home?: string | null;
  phrase?: string | null;
  gardenPattern?: string | null;
}
