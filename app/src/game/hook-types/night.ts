// The rhythm night, wards, tame yokai, the night watch: what these parts of the simulation offer to the others.
import type { Activity, RideStop, WardState, YokaiFriend, YokaiState } from '../../core/records/state';
import type { RideView, RobotBody, SiteHelper, StationView, WatchView } from '../../core/records/view';
import type { NightResult } from '../night/types';
import type { Cat, LifeTask } from '../runtime';
import type { YokaiCard, YokaiPanelInfo } from '../yokai/types';
import type { RideProgress } from './things';

export interface NightHooks {
  startNightAct(a: Activity): void;
  paradeTick(): void;
  meetTrain(): void;
  autoNight(): void;
  endNight(res: NightResult | null, auto: boolean): void;
  /** Five in the morning: a night that nobody plays is settled while its day still lasts. */
  nightDawn(): void;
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
  wardTryStart(): boolean;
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
  /** The friends that work at a building site join those who are seen there. */
  yk16Helpers(site: { id: string }, helpers: SiteHelper[]): void;
  yk16View(v: StationView): void;
  yk16Info(): YokaiPanelInfo | null;
  yk16Free(key: string, auto?: boolean): boolean;
  yk16Bye(key: string): boolean;
  yk16Rename(key: string, name: string): string | null;
  yk16Card(key?: string): YokaiCard | null;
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
