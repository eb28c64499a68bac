// The station's buildings and residents, and the robot's parts: what these parts of the simulation offer to the others.
import type { BodyColors, Cost, PartSlot, SavedRobot, SiteRecord, Station } from '../../core/records/state';
import type { ColorSet, PartRequest } from './things';

/**
 * Types the calls for the station's buildings and the robot's parts within the shared `hook`
 * table. Buildings are named by id and their records read through `stB`; a part needs its slot as
 * well as its id. `GameHooks` extends this interface together with the others, so a name used in
 * two of them with clashing signatures fails to compile.
 */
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
  /**
   * Takes either the id of a colour set or single colours; `extra` can add single colours to both
   * forms, and each of them may be left out.
   */
  setColors(id: string | Partial<BodyColors>, extra?: Partial<BodyColors>): boolean;
  craftWant(): { slot: PartSlot; id: string } | null;
}
