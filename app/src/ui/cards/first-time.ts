// First-time cards: a few words the first time something shows up. A card stands beside the life that goes on, and leaves by itself.
// One comes every few minutes at most, on the first day every minute, in a moment when nothing else speaks. When something is new is the game's matter.
import { steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Point } from '../../core/records/state';
import type { FirstTimeOptions } from '../api';
import { miniBadge } from '../kit/badge';
import { byId, onClick, sfx, typing } from '../kit/dom';
import { game, inCut, jtext, t, textOf } from '../kit/game';
import { quickLabel } from '../kit/quick-label';
import { onRelabel } from '../kit/relabel';
import { dlg, mcard, mini, setFirstTime, sheet } from '../kit/state';
import { hearsOut, shows } from '../messages/turn';
import { calibrating } from '../panels/settings/calibration';
import { closeSheet, openPanel } from '../sheet/sheet';
import { announce, Hold } from './hold';
import { keepOffTrain, sideHide, sideShown } from './side-card';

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
/** A tap on a card leads to the list that its words name: in the strip that lies far down its panel. */
const LEADS = new Map<string, readonly [panel: string, section: string]>([['first_shop', ['map', 'shop']]]);
const NEWS = '✨';
/** Seconds of calm after a card; on the first day, when everything is new; after that of his own train, which soon leaves for the first time;
 * and after one that left unread. */
const CALM_SEC = 180;
const FIRST_DAY_SEC = 60;
const TILL_FIRST_RIDE_SEC = 40;
const AGAIN_SEC = 20;
/** And in the strip after anything else that was to be read. */
const APART_SEC = 15;
/** A card that can't show for so many seconds is told of by the strip's "new" button. */
const LATE_SEC = 20;

interface Card {
  id: string;
  at: Point | null;
  o: FirstTimeOptions;
}
let queue: Card[] = [];
let current: Card | null = null;
/** Seconds before the next card may show, below 0 while it can't, and until a card leaves by itself. */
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

/** A card shows or waits, or has just been read. */
export const ftBusy = () => !!current || queue.length > 0 || wait > 0;

const placeOf = ({ x, y }: Partial<Point> = {}) => (Number.isFinite(x) && Number.isFinite(y) ? { x: x!, y: y! } : null);
/** Where the subject of the card stands that shows or comes next, for the picture to mark it. */
export const glow = () => (current ?? queue[0])?.at ?? null;

export function firstTime(id: string, at?: Partial<Point> | null, o: FirstTimeOptions = {}): boolean {
  if (!id || !game().state || seen(id) || game().R.catching) return false;
  if (current?.id === id || queue.some((card) => card.id === id)) return false;
  queue.push({ id, at: placeOf(at ?? {}), o });
  if (!current) wait = Math.max(wait, CONFIG.MESSAGES.firstDelay);
  return true;
}

/** The player has the window before them. The strip is seen without being used. */
const inUse = () => !document.hidden && document.hasFocus();

/** Something more important has its place: a panel, the menu of all sections, the yokai that wait for an answer, how a night has ended. */
function placeTaken(): boolean {
  const { isNight, nightOffer, state } = game();
  if (isNight() || inCut() || sheet || nightOffer() || state?.pending[0]?.type === 'night') return true;
  return mini && document.body.classList.contains('m1more-on');
}

function canShow(): boolean {
  if (mini ? document.hidden || sideShown() : !inUse()) return false;
  if (placeTaken() || dlg || calibrating() || typing()) return false;
  const { classList } = document.body;
  if (classList.contains('shooting') || classList.contains('m1tour')) return false;
  return !byId('toasts')!.childElementCount && !hearsOut();
}

/** The strip has not told of the award with which awards are explained: the card names it. */
function award(id: string): string | undefined {
  const entry = id === 'first_ach' && game().state?.journal.find(({ type }) => type === 'ach');
  return entry ? jtext(entry) : undefined;
}

function fill({ id, o }: Card): void {
  const box = byId('ftBack')!;
  const part = (cls: string) => box.querySelector<HTMLElement>(`.${cls}`)!;
  part('ft-ic').textContent = o.icon ?? ICONS.get(id) ?? NEWS;
  part('ft-t').textContent = o.title ?? award(id) ?? textOf(`ft.${id}.t`) ?? t('ui6.new');
  part('ft-d').textContent = o.text ?? textOf(`ft.${id}.d`) ?? '';
  part('ft-ok').ariaLabel = t('ui6.gotIt');
  part('ft-card').classList.toggle('leads', LEADS.has(id));
}

function show(card: Card): void {
  const box = byId('ftBack')!;
  current = card;
  wait = 0;
  setFirstTime(true);
  hold?.reset();
  fill(card);
  keepOffTrain(box);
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

/** The card goes, as read. */
function done(): void {
  if (!current) return;
  markSeen(current.id);
  const calm = game().state?.day === 1 ? FIRST_DAY_SEC : CALM_SEC;
  wait = current.id === 'first_train' ? TILL_FIRST_RIDE_SEC : calm;
  leave();
  game().save();
}

export function ftClose(): void {
  if (!current) return;
  done();
  sfx('ui');
}

function follow(): void {
  const to = current && LEADS.get(current.id);
  if (!to) return;
  done();
  openPanel(...to);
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
  if (leaveIn <= 0 && !hold?.held) done();
}

const over = ({ o }: Card) => o.during?.() === false;
const tooLate = (card: Card) => over(card) || card.o.inTime?.() === false;

/** What a card explains is over: it goes, and comes again if nobody can have read it. */
function dropOver(): void {
  if (current && over(current) && !hold?.held) {
    if (leaveIn < CONFIG.MESSAGES.cardSec / 2) done();
    else {
      leave();
      wait = AGAIN_SEC;
    }
  }
  if (queue.some(tooLate)) queue = queue.filter((card) => !tooLate(card));
}

export function ftTick(dt: number): void {
  dropOver();
  if (current) {
    tickCard(dt);
    return;
  }
  if (mini && shows()) ftWaitAtLeast(APART_SEC);
  if (wait > 0 || queue.length) wait -= dt;
  if (!queue.length) setNews(false);
  else if (wait <= 0 && !(mini && mcard) && canShow()) {
    setNews(false);
    show(queue.shift()!);
  } else if (wait < -LATE_SEC) shine();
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
  const card = box.querySelector<HTMLElement>('.ft-card')!;
  hold = new Hold(card);
  card.addEventListener('click', follow);
  box.addEventListener('click', (event) => event.stopPropagation());
  box.querySelector('.ft-ok')!.addEventListener('click', ftClose);
  onClick('btnNew', showNews);
}

onRelabel(() => {
  if (current) fill(current);
  newsOn = null;
});
