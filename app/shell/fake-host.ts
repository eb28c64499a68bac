// A host without a screen, for the tests: it does what a window system does with one window, and remembers what the shell
// asked of it.
import { EventEmitter } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Bounds } from '../src/core/bridge';
import type { Display, Host, HostImage, HostMenu, HostWindow, MenuItem, PageContents, Sender } from './host';

type Listener = (event: object, ...args: unknown[]) => unknown;

class FakePage extends EventEmitter implements PageContents {
  readonly mainFrame = { url: '' };
  readonly told: [channel: string, value: unknown][] = [];
  openWindow = (_details: { url: string }): unknown => null;
  send(channel: string, value: unknown): void {
    this.told.push([channel, value]);
  }
  setWindowOpenHandler(handler: (details: { url: string }) => unknown): void {
    this.openWindow = handler;
  }
  openDevTools(): void {}
}

class FakeWindow extends EventEmitter implements HostWindow {
  readonly webContents = new FakePage();
  shown = false;
  focused = false;
  minimized = false;
  maximized = false;
  fullScreen = false;
  onTop = false;
  opacity = 1;
  /** It was told an opacity, be it the one it had: from then on Windows draws it more slowly. */
  layered = false;
  private levelBefore = false;
  /** So often the shell has asked for a place. */
  placed = 0;
  /** Rows that a window manager keeps free at the lower edge without saying so. */
  panel = 0;
  private bounds: Bounds;

  constructor(options: Electron.BrowserWindowConstructorOptions) {
    super();
    const { x = 0, y = 0, width = 0, height = 0 } = options;
    this.bounds = { x: 0, y: 0, width: 1, height: 1 };
    this.setBounds({ x, y, width, height });
    seen.window = this;
  }
  async loadURL(url: string): Promise<void> {
    this.webContents.mainFrame.url = url;
  }
  isDestroyed = () => false;
  isVisible = () => this.shown;
  isMinimized = () => this.minimized;
  isMaximized = () => this.maximized;
  isFullScreen = () => this.fullScreen;
  show(): void {
    this.shown = true;
    this.emit('show');
  }
  showInactive = () => this.show();
  focus(): void {
    this.focused = true;
    this.emit('focus');
  }
  minimize(): void {
    this.levelBefore = this.onTop;
    this.minimized = true;
    this.emit('minimize');
  }
  /** Comes back at the level that it left, whatever it was told meanwhile, as on macOS. */
  restore(): void {
    this.minimized = false;
    this.onTop = this.levelBefore;
    this.emit('restore');
  }
  /** As the player does it; the window's own place comes back afterwards. */
  maximize(): void {
    this.maximized = true;
    this.emit('resize');
  }
  unmaximize(): void {
    this.maximized = false;
    this.emit('resize');
  }
  /** A window that was full screen comes back from the taskbar without a word of being restored. */
  clickInTaskbar(): void {
    if (!this.fullScreen) this.restore();
    else {
      this.minimized = false;
      this.emit('enter-full-screen');
    }
  }
  close(): void {
    this.emit('close');
  }
  getBounds = () => ({ ...(this.fullScreen || this.maximized ? screenArea : this.bounds) });
  /** The size of a window that changes to a monitor with another scaling is scaled a second time, as on Windows. */
  setBounds(bounds: Bounds): void {
    this.placed++;
    // In the taskbar, it keeps the place to which it will come back.
    if (this.fullScreen || this.minimized) return;
    const { scaling } = monitorOf(bounds);
    const k = scaling / monitorOf(this.bounds).scaling;
    this.bounds = whole(
      { ...bounds, width: Math.round(bounds.width * k), height: Math.round(bounds.height * k) },
      scaling,
    );
    this.emit('resize');
    if (this.panel) setTimeout(() => this.bePutTo({ ...this.bounds, y: screenArea.height - this.panel - 200 }), 30);
  }
  /** By the player's hand or by the system. */
  bePutTo(bounds: Bounds): void {
    this.bounds = bounds;
    this.emit('move');
  }
  setMinimumSize(): void {}
  /** Full screen is left in the system's own time. */
  setFullScreen(on: boolean): void {
    if (on) {
      this.fullScreen = true;
      this.emit('enter-full-screen');
    } else
      setImmediate(() => {
        this.fullScreen = false;
        this.emit('resize');
        this.emit('leave-full-screen');
      });
  }
  setAlwaysOnTop(on: boolean): void {
    this.onTop = on;
  }
  setSkipTaskbar(): void {}
  setOpacity(opacity: number): void {
    this.opacity = opacity;
    this.layered = true;
  }
}

export const screenArea = { x: 0, y: 0, width: 1600, height: 900 };

interface Monitor extends Display {
  scaling: number;
}
export const monitor = (area: Bounds, scaling = 1): Monitor => ({ bounds: area, workArea: area, scaling });
/** Scaled windows cover whole pixels, and their size is told in whole units again; both are rounded outwards. */
function whole({ x, y, width, height }: Bounds, scaling: number): Bounds {
  const low = (edge: number) => Math.floor(Math.floor(edge * scaling) / scaling);
  const high = (edge: number) => Math.ceil(Math.ceil(edge * scaling) / scaling);
  return { x: low(x), y: low(y), width: high(x + width) - low(x), height: high(y + height) - low(y) };
}
const holds = ({ x, y, width, height }: Bounds, b: Bounds) =>
  b.x >= x && b.y >= y && b.x < x + width && b.y < y + height;
const monitorOf = (b: Bounds) => seen.monitors.find(({ bounds }) => holds(bounds, b)) ?? seen.monitors[0];
/** Other screens are there from now on. */
export function plugIn(...monitors: Monitor[]): void {
  seen.monitors = monitors;
  seen.screen.emit('display-metrics-changed');
}

/** What the shell has done so far. */
export const seen = {
  window: null as unknown as FakeWindow,
  menu: [] as MenuItem[],
  tray: new EventEmitter(),
  opened: [] as string[],
  monitors: [monitor(screenArea)],
  screen: new EventEmitter(),
  /** Notifications are kept by whoever made them, and by nobody else. */
  notes: [] as WeakRef<EventEmitter>[],
  quits: 0,
  login: false,
  /** The Task Manager has turned off what starts at login. */
  loginRefused: false,
  folder: mkdtempSync(join(tmpdir(), 'shell-')),
  app: new EventEmitter(),
  power: new EventEmitter(),
  /** The handlers of the page's messages, by channel. */
  heard: new Map<string, Listener>(),
  answered: new Map<string, Listener>(),
};

const image = { isEmpty: () => false, resize: () => image, toPNG: () => Buffer.of(1) } as unknown as HostImage;

export const fades = true;

/** What Electron looks for among the programs that start at login: a path without quotes ends at its first space. */
const programOf = (path: string) => (path.startsWith('"') ? path.slice(1, -1) : path.split(' ')[0]);

export const host: Host = {
  app: {
    isPackaged: true,
    getVersion: () => '1.2.3',
    getPath: () => seen.folder,
    requestSingleInstanceLock: () => true,
    setAppUserModelId: () => {},
    whenReady: () => Promise.resolve(),
    quit: () => void seen.quits++,
    exit: () => {},
    getLoginItemSettings: ({ path } = { path: process.execPath, args: [] }) => ({
      openAtLogin: seen.login,
      executableWillLaunchAtLogin: seen.login && !seen.loginRefused && programOf(path) === process.execPath,
    }),
    setLoginItemSettings: ({ openAtLogin }) => {
      seen.login = openAtLogin;
    },
    on: (event: string, listener: () => void) => seen.app.on(event, listener),
  },
  BrowserWindow: FakeWindow,
  ipcMain: {
    on: (channel, listener) => void seen.heard.set(channel, (event, ...args) => listener(event as never, ...args)),
    handle: (channel, listener) =>
      void seen.answered.set(channel, (event, ...args) => listener(event as Sender, ...args)),
  },
  powerMonitor: { on: (event, listener) => seen.power.on(event, listener) },
  protocol: { registerSchemesAsPrivileged: () => {}, handle: () => {} },
  session: { defaultSession: { setPermissionRequestHandler: () => {}, setPermissionCheckHandler: () => {} } },
  screen: {
    getPrimaryDisplay: () => seen.monitors[0],
    getAllDisplays: () => seen.monitors,
    getDisplayMatching: monitorOf,
    on: (event: string, listener: () => void) => seen.screen.on(event, listener),
  },
  dialog: { showOpenDialog: async () => ({ canceled: true, filePaths: [] }) },
  shell: {
    openExternal: async (url) => void seen.opened.push(url),
    openPath: async (path) => {
      seen.opened.push(path);
      return '';
    },
  },
  clipboard: { write: async () => {} },
  ClipboardItem: class {},
  nativeImage: { createFromDataURL: () => image, createFromPath: () => image },
  Menu: { setApplicationMenu: () => {}, buildFromTemplate: (items) => items as unknown as HostMenu },
  Tray: class {
    setToolTip(): void {}
    setContextMenu(menu: HostMenu): void {
      seen.menu = menu as unknown as MenuItem[];
    }
    on = (event: string, listener: () => void) => seen.tray.on(event, listener);
  },
  Notification: class extends EventEmitter {
    static isSupported = () => true;
    constructor(_options: object) {
      super();
    }
    show = () => void seen.notes.push(new WeakRef(this));
  },
};
