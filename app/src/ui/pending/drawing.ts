// What draws a card that waits for the player.
import type { PendingCard } from '../../core/records/state';

export type CardType = PendingCard['type'];
export type CardOf<T extends CardType> = PendingCard & { type: T };

/**
 * Draws the card into the sheet. Answers the text key of its one closing button, nothing when it fills the foot itself, or false
 * when there is nothing to show.
 */
export type CardDrawing<T extends CardType> = (
  body: HTMLElement,
  card: CardOf<T>,
  title: HTMLElement,
  foot: HTMLElement,
) => string | false | undefined;
