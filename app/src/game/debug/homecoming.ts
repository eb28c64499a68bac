// Console operations on the reasons to come back: day one hundred and its letter, the branch line, rare events, the departure board,
// the evening note, small finds and the greeting.
import { CONFIG } from '../../core/config';
import type { RareEvent } from '../../core/records/state';
import { v11Board } from '../board/board';
import { advance } from '../clock/advance';
import { hour } from '../clock/time';
import { ch2Day, ch2Info, ch2Open } from '../day-hundred/branch-line';
import { queueLetter } from '../day-hundred/day-hundred';
import { letter100 } from '../day-hundred/letter';
import { v11NoteMake } from '../greetings/evening-note';
import { v11Back } from '../greetings/meeting';
import { v11Find } from '../keepsakes/small-finds';
import { setScene } from '../player/camera';
import { rareStart } from '../rare-events/events';
import { famousNext } from '../rare-events/famous';
import { merchantMinute } from '../rare-events/merchant';
import { R, state } from '../records';
import { silently } from '../shared/silently';
import { addChanges, settled, shiftHours } from './console';

const DAY = 1440;

/** The clock is set, not lived through; only the great day's morning comes as in play. */
function day100(h?: number) {
  settled();
  const { day100: day } = CONFIG.V11;
  if (state.day < day) {
    state.gt = (day - 1) * DAY - 2;
    silently(() => advance(4));
  }
  shiftHours(h === undefined ? 0 : Math.max(0, h - hour()));
  return state.v11.d100;
}

function letter() {
  if (!state.v11.d100) day100();
  state.v11.d100!.st = 'letter';
  queueLetter();
  return letter100();
}

/** The branch line, with a share of everything paid. */
function ch2(p?: number) {
  const line = ch2Open();
  if (p !== undefined && line.st === 'build') {
    const { need } = ch2Info()!;
    for (const id of ['wood', 'stone', 'part', 'coins'] as const) line.paid[id] = Math.round(need[id] * Math.min(1, p));
    line.p = Math.min(1, p);
    if (p >= 1) {
      line.paid.coins--;
      ch2Day();
    }
  }
  v11Board();
  return ch2Info();
}

/** Home, where the player sees what comes. */
export function atStation(): void {
  R.carMode = false;
  if (state.act?.id !== 'ride' && state.act?.id !== 'town') return;
  state.act = null;
  setScene('station');
}

function merchant(): RareEvent | null {
  settled();
  atStation();
  const { rare } = state.v11;
  Object.assign(rare, { cur: null, mDay: state.day, mH: hour() });
  state.today!.m11 = 0;
  merchantMinute();
  v11Board();
  return rare.cur;
}

function rare(id = 'rainbow2') {
  settled();
  if (id === 'merchant') return merchant();
  if (id === 'famous') {
    famousNext();
    state.train.tier = Math.max(1, state.train.tier);
    v11Board();
    return state.v11.famous;
  }
  if (id !== 'rainbow2' && id !== 'stars' && id !== 'gold_yokai') return null;
  return rareStart(id, 40, id === 'gold_yokai' ? { yokai: 'kitsune' } : {});
}

function note() {
  const written = v11NoteMake();
  if (!state.pending.some(({ type }) => type === 'note11')) state.pending.push({ type: 'note11', day: state.day });
  return written;
}

addChanges({
  day100,
  letter,
  ch2,
  merchant,
  rare,
  board: v11Board,
  note,
  find: v11Find,
  meet: (hours = 3) => v11Back(hours * 3600000, state.gt - 60, state.phid - 3, false),
});
