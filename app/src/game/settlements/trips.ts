// How much the robot feels like a trip to a settlement: less than to a city, unless he has never been there.
import { CONFIG } from '../../core/config';
import { state } from '../records';
import { placeOf, visited } from '../trips/places';
import { vilMax21 } from '../trips/routes';

const { V13 } = CONFIG;

/** null: not today. What he has never seen is never put off by the day's limit. */
export function vilScore(id: string, score: number): number | null {
  if (!placeOf(id)?.vil) return score;
  const unseen = !visited(id);
  if (!unseen && (state.today?.vil13 ?? 0) >= vilMax21()) return null;
  return score * V13.vilScore + (unseen ? V13.vilBonusNew : 0);
}
