// In the strip, cards and lines that would meet: each has its own place in the style sheets, and moves below what already stands there.
import { forget } from '../kit/changes';
import { byId } from '../kit/dom';
import { mini } from '../kit/state';

/** Each keeps clear of those before it. */
const FROM_THE_TOP = ['wxCard', 'miniCard', 'toasts', 'radioMini', 'ftBack', 'sideCard'];
const GAP = 2;

function place(): void {
  if (!mini) return;
  const placed: { left: number; right: number; bottom: number }[] = [];
  for (const box of FROM_THE_TOP.map((id) => byId(id)!)) {
    const { left, right, width } = box.getBoundingClientRect();
    if (!width) continue;
    const above = placed.filter((one) => one.left < right && left < one.right);
    box.style.setProperty('--below', `${Math.max(0, ...above.map(({ bottom }) => bottom + GAP))}px`);
    // Not its rectangle, which moves while it fades in.
    placed.push({ left, right, bottom: box.offsetTop + box.offsetHeight });
  }
  // Speech bubbles keep clear of them.
  forget('stripCards');
}

/** Whatever comes, goes or gets other words has another size: they are measured only then. */
export function keepCardsApart(): void {
  const watch = new ResizeObserver(place);
  for (const id of ['ui', ...FROM_THE_TOP]) watch.observe(byId(id)!);
}
