// The interface's heartbeat. Every frame runs what must move with the scene; ten times a second the game is asked for everything
// that shows, and only what has changed is written.
import { CONFIG } from '../core/config';
import { QM } from '../core/qm';
import { updateDebug } from './debug';
import { sceneTick } from './dialogue/scene';
import { changed } from './kit/changes';
import { byId, el } from './kit/dom';
import { game } from './kit/game';
import { dlg, mcard, mini, sheet, wideOn } from './kit/state';
import { messageTick } from './messages/messages';
import { updateActions, updateBanner } from './page/actions';
import { updateHint } from './page/hint';
import { followLang } from './page/language';
import { updateActivity, updateTip, updateTop } from './page/topbar';
import { part } from './registry';
import { syncReach } from './sheet/reach';
import { followGame } from './sheet/sheet';

const POLL_SEC = 0.1;
const COLOR_SEC = 0.25;
const FOLLOW_SEC = 2;
/** Around the scene when the renderer names no colour. */
const PAGE_COLOR = { morning: '#4a3550', day: '#3a5f86', evening: '#5a2f45', night: '#0f0c22' };

let pollIn = 0;
let colorIn = 0;
let followIn = FOLLOW_SEC;

function themeColor(): HTMLMetaElement {
  const there = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]');
  if (there) return there;
  const meta = el('meta', null, null, { name: 'theme-color' });
  document.head.append(meta);
  return meta;
}

function pageColor(): void {
  const view = game().R.view;
  if (!view?.phase) return;
  let color: string | undefined;
  try {
    color = QM.Render?.pageColor(view);
  } catch {
    // The phase tells it as well.
  }
  color ||= PAGE_COLOR[view.scene === 'night' ? 'night' : view.phase] ?? CONFIG.UI.bg;
  if (!changed('page', color)) return;
  document.documentElement.style.setProperty('--page', color);
  themeColor().content = color;
}

const flags = new Map<string, boolean>();
/** Sets a class only when it changes, and says so: reading it back from the page each time costs more than the comparison. */
function flag(node: Element | null, cls: string, on: boolean): boolean {
  const key = `${node?.id}.${cls}`;
  if (flags.get(key) === on) return false;
  flags.set(key, on);
  node?.classList.toggle(cls, on);
  return true;
}

function modes(): void {
  const { canGo, isNight, carMode } = game();
  const car = carMode();
  flag(byId('arrowL'), 'off', !canGo(-1));
  flag(byId('arrowR'), 'off', !canGo(1));
  flag(byId('ui'), 'night', isNight());
  const train = byId('nav-train');
  if (flag(train, 'in-cars', car && !sheet) && train) train.ariaPressed = String(car && !sheet);
  flag(document.body, 'car-on', car && !sheet && !dlg);
  syncReach();
}

function pendingCards(): void {
  const { state, isNight } = game();
  const waiting = !!state?.pending.length;
  if (!sheet && !dlg && waiting && !isNight()) part.pendingTick?.(state!);
  else if (mcard && (!waiting || dlg || (sheet && sheet !== 'pending'))) part.miniCardHide?.();
}

function poll(): void {
  const { state } = game();
  if (!state) return;
  followLang();
  updateTop(state);
  updateActivity(state);
  updateTip(state);
  updateHint();
  updateActions();
  modes();
  updateBanner();
  part.updateGlance?.(state);
  part.weatherCard?.(state);
  part.radioSync?.(state);
  if (mini) {
    if (!wideOn) part.miniCrop?.();
    part.stripSync?.();
    part.stripHint?.(state);
    messageTick();
  }
  part.makerNote?.(state);
  part.autostartAsk?.(state);
  pendingCards();
  followIn -= POLL_SEC;
  if (followIn <= 0) {
    followIn = FOLLOW_SEC;
    followGame();
  }
  updateDebug();
}

export function frame(dt: number): void {
  part.photoStep?.();
  part.cutSync?.();
  part.ftTick?.(dt);
  part.sideTick?.(dt);
  part.whatsNewTick?.();
  part.stripMenuFrame?.(dt);
  part.focusFrame?.(dt);
  colorIn -= dt;
  if (colorIn <= 0) {
    colorIn = COLOR_SEC;
    pageColor();
  }
  if (dlg) sceneTick(dt);
  pollIn -= dt;
  if (pollIn > 0) return;
  pollIn = POLL_SEC;
  poll();
}
