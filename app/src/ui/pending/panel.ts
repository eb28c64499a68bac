// The card that waits for the player, as the bottom sheet shows it. What each type shows stands in the files beside this one and in
// those of the station (station/cards).
import type { PendingCard } from '../../core/records/state';
import { btn } from '../kit/dom';
import { t } from '../kit/game';
import { sheetPending } from '../kit/state';
import { cards, registerPanel } from '../registry';
import { closeSheet } from '../sheet/sheet';
import './away';
import './keepsakes';
import './new-day';
import './night';
import './questions';
import './panel.css';

function drawCard(
  card: PendingCard,
  body: HTMLElement,
  title: HTMLElement,
  foot: HTMLElement,
): string | false | undefined {
  try {
    const draw = cards.get(card.type);
    return draw ? draw(body, card, title, foot) : false;
  } catch (error) {
    console.warn('[ui] card', card.type, error);
    return false;
  }
}

function rPending(body: HTMLElement, title: HTMLElement, foot: HTMLElement): void {
  title.textContent = '';
  const closing = sheetPending ? drawCard(sheetPending, body, title, foot) : false;
  if (closing === false) {
    // Nobody can draw it: it goes unseen and leaves nothing behind.
    closeSheet(true, true);
    return;
  }
  if (!closing) return;
  const button = btn(t(closing), 'primary wide', () => closeSheet());
  button.id = 'btnPending';
  foot.append(button);
}

registerPanel('pending', { title: () => '', render: rPending });
