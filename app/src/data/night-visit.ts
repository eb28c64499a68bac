// When the night's yokai come to the robot, who receives each of them, and when they leave him. All times are shares of the whole visit;
// its end is that of the last one's.

/** One's stay: on the way here from `from` to `there`, and home from `leaves` to `until`. */
export interface Stay {
  from: number;
  there: number;
  leaves: number;
  until: number;
}
const stay: Stay = { from: 0, there: 0, leaves: 0, until: 0 };

const lasts = (from: number, there: number, leaves: number, until: number): Readonly<Stay> =>
  Object.assign(stay, { from, there, leaves, until });

/** Guests come one after another, and who came last goes first: nobody has to pass another. */
const GUESTS = { way: 0.2, come: 0.3, go: 0.24 };

/** The stay of number `i` of `n`. One record: read it at once. */
export function stayOf(outcome: string, i: number, n: number): Readonly<Stay> {
  const late = n > 1 ? i / (n - 1) : 0;
  if (outcome === 'repelled') {
    // On either side the next one comes when the last has gone.
    const each = Math.min(1, 2 / (n + 1));
    const from = (1 - each) * late;
    return lasts(from, from + 0.4 * each, from + 0.6 * each, from + each);
  }
  const from = GUESTS.come * late;
  const until = 1 - GUESTS.go * late;
  return lasts(from, from + GUESTS.way, until - GUESTS.way, until);
}

/** The side of the robot, -1 or 1, on which one is. */
export const sideOf = (i: number): number => (i % 2 ? 1 : -1);

/** Whoever came near or turned home last, and since when. */
export interface Attended {
  i: number;
  goes: boolean;
  since: number;
}
const attended: Attended = { i: 0, goes: false, since: 0 };

/** The part of its way after which he sees one coming. */
const NEAR = 0.7;

/** Whom the robot looks at, `u` into the visit. One record: read it at once. */
export function attendedAt(outcome: string, n: number, u: number): Readonly<Attended> {
  Object.assign(attended, { i: 0, goes: false, since: 0 });
  for (let i = 0; i < n; i++) {
    const { from, there, leaves } = stayOf(outcome, i, n);
    const goes = u >= leaves;
    const since = goes ? leaves : from + NEAR * (there - from);
    if (u >= since && since > attended.since) Object.assign(attended, { i, goes, since });
  }
  return attended;
}
