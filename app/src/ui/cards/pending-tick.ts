// Ten times a second: what becomes of the cards that wait for the player. The full window opens them; the strip, which must not
// shout, shows one line, a message, or only a dot; and nothing opens by itself while nobody is there.
import { now, steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { GameState, PendingCard } from '../../core/records/state';
import { badgeJournal, miniBadge } from '../kit/badge';
import { game, leftText, t } from '../kit/game';
import { mayShow } from '../kit/may-show';
import { dlg, ftOn, lastInput, mcard, mini, sheet } from '../kit/state';
import { toast } from '../messages/toasts';
import { openPending } from '../sheet/sheet';
import { ftCalledFor, ftSendBack } from './first-time';
import { take, toFront } from './queue';
import { hasStripCard, miniCardHide, miniCardShow, miniCardTick } from './strip-card';

/** Without a press or a key for this long, nobody is there. */
const AWAY_MS = 30_000;
/** Whoever is back has so long for what was put up meanwhile. */
const SEEN_MS = 9000;

/** The card that was open when the player changed to the other window: there it comes first, and at once. */
let goesOn: PendingCard | null = null;
export function takeAlong(card: PendingCard | null): void {
  if (card) goesOn = card;
}

type Of<T extends PendingCard['type']> = Extract<PendingCard, { type: T }>;

/** Cards that the player asked for by their message: these open wherever they are. */
const asked = new WeakSet<PendingCard>();

const nobodyThere = () => document.hidden || steadyNow() - lastInput > AWAY_MS;

/** The first card whose time has come; those that can't show yet don't hold up the others. */
function nextCard({ pending }: GameState): PendingCard | undefined {
  if (goesOn && pending.includes(goesOn)) return goesOn;
  return pending.find((card) => card.type !== 'phrase' || now() >= (card.at ?? 0));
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
  toast(() => (leftText(n) ? t('v11.newday', { n, left: leftText(n) }) : t('ui.day', { n, total })), '🌅');
}

/** Holds until somebody has been there for a while. */
function unseen(): () => boolean {
  const since = steadyNow();
  let back = 0;
  return () => {
    if (!back && lastInput > since) back = steadyNow();
    return !back || steadyNow() - back < SEEN_MS;
  };
}

/** Nobody is there to open it: a notice leads to it. */
function keepForLater(card: PendingCard, icon: string, text: () => string): void {
  take(card);
  badgeJournal();
  toast(text, icon, () => reopen(card), Infinity, unseen());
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
  if (card.kind === 'friend') toast(() => t('y16.toast.free', { who: friendName(card.key) ?? yokai() }), '🌸', open);
  else toast(() => t('y16.toast.ask', { yokai: yokai() }), '🏮', open);
}

/** Deals with a card that need not be opened; true when it did. */
function inPassing(card: PendingCard): boolean {
  if (asked.has(card)) return false;
  const away = nobodyThere();
  if (card.type === 'newday' && (mini || away)) newDay(card);
  else if (card.type === 'memory' && mini) {
    take(card);
    miniBadge();
  } else if (card.type === 'memory' && away)
    keepForLater(card, '🔮', () => t('toast.memory', { title: t(`mem.${card.id}.title`) }));
  else if (card.type === 'invite' && away) keepForLater(card, '🎫', () => t('toast.invite'));
  else if (card.type === 'yk16' && mini) newFriend(card);
  else return false;
  return true;
}

function showNext(state: GameState): void {
  const card = nextCard(state);
  if (!card) {
    miniCardHide();
    return;
  }
  goesOn = null;
  if (mini && hasStripCard(card) && !asked.has(card)) {
    if (mcard !== card && ftOn && !ftCalledFor() && (card.type === 'note11' || card.type === 'phrase')) ftSendBack();
    miniCardShow(card);
    miniCardTick(card);
    return;
  }
  miniCardHide();
  if (inPassing(card) || !mayShow('openedCard')) return;
  toFront(card);
  openPending();
}

export function pendingTick(state: GameState): void {
  if (mayShow('pendingCard')) showNext(state);
  else if (!mayShow('shownQuestion')) miniCardHide();
}
