// The small things over the page, in Chromium, in both forms of the window.
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Namespace } from '../../core/qm';
import { inPage } from '../testing';

declare const QM: Required<Namespace>;

const open = inPage();
let page: Page;

async function start(strip: boolean, run = ''): Promise<void> {
  const window = { width: strip ? 1100 : 360, height: strip ? 200 : 640, strip };
  page = (await open(window, { level: 0, run: `QM.Game.state.pending.length = 0; ${run}` })).page;
}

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
    // The last was sent before the clock was set back.
    QM.Game.state!.notifLog = [Date.now() - day, Date.now() - day / 2, Date.now() + 400 * day];
  });
  expect([await send(), await send(), await send(), await log()]).toEqual([true, true, false, 3]);
  await page.evaluate(() => {
    QM.Game.state!.notifLog = [];
    QM.UI.setMini(false);
  });
  expect([await send(), await log()]).toEqual([false, 0]);
});

it('thanks and asks the player of its own accord only once the yokai have left', async () => {
  await start(true);
  const shown = await page.evaluate(() => {
    let yokai = true;
    QM.Game.nightOffer = () => yokai;
    QM.Game.state!.launch17 = 2;
    QM.Game.R.brakfen16f = true;
    Object.assign(QMDesk!, { setAutostart: () => true, getAutostart: () => false, autostarted: false });
    const cards = () => {
      for (let i = 0; i < 300; i++) QM.UI.frame(0.1);
      return [...document.querySelectorAll('#brakfenCard.show, #as17.show')].map(({ id }) => id);
    };
    const seen = [cards()];
    yokai = false;
    seen.push(cards());
    document.querySelector<HTMLElement>('.brakfen-x')!.click();
    seen.push(cards());
    // The buttons that lead from car to car have the same place.
    QM.Game.setCarMode(true);
    seen.push(cards());
    QM.Game.setCarMode(false);
    return [...seen, cards()];
  });
  expect(shown).toEqual([[], ['brakfenCard'], ['as17'], [], ['as17']]);
});
