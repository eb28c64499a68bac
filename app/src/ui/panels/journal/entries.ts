// One entry of the journal: when, what, the player's thumb, and unfolded what was said.
import type { JournalEntry } from '../../../core/records/state';
import { gains } from '../../dialogue/scene-steps';
import { toldIn } from '../../dialogue/told';
import { btn, byId, el, label, write } from '../../kit/dom';
import { game, jvars, quote, t } from '../../kit/game';
import { rerender } from '../../sheet/sheet';

let openEntry = 0;
export const foldAll = () => {
  openEntry = 0;
};

function rateBtns(entry: JournalEntry): HTMLElement {
  const box = el('span', 'rate');
  const rate = toldIn(entry)?.rate;
  if (rate) {
    const good = rate === 'up';
    box.append(el('span', null, good ? '👍' : '👎', { role: 'img', 'aria-label': t(good ? 'aria.good' : 'aria.bad') }));
    return box;
  }
  // In its place: nothing else changes, and the next entry's thumbs don't come under the pointer.
  const rateAs = (good: boolean) => {
    if (!game().rateEntry(entry.id, good)) return;
    box.replaceWith(rateBtns(entry));
    // Whoever goes through the journal by keyboard goes on from here.
    byId(`entry-${entry.id}`)?.focus({ preventScroll: true });
  };
  const thumb = (sign: string, name: string, good: boolean) =>
    label(
      btn(sign, 'small ghost', () => rateAs(good)),
      t(name),
    );
  box.append(thumb('👍', 'aria.good', true), thumb('👎', 'aria.bad', false));
  return box;
}

function unfolded(entry: JournalEntry): HTMLElement {
  const { lines = [], rr, ch, why, rep, got, trust, repu } = toldIn(entry)!;
  const box = el('div', 'said');
  const say = (text: string) => box.append(el('p', null, text));
  for (const key of lines) say(`— ${t(key)}`);
  if (entry.type === 'talk') {
    if (rr) say(`🤖 ${quote(t(rr))}`);
    return box;
  }
  say(`🤖 ${quote(t(ch ?? ''))} · ${t(`why.${why}`)}`);
  say(`— ${t(rep ?? '')}`);
  const chips = gains({ got, trust, repu });
  if (!chips.length) return box;
  const row = el('p', 'gains');
  row.append(...chips.map((chip) => el('span', 'chip-s', chip)));
  box.append(row);
  return box;
}

const unfolds = (entry: JournalEntry) =>
  (entry.type === 'scene' && !!entry.x) || (entry.type === 'talk' && !!toldIn(entry)?.lines?.length);

function words(entry: JournalEntry): HTMLElement {
  const { hm, robotName } = game();
  const vars = jvars(entry.vars);
  const name = robotName();
  const node = el(unfolds(entry) ? 'button' : 'div', 'entry');
  node.append(
    el('time', null, entry.h == null ? '' : hm(entry.h)),
    el('span', 'ic', entry.icon, { 'aria-hidden': 'true' }),
    write(el('span', 'tx'), entry.key, vars, vars.name === name ? { name } : {}),
  );
  return node;
}

export function entryRow(list: HTMLElement, entry: JournalEntry): void {
  const item = el('li', `j j-${entry.type ?? 'note'}`);
  const line = words(entry);
  item.append(line);
  if ((entry.type === 'scene' || entry.type === 'deed') && entry.x) item.append(rateBtns(entry));
  if (line instanceof HTMLButtonElement) {
    const open = openEntry === entry.id;
    line.type = 'button';
    line.id = `entry-${entry.id}`;
    line.ariaExpanded = String(open);
    line.addEventListener('click', () => {
      openEntry = open ? 0 : entry.id;
      rerender();
    });
    if (open) item.append(unfolded(entry));
  }
  list.append(item);
}
