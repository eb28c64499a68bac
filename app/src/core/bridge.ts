// The bridge `QMDesk` between the page and the desktop shell: its members and the messages behind them, declared once
// for both sides. Types only. What the shell does on each message is in app/shell.

export type WindowMode = 'mini' | 'full';

export interface Bounds {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What the page learns once, while the bridge is set up. */
export interface LaunchFacts {
  autostarted: boolean;
  /** Whether the window can be made translucent here. */
  fades: boolean;
  steam: boolean;
  steamAppId: number;
  version: string;
}

interface MusicPickResult {
  folder: string;
  files: string[];
  canceled: boolean;
}

export interface MusicBridge {
  pickFolder(): Promise<MusicPickResult>;
  list(): Promise<string[]>;
  url(name: string): string;
  folder(): string;
  open(): void;
  clear(): Promise<boolean>;
}

export interface SteamBridge {
  available: boolean;
  appId: number;
  setAchievement(id: string): boolean;
  cloudSave(text: string): boolean;
  cloudLoad(): string | null;
}

/** The whole bridge, as the shell installs it. */
export interface DeskBridge {
  isDesktop: true;
  autostarted: boolean;
  version: string;
  saveFile(text: string): boolean;
  /** The newest whole copy of the save file; with a number, the newest after leaving out so many. */
  loadFile(older?: number): string | null;
  saveBackup(text: string): boolean;
  loadBackup(): string | null;
  setMode(mode: WindowMode): void;
  getMode(): WindowMode;
  setOnTop(on: boolean): void;
  getOnTop(): boolean;
  /** Only where the window can be made translucent. */
  setOpacity?(value: number): void;
  notify(title?: string, body?: string): void;
  onMode(listener: (mode: WindowMode) => void): void;
  onVis(listener: (visible: boolean) => void): void;
  quit(): void;
  getBounds(): Bounds | null;
  setBounds(bounds: Bounds): void;
  minimize(): void;
  close(): void;
  copyImage(dataURL: string): boolean;
  setAutostart(on: boolean): boolean;
  getAutostart(): boolean;
  music: MusicBridge;
  achievement(id: string): boolean;
  steam: SteamBridge;
}

/** Messages for which the page waits: argument and reply. */
export interface SyncMessages {
  'qm-info': [none: undefined, reply: LaunchFacts];
  'qm-save': [text: string, reply: boolean];
  'qm-load': [older: number, reply: string | null];
  'qm-backup': [text: string, reply: boolean];
  'qm-backup-load': [none: undefined, reply: string | null];
  'qm-mode-get': [none: undefined, reply: WindowMode];
  'qm-bounds-get': [none: undefined, reply: Bounds | null];
  'qm-copy-image': [dataURL: string, reply: boolean];
  'qm-ontop-get': [none: undefined, reply: boolean];
  'qm-autostart-get': [none: undefined, reply: boolean];
  'qm-autostart-set': [on: boolean, reply: boolean];
  'qm-music-folder': [none: undefined, reply: string];
  'qm-steam-ach': [id: string, reply: boolean];
  'qm-steam-save': [text: string, reply: boolean];
  'qm-steam-load': [none: undefined, reply: string | null];
}

/** Messages whose reply comes later. */
export interface AsyncMessages {
  'qm-music-pick': MusicPickResult;
  'qm-music-list': string[];
  'qm-music-clear': boolean;
}

/** Messages without a reply, and what they carry. */
export interface OneWayMessages {
  'qm-mode': [mode: WindowMode];
  'qm-ontop': [on: boolean];
  'qm-opacity': [value: number];
  'qm-notify': [title: string, body: string];
  'qm-bounds-set': [bounds: Bounds];
  'qm-minimize': [];
  'qm-close': [];
  'qm-quit': [];
  'qm-music-open': [];
}

/** What the shell tells the page. */
export interface ShellMessages {
  mode: WindowMode;
  'qm-vis': boolean;
}

declare global {
  /**
   * Absent in a plain browser, and any member may be missing in another shell: read it as `globalThis.QMDesk?.member?.()`
   * (the bare name throws where there is no shell).
   */
  var QMDesk: Partial<DeskBridge> | undefined;
}
