// Notices of the station: an old save got its station base, the robot has written his note for tomorrow, the branch line is open, a story
// along the line has ended.
import { ARC_GIFT, ARCS } from '../../data/arcs';
import { isKey } from '../../data/lookup';
import { el, typed, write } from '../kit/dom';
import { game, t } from '../kit/game';
import type { CardDrawing } from './drawing';
import { hero, story } from './parts';

export const stationBaseCard: CardDrawing<'mig06'> = (body, card, title) => {
  title.textContent = t('mig06.title');
  body.append(hero('🏯'), story('mig06.0', { n: card.n ?? 0 }), story('mig06.1'));
  return 'ui.ok';
};

export const eveningNoteCard: CardDrawing<'note11'> = (body, _card, title) => {
  title.textContent = t('ui11.note.t');
  const { name, lines, dateText } = game().noteData();
  const paper = el('article', 'v11-notecard');
  const head = el('p', 'v11-nh', '📝 ');
  head.append(typed(name), ` · ${dateText}`);
  paper.append(head, ...lines.map((line) => el('p', null, line)));
  body.append(paper);
  return 'ui.ok';
};

export const branchLineCard: CardDrawing<'ch2done'> = (body, _card, title) => {
  title.textContent = t('ui11.ch2.done.t');
  body.append(hero('🛤️'), story('ui11.ch2.done.d'));
  return 'ui.ok';
};

/** A story along the line has come to its end. */
export const storyEndCard: CardDrawing<'arc13'> = (body, { arc }, title) => {
  title.textContent = t('ui13.arcEndT');
  if (!isKey(ARCS, arc)) return false;
  const box = el('article', 'v13-arc done');
  const end = el('p', 'story');
  write(end, `v13.arc.${arc}.end`);
  box.append(el('b', null, `${ARCS[arc].icon || '📖'} ${t(`v13.arc.${arc}.t`)}`), end);
  box.append(el('p', 'muted small', `🎁 ${t(`v13.gift.${ARC_GIFT[arc]}`)}`));
  body.append(box);
  return 'ui.ok';
};
