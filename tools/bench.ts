// Measures the real page: start-up, milliseconds a frame for each scene and layout, an 8-hour catch-up, memory.
//   npm run bench [-- --json] [--frames 200] [--only strip]
// Machines are noisy, so the floor (one full copy and one full multiply tint of the same canvas) is measured in the
// same run, and each frame is given as a multiple of it.
import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import { openPage, servePage } from './page';
import { stage, type Wishes } from './stage';

const { values } = parseArgs({
  options: {
    json: { type: 'boolean' },
    frames: { type: 'string', default: '200' },
    only: { type: 'string', default: '' },
  },
});

interface Row {
  name: string;
  median: number;
  worst: number;
  floor: number;
  timesFloor: number;
}

/** Runs in the page: draws frames as the loop does, forced to completion by reading one pixel. */
function measure(frames: number): Omit<Row, 'name'> {
  interface Parts {
    Game: { update(dt: number): void; view(): unknown };
    Render: { frame(view: unknown, dt: number): void };
  }
  const { QM } = globalThis as unknown as { QM: Parts };
  const canvas = document.querySelector('canvas')!;
  const probe = document.createElement('canvas');
  [probe.width, probe.height] = [1, 1];
  const reader = probe.getContext('2d', { willReadFrequently: true })!;
  const settle = (from: HTMLCanvasElement) => {
    reader.drawImage(from, 0, 0, 1, 1, 0, 0, 1, 1);
    reader.getImageData(0, 0, 1, 1);
  };
  const times = (work: () => void, from: HTMLCanvasElement) => {
    const all: number[] = [];
    for (let i = 0; i < frames; i++) {
      const began = performance.now();
      work();
      settle(from);
      all.push(performance.now() - began);
    }
    return all.slice(Math.min(10, frames >> 2)).sort((a, b) => a - b);
  };
  const copy = document.createElement('canvas');
  [copy.width, copy.height] = [canvas.width, canvas.height];
  const ctx = copy.getContext('2d')!;
  const floors = times(() => {
    ctx.globalCompositeOperation = 'source-over';
    ctx.drawImage(canvas, 0, 0);
    ctx.globalCompositeOperation = 'multiply';
    ctx.fillStyle = '#8090c0';
    ctx.fillRect(0, 0, copy.width, copy.height);
  }, copy);
  const drawn = times(() => {
    QM.Game.update(1 / 30);
    QM.Render.frame(QM.Game.view(), 1 / 30);
  }, canvas);
  const median = drawn[drawn.length >> 1];
  const floor = floors[floors.length >> 1];
  return { median, worst: drawn[drawn.length - 1], floor, timesFloor: median / floor };
}

const LAYOUTS = [
  { name: 'strip 1920x200', width: 1920, height: 200, strip: true },
  { name: 'full 540x960', width: 540, height: 960, strip: false },
];
const SCENES: [string, Wishes][] = [
  ['station, noon', { hour: 12, season: 'spring', weather: 'clear' }],
  ['station, rain at dusk', { hour: 18.5, season: 'autumn', weather: 'rain' }],
  ['station, snow at night', { hour: 22, season: 'winter', weather: 'snow' }],
];

async function startUp(page: Page): Promise<number> {
  return page.evaluate(() => performance.getEntriesByName('first-frame')[0]?.startTime ?? Number.NaN);
}

const server = await servePage();
const rows: Row[] = [];
const facts: Record<string, number> = {};
for (const layout of LAYOUTS.filter((l) => l.name.includes(values.only))) {
  const { page, complaints, close } = await openPage(server.url, layout);
  await page.waitForTimeout(1000);
  facts[`first picture, ${layout.name} (ms)`] = await startUp(page);
  for (const [name, wishes] of SCENES) {
    await stage(page, wishes);
    rows.push({ name: `${layout.name}, ${name}`, ...(await page.evaluate(measure, Number(values.frames))) });
  }
  facts[`8 hours away, ${layout.name} (ms)`] = await page.evaluate(() => {
    const { QM } = globalThis as unknown as { QM: { Game: { debug: { away(h: number): void } } } };
    const began = performance.now();
    QM.Game.debug.away(8);
    return performance.now() - began;
  });
  facts[`page memory, ${layout.name} (MB)`] = await page.evaluate(
    () => (performance as unknown as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize / 1048576,
  );
  for (const line of complaints) console.error(line);
  await close();
}
await server.close();

if (values.json) console.log(JSON.stringify({ rows, facts }, null, 2));
else {
  const round = (v: number) => Number(v.toFixed(2));
  const columns = (r: Row) => ({ median: round(r.median), worst: round(r.worst), 'times floor': round(r.timesFloor) });
  console.table(Object.fromEntries(rows.map((r) => [r.name, columns(r)])));
  console.table(Object.fromEntries(Object.entries(facts).map(([name, value]) => [name, round(value)])));
}
