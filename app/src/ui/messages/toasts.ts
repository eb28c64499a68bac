// Short notices over the scene. The full window has room for three, one below the other: a new one shows at once, and the oldest makes room.
// The strip has room for one, and there each waits its turn. What had to make room before it could be read comes again.
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import type { LiveText } from '../api';
import { byId } from '../kit/dom';
import { inSight, mayCome, mayStay } from '../kit/may-show';
import { onRelabel } from '../kit/relabel';
import { mini, nobodyThere } from '../kit/state';
import { fadeOut, fill, type Notice, noticeNode, over, readingMs, textNow } from './notice';

interface Shown extends Notice {
  node: HTMLElement;
  /** Milliseconds that it stays yet, and that it takes yet to read it. */
  left: number;
  unread: number;
}

/** How many have room, and for how many milliseconds one stays at least: a plain one, and one that leads somewhere. */
const ROOM = {
  strip: { most: 1, plain: CONFIG.MESSAGES.msgSec * 1000, click: 8000 },
  full: { most: 3, plain: 3600, click: 9000 },
};
const room = () => ROOM[mini ? 'strip' : 'full'];
/** So many wait at most: what came in hours behind a card nobody reads one by one. */
const MOST_WAITING = 4;

let waiting: Notice[] = [];
let shown: Shown[] = [];

/** One that opens what goes on right now can't wait until that is over: the yokai on the rails. */
const kindOf = ({ urgent, click, during }: Notice) => (urgent ? 'warning' : click && during ? 'call' : 'notice');

/** The same words wait only once. Of too many goes the oldest that leads nowhere. */
function wait(notice: Notice, first = false): void {
  const text = textNow(notice.text);
  if ([...shown, ...waiting].some((other) => textNow(other.text) === text)) return;
  waiting = first ? [notice, ...waiting] : [...waiting, notice];
  if (waiting.length <= MOST_WAITING) return;
  const mayGo = waiting.filter(({ urgent, kept }) => !urgent && !kept);
  const least = mayGo.find(({ click }) => !click) ?? mayGo[0];
  waiting = waiting.filter((one) => one !== least);
}

function leave(notice: Shown): void {
  shown = shown.filter((one) => one !== notice);
  fadeOut(notice.node);
}

/** In the strip it comes again before all that came after it. */
function makeWay(notice: Shown): void {
  leave(notice);
  if (notice.unread > 0 || notice.kept) wait(notice, mini);
}

function show(notice: Notice): void {
  const column = byId('toasts');
  if (!column) return;
  const oldest = shown.length >= room().most && shown.find(({ urgent }) => !urgent);
  if (oldest) makeWay(oldest);
  // One that still fades has no room beside it.
  if (column.childElementCount >= room().most) column.querySelector('.out')?.remove();
  const node = noticeNode(notice, () => {
    shown = shown.filter((one) => one.node !== node);
  });
  column.append(node);
  const left = notice.ms ?? room()[notice.click ? 'click' : 'plain'];
  shown.push({ ...notice, node, left, unread: Math.min(readingMs(node.textContent!), notice.ms ?? Infinity) });
}

export function tell(notice: Notice): void {
  if (!textNow(notice.text)) return;
  if ((mini && !notice.urgent) || notice.after || !mayCome(kindOf(notice))) wait(notice);
  else show(notice);
}

export const toast = (
  text: LiveText,
  icon?: string,
  click?: (() => void) | null,
  ms?: number,
  during?: () => boolean,
): void => tell({ text, icon, click, ms, during });

const urgentOnes = () => [...shown, ...waiting].filter(({ urgent }) => urgent);
/** Something urgent has yet to be read. */
export const warns = () => urgentOnes().length > 0;

/** One is read after the other, and none leaves before those beside it have been read. */
function read(ms: number): void {
  let rest = ms;
  for (const one of shown) {
    if (!one.kept || !nobodyThere()) one.left -= ms;
    const reading = Math.min(rest, one.unread);
    one.unread -= reading;
    rest -= reading;
  }
}

/** The strip's status line waits until the last one has faded. */
const markShown = () => document.body.classList.toggle('msg-on', mini && !!byId('toasts')?.firstElementChild);

/** Ten times a second. */
export function noticeTick(seconds: number): void {
  if (inSight('notice')) read(seconds * 1000);
  const allRead = shown.every(({ unread }) => unread <= 0);
  for (const one of shown) {
    if (over(one) || (allRead && one.left <= 0)) leave(one);
    else if (!mayStay(kindOf(one))) makeWay(one);
  }
  waiting = waiting.filter((one) => !over(one));
  const next = shown.length < room().most && waiting.find((one) => !one.after?.isConnected && mayCome(kindOf(one)));
  if (next) {
    waiting = waiting.filter((one) => one !== next);
    show(next);
  }
  markShown();
}

/** On every change between strip and full window, and with every new game. Only what can't wait is told there, too. */
export function forgetNotices(): void {
  waiting = urgentOnes();
  shown = [];
  // The first game begins before the page has its elements.
  byId('toasts')?.replaceChildren();
  markShown();
}

onNewGame(forgetNotices);
onRelabel(() => {
  for (const one of shown) fill(one.node, one);
});
