// The simulation as other modules see it: the public operations of `QM.Game`, typed. `init` comes first; the others need a
// loaded game. They are assembled in index.ts.
import type { CollectionsInfo } from '../core/records/collections';
import type { FocusWorld } from '../core/records/focus';
import type {
  AlbumPhoto,
  BodyColors,
  Cost,
  DiaryPage,
  EveningNote,
  GameState,
  GardenPattern,
  Invitation,
  JournalValues,
  MakerNoteState,
  PartSlot,
  PendingCard,
  Phase,
  Point,
  QuestHistory,
  QuestState,
  RareEvent,
  ReturnGreeting,
  ReturnState,
  SeasonId,
  Settings,
  Soul,
  Station,
  WardState,
  WearSlot,
  WeekCard,
  WeekCounts,
} from '../core/records/state';
import type {
  ActivityView,
  BoardView,
  Camera,
  PhotoView,
  QuestBoardView,
  TodayLine,
  TripReceipt,
  View,
} from '../core/records/view';
import type { BackupInfo } from '../core/save-api';
import type { HolidayId } from '../data/holidays';
import type { BuildingId, SkillId } from '../data/ids';
import type { PartFxKey } from '../data/robot-parts';
import type { ShopRow } from '../data/shop';
import type { TrainTierRow } from '../data/train-tiers';
import type { BranchLineInfo } from './day-hundred/branch-line';
import type { Letter100 } from './day-hundred/letter';
import type { Console } from './debug/console';
import type { DiaryPageText } from './diary/pages';
import type { WeekCardData } from './diary/week-card';
import type { KeepsakeAlbum } from './keepsakes/album';
import type { PackInfo } from './pack/view';
import type { Passport } from './passport/passport';
import type { ShareCard } from './passport/share-cards';
import type { Dialog, Runtime } from './runtime';
import type { Action, ColorSet, Hint, Hit, LevelInfo, Need, PartRequest } from './shared/things';
import type { ArcInfo } from './story-arcs/arcs';
import type { HoursOfPlay } from './trips/open-places';
import type { WorldInfo } from './view/world-panel';
import type { YokaiCard, YokaiPanelInfo } from './yokai/types';

/** A station building as its panel shows it. */
export interface BuildingInfo {
  id: string;
  state: 'ruin' | 'build' | 'done';
  p: number;
  day: number;
  need: readonly string[];
  h: number;
  c: number;
  m: Cost;
  fx: object;
  unlocked: boolean;
  miss: Cost;
  cur: boolean;
  wish: boolean;
  next: boolean;
  locked: 'day' | 'need' | null;
  w: number;
}
/** A ward as its panel shows it. */
export interface WardInfo {
  id: string;
  state: 'ruin' | 'build' | 'done';
  p: number;
  c: number;
  m: Cost;
  h: number;
  v: number;
  day: number;
  need: readonly string[];
  icon: string;
  miss: Cost;
  cur: boolean;
  next: boolean;
  locked: 'day' | 'need' | null;
}
export interface QuestSummary {
  act: {
    id: string;
    kind: string;
    icon: string;
    title: string;
    who: string;
    town: string;
    to: string | null;
    step: number;
    need: number;
    until: number;
    took: number | undefined;
  }[];
  hist: QuestHistory[];
  cap: number;
  st: QuestState['st'];
}
export interface NoteData {
  name: string;
  lines: string[];
  dateText: string;
}
export interface CardData {
  name: string;
  robotName: string;
  phrase: string;
  season: SeasonId;
  dateText: string;
  gardenPattern: GardenPattern | null;
  day: number;
}

/** Loading, saving, settings. */
export interface GameModule {
  /** The live saved record, from `init` on. */
  readonly state: GameState;
  readonly R: Runtime;
  init(): void;
  load(record?: GameState): GameState;
  save(): void;
  update(dt: number): void;
  view(): View;
  onHide(): void;
  exportCode(): string;
  /** Whether it was imported. Null: the running game could not be put aside, so it goes on. */
  importCode(code: string): boolean | null;
  newGame(): boolean;
  backups(): BackupInfo[];
  restoreBackup(key?: string): boolean;
  lastSeenVersion(): string | undefined;
  seenVersion(version?: string): void;
  setLang(id: string): void;
  setSetting<K extends keyof Settings>(key: K, value: Settings[K]): void;
  autostart(on?: boolean): boolean | null;
  steamOn(): boolean;
  readonly debug: Console;
}

export interface GameClock {
  phase(): Phase;
  hour(): number;
  hm(hour: number): string;
  season(): SeasonId;
  nowMs(): number;
  clockHour(): number;
  fastDay(): boolean;
  pause(on: boolean): void;
  paused(): boolean;
  v20(): HoursOfPlay;
  nightType(): string;
}

export interface GameOpening {
  isCold(): boolean;
  skipCold(): void;
  skipCut(): void;
  /** He has just woken and looks round. */
  lookOn(): boolean;
  setupDone(): void;
  /** The first-time event was shown. */
  firstSeen(id: string): boolean;
  popPending(): PendingCard | null;
  pushPending(card: PendingCard): void;
}

export interface GameInput {
  tap(x?: number | null, y?: number | null, hit?: Hit | null, src?: string): boolean;
  swipe(dir: number): boolean;
  wantsDrag(x: number, y: number): boolean;
  canGo(dir: number): boolean;
  drag(points: Point[], done: boolean): void;
  cam(): Camera;
  camZoom(zoom: number, follow?: string): number;
  camStep(d: number, wrap?: boolean): number;
  zoomSteps(): readonly number[];
  setCarMode(on: boolean): void;
  carStep(d: number): boolean;
  carMode(): boolean;
  dialog(): Dialog | null;
  sceneDone(): void;
  rateEntry(id: number, good: boolean): boolean;
  hint(): Hint | null;
  actions(): Action[];
  act(id: string): void;
  giveHint(id: string): boolean;
  canHint(): boolean;
  hintNow(): string | null;
  activity(): ActivityView;
  /** What the last trip has brought, while that is shown. */
  tripResult(): TripReceipt | null;
  noteData(): NoteData;
  greets(): boolean;
  cardData(): CardData;
}

export interface GameRobot {
  robotName(): string;
  setRobotName(text: string): void;
  setPhrase(text: string): void;
  robotHere(): boolean;
  petRobot(): void;
  equip(module: string): boolean;
  setPaint(id: string): void;
  /** Puts his red scarf on or takes it off. */
  toggleScarf(): void;
  lvlInfo(): LevelInfo;
  hasSkill(id: SkillId): boolean;
  setWear(slot: WearSlot, id: string | null): boolean;
  achList(): { id: string; icon: string; n: number; p: number; done: number }[];
  achProg(id: string): number;
  partReq(slot: PartSlot, id: string): PartRequest;
  partUpReq(slot: PartSlot): PartRequest;
  upgradePart(slot: PartSlot): boolean;
  equipPart(slot: PartSlot, id: string, quiet?: boolean): boolean;
  partOwned(slot: PartSlot, id: string): boolean;
  partLv(slot: PartSlot, id?: string): number;
  setColors(id: string | Partial<BodyColors>, extra?: Partial<BodyColors>): boolean;
  colorOk(set: ColorSet): boolean;
  partFx(key: PartFxKey): number;
  craftPart(slot: PartSlot, id: string): boolean;
  style(): string;
  habits(): GameState['habits'];
}

export interface GameEconomy {
  setWish(id: string | null): boolean;
  available(id: string): boolean;
  owned(id: string): boolean;
  itemName(id: string): string;
  shopItem(id: string): ShopRow | null;
  priceOf(k: string, town: string, buying?: boolean): number;
  goal(): GameState['goal'];
  homeList(): { id: string; icon: string; price: number; own: number | boolean }[];
  /** The next one that he could have. */
  homeNext(): string | null;
  canPay(cost: Cost): boolean;
  costText(cost: Cost): string;
  resText(r: Cost): string;
  townOpen(id: string): boolean;
  townNeeds(id: string): Need[];
  comfort(): number;
  moveDecor(car: number, slot: number, toCar: number, toSlot: number): boolean;
  cargoCap(): number;
  seats(): number;
  tripLen(id: string): number;
  goodSell(good: string, town: string): number;
  goodsCount(): number;
  /** What one passenger pays for a ride of this length. */
  fareOne(len: number): number;
  tierReq(n: number): TrainTierRow | null;
  tierReady(n: number): boolean;
  tierWaits(n: number): { hours: number; building: BuildingId | null };
  canUpgrade(n: number): boolean;
  photoView(photo: AlbumPhoto): PhotoView;
  photoStar(id: number): boolean;
  photoDel(id: number): boolean;
  invite(): Invitation | null;
  setTrainPaint(id: string): void;
}

export interface GameStation {
  station(): Station | null;
  stLevel(): number;
  stNext(): string | null;
  stWard(): number;
  stDone(id: string): boolean;
  freeHomes(): number;
  stInfo(id: string): BuildingInfo | null;
  stWish(id: string | null): boolean;
  stIncome(): { coins: number; yield: Cost; last: number };
  gardenOpen(): boolean;
  gardenAllowed(): boolean;
  classify(lines: Point[][]): GardenPattern;
  classifyLine(raw: Point[]): string;
}

export interface GameNight {
  isNight(): boolean;
  nightOffer(): boolean;
  nightWaitS(): number;
  paradeOn(): boolean;
  release(src: string): void;
  barrier(): number;
  trainWard(): number;
  wardInfo(id: string): WardInfo | null;
  v8(): WardState;
  runToday(): boolean;
  yk16(): YokaiPanelInfo;
  yk16Free(key: string): boolean;
  yk16Bye(key: string): boolean;
  yk16Rename(key: string, name: string): string | null;
  yk16Card(key?: string): YokaiCard | null;
}

export interface GameFeatures {
  board(): BoardView | null;
  /** The next event of the day: short as a record for a glance, else as a sentence. */
  todayLine(short: true): TodayLine | null;
  todayLine(short?: false): string | null;
  album11(): KeepsakeAlbum;
  letter100(): Letter100;
  ch2Info(): BranchLineInfo | null;
  letterDone(): void;
  noteNext(): EveningNote | null;
  noteWantLine(note: EveningNote | null): string;
  /** The text key of a thing on the merchant's cart. */
  m11Key(id: string): string;
  greetText(greeting?: ReturnGreeting | null): string;
  rareNow(): RareEvent | null;
  famous(): ReturnState['famous'];
  passport(): Passport | null;
  soul(): Soul | null;
  diary(): DiaryPage[];
  weeks(): WeekCard[];
  diaryData(i: number): DiaryPageText | null;
  weekData(i?: number): WeekCardData | null;
  weekNow(): WeekCounts | null;
  diaryVars(vars: JournalValues): JournalValues;
  quests(): QuestSummary;
  /** The robot's gesture and his words about it. */
  questDrop(id: string): { em: string; line: string } | null;
  board12(town: string): QuestBoardView;
  garden12(): {
    beds: { crop: string | null; stage: string; wet: boolean }[];
    pantry: { veg: number; tea: number };
    icon: Record<string, string>;
  };
  card12(kind: string, arg?: unknown): ShareCard | YokaiCard | null;
  /** What a new game would leave behind. */
  newGameInfo(): { day: number; name: string; st: number; tier: number; stamps: number; photos: number };
  growStage(): number;
  v13(): WorldInfo;
  arcs13(): ArcInfo[];
  /** The radio waves that are open. */
  radio13(): string[];
  vilOpen(id: string): boolean;
  festNow(): HolidayId | null;
  inv(): PackInfo;
  packUp(): boolean;
  /** What a thing of the pack fetches in a town; `home` is the town that it comes from. */
  itemPrice(id: string, home: string | null | undefined, town: string): number;
  f22(): CollectionsInfo;
  f22Read(id: string): unknown;
  readonly focus22: FocusWorld | undefined;
  brakfen16(): boolean;
  brakfen16Shown(): void;
  brakfen16Res(answer: string): void;
  brakfen16Info(): MakerNoteState & { h: number };
}

export interface GameApi
  extends GameModule,
    GameClock,
    GameOpening,
    GameInput,
    GameRobot,
    GameEconomy,
    GameStation,
    GameNight,
    GameFeatures {}
