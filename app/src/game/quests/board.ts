// The board of a town: a few slips that are renewed every other day. A slip that he has taken is the same record on the board and in his
// list.
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import type { Quest, QuestState } from '../../core/records/state';
import { own } from '../../data/lookup';
import { state } from '../records';
import { rint } from '../shared/maths';
import { placeOf } from '../trips/places';
import { qNew } from './new-quest';
import { qTitle } from './words';

const { V12, V13 } = CONFIG;
/** A board that is kept full holds this many more than a new one at most. */
const SPARE = 3;
const TRIES = 8;

/** Counts the changes of boards and quests, so that whoever shows them knows when to look again. */
export const changes = { n: 0 };

export const isFree = (quest: Quest) => quest.st === 'board';
const stillValid = (quest: Quest) => isFree(quest) && quest.until >= state.day;

/** A settlement has few wishes, which several people may have; elsewhere nobody asks for what another asks for. */
const wishOf = (quest: Quest) => (quest.vq ? qTitle(quest) : `${quest.kind}.${quest.tv}`);

/** What hangs there already is drawn anew. */
function newSlip(town: string, list: readonly Quest[]): Quest {
  const wishes = new Set(list.map(wishOf));
  let slip = qNew(town);
  for (let tries = 0; tries < TRIES && wishes.has(wishOf(slip)); tries++) slip = qNew(town);
  return slip;
}

export function qBoard(town: string): { day: number; list: Quest[] } {
  const { boards } = state.v12.q;
  const [least, most] = placeOf(town)?.vil ? V13.vilBoard : V12.board;
  const old = own(boards, town);
  if (old && state.day - old.day < V12.boardDays) {
    const { length } = old.list;
    old.list = old.list.filter((quest) => quest.st !== 'exp' && (!isFree(quest) || stillValid(quest)));
    if (old.list.length !== length) changes.n++;
    let free = old.list.filter(isFree).length;
    for (; free < least && old.list.length < most + SPARE; free++) {
      old.list.push(newSlip(town, old.list));
      changes.n++;
    }
    return old;
  }
  const list = old?.list.filter(stillValid) ?? [];
  const size = rint(least, most);
  while (list.length < size) list.push(newSlip(town, list));
  list.length = Math.min(list.length, most);
  boards[town] = { day: state.day, list };
  changes.n++;
  return boards[town];
}

/** A saved game holds a taken quest twice, on its board and in his list; here both become one again. */
function rejoin(q: QuestState): void {
  const taken = new Map(q.act.map((quest) => [quest.id, quest]));
  const ended = new Map(q.hist.map(({ id, r }) => [id, r]));
  for (const board of Object.values(q.boards))
    board.list = board.list.map((slip) => {
      const quest = taken.get(slip.id);
      if (quest) return quest;
      const end = ended.get(slip.id) ?? (slip.st === 'act' ? 'exp' : null);
      if (end) slip.st = end;
      return slip;
    });
}

onNewGame(() => {
  changes.n++;
  rejoin(state.v12.q);
});
