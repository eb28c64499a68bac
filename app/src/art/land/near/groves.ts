// Where a wooded knoll rises behind the fields: behind every fourth sight, and half-way between two, where the land changes. Around houses
// there are lower groves, too: before them they read as a village.
import { hash } from '../../kit';
import { floor, round, wrap } from '../brush';
import { SEGN } from '../regions';
import { openingsIn } from './openings';

/** Two tall ones, two low ones, and two that are no more than the trees round a village's shrine. */
export type KnollShape = 0 | 1 | 2 | 3 | 4 | 5;

interface Grove {
  at: number;
  shape: KnollShape;
  /** It belongs to houses. */
  ofVillage: boolean;
}

/** Columns by which one may lie away from the middle between two sights. */
const ASIDE = 40;
/** Columns from a sight to the groves beside it, and the share of places that have one. */
const BESIDE = 170;
const SHARE = 0.62;

/** The groves that may reach into the columns `from` … `to`, the farthest first. */
export function grovesIn(from: number, to: number): Grove[] {
  const found: Grove[] = [];
  const add = (at: number, shape: number, ofVillage = false) =>
    found.push({ at: round(at), shape: shape as KnollShape, ofVillage });
  const sights = openingsIn(from - SEGN, to + SEGN);
  sights.forEach(({ at, sight }, i) => {
    if (wrap(sight, 4) === 1) add(at, wrap(sight, 8) < 4 ? 0 : 1);
    for (const side of [-1, 1]) {
      const own = hash(6.1 * sight + 0.4 * side);
      if (own < SHARE) add(at + side * (BESIDE + 60 * (own - 0.3)), 2 + floor((4 * own) / SHARE), true);
    }
    const next = sights[i + 1];
    if (next) add((at + next.at) / 2 + 2 * ASIDE * (hash(5.3 * sight) - 0.5), floor(4 * hash(2.9 * sight + 0.7)));
  });
  return found.filter(({ at }) => at > from && at < to);
}
