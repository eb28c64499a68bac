// Where a wooded knoll rises behind the fields: behind every fourth sight, and half-way between two, where the land changes. Houses before
// one read as a village, and no stretch of the line is without a great form.
import { hash } from '../../kit';
import { floor, round, wrap } from '../brush';
import { SEGN } from '../regions';
import { openingsIn } from './openings';

export type KnollShape = 0 | 1 | 2 | 3;

interface Grove {
  at: number;
  shape: KnollShape;
}

/** Columns by which one may lie away from the middle between two sights. */
const ASIDE = 40;

/** The groves that may reach into the columns `from` … `to`. */
export function grovesIn(from: number, to: number): Grove[] {
  const found: Grove[] = [];
  const sights = openingsIn(from - SEGN, to + SEGN);
  sights.forEach(({ at, sight }, i) => {
    if (wrap(sight, 4) === 1) found.push({ at, shape: wrap(sight, 8) < 4 ? 0 : 1 });
    const next = sights[i + 1];
    if (!next) return;
    const between = round((at + next.at) / 2 + 2 * ASIDE * (hash(5.3 * sight) - 0.5));
    found.push({ at: between, shape: floor(4 * hash(2.9 * sight + 0.7)) as KnollShape });
  });
  return found.filter(({ at }) => at > from && at < to);
}
