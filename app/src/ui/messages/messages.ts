// The strip's messages: one line at a time, when nothing more important holds the strip. They wait in a short queue.
import { steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { byId } from '../kit/dom';
import { game, inCut } from '../kit/game';
import { onRelabel } from '../kit/relabel';
import { ftOn, mcard, sheetPending } from '../kit/state';
import { fadeOut, notice, over, readingMs, textNow } from './notice';
import { halfRead, hearsOut, interrupted, type ShownNews, shows } from './turn';

const WAITING = 4;
/** The strip lies over the player's work: so long after anything that was to be read, news comes again. */
const APART_MS = 10_000;
/** A message that leads somewhere stays this much longer. */
const CLICK_LONGER = 1.6;

interface StripMessage {
  text: string;
  icon?: string;
  on?: (() => void) | null;
  ms?: number;
  /** Gives the text anew when the language changes. */
  fn?: () => string;
  /** It is told only while this holds. */
  during?: () => boolean;
  /** It answers what the player has just done, and comes before all news. */
  answer?: boolean;
  /** It comes before other news that waits. */
  first?: boolean;
}
interface Shown extends Omit<StripMessage, 'ms'>, ShownNews {
  el: HTMLElement;
  until: number;
}

let queue: StripMessage[] = [];
let current: Shown | null = null;
/** When there was last something to read. */
let readAt = Number.NEGATIVE_INFINITY;

export function pushMessage(message: StripMessage): void {
  const same = (other: StripMessage | null) => other?.text === message.text;
  if (!message.text || same(current) || queue.some(same)) return;
  const news = message.answer || message.first ? queue.findIndex((waiting) => !waiting.answer) : -1;
  queue.splice(news < 0 ? queue.length : news, 0, message);
  while (queue.length > WAITING) {
    const plain = queue.findIndex((waiting) => !waiting.on && !waiting.answer && !waiting.first);
    queue.splice(Math.max(0, plain), 1);
  }
}

export const messagesLeft = () => !!current || queue.length > 0;

/** The status line waits until the last one has faded. */
const markShown = () => document.body.classList.toggle('msg-on', !!byId('toasts')!.firstElementChild);

function show(message: StripMessage): void {
  const ms = Math.max(CONFIG.MESSAGES.msgSec * 1000, readingMs(message.text)) * (message.on ? CLICK_LONGER : 1);
  const click = message.on
    ? () => {
        if (current) current.until = 0;
        message.on?.();
      }
    : null;
  const node = notice(message.text, message.icon, click);
  node.title = message.text;
  byId('toasts')!.replaceChildren(node);
  const [from, lasts] = [steadyNow(), message.ms ?? ms];
  current = { ...message, el: node, from, ms: lasts, until: from + lasts };
}

/** News wait until the side card has gone; an answer takes its place for a moment. */
const sideCardFirst = () => !queue[0]?.answer && !!document.querySelector('#sideCard.show');

/** He greets the player, who then reads what has happened. */
const comesBack = () => game().greets() || sheetPending?.type === 'away';

/** An answer, in words here or of his own, doesn't wait for the news that shows: they are told again after it, if they had just come or lead somewhere. */
function answerFirst(): void {
  if (!current || current.answer) return;
  const answers = !!queue[0]?.answer;
  if (!interrupted(current) && !answers) return;
  const { el, from, until, silent, ...news } = current;
  if (news.on || !halfRead(current)) queue.splice(answers ? 1 : 0, 0, news);
  fadeOut(el);
  current = null;
}

/** Ten times a second while the strip is on. */
export function messageTick(): void {
  const at = steadyNow();
  if (shows() || mcard) readAt = at;
  if (queue.some(over)) queue = queue.filter((message) => !over(message));
  if (current && over(current)) current.until = 0;
  const held = !!current?.el.contains(document.activeElement);
  if (current && at >= current.until && !held) {
    fadeOut(current.el);
    current = null;
  }
  const nightWaits = game().nightOffer();
  if (current && nightWaits) current.until = Math.min(current.until, at);
  const taken = nightWaits || mcard || ftOn || inCut() || comesBack() || sideCardFirst();
  if (!taken) answerFirst();
  const turn = () => queue[0].answer || (at - readAt > APART_MS && !hearsOut());
  if (!current && queue.length && !taken && turn()) show(queue.shift()!);
  markShown();
}

/** On every change between strip and full window. */
export function clearMessages(): void {
  queue = [];
  current?.el.remove();
  current = null;
  markShown();
}

onRelabel(() => {
  for (const message of [...queue, ...(current ? [current] : [])]) if (message.fn) message.text = textNow(message.fn);
  if (!current?.fn) return;
  current.el.title = current.text;
  const text = current.el.querySelector('.tx');
  if (text) text.textContent = current.text;
});
