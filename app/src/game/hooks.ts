// The one table through which the parts of the simulation call each other: every function that a feature file offers to
// others, by name. A feature registers its own with `provide({ … })` when its file loads; callers write
// `hook.name?.(…)`. A feature that is missing answers undefined, and one that throws is logged and answers undefined too,
// so that it switches off only itself.
// Not here: what every file may import directly (shared/, clock/, storage.ts, records.ts).
import type {
  Activity,
  AlbumPhoto,
  BodyColors,
  Cost,
  CosyState,
  DecorItem,
  DirectorState,
  Errand,
  FindsState,
  GameState,
  GardenPattern,
  Invitation,
  JournalEntry,
  JournalValues,
  MakerNoteState,
  PackState,
  PartSlot,
  PlayHoursState,
  Point,
  ReturnGift,
  ReturnGreeting,
  ReturnState,
  RevivalState,
  RideEvent,
  RideSegment,
  RideStop,
  SavedRobot,
  SeasonId,
  SiteRecord,
  SoulState,
  Station,
  TripGoal,
  TripRecord,
  WalkPlan,
  WardState,
  WearSlot,
  WeatherId,
  WeatherPlan,
  WeatherState,
  WorldState,
  YokaiFriend,
  YokaiState,
} from '../core/records/state';
import type {
  BoardView,
  Camera,
  CarRobot,
  FindsView,
  FoundThing,
  Gaze,
  PackView,
  Passenger,
  Pickup,
  QuestBoardView,
  RareView,
  RideView,
  RobotBody,
  StallView,
  StationTrain,
  StationView,
  Target,
  TripReceipt,
  View,
  WalkerView,
  WatchView,
} from '../core/records/view';
import type { SceneChoice } from '../data/passenger-scenes';
import type { Key, TextKey } from '../text/api';
import type { Animal, Cat, CutScene, Deed, LifeTask, Loose, NightResult, ResidentWalker, Runtime } from './runtime';

/** An element that a hint or an action describes for the interface. */
export interface Hint {
  key: TextKey;
  vars?: JournalValues;
  /** Element that the interface pulses. */
  dom?: string;
  /** Ring in the world. */
  world?: { x: number; y: number; r: number; robot?: boolean } | null;
}
export interface Action {
  id: string;
  icon: string;
  label: string;
  kind?: string;
}
/** What the pointer met, as the renderer reports it. */
export interface Hit {
  kind: string;
  id?: string | number | null;
  x?: number;
  y?: number;
  wx?: number;
  wy?: number;
}
export interface Need {
  k: string;
  need: unknown;
  have?: unknown;
}
export interface PartRequest {
  ok: boolean;
  why: 'none' | 'own' | 'workshop' | 'lvl' | 'mats' | 'max' | null;
  lvl?: number;
  lv?: number;
  c?: Cost | null;
}
export interface ColorSet extends BodyColors {
  id: string;
  lvl?: number;
  st?: number;
}
export interface GameYearDay {
  s: 'spring' | 'summer' | 'autumn' | 'winter';
  i: number;
  n: number;
  year: number;
  month: number;
}
export interface RideProgress {
  p: number;
  stop: boolean;
  kind: string | null;
  t: number;
}
export interface LevelInfo {
  lvl: number;
  xp: number;
  from: number;
  to: number;
  p: number;
}
/** A walker: the robot, a resident, a passenger, an animal. */
export interface Walker {
  x: number;
  z?: number | null;
}
type Kind = 'kind' | 'brave';

/** The day plan, the activities, the robot's needs. */
export interface DayHooks {
  setAct(id: string, dur: number, extra?: Partial<Activity>): Activity;
  actProgress(a?: Activity | null): number;
  actScene(a?: Activity | null): Runtime['scene'];
  actStart(a: Activity): void;
  actTick(a: Activity | null, step: number): void;
  actDone(a: Activity): boolean;
  actEnd(a: Activity): void;
  planNext(): Activity | null;
  robotHome(): boolean;
  waitingFor(phase: string): boolean;

  needsTick(step: number, act: Activity | null): void;
  moodTarget(): number;
  kick(n: number): void;
  axis(name: Kind, n: number): void;
  addTrust(n: number): void;
  unlockMemory(id: string): void;
  robotName(): string;
  setRobotName(text: string): void;
  setPhrase(text: string): void;
  styleOf(): string;
  canPay(cost: Cost): boolean;
  pay(cost: Cost): void;
  costText(cost: Cost): string;
  resText(r: Cost): string;

  v7Urgent(hour: number): Activity | null;
  v7Plan(hour: number): Activity | null;
  matsuriDue(hour: number): boolean;
  bodyNeed(): boolean;
  matsuriStart(): Activity | null;
  matsGuests(): string[];
  v7ActEnd(a: Activity): void;
  matsUpdate(dt: number): void;
}

/** Weather, hours of play, game year, maker's note. */
export interface WorldHooks {
  v7Fresh(): WeatherState;
  v7S(): WeatherState;
  wet(w?: WeatherId): boolean;
  month(): number;
  yearKey(): string;
  seasonKey(): string;
  wxPlan(): WeatherPlan;
  wxAt(region: string, hour: number): WeatherId;
  wxRegion(): string;
  wxTick(step: number): void;
  wxChanged(from: WeatherId, to: WeatherId): void;
  tyNow(): boolean;
  tyBlocks(hour: number): boolean;
  wxPaxMinus(): number;

  v20Tick(dt: number): void;
  v20Add(step: number): void;
  v20Check(): void;
  v20Due(): string[];
  v20Unlock(id: string, quiet?: boolean): boolean;
  v20Load(pre: boolean): void;
  v20Day(): void;
  v20Info(): Loose | null;
  v20S(): PlayHoursState;
  v20H(): number;
  v20At(id: string): number | null;
  v20Left(id: string): number | string;
  cal20(day?: number): GameYearDay | null;
  stEarly20(building: { h20?: number }): boolean;

  brakfen16S(): MakerNoteState;
  brakfen16Tick(dt: number): void;
  brakfen16Want(): boolean;
  brakfen16Shown(): void;
  brakfen16Res(answer: string): void;
  autoStarted(): boolean;
  steamApi(): unknown;
  steamAchSync(): void;
  steamAch(id: string): boolean;
  newGameInfo(): Loose;

  v7Update(dt: number): void;
  trainSound(kmh: number, riding: boolean): void;
  v7StationView(v: StationView): void;
}

/** Money, shop, decor, level, wardrobe, tiers, achievements. */
export interface EconomyHooks {
  canMats(m: Cost): boolean;
  payMats(m: Cost): void;
  cargoCap(): number;
  wear(condition: number, clean: number): void;
  scratch(scratches: number, dents: number): void;
  priceOf(k: string, town: string, buying?: boolean): number;
  keepOf(k: string): number;
  sellables(): Cost;
  sellValue(town: string): number;
  sell(town: string): number;
  townOpen(id: string): boolean;
  townNeeds(id: string): Need[];

  shopItem(id: string): Loose | null;
  itemName(id: string): string;
  owned(id: string): boolean;
  available(id: string): boolean;
  tasteW(taste?: string | null): number;
  maxCars(): number;
  carCount(kind: string): number;
  carLvlOk(): boolean;
  premiumDue(): string[];
  spendable(): number;
  savingTier(): Loose | null;
  chooseGoal(): GameState['goal'];
  setWish(id: string | null): boolean;
  purchase(id: string, town: string): boolean;
  shopping(town: string): void;
  stShop(town: string): void;
  wardShop(town: string): void;
  homeNext(): unknown;

  comfort(): number;
  placeDecor(id: string): { car: number; slot: number } | null;
  moveDecor(car: number, slot: number, toCar: number, toSlot: number): boolean;

  xpAt(lv: number): number;
  lvlOf(xp: number): number;
  addXp(n: number): void;
  lvlInfo(): LevelInfo;
  hasSkill(id: string): boolean;
  gainWear(id: string, silent?: boolean): void;
  wearAuto(why?: string): void;
  wearScarfSync(): void;
  setWear(slot: WearSlot, id: string | null): boolean;
  toggleScarf(): void;
  tierReq(n: number): Loose | null;
  tierReady(n: number): boolean;
  canUpgrade(n: number): boolean;
  tierUpgrade(): void;
  checkAch(): void;
  achList(): { id: string; icon: string; n: number; p: number; done: number }[];
  achProg(id: string): number;

  upOwned(id: string): boolean;
  upFx(key: string): number;
  lateGame(): boolean;
  reserveCoins(): number;
  buyUpgrade(id: string): boolean;
  v7Spend(): void;
  v7Day(): void;
  cosyS(): CosyState;
  cosyOn(): boolean;
  cosyDay(): void;
  cosyView(v: StationView): void;
}

/** The station's buildings and residents, and the robot's parts. */
export interface StationHooks {
  stFresh(): Station;
  stB(id: string): SiteRecord;
  stDone(id: string): boolean;
  stCount(): number;
  stLevel(): number;
  stFxSum(key: string): number;
  stWard(): number;
  freeHomes(): number;
  stUnlocked(id: string): boolean;
  stPick(): string | null;
  stNext(): string | null;
  tierFirst(): number;
  stAllowed(id: string): boolean;
  stReserve(): number;
  stNeedMat(k: string): number;
  stMatsCost(m: Cost): number;
  stTryStart(): boolean;
  stTick(step: number): void;
  stFinish(id: string): void;
  stRepairsSync(): void;
  stDay(): void;
  st21Start(): boolean;
  st21Tick(step: number): void;

  jobFor(pid: string): string;
  stJobs(): void;
  stCandidates(): string[];
  stMoveIn(force?: string): unknown;
  migScore(pid: string): number;
  migFriends(): string[];
  migResidents(): void;

  partsInit(r: SavedRobot): void;
  partOwned(slot: PartSlot, id: string): boolean;
  partLv(slot: PartSlot, id?: string): number;
  partFx(key: string): number;
  partReq(slot: PartSlot, id: string): PartRequest;
  craftPart(slot: PartSlot, id: string, byRobot?: boolean): boolean;
  partUpReq(slot: PartSlot): PartRequest;
  upgradePart(slot: PartSlot): boolean;
  equipPart(slot: PartSlot, id: string, quiet?: boolean): boolean;
  colorById(id: string): ColorSet;
  colorOk(set: ColorSet): boolean;
  setColors(id: string | Partial<BodyColors>, extra?: Partial<BodyColors>): boolean;
  craftWant(): { slot: PartSlot; id: string } | null;
}

/** Trips, rides, towns. */
export interface TripHooks {
  wantTrip(): boolean;
  chooseTown(atH?: number, excl?: string[]): string;
  pax(town: string): string[];
  tripFits(id: string, h?: number): boolean;
  lateDay(): boolean;
  lastTripH(): number;
  homeByH(): number;
  paxOk(id: string): boolean;
  tripGoal(town: string, a: Activity): TripGoal;
  tripResult(a: Activity): TripReceipt | null;

  startRide(from: string, to: string): Activity;
  /** Settles a leg that has ended: fares and riders, and at home the receipt and what follows it. */
  legEnd(a: Activity): void;
  rideTick(a: Activity): void;
  rideProg(a: Activity): RideProgress;
  rideLen(a: Activity): number;
  rideStops(a: Activity): RideStop[];
  tripLen(id: string): number;
  tripLen0(id: string): number;
  fareQ(): number;
  fareOne(len: number): number;
  fareOf(n: number, len: number): number;
  fareGuess(id: string): number;
  goodSell(good: string, town: string): number;
  goodsValue(town: string): number;
  goodsCount(): number;
  tradeGoods(town: string): void;
  rideStart(a: Activity, town: Loose): void;
  rideEnd(a: Activity): void;

  rideTalk(a: Activity): JournalEntry | null;
  friend(pid: string, good: boolean): void;
  rrKind(): 'kind' | 'brave' | 'calm';
  offerErrand(pid: string, town?: string | null): Errand | null;
  errandDone(e: Errand): void;
  errandsArrive(town: string): void;
  errandsHome(): void;
  errandsExpire(): void;
  freeRides(ids: string[], a: Activity): void;
  inviteGive(o?: { mig?: boolean; big?: boolean; card?: boolean }): void;
  inviteTick(): void;
  specialTown(): string | null;
  inviteGo(id: string): Activity | null;
  inviteDone(town: string): void;
  inviteDay1(): boolean;

  /** A stay in a town: its beginning, its minute, and its end, which starts the next ride and returns it. */
  stayStart(a: Activity): void;
  stayTick(a: Activity, step: number): void;
  stayEnd(a: Activity): Activity | null;
  townArrive(a: Activity, town: Loose): void;
  walkStart(a: Activity, town: string, spot: string, onRide?: boolean, pid?: string | null): void;
  walkEnd(a: Activity): void;
  walkPhoto(a: Activity): void;
  photoOf(a: Activity): AlbumPhoto;
  photoTrim(): number;
  photoMax(): number;
  photoStar(id: number): boolean;
  photoDel(id: number): boolean;

  v7RidePlan(a: Activity): void;
  scnGen(a: Activity, len: number, region: string): RideSegment[];
  segAt(segs: RideSegment[] | undefined, p: number): RideSegment | null;
  stopKind(seg: string | null, w: WeatherId, region: string, used: string[]): string | null;
  v7Stop(a: Activity, s: RideStop): boolean;
  rsKind(pid: string, d: Activity['data']): string;
  rsAct(kind: string): string;
  rideScene(a: Activity): RideEvent | null;
  v7Scenes(a: Activity, p: number): void;
  scenePhoto(a: Activity, pid: string): void;
  paxCar(a: Activity, pid: string): number;
  v7RideRobot(r: RobotBody, a: Activity, rp: RideProgress): void;
  v7RideView(v: RideView, a: Activity, rp: RideProgress): void;

  rideUpdate(dt: number): void;
  rideLoco(): number;
  /** Distance rolled along the line since the ride began. */
  rideD(): number;
  rideK(): number;
  rideVisScn(): string;
  townWalkers(dt: number): void;
  walkersView(): WalkerView[];

  route21(id: string, town: Loose): number;
  branch21(a: Activity): string | null;
  fresh21(): boolean;
  keep21(): number;
  vilMax21(): number;
  stayK21(id: string, town: Loose): number;
}

/** Life on the platform: trains, passengers, robot, animals, taps, tutorial. */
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
  coldUpdate(dt: number): void;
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

  anScene(): string | null;
  anKey(): string | null;
  anNew(species: string): Animal;
  anUpdate(dt: number): void;
  horn22(reason: string): void;
  anTarget(): { x: number; tgt: Target | null } | null;
  anTask(task: LifeTask): void;
  anHold(a: Animal, task: LifeTask): void;
  anDone(task: LifeTask): void;

  firstTime(id: string, pos?: Point): boolean;
  ftUpdate(dt: number): void;
  cutUpdate(dt: number): void;
  cutNext(): void;
  cutT(cut: CutScene, beats: unknown): void;
}

/** The rhythm night, wards, tame yokai, the night watch. */
export interface NightHooks {
  startNightAct(a: Activity): void;
  paradeTick(): void;
  meetTrain(): void;
  autoNight(): void;
  endNight(res: NightResult | null, auto: boolean): void;
  v8Fresh(): WardState;
  v8S(): WardState;
  v8Run(h: number): Activity | null;
  v8RidePlan(a: Activity): void;
  rideNightStop(a: Activity, s: RideStop): boolean;
  rideNightBattle(): boolean;
  rideNightEnd(res: NightResult | null, auto: boolean): void;
  rideYokaiView(v: RideView, a: Activity, rp: RideProgress): void;
  v8Plan(h: number): Activity | null;
  v8ActEnd(a: Activity): void;
  v8Pose(r: RobotBody, id: string, dt: number, sp: number): void;
  v8Tick(step: number): void;
  v8Day(): void;
  barrier(): number;
  trainWard(): number;
  wardLevel(b?: number): number;
  runToday(): boolean;
  wardNext(): string | null;
  wardOpen(id: string): boolean;
  wardTryStart(): void;
  wardDelay(): number;
  v8StationView(v: StationView): void;

  yk16S(): YokaiState;
  yk16Day(): void;
  yk16Minute(step: number): void;
  yk16Live(dt: number): void;
  yk16Task(): LifeTask | null;
  yk16TaskDone(task: LifeTask): void;
  yk16Fx(fx: string): number;
  yk16Ach(id: string): number | null;
  yk16View(v: StationView): void;
  yk16Info(): Loose | null;
  yk16Free(key: string, auto?: boolean): boolean;
  yk16Bye(key: string): boolean;
  yk16Rename(key: string, name: string): string | null;
  yk16Card(key: string): Loose | null;
  ykFind(key: string): YokaiFriend | null;

  n20On(): boolean;
  n20Plan(h: number): Activity;
  n20SleepLen(): number;
  n20Fix(): void;
  n20Update(dt: number, a: Activity): void;
  n20Cat(c: Cat, dt: number): boolean;
  n20Frame(dt: number): void;
  n20View(): WatchView;
  n20Ctx(): [topic: string, weight: number][];
}

/** Homecoming, soul, wider world, pack, sites, director, revival, finds. */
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
  v11Town(id: string, town: Loose): void;
  v11Ach(id: string): number;
  v11Album(): Loose;
  v11Board(): void;
  v11GreetText(g: ReturnGreeting): string;
  boardView(): BoardView | null;
  rareView(scene: string): RareView | null;
  todayLine(short?: boolean): string | null;
  letter100(): Loose;
  ch2Info(): Loose | null;
  ch2Open(): void;
  noteWantLine(note: Loose): string;
  m11Key(...args: unknown[]): string | null;

  v12Fresh(): SoulState;
  v12S(): SoulState;
  v12Update(dt: number): void;
  v12Day(): void;
  v12Back(ms: number): void;
  v12Load(): void;
  v12TownBonus(id: string): number;
  v12TownArrive(id: string): void;
  v12Walk(id: string, spot: string): void;
  v12TownEnd(a: Activity): void;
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
  v12Card(kind: string, arg?: unknown): Loose | null;
  boardView12(town: string): QuestBoardView | null;
  wk(counter: string, n?: number): void;
  fact(key: string, value?: unknown): void;
  passport(): Loose;
  soul(): Loose;
  diaryData(i: number): Loose | null;
  weekData(i: number): Loose | null;
  tvars(vars: JournalValues): JournalValues;
  thVars(): JournalValues;
  questDrop(id: string): boolean;
  qTitle(q: Loose | object): string;
  qWho(q: Loose | object): string;
  qCap(): number;
  bedsSync(): unknown[];
  bedStage(bed: object): string;
  growStage(): number;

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
  v13Info(): Loose | null;
  arcsInfo(): Loose[];
  radioOn(): string[];
  arcBonus(id: string): number;
  arcRide(a: Activity): void;
  vilOpen(id: string): boolean;
  vilNeeds(id: string, list: Need[]): Need[];
  vilScore(id: string, score: number): number | null;
  festNow(): Loose | null;
  refitFrom(): string | null;
  refitMode(item: Loose): boolean;
  refitBuy(item: Loose): boolean;
  livOk(item: Loose): boolean;
  livSync(): void;

  v14Fresh(): PackState;
  v14S(): PackState;
  v14Load(): void;
  inv14Day(): void;
  inv14Ride(d: Activity['data'], a: Activity): number;
  inv14Gather(a: Activity): void;
  inv14TownStart(a: Activity): void;
  inv14TownEnd(a: Activity): void;
  townStall14(r: RobotBody, a: Activity, dt: number): boolean;
  townTake(r: RobotBody, a: Activity, dt: number): boolean;
  packView(): PackView | null;
  foundView(v: View): FoundThing[];
  stallView(a: Activity): StallView | null;
  invInfo(): Loose | null;
  packUp(byRobot?: boolean): boolean;
  itemPrice(id: string, home?: boolean, town?: string): number;

  back16(): void;
  site16(kind: string): Loose | null;
  siteLife(r: RobotBody, task: LifeTask, dt: number, site: Loose): void;
  siteWork(r: RobotBody, dt: number, site: Loose): void;
  phase16(kind: string, id: string, o: SiteRecord): void;
  open16(kind: string, id: string): boolean;
  helpers16(dt: number): void;
  helpers22(dt: number): void;
  helpRes16(w: ResidentWalker, dt: number): boolean;
  sitesView16(v: StationView): void;

  d20Update(dt: number): void;
  d20Town(r: RobotBody, a: Activity, dt: number): boolean;
  d20RidePlan(a: Activity, start: number, region: string): void;
  d20Beats(a: Activity, p: number): void;
  d20Beat(a: Activity): Loose | null;
  d20GuestMeet(p: Passenger): void;
  gaze21Update(r: RobotBody): boolean;
  rev21S(): RevivalState;
  rev21Want(): number;
  rev21Update(dt: number): void;
  rev21View(): NonNullable<StationView['rev']>;
  wx21Update(dt: number): void;
  wx21View(): View['wx21'];

  f22S(): FindsState;
  f22Update(dt: number): void;
  f22Met(pid: string): void;
  f22Tap(id?: string): boolean;
  f22BoxTap(): boolean;
  f22Look(r: RobotBody): Gaze | null;
  f22MailStep(r: RobotBody, dt: number): boolean;
  f22View(): FindsView | null;
  f22Info(): Loose | null;
  f22Read(id: string): unknown;
  f22Ach(id: string): number | null;
  focus22(): Loose;

  /** The developer console, and its buttons on the page; true once nothing is left to add. */
  debug(): unknown;
  dbg16(): boolean;
}

export interface GameHooks
  extends DayHooks,
    WorldHooks,
    EconomyHooks,
    StationHooks,
    TripHooks,
    LifeHooks,
    NightHooks,
    LaterHooks {}

/** Records that hooks pass along, for files that only import this one. */
export type { Animal, Camera, DecorItem, Invitation, SeasonId, TripRecord, WalkPlan };

export const hook: Partial<GameHooks> = {};

const reported = new Set<string>();

/** Logs a failure of a feature once for each message: some are called every frame. */
function report(name: string, error: unknown): void {
  const line = `${name}: ${error instanceof Error ? error.message : error}`;
  if (reported.has(line) || reported.size > 200) return;
  reported.add(line);
  console.error(`[game] ${name}`, error);
}

// biome-ignore lint/suspicious/noExplicitAny: the table holds functions of every shape
type AnyFunction = (...args: any[]) => unknown;

/** Puts a guard around a feature's function. Its arguments are counted out so that a call allocates nothing. */
function guarded(name: string, fn: AnyFunction): AnyFunction {
  return (a, b, c, d, e, f, g, h, i) => {
    try {
      return fn(a, b, c, d, e, f, g, h, i);
    } catch (error) {
      report(name, error);
      return undefined;
    }
  };
}

/** Registers a feature's functions; an undefined one is taken out again. */
export function provide(functions: Partial<GameHooks>): void {
  const table = hook as Record<string, AnyFunction>;
  for (const [name, fn] of Object.entries(functions)) {
    if (fn) table[name] = guarded(name, fn as AnyFunction);
    else delete table[name];
  }
}
