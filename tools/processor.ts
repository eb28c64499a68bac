// Processor time and memory of a running browser, all its processes together, and the window that measurements are compared with:
// one that only copies and tints a canvas. On a busy machine the clock on the wall says little; these hold.
import { readFileSync } from 'node:fs';
import type { Browser, CDPSession, Page } from 'playwright-core';
import { launchChromium } from './chromium';

interface Process {
  id: number;
  cpuTime: number;
}

async function processesOf(browser: Browser): Promise<Process[]> {
  const session = await browser.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  await session.detach();
  return processInfo;
}

/** Seconds that all processes of a browser have been running so far. */
export async function processorSeconds(browser: Browser): Promise<number> {
  return (await processesOf(browser)).reduce((sum, { cpuTime }) => sum + cpuTime, 0);
}

/** Megabytes of all processes, shared ones counted by their share; NaN where the system doesn't tell. */
export async function memoryOf(browser: Browser): Promise<number> {
  try {
    const share = ({ id }: Process) =>
      Number(/^Pss:\s+(\d+)/m.exec(readFileSync(`/proc/${id}/smaps_rollup`, 'utf8'))?.[1]);
    return (await processesOf(browser)).reduce((sum, one) => sum + share(one), 0) / 1024;
  } catch {
    return Number.NaN;
  }
}

/** Milliseconds for which the page's own thread has been running, as a function to call again and again. */
export async function threadClock(page: Page): Promise<{ now(): Promise<number>; session: CDPSession }> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const now = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
  return { now, session };
}

/** Runs in the page: thirty times a second one copy and one tint of a whole canvas. */
function copyAndTint({ width, height }: { width: number; height: number }): void {
  const canvas = () => Object.assign(document.createElement('canvas'), { width, height });
  const [shown, picture] = [canvas(), canvas()];
  shown.style.display = 'block';
  document.body.style.margin = '0';
  document.body.append(shown);
  const from = picture.getContext('2d')!;
  for (let i = 0; i < 4000; i++) {
    from.fillStyle = `hsl(${(37 * i) % 360} 50% 50%)`;
    from.fillRect((71 * i) % width, (13 * i) % height, 40, 20);
  }
  const ctx = shown.getContext('2d', { alpha: false })!;
  let [last, n] = [0, 0];
  const frame = (ts: number) => {
    requestAnimationFrame(frame);
    if (ts < last + 1000 / 30 - 4) return;
    last = ts;
    ctx.globalCompositeOperation = 'source-over';
    ctx.drawImage(picture, 0, 0);
    ctx.globalCompositeOperation = 'multiply';
    ctx.fillStyle = ++n % 2 ? '#8090c0' : '#8190c0';
    ctx.fillRect(0, 0, width, height);
  };
  requestAnimationFrame(frame);
}

export async function openFloorWindow(size: { width: number; height: number }): Promise<Browser> {
  const browser = await launchChromium();
  const page = await browser.newPage({ viewport: size });
  await page.addInitScript('globalThis.__name = (work) => work;');
  await page.goto('data:text/html,<!doctype html>');
  await page.evaluate(copyAndTint, size);
  return browser;
}
