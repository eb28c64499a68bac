// The robot's night at the station: he watches until a short sleep, sleeps until five, and watches again until the day begins.
// What he does on his watch is in the files beside this one.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { Activity } from '../../../core/records/state';
import { rate } from '../../clock/pace';
import { hour, phase, phaseLenMin } from '../../clock/time';
import { R, state } from '../../records';
import { setAct } from '../../robot/activity/begin';
import { clamp } from '../../shared/maths';

const { NIGHT20, TIME } = CONFIG;
/** Five in the morning, and six, when the day's plan begins. */
const WAKES = 29;
const DAY_BEGINS = 30;
/** The last minute before five is no time to fall asleep. */
const NEARLY = 0.02;
/** A sleep that began this many minutes too early was planned for another night. */
const TOO_EARLY = 12;

/** Game minutes a real second, by night. */
function nightRate(): number {
  if (phase() === 'night') return rate();
  const pace = Number(state.settings.speed) || TIME.speedDefault;
  return phaseLenMin('night') / (pace * 60);
}

/** Tonight's sleep in game minutes: a quarter of an hour of the player's time, and never most of the night. */
export function n20SleepLen(): number {
  if (state.today?.n20g) return state.today.n20g;
  if (state.settings.speed === 'clock') return (NIGHT20.clockSleep[1] - NIGHT20.clockSleep[0]) * 60;
  const [least, most] = NIGHT20.sleepReal;
  const minutes = (least + rnd() * (most - least)) * 60 * nightRate();
  const length = Math.round(clamp(minutes, NIGHT20.sleepMinGame, NIGHT20.sleepMaxFrac * phaseLenMin('night')));
  if (state.today) state.today.n20g = length;
  return length;
}

/** What he does at this hour of the night: watch or sleep. */
export function n20Plan(h: number): Activity {
  const at = h < 6 ? h + 24 : h;
  if (at >= WAKES - NEARLY) return setAct('vigil', Math.max(3, (DAY_BEGINS - at) * 60), { data: { part: 'dawn' } });
  const sleepFrom = WAKES - n20SleepLen() / 60;
  if (at < sleepFrom - 0.05) return setAct('vigil', (sleepFrom - at) * 60, { data: { part: 'eve' } });
  return setAct('sleep', Math.max(3, (WAKES - at) * 60));
}

/** An older save, or another pace, may have left him asleep for the whole night: then he gets up again and needs a new plan. */
export function n20Fix(): boolean {
  if (state.settings.speed === 'clock' || !state.tut.done || R.night) return false;
  const h = hour();
  if (h < 21 || h >= WAKES - (n20SleepLen() + TOO_EARLY) / 60) return false;
  state.act = null;
  return true;
}
