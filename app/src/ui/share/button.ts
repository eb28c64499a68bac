// Buttons that turn something into a picture to keep or to pass on. They are there once somebody paints such pictures.
import { QM } from '../../core/qm';
import { btn } from '../kit/dom';

export function shareButton(text: string, cls: string, kind: string, arg?: string | number): HTMLButtonElement | null {
  const share = QM.UIStation?.v12?.share;
  if (!share) return null;
  const button = btn(text, cls, () => share(kind, arg));
  button.dataset.share = kind;
  return button;
}

/** For a whole collection: stamps, lunch boxes or postcards. */
export function shareCollection(body: HTMLElement, set: 'stamps' | 'ekiben' | 'cards'): void {
  try {
    QM.UIStation?.v12?.colButton?.(body, set);
  } catch (error) {
    console.warn('[v12] col', error);
  }
}
