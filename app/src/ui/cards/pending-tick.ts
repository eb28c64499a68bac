// Ten times a second: what becomes of the cards that wait for the player. The full window opens them; the strip, which must not
// shout, shows one line, a message, or only a dot; and nothing opens by itself while nobody is there.
import { now, steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { GameState, PendingCard } from '../../core/records/state';
import { ARCS, type ArcId } from '../../data/arcs';
import { isKey } from '../../data/lookup';
import { badgeJournal, miniBadge } from '../kit/badge';
import { typing } from '../kit/dom';
import { game, inCut, leftText, t } from '../kit/game';
import { dlg, ftOn, lastInput, mcard, mini, sheet, sheetPending } from '../kit/state';
import { messagesLeft } from '../messages/messages';
import { tell } from '../messages/toasts';
import { hearsOut } from '../messages/turn';
import { closeSheet, openPending } from '../sheet/sheet';
import { ftSendBack } from './first-time';
import { take, toFront } from './queue';
import { hasStripCard, miniCardHide, miniCardShow, miniCardTick, ticketWaits } from './strip-card';
import { tripLine } from './trip-result';

/** Without a press or a key for this long, nobody is there. */
const AWAY_MS = 30_000;

/** Cards that tell of something, of which a day or an absence may have gathered several: the next comes so many ticks after one is closed. */
const TALES = new Set<PendingCard['type'] | undefined>([
  'away',
  'arc13',
  'ch2done',
  'invite',
  'letter100',
  'memory',
  'newday',
  'note11',
  'yk16',
]);
const LOOK_AROUND = 120;
let lookAround = 0;
/** A tale that nobody closes gives the view back after this long, and is told again once somebody is there. */
const UNREAD_MS = 3 * 60_000;
const unread = { card: null as PendingCard | null, since: 0 };
/** When such a tale gave way. */
const gaveWay = new WeakMap<PendingCard, number>();
/** So many ticks after he has come home and the trip's result has been read. */
const SETTLED = 50;
let settling = 0;

/** The card that was open when the player changed to the other window: there it comes first, and at once. */
let goesOn: PendingCard | null = null;
export function takeAlong(card: PendingCard | null): void {
  if (!card) return;
  goesOn = card;
  lookAround = 0;
}

type Of<T extends PendingCard['type']> = Extract<PendingCard, { type: T }>;

/** Cards that the player asked for by their message: these open wherever they are. */
const asked = new WeakSet<PendingCard>();

const nobodyThere = () => document.hidden || steadyNow() - lastInput > AWAY_MS;
/** Worth keeping until someone can see them. */
const isTicket = (card: PendingCard) => card.type === 'invite';
const keeps = (card: PendingCard) => card.type === 'memory' || isTicket(card);

/** What he wants to be told can wait until the strip has said what happened: his question takes its place for long. */
const interrupts = (card: PendingCard) => mini && mcard !== card && messagesLeft();

function giveViewBack(card: PendingCard): void {
  if (unread.card !== card || unread.since < lastInput) Object.assign(unread, { card, since: steadyNow() });
  if (steadyNow() - unread.since < UNREAD_MS) return;
  gaveWay.set(card, steadyNow());
  unread.card = null;
  closeSheet(true);
}

/** The first card whose time has come; those that can't show yet don't hold up the others. */
function nextCard({ pending }: GameState): PendingCard | undefined {
  const away = !mini && nobodyThere();
  const greets = game().greets();
  if (goesOn && pending.includes(goesOn)) return goesOn;
  return pending.find((card) => {
    // First he gets off his train, and waves. What happened meanwhile need not wait until he is back.
    if (card !== mcard && (greets || (settling && card.type !== 'away'))) return false;
    if ((gaveWay.get(card) ?? 0) > lastInput) return false;
    if (card.type === 'phrase') return now() >= (card.at ?? 0) && !interrupts(card);
    if (isTicket(card) && !asked.has(card) && ticketWaits(card === mcard)) return false;
    // In the full window it would hide what he says; in the strip his words stand beside it.
    if (mini ? card !== mcard && hearsOut() : game().R.robot.talk) return false;
    return !(away && keeps(card));
  });
}

function reopen(card: PendingCard): void {
  asked.add(card);
  toFront(card);
  if (!sheet && !dlg) openPending();
}

function newDay(card: Of<'newday'>): void {
  take(card);
  badgeJournal();
  if (mini) {
    miniBadge();
    return;
  }
  const n = card.day;
  const total = CONFIG.BAL.daysTotal;
  tell(() => (leftText(n) ? t('v11.newday', { n, left: leftText(n) }) : t('ui.day', { n, total })), '🌅');
}

const friendName = (key: string): string | undefined => {
  const { lamp = [], home = [] } = game().yk16() ?? {};
  return [...lamp, ...home].find((friend) => friend.key === key)?.name;
};

function newFriend(card: Of<'yk16'>): void {
  take(card);
  miniBadge();
  const yokai = () => t(`yokai.${card.id}.name`);
  const open = () => reopen(card);
  if (card.kind === 'friend') tell(() => t('y16.toast.free', { who: friendName(card.key) ?? yokai() }), '🌸', open);
  else tell(() => t('y16.toast.ask', { yokai: yokai() }), '🏮', open);
}

/** One line says which: its end is read when the player wants to, and in the journal. */
function storyEnded(card: PendingCard, arc: ArcId): void {
  take(card);
  miniBadge();
  tell(
    () => `${t('ui13.arcEndT')} · ${t(`v13.arc.${arc}.t`)}`,
    ARCS[arc].icon,
    () => reopen(card),
  );
}

/** Deals with a card that need not be opened; true when it did, or when the card has to wait. */
function inPassing(card: PendingCard): boolean {
  if (asked.has(card)) return false;
  if (card.type === 'newday' && (mini || nobodyThere())) newDay(card);
  else if (card.type === 'memory' && mini) {
    take(card);
    badgeJournal();
    miniBadge();
  } else if (card.type === 'yk16' && mini) newFriend(card);
  else if (card.type === 'arc13' && mini && isKey(ARCS, card.arc)) storyEnded(card, card.arc);
  else return false;
  return true;
}

/** A cut-scene has the screen, or the yokai, who wait for a minute only: no card may lie over the button that lets them in. */
const screenTaken = () => inCut() || (game().nightOffer() && !typing());

function showNext(state: GameState): void {
  const card = nextCard(state);
  if (!card || screenTaken()) {
    miniCardHide();
    return;
  }
  goesOn = null;
  if (mini && hasStripCard(card) && !asked.has(card)) {
    if (mcard !== card && ftOn && (card.type === 'note11' || card.type === 'phrase')) ftSendBack();
    miniCardShow(card);
    miniCardTick(card);
    return;
  }
  miniCardHide();
  // One card at a time: whoever reads what is new finds the next one afterwards.
  if (inPassing(card) || game().nightOffer() || (!mini && ftOn)) return;
  toFront(card);
  openPending();
}

/** Only while nothing else is open; then the strip's line goes as well. */
export function pendingTick(state: GameState): void {
  if (sheetPending && TALES.has(sheetPending.type)) {
    lookAround = LOOK_AROUND;
    giveViewBack(sheetPending);
  } else if (lookAround) lookAround--;
  if (game().homecoming() || tripLine()) settling = SETTLED;
  else if (settling) settling--;
  // On his way to the city, nobody need be told of the ticket.
  const ticket = !sheet && (state.invite?.st ?? 'given') !== 'given' && state.pending.find(isTicket);
  if (ticket) take(ticket);
  const waiting = state.pending.length > 0 && !lookAround;
  if (!sheet && !dlg && waiting && !game().isNight()) showNext(state);
  else if (mcard && (!waiting || dlg || (sheet && sheet !== 'pending'))) miniCardHide();
}
