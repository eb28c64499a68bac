// Share cards: a night's result, the robot's note, the robot himself. The renderer paints them; here they get their caption and the
// buttons that take them out of the game.
import { QM } from '../../core/qm';
import { btn, el } from '../dom';
import { t } from '../game';
import { expose, provide } from '../registry';
import { type CardFields, fallbackCard } from './plain-card';
import { CAPTION, savePNG } from './png';
import './cards.css';

function painted(kind: string, data: object): HTMLCanvasElement | null {
  const render = QM.Render;
  if (!render?.card || (kind === 'note' && !render.cardKinds?.includes('note'))) return null;
  try {
    return render.card(kind, data) as HTMLCanvasElement | null;
  } catch (error) {
    console.warn('[card]', error);
    return null;
  }
}

export const makeCard = (kind: string, data: unknown): HTMLCanvasElement =>
  painted(kind, data as object) ?? fallbackCard(kind, data as CardFields);

function cardBlock(parent: HTMLElement, kind: string, data: object, name: string): void {
  const card = makeCard(kind, data);
  card.classList.add('share-card');
  card.role = 'img';
  card.ariaLabel = [(data as CardFields).name, (data as CardFields).dateText].filter(Boolean).join(' · ');
  parent.append(card, el('p', 'mid muted', CAPTION));
  const buttons = QM.UIStation?.v12?.buttons;
  if (buttons) buttons(parent, card, `${name}`, kind);
  else parent.append(btn(`📥 ${t('ui.savePng')}`, 'wide soft', () => savePNG(card, name)));
}

provide({ cardBlock });
expose({ makeCard });
