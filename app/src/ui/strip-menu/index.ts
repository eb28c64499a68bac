// The strip's menu, `QM.M1`: a rail of big buttons, "More" with everything else in strip and window, dots on what is new, and a short tour.
import { onNewGame } from '../../core/new-game';
import { btn, byId, sfx } from '../kit/dom';
import { game, t } from '../kit/game';
import { mayStay } from '../kit/may-show';
import { onRelabel } from '../kit/relabel';
import { mini } from '../kit/state';
import { closeSheet } from '../sheet/sheet';
import { forgetTold, introduceNew, noteOpened } from './badges';
import { fitMenu, labelMore, markMenu } from './bottom-menu';
import { bindGrid, closeGrid, gridOpen } from './grid';
import { bindKeys, more } from './keys';
import { buildRail, layRail, markRail, onRail } from './rail';
import { startTour, tourEnd, tourOn, tourTick } from './tour/tour';

const POLL_SEC = 0.25;
const LONGEST = 0.25;
/** The settings are out of sight by then. */
const TOUR_MS = 260;

let pollIn = 0;
let mode: boolean | undefined;

function poll(): void {
  noteOpened();
  if (mini) markRail();
  else markMenu();
  introduceNew(onRail());
  if (gridOpen() && !mayStay('menu')) closeGrid();
}

export function stripMenuFrame(dt: number): void {
  if (!game().state) return;
  const step = Math.max(0, Math.min(LONGEST, dt));
  if (mode !== mini) {
    mode = mini;
    closeGrid();
    pollIn = 0;
  }
  pollIn -= step;
  if (pollIn <= 0) {
    pollIn = POLL_SEC;
    poll();
  }
  tourTick(step);
}

/** A panel has come: the rail and the menu below have one more to show. */
function strip(box: HTMLElement): boolean {
  const built = buildRail(box);
  fitMenu();
  return built;
}

function settingsRow(box: HTMLElement): void {
  const button = btn(t('m1.tourBtn'), 'wide soft', () => {
    sfx('ui');
    closeSheet(true);
    setTimeout(startTour, TOUR_MS);
  });
  button.id = 'btnTour';
  box.append(button);
}

export const StripMenu = {
  strip,
  tick: stripMenuFrame,
  settingsRow,
  more,
  tour: startTour,
  tourEnd,
  get tourOn() {
    return tourOn();
  },
};

/** Sizes are measured when they change, not while they rest. */
export function bindStripMenu(): void {
  bindGrid();
  bindKeys();
  const watch = new ResizeObserver(() => {
    layRail();
    fitMenu();
  });
  for (const node of [byId('stripCtl'), byId('nav')]) if (node) watch.observe(node);
}

onRelabel(labelMore);
onNewGame(() => {
  forgetTold();
  tourEnd(true);
});
