// Pictures to share, in the real page: they come from the player's own game, fit a low strip, keep the keyboard, and leave the game as a
// copy or a file.
import type { Page } from 'playwright-core';
import { beforeEach, expect, it } from 'vitest';
import type { Namespace } from '../../core/qm';
import { inPage } from '../testing';

declare const QM: Required<Namespace>;

const open = inPage();
let page: Page;
beforeEach(async () => {
  page = (await open({ width: 1100, height: 96, strip: true }, {})).page;
});

const shown = () => page.evaluate(() => [!!document.getElementById('share12'), QM.UI.sheet]);

it('opens in a low strip, keeps the keyboard, and Escape closes only it', async () => {
  await page.evaluate(() => {
    QM.UI.openPanel('robot');
    document.querySelector<HTMLElement>('#sheet button')!.focus();
    QM.UIStation.v12.share('passport');
  });
  for (const part of ['.share12-card', '.share12-side']) {
    const box = (await page.locator(part).boundingBox())!;
    expect([box.y >= 0, box.y + box.height <= 96]).toEqual([true, true]);
  }
  const focus = () => page.evaluate(() => document.activeElement!.closest('#share12')?.id);
  for (let i = 0; i < 5; i++) {
    await page.keyboard.press('Tab');
    expect(await focus()).toBe('share12');
  }
  await page.locator('.share12-card').click();
  expect(await shown()).toEqual([true, 'robot']);
  await page.keyboard.press('Escape');
  expect(await shown()).toEqual([false, 'robot']);
  await page.keyboard.press('Escape');
  expect(await shown()).toEqual([false, null]);
});

it('keeps notices off its buttons in the full window', async () => {
  await page.setViewportSize({ width: 800, height: 600 });
  const [notice, buttons] = await page.evaluate(() => {
    QM.UI.setMini(false);
    QM.UI.openPanel('robot');
    QM.UIStation.v12.share('passport');
    QM.UI.h.toast('Ein Hinweis', '📜');
    return ['#toasts .toast', '.share12-side'].map((part) => document.querySelector(part)!.getBoundingClientRect());
  });
  expect(notice.height && notice.bottom < buttons.top).toBe(true);
});

it('opens nothing where the game has no such picture yet', async () => {
  const opened = await page.evaluate(() =>
    (['week', 'day100', 'diary'] as const).map((kind) => !!QM.UIStation.v12.share(kind, 99)),
  );
  expect(opened).toEqual([false, false, false]);
});

it('dates no rare moment with the day on which its picture is made', async () => {
  const day = await page.evaluate(() => {
    const { card } = QM.Render;
    let told: unknown = 'nothing';
    QM.Render.card = (kind, data) => {
      told = (data as { day?: number | null }).day;
      return card(kind, data);
    };
    QM.UIStation.v12.share('rare', 'rainbow2');
    return told;
  });
  expect(day).toBeNull();
});

it('copies a picture by the desktop, else by the page, and saves it where both refuse', async () => {
  const steps = await page.evaluate(async () => {
    const { v12 } = QM.UIStation;
    const card = v12.share('passport')!;
    const copy = () => v12.copy(card, 'card.png', 'passport');
    Object.assign(globalThis.QMDesk!, { copyImage: (url: string) => url.startsWith('data:image/png') });
    await copy();
    Object.assign(globalThis.QMDesk!, { copyImage: () => false });
    const write = answering(navigator.clipboard, () => Promise.resolve());
    await copy();
    answering(navigator.clipboard, () => Promise.reject(new Error('refused')));
    await copy();
    return [write.types, ...v12.log.filter(({ act }) => act === 'copy').map(({ via, why }) => [via, why])];

    function answering(clipboard: Clipboard, answer: () => Promise<void>) {
      const seen = { types: [] as string[] };
      clipboard.write = (items) => {
        seen.types = items.flatMap(({ types }) => [...types]);
        return answer();
      };
      return seen;
    }
  });
  expect(steps).toEqual([['image/png'], ['desk', undefined], ['clipboard', undefined], ['png-fallback', 'refused']]);
  // Messages of the strip wait their turn.
  await expect.poll(() => page.locator('#toasts').textContent(), { timeout: 20_000 }).toContain('saved as PNG');
});

it('paints every kind in both formats and all languages without a fault', async () => {
  const sizes = await page.evaluate(() => {
    const found = new Set<string>();
    for (const lang of ['en', 'de', 'ru', 'ja', 'zh']) {
      for (const kind of [...QM.Render.cardKinds!, 'poster']) {
        for (const format of ['wide', 'square']) {
          const { width, height } = QM.Render.card!(kind, { lang, format });
          found.add(`${width}x${height}`);
        }
      }
    }
    return [...found].sort();
  });
  expect(sizes).toEqual(['1080x1080', '1200x630', '360x640']);
});

it('keeps the robot’s card while nothing on it changes', async () => {
  const [same, renamed] = await page.evaluate(() => {
    const card = () => {
      QM.UI.openPanel('robot');
      document.querySelector<HTMLElement>('#sec-card .btn.wide')?.click();
      return document.querySelector('#sec-card canvas');
    };
    const first = card();
    QM.UI.rerender();
    const again = document.querySelector('#sec-card canvas');
    QM.Game.state!.robot.name = 'Momo';
    QM.UI.rerender();
    return [first === again, again !== document.querySelector('#sec-card canvas')];
  });
  expect([same, renamed]).toEqual([true, true]);
});
