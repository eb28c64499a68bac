// The developer's panel in Chromium: every button works on a new game and late in a long one, and the scene hears of none.
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openPage, servePage } from '../../../../tools/page';
import type { Namespace } from '../../core/qm';

/**
 * The name exists only inside the page, so only code that runs there may use it; Required lets
 * that code reach its optional parts without checks.
 */
declare const QM: Required<Namespace>;

let server: Awaited<ReturnType<typeof servePage>>;
beforeAll(async () => {
  server = await servePage();
});
afterAll(() => server.close());

const open = (query: string) => openPage(`${server.url}${query}`, { width: 540, height: 960, strip: false });

/** Runs in the page. What the scene heard, and the buttons' captions. */
async function pressAll(stage: string, rounds: number): Promise<{ heard: number; captions: (string | null)[] }> {
  let heard = 0;
  for (const type of ['pointerdown', 'click'])
    for (const id of ['game', 'ui']) document.getElementById(id)!.addEventListener(type, () => heard++);
  // A new game gives the empty string and skips this.
  if (stage) QM.Game.debug[stage]();
  // Only direct children of the panel count, so the folding header is among them and the town
  // selector is not.
  const buttons = [...document.querySelectorAll<HTMLElement>('#debug > button')];
  for (const button of buttons) {
    if (button.textContent === 'reset') continue;
    // Buttons that step through a list are told by their captions: with ROUNDS at 8, "👹 ёкай →"
    // goes through all its eight.
    for (let i = 0; i < (button.textContent!.match(/→$|погода|животное|остановка/) ? rounds : 1); i++) {
      button.click();
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    }
    // Otherwise the buttons that follow would be pressed in the strip.
    if (button.id === 'dbgMini') QM.UI.setMini(false);
  }
  return { heard, captions: buttons.map((button) => button.textContent) };
}

it.each(['', 'day100'])('presses every button, one after another %s', async (stage) => {
  const { page, complaints, close } = await open('?debug=1');
  // The station's buttons come by a timer, later than the panel, and folded ones are never
  // visible: hence "attached".
  await page.waitForSelector('#debug:has(.dbg-st):has(#dbgBrakfen)', { state: 'attached' });
  // The function travels as source text with its arguments written in, so it can use nothing else
  // from this module.
  const { heard, captions } = (await page.evaluate(
    `(${pressAll})(${JSON.stringify(stage)}, ${process.env.ROUNDS ?? 1})`,
  )) as Awaited<ReturnType<typeof pressAll>>;
  expect([complaints, heard]).toEqual([[], 0]);
  // Each caption must be unique, and a button added or removed changes this number; "reset" counts
  // though it isn't pressed.
  expect([captions.length, new Set(captions).size]).toEqual([102, 102]);
  await close();
});

it("waits for the film's end, stands folded, tells the figures, and begins anew when asked", async () => {
  const { page, complaints, close } = await open('?lang=en&debug=1');
  const shown = () => page.locator('#debug > :visible').count();
  expect(await shown()).toBe(0);
  await page.evaluate(() => {
    const debug = QM.Game.debug as Record<string, (n?: number) => void>;
    debug.skipTutorial();
    debug.tier(3);
  });
  await expect.poll(shown).toBe(1);
  await page.click('.dbg-h');
  expect(await shown()).toBeGreaterThan(40);
  await expect
    .poll(() => page.textContent('#dbgInfo'))
    .toMatch(/^d1 6:\d\d ×1 \d+fps .* T3 L1 ⭐\d+ 🪙10 🔧\d+ 🧽\d+ mood -?\d\.\d\d q\[granny,student\]$/);
  await page.click('text="reset"');
  // While the page loads anew the bare name may not exist yet, which typeof survives; tier 0 tells
  // the new game from the one raised to 3.
  await page.waitForFunction(() => typeof QM === 'object' && QM.Game?.state?.train.tier === 0);
  expect(complaints).toEqual([]);
  await close();
});

it.each(['', '?nodebug=1', '?debug=0'])('is not there with the address "%s"', async (query) => {
  const { page, close } = await open(query);
  await page.waitForFunction(() => QM.Game.R.dbg16);
  expect(await page.locator('#debug').count()).toBe(0);
  await close();
});
