// Short notices over the scene. In the full window a toast shows at once in the toast column and leaves by itself; in the strip
// it becomes a message that waits its turn in messages.ts.
import type { LiveText } from '../api';
import { Hold } from '../cards/hold';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { onRelabel } from '../kit/relabel';
import { mini, sheet } from '../kit/state';
import { pushMessage } from './messages';
import { fadeOut, notice, over, readingMs, textNow } from './notice';

const MOST = 3;
const PLAIN_MS = 3600;
const CLICK_MS = 9000;

const live = new WeakMap<Element, () => string>();
const news = new WeakMap<Element, { during?: () => boolean }>();

/** Notices that came while he greeted the player, a card told something, or the tour had their place: then they show one by one. */
let waiting: { node: HTMLElement; ms: number }[] = [];
const MOST_WAITING = 4;
const placeTaken = () => game().greets() || sheet === 'pending' || document.body.classList.contains('m1tour');

export function showNotice(node: HTMLElement, ms: number): void {
  if (!waiting.length && !placeTaken()) put(node, ms);
  else waiting = [...waiting, { node, ms }].slice(-MOST_WAITING);
}

/** Puts a notice into the column for a while, which begins again after the rhythm night, which hides it; it stays as long as it is held. */
function put(node: HTMLElement, ms: number): void {
  const column = byId('toasts');
  if (!column) return;
  column.append(node);
  while (column.childElementCount > MOST) column.firstElementChild!.remove();
  const hold = new Hold(node);
  let hidden = false;
  const leave = () => {
    const wasHidden = hidden;
    hidden = game().isNight();
    if (hidden || hold.held) setTimeout(leave, 1000);
    else if (wasHidden) setTimeout(leave, Math.min(ms, CLICK_MS));
    else fadeOut(node);
  };
  setTimeout(leave, ms);
}

/** On every change between strip and full window. */
export function forgetNotices(): void {
  waiting = [];
}

/** Ten times a second in the full window: whatever tells of something that is over leaves, and the next that waits shows. */
export function noticeTick(): void {
  if (waiting.length) waiting = waiting.filter(({ node }) => !over(news.get(node) ?? {}));
  if (waiting.length && !placeTaken() && !byId('toasts')?.childElementCount) {
    const { node, ms } = waiting.shift()!;
    put(node, ms);
  }
  for (const node of byId('toasts')?.children ?? []) {
    if (!over(news.get(node) ?? {})) continue;
    news.delete(node);
    fadeOut(node as HTMLElement);
  }
}

/** `during`: the notice shows only while this holds. */
export function toast(
  text: LiveText,
  icon?: string,
  click?: (() => void) | null,
  ms?: number,
  during?: () => boolean,
): HTMLElement | undefined {
  const fn = typeof text === 'function' ? text : undefined;
  const words = textNow(text);
  if (mini) {
    pushMessage({ text: words, icon, on: click, ms, fn, during });
    return undefined;
  }
  if (!words) return undefined;
  const node = notice(words, icon, click);
  if (fn) live.set(node, fn);
  news.set(node, { during });
  showNotice(node, ms ?? (click ? CLICK_MS : Math.max(PLAIN_MS, readingMs(words))));
  return node;
}

onRelabel(() => {
  for (const node of [...(byId('toasts')?.children ?? []), ...waiting.map((one) => one.node)]) {
    const fn = live.get(node);
    const text = node.querySelector('.tx');
    if (fn && text) text.textContent = textNow(fn);
  }
});
