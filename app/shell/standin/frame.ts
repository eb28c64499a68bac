// The page inside the stand-in's window: serves its requests, carries its messages, and keeps it where it is. Nothing it
// asks for reaches the network.
import { EventEmitter } from 'node:events';
import type { PageContents } from '../host';
import type { Chromium, DevtoolsEvent } from './chromium';
import { BINDING, ownAddress, type PageMessage, RECEIVER, REPLIES, webAddress, webPolicy } from './wire';

/** Long files go out in pieces; the player asks for the next one as it needs it. */
const PIECE = 1_000_000;

type SchemeHandler = (request: Request) => Response | Promise<Response>;
export const schemes = new Map<string, SchemeHandler>();

type Listener = (event: object, ...args: unknown[]) => unknown;
export const messages = { sent: new EventEmitter(), invoked: new Map<string, Listener>() };

interface Paused {
  requestId: string;
  frameId: string;
  resourceType: string;
  request: { url: string; headers: Record<string, string> };
}

class Cancellable {
  prevented = false;
  preventDefault(): void {
    this.prevented = true;
  }
}

/** The first piece of a partial answer, with its headers set right; any other answer whole. */
async function bodyOf(response: Response): Promise<{ body: Buffer; headers: Headers }> {
  const headers = new Headers(response.headers);
  const range = /^bytes (\d+)-\d+\/(\d+)$/.exec(headers.get('content-range') ?? '');
  if (response.status !== 206 || !range || !response.body) {
    return { body: Buffer.from(await response.arrayBuffer()), headers };
  }
  const pieces: Uint8Array[] = [];
  let length = 0;
  const reader = response.body.getReader();
  while (length < PIECE) {
    const { done, value } = await reader.read();
    if (done) break;
    pieces.push(value);
    length += value.length;
  }
  await reader.cancel();
  headers.set('content-range', `bytes ${range[1]}-${Number(range[1]) + length - 1}/${range[2]}`);
  headers.set('content-length', String(length));
  return { body: Buffer.concat(pieces), headers };
}

export class PageFrame extends EventEmitter implements PageContents {
  /** Who the messages come from; only the page's top frame is this very object. */
  readonly mainFrame = { url: '' };
  private session = '';
  private frameId = '';
  private frames = new Map<number, string>();
  private replies = new Map<string, Promise<unknown>>();
  private awaited = new Map<string, () => void>();
  private loading = '';
  private openOutside = (_details: { url: string }): unknown => null;

  constructor(private browser: Chromium) {
    super();
  }

  private command = (method: string, params: object = {}) => this.browser.send(method, params, this.session);

  async attach(targetId: string, bridge: string): Promise<void> {
    const { sessionId } = await this.browser.send('Target.attachToTarget', { targetId, flatten: true });
    this.session = sessionId;
    this.frameId = (await this.command('Page.getFrameTree')).frameTree.frame.id;
    await this.command('Page.enable');
    await this.command('Runtime.enable');
    await this.command('Runtime.addBinding', { name: BINDING });
    await this.command('Fetch.enable', { patterns: [{ urlPattern: '*' }] });
    await this.command('Page.addScriptToEvaluateOnNewDocument', {
      source: `if (location.protocol === 'http:' && top === self) (() => {${bridge}\n})();`,
    });
  }

  async load(url: string): Promise<void> {
    this.loading = webAddress(url);
    await this.command('Page.navigate', { url: this.loading });
  }

  /** Lets the page save before it goes. */
  async close(): Promise<void> {
    await this.command('Page.close');
  }

  send(channel: string, value: unknown): void {
    const expression = `globalThis.${RECEIVER}?.(${JSON.stringify(channel)}, ${JSON.stringify(value)})`;
    this.command('Runtime.evaluate', { expression }).catch(() => {});
  }

  setWindowOpenHandler(handler: (details: { url: string }) => unknown): void {
    this.openOutside = handler;
  }

  /** Here the browser's own key opens them: Ctrl+Shift+I. */
  openDevTools(): void {}

  hear({ method, sessionId, params }: DevtoolsEvent): void {
    if (!sessionId || sessionId !== this.session) return;
    if (method === 'Fetch.requestPaused') this.serve(params).catch(() => this.refuse(params.requestId));
    else if (method === 'Runtime.bindingCalled') this.take(params.executionContextId, JSON.parse(params.payload));
    else if (method === 'Runtime.executionContextCreated') {
      this.frames.set(params.context.id, params.context.auxData?.frameId);
    } else if (method === 'Runtime.executionContextsCleared') this.frames.clear();
    else if (method === 'Page.domContentEventFired' && this.mainFrame.url) this.emit('dom-ready');
    else if (method === 'Page.loadEventFired' && this.mainFrame.url) this.emit('did-finish-load');
    else if (method === 'Page.frameNavigated' && !params.frame.parentId) {
      this.mainFrame.url = ownAddress(params.frame.url);
    }
  }

  private take(context: number, { id, kind, channel, args }: PageMessage): void {
    const known = this.frames.get(context) === this.frameId;
    const event = { sender: this, senderFrame: known ? this.mainFrame : null, returnValue: null as unknown };
    if (channel === 'host:open') this.openOutside({ url: String(args[0]) });
    else if (channel === 'host:key') {
      const press = new Cancellable();
      this.emit('before-input-event', press, args[0]);
      event.returnValue = press.prevented;
    } else if (kind !== 'invoke') messages.sent.emit(channel, event, ...args);
    if (kind === 'send') return;
    const answer = async () => (kind === 'sync' ? event.returnValue : messages.invoked.get(channel)?.(event, ...args));
    this.replies.set(
      id,
      answer().then(
        (value) => ({ value }),
        (error) => ({ error: String(error) }),
      ),
    );
    this.awaited.get(id)?.();
    this.awaited.delete(id);
  }

  private async replyTo(id: string): Promise<unknown> {
    // The request and the message travel separately; either may come first.
    if (!this.replies.has(id)) await new Promise<void>((resolve) => this.awaited.set(id, resolve));
    const reply = await this.replies.get(id);
    this.replies.delete(id);
    return reply;
  }

  private refuse(requestId: string): void {
    this.command('Fetch.failRequest', { requestId, errorReason: 'Aborted' }).catch(() => {});
  }

  /** A page that wants to go elsewhere is asked about first, as a link or a script might have sent it. */
  private mayGo({ resourceType, request }: Paused): boolean {
    if (resourceType !== 'Document' || request.url === this.loading) return true;
    const leave = new Cancellable();
    this.emit('will-navigate', leave, ownAddress(request.url));
    return !leave.prevented;
  }

  private async serve(paused: Paused): Promise<void> {
    const { requestId, request } = paused;
    const url = ownAddress(request.url);
    const handler = schemes.get(url.split(':', 1)[0]);
    const home = new URL(this.loading).origin + REPLIES;
    if (request.url.startsWith(home)) {
      const reply = await this.replyTo(request.url.slice(home.length));
      return this.fulfil(requestId, Response.json(reply));
    }
    if (!this.mayGo(paused) || !handler) return this.refuse(requestId);
    return this.fulfil(requestId, await handler(new Request(url, { headers: request.headers })));
  }

  private async fulfil(requestId: string, response: Response): Promise<void> {
    const { body, headers } = await bodyOf(response);
    const policy = headers.get('content-security-policy');
    if (policy) headers.set('content-security-policy', webPolicy(policy));
    await this.command('Fetch.fulfillRequest', {
      requestId,
      responseCode: response.status,
      responseHeaders: [...headers].map(([name, value]) => ({ name, value })),
      body: body.toString('base64'),
    });
  }
}
