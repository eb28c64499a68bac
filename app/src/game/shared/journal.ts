// The player's running record of what happened: every part of the simulation writes it through here.
import { now } from '../../core/chance';
import type { JournalEntry, JournalValues } from '../../core/records/state';
import type { Key } from '../../text/api';
import { hour } from '../clock/time';
import { state } from '../records';

const KEPT = 160;

/** Whether the journal has such an entry of today. */
export const writtenToday = (fits: (entry: JournalEntry) => boolean): boolean =>
  state.journal.some((entry) => entry.d === state.day && fits(entry));

/** Values that name content are references made by `K`, so that an entry follows a later change of language. */
export function journal<K extends string>(
  key: Key<K>,
  vars?: JournalValues | null,
  icon?: string | null,
  type?: string | null,
  extra?: Record<string, unknown> | null,
): JournalEntry {
  const entry: JournalEntry = {
    id: ++state.jid,
    d: state.day,
    h: Math.round(hour() * 60) / 60,
    key,
    vars: vars ?? null,
    icon: icon || '•',
    ts: now(),
  };
  if (type) entry.type = type;
  if (extra) entry.x = extra;
  state.journal.unshift(entry);
  if (state.journal.length > KEPT) state.journal.length = KEPT;
  return entry;
}
