// Drives the built page in Chromium as a player would, with pointer and keys.
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Namespace } from '../core/qm';
import { inPage } from './testing';

declare const QM: Required<Namespace>;

const open = inPage();
let page: Page;

async function start(strip = false, fresh = false): Promise<string[]> {
  const window = { width: strip ? 900 : 540, height: strip ? 160 : 960, strip };
  const opened = await open(window, { fresh, level: 0 });
  page = opened.page;
  return opened.complaints;
}

const card = (type: string) => page.evaluate((t) => QM.Game.state!.pending.push({ type: t } as never), type);
const waiting = () => page.evaluate(() => QM.Game.state!.pending.map(({ type }) => type));
const focused = () => page.evaluate(() => document.activeElement?.id);
const sheet = () => page.evaluate(() => QM.UI.sheet);

it('begins a game by keyboard alone', async () => {
  await start(false, true);
  await page.waitForSelector('#cold.on');
  await page.keyboard.press('Escape');
  await page.waitForSelector('#hint.acts');
  for (let i = 0; i < 20 && (await focused()) !== 'hint'; i++) await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect.poll(() => page.evaluate(() => QM.Game.state!.robot.found)).toBe(true);
  await page.waitForSelector('#hint.acts');
  await page.keyboard.press('Enter');
  await expect.poll(() => page.evaluate(() => QM.Game.state!.robot.awake)).toBe(true);
});

it('leads the focus into a sheet and back, and Escape out of it', async () => {
  await start();
  await page.focus('#nav-robot');
  await page.keyboard.press('Enter');
  expect(await sheet()).toBe('robot');
  expect(await focused()).toBe('sheet');
  await page.evaluate(() => document.getElementById('btnSettings')!.focus());
  expect(await focused(), 'nothing behind the sheet takes the focus').toBe('sheet');
  await page.keyboard.press('Escape');
  expect(await sheet()).toBeNull();
  expect(await focused()).toBe('nav-robot');
  const moved = await page.evaluate(() => {
    document.activeElement!.scrollIntoView({ block: 'center' });
    return document.getElementById('app')!.scrollTop;
  });
  expect(moved, 'the page stays where it is').toBe(0);
});

it('opens a panel at the place that was asked for, even when it is drawn anew meanwhile', async () => {
  await start();
  await page.click('#btnTip');
  const above = await page.evaluate(async () => {
    for (let i = 0; i < 8; i++) {
      QM.UI.rerender();
      await new Promise((next) => setTimeout(next, 60));
    }
    const top = (id: string) => document.getElementById(id)!.getBoundingClientRect().top;
    return top('sec-tip') - top('sheetBody');
  });
  expect(above).toBeLessThan(40);
});

it('keeps a half-written name through redraws and a change of language, and takes it as text', async () => {
  await start();
  await card('name');
  const field = page.locator('#nameInput');
  await field.fill('@title & Söhne');
  await page.evaluate(() => QM.UI.rerender());
  await page.evaluate(() => {
    QM.Game.setLang('de');
    QM.UI.applyLang();
  });
  expect(await field.inputValue()).toBe('@title & Söhne');
  expect(await focused()).toBe('nameInput');
  await field.press('Enter');
  expect(await waiting()).toEqual([]);
  await page.click('#nav-robot');
  expect(await page.textContent('.rb-name bdi')).toBe('@title & Söhne');

  // A press that a redraw falls into still counts.
  await page.evaluate(() => QM.UI.openPanel('settings'));
  await page.hover('#cb_quiet');
  await page.mouse.down();
  await page.evaluate(() => QM.UI.rerender());
  await page.mouse.up();
  expect(await page.evaluate(() => QM.Game.state!.settings.quiet)).toBe(true);
});

it('uses a card up only when the player closes it, and leaves nothing behind for one that nobody draws', async () => {
  await start();
  await card('assist');
  await page.waitForSelector('#btnPending');
  const shade = await page.evaluate(() => {
    const { view } = QM.Game.R;
    const behindCard = view!.dim;
    QM.UI.setMini(true);
    return [behindCard, view!.dim];
  });
  expect(shade, "the strip's first picture is bright").toEqual([0.45, 0]);
  expect(await waiting()).toEqual(['assist']);
  await page.evaluate(() => QM.UI.setMini(false));
  await page.waitForSelector('#btnPending');
  await page.click('#sheetClose');
  expect(await waiting()).toEqual([]);

  await card('assist');
  await page.waitForSelector('#btnPending');
  await page.keyboard.press('Enter');
  expect(await waiting(), "Enter presses the card's one button").toEqual([]);

  // A card that is being read goes along to the other window, and back.
  await card('ch2done');
  await page.waitForSelector('#btnPending');
  for (const change of [() => QM.UI.setMini(true), () => QM.UI.fullFrom()]) {
    await page.evaluate(change);
    await page.waitForSelector('#btnPending', { timeout: 5000 });
  }
  await page.click('#sheetClose');

  await card('from-another-time');
  // He may have something to say first.
  await expect.poll(waiting, { timeout: 60_000 }).toEqual([]);
  expect(await page.isVisible('#sheetBack')).toBe(false);
});

it('shows three notices at most, in the language of the moment, each until it can have been read', async () => {
  await start();
  const { texts, left } = await page.evaluate(() => {
    const column = document.getElementById('toasts')!;
    const wall = Date.now();
    let ahead = 0;
    Date.now = () => wall + ahead;
    const after = (seconds: number) => {
      for (let i = 0; i < 10 * seconds; i++) {
        ahead += 100;
        QM.UI.frame(0.1);
      }
      return [...column.querySelectorAll('.toast:not(.out) .tx')].map((node) => node.textContent);
    };
    for (const text of ['gone', 'A rather long notice that nobody reads in a moment', 'short']) QM.UI.toast(text);
    QM.UI.sideCard({ kind: 'v11', t: () => QM.lang });
    QM.Game.setLang('ja');
    QM.UI.applyLang();
    const seen = { texts: after(0), left: [after(8).includes('gone'), after(6)] };
    // Of very many only the latest are told, and what can't wait.
    QM.Save.unsaved = () => true;
    after(1);
    for (let i = 0; i < 30; i++) QM.UI.toast(`${i}`);
    return { ...seen, left: [...seen.left, after(2), after(40)] };
  });
  expect(texts).toEqual(['A rather long notice that nobody reads in a moment', 'short', 'ja']);
  // The first was pushed out before anybody had read it.
  expect(left).toEqual([true, [], [expect.stringContaining('保存できない'), '28', '29'], []]);
});

it('lets what was told to a hidden full window leave on its own time', async () => {
  await start();
  const told = await page.evaluate(() => {
    const wall = Date.now;
    let [ahead, away] = [0, true];
    Date.now = () => wall() + ahead;
    Object.defineProperty(document, 'hidden', { get: () => away });
    for (const text of ['work', 'break', 'work', 'break', 'work', 'just now']) {
      ahead += 600_000;
      QM.UI.toast(text);
    }
    away = false;
    for (let i = 0; i < 5; i++) QM.UI.frame(0.1);
    return [...document.querySelectorAll('#toasts .toast:not(.out) .tx')].map((node) => node.textContent);
  });
  expect(told).toEqual(['just now']);
});

it('never brings back a notice that was pressed', async () => {
  await start();
  const texts = await page.evaluate(() => {
    QM.UI.toast('pressed', '', () => QM.UI.toast('answer'));
    for (const text of ['second', 'third']) QM.UI.toast(text);
    document.querySelector<HTMLElement>('#toasts .click')!.click();
    const told = () => [...document.querySelectorAll('#toasts .toast:not(.out) .tx')].map((node) => node.textContent);
    const before = told();
    for (const node of document.querySelectorAll<HTMLElement>('#toasts .toast')) node.remove();
    for (let i = 0; i < 5; i++) QM.UI.frame(0.1);
    return [before, told()];
  });
  expect(texts).toEqual([['second', 'third', 'answer'], []]);
});

it.each([
  ['full window', false],
  ['strip', true],
])('takes back news of something that is over: %s', async (_, strip) => {
  await start(strip);
  const shown = await page.evaluate((mini) => {
    let rides = true;
    const during = () => rides;
    // Away with the first tips.
    QM.UI.setMini(!mini);
    QM.UI.setMini(mini);
    QM.UI.toast('The train stands', '', null, 60_000, during);
    QM.UI.sideCard({ kind: 'v11', t: 'He tells a story', during });
    const told = () => {
      for (let i = 0; i < 30; i++) QM.UI.frame(0.1);
      const news = document.querySelectorAll('#toasts .toast:not(.out) .tx, #sideCard.show b');
      return [...news].map((node) => node.textContent).join(', ');
    };
    const before = told();
    rides = false;
    return [before, told()];
  }, strip);
  expect(shown).toEqual(['The train stands, He tells a story', '']);
});

it('lets a message that leads somewhere outlast plain ones in the strip', async () => {
  await start(true);
  const shown = await page.evaluate(() => {
    const seen = new Set<string>();
    const wall = Date.now;
    let ahead = 0;
    Date.now = () => wall() + ahead;
    QM.UI.setMini(false);
    QM.UI.setMini(true);
    QM.UI.toast('go', '', () => {}, 1);
    for (const n of [1, 2, 2, 3, 4, 5, 6]) QM.UI.toast(`${n}`, '', null, 1);
    for (let i = 0; i < 50; i++) {
      ahead += 100;
      QM.UI.frame(0.1);
      document.querySelector('#toasts .out')?.remove();
      const text = document.querySelector('#toasts .toast:not(.out) .tx')?.textContent;
      if (text) seen.add(text);
    }
    return [...seen];
  });
  expect(shown.filter((text) => /^(go|\d)$/.test(text))).toEqual(['go', '4', '5', '6']);
});

it('while the yokai wait the strip only tells what opens their battle', async () => {
  await start(true);
  const shown = await page.evaluate(() => {
    let waits = true;
    QM.Game.nightOffer = () => waits;
    QM.UI.setMini(false);
    QM.UI.setMini(true);
    QM.UI.toast('later', '');
    QM.UI.toast(
      'battle',
      '',
      () => {},
      undefined,
      () => waits,
    );
    const told = () => {
      for (let i = 0; i < 30; i++) QM.UI.frame(0.1);
      return document.querySelector('#toasts .toast:not(.out) .tx')?.textContent;
    };
    const before = told();
    waits = false;
    return [before, told()];
  });
  expect(shown).toEqual(['battle', 'later']);
});

it('no card opens over the buttons that let the yokai in', async () => {
  await start();
  const opened = await page.evaluate(() => {
    let waits = true;
    QM.Game.nightOffer = () => waits;
    QM.Game.state!.pending = [{ type: 'garden', kind: 'waves' }];
    const open = () => {
      for (let i = 0; i < 30; i++) QM.UI.frame(0.1);
      return QM.UI.sheet;
    };
    const before = open();
    waits = false;
    return [before, open()];
  });
  expect(opened).toEqual([null, 'pending']);
});

it.each([
  ['full window', false],
  ['strip', true],
])('touches nothing while nothing changes, and takes next to no time: %s', async (_, strip) => {
  await start(strip);
  const idle = await page.evaluate(async () => {
    // The robot's small doings stand still, too.
    const { update } = QM.Game;
    QM.Game.update = () => update(0);
    // What has just begun comes to its rest.
    for (let i = 0; i < 100; i++) QM.UI.frame(0.1);
    await new Promise((next) => setTimeout(next, 300));
    const written: string[] = [];
    const watch = new MutationObserver((changes) => {
      for (const { target, attributeName } of changes) written.push(`${(target as Element).id} ${attributeName}`);
    });
    watch.observe(document.body, { subtree: true, childList: true, characterData: true, attributes: true });
    await new Promise((next) => setTimeout(next, 600));
    // The best of several: others use the machine, too.
    let ms = Infinity;
    for (let run = 0; run < 10; run++) {
      const from = performance.now();
      for (let i = 0; i < 300; i++) QM.UI.frame(1 / 60);
      ms = Math.min(ms, (performance.now() - from) / 300);
    }
    await new Promise((next) => setTimeout(next));
    watch.disconnect();
    return { ms, written };
  });
  expect(idle.written.filter((what) => !what.startsWith('game '))).toEqual([]);
  expect(idle.ms).toBeLessThan(0.1);
});

it("leaves the full window's bar alone in the strip, and has it right in the first frame after it", async () => {
  await start(true);
  const { written, day } = await page.evaluate(async () => {
    const written: string[] = [];
    const watch = new MutationObserver((changes) => {
      for (const { target } of changes) written.push((target as Element).id);
    });
    watch.observe(document.getElementById('top')!, { subtree: true, childList: true, attributes: true });
    QM.Game.state!.day = 31;
    QM.Game.state!.coins += 5;
    for (let i = 0; i < 5; i++) QM.UI.frame(0.1);
    await new Promise((next) => setTimeout(next));
    watch.disconnect();
    QM.UI.setMini(false);
    QM.UI.frame(0.001);
    return { written, day: document.getElementById('tDay')!.textContent };
  });
  expect(written).toEqual([]);
  expect(day).toContain('31');
});

it('goes on with the rest of a frame when a step of it fails, and says so once', async () => {
  const complaints = await start();
  await page.evaluate(() => {
    QM.Game.hint = () => {
      throw new Error('no hint');
    };
    for (let i = 0; i < 10; i++) QM.UI.frame(0.1);
  });
  // Cards are looked at after the hint.
  await card('assist');
  await page.waitForSelector('#btnPending');
  expect(complaints.splice(0)).toEqual([expect.stringContaining('[ui] hint Error: no hint')]);
});

it('opens no panel during a talk, whose buttons look switched off', async () => {
  await start();
  const talks = () => page.evaluate(() => QM.UI.dialogOpen);
  await page.evaluate(() => {
    const x = {
      pid: 'granny',
      lines: ['p.granny.meet.0'],
      ch: 'p.granny.meet.c.tea',
      rep: 'p.granny.meet.r.tea',
      why: 'old',
    };
    QM.UI.playScene({ x } as never);
  });
  await expect.poll(() => page.locator('#nav-map').isDisabled()).toBe(true);
  await page.click('#nav-map', { force: true });
  expect([await talks(), await sheet()]).toEqual([true, null]);
  await page.evaluate(() => QM.UI.closeScene());
  await page.click('#nav-map');
  expect(await sheet()).toBe('map');
});

it('opens the next card at once, also over his homecoming; in the strip it waits for the yokai to leave', async () => {
  await start();
  const opened = await page.evaluate(() => {
    const { R, state } = QM.Game;
    QM.Game.update = () => {};
    const after = () => {
      for (let i = 0; i < 3; i++) QM.UI.frame(0.1);
      return QM.UI.sheet;
    };
    R.train = { kind: 'own', mode: 'arrive', state: 'stop' } as never;
    state!.pending.push({ type: 'assist' });
    const over = [after()];
    QM.UI.setMini(true);
    R.train = { kind: 'yokai', state: 'stop' } as never;
    R.nightWait = 25;
    over.push(after());
    R.nightWait = 0;
    return [...over, after()];
  });
  expect(opened).toEqual(['pending', null, 'pending']);
});
