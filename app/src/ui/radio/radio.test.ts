// The radio's controls in the real page, used with the pointer.
import { afterAll, expect, it } from 'vitest';
import { openPage, servePage } from '../../../../tools/page';
import { stage } from '../../../../tools/stage';
import type { Namespace } from '../../core/qm';

declare const QM: Required<Namespace>;

const server = await servePage();
afterAll(() => server.close());

it('shows what plays in the strip, stops and starts it, and offers the open stations', async () => {
  const { page, complaints, close } = await openPage(server.url, { width: 1200, height: 200, strip: true });
  await stage(page, { level: 0 }, 0.3);
  const now = () => page.evaluate(() => QM.Audio.radio!.current());
  const plaque = page.locator('#radioMini .rnow-t b');
  await page.hover('#radioMini');
  await page.click('#radioMini .rm-st');
  expect(await page.locator('.pop17-i').allTextContents()).toEqual([
    ...['Morning Run', 'Lo-fi Local Train', '25:00 Shinjuku'],
    '⏹ Turn the radio off',
  ]);
  await page.click('.pop17-i >> text=Lo-fi');
  await expect.poll(now).toMatchObject({ station: 'lofi', playing: true });
  await expect.poll(() => plaque.textContent()).toBe('Lo-fi Local Train');
  await page.click('#radioMini .rnow-play');
  expect(await now()).toMatchObject({ on: false, playing: false });
  await expect.poll(() => plaque.textContent()).toBe('Radio is off');
  await page.click('#radioMini .rnow-play');
  expect(await now()).toMatchObject({ station: 'lofi', playing: true });
  await close();
  expect(complaints).toEqual([]);
});

it("writes a folder's name as text, and draws anew once the folder is forgotten", async () => {
  const { page, complaints, close } = await openPage(server.url, { width: 540, height: 960, strip: false });
  await page.evaluate(() => {
    let folder = '/music/<img src=x onerror=alert(1)>';
    const bridge = {
      list: async () => [],
      url: String,
      folder: () => folder,
      async clear() {
        await new Promise((done) => setTimeout(done, 100));
        folder = '';
      },
    };
    Object.assign(globalThis.QMDesk!, { music: bridge });
  });
  await stage(page, { run: "QM.UI.openPanel('settings')" }, 0.2);
  const block = page.locator('#my18');
  expect(await block.textContent()).toContain('/music/<img src=x onerror=alert(1)>No music files in this folder.');
  await block.getByText('Remove').click();
  await expect.poll(() => block.textContent()).not.toContain('/music');
  await expect.poll(() => block.getByRole('button').allTextContents()).toEqual(['Choose folder…']);
  await close();
  expect(complaints).toEqual([]);
});
