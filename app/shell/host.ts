// The part of Electron that the shell uses, written down once. Both window hosts must fit it: Electron itself, checked
// below against its own types, and the stand-in for machines without its binary (standin/).
import {
  app,
  BrowserWindow,
  ClipboardItem,
  clipboard,
  dialog,
  ipcMain,
  Menu,
  Notification,
  nativeImage,
  powerMonitor,
  protocol,
  screen,
  session,
  shell,
  Tray,
} from 'electron';
import type { Bounds, ShellMessages } from '../src/core/bridge';

/**
 * The part of an event by which a listener stops what would follow: a navigation, a key on its way
 * to the page, or the system's shutdown.
 */
interface Cancellable {
  preventDefault(): void;
}

/**
 * Alt and the Windows or Command key are not among these fields, so a shortcut that needs one must
 * add it here before a listener can read it.
 */
type KeyInput = Pick<Electron.Input, 'type' | 'key' | 'control' | 'shift'>;

export interface PageContents {
  readonly mainFrame: object;
  /**
   * M is inferred from the channel, so a value that belongs to another message does not compile.
   */
  send<M extends keyof ShellMessages>(channel: M, value: ShellMessages[M]): void;
  openDevTools(options: { mode: 'detach' }): void;
  /**
   * A refusal is the one answer that this type admits, so no listener can grant the page a second
   * window.
   */
  setWindowOpenHandler(handler: (details: { url: string }) => { action: 'deny' }): void;
  on(event: 'did-finish-load', listener: () => void): unknown;
  on(event: 'render-process-gone', listener: () => void): unknown;
  on(event: 'will-navigate', listener: (event: Cancellable, url: string) => void): unknown;
  /**
   * A redirect by the server comes as this event and not as will-navigate, so a rule about
   * addresses has to listen to both.
   */
  on(event: 'will-redirect', listener: (event: Cancellable, url: string) => void): unknown;
  on(event: 'before-input-event', listener: (event: Cancellable, input: KeyInput) => void): unknown;
}

/** A monitor, and what panels and docks leave of it. */
export type Display = Record<'bounds' | 'workArea', Bounds>;

/**
 * Every event has its own overload, so a misspelled name fails to compile instead of never being
 * heard.
 */
export interface HostWindow {
  readonly webContents: PageContents;
  loadURL(url: string): Promise<void>;
  isDestroyed(): boolean;
  isVisible(): boolean;
  isMinimized(): boolean;
  isMaximized(): boolean;
  isFullScreen(): boolean;
  show(): void;
  showInactive(): void;
  focus(): void;
  minimize(): void;
  restore(): void;
  unmaximize(): void;
  close(): void;
  /**
   * In full screen or maximised, these are the bounds of that moment and not those to which the
   * window will return, so whoever stores places must tell the two apart.
   */
  getBounds(): Bounds;
  setBounds(bounds: Bounds): void;
  setMinimumSize(width: number, height: number): void;
  setFullScreen(on: boolean): void;
  /**
   * The two levels are those between which levelOnTop in bounds.ts chooses.
   */
  setAlwaysOnTop(on: boolean, level?: 'floating' | 'pop-up-menu'): void;
  setSkipTaskbar(skip: boolean): void;
  setOpacity(opacity: number): void;
  on(event: 'minimize', listener: () => void): unknown;
  on(event: 'restore', listener: () => void): unknown;
  on(event: 'hide', listener: () => void): unknown;
  on(event: 'focus', listener: () => void): unknown;
  on(event: 'enter-full-screen', listener: () => void): unknown;
  on(event: 'leave-full-screen', listener: () => void): unknown;
  on(event: 'show', listener: () => void): unknown;
  on(event: 'move', listener: () => void): unknown;
  on(event: 'resize', listener: () => void): unknown;
  on(event: 'close', listener: () => void): unknown;
  on(event: 'query-session-end', listener: () => void): unknown;
  once(event: 'ready-to-show', listener: () => void): unknown;
  /**
   * For a single wait: setFullScreen(false) may return before the window has left full screen, and
   * until then a new place may not take.
   */
  once(event: 'leave-full-screen', listener: () => void): unknown;
}

/** Who sent a message: the page's frame, or null when it has gone. */
export interface Sender {
  /**
   * Being unknown, it can be compared with the window's own contents, but nothing can be called on
   * it.
   */
  readonly sender: unknown;
  readonly senderFrame: { readonly url: string } | null;
}

export interface Host {
  app: {
    readonly isPackaged: boolean;
    getVersion(): string;
    getPath(name: 'userData' | 'music' | 'exe'): string;
    requestSingleInstanceLock(): boolean;
    setAppUserModelId(id: string): void;
    whenReady(): Promise<void>;
    quit(): void;
    exit(code?: number): void;
    /**
     * Of the optional answers, wasOpenedAtLogin comes from macOS and executableWillLaunchAtLogin
     * from Windows; elsewhere they are undefined, so callers turn them into a boolean. On Windows,
     * the path and arguments asked about must match the registered ones.
     */
    getLoginItemSettings(options?: { path: string; args: string[] }): {
      openAtLogin: boolean;
      wasOpenedAtLogin?: boolean;
      executableWillLaunchAtLogin?: boolean;
    };
    setLoginItemSettings(settings: { openAtLogin: boolean; path: string; args: string[] }): void;
    on(event: 'second-instance', listener: () => void): unknown;
    on(event: 'window-all-closed', listener: () => void): unknown;
    on(event: 'activate', listener: () => void): unknown;
  };
  BrowserWindow: new (options: Electron.BrowserWindowConstructorOptions) => HostWindow;
  ipcMain: {
    /**
     * A page that sends synchronously stands still until returnValue is set, which may happen
     * after the listener has returned. What a listener of `handle` returns goes back through a
     * promise instead.
     */
    on(channel: string, listener: (event: Sender & { returnValue: unknown }, ...args: unknown[]) => void): unknown;
    handle(channel: string, listener: (event: Sender, ...args: unknown[]) => unknown): void;
  };
  /** The event always comes, though Electron's types leave it out. */
  powerMonitor: { on(event: 'shutdown', listener: (event?: Cancellable) => void): unknown };
  protocol: {
    /**
     * Electron takes this only before the app is ready.
     */
    registerSchemesAsPrivileged(schemes: Electron.CustomScheme[]): void;
    handle(scheme: string, handler: (request: Request) => Response | Promise<Response>): void;
  };
  session: {
    readonly defaultSession: {
      setPermissionRequestHandler(
        handler: (contents: unknown, permission: string, answer: (granted: boolean) => void) => void,
      ): void;
      /**
       * Answers at once by its return value, while a request is answered through the callback
       * above; a permission can come up either way, so both need a rule.
       */
      setPermissionCheckHandler(handler: (contents: unknown, permission: string) => boolean): void;
    };
  };
  screen: {
    getPrimaryDisplay(): Display;
    getAllDisplays(): Display[];
    /**
     * The type has no null, so an answer does not prove that the bounds lie on a screen; `visible`
     * in bounds.ts tests that.
     */
    getDisplayMatching(bounds: Bounds): Display;
    on(event: 'display-added', listener: () => void): unknown;
    on(event: 'display-removed', listener: () => void): unknown;
    on(event: 'display-metrics-changed', listener: () => void): unknown;
  };
  dialog: {
    showOpenDialog(
      parent: Pick<HostWindow, 'isDestroyed'>,
      options: Electron.OpenDialogOptions,
    ): Promise<{ canceled: boolean; filePaths: string[] }>;
  };
  /**
   * A failed openExternal rejects, whereas openPath resolves to a message, so its result has to be
   * looked at.
   */
  shell: { openExternal(url: string): Promise<void>; openPath(path: string): Promise<string> };
  clipboard: { write(items: object[]): Promise<void> };
  ClipboardItem: new (items: Record<string, Blob>) => object;
  nativeImage: { createFromDataURL(url: string): HostImage; createFromPath(path: string): HostImage };
  Menu: { setApplicationMenu(menu: HostMenu | null): void; buildFromTemplate(items: MenuItem[]): HostMenu };
  Tray: new (image: HostImage) => HostTray;
  /**
   * Whoever makes a notification must hold on to it: the tests' host keeps only a weak reference,
   * and a collected one passes on no click.
   */
  Notification: {
    isSupported(): boolean;
    new (options: {
      title: string;
      body: string;
      silent: boolean;
      icon: string;
    }): {
      show(): void;
      on(event: 'click', listener: () => void): unknown;
    };
  };
}

export type HostImage = Electron.NativeImage;

/** One item of a menu; `role` is one of the system's own, `click` gets the item with its new tick. */
export interface MenuItem {
  label?: string;
  role?: 'appMenu' | 'editMenu';
  type?: 'separator' | 'checkbox' | 'radio' | 'submenu';
  enabled?: boolean;
  checked?: boolean;
  submenu?: MenuItem[];
  click?: (item: { checked: boolean }) => void;
}

export type HostMenu = Electron.Menu;

export interface HostTray {
  setToolTip(text: string): void;
  setContextMenu(menu: HostMenu): void;
  on(event: 'click', listener: () => void): unknown;
}

/** Whether windows can be made translucent: Electron can't on Linux, the stand-in can. */
export const fades = process.platform !== 'linux' || !process.versions.electron;

/**
 * The annotation is the check: an Electron export that no longer fits its entry in Host fails to
 * compile here.
 */
export const host: Host = {
  app,
  BrowserWindow,
  ClipboardItem,
  clipboard,
  dialog,
  ipcMain,
  Menu,
  Notification,
  nativeImage,
  powerMonitor,
  protocol,
  screen,
  session,
  shell,
  Tray,
};
