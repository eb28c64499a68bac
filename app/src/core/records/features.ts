// The saved records of the features that came to the game later: weather, wards, homecoming, the robot's soul, the wider
// world, pack, tame yokai, revival, hours of play, director, finds. Types only. The rest of the save is in state.ts.
import type { JournalValues } from './journal';
import type { ById, Cost, SeasonId, SiteRecord, WeatherId } from './state';

/** Weather, typhoons, festivals and late-game spending (`state.v7`). */
export interface WeatherState {
  puddles: number;
  cover: number;
  ty: { n: ById<number>; last: number; until: number };
  tyOn: boolean;
  tyN?: number;
  cancel?: number;
  debris: number;
  branch: boolean;
  secured: number;
  upDay: number;
  giftDay: number;
  gifted?: ById<number>;
  deco: { key: string; id: string } | null;
  matsuri: ById<number>;
  spent: number;
  bodyDay: number;
  wetDay: number;
  lastW?: string[];
  scenes?: number;
  /** Trips made, those of them with a stop on the way, and the scenes on all of them. */
  tripsN?: number;
  tripsStop?: number;
  scTrip?: number;
}

export interface DamageMark {
  id: string;
  kind: string;
  x: number;
}
export interface StationSpirit {
  id: string;
  day: number;
  x: number;
}
/** Wards and the yokai's nights (`state.v8`). */
export interface WardState {
  w: ById<SiteRecord>;
  cur: string | null;
  lastMis: number;
  mis: number;
  rep: number;
  calm: number;
  damage: DamageMark[];
  spirits: StationSpirit[];
  run: { blk: number; days: number[] } | null;
  runs: number;
  runOk: number;
  force: number | null;
  sAcc: number;
  mendDay: number;
  vary?: string | null;
  visitDay?: number;
}

export type BoardRowKind = 'dep' | 'arr' | 'local' | 'visit' | 'wx' | 'merchant' | 'fest' | 'd100' | 'ch2' | 'last';
type BoardRowNote = 'pax' | 'cargo' | 'visitor' | 'weather' | 'special';

/** A row of the day's departure board. It keeps text keys, so that the board follows a change of language. */
export interface BoardRow {
  /** Game hour, 5..29. */
  h: number;
  time: string;
  /** A place, or the weather of a weather row. */
  to: string;
  note: BoardRowNote;
  kind: BoardRowKind;
  /** Which of the day's trips it tells of, from 0. */
  i?: number;
  icon: string;
  k: string;
  v: JournalValues | null;
  approx?: boolean;
  done: boolean;
  /** He left for another place than planned. */
  chg?: 1;
}
/** His plan for tomorrow, written in the evening; without a place he stays at home. */
export interface EveningNote {
  day: number;
  want: string | null;
  from: number;
}
export interface DayBoard {
  day: number;
  rows: BoardRow[];
  note: EveningNote | null;
}
export interface RareEvent {
  id: string;
  /** Game minutes of its beginning and its end. */
  g0: number;
  g1: number;
  /** What the merchant has on his cart, and what the robot bought of it. */
  stock?: string[];
  bought?: string[];
  yokai?: string;
}
/** `focus`: for a session with the focus timer. */
interface KeptGift {
  k: 'postcard' | 'photo' | 'souv';
  id: string | number;
  town?: string;
  d: number;
  at: number;
  focus?: 1;
}
interface RareState {
  seen: ById<number>;
  mDay: number;
  mH?: number;
  fNext: number;
  cur: RareEvent | null;
}
/** Coming back: board, notes, gifts, keepsakes, rare events, day one hundred, the branch line (`state.v11`). */
export interface ReturnState {
  board: DayBoard | null;
  note: EveningNote | null;
  gifts: KeptGift[];
  cards: ById<number>;
  auto: ById<number>;
  stamps: ById<{ d: number; s: Partial<Record<SeasonId, number>> }>;
  ekiben: ById<number>;
  souv: ById<number>;
  finds: ById<number>;
  findDay: number;
  decor: ById<number>;
  towns: ById<number>;
  recent: { id: string; g: number }[];
  rare: RareState;
  famous: { id: string; stage: number; day: number } | null;
  /** The hundredth day: its festival, the letter, and after. */
  d100: { day: number; st: 'fest' | 'letter' | 'done' } | null;
  /** The second chapter: the branch line up to the next halt. */
  ch2: { st: 'build' | 'done'; p: number; paid: Cost; day: number; done?: number } | null;
  greet: {
    g: { b: string; style: string; tod: string; phrase: boolean; k: string };
    at: number;
    ms: number;
  } | null;
  /** Places seen before there was a stamp book have their stamps. */
  mig11?: number;
}

export interface Quest {
  id: string;
  kind: string;
  town: string;
  tv: number;
  st: 'board' | 'act' | 'done' | 'drop' | 'exp';
  made: number;
  until: number;
  step: number;
  need: number;
  pid?: string;
  g?: string;
  f?: string;
  vq?: number;
  to?: string;
  m?: string;
  n?: number;
  spot?: string;
  took?: number;
  dd?: number;
  got?: QuestGains;
}
/** What a finished quest brought: coins `c`, a train upgrade's id `up`, and materials by id. */
export interface QuestGains {
  c: number;
  up?: string;
  [material: string]: number | string | undefined;
}
export interface QuestHistory {
  id: string;
  kind: string;
  town: string;
  t: string;
  d: number;
  r: 'done' | 'drop' | 'exp';
}
export interface QuestState {
  act: Quest[];
  hist: QuestHistory[];
  boards: ById<{ day: number; list: Quest[] }>;
  n: number;
  st: { taken: number; done: number; drop: number; exp: number; days: ById<number>; c?: number };
}
export interface Soul {
  thing: string;
  place: string;
  food: string;
  habits: string[];
  born: number;
  seed: number;
}
/** What is noted of a day until its diary page is written: lists of what happened several times, the last one, or how often. */
export interface DayFacts {
  trip?: string[];
  pax?: string[];
  quest?: string[];
  newTown?: string;
  story?: string;
  build?: string;
  harvest?: string;
  res?: string;
  rare?: string;
  fest?: string;
  vilFirst?: string;
  vilNew?: string;
  arc?: string;
  season?: string;
  qdrop?: number;
  storm?: number;
  tunnel?: number;
  tea?: number;
  sunset?: number;
  patrol?: number;
  player?: number;
  /** Minutes away. */
  playerMiss?: number;
  rain?: number;
  snow?: number;
  cat?: number;
  night?: number;
  photo?: number;
  grow?: number;
}
/** A page of the robot's diary: text keys and their values, so that it reads in whatever language comes later. */
export interface DiaryPage {
  d: number;
  wx: WeatherId;
  se: SeasonId;
  mood: number;
  /** How grown up he was. */
  st: number;
  e: { k: string; v: JournalValues | null }[];
}
export interface GardenBed {
  crop: string | null;
  /** Game days: planted, last watered. */
  d0: number;
  wd: number;
  /** A day of growth won by watering. */
  bonus: number;
}
/** The running week's counters. */
export interface WeekCounts {
  from: number;
  trips: number;
  towns: ById<number>;
  pax: number;
  quests: number;
  harvest: number;
  built: string[];
  photos: number;
  nights: number;
  tea: number;
  sunsets: number;
}
/** A closed week, with what station, train and robot had come to. */
export interface WeekCard extends WeekCounts {
  n: number;
  to: number;
  st: number;
  tier: number;
  lvl: number;
}
interface DayCount {
  d: number;
  n: number;
}
/** The robot's soul, diary, chores and quests (`state.v12`). */
export interface SoulState {
  soul: Soul | null;
  diary: DiaryPage[];
  log: { d: number; f: DayFacts };
  rit: ById<number>;
  q: QuestState;
  beds: GardenBed[];
  pantry: { veg: number; tea: number };
  craft: DayCount;
  fed: DayCount;
  wk: WeekCounts | null;
  weeks: WeekCard[];
  miss: number;
  mile: ById<number>;
  shared: Record<string, unknown>;
  laundryD?: number;
  grow?: number;
  joy?: number;
}

export interface StoryArc {
  ep: number;
  st: 'off' | 'on' | 'done';
  next: number;
  picks: number[];
  last: number;
  done: number;
}
/** Settlements, radio waves, liveries, story arcs and holidays (`state.v13`). */
export interface WorldState {
  vil: ById<{ open: number; n: number }>;
  radio: { on: string[] | null; got: ById<number> };
  liv: { own: string[]; cur: string | null; last: string | null };
  arcs: ById<StoryArc>;
  arcDay: number;
  arcN: number;
  fest: ById<string>;
  festDone: number;
  gifts: string[];
  refit: ById<number>;
  carMood: number;
  festR?: ById<string>;
  festDay?: number;
}

/** A thing in the robot's pack; the pack is `state.inv`. */
export interface InvItem {
  id: string;
  n: number;
  src: string;
  home: string | null;
  d: number;
}
/** A thing on the robot's own stall. It has left the pack; unsold it goes back. */
export interface StallItem {
  id: string;
  src: string;
  home: string | null;
  /** Its price here, and that as a share of its base price. */
  p: number;
  r: number;
  /** It finds a buyer. */
  ok: boolean;
  paid?: boolean;
  /** Somebody has dealt for it. */
  seen?: boolean;
}
/** His stall on one visit to a town; kept with the visit. */
export interface StallPlan {
  town: string;
  items: StallItem[];
  coins: number;
  sold: string[];
  done?: boolean;
}

/** The pack's size and counters (`state.v14`). */
export interface PackState {
  pack: { lv: number };
  st: { got: number; sold: number; coins: number; lost: number; src: ById<number> };
  day: { d: number; n: number; full: number };
}

export interface YokaiFriend {
  key: string;
  id: string;
  name: string;
  bond: number;
  home: 'lantern' | 'station';
  skill: string;
  day: number;
  gt: number;
  tame: number;
  need: number;
  out: number | null;
  dec: number;
  decT: number;
  why: 'run' | 'gold' | 'ask';
}
export interface YokaiDecor {
  id: string;
  x: number;
  z: number;
  by: string;
  key: string;
  day: number;
}
/** Totals of the tame yokai (`state.v16y`). */
export interface YokaiState {
  n: number;
  freed: number;
  kinds: ById<number>;
  decor: YokaiDecor[];
  autoDay: number;
  uid: number;
  tend: { day: number; n: number };
  acc: ById<number>;
  coins: number;
}

/** When the maker's note was shown (`state.v16w`). */
export interface MakerNoteState {
  act: number;
  since: number;
  n: number;
  last: number;
  res: string | null;
}

/** Hours of play and the places they opened (`state.v20`). */
export interface PlayHoursState {
  act: number;
  open: ById<number>;
  last: number | null;
  trip: number;
  mig: number;
  /** The season and the day from which the game year counts. */
  y0: number;
  d0: number;
}

/** The station's revival (`state.rev21`). */
export interface RevivalState {
  st: number;
  d: ById<number>;
  wx: ById<string>;
}

interface VariantBag {
  n: number;
  q: number[];
  l: number;
}
/** No-repeat bags and the director's counters (`state.dir20`). */
export interface DirectorState {
  bags: ById<VariantBag>;
  /** By pool: 1 for each id shown in this round, and under `_l` the last one. */
  seen: ById<Record<string, number | string>>;
  n: { big: number; quiet: number; beat?: number; town?: number };
  bt?: number;
  qt?: number;
}

/** The cosy late game (`state.cosy`). */
export interface CosyState {
  own: ById<number>;
  gift: number;
  fest: number;
  n: number;
  spent: number;
}

/** Finds, letters, sets and small buys (`state.f22`). */
interface FindNote {
  /** The day of the first one, and how many there were. */
  d: number;
  n: number;
  sc: string;
  town: string | null;
  se: string;
  h: number;
  wx: string;
}
/** How a letter has come so far. */
interface LetterArrivals {
  /** The days of the first and the last arrival, and how often it came. */
  d: number;
  d2: number;
  n: number;
  /** The round of the letter pool in which it came last. */
  r: number;
  read: 0 | 1;
}
/** On its way: due at so many seconds of play, or on the day after. */
interface QueuedLetter {
  s: string;
  due: number;
  day: number;
}
/** In the post box; `w` and `tw` count the seconds in which it might have been fetched, or brought to him in a town. */
export interface PostedLetter {
  id: string;
  s: string;
  d: number;
  w: number;
  tw: number;
}
export interface FindsState {
  /** Seconds until the next find. */
  t?: number;
  seen: ById<FindNote>;
  mq: QueuedLetter[];
  box?: PostedLetter | null;
  /** Seconds of play when the last letter was posted or taken. */
  lt?: number;
  round?: number;
  letters: ById<LetterArrivals>;
  met: ById<number>;
  shop: { own: ById<number>; t: number | null; feed: number; bloom: number; n: number; spent: number; pt?: number };
  coll: ById<number>;
  seasons: ById<number>;
  tamed: ById<number>;
  n: { shown: number; got: number; miss: number; mail: number };
}
