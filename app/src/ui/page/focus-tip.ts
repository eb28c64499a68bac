// What appears on hover appears on focus, too: shows the tooltip of the element that the keyboard has reached.
import { byId, el } from '../kit/dom';
import { onRelabel } from '../kit/relabel';

const GAP = 4;

function show(node: HTMLElement): void {
  const tip = byId('focusTip');
  if (!tip) return;
  tip.textContent = node.title;
  tip.hidden = false;
  const at = node.getBoundingClientRect();
  const { offsetWidth: w, offsetHeight: h } = tip;
  const under = at.bottom + GAP;
  const top = under + h <= innerHeight ? under : Math.max(0, at.top - GAP - h);
  tip.style.left = `${Math.max(GAP, Math.min(innerWidth - w - GAP, at.left + at.width / 2 - w / 2))}px`;
  tip.style.top = `${top}px`;
}

export function bindFocusTip(): void {
  document.body.append(el('div', null, null, { id: 'focusTip', 'aria-hidden': 'true', hidden: true }));
  const hide = () => {
    byId('focusTip')!.hidden = true;
  };
  document.addEventListener('focusin', (event) => {
    const node = event.target as HTMLElement;
    // What only receives the focus, such as a card, says it all itself; so does a button that bears its name.
    const says = node.tabIndex >= 0 && node.title && !node.textContent?.includes(node.title);
    if (says && node.matches(':focus-visible')) show(node);
    else hide();
  });
  document.addEventListener('focusout', hide);
  // It would stay where the button has been, and in the language of before.
  addEventListener('resize', hide);
  onRelabel(hide);
}
