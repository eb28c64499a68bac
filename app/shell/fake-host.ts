// A host without a screen, for the tests: it does what a window system does with one window, and remembers what the shell
// asked of it.
import { EventEmitter } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Bounds } from '../src/core/bridge';
import type { Host, HostImage, HostMenu, HostWindow, MenuItem, PageContents, Sender } from './host';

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
  fullScreen = false;
  onTop = false;
  opacity = 1;
  private bounds: Bounds;

  constructor(options: Electron.BrowserWindowConstructorOptions) {
    super();
    const { x = 0, y = 0, width = 0, height = 0 } = options;
    this.bounds = { x, y, width, height };
    seen.window = this;
  }
  async loadURL(url: string): Promise<void> {
    this.webContents.mainFrame.url = url;
  }
  isDestroyed = () => false;
  isVisible = () => this.shown;
  isMinimized = () => this.minimized;
  isMaximized = () => false;
  isFullScreen = () => this.fullScreen;
  show(): void {
    this.shown = true;
    this.emit('show');
  }
  showInactive = () => this.show();
  focus(): void {
    this.focused = true;
  }
  minimize(): void {
    this.minimized = true;
    this.emit('minimize');
  }
  restore(): void {
    this.minimized = false;
    this.emit('restore');
  }
  unmaximize(): void {}
  close(): void {
    this.emit('close');
  }
  getBounds = () => (this.fullScreen ? screenArea : { ...this.bounds });
  setBounds(bounds: Bounds): void {
    if (this.fullScreen) return;
    this.bounds = { ...bounds };
    this.emit('resize');
  }
  setMinimumSize(): void {}
  /** Full screen is left in the system's own time. */
  setFullScreen(on: boolean): void {
    if (on) this.fullScreen = true;
    else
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
  }
}

export const screenArea = { x: 0, y: 0, width: 1600, height: 900 };

/** What the shell has done so far. */
export const seen = {
  window: null as unknown as FakeWindow,
  menu: [] as MenuItem[],
  opened: [] as string[],
  notes: 0,
  quits: 0,
  login: false,
  folder: mkdtempSync(join(tmpdir(), 'shell-')),
  app: new EventEmitter(),
  /** The handlers of the page's messages, by channel. */
  heard: new Map<string, Listener>(),
  answered: new Map<string, Listener>(),
};

const display = { workArea: screenArea };
const image = { isEmpty: () => false, resize: () => image } as unknown as HostImage;

export const fades = true;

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
    getLoginItemSettings: () => ({ openAtLogin: seen.login }),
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
  protocol: { registerSchemesAsPrivileged: () => {}, handle: () => {} },
  session: { defaultSession: { setPermissionRequestHandler: () => {}, setPermissionCheckHandler: () => {} } },
  screen: { getPrimaryDisplay: () => display, getAllDisplays: () => [display], getDisplayMatching: () => display },
  dialog: { showOpenDialog: async () => ({ canceled: true, filePaths: [] }) },
  shell: {
    openExternal: async (url) => void seen.opened.push(url),
    openPath: async (path) => {
      seen.opened.push(path);
      return '';
    },
  },
  clipboard: { writeImage: () => {} },
  nativeImage: { createFromDataURL: () => image, createFromPath: () => image },
  Menu: { setApplicationMenu: () => {}, buildFromTemplate: (items) => items as unknown as HostMenu },
  Tray: class {
    setToolTip(): void {}
    setContextMenu(menu: HostMenu): void {
      seen.menu = menu as unknown as MenuItem[];
    }
    on(): void {}
  },
  Notification: class {
    static isSupported = () => true;
    show = () => void seen.notes++;
    on(): void {}
  },
};
