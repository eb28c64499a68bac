// Drives the built page as someone who only has the strip, or only the full window.
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Namespace } from '../../core/qm';
import { inPage } from '../testing';

declare const QM: Required<Namespace>;

const open = inPage();
let page: Page;

async function start(strip: boolean, fresh = false): Promise<void> {
  const window = { width: strip ? 900 : 540, height: strip ? 160 : 960, strip };
  page = (await open(window, { fresh, level: 0 })).page;
  // The stage marks all first times as seen. Here they are news, but the game has told them, and brings none by itself.
  await page.evaluate(() => {
    const { state } = QM.Game;
    for (const id of QM.DATA.FIRST) {
      delete state!.ftSeen?.[id];
      state!.ft[id] = 1;
    }
    state!.ftQ = [];
  });
}

const waiting = () => page.evaluate(() => QM.Game.state!.pending.map(({ type }) => type));
const push = (type: string) => page.evaluate((t) => QM.Game.state!.pending.push({ type: t } as never), type);
const visible = (selector: string) => page.isVisible(selector);
/** Lets the interface live through this many seconds at once, on its own clock and on the wall's. */
const live = (seconds: number) =>
  page.evaluate((s) => {
    const real = Date.now;
    let ahead = 0;
    Date.now = () => real() + ahead;
    for (let t = 0; t < s; t += 0.1) {
      ahead += 100;
      QM.UI.frame(0.1001);
    }
  }, seconds);

it.each([
  ['strip', true],
  ['full window', false],
])('leads a new player to the first day: %s', async (_, strip) => {
  await start(strip, true);
  const hint = strip ? '#miniHint.acts' : '#hint.acts';
  await page.click('#btnSkip');
  await page.click(hint);
  await expect.poll(() => page.evaluate(() => QM.Game.state!.robot.found)).toBe(true);
  await page.click(hint);
  await expect.poll(() => page.evaluate(() => !!QM.Game.R.look)).toBe(true);
  // He has seen enough of the station.
  await page.evaluate(() => Object.assign(QM.Game.R.look!, { i: 99, t: 0 }));
  if (strip) await page.click('#miniCard .mc-b');
  await page.click('#btnPending');
  await page.fill(strip ? '#miniCard .mc-in' : '#nameInput', '@title');
  await page.keyboard.press('Enter');
  await expect.poll(waiting).toEqual(['intro']);
  // Whoever answers by keyboard goes on with the next card.
  const next = strip ? 'miniCard' : 'sheet';
  await expect.poll(() => page.evaluate(() => document.activeElement?.id), { timeout: 20_000 }).toBe(next);
  await page.click(strip ? '#miniCard .mc-b' : '#btnPending');
  const { done, name } = await page.evaluate(() => ({
    done: QM.Game.state!.tut.done,
    name: QM.Game.robotName(),
  }));
  expect({ done, name }).toEqual({ done: true, name: '@title' });
});

it('holds the world for a first-time card only while someone is there to read it', async () => {
  await start(false);
  await page.evaluate(() => QM.UI.firstTime('first_town', { x: 60, y: 150 }));
  const marked = () => page.evaluate(() => QM.UI.glow());
  expect(await marked()).toEqual({ x: 60, y: 150 });
  await page.waitForSelector('#ftBack.open');
  const paused = (there: boolean) =>
    page.evaluate((focus) => {
      document.hasFocus = () => focus;
      return QM.UI.paused() && QM.Game.paused();
    }, there);
  expect([await paused(true), await paused(false), await paused(true)]).toEqual([true, false, true]);
  // Of all that comes meanwhile only the latest is told, after it.
  await page.evaluate(() => {
    for (let i = 0; i < 30; i++) QM.UI.toast(`${i}`);
  });
  await live(30);
  const notices = () => page.locator('.toast').allTextContents();
  expect([await notices(), await marked()]).toEqual([[], { x: 60, y: 150 }]);
  await page.keyboard.press('Enter');
  await expect.poll(notices).toEqual(['26', '27', '28']);
  expect([await visible('#ftBack'), await marked()]).toEqual([false, null]);
  const after = await page.evaluate(() => [
    QM.Game.paused(),
    QM.UI.ftSeen('first_town'),
    QM.UI.firstTime('first_town'),
  ]);
  expect(after).toEqual([false, true, false]);
});

it('lets a first-time card leave the strip by itself, and tells only the latest three', async () => {
  await start(true);
  await page.evaluate(() => {
    for (const id of ['first_town', 'first_shop', 'first_walk', 'first_part']) QM.UI.firstTime(id);
  });
  await live(1.2);
  const { left, top } = await page.evaluate(() => document.getElementById('ftBack')!.getBoundingClientRect().toJSON());
  // He is in the middle, and the ground below.
  expect([await visible('#ftBack'), left > 470, top < 10]).toEqual([true, true, true]);
  await live(36);
  expect(await visible('#ftBack')).toBe(false);
  const seen = await page.evaluate(() => Object.keys(QM.Game.state!.ftSeen!).filter((id) => /^first_/.test(id)));
  expect(seen).toEqual(['first_shop', 'first_walk', 'first_part']);
});

it.each([
  ['strip', true],
  ['full window', false],
])('begins another game without the news of the former one: %s', async (_, strip) => {
  await start(strip);
  const told = await page.evaluate(() => {
    const { Game, UI } = QM;
    const news = () => {
      for (let i = 0; i < 20; i++) UI.frame(0.1);
      const shown = document.querySelectorAll('#toasts .tx, #toasts .trip, #sideCard.show, #ftBack.open');
      return [shown.length > 0, !!UI.glow(), Game.paused(), !!Game.activity().label];
    };
    for (const id of ['first_town', 'first_shop']) UI.firstTime(id, { x: 60, y: 150 });
    UI.toast('news', '', null, 60_000);
    UI.toast('more news', '', null, 60_000);
    UI.tripResult({ town: 'market', coins: 23, pax: 2, t: 40 } as never);
    const before = news();
    Game.importCode(Game.exportCode());
    return [before, news(), ['first_town', 'first_shop'].filter(UI.ftSeen)];
  });
  expect(told).toEqual([[true, true, !strip, true], [false, false, false, true], []]);
});

it('takes the ticket as seen in the strip, and no half-typed phrase holds up what comes after', async () => {
  await start(true);
  await page.evaluate(() => QM.UI.sideCard({ kind: 'v11', t: 'A find' }));
  await push('invite');
  await live(11);
  expect([await visible('#miniCard'), await waiting()]).toEqual([true, ['invite']]);
  await live(2);
  expect([await visible('#sideCard'), await waiting()], 'what it hid can still be read').toEqual([true, []]);

  await push('phrase');
  await page.fill('#miniCard .mc-in', 'Good mor');
  await push('mig06');
  await live(100);
  expect(await waiting()).toEqual(['phrase']);
  await live(8 * 60);
  expect(await page.inputValue('#miniCard .mc-in')).toBe('Good mor');
  await page.click('#miniCard .mc-b');
  expect(await waiting()).toEqual([]);
  expect(await page.evaluate(() => QM.Game.state!.phrase)).toBe('Good mor');
});

it('shows what is new at a press, also while a question waits', async () => {
  await start(true);
  await push('phrase');
  await live(2);
  await page.evaluate(() => QM.UI.firstTime('first_town'));
  await live(2);
  const shown = async () => [await visible('#miniCard'), await visible('#ftBack')];
  expect(await shown()).toEqual([true, false]);
  await page.click('#btnNew');
  await live(0.5);
  expect(await visible('#ftBack')).toBe(true);
  await page.click('.ft-ok');
  await live(2);
  expect(await shown()).toEqual([true, false]);
});

it('goes on with a half-typed name after a look at what is new', async () => {
  await start(true);
  await push('name');
  await live(2);
  await page.fill('#miniCard .mc-in', 'Mo');
  await page.evaluate(() => QM.UI.firstTime('first_town'));
  await live(2);
  await page.click('#btnNew');
  await live(0.5);
  await page.keyboard.type('ss');
  expect(await page.inputValue('#miniCard .mc-in')).toBe('Moss');
});

it('keeps a ticket in sight in the full window until somebody is there to open it', async () => {
  await start(false);
  await live(40);
  await push('invite');
  await live(60);
  expect([await visible('#sheetBack.open'), await waiting()]).toEqual([false, []]);
  await page.click('#toasts .click');
  expect(await page.textContent('#sheetBody')).toContain('Come see the big city');
});

it.each([
  ['a first-time card', '.ft-card', () => void QM.UI.firstTime('first_town')],
  ['a question', '#miniCard', () => void QM.Game.state!.pending.push({ type: 'name' })],
])('warns at once, and only once, that the game is not saved: %s makes room', async (_, card, put) => {
  await start(true);
  await page.evaluate(put);
  // Longer than the warning waits for somebody who types.
  await live(6);
  const shown = async () => [await visible(card), await visible('text=The game can’t be saved')];
  expect(await shown()).toEqual([true, false]);
  await page.evaluate(() => {
    QM.Save.unsaved = () => true;
  });
  await live(1);
  expect(await shown()).toEqual([false, true]);
  await live(10);
  await expect.poll(shown).toEqual([true, false]);
});

it('loses neither a message that a question hides nor, in the other window, that the game is not saved', async () => {
  await start(true);
  const shown = () => page.locator('#toasts .toast:visible:not(.out)').allTextContents();
  await page.evaluate(() => QM.UI.toast('news'));
  await live(1);
  expect(await shown()).toEqual(['news']);
  await push('name');
  await live(20);
  expect(await shown()).toEqual([]);
  await page.evaluate(() => QM.Game.state!.pending.splice(0));
  await live(1);
  expect(await shown()).toEqual(['news']);
  await page.evaluate(() => {
    QM.Save.unsaved = () => true;
  });
  await live(1);
  const warning = [expect.stringContaining('can’t be saved')];
  expect(await shown()).toEqual(warning);
  // In a small strip the menu lies over it.
  await page.setViewportSize({ width: 900, height: 120 });
  await page.waitForSelector('body.strip-small');
  for (const wait of [true, false]) {
    await page.evaluate(() => QM.M1.more());
    await live(wait ? 12 : 1);
    expect(await shown()).toEqual(wait ? [] : warning);
  }
  // The yokai have a minute only.
  for (const wait of [true, false]) {
    await page.evaluate((on) => {
      QM.Game.nightOffer = () => on;
    }, wait);
    await live(1);
    expect(await shown()).toEqual(wait ? [] : warning);
  }
  await page.evaluate(() => QM.UI.setMini(false));
  await expect.poll(shown).toEqual(warning);
});

it('takes a message away when its time is up, also under the pointer', async () => {
  await start(true);
  await page.evaluate(() => QM.UI.toast('news', '', () => {}));
  await live(1);
  await page.hover('#toasts .toast');
  await page.mouse.move(450, 12);
  await live(10);
  expect(await page.locator('#toasts .toast:not(.out)').count()).toBe(0);
});

it.each([
  ['pointer in the full window', false, () => page.hover('.toast'), () => page.mouse.move(5, 500)],
  ['keyboard in the full window', false, () => page.press('.toast', 'Shift'), () => page.keyboard.press('Tab')],
  ['keyboard in the strip', true, () => page.press('.toast', 'Shift'), () => page.keyboard.press('Tab')],
  ['keyboard in the strip, left alone there', true, () => page.press('.toast', 'Shift'), () => live(11)],
])('leaves a notice that leads somewhere in its place while the player is at it: %s', async (_, strip, come, go) => {
  await start(strip);
  await page.evaluate(() => QM.UI.toast('news', '', () => {}));
  await live(1);
  await come();
  await live(20);
  const shown = () => page.locator('.toast:not(.out)').count();
  expect(await shown()).toBe(1);
  await go();
  await live(1);
  expect(await shown()).toBe(0);
});

it.each(['older', 'news'])('keeps a notice under the pointer while others come and go: %s', async (at) => {
  await start(false);
  await page.evaluate(() => {
    const open = (text: string) => () => Object.assign(document.body.dataset, { text });
    QM.UI.toast('older', '', open('older'), 6000);
    for (const text of ['news', 'newer']) QM.UI.toast(text, '', open(text), 60_000);
  });
  await page.hover(`text=${at}`);
  await live(7);
  await page.evaluate(() => {
    QM.UI.toast('latest');
    // This is told at once.
    QM.Save.unsaved = () => true;
  });
  await live(1);
  // By then what has left has faded.
  await page.waitForTimeout(600);
  const shown = () => page.locator('.toast:not(.out)').allTextContents();
  const meanwhile = await shown();
  await page.mouse.down();
  await page.mouse.up();
  const warning = expect.stringContaining('can’t be saved');
  expect([await page.evaluate(() => document.body.dataset.text), meanwhile]).toEqual([at, [at, 'newer', warning]]);
  await expect.poll(shown).toContain('latest');
});

it('shows a first-time card again after a look at the menu', async () => {
  await start(true);
  await page.evaluate(() => QM.UI.firstTime('first_town'));
  await live(2);
  // The second press closes it.
  for (const shown of [false, true]) {
    await page.evaluate(() => QM.M1.more());
    await live(1);
    expect(await visible('#ftBack')).toBe(shown);
  }
});

it.each([
  ['tour', () => void QM.M1.tour(), () => QM.M1.tourEnd()],
  ['menu', () => QM.M1.more(), () => QM.M1.more()],
])('keeps news for after the %s, which stands in their place', async (_, open, close) => {
  await start(true);
  await page.evaluate(() => QM.UI.toast('news'));
  await live(1);
  await page.evaluate(open);
  await page.evaluate(() => QM.UI.sideCard({ kind: 'v11', t: 'A find' }));
  await live(12);
  const shown = async () => [await visible('#sideCard'), await visible('.toast:not(.out)')];
  expect(await shown()).toEqual([false, false]);
  await page.evaluate(close);
  await expect.poll(shown).toEqual([true, true]);
});

it('says in the full window that he is back, and shows the receipt after that', async () => {
  await start(false);
  const notices = () => page.locator('#toasts .toast').allTextContents();
  await page.evaluate(() => {
    document.getElementById('toasts')!.replaceChildren();
    QM.UI.toast('Bolt is back: +🪙23 → station', '🧾');
    QM.UI.tripResult({ town: 'market', coins: 23, pax: 2, t: 40 } as never);
  });
  expect(await notices()).toEqual(['🧾Bolt is back: +🪙23 → station']);
  await expect.poll(notices, { timeout: 15_000 }).toEqual([expect.stringContaining('Earned 🪙23')]);
});

it('opens the end of a story in the strip, too', async () => {
  await start(true);
  await page.evaluate(() => QM.Game.state!.pending.push({ type: 'arc13', arc: 'genzo' }));
  await live(1);
  expect(await page.textContent('#sheetBody')).toContain('A letter from Genzō');
});

it('tells a long line of the side card part by part on a small strip', async () => {
  await start(true);
  await page.setViewportSize({ width: 900, height: 120 });
  await expect.poll(() => page.evaluate(() => QM.UI.isSmall())).toBe(true);
  const parts = ['The old master paints one feather and says nothing.', 'His pupil waits for the second one.'];
  await page.evaluate((s) => QM.UI.sideCard({ kind: 'v11', t: 'A story', s, sec: 10 }), parts.join(' '));
  const line = () => page.textContent('#sideCard .ln');
  expect(await line()).toBe(parts[0]);
  // A message that is up goes first.
  const later = () => live(1).then(line);
  await expect.poll(later, { timeout: 20_000 }).toBe(parts[1]);
});

it("explains the yokai who wait at once, and shows a trip's result again afterwards", async () => {
  await start(true);
  const shown = async () => [await visible('#ftBack'), await visible('#sideCard')];
  await page.evaluate(() => {
    QM.UI.tripResult({ town: 'market', coins: 23, pax: 2, t: 30 } as never);
    QM.UI.firstTime('first_night');
  });
  await live(2);
  expect(await shown()).toEqual([false, true]);
  await page.evaluate(() => {
    QM.Game.nightOffer = () => true;
    // What has happened while the player was away can still be read when they have left.
    QM.Game.state!.pending.push({ type: 'away' } as never);
  });
  await live(1);
  expect(await shown()).toEqual([true, false]);
  const [card, button] = await Promise.all(['#ftBack', '#btnNight'].map((id) => page.locator(id).boundingBox()));
  expect(card!.width, 'their button leaves it its room').toBeGreaterThan(200);
  expect(card!.y + card!.height).toBeLessThan(button!.y);
  await page.click('#ftBack .ft-ok');
  await expect.poll(shown).toEqual([false, true]);
});

it("leaves the status line and a trip's result in sight beside a message", async () => {
  await start(true);
  await page.evaluate(() => {
    QM.UI.tripResult({ town: 'market', coins: 23, pax: 2, t: 40 } as never);
    QM.UI.toast('Everybody at the station stops to look at the new name board, and at the cat below it.');
  });
  await expect.poll(() => visible('#toasts .toast')).toBe(true);
  const apart = () =>
    page.evaluate(() => {
      const boxes = ['miniHint', 'toasts', 'sideCard'].map((id) =>
        document.getElementById(id)!.getBoundingClientRect(),
      );
      const text = document.querySelector('#toasts .tx')!;
      const whole = text.scrollHeight <= text.clientHeight + 1;
      return whole && boxes.every(({ width, left }, i) => width > 0 && (!i || left > boxes[i - 1].right));
    });
  await expect.poll(apart).toBe(true);
});

it('tells on a ride beside a panel and a message when he arrives, and leaves out other parts whole', async () => {
  page = (await open({ width: 1280, height: 200, strip: true }, { level: 0, scene: 'ride:hakone' })).page;
  await page.evaluate(() => {
    QM.Game.update = () => {};
    const now = { ...QM.Game.activity(), goal: { pax: 12, cargo: 14, coins: 340 } };
    QM.Game.activity = () => now;
    QM.UI.openPanel('map');
    QM.UI.toast('Everybody at the station stops to look at the new name board, and at the cat below it.');
  });
  await expect.poll(() => visible('#toasts .toast'), { timeout: 20_000 }).toBe(true);
  await live(0.3);
  const { all, told, cut } = await page.evaluate(() => {
    const line = document.getElementById('miniHint')!;
    const [all, told] = [line.title, line.textContent!].map((text) => text.split(' · '));
    return { all, told, cut: line.scrollWidth > line.clientWidth };
  });
  expect(cut).toBe(false);
  expect([told[0], told.at(-1)]).toEqual([all[0], all.at(-1)]);
  expect(told.length).toBeLessThan(all.length);
  expect(told.every((part) => all.includes(part))).toBe(true);
});

it('keeps cards clear of whatever else stands at the top of a narrow strip', async () => {
  page = (await open({ width: 900, height: 200, strip: true })).page;
  /** What shows of these, unless two of them meet or one reaches beyond the window. */
  const apart = () =>
    page.evaluate(() => {
      const boxes = ['wxCard', 'miniCard', 'radioMini', 'fcMini', 'ftBack']
        .filter((id) => document.getElementById(id))
        .map((id) => ({ id, box: document.getElementById(id)!.getBoundingClientRect() }))
        .filter(({ box }) => box.width);
      const meet = boxes.some(({ box: a }, i) =>
        boxes
          .slice(i + 1)
          .some(({ box: b }) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom),
      );
      return meet || boxes.some(({ box }) => box.bottom > innerHeight) ? 'no' : boxes.map(({ id }) => id).join();
    });
  await page.evaluate(() => {
    QM.Audio.radio!.play('lofi');
    QM.Game.debug.weather!('typhoon');
    QM.UI.firstTime('first_new', null, {
      text: 'The train’s wards and the robot’s character decide how it goes. '.repeat(3),
    });
  });
  await expect.poll(apart, { timeout: 10_000 }).toBe('wxCard,radioMini,ftBack');
  await push('name');
  await expect.poll(apart).toBe('miniCard,radioMini,ftBack');
  await page.setViewportSize({ width: 1000, height: 200 });
  await page.evaluate(() => QM.Focus.start(25, 5));
  await expect.poll(apart).toBe('miniCard,radioMini,fcMini,ftBack');
});

it('asks nothing on a small strip while a first-time card has the room', async () => {
  await start(true);
  await page.setViewportSize({ width: 900, height: 120 });
  await page.evaluate(() => QM.UI.firstTime('first_town'));
  await live(2);
  await push('name');
  await live(2);
  const shown = async () => [await visible('#ftBack'), await visible('#miniCard')];
  expect(await shown()).toEqual([true, false]);
  await live(20);
  expect(await shown()).toEqual([false, true]);
});

it('asks above the buttons that lead through the cars on a narrow strip', async () => {
  await start(true);
  await page.setViewportSize({ width: 506, height: 120 });
  await page.evaluate(() => QM.Game.setCarMode(true));
  await push('phrase');
  await live(1);
  const [card, cars] = await Promise.all(['#miniCard', '#actions'].map((id) => page.locator(id).boundingBox()));
  expect(card!.y + card!.height).toBeLessThan(cars!.y);
});

it('keeps news for after a first-time card that fills a narrow strip', async () => {
  await start(true);
  await page.setViewportSize({ width: 600, height: 120 });
  await page.evaluate(() => QM.UI.firstTime('first_town'));
  await live(2);
  await page.evaluate(() => QM.UI.toast('news'));
  const shown = async () => [await visible('#ftBack'), await visible('.toast:not(.out)')];
  await live(7);
  expect(await shown()).toEqual([true, false]);
  await live(3);
  expect(await shown()).toEqual([false, true]);
});

it('tells whoever comes back what has happened before it explains anything new', async () => {
  await start(false);
  await page.evaluate(() => QM.UI.firstTime('first_town'));
  await push('assist');
  await push('away');
  await live(2);
  for (const left of [['away'], []]) {
    await page.click('#btnPending');
    await live(1);
    expect([await waiting(), await visible('#ftBack')]).toEqual([left, !left.length]);
  }
});

it('takes a panel along from the strip to the full window', async () => {
  await start(true);
  await page.evaluate(() => QM.UI.openFull('journal'));
  await page.hover('#game', { position: { x: 200, y: 80 } });
  await page.click('#dbMode');
  await expect.poll(() => page.evaluate(() => [QM.UI.isMini(), QM.UI.sheet])).toEqual([false, 'journal']);
});

it('gives the whole strip back where its settings ask for the strip', async () => {
  await start(true);
  await page.evaluate(() => QM.UI.openPanel('settings', 'window'));
  await page.click('#sec-window button:has-text("▭")');
  await expect.poll(() => page.evaluate(() => [QM.UI.isMini(), QM.UI.sheet])).toEqual([true, null]);
});

it('has room for the tabs of a low panel beside its close button, in every language', async () => {
  page = (await open({ width: 1280, height: 200, strip: true })).page;
  const crowded = await page.evaluate(() => {
    const found: string[] = [];
    const look = (panel: string, tab = '') => {
      QM.UI.openPanel(panel);
      const buttons = [...document.querySelectorAll('#sheetBody > .tabs > .btn')].map((b) => b.getBoundingClientRect());
      const close = document.getElementById('sheetClose')!.getBoundingClientRect();
      const fits =
        buttons.length > 1 && buttons.every(({ top, right }) => top === buttons[0].top && right <= close.left);
      if (!fits) found.push(`${QM.lang} ${panel} ${tab}`);
    };
    for (const lang of ['en', 'de', 'ru', 'ja', 'zh'] as const) {
      QM.Game.setLang(lang);
      QM.UI.applyLang();
      look('journal');
      look('coll22');
      for (const tab of ['yokai', 'decor', 'pass', 'photos', 'stamps', 'eki', 'cards', 'ach']) {
        QM.UI.albumTo(tab);
        look('album', tab);
      }
    }
    return found;
  });
  expect(crowded).toEqual([]);
});

it('closes no window where a panel’s cross has just been, unless the player insists', async () => {
  await start(true);
  await page.evaluate(() => {
    Object.assign(QMDesk!, { close: () => document.body.classList.add('closed') });
    QM.UI.openPanel('journal');
  });
  const closed = () => page.evaluate(() => [QM.UI.sheet, document.body.classList.contains('closed')]);
  const again = async () => {
    await page.mouse.down();
    await page.mouse.up();
    return closed();
  };
  await page.click('#sheetClose');
  await page.waitForSelector('#dbClose:hover');
  const lit = () => page.evaluate(() => getComputedStyle(document.getElementById('dbClose')!).backgroundColor);
  expect(await lit()).toBe('rgba(0, 0, 0, 0)');
  expect([await closed(), await again(), await again()]).toEqual([
    [null, false],
    [null, false],
    [null, true],
  ]);
});

it.each([
  ['a message below the card of a typhoon', 1280, 160, '#toasts .toast', () => void QM.Game.debug.typhoon!()],
  ['the focus timer', 506, 120, '#fcMini', () => void QM.Focus.start(25, 5)],
])('his words keep clear of %s', async (_, width, height, what, begin) => {
  await start(true);
  await page.setViewportSize({ width, height });
  await page.evaluate(begin);
  const known = () =>
    page.evaluate((selector) => {
      if (!document.querySelector('#toasts .toast')) QM.UI.h.toast('A message', '📜');
      const { left, right, top, bottom } = document.querySelector(selector)!.getBoundingClientRect();
      const { wideCards } = QM.Render;
      return top > 20 && wideCards.some(([x, y, w, h]) => x < left && right < x + w && y < top && bottom < y + h);
    }, what);
  await expect.poll(known, { timeout: 20_000 }).toBe(true);
});

it('the focus timer leaves his words their room under the status line of a narrow strip', async () => {
  page = (await open({ width: 506, height: 120, strip: true }, { level: 0, scene: 'ride:hakone' })).page;
  await page.evaluate(() => QM.Focus.start(25, 5, 4));
  await page.waitForSelector('body.msg-on');
  await live(12);
  const room = () =>
    page.evaluate(() => {
      const rows = ['miniHint', 'fcMini'].map((id) => document.getElementById(id)!.getBoundingClientRect());
      return rows.every(({ height }) => height) ? innerHeight - Math.max(...rows.map(({ bottom }) => bottom)) : 0;
    });
  await expect.poll(room).toBeGreaterThan(50);
  // A card takes the place of the status line, and gives way to a message itself.
  await page.evaluate(() => QM.UI.sideCard({ kind: 'v11', t: 'A story', sec: 60 }));
  await page.waitForSelector('#miniHint', { state: 'hidden' });
  const top = () => page.evaluate(() => document.getElementById('fcMini')!.getBoundingClientRect().top);
  await expect.poll(top).toBeLessThan(10);
  // Where there is room for both, the message stands beside the glance.
  await page.setViewportSize({ width: 900, height: 120 });
  await page.evaluate(() => QM.UI.toast('A message', '', null, 60_000));
  await page.waitForSelector('body.msg-on');
  await page.waitForTimeout(300);
  expect(await top()).toBeGreaterThan(20);
  // Once it has ended its own place is free again, too.
  await page.evaluate(() => QM.Focus.stop());
  await expect.poll(() => page.evaluate(() => QM.Render.wideCards)).toEqual([]);
});

it('his words keep clear of the status line again once a message has left it its place', async () => {
  page = (await open({ width: 380, height: 120, strip: true }, { level: 0, scene: 'ride:hakone' })).page;
  await page.waitForSelector('body.msg-on');
  await live(12);
  const clear = () =>
    page.evaluate(() => {
      const { height, bottom } = document.querySelector('#miniHint')!.getBoundingClientRect();
      return height > 20 && QM.Render.wideTop >= bottom;
    });
  await expect.poll(clear).toBe(true);
});

it('shows the buttons of a running focus and of an opened photo, too', async () => {
  await start(true);
  await page.evaluate(() => {
    const photo = { id: 1, d: 1, h: 9, town: 'nara', spot: 'street', scene: 'town', region: 'kansai', pid: null };
    QM.Game.state!.photos = [{ ...photo, weather: 'clear', season: 'spring', wear: {}, tier: 1 } as never];
    QM.UI.openPanel('focus');
  });
  const inSight = () =>
    page.evaluate(() =>
      [...document.querySelectorAll('#sheetBody .btns .btn')].map(
        (button) => button.getBoundingClientRect().bottom <= innerHeight,
      ),
    );
  await page.click('.fc-pre .btn');
  await expect.poll(inSight).toEqual([true, true, true]);
  await page.evaluate(() => QM.UI.openPanel('album'));
  await page.click('#tab-photos');
  await page.click('#photo-1');
  await expect.poll(inSight).toEqual([true, true, true]);
  // The running time stands beside the panel.
  await page.setViewportSize({ width: 1280, height: 120 });
  await page.click('#fcMini .fcm-b', { timeout: 10_000 });
  expect(await page.evaluate(() => QM.Focus.cur?.paused)).toBe(true);
});
