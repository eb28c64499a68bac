// The page's end of the stand-in: what the bridge's code finds under the name of Electron when it runs in Chromium. Each
// message goes out through a binding at once; a waiting request then collects its reply.
import type { contextBridge as ContextBridge, ipcRenderer as IpcRenderer } from 'electron';
import type { DeskBridge } from '../../src/core/bridge';
import { BINDING, type PageMessage, RECEIVER, REPLIES, webAddress } from './wire';

const root = globalThis as unknown as Record<string, unknown> & Window;
const post = root[BINDING] as (text: string) => void;
delete root[BINDING];

const listeners = new Map<string, ((event: object, ...args: unknown[]) => void)[]>();
Object.defineProperty(root, RECEIVER, {
  value: (channel: string, value: unknown) => {
    for (const listener of listeners.get(channel) ?? []) listener({}, value);
  },
});

let count = 0;
function deliver(kind: PageMessage['kind'], channel: string, args: unknown[]): string {
  const id = `${performance.timeOrigin}-${++count}`;
  post(JSON.stringify({ id, kind, channel, args } satisfies PageMessage));
  return REPLIES + id;
}

function sendSync(channel: string, ...args: unknown[]): unknown {
  const request = new XMLHttpRequest();
  request.open('GET', deliver('sync', channel, args), false);
  try {
    request.send();
  } catch {
    // A closing page may not wait any more. The message itself, such as the last save, has gone out.
    return null;
  }
  return JSON.parse(request.responseText).value;
}

export const ipcRenderer = {
  sendSync,
  send: (channel: string, ...args: unknown[]) => void deliver('send', channel, args),
  async invoke(channel: string, ...args: unknown[]) {
    const answer = await fetch(deliver('invoke', channel, args));
    const { value, error } = await answer.json();
    if (error) throw new Error(error);
    return value;
  },
  on(channel: string, listener: (event: object, ...args: unknown[]) => void) {
    listeners.set(channel, [...(listeners.get(channel) ?? []), listener]);
    return ipcRenderer;
  },
} as unknown as typeof IpcRenderer;

export const contextBridge = {
  exposeInMainWorld(name: string, api: unknown): void {
    Object.defineProperty(root, name, { value: api, enumerable: true });
  },
} as typeof ContextBridge;

/** Chromium has no schemes of our own: an address in one is fetched from its place on the web side. */
const source = Object.getOwnPropertyDescriptor(HTMLMediaElement.prototype, 'src') as Required<PropertyDescriptor>;
Object.defineProperty(HTMLMediaElement.prototype, 'src', {
  ...source,
  set(address: string) {
    source.set.call(this, webAddress(String(address)));
  },
});
root.Audio = new Proxy(root.Audio as typeof Audio, {
  construct: (Make, [address]) => new Make(address === undefined ? undefined : webAddress(String(address))),
});

// Keys that the shell may take for itself, and ways out of the page, are asked for before the browser acts on them.
addEventListener(
  'keydown',
  (event) => {
    if (event.key !== 'F11' && event.key !== 'F12') return;
    event.preventDefault();
    const input = { type: 'keyDown', key: event.key, control: event.ctrlKey, shift: event.shiftKey };
    if (sendSync('host:key', input)) event.stopImmediatePropagation();
  },
  true,
);
root.open = (address = '') => {
  deliver('send', 'host:open', [new URL(String(address), location.href).href]);
  return null;
};
addEventListener('click', (event) => {
  const link = event.composedPath().find((node): node is HTMLAnchorElement => node instanceof HTMLAnchorElement);
  if (!link?.target || link.target === '_self' || event.defaultPrevented) return;
  event.preventDefault();
  root.open(link.href);
});

/** Electron moves a window by the areas that its style sheet names; this browser knows them in installed apps only. */
function dragArea(node: Element | null): boolean {
  if (!node) return false;
  const area = getComputedStyle(node).getPropertyValue('app-region');
  return area === 'drag' || (area !== 'no-drag' && dragArea(node.parentElement));
}
addEventListener('pointerdown', ({ target, button, pointerId, screenX, screenY }) => {
  const desk = root.QMDesk as DeskBridge | undefined;
  if (button !== 0 || !(target instanceof Element) || !dragArea(target)) return;
  const from = desk?.getBounds();
  if (!from) return;
  const move = (event: Event) => {
    const to = event as PointerEvent;
    desk?.setBounds({ ...from, x: from.x + to.screenX - screenX, y: from.y + to.screenY - screenY });
  };
  target.setPointerCapture(pointerId);
  target.addEventListener('pointermove', move);
  target.addEventListener('lostpointercapture', () => target.removeEventListener('pointermove', move), { once: true });
});
