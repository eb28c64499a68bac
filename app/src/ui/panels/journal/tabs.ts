// The journal's tabs, from the end of the opening on: the journal itself, the robot's diary, his weeks, and the stories of people
// along the line.
import { onNewGame } from '../../../core/new-game';
import { btn, choose, el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { turnTo } from '../../sheet/sheet';
import { diaryTab } from './diary';
import { storiesTab } from './stories';
import { weekTab } from './week';

const TABS = [
  ['log', '📜', 'ui12.tabLog'],
  ['diary', '📔', 'ui12.tabDiary'],
  ['week', '🗓', 'ui12.tabWeek'],
  ['stories', '📖', 'ui13.stories'],
] as const;
type TabId = (typeof TABS)[number][0];

let chosen: TabId = 'log';
onNewGame(() => {
  chosen = 'log';
});

function tabRow(): HTMLElement {
  const row = el('div', 'tabs v12-tabs', null, { role: 'group', 'aria-label': t('nav.journal') });
  for (const [id, icon, name] of TABS) {
    const choice = () => {
      chosen = id;
    };
    const button = btn('', 'tab', () => turnTo(choice));
    button.id = `tab12-${id}`;
    button.dataset.tab12 = id;
    button.append(el('span', 'ic', icon, { 'aria-hidden': 'true' }), el('span', 'lb', t(name)));
    row.append(choose(button, id === chosen));
  }
  return row;
}

const DRAW = { diary: diaryTab, week: weekTab, stories: storiesTab };

/** Draws the tab row, and the chosen tab below it; false when the journal's own entries follow. */
export function journalTabs(body: HTMLElement): boolean {
  if (!game().state?.tut.done) return false;
  body.append(tabRow());
  if (chosen === 'log') return false;
  DRAW[chosen](body);
  return true;
}

/** News that lead into the journal choose its tab first. */
export function chooseTab(panel: string, tab?: string): void {
  if (panel === 'journal') chosen = TABS.find(([id]) => id === tab)?.[0] ?? 'log';
}
