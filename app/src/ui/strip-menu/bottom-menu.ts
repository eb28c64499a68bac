// The full window's menu below: where its buttons grow too narrow, the lesser ones make room for a "More" that has them.
import { CONFIG } from '../../core/config';
import { byId, el, label } from '../kit/dom';
import { t } from '../kit/game';
import { mini } from '../kit/state';
import { addedPanels } from '../sheet/added-panels';
import { hasNews, markNews, neverOpened } from './badges';
import { closeGrid, gridOf, toggleGrid } from './grid';
import { MORE, moreSections } from './sections';

const { mainNav, navMinW } = CONFIG.STRIP_MENU;

/** The sections without a button of their own. */
let off: string[] = [];
const windowMore = () => moreSections([], off);

const moreButton = () => byId('m1MoreN');

export function labelMore(): void {
  const button = moreButton();
  if (!button) return;
  button.querySelector('.lb')!.textContent = t('m1.more');
  label(button, t('m1.more'));
}

function addMore(menu: HTMLElement): void {
  const button = el('button', 'nav-b', null, {
    id: 'm1MoreN',
    type: 'button',
    'data-bound': '1',
    'aria-haspopup': 'menu',
    'aria-expanded': 'false',
  });
  button.append(el('span', 'ic', '☰', { 'aria-hidden': 'true' }), el('span', 'lb'));
  button.addEventListener('click', (event) => {
    event.stopPropagation();
    toggleGrid(button, windowMore(), (id) => hasNews(id, []));
  });
  menu.append(button);
  labelMore();
}

function removeMore(): void {
  const button = moreButton();
  if (gridOf(button)) closeGrid();
  button?.remove();
}

/** The hidden buttons count, too: all of them come back as soon as all have room. */
export function fitMenu(): void {
  const menu = byId('nav');
  if (mini || !menu?.clientWidth) return;
  const buttons = [...menu.querySelectorAll<HTMLElement>('[data-panel]')];
  const tight = menu.clientWidth / buttons.length < navMinW;
  const lesser = buttons.filter(({ dataset }) => tight && !mainNav.includes(dataset.panel!));
  const ids = lesser.map(({ dataset }) => dataset.panel!);
  if (ids.join() === off.join() && tight === !!moreButton()) return;
  off = ids;
  for (const button of buttons) button.classList.toggle('m1hide', lesser.includes(button));
  if (!tight) removeMore();
  else if (!moreButton()) addMore(menu);
}

export function markMenu(): void {
  for (const id of addedPanels()) {
    const button = byId(`nav-${id}`);
    if (button) markNews(button, neverOpened(id));
  }
  const more = moreButton();
  if (more) markNews(more, hasNews(MORE, windowMore()));
}
