// Buttons that turn something into a picture to keep or to pass on.
import { btn } from '../kit/dom';
import { share } from './overlay';

export function shareButton(text: string, cls: string, kind: string, arg?: string | number): HTMLButtonElement {
  const button = btn(text, cls, () => share(kind, arg));
  button.dataset.share = kind;
  return button;
}
