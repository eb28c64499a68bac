// Who may become a neighbour: the friends that the robot has made on the train and at the station, and the work each would take.
import { keys, own } from '../../data/lookup';
import { PASSENGERS } from '../../data/passengers';
import { JOBS, RES_JOB } from '../../data/residents';
import { STATION_BALANCE } from '../../data/station-balance';
import { stDone } from '../buildings/buildings';
import { state } from '../records';

const FROM_OLD_SAVES = 4;

export const livesHere = (pid: string) => !!state.station?.residents.some(({ id }) => id === pid);
export const storyTold = (pid: string) => !!own(state.stories, pid)?.done;
export const closeness = (pid: string) => own(state.friends, pid) ?? 0;

const residentKinds = () => keys(RES_JOB).filter((pid) => own(PASSENGERS, pid) && !own(PASSENGERS, pid)!.once);

/** The first job that he likes and that has its building. */
export const jobFor = (pid: string): string => own(RES_JOB, pid)?.find((job) => stDone(JOBS[job])) ?? 'none';

const migScore = (pid: string) => (storyTold(pid) ? 100 : 0) + 3 * closeness(pid) + (own(state.met, pid)?.n ?? 0);

/** The friends of a game from before there were residents, the best first. */
export function migFriends(): string[] {
  const known = residentKinds().filter((pid) => migScore(pid) > 0);
  return known.sort((a, b) => migScore(b) - migScore(a));
}

function isFriend(pid: string): boolean {
  const end = own(state.met, pid)?.end;
  return storyTold(pid) || closeness(pid) >= STATION_BALANCE.friendAt || end === 'happy' || end === 'story';
}

export function stCandidates(): string[] {
  const away = (pid: string) => !livesHere(pid);
  const friends: string[] = residentKinds().filter((pid) => away(pid) && isFriend(pid));
  const older = state.flags.migRes ? migFriends().filter(away).slice(0, FROM_OLD_SAVES) : [];
  return [...new Set([...friends, ...older])];
}
