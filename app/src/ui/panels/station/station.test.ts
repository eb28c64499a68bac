// The station's panels and cards in the real page, as a player uses them.
import type { Page } from 'playwright-core';
import { beforeEach, expect, it } from 'vitest';
import type { Namespace } from '../../../core/qm';
import { inPage } from '../../testing';

declare const QM: Required<Namespace>;

type Tools = Record<string, (...args: unknown[]) => unknown>;

/**
 * The pages come from inPage, and a new one is opened before every test, so no test here depends
 * on what another did to the game. The strip is 1280 by 200 pixels, which leaves the panels little
 * height.
 */
const open = inPage();
let page: Page;
beforeEach(async () => {
  page = (await open({ width: 1280, height: 200, strip: true }, { level: 2 })).page;
});

it('shows every panel and tab in a low strip, in five languages, with a name for every button', async () => {
  const faults = await page.evaluate(() => {
    const debug = QM.Game.debug as Tools;
    debug.catchYokai('kappa');
    debug.tameNow();
    debug.catchYokai('kodama');
    // Cards queued by the steps above are cleared first, so that the panels are looked at with an
    // empty queue.
    QM.Game.state!.pending.splice(0);
    // Faults are collected as text instead of stopping at the first, so one run names the
    // language, panel and problem of all that it finds.
    const found: string[] = [];
    const look = (what: string) => {
      const body = document.getElementById('sheetBody')!;
      // A button passes with either an aria label or visible text; one that holds only spaces
      // counts as nameless.
      const nameless = [...body.querySelectorAll('button')].some((b) => !(b.ariaLabel || b.textContent)!.trim());
      // Text shaped like a translation key is reported. The match ends at the first letter after
      // the dot, so "ui7.train" on a panel appears in the fault as "ui7.t".
      const keys = /\b(ui\d*|st|ward|upg|part|v1\d|y16|i14)\.[a-z]/.exec(body.textContent!)?.[0];
      if (body.textContent!.length < 15) found.push(`${what}: empty`);
      if (body.scrollWidth > body.clientWidth) found.push(`${what}: too wide`);
      if (nameless) found.push(`${what}: a button without a name`);
      if (keys) found.push(`${what}: a bare key ${keys}`);
    };
    for (const lang of ['en', 'de', 'ru', 'ja', 'zh']) {
      QM.Game.setLang(lang);
      QM.UI.applyLang();
      for (const id of ['station', 'workshop', 'inv', 'yokai16', 'robot']) {
        QM.UI.openPanel(id);
        look(`${lang} ${id}`);
      }
      for (const tab of ['log', 'diary', 'week', 'stories']) {
        // The tab is picked before the journal opens, so that look reads a journal opened with
        // this tab.
        QM.UIStation.v12.tab!('journal', tab);
        QM.UI.openPanel('journal');
        look(`${lang} ${tab}`);
      }
      for (const tab of ['stamps', 'eki', 'cards']) {
        QM.UI.albumTo(tab);
        QM.UI.openPanel('album');
        look(`${lang} ${tab}`);
      }
    }
    return found;
  });
  expect(faults).toEqual([]);
});

it('draws every card that the game queues, and drops one that tells of nothing', async () => {
  const shown = await page.evaluate(() => {
    const { debug, pushPending, state } = QM.Game;
    (debug as Tools).letter();
    // The letter's state in v11.d100 has to stay for the letter100 card below, while its queued
    // card goes, so that the count of cards left starts from zero.
    state!.pending.splice(0);
    const queued: [string, object][] = [
      ['robotSetup', {}],
      ['mig06', { n: 3 }],
      ['note11', { day: 2 }],
      ['letter100', {}],
      ['ch2done', {}],
      ['arc13', { arc: 'mio' }],
      ['yk16', { kind: 'catch', key: 'gone', id: 'kappa', why: 'ask' }],
      ['arc13', { arc: 'nobody' }],
    ];
    // A card is queued, opened and dismissed before the next one is pushed, so "0 left" speaks of
    // that card alone. More than 20 characters in the sheet count as told.
    return queued.map(([type, more]) => {
      pushPending({ type, ...more } as never);
      QM.UI.openPanel('pending');
      const told = document.getElementById('sheetBody')!.textContent!.length > 20;
      // The button is optional here because a card with nothing to tell need not offer one; the
      // queue must still end empty and the sheet closed.
      document.getElementById('btnPending')?.click();
      return `${type}: ${told ? 'told' : 'nothing'}, ${state!.pending.length} left, ${QM.UI.sheet}`;
    });
  });
  // The order has to follow the queue above. The type arc13 stands there twice: the one for mio is
  // told, and the last one, for nobody, is the single case that tells nothing.
  const told = ['robotSetup', 'mig06', 'note11', 'letter100', 'ch2done', 'arc13', 'yk16'];
  expect(shown).toEqual([...told.map((type) => `${type}: told, 0 left, null`), 'arc13: nothing, 0 left, null']);
  // Dismissing the cards also moves the game on: the letter ends as done and the second chapter
  // stands at build.
  expect(await page.evaluate(() => [QM.Game.state!.v11.d100?.st, QM.Game.ch2Info()?.st])).toEqual(['done', 'build']);
});

it('keeps the letter of day one hundred for its reader when the sheet closes by itself', async () => {
  const kept = await page.evaluate(() => {
    const { debug, state } = QM.Game;
    (debug as Tools).letter();
    // Keeps just the last card, which is the letter: of three queued cards, the first two would
    // go.
    state!.pending.splice(0, state!.pending.length - 1);
    const left = () => [state!.v11.d100?.st, state!.pending.map(({ type }) => type).join()];
    QM.UI.openPanel('pending');
    // With true the sheet closes without the player's doing, and the letter must stay queued and
    // unread. The plain closeSheet below counts as reading it, which empties the queue and sets
    // the state to done.
    QM.UI.closeSheet(true);
    const unread = left();
    QM.UI.openPanel('pending');
    QM.UI.closeSheet();
    return [unread, left()];
  });
  expect(kept).toEqual([
    ['letter', 'letter100'],
    ['done', ''],
  ]);
});

it('gives a spirit a name and back again, and lets it go only at the second press', async () => {
  await page.evaluate(() => {
    (QM.Game.debug as Tools).catchYokai('kappa');
    QM.UI.openPanel('yokai16');
  });
  const name = () => page.evaluate(() => QM.Game.yk16()!.lamp[0]?.name);
  const first = await name();
  const field = page.locator('.yk16-nm');
  // The second entry types the first name again by hand. The third is only spaces, which trim to
  // nothing, so the spirit must go by its first name.
  for (const wanted of ['Kyu', first!, '   ']) {
    await field.fill(wanted);
    await field.press('Enter');
    expect(await name()).toBe(wanted.trim() || first);
  }
  expect(await field.inputValue()).toBe(first);
  const bye = page.locator('[data-yk-bye]');
  await bye.click();
  // A redraw between the presses takes back the first one. The Enter that follows therefore counts
  // as a first press again, and only the one after it lets the spirit go.
  await page.evaluate(() => QM.UI.rerender());
  await bye.press('Enter');
  expect(await name()).toBe(first);
  await bye.press('Enter');
  expect(await name()).toBeUndefined();
  expect(await page.isVisible('.qmst-note')).toBe(true);
});

it('takes a wish and takes it back, wears a part, and drops a task at the second press', async () => {
  await page.evaluate(() => QM.UI.openPanel('station'));
  const star = page.locator('[id^="wish-"]').first();
  const wish = () => page.evaluate(() => QM.Game.state!.station!.wish);
  await star.press('Enter');
  // The button's id is "wish-" plus the id that the game stores, so the two can be compared
  // directly.
  expect(`wish-${await wish()}`).toBe(await star.getAttribute('id'));
  await star.press('Enter');
  expect(await wish()).toBeNull();

  await page.evaluate(() => QM.UI.openPanel('workshop'));
  await page.click('#part-head-tv');
  expect(await page.evaluate(() => QM.Game.state!.robot.parts!.head)).toBe('tv');
  expect(await page.getAttribute('#part-head-tv', 'aria-pressed')).toBe('true');

  await page.evaluate(() => {
    const quest = { kind: 'photo', town: 'market', tv: 0, st: 'act', made: 1, until: 9, step: 0, need: 1 } as const;
    // Two tasks that differ only in their id, so that a press on one can be tested against the
    // other.
    QM.Game.state!.v12.q.act = ['a', 'b'].map((id) => ({ ...quest, id }));
    QM.UI.openPanel('robot');
  });
  const left = () =>
    page.evaluate(() =>
      QM.Game.quests()!
        .act.map(({ id }) => id)
        .join(),
    );
  // Pairs of the button pressed and the tasks left after it. Pressing a and then b drops neither,
  // since the second press must fall on the same button; b goes at its own second press.
  for (const [id, rest] of [
    ['a', 'a,b'],
    ['b', 'a,b'],
    ['b', 'a'],
  ]) {
    await page.press(`#drop-${id}`, 'Enter');
    expect(await left()).toBe(rest);
  }
});

it('brings the spirits’ panel along with an imported game', async () => {
  const panels = await page.evaluate(async () => {
    const { exportCode, importCode, state } = QM.Game;
    // Imports a code, gives the page 50 milliseconds to settle, and then asks whether the panel is
    // among those on offer.
    const there = async (code: string) => {
      importCode(code);
      await new Promise((done) => setTimeout(done, 50));
      return QM.UI.panels().includes('yokai16');
    };
    const without = exportCode();
    // Set between the two exports, so that only the second code carries a visit. That code is also
    // imported last: the panel is first seen to be absent and then to arrive with the import.
    state!.v16y!.n = 1;
    const visited = exportCode();
    return [await there(without), await there(visited)];
  });
  expect(panels).toEqual([false, true]);
});
