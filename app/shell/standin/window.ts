// The game's window in Chromium, behaving as Electron's window does where the shell relies on it. The browser shows the
// page and carries its messages; the desktop places and dresses the window.
import { EventEmitter } from 'node:events';
import type { Bounds } from '../../src/core/bridge';
import type { HostWindow } from '../host';
import { Chromium, type DevtoolsEvent } from './chromium';
import type { Desktop, WindowFacts } from './desktop';
import { PageFrame } from './frame';

const TITLE = 'Quenmoor';
/** So long a window manager usually takes to follow. */
const SETTLE_MS = 150;

const same = (a: Bounds, b: Bounds) => a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

interface Surroundings {
  desktop: Desktop;
  profile: string;
  bridge: string;
  closed(): void;
}

export class StandinWindow extends EventEmitter implements HostWindow {
  readonly webContents: PageFrame;
  /** The browser ended before its window came up. */
  failed = false;
  private wid = 0;
  private gone = false;
  private settled = false;
  private facts: WindowFacts;
  private minimum = { width: 0, height: 0 };
  private moving = false;
  private moves = 0;
  private browser: Chromium;
  private opened: Promise<void>;
  private focusBefore = 0;
  private target = '';

  constructor(
    private around: Surroundings,
    options: Partial<Bounds> & { backgroundColor?: string },
  ) {
    super();
    const { x = 0, y = 0, width = 800, height = 600, backgroundColor = '#000' } = options;
    this.facts = { bounds: { x, y, width, height }, hidden: false, fullScreen: false, maximized: false };
    // An empty page in the right colour holds the place until the real one may load.
    const empty = `data:text/html,<title>${TITLE}</title><body bgcolor="${encodeURIComponent(backgroundColor)}">`;
    const flags = [`--app=${empty}`, `--window-position=${x},${y}`, `--window-size=${width},${height}`];
    const before = Promise.all([around.desktop.titled(TITLE), around.desktop.active()]);
    this.browser = new Chromium(around.profile, flags, () => {
      this.failed = !this.wid;
      this.end();
    });
    this.browser.onEvent = (event) => this.hear(event);
    this.webContents = new PageFrame(this.browser);
    this.opened = before.then(([others, active]) => this.open(others, active));
    this.opened.catch(() => this.end());
  }

  private async open(others: number[], active: number): Promise<void> {
    const { desktop, bridge } = this.around;
    this.focusBefore = active;
    await this.browser.send('Target.setDiscoverTargets', { discover: true });
    while (!this.gone && !(this.wid && this.target)) {
      this.wid ||= (await desktop.titled(TITLE)).find((wid) => !others.includes(wid)) ?? 0;
      const { targetInfos } = await this.browser.send<{ targetInfos: { type: string; targetId: string }[] }>(
        'Target.getTargets',
      );
      this.target = targetInfos.find((target) => target.type === 'page')?.targetId ?? '';
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
    await this.settleIn();
    this.settled = true;
    desktop.follow(this.wid, () => void this.look());
    await this.webContents.attach(this.target, bridge);
    this.webContents.once('dom-ready', () => this.emit('ready-to-show'));
  }

  /** A window manager dresses and squeezes a new window at its own pace, so it is told until it has followed. */
  private async settleIn(): Promise<void> {
    const { desktop } = this.around;
    for (let tries = 0, right = 0; tries < 40 && right < 2 && !this.gone; tries++) {
      const managed = await desktop.managed(this.wid);
      desktop.removeFrame(this.wid);
      desktop.move(this.wid, this.facts.bounds);
      await new Promise((resolve) => setTimeout(resolve, 50));
      right = managed && same((await desktop.facts(this.wid)).bounds, this.facts.bounds) ? right + 1 : 0;
    }
  }

  private hear(event: DevtoolsEvent): void {
    if (event.method === 'Target.targetDestroyed' && event.params.targetId === this.target) this.leave();
    else if (event.method === 'Target.targetCrashed' && event.params.targetId === this.target)
      this.webContents.emit('render-process-gone');
    else this.webContents.hear(event);
  }

  /** The browser writes its profile as it ends; a new start must not come upon it before that. */
  private leave(): void {
    this.browser.send('Browser.close').catch(() => {});
    setTimeout(() => this.end(), 5000);
  }

  private end(): void {
    if (this.gone) return;
    this.emit('close');
    this.gone = true;
    this.emit('closed');
    this.around.closed();
  }

  /** Sees what has become of the window, and says so. */
  private async look(): Promise<void> {
    if (!this.settled || this.moving || this.gone) return;
    const now = await this.around.desktop.facts(this.wid).catch(() => null);
    if (this.moving || this.gone) return;
    if (!now) return this.leave();
    const before = this.facts;
    this.facts = now;
    if (before.hidden !== now.hidden) this.emit(now.hidden ? 'minimize' : 'restore');
    if (before.fullScreen !== now.fullScreen) this.emit(now.fullScreen ? 'enter-full-screen' : 'leave-full-screen');
    if (!now.hidden && !same(before.bounds, now.bounds)) this.emit('resize');
  }

  async loadURL(url: string): Promise<void> {
    await this.opened;
    await this.webContents.load(url);
  }

  isDestroyed = () => this.gone;
  isVisible = () => this.wid > 0;
  isMinimized = () => this.facts.hidden;
  isMaximized = () => this.facts.maximized;
  isFullScreen = () => this.facts.fullScreen;
  getBounds = () => ({ ...this.facts.bounds });

  setBounds(wanted: Bounds): void {
    const bounds = {
      ...wanted,
      width: Math.max(this.minimum.width, wanted.width),
      height: Math.max(this.minimum.height, wanted.height),
    };
    const before = this.facts.bounds;
    this.facts.bounds = bounds;
    this.around.desktop.move(this.wid, bounds);
    void this.awaitMove(before);
    if (!same(bounds, before)) setImmediate(() => this.emit('resize'));
  }

  /** Until the window manager has followed, the window would report its old place. */
  private async awaitMove(before: Bounds): Promise<void> {
    const move = ++this.moves;
    const stays = same(before, this.facts.bounds);
    this.moving = true;
    for (let tries = 0; tries < 10; tries++) {
      await new Promise((resolve) => setTimeout(resolve, SETTLE_MS));
      const now = await this.around.desktop.facts(this.wid).catch(() => null);
      if (move !== this.moves || this.gone) return;
      if (stays || !now || !same(now.bounds, before)) break;
    }
    this.moving = false;
    await this.look();
  }

  setMinimumSize(width: number, height: number): void {
    this.minimum = { width, height };
  }

  show(): void {
    this.around.desktop.activate(this.wid);
    this.emit('show');
  }
  /** The browser takes the focus as it opens; whoever had it gets it back. */
  showInactive(): void {
    if (this.focusBefore) this.around.desktop.activate(this.focusBefore);
    this.emit('show');
  }
  focus = () => this.around.desktop.activate(this.wid);
  minimize = () => this.around.desktop.minimize(this.wid);
  restore = () => this.around.desktop.activate(this.wid);
  unmaximize = () => this.around.desktop.unmaximize(this.wid);
  setFullScreen = (on: boolean) => this.around.desktop.setFullScreen(this.wid, on);
  setAlwaysOnTop = (on: boolean) => this.around.desktop.setAbove(this.wid, on);
  setOpacity = (opacity: number) => this.around.desktop.setOpacity(this.wid, opacity);
  setSkipTaskbar = () => {};
  close = () => void this.webContents.close().catch(() => this.leave());
}
