// Notices of the station: an old save got its station base, the robot has written his note for tomorrow, the branch line is open.
import { el, typed } from '../kit/dom';
import { game, t } from '../kit/game';
import { registerCard } from '../registry';
import { hero, story } from './parts';
import '../kit/paper.css';

registerCard('mig06', (body, card, title) => {
  title.textContent = t('mig06.title');
  body.append(hero('🏯'), story('mig06.0', { n: card.n ?? 0 }), story('mig06.1'));
  return 'ui.ok';
});

registerCard('note11', (body, _card, title) => {
  title.textContent = t('ui11.note.t');
  const { name, lines, dateText } = game().noteData();
  const paper = el('article', 'v11-notecard');
  const head = el('p', 'v11-nh', '📝 ');
  head.append(typed(name), ` · ${dateText}`);
  paper.append(head, ...lines.map((line) => el('p', null, line)));
  body.append(paper);
  return 'ui.ok';
});

registerCard('ch2done', (body, _card, title) => {
  title.textContent = t('ui11.ch2.done.t');
  body.append(hero('🛤️'), story('ui11.ch2.done.d'));
  return 'ui.ok';
});
