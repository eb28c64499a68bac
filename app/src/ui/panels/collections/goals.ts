// The long collections with what each brings, and the small things that the robot buys by himself.
import type { CollectionsInfo } from '../../../core/records/collections';
import { el, line } from '../../kit/dom';
import { labelled, t } from '../../kit/game';
import { rewardTile } from './tiles';
import { PAGE_ICON } from './view';

type Goal = CollectionsInfo['coll'][number];
const SEASONS = ['spring', 'summer', 'autumn', 'winter'] as const;

/**
 * A season is lit when its key is present in `taken`, whatever the value. The order of the signs
 * is that of SEASONS, not the order in which they were taken.
 */
function seasonSigns(taken: CollectionsInfo['seasons']): HTMLElement {
  const row = el('span', 'c22-seasons');
  for (const season of SEASONS) {
    const name = t(`season.${season}`);
    const lit = Object.hasOwn(taken, season);
    const sign = el('span', lit ? 'lit' : '', PAGE_ICON[season], { title: name, role: 'img' });
    // The tick puts into words what is otherwise visible only as a lit sign.
    sign.ariaLabel = lit ? `${name} ✓` : name;
    row.append(sign);
  }
  return row;
}

function progress({ p, n, done }: Goal, name: string): HTMLElement {
  // The lower limit of 1 avoids dividing by zero for an empty collection, which then shows 0%. For
  // 3 of 8 the share is 37.5, rounded to 38.
  const share = Math.round((p / Math.max(1, n)) * 100);
  // The bar is exposed as a meter with the real numbers, since the width of the fill says nothing
  // to a screen reader.
  const row = el('span', 'c22-bar', null, {
    role: 'meter',
    'aria-label': name,
    'aria-valuemin': 0,
    'aria-valuemax': n,
    'aria-valuenow': p,
    'aria-valuetext': `${p} / ${n}`,
  });
  const track = el('span', 'track');
  const fill = el('i', done ? 'fill full' : 'fill');
  fill.style.width = `${share}%`;
  track.append(fill);
  row.append(track, el('small', null, `${p} / ${n}`));
  return row;
}

/**
 * The picture is optional; the name is always there, so a reward without a tile can still be read.
 */
function reward({ reward: id, done }: Goal): HTMLElement {
  const name = t(`c22.r.${id}`);
  const box = el('span', done ? 'c22-reward done' : 'c22-reward', null, { title: labelled(t('c22.reward'), name) });
  const picture = rewardTile(id);
  if (picture) box.append(picture);
  box.append(el('small', null, name));
  return box;
}

/**
 * `done` serves twice: as the flag for the finished look, and as the number put into the
 * 'c22.done' text. Until then the small line describes the goal. The bar is drawn in both cases.
 */
function goalRow(goal: Goal, seasons: CollectionsInfo['seasons']): HTMLElement {
  const { id, icon, done } = goal;
  const name = t(`c22.${id}`);
  const row = el('li', done ? 'row c22-goal done' : 'row c22-goal');
  const words = el('span', 'row-t');
  words.append(el('b', null, name), el('small', null, done ? t('c22.done', { n: done }) : t(`c22.d.${id}`)));
  // Only this goal has parts worth showing one by one.
  if (id === 'seasons') words.append(seasonSigns(seasons));
  words.append(progress(goal, name));
  row.append(el('span', 'ic', icon, { 'aria-hidden': 'true' }), words, reward(goal));
  return row;
}

export function goalsTab(body: HTMLElement, { coll, shop, seasons }: CollectionsInfo): void {
  const goals = el('ul', 'rows');
  goals.append(...coll.map((goal) => goalRow(goal, seasons)));
  const things = el('ul', 'c22-shop');
  // A thing the robot owns shows a tick in place of its price.
  for (const { id, icon, price, own } of shop)
    things.append(el('li', own ? 'chip own' : 'chip', `${icon} ${t(`s22.${id}`)} ${own ? '✓' : `${price} 🪙`}`));
  body.append(goals, el('h3', 'c22-h', `🛍️ ${t('c22.shop.t')}`), line('muted', 'c22.shop.d'), things);
}
