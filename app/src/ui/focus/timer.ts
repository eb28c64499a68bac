// The focus timer itself: cycles of work and break by the computer's clock, whether the window is seen, hidden or was closed. What a stretch
// earns is in minutes.ts, what the robot makes of it in world.ts.
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { FocusInfo, FocusRun } from '../../core/records/focus';
import type { TextKey } from '../../text/api';
import { sfx } from '../kit/dom';
import { t } from '../kit/game';
import { MINUTE, timeLeft, timerNow } from './clock';
import { credit, stamp } from './minutes';
import { breakMinutes, changed, cycleCount, focusRun, focusState, store, workMinutes } from './record';
import { notice, ring, say, type Values } from './signals';
import { beginWork, follow, leaveTown, look, lookAway, pace, release } from './world';

const ASK_MS = 4000;
/** A ride this far along has as good as arrived. */
const ARRIVED = 0.97;

/** Whether the run found with this game has been asked about. */
let asked = false;

/** Another game has come, or the program has just started: whatever its record holds was left in the middle. */
export function beginAnew(): void {
  asked = false;
  release();
  lookAway();
  changed();
}
onNewGame(beginAnew);

/** A run that the program finds was cut off by its end: it waits for the player's word. */
function askAboutRun(): void {
  asked = true;
  const run = focusRun();
  if (!run) return;
  if (!run.paused) {
    credit(run);
    run.rem = timeLeft(run);
    run.paused = true;
  }
  run.ask = true;
  run.over = run.rem <= 0;
  store();
  setTimeout(() => focusRun()?.ask && say('fc.t.ask', '⏱'), ASK_MS);
}

/** The stretch runs from now on. */
function runFor(run: FocusRun, ms: number): void {
  run.last = timerNow();
  run.end = run.last + ms;
  run.paused = false;
}

export function start(work: number, brk: number, cycles?: number): boolean {
  if (!QM.Game?.state) return false;
  if (!asked) askAboutRun();
  if (focusRun()) stop(true);
  const record = focusState();
  const chosen = { work: workMinutes(work), brk: breakMinutes(brk), cycles: cycleCount(cycles || 0) };
  Object.assign(record.set, chosen);
  const run: FocusRun = {
    ...chosen,
    seg: 'work',
    n: 1,
    paused: false,
    rem: 0,
    end: 0,
    last: 0,
    done: 0,
    any: 0,
    dir: 1,
    ask: false,
    over: false,
    rode: false,
  };
  record.cur = run;
  runFor(run, run.work * MINUTE);
  const { key, values } = beginWork(run);
  say(key, '⏱', { w: run.work, ...values });
  sfx('ui');
  store();
  return true;
}

export function pause(on?: boolean): void {
  const run = focusRun();
  if (!run || run.ask) return;
  const rests = on ?? !run.paused;
  if (rests === run.paused) return;
  if (rests) {
    credit(run);
    run.rem = timeLeft(run);
    run.paused = true;
  } else runFor(run, run.rem);
  release();
  sfx('ui');
  store();
}

export function stop(quiet = false): void {
  const run = focusRun();
  if (!run) return;
  if (!run.paused) credit(run);
  focusState().cur = null;
  release();
  if (!quiet) {
    say('fc.t.stop', '⏱', { min: Math.round(run.done) });
    sfx('close');
  }
  store();
}

/** The answer to "Continue?" after a restart. */
export function resume(keep: boolean): void {
  const run = focusRun();
  if (!run?.ask) return;
  run.ask = false;
  if (!keep) {
    stop();
    return;
  }
  runFor(run, run.rem);
  sfx('ui');
  store();
}

export function skip(): void {
  const run = focusRun();
  if (!run || run.ask) return;
  if (run.paused) runFor(run, 0);
  else credit(run);
  endStretch(run, true);
}

/** How the break is told, by where the robot is as it begins. */
function breakText(at: FocusInfo | null): { key: TextKey; values?: Values } {
  if (!at?.ok) return { key: 'fc.t.breakSelf' };
  const { act, to, p } = at;
  const strolls = (town: string) => ({ key: 'fc.t.break', values: { at: () => t(`town.${town}.at`) } }) as const;
  if (act === 'town') return strolls(at.town);
  if (act === 'ride') return to !== 'station' && p >= ARRIVED ? strolls(to) : { key: 'fc.t.breakRide' };
  return { key: act === 'sleep' || act === 'night' ? 'fc.t.breakSelf' : 'fc.t.breakHome' };
}

function beginBreak(run: FocusRun, skipped: boolean): void {
  const at = look();
  if (!skipped) {
    stamp();
    run.any++;
    if (run.any === 1) focusState().stats.sessions++;
  }
  run.seg = 'break';
  runFor(run, run.brk * MINUTE);
  const { key, values } = breakText(at);
  const told = { b: run.brk, ...values };
  ring('bell');
  say(key, '🔔', told);
  notice('fc.n.break', key, told);
}

function beginNextCycle(run: FocusRun): void {
  run.n++;
  run.seg = 'work';
  runFor(run, run.work * MINUTE);
  const { key, values } = beginWork(run);
  if (key !== 'fc.t.go') ring('hornSoft');
  const told = { w: run.work, ...values };
  say(key === 'fc.t.goSelf' ? 'fc.t.work' : key, '⏱', told);
  notice('fc.n.work', 'fc.t.work', told);
}

function finish(run: FocusRun): void {
  const told = { min: Math.round(run.done) };
  focusState().cur = null;
  release();
  try {
    if (look()?.act === 'town' && leaveTown()) ring('hornSoft');
  } catch {
    // He comes home when he likes.
  }
  say('fc.t.done', '🎫', told);
  notice('fc.n.done', 'fc.t.done', told);
}

function endStretch(run: FocusRun, skipped: boolean): void {
  if (run.seg === 'work') beginBreak(run, skipped);
  else if (run.cycles && run.n >= run.cycles) finish(run);
  else beginNextCycle(run);
  store();
}

/** Twice a second, seen or not. */
export function tick(): void {
  if (!QM.Game?.state?.tut || !QM.Game.focus22) return;
  if (!asked) askAboutRun();
  const run = focusRun();
  if (!run || run.paused) {
    if (pace !== 1) release();
    if (!run) lookAway();
    return;
  }
  credit(run);
  if (timerNow() >= run.end) endStretch(run, false);
  const now = focusRun();
  if (now && !now.paused) follow(now);
}
