// The road that every player takes, in Chromium, by clicks and keys alone: from the film over the robot's waking and his first day
// to the next morning, and back to it after closing the page.
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFinished } from 'vitest';
import { openPage, servePage } from '../../tools/page';
import type { Namespace } from './core/qm';
import type { Phase } from './core/records/state';

declare const QM: Required<Namespace>;

let server: Awaited<ReturnType<typeof servePage>>;
beforeAll(async () => {
  server = await servePage();
});
afterAll(() => server.close());

/** What a player sees and remembers: comes back just as it was. */
const whereHeIs = (page: Page) =>
  page.evaluate(() => {
    const { state, R, robotName } = QM.Game;
    return { day: state!.day, scene: R.scene, activity: state!.act?.id, name: robotName() };
  });

/** No line on the page may show what only its maker should see. */
async function expectPlainWords(page: Page): Promise<void> {
  const words = await page.locator('body').innerText();
  expect(words).not.toMatch(/undefined|NaN|\[object|\{\w+\}|^[a-z]+\d*\.[\w.]+$/m);
}

/** Time flies, two seconds in each picture, until something comes about. Cards that hold the game are read and put away. */
async function live(page: Page, until: () => unknown): Promise<void> {
  const cards = page.locator('.ft-ok:visible, #btnPending:visible, .mc-b:visible');
  const flown = () =>
    page.evaluate((source) => {
      const { Game, UI } = QM;
      const came = new Function(`return (${source})()`);
      const from = performance.now();
      return new Promise<boolean>((done) => {
        const picture = () => {
          for (let i = 0; i < 20 && !came() && !UI.paused?.(); i++) Game.update(0.1);
          if (came()) done(true);
          else if (UI.paused?.() || performance.now() - from > 2000) done(false);
          else requestAnimationFrame(picture);
        };
        picture();
      });
    }, until.toString());
  while (!(await flown())) if (await cards.count()) await cards.first().click();
}

const setPhase = (page: Page, phase: Phase) => page.evaluate((id) => QM.Game.debug.setPhase(id), phase);

/** Taps the ring that shows a newcomer where to tap; in the strip a tap anywhere will do. */
async function tapRing(page: Page): Promise<void> {
  const { x, y } = await page.evaluate(() => QM.Game.hint()!.world!);
  const scene = (await page.locator('#game').boundingBox())!;
  const strip = scene.width > scene.height;
  await page.mouse.click(
    strip ? 400 : scene.x + (x / 180) * scene.width,
    strip ? 120 : scene.y + (y / 320) * scene.height,
  );
}

/** He looks about his station first, then asks who he is. */
async function wakeAndName(page: Page, name: string, firstHint: RegExp): Promise<void> {
  await page.waitForSelector('#btnSkip:visible');
  await page.keyboard.press('Escape');
  await page.getByText(firstHint).locator('visible=true').first().waitFor();
  for (const key of ['tut.1', 'tut.2']) {
    await page.waitForFunction((next) => QM.Game.hint()?.key === next, key);
    await tapRing(page);
  }
  await live(page, () => QM.Game.state!.pending.length);
  const strip = await page.isVisible('#stripCtl');
  if (strip) await page.click('.mc-b');
  await page.click('#sheet .qmst-sw >> nth=1');
  await page.click('#btnPending');
  const field = page.locator(strip ? '.mc-in' : '#nameInput');
  await field.fill(name);
  await field.press('Enter');
  await page.click(strip ? '.mc-b' : '#btnPending');
  await page.waitForFunction(() => QM.Game.state!.tut.done);
}

it.each([
  ['the strip in English', { width: 1280, height: 200, strip: true, locale: 'en-GB' }, 'Pip', /glinting/],
  ['the full window in Japanese', { width: 540, height: 960, strip: false, locale: 'ja-JP' }, 'ハナ', /光/],
])('leads a new player through the first day: %s', async (_, options, name, firstHint) => {
  const { page, complaints, close } = await openPage(server.url, options);
  onTestFinished(close);
  await wakeAndName(page, name, firstHint);
  expect(await page.evaluate(() => QM.Game.state!.robot.colors)).not.toEqual({});

  // A train comes in, and someone gets off.
  await live(page, () => QM.Game.R.train?.kind === 'local' && QM.Game.R.passengers.length);
  await expectPlainWords(page);
  await live(page, () => !QM.Game.R.passengers.length);
  expect(await page.evaluate(() => QM.Game.state!.journal.map((entry) => entry.type))).toContain('scene');

  for (const phase of ['evening', 'night', 'morning'] as const) {
    await setPhase(page, phase);
    await live(page, () => QM.Game.hour() % 1 > 0.75);
    await expectPlainWords(page);
  }
  const before = await whereHeIs(page);
  // His first guests may have stayed until the evening, and then the next one is tomorrow's.
  expect(before.day).toBeGreaterThan(1);
  expect(before.name).toBe(name);
  await page.goto('about:blank');
  await page.goto(server.url);
  await page.waitForFunction(() => QM.Game?.state);
  expect(await whereHeIs(page)).toEqual(before);
  expect(complaints).toEqual([]);
});
