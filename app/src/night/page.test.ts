// Plays a rhythm night in the built page as a player would: from the strip, by keys and by mouse, to its one card; and measures the latency.
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type OpenPage, openPage, servePage } from '../../../tools/page';
import { stage } from '../../../tools/stage';
import type { Namespace } from '../core/qm';
import type { ChartNote } from './track';

/**
 * Only a type for the compiler: the functions handed to evaluate run in the page and find its own
 * global there. They can't use variables of this module, so what they need is passed as an
 * argument.
 */
declare const QM: Required<Namespace>;

/**
 * Both tests share one server and one page, so the second begins in whatever state the first
 * leaves behind.
 */
let server: Awaited<ReturnType<typeof servePage>>;
let open: OpenPage;
beforeAll(async () => {
  server = await servePage();
  open = await openPage(server.url, { width: 1280, height: 720, strip: true });
});
afterAll(async () => {
  await open.close();
  await server.close();
});

/** Runs in the page: a song of a few seconds, and a player whose presses fall on the notes, whatever this machine's timers do. */
function playShortNight(notes: ChartNote[]): void {
  const song = { title: '', bpm: 120, stepDur: 0.125, steps: 96, bars: 6, duration: 8, score: [], sections: [] };
  const charts = { easy: notes, normal: notes, hard: notes };
  // All difficulties get the same notes, so the test doesn't depend on which one the game picks.
  QM.TRACKS = { night1: { ...song, sec: () => 'A', charts } };
  QM.Audio.playTrack ??= () => ({ t0: QM.Audio.now!() + 0.25 });
  const canvas = document.getElementById('game')!;
  const press = (lane: number, byMouse: boolean) => {
    if (!byMouse) {
      dispatchEvent(new KeyboardEvent('keydown', { key: 'asd'[lane], cancelable: true }));
      return () => dispatchEvent(new KeyboardEvent('keyup', { key: 'asd'[lane] }));
    }
    // The way from screen to world is taken as linear and turned round from two samples. If 0 maps
    // to -10 and 1000 to 190, a lane at world 90 lies at (90 + 10) / 200 * 1000 = 500 on the
    // screen.
    const x = (clientX: number) => QM.Render.toWorld(clientX, 400)!.x;
    const clientX = ((QM.CONFIG.LAYOUT.nightLanes[lane] - x(0)) / (x(1000) - x(0))) * 1000;
    // Each lane has its own pointer id, so the two presses of a double count as two fingers and
    // are released separately.
    const at = { clientX, clientY: 400, pointerId: 7 + lane, bubbles: true };
    canvas.dispatchEvent(new PointerEvent('pointerdown', at));
    return () => canvas.dispatchEvent(new PointerEvent('pointerup', at));
  };
  // The song waits for a machine that stalls, so that no note passes unplayed.
  const steady = { heard: QM.Audio.now!(), at: performance.now() };
  QM.Audio.now = () => steady.heard;
  let held: { until: number; release: () => void }[] = [];
  const timer = setInterval(() => {
    const at = performance.now();
    // One tick moves the song by at most 0.02 s. After a stall of half a second the song is only
    // 0.02 s further, and the next note is still pressed close to its time.
    steady.heard += Math.min(0.02, (at - steady.at) / 1000);
    steady.at = at;
    const night = QM.Night.state;
    if (!night) return;
    if (night.ended) clearInterval(timer);
    const sung = steady.heard - night.t0;
    // Old presses are let go before a new one is made, so a lane pressed twice in a row sees a
    // release in between.
    for (const { until, release } of held) if (until <= sung) release();
    held = held.filter(({ until }) => until > sung);
    // A note that is hit leaves the state 'come', so each tick finds the next one due and none is
    // pressed twice.
    const due = night.notes.find(({ state, t }) => state === 'come' && t <= sung);
    if (!due) return;
    const byMouse = night.notes.indexOf(due) % 2 > 0;
    // A shifting note has to be pressed on the lane where it is judged, which need not be the one
    // it starts on. Both lanes of a double are pressed within the same tick.
    const lanes = due.lane2 === null ? [due.judgeLane] : [due.lane, due.lane2];
    // The hold at 4 with a length of 0.6 is let go at 4.64, after its own end, so it counts as
    // whole.
    for (const lane of lanes) held.push({ until: due.t + due.d + 0.04, release: press(lane, byMouse) });
  }, 2);
}

it('plays a whole night from the strip, by keys and mouse, to one card', async () => {
  const { page, complaints } = open;
  await stage(page, { scene: 'visit' }, 0.5);
  const notes: ChartNote[] = [
    { t: 2.5, lane: 0, type: 'kind' },
    { t: 3, lane: 2, type: 'shy' },
    { t: 3.5, lane: 1, to: 2, type: 'shifty' },
    { t: 4, lane: 1, type: 'heavy', kind: 'hold', d: 0.6 },
    { t: 5, lane: 0, lane2: 1, type: 'flyer', kind: 'double' },
    { t: 5.5, lane: 2, lane2: 1, type: 'flyer', kind: 'double' },
  ];
  await page.evaluate(() => Object.assign(QM.Game.state!.stats, { nights: 4 }));
  await page.evaluate(playShortNight, notes);
  // An entry is already pending and a panel is open when the night begins; the night has to close
  // the panel and get by with both.
  await page.evaluate(() => {
    QM.Game.state!.pending.push({ type: 'assist' });
    QM.UI.openPanel('journal');
    QM.UI.nightPlay();
  });
  await page.waitForFunction(() => QM.Game.isNight());
  expect(await page.evaluate(() => [QM.UI.isMini(), QM.UI.sheet])).toEqual([false, null]);
  await page.waitForSelector('#nightBanner.show');
  expect(await page.textContent('#nightBanner .nb-l')).toMatch(/lanterns\. A long note/);
  // What else there was to tell waits for the night's end.
  await page.evaluate(() => QM.UI.firstTime('news', null, { title: 'News' }));
  await page.waitForFunction(() => !QM.Game.isNight());
  const result = await page.evaluate(() => QM.Night.result);
  expect(result).toMatchObject({ rank: 'S', perfect: 6, holds: { ok: 1 }, doubles: { ok: 2 } });
  const cards = await page.evaluate(() => QM.Game.state!.pending.filter(({ type }) => type === 'night').length);
  expect(cards).toBe(1);
  await page.click('#ftBack .ft-ok');
  await page.waitForFunction(() => QM.UI.sheet === 'pending');
  expect(complaints).toEqual([]);
});

it('takes taps that are steadily late for the latency', async () => {
  const { page } = open;
  const saved = await page.evaluate(async () => {
    const heard = QM.Audio.now!;
    let at = heard();
    QM.Audio.now = () => at;
    // What the first test left pending or open is cleared away, so that nothing stands before the
    // settings.
    QM.Game.state!.pending.length = 0;
    QM.UI.closeSheet(true);
    QM.UI.openPanel('settings', 'rhythm');
    const buttons = [...document.querySelectorAll<HTMLElement>('#sec-rhythm .btn')];
    buttons.find(({ textContent }) => textContent!.includes('🎚️'))!.click();
    const first = at + 0.8;
    for (let click = 0; click < 12; click++) {
      // The clock stands still between steps and is set to 0.12 s after each click, with clicks
      // 0.7 s apart. All twelve taps are therefore late by the same amount, and the saved offset
      // must be exactly 120 ms, however slow the machine is.
      at = first + 0.7 * click + 0.12;
      // The page finds the click due.
      await new Promise((done) => setTimeout(done, 30));
      const press = new PointerEvent('pointerdown', { bubbles: true, cancelable: true });
      document.getElementById('calPad')!.dispatchEvent(press);
      dispatchEvent(new PointerEvent('pointerup'));
    }
    // The page gets a moment to take in the last tap before the clock is put back and the result
    // is read.
    await new Promise((done) => setTimeout(done, 30));
    QM.Audio.now = heard;
    const told = document.querySelector('.cal-end.good')?.textContent;
    return [QM.Game.state!.settings.latency, QM.UI.calibrating(), told];
  });
  expect(saved).toEqual([120, false, 'Done: offset 120 ms']);
});
