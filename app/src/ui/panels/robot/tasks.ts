// The robot's tasks from the towns' boards: those he is at, which the player may have him drop, and the last ones.
import { onNewGame } from '../../../core/new-game';
import type { QuestHistory } from '../../../core/records/state';
import type { QuestSummary } from '../../../game/api';
import { btn, el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { toast } from '../../messages/toasts';
import { rerender } from '../../sheet/sheet';
import { list, row, titled } from '../station/parts';

const LATEST = 5;
const RESULT = { done: '✅', drop: '🗑', exp: '⌛' };
type Task = QuestSummary['act'][number];

/** The one task whose button asks whether to drop it. */
let asked: string | null = null;
onNewGame(() => {
  asked = null;
});

function press(id: string): void {
  if (asked === id) {
    asked = null;
    const answer = game().questDrop(id);
    if (answer) toast(answer.line, '🤖');
  } else asked = id;
  rerender();
}

function dropButton({ id, title }: Task): HTMLButtonElement {
  const sure = asked === id;
  const text = sure ? `✓ ${t('ui12.qDropQ')}` : t('ui12.qDrop');
  const button = btn(text, `small soft${sure ? ' bad' : ''}`, () => press(id));
  button.id = `drop-${id}`;
  button.dataset.drop = id;
  button.ariaLabel = `${text}: ${title}`;
  return button;
}

function task(one: Task): HTMLElement {
  const { id, icon, title, town, step, need, until } = one;
  const visits = need > 1 ? t('ui12.qSteps', { s: step, n: need }) : '';
  const from = t('ui12.qFrom', { at: t(`town.${town}.at`) });
  const told = [from, visits, t('ui12.qUntil', { d: until })].filter(Boolean).join(' · ');
  const item = row('', icon, title, [told], dropButton(one));
  item.dataset.q = id;
  return item;
}

/** What he has done stays where it stood until the next morning: one sees that it is done. */
const doneToday = ({ r, d }: QuestHistory) => r === 'done' && d === game().state!.day;
const doneTask = ({ town, t: title }: QuestHistory) =>
  row('done', RESULT.done, title, [t('ui12.qFrom', { at: t(`town.${town}.at`) })]);

export function taskBlock(body: HTMLElement): void {
  const quests = game().quests();
  if (!quests) return;
  const { act, cap, hist } = quests;
  const open = t('ui12.qOpen', { n: act.length, m: cap });
  const box = titled(body, `📋 ${t('ui12.quests')} · ${open}`, 'sec-quests12');
  const today = hist.filter(doneToday);
  const rows = [...act.map(task), ...today.map(doneTask)];
  box.append(rows.length ? list(rows) : el('p', 'muted small', t('ui12.qNone')));
  const before = hist.filter((one) => !today.includes(one)).slice(0, LATEST);
  if (!before.length) return;
  const latest = el('ul', 'v12-hist');
  latest.append(...before.map(({ r, t: title }) => el('li', null, `${RESULT[r] ?? RESULT.exp} ${title}`)));
  box.append(el('h4', null, t('ui12.qHist')), latest);
}
