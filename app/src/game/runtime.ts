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
  EpisodePerson,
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
import type { MomentId } from '../data/ids';
import type { RitualId } from '../data/soul';
import type { RobotAnim } from '../robot/api';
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
  anim: RobotAnim;
  hold: string | null;
  dur: number;
  stage: 'go' | 'do';
  t: number;
  z?: number | null;
  /** It is a deed on a roof. */
  up?: boolean;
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
  /** Real seconds since the page began. */
  t: number;
  /** Developers let the clock run so many times as fast. */
  mul: number;
  /** Time away is being caught up: nothing is seen or heard of it. */
  catching: boolean;
  /** The first catch-up after a start at login was quiet. */
  asQuiet?: number;
  /** Wall-clock time of the last frame; 0 before there was one. */
  lastReal: number;
  /** Seconds until the game looks at the computer's clock again. */
  clockT: number;
  /** The game is a little ahead of the computer's clock that it follows. */
  ahead?: boolean;
  /** The sky leaps to its hour in the next frame. */
  snapSky: boolean;
  /** The hour of the sky, which follows the game's smoothly. */
  hourV: number;
  /** Seconds since the last save, and until the next of the checks that no frame needs. */
  saveT: number;
  slowT: number;
  achT: number;
  paused?: boolean;
  resetting?: boolean;
  /** What the sound was told last. */
  lastPhase: Phase | null;
  lastPlace: string | null;
  lastTown: string | null;
  lastMusic: string | null;
  lastWeather: string | null;
  lastSeason?: SeasonId | null;
  lastDrum?: boolean;
  /** When the last soft horn was, how long none may follow it, and why it blew. */
  hornT11?: number;
  hornGap11?: number;
  hornWhy?: string;
  /** The focus timer slows the clock by this factor, and keeps him from setting out. */
  fK22?: number;
  fHold22?: boolean;

  // Scene and camera.
  scene: 'station' | 'fields' | 'ride' | 'town';
  /** Seconds for which the player's own choice of scene still holds. */
  manualT: number;
  carMode: boolean;
  /** The car that one looks into, and the place in it that is chosen for a decoration. */
  carIdx: number;
  carSel: number | null;
  cam: Camera;
  /** He is walking out of the picture. */
  exit: { to: string; x: number; t: number; words: number } | null;
  /** Wall-clock time of the last change of scene. */
  tr22?: number;

  // The robot: body, speech, life at the station.
  robot: RobotBody;
  /** He looks around for the first time. */
  look?: { i: number; t: number; arrived: boolean; t0: number } | null;
  /** His small task, the one before, and the seconds that he has spent on each. */
  life: LifeTask | null;
  life0: string | null;
  lstat: ById<number>;
  /** Seconds until he talks to himself again, and until he picks another herb that the player left. */
  chatT: number;
  skillT: number;
  /** The keys of what he said last, and when that was. */
  sayH?: string[];
  /** When he last said something, or a passenger in the strip. */
  talkLast?: number;
  /** When his last bubble has been read. */
  talkTill?: number;
  /** The end of his last answer to a tap, by which it is known. */
  answerTill?: number;
  /** Words that wait, until then, for a panel to close or his answer to end. */
  talkKept?: { text: string; sec: number; till: number };
  /** His round inside the car that is looked into, and the spot at which he works. */
  car14?: CarWalk | null;
  wk14?: SpotWork | null;
  /** When he last had a step of site work. */
  j16last?: number;
  /** His eyes wander while he strolls. */
  gz17?: { t: number; dur: number; next: number; d0: number; think: boolean; hold: string | null };

  // Opening film and first events.
  /** The opening film runs. */
  cold: { t: number; s?: number } | null;
  cut: CutScene | null;
  cutV: CutView;
  /** What the last trip has brought, while that is shown. */
  tripRes: TripReceipt | null;
  /** The light around what is there for the first time, and the seconds until the next such event is told. */
  glow: (HintGlow & { t: number }) | null;
  ftT: number;

  // Life at the station.
  pickups: { station: Pickup[]; fields: Pickup[] };
  /** The last find's number, and the seconds until the next one in each scene. */
  pid: number;
  pspawn: { station: number; fields: number };
  capWarned: boolean;
  garden: { mode: boolean; tool: 'rake' | 'stone'; cur: Point[] | null };
  /** Movements of the rake until it is heard again. */
  rakeT: number;
  gview: GardenView;
  /** Seconds until his next deed; the one that the player may judge, and the one that he is at. */
  deedT: number;
  deedAsk: (Deed & { t: number; jid: number }) | null;
  deedCur: Deed | null;
  passengers: Passenger[];
  /** Those who get on his train at home, or have just got off it. */
  company: Passenger[];
  dialog: Dialog | null;
  train: StationTrain | null;
  /** The day on which his train was last parked. */
  parkDay: number;
  /** The player has had the line before his eyes since the station came into view. */
  lineSeen: boolean;
  cat: Cat;
  /** Residents who are about. */
  resL: ResidentWalker[];

  // Trips.
  /** Seconds that the photo's frame still shows, and the photo. */
  photoT: number;
  photoCap?: number | null;
  /** His answer to a passenger that is still to come, with what the passenger says last, and the line that is being said with its next bubbles. */
  paxReply?: { t: number; key: string; last?: { who: string; line: string } } | null;
  paxSay?: (PassengerLine & { next?: { text: string; from: number }[] }) | null;
  /** The talk on the way that one hears now, and whether in the strip. */
  rideTalk?: { entry: JournalEntry; strip: boolean } | null;
  /** Seconds that the train stands for its bell. */
  depHold?: number;
  /** The ride stood in the last frame, and at what. */
  rStop11?: boolean;
  rStopK11?: string | null;
  /** What the train passed in the last frame. */
  vsHorn11?: string | null;
  /** The level crossing ahead, the seconds until the train is there, and whether the game places it because no picture does. */
  xing?: Crossing | null;
  xingEta?: number | null;
  xingOwn?: boolean;
  /** The length of the branch leg that comes next. */
  br21?: { len: number; len0: number } | null;
  /** When the brakes were last heard. */
  rideBrakeT?: number;

  // Weather, animals, the world around.
  wx: LiveWeather;
  /** Seconds until the next lightning. */
  flashT: number;
  /** The light in the carriages, 0 to 1. */
  ilight: number;
  /** Guests of the festival. */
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
  nav: NightVisit;

  // Nights.
  night: RunningNight | null;
  /** Seconds that the yokai's train still waits for the player. */
  nightWait: number;
  /** The night that he spends with the yokai alone. */
  nightAuto: DecidedNight | null;
  /** The evening run stands among yokai, and how that ended. */
  v8r: NightRunStop | null;
  v8out: NightRunOutcome | null;
  /** Set while a night run's night is being settled. */
  v8place: 'train' | null;
  rvy: RideYokai[];
  wardV: WardsView;
  navV: NightVisit;
  /** The tame yokai who are about, and when he may visit those in the lantern again. */
  yk16L?: ById<FriendWalker>;
  yk16T?: number;
  /** Developer tools: the kind that comes along for sure, and guests that may leave the lantern at once. */
  yk16f?: string | null;
  yk16now?: boolean;
  /** The watch that he keeps at night, and the far train that passes meanwhile. */
  n20?: NightWatch | null;
  n20far?: FarTrain;
  /** When he last laid out an offering, and how many seconds he has slept. */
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
  arc13?: { arc: ArcId; ep: number; pick: number; at: string; t0: number; person: EpisodePerson | null } | null;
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
  wx21p?: { id: MomentId; title: string; at: number; rare: boolean } | null;
  f22?: FindsLive;

  // Developer tools.
  v8f: NightForce | null;
  /** The interface's page of developer buttons is made. */
  dbg16?: boolean;
  /** How many times as fast everybody builds. */
  fast16?: number;
  /** Days are simulated in one go. */
  sim20?: boolean;
  /** Radio waves that were asked for without a trigger. */
  v13dbg?: number;
  brakfen16f?: boolean;
}

/** A talk with a passenger on the platform. */
export interface Dialog {
  passenger: Passenger;
  entry: JournalEntry | null;
  pid: string;
  /** Told by the strip's bubbles, and over with them. */
  bubbles?: boolean;
}
