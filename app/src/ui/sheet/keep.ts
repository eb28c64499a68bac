// A redraw replaces elements that the player may be using. This keeps what they would lose: scroll position, focus, a text
// half written; and it waits for the end of a press that is under way.

export const FOCUSABLE = 'button, input, textarea, select, summary, a[href], [tabindex]';
const isField = (node: Element | null): node is HTMLInputElement | HTMLTextAreaElement =>
  node instanceof HTMLTextAreaElement || (node instanceof HTMLInputElement && /^(text|number)$/.test(node.type));

export const nameOf = (node: Element) => node.ariaLabel || node.textContent || '';

/** How to find the focused element again: its id, else its place among its like, where the same name counts more. */
function findAgain(root: HTMLElement): (() => HTMLElement | null) | null {
  const node = document.activeElement;
  if (!(node instanceof HTMLElement) || node === root || !root.contains(node)) return null;
  if (node.id) return () => document.getElementById(node.id);
  const place = [...root.querySelectorAll(FOCUSABLE)].indexOf(node);
  const name = nameOf(node);
  return () => {
    const all = [...root.querySelectorAll<HTMLElement>(FOCUSABLE)];
    return all[place] && nameOf(all[place]) === name ? all[place] : (all.find((n) => nameOf(n) === name) ?? all[place]);
  };
}

const drafts = (root: HTMLElement) =>
  [...root.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>('input[id], textarea[id]')]
    .filter((field) => isField(field) && field.value !== field.defaultValue)
    .map((field) => ({ id: field.id, value: field.value }));

/** Draws `root` anew (its `scroller` scrolls) and puts the player back where they were. */
export function keepingPlace(root: HTMLElement, scroller: HTMLElement, draw: () => void): void {
  const scroll = scroller.scrollTop;
  const again = findAgain(root);
  const active = document.activeElement;
  // Number fields have none.
  const selection =
    isField(active) && active.selectionStart !== null ? ([active.selectionStart, active.selectionEnd] as const) : null;
  const written = drafts(root);
  draw();
  for (const { id, value } of written) {
    const field = document.getElementById(id);
    if (!isField(field)) continue;
    field.value = value;
    field.dispatchEvent(new Event('input'));
  }
  scroller.scrollTop = scroll;
  const target = again?.();
  if (!target) return;
  target.focus({ preventScroll: true });
  if (selection && isField(target)) target.setSelectionRange(...selection);
}

/** Holds back redraws of an element while the player presses something in it. */
export class PressGuard {
  private held = false;
  private waiting: (() => void) | null = null;

  constructor(root: HTMLElement) {
    const hold = () => {
      this.held = true;
    };
    root.addEventListener('pointerdown', hold, { capture: true });
    // A word that is being composed would be lost with its field.
    root.addEventListener('compositionstart', hold, { capture: true });
    root.addEventListener('keydown', (event) => event.key === ' ' && !isField(event.target as Element) && hold(), {
      capture: true,
    });
    // The click that a release brings still finds its button: what waits comes after it.
    const release = () => {
      this.held = false;
      if (this.waiting) setTimeout(() => this.held || this.flush());
    };
    for (const type of ['pointerup', 'pointercancel', 'compositionend', 'keyup', 'blur'])
      addEventListener(type, release, { capture: type !== 'blur' });
  }

  run(redraw: () => void): void {
    if (this.held) this.waiting = redraw;
    else redraw();
  }

  private flush(): void {
    const redraw = this.waiting;
    this.waiting = null;
    redraw?.();
  }
}
