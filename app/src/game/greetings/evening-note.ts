// In the evening the robot writes down where he wants to go tomorrow; the next morning's departure board begins with it.
import { CONFIG } from '../../core/config';
import type { EveningNote } from '../../core/records/state';
import { STATION_BALANCE } from '../../data/station-balance';
import { hour } from '../clock/time';
import { hintIs } from '../player/hint-now';
import { state } from '../records';
import { live } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { chooseTown } from '../trips/choice';
import { townOpen } from '../trips/open-places';
import { townKey } from '../trips/places';

const [FROM, TILL] = CONFIG.V11.noteAt;
const TIRED = 0.3;
/** The hour of tomorrow that he has in mind. */
const planningHour = () => Math.max(7.5, STATION_BALANCE.firstTripH) + 0.25;

function wish(): string | null {
  if (state.robot.energy < TIRED && hintIs('rest')) return null;
  const id = chooseTown(planningHour());
  return townOpen(id) ? id : null;
}

/** Writes tonight's note. */
export function v11NoteMake(): EveningNote {
  const { day, today, pending } = state;
  const want = wish();
  const note = { day: day + 1, want, from: day };
  state.v11.note = note;
  if (today) today.note11 = 1;
  if (want) journal('j11.note', { town: K(townKey(want)) }, '📝', 'note11', { want });
  else journal('j11.noteRest', null, '📝', 'note11', { want });
  if (live()) pending.push({ type: 'note11', day });
  return note;
}

/** Asked every minute: once an evening from the second day on. */
export function noteMinute(): void {
  const { today, day } = state;
  if (!today || today.note11 || day < 2) return;
  const h = hour();
  if (h >= FROM && h < TILL) v11NoteMake();
}

export const noteWantLine = (note: EveningNote | null): string =>
  note?.want ? T('v11.note.want', { to: T(`town.${note.want}.to`) }) : T('v11.note.rest');
