// Share cards: a night's result, the robot's note, the robot himself. The renderer paints them; here they get their caption and the
// buttons that take them out of the game.
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import { el } from '../kit/dom';
import { robotLook } from './painter-data';
import { buttons } from './pass-on';
import { type CardFields, fallbackCard } from './plain-card';
import { CAPTION } from './png';

function painted(kind: string, data: object): HTMLCanvasElement | null {
  const render = QM.Render;
  if (!render?.card || !render.cardKinds?.includes(kind)) return null;
  try {
    return render.card(kind, { ...data, lang: QM.lang, robot: robotLook() });
  } catch (error) {
    console.warn('[card]', error);
    return null;
  }
}

export const makeCard = (kind: string, data: unknown): HTMLCanvasElement =>
  painted(kind, data as object) ?? fallbackCard(kind, data as CardFields);

/** The last card of each kind. Panels are drawn anew whenever the game moves on, and a card costs more than all the rest of them. */
const last = new Map<string, { told: string; card: HTMLCanvasElement }>();
onNewGame(() => last.clear());

function kept(kind: string, data: object): HTMLCanvasElement {
  const told = JSON.stringify([QM.lang, data, robotLook()]);
  let known = last.get(kind);
  if (known?.told !== told) {
    known = { told, card: makeCard(kind, data) };
    last.set(kind, known);
  }
  return known.card;
}

/** A picture to share, with its save button. */
export function cardBlock(parent: HTMLElement, kind: string, data: object, name: string): void {
  const card = kept(kind, data);
  card.classList.add('share-card');
  card.role = 'img';
  card.ariaLabel = [(data as CardFields).name, (data as CardFields).dateText].filter(Boolean).join(' · ');
  parent.append(card, el('p', 'mid muted', CAPTION));
  buttons(parent, card, name, kind);
}
