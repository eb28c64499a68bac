// The game's own calendar: four seasons of a few days each, from the season in which the game was begun. Its months drive
// the season on screen, the weather, and everything that happens once a season.
import { CONFIG } from '../../core/config';
import { state } from '../records';
import type { GameYearDay } from '../shared/things';
import { v20S } from './play-hours';
import { nowMs } from './time';

export const SEASONS = ['spring', 'summer', 'autumn', 'winter'] as const;
const MONTHS = { spring: [3, 4, 5], summer: [6, 7, 8], autumn: [9, 10, 11], winter: [12, 1, 2] } as const;

function yearDay(day: number, y0: number, d0: number): GameYearDay {
  const n = Math.max(1, CONFIG.V20.season.days);
  const k = Math.max(0, day - d0);
  const passed = y0 + Math.floor(k / n);
  const i = k % n;
  const s = SEASONS[passed % 4];
  const month = MONTHS[s][Math.min(2, Math.floor(((i + 0.5) / n) * 3))];
  return { s, i, n, year: Math.floor(passed / 4), month };
}

/** Today's answer is kept: every frame asks for the season. */
const known = { day: 0, y0: -1, d0: 0, at: {} as GameYearDay };

/** Where a game day stands in the game year. */
export function cal20(day = state.day): GameYearDay {
  const { y0, d0 } = v20S();
  if (known.day === day && known.y0 === y0 && known.d0 === d0) return known.at;
  const at = yearDay(day, y0, d0);
  if (day === state.day) Object.assign(known, { day, y0, d0, at });
  return at;
}

export const month = (): number => state.debugMonth ?? cal20().month;
/** Names the year in which something was given once. */
export const yearKey = () => (state.debugMonth ? `${new Date(nowMs()).getFullYear()}` : `g${cal20().year}`);
