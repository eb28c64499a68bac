// Buttons that turn something into a picture to keep or to pass on.
import { btn } from '../kit/dom';
import { share } from './overlay';
import type { ShareKind } from './painter-data';

export function shareButton(text: string, cls: string, kind: ShareKind, arg?: string | number): HTMLButtonElement {
  const button = btn(text, cls, () => share(kind, arg));
  button.dataset.share = kind;
  return button;
}
