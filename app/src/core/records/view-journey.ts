// What drawing sees of trains, rides and towns.
import type { PersonLook } from './look';
import type { DecorItem, RideEvent, RideSegment, Wear } from './state';
import type { RobotBody } from './view-figures';

/** The one train on the station's rails. */
export interface StationTrain {
  kind: 'own' | 'local' | 'yokai';
  /** Its left end. */
  x: number;
  doors: number;
  state: 'in' | 'stop' | 'close' | 'out' | 'park' | 'pass';
  timer: number;
  carry: string[];
  /** Those who ride with him have been called to it. */
  called?: boolean;
  spawned: number;
  mode?: 'arrive' | 'depart' | 'depot' | 'park' | 'away';
  boarded?: boolean;
  /** It has just brought him home, and leaves with him again after a short stay. */
  again?: boolean;
  bellT?: number | null;
  /** Its speed while it passes or comes in. */
  v?: number;
  /** Where it stood when it set out. */
  from?: number;
  /** What passes without stopping. */
  pass?: 'express' | 'freight';
  /** Doors of its cars in game coordinates, written by drawing. */
  dxs?: number[];
  /** And the driver's door, while it stands. */
  cab?: number;
  /** Who has stepped in, and at which door. */
  in22?: { id: string; x: number }[];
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
  /** How many passengers this ride has. */
  pax: number | null;
  /** Who sits in each of its cars, seat by seat; an empty name where nobody does yet. */
  riders: readonly (readonly string[])[];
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

/** Where along the line the current bridge and tunnel begin. */
export interface RideAnchors {
  br: number | null;
  tn: number | null;
}

/** What the train stops for between two stations; it is there before the train comes, and stays when it goes on. */
export interface StopCause {
  kind: string;
  /** How far the ride has come when the train stands before it. */
  d: number;
  /** 0 until the train stands, then the stop's progress, and 1 from then on. */
  t: number;
  /** Real seconds until the train goes on; infinite until it stands. */
  left: number;
}

/** A scene with a passenger that plays now. */
export interface RideSceneView {
  kind: string;
  pid: string;
  /** What the robot does: `talk`, `listen` or `photo`. */
  act: string;
  /** The car in which the passenger sits. */
  car: number;
  /** Text key of the passenger's line. */
  line: string;
  /** 0..1 */
  t: number;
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
  stopT: number;
  /** In a moment the train leaves its stop. */
  goesOn: boolean;
  cause: StopCause | null;
  anch: RideAnchors | null;
  scenery: string | null;
  segs: RideSegment[] | null;
  events: RideEvent[] | null;
  scene: RideSceneView | null;
  /** What he does of his own accord on a quiet stretch. */
  beat: string | null;
  night: boolean;
  yokai: RideYokai[];
}

/** A yokai beside the rails, or on the train's roof; `x` on the 0..180 scale. */
export interface RideYokai {
  id: string;
  x: number;
  y: 'roof' | null;
  anim: string;
}

export interface WalkView {
  spot: string;
  passenger: string | null;
  photo: boolean;
}

export interface WalkerView {
  id: string;
  key: string;
  look: PersonLook;
  x: number;
  z: number;
  dir: number;
  anim: string;
  /** How far he is through a door of the robot's train; at 1 he sits in it. */
  ent: number;
  /** He comes from that train or goes to it: only such people are seen at its platform. */
  rides: boolean;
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
  customer: { key: string; look: PersonLook; x: number; z: number; dir: number; anim: string } | null;
  sold: number;
  coins: number;
}

/** Somebody who has a word with the robot in a town. */
export interface CallerView extends Omit<WalkerView, 'id' | 'ent' | 'rides'> {
  /** The words over the robot are this person's. */
  speaks: boolean;
}

/** A settlement and its two residents. */
export interface SettlementView {
  id: string;
  parent: string;
  look: string;
  sea: boolean;
  /** `x` on the 0..180 scale. */
  folk: { id: string; arch: string; look: PersonLook; x: number }[];
  /** Who greets the robot now. */
  greet: string | null;
}

export interface TownView {
  id: string;
  stalls: readonly { id: string; kind?: string }[] | null;
  crowd: number;
  trainEv: number;
  /** Columns by which his train is still to the left of where it stands there, and whether he drives it. */
  away: number;
  drives: boolean;
  landmark: boolean;
  big: boolean;
  region: string;
  district: string | null;
  walkers: WalkerView[];
  board: QuestBoardView | null;
  stall: StallView | null;
  caller: CallerView | null;
  vil: SettlementView | null;
  parent: string | null;
  look: string | null;
}

/** He isn't in the view himself while he is in his train: here is all that is seen of him. */
export interface CarRobot
  extends Pick<RobotBody, 'anim' | 'arms' | 'legs' | 'rust' | 'paint' | 'scarf' | 'parts' | 'colors'> {
  x: number;
  dir: number;
  mood: number;
  wear: Partial<Wear>;
  /** What he says. */
  talk: string | null;
}

export interface CarView {
  index: number;
  kind: string;
  count: number;
  condition: number;
  clean: number;
  decor: readonly DecorItem[];
  passengers: readonly string[];
  sel: number | null;
  moving: boolean;
  /** The car he is in; −1 when he isn't in the train. */
  robotCar: number;
  robot: CarRobot | null;
}
