// The robot's tasks from the towns' boards: those he is at, which the player may have him drop, and the last ones.
import { onNewGame } from '../../../core/new-game';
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
  const told = [t(`town.${town}`), visits, t('ui12.qUntil', { d: until })].filter(Boolean).join(' · ');
  const item = row('', icon, title, [told], dropButton(one));
  item.dataset.q = id;
  return item;
}

export function taskBlock(body: HTMLElement): void {
  const quests = game().quests();
  if (!quests) return;
  const { act, cap, hist } = quests;
  const box = titled(body, `📋 ${t('ui12.quests')} · ${act.length}/${cap}`, 'sec-quests12');
  box.append(act.length ? list(act.map(task)) : el('p', 'muted small', t('ui12.qNone')));
  if (!hist.length) return;
  const latest = el('ul', 'v12-hist');
  const told = hist.slice(0, LATEST);
  latest.append(...told.map(({ r, t: title }) => el('li', null, `${RESULT[r] ?? RESULT.exp} ${title}`)));
  box.append(el('h4', null, t('ui12.qHist')), latest);
}
