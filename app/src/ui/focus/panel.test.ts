// The focus timer as the player meets it: panel, pill, and the question after a restart.
import { afterAll, beforeAll, expect, it, onTestFinished } from 'vitest';
import { openPage, servePage } from '../../../../tools/page';
import { stage } from '../../../../tools/stage';
import type { Namespace } from '../../core/qm';

declare const QM: Required<Namespace>;

let server: Awaited<ReturnType<typeof servePage>>;
beforeAll(async () => {
  server = await servePage();
});
afterAll(() => server.close());

it('takes the player’s own times, shows the run over the scene, and asks about it after a restart', async () => {
  const { page, complaints, close } = await openPage(server.url, { width: 900, height: 200, strip: true });
  onTestFinished(close);
  await stage(page, { level: 0 }, 0.3);
  await page.evaluate(() => {
    QM.Game.state!.pending.splice(0);
    QM.UI.firstTime = () => false;
    QM.UI.ftClose();
    QM.UI.openPanel('focus');
  });
  const work = page.locator('#fcIn-work');
  await work.fill('40');
  await page.evaluate(() => QM.UI.rerender());
  expect(await work.inputValue(), 'a redraw keeps what is being typed').toBe('40');
  for (const [typed, taken] of [
    ['500', '180'],
    ['', '180'],
    ['0', '5'],
    ['30', '30'],
  ]) {
    await work.fill(typed);
    await work.press('Enter');
    expect(await work.inputValue()).toBe(taken);
  }
  await page.click('#sec-fc-own .primary');
  await page.waitForSelector('.fc-time');
  await page.keyboard.press('Escape');
  expect(await page.textContent('#fcMini .fcm-t')).toMatch(/^(30:00|29:\d\d)$/);
  await page.click('#fcMini .fcm-b');
  await page.waitForSelector('#fcMini.paused');

  await page.reload();
  await page.waitForSelector('#fcMini.ask');
  await page.focus('#fcMini .fcm-b');
  await page.keyboard.press('Enter');
  await page.waitForSelector('#fcMini.work:not(.ask, .paused)');
  await page.evaluate(() => QM.Focus.stop());
  await page.waitForSelector('#fcMini', { state: 'hidden' });
  expect(complaints).toEqual([]);
});
