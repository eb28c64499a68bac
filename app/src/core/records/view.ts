// The view record: all that drawing and interface see of the running game, built once a frame. Types only; readers treat
// everything as read-only except `train.dxs` and `hintGlow`. How it is filled is the game module's matter.
import type { MomentId } from '../../data/ids';
import type { PersonLook } from './look';
import type { BoardRow, Phase, Point, Repairs, SceneId, SeasonId, TripGoal, WeatherId } from './state';
import type { AnimalView, FoundThing, Passenger, Pickup, RobotBody } from './view-figures';
import type { CarView, RideView, StationTrain, TownView, TrainState, WalkView } from './view-journey';
import type { NightView } from './view-night';
import type { GardenView, HomeView, StationView } from './view-station';

export type * from './view-figures';
export type * from './view-journey';
export type * from './view-night';
export type * from './view-station';

export type ViewScene = SceneId | 'night' | 'car';

export interface Camera {
  /** The player's step. */
  zoom: number;
  /** The `robot`, his `train`, or with `none` the fixed column `x`. */
  follow: string;
  x: number | null;
}

export interface LiveWeather {
  wind: number;
  flash: number;
  rainRate: number;
  snowRate: number;
  puddles: number;
  cover: number;
  /** The sun shines on while it rains. */
  sun?: boolean;
}

export interface CutView {
  id: string;
  shot: number;
  shots: number;
  /** Progress through the current shot, 0..1. */
  t: number;
  beat: number | null;
  beats: number;
  dark: number;
  /** How much of its time the line has had, 0 to 1. */
  bt: number;
  sub: string;
  text: string;
}

export interface TripReceipt {
  town: string;
  coins: number;
  pax: number;
  /** What he bought in the town. */
  buys: string[];
  goal: TripGoal | null;
  for: { kind: 'build'; id: string; have: number; need: number; building: boolean } | null;
  /** Seconds it stays shown. */
  t: number;
}

export interface ActivityView {
  id: string;
  label: string;
  progress: number;
  icon: string;
  /** What the trip is expected to bring. */
  goal: TripGoal | null;
  /** What the last trip has brought, while that is shown. */
  result: TripReceipt | null;
  eta: number;
}

export interface NightVisit {
  yokai: string[];
  t: number;
  outcome: string | null;
  mode: 'station' | 'barrier' | 'train';
  /** What protects the station, or the train. */
  barrier: number;
}

export interface Highlight extends Point {
  r: number;
  /** It means the robot, wherever he is drawn: all of him, or only his head. */
  robot?: 'whole' | 'head';
}

/** The light around what has just shown up for the first time; `id` names the thing if an arrow is to point at it. */
export interface HintGlow extends Point {
  t?: number;
  r?: number;
  id?: string;
}

export interface PassengerLine {
  text: string;
  who: string;
  from: number;
  until: number;
}

export interface BoardViewRow extends Pick<BoardRow, 'time' | 'to' | 'note' | 'icon' | 'done' | 'kind'> {
  text: string;
  approx: boolean;
  changed: boolean;
}
/** The day's departure board; it stands on the platform while it is `visible`. */
export interface BoardView {
  day: number;
  rows: BoardViewRow[];
  note: string | null;
  today: string | null;
  visible: boolean;
}

/** What comes next today, for a glance. */
export interface TodayLine extends Pick<BoardRow, 'note'> {
  icon: string;
  time: string;
  text: string;
}

export interface RareView {
  id: string;
  t: number;
  /** The famous passenger's id. */
  who: string | null;
  look: PersonLook;
  yokai: string | null;
  stock: string[] | null;
}

/** Today's holiday at the station; `lit` from five in the afternoon. */
export interface HolidayView {
  id: string;
  /** The full window's column of its things. */
  x: number;
  act: string;
  food: string;
  lit: boolean;
}

/** Where the person of a story stands: beside the robot. */
export interface EpisodePerson {
  x: number;
  z: number;
  dir: number;
  walks: boolean;
}

/** An episode of a story that plays now, and its person. */
export interface EpisodeView {
  arc: string;
  ep: number;
  who: string;
  look: PersonLook;
  at: string;
  pick: number;
  t: number;
  anim: 'talk' | 'listen';
  /** None before the robot has come into view. */
  person: EpisodePerson | null;
}

export interface FindsView {
  find: {
    id: string;
    /** Of which kind it is. */
    cat: string;
    /** The animal as which it is drawn, and what it has with it. */
    act: string | null;
    ov: string | null;
    pl: string;
    mv: string;
    x: number;
    z: number;
    air: number;
    dir: number;
    st: 'on' | 'got' | 'gone';
    age: number;
    k: number;
    seed: number;
    isNew: boolean;
  } | null;
  mail: { x: number; flag: boolean; open: boolean } | null;
  own: readonly string[];
  bloom: boolean;
  /** Rewards of completed collections, and the place of each on the platform. */
  rewards: readonly string[];
  rx: Readonly<Record<string, number | undefined>>;
  feed: boolean;
}

/** The night watch at the station; `far` is the train that passes in the distance. */
export interface WatchView {
  on: boolean;
  occ: string | null;
  part: 'eve' | 'dawn' | null;
  stage: 'go' | 'do' | null;
  el: number;
  step: number;
  tx: number;
  /** Seconds asleep; −1 while awake. */
  sleep: number;
  /** Bit set of the lit night lanterns, their places and their depth. */
  andon: number;
  xs: readonly number[];
  az: number;
  dreamSec: number;
  dreamFade: number;
  far: { t: number; p: number; kind: 'freight' | 'yokai'; n: number; dir: number; seed: number } | null;
  seed: number;
  offer: boolean;
}

export interface View {
  t: number;
  scene: ViewScene;
  cam: Camera;
  paxSay: PassengerLine | null;
  nightAuto: NightVisit | null;
  phase: Phase;
  /** The sky's hour, 0..24. */
  hour: number;
  weather: WeatherId;
  /** Finds, letters and the post box. */
  f22: FindsView | null;
  /** A rare moment of the weather. */
  wx21: { id: MomentId; t: number; k: number } | null;
  wx: LiveWeather;
  animals: AnimalView[];
  robotName: string;
  season: SeasonId;
  repairs: Repairs;
  home: HomeView;
  station: StationView | null;
  /** The robot's night watch. */
  n20: WatchView | null;
  cut: CutView | null;
  hintGlow: HintGlow | null;
  robotFound: boolean;
  mood: number;
  robot: RobotBody | null;
  found: FoundThing[];
  passengers: Passenger[];
  pickups: Pickup[];
  garden: GardenView;
  train: StationTrain | null;
  trainState: TrainState;
  ride: RideView | null;
  walk: WalkView | null;
  town: TownView | null;
  car: CarView | null;
  /** What is in each car of the train, while the player looks into it. */
  cars: Pick<CarView, 'kind' | 'decor' | 'passengers'>[] | null;
  activity: ActivityView;
  /** The rhythm night, while one is played. */
  night: NightView | null;
  highlight: Highlight | null;
  dim: number;
  lowFx: boolean;
  board: BoardView | null;
  rare: RareView | null;
  /** Today's holiday. */
  fest13: HolidayView | null;
  /** An episode of a story. */
  arc13: EpisodeView | null;
}

/** An album photo made into a view that the renderer can draw off screen. */
export type PhotoView = Pick<
  View,
  | 't'
  | 'scene'
  | 'weather'
  | 'season'
  | 'mood'
  | 'phase'
  | 'hour'
  | 'robotName'
  | 'repairs'
  | 'robotFound'
  | 'lowFx'
  | 'dim'
  | 'highlight'
  | 'night'
  | 'car'
  | 'train'
  | 'passengers'
  | 'pickups'
  | 'garden'
  | 'activity'
  | 'trainState'
> & {
  photoMode: true;
  walk: WalkView;
  ride?: Partial<RideView>;
  town?: Partial<TownView>;
  robot: Partial<RobotBody>;
};
