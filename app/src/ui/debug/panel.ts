// The panel itself: its header, the line of figures, and the general buttons.
import { rnd } from '../../core/chance';
import { QM } from '../../core/qm';
import type { GameState, Phase } from '../../core/records/state';
import { forget } from '../kit/changes';
import { byId, el } from '../kit/dom';
import { game } from '../kit/game';
import { mini } from '../kit/state';
import { shotSave } from '../share/photo-mode';
import { setMini } from '../strip/mode';
import { button, tools } from './tools';

/**
 * Null until buildDebug has put the panel on the page, and until then updateDebug writes nothing.
 */
let panel: HTMLElement | null = null;

/**
 * An id is given where something else has to find the button; what the action returns is dropped
 * here.
 */
type Row = readonly [caption: string, id: string | null, action: () => unknown];

const PHASES: readonly (readonly [string, Phase])[] = [
  ['🌅', 'morning'],
  ['☀️', 'day'],
  ['🌇', 'evening'],
  ['🌙', 'night'],
];
const PASSENGERS = ['granny', 'student', 'salaryman', 'traveler', 'foxlady'];

/**
 * The buttons before the town selector, in the order they are shown. Each action asks for tools()
 * when pressed, so this table can be made before the game is ready.
 */
const general: readonly Row[] = [
  ...[1, 60, 600].map((m): Row => [`×${m}`, `dbgX${m}`, () => tools().speed(m)]),
  ...PHASES.map(([icon, phase]): Row => [icon + phase, null, () => tools().setPhase(phase)]),
  ['+1h', null, () => tools().shiftHours(1)],
  ['+6h', null, () => tools().shiftHours(6)],
  ['+res', null, () => tools().addRes(10)],
  ['+100🪙', 'dbgCoins', () => tools().coins(100)],
  ['🏮town', 'dbgTown', () => tools().town('market')],
  ['⚓town', null, () => tools().town('harbor')],
  ['♨️town', null, () => tools().town('onsen')],
  ['🚂ride', 'dbgRide', () => tools().ride('harbor')],
  ['🚃car', 'dbgCar', () => tools().car()],
  ['night', 'dbgNight', () => tools().callNight()],
  ['pass', null, () => tools().passenger(PASSENGERS[Math.floor(rnd() * PASSENGERS.length)])],
  ['skip tut', null, () => tools().skipTutorial()],
  ['reset', null, () => tools().reset()],
  ['away 8h', 'dbgAway', () => tools().away(8)],
  ['▭mini', 'dbgMini', () => setMini(!mini)],
];

/**
 * Read at the moment of the press, so the selector must be on the page by then.
 */
const chosenTown = () => byId<HTMLSelectElement>('dbgCity')!.value;

/**
 * These stand behind the selector because several act on the town chosen in it: with kyoto
 * selected, "→town" teleports there and "🚂→" rides there.
 */
const afterSelector: readonly Row[] = [
  ['→town', 'dbgTp', () => tools().teleport(chosenTown())],
  ['🚂→', 'dbgRideTo', () => tools().ride(chosenTown())],
  ['📷walk', 'dbgWalk', () => tools().walk()],
  ['📸', 'dbgPhoto', () => tools().photo()],
  ['🌄stop', 'dbgView', () => tools().viewStop(chosenTown())],
  ['💬talk', 'dbgTalk', () => tools().rideTalk()],
  ['📌errand', 'dbgErrand', () => tools().errand()],
  ['📷shot', 'dbgShot', () => shotSave()],
  ['🎫invite', 'dbgInvite', () => tools().invite()],
  ['🏡home', 'dbgHome', () => tools().home()],
  ['+tier', 'dbgTier', () => tools().tier()],
  ['+lvl', 'dbgLvl', () => tools().lvl()],
  ['+rep', 'dbgRep', () => tools().rep(50)],
  ['unlock all', 'dbgAll', () => tools().unlockAll()],
];

/** What the game shows is written anew after each of these. */
const generalButton = ([caption, id, action]: Row) =>
  button(caption, id, null, () => {
    // The action comes first, so that what is written anew already shows its result; if it throws,
    // forget is not reached.
    action();
    forget('top', 'hint', 'actions');
  });

function townSelector(): HTMLSelectElement {
  const select = el('select', null, null, { id: 'dbgCity', 'aria-label': 'town' });
  // An option shows icon and id together, but its value is the bare id, which is what the
  // operations take.
  for (const [id, { icon }] of Object.entries(QM.DATA.towns))
    select.append(el('option', null, icon + id, { value: id }));
  // The selector isn't made by button(), so it has to keep its clicks from the scene itself.
  select.addEventListener('click', (event) => event.stopPropagation());
  return select;
}

/** Called once, and only with the switch. */
export function buildDebug(): void {
  // It starts folded by the class "min", which the header takes off and puts back.
  const box = el('div', 'debug min', null, { id: 'debug' });
  const header = button('🐞 debug ▾', null, 'dbg-h', () => box.classList.toggle('min'));
  const info = el('div', 'dbg-i', null, { id: 'dbgInfo' });
  box.append(header, info, ...general.map(generalButton), townSelector(), ...afterSelector.map(generalButton));
  byId('ui')!.append(box);
  panel = box;
}

/**
 * An act "ride" to "kyoto" with progress 0.42 reads "ride:kyoto 42%"; without a town the colon
 * goes too, and without an act there is only a dash.
 */
function activityText({ act }: GameState): string {
  if (!act) return '-';
  return `${act.id}${act.town ? `:${act.town}` : ''} ${Math.round(game().activity().progress * 100)}%`;
}

/**
 * Shares are shown as whole percents, so a condition of 0.874 becomes 🔧87, while mood keeps two
 * decimals. The panel's test matches this line piece by piece, so a change in order or signs has
 * to be made there as well.
 */
function figures(state: GameState): string {
  const { R, hm, hour } = game();
  const { train, robot } = state;
  const fps = QM.Main ? `${QM.Main.fps}fps ` : '';
  const grown = `T${train.tier ?? 0} L${robot.lvl ?? 1} ⭐${state.rep} 🪙${state.coins}`;
  const care = `🔧${Math.round(train.condition * 100)} 🧽${Math.round(train.clean * 100)}`;
  const queue = (state.today?.queue ?? []).join(',');
  return `d${state.day} ${hm(hour())} ×${R.mul} ${fps}${activityText(state)} ${grown} ${care} mood ${robot.mood.toFixed(2)} q[${queue}]`;
}

/** Ten times a second, while there is a panel. */
export function updateDebug(): void {
  // Without a panel the page isn't searched at all, and without a state the old text stays.
  const info = panel && byId('dbgInfo');
  const { state } = game();
  if (info && state) info.textContent = figures(state);
}
