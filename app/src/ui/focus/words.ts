// The timer's time, cycle and place in words, for panel and pill alike.
import type { FocusInfo, FocusRun } from '../../core/records/focus';
import type { TextKey } from '../../text/api';
import { t } from '../kit/game';

/** 25:00, 1:01, 0:00. */
export function timeText(ms: number): string {
  const seconds = Math.max(0, Math.ceil(ms / 1000));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

export const segName = ({ seg }: Pick<FocusRun, 'seg'>) => t(`fc.seg.${seg}`);

/** Where the robot is, as a text and what fills it. */
export function whereText(at: FocusInfo | null): { key: TextKey; values?: Record<string, string> } {
  if (!at?.ok) return { key: 'fc.w.self' };
  const { act, to, town } = at;
  if (act === 'ride' && !at.nightRun)
    return to === 'station' ? { key: 'fc.w.rideHome' } : { key: 'fc.w.ride', values: { to: t(`town.${to}.to`) } };
  if (act === 'town') return { key: 'fc.w.town', values: { at: t(`town.${town}.at`) } };
  return { key: act === 'sleep' || act === 'night' || act === 'vigil' ? 'fc.w.self' : 'fc.w.home' };
}
