// What the robot has become: how he speaks, what he loves and fears, and his passport. It stands in the robot's panel, before his tasks.
import { el } from '../../kit/dom';
import { comma, game, t } from '../../kit/game';
import { shareButton } from '../../share/button';
import { taskBlock } from './tasks';

export function characterBlock(body: HTMLElement): void {
  const who = game().passport();
  if (!who) return;
  const { styleText, traits, fav, habits, fears, rituals, oddsText } = who;
  const box = el('section', 'sec', null, { id: 'sec-char12', 'aria-labelledby': 'char12T' });
  const top = el('div', 'v12-head');
  top.append(el('h3', null, t('ui12.char'), { id: 'char12T' }));
  const passport = shareButton(`🪪 ${t('ui12.passport')}`, 'small soft', 'passport');
  passport.id = 'btnPassport';
  top.append(passport);
  const rows = [
    [t('ui12.style'), `${styleText} · ${traits.join(comma())}`],
    [t('ui12.fav'), `${fav.thing} · ${fav.food}`],
    [t('ui12.favPlace'), fav.place],
    [t('ui12.habits'), habits.join(comma())],
    [t('ui12.fears'), fears.join(comma())],
    [t('ui12.rituals'), rituals.join(comma())],
  ];
  const facts = el('dl', 'v12-facts');
  for (const [name, value] of rows) if (value) facts.append(el('dt', null, name), el('dd', null, value));
  box.append(top, facts, el('p', 'muted small', `🎲 ${oddsText}`));
  body.append(box);
  taskBlock(body);
}
