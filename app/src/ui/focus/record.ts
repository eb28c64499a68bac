// The focus timer's saved record, `state.focus22`: made sound at every read, whatever an older or a damaged save brings. Its revision
// tells the panel that something other than the running minutes has changed.
import { CONFIG } from '../../core/config';
import { isRecord } from '../../core/is-record';
import { QM } from '../../core/qm';
import type { FocusChoices, FocusRun, FocusState } from '../../core/records/focus';

const { workMin, workMax, brkMin, brkMax, cyclesMax } = CONFIG.FOCUS;
const USUAL = { work: 25, brk: 5, cycles: 4 };

const amount = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : 0);

function within(value: unknown, usual: number, min: number, max: number): number {
  return Math.max(min, Math.min(max, Math.round(Number(value) || usual)));
}
export const workMinutes = (value: unknown) => within(value, USUAL.work, workMin, workMax);
export const breakMinutes = (value: unknown) => within(value, USUAL.brk, brkMin, brkMax);
/** 0 stands for endless. */
export const cycleCount = (value: unknown) => (value === 0 ? 0 : within(value, USUAL.cycles, 1, cyclesMax));

function choices(found: unknown): FocusChoices {
  const set = (isRecord(found) ? found : {}) as Partial<FocusChoices>;
  return Object.assign(set, {
    sound: set.sound ?? true,
    notify: set.notify ?? true,
    work: workMinutes(set.work),
    brk: breakMinutes(set.brk),
    cycles: cycleCount(set.cycles),
  });
}

const RUN_NUMBERS = ['work', 'brk', 'cycles', 'n', 'rem', 'end', 'last', 'done', 'any'] as const;
/** A run without its times can't go on. */
function run(found: unknown): FocusRun | null {
  if (!isRecord(found) || (found.seg !== 'work' && found.seg !== 'break')) return null;
  return RUN_NUMBERS.every((name) => Number.isFinite(found[name])) ? (found as unknown as FocusRun) : null;
}

function statistics(found: unknown): FocusState['stats'] {
  const stats = (isRecord(found) ? found : {}) as Partial<FocusState['stats']>;
  return Object.assign(stats, {
    total: amount(stats.total),
    sessions: amount(stats.sessions),
    segs: amount(stats.segs),
    days: isRecord(stats.days) ? stats.days : {},
  });
}

function sound(found: unknown): FocusState {
  const record = (isRecord(found) ? found : {}) as Partial<FocusState>;
  return Object.assign(record, {
    set: choices(record.set),
    cur: run(record.cur),
    stats: statistics(record.stats),
    stamps: Math.trunc(amount(record.stamps)),
    cards: Math.trunc(amount(record.cards)),
  });
}

/** The record of the running game; without one, an untouched record that is never saved. */
export function focusState(): FocusState {
  const state = QM.Game?.state;
  if (!state) return sound({});
  state.focus22 = sound(state.focus22);
  return state.focus22;
}
export const focusRun = () => focusState().cur;

export let revision = 0;
/** Something that the panel shows has changed, other than the minutes that run. */
export function changed(): void {
  revision++;
}

/** The same, and it must not be lost. */
export function store(): void {
  changed();
  try {
    QM.Game?.save();
  } catch (error) {
    console.warn('[focus] save', error);
  }
}
