// Trips, rides, towns: what these parts of the simulation offer to the others.
import type {
  Activity,
  AlbumPhoto,
  Errand,
  JournalEntry,
  RideEvent,
  RideSegment,
  RideStop,
  TripGoal,
  WeatherId,
} from '../../core/records/state';
import type { RideView, RobotBody, TripReceipt, WalkerView } from '../../core/records/view';
import type { Loose } from '../runtime';
import type { RideProgress } from './things';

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
  rideVisScn(): string;
  townWalkers(dt: number): void;
  walkersView(): WalkerView[];

  route21(id: string, town: Loose): number;
  branch21(a: Activity): string | null;
  fresh21(): boolean;
  vilMax21(): number;
  stayK21(id: string, town: Loose): number;
}
