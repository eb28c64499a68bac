// The reasons to come back, in step with the clock: what each morning decides, what each minute may bring, and how an older game is
// brought up to date. The features themselves are in folders of their own.
import { CONFIG } from '../../../core/config';
import { v11Board } from '../../board/board';
import { ch2Day, ch2Open } from '../../day-hundred/branch-line';
import { d100Minute, queueLetter, v11D100 } from '../../day-hundred/day-hundred';
import { noteMinute } from '../../greetings/evening-note';
import { v11On } from '../../intro/settled';
import { stampGive } from '../../keepsakes/stamps';
import { endRareEvent } from '../../rare-events/events';
import { famousDay } from '../../rare-events/famous';
import { merchantDay, merchantMinute } from '../../rare-events/merchant';
import { skyMinute } from '../../rare-events/sky';
import { state } from '../../records';
import { step } from '../../step';
import { HOME_STAMP } from '../../trips/places';
import { dayOf } from '../time';

function branchLine(): void {
  const { d100, ch2 } = state.v11;
  if (d100?.st === 'done' && !ch2) ch2Open();
  ch2Day();
}

/** The morning of all that makes it worth coming back: merchant, famous passenger, day one hundred, branch line, board. */
export function v11Day(): void {
  const v11 = state.v11;
  if (!v11On()) {
    v11.board = null;
    return;
  }
  if (!v11.stamps[HOME_STAMP]) stampGive(HOME_STAMP, true);
  step(merchantDay);
  step(famousDay);
  step(v11D100);
  step(queueLetter);
  step(branchLine);
  step(v11Board);
}

/** With every slice of the clock, so in live play every frame. */
export function v11Minute(): void {
  if (!v11On()) return;
  step(endRareEvent);
  step(merchantMinute);
  if (state.v11.rare.cur) return;
  step(skyMinute);
  step(noteMinute);
  step(d100Minute);
}

/** Places seen before there was a stamp book. Where he is just going he has not been yet. */
function olderStamps(): void {
  const { v11, stamps, day } = state;
  v11.mig11 = 1;
  for (const [id, d] of Object.entries(stamps)) {
    v11.stamps[id] ??= { d, s: {} };
    v11.towns[id] ??= 1;
  }
  if (v11On()) v11.stamps[HOME_STAMP] ??= { d: day, s: {} };
}

/** Older versions stopped counting at day one hundred while their clock ran on. */
function daysGoOn(): void {
  const day = dayOf(state.gt);
  if (state.day !== CONFIG.BAL.daysTotal || day <= state.day) return;
  state.day = day;
  if (state.today) state.today.day = day;
}

/** Brings an older game up to date with stamps and days, and makes today's board. */
export function v11Load(): void {
  const v11 = state.v11;
  if (!v11.mig11) olderStamps();
  daysGoOn();
  if (!v11On()) return;
  v11D100();
  queueLetter();
  if (v11.board?.day !== state.day) v11Board();
}
