// Life on the platform: trains, passengers, robot, animals, taps, tutorial: what these parts of the simulation offer to
// the others.
import type { DirectorState, GardenPattern, JournalEntry, JournalValues, Point } from '../../core/records/state';
import type { CarRobot, Passenger, Pickup, RobotBody, StationTrain, Target } from '../../core/records/view';
import type { SceneChoice } from '../../data/passenger-scenes';
import type { Key } from '../../text/api';
import type { Animal, CutScene, Deed, LifeTask, Runtime } from '../runtime';
import type { Action, Hint, Hit, Walker } from './things';

/**
 * Types the calls by which trains, passengers, the robot, the garden, animals, the opening film
 * and the camera reach each other through the shared `hook` table. Functions that take `dt` move
 * their part on by that much time, while the others ask a question or cause one event. Small tasks
 * travel as a `LifeTask` and deeds as a `Deed`, which `deedTask` turns into such a task. `provide`
 * wraps each registered function, so an error in one answers undefined and leaves its callers
 * running.
 */
export interface LifeHooks {
  trainUpdate(dt: number): void;
  callTrain(kind: 'local' | 'yokai', carry?: string[]): void;
  ownCall(mode: NonNullable<StationTrain['mode']>): void;
  ownDepart(): void;
  ownTrain(): StationTrain | null;
  ownLen(): number;
  ownStop(): number;
  ownCabX(): number;
  trainBusy(): boolean;
  parkWanted(): boolean;
  ownWanted(): boolean;
  board22(p: Passenger, dt: number, index: number): boolean;

  arrivePassengers(ids: string[]): void;
  sceneFor(id: string): string;
  clearLiveStation(): void;
  spawnPassenger(id: string, x: number): void;
  passengersUpdate(dt: number): void;
  startScene(p: Passenger): void;
  sceneDone(): void;
  paxSideX(p: Passenger): number;
  paxName(id: string): string;
  /**
   * Answers an object, but undefined when the feature is absent or throws. Taking `i` and `why`
   * apart straight from the call would then throw in the caller.
   */
  robotChoose(id: string, choices: readonly SceneChoice[]): { i: number; why: string };
  resolveScene(id: string, scene: string): JournalEntry | null;
  rateEntry(id: number, good: boolean): boolean;

  deedsOn(): boolean;
  chooseDeed(): Deed | null;
  startDeed(): void;
  finishDeedWork(): void;
  rateDeed(good: boolean): void;

  robotUpdate(dt: number): void;
  robotHere(): boolean;
  /**
   * Its nine parameters are as many as the guard in hooks.ts passes on. A tenth would be dropped
   * without an error, so further values need an object or a wider guard.
   */
  robotPose(
    r: RobotBody,
    x: number,
    anim: string,
    hold: string | null,
    tgt: Target | null,
    dt: number,
    sp: number,
    tz?: number | null,
    tol?: number,
  ): boolean;
  /**
   * `how` gets a spot's index and answers the animation with the thing held, so the pose can
   * differ from spot to spot. A function as `tgt` likewise works out the target from the position
   * and index.
   */
  spotPose(
    r: RobotBody,
    key: string,
    spots: readonly number[],
    how: ((i: number) => readonly [anim: string, hold: string | null]) | null,
    tgt: Target | ((x: number, i: number) => Target) | null,
    dt: number,
    sp: number,
    dwell?: readonly [number, number],
  ): boolean;
  /** The robot inside the car view: in the first car at work, or in the loco during a ride. */
  carRobot14(inCar: boolean, inLoco: boolean): CarRobot | null;
  goTo(x: number, after?: string): void;
  react(good: boolean): void;
  petRobot(): void;

  pickupsUpdate(dt: number): void;
  collect(p: Pickup, scene: string): void;
  robotCollect(pid: number): void;

  gardenAllowed(): boolean;
  gardenOpen(): boolean;
  wantsDrag(x: number, y: number): boolean;
  drag(points: Point[], done: boolean): void;
  placeStone(x: number, y: number): void;
  gardenFinish(): void;
  classify(lines: Point[][]): GardenPattern;
  classifyLine(raw: Point[]): string;
  robotGarden(): void;
  nightType(): string;

  coldStart(): void;
  /**
   * Moves on by one beat at most in a call, and the next beat starts at zero. With a beat of 3
   * seconds, a step of 10 still leads only to the following beat, and the other 7 seconds are
   * dropped.
   */
  coldUpdate(dt: number): void;
  /**
   * Returns at once when no film runs, so a second call can't set the tutorial back to step 1.
   */
  coldEnd(): void;
  afterWake(): void;
  wakeRobot(): void;
  lookUpdate(r: RobotBody, dt: number): void;
  finishTutorial(): void;
  skipTutorial(): void;
  hint(): Hint | null;
  actions(): Action[];
  act(id: string): void;
  hintIs(id: string): boolean;
  hintKey(): string;
  canHint(): boolean;
  giveHint(id: string): boolean;

  setScene(scene: Runtime['scene']): void;
  goScene(to: Runtime['scene']): void;
  cameraUpdate(dt: number): void;
  tap(x?: number | null, y?: number | null, hit?: Hit | null, src?: string): void;
  swipe(dir: number): boolean;
  canGo(dir: number): boolean;
  camZoom(z: number, follow?: string): number;
  camStep(d: number, wrap?: boolean): number;
  zoomSteps(): readonly number[];
  setCarMode(on: boolean): void;
  carStep(d: number): boolean;

  say<K extends string>(key: Key<K>, vars?: JournalValues | null, sec?: number): void;
  saidLately<K extends string>(key: Key<K>): boolean;
  talkQuiet(): boolean;
  vkN(prefix: string): number;
  vk(prefix: string, n?: number): string;
  bagNext(topic: string, n: number): number;
  d20S(): DirectorState;
  chatter(): void;

  lifeUpdate(dt: number, actId: string): void;
  lifeReset(): void;
  lifeSpeed(): number;
  lifeFav(): void;
  /** What a small task does as it begins and when it is done. */
  lifeStart(task: LifeTask): void;
  lifeDone(task: LifeTask): void;
  lifeSay(task: LifeTask, tone: string): void;
  deedTask(deed: Deed): LifeTask;
  habit(id: string): number;
  doneBuildings(): string[];
  ruinBuildings(): string[];
  bX(id: string): number;
  propX(id: string): number;
  propOn(id: string): boolean;

  /**
   * `tz` takes null and undefined as well, so an answer of `zOfTgt` or `lifeZ` can be handed on as
   * it is, even when the hook is absent.
   */
  zStep(o: Walker, gx: number | null, tz: number | null | undefined, dt: number, sp?: number): boolean;
  zOfTgt(t: Target | null | undefined): number | null;
  lifeZ(task: LifeTask): number | null;
  spk17(): number;
  gaze17(r: RobotBody, dt: number): boolean;
  catUpdate(dt: number): void;
  resUpdate(dt: number): void;
  catWarm(): string | null;
  catDog(): { x: number } | null;
  bye21(i: number): number;

  anUpdate(dt: number): void;
  horn22(reason: string): void;
  anTarget(): { x: number; tgt: Target | null } | null;
  anTask(task: LifeTask): void;
  anHold(a: Animal, task: LifeTask): void;
  anDone(task: LifeTask): void;

  /**
   * True means the event is now marked in `state.ft`, not that it has been told: out of sight or
   * during the opening film it only joins `state.ftQ`.
   */
  firstTime(id: string, pos?: Point): boolean;
  /**
   * Has to be called regularly, as it alone empties the queue, telling one event in a call at
   * most.
   */
  ftUpdate(dt: number): void;
  cutUpdate(dt: number): void;
  cutNext(): void;
  cutT(cut: CutScene, beats: unknown): void;
}
