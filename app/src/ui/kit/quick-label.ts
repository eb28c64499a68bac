// Names of buttons that are only a sign: they show at once beside the pointer or the keyboard's focus, where the browser's own tooltip
// would take its time.
import { inOrder } from './dom';

export function quickLabel<E extends HTMLElement>(button: E, name: string): E {
  const text = inOrder(name);
  if (button.dataset.tip !== text) button.dataset.tip = text;
  if (button.ariaLabel !== text) button.ariaLabel = text;
  if (button.title) button.removeAttribute('title');
  return button;
}
