// Builds the real page, serves it from this machine and opens it in Chromium without a window: the ground for
// pictures, measurements and tests that play as a player would.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { build, type PreviewServer, preview } from 'vite';
import { launchChromium } from './chromium';
import { ownClockAndChance } from './play-in-page';

interface PageOptions {
  width: number;
  height: number;
  /** Device pixels for a page pixel, as on a scaled screen. */
  scale?: number;
  /** The low strip of the desktop; otherwise the full window. */
  strip: boolean;
  /** Text of a save that the page starts with. */
  save?: string;
  /** The browser's language, `ja-JP`; a new game takes it over. */
  locale?: string;
  /** Of the page's own chance; without it every visit is another. */
  seed?: number;
  /** Its time stands still but for what `page.clock` lets pass, and begins at the same moment each time. */
  still?: boolean;
  /** Arguments of the browser itself. */
  args?: string[];
}

export interface OpenPage {
  page: Page;
  browser: Browser;
  /** Everything that the page logged as a warning or an error, in order. */
  complaints: string[];
  close(): Promise<void>;
}

const ALONE = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

/** Serves the page: the one that BUILT_PAGE names, else one built for this purpose. */
export async function servePage(): Promise<{ url: string; close(): Promise<void> }> {
  const built = process.env.BUILT_PAGE;
  const outDir = built || mkdtempSync(join(tmpdir(), 'quenmoor-page-'));
  if (!built) await build({ logLevel: 'error', build: { outDir } });
  const server: PreviewServer = await preview({
    logLevel: 'error',
    build: { outDir },
    // Alone with its own files, the page gets clocks that tell more than tenths of a millisecond.
    preview: { host: '127.0.0.1', port: 0, headers: ALONE },
  });
  return {
    url: server.resolvedUrls!.local[0],
    async close() {
      await server.close();
      if (!built) rmSync(outDir, { recursive: true, force: true });
    },
  };
}

/** Runs in the page before its own scripts: a desktop shell that only knows its window mode, and the save to start with. */
function pretendDesk({ strip, save }: { strip: boolean; save?: string }): void {
  if (save && !localStorage.getItem('quenmoor.save')) localStorage.setItem('quenmoor.save', save);
  let mode = strip ? 'mini' : 'full';
  const desk = {
    isDesktop: true,
    getMode: () => mode,
    setMode: (next: string) => {
      mode = next;
    },
    onMode: () => undefined,
    onVis: () => undefined,
  };
  Object.defineProperty(globalThis, 'QMDesk', { value: desk });
}

/**
 * Stops the page's own loop, so that a tool can draw frame by frame: at the display's own rate it waits for callbacks, and from now on none
 * comes.
 */
export async function holdLoop(page: Page): Promise<void> {
  await page.evaluate(() => {
    const scope = globalThis as unknown as {
      QM: { Game: { setSetting(id: string, value: unknown): void } };
      requestAnimationFrame(): number;
    };
    scope.QM.Game.setSetting('fps', 60);
    scope.requestAnimationFrame = () => 1;
  });
}

/** The same: keeps at the canvas what the game draws on. The canvas itself shows only frames that are done. */
function keepDrawing(): void {
  const { prototype } = HTMLCanvasElement;
  const handOver = prototype.transferControlToOffscreen;
  prototype.transferControlToOffscreen = function (this: DrawnCanvas) {
    this.drawing = handOver.call(this);
    return this.drawing;
  };
}
export type DrawnCanvas = HTMLCanvasElement & { drawing: OffscreenCanvas };

/**
 * Runs in a page whose clock stands still: each look at the clock takes a millisecond of the frame, about as long as a painter works between
 * two. Or none of those who share their work out over frames would ever stop.
 */
function clockOfWork(): void {
  const real = performance.now.bind(performance);
  const began = real();
  const now = () => real() - began;
  let [frame, looks] = [0, 0];
  performance.now = () => {
    if (now() !== frame) [frame, looks] = [now(), 0];
    return frame + looks++;
  };
}

/** An ordinary day. */
const MOMENT = new Date(2026, 4, 20, 10);

export async function openPage(url: string, options: PageOptions): Promise<OpenPage> {
  const browser = await launchChromium(options.args);
  const { width, height, scale, locale } = options;
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: scale, locale });
  page.setDefaultTimeout(120_000);
  const complaints: string[] = [];
  page.on('console', (message) => {
    if (['warning', 'error'].includes(message.type())) complaints.push(`${message.type()}: ${message.text()}`);
  });
  page.on('pageerror', (error) => complaints.push(`exception: ${error.stack ?? error.message}`));
  // The runner of these tools wraps named functions in a helper of its own, also those that are sent into the page.
  await page.addInitScript('globalThis.__name = (work) => work;');
  await page.addInitScript(keepDrawing);
  await page.addInitScript(pretendDesk, { strip: options.strip, save: options.save });
  if (options.still) {
    await page.clock.install({ time: MOMENT.getTime() - 60_000 });
    await page.clock.pauseAt(MOMENT);
    await page.addInitScript(clockOfWork);
  }
  if (options.seed !== undefined) await page.addInitScript(ownClockAndChance, options.seed);
  await page.goto(url);
  await page.waitForFunction(() => (globalThis as { QM?: { Game?: { state?: unknown } } }).QM?.Game?.state);
  return { page, browser, complaints, close: () => browser.close() };
}
