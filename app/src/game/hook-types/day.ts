// The day plan, the activities, the robot's needs: what these parts of the simulation offer to the others.
import type { Activity, Cost } from '../../core/records/state';
import type { Runtime } from '../runtime';
import type { Kind } from './things';

/**
 * Types the part of the shared `hook` table that deals with activities, needs and payment; it is
 * erased when compiled and holds no state. An `Activity` is the thread: `setAct` and `planNext`
 * hand one out, and the start, tick, done and end functions take it.
 */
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
  /**
   * `pay` returns nothing, so a shortfall has to be found here first.
   */
  canPay(cost: Cost): boolean;
  pay(cost: Cost): void;
  costText(cost: Cost): string;
  resText(r: Cost): string;
}
