// First-time cards: a few words the first time something shows up. In the full window a card holds the game while the player is
// there to read it; in the strip it stands at the end and leaves by itself. When something is new is the game's matter.
import { steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { Point } from '../../core/records/state';
import type { FirstTimeOptions } from '../api';
import { miniBadge } from '../kit/badge';
import { changed } from '../kit/changes';
import { byId, onClick, sfx } from '../kit/dom';
import { game, inCut, t, textOf } from '../kit/game';
import { mayCome, mayStay } from '../kit/may-show';
import { quickLabel } from '../kit/quick-label';
import { onRelabel } from '../kit/relabel';
import { mini, setFirstTime } from '../kit/state';
import { readingMs, textNow } from '../messages/notice';
import { calibrating } from '../panels/settings/calibration';
import { syncReach } from '../sheet/reach';
import { closeSheet } from '../sheet/sheet';
import { announce, Hold } from './hold';
import { keepOffTrain, sideHide } from './side-card';

const ICONS = new Map([
  ['first_train', '🚃'],
  ['first_trip', '🚂'],
  ['first_town', '🏘️'],
  ['first_shop', '🛍️'],
  ['first_passenger', '🧳'],
  ['first_night', '🏮'],
  ['first_yokai', '👺'],
  ['first_build', '🏗️'],
  ['first_station', '🏯'],
  ['first_resident', '🏡'],
  ['first_part', '🔩'],
  ['first_tier', '🚄'],
  ['first_walk', '📷'],
  ['first_ach', '🏆'],
  ['first_errand', '📦'],
  ['first_break', '🔧'],
  ['first_weather', '🌦️'],
]);
const NEWS = '✨';
/** In the strip, more than these are not told, and none that is older. */
const STRIP_QUEUE = 3;
const STALE_MS = 240_000;
const BETWEEN_SEC = 0.7;
const FOCUS_MS = 60;

interface Card {
  id: string;
  at: Point | null;
  o: FirstTimeOptions;
  since: number;
  /** The strip's "new" button has told of it. */
  shone?: boolean;
}
let queue: Card[] = [];
let current: Card | null = null;
/** Seconds before the next card may show, and until a card of the strip leaves by itself. */
let wait = 0;
let leaveIn = 0;
/** The game stands still for the card. */
let holds = false;
/** Until when the strip's "new" button shines. */
let newsUntil = 0;
let hold: Hold | null = null;
let focusBefore: Element | null = null;

const seenDays = () => {
  const { state } = game();
  if (!state) return null;
  if (!state.ftSeen || typeof state.ftSeen !== 'object') state.ftSeen = {};
  return state.ftSeen;
};
const seen = (id: string) => Object.hasOwn(seenDays() ?? {}, id);
/** Notes the day on which something was first seen; a later one doesn't count. */
function markSeen(id: string): void {
  const days = seenDays();
  if (days) days[id] ??= game().state?.day || 1;
}

export { markSeen as ftMark, seen as ftSeen };

export function firstTime(id: string, at?: Partial<Point> | null, o: FirstTimeOptions = {}): boolean {
  if (!id || !game().state || seen(id) || game().R.catching) return false;
  if (current?.id === id || queue.some((card) => card.id === id)) return false;
  const { x, y } = at ?? {};
  const point = Number.isFinite(x) && Number.isFinite(y) ? { x: x!, y: y! } : null;
  queue.push({ id, at: point, o, since: steadyNow() });
  if (!current) wait = Math.max(wait, CONFIG.MESSAGES.firstDelay);
  return true;
}

/** Where the card's subject stands: the picture lights it up. */
export const glow = () => (current ?? queue[0])?.at ?? null;

/** The world waits for a card only while someone may read it. */
export function syncPause(): boolean {
  const on = !!current && !mini && !document.hidden && document.hasFocus();
  if (on !== holds) {
    holds = on;
    game().pause(on);
    byId('ui')!.classList.toggle('ftpause', on);
  }
  return holds;
}

function fill({ id, o }: Card): void {
  const box = byId('ftBack')!;
  const part = (cls: string) => box.querySelector<HTMLElement>(`.${cls}`)!;
  part('ft-ic').textContent = o.icon ?? ICONS.get(id) ?? NEWS;
  part('ft-t').textContent = textNow(o.title ?? textOf(`ft.${id}.t`) ?? t('ui6.new'));
  part('ft-d').textContent = textNow(o.text ?? textOf(`ft.${id}.d`) ?? '');
  part('ft-ok').textContent = t('ui6.gotIt');
}

function show(card: Card): void {
  const box = byId('ftBack')!;
  current = card;
  setFirstTime(true);
  hold?.reset();
  fill(card);
  keepOffTrain(box);
  box.classList.add('open');
  document.body.classList.add('ft-on');
  syncPause();
  sfx('open');
  const [title, text] = ['.ft-t', '.ft-d'].map((part) => box.querySelector(part)!.textContent!);
  if (mini) {
    leaveIn = Math.max(CONFIG.MESSAGES.cardSec, readingMs(title + text) / 1000);
    announce(title, text);
    return;
  }
  document.body.style.setProperty('--ft', `${box.querySelector<HTMLElement>('.ft-card')!.offsetHeight}px`);
  focusBefore = document.activeElement;
  syncReach();
  setTimeout(() => {
    if (current === card) box.querySelector<HTMLElement>('.ft-ok')!.focus({ preventScroll: true });
  }, FOCUS_MS);
}

function leave(): void {
  current = null;
  setFirstTime(false);
  const box = byId('ftBack');
  const focused = !!box?.contains(document.activeElement);
  box?.classList.remove('open');
  document.body.classList.remove('ft-on');
  syncPause();
  syncReach();
  if (focused) {
    (document.activeElement as HTMLElement).blur();
    if (focusBefore instanceof HTMLElement && focusBefore.isConnected) focusBefore.focus({ preventScroll: true });
  }
  focusBefore = null;
}

/** Closes the card as read. */
export function ftClose(): void {
  if (!current) return;
  markSeen(current.id);
  leave();
  sfx('ui');
  wait = BETWEEN_SEC;
  game().save();
}

/** Something more important needs the room: the card comes again later. */
export function ftSendBack(): void {
  if (!current) return;
  queue.unshift(current);
  leave();
}

export function ftWaitAtLeast(seconds: number): void {
  wait = Math.max(wait, seconds);
}

function setNews(on: boolean): void {
  if (!changed('news', `${on}|${QM.lang}`)) return;
  const button = byId('btnNew')!;
  button.hidden = !on;
  button.textContent = `${NEWS} ${t('ui6.new')}`;
  quickLabel(button, t('ui6.newT'));
}

/** While a card can't show yet, the strip's button tells of it for a while; then a dot does. */
function shine(): void {
  if (!mini || inCut()) {
    setNews(false);
    return;
  }
  const fresh = queue.find(({ shone }) => !shone);
  if (fresh) {
    fresh.shone = true;
    newsUntil = steadyNow() + CONFIG.MESSAGES.newSec * 1000;
  }
  const on = steadyNow() < newsUntil;
  if (!on && !byId('btnNew')!.hidden) miniBadge();
  setNews(on);
}

function tickCard(dt: number): void {
  syncPause();
  if (!mayStay('firstTime')) {
    ftSendBack();
    return;
  }
  if (!mini) return;
  leaveIn -= dt;
  if (leaveIn <= 0 && !hold?.held) ftClose();
}

function showNext(): void {
  setNews(false);
  show(queue.shift()!);
}

/** The strip tells only the latest; true when one was too old. */
function dropOld(): boolean {
  if (queue.length > STRIP_QUEUE) queue = queue.slice(-STRIP_QUEUE);
  if (!queue.length || steadyNow() - queue[0].since <= STALE_MS) return false;
  markSeen(queue.shift()!.id);
  return true;
}

export function ftTick(dt: number): void {
  if (current) {
    tickCard(dt);
    return;
  }
  if (mini && dropOld()) return;
  if (!queue.length) {
    setNews(false);
    return;
  }
  if (wait > 0) wait -= dt;
  if (wait <= 0 && mayCome('firstTime') && !calibrating()) showNext();
  else shine();
}

/** The player wants to see what is new: a panel or news in its place make room, and a question stays beside it. */
function showNews(): void {
  sfx('ui');
  wait = 0;
  newsUntil = 0;
  if (!mini) return;
  closeSheet(true);
  sideHide();
  if (queue.length && mayStay('firstTime')) showNext();
}

export function ftInit(): void {
  const box = byId('ftBack')!;
  hold = new Hold(box.querySelector('.ft-card')!);
  box.addEventListener('click', (event) => event.stopPropagation());
  box.querySelector('.ft-ok')!.addEventListener('click', ftClose);
  onClick('btnNew', showNews);
  // Whoever is typing an answer goes on with it.
  byId('btnNew')!.addEventListener('mousedown', (event) => event.preventDefault());
  // Frames stop with a hidden window, and the game must not stand still with them.
  document.addEventListener('visibilitychange', syncPause);
  for (const type of ['blur', 'focus']) addEventListener(type, syncPause);
}

onNewGame(() => {
  queue = [];
  wait = newsUntil = 0;
  if (current) leave();
});
onRelabel(() => {
  if (current) fill(current);
});
