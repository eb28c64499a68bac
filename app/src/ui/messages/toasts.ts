// Short notices over the scene, in the order in which they came. The full window has room for three, one below the other: a new one shows at
// once, and the oldest makes room. The strip has room for one, and there each waits its turn. What had to make room before it could be read
// comes again.
import { steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import type { LiveText } from '../api';
import { Hold } from '../cards/hold';
import { byId } from '../kit/dom';
import { mayCome, mayStay } from '../kit/may-show';
import { onRelabel } from '../kit/relabel';
import { mini, nobodyThere, noteInput, sheet } from '../kit/state';
import { fadeOut, fill, NOTICE_HIGH, type Notice, noticeNode, over, readingMs, textNow } from './notice';

interface Told extends Notice {
  /** Its element, and the milliseconds that it stays yet, while it shows. */
  node?: HTMLElement;
  hold?: Hold;
  left: number;
  /** Milliseconds that it takes yet to read it. */
  unread: number;
}

/** How many have room, and for how many milliseconds one stays at least: a plain one, and one that leads somewhere. */
const ROOM = {
  strip: { most: 1, plain: CONFIG.MESSAGES.msgSec * 1000, click: 8000 },
  full: { most: 3, plain: 3600, click: 9000 },
};
const room = () => ROOM[mini ? 'strip' : 'full'];
/** Above an open sheet of the full window there may be room for fewer. */
function most(): number {
  const fit = sheet && !mini ? Math.floor(byId('toasts')!.clientHeight / NOTICE_HIGH) : Infinity;
  return Math.max(1, Math.min(room().most, fit));
}
/** So many wait at most: what came in hours behind a card nobody reads one by one. */
const MOST_WAITING = 4;

/** All that has yet to be read, in the order in which it came, what is urgent first: what shows, and what waits. */
let notices: Told[] = [];
const shown = () => notices.filter(({ node }) => node);
/** Until when their time has been counted. */
let countedTo = 0;

/** One is read after the other. In a hidden window nothing ticks, but their time passes there, too. */
function countTime(): void {
  const at = steadyNow();
  const passed = at - countedTo;
  countedTo = at;
  let rest = passed;
  for (const one of shown()) {
    if (!one.kept || !nobodyThere()) one.left -= passed;
    const reading = Math.min(rest, one.unread);
    one.unread -= reading;
    rest -= reading;
  }
}

/** One that opens what goes on right now can't wait until that is over: the yokai on the rails. */
const kindOf = ({ urgent, click, during }: Notice) => (urgent ? 'warning' : click && during ? 'call' : 'notice');

function forget(notice: Told): void {
  notices = notices.filter((one) => one !== notice);
}

/** Of too many that wait goes the oldest that leads nowhere. */
function thinOut(): void {
  const waiting = notices.filter(({ node }) => !node);
  if (waiting.length <= MOST_WAITING) return;
  const mayGo = waiting.filter(({ urgent, kept }) => !urgent && !kept);
  const least = mayGo.find(({ click }) => !click) ?? mayGo[0];
  if (least) forget(least);
}

/** The player is at it, and hasn't only left the pointer or the focus there. Over the low strip a pointer may only rest. */
const held = ({ hold }: Told) => !nobodyThere() && (mini ? hold?.focused : hold?.held);
/** Then none comes, and the others stay in their places: one would slip away from under the pointer, and a press would meet another. */
const atOne = () => shown().some(held);

const mayShow = (notice: Notice) =>
  !notice.after?.isConnected && mayCome(kindOf(notice)) && (notice.urgent || !atOne());

function leave(notice: Told): void {
  forget(notice);
  if (notice.node) fadeOut(notice.node, atOne);
}

/** It waits again, unless it has been read. */
function makeWay(notice: Told): void {
  if (notice.unread <= 0 && !notice.kept) {
    leave(notice);
    return;
  }
  fadeOut(notice.node!, atOne);
  notice.node = undefined;
  thinOut();
}

/** What is urgent makes room for none, and the one that the player is at only where there is no other. */
function leaveRoomFor(more: number): void {
  if (shown().length + more <= most()) return;
  const mayGo = shown().filter(({ urgent }) => !urgent);
  const oldest = mayGo.find((one) => !held(one)) ?? mayGo[0];
  if (oldest) makeWay(oldest);
}

function show(notice: Told): void {
  const column = byId('toasts');
  if (!column) return;
  countTime();
  const { click, plain } = room();
  leaveRoomFor(1);
  // One that still fades has no room beside it, unless the others would move up.
  if (column.childElementCount >= most() && !atOne()) column.querySelector('.out')?.remove();
  const node = noticeNode(notice, () => forget(notice));
  column.append(node);
  notice.node = node;
  notice.hold = new Hold(node);
  node.addEventListener('pointermove', noteInput);
  notice.left = notice.ms ?? (notice.click ? click : plain);
}

export function tell(told: Notice): void {
  const text = textNow(told.text);
  const waits = (mini && !told.urgent) || !mayShow(told);
  // The same words wait only once.
  if (!text || (waits && notices.some((one) => textNow(one.text) === text))) return;
  const notice = { ...told, left: 0, unread: Math.min(readingMs(text), told.ms ?? Infinity) };
  notices = told.urgent ? [notice, ...notices] : [...notices, notice];
  if (waits) thinOut();
  else show(notice);
}

export const toast = (
  text: LiveText,
  icon?: string,
  click?: (() => void) | null,
  ms?: number,
  during?: () => boolean,
): void => tell({ text, icon, click, ms, during });

const urgentOnes = () => notices.filter(({ urgent }) => urgent);
/** Something urgent has yet to be read. */
export const warns = () => urgentOnes().length > 0;

/** The strip's status line waits until the last one has faded. */
const markShown = () => document.body.classList.toggle('msg-on', mini && !!byId('toasts')?.firstElementChild);

/** Ten times a second. */
export function noticeTick(): void {
  countTime();
  for (const one of notices) {
    if (over(one) || (one.node && one.unread <= 0 && one.left <= 0 && !held(one))) leave(one);
    else if (one.node && !mayStay(kindOf(one))) makeWay(one);
  }
  // A sheet may have opened below them.
  leaveRoomFor(0);
  const next = notices.find((one) => !one.node && mayShow(one));
  if (next && shown().length < most()) show(next);
  markShown();
}

/** On every change between strip and full window, and with every new game. Only what can't wait is told there, too. */
export function forgetNotices(): void {
  notices = urgentOnes();
  for (const one of notices) one.node = undefined;
  // The first game begins before the page has its elements.
  byId('toasts')?.replaceChildren();
  markShown();
}

onNewGame(forgetNotices);
onRelabel(() => {
  for (const one of shown()) fill(one.node!, one);
});
