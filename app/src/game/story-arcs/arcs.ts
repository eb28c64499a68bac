// Six people whom the robot meets again and again: how far each story is, where its next episode waits, and how much that draws him
// there. An episode is played in episodes.ts.
import type { StoryArc } from '../../core/records/state';
import { ARC_GIFT, ARC_IDS, ARCS, type Arc, type ArcId, type Episode } from '../../data/arcs';
import { state } from '../records';
import { townOpen } from '../trips/open-places';
import { visited } from '../trips/places';

/** What a waiting episode adds to a trip's score. */
const DRAW = 20;

export const arcOf = (id: ArcId): Arc => ARCS[id];

export function arcS(id: ArcId): StoryArc {
  const { arcs } = state.v13;
  arcs[id] ??= { ep: 0, st: 'off', next: 0, picks: [], last: 0, done: 0 };
  return arcs[id];
}

function arcStartOk(id: ArcId): boolean {
  const { town, day } = arcOf(id).start;
  return !!state.station && state.day >= (day ?? 0) && (!town || visited(town));
}

export function arcDue(id: ArcId): boolean {
  const arc = arcS(id);
  if (arc.st === 'done' || state.day < arc.next) return false;
  return arc.st === 'on' || arcStartOk(id);
}

/** A town that is still closed gives way to another place, where the story has one. */
export function arcAt(id: ArcId): Episode['at'] | null {
  const episode = arcOf(id).eps[arcS(id).ep];
  if (!episode) return null;
  const { at, or } = episode;
  return or && at !== 'station' && at !== 'ride' && !townOpen(at) ? or : at;
}

export function arcBonus(town: string): number {
  let bonus = 0;
  for (const id of ARC_IDS) if (arcDue(id) && arcAt(id) === town) bonus += DRAW;
  return bonus;
}

export interface ArcInfo extends Pick<StoryArc, 'st' | 'ep' | 'next' | 'done' | 'picks'> {
  id: ArcId;
  icon: string;
  n: number;
  end: Arc['end'];
  gift: string;
  at: string | null;
  start: Arc['start'];
  /** It has begun, or may begin. */
  ok: boolean;
}

export function arcsInfo(): ArcInfo[] {
  return ARC_IDS.map((id) => {
    const { icon, eps, end, start } = arcOf(id);
    const { st, ep, next, done, picks } = arcS(id);
    const ok = st !== 'off' || arcStartOk(id);
    const at = st === 'done' ? null : arcAt(id);
    return { id, icon, st, ep, n: eps.length, next, done, end, gift: ARC_GIFT[id], picks: [...picks], at, start, ok };
  });
}
