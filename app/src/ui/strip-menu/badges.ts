// What is new in the menus: the journal's own news, and every section that the player has never opened since the tour showed them round.
import { firstTime, ftMark, ftSeen } from '../cards/first-time';
import { byId } from '../kit/dom';
import { t } from '../kit/game';
import { mini, sheet } from '../kit/state';
import { addedPanel, addedPanels } from '../sheet/added-panels';
import { MORE, sign, title } from './sections';

const TOUR = 'm1_tour';
const opened = (id: string) => `m1_o_${id}`;
const hinted = (id: string) => `m1_p_${id}`;

export const tourDone = () => ftSeen(TOUR);

/** Whoever has been shown round knows all that there is so far. */
export function markTour(): void {
  for (const key of [TOUR, ...addedPanels().flatMap((id) => [opened(id), hinted(id)])]) ftMark(key);
}

export const neverOpened = (id: string) => tourDone() && !!addedPanel(id) && !ftSeen(opened(id));

/** `more` is what "More" lists at the moment. */
export function hasNews(id: string, more: readonly string[]): boolean {
  if (id === MORE) return more.some((other) => hasNews(other, []));
  if (addedPanel(id)) return neverOpened(id);
  return !!byId(`nav-${id}`)?.classList.contains('badge');
}

/** For the eye a dot, for the ear a word. */
export function markNews(button: HTMLElement, on: boolean): void {
  button.classList.toggle('m1new', on);
  const word = on ? t('ui6.new') : null;
  if (button.ariaDescription !== word) button.ariaDescription = word;
}

export function noteOpened(): void {
  if (sheet && addedPanel(sheet)) ftMark(opened(sheet));
}

const told = new Set<string>();
/** A section that came with a later version, or with the game's own course, is introduced once. */
export function introduceNew(onRail: readonly string[]): void {
  if (!tourDone()) return;
  for (const id of addedPanels()) {
    if (told.has(id) || ftSeen(opened(id)) || ftSeen(hinted(id))) continue;
    told.add(id);
    const where = !mini ? 'm1.newDW' : onRail.includes(id) ? 'm1.newD1' : 'm1.newD2';
    firstTime(hinted(id), null, {
      icon: sign(id),
      title: () => t('m1.newT', { name: title(id) }),
      text: () => t(where),
    });
  }
}

/** Of another game. */
export const forgetTold = () => told.clear();
