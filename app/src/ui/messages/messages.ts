// The strip's messages: one line at a time, when nothing more important holds the strip. They wait in a short queue.
import { steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { mayShow } from '../kit/may-show';
import { onRelabel } from '../kit/relabel';
import { fadeOut, notice, over, readingMs, textNow } from './notice';

const WAITING = 4;
/** A message that leads somewhere stays this much longer. */
const CLICK_LONGER = 1.6;

interface StripMessage {
  text: string;
  icon?: string;
  on?: (() => void) | null;
  ms?: number;
  /** Gives the text anew when the language changes. */
  fn?: () => string;
  /** A style class of its own. */
  cls?: string;
  /** It is told only while this holds. */
  during?: () => boolean;
}
interface Shown extends StripMessage {
  el: HTMLElement;
  until: number;
}

let queue: StripMessage[] = [];
let current: Shown | null = null;

export function pushMessage(message: StripMessage): void {
  const same = (other: StripMessage | null) => other?.text === message.text;
  if (!message.text || same(current) || queue.some(same)) return;
  queue.push(message);
  while (queue.length > WAITING) {
    const plain = queue.findIndex((waiting) => !waiting.on);
    queue.splice(Math.max(0, plain), 1);
  }
}

/** It opens something that goes on right now, and can't wait until that is over: the yokai on the rails. */
const calls = ({ on, during }: StripMessage) => !!on && !!during;

/** The status line waits until the last one has faded. */
const markShown = () => document.body.classList.toggle('msg-on', !!byId('toasts')?.firstElementChild);

/** Shows it at once. The one that stands there comes again after it. */
export function showMessage(message: StripMessage): void {
  if (current) queue.unshift(current);
  const ms = Math.max(CONFIG.MESSAGES.msgSec * 1000, readingMs(message.text)) * (message.on ? CLICK_LONGER : 1);
  const click = message.on
    ? () => {
        if (current) current.until = 0;
        message.on?.();
      }
    : null;
  const node = notice(message.text, message.icon, click);
  if (message.cls) node.classList.add(message.cls);
  node.title = message.text;
  byId('toasts')!.replaceChildren(node);
  current = { ...message, el: node, until: steadyNow() + (message.ms ?? ms) };
}

/** Ten times a second while the strip is on. */
export function messageTick(): void {
  const at = steadyNow();
  if (queue.some(over)) queue = queue.filter((message) => !over(message));
  if (current && over(current)) current.until = 0;
  const held = !!current?.el.contains(document.activeElement);
  if (current && at >= current.until && !held) {
    fadeOut(current.el);
    current = null;
  }
  // Their line has the floor.
  if (current && !calls(current) && game().nightOffer()) current.until = Math.min(current.until, at);
  const next = current ? -1 : queue.findIndex((message) => mayShow(calls(message) ? 'call' : 'message'));
  if (next >= 0) showMessage(queue.splice(next, 1)[0]);
  markShown();
}

/** On every change between strip and full window, and with every new game: the first begins before the page has its elements. */
export function clearMessages(): void {
  queue = [];
  current?.el.remove();
  current = null;
  markShown();
}

onNewGame(clearMessages);
onRelabel(() => {
  for (const message of [...queue, ...(current ? [current] : [])]) if (message.fn) message.text = textNow(message.fn);
  if (!current?.fn) return;
  current.el.title = current.text;
  const text = current.el.querySelector('.tx');
  if (text) text.textContent = current.text;
});
