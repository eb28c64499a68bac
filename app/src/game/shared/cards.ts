// The queue of cards that wait for the player, where the game adds what is news only until tomorrow, and what a return is told with.
import type { AwayCard, PendingCard } from '../../core/records/state';
import { state } from '../records';

/** In place of an older one that nobody has read: after days of work elsewhere the player finds one of each, not a pile. */
export function pushLatest(card: PendingCard): void {
  const { pending } = state;
  const old = pending.findIndex(({ type }) => type === card.type);
  if (old >= 0) pending.splice(old, 1);
  pending.push(card);
}

const isAway = (card: PendingCard): card is AwayCard => card.type === 'away';
/** A day that has passed, or a ticket that was used. */
function isOver(card: PendingCard): boolean {
  if (card.type === 'invite') return state.invite?.st !== 'given';
  return (card.type === 'newday' || card.type === 'note11') && card.day < state.day;
}

function together(before: AwayCard, card: AwayCard): AwayCard {
  const { j0, d0, c0, ms, gm, trips = 0, photos = 0 } = before;
  const sums = { ms: ms + card.ms, gm: gm + card.gm, trips: trips + card.trips!, photos: photos + card.photos! };
  return { ...card, ...sums, j0, d0, c0, gift: card.gift ?? before.gift };
}

/** Whoever comes back is greeted first. Two absences that nobody has read about are told as one, and what is over not at all. */
export function pushReturn(card: AwayCard): void {
  // Early versions knew less about an absence: such a card gives way.
  const before = state.pending.filter(isAway).find(({ j0, ms, gm }) => Number.isFinite(j0 + ms + gm));
  const others = state.pending.filter((other) => !isAway(other) && !isOver(other));
  state.pending = [before ? together(before, card) : card, ...others];
}
