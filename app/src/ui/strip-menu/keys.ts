// The menu's keys: Escape leaves what it has on screen, and "−" and "=" move the strip's camera.
import { byId, composing } from '../kit/dom';
import { game, inCut } from '../kit/game';
import { mini, wideOn } from '../kit/state';
import { closeGrid, gridOpen } from './grid';
import { tourEnd, tourShows } from './tour/tour';

const ZOOM = new Map([
  ['=', 1],
  ['+', 1],
  ['-', -1],
  ['_', -1],
]);
const FIELDS = 'input, textarea, select, [contenteditable]:not([contenteditable="false"])';

/** Only for what the player sees: a tour that waits leaves the key to what it waits for. */
function onEscape(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || composing(event) || !(gridOpen() || tourShows())) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  if (gridOpen()) closeGrid();
  else tourEnd();
}

function onZoom(event: KeyboardEvent): void {
  const step = ZOOM.get(event.key);
  if (!step || event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey) return;
  if ((event.target as Element).closest?.(FIELDS)) return;
  if (!(mini && wideOn) || inCut() || game().isNight()) return;
  event.preventDefault();
  game().camStep(step);
}

export function bindKeys(): void {
  addEventListener('keydown', onEscape, true);
  addEventListener('keydown', onZoom);
}

/** Opens "More" at whichever button has it, as a press on that would. */
export const more = () => (byId('m1More') ?? byId('m1MoreN'))?.click();
