// What happens to the robot today, noted in a word for the diary page that he writes in the evening.
import type { DayFacts } from '../../core/records/state';
import { state } from '../records';

type Fact = keyof DayFacts;
const LISTS: ReadonlySet<string> = new Set<Fact>(['trip', 'pax', 'quest']);

/** Without a value it counts how often. */
export function fact(name: Fact, value?: string | number): void {
  const v12 = state.v12;
  if (v12.log.d !== state.day) v12.log = { d: state.day, f: {} };
  const facts = v12.log.f as Record<string, unknown>;
  const known = facts[name];
  if (Array.isArray(known)) known.push(value);
  else if (value === undefined) facts[name] = (typeof known === 'number' ? known : 0) + 1;
  else facts[name] = LISTS.has(name) ? [value] : value;
}
