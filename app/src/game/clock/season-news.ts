// Announces a season on its first day.
import type { SeasonId } from '../../core/records/state';
import { fact } from '../diary/facts';
import { state } from '../records';
import { robotName } from '../robot/name';
import { toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { cal20 } from './game-year';
import { seasonOfMonth } from './season';

/**
 * Compares the season of today's calendar month with yesterday's, and only when they differ tells
 * it in journal, toast and diary facts.
 */
const ICON: Record<SeasonId, string> = { spring: '🌸', rainy: '☔', summer: '🎐', autumn: '🍁', winter: '❄️' };

/** Tells of a new season on its first day. */
export function v20Day(): void {
  if (!state.tut.done || state.debugMonth || state.debugSeason) return;
  const now = seasonOfMonth(cal20().month);
  // From May to June is 'spring' against 'rainy', so he goes on; from July to August is 'summer'
  // twice and ends here.
  if (now === seasonOfMonth(cal20(state.day - 1).month)) return;
  const name = robotName();
  journal(`v20.season.${now}`, { name }, ICON[now], 'day', { season: now });
  toast(`v20.season.${now}`, { name }, ICON[now]);
  fact('season', now);
}
