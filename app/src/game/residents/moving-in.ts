// Friends move into the station's finished houses and take up work at its buildings. How they live there on screen is in
// at-the-station.ts.
import { rnd } from '../../core/chance';
import type { Resident } from '../../core/records/state';
import { own } from '../../data/lookup';
import { JOB_X, JOBS } from '../../data/residents';
import { STATION_BALANCE } from '../../data/station-balance';
import { freeHomes, stDone } from '../buildings/buildings';
import { firstTime } from '../intro/first-events';
import { state } from '../records';
import { notify, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick } from '../shared/maths';
import { K } from '../shared/texts';
import { toldAtStation } from '../trips/once-home';
import { closeness, jobFor, livesHere, migFriends, stCandidates, storyTold } from './candidates';

/** Whoever has no work, or lost its place, looks for some. */
export function stJobs(): void {
  for (const resident of state.station?.residents ?? []) {
    const place = own(JOBS, resident.job);
    if (!place || !stDone(place)) resident.job = jobFor(resident.id);
  }
}

function settle(id: string): Resident {
  const resident = { id, job: jobFor(id), since: state.day };
  state.station!.residents.push(resident);
  const vars = { who: K(`p.${id}.name`), job: K(`job.${resident.job}`) };
  journal('j.resident', vars, '🏠', 'station', { pid: id, resident: true });
  state.friends[id] = Math.max(closeness(id), STATION_BALANCE.friendAt);
  return resident;
}

function newcomer(): string | null {
  const all = stCandidates();
  if (!all.length || rnd() > STATION_BALANCE.moveIn) return null;
  const first = [...all.filter(storyTold), ...all.filter((pid) => !storyTold(pid))];
  return rnd() < 0.7 ? first[0] : pick(first)!;
}

/** Once a day somebody may move in; the developer's console may name him. */
export function stMoveIn(force?: string): Resident | null {
  if (!state.station || freeHomes() <= 0 || (force && livesHere(force))) return null;
  const id = force ?? newcomer();
  if (!id) return null;
  const resident = settle(id);
  const who = K(`p.${id}.name`);
  toldAtStation(() => toast('toast.resident', { who }, '🏠'));
  notify('resident', 'resident', { who });
  firstTime('first_resident', { x: own(JOB_X, resident.job) ?? JOB_X.none, y: 160 });
  return resident;
}

/** A game from before there were residents fills its houses at once, without a word. */
export function migResidents(): void {
  state.flags.migRes ??= state.day;
  for (const id of migFriends()) if (freeHomes() > 0 && !livesHere(id)) settle(id);
}
