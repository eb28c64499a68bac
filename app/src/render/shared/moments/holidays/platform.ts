// What special days and stories bring to the strip's platform: a holiday's things, keepsakes of ended stories, and the person of one that
// plays now. They stand in the depth order among the robot's chores.
import type { View } from '../../../../core/records/view';
import { env } from '../../../light/env';
import { watchedSince } from '../../coming';
import { zY } from '../../metrics';
import { choreAdd } from '../../station/chores/entries';
import { choreColumn, choreRow } from '../../station/chores/table';
import { G13 } from './gifts';
import { MOON13 } from './harvest-moon';
import { moonPlace } from './moon-place';
import { ARC13, personAtStation } from './person';
import { F13 } from './set';
import { holidayColumn } from './tall-column';

const DUSK = 0.45;

/** Where the moon stands over the offerings. */
function moonOver(): void {
  MOON13.on = F13.f === 'tsukimi' && F13.lit;
  if (!MOON13.on) return;
  const place = moonPlace(choreColumn(F13.id) + 26, zY(choreRow(F13.id)!.z) - 70);
  MOON13.x = place.x;
  MOON13.y = place.y;
}

/** Seconds in which its things are set out or cleared away before the player's eyes, once people have stepped aside. */
const SETTING_OUT = 2;
const CLEARED = 1.5;
let seenAt = Number.NaN;

function setOut(today: string, t: number): void {
  if (t === seenAt) return;
  const watched = watchedSince(seenAt, t);
  const step = watched ? (t - seenAt) / SETTING_OUT : Number.POSITIVE_INFINITY;
  seenAt = t;
  if (F13.f && F13.f !== today) F13.k = Math.max(0, F13.k - step);
  else F13.k = Math.min(1, F13.k + step);
  if (F13.f === today || (F13.f && F13.k > 0)) return;
  F13.f = today;
  F13.k = watched ? -CLEARED / SETTING_OUT : 1;
}

/** Notes which holiday it is, and what ended stories have left. */
export function takeHoliday(view: View): void {
  const { station, fest13 } = view;
  const today = station?.fest13 ?? fest13?.id ?? '';
  setOut(today, view.t);
  if (today) F13.tall = holidayColumn(view);
  F13.lit = !!fest13?.lit || env.dark > DUSK;
  G13.g = station?.gifts13 ?? [];
}

/** Puts the day's things and persons among the chores of the frame. */
export function v13StationAdd(view: View, dt: number): void {
  takeHoliday(view);
  moonOver();
  if (F13.f) choreAdd(F13, 90, view, dt);
  if (G13.g.length) choreAdd(G13, 91, view, dt);
  if (personAtStation(view)) choreAdd(ARC13, 92, view, dt);
}
