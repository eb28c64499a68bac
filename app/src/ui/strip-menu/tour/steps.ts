// What the tour shows: a control and a sentence for each step. Only what can be seen takes part.
import type { TextKey } from '../../../text/api';
import { byId } from '../../kit/dom';

interface Step {
  target(): Element | null;
  text: TextKey;
}

const inside = (id: string, selector: string) => () => byId(id)?.querySelector(selector) ?? null;

export const rail = inside('stripPanels', '.m1rail');

const radio = () => (byId('radioMini')!.classList.contains('hidden') ? null : inside('radioMini', '.rm-st')());

const STRIP: Step[] = [
  { target: rail, text: 'm1.t.menu' },
  { target: () => byId('btnLangS'), text: 'm1.t.lang' },
  { target: radio, text: 'm1.t.radio' },
  { target: () => byId('btnFull'), text: 'm1.t.win' },
  { target: () => byId('m1More'), text: 'm1.t.set' },
];
const WINDOW: Step[] = [
  { target: () => byId('nav'), text: 'm1.t.menuW' },
  { target: () => byId('btnLang'), text: 'm1.t.lang' },
  // On the desktop the window's own bar has it.
  { target: () => [byId('btnMini'), byId('dbMode')].find(seen) ?? null, text: 'm1.t.mini' },
  { target: () => byId('btnSettings'), text: 'm1.t.setW' },
];

export function seen(node: Element | null): node is Element {
  if (!node) return false;
  const { width, height } = node.getBoundingClientRect();
  return width > 2 && height > 2 && getComputedStyle(node).visibility !== 'hidden';
}

export const stepsFor = (strip: boolean) => (strip ? STRIP : WINDOW).filter(({ target }) => seen(target()));
/** Where the tour begins: without the menu there is nothing to show round. */
export const menuSeen = (strip: boolean) => seen(strip ? rail() : byId('nav'));
