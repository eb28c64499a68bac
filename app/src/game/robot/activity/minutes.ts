// What an activity does in each game minute, and when it is over. No activity waits for the world without a limit.
import { rnd } from '../../../core/chance';
import type { Activity } from '../../../core/records/state';
import { GATHER } from '../../../data/resources';
import { rate } from '../../clock/pace';
import { dayOf, phase } from '../../clock/time';
import { held, resIcon } from '../../economy/costs';
import { comesIn, waitingFor } from '../../passengers/next-scene';
import { arrivePassengers } from '../../passengers/platform';
import { hintIs } from '../../player/hint-now';
import { R, state } from '../../records';
import { rideTick } from '../../ride/minute';
import { float, fx, live } from '../../shared/calls';
import { rint } from '../../shared/maths';
import { stayTick } from '../../town/stay';
import { tyNow, wet } from '../../weather/now';
import { robotHere } from '../body/presence';
import { partFx } from '../parts/effects';

/** Game minutes that an activity may outlast its planned end, while people or the player still need it. */
const LONGEST_WAIT = { station: 30, garden: 60 };
/** Real seconds that he has to hear out in any case whoever got off before the player's eyes: the first day's minutes run fast. */
const HEARD_OUT = 150;
/** A local train brings two passengers as often as this. */
const TWO_AT_ONCE = 0.35;

function gatherFactor(resource: string): number {
  const { robot, today } = state;
  if (resource === 'herb') return (robot.skillHerb ? 1.3 : 1) * (wet() ? 1.3 : 1);
  if (resource !== 'part') return 1;
  return (today?.weather === 'fog' ? 2 : 1) * (1 + partFx('gatherPart'));
}

function showFind(resource: string): void {
  if (!live() || R.scene !== 'fields' || !robotHere()) return;
  const { x, y } = R.robot;
  float(`+1 ${resIcon(resource)}`, x, y - 24);
  fx(resource === 'part' ? 'spark' : 'leaf', x, y - 10);
}

function gatherMinute(a: Activity, step: number): void {
  const { robot } = state;
  const tired = hintIs('rest') ? 0.7 : 1;
  const skill = (0.7 + 0.4 * robot.energy + 0.15 * robot.mood) * tired * (1 + partFx('gather'));
  a.data.acc ??= {};
  a.data.got ??= {};
  const { acc, got } = a.data;
  for (const [id, perHour] of Object.entries(GATHER)) {
    acc[id] = (acc[id] ?? 0) + (perHour * skill * gatherFactor(id) * step) / 60;
    while (acc[id] >= 1) {
      acc[id]--;
      state.res[id] = held(id) + 1;
      got[id] = (got[id] ?? 0) + 1;
      showFind(id);
    }
  }
}

/** Takes the next one or two out of today's queue whose part of the day this is. */
function nextPassengers(queue: string[], now: string): string[] {
  const ids = queue.filter((id) => comesIn(id, now)).slice(0, rnd() < TWO_AT_ONCE ? 2 : 1);
  for (const id of ids) queue.splice(queue.indexOf(id), 1);
  return ids;
}

/**
 * The local train comes when its time has come, the rails are free and he has walked back from the fields; unseen, its
 * passengers are simply there.
 */
function stationMinute(a: Activity): void {
  const { today } = state;
  if (!today?.queue.length || !a.data.trainAt || state.gt < a.data.trainAt) return;
  // Whoever is still talking then is heard out, but nobody else comes: he is about to leave.
  if (state.gt >= a.t0 + a.dur) return;
  const now = phase();
  if (((R.train || R.exit) && live()) || tyNow() || !waitingFor(now)) return;
  a.data.trainAt = 0;
  arrivePassengers(nextPassengers(today.queue, now));
  if (today.queue.length && a.t0 + a.dur - state.gt > 15) a.data.trainAt = state.gt + rint(8, 15);
}

export function actTick(a: Activity | null, step: number): void {
  if (a?.id === 'gather') gatherMinute(a, step);
  else if (a?.id === 'station') stationMinute(a);
  else if (a?.id === 'ride') rideTick(a);
  else if (a?.id === 'town') stayTick(a);
}

/** His own train, which he may want next, finds the rails free only once the local one has gone. */
const passengersStay = () =>
  !!R.dialog || R.passengers.some((p) => p.state !== 'leave' || p.brd != null) || (R.train?.kind === 'local' && live());

const longestAtStation = () => Math.max(LONGEST_WAIT.station, live() ? HEARD_OUT * rate() : 0);

export function actDone(a: Activity): boolean {
  const late = state.gt - a.t0 - a.dur;
  if (a.id === 'night') {
    // A night played past five in the morning is yesterday's: it ends with the song.
    const resolved = dayOf(a.t0) < state.day ? !R.night : !!state.today?.nightDone;
    const busy = R.night || R.nightWait > 0 || R.train?.kind === 'yokai';
    if (resolved && !busy && state.gt - a.t0 >= 5) return true;
    return late >= 0 && resolved;
  }
  if (late < 0) return false;
  if (a.id === 'station') return late >= longestAtStation() || !passengersStay();
  if (a.id === 'garden') return late >= LONGEST_WAIT.garden || !R.garden.mode;
  return true;
}
