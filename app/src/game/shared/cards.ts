// The queue of cards that wait for the player, where the game adds what is news only until tomorrow.
import type { PendingCard } from '../../core/records/state';
import { state } from '../records';

/** In place of an older one that nobody has read: after days of work elsewhere the player finds one of each, not a pile. */
export function pushLatest(card: PendingCard): void {
  const { pending } = state;
  const old = pending.findIndex(({ type }) => type === card.type);
  if (old >= 0) pending.splice(old, 1);
  pending.push(card);
}
