// Every card that the game may queue for the player, and who draws it. A new type of card asks for its line here.
import { isKey } from '../../data/lookup';
import { awayCard } from './away';
import type { CardDrawing, CardOf, CardType } from './drawing';
import { citiesCard, gardenCard, introCard, memoryCard, migratedCard, noteCard, ticketCard } from './keepsakes';
import { letterCard } from './letter';
import { newDayCard } from './new-day';
import { nightCard } from './night';
import { branchLineCard, eveningNoteCard, stationBaseCard, storyEndCard } from './notices';
import { assistCard, nameCard, phraseCard } from './questions';
import { robotSetupCard } from './robot-setup';
import { spiritCard } from './spirit';

const CARDS: { readonly [T in CardType]: CardDrawing<T> } = {
  robotSetup: robotSetupCard,
  name: nameCard,
  intro: introCard,
  phrase: phraseCard,
  assist: assistCard,
  newday: newDayCard,
  away: awayCard,
  night: nightCard,
  note: noteCard,
  note11: eveningNoteCard,
  invite: ticketCard,
  memory: memoryCard,
  garden: gardenCard,
  yk16: spiritCard,
  arc13: storyEndCard,
  letter100: letterCard,
  ch2done: branchLineCard,
  migrated: migratedCard,
  mig05: citiesCard,
  mig06: stationBaseCard,
};

/** False where there is nothing to show: also for a card that another version of the game has left in the save. */
export function drawCard<T extends CardType>(
  card: CardOf<T>,
  body: HTMLElement,
  title: HTMLElement,
  foot: HTMLElement,
): string | false | undefined {
  const type: T = card.type;
  return isKey(CARDS, type) ? CARDS[type](body, card, title, foot) : false;
}
