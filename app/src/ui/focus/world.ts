// The robot's life beside the timer: he leaves as a work stretch begins, his ride lasts as long as the work, and the break is his stroll
// through the town. The world follows when it can; the timer never waits for it.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { FocusInfo, FocusRun } from '../../core/records/focus';
import { own } from '../../data/lookup';
import type { TextKey } from '../../text/api';
import { t } from '../kit/game';
import { clockSpeed, timeLeft } from './clock';
import { ring, type Values } from './signals';

const { FOCUS } = CONFIG;
const HOME = 'station';

/** The clock factor last handed to the game. */
export let pace = 1;
/** Where the robot was when the running timer last looked; null while it doesn't look. */
export let whereabouts: FocusInfo | null = null;

export function look(): FocusInfo | null {
  try {
    return QM.Game?.focus22?.info() ?? null;
  } catch {
    return null;
  }
}

function hand(factor: number, wait: boolean): void {
  pace = factor;
  try {
    QM.Game?.focus22?.setK(factor);
    QM.Game?.focus22?.hold?.(wait);
  } catch {
    // Then the game keeps its own pace.
  }
}

/** The game has its own pace again, and the robot travels when he likes. */
export const release = () => hand(1, false);

/** Nobody looks where he is any more. */
export function lookAway(): void {
  whereabouts = null;
}

const free = (at: FocusInfo) => !at.nightRun && !at.guest;

/** Cuts a stay in a town short; true when there was one to cut. */
export const leaveTown = (): boolean => !!QM.Game?.focus22?.leave();

interface SetOff {
  key: TextKey;
  values: Values;
}
const ALONE: SetOff = { key: 'fc.t.goSelf', values: {} };
const to = (town: string): Values => ({ to: () => t(`town.${town}.to`) });

function headOut(run: FocusRun): SetOff {
  const at = look();
  if (!at?.ok) return ALONE;
  if (at.act === 'town') {
    if (at.guest || !leaveTown()) return ALONE;
    run.dir = -1;
    // From a city he may ride on to another town.
    return own(QM.DATA.towns, at.town)?.big ? ALONE : { key: 'fc.t.goHome', values: {} };
  }
  if (at.act === 'ride') {
    if (!free(at)) return ALONE;
    run.dir = at.to === HOME ? -1 : 1;
    return at.to === HOME ? { key: 'fc.t.goHome', values: {} } : { key: 'fc.t.go', values: to(at.to) };
  }
  const town = QM.Game?.focus22?.depart();
  if (!town) return ALONE;
  run.dir = 1;
  ring('hornSoft');
  return { key: 'fc.t.go', values: to(town) };
}

/** A work stretch begins: what the robot does about it, and how that is told. */
export function beginWork(run: FocusRun): SetOff {
  run.dir = run.n % 2 ? 1 : -1;
  run.rode = false;
  try {
    return headOut(run);
  } catch (error) {
    console.warn('[focus] go', error);
    return ALONE;
  }
}

const slowed = (rest: number, seconds: number) => Math.max(FOCUS.kMin, Math.min(1, rest / Math.max(1, seconds)));

/** How fast the game's clock may go for him to arrive, or to leave the town, when the stretch ends. */
function paceFor(run: FocusRun, at: FocusInfo): number {
  const seconds = timeLeft(run) / 1000 / clockSpeed();
  const working = run.seg === 'work';
  if (working && at.act === 'ride' && free(at)) {
    run.rode = true;
    const k = slowed(at.rem, seconds - (FOCUS.lead || 0));
    return at.stop ? Math.max(k, FOCUS.kStop) : k;
  }
  if (at.act !== 'town' || at.guest || (working && !run.rode)) return 1;
  // Who arrived early strolls through the rest of the work and the whole break.
  return slowed(at.rem, seconds + (working ? (run.brk * 60) / clockSpeed() : 0));
}

/** On every tick of a running stretch. */
export function follow(run: FocusRun): void {
  const at = look();
  whereabouts = at;
  if (!at?.ok || !FOCUS.link) {
    release();
    return;
  }
  const factor = paceFor(run, at);
  // Home early, or for the break: he sets off with the next stretch, not before.
  hand(factor, (run.seg === 'break' || run.rode) && at.act !== 'ride' && at.act !== 'town');
}
