// The card that waits for the player, as the bottom sheet shows it. What each type shows stands in the files beside this one and in
// those of the station (station/cards).
import type { PendingCard } from '../../core/records/state';
import { btn } from '../kit/dom';
import { t } from '../kit/game';
import { sheetPending } from '../kit/state';
import type { Panel } from '../sheet/panel';
import { closeSheet } from '../sheet/sheet';
import { drawCard } from './cards';

/** A card that can't be drawn goes like one that tells of nothing. */
function draw(
  card: PendingCard,
  body: HTMLElement,
  title: HTMLElement,
  foot: HTMLElement,
): ReturnType<typeof drawCard> {
  try {
    return drawCard(card, body, title, foot);
  } catch (error) {
    console.warn('[ui] card', card.type, error);
    return false;
  }
}

function rPending(body: HTMLElement, title: HTMLElement, foot: HTMLElement): void {
  title.textContent = '';
  const closing = sheetPending ? draw(sheetPending, body, title, foot) : false;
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

export const pendingPanel: Panel = { title: () => '', render: rPending };
