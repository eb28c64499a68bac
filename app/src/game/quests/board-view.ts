// The board of a town as drawing sees it. Slips and words are gathered anew only when a quest, the day or the language has changed; how far
// he is with tearing one off is told every frame.
import { QM } from '../../core/qm';
import type { Quest } from '../../core/records/state';
import type { QuestBoardView } from '../../core/records/view';
import { R, state } from '../records';
import { changes, qBoard } from './board';
import { iconOf } from './new-quest';
import { stillPinned } from './slip-walk';
import { qTitle, qWho } from './words';

type Entry = QuestBoardView['quests'][number];

const view: QuestBoardView = { town: '', quests: [], take: null };
const take = { id: '', t: 0 };
const shown = { day: -1, changes: -1, lang: '' };
const held: boolean[] = [];

const entry = (quest: Quest, here: boolean): Entry => ({
  id: quest.id,
  kind: quest.kind,
  icon: iconOf(quest.kind),
  giver: qWho(quest),
  title: qTitle(quest),
  taken: false,
  done: quest.st === 'done',
  step: quest.step,
  need: quest.need,
  here,
});

function gather(town: string): void {
  const { act } = state.v12.q;
  const here = qBoard(town).list.filter(
    ({ st, dd }) => st === 'board' || st === 'act' || (st === 'done' && dd === state.day),
  );
  const due = act.filter((quest) => quest.town !== town && quest.to === town);
  view.town = town;
  view.quests = [...here.map((quest) => entry(quest, false)), ...due.map((quest) => entry(quest, true))];
  held.length = 0;
  for (const quest of [...here, ...due]) held.push(act.includes(quest));
  shown.day = state.day;
  shown.changes = changes.n;
  shown.lang = QM.lang;
}

/** Every frame of a stay. */
export function boardView12(town: string): QuestBoardView {
  if (view.town !== town || shown.day !== state.day || shown.changes !== changes.n || shown.lang !== QM.lang)
    gather(town);
  const { quests } = view;
  for (let i = 0; i < quests.length; i++)
    quests[i].taken = held[i] && (quests[i].here || !stillPinned(town, quests[i].id));
  const cur = R.qtk?.town === town ? R.qtk.cur : null;
  if (cur && !cur.go) {
    take.id = cur.id;
    take.t = cur.t;
    view.take = take;
  } else view.take = null;
  return view;
}
