// Strip or full window: the switch between the two, the agreement with the desktop shell on which it is, and ways from one to the
// other. The page starts as the full window; under the shell it follows the shell's mode.
import { QM } from '../../core/qm';
import { ftSendBack, ftWaitAtLeast } from '../cards/first-time';
import { sideHide } from '../cards/side-card';
import { miniCardHide } from '../cards/strip-card';
import { buildWindowBar, labelWindowBar } from '../chrome/window-bar';
import { closeScene } from '../dialogue/scene';
import { forgetAll } from '../kit/changes';
import { desk, deskCall } from '../kit/desk';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { mini, setStripMode, sheet, wideOn } from '../kit/state';
import { clearMessages } from '../messages/messages';
import { expose, provide, UI } from '../registry';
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
  if (game().isNight()) guarded('[night] abort', () => QM.Night?.abort?.());
}

function switchRenderer(on: boolean): void {
  const renderer = QM.Render;
  const done = !!renderer && guarded('[render] setMode', () => renderer.setMode(on ? 'wide' : 'tall'));
  setStripMode(on, on && done);
}

function emptyToasts(): void {
  clearMessages();
  const box = byId('toasts');
  if (!box) return;
  box.style.top = '';
  box.replaceChildren();
  messagesHome();
}

function leaveStrip(): void {
  byId('btnFull')?.classList.remove('badge');
  byId('app')?.classList.remove('letterbox');
  Object.assign(byId('game')!.style, { left: '', top: '', width: '', height: '' });
  if (QM.Render) {
    QM.Render.band = null;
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
  UI.layout?.();
}

/** Agrees with the shell on the mode. A plain browser stays in the full layout until the player asks for the strip. */
function deskInit(): void {
  const shell = desk();
  document.body.classList.toggle('desk', !!shell);
  if (!shell) return;
  buildWindowBar();
  deskCall('onMode', (mode) => setMini(mode === 'mini', true));
  const { onTop, opacity, mini: saved } = game().state?.settings ?? {};
  if (onTop !== undefined && onTop !== null) deskCall('setOnTop', onTop);
  if (opacity) deskCall('setOpacity', opacity);
  const mode = deskCall('getMode');
  if (mode === 'mini' || mode === 'full') setMini(mode === 'mini', true);
  else if (saved) setMini(true);
}

/** Opens a panel where the player is, or closes it again. */
function openFull(panel: string): void {
  if (panel === 'train' && game().carMode()) game().setCarMode(false);
  if (sheet === panel) {
    closeSheet();
    return;
  }
  if (sheet && sheet !== 'pending') closeSheet(true);
  openPanel(panel);
}

/** From the strip's side panel to the same panel in the full window. */
function fullFrom(): void {
  if (!mini) return;
  const panel = sheet === 'pending' ? null : sheet;
  closeSheet(true);
  setMini(false);
  if (panel) setTimeout(() => !mini && !sheet && openPanel(panel), PANEL_AFTER_MS);
}

/** The player plays the night that waits. */
function nightPlay(): void {
  setMini(false);
  setTimeout(() => !mini && !game().isNight() && game().act('meet'), NIGHT_AFTER_MS);
}

provide({ deskInit });
expose({
  setMini,
  isMini: () => mini,
  isWide: () => mini && wideOn,
  openFull,
  fullFrom,
  nightPlay,
  miniBadge() {
    for (const id of ['btnFull', 'nav-journal']) byId(id)?.classList.add('badge');
  },
  yokaiArrived: () => mini,
});
