// Installs the bridge `QMDesk` into the page before any of the page's scripts runs: each member is a launch fact, or one
// message to the shell. The messages are declared in src/core/bridge.ts.
import { contextBridge, ipcRenderer } from 'electron';
import type {
  AsyncMessages,
  DeskBridge,
  LaunchFacts,
  OneWayMessages,
  ShellMessages,
  SyncMessages,
} from '../src/core/bridge';

type Sync = SyncMessages;
const ask = <M extends keyof Sync>(message: M, ...args: Sync[M][0] extends undefined ? [] : [Sync[M][0]]) =>
  ipcRenderer.sendSync(message, ...args) as Sync[M][1];
const askLater = <M extends keyof AsyncMessages>(message: M) =>
  ipcRenderer.invoke(message) as Promise<AsyncMessages[M]>;
const tell = <M extends keyof OneWayMessages>(message: M, ...args: OneWayMessages[M]) =>
  ipcRenderer.send(message, ...args);

function guarded<T>(question: () => T, otherwise: T): T {
  try {
    return question();
  } catch {
    return otherwise;
  }
}

function listen<M extends keyof ShellMessages>(message: M, listener: (value: ShellMessages[M]) => void): void {
  ipcRenderer.on(message, (_event, value: ShellMessages[M]) => guarded(() => listener(value), undefined));
}

const facts: LaunchFacts = {
  autostarted: false,
  fades: false,
  steam: false,
  steamAppId: 0,
  version: '',
  ...guarded(() => ask('qm-info'), undefined),
};
const achievement = (id: string) => guarded(() => !!ask('qm-steam-ach', String(id)), false);

const bridge: DeskBridge = {
  isDesktop: true,
  autostarted: !!facts.autostarted,
  version: String(facts.version),
  saveFile: (text) => ask('qm-save', String(text)),
  loadFile: (older) => ask('qm-load', Number(older) || 0),
  saveBackup: (text) => ask('qm-backup', String(text)),
  loadBackup: () => ask('qm-backup-load'),
  setMode: (mode) => tell('qm-mode', mode === 'mini' ? 'mini' : 'full'),
  getMode: () => ask('qm-mode-get'),
  setOnTop: (on) => tell('qm-ontop', !!on),
  getOnTop: () => guarded(() => !!ask('qm-ontop-get'), false),
  ...(facts.fades && { setOpacity: (value: number) => tell('qm-opacity', Number(value)) }),
  notify: (title, body) => tell('qm-notify', String(title ?? ''), String(body ?? '')),
  onMode: (listener) => listen('mode', listener),
  onVis: (listener) => listen('qm-vis', listener),
  quit: () => tell('qm-quit'),
  getBounds: () => ask('qm-bounds-get'),
  setBounds: (bounds) => tell('qm-bounds-set', bounds),
  minimize: () => tell('qm-minimize'),
  close: () => tell('qm-close'),
  copyImage: (dataURL) => guarded(() => !!ask('qm-copy-image', String(dataURL)), false),
  setAutostart: (on) => guarded(() => !!ask('qm-autostart-set', !!on), false),
  getAutostart: () => guarded(() => !!ask('qm-autostart-get'), false),
  music: {
    pickFolder: () => askLater('qm-music-pick'),
    list: () => askLater('qm-music-list'),
    url: (name) => `qmmusic://track/${encodeURIComponent(String(name))}`,
    folder: () => guarded(() => String(ask('qm-music-folder') || ''), ''),
    open: () => tell('qm-music-open'),
    clear: () => askLater('qm-music-clear'),
  },
  achievement,
  steam: {
    available: !!facts.steam,
    appId: Number(facts.steamAppId) || 0,
    setAchievement: achievement,
    cloudSave: (text) => guarded(() => !!ask('qm-steam-save', String(text)), false),
    cloudLoad: () => guarded(() => ask('qm-steam-load'), null),
  },
};

contextBridge.exposeInMainWorld('QMDesk', bridge);
