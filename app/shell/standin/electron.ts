// Takes Electron's place for the shell where only an installed Chromium and X11 are there. What such a desktop can't do
// answers as Electron does when the system refuses.
import { execFile, spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { delimiter, join } from 'node:path';
import type { Bounds } from '../../src/core/bridge';
import type { Host, HostImage, HostMenu, MenuItem } from '../host';
import { makeProfile } from './chromium';
import { Desktop } from './desktop';
import { messages, schemes } from './frame';
import { claimInstance } from './instance';
import { StandinWindow } from './window';

const switchValue = (name: string) =>
  process.argv.find((word) => word.startsWith(`--${name}=`))?.slice(name.length + 3) ?? '';
const userData =
  switchValue('user-data-dir') || join(process.env.XDG_CONFIG_HOME || join(homedir(), '.config'), 'Quenmoor');
const profile = join(userData, 'browser');

let desktop: Desktop;
let instance: { held: boolean } = { held: false };
let window: StandinWindow | null = null;
let trayMenu: MenuItem[] = [];
const appEvents = new EventEmitter();

/** Everything that Electron has ready before the program's first line runs. */
export async function prepare(): Promise<void> {
  mkdirSync(userData, { recursive: true, mode: 0o700 });
  instance = await claimInstance(userData, {
    secondStart: () => appEvents.emit('second-instance'),
    menu: () => trayMenu,
  });
  if (instance.held) {
    makeProfile(profile);
    desktop = await Desktop.connect();
  }
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => app.quit());
}

const programOnPath = (name: string) =>
  (process.env.PATH ?? '').split(delimiter).some((folder) => existsSync(join(folder, name)));

/** Hands something to the desktop's own programs; the words are never read by a command line. */
function handOver(program: string, ...words: string[]): void {
  spawn(program, words, { stdio: 'ignore', detached: true })
    .on('error', () => {})
    .unref();
}

export const app: Host['app'] = {
  isPackaged: false,
  getVersion: () => JSON.parse(readFileSync(join(__dirname, '../../package.json'), 'utf8')).version,
  getPath: (name) => ({ userData, music: join(homedir(), 'Music'), exe: process.execPath })[name],
  requestSingleInstanceLock: () => instance.held,
  setAppUserModelId: () => {},
  whenReady: () => Promise.resolve(),
  quit() {
    // The window goes first, so that the page can save; then the last window's end ends the program.
    if (window && !window.isDestroyed()) window.close();
    else this.exit(window?.failed ? 1 : 0);
  },
  exit: (code) => process.exit(code),
  getLoginItemSettings: () => ({ openAtLogin: false }),
  setLoginItemSettings: () => {},
  on: (event: string, listener: () => void) => appEvents.on(event, listener),
};

export const BrowserWindow = class extends StandinWindow {
  constructor(options: Electron.BrowserWindowConstructorOptions) {
    super(
      {
        desktop,
        profile,
        bridge: readFileSync(join(__dirname, 'standin-bridge.js'), 'utf8'),
        closed: () => appEvents.emit('window-all-closed'),
      },
      options,
    );
    window = this;
  }
};

export const ipcMain: Host['ipcMain'] = {
  on: (channel, listener) => messages.sent.on(channel, listener),
  handle: (channel, listener) => void messages.invoked.set(channel, listener as never),
};

/** As the system ends, it asks the stand-in itself to (see `prepare`). */
export const powerMonitor: Host['powerMonitor'] = { on: () => {} };

export const protocol: Host['protocol'] = {
  registerSchemesAsPrivileged: () => {},
  handle: (scheme, handler) => void schemes.set(scheme, handler),
};

/** The browser's profile was made with these refused. */
export const session: Host['session'] = {
  defaultSession: { setPermissionRequestHandler: () => {}, setPermissionCheckHandler: () => {} },
};

const shared = (a: Bounds, b: Bounds) =>
  Math.max(0, Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x)) *
  Math.max(0, Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y));

export const screen: Host['screen'] = {
  getPrimaryDisplay: () => desktop.monitors[0],
  getAllDisplays: () => desktop.monitors,
  getDisplayMatching: (bounds) =>
    desktop.monitors.reduce((best, one) => (shared(one.bounds, bounds) > shared(best.bounds, bounds) ? one : best)),
  on(event: string, listener: () => void) {
    // It doesn't tell what has changed about them.
    if (event === 'display-metrics-changed') desktop.onScreens = listener;
  },
};

const FOLDER_PICKERS: [program: string, words: (path: string) => string[]][] = [
  ['zenity', (path) => ['--file-selection', '--directory', `--filename=${path}/`]],
  ['kdialog', (path) => ['--getexistingdirectory', path]],
];

export const dialog: Host['dialog'] = {
  showOpenDialog: (_parent, { defaultPath = homedir() }) =>
    new Promise((resolve) => {
      const [program, words] = FOLDER_PICKERS.find(([name]) => programOnPath(name)) ?? [];
      if (!program || !words) return resolve({ canceled: true, filePaths: [] });
      execFile(program, words(defaultPath), (error, answer) => {
        const path = answer.replace(/\n$/, '');
        resolve({ canceled: !!error || !path, filePaths: path ? [path] : [] });
      });
    }),
};

export const shell: Host['shell'] = {
  openExternal: async (url) => handOver('xdg-open', url),
  openPath: async (path) => {
    handOver('xdg-open', path);
    return '';
  },
};

const noImage = { isEmpty: () => true, resize: () => noImage } as unknown as HostImage;
export const nativeImage: Host['nativeImage'] = { createFromDataURL: () => noImage, createFromPath: () => noImage };
export const clipboard: Host['clipboard'] = { write: async () => {} };
export const ClipboardItem: Host['ClipboardItem'] = class {};

export const Menu: Host['Menu'] = {
  setApplicationMenu: () => {},
  buildFromTemplate: (items) => items as unknown as HostMenu,
};

/** There is no icon to click; the menu can still be reached through the running instance (see instance.ts). */
export const Tray: Host['Tray'] = class {
  setToolTip(): void {}
  setContextMenu(menu: HostMenu): void {
    trayMenu = menu as unknown as MenuItem[];
  }
  on(): void {}
};

export const Notification: Host['Notification'] = class {
  static isSupported = () => programOnPath('notify-send');
  constructor(private options: { title: string; body: string; icon: string }) {}
  show(): void {
    const { title, body, icon } = this.options;
    handOver('notify-send', `--icon=${icon}`, '--', title, body);
  }
  on(): void {}
};
