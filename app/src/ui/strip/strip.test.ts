// Drives the built page as someone who only has the strip, or only the full window.
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { holdLoop } from '../../../../tools/page';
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
    // The game stands still meanwhile: what he says or thinks would never end, and news and cards wait for that.
    const { R } = QM.Game;
    R.robot.talk = null;
    R.v12.thEnd = 0;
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

it('shows a first-time card beside the life that goes on, until it was there to be read', async () => {
  await start(false);
  await holdLoop(page);
  await page.evaluate(() => QM.UI.firstTime('first_town'));
  await live(5);
  const lived = await page.evaluate(() => {
    document.hasFocus = () => false;
    const before = QM.Game.state!.gt;
    QM.Game.update(0.2);
    return QM.Game.state!.gt - before;
  });
  await live(12);
  expect([await visible('#ftBack'), lived > 0]).toEqual([true, true]);
  await page.evaluate(() => {
    document.hasFocus = () => true;
  });
  await live(12);
  expect(await visible('#ftBack')).toBe(false);
  const after = await page.evaluate(() => [QM.UI.ftSeen('first_town'), QM.UI.firstTime('first_town')]);
  expect(after).toEqual([true, false]);
});

it('leaves a while of calm between two first-time cards, and none over the robot', async () => {
  await start(true);
  await holdLoop(page);
  await page.evaluate(() => {
    for (const id of ['first_town', 'first_shop']) QM.UI.firstTime(id);
  });
  const seen = () => page.evaluate(() => ['first_town', 'first_shop'].map(QM.UI.ftSeen));
  const shownSoon = () => live(1).then(() => visible('#ftBack'));
  await expect.poll(shownSoon, { timeout: 20_000 }).toBe(true);
  const { left, top } = await page.evaluate(() => document.getElementById('ftBack')!.getBoundingClientRect().toJSON());
  // He is in the middle, and the ground below.
  expect([left > 470, top < 10]).toEqual([true, true]);
  await live(12);
  expect([await visible('#ftBack'), await seen()]).toEqual([false, [true, false]]);
  await live(40);
  expect([await visible('#ftBack'), await page.evaluate(() => QM.UI.ftBusy())]).toEqual([false, true]);
  await expect.poll(shownSoon, { timeout: 20_000 }).toBe(true);
  // It names a list that lies far down its panel, and a tap leads there.
  await page.click('#ftBack .ft-d');
  expect([await visible('#ftBack'), await visible('#sec-shop')]).toEqual([false, true]);
});

it.each([true, false])('takes a card away unread when what it explains is over; strip: %s', async (strip) => {
  await start(strip);
  await holdLoop(page);
  const during = await page.evaluateHandle(() => {
    const card = { on: true };
    QM.UI.firstTime('first_break', null, { during: () => card.on });
    return card;
  });
  await live(5);
  expect(await visible('#ftBack')).toBe(true);
  await during.evaluate((card) => {
    card.on = false;
  });
  await live(1);
  expect([await visible('#ftBack'), await page.evaluate(() => QM.UI.ftSeen('first_break'))]).toEqual([false, false]);
  // And none comes up for a moment that is nearly over.
  await page.evaluate(() => QM.UI.firstTime('first_town', null, { inTime: () => false }));
  await live(200);
  expect(await page.evaluate(() => QM.UI.ftBusy())).toBe(false);
});

it('shows a ticket at quiet moments at home until someone is there, and no half-typed phrase holds up what comes after', async () => {
  await start(true);
  // The game itself gives none to a grown train.
  await page.evaluate(() => Object.assign(QM.Game.state!.train, { tier: 1 }));
  const shownIn = async (scene: string) => {
    await page.evaluate((s) => {
      Object.assign(QM.Game.R, { scene: s });
      QM.Game.state!.act = { id: 'rest', t0: QM.Game.state!.gt, dur: 600, data: {} } as never;
    }, scene);
    await live(1);
    return visible('#miniCard');
  };
  await push('invite');
  await expect.poll(() => shownIn('station'), { timeout: 20_000 }).toBe(true);
  expect(await page.textContent('#miniCard .mc-t')).toContain('A ticket to Tokyo · Tetsu-san: “For you');
  // It stays when he gets ready for a trip.
  await page.evaluate(() => Object.assign(QM.Game.state!.act!, { id: 'ride' }));
  await live(1);
  expect(await visible('#miniCard')).toBe(true);
  await live(60);
  expect([await visible('#miniCard'), await waiting()]).toEqual([false, ['invite']]);
  await live(4 * 60);
  expect(await shownIn('town')).toBe(false);
  await expect.poll(() => shownIn('station'), { timeout: 20_000 }).toBe(true);
  await page.keyboard.press('Shift');
  await live(13);
  expect(await waiting()).toEqual([]);

  await push('phrase');
  await page.fill('#miniCard .mc-in', 'Good mor');
  await push('mig06');
  await live(100);
  expect(await waiting()).toEqual(['phrase']);
  await live(8 * 60);
  expect(await page.inputValue('#miniCard .mc-in')).toBe('Good mor');
  await page.click('#miniCard .mc-q');
  expect(await waiting()).toEqual([]);
  expect(await page.evaluate(() => QM.Game.state!.phrase)).toBe('');
});

it('gives the view back when nobody closes what he tells, and tells it again once somebody is there', async () => {
  await start(true);
  const away = { type: 'away', j0: 0, j1: 0, ms: 8 * 3_600_000, gm: 480 };
  await page.evaluate((card) => QM.Game.state!.pending.push(card as never), away);
  const shownSoon = async () => {
    await live(1);
    return visible('#sheetBack.open');
  };
  const opens = () => expect.poll(shownSoon, { timeout: 20_000 });
  await opens().toBe(true);
  await live(200);
  expect([await visible('#sheetBack.open'), await waiting()]).toEqual([false, ['away']]);
  await page.keyboard.press('Shift');
  await opens().toBe(true);
  const covered = await page.evaluate(() => {
    const open = QM.Render.widePanel;
    QM.UI.closeSheet();
    return [open > 0, QM.Render.widePanel];
  });
  // The picture's next frame fills the whole strip again.
  expect(covered).toEqual([true, 0]);
});

it('says in one line which story has ended, and how it ended only to whoever asks', async () => {
  await start(true);
  await page.evaluate(() => QM.Game.state!.pending.push({ type: 'arc13', arc: 'genzo' }));
  const line = page.locator('#toasts > *', { hasText: 'A story ends · A letter to Ine' });
  const told = () => live(1).then(() => line.count());
  await expect.poll(told, { timeout: 20_000 }).toBe(1);
  expect([await visible('#sheetBack.open'), await waiting()]).toEqual([false, []]);
  await line.click();
  expect(await page.textContent('#sheetBody')).toContain('A letter from Genzō');
  await page.click('#btnPending');
  expect(await waiting()).toEqual([]);
});

it('keeps the ticket for a quiet moment at home in the full window, too', async () => {
  await start(false);
  const opensIn = async (scene: string, id: string) => {
    await page.evaluate(
      ([s, act]) => {
        QM.Game.R.scene = s as never;
        Object.assign(QM.Game.state!, { act: { id: act, t0: QM.Game.state!.gt, dur: 600, data: {} } });
      },
      [scene, id],
    );
    await live(1);
    return visible('#sheetBack.open');
  };
  await page.evaluate(() => Object.assign(QM.Game.state!.train, { tier: 1 }));
  // It comes while he is away: at home it would open at once.
  await opensIn('town', 'town');
  await push('invite');
  expect(await opensIn('town', 'town')).toBe(false);
  await expect.poll(() => opensIn('station', 'rest'), { timeout: 20_000 }).toBe(true);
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

it('answers the player at once, before the side card and the news', async () => {
  await start(true);
  await holdLoop(page);
  // Nobody has spoken for a while.
  await live(3);
  const news = 'A train with nothing but umbrellas has gone by.';
  const told = await page.evaluate((text) => {
    const next = () => {
      for (let i = 0; i < 3; i++) QM.UI.frame(0.1);
      return document.getElementById('toasts')!.textContent;
    };
    QM.UI.toast(text);
    const first = next();
    QM.UI.sideCard({ kind: 'v11', t: 'A story', sec: 5 });
    QM.UI.h.toast('An answer');
    return [first, next()];
  }, news);
  expect(told).toEqual([news, 'An answer']);
  await expect.poll(() => live(1).then(() => page.textContent('#toasts')), { timeout: 20_000 }).toBe(news);
});

it('takes news and a panel along from the strip to the full window', async () => {
  await start(true);
  await page.evaluate(() => {
    QM.UI.sideCard({ kind: 'v11', t: 'A story', sec: 60 });
    QM.UI.setMini(false);
  });
  await expect.poll(() => page.textContent('#toasts'), { timeout: 20_000 }).toContain('A story');
  await page.evaluate(() => QM.UI.setMini(true));
  await page.evaluate(() => QM.UI.openFull('journal'));
  await page.hover('#game', { position: { x: 200, y: 80 } });
  await page.click('#dbMode');
  await expect.poll(() => page.evaluate(() => [QM.UI.isMini(), QM.UI.sheet])).toEqual([false, 'journal']);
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
