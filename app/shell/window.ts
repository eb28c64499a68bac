// The one window of the game: the strip along the bottom of the screen, or the portrait window. It keeps its places,
// stays above others as a strip, and lets the page go nowhere else.
import { join } from 'node:path';
import type { Bounds, WindowMode } from '../src/core/bridge';
import { areaOf, defaultBounds, lowerEdge, MIN_SIZE, same, snappedTop, visible, wantedBounds } from './bounds';
import { cfg, opacityOf, saveCfg } from './config';
import { type Display, type HostWindow, host } from './host';
import { isPage, PAGE_URL } from './page-files';

const { BrowserWindow, screen, shell } = host;
export const TITLE = 'Quenmoor';
const REVIVE_PAUSE_MS = 30_000;
/** A window that has moved and stays there for so long was moved by the player, not by a screen on its way to another size. */
const SETTLED_MS = 1000;
export const iconPath = join(__dirname, 'icon.png');

let win: HostWindow | null = null;
/** Where the window is headed while it leaves full screen: what it reports on the way is not worth remembering. */
let leaving: Bounds | null = null;
/** The window is being put somewhere: what it reports in between is nobody's wish. */
let placing = false;
let settling: ReturnType<typeof setTimeout> | undefined;
let changed = () => {};

/** The window while it exists. */
export const live = () => (win && !win.isDestroyed() ? win : null);

/** Names who follows the window's settings: the tray, whose ticks show them. */
export function whenChanged(listener: () => void): void {
  changed = listener;
}

const free = (display: Display) => areaOf(display, process.platform);
const areaUnder = (b: Bounds) => free(screen.getDisplayMatching(b));
const inSight = (b: Bounds | null) => visible(b, screen.getAllDisplays().map(free));

const boundsFor = (mode: WindowMode): Bounds => {
  const kept = cfg[mode];
  if (mode === 'mini' && kept && cfg.along) return lowerEdge(areaUnder(kept), kept.height);
  return kept && inSight(kept) ? kept : defaultBounds(mode, free(screen.getPrimaryDisplay()));
};

/** Neither full screen nor maximised, it has a place of its own. */
const hasOwnPlace = (w: HostWindow) => !leaving && !w.isFullScreen() && !w.isMinimized() && !w.isMaximized();

function rememberBounds(): void {
  clearTimeout(settling);
  const w = live();
  if (!w || placing || !hasOwnPlace(w)) return;
  const b = w.getBounds();
  cfg[cfg.mode] = b;
  if (cfg.mode === 'mini') cfg.along = same(b, lowerEdge(areaUnder(b), b.height));
  saveCfg();
}

/** Moves the window. Onto a monitor with another scaling, Windows scales the size once too often: then it is said again. */
function put(w: HostWindow, bounds: Bounds): void {
  placing = true;
  w.setBounds(bounds);
  const { width, height } = w.getBounds();
  if (width !== bounds.width || height !== bounds.height) w.setBounds(bounds);
  placing = false;
}

function place(w: HostWindow, bounds: Bounds): void {
  put(w, bounds);
  snapStrip();
  rememberBounds();
}

/** The strip keeps to the edge that it lay along, and no window stays where no screen is any more. */
function followScreens(): void {
  const w = live();
  if (!w || !hasOwnPlace(w)) return;
  clearTimeout(settling);
  const now = w.getBounds();
  if (inSight(now) && !(cfg.mode === 'mini' && cfg.along)) return;
  cfg[cfg.mode] = now;
  const wanted = boundsFor(cfg.mode);
  if (!same(now, wanted)) place(w, wanted);
}

export function applyMode(mode: unknown, notifyPage: boolean): void {
  rememberBounds();
  enterMode(mode, notifyPage);
}

function enterMode(mode: unknown, notifyPage: boolean): void {
  const w = live();
  if (!w) return;
  cfg.mode = mode === 'mini' ? 'mini' : 'full';
  const bounds = boundsFor(cfg.mode);
  if (w.isFullScreen()) {
    // Systems leave full screen in their own time, and put the old place back when they are done.
    if (!leaving) {
      w.once('leave-full-screen', () => {
        const target = leaving;
        leaving = null;
        const w = live();
        if (target && w) place(w, target);
      });
    }
    leaving = bounds;
    w.setFullScreen(false);
  } else if (w.isMaximized()) w.unmaximize();
  w.setMinimumSize(MIN_SIZE[cfg.mode].width, MIN_SIZE[cfg.mode].height);
  place(w, bounds);
  showManner(w);
  w.setSkipTaskbar(false);
  saveCfg();
  if (notifyPage) w.webContents.send('mode', cfg.mode);
  changed();
}

/** On top and see-through are manners of the strip alone. */
function showManner(w: HostWindow): void {
  const strip = cfg.mode === 'mini';
  w.setAlwaysOnTop(strip && !!cfg.onTop, 'floating');
  w.setOpacity(strip ? opacityOf(cfg.opacity) : 1);
}

export function resetStrip(): void {
  cfg.mini = null;
  enterMode('mini', true);
}

function snapStrip(): void {
  const w = live();
  if (!w || leaving || cfg.mode !== 'mini') return;
  const b = w.getBounds();
  const y = snappedTop(b, areaUnder(b));
  if (y !== null) put(w, { ...b, y });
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
  if (w && bounds && !w.isFullScreen() && !w.isMaximized()) place(w, bounds);
}

/** Brings the window to the front, from wherever it is. */
export function showWindow(): void {
  const w = live();
  if (w?.isMinimized()) w.restore();
  w?.show();
  followScreens();
  w?.focus();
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
  const moved = () => {
    if (placing) return;
    snapStrip();
    clearTimeout(settling);
    settling = setTimeout(rememberBounds, SETTLED_MS);
  };
  w.on('minimize', tellVisible);
  w.on('restore', tellVisible);
  w.on('hide', tellVisible);
  w.on('show', tellVisible);
  // Out of full screen or back from the taskbar, Windows may say no more than this.
  w.on('enter-full-screen', tellVisible);
  w.on('leave-full-screen', tellVisible);
  w.on('focus', tellVisible);
  w.on('restore', followScreens);
  w.on('move', moved);
  w.on('resize', moved);
  w.on('close', rememberBounds);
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
  screen.on('display-added', followScreens);
  screen.on('display-removed', followScreens);
  screen.on('display-metrics-changed', followScreens);
}

/** Opens the window; a start at login must not take the focus from whatever the player does. */
export function create(quietly: boolean): void {
  // macOS gives copy, paste and quit their keys through this menu only.
  const mac = process.platform === 'darwin';
  host.Menu.setApplicationMenu(mac ? host.Menu.buildFromTemplate([{ role: 'appMenu' }, { role: 'editMenu' }]) : null);
  const w = new BrowserWindow({
    ...boundsFor(cfg.mode),
    minWidth: 270,
    minHeight: 120,
    show: false,
    title: TITLE,
    backgroundColor: '#111113',
    icon: iconPath,
    frame: false,
    resizable: true,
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
  // Where it is created counts for nothing until it has been put into its place.
  placing = true;
  followWindow(w);
  guardPage(w);
  revivePage(w);
  bindKeys(w);
  w.once('ready-to-show', () => {
    if (quietly) w.showInactive();
    else w.show();
    enterMode(cfg.mode, false);
  });
  w.webContents.on('did-finish-load', () => {
    setTimeout(() => live()?.webContents.send('mode', cfg.mode), 600);
  });
  w.loadURL(PAGE_URL).catch(() => {});
}
