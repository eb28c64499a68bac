// The robot's weeks, and the rare moments that can be shared like them.
import type { WeekCard } from '../../../core/records/state';
import { el } from '../../kit/dom';
import { game, t, textOf } from '../../kit/game';
import { shareButton } from '../../share/button';
import { list, row, titled } from '../station/parts';

function week({ n, from, to, trips, quests }: WeekCard, index: number): HTMLElement {
  const days = t('ui.dayShort', { n: `${from}–${to}` });
  const share = shareButton(`📤 ${t('ui12.share')}`, 'small soft', 'week', index);
  return row('', '🗓', `${t('v12.week.t', { n })} · ${days}`, [t('v12.week.s', { trips, q: quests })], share);
}

const rareName = (id: string) => textOf(`v15.rare.${id}`) ?? t(`v12.rare.${id}`);

function rareMoments(body: HTMLElement): void {
  const { rare, d100 } = game().state!.v11;
  const seen = Object.keys(rare.seen);
  if (!seen.length && !d100) return;
  const buttons = seen.map((id) => shareButton(`✨ ${rareName(id)}`, 'small soft', 'rare', id));
  if (d100) buttons.push(shareButton(`🏮 ${t('ui12.d100Share')}`, 'small soft', 'day100'));
  const row = el('div', 'btns');
  row.append(...buttons);
  titled(body, `✨ ${t('ui12.rareShare')}`).append(row);
}

export function weekTab(body: HTMLElement): void {
  const { weekNow, weeks } = game();
  const now = weekNow();
  if (now) {
    const { trips = 0, quests = 0, harvest = 0 } = now;
    body.append(el('p', 'small', t('ui12.weekNow', { trips, q: quests, h: harvest })));
  }
  const closed = weeks();
  body.append(closed.length ? list(closed.map(week)) : el('p', 'muted', t('ui12.weekEmpty')));
  rareMoments(body);
}
