// The season on screen.
import type { SeasonId } from '../../core/records/state';
import { state } from '../records';
import { cal20, month, yearKey } from './game-year';

export const seasonOfMonth = (m: number): SeasonId =>
  m >= 3 && m <= 5
    ? 'spring'
    : m === 6
      ? 'rainy'
      : m === 7 || m === 8
        ? 'summer'
        : m >= 9 && m <= 11
          ? 'autumn'
          : 'winter';

/** The game calendar's season. */
export const season = (): SeasonId => state.debugSeason ?? seasonOfMonth(month());

/** The same, with the rainy season counted as summer. */
export function se4(): Exclude<SeasonId, 'rainy'> {
  const now = season();
  return now === 'rainy' ? 'summer' : now;
}

const named = { at: null as unknown, season: '', month: null as unknown, key: '' };
/** Names the season of the year. The text is kept: the view asks for it in every frame. */
export function seasonKey(): string {
  const at = cal20();
  const now = season();
  const { debugMonth = null } = state;
  if (named.at !== at || named.season !== now || named.month !== debugMonth)
    Object.assign(named, { at, season: now, month: debugMonth, key: `${yearKey()}:${now}` });
  return named.key;
}
