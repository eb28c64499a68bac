// Homecoming, soul, wider world, pack, sites, director, revival, finds: what these parts of the simulation offer to the
// others.
import type { CollectionsInfo } from '../../core/records/collections';
import type { FocusWorld } from '../../core/records/focus';
import type {
  Activity,
  EveningNote,
  FindsState,
  JournalValues,
  PackState,
  ReturnGift,
  ReturnGreeting,
  ReturnState,
  RevivalState,
  RideBeat,
  SiteRecord,
  SoulState,
  WorldState,
} from '../../core/records/state';
import type {
  BoardView,
  FindsView,
  FoundThing,
  Gaze,
  PackView,
  Passenger,
  QuestBoardView,
  RareView,
  RobotBody,
  StallView,
  StationView,
  Target,
  View,
} from '../../core/records/view';
import type { Fact } from '../diary/facts';
import type { PackInfo } from '../pack/view';
import type { LifeTask, ResidentWalker } from '../runtime';
import type { BuildSite } from '../sites/active';
import type { SiteKind } from '../sites/plan';
import type { WeekCounter } from '../weeks/week';
import type { RideProgress } from './things';

export interface LaterHooks {
  v11On(): boolean;
  v11Fresh(): ReturnState;
  v11S(): ReturnState;
  v11Update(dt: number): void;
  v11Live(dt: number): void;
  v11Day(): void;
  v11Minute(): void;
  v11Back(
    ms: number,
    gt0: number,
    photo0: number,
    quiet: boolean,
  ): { g: ReturnGreeting; gift: ReturnGift | null } | null;
  v11Load(): void;
  v11Planned(): string | null;
  v11RideStart(a: Activity): void;
  v11RideEnd(a: Activity): void;
  v11Town(id: string): void;
  v11Ach(id: string): number;
  boardView(): BoardView | null;
  rareView(scene: string): RareView | null;
  noteWantLine(note: EveningNote | null): string;

  v12Fresh(): SoulState;
  v12S(): SoulState;
  v12Update(dt: number): void;
  v12Day(): void;
  v12Back(ms: number): void;
  v12Load(): void;
  v12TownBonus(id: string): number;
  v12TownArrive(id: string): void;
  v12Mile(): void;
  /** Queues a thought: its context, an emote, values for its text, and how much it presses. */
  v12Push(context: string, emote?: string | null, vars?: JournalValues | null, priority?: number): void;
  v12Walk(id: string, spot: string): void;
  v12TownEnd(town: string): void;
  v12RideHome(a: Activity): void;
  v12Story(pid: string, story: boolean): void;
  v12LifeW(id: string): number;
  /** null: impossible now; undefined: use the general places. */
  v12Where(id: string): { x: number; tgt: Target | null } | null | undefined;
  v12Task(task: LifeTask): void;
  v12LifeStart(task: LifeTask): void;
  v12LifeDone(task: LifeTask): void;
  v12Grow(): boolean;
  v12Pet(): void;
  v12Props(v: StationView): void;
  boardView12(town: string): QuestBoardView | null;
  /** Counts something of the running week: an amount, a town or a building. */
  wk(counter: WeekCounter, what?: number | string): void;
  /** Notes something for today's diary page. */
  fact(name: Fact, value?: string | number): void;

  v13Fresh(): WorldState;
  v13S(): WorldState;
  v13Day(): void;
  v13Minute(): void;
  v13Load(lacked: boolean): void;
  v13Town(id: string, first: boolean): void;
  v13Where(id: string): { x: number; tgt: Target | null } | null | undefined;
  v13LifeW(id: string): number;
  v13LifeDone(task: LifeTask): void;
  v13View(v: View): void;
  arcBonus(id: string): number;
  arcRide(a: Activity): void;
  vilScore(id: string, score: number): number | null;

  v14Fresh(): PackState;
  v14S(): PackState;
  v14Load(): void;
  inv14Day(): void;
  inv14Ride(d: Activity['data'], a: Activity): number;
  inv14Gather(a: Activity): void;
  /** After a harvest, something of it may find its way into his pack. */
  inv14Garden(): void;
  inv14TownStart(a: Activity): void;
  inv14TownEnd(a: Activity): void;
  townStall14(r: RobotBody, a: Activity, dt: number): boolean;
  townTake(r: RobotBody, a: Activity, dt: number): boolean;
  packView(): PackView | null;
  foundView(v: View): FoundThing[];
  stallView(a: Activity): StallView | null;
  invInfo(): PackInfo | null;
  packUp(byRobot?: boolean): boolean;
  itemPrice(id: string, home: string | null | undefined, town: string): number;

  back16(): void;
  site16(kind?: SiteKind): BuildSite | null;
  siteLife(r: RobotBody, task: LifeTask, dt: number, site: BuildSite): void;
  siteWork(r: RobotBody, dt: number, site: BuildSite): 'go' | 'done';
  phase16(kind: SiteKind, id: string, o: SiteRecord): void;
  open16(kind: SiteKind, id: string): boolean;
  helpers16(dt: number): void;
  helpers22(dt: number): void;
  helpRes16(w: ResidentWalker, dt: number): boolean;
  sitesView16(v: StationView): void;

  d20Update(dt: number): void;
  d20Town(r: RobotBody, a: Activity, dt: number): boolean;
  /** `len`: the ride's length in game minutes. */
  d20RidePlan(a: Activity, len: number, region: string): void;
  d20Beats(a: Activity, at: RideProgress): void;
  d20Beat(a: Activity): RideBeat | null;
  d20GuestMeet(p: Passenger): void;
  gaze21Update(r: RobotBody): boolean;
  rev21S(): RevivalState;
  rev21Want(): number;
  rev21Update(dt: number): void;
  rev21View(): NonNullable<StationView['rev']>;
  wx21Update(dt: number): void;
  wx21View(): View['wx21'];
  /** Begins a moment of weather; `rare` when a rare event brings it. */
  wx21Start(id: string, rare: boolean): void;

  f22S(): FindsState;
  f22Update(dt: number): void;
  f22Met(pid: string): void;
  f22Tap(id?: string): boolean;
  f22BoxTap(): boolean;
  f22Look(r: RobotBody): Gaze | null;
  f22MailStep(r: RobotBody, dt: number): boolean;
  f22View(): FindsView | null;
  f22Info(): CollectionsInfo;
  f22Read(id: string): unknown;
  f22Ach(id: string): number | null;
  /** What the focus timer may ask of the world. */
  focus22(): FocusWorld;

  /** The developer console, and its buttons on the page; true once nothing is left to add. */
  debug(): unknown;
  dbg16(): boolean;
}
