// Plays the real page for many days, drawn and with its interface, at the fastest pace, pressing whatever can be pressed, and prints what
// no player should meet: complaints of the page, raw texts, broken numbers, a robot that is stuck, cards that can't be closed.
//   npm run play -- [--days 110] [--seed 1] [--strip 1280x200 | --tall 540x960] [--lang de,ja] [--save IN.json] [--out OUT.json]
//                   [--pictures DIR] [--stay]
// Of several languages each day takes the next. `--save` goes on with that game, `--out` keeps the one it ends with; `--pictures` keeps one
// picture a day, of a moment that nobody chose. Each night the page is closed and opened again, unless it is to `--stay`: then every tenth
// day tells its memory.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { LANGS } from '../app/src/text/lookup';
import { COUNT, listOf, oneOf, readOptions, SIZE } from './options';
import { openPage, servePage } from './page';
import { install, type Live, ownClockAndChance, type Playing } from './play-in-page';
import { memoryOf } from './processor';

const { values } = readOptions({
  options: {
    days: { type: 'string', takes: COUNT, default: '110' },
    seed: { type: 'string', takes: COUNT, default: '1' },
    strip: { type: 'string', takes: SIZE },
    tall: { type: 'string', takes: SIZE },
    lang: {
      type: 'string',
      takes: listOf(oneOf(LANGS.map(({ id }) => id))),
      default: 'en,de,ja,ru,zh',
    },
    save: { type: 'string' },
    out: { type: 'string' },
    pictures: { type: 'string' },
    stay: { type: 'boolean' },
  },
});
const MOMENTS = 5;
const PRESSES = 12;
const [width, height] = (values.tall ?? values.strip ?? '1280x200').split('x').map(Number);
const languages = values.lang.split(',');
if (values.pictures) mkdirSync(values.pictures, { recursive: true });

const server = await servePage();
const save = values.save && readFileSync(values.save, 'utf8');
const { page, browser, complaints, close } = await openPage(server.url, {
  width,
  height,
  strip: !values.tall,
  save: save || undefined,
});
page.on('popup', (other) => void other.close());
await page.evaluate(ownClockAndChance, Number(values.seed));
await page.addInitScript(ownClockAndChance, Number(values.seed));
await page.evaluate(install);

interface Inside {
  playing: Playing;
  QM: Live;
}

/** Runs in the page: some presses at this moment, real frames in between, and everything put away again. */
async function meet({ presses, panels }: { presses: number; panels: boolean }): Promise<void> {
  const { playing, QM } = globalThis as unknown as Inside;
  const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));
  await pause(250);
  playing.look();
  if (panels) {
    const all = [...document.querySelectorAll<HTMLElement>('[data-panel]')].map((node) => node.dataset.panel!);
    const ids = [...new Set([...all, ...QM.UI.panels()])];
    QM.UI.openPanel(ids[Math.floor(Math.random() * ids.length)]);
    await pause(60);
    playing.look();
  }
  let last = '';
  for (let i = 0; i < presses; i++) {
    last = playing.press() || last;
    await pause(20);
    if (i % 4 === 3) playing.look();
  }
  const still = playing.leave();
  if (still) playing.note(`can't be closed: ${still} after ${last}`);
  await pause(40);
}

/** Runs in the page: a part of the day, of which about a third is watched. */
async function live(minutes: number): Promise<void> {
  const { playing, QM } = globalThis as unknown as Inside;
  const watched = minutes * (0.2 + 0.3 * Math.random());
  if ((await playing.fly(watched)) && Math.random() < 0.9) QM.Game.debug.shiftHours((minutes - watched) / 60);
  await playing.fly(5);
}

/** Plays a few seconds of the night that waits, if any, and leaves it as a player would who has to go: for the strip. */
async function someNight(): Promise<void> {
  const offered = await page.evaluate(() => {
    const { Game, UI } = (globalThis as unknown as Inside).QM;
    if (UI.isMini() || !Game.nightOffer()) return false;
    Game.act('meet');
    return Game.isNight();
  });
  if (!offered) return;
  for (let i = 0; i < 40; i++) await page.keyboard.press('asdfjkl '[i % 8], { delay: 50 + 20 * (i % 5) });
  await page.evaluate(async () => {
    const { playing, QM } = globalThis as unknown as Inside;
    playing.look();
    for (const mini of [true, false]) {
      QM.UI.setMini(mini);
      await new Promise((done) => setTimeout(done, 300));
    }
    if (QM.Game.isNight()) playing.note('a night that was left goes on');
  });
}

const day = () => page.evaluate(() => (globalThis as unknown as Inside).QM.Game.state.day);
/** Each day begins in its language, at the fastest pace, and in the layout that is played. */
const morning = (lang: string) =>
  page.evaluate(
    ([id, mini]) => {
      const { QM, playing } = globalThis as unknown as Inside;
      const { Game, UI } = QM;
      playing.nextDate();
      if (!Game.state.tut.done) Game.debug.skipTutorial();
      Game.setLang(id);
      UI.applyLang();
      Game.setSetting('speed', 15);
      Game.pause(false);
      Game.setCarMode(false);
      if (UI.isMini() !== mini) UI.setMini(mini);
    },
    [lang, !values.tall] as const,
  );

/** Closes the page and opens it again: he must be where he was, and nothing may be paid twice. */
async function comeBack(): Promise<void> {
  const place = () => {
    const { playing, QM } = globalThis as unknown as Inside;
    const { coins, rep, day, photos, journal } = QM.Game.state;
    const where = {
      day,
      coins,
      rep,
      photos: Object.keys(photos).length,
      journal: Object.keys(journal).length,
    };
    return { where: JSON.stringify(where), found: playing?.found, saving: playing?.saving };
  };
  // What he earns in the last moments would look like a fault.
  await page.evaluate(() => {
    (globalThis as unknown as Inside).QM.Game.update = () => undefined;
  });
  const before = await page.evaluate(place);
  await page.reload();
  await page.waitForFunction(() => (globalThis as unknown as Inside).QM?.Game?.state);
  const after = await page.evaluate(place);
  await page.evaluate(install);
  await page.evaluate(
    (earlier) => {
      Object.assign((globalThis as unknown as Inside).playing, earlier);
    },
    { found: before.found, saving: before.saving },
  );
  if (after.where !== before.where)
    await page.evaluate(
      (what) => (globalThis as unknown as Inside).playing.note(what),
      `came back from ${before.where} to ${after.where}`,
    );
}

/** What the page still holds after everything that nobody needs was thrown away. */
async function memory(): Promise<string> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  // The browser gives back what became free a few seconds later.
  await page.waitForTimeout(8000);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const { nodes } = await session.send('Memory.getDOMCounters');
  await session.detach();
  const MB = (bytes: number) => (bytes / 1048576).toFixed(1);
  return `${MB(usedSize)} MB of objects, ${nodes} nodes, ${(await memoryOf(browser)).toFixed(0)} MB in all processes`;
}

const told = new Set<string>();
/** Prints what is new, and keeps the game. */
async function report(today: number): Promise<void> {
  const { found } = await page.evaluate(() => (globalThis as unknown as Inside).playing);
  const lines = [...Object.entries(found).map(([what, when]) => `${what} (${when})`), ...complaints];
  for (const line of lines) if (!told.has(line)) console.log(`day ${today}: ${line}`);
  for (const line of lines) told.add(line);
  if (today % 10 === 0) console.log(`day ${today}${values.stay ? `: ${await memory()}` : ''}`);
  if (values.out) writeFileSync(values.out, await page.evaluate(() => localStorage.getItem('quenmoor.save') ?? ''));
}

const began = await day();
for (let now = began; now < began + Number(values.days); now = await day()) {
  await morning(languages[now % languages.length]);
  for (let i = 0; i < MOMENTS * 4 && (await day()) === now; i++) {
    await page.evaluate(live, 1440 / MOMENTS);
    if (values.pictures && i === now % 3) {
      // A leap of the clock happens under a fade.
      await page.waitForTimeout(1000);
      await page.screenshot({ path: `${values.pictures}/day-${now}.png` });
    }
    await someNight();
    await page.evaluate(meet, { presses: PRESSES, panels: i % 2 === 0 });
  }
  if (!values.stay) await comeBack();
  await report(now);
  if (complaints.length > 50) break;
}

const { saving } = await page.evaluate(() => (globalThis as unknown as Inside).playing);
console.log(`saving took ${saving.ms.toFixed(1)} ms at most; ${saving.chars} characters are stored`);
await close();
await server.close();
