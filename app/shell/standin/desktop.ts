// The X11 side of the stand-in: finds a window, takes its frame off, moves it, keeps it on top, and tells what became of
// it. It knows nothing of browsers.
import x11, { type XClient } from 'x11';
import type { Bounds } from '../../src/core/bridge';
import type { Display } from '../host';

const ATOMS = [
  '_MOTIF_WM_HINTS',
  '_NET_ACTIVE_WINDOW',
  '_NET_WM_NAME',
  '_NET_WM_STATE',
  '_NET_WM_STATE_ABOVE',
  '_NET_WM_STATE_FULLSCREEN',
  '_NET_WM_STATE_HIDDEN',
  '_NET_WM_STATE_MAXIMIZED_HORZ',
  '_NET_WM_STATE_MAXIMIZED_VERT',
  '_NET_WM_WINDOW_OPACITY',
  '_NET_WORKAREA',
  'CARDINAL',
  'WM_CHANGE_STATE',
  'WM_STATE',
] as const;
type Atom = (typeof ATOMS)[number];

export interface WindowFacts {
  bounds: Bounds;
  hidden: boolean;
  fullScreen: boolean;
  maximized: boolean;
}

type Reply<T> = (error: Error | null, result: T) => void;
const ask = <T>(request: (reply: Reply<T>) => void) =>
  new Promise<T>((resolve, reject) => request((error, result) => (error ? reject(error) : resolve(result))));

const overlap = (a: Bounds, b: Bounds): Bounds => {
  const x = Math.max(a.x, b.x);
  const y = Math.max(a.y, b.y);
  return {
    x,
    y,
    width: Math.min(a.x + a.width, b.x + b.width) - x,
    height: Math.min(a.y + a.height, b.y + b.height) - y,
  };
};

export class Desktop {
  /** The monitors, and the usable part of each. */
  monitors: Display[] = [];
  /** Called when there are others. */
  onScreens = () => {};
  private atom = {} as Record<Atom, number>;
  private changed = new Map<number, () => void>();

  private constructor(
    private x: XClient,
    private root: number,
    private whole: Bounds,
  ) {}

  static async connect(): Promise<Desktop> {
    const { client, screen } = await new Promise<Parameters<Parameters<typeof x11.createClient>[0]>[1]>(
      (resolve, reject) => {
        x11.createClient((error, display) => (error ? reject(error) : resolve(display))).on('error', reject);
      },
    );
    const [{ root, pixel_width: width, pixel_height: height }] = screen;
    const desktop = new Desktop(client, root, { x: 0, y: 0, width, height });
    // A window may go while a request about it is on its way.
    client.on('error', () => {});
    for (const name of ATOMS) desktop.atom[name] = await ask((reply) => client.InternAtom(false, name, reply));
    client.on('event', (event) => desktop.changed.get(event.wid)?.());
    const { PropertyChange, StructureNotify } = x11.eventMask;
    client.ChangeWindowAttributes(root, { eventMask: PropertyChange | StructureNotify });
    desktop.changed.set(root, () => void desktop.measure());
    await desktop.measure();
    return desktop;
  }

  private async values(wid: number, name: Atom): Promise<number[]> {
    const { data } = await ask<{ data: Buffer }>((reply) =>
      this.x.GetProperty(0, wid, this.atom[name], 0, 0, 64, reply),
    );
    return Array.from({ length: data.length >> 2 }, (_, i) => data.readUInt32LE(i * 4));
  }

  /** The panel's share is known for the whole desktop only, so each monitor keeps its part of that. */
  private async measure(): Promise<void> {
    const whole = await ask<{ width: number; height: number }>((reply) => this.x.GetGeometry(this.root, reply)).catch(
      () => this.whole,
    );
    this.whole = { x: 0, y: 0, width: whole.width, height: whole.height };
    const [x, y, width, height] = await this.values(this.root, '_NET_WORKAREA').catch(() => []);
    const usable = width && height ? { x, y, width, height } : this.whole;
    const xinerama = await ask<Parameters<Parameters<XClient['require']>[1]>[1]>((reply) =>
      this.x.require('xinerama', reply),
    ).catch(() => null);
    const screens = xinerama ? await ask<Bounds[]>((reply) => xinerama.QueryScreens(reply)).catch(() => []) : [];
    const before = JSON.stringify(this.monitors);
    this.monitors = (screens.length ? screens : [this.whole])
      .map((bounds) => ({ bounds, workArea: overlap(bounds, usable) }))
      .filter(({ workArea }) => workArea.width > 0 && workArea.height > 0);
    if (JSON.stringify(this.monitors) !== before) this.onScreens();
  }

  /** Windows with this title, at most three levels down: window managers put theirs around them. */
  async titled(title: string, under = this.root, levels = 3): Promise<number[]> {
    const { children } = await ask<{ children: number[] }>((reply) => this.x.QueryTree(under, reply));
    const found = await Promise.all(
      children.map(async (wid) => {
        const name = await ask<{ data: Buffer }>((reply) =>
          this.x.GetProperty(0, wid, this.atom._NET_WM_NAME, 0, 0, 64, reply),
        );
        if (name.data.toString() === title) return [wid];
        return levels > 1 ? this.titled(title, wid, levels - 1) : [];
      }),
    ).catch(() => []);
    return found.flat();
  }

  /** Calls back on every change of the window, until it has gone. */
  follow(wid: number, listener: () => void): void {
    this.changed.set(wid, listener);
    const { PropertyChange, StructureNotify } = x11.eventMask;
    this.x.ChangeWindowAttributes(wid, { eventMask: PropertyChange | StructureNotify });
  }

  async facts(wid: number): Promise<WindowFacts> {
    const [size, place, states] = await Promise.all([
      ask<{ width: number; height: number }>((reply) => this.x.GetGeometry(wid, reply)),
      ask<{ destX: number; destY: number }>((reply) => this.x.TranslateCoordinates(wid, this.root, 0, 0, reply)),
      this.values(wid, '_NET_WM_STATE'),
    ]);
    const has = (name: Atom) => states.includes(this.atom[name]);
    return {
      bounds: { x: place.destX, y: place.destY, width: size.width, height: size.height },
      hidden: has('_NET_WM_STATE_HIDDEN'),
      fullScreen: has('_NET_WM_STATE_FULLSCREEN'),
      maximized: has('_NET_WM_STATE_MAXIMIZED_HORZ') && has('_NET_WM_STATE_MAXIMIZED_VERT'),
    };
  }

  /** Whether a window manager has taken the window in hand. */
  managed = async (wid: number) => (await this.values(wid, 'WM_STATE')).length > 0;

  removeFrame(wid: number): void {
    const hints = this.atom._MOTIF_WM_HINTS;
    this.x.ChangeProperty(0, wid, hints, hints, 32, [2, 0, 0, 0, 0]);
  }

  move(wid: number, { x, y, width, height }: Bounds): void {
    this.x.ConfigureWindow(wid, { x, y, width, height });
  }

  setOpacity(wid: number, opacity: number): void {
    const name = this.atom._NET_WM_WINDOW_OPACITY;
    if (opacity >= 1) this.x.DeleteProperty(wid, name);
    else this.x.ChangeProperty(0, wid, name, this.atom.CARDINAL, 32, [Math.round(opacity * 0xffffffff)]);
  }

  private tell(wid: number, message: Atom, ...data: number[]): void {
    this.x.SendClientMessage(this.root, wid, this.atom[message], 32, data);
  }

  private setState(wid: number, on: boolean, ...states: Atom[]): void {
    this.tell(wid, '_NET_WM_STATE', on ? 1 : 0, this.atom[states[0]], states[1] ? this.atom[states[1]] : 0, 1);
  }

  setAbove = (wid: number, on: boolean) => this.setState(wid, on, '_NET_WM_STATE_ABOVE');
  setFullScreen = (wid: number, on: boolean) => this.setState(wid, on, '_NET_WM_STATE_FULLSCREEN');
  unmaximize = (wid: number) =>
    this.setState(wid, false, '_NET_WM_STATE_MAXIMIZED_HORZ', '_NET_WM_STATE_MAXIMIZED_VERT');
  minimize = (wid: number) => this.tell(wid, 'WM_CHANGE_STATE', 3);
  activate = (wid: number) => this.tell(wid, '_NET_ACTIVE_WINDOW', 2);

  /** The window that has the focus; 0 for none. */
  active = async () => (await this.values(this.root, '_NET_ACTIVE_WINDOW').catch(() => []))[0] ?? 0;

  close(): void {
    this.x.terminate();
  }
}
