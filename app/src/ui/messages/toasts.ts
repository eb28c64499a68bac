// Short notices over the scene. In the full window a toast shows at once in the toast column and leaves by itself; in the strip
// it becomes a message that waits its turn in messages.ts.
import { steadyNow } from '../../core/chance';
import { onNewGame } from '../../core/new-game';
import type { LiveText } from '../api';
import { Hold } from '../cards/hold';
import { byId } from '../kit/dom';
import { onRelabel } from '../kit/relabel';
import { ftOn, mini } from '../kit/state';
import { pushMessage } from './messages';
import { fadeOut, notice, over, readingMs, textNow } from './notice';

const MOST = 3;
const PLAIN_MS = 3600;
const CLICK_MS = 9000;

interface Shown {
  since: number;
  until: number;
  hold: Hold;
  during?: () => boolean;
  /** Gives the text anew when the language changes. */
  fn?: () => string;
}
const shown = new Map<HTMLElement, Shown>();
/** When all that shows can have been read, one after the other. */
let readAt = 0;
let tickedAt = 0;
/** Newer ones have pushed these out before anybody can have read them: they come back once there is room. */
let unread: [node: HTMLElement, one: Shown][] = [];
/** Says more about the same as the notice before it, and takes its place. */
let next: { before: Element; node: HTMLElement; ms: number } | null = null;

function pushOut(node: HTMLElement): void {
  const one = shown.get(node);
  shown.delete(node);
  node.remove();
  if (!one) return;
  const reading = readingMs(node.textContent!);
  const read = steadyNow() - one.since >= reading;
  // Those that stay need not wait for it.
  if (!read) readAt -= reading;
  if (!read || one.until === Infinity) unread.push([node, one]);
}

function bringBack(): void {
  if (!unread.length || shown.size >= MOST) return;
  const [node, one] = unread.shift()!;
  if (!over(one)) showNotice(node, Math.max(PLAIN_MS, one.until - steadyNow()), one);
}

/** Puts a notice into the column for a while: for as long as it takes to read those beside it, too. */
export function showNotice(node: HTMLElement, ms: number, how: Partial<Shown> = {}): void {
  const column = byId('toasts');
  if (!column) return;
  const at = steadyNow();
  column.append(node);
  while (column.childElementCount > MOST) pushOut(column.firstElementChild as HTMLElement);
  shown.set(node, { hold: new Hold(node), ...how, since: at, until: at + ms });
  readAt = Math.max(readAt, at) + readingMs(node.textContent!);
  for (const one of shown.values()) one.until = Math.max(one.until, readAt);
}

/** The same figures never stand there twice: this notice waits until the latest one has left. */
export function showNext(node: HTMLElement, ms: number): void {
  const before = byId('toasts')?.lastElementChild;
  if (before) next = { before, node, ms };
  else showNotice(node, ms);
}

function followUp(): void {
  if (!next || next.before.isConnected) return;
  const { node, ms } = next;
  next = null;
  showNotice(node, ms);
}

/** Ten times a second in the full window. What a panel, a first-time card or the rhythm night hides has time. */
export function noticeTick(): void {
  const at = steadyNow();
  const passed = at - tickedAt;
  tickedAt = at;
  if (ftOn) readAt += passed;
  for (const [node, one] of shown) {
    if (ftOn || !node.offsetParent) {
      one.since += passed;
      one.until += passed;
    }
    if (node.isConnected && !over(one) && (at < one.until || one.hold.held)) continue;
    shown.delete(node);
    fadeOut(node);
  }
  followUp();
  bringBack();
}

/** On every change between strip and full window, and with every new game. */
export function forgetNotices(): void {
  shown.clear();
  unread = [];
  next = null;
  readAt = tickedAt = steadyNow();
  byId('toasts')?.replaceChildren();
}

/** `during`: it shows only while this holds. */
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
  showNotice(node, ms ?? (click ? CLICK_MS : PLAIN_MS), { during, fn });
  return node;
}

onNewGame(forgetNotices);
onRelabel(() => {
  for (const [node, { fn }] of [...shown, ...unread]) {
    const text = node.querySelector('.tx');
    if (fn && text) text.textContent = textNow(fn);
  }
});
