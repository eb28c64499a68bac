// The saved game: the type of every field that the save holds. The save is this record as JSON, so names are the save
// format. Later features' own records are in features.ts; who creates, fills and migrates them is the game module's matter.
import type {
  CosyState,
  DirectorState,
  FindsState,
  InvItem,
  MakerNoteState,
  PackState,
  PlayHoursState,
  ReturnState,
  RevivalState,
  SoulState,
  StallPlan,
  WardState,
  WeatherState,
  WorldState,
  YokaiFriend,
  YokaiState,
} from './features';
import type { FocusState } from './focus';
import type { JournalEntry, PendingCard } from './journal';
import type { PersonLook } from './look';
import type {
  Errand,
  Invitation,
  RideBeat,
  RideEvent,
  RideSegment,
  RideStop,
  TripRecord,
  Walk,
  WalkPlan,
} from './trips';

export type * from './features';
export type * from './journal';
export type * from './trips';

/** Map from a content id to a value. Look up own keys only: ids may meet names every object has. */
export type ById<T> = Record<string, T>;

export type Cost = ById<number>;

type LanguageChoice = string | null;

export type Phase = 'morning' | 'day' | 'evening' | 'night';

export type SeasonId = 'spring' | 'rainy' | 'summer' | 'autumn' | 'winter';

export type WeatherId = 'clear' | 'cloudy' | 'rain' | 'heavy_rain' | 'storm' | 'typhoon' | 'fog' | 'snow';

export type SceneId = 'station' | 'fields' | 'ride' | 'town';

export type WearSlot = 'head' | 'neck' | 'back' | 'badge';

export type PartSlot = 'head' | 'body' | 'arms' | 'legs' | 'antenna';

export type Wear = Record<WearSlot, string | null>;

export interface Point {
  x: number;
  y: number;
}

export interface Settings {
  sound: boolean;
  volume: number;
  diff: 'easy' | 'normal' | 'hard';
  latency: number;
  assist: boolean;
  /** Real minutes a phase lasts, or `clock`: the computer's time. */
  speed: number | 'clock';
  fps: number | 'auto';
  quiet: boolean;
  notify: boolean;
  mini: boolean;
  zoom?: number;
  /** The strip has had its usual enlargement set, once. */
  zoomSet101?: number;
  battery?: boolean;
  onTop?: boolean;
  opacity?: number;
  cloud?: boolean;
  /** The player's answer to the offer to start with the computer. */
  as17?: string;
  autostart?: boolean;
}

export interface BodyColors {
  main: string;
  accent: string;
  eye: string;
}

export interface SavedRobot {
  name: string | null;
  found: boolean;
  awake: boolean;
  /** The two axes of his character, −100..100. */
  kind: number;
  brave: number;
  rust: number;
  arms: string;
  legs: string;
  own: ById<boolean>;
  paint: string;
  scarf: boolean;
  herbs: number;
  skillHerb: boolean;
  mood: number;
  energy: number;
  kick: number;
  xp: number;
  lvl: number;
  wear: Wear;
  wearOwn: string[];
  wearLock: Partial<Record<WearSlot, number>>;
  parts: Record<PartSlot, string> | null;
  partsOwn: Record<PartSlot, string[]> | null;
  partLv: ById<number>;
  colors: BodyColors | null;
  colorId: string;
  colorsV: number;
}

export interface DecorItem {
  id: string;
  slot: number;
}

export interface SavedTrain {
  cars: string[];
  condition: number;
  clean: number;
  paint: string;
  paints: string[];
  lamps: boolean;
  flowers: boolean;
  decor: DecorItem[][];
  store: string[];
  tier: number;
  vines: number;
  scratches: number;
  dents: number;
  upgrades: string[];
}

export interface Repairs {
  lantern: boolean;
  bench: boolean;
  roof: boolean;
}

/** Working data of an activity: every field any activity keeps. */
export interface ActivityData {
  // at the station, in the fields
  trainAt?: number;
  acc?: ById<number>;
  got?: ById<number>;
  part?: { slot: PartSlot; id: string } | 'eve' | 'dawn' | null;
  ward?: string;
  guests?: string[];
  // a stay in a town
  sold?: number;
  bought?: boolean;
  fished?: boolean;
  buys?: string[];
  walk?: WalkPlan | null;
  /** The robot's own stall. */
  st14?: StallPlan | null;
  tyWait?: boolean;
  // a ride
  from?: string;
  to?: string;
  pax?: string[];
  /** So many of them will pay with things. */
  inKind?: number;
  len?: number;
  /** How long the way counts for purse and wear, whatever time it takes; and the hour at which it began. */
  len0?: number;
  stops?: RideStop[];
  talked?: boolean;
  h0?: number;
  branch?: boolean;
  region?: string;
  jid?: number;
  night?: boolean;
  guest?: boolean;
  segs?: RideSegment[];
  events?: RideEvent[];
  rsUsed?: string[];
  /** Quiet moments on the way. */
  beats20?: RideBeat[];
  famous?: string | null;
  tyDelay?: boolean;
  brk?: number;
  fixed?: boolean;
  delay?: number;
  /** The ride whose last stretch has had its soft horn. */
  horn11?: number;
}

export interface Activity {
  id: string;
  /** Game minute at which it began, and its planned length in game minutes. */
  t0: number;
  dur: number;
  data: ActivityData;
  town?: string;
  guest?: boolean;
  walk?: Walk | null;
}

export interface AlbumPhoto {
  id: number;
  d: number;
  h: number;
  town: string;
  spot: string;
  scene: 'town' | 'ride';
  region: string;
  weather: WeatherId;
  season: SeasonId;
  pid: string | null;
  wear: Partial<Wear>;
  paint: string;
  tier: number;
  mood: number;
  /** His train as it looked then. Photos of older games lack it. */
  train?: { paint: string; livery: string | null; cars: string[] };
  star?: boolean;
  ms?: number;
  /** The text key of its caption, with the station's stage where it names one. */
  k21?: string;
  rev?: number;
  /** A moment of the weather; the season's print of the station; the letter that it came with. */
  wx21?: string;
  se22?: string;
  f22?: string;
  /** He gave it to the player. */
  gift?: 1;
  /** The story that it ends, and its person's look. */
  arc?: string;
  look?: PersonLook;
}

interface StoryRecord {
  n: number;
  done: number;
  last: number;
}

export interface MetRecord {
  n: number;
  first: number;
  end: string | null;
  scenes: string[];
  /** The day on which they last had their everyday talk. */
  talked?: number;
  /** The same for what they tell on the train. */
  rode?: number;
}

interface ArcRecord {
  stage?: string | null;
  due?: number;
  ended?: boolean;
}

export interface SiteRecord {
  st: 'ruin' | 'build' | 'done';
  p: number;
  t0?: number;
  d0?: number;
  due?: number;
  c?: number;
  day?: number;
  w?: number;
  ph?: number;
  pl?: ById<number>;
  dl?: number;
}

export interface Resident {
  id: string;
  job: string;
  since: number;
}

export interface Station {
  b: ById<SiteRecord>;
  cur: string | null;
  /** The second building site. */
  cur2?: string | null;
  next: string | null;
  wish: string | null;
  residents: Resident[];
  dirt: number;
  props: ById<string>;
  inc: number;
  lvl: number;
  acc: ById<number>;
  watered: number;
  waitFor?: string | null;
  waitGt?: number;
  craftDay?: number;
  litDay?: number;
  /** The lanterns that he lit tonight, a bit for each. */
  n20lit?: number;
}

/** The day's weather, drawn each morning. Hours are game hours 5..29. */
export interface WeatherPlan {
  base: WeatherId;
  r0: number;
  r1: number;
  fog: boolean;
  fogEnd: number;
  fogR: number;
  storm: boolean;
  st0: number;
  st1: number;
  ty: boolean;
  ty0: number;
  ty1: number;
  cont?: boolean;
  on?: boolean;
  off?: boolean;
  force?: WeatherId | null;
}

export type GardenPattern = 'waves' | 'circles' | 'lines' | 'chaos';

/** The record of the current day, built anew at 05:00. Fields below the blank line are added by features during the day. */
export interface Today {
  day: number;
  queue: string[];
  /** Who has come by train to talk to him, and who has done so. */
  came?: string[];
  done: string[];
  nightDone: boolean;
  gardenDone: boolean;
  pickups: number;
  pets: number;
  weather: WeatherId;
  pattern: GardenPattern | null;
  trips: number;
  /** How often the train was washed; a new day starts with false. */
  washed: boolean | number;
  fixed: boolean;
  earned: number;
  rested: number;
  bought: number;
  wplan?: WeatherPlan;
  wxj?: Partial<Record<WeatherId, boolean | number>>;

  wseen?: Partial<Record<WeatherId, boolean | number>>;
  /** Who has ridden with him today, counted at each town. */
  pax?: number;
  free?: number;
  freePid?: string | null;
  anJ?: number;
  /** Tonight's sleep in game minutes. */
  n20g?: number;
  run?: string | null;
  runLeg?: number;
  wardAct?: number;
  /** The merchant has come; the checks for a rainbow, falling stars and a golden yokai are spent. */
  m11?: number;
  rb11?: number;
  st11?: number;
  gy11?: number;
  /** The evening note is written; the festival of day one hundred has begun. */
  note11?: number;
  f100?: number;
  /** The places that the departure board plans, by the day's trips; null for trips made before it was built. */
  plan11?: (string | null)[];
  /** 1: after the last trip he thinks the rest of the plan over. */
  plan11x?: number;
  rareN?: number;
  /** Today's holiday. */
  fest13?: string;
  festN?: number;
  /** Today's trips to settlements. */
  vil13?: number;
  /** The director's weather moment has been; the night's chance of falling stars is spent. */
  wx20?: 1;
  wx21n?: 1;
}

export interface GardenStone extends Point {
  kind: number;
}

type StatName =
  | 'nights'
  | 'trips'
  | 'deeds'
  | 'sold'
  | 'earned'
  | 'bought'
  | 'breaks'
  | 'scenes'
  | 'pax'
  | 'fixes'
  | 'walks'
  | 'photos'
  | 'errands'
  | 'goods';

type CountName = 'cranes' | 'ekiben' | 'deer' | 'eggs' | 'jokes' | 'chimes' | 'omiyage' | 'kmh' | 'free';

type OnboardingStep = 'new' | 'explore' | 'find' | 'repair' | 'go' | 'done';

export interface GameState {
  v: number;
  created: number;
  lang: LanguageChoice;
  settings: Settings;
  day: number;
  /** Game minutes since 05:00 of day 1. */
  gt: number;
  lastSeen: number;
  debugOffsetH: number;
  tut: { step: number; done: boolean };
  res: Cost;
  coins: number;
  trust: number;
  rep: number;
  fireflies: number;
  robot: SavedRobot;
  train: SavedTrain;
  repairs: Repairs;
  act: Activity | null;
  goal: { id: string; wish: boolean } | null;
  wish: string | null;
  hintd: { id: string; key: string } | null;
  lastTown: string | null;
  townRep: ById<number>;
  goods: ById<number>;
  tasted: ById<number>;
  stamps: ById<number>;
  seals: ById<number>;
  photos: AlbumPhoto[];
  phid: number;
  ach: ById<number>;
  errands: Errand[];
  eid: number;
  stories: ById<StoryRecord>;
  cnt: Record<CountName, number>;
  seen: { sakura: ById<number>; momiji: ById<number>; sea: ById<number> };
  debugSeason: SeasonId | null;
  meib: ById<number>;
  friends: ById<number>;
  lastPax: string[];
  mem: { kind: number; brave: number; pass: ById<{ id: string; liked: boolean }> };
  arcs: ById<ArcRecord>;
  /** One-time markers, most of them the day they first happened. */
  flags: ById<number | boolean | undefined>;
  met: ById<MetRecord>;
  bestiary: ById<number>;
  memories: string[];
  /** Newest first. */
  journal: JournalEntry[];
  jid: number;
  /** Oldest first. */
  pending: PendingCard[];
  today: Today | null;
  lastPattern: { kind: GardenPattern; day: number } | null;
  garden: { lines: Point[][]; stones: GardenStone[] };
  stats: Record<StatName, number>;
  phrase: string;
  cStreak: number;
  notifLog: number[];
  home: ById<number | boolean>;
  invite: Invitation | null;
  visits: ById<number>;
  recent: string[];
  station: Station | null;
  ob: { step: OnboardingStep };
  ft: ById<number>;
  ftQ: { id: string; pos?: Point }[];
  habits: { t: ById<number>; spot: ById<number>; fav: number | null };
  trip: TripRecord | null;
  /** Weather, wards, coming back, soul and the wider world: each is described at its type. */
  v7: WeatherState;
  v8: WardState;
  v11: ReturnState;
  v12: SoulState;
  v13: WorldState;
  debugMonth: number | null;

  // Absent from a new game, added later.
  savedAt?: number;
  lastSeenVersion?: string;
  /** How often the game was started. */
  launch17?: number;
  /** The milestone days that have their photo. */
  ms17?: ById<number>;
  /** The version from which an older game came, by the step that took it on. */
  migratedFrom?: string;
  migratedFrom04?: string;
  migratedFrom05?: string;
  repF?: number;
  photoAuto?: number;
  goldSeen?: number;
  inv?: InvItem[];
  /** The later features' records, each described at its type. */
  v14?: PackState;
  v16y?: YokaiState;
  v16w?: MakerNoteState;
  v20?: PlayHoursState;
  rev21?: RevivalState;
  dir20?: DirectorState;
  cosy?: CosyState;
  f22?: FindsState;
  focus22?: FocusState;
  yokaiFriends?: YokaiFriend[];
  debugFest?: string | null;
  ftSeen?: ById<number>;
}
