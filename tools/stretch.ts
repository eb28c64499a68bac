// A stretch of moving pictures: the page's time passes only between them, so a busy machine changes nothing, and the same seed shows the
// same again. Names those in which something leaps; sheets show them in order.
import { existsSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { squaresChanged } from './changes';
import { LATER, type Leaps, leapsAt, type Still } from './leaps';
import type { OpenPage } from './page';
import { type Photo, savePhotoSheets } from './photo-sheet';
import type { Live } from './play-in-page';
import { type Pixels, readPng } from './png';

export interface Stretch {
  count: number;
  /** Milliseconds of the page's time from one picture to the next. */
  every?: number;
  /** What of each is on the sheets: `robot`, who is followed, or `x,y,width,height` in the window; else all of it. */
  part?: string;
  /** Only each so manieth picture is kept, and those around a leap. */
  keep?: number;
  /** Runs before the picture of this number. */
  before?: (number: number, page: Page) => unknown;
}

/** The page's time goes on, and that of its style sheets, which have a clock of their own. */
export async function pass(page: Page, ms: number): Promise<void> {
  await page.clock.runFor(ms);
  await page.evaluate(moveStyles, ms);
}

function moveStyles(ms: number): void {
  const scope = globalThis as { moved?: WeakMap<Animation, number> };
  scope.moved ??= new WeakMap();
  for (const move of document.getAnimations()) {
    const at = (scope.moved.get(move) ?? 0) + ms;
    scope.moved.set(move, at);
    move.pause();
    if (at < Number(move.effect?.getComputedTiming().endTime)) move.currentTime = at;
    else move.finish();
  }
}

interface Seen extends Omit<Still, 'changes'> {
  robot: { x: number; y: number } | null;
}

/** Runs in the page. */
function look(follow: boolean): Seen {
  const { QM } = globalThis as unknown as { QM: Live };
  const view = QM.Game.view();
  const places: Still['places'] = {};
  const walk = (part: object, name: string, depth: number) => {
    const { x, key, id } = part as { x?: number; key?: string; id?: string };
    if (typeof x === 'number' && 'dir' in part) places[[name, id, key].filter(Boolean).join(' ')] = x;
    for (const [field, value] of Object.entries(part))
      if (depth && value && typeof value === 'object') walk(value, Array.isArray(part) ? name : field, depth - 1);
  };
  walk(view, '', 5);
  const { town, ride, car, cut, night, walk: street, wx, robot: him, paxSay } = view;
  const scene = [view.scene, town?.id, town?.district, ride?.from, car?.index, cut?.id, cut?.shot, !!night].join();
  const words = [him?.talk, him?.thought?.text, car?.robot?.talk, paxSay?.text].filter(Boolean).join();
  const STEP = 12;
  let robot: Seen['robot'] = null;
  for (let y = 4; follow && y < innerHeight && !robot; y += STEP)
    for (let x = 4; x < innerWidth && !robot; x += STEP) if (QM.Render.pick(x, y)?.kind === 'robot') robot = { x, y };
  return { places, scene, words, flash: wx.flash > 0 || !!street?.photo, robot };
}

/** Pictures that are kept with one in which something leaps. */
const AROUND = [-2, -1, 0, 1, 2];

/** He is followed in steps, so that his own steps can be seen. */
const [AROUND_HIM, FOLLOWED] = [320, 80];

function partOf(wish: string | undefined, robot: Seen['robot'], width: number, height: number): Photo['part'] {
  if (!wish) return undefined;
  if (wish !== 'robot') {
    const [x, y, w, h] = wish.split(',').map(Number);
    return { x, y, width: w, height: h };
  }
  const [w, h] = [Math.min(width, AROUND_HIM), Math.min(height, AROUND_HIM)];
  const place = (at: number, size: number, all: number) =>
    Math.max(0, Math.min(all - size, Math.round((at - size / 2) / FOLLOWED) * FOLLOWED));
  return { x: place(robot?.x ?? 0, w, width), y: place(robot?.y ?? 0, h, height), width: w, height: h };
}

/** The pictures and their sheets are in the folder afterwards. Answers what leapt, by the picture's number. */
export async function takeStretch({ page, browser }: OpenPage, stretch: Stretch, folder: string): Promise<Leaps> {
  const { count, every = 66, part, keep = 1 } = stretch;
  const camera = await page.context().newCDPSession(page);
  const stills: Still[] = [];
  const photos: Photo[] = [];
  const leaps: Leaps = {};
  let last: Pixels | undefined;
  /** Where he was last seen. */
  let him: Seen['robot'] = null;
  const take = async (i: number) => {
    await stretch.before?.(i, page);
    await pass(page, every);
    const { robot, ...seen } = await page.evaluate(look, part === 'robot');
    // Half as dear as the page's own `screenshot`.
    const { data } = await camera.send('Page.captureScreenshot', { format: 'png', optimizeForSpeed: true });
    const png = Buffer.from(data, 'base64');
    const path = `${folder}/${String(i).padStart(5, '0')}.png`;
    writeFileSync(path, png);
    const name = `${i}  ${((i * every) / 1000).toFixed(2)} s`;
    const now = readPng(png);
    const { width, height } = now;
    him = robot ?? him;
    photos.push({ name, path, width, height, part: partOf(part, him, width, height) });
    stills.push({ ...seen, changes: squaresChanged(last ?? now, now) });
    last = now;
  };
  /** Those after this one are known, and whether the one before the last is still wanted, too. */
  const judge = (i: number) => {
    const found = leapsAt(stills, i, every);
    if (found.length) {
      leaps[i] = found;
      photos[i].name += `  ${found.join(', ')}`;
      console.log(photos[i].name);
    }
    const old = i - 2;
    if (old % keep > 0 && !AROUND.some((by) => leaps[old + by])) rmSync(photos[old].path);
  };
  mkdirSync(folder, { recursive: true });
  for (let i = 0; i < count + LATER; i++) {
    if (i < count) await take(i);
    if (i >= LATER) judge(i - LATER);
  }
  const sheet = await browser.newPage();
  const kept = photos.filter(({ path }) => existsSync(path));
  const widest = Math.max(1600, ...kept.map(({ width }) => width));
  for (const path of await savePhotoSheets(sheet, kept, folder, [widest, 1600])) console.log(path);
  await sheet.close();
  return leaps;
}
