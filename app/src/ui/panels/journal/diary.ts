// The robot's diary, a page a day.
import type { DiaryPage } from '../../../core/records/state';
import { el, label } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { shareButton } from '../../share/button';

const SHOWN = 30;

function page({ d, e }: DiaryPage, index: number): HTMLElement {
  const paper = el('article', 'v12-page');
  const top = el('div', 'v12-head');
  top.append(el('b', null, t('ui12.page', { d })));
  top.append(label(shareButton('📤', 'small soft', 'diary', index), t('ui12.share')));
  paper.append(top, ...e.map(({ k, v }) => el('p', null, t(k, game().diaryVars(v ?? {})))));
  return paper;
}

export function diaryTab(body: HTMLElement): void {
  const pages = game().diary();
  if (pages.length) body.append(...pages.slice(0, SHOWN).map(page));
  else body.append(el('p', 'muted', t('ui12.diaryEmpty')));
}
