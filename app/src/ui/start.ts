// Builds the interface once, when the game has loaded: elements, colours, and what presses and keys mean outside the scene. Each step
// fails for itself.
import { CONFIG } from '../core/config';
import { debugAsked } from '../core/debug-switch';
import { ftClose, ftInit, syncPause } from './cards/first-time';
import { followShellMode } from './chrome/shell-mode';
import { buildDebug } from './debug';
import { sceneTap } from './dialogue/scene';
import { startFocusTimer } from './focus';
import { byId, composing, onClick, sfx } from './kit/dom';
import { game } from './kit/game';
import { ftOn, mini, noteInput, sheet } from './kit/state';
import { step } from './kit/steps';
import { layout } from './layout';
import { bindSkip } from './page/cut';
import { bindFocusTip } from './page/focus-tip';
import { bindHint } from './page/hint';
import { applyLang } from './page/language';
import { buildStripMenu, placeButtons } from './page/navigation';
import { buildPage } from './page/page';
import { watchHeights } from './page/topbar';
import { calibrating, calibTap } from './panels/settings/calibration';
import { addLanguageButtons } from './popups/language';
import { bindMenus } from './popups/menu';
import { bindTyphoonCard } from './popups/typhoon-card';
import { bindSheet, closeSheet, openPanel } from './sheet/sheet';
import { bindStrip } from './strip/controls';
import { fullFrom, setMini } from './strip/mode';
import { bindStripMenu } from './strip-menu';

function applyPalette(): void {
  const { bg, panel, accentA, accentB, text, dim, good, bad } = CONFIG.UI;
  const colors = { bg, panel, a: accentA, b: accentB, text, dim, good, bad };
  for (const [name, color] of Object.entries(colors)) document.documentElement.style.setProperty(`--${name}`, color);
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
      setMini(on);
    });
  onClick('dialog', sceneTap);
  onClick('tAct', () => openPanel('journal'));
}

/** What Escape leaves first. A card that holds the game is closed by the scene's own keys. */
function leaveSomething(): boolean {
  if (syncPause()) return false;
  const { cam, camZoom, carMode, setCarMode } = game();
  if (sheet) closeSheet();
  else if (mini && ftOn) ftClose();
  else if (mini && cam().zoom > 1) camZoom(1);
  else if (carMode()) setCarMode(false);
  else return false;
  return true;
}

function onKey(event: KeyboardEvent): void {
  if (event.defaultPrevented || composing(event)) return;
  if (calibrating() && (event.key === ' ' || event.key === 'Enter')) {
    event.preventDefault();
    event.stopImmediatePropagation();
    if (!event.repeat) calibTap();
  } else if (event.key === 'Escape' && !event.repeat && leaveSomething()) event.preventDefault();
}

/** What the sheet's full-size button leads to: the same panel in the full window. */
function bindSheetFull(): void {
  byId('sheetFull')!.addEventListener('click', () => {
    sfx('ui');
    fullFrom();
  });
}

function bindInput(): void {
  for (const type of ['pointerdown', 'keydown']) addEventListener(type, noteInput, { capture: true, passive: true });
  addEventListener('resize', layout);
  addEventListener('keydown', onKey);
}

/** The order matters where several listen to the same key: whoever is bound first takes it first. */
export function init(): void {
  step('colours', applyPalette);
  step('elements', buildPage);
  step('tooltips', bindFocusTip);
  step('buttons', bindButtons);
  step('hint', bindHint);
  step('sheet', bindSheet);
  step('full size', bindSheetFull);
  step('heights', watchHeights);
  step('skip', bindSkip);
  step('navigation', placeButtons);
  step('menu of the strip', buildStripMenu);
  step('input', bindInput);
  step('layout', layout);
  step('language', applyLang);
  if (debugAsked()) step('debug', buildDebug);
  step('strip', bindStrip);
  step('first-time card', ftInit);
  step('mode of the window', followShellMode);
  step('small menus', bindMenus);
  step('language buttons', addLanguageButtons);
  step('typhoon', bindTyphoonCard);
  step('menu', bindStripMenu);
  step('focus timer', startFocusTimer);
}
