// What special days and stories bring to the strip's platform: a holiday's things, keepsakes of ended stories, and the person of one that
// plays now. They stand in the depth order among the robot's chores.
import { CONFIG } from '../../../../core/config';
import type { View } from '../../../../core/records/view';
import { env } from '../../../light/env';
import { mapX, unmapX, zY } from '../../metrics';
import { choreAdd } from '../../station/chores/entries';
import { choreRow } from '../../station/chores/table';
import { cabDoorT, ownLenOf } from '../../station/layout';
import { G13 } from './gifts';
import { MOON13 } from './harvest-moon';
import { moonPlace } from './moon-place';
import { ARC13, personAtStation } from './person';
import { F13 } from './set';

const DUSK = 0.45;

/** From the middle of a holiday's things to whoever gets into the cab. */
const ROOM_TO_BOARD = 42;

/** The same to where he sleeps. */
const ROOM_TO_SLEEP = 34;

/** Their place on the platform, or beside it: they are as high as he is, and may not hide him as he leaves, comes home and sleeps. */
function besideHim({ trainState }: View): number {
  const door = mapX(cabDoorT(ownLenOf(trainState)));
  const bed = mapX(CONFIG.LAYOUT.hutX);
  let X = mapX(choreRow(F13.id)!.x);
  if (Math.abs(door - X) < ROOM_TO_BOARD) X = door + ROOM_TO_BOARD;
  if (Math.abs(bed - X) < ROOM_TO_SLEEP) X = bed + ROOM_TO_SLEEP;
  return unmapX(X);
}

/** Where the moon stands over the offerings. */
function moonOver(): void {
  MOON13.on = F13.f === 'tsukimi' && F13.lit;
  if (!MOON13.on) return;
  const place = moonPlace(Math.round(mapX(F13.x!)) + 26, zY(choreRow(F13.id)!.z) - 70);
  MOON13.x = place.x;
  MOON13.y = place.y;
}

/** Notes which holiday it is, and what ended stories have left. */
export function takeHoliday({ station, fest13 }: View): void {
  F13.f = station?.fest13 ?? fest13?.id ?? '';
  F13.lit = !!fest13?.lit || env.dark > DUSK;
  G13.g = station?.gifts13 ?? [];
}

/** Puts the day's things and persons among the chores of the frame. */
export function v13StationAdd(view: View, dt: number): void {
  takeHoliday(view);
  F13.x = besideHim(view);
  moonOver();
  if (F13.f) choreAdd(F13, 90, view, dt);
  if (G13.g.length) choreAdd(G13, 91, view, dt);
  if (personAtStation(view)) choreAdd(ARC13, 92, view, dt);
}
