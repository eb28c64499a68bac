// Ten times a second: what becomes of the cards that wait for the player. The full window opens them; the strip, which must not
// shout, shows one line, a message, or only a dot; and nothing opens by itself while nobody is there.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { GameState, PendingCard } from '../../core/records/state';
import { badgeJournal, miniBadge } from '../kit/badge';
import { game, leftText, t } from '../kit/game';
import { mayCome } from '../kit/may-show';
import { dlg, ftOn, mcard, mini, nobodyThere, sheet } from '../kit/state';
import { tell, toast } from '../messages/toasts';
import { openPending } from '../sheet/sheet';
import { ftSendBack } from './first-time';
import { take, toFront } from './queue';
import { hasStripCard, miniCardHide, miniCardShow, miniCardTick } from './strip-card';

type Of<T extends PendingCard['type']> = Extract<PendingCard, { type: T }>;

/** Cards that the player asked for by their notice: these open wherever they are. */
const asked = new WeakSet<PendingCard>();

/** The first card whose time has come; those that can't show yet don't hold up the others. */
const nextCard = ({ pending }: GameState) => pending.find((card) => card.type !== 'phrase' || now() >= (card.at ?? 0));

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

/** Nobody is there to open it: a notice leads to it. */
function keepForLater(card: PendingCard, icon: string, text: () => string): void {
  take(card);
  badgeJournal();
  tell({ text, icon, click: () => reopen(card), kept: true });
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

/** The strip's one line. The evening's note and the phrase need its room for themselves: what is told the first time comes after them. */
function showLine(card: PendingCard, seconds: number): void {
  if (mcard !== card && ftOn && (card.type === 'note11' || card.type === 'phrase')) ftSendBack();
  miniCardShow(card);
  miniCardTick(card, seconds);
}

export function pendingTick(state: GameState, seconds: number): void {
  const card = mayCome('pending') ? nextCard(state) : undefined;
  if (card && mini && hasStripCard(card) && !asked.has(card)) {
    showLine(card, seconds);
    return;
  }
  miniCardHide();
  if (!card || inPassing(card) || !mayCome('openedCard')) return;
  toFront(card);
  openPending();
}
