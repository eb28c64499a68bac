// A holiday at the station: the robot sets out its food, is happier for it, and all that day it is in the air.
import { CONFIG } from '../../core/config';
import type { HolidayView } from '../../core/records/view';
import { FEST, type HolidayId } from '../../data/holidays';
import { own } from '../../data/lookup';
import { cal20 } from '../clock/game-year';
import { hour } from '../clock/time';
import { fact } from '../diary/facts';
import { spendable } from '../economy/purse';
import { radioUnlock } from '../radio-waves/waves';
import { R, state } from '../records';
import { robotHome } from '../robot/activity/current';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { robotName } from '../robot/name';
import { v12Push } from '../robot/thoughts/express';
import { toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { type DueHoliday, fest20 } from './calendar';
import { holidayX } from './place';

const { V13, V20 } = CONFIG;
/** Tried in the first minutes of every half hour. */
const EVERY = 30;
const MINUTES = 1.5;

/** In a catch-up wherever he is; else at home, where the player sees it. */
function mayCelebrate(): boolean {
  const { tut, station, today, day, stats } = state;
  if (!tut.done || !station || !today || today.fest13) return false;
  return (day > 1 || stats.trips > 0) && (R.catching || robotHome());
}

/** False: that year's has been kept. A real one counts for the game's year too. */
function enter({ id, key, real }: DueHoliday): boolean {
  const v13 = state.v13;
  if (!real && v13.fest[id] === key) return false;
  if (real) {
    v13.festR ??= {};
    v13.festR[id] = key;
  }
  v13.fest[id] = real ? `g${cal20().year}` : key;
  v13.festDone++;
  v13.festDay = state.day;
  return true;
}

function table(): number {
  if (state.day <= V20.festFreeDays) return 0;
  const coins = Math.min(V13.festCoins, Math.floor(spendable()));
  state.coins -= coins;
  return coins;
}

function celebrate(id: HolidayId): void {
  const { icon, food } = FEST[id];
  const coins = table();
  kick(V13.festMood);
  addXp(V13.festXp);
  const vars = { fest: K(`v13.fest.${id}`), food: K(`v13.food.${food}`), name: robotName() };
  journal('j13.fest', vars, icon, 'fest', { fest: id, coins });
  toast('v13.toast.fest', vars, icon);
  fact('fest', id);
  v12Push('fest', 'dance', null, 2);
  radioUnlock('fest');
}

export function festCheck(): HolidayId | null {
  if (!mayCelebrate()) return null;
  const due = fest20();
  if (!due || !enter(due)) return null;
  state.today!.fest13 = due.id;
  state.today!.festN = 0;
  celebrate(due.id);
  return due.id;
}

let tried = -1;

/** Comes with every slice of the clock: asks once a minute at most. */
export function holidayMinute(): void {
  const { gt, today } = state;
  if (today?.fest13 || gt % EVERY >= MINUTES) return;
  const minute = Math.floor(gt);
  if (minute === tried) return;
  tried = minute;
  festCheck();
}

const view: HolidayView = { id: '', act: '', food: '', x: 0, lit: false };

export function holidayView(): HolidayView | null {
  const id = state.today?.fest13;
  const holiday = own(FEST, id);
  if (!id || !holiday) return null;
  view.id = id;
  view.x = holidayX();
  view.act = holiday.act;
  view.food = holiday.food;
  view.lit = hour() >= 17;
  return view;
}
