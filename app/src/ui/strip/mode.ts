// Strip or full window: the switch between the two, and ways from one to the other. The page starts as the full window; under the desktop
// shell it follows the shell's mode (chrome/shell-mode.ts).
import { QM } from '../../core/qm';
import { ftSendBack, ftWaitAtLeast } from '../cards/first-time';
import { sideHide } from '../cards/side-card';
import { miniCardHide } from '../cards/strip-card';
import { labelWindowBar } from '../chrome/labels';
import { closeScene } from '../dialogue/scene';
import { forgetAll } from '../kit/changes';
import { deskCall } from '../kit/desk';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { mini, setStripMode, sheet } from '../kit/state';
import { layout } from '../layout';
import { forgetNotices } from '../messages/toasts';
import { closeSheet, openPanel } from '../sheet/sheet';
import { forgetCrop } from './crop';
import { messagesHome, redrawStrip } from './layout';

/** The full window settles before anything opens in it. */
const NIGHT_AFTER_MS = 80;
const PANEL_AFTER_MS = 90;

function guarded(tag: string, work: () => void): boolean {
  try {
    work();
    return true;
  } catch (error) {
    console.warn(tag, error);
    return false;
  }
}

/** The rhythm night needs the full window: without it the robot meets the yokai by himself. */
function endRhythmNight(): void {
  if (game().isNight()) guarded('[night] abort', () => QM.Night?.abort());
}

function switchRenderer(on: boolean): void {
  const renderer = QM.Render;
  const done = !!renderer && guarded('[render] setMode', () => renderer.setMode(on ? 'wide' : 'tall'));
  setStripMode(on, on && done);
}

function emptyToasts(): void {
  forgetNotices();
  const box = byId('toasts')!;
  box.style.top = '';
  messagesHome();
}

function leaveStrip(): void {
  byId('btnFull')!.classList.remove('badge');
  byId('app')!.classList.remove('letterbox');
  Object.assign(byId('game')!.style, { left: '', top: '', width: '', height: '' });
  if (QM.Render) {
    QM.Render.band = null;
    // The strip opens again without the cards that stand there now.
    QM.Render.wideCards = [];
    guarded('[render] resize', () => QM.Render!.resize());
  }
  miniCardHide();
  sideHide();
}

export function setMini(on: boolean, fromDesk = false): void {
  if (on === mini) return;
  if (on) endRhythmNight();
  setStripMode(on, false);
  if (on) {
    closeSheet(true);
    closeScene();
    ftSendBack();
  } else ftWaitAtLeast(1);
  const { classList } = document.body;
  classList.toggle('mini', on);
  // A panel that was open at the strip's side stays, as the full window's sheet.
  classList.remove('spanel-on');
  game().setSetting('mini', on);
  if (!fromDesk) deskCall('setMode', on ? 'mini' : 'full');
  labelWindowBar();
  switchRenderer(on);
  forgetCrop();
  redrawStrip();
  forgetAll();
  emptyToasts();
  classList.remove('strip-small', 'strip-mid', 'strip-low');
  if (!on) leaveStrip();
  layout();
  // The new size is painted before the game's next frame, and without the shade that lay behind a panel.
  if (game().state) game().view();
}

/** From the strip's side panel to the same panel in the full window. */
export function fullFrom(): void {
  if (!mini) return;
  const panel = sheet === 'pending' ? null : sheet;
  closeSheet(true);
  setMini(false);
  if (panel) setTimeout(() => !mini && !sheet && openPanel(panel), PANEL_AFTER_MS);
}

/** The player plays the night that waits. A panel would lie over it, also a card that opens in the meantime: that comes again afterwards. */
export function nightPlay(): void {
  closeSheet(true);
  setMini(false);
  setTimeout(() => {
    if (mini || game().isNight()) return;
    closeSheet(true);
    game().act('meet');
  }, NIGHT_AFTER_MS);
}
