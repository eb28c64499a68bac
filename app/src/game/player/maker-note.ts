// When the makers' note is due: after hours of watched play, at most a few times, weeks apart. The interface chooses the moment on
// screen, draws it and tells what the player answered. `brakfen16` in the names is the note's name in saves and texts.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { MakerNoteState } from '../../core/records/state';
import { R, state } from '../records';
import { save } from '../saved-game/save';
import { live } from '../shared/calls';

const DAY = 86400000;

/** The note's saved record, made when it is first asked for. */
export function brakfen16S(): MakerNoteState {
  state.v16w ??= { act: 0, since: 0, n: 0, last: 0, res: null };
  return state.v16w;
}

/** Counts watched play. */
export function brakfen16Tick(dt: number): void {
  if (!state.tut.done || !live()) return;
  const note = brakfen16S();
  note.act += dt;
  note.since += dt;
}

/** Whether the note may be shown now. */
export function brakfen16Want(): boolean {
  if (!state.tut.done) return false;
  if (R.brakfen16f) return true;
  const { activeH, againDays, maxTimes } = CONFIG.MAKERS_NOTE;
  const { n, since, last } = brakfen16S();
  return n < maxTimes && since >= activeH * 3600 && (!last || now() - last >= againDays * DAY);
}

/** The interface has shown it. */
export function brakfen16Shown(): void {
  const note = brakfen16S();
  note.n++;
  note.last = now();
  note.since = 0;
  R.brakfen16f = false;
  save();
}

/** What the player answered. */
export function brakfen16Res(answer: string): void {
  brakfen16S().res = answer;
  save();
}
