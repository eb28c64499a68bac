// The card of a new day: its weather, what opens, who comes back, whom the garden has brought.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { el, section, write } from '../kit/dom';
import { curWx, game, leftText, t, wxIcon, wxName } from '../kit/game';
import { PAT_ICON } from '../kit/icons';
import type { CardDrawing } from './drawing';
import { centred, hero } from './parts';

const row = (text: string) => el('p', 'day-row', text);

/** What the day brings: what opens on it, else one of the small gifts in turn. */
function openings(day: number): HTMLElement[] {
  const opens = QM.DATA.unlocks.filter((unlock) => unlock.day === day);
  if (opens.length) return opens.map(({ key }) => row(`✨ ${t(`unlock.${key}`)}`));
  return [row(`🎁 ${t(`gift.${day % QM.DATA.dailyGifts}`)}`)];
}

export const newDayCard: CardDrawing<'newday'> = (body, { day }, title) => {
  const { arcs, lastPattern, phrase, today } = game().state!;
  const weather = today?.weather ?? curWx();
  title.textContent = t('ui.day', { n: day, total: CONFIG.BAL.daysTotal });
  body.append(hero(wxIcon(weather)), centred([leftText(day), wxName(weather)].filter(Boolean).join(' · ')));
  const box = section(body, 'day', 'newday.opens');
  box.append(...openings(day));
  for (const [id, arc] of Object.entries(arcs))
    if (arc.stage && arc.due === day) box.append(row(`🧳 ${t('newday.arc', { who: t(`p.${id}.name`) })}`));
  if (lastPattern)
    box.append(row(`${PAT_ICON.get(lastPattern.kind) ?? ''} ${t(`newday.garden.${lastPattern.kind}`)}`.trim()));
  if (phrase) {
    const said = el('p', 'day-row', '💬 ');
    said.append(write(el('span'), 'newday.phrase', null, { phrase }));
    box.append(said);
  }
  return 'ui.ok';
};
