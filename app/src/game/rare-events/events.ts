// Rare events that break the routine: one at a time, each told softly and no more than a few of them a day, and every one in the
// journal. When they come is up to merchant.ts, famous.ts and sky.ts.
import { CONFIG } from '../../core/config';
import type { JournalValues, RareEvent } from '../../core/records/state';
import { type RareEventId, V11 } from '../../data/album';
import type { MomentId } from '../../data/ids';
import { fact } from '../diary/facts';
import { state } from '../records';
import { robotName } from '../robot/name';
import { live, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { wx21Start } from '../weather/moments/begin';

/** Moments of weather that come with an event. */
const WEATHER: Partial<Record<RareEventId, MomentId>> = { rainbow2: 'rainbow', stars: 'meteors' };

export function rareSeen(id: RareEventId): void {
  const { seen } = state.v11.rare;
  seen[id] = (seen[id] ?? 0) + 1;
}

export function rareNote(id: RareEventId, vars?: JournalValues): void {
  const { today } = state;
  if (!today || !live() || (today.rareN ?? 0) >= CONFIG.V11.rareMax) return;
  today.rareN = (today.rareN ?? 0) + 1;
  toast(`v11.rare.${id}`, { name: robotName(), ...vars }, V11.RARE_ICON[id]);
}

/** Begins an event of so many game minutes; one that is still on ends without a word. */
export function rareStart(
  id: Exclude<RareEventId, 'famous'>,
  minutes: number,
  more: Pick<RareEvent, 'stock' | 'yokai'> = {},
): RareEvent {
  const event: RareEvent = { id, g0: state.gt, g1: state.gt + minutes, ...more };
  state.v11.rare.cur = event;
  fact('rare', id);
  rareSeen(id);
  journal(`j11.rare.${id}`, { name: robotName() }, V11.RARE_ICON[id], 'rare', { rare: id });
  const moment = WEATHER[id];
  if (moment) wx21Start(moment, true);
  rareNote(id);
  return event;
}

export function endRareEvent(): void {
  const { rare } = state.v11;
  if (rare.cur && state.gt >= rare.cur.g1) rare.cur = null;
}
