// The departure board at the top of the journal: the day's trains, guests and weather.
import { el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { titled } from '../station/parts';

export function departures(body: HTMLElement): void {
  const board = game().board();
  if (!board?.rows.length) return;
  const box = titled(body, `🪧 ${t('ui11.board')}`, 'sec-board');
  box.classList.add('v11-board');
  if (board.today) box.append(el('p', 'v11-today', board.today));
  const rows = el('ul', 'v11-rows');
  for (const { time, approx, icon, text, changed, done, note } of board.rows) {
    const row = el('li', `v11-row n-${note}${done ? ' done' : ''}`);
    row.append(
      el('time', 'v11-t', `${approx ? '~' : ''}${time}`),
      el('span', 'v11-i', icon, { 'aria-hidden': 'true' }),
      el('span', 'v11-x', changed ? `${text} · ${t('ui11.changed')}` : text),
      el('span', 'v11-n', t(`bnote.${note}`)),
    );
    rows.append(row);
  }
  box.append(rows);
  if (board.note) box.append(el('p', 'v11-note', `📝 ${board.note}`));
}
