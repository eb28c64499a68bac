// A new quest for a town's board: what is asked, who asks it, where it leads and until when it counts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Quest } from '../../core/records/state';
import { own } from '../../data/lookup';
import { QUESTS } from '../../data/quests';
import { TOWNS } from '../../data/towns';
import { passengerOf } from '../passengers/riders';
import { state } from '../records';
import { vilQuest } from '../settlements/quest';
import { pick, rint, weighted } from '../shared/maths';
import { townOpen } from '../trips/open-places';
import { placeOf } from '../trips/places';
import { inSeason } from './seasons';
import { HOME } from './words';

const { days, multi } = CONFIG.V12;
const { QUEST, QUEST_KINDS, QUEST_TITLES, GIVERS, COLLECT } = QUESTS;
const LAST_TRIPS = 6;
const AMOUNT = [2, 4] as const;
/** A settlement asks for less. */
const LITTLE = [1, 2] as const;

/** Where a parcel or a guest may go from here. */
const openFrom = (town: string) => Object.keys(TOWNS).filter((id) => id !== town && !placeOf(id)?.vil && townOpen(id));

/** Mostly where he goes anyway. */
function destination(open: readonly string[]): string {
  const recent = state.recent.slice(-LAST_TRIPS).filter((id) => open.includes(id));
  return (recent.length && rnd() < 0.7 ? pick(recent) : pick(open))!;
}

/** Somebody from here whom he knows, or anybody. */
function qGiver(town: string): Pick<Quest, 'pid' | 'g'> {
  const known = Object.keys(state.met).filter((id) => passengerOf(id)?.city === town);
  if (known.length && rnd() < 0.5) return { pid: pick(known) };
  return { g: pick(GIVERS) };
}

/** What the kind still needs to know. */
function complete(quest: Quest, open: readonly string[]): void {
  const { kind, vq } = quest;
  if (kind === 'delivery') quest.to = destination(open);
  else if (kind === 'escort') quest.to = !open.length || rnd() < 0.7 ? HOME : destination(open);
  else if (kind === 'festival') quest.need = rint(...multi);
  else if (kind === 'collect') {
    quest.m = pick(COLLECT);
    const [least, most] = vq ? LITTLE : AMOUNT;
    quest.n = rint(least, most);
  }
}

/** `wanted` is a kind that somebody insists on. */
export function qNew(town: string, wanted?: string): Quest {
  const { q } = state.v12;
  const open = openFrom(town);
  const asked = QUEST_KINDS.filter((id) => inSeason(id, town));
  const quest: Quest = {
    id: `q${++q.n}`,
    kind: weighted(asked, (id) => QUEST[id].w, rnd),
    town,
    tv: rint(0, QUEST_TITLES - 1),
    st: 'board',
    made: state.day,
    until: state.day + rint(...days),
    step: 0,
    need: 1,
    ...qGiver(town),
  };
  if (placeOf(town)?.vil) vilQuest(quest, town);
  if (wanted) quest.kind = wanted;
  // Without a place to go to there is nothing to deliver.
  if (quest.kind === 'delivery' && !open.length) quest.kind = 'photo';
  complete(quest, open);
  if (quest.kind === 'photo') quest.spot = pick(placeOf(town)?.spots ?? []) ?? 'street';
  return quest;
}

export const formOf = (kind: string) => own(QUEST, kind);
export const iconOf = (kind: string) => formOf(kind)?.icon ?? '📋';
