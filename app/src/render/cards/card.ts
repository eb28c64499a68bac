// Pictures to share: paper cards of the robot's life. Here is the one entry through which the interface gets them.
import type { PageCanvas } from '../../art/canvas';
import { cardCollection } from './collection';
import { type Card, cardCtx, cardFlush } from './context';
import type { CardData } from './data';
import { cardDay100 } from './day-hundred';
import { cardDiary } from './diary';
import { cardYokai16 } from './friend';
import { cardNight12 } from './night';
import { cardPassport } from './passport';
import { poster } from './poster';
import { cardRare } from './rare';
import { cardWeek } from './week';

type Painter = (card: Card) => void;

/** The kinds that panels open large. */
const PANEL_CARDS: readonly (readonly [kind: string, painter: Painter])[] = [
  ['passport', cardPassport],
  ['week', cardWeek],
  ['diary', cardDiary],
  ['collection', cardCollection],
  ['rare', cardRare],
  ['day100', cardDay100],
  ['yokai16', cardYokai16],
];
/** Those that stand inside the interface's own cards. */
const BLOCKS: typeof PANEL_CARDS = [
  ['note', cardDiary],
  ['robot', cardPassport],
  ['night', cardNight12],
];
const PAINTERS = new Map([...PANEL_CARDS, ...BLOCKS]);

/** The robot's note for tomorrow as a page of his diary. Its date names the day already. */
export function asPage(note: CardData): CardData {
  const page = { ...note, lines: note.lines ?? (note.text ? [note.text] : []) };
  if (!note.date && note.dateText) {
    page.date = note.dateText;
    delete page.day;
  }
  return page;
}

/** Any other kind gets the tall poster. A painter that fails leaves what it has drawn. */
export function card(kind: string, data?: CardData | null): PageCanvas {
  const painter = PAINTERS.get(kind);
  if (!painter) return poster(data ?? {});
  const context = cardCtx(kind === 'note' ? asPage(data ?? {}) : (data ?? {}));
  try {
    painter(context);
  } catch (error) {
    console.error(`[card] ${kind} failed`, error);
  }
  return cardFlush(context);
}

const kinds = (list: typeof PANEL_CARDS) => list.map(([kind]) => kind);
export const CARD_KINDS = kinds(PANEL_CARDS);
export const cardKinds = kinds([...PANEL_CARDS, ...BLOCKS]);
