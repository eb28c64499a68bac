// The built page in Chromium, where two tabs share one storage.
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { launchChromium } from '../../../tools/chromium';
import { servePage } from '../../../tools/page';
import type { Namespace } from './qm';

declare const QM: Required<Namespace>;

const playing = (page: Page) =>
  page.waitForFunction(() => !document.querySelector('.page-notice') && typeof QM === 'object' && QM.Game?.state);
const saveCoins = (page: Page, coins: number) =>
  page.evaluate((n) => {
    QM.Game.state!.coins = n;
    QM.Game.save();
  }, coins);

it('leaves the game to the tab that was opened last, and takes it back on a click', async () => {
  const server = await servePage();
  const browser = await launchChromium();
  const tabs = await browser.newContext();
  const [first, second] = [await tabs.newPage(), await tabs.newPage()];
  for (const tab of [first, second]) {
    await tab.goto(server.url);
    await playing(tab);
    await tab.evaluate(() => QM.Game.setLang('de'));
  }
  expect(await first.textContent('.page-notice')).toContain('in einem anderen Fenster');
  await saveCoins(second, 222);
  await saveCoins(first, 5);
  await second.close();
  await first.click('.page-notice');
  await playing(first);
  expect(await first.evaluate(() => QM.Game.state!.coins)).toBe(222);
  await browser.close();
  await server.close();
});
