// The one rule for what a press unfolds in an open panel: it comes into sight as far as there is room, and what was pressed stays in sight. A
// panel only has itself drawn anew, and a redraw that no press has asked for moves nothing.
import { byId } from '../kit/dom';
import { FOCUSABLE, nameOf } from './keep';

/** So many pixels above a pressed place belong to it. */
const AROUND = 16;

/** What stands beside an element, and beside what it is in, from near to far. */
function beside(node: Element, root: Element, side: 'previousElementSibling' | 'nextElementSibling'): Element[] {
  const found: Element[] = [];
  for (let at: Element | null = node; at && at !== root; at = at.parentElement)
    for (let next = at[side]; next; next = next[side]) found.push(next);
  return found;
}

/** Finds elements of the former drawing in the new one: by their id, else by their name, of two alike the second as the second. */
function finder(root: Element): (node: Element) => Element | null | undefined {
  const former = [...root.querySelectorAll('*')];
  return (node) => {
    if (node.id) return byId(node.id);
    const name = nameOf(node);
    const alike = (one: Element) => one.tagName === node.tagName && nameOf(one) === name;
    return name ? [...root.querySelectorAll('*')].filter(alike)[former.filter(alike).indexOf(node)] : null;
  };
}

const topOf = (node: Element) => node.getBoundingClientRect().top;

/** Where one begins to read: tabs may stay at the top. */
export const readingLine = (scroller: Element) =>
  topOf(scroller) + Number.parseFloat(getComputedStyle(scroller).scrollPaddingTop);

export class InSight {
  private pressed: Element | null = null;
  private pointer = 0;

  constructor(private readonly scroller: HTMLElement) {
    const press = ({ target, clientY }: MouseEvent) => {
      this.pressed = (target as Element).closest(`:is(${FOCUSABLE}, canvas):not(.sheet)`);
      this.pointer = clientY;
      // By then it has done its work, and so have redraws that waited for its end.
      setTimeout(() => {
        this.pressed = null;
      });
    };
    scroller.addEventListener('click', press, { capture: true });
  }

  /** Draws the panel anew, and shows what the press that asked for it has unfolded. */
  keep(draw: () => void): void {
    const { pressed, scroller } = this;
    if (!pressed?.isConnected) {
      draw();
      return;
    }
    const again = finder(scroller);
    const before = [pressed, ...beside(pressed, scroller, 'previousElementSibling')];
    const tops = before.map(topOf);
    const after = beside(pressed, scroller, 'nextElementSibling');
    draw();
    const at = before.findIndex(again);
    const here = at < 0 ? null : again(before[at])!;
    this.pressed = at === 0 ? here : null;
    // It stays under the pointer when something above it folds up.
    if (here) scroller.scrollTop += topOf(here) - tops[at];
    // A choice among several unfolds nothing.
    if (this.pressed?.ariaPressed) return;
    const first = this.pressed ?? (here ? beside(here, scroller, 'nextElementSibling')[0] : scroller.firstElementChild);
    const follows = (node: Element) => {
      const found = again(node);
      return !!found && (!here || !!(here.compareDocumentPosition(found) & Node.DOCUMENT_POSITION_FOLLOWING));
    };
    const next = after.find(follows);
    if (first) this.show(first, next && again(next));
  }

  /** Shows what stands from one element on up to another, or up to the end. Where there is no room for all, its beginning counts. */
  private show(first: Element, next?: Element | null): void {
    const { scroller } = this;
    const line = readingLine(scroller);
    const end = scroller.getBoundingClientRect().bottom;
    // Of a picture, like the map, the pressed place is enough, and half of the room is for what it has unfolded.
    const isPicture = first === this.pressed && first.matches('canvas');
    const half = first.getBoundingClientRect().bottom - (end - line) / 2;
    const top = isPicture ? Math.max(this.pointer - AROUND, half) : topOf(first);
    const bottom = next ? topOf(next) : topOf(scroller) - scroller.scrollTop + scroller.scrollHeight;
    scroller.scrollTop += Math.min(top - line, Math.max(0, bottom - end));
  }
}
