// The panels in the real page, as a player uses them.
import type { Page } from 'playwright-core';
import { beforeEach, expect, it } from 'vitest';
import type { Namespace } from '../../core/qm';
import { inPage } from '../testing';

declare const QM: Required<Namespace>;

const open = inPage();
let page: Page;
beforeEach(async () => {
  page = (await open({ width: 270, height: 480, strip: false })).page;
});

const focused = () => page.evaluate(() => document.activeElement?.id);

it('has something to show in every panel from the first day on, and no button without a name', async () => {
  const found = await page.evaluate(() => {
    const seen: Record<string, unknown> = {};
    const look = (name: string) => {
      const body = document.getElementById('sheetBody')!;
      const nameless = [...body.querySelectorAll('button')].filter((b) => !(b.ariaLabel || b.textContent)!.trim());
      const wide = body.scrollWidth - body.clientWidth;
      seen[name] = [body.textContent!.length > 40, nameless.length, wide];
    };
    for (const id of ['map', 'train', 'journal', 'whatsnew']) {
      QM.UI.openPanel(id);
      look(id);
    }
    for (const tab of ['yokai', 'decor', 'pass', 'photos', 'ach']) {
      QM.UI.albumTo(tab);
      QM.UI.openPanel('album');
      look(document.querySelector('.tab.sel')!.id);
    }
    return seen;
  });
  const tabs = ['tab-yokai', 'tab-decor', 'tab-pass', 'tab-photos', 'tab-ach'];
  expect(Object.keys(found)).toEqual(['map', 'train', 'journal', 'whatsnew', ...tabs]);
  for (const [panel, what] of Object.entries(found)) expect(what, panel).toEqual([true, 0, 0]);
});

it('opens a passenger of the album and comes back to the same card, by keyboard', async () => {
  await page.evaluate(() => {
    QM.Game.state!.met.granny = { n: 2, first: 1, end: null, scenes: [] };
    QM.UI.albumTo('pass');
    QM.UI.openPanel('album');
  });
  await page.focus('#card-granny');
  await page.keyboard.press('Enter');
  expect(await focused()).toBe('albumBack');
  await page.keyboard.press('Enter');
  expect(await focused()).toBe('card-granny');
});

it('rates an entry of the journal once, without unfolding it or moving it', async () => {
  await page.evaluate(() => {
    const x = () => ({ pid: 'granny', lines: ['p.granny.meet.0'], ch: 'ui.ok', why: 'kind', rep: 'ui.ok', rate: null });
    const scene = { d: 1, h: 9.5, key: 'ui.ok', vars: null, icon: '👵', ts: 0, type: 'scene' };
    const scenes = Array.from({ length: 20 }, (_, i) => ({ ...scene, id: 9990 + i, x: x() }));
    QM.Game.state!.journal.unshift(...scenes);
    QM.UI.openPanel('journal');
  });
  const entry = page.locator('li', { has: page.locator('#entry-9999') });
  await entry.evaluate((node) => node.scrollIntoView({ block: 'end' }));
  // Within the panel, which may still be sliding in.
  const top = () =>
    entry.evaluate((node) =>
      Math.round(node.getBoundingClientRect().top - node.closest('#sheetBody')!.getBoundingClientRect().top),
    );
  const before = await top();
  // The browser's driver would scroll by itself to reach it.
  await entry.locator('.rate button').first().dispatchEvent('click');
  expect(await entry.locator('.rate').textContent()).toBe('👍');
  expect([await top(), await focused()]).toEqual([before, 'entry-9999']);
  expect(await page.locator('.said').count()).toBe(0);
  await page.click('#entry-9999');
  expect(await entry.locator('.said p').count()).toBe(3);
});

const talks = () =>
  page.evaluate(() => {
    // No news meanwhile.
    QM.Game.update = () => {};
    const x = { pid: 'granny', talk: true, lines: Array(3).fill('rs.nap.1'), rr: 'rsr.nap.kind' };
    const talk = { d: 1, h: 9.5, key: 'ui.ok', vars: null, icon: '👂', ts: 0, type: 'talk', x };
    QM.Game.state!.journal.unshift(...Array.from({ length: 12 }, (_, i) => ({ ...talk, id: 9998 + i })));
  });

it('keeps a pressed line under the pointer when a talk above it folds up, and moves nothing by itself', async () => {
  await page.setViewportSize({ width: 506, height: 700 });
  await talks();
  await page.evaluate(() => QM.UI.openPanel('journal'));
  await page.click('#entry-9998');
  const line = page.locator('#entry-9999');
  await line.evaluate((node) => node.scrollIntoView({ block: 'center' }));
  const top = async () => (await line.boundingBox())!.y;
  const folded = await top();
  await line.click();
  expect(await page.locator('.said').count()).toBe(1);
  expect(Math.abs((await top()) - folded)).toBeLessThan(1);
  await page.evaluate(() => {
    document.getElementById('sheetBody')!.scrollTop = 0;
    QM.UI.rerender();
  });
  expect(await page.evaluate(() => document.getElementById('sheetBody')!.scrollTop)).toBe(0);
});

it.each([
  ['full window', 270, 480],
  ['strip', 1280, 200],
])('shows what a press at the lower edge unfolds, and what was pressed: %s', async (_, width, height) => {
  await page.setViewportSize({ width, height });
  await page.evaluate((strip) => QM.UI.setMini(strip), width > height);
  await talks();
  const seen: Record<string, boolean[]> = {};
  for (const [panel, button, unfolded] of [
    ['journal', '#entry-9999', '.said p:last-child'],
    ['settings', '#btnNewGame', '#btnNgYes'],
    ['settings', '#btnCalib', '#calPad'],
    ['robot', '#sec-card > .btn', '#sec-card canvas'],
    ['map', '.map', '.town b'],
    ['pending', '#noteShare summary', '#noteShare canvas'],
  ]) {
    await page.evaluate((id) => {
      if (id === 'pending') QM.Game.state!.pending = [{ type: 'note' }];
      QM.UI.openPanel(id);
    }, panel);
    await page.locator(button).evaluate((node) => node.scrollIntoView({ block: 'end' }));
    const { width, height } = (await page.locator(button).boundingBox())!;
    // On the map there is a town at this place.
    await page.click(button, { position: { x: 0.8 * width, y: 0.85 * height } });
    seen[button] = await page.evaluate(
      (parts) => {
        const view = document.getElementById('sheetBody')!.getBoundingClientRect();
        return parts.map((part) => {
          const box = document.querySelector(part)?.getBoundingClientRect();
          return !box || (box.bottom > view.top + 10 && box.top < view.bottom - 10);
        });
      },
      [button, unfolded],
    );
  }
  for (const [button, both] of Object.entries(seen)) expect(both, button).toEqual([true, true]);
});

it('begins another tab at its top', async () => {
  const tops = await page.evaluate(() => {
    const { state } = QM.Game;
    const e = [{ k: 'ui.ok', v: null }];
    state!.v12.diary = Array.from({ length: 20 }, (_, i) => ({ d: 20 - i, e })) as never;
    QM.UI.openPanel('journal');
    const body = document.getElementById('sheetBody')!;
    return ['diary', 'log'].map((tab) => {
      body.scrollTop = 200;
      const wasDown = body.scrollTop > 0;
      document.getElementById(`tab12-${tab}`)!.click();
      return [wasDown, body.scrollTop];
    });
  });
  expect(tops).toEqual([
    [true, 0],
    [true, 0],
  ]);
});

it('tells on the map how long the ride to a town is, and shows him there while he rides', async () => {
  const told = await page.evaluate(() => {
    const { state, tripLen } = QM.Game;
    state!.act = { id: 'ride', t0: state!.gt, dur: 600, town: 'hakone', data: { from: 'station', to: 'hakone' } };
    QM.UI.openPanel('map');
    const way = QM.t('map.road', { min: tripLen('hakone') });
    const [row, card] = ['#town-hakone', '.town'].map((part) => document.querySelector(part)!.textContent!);
    return [
      row.includes(way),
      row.includes('🤖'),
      card.includes(`${way} · ${QM.t(`tier.${QM.DATA.towns.hakone.tier}`)}`),
    ];
  });
  expect(told).toEqual([true, true, true]);
});

it('leads in the strip to the card of a town from the list, and from the map also when it shows already', async () => {
  await page.setViewportSize({ width: 1280, height: 200 });
  const tops = await page.evaluate(() => {
    QM.UI.setMini(true);
    QM.UI.openPanel('map');
    const top = () => document.querySelector('.town')!.getBoundingClientRect().top;
    document.getElementById('town-market')!.click();
    const seen = [top()];
    for (let press = 0; press < 2; press++) {
      document.getElementById('sheetBody')!.scrollTop = 0;
      const map = document.querySelector('.map')!;
      const { left, top: above, width, height } = map.getBoundingClientRect();
      map.dispatchEvent(new MouseEvent('click', { clientX: left + 0.8 * width, clientY: above + 0.85 * height }));
    }
    return [...seen, top()];
  });
  for (const top of tops) expect(Math.abs(top - 50)).toBeLessThan(50);
});

it('takes a save code at once', async () => {
  await page.evaluate(() => {
    const { state, exportCode } = QM.Game;
    state!.day = 7;
    const code = exportCode();
    state!.day = 30;
    QM.UI.openPanel('settings');
    (document.getElementById('saveCode') as HTMLTextAreaElement).value = code;
  });
  await page.locator('#sec-save button', { hasText: '⬇️' }).click();
  expect(await page.evaluate(() => QM.Game.state!.day)).toBe(7);
});

it('tells once what is new after an update', async () => {
  const seen = () => page.evaluate(() => QM.Game.lastSeenVersion());
  await page.evaluate(() => {
    QM.Game.seenVersion('0.21.0');
    QM.Game.save();
  });
  await page.reload();
  await page.waitForSelector('.sheet-whatsnew .news');
  expect(await page.locator('.news').count()).toBe(2);
  await page.keyboard.press('Escape');
  expect(await seen()).toBe('0.22.1');
});

it('keeps toasts off the menu and the buttons of an open sheet', async () => {
  const covered = await page.evaluate(() => {
    QM.UI.openPanel('whatsnew');
    for (let i = 0; i < 3; i++)
      QM.UI.h.toast('Ein ziemlich langer Hinweis, wie er in manchen Sprachen vorkommt, mit vielen Worten', '📜');
    const buttons = document.getElementById('sheetFoot')!.getBoundingClientRect().top;
    const boxes = [...document.querySelectorAll('#toasts .toast')].map((toast) => toast.getBoundingClientRect());
    return boxes.filter(({ height }) => height).map(({ bottom }) => bottom > buttons);
  });
  expect(covered, 'all stand above them').toEqual([false, false, false]);
});

it.each([
  ['the few lines of a low card', 506, 900, { type: 'phrase' }],
  ['the last buttons of a higher one', 1280, 640, { type: 'night', res: { rank: 'A', miss: 3, score: 5230 } }],
])('keeps toasts off %s', async (_, width, height, card) => {
  await page.setViewportSize({ width, height });
  await page.evaluate(() => QM.UI.closeSheet());
  // The card's height is known with the interface's next frame, which a busy machine draws late: toast and card may be over by then.
  await page.waitForFunction((shown) => {
    if (QM.UI.sheet !== 'pending') {
      QM.Game.state!.pending.unshift(shown as never);
      QM.UI.openPanel('pending');
    }
    if (!document.querySelector('#toasts .toast')) QM.UI.h.toast('Ein Hinweis', '📜');
    const toast = document.querySelector('#toasts .toast:last-child')?.getBoundingClientRect();
    return !!toast?.height && document.getElementById('sheet')!.getBoundingClientRect().top > toast.bottom;
  }, card);
});

it('keeps toasts off title and cross of a card in a low window, however many come before and after it', async () => {
  await page.setViewportSize({ width: 506, height: 480 });
  await page.evaluate(() => {
    const tell = () => {
      for (let i = 0; i < 3; i++)
        QM.UI.h.toast(`${i}: Ein Hinweis, der ziemlich lang ist und zwei Zeilen braucht`, '📜');
    };
    QM.UI.closeSheet();
    tell();
    QM.Game.state!.pending.unshift({ type: 'night', res: { rank: 'A', miss: 3, score: 5230 } } as never);
    QM.UI.openPanel('pending');
    tell();
  });
  // Where the card stands is known anew with every size of the window.
  await page.setViewportSize({ width: 1280, height: 580 });
  const free = () =>
    page.evaluate(() => {
      const toasts = [...document.querySelectorAll('#toasts .toast')].map(
        (toast) => toast.getBoundingClientRect().bottom,
      );
      return toasts.length > 0 && Math.max(...toasts) < document.getElementById('sheet')!.getBoundingClientRect().top;
    });
  await expect.poll(free, { timeout: 5000 }).toBe(true);
});
