// The strip's menu in the real page: everything opens from it, by keyboard too, in every language; and the tour knows its manners.
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { holdLoop } from '../../../../tools/page';
import type { Namespace } from '../../core/qm';
import { inPage } from '../testing';

/**
 * Exists in the page only, so it may be used just inside the functions handed to evaluate.
 */
declare const QM: Required<Namespace>;

const open = inPage();
/**
 * Set by start, which each test calls first; the helpers below read whichever page is current.
 */
let page: Page;

async function start(width: number, height: number, strip: boolean): Promise<void> {
  page = (await open({ width, height, strip })).page;
  await page.evaluate(() => {
    // Nothing comes of itself.
    QM.UI.firstTime = () => false;
    QM.UI.ftClose();
  });
}
const sheet = () => page.evaluate(() => QM.UI.sheet);
/**
 * Asks only whether the node exists; a hidden one counts too, unlike with isVisible.
 */
const shown = (id: string) => page.evaluate((node) => !!document.getElementById(node), id);
/** The interface lives on without the page's own frames in between. */
const live = (seconds: number) =>
  page.evaluate((s) => {
    // Small steps matter: the strip menu counts no more than 0.25 seconds of a single frame, so
    // one long frame would pass for far less time.
    for (let t = 0; t < s; t += 0.1) QM.UI.frame(0.1);
  }, seconds);

it('opens every section from rail or grid by keyboard, with names that fit in five languages', async () => {
  await start(900, 200, true);
  const railed = await page.$$eval('.m1b', (all) => all.map((b) => (b as HTMLElement).dataset.section!));
  for (const id of railed.filter((one) => one !== 'more')) {
    await page.focus(`#m1-${id}`);
    await page.keyboard.press('Enter');
    expect(await sheet()).toBe(id);
    await page.keyboard.press('Escape');
  }
  // Every round opens "More" afresh, as choosing a tile closes it. The first tile has the focus on
  // opening, so round i needs i steps to the right, and the last round is the one that reaches the
  // last tile.
  const reached: (string | null)[] = [];
  for (let i = 0; ; i++) {
    await page.focus('#m1More');
    await page.keyboard.press('Enter');
    const tiles = await page.locator('.m1tile').count();
    for (let step = 0; step < i; step++) await page.keyboard.press('ArrowRight');
    await page.keyboard.press('Enter');
    // May be null or a repeated id: the radio's tile either presses the player's own button or
    // opens the settings.
    reached.push(await sheet());
    await page.evaluate(() => QM.UI.closeSheet(true));
    if (i === tiles - 1) break;
  }
  const all = await page.evaluate(() => QM.UI.panels());
  // Order, repeats and extra entries such as "more" don't matter here; what counts is that no
  // panel is out of reach.
  expect([...railed, ...reached]).toEqual(expect.arrayContaining([...all, 'album', 'settings', 'whatsnew']));

  // Tiles get their names when the grid opens, so each language opens it anew and closes it with
  // the second call. Measuring has to come between the two, since removed tiles have no size.
  const cut = await page.evaluate(() =>
    ['en', 'de', 'ru', 'ja', 'zh'].flatMap((lang) => {
      QM.Game.setLang(lang as typeof QM.lang);
      QM.UI.applyLang();
      QM.M1.more();
      const long = [...document.querySelectorAll('.m1tile')].filter((tile) => {
        // A range measures the words themselves, which can stick out of the element that holds
        // them.
        const words = document.createRange();
        words.selectNodeContents(tile.querySelector('.lb')!);
        const [name, room] = [words, tile].map((part) => part.getBoundingClientRect());
        return name.left < room.left || name.right > room.right || name.bottom > room.bottom;
      });
      QM.M1.more();
      // Language and name go into the result so that a failure tells which label is too long.
      return long.map((tile) => `${lang}: ${tile.textContent}`);
    }),
  );
  expect(cut).toEqual([]);
});

it('makes room in the full window’s menu while it is too narrow for all buttons', async () => {
  await start(270, 480, false);
  const menu = () =>
    page.evaluate(() => [...document.querySelectorAll('#nav > :not(.m1hide)')].map((b) => b.id.replace('nav-', '')));
  // The menu is fitted by a resize observer, some time after the size has changed, hence the
  // polling here and below.
  await expect.poll(menu).toContain('m1MoreN');
  expect(await menu()).not.toContain('inv');
  await page.click('#m1MoreN');
  await page.click('.m1tile:has-text("🎒")');
  expect(await sheet()).toBe('inv');
  await page.keyboard.press('Escape');
  await page.setViewportSize({ width: 540, height: 960 });
  // Hidden buttons count when the menu measures its room, so "More" goes in the same step that
  // brings them back.
  await expect.poll(menu).toContain('inv');
  expect(await menu()).not.toContain('m1MoreN');
  // The train's button leads into its cars and out again.
  const inCars: unknown[] = [];
  for (const panel of ['map', 'journal']) {
    await page.click(`#nav-${panel}`);
    await page.click('#nav-train');
    inCars.push(await page.evaluate(() => [QM.UI.sheet, QM.Game.carMode()]));
  }
  // The first press closes the map and enters the cars, the second closes the journal and leaves
  // them.
  expect(inCars).toEqual([
    [null, true],
    [null, false],
  ]);
});

it('shows a new player round once, waits behind a panel and leaves it the Escape key', async () => {
  await start(900, 200, true);
  await holdLoop(page);
  await page.evaluate(() => {
    // With nothing marked as seen, the player counts as new and the tour is due.
    QM.Game.state!.ftSeen = {};
    Object.assign(QM.Game.R.robot, { talk: null, thought: null });
    const now = Date.now;
    // The clock runs 90 seconds ahead, so the last input looks that old without any real waiting.
    Date.now = () => now() + 90_000;
  });
  // Nobody has been there for a while.
  await live(5);
  expect(await shown('m1Tip')).toBe(false);
  // A key that opens nothing, but shows that somebody is there again.
  await page.keyboard.press('Shift');
  // Nothing is explained on a ride.
  await page.evaluate(() => {
    QM.Game.R.scene = 'ride';
  });
  await live(5);
  expect(await shown('m1Tip')).toBe(false);
  await page.evaluate(() => {
    QM.Game.R.scene = 'station';
    QM.Game.R.robot.talk = 'Where does this line go?';
  });
  // He finishes what he says.
  await live(5);
  expect(await shown('m1Tip')).toBe(false);
  await page.evaluate(() => {
    Object.assign(QM.Game.R.robot, { talk: null, thought: null });
  });
  await live(4);
  expect(await shown('m1Tip')).toBe(true);
  const covered = await page.evaluate(() => {
    const box = (id: string) => document.getElementById(id)!.getBoundingClientRect();
    const [card, ring] = [box('m1Tip'), box('m1Ring')];
    // Two boxes overlap only if each begins before the other ends, across and down alike.
    return card.left < ring.right && card.right > ring.left && card.top < ring.bottom && card.bottom > ring.top;
  });
  expect(covered).toBe(false);

  // The cards follow one another by themselves, but not under the pointer.
  await page.click('#m1Tip .m1t-next');
  await page.hover('#m1Tip');
  await live(9);
  expect(await page.textContent('#m1TipH')).toContain('2/5');
  // Off the card the time runs again, and five seconds are enough for the next one.
  await page.mouse.move(300, 190);
  await live(5);
  expect(await page.textContent('#m1TipH')).toContain('3/5');

  await page.evaluate(() => QM.UI.openPanel('journal'));
  await live(1);
  expect(await page.isVisible('#m1Tip')).toBe(false);
  await page.keyboard.press('Escape');
  // The card is hidden but still in the document, so Escape goes to the journal and the tour
  // survives it.
  expect([await sheet(), await shown('m1Tip')]).toEqual([null, true]);
  await live(0.3);
  expect(await page.isVisible('#m1Tip')).toBe(true);
  // Nor does it go on unread behind the open menu.
  await page.evaluate(() => QM.M1.more());
  await live(9);
  expect(await page.isVisible('#m1Tip')).toBe(false);
  await page.evaluate(() => QM.M1.more());
  await live(0.3);
  // Still the third card: the nine seconds behind the menu didn't count.
  expect(await page.textContent('#m1TipH')).toContain('3/5');
  await page.evaluate(() => QM.UI.toast('This can wait until the player has been shown round.'));
  await live(0.3);
  expect(await page.locator('#toasts .toast').count()).toBe(0);
  // This time the card is on screen, so the same key ends the tour for good, and the end is noted
  // in the state.
  await page.keyboard.press('Escape');
  await live(10);
  expect([await shown('m1Tip'), await page.evaluate(() => QM.Game.state!.ftSeen!.m1_tour)]).toEqual([false, 1]);

  // Only what comes later is new, until it has been opened.
  await page.evaluate(() => QM.UI.addPanel('later', { title: 'Later', render: (body) => body.append('later') }));
  // Each try lets another second of the interface pass; waiting alone would bring nothing while
  // the loop is held.
  await expect.poll(() => live(1).then(() => page.isVisible('#ftBack.open')), { timeout: 20_000 }).toBe(true);
  expect(await page.textContent('#ftBack.open .ft-t')).toContain('Later');
  await page.evaluate(() => QM.UI.ftClose());
  // Reading the introduction isn't opening the panel, so the dot stays until openPanel.
  expect(await page.locator('#m1More.m1new').count()).toBe(1);
  await page.evaluate(() => QM.UI.openPanel('later'));
  // Long enough for the menu's next poll, which comes every 0.25 seconds.
  await live(0.5);
  expect(await page.locator('#m1More.m1new').count()).toBe(0);
});
