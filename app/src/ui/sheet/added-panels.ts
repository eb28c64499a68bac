// Panels with a button of their own in the navigation bar and in the strip's menu: the game's sections, and what other modules add while
// it runs (navigation.ts in ui/page/ places the buttons).
import type { AddedPanel } from '../api';
import { t } from '../kit/game';

const NO_ICON = '•';

const added = new Map<string, AddedPanel>();
export const addedPanel = (id: string): AddedPanel | undefined => added.get(id);
/** Their ids, in the order in which they came. */
export const addedPanels = () => [...added.keys()];
export const keepPanel = (id: string, panel: AddedPanel) => void added.set(id, panel);

export const panelIcon = ({ icon }: AddedPanel) => icon || NO_ICON;

export function panelTitle(panel: AddedPanel, id: string): string {
  let title: string | undefined;
  try {
    title = typeof panel.title === 'function' ? panel.title() : panel.title;
  } catch {
    // Then the id has to do.
  }
  return title ? t(title) : id;
}

export function panelInfo(id: string): { icon: string; title: string } | null {
  const panel = added.get(id);
  return panel ? { icon: panelIcon(panel), title: panelTitle(panel, id) } : null;
}
