// The folder of letters from passengers and villagers: what has come, and each on its sheet of paper.
import type { CollectionsInfo } from '../../../core/records/collections';
import { btn, byId, el, line, write } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { townIcon } from '../../kit/icons';
import { pickRow, row } from '../../kit/rows';
import { rerender } from '../../sheet/sheet';
import { type Letter, turn, view } from './view';

/**
 * A letter that has arrived. received narrows to this type, so the functions below can read `e`
 * without a check.
 */
type Received = Letter & { e: NonNullable<Letter['e']> };
/**
 * `d2` is the day of a later arrival, and without one the first day `d` counts.
 */
const lastDay = ({ e }: Received) => e.d2 ?? e.d;

/** Unread ones first, then the newest. */
export function received({ letters }: Pick<CollectionsInfo, 'letters'>): Received[] {
  // filter makes a new array, so the sort below leaves the order of `info.letters` alone.
  const here = letters.filter((letter): letter is Received => !!letter.e);
  // Unread is 0 and read is 1, so unread sorts first. Only when both are equal does the day
  // decide, larger first: 9 comes before 1. Letters of the same day keep their order.
  return here.sort((a, b) => Number(!!a.e.read) - Number(!!b.e.read) || lastDay(b) - lastDay(a));
}

/** What was in the envelope; empty for nothing. */
export function giftText(gift: Letter['gift']): string {
  switch (gift?.k) {
    case 'coin':
      return `🪙 ${t('l22.gift.coin', { n: gift.n })}`;
    case 'herb':
      return `🌿 ${t('l22.gift.herb', { n: gift.n })}`;
    case 'seeds':
      return `🌱 ${t('l22.gift.seeds')}`;
    case 'eki':
      return `🍱 ${t('l22.gift.eki', { eki: t(`eki.${gift.id}`) })}`;
    case 'photo':
      return `📷 ${t('l22.gift.photo')}`;
    default:
      return '';
  }
}

/**
 * The replacement keeps the joining sign with the second name: in "A & B" the space after "&"
 * becomes one that doesn't break, so a line can end only after "A". The mark shows the day of
 * first arrival, while the list shows the last.
 */
function postmark({ town, e }: Received): HTMLElement {
  const mark = el('span', 'c22-mark');
  // The “and” of two towns takes no line of its own.
  const name = t(`town.${town}`).replace(/ (\S) /, ' $1\u00a0');
  mark.append(el('span', 'ic', townIcon(town)), el('b', null, name), el('small', null, t('ui.dayShort', { n: e.d })));
  return mark;
}

function sheetOf(body: HTMLElement, letter: Received): void {
  const { id, n, who, gift } = letter;
  // Read once it lies open, and stored only then.
  if (!letter.e.read) game().f22Read(id);
  const paper = el('article', 'note17 c22-letter');
  paper.append(postmark(letter));
  // `n` is the number of lines, with keys counted from 0: two lines use `l22.<id>.0` and
  // `l22.<id>.1`.
  for (let i = 0; i < n; i++) paper.append(line(null, `l22.${id}.${i}`));
  paper.append(el('p', 'note17-s', `— ${t(who)}`));
  const enclosed = giftText(gift);
  if (enclosed) paper.append(el('p', 'c22-gift', `📎 ${t('l22.gift')} ${enclosed}`));
  // The list is built by the redraw, so its row can be found and focused only afterwards.
  const back = btn(`← ${t('l22.back')}`, 'wide soft', () => {
    view.letter = null;
    rerender();
    byId(`c22-l-${id}`)?.focus();
  });
  // letterRow focuses this button after opening a letter.
  back.id = 'c22-back';
  body.append(paper, back);
}

/**
 * `e.n` is how often the letter has come and shows from 2 on, as in "×2". It isn't the `n` of the
 * letter itself, which counts its lines.
 */
function letterRow(letter: Received): HTMLElement {
  const { id, who, town, gift, e } = letter;
  const name = el('span', null, t(who));
  if (!e.read) name.append(el('i', 'c22-dot', null, { role: 'img', 'aria-label': t('ui6.new') }));
  const times = e.n > 1 ? ` · ×${e.n}` : '';
  const from = `${townIcon(town)} ${t(`town.${town}`)} · ${t('ui.dayShort', { n: lastDay(letter) })}${times}`;
  const button = row(el('button', null, null, { type: 'button', id: `c22-l-${id}` }), gift ? '💌' : '✉️', name, [from]);
  button.addEventListener('click', () => {
    // The sheet has to be drawn before its back button can take the focus. The scroll position is
    // left as it is.
    turn({ letter: id });
    byId('c22-back')?.focus({ preventScroll: true });
  });
  return pickRow(button);
}

export function lettersTab(body: HTMLElement, info: CollectionsInfo): void {
  const here = received(info);
  if (info.box) body.append(write(el('p', 'c22-box', '📬 '), 'l22.box'));
  // Only a letter that has arrived can open; any other id in the view falls through to the list.
  const open = here.find(({ id }) => id === view.letter);
  if (open) {
    sheetOf(body, open);
    return;
  }
  if (!here.length) {
    body.append(line('muted', 'l22.none'));
    return;
  }
  const list = el('ul', 'rows');
  list.append(...here.map(letterRow));
  // The count sets the letters received against all there are, such as 3 of 20.
  body.append(el('p', 'muted', t('l22.count', { n: here.length, max: info.letters.length })), list);
}
