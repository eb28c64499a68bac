// First-time cards: a few words the first time something shows up. A card stands beside the life that goes on, and leaves by itself.
// When something is new is the game's matter.
import { steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Point } from '../../core/records/state';
import type { FirstTimeOptions } from '../api';
import { miniBadge } from '../kit/badge';
import { byId, onClick, sfx, typing } from '../kit/dom';
import { game, inCut, t, textOf } from '../kit/game';
import { quickLabel } from '../kit/quick-label';
import { onRelabel } from '../kit/relabel';
import { dlg, mcard, mini, setFirstTime, sheet } from '../kit/state';
import { calibrating } from '../panels/settings/calibration';
import { closeSheet } from '../sheet/sheet';
import { announce, Hold } from './hold';
import { sideHide, sideShown } from './side-card';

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
/** More than these are not told, and none that is older. */
const MOST = 3;
const STALE_MS = 240_000;
const BETWEEN_SEC = 0.7;

interface Card {
  id: string;
  at: Point | null;
  o: FirstTimeOptions;
  ts: number;
}
let queue: Card[] = [];
let current: Card | null = null;
/** Seconds before the next card may show, and until a card leaves by itself. */
let wait = 0;
let leaveIn = 0;
/** The strip's "new" button: on, off, or not written yet; until when it shines, and for which cards it has. */
let newsOn: boolean | null = null;
let newsUntil = 0;
const shone = new Set<string>();
let hold: Hold | null = null;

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
  // The strip offers the night in words of its own, and its card could only come when the yokai have left.
  if (mini && id === 'first_night') {
    markSeen(id);
    return false;
  }
  const { x, y } = at ?? {};
  queue.push({
    id,
    at: Number.isFinite(x) && Number.isFinite(y) ? { x: x!, y: y! } : null,
    o: o ?? {},
    ts: steadyNow(),
  });
  if (!current) wait = Math.max(wait, CONFIG.MESSAGES.firstDelay);
  return true;
}

/** The player has the window before them. The strip is seen without being used. */
const inUse = () => !document.hidden && document.hasFocus();

/** Something more important has its place: a panel, the menu of all sections, the yokai that wait for an answer, a talk. */
function placeTaken(): boolean {
  if (game().isNight() || inCut() || sheet || game().nightOffer()) return true;
  return mini ? document.body.classList.contains('m1more-on') : dlg;
}

function canShow(): boolean {
  if (mini ? document.hidden || sideShown() : !inUse()) return false;
  if (placeTaken() || dlg || calibrating() || typing()) return false;
  // One voice at a time.
  if (game().R.robot.talk) return false;
  const { classList } = document.body;
  return !classList.contains('shooting') && !classList.contains('m1tour');
}

function fill({ id, o }: Card): void {
  const box = byId('ftBack')!;
  const part = (cls: string) => box.querySelector<HTMLElement>(`.${cls}`)!;
  part('ft-ic').textContent = o.icon ?? ICONS.get(id) ?? NEWS;
  part('ft-t').textContent = o.title ?? textOf(`ft.${id}.t`) ?? t('ui6.new');
  part('ft-d').textContent = o.text ?? textOf(`ft.${id}.d`) ?? '';
  part('ft-ok').textContent = t('ui6.gotIt');
}

function show(card: Card): void {
  const box = byId('ftBack')!;
  current = card;
  setFirstTime(true);
  hold?.reset();
  fill(card);
  box.classList.add('open');
  document.body.classList.add('ft-on');
  leaveIn = CONFIG.MESSAGES.cardSec;
  sfx('open');
  announce(box.querySelector('.ft-t')!.textContent, box.querySelector('.ft-d')!.textContent);
}

function leave(): void {
  current = null;
  setFirstTime(false);
  const box = byId('ftBack');
  if (box?.contains(document.activeElement)) (document.activeElement as HTMLElement).blur();
  box?.classList.remove('open');
  document.body.classList.remove('ft-on');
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
  if (newsOn === on) return;
  newsOn = on;
  const button = byId('btnNew')!;
  button.hidden = !on;
  button.textContent = `${NEWS} ${t('ui6.new')}`;
  quickLabel(button, t('ui6.newT'));
}

/** Where the subject of the card that is shown stands, for the picture to ring it. Without its card nobody could read the ring. */
export const glow = () => current?.at ?? null;

/** While a card can't show yet, the strip's button tells of it for a while; then a dot does. Questions to the player come first. */
function shine(): void {
  if (!mini || inCut() || mcard || game().nightOffer()) {
    setNews(false);
    return;
  }
  const fresh = queue.find((card) => !shone.has(card.id));
  if (fresh) {
    shone.add(fresh.id);
    newsUntil = steadyNow() + CONFIG.MESSAGES.newSec * 1000;
  }
  const on = steadyNow() < newsUntil;
  if (!on && newsOn) miniBadge();
  setNews(on);
}

function tickCard(dt: number): void {
  if (placeTaken()) {
    ftSendBack();
    return;
  }
  // The full window may stand beside other work, unread.
  if (mini || inUse()) leaveIn -= dt;
  if (leaveIn <= 0 && !hold?.held) ftClose();
}

/** In the full window the buttons that come with the yokai train say what a night is. */
function nightSpeaks(): void {
  if (mini || !queue.some(({ id }) => id === 'first_night') || !game().nightOffer()) return;
  queue = queue.filter(({ id }) => id !== 'first_night');
  markSeen('first_night');
}

const over = ({ o }: Card) => o.during?.() === false;

/** What a card explains is over: it goes unread, unless the player is just reading it. */
function dropOver(): void {
  if (current && over(current) && !hold?.held) {
    current.o.missed?.();
    leave();
    wait = BETWEEN_SEC;
  }
  if (!queue.some(over)) return;
  for (const card of queue.filter(over)) card.o.missed?.();
  queue = queue.filter((card) => !over(card));
}

export function ftTick(dt: number): void {
  dropOver();
  if (current) {
    tickCard(dt);
    return;
  }
  nightSpeaks();
  if (queue.length) {
    if (queue.length > MOST) queue = queue.slice(-MOST);
    if (!queue[0].o.during && steadyNow() - queue[0].ts > STALE_MS) {
      markSeen(queue.shift()!.id);
      return;
    }
  }
  if (!queue.length) {
    setNews(false);
    return;
  }
  if (wait > 0) wait -= dt;
  if (wait <= 0 && !(mini && mcard) && canShow()) {
    setNews(false);
    show(queue.shift()!);
  } else shine();
}

/** The player wants to see what is new: whatever keeps the card from showing goes. */
function showNews(): void {
  sfx('ui');
  wait = 0;
  newsUntil = 0;
  if (!mini) return;
  closeSheet(true);
  sideHide();
}

export function ftInit(): void {
  const box = byId('ftBack')!;
  hold = new Hold(box.querySelector('.ft-card')!);
  box.addEventListener('click', (event) => event.stopPropagation());
  box.querySelector('.ft-ok')!.addEventListener('click', ftClose);
  onClick('btnNew', showNews);
}

onRelabel(() => {
  if (current) fill(current);
  newsOn = null;
});
