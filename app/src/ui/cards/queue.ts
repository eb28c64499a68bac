// The game's queue of cards, where the interface takes them out of their order.
import type { PendingCard } from '../../core/records/state';
import { game } from '../kit/game';

/** Makes a card the next one. It need not be in the queue. */
export function toFront(card: PendingCard): void {
  const pending = game().state?.pending;
  if (!pending || pending[0] === card) return;
  const at = pending.indexOf(card);
  if (at > 0) pending.splice(at, 1);
  pending.unshift(card);
}

/** Takes a card off the queue, wherever it stands; the game draws its own conclusions from some. */
export function take(card: PendingCard): void {
  if (!game().state?.pending.includes(card)) return;
  toFront(card);
  game().popPending();
}
