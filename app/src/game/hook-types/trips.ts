// Trips, rides, towns: what these parts of the simulation offer to the others.
import type { Activity, Errand, RideEvent, RideSegment, RideStop } from '../../core/records/state';
import type { RideView, RobotBody, WalkerView } from '../../core/records/view';
import type { RideProgress } from './things';

export interface TripHooks {
  wantTrip(): boolean;
  chooseTown(atH?: number, excl?: string[]): string;
  lastTripH(): number;

  startRide(from: string, to: string): Activity;
  /** Settles a leg that has ended: fares and riders, and at home the receipt and what follows it. */
  legEnd(a: Activity): void;
  rideTick(a: Activity): void;
  rideProg(a: Activity): RideProgress;
  rideLen(a: Activity): number;
  rideStops(a: Activity): RideStop[];
  tripLen(id: string): number;
  fareOne(len: number): number;
  goodSell(good: string, town: string): number;
  goodsCount(): number;

  friend(pid: string, good: boolean): void;
  rrKind(): 'kind' | 'brave' | 'calm';
  offerErrand(pid: string, town?: string | null): Errand | null;
  errandsHome(): void;
  errandsExpire(): void;
  inviteGive(o?: { mig?: boolean; big?: boolean; card?: boolean }): void;
  inviteTick(): void;
  specialTown(): string | null;
  inviteGo(id: string): Activity | null;

  /** A stay in a town: its beginning, its minute, and its end, which starts the next ride and returns it. */
  stayStart(a: Activity): void;
  stayTick(a: Activity, step: number): void;
  stayEnd(a: Activity): Activity | null;
  photoTrim(): number;
  photoStar(id: number): boolean;
  photoDel(id: number): boolean;

  segAt(segs: RideSegment[] | undefined, p: number): RideSegment | null;
  rideScene(a: Activity): RideEvent | null;
  v7RideRobot(r: RobotBody, a: Activity, rp: RideProgress): void;
  v7RideView(v: RideView, a: Activity, rp: RideProgress): void;

  rideUpdate(dt: number): void;
  townWalkers(dt: number): void;
  walkersView(): WalkerView[];

  fresh21(): boolean;
}
