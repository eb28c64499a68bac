// The panel's buttons for the station, simulated days, weather, nights and the later features. Each tells the browser's console what
// came of it.
import { debugAsked } from '../../core/debug-switch';
import { QM } from '../../core/qm';
import type { DayRow } from '../../game/debug/day-rows';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { share } from '../share/overlay';
import { rerender } from '../sheet/sheet';
import { button, tools } from './tools';

/**
 * Unlike the general rows these carry no id, and what the action returns is written to the
 * console.
 */
type Row = readonly [caption: string, action: () => unknown];

/** Each click takes the next of the list, round and round. */
function cycle(ids: readonly (string | undefined)[], action: (id: string | undefined) => unknown): () => unknown {
  // Each button keeps its own count from the moment its row is made. In a list of eight the ninth
  // press asks for 8 % 8 = 0, the first again. The count moves on before the action runs, so an
  // entry that throws is not repeated by the next press.
  let next = 0;
  return () => action(ids[next++ % ids.length]);
}

/**
 * Looks through the slots in their order and takes the first part the robot doesn't own, so a
 * later slot has its turn only when the earlier ones are complete. With no state yet every part
 * counts as not owned; with everything owned nothing is called and the console shows undefined.
 */
function nextPart(): unknown {
  const { PART_SLOTS, PARTS } = QM.DATA;
  const owned = game().state?.robot.partsOwn;
  for (const slot of PART_SLOTS) {
    const id = Object.keys(PARTS[slot]).find((part) => !owned?.[slot].includes(part));
    if (id) return tools().part(slot, id);
  }
  return undefined;
}

const dayLine = ({ day, st, stLvl, coins }: DayRow) => `${day}: st ${st} lvl ${stLvl} 🪙${coins}`;
const days = (n: number): DayRow[] => tools().sim(n);

/**
 * The level asked for stops at 6: from 5 the first button asks for 6, and from 6 for 6 again.
 */
const station: readonly Row[] = [
  ['🏯+1', () => tools().stLevel(Math.min(6, game().stLevel() + 1))],
  ['🏗️⚡', () => tools().stInstant()],
  ['🏠 житель', () => tools().resident()],
  ['🔩 деталь', nextPart],
  ['sim 1d', () => days(1).map(dayLine).join('\n')],
  [
    'sim 7d',
    () =>
      days(7)
        .map((row) => `${dayLine(row)} built ${row.built.join('+')}`)
        .join('\n'),
  ],
];

/**
 * The undefined at the end is an entry like the others: the eighth press calls weather() with no
 * id.
 */
const WEATHERS = ['clear', 'cloudy', 'rain', 'heavy_rain', 'storm', 'fog', 'snow', undefined];
const ANIMALS = 'deer monkey tanuki fox boar crane heron crow sparrow kite cat dog frog butterfly'.split(' ');
const STOPS = ['halt', 'deer', 'view', 'signal', 'weather', 'branch'];

const onTheWay: readonly Row[] = [
  ['🌦 погода', cycle(WEATHERS, (id) => tools().weather(id))],
  ['🌀 тайфун', () => tools().typhoon(2)],
  ['🌤 после тайфуна', () => tools().tyEnd()],
  ['🦌 животное', cycle(ANIMALS, (id) => tools().animal(id))],
  ['🐾 к животному', () => tools().animalTask()],
  ['🚦 остановка', cycle(STOPS, (id) => tools().stop(id))],
  ['💬 сценка', () => tools().scene()],
  ['🏮 мацури', () => tools().matsuri()],
  ['🎨 апгрейды', () => tools().upgrade('all')],
  ['🪛 царапины', () => tools().scratch()],
];

const YOKAI = 'nurikabe ittan_momen hitotsume yuki_onna tsurube_otoshi oni tanuki kitsune'.split(' ');
const TRACKS = ['night1', 'tanuki_juku', 'kitsunebi', 'kappa_river', 'hyakki_yako'];

/**
 * The outcome has to be forced before the night is asked for; the night's result is what the
 * console shows.
 */
function mischief(): unknown {
  tools().force({ outcome: 'mischief' });
  return tools().stationNight(0);
}

/**
 * Calling force() with no argument comes first, and the console then gets what barrier() returns.
 */
function forceNothing(): unknown {
  tools().force();
  return tools().barrier();
}

const nights: readonly Row[] = [
  ['⛩️ барьер 0 · ночь', () => tools().stationNight(0)],
  ['⛩️ барьер 1 · ночь', () => tools().stationNight(1)],
  ['🙃 шалость', mischief],
  ['🧹 итог ночи', () => tools().nightEnd()],
  ['⛩️ +оберег', () => tools().wardNow()],
  ['🌙 ночной рейс', () => tools().nightRun()],
  ['👹 ёкай →', cycle(YOKAI, (yokai) => tools().force({ yokai }))],
  ['🎵 трек →', cycle(TRACKS, (track) => tools().force({ track }))],
  ['🥁 hold/double', () => tools().battle({ diff: 'normal' })],
  ['🥁 hard', () => tools().battle({ diff: 'hard' })],
  ['👺 они', () => tools().battle({ boss: 'oni', diff: 'normal' })],
  ['🌱 дух', () => tools().spirit()],
  ['✖ сброс сил', forceNothing],
];

const RARE = ['rainbow2', 'stars', 'gold_yokai', 'famous'];

/**
 * Without a line it asks for 0, then for 0.34 more than the present p, at most 1: from 0.34 to
 * 0.68, and from 0.68 to 1 instead of 1.02.
 */
function branchLineOn(): unknown {
  const line = game().ch2Info();
  return tools().ch2(line ? Math.min(1, line.p + 0.34) : 0);
}

/**
 * away() takes hours: a third is 20 minutes, 48 two days, 216 nine.
 */
const comingBack: readonly Row[] = [
  ['⏳ away 20m', () => tools().away(1 / 3)],
  ['⏳ away 3h', () => tools().away(3)],
  ['⏳ away 2d', () => tools().away(48)],
  ['⏳ away 9d', () => tools().away(216)],
  ['🏮 день 100', () => tools().day100(18.5)],
  ['✉️ письмо', () => tools().letter()],
  ['🛤️ глава 2 →', branchLineOn],
  ['🛒 торговец', () => tools().merchant()],
  ['🌈 редкое →', cycle(RARE, (id) => tools().rare(id))],
  ['🪧 табло', () => tools().board()],
  ['📝 записка', () => tools().note()],
  ['🪶 находка', () => tools().find()],
];

const THOUGHTS = ['morning', 'rain', 'storm', 'pax', 'player', 'fav', 'garden', 'quest', 'tunnel'];

const soul: readonly Row[] = [
  ['💭 мысль →', cycle(THOUGHTS, (context) => tools().express(context))],
  ['📋 доска (рынок)', () => tools().q12('market')],
  ['📋 +задание', () => tools().q12take('market')],
  ['✅ задание', () => tools().q12done()],
  ['🥬 грядки созрели', () => tools().beds(true)],
  ['🍵 ритуал чай', () => tools().rit('tea')],
  ['🌇 ритуал закат', () => tools().rit('sunset')],
  ['🗓️ неделя', () => tools().week12()],
  ['📔 страница', () => tools().diary12()],
  ['🪪 паспорт', () => share('passport')],
];

/**
 * A function, not a constant like the other groups: it reads the lists in QM.DATA when the buttons
 * are added, not while the module loads. Each call makes new cycles that begin at the first entry.
 */
function world(): readonly Row[] {
  const { V13 } = QM.DATA;
  return [
    ['🏞️ селение →', cycle(V13.VIL_IDS, (id) => tools().vil(id))],
    ['🏞️ все селения', () => tools().vilAll()],
    ['📖 эпизод →', () => tools().arc()],
    ['🎐 праздник →', cycle(V13.FEST_IDS, (id) => tools().fest(id))],
    ['📻 волна', () => tools().radio()],
    ['🖌️ ливрея →', cycle(V13.LIVERY_IDS, (id) => tools().liv(id))],
    ['🚃 вагон →', cycle(V13.CARS, (kind) => tools().car13(kind))],
  ];
}

/**
 * The goods come before the journey, so there is something to trade on arrival.
 */
function trade(): unknown {
  tools().inv14(5);
  return tools().teleport('kyoto');
}

const pack: readonly Row[] = [
  ['🎒 +5 вещей', () => tools().inv14(5)],
  ['🧺 торговля (Киото)', trade],
];

function stationButton([caption, action]: Row): HTMLButtonElement {
  // The class is also the mark by which stationButtons sees that its work is done.
  return button(caption, null, 'dbg-st', () => {
    try {
      // The action runs while the arguments are gathered, so one that throws leaves no line here,
      // only the error below.
      console.log('[debug st]', caption, action());
    } catch (error) {
      console.error('[debug st]', caption, error);
    }
    // Reached after a failure too, since the action may have changed something before it threw.
    rerender();
  });
}

/** Adds them once there is a panel; it may still be to come. */
export function stationButtons(): void {
  // Without this check a page with no panel would go on looking for one twice a second.
  if (!debugAsked()) return;
  const panel = byId('debug');
  if (!panel) {
    setTimeout(stationButtons, 500);
    return;
  }
  // A second call must not add the whole set again.
  if (panel.querySelector('.dbg-st')) return;
  // The order here is the order on the panel, after whatever it already holds.
  const rows = [station, onTheWay, nights, comingBack, soul, world(), pack].flat();
  panel.append(...rows.map(stationButton));
}
