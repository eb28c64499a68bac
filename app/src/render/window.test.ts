// Strip and full window in the built page: what only a browser's canvas can show.
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type DrawnCanvas, holdLoop, openPage, servePage } from '../../../tools/page';
import { hideInterface, stage } from '../../../tools/stage';
import type { View } from '../core/records/view';

/**
 * One server for all tests of the file; each test opens and closes a page of its own.
 */
let server: Awaited<ReturnType<typeof servePage>>;
beforeAll(async () => {
  server = await servePage();
});
afterAll(() => server.close());

it('fills a tall window in the built page, is never empty after a change of size, and has faces for its dialogues', async () => {
  const { page, complaints, close } = await openPage(server.url, { width: 405, height: 900, strip: false });
  try {
    await stage(page, { hour: 12 }, 0);
    // On a busy machine the scene takes its time to come to rest.
    await page.waitForFunction(
      () => {
        // The position is kept on the body from one poll to the next. The first poll finds nothing
        // to compare with, so the scene rests when two polls 700 ms apart read the same `top`.
        const now = document.getElementById('game')!.style.top;
        const rests = document.body.dataset.top === now;
        document.body.dataset.top = now;
        return rests;
      },
      null,
      { polling: 700 },
    );
    // This function runs in the page and sees nothing of the test around it, hence helpers of its
    // own and plain numbers as its answer.
    const seen = await page.evaluate(() => {
      const box = (id: string) => document.getElementById(id)!.getBoundingClientRect();
      const { Render } = (globalThis as unknown as { QM: { Render: { portrait(id: string): HTMLCanvasElement } } }).QM;
      const [scene, around] = [box('game'), box('gameExt')];
      return {
        around: [around.width, around.bottom],
        scene: [scene.width, scene.height],
        above: scene.top - around.top,
        face: Render.portrait('granny').width,
      };
    });
    // The outer canvas fills the window of 405 x 900, while the scene within it keeps 360 x 640.
    expect(seen).toEqual({ around: [405, 900], scene: [360, 640], above: 83, face: 48 });
    expect(complaints).toEqual([]);
    const afterChanges = await page.evaluate(async () => {
      const { UI } = (globalThis as unknown as { QM: { UI: { setMini(on: boolean): void } } }).QM;
      const ctx = (document.getElementById('game') as DrawnCanvas).drawing.getContext('2d')!;
      const painted: boolean[] = [];
      for (const mini of [true, false]) {
        UI.setMini(mini);
        // Only waiting promises get their turn here, no new animation frame. A canvas loses its
        // picture when its size is set, so the blue read next would be 0 if the scene were not
        // painted again at once.
        await Promise.resolve();
        painted.push(ctx.getImageData(100, 20, 1, 1).data[2] > 0);
      }
      return painted;
    });
    expect(afterChanges).toEqual([true, true]);
  } finally {
    // Also when an expectation fails, or the page would stay open for the tests that follow.
    await close();
  }
});

/**
 * The part of the page's global `QM` that the functions below use; the cast to it checks nothing
 * at run time.
 */
interface Drawing {
  Game: { view(): View; update(seconds: number): void; debug: Record<string, (to: string | number) => void> };
  Render: { frame(view: View, dt: number): void; pick(x: number, y: number): { kind: string } | null };
}

/** Runs in the page: how many pixels higher than the robot's head are others when he says or thinks this. */
function changedOverHead([talk, text]: readonly string[]): number {
  // What is handed into the page is one value, so both texts come as a pair.
  const { Game, Render } = (globalThis as unknown as { QM: Drawing }).QM;
  const game = document.getElementById('game') as DrawnCanvas;
  const { top } = game.getBoundingClientRect();
  const view = Game.view();
  const draw = (words: object) => {
    // His own words are silenced first and `words` laid over them; passengers say nothing either.
    // With one `view` and almost no time passing, the pictures differ by little but the words.
    const robot = { ...view.robot, talk: '', thought: null, ...words };
    Render.frame({ ...view, robot, paxSay: null } as unknown as View, 1e-6);
  };
  draw({});
  const robot: [x: number, y: number][] = [];
  // Row by row from the top, so the first hit is the highest point of his head. If he is nowhere
  // to be found, `head` is undefined and the test fails.
  for (let y = 0; y < innerHeight; y += 4)
    for (let x = 0; x < innerWidth; x += 4) if (Render.pick(x, y)?.kind === 'robot') robot.push([x, y]);
  const [head] = robot;
  // Looked for in steps of four, his head may begin up to three rows above the hit; the four rows
  // taken off keep it out. `top` turns a place in the window into one on the canvas.
  const over = () => game.drawing.getContext('2d')!.getImageData(0, 0, innerWidth, head[1] - top - 4).data;
  // Copied before the next draw, which paints over it.
  const silent = over();
  draw({ talk, thought: text ? { text } : null });
  const speaking = over();
  // Red alone is compared, so that a pixel counts once and not once for each of its four bytes.
  return silent.filter((value, i) => i % 4 === 0 && value !== speaking[i]).length;
}

it.each([
  ['strip', 1280, 300],
  ['full window', 360, 640],
])('what he says and thinks stands over his head: %s', async (layout, width, height) => {
  const { page, close } = await openPage(server.url, { width, height, strip: layout === 'strip' });
  try {
    await stage(page, { hour: 12 }, 0.5);
    await holdLoop(page);
    // Two silent pictures show how much changes without words; speech and thought must each change
    // ten times as much.
    expect(await page.evaluate(changedOverHead, ['', ''])).toBeLessThan(50);
    expect(await page.evaluate(changedOverHead, ['Good morning, station!', ''])).toBeGreaterThan(500);
    expect(await page.evaluate(changedOverHead, ['', 'Good morning, station!'])).toBeGreaterThan(500);
  } finally {
    await close();
  }
});

/** Runs in the page: puts him somewhere, and answers in which frames the scene and the land beside it became another. */
function framesThatChange([operation, to]: readonly [string, string | number]): number[][] {
  const { Game, Render } = (globalThis as unknown as { QM: Drawing }).QM;
  const scene = (document.getElementById('game') as DrawnCanvas).drawing.getContext('2d')!;
  const beside = (document.getElementById('game')!.previousElementSibling as DrawnCanvas).drawing.getContext('2d')!;
  // Nobody walks so near.
  const ground = (x: typeof scene, column: number) =>
    x.getImageData(column, Math.round(x.canvas.height * 0.95), 1, 1).data[0];
  // The middle of the scene, and a column near the left edge of the land beside it.
  const seen = () => [ground(scene, scene.canvas.width >> 1), ground(beside, 3)];
  const frames = Array.from({ length: 12 }, (_, i) => {
    // Frames 0 and 1 are drawn before the change, so that frame 2 has something to be compared
    // with.
    if (i === 2) Game.debug[operation](to);
    Game.update(1 / 30);
    Render.frame(Game.view(), 1 / 30);
    return seen();
  });
  // For each part the frames whose ground differs from the frame before. Reds of 9, 9, 5, 5, 7
  // would give 2 and 4.
  return [0, 1].map((part) => frames.flatMap((now, i) => (i > 1 && now[part] !== frames[i - 1][part] ? [i] : [])));
}

it.each([
  ['a ride', 'a town', 'ride:kawagoe', 'teleport', 'kawagoe'],
  ['noon', 'night', 'station', 'shiftHours', 10],
])('in a wide window the scene and the land beside it come from %s to %s together', async (...row) => {
  // The first two entries serve only the title.
  const [, , scene, operation, to] = row;
  const { page, close } = await openPage(server.url, { width: 900, height: 600, strip: false });
  try {
    await stage(page, { hour: 12, season: 'spring', scene }, 1);
    // Its land has a canvas of its own beneath the scene's, on each side.
    await page.waitForSelector('#gameExt ~ canvas ~ #game', { state: 'attached' });
    await holdLoop(page);
    const [shown, beside] = await page.evaluate(framesThatChange, [operation, to] as const);
    // Without any change both lists would be empty, and undefined would equal undefined below.
    expect(shown.length).toBeGreaterThan(0);
    // Later its street may be painted in full.
    expect(beside[0]).toBe(shown[0]);
  } finally {
    await close();
  }
});

/** Runs in the page: how many pixels along the scene's edges are much darker than both of their neighbours. */
async function darkAlongEdges(screenshot: string): Promise<number> {
  // A screenshot has what the browser made of the canvases when it scaled and joined them, which
  // none of them holds itself.
  const picture = await createImageBitmap(await (await fetch(`data:image/png;base64,${screenshot}`)).blob());
  const ctx = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!;
  ctx.drawImage(picture, 0, 0);
  const { data } = ctx.getImageData(0, 0, picture.width, picture.height);
  // Green stands for brightness.
  const light = (x: number, y: number) => data[4 * (y * picture.width + x) + 1];
  const { left, right, top, bottom } = document.getElementById('game')!.getBoundingClientRect();
  // From CSS pixels to those of the screenshot: at a scale of 1.25, 100 becomes 125.
  const [l, r, t, b] = [left, right, top, bottom].map((at) => Math.round(at * devicePixelRatio));
  let dark = 0;
  const look = (x: number, y: number, dx: number, dy: number) => {
    // Darker than the darker neighbour by more than 15: 100, 80, 100 is a line, while 100, 80, 80
    // is a mere step from light to dark and does not count.
    if (light(x, y) + 15 < Math.min(light(x - dx, y - dy), light(x + dx, y + dy))) dark++;
  };
  // Two pixels on either side of an edge, since rounding may miss the seam. Below the picture
  // `light` gives undefined, and such a comparison never counts.
  for (let near = -2; near < 2; near++) {
    for (let y = t; y < b; y++) for (const x of [l, r]) look(x + near, y, 1, 0);
    for (let x = l; x < r; x++) look(x, b + near, 0, 1);
  }
  return dark;
}

it('on a scaled screen no dark line stands between the scene and the land around it', async () => {
  // At this scale the window is 1371.25 x 771.25 screen pixels, so edges need not fall on whole
  // ones.
  const { page, close } = await openPage(server.url, { width: 1097, height: 617, scale: 1.25, strip: false });
  try {
    await hideInterface(page);
    await stage(page, { hour: 12, season: 'summer', weather: 'clear' });
    const screenshot = await page.screenshot();
    // Some dark spots belong to the picture itself; a line down a whole side would give about one
    // for each of its rows.
    expect(await page.evaluate(darkAlongEdges, screenshot.toString('base64'))).toBeLessThan(60);
  } finally {
    await close();
  }
});
