// The one window of the game: the strip along the bottom of the screen, or the portrait window. It stays above
// others as a strip, and lets the page go nowhere else. Where it stands is in placing.ts.
import { join } from 'node:path';
import { levelOnTop, wantedBounds } from './bounds';
import { cfg, opacityOf, saveCfg } from './config';
import { type HostWindow, host } from './host';
import { isPage, PAGE_URL } from './page-files';
import { bringIntoSight, firstPlace, moved, placeAsWished, rememberPlace, screensChanged, takePlace } from './placing';

const { BrowserWindow, screen, shell } = host;
export const TITLE = 'Quenmoor';
const REVIVE_PAUSE_MS = 30_000;
const READY_MS = 3000;
const SHUTDOWN_MS = 1000;
export const iconPath = join(__dirname, 'icon.png');

let win: HostWindow | null = null;
let opacity = 1;
let changed = () => {};

/** The window while it exists. */
export const live = () => (win && !win.isDestroyed() ? win : null);

/** Names who follows the window's settings: the tray, whose ticks show them. */
export function whenChanged(listener: () => void): void {
  changed = listener;
}

export function applyMode(mode: unknown, notifyPage: boolean): void {
  const w = live();
  if (w) rememberPlace(w);
  enterMode(mode, notifyPage);
}

function enterMode(mode: unknown, notifyPage: boolean): void {
  const w = live();
  if (!w) return;
  cfg.mode = mode === 'mini' ? 'mini' : 'full';
  takePlace(w);
  showManner(w);
  w.setSkipTaskbar(false);
  saveCfg();
  if (notifyPage) w.webContents.send('mode', cfg.mode);
  changed();
}

/** On top and see-through are manners of the strip alone. */
function showManner(w: HostWindow): void {
  const strip = cfg.mode === 'mini';
  // A taskbar hides on all monitors or on none, and the first always has one.
  w.setAlwaysOnTop(strip && !!cfg.onTop, levelOnTop(screen.getPrimaryDisplay(), process.platform));
  const wanted = strip ? opacityOf(cfg.opacity) : 1;
  // Once told any, even a full one, Windows draws the window more slowly for good.
  if (wanted !== opacity) w.setOpacity(wanted);
  opacity = wanted;
}

export function resetStrip(): void {
  cfg.mini = null;
  enterMode('mini', true);
}

export function setOnTop(value: unknown): void {
  cfg.onTop = !!value;
  settingChanged();
}

export function setOpacity(value: unknown): void {
  cfg.opacity = opacityOf(value);
  settingChanged();
}

function settingChanged(): void {
  saveCfg();
  const w = live();
  if (w) showManner(w);
  changed();
}

export function setBounds(wanted: unknown): void {
  const w = live();
  const bounds = wantedBounds(cfg.mode, wanted);
  if (w && bounds && !w.isFullScreen() && !w.isMaximized()) placeAsWished(w, bounds);
}

/** Brings the window to the front, from wherever it is. */
export function showWindow(): void {
  const w = live();
  if (!w) return;
  if (w.isMinimized()) w.restore();
  w.show();
  bringIntoSight(w);
  w.focus();
}

/** Web addresses open in the system's browser; any other address is dropped. */
function openOutside(address: string): void {
  if (/^https?:\/\//i.test(address)) shell.openExternal(address).catch(() => {});
}

function guardPage(w: HostWindow): void {
  const stay = (event: { preventDefault(): void }, address: string) => {
    if (isPage(address)) return;
    event.preventDefault();
    openOutside(address);
  };
  w.webContents.on('will-navigate', stay);
  w.webContents.on('will-redirect', stay);
  w.webContents.setWindowOpenHandler(({ url }) => {
    openOutside(url);
    return { action: 'deny' };
  });
}

function bindKeys(w: HostWindow): void {
  w.webContents.on('before-input-event', (event, input) => {
    if (input.type !== 'keyDown') return;
    if (input.key === 'F11' && cfg.mode === 'full') {
      w.setFullScreen(!w.isFullScreen());
      event.preventDefault();
    }
    if (input.key === 'F12' && input.control && input.shift) w.webContents.openDevTools({ mode: 'detach' });
  });
}

function followWindow(w: HostWindow): void {
  const tellVisible = () => {
    if (live()) w.webContents.send('qm-vis', w.isVisible() && !w.isMinimized());
  };
  w.on('minimize', tellVisible);
  w.on('restore', tellVisible);
  w.on('hide', tellVisible);
  w.on('show', tellVisible);
  // Out of full screen or back from the taskbar, Windows may say no more than this.
  w.on('enter-full-screen', tellVisible);
  w.on('leave-full-screen', tellVisible);
  w.on('focus', tellVisible);
  // Windows ends the program without closing the window. A page out of sight saves; another program may still stop the shutdown.
  w.on('query-session-end', () => {
    w.webContents.send('qm-vis', false);
    setTimeout(tellVisible, SHUTDOWN_MS);
  });
  // macOS gives a window back the level that it had before it was minimised.
  w.on('restore', () => showManner(w));
  w.on('restore', () => moved(w));
  w.on('move', () => moved(w));
  w.on('resize', () => moved(w));
  w.on('close', () => rememberPlace(w));
}

/** A page that died comes back with its last save. One that dies again at once is left, or it would never end. */
function revivePage(w: HostWindow): void {
  let revived = Number.NEGATIVE_INFINITY;
  w.webContents.on('render-process-gone', () => {
    if (!live() || performance.now() - revived < REVIVE_PAUSE_MS) return;
    revived = performance.now();
    w.loadURL(PAGE_URL).catch(() => {});
  });
}

/** Whoever docks a laptop changes its screens. */
export function watchScreens(): void {
  const follow = () => {
    const w = live();
    if (!w) return;
    screensChanged(w);
    showManner(w);
  };
  screen.on('display-added', follow);
  screen.on('display-removed', follow);
  screen.on('display-metrics-changed', follow);
}

/** Shows the window as soon as there is something to see. On Wayland, a hidden one may never hear that it is ready. */
function showWhenReady(w: HostWindow, show: () => void): void {
  let shown = false;
  const showOnce = () => {
    if (shown || !live()) return;
    shown = true;
    show();
  };
  w.once('ready-to-show', showOnce);
  w.webContents.on('did-finish-load', () => setTimeout(showOnce, READY_MS));
}

/** Opens the window; a start at login must not take the focus from whatever the player does. */
export function create(quietly: boolean, onShown: () => void): void {
  // macOS gives copy, paste and quit their keys through this menu only.
  const mac = process.platform === 'darwin';
  host.Menu.setApplicationMenu(mac ? host.Menu.buildFromTemplate([{ role: 'appMenu' }, { role: 'editMenu' }]) : null);
  const w = new BrowserWindow({
    ...firstPlace(),
    minWidth: 270,
    minHeight: 120,
    show: false,
    title: TITLE,
    backgroundColor: '#111113',
    icon: iconPath,
    frame: false,
    resizable: true,
    // The strip reaches into the corners of the screen.
    roundedCorners: mac,
    hasShadow: process.platform !== 'linux',
    webPreferences: {
      preload: join(__dirname, 'preload.cjs'),
      contextIsolation: true,
      sandbox: true,
      nodeIntegration: false,
      // Covered or unfocused, the station keeps its full frame rate.
      backgroundThrottling: false,
      spellcheck: false,
    },
  });
  win = w;
  followWindow(w);
  guardPage(w);
  revivePage(w);
  bindKeys(w);
  showWhenReady(w, () => {
    if (quietly) w.showInactive();
    else w.show();
    enterMode(cfg.mode, false);
    onShown();
  });
  w.webContents.on('did-finish-load', () => {
    setTimeout(() => live()?.webContents.send('mode', cfg.mode), 600);
  });
  w.loadURL(PAGE_URL).catch(() => {});
}
