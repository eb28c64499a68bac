// The type of the runtime record `R`: everything the game needs while it runs and never saves. Its one instance lives in
// records.ts. Fields marked optional are absent until the feature that owns them first sets them.
import type { PersonLook } from '../core/records/look';
import type { ById, JournalEntry, Phase, Point, ReturnGift, ReturnGreeting, SeasonId } from '../core/records/state';
import type {
  ActivityView,
  AnimalView,
  Camera,
  CarView,
  Crossing,
  CutView,
  FoundThing,
  GardenView,
  HintGlow,
  HomeView,
  LiveWeather,
  NightVisit,
  Passenger,
  PassengerLine,
  Pickup,
  RideView,
  RideYokai,
  RobotBody,
  StationTrain,
  StationView,
  Target,
  TownView,
  TrainState,
  TripReceipt,
  View,
  WalkView,
  WardsView,
  WatchView,
} from '../core/records/view';
import type { ArcId } from '../data/arcs';
import type { RitualId } from '../data/soul';
import type { Opening } from './buildings/site/active';
import type { Helpers } from './buildings/site/helpers';
import type { SiteCycle } from './buildings/site/work';
import type { FindsLive } from './finds/record';
import type { Director } from './moments/record';
import type { TownScene } from './moments/town-scenes';
import type {
  DecidedNight,
  FarTrain,
  NightForce,
  NightRunOutcome,
  NightRunStop,
  NightWatch,
  RunningNight,
} from './night/types';
import type { FrameRequest } from './photos/frames';
import type { SlipWalk } from './quests/slip-walk';
import type { RevivalChange } from './revival/change';
import type { HeldLook } from './revival/held-look';
import type { CarWalk, SpotWork } from './robot/body/walk';
import type { InnerLife } from './robot/thoughts/record';
import type { LiveStall } from './stall/live';
import type { FriendWalker } from './yokai/types';

/** The robot's micro-task at the station. */
export interface LifeTask {
  id: string;
  x: number;
  tgt: Target | null;
  anim: string;
  hold: string | null;
  dur: number;
  stage: 'go' | 'do';
  t: number;
  z?: number | null;
  act?: string;
  rit?: RitualId;
  pid?: number;
  k16?: string;
  key?: string;
  /** It is work at the building site, for so many seconds. */
  j16?: boolean;
  el16?: number;
}

/** A live animal. */
export interface Animal {
  id: string;
  key: number;
  x: number;
  y: number | null;
  z: number | null;
  tz: number | null;
  tx: number;
  cx: number;
  dir: number;
  anim: string;
  t: number;
  perch: 'wire' | null;
  flee?: boolean;
  flyOff?: boolean;
  held?: number;
  gone?: boolean;
  d?: number | null;
  land?: { x: number; y: number; wire?: boolean } | null;
  bowT?: number;
  hornAt?: number;
}

export interface Cat {
  x: number;
  z: number;
  tx: number;
  tz: number;
  t: number;
  mode: 'hide' | 'warm' | 'n20' | 'roof' | null;
  anim: string;
  dir: number;
  pet: number;
  roof?: boolean;
}

export interface ResidentWalker {
  id: string;
  job: string;
  x: number;
  z: number;
  tx: number;
  tz: number;
  t: number;
  sit: boolean;
  anim: string;
  dir: number;
  hold16?: string | null;
}

export interface Deed {
  id: string;
  axis: 'kind' | 'brave';
  sign: number;
}

export interface CutScene {
  id: string;
  shot: number;
  t: number;
  el: number;
  beat: number;
}

export interface Runtime {
  // Frame, clock, and what the sound module last heard.
  t: number;
  mul: number;
  catching: boolean;
  asQuiet?: number;
  lastReal: number;
  clockT: number;
  /** The game is a little ahead of the computer's clock that it follows. */
  ahead?: boolean;
  snapSky: boolean;
  hourV: number;
  saveT: number;
  slowT: number;
  achT: number;
  paused?: boolean;
  resetting?: boolean;
  lastPhase: Phase | null;
  lastPlace: string | null;
  lastTown: string | null;
  lastMusic: string | null;
  lastWeather: string | null;
  lastSeason?: SeasonId | null;
  lastDrum?: boolean;
  hornT11?: number;
  hornGap11?: number;
  hornWhy?: string;
  fK22?: number;
  fHold22?: boolean;

  // Scene and camera.
  scene: 'station' | 'fields' | 'ride' | 'town';
  manualT: number;
  carMode: boolean;
  carIdx: number;
  carSel: number | null;
  cam: Camera;
  exit: { to: string; x: number; t: number } | null;
  camHold?: number;
  camTouch?: number;
  tr22?: number;

  // The robot: body, speech, life at the station.
  robot: RobotBody;
  look?: { i: number; t: number; arrived: boolean; t0: number } | null;
  life: LifeTask | null;
  life0: string | null;
  lstat: ById<number>;
  chatT: number;
  skillT: number;
  sayH?: string[];
  talkLast?: number;
  car14?: CarWalk | null;
  wk14?: SpotWork | null;
  /** When he last had a step of site work. */
  j16last?: number;
  gz17?: { t: number; dur: number; next: number; d0: number; think: boolean; hold: string | null };

  // Opening film and first events.
  cold: { t: number; s?: number } | null;
  cut: CutScene | null;
  cutV: CutView;
  glow: (HintGlow & { t: number }) | null;
  ftT: number;

  // Life at the station.
  pickups: { station: Pickup[]; fields: Pickup[] };
  pid: number;
  pspawn: { station: number; fields: number };
  capWarned: boolean;
  garden: { mode: boolean; tool: 'rake' | 'stone'; cur: Point[] | null };
  rakeT: number;
  gview: GardenView;
  deedT: number;
  deedAsk: (Deed & { t: number; jid: number }) | null;
  deedCur: Deed | null;
  passengers: Passenger[];
  dialog: Dialog | null;
  train: StationTrain | null;
  parkDay: number;
  /** The player has had the line before his eyes since the station came into view. */
  lineSeen: boolean;
  cat: Cat;
  resL: ResidentWalker[];

  // Trips.
  tripRes: TripReceipt | null;
  photoT: number;
  photoCap?: number | null;
  paxReply?: { t: number; text: string } | null;
  paxSay?: PassengerLine | null;
  depHold?: number;
  rStop11?: boolean;
  rStopK11?: string | null;
  vsHorn11?: string | null;
  xing?: Crossing | null;
  xingEta?: number | null;
  xingOwn?: boolean;
  br21?: { len: number; len0: number } | null;
  rideBrakeT?: number;

  // Weather, animals, the world around.
  wx: LiveWeather;
  flashT: number;
  ilight: number;
  mats: { id: string; look: PersonLook; x: number; tx: number; anim: string; dir: number; t: number }[];
  an: { list: Animal[]; t: number; uid: number; sfxT: number; rideT: number };
  anV: AnimalView[];

  // Records that the view is built from, made once and refilled.
  view: View;
  tv: TrainState;
  rv: RideView;
  wv: TownView;
  cv: CarView;
  av: ActivityView;
  walkv: WalkView;
  stv: StationView;
  homeV: HomeView;
  rideV: { scene: unknown };
  nav: NightVisit;

  // Nights.
  night: RunningNight | null;
  nightWait: number;
  nightAuto: DecidedNight | null;
  v8r: NightRunStop | null;
  v8out: NightRunOutcome | null;
  /** Set while a night run's night is being settled. */
  v8place: 'train' | null;
  rvy: RideYokai[];
  wardV: WardsView;
  navV: NightVisit;
  yk16L?: ById<FriendWalker>;
  yk16T?: number;
  /** Developer tools: the kind that comes along for sure, and guests that may leave the lantern at once. */
  yk16f?: string | null;
  yk16now?: boolean;
  n20?: NightWatch | null;
  n20far?: FarTrain;
  n20offer?: number;
  n20sl?: number;
  n20v?: WatchView;

  // Later features' own records.
  /** He greets the player who has come back, for so many seconds. */
  v11meet?: { t: number; gift: ReturnGift | null; g: ReturnGreeting; said: boolean } | null;
  /** Seconds of watching since his last small find. */
  v11fT?: number;
  v12: InnerLife;
  /** The ritual that he may do next. */
  v12rit?: RitualId | null;
  /** The villager who greeted him, and when. */
  v13folk?: { id: string; t: number } | null;
  /** The episode of a story that is shown. */
  arc13?: { arc: ArcId; ep: number; pick: number; at: string; t0: number } | null;
  /** He is on his way to the quest board of a town. */
  qtk?: SlipWalk | null;
  /** His own stall in the town where he stays. */
  st14?: LiveStall | null;
  /** What lies on the ground, the newest last. */
  found14?: FoundThing[];
  /** The neighbours at the robot's building site, and at their own. */
  h16?: Helpers;
  h22?: Helpers;
  /** His work at a building site, and the moment of a ribbon. */
  j16?: SiteCycle | null;
  open16?: Opening | null;
  d20?: Director;
  tm20?: TownScene;
  /** He has stopped to look at something. */
  gz21?: HeldLook | null;
  /** The station is coming one stage further back to life; and seconds until it may do so again. */
  rev21?: RevivalChange | null;
  rev21w?: number;
  /** The interface is asked for a picture of the frame that it shows. */
  cap21?: FrameRequest | null;
  /** Seconds of tonight's watch until stars may fall, and the photo that a weather moment owes. */
  wx21nt?: number | null;
  wx21p?: { id: string; at: number; rare: boolean } | null;
  f22?: FindsLive;
  cosyV?: unknown;

  // Developer tools.
  v8f: NightForce | null;
  dbg16?: boolean | number;
  fast16?: number;
  sim20?: boolean;
  v13dbg?: unknown;
  brakfen16f?: boolean;
}

/** A talk with a passenger on the platform. */
export interface Dialog {
  passenger: Passenger;
  entry: JournalEntry | null;
  pid: string;
}
