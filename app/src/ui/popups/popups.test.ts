// The small things over the page, in Chromium, in both forms of the window.
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';
import { type OpenPage, openPage, servePage } from '../../../../tools/page';
import { stage } from '../../../../tools/stage';
import type { Namespace } from '../../core/qm';
import type { UiMembers } from '../api';

declare const QM: Required<Namespace> & { UI: UiMembers };

let server: Awaited<ReturnType<typeof servePage>>;
let open: OpenPage;
let page: Page;

async function start(strip: boolean, run = ''): Promise<void> {
  open = await openPage(server.url, { width: strip ? 1100 : 360, height: strip ? 200 : 640, strip });
  page = open.page;
  await stage(page, { level: 0, run: `QM.Game.state.pending.length = 0; ${run}` }, 0.3);
}

vi.setConfig({ testTimeout: 60_000 });
beforeAll(async () => {
  server = await servePage();
}, 120_000);
afterAll(() => server.close());
afterEach(async () => {
  const { complaints } = open;
  await open.close();
  expect(complaints).toEqual([]);
});

const menus = () => page.locator('.pop17').count();

it('offers the languages at a button; Escape closes only the menu, and a choice takes the whole page along', async () => {
  await start(false, "QM.UI.openPanel('journal')");
  await page.keyboard.press('Escape');
  await page.click('#btnLang');
  await page.click('#btnLang');
  expect(await menus()).toBe(0);
  await page.click('#btnLang');
  await page.evaluate(() => QM.UI.openPanel('journal'));
  await page.keyboard.press('Escape');
  expect([await menus(), await page.evaluate(() => QM.UI.sheet)]).toEqual([0, 'journal']);
  await page.keyboard.press('Escape');
  await page.click('#btnLang');
  await page.click('.pop17-i:has-text("Deutsch")');
  expect(await page.evaluate(() => [QM.lang, document.getElementById('btnLang')!.textContent])).toEqual(['de', 'DE']);
});

it('tells of a typhoon until the player puts the line away, for that day', async () => {
  await start(true, 'debug.typhoon(9)');
  const away = () => page.evaluate(() => document.getElementById('wxCard')!.hidden);
  await page.click('#wxCard');
  expect(await away()).toBe(true);
  await page.evaluate(() => {
    QM.Game.state!.day++;
  });
  await expect.poll(away).toBe(false);
});

it('sends three notifications a day, and none to a player who is looking', async () => {
  await start(true, 'QMDesk.notify = () => {}');
  const send = () => page.evaluate(() => QM.UI.notify('town', 'a', 'b'));
  const log = () => page.evaluate(() => QM.Game.state!.notifLog.length);
  await page.evaluate(() => {
    const day = 86_400_000;
    QM.Game.state!.notifLog = [Date.now() - day, Date.now() - day / 2];
  });
  expect([await send(), await send(), await send(), await log()]).toEqual([true, true, false, 3]);
  await page.evaluate(() => {
    QM.Game.state!.notifLog = [];
    QM.UI.setMini(false);
  });
  expect([await send(), await log()]).toEqual([false, 0]);
});
