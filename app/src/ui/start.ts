// Builds the interface once, when the game has loaded: elements, colours, and what presses and keys mean outside the scene.
import { CONFIG } from '../core/config';
import { debugAsked } from '../core/debug-switch';
import { buildDebug } from './debug';
import { sceneTap } from './dialogue/scene';
import { startFocusTimer } from './focus';
import { frame } from './frame';
import { byId, composing, sfx } from './kit/dom';
import { game, leftText } from './kit/game';
import { mini, noteInput, sheet } from './kit/state';
import { layout } from './layout';
import { bindSkip } from './page/cut';
import { bindFocusTip } from './page/focus-tip';
import { bindHint } from './page/hint';
import { applyLang } from './page/language';
import { buildPage } from './page/page';
import { watchHeights } from './page/topbar';
import { expose, part, UI } from './registry';
import { placeButtons, stripPanelsBuild } from './sheet/added-panels';
import { bindSheet, closeSheet, openPanel } from './sheet/sheet';
import { bindStripMenu } from './strip-menu';
import './page/page.css';

function applyPalette(): void {
  const { bg, panel, accentA, accentB, text, dim, good, bad } = CONFIG.UI;
  const colors = { bg, panel, a: accentA, b: accentB, text, dim, good, bad };
  for (const [name, color] of Object.entries(colors)) document.documentElement.style.setProperty(`--${name}`, color);
}

/** A click that belongs to the button alone. */
function onClick(id: string, action: () => void): void {
  byId(id)?.addEventListener('click', (event) => {
    event.stopPropagation();
    action();
  });
}

function toggleTip(): void {
  sfx('ui');
  if (sheet === 'robot') {
    closeSheet();
    return;
  }
  closeSheet(true);
  openPanel('robot', 'tip');
}

function bindButtons(): void {
  onClick('arrowL', () => game().swipe(-1));
  onClick('arrowR', () => game().swipe(1));
  onClick('btnSettings', () => openPanel('settings'));
  onClick('btnTip', toggleTip);
  for (const [id, on] of [
    ['btnMini', true],
    ['btnFull', false],
  ] as const)
    onClick(id, () => {
      sfx('ui');
      UI.setMini?.(on);
    });
  onClick('dialog', sceneTap);
  onClick('tAct', () => openPanel('journal'));
}

/** What Escape leaves first. A card that holds the game is closed by the scene's own keys. */
function leaveSomething(): boolean {
  if (UI.paused?.()) return false;
  const { cam, camZoom, carMode, setCarMode } = game();
  if (sheet) closeSheet();
  else if (mini && UI.ftOn) UI.ftClose?.();
  else if (mini && cam().zoom > 1) camZoom(1);
  else if (carMode()) setCarMode(false);
  else return false;
  return true;
}

function onKey(event: KeyboardEvent): void {
  if (event.defaultPrevented || composing(event)) return;
  if (UI.calibrating?.() && (event.key === ' ' || event.key === 'Enter')) {
    event.preventDefault();
    event.stopImmediatePropagation();
    if (!event.repeat) UI.calibTap?.();
  } else if (event.key === 'Escape' && !event.repeat && leaveSomething()) event.preventDefault();
}

export function init(): void {
  applyPalette();
  buildPage();
  bindFocusTip();
  bindButtons();
  bindHint();
  bindSheet();
  watchHeights();
  bindSkip();
  placeButtons();
  stripPanelsBuild();
  for (const type of ['pointerdown', 'keydown']) addEventListener(type, noteInput, { capture: true, passive: true });
  addEventListener('resize', layout);
  addEventListener('keydown', onKey);
  layout();
  applyLang();
  if (debugAsked()) buildDebug();
  part.stripInit?.();
  part.ftInit?.();
  part.deskInit?.();
  part.popupsInit?.();
  bindStripMenu();
  startFocusTimer();
}

expose({ init, layout, frame, leftText });
