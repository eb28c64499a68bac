// Brings the running page into a wished state through the game's own console object.
import type { Page } from 'playwright-core';
import { DESK } from '../app/src/core/config/page';
import type { Live } from './play-in-page';

export interface Wishes {
  /** Leave the opening as a new player sees it. */
  fresh?: boolean;
  hour?: number;
  season?: string;
  weather?: string;
  /** How many station levels are rebuilt; absent: all. */
  level?: number;
  lang?: string;
  /**
   * `ride:hakone`, `home:hakone` for the way back, `town:kyoto`, `fields`, `film:12.5` (its second; from 2 on), or `station`; `visit` for the
   * yokai train that waits, `night` for the played night in the full window, `night:kitsunebi` with that song.
   */
  scene?: string;
  /** Looks into the train: its carriages behind the engine, `passenger+lounge`, of which the first is shown; `loco` shows the cab. */
  car?: string;
  /** The strip's camera step; else the player's. */
  zoom?: number;
  /** Source text run in the page afterwards, for anything else; `QM` and `debug` are at hand. */
  run?: string;
}

/** Runs in the page. */
function setTheStage(wishes: Wishes): void {
  const { QM } = globalThis as unknown as { QM: Live };
  const { debug } = QM.Game;
  // A busy machine may stand still for seconds. The game would take that for an absence, and end a rhythm night to catch up.
  QM.CONFIG.TIME.gapSec = Number.POSITIVE_INFINITY;
  // The game stands still for a hint, also for one of the place before.
  if (QM.UI.ftOn) QM.UI.ftClose();
  if (wishes.lang) QM.Game.setLang(wishes.lang);
  const [scene, place] = (wishes.scene ?? 'station').split(':');
  if (scene === 'film') {
    const { R } = QM.Game;
    while (R.cold && R.cold.t < Number(place)) QM.Game.update(1 / 60);
    return;
  }
  if (!wishes.fresh) {
    debug.skipTutorial?.();
    debug.stLevel?.(wishes.level);
    // He has been shown round, and has seen all there is.
    const sections = QM.UI.panels().flatMap((id) => [`m1_o_${id}`, `m1_p_${id}`]);
    QM.Game.state.ftSeen = Object.fromEntries(['m1_tour', ...QM.DATA.FIRST, ...sections].map((id) => [id, 1]));
  }
  // The month first: the weather of the hours to come goes by it, and snow would lie on summer's roofs.
  const month = { spring: 4, rainy: 6, summer: 8, autumn: 10, winter: 1 }[wishes.season ?? ''];
  if (month) debug.month?.(month);
  if (wishes.season) debug.season?.(wishes.season);
  if (wishes.hour !== undefined) debug.shiftHours?.((((wishes.hour - QM.Game.hour()) % 24) + 24) % 24);
  // Last, because a new day brings its own.
  if (wishes.weather) debug.weather?.(wishes.weather);
  if (scene === 'fields') debug.fields?.();
  if (scene === 'ride' || scene === 'home') {
    const ride = debug.ride?.(place, true) as { data: { from: string; to: string } } | undefined;
    if (scene === 'home' && ride) Object.assign(ride.data, { from: place, to: 'station' });
  }
  if (scene === 'town') debug.teleport?.(place);
  // By this hour he may have left: whoever waits for a guest is at the station.
  const doing = QM.Game.state.act;
  if (scene === 'station' && !wishes.fresh && /ride|town|gather/.test(doing?.id ?? '')) debug.passenger?.();
  if (wishes.car) {
    const cars = wishes.car.split('+');
    const { train } = QM.Game.state;
    train.cars = cars[0] === 'loco' ? cars : ['loco', ...cars];
    train.decor = train.cars.map((_, i) => train.decor[i] ?? []);
    QM.Game.setCarMode(false);
    QM.Game.setCarMode(true);
    while (QM.Game.carStep(-1));
    if (cars[0] !== 'loco') QM.Game.carStep(1);
  }
  if (scene === 'visit' || scene === 'night') {
    const { R, state } = QM.Game;
    if (QM.Game.hour() < 21.5) debug.shiftHours?.(21.6 - QM.Game.hour());
    state.today!.gardenDone = true;
    state.today!.nightDone = false;
    state.act = null;
    state.pending.length = 0;
    for (let i = 0; i < 1500 && !(QM.Game.nightOffer() && R.train?.state === 'stop'); i++) QM.Game.update(1 / 30);
    if (place) R.v8f = { track: place };
    if (scene === 'night') QM.Game.act('meet');
  }
  if (wishes.zoom) QM.Game.camZoom(wishes.zoom);
}

/** Runs in the page. */
export function runText(text: string): void {
  const { QM } = globalThis as unknown as { QM: Live };
  new Function('QM', 'debug', text)(QM, QM.Game.debug);
}

/** Milliseconds until the new place has been painted: where he goes in a street hangs on its picture. */
const SEEN = 700;

/** `pass` lets time go by, for a page whose clock stands still. */
export async function stage(
  page: Page,
  wishes: Wishes,
  settleSeconds = 1.5,
  pass = (ms: number) => page.waitForTimeout(ms),
): Promise<void> {
  await page.evaluate(setTheStage, wishes);
  if (wishes.run) {
    await pass(SEEN);
    await page.evaluate(runText, wishes.run);
  }
  await pass(settleSeconds * 1000);
}

/** The full window without its own bar, which is empty where the interface is hidden. */
export const pictureOf = (strip: boolean, width: number, height: number) => ({
  clip: strip ? undefined : { x: 0, y: DESK.bar, width, height: height - DESK.bar },
});

/** Nothing but the picture is left: no cards, no veils. */
export async function hideInterface(page: Page): Promise<void> {
  await page.addStyleTag({
    // Words keep clear of messages.
    content: `body * { visibility: hidden } #game, #game + canvas, .beneath { visibility: visible }
      #miniCard, #toasts, #miniHint { display: none !important }`,
  });
}
