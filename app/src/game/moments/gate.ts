// When a moment may begin: only while the player watches an ordinary day, and nothing else wants his eyes.
import { CONFIG } from '../../core/config';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { actScene } from '../robot/activity/current';
import { live, ui } from '../shared/calls';
import { tyNow } from '../weather/now';

const { DIRECTOR } = CONFIG;

/** His own train waits parked, or none is there: nobody else needs the platform. */
export const railsFree = () => !R.train || (R.train.kind === 'own' && R.train.state === 'park');

/** What the interface marks on its page while a card, the film or a menu shows. */
const CARDS = ['mcard-on', 'ft-on', 'cutting', 'pop17-on'];

/** Whether a card, the film or a menu is on the page. */
function cardShows(): boolean {
  const marks = globalThis.document?.body?.classList;
  if (marks) for (const card of CARDS) if (marks.contains(card)) return true;
  return false;
}

/** Nothing is open over the picture. */
export const nothingOpen = () => !ui('isOpen') && !cardShows();

/** A scene, a night, a talk or a greeting runs, or the picture is about to change. */
export const busy = (): boolean =>
  !!(
    R.cold ||
    R.cut ||
    R.night ||
    R.nightAuto ||
    R.nightWait > 0 ||
    R.v8r ||
    R.dialog ||
    R.look ||
    R.catching ||
    R.paused ||
    R.carMode ||
    R.exit ||
    R.v11meet
  );

/** He is where the picture is, at nothing that wants him whole. */
export function doesOrdinary(never: ReadonlySet<string>): boolean {
  const { act } = state;
  return !!act && !never.has(act.id) && actScene(act) === R.scene && !tyNow();
}

const NEVER = new Set(['sleep', 'night', 'vigil', 'matsuri', 'secure', 'cleanup']);

function byDay(): boolean {
  const [from, until] = DIRECTOR.dayH;
  const h = hour();
  return h >= from && h < until;
}

/** The gate of everything that the director begins. */
export const d20Ok = (): boolean =>
  DIRECTOR.on &&
  state.tut.done &&
  state.ob.step === 'done' &&
  !!state.station &&
  !busy() &&
  live() &&
  state.robot.awake &&
  doesOrdinary(NEVER) &&
  byDay() &&
  nothingOpen();
