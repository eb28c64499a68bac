// What the whole program costs in each place, beside a window that only copies and tints a canvas; the dearest frame on arriving there;
// and the memory once all have been visited. Called by the bench with `--places`.
import type { Page } from 'playwright-core';
import { holdLoop, openPage } from './page';
import { memoryOf, openFloorWindow, processorSeconds, threadClock } from './processor';
import { stage, type Wishes } from './stage';

/** How he comes to a place when its first frames are measured: on the way there the game paints ahead what he will see. */
interface Way {
  from: Wishes;
  /** Source text that lets him go on from there. */
  goesOn: string;
}
/** Every place names its weather: a drawn one would make two runs incomparable. */
type Place = [name: string, wishes: Wishes, way?: Way];

/** What he is doing ends in a moment. */
const ENDS = 'QM.Game.state.act.dur = QM.Game.state.gt - QM.Game.state.act.t0 + 2';

const ANYWHERE: Place[] = [
  [
    'finished station, noon',
    { scene: 'station', hour: 12, season: 'autumn', weather: 'clear' },
    { from: { scene: 'home:hakone', hour: 11.9, season: 'autumn', weather: 'clear' }, goesOn: ENDS },
  ],
  [
    'ride out',
    { scene: 'ride:hakone', hour: 11, season: 'autumn', weather: 'clear' },
    {
      from: { scene: 'station', hour: 11, season: 'autumn', weather: 'clear' },
      goesOn: "QM.Game.debug.ride('hakone')",
    },
  ],
  [
    'ride home',
    { scene: 'home:kanazawa', hour: 17, season: 'spring', weather: 'clear' },
    { from: { scene: 'town:kanazawa', hour: 17, season: 'spring', weather: 'clear' }, goesOn: ENDS },
  ],
  [
    'inside a carriage',
    { scene: 'ride:kyoto', hour: 14, weather: 'clear', car: 'passenger+lounge' },
    {
      from: {
        scene: 'ride:kyoto',
        hour: 14,
        weather: 'clear',
        car: 'passenger+lounge',
        run: 'QM.Game.setCarMode(false)',
      },
      goesOn: 'QM.Game.setCarMode(true)',
    },
  ],
  [
    'Tokyo at night in rain',
    { scene: 'town:tokyo', hour: 21, weather: 'rain' },
    { from: { scene: 'ride:tokyo', hour: 20.9, weather: 'rain' }, goesOn: ENDS },
  ],
  [
    'village in snow',
    { scene: 'town:shirakawa', hour: 12, season: 'winter', weather: 'snow' },
    { from: { scene: 'ride:shirakawa', hour: 11.9, season: 'winter', weather: 'snow' }, goesOn: ENDS },
  ],
  [
    'night, all wards',
    { scene: 'station', hour: 23, season: 'summer', weather: 'clear', run: 'debug.wards(8)' },
    {
      from: { scene: 'home:kyoto', hour: 22.9, season: 'summer', weather: 'clear', run: 'debug.wards(8)' },
      goesOn: ENDS,
    },
  ],
];
/** The rhythm night is played in the full window only. */
const PLAYED: Place = ['rhythm night', { scene: 'night', weather: 'clear' }];

const ROUNDS = 3;
const ROUND = 4000;
const ARRIVING = 90;
const ON_THE_WAY = 400;
/** Until he has boarded and the picture has followed him. */
const LONGEST_WAY = 3000;
/** The hints for a new player would hold him up. */
const FRAME =
  'if (QM.UI.ftOn) QM.UI.ftClose(); QM.Game.update(1 / 30); QM.Render.frame(QM.Game.view(), 1 / 30); QM.UI.frame(1 / 30);';

/** The dearest of the first frames in a place, in processor time of the page's thread. */
async function dearestArrival(page: Page, wishes: Wishes, way?: Way): Promise<number> {
  await holdLoop(page);
  const { now, session } = await threadClock(page);
  if (way) {
    await stage(page, way.from, 0);
    await page.evaluate(`for (let i = 0; i < ${ON_THE_WAY}; i++) { ${FRAME} }`);
    await page.evaluate(way.goesOn);
  } else await stage(page, wishes, 0);
  const scene = wishes.car ? 'car' : wishes.scene?.split(':')[0].replace('home', 'ride');
  let dearest = 0;
  let there = 0;
  for (let i = 0; there < ARRIVING; i++) {
    if (i > LONGEST_WAY) throw new Error(`He never arrives: ${JSON.stringify(wishes)}`);
    const before = await now();
    const { result } = await session.send('Runtime.evaluate', { expression: `${FRAME} QM.Game.view().scene` });
    dearest = Math.max(dearest, (await now()) - before);
    if (!way || result.value === scene) there++;
  }
  await session.detach();
  return dearest;
}

interface PlaceCost {
  'times floor': number;
  '% of a core': number;
  'dearest frame on arriving (ms)': number;
}
type Layout = { name: string; width: number; height: number; strip: boolean };

/** A card that has waited would lie over the next place. */
const NO_CARDS = 'if (QM.UI.ftOn) QM.UI.ftClose(); QM.Game.state.pending.length = 0; QM.UI.closeSheet(true);';

/** So many times he comes to a place anew: he may leave it again within half a minute. */
const VISITS = 4;

/** Plays `seconds` in a place as fast as the machine can. */
async function liveIn(page: Page, wishes: Wishes, seconds: number): Promise<void> {
  for (let visit = 0; visit < VISITS; visit++) {
    await stage(page, wishes, 1);
    // In pieces, between which the browser puts in place what it has compiled.
    for (let played = 0; played < seconds / VISITS; played++)
      await page.evaluate(`for (let i = 0; i < 30; i++) { ${FRAME} }`);
  }
}

/** Each place is lived in for `warm` seconds before any is measured. */
export async function placeCosts(url: string, layout: Layout, sound: boolean, warm: number) {
  const rows: Record<string, PlaceCost> = {};
  const floor = await openFloorWindow(layout);
  const places = layout.strip ? ANYWHERE : [...ANYWHERE, PLAYED];
  const arrivals: number[] = [];
  const silent = await openPage(url, layout);
  await stage(silent.page, {}, 1);
  for (const [, wishes, way] of places) arrivals.push(await dearestArrival(silent.page, wishes, way));
  await silent.close();

  const { page, browser, complaints, close } = await openPage(url, layout);
  await stage(page, {}, 1);
  if (sound) await page.keyboard.press('Shift');
  // The game runs all day: what counts is its cost once the browser has compiled what it uses.
  for (const [, wishes] of places) await liveIn(page, wishes, warm);
  for (const [i, [name, wishes]] of places.entries()) {
    await stage(page, wishes, 3);
    await page.evaluate(NO_CARDS);
    await page.waitForTimeout(3000);
    let [mine, its] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
    for (let round = 0; round < ROUNDS; round++) {
      const before = [await processorSeconds(browser), await processorSeconds(floor)];
      await page.waitForTimeout(ROUND);
      // Whoever else works on this machine can only add to it.
      mine = Math.min(mine, (await processorSeconds(browser)) - before[0]);
      its = Math.min(its, (await processorSeconds(floor)) - before[1]);
    }
    // Without it the station at night would be measured, at half as many pictures a second.
    if (wishes.scene === 'night' && !(await page.evaluate('QM.Game.isNight()')))
      console.error(`${name}: was not played to the end of the measurement, so its figures don't count`);
    rows[`${layout.name}, ${name}`] = {
      'times floor': mine / its,
      '% of a core': (100_000 * mine) / ROUND,
      'dearest frame on arriving (ms)': arrivals[i],
    };
  }
  const more = (await memoryOf(browser)) - (await memoryOf(floor));
  for (const line of complaints) console.error(line);
  await close();
  await floor.close();
  return { rows, more };
}
