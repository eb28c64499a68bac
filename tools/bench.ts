// Measures the real page: start-up, milliseconds a frame for each scene and layout, the dearest frame while light, season and weather
// change, an 8-hour catch-up, and what the whole program costs beside a window that only copies and tints a canvas.
//   npm run bench [-- --json] [--frames 400] [--only strip] [--quick] [--cold]
//   npm run bench -- --places [--sound] [--only strip] [--warm 80]     only what the whole program costs in each place (bench-places.ts),
//                                                                       after so many seconds of play in each
// Machines are noisy, so the floor (one full copy and one full multiply tint of the same canvas) is measured in turn with the
// frames, and each frame is given as a multiple of it. `--quick` leaves out the two slow parts, the dearest frame and the whole program.
// A frame is the game's step, its view and the picture; "picture alone" is the same multiple without the first two.
// A row is the middle one of three rounds. "Through changes" begins one second after a new page's start; the scenes are measured as
// they run all day, after some minutes of play, or with `--cold` in one round while the browser still works on the code.
import type { CDPSession, Page } from 'playwright-core';
import { placeCosts } from './bench-places';
import { COUNT, NUMBER, oneOf, readOptions } from './options';
import { type DrawnCanvas, holdLoop, type OpenPage, openPage, servePage } from './page';
import { memoryOf, openFloorWindow, processorSeconds, threadClock } from './processor';
import { stage, type Wishes } from './stage';

const { values } = readOptions({
  options: {
    json: { type: 'boolean' },
    frames: { type: 'string', takes: COUNT, default: '400' },
    only: { type: 'string', takes: oneOf(['strip', 'full']) },
    quick: { type: 'boolean' },
    cold: { type: 'boolean' },
    places: { type: 'boolean' },
    sound: { type: 'boolean' },
    warm: { type: 'string', takes: NUMBER, default: '80' },
  },
});

interface Row {
  name: string;
  median: number;
  worst: number;
  floor: number;
  timesFloor: number;
  pictureAlone: number;
}
interface Parts {
  Game: {
    update(dt: number): void;
    view(): { scene: string; cut: object | null };
    debug: { away(h: number): void };
    setSetting(k: string, v: unknown): void;
  };
  Render: { frame(view: unknown, dt: number): void };
  UI?: { frame?(dt: number): void };
}

interface Times {
  floors: number[];
  drawn: number[];
  /** Of each frame, what came after the game's part. */
  pictures: number[];
}

function rowOf(name: string, { floors, drawn, pictures }: Times): Row {
  const [floor, median, picture] = [floors, drawn, pictures].map((all) => all.sort((a, b) => a - b)[all.length >> 1]);
  return {
    name,
    median,
    worst: drawn[drawn.length - 1],
    floor,
    timesFloor: median / floor,
    pictureAlone: picture / floor,
  };
}

const middleOf = (rounds: Row[]) => rounds.sort((a, b) => a.timesFloor - b.timesFloor)[rounds.length >> 1];

/** Runs in the page: draws frames as the loop does, forced to completion by reading one pixel. Null when he has left the station. */
function measure({ settle, frames }: { settle: number; frames: number }): Times | null {
  const { QM } = globalThis as unknown as { QM: Parts };
  const canvas = (document.getElementById('game') as DrawnCanvas).drawing;
  const probe = document.createElement('canvas');
  [probe.width, probe.height] = [1, 1];
  const reader = probe.getContext('2d', { willReadFrequently: true })!;
  const copy = document.createElement('canvas');
  [copy.width, copy.height] = [canvas.width, canvas.height];
  const ctx = copy.getContext('2d')!;
  const time = (work: () => void, from: HTMLCanvasElement | OffscreenCanvas) => {
    const began = performance.now();
    work();
    reader.drawImage(from, 0, 0, 1, 1, 0, 0, 1, 1);
    reader.getImageData(0, 0, 1, 1);
    return performance.now() - began;
  };
  const copyAndTint = () => {
    ctx.globalCompositeOperation = 'source-over';
    ctx.drawImage(canvas, 0, 0);
    ctx.globalCompositeOperation = 'multiply';
    ctx.fillStyle = '#8090c0';
    ctx.fillRect(0, 0, copy.width, copy.height);
  };
  let left = false;
  let played = 0;
  const draw = () => {
    const began = performance.now();
    QM.Game.update(1 / 30);
    const view = QM.Game.view();
    played = performance.now() - began;
    left ||= view.scene !== 'station';
    QM.Render.frame(view, 1 / 30);
  };
  const [floors, drawn, pictures]: number[][] = [[], [], []];
  const BLOCK = 20;
  for (let i = 0; i < settle; i++) time(draw, canvas);
  for (let done = -BLOCK; done < frames; done += BLOCK) {
    // The first of a block finds the other's pictures in the caches, and the first block warms up.
    for (const [work, from, into] of [[copyAndTint, copy, floors] as const, [draw, canvas, drawn] as const]) {
      time(work, from);
      for (let i = 0; i < BLOCK; i++) {
        const ms = time(work, from);
        if (done < 0) continue;
        into.push(ms);
        if (work === draw) pictures.push(ms - played);
      }
    }
  }
  return left ? null : { floors, drawn, pictures };
}

const LAYOUTS = [
  { name: 'strip 1920x200', width: 1920, height: 200, strip: true },
  { name: 'full 540x960', width: 540, height: 960, strip: false },
];
const SCENES: [string, Wishes][] = [
  ['station, noon', { hour: 12, season: 'spring', weather: 'clear' }],
  ['station, golden hour', { hour: 17.3, season: 'autumn', weather: 'clear' }],
  ['station, rain at dusk', { hour: 18.5, season: 'autumn', weather: 'rain' }],
  ['station, storm at night', { hour: 20, season: 'summer', weather: 'storm' }],
  ['station, snow at night', { hour: 22, season: 'winter', weather: 'snow' }],
  ['station, fog at dawn', { hour: 6.5, season: 'autumn', weather: 'fog' }],
];
/** A passenger's train keeps the robot at the station, and makes the picture as busy as it gets. */
const BUSY = 'debug.passenger()';

const TRIES = 5;
/** Frames until the weather has its full strength and the train stands. */
const SETTLE = 600;

async function atStation(page: Page, wishes: Wishes, settle: number): Promise<Times> {
  for (let i = 0; i < TRIES; i++) {
    await stage(page, { ...wishes, run: BUSY }, 0.2);
    const times = await page.evaluate(measure, { settle, frames: Number(values.frames) });
    if (times) return times;
  }
  throw new Error('The robot does not stay at the station.');
}

async function scenes(page: Page, layout: string): Promise<Row[]> {
  const rounds: Row[][] = SCENES.map(() => []);
  for (const counts of values.cold ? [true] : [false, true, true, true]) {
    for (const [i, [name, wishes]] of SCENES.entries()) {
      const times = await atStation(page, wishes, SETTLE);
      if (counts) rounds[i].push(rowOf(`${layout}, ${name}`, times));
    }
  }
  return rounds.map(middleOf);
}

const STARTS = 5;

/** Milliseconds from the page's start to its first picture: the middle one of a few fresh starts. */
async function startUp(url: string, layout: (typeof LAYOUTS)[number]): Promise<number> {
  const all: number[] = [];
  for (let i = 0; i < STARTS; i++) {
    const { page, close } = await openPage(url, layout);
    await page.waitForFunction(() => performance.getEntriesByName('first-frame').length);
    all.push(await page.evaluate(() => performance.getEntriesByName('first-frame')[0].startTime));
    await close();
  }
  return all.sort((a, b) => a - b)[STARTS >> 1];
}

/** A day in which everything changes, one thing after the other. */
const CHANGES = [
  'shiftHours(1)',
  "weather('cloudy')",
  'shiftHours(1)',
  "season('summer')",
  "weather('rain')",
  'shiftHours(1)',
  "season('autumn')",
  "weather('fog')",
  'shiftHours(1)',
  "season('winter')",
  "weather('snow')",
  'shiftHours(1)',
  "weather('clear')",
  "season('spring')",
];
const AFTER_A_CHANGE = 60;

/** That day from the afternoon into the night, in a page of its own. */
async function throughChanges(url: string, layout: (typeof LAYOUTS)[number]): Promise<Row> {
  const { page, close } = await openPage(url, layout);
  await stage(page, { hour: 14, season: 'spring', weather: 'clear' }, 1);
  const all: Times = { floors: [], drawn: [], pictures: [] };
  for (const change of CHANGES) {
    await page.evaluate(`QM.Game.debug.${change}`);
    const { floors, drawn, pictures } = await atStation(page, {}, 0);
    all.floors.push(...floors);
    all.drawn.push(...drawn);
    all.pictures.push(...pictures);
  }
  await close();
  return rowOf(`${layout.name}, station, through changes`, all);
}

/** Stops the page's own loop. Answers what draws one frame, and how long it takes of the thread's processor time: others don't lengthen it. */
async function singleFrames(page: Page): Promise<{ session: CDPSession; draw(): Promise<number> }> {
  await holdLoop(page);
  await page.evaluate(() => {
    const scope = globalThis as unknown as { QM: Parts; oneFrame(): void };
    const { QM } = scope;
    scope.oneFrame = () => {
      QM.Game.update(1 / 30);
      QM.Render.frame(QM.Game.view(), 1 / 30);
      QM.UI?.frame?.(1 / 30);
    };
  });
  const { now, session } = await threadClock(page);
  const draw = async () => {
    const before = await now();
    await session.send('Runtime.evaluate', { expression: 'oneFrame()' });
    return (await now()) - before;
  };
  return { session, draw };
}

/** The dearest single frame of that day. */
async function dearestFrame(page: Page): Promise<{ ms: number; after: string }> {
  const { session, draw } = await singleFrames(page);
  let dearest = { ms: 0, after: '' };
  for (const change of CHANGES) {
    await session.send('Runtime.evaluate', { expression: `QM.Game.debug.${change}` });
    for (let i = 0; i < AFTER_A_CHANGE; i++) {
      const ms = await draw();
      if (ms > dearest.ms) dearest = { ms, after: change };
    }
  }
  return dearest;
}

/** The dearest frame of the film that opens a new game, and the middle one. */
async function openingFilm(url: string, layout: (typeof LAYOUTS)[number]): Promise<[dearest: number, middle: number]> {
  const { page, close } = await openPage(url, layout);
  const { draw } = await singleFrames(page);
  const all: number[] = [];
  while (await page.evaluate(() => !!(globalThis as unknown as { QM: Parts }).QM.Game.view().cut))
    all.push(await draw());
  await close();
  // The last one shows the station already.
  all.pop();
  all.sort((a, b) => a - b);
  return [all[all.length - 1], all[all.length >> 1]];
}

const WARM_UP = 20_000;
const ROUNDS = 4;
const ROUND = 5000;

/** The program as it lives beside somebody's work, and a window that only copies and tints such a canvas as often. */
async function wholeProgram({ page, browser }: OpenPage, size: { width: number; height: number }) {
  const floor = await openFloorWindow(size);
  await page.waitForTimeout(WARM_UP);
  const seconds = async () => [await processorSeconds(browser), await processorSeconds(floor)];
  const shares: [number, number] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  for (let round = 0; round < ROUNDS; round++) {
    const before = await seconds();
    await page.waitForTimeout(ROUND);
    const after = await seconds();
    // Whoever else works on this machine can only add to it.
    for (const i of [0, 1] as const) shares[i] = Math.min(shares[i], (after[i] - before[i]) / (ROUND / 1000));
  }
  const more = (await memoryOf(browser)) - (await memoryOf(floor));
  await floor.close();
  return { shares, more };
}

const server = await servePage();
if (values.places) {
  for (const layout of LAYOUTS.filter((l) => l.name.includes(values.only ?? ''))) {
    const { rows, more } = await placeCosts(server.url, layout, !!values.sound, Number(values.warm));
    const round = (v: number) => Number(v.toFixed(2));
    const rounded = Object.entries(rows).map(([name, row]) => [
      name,
      Object.fromEntries(Object.entries(row).map(([k, v]) => [k, round(v)])),
    ]);
    console.table(Object.fromEntries(rounded));
    console.log(`${layout.name}: ${Math.round(more)} MB more than the floor once all places were visited`);
  }
  await server.close();
  process.exit();
}
const rows: Row[] = [];
const facts: Record<string, number> = {};
for (const layout of LAYOUTS.filter((l) => l.name.includes(values.only ?? ''))) {
  facts[`first picture, ${layout.name} (ms)`] = await startUp(server.url, layout);
  const days: Row[] = [];
  while (days.length < 3) days.push(await throughChanges(server.url, layout));
  rows.push(middleOf(days));
  const open = await openPage(server.url, layout);
  const { page, complaints, close } = open;
  if (!values.quick) {
    await stage(page, SCENES[0][1]);
    const { shares, more } = await wholeProgram(open, layout);
    facts[`whole program, ${layout.name} (% of a core)`] = 100 * shares[0];
    facts[`whole program, ${layout.name} (times floor)`] = shares[0] / shares[1];
    facts[`more memory than the floor, ${layout.name} (MB)`] = more;
    // The first press brings the sound: with its default volume, and the radio on.
    await page.keyboard.press('Shift');
    const heard = await wholeProgram(open, layout);
    facts[`with sound and radio, ${layout.name} (% of a core)`] = 100 * heard.shares[0];
    facts[`with sound and radio, ${layout.name} (times floor)`] = heard.shares[0] / heard.shares[1];
    await page.evaluate(() => (globalThis as unknown as { QM: Parts }).QM.Game.setSetting('sound', false));
  }
  rows.push(...(await scenes(page, layout.name)));
  facts[`8 hours away, ${layout.name} (ms)`] = await page.evaluate(() => {
    const { QM } = globalThis as unknown as { QM: Parts };
    const began = performance.now();
    QM.Game.debug.away(8);
    return performance.now() - began;
  });
  facts[`page memory, ${layout.name} (MB)`] = await page.evaluate(
    () => (performance as unknown as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize / 1048576,
  );
  if (!values.quick) {
    const [dearest, middle] = await openingFilm(server.url, layout);
    facts[`opening film, ${layout.name}, dearest frame (ms)`] = dearest;
    facts[`opening film, ${layout.name}, middle frame (ms)`] = middle;
    const { ms, after } = await dearestFrame(page);
    facts[`dearest frame, ${layout.name}, after ${after} (ms)`] = ms;
  }
  for (const line of complaints) console.error(line);
  await close();
}
await server.close();

if (values.json) console.log(JSON.stringify({ rows, facts }, null, 2));
else {
  const round = (v: number) => Number(v.toFixed(2));
  const columns = (r: Row) => ({
    median: round(r.median),
    worst: round(r.worst),
    'times floor': round(r.timesFloor),
    'picture alone': round(r.pictureAlone),
  });
  console.table(Object.fromEntries(rows.map((r) => [r.name, columns(r)])));
  console.table(Object.fromEntries(Object.entries(facts).map(([name, value]) => [name, round(value)])));
}
