// Pictures to share: paper cards of the robot's life. Here is the one entry through which the interface gets them.
import type { PageCanvas } from '../../art/canvas';
import { offer } from '../painters';
import { type Card, cardCtx, cardFlush } from './context';
import type { CardData } from './data';
import { cardDiary } from './diary';
import { cardPassport } from './passport';
import { poster } from './poster';
import { cardWeek } from './week';

/** The kinds by the names under which they are published, in their order. */
const CARD12 = new Map<string, (card: Card) => void>([
  ['passport', cardPassport],
  ['week', cardWeek],
  ['diary', cardDiary],
]);
const CARD_KINDS = [...CARD12.keys()];
const OTHERS = new Map<string, (card: Card) => void>([
  ['note', cardDiary],
  ['robot', cardPassport],
]);

/** The robot's note for tomorrow as a page of his diary. Its date names the day already. */
function asPage(note: CardData): CardData {
  const page = { ...note, lines: note.lines ?? (note.text ? [note.text] : []) };
  if (!note.date && note.dateText) {
    page.date = note.dateText;
    page.day = null;
  }
  return page;
}

export function card(kind: string, given?: CardData | null): PageCanvas {
  const painter = CARD12.get(kind) ?? OTHERS.get(kind);
  const data = given ?? {};
  if (!painter) return poster(data);
  const context = cardCtx(kind === 'note' ? asPage(data) : data);
  try {
    painter(context);
  } catch (error) {
    console.error(`[card] ${kind} failed`, error);
  }
  return cardFlush(context);
}

offer({ card: card as never, CARD_KINDS, cardKinds: [...CARD_KINDS, ...OTHERS.keys()] });
