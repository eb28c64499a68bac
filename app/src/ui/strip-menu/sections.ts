// The game's sections as its menus list them: sign, name, whether it is there, and how it opens. What the rail shows has a button of its
// own; everything else is under "More".
import { CONFIG } from '../../core/config';
import { byId } from '../kit/dom';
import { t } from '../kit/game';
import { mini } from '../kit/state';
import { openWhatsNew } from '../panels/news/panel';
import { radio } from '../radio/control';
import { addedPanel, addedPanels, panelTitle } from '../sheet/added-panels';
import { panels } from '../sheet/panel';
import { closeSheet, openFull, openPanel } from '../sheet/sheet';

export const MORE = 'more';
const SIGNS = new Map([
  ['robot', '🤖'],
  ['train', '🚃'],
  ['map', '🗺️'],
  ['album', '📖'],
  ['journal', '📜'],
  ['settings', '⚙️'],
  ['radio', '📻'],
  ['whatsnew', '✨'],
  [MORE, '☰'],
]);
const NAMES = new Map([
  ['radio', 'm1.radio'],
  ['whatsnew', 'ui10.whatsNew'],
  [MORE, 'm1.more'],
]);

export function sign(id: string): string {
  return SIGNS.get(id) ?? addedPanel(id)?.icon ?? '•';
}

export function title(id: string): string {
  const panel = addedPanel(id);
  return panel ? panelTitle(panel, id) : t(NAMES.get(id) ?? `nav.${id}`);
}

const available = (id: string) => id === MORE || (id === 'radio' ? !!radio() : panels.has(id) || !!addedPanel(id));

/** The rail's sections, if it has the room for all of them. */
export const mainSections = () => CONFIG.STRIP_MENU.main.filter(available);

/** What "More" lists: in the strip all that isn't on the rail, in the window what the menu below has no room for. */
export function moreSections(onRail: readonly string[], offMenu: readonly string[]): string[] {
  const rest = mini ? [...mainSections(), 'album', ...addedPanels()].filter((id) => !onRail.includes(id)) : offMenu;
  return [...new Set([...rest, 'radio', 'settings', 'whatsnew'])].filter(available);
}

function openRadio(): void {
  const plaque = byId('radioMini');
  const button = plaque?.classList.contains('hidden') ? null : plaque?.querySelector<HTMLElement>('.rm-st');
  if (mini && button?.offsetWidth) button.click();
  else openPanel('settings', 'radio');
}

export function openSection(id: string): void {
  if (id === 'radio') openRadio();
  else if (id === 'whatsnew') {
    closeSheet(true);
    openWhatsNew(true);
  } else openFull(id);
}
