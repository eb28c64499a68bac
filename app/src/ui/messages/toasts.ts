// Short notices over the scene. In the full window an answer to the player shows at once in the toast column, news of the game one after the
// other with a pause between them, and both leave by themselves; in the strip they become messages that wait their turn in messages.ts.
import { steadyNow } from '../../core/chance';
import type { LiveText } from '../api';
import { Hold } from '../cards/hold';
import { miniBadge } from '../kit/badge';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { onRelabel } from '../kit/relabel';
import { dlg, ftOn, mini, sheet } from '../kit/state';
import { messagesLeft, pushMessage } from './messages';
import { fadeOut, notice, over, readingMs, textNow } from './notice';
import { halfRead, hearsOut, interrupted, type ShownNews } from './turn';

/** Only answers to the player may stand beside each other. */
const MOST = 3;
const PLAIN_MS = 3600;
const CLICK_MS = 9000;

const live = new WeakMap<Element, () => string>();
const news = new WeakMap<Element, { during?: () => boolean }>();

/** What is first goes before all that waits; small news falls away where much happens at once, as the journal tells it, too. */
export type Rank = 'first' | 'small';
interface Waiting {
  node: HTMLElement;
  ms: number;
  since: number;
  rank?: Rank;
}
/** News whose time hasn't come: another shows or has just left, or he, who greets the player, a talk, a card, or the tour has its place. */
let waiting: Waiting[] = [];
const MOST_WAITING = 5;
const SMALL_MS = 10_000;
/** Ticks for which nothing has shown there, and how many it takes before news, and before small news. */
let quiet = Infinity;
const PAUSE = 25;
const SMALL_PAUSE = 100;

const placeTaken = () =>
  ftOn || dlg || game().greets() || sheet === 'pending' || document.body.classList.contains('m1tour');
const columnFree = () => !placeTaken() && !byId('toasts')!.childElementCount;

/** Shows news as soon as there is room for it. */
export function showNotice(node: HTMLElement, ms: number, rank?: Rank): void {
  waiting[rank === 'first' ? 'unshift' : 'push']({ node, ms, since: steadyNow(), rank });
  if (waiting.length > MOST_WAITING) {
    const least = waiting.findIndex((one) => one.rank === 'small');
    waiting.splice(least < 0 ? waiting.findIndex((one) => !one.rank) : least, 1);
  }
}

function showNext(): void {
  const next = waiting.find((one) => one.rank !== 'small') ?? waiting[0];
  if (!next || quiet < (next.rank === 'small' ? SMALL_PAUSE : PAUSE) || !columnFree()) return;
  if (!sheet && hearsOut()) return;
  waiting.splice(waiting.indexOf(next), 1);
  current = { ...next, from: steadyNow() };
  put(next.node, next.ms);
}

/** The news that shows, or showed last. */
let current: (Waiting & ShownNews) | null = null;

/** It makes room for an answer; a trip's result may be read beside it. */
function stepBack(): void {
  if (!current?.node.isConnected || current.rank === 'first') return;
  const { from, silent, ...news } = current;
  if (!halfRead(current)) waiting.unshift(news);
  fadeOut(news.node);
  current = null;
}

/** When each notice was put up: one that has stepped back comes again. */
const putAt = new WeakMap<Element, number>();

/** Puts a notice into the column for a while, which begins again after the rhythm night, which hides it; it stays as long as it is held. */
function put(node: HTMLElement, ms: number): void {
  const column = byId('toasts');
  if (!column) return;
  node.classList.remove('out');
  column.append(node);
  while (column.childElementCount > MOST) column.firstElementChild!.remove();
  const hold = new Hold(node);
  const at = steadyNow();
  putAt.set(node, at);
  let hidden = false;
  const leave = () => {
    if (putAt.get(node) !== at) return;
    const wasHidden = hidden;
    hidden = game().isNight();
    if (hidden || hold.held) setTimeout(leave, 1000);
    else if (wasHidden) setTimeout(leave, Math.min(ms, CLICK_MS));
    else fadeOut(node);
  };
  setTimeout(leave, ms);
}

/** News is still to come as soon as it can. */
export const newsLeft = () => messagesLeft() || waiting.some(({ rank }) => rank !== 'small');

/** On every change between strip and full window. */
export function forgetNotices(): void {
  waiting = [];
  current = null;
}

const stale = ({ node, since, rank }: Waiting) =>
  over(news.get(node) ?? {}) || (rank === 'small' && steadyNow() - since > SMALL_MS);

/** Ten times a second in the full window: whatever tells of something that is over leaves, and the next that waits shows. */
export function noticeTick(): void {
  quiet = columnFree() ? quiet + 1 : 0;
  if (current && !sheet && interrupted(current)) stepBack();
  if (waiting.length) {
    if (waiting.some(stale)) waiting = waiting.filter((one) => !stale(one));
    showNext();
  }
  for (const node of byId('toasts')?.children ?? []) {
    if (!over(news.get(node) ?? {})) continue;
    news.delete(node);
    fadeOut(node as HTMLElement);
  }
}

/** A notice with its text, and how long it shows; none where there is nothing to say. */
function worded(text: LiveText, icon?: string, click?: (() => void) | null, ms?: number) {
  const words = textNow(text);
  if (!words) return undefined;
  const node = notice(words, icon, click);
  if (typeof text === 'function') live.set(node, text);
  return { node, ms: ms ?? (click ? CLICK_MS : Math.max(PLAIN_MS, readingMs(words))) };
}

type Told = [text: LiveText, icon?: string, click?: (() => void) | null, ms?: number];

function stripMessage(
  how: { during?: () => boolean; answer?: boolean; first?: boolean },
  ...[text, icon, on, ms]: Told
): void {
  pushMessage({ text: textNow(text), icon, on, ms, fn: typeof text === 'function' ? text : undefined, ...how });
}

/** An answer to what the player has just done: it shows at once. */
export function toast(...told: Told): void {
  if (mini) {
    stripMessage({ answer: true }, ...told);
    return;
  }
  const answer = worded(...told);
  if (!answer) return;
  stepBack();
  put(answer.node, answer.ms);
}

/** News of the game. `during`: it shows only while this holds. */
export function tell(
  text: LiveText,
  icon?: string,
  click?: (() => void) | null,
  ms?: number,
  during?: () => boolean,
  rank?: Rank,
): HTMLElement | undefined {
  if (mini) {
    stripMessage({ during, first: rank === 'first' }, text, icon, click, ms);
    return undefined;
  }
  const item = worded(text, icon, click, ms);
  if (!item) return undefined;
  news.set(item.node, { during });
  showNotice(item.node, item.ms, rank);
  return item.node;
}

/** Small news, which the journal tells as well: the strip only marks its badge. */
export function tellSmall(text: LiveText, icon?: string, during?: () => boolean): void {
  if (mini) miniBadge();
  else tell(text, icon, null, undefined, during, 'small');
}

onRelabel(() => {
  for (const node of [...(byId('toasts')?.children ?? []), ...waiting.map((one) => one.node)]) {
    const fn = live.get(node);
    const text = node.querySelector('.tx');
    if (fn && text) text.textContent = textNow(fn);
  }
});
