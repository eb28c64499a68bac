// Light and shade on a far mountain: from each summit a ridge winds down between its sunny and its shaded flank, with spurs on either side,
// and snow hangs from it in tongues. Rows grow downward, as everywhere.
import { hash } from '../kit';

export interface Relief {
  /** Whether a pixel of the mountain has the sun. */
  lit(X: number, Y: number): boolean;
  /** Rows of snow below a column's crest, where the snow is `deep` on the summit. */
  snow(X: number, deep: number): number;
}

const { abs, floor, max, min, round, sin } = Math;

/** Rows from one spur to the next on the same flank, and how far down one runs. */
const SPURS = 12;
const REACH = 17;
const LONGEST = 1.15;

/** The middle of the level ground around a column. */
function middle(tops: readonly number[], X: number): number {
  let [from, to] = [X, X];
  while (tops[from - 1] === tops[X]) from--;
  while (tops[to + 1] === tops[X]) to++;
  return (from + to) >> 1;
}

/** The summit that a column belongs to: the next one uphill, over small dents. */
function summitOf(tops: readonly number[], X: number): number {
  const reach = 12;
  for (let at = X; ; ) {
    let best = at;
    for (let n = max(0, at - reach); n <= min(tops.length - 1, at + reach); n++) if (tops[n] < tops[best]) best = n;
    if (best === at) return middle(tops, at);
    at = best;
  }
}

/** A mountain range by the rows of its crest; `sun` is the side that is lit, −1 the left one. A large mountain has larger spurs.
 * `first` is the number of its first column: whatever part of a range is painted, each mountain stays as it is. */
export function relief(tops: readonly number[], sun: 1 | -1, size = 1, first = 0): Relief {
  const summits = tops.map((_, X) => summitOf(tops, X));
  const last = tops.length - 1;
  // One for each summit: every pixel asks.
  const leans = new Map(summits.map((of) => [of, hash(1.3 * (of + first)) < 0.5 ? -1 : 1]));
  const lit = (X: number, Y: number): boolean => {
    // Where two mountains meet the border winds too.
    const of = summits[max(0, min(last, X + round(2.5 * sin(0.42 * Y + 0.05 * (X + first)))))];
    const d = (Y - tops[of]) / size;
    const lean = leans.get(of)!;
    const ridge = lean * (0.2 * d + 2 * sin(0.3 * d));
    const u = (sun * (X - of)) / size - sun * ridge;
    const sunny = u >= 0;
    // A spur leaves the ridge and runs down its flank; its far side has the other light.
    const from = (d - 0.75 * abs(u) - (sunny ? 3 : 9)) / SPURS;
    const run = floor(from);
    const along = abs(u) / REACH;
    if (run < 0 || abs(u) <= 1 || along > LONGEST) return sunny;
    const long = LONGEST - 0.6 * hash(2.7 * (of + first) + 5.1 * run + (sunny ? 0 : 0.5));
    const wide = (sunny ? 0.42 : 0.3) * (1 - along / long);
    return sunny !== from - run < wide;
  };
  const snow = (X: number, deep: number): number => {
    const below = tops[X] - tops[summits[X]];
    const tongue = abs(2 * (((X + floor(2 * hash(floor(X / 5)))) / 5) % 1) - 1);
    return max(0, round(deep * (0.55 + 0.75 * tongue * (0.5 + hash(3.1 * floor(X / 5)))) - 0.55 * below));
  };
  return { lit, snow };
}
