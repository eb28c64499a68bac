// The view record: all that drawing and interface see of the running game, built once a frame. Types only; readers treat
// everything as read-only except `train.dxs` and `hintGlow`. How it is filled is the game module's matter.
import type {
  BoardRow,
  BodyColors,
  DamageMark,
  DecorItem,
  GardenStone,
  PartSlot,
  Phase,
  Point,
  Repairs,
  RideEvent,
  RideSegment,
  SceneId,
  SeasonId,
  StationSpirit,
  TripGoal,
  Wear,
  WeatherId,
  YokaiDecor,
} from './state';

export type ViewScene = SceneId | 'night' | 'car';

export interface Camera {
  zoom: number;
  follow: string;
  x: number | null;
}

/** What someone works on, walks to or looks at. */
export interface Target {
  kind: string;
  id?: string | number | null;
  x: number;
  z?: number;
  car?: number;
  key?: string | number;
}
export interface Gaze {
  kind: string;
  x: number;
  y: number | null;
}

/** His step at a building site. */
export interface SiteJob {
  site: string;
  kind: string;
  step: string;
  item?: string | null;
  phase?: string;
  x: number;
  high: number;
  climb?: boolean;
  walk?: boolean;
  t: number;
  i?: number;
  n?: number;
  twice?: boolean;
  to?: number;
  /** Seconds since the last stroke that could be heard, and between two of them: hand and sound meet by these. */
  struck?: number | null;
  every?: number | null;
}
export interface PackView {
  items: string[];
  n: number;
  cap: number;
  full: number;
  lv: number;
  kind?: string;
}
export interface Eyes {
  shape?: string;
  lid?: number;
  pupil?: Point;
  glow?: number;
}

/** The robot's live body. */
export interface RobotBody {
  x: number;
  /** The line of his feet. */
  y: number;
  /** Depth: 0 the platform's edge, 1 at the houses. */
  z: number;
  tz: number;
  dir: number;
  anim: string;
  mood: number;
  arms: string;
  legs: string;
  rust: number;
  talk: string | null;
  talkT: number;
  mode: 'idle' | 'walk' | 'work' | 'react';
  timer: number;
  tx: number;
  after: string | null;
  paint: string;
  scarf: boolean;
  target: Target | null;
  tgtId: number | null;
  holding: string | null;
  parts: Record<PartSlot, string> | null;
  colors: BodyColors | null;
  colorsV: number;

  wear?: Partial<Wear>;
  look?: Gaze | null;
  ent?: number;
  entOut?: boolean;
  a2n?: number;
  a2T?: number;
  a2k?: string | null;
  a2w?: number;
  job?: SiteJob | null;
  hy?: number;
  pack?: PackView | null;
  gift?: { k: string; [more: string]: unknown } | null;
  emote?: { id: string; t: number; f?: number } | null;
  thought?: ThoughtView | null;
  eyes?: Eyes | null;
  /** Another number with every tap that strokes him, so that each of them shows. */
  cue?: number;
  // Set by drawing on its own copies.
  scale?: number;
  name?: string;
  cab?: boolean;
  seat?: boolean;
  wy?: number;
}
export interface ThoughtView {
  key?: string;
  text?: string;
  vars?: Record<string, unknown> | null;
  [more: string]: unknown;
}

/** A passenger on the platform. */
export interface Passenger {
  id: string;
  x: number;
  y: number;
  z: number;
  tz: number;
  tx: number;
  dir: number;
  anim: string;
  state: 'arrive' | 'wait' | 'talk' | 'bow' | 'leave';
  timer: number;
  scene: string;
  ent: number;
  waveT?: number;
  g20?: boolean;
  brd?: number | null;
  ent22?: boolean;
  look?: unknown;
  sid?: string;
  seat?: boolean;
  al?: number;
  wy?: number;
}

/** The one train on the station's rails. */
export interface StationTrain {
  kind: 'own' | 'local' | 'yokai';
  /** Its left end. */
  x: number;
  doors: number;
  state: 'in' | 'stop' | 'close' | 'out' | 'park' | 'pass';
  timer: number;
  carry: string[];
  spawned: number;
  mode?: 'arrive' | 'depart' | 'depot' | 'park' | 'away';
  boarded?: boolean;
  bellT?: number | null;
  v?: number;
  /** Doors of its cars in game coordinates, written by drawing. */
  dxs?: number[];
  in22?: { id: string; x: number }[];
}

export interface Pickup {
  id: number;
  kind: 'herb' | 'wood' | 'stone' | 'part' | 'firefly';
  x: number;
  y: number;
}

export interface AnimalView {
  id: string;
  key: number;
  x: number;
  y: number | null;
  z: number | null;
  d: number | null;
  anim: string;
  dir: number;
  perch: string | null;
  hornAt: number;
}

export interface LiveWeather {
  wind: number;
  flash: number;
  rainRate: number;
  snowRate: number;
  puddles: number;
  cover: number;
}

export interface TrainState {
  condition: number;
  clean: number;
  paint: string;
  lamps: boolean;
  flowers: boolean;
  cars: string[];
  moving: boolean;
  comfort: number;
  tier: number;
  vines: number;
  scratches: number;
  dents: number;
  interiorLight: number;
  upgrades: string[];
  pax: number | null;
  livery: string | null;
  liveryColors: Record<string, string> | null;
}

export interface Crossing {
  state: 'approach' | 'closed' | 'passing' | 'open';
  dist: number;
  x: number | null;
  d?: number;
  gate?: number;
  v?: number;
  eta?: number;
}
export interface RideView {
  from: string;
  to: string;
  progress: number;
  stopped: boolean;
  town: string;
  region: string;
  stop: string | null;
  crossing: Crossing | null;
  d: number;
  stopT?: number;
  anch?: { br: number | null; tn: number | null } | null;
  scenery?: string | null;
  segs?: RideSegment[] | null;
  events?: RideEvent[] | null;
  scene?: RideEvent | null;
  beat?: unknown;
  night?: boolean;
  yokai?: { id: string; x: number; y: number; anim: string }[];
}

export interface WalkView {
  spot: string;
  passenger: string | null;
  photo: boolean;
}

export interface WalkerView {
  id: string;
  key: string;
  look: unknown;
  x: number;
  z: number;
  dir: number;
  anim: string;
}
export interface QuestBoardView {
  town: string;
  quests: {
    id: string;
    kind: string;
    icon: string;
    giver: string;
    title: string;
    taken: boolean;
    done: boolean;
    step: number;
    need: number;
    here: boolean;
  }[];
  take: { id: string; t: number } | null;
}
export interface StallView {
  x: number;
  z: number;
  items: string[];
  phase: 'setup' | 'wait' | 'deal' | 'pack';
  t: number;
  customer: { key: string; look: unknown; x: number; z: number; dir: number; anim: string } | null;
  sold: number;
  coins: number;
}
export interface TownView {
  id: string;
  stalls: readonly { id: string }[] | null;
  crowd: number;
  trainEv: number;
  landmark: boolean;
  big: boolean;
  region: string;
  district: string | null;
  walkers: WalkerView[];
  board: QuestBoardView | null;
  stall: StallView | null;
  vil: string | null;
  parent: string | null;
  look: unknown;
}

export interface CarRobot {
  x: number;
  anim: string;
  dir: number;
  mood: number;
  wear: Partial<Wear>;
}
export interface CarView {
  index: number;
  kind: string;
  count: number;
  condition: number;
  clean: number;
  decor: readonly DecorItem[];
  passengers: string[];
  sel: number | null;
  moving: boolean;
  /** The car he is in; −1 when he isn't in the train. */
  robotCar: number;
  robot: CarRobot | null;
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
  bt: number;
  sub: string;
  text: string;
}

export interface BuildingView {
  id: string;
  state: 'ruin' | 'build' | 'done';
  p: number;
  x: number;
  wear: number;
  special?: boolean;
}
export interface ResidentView {
  id: string;
  look: unknown;
  x: number;
  z: number;
  anim: string;
  dir: number;
  job: string;
  hold: string | null;
}
export interface PropView {
  id: string;
  x: number;
  z: number;
  state: string;
  anim: string | null;
  dir: number;
  roof: boolean;
  beds?: { crop: string | null; stage: string; wet: boolean }[];
}
export interface SiteHelper {
  id: string;
  look: unknown;
  act: string;
  x: number;
  z: number;
  dir: number;
  anim: string;
  hold: string | null;
  resident: boolean;
  yokai?: boolean;
  key?: string;
}
export interface SiteView {
  kind: 'building' | 'ward';
  id: string;
  phase: string;
  i: number;
  p: number;
  pt: number;
  x: number;
  z: number;
  side: number;
  roof?: boolean;
  done: boolean;
  second?: boolean;
  piles: { kind: string; n: number; max: number; x: number; z: number }[];
  saw: { x: number; z: number } | null;
  cart: { x: number; z: number; kind: string; left: number; dir: number } | null;
  helpers: SiteHelper[];
}
export interface WardsView {
  level: number;
  items: { id: string; [more: string]: unknown }[];
  barrier: number;
}
export interface FestivalView {
  t: number;
  stage: boolean;
  lanterns: number;
  guests: { id: string; look: unknown; x: number; tx: number; anim: string; dir: number; t: number }[];
}
export interface StationView {
  level: number;
  cur: string | null;
  wish: string | null;
  next: string | null;
  ward: number;
  dirt: number;
  count: number;
  buildings: BuildingView[];
  residents: ResidentView[];
  props: PropView[];
  lit: boolean;
  deco?: string | null;
  debris?: number;
  secured?: boolean;
  matsuri?: FestivalView | null;
  wards?: WardsView | null;
  damage?: DamageMark[];
  spirits?: StationSpirit[];
  site: SiteView | null;
  sites: SiteView[];
  yokaiFriends: {
    id: string;
    key: string;
    name: string;
    x: number;
    z: number;
    act: string;
    anim: string;
    hold: string | null;
    dir: number;
    bond: number;
    moving: boolean;
  }[];
  yokaiLamp: {
    x: number;
    z: number;
    lit: boolean;
    tend: unknown;
    guests: { id: string; key: string; name: string; tame: number }[];
  } | null;
  yokaiDecor: YokaiDecor[];
  cosy: string[];
  fest: boolean;
  rev?: { stage: number; from: number; k: number };
  pantry?: { veg: number; tea: number };
  fest100: boolean;
  branch: { st: 'build' | 'done'; p: number } | null;
  rareDecor: string[];
  fest13?: string | null;
  gifts13?: string[];
}

export interface TripReceipt {
  town: string;
  coins: number;
  pax: number;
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
  goal: TripGoal | null;
  eta: number;
  result: TripReceipt | null;
}

export interface NightVisit {
  yokai: string[];
  t: number;
  outcome: string | null;
  mode: 'station' | 'barrier' | 'train';
  barrier: number;
}
export interface Highlight extends Point {
  r: number;
  robot?: boolean;
}
export interface HintGlow extends Point {
  t?: number;
  r?: number;
  id?: string;
}
export interface PassengerLine {
  text: string;
  who: string;
  until: number;
}
export interface BoardView {
  day: number;
  rows: BoardRow[];
  note: string | null;
  today: string | null;
  visible: boolean;
}
export interface RareView {
  id: string;
  t: number;
  who: string | null;
  look: unknown;
  yokai: string | null;
  stock: string[] | null;
}
export interface FindsView {
  find: {
    id: string;
    act: string;
    ov: unknown;
    pl: string;
    mv: unknown;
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
  own: string[];
  bloom: unknown;
  rewards: unknown;
  rx: unknown;
  feed: unknown;
}
export interface FoundThing {
  id: string;
  x: number;
  z: number;
  place: string;
  t: number;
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
/** The owned home upgrades in content order; it also answers each id with true or false. */
export type HomeView = string[] & Record<string, boolean>;

export interface GardenView {
  lines: Point[][];
  stones: GardenStone[];
  active: boolean;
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
  f22: FindsView | null;
  wx21: { id: string; t: number; k: number } | null;
  wx: LiveWeather;
  animals: AnimalView[];
  robotName: string;
  season: SeasonId;
  repairs: Repairs;
  home: HomeView;
  station: StationView | null;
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
  activity: ActivityView;
  /** The rhythm night's own view. */
  night: unknown;
  highlight: Highlight | null;
  dim: number;
  lowFx: boolean;
  board: BoardView | null;
  rare: RareView | null;
  fest13: { id: string; act: string; food: string; lit: boolean } | null;
  arc13: {
    arc: string;
    ep: number;
    who: string;
    look: unknown;
    at: string;
    pick: number;
    t: number;
    anim: string;
  } | null;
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
