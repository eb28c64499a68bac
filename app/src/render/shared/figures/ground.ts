// Who stands where: nobody stops in somebody else, or behind what a scene has put there. Each scene has a ground of its own. It clears it once
// a frame, takes what stands there, and then asks for a place for each who stops, the most important first.

/** How far somebody goes at most, where nothing else is said: past a whole building site. */
const FARTHEST = 260;

/**
 * The column near x that costs least, in columns of the way there; x itself where nobody may stand anywhere. `cost` says what speaks against a
 * column: Infinity where he can't be.
 */
export function cheapest(x: number, most: number, cost: (x: number) => number): number {
  let [best, least] = [x, Number.POSITIVE_INFINITY];
  for (let way = 0; way <= most && way < least; way++) {
    for (let side = 1; side >= (way ? -1 : 1); side -= 2) {
      const at = x + side * way;
      const all = way + cost(at);
      if (all < least) [best, least] = [at, all];
    }
  }
  return best;
}

interface Place {
  /** The row of his feet, where a street is deep. */
  row?: number;
  /** He goes so many columns at most. */
  most?: number;
  cost?: (x: number) => number;
}

/** Who is so many rows before another only covers his legs. */
const BEFORE = 10;
const ANY_ROW = Number.NaN;

export class Ground {
  /** Of each that is taken its middle, half its width and its row. */
  private readonly spans: number[] = [];
  private count = 0;

  clear(): void {
    this.count = 0;
  }

  take(x: number, half: number, row = ANY_ROW): void {
    this.spans[this.count++] = x;
    this.spans[this.count++] = half;
    this.spans[this.count++] = row;
  }

  /** Gives back what somebody has taken there. */
  release(x: number, half: number): void {
    const { spans } = this;
    for (let i = 0; i < this.count; i += 3) {
      if (spans[i] !== x || spans[i + 1] !== half) continue;
      this.count -= 3;
      spans.copyWithin(i, this.count, this.count + 3);
      return;
    }
  }

  isFree(x: number, half: number, row = ANY_ROW): boolean {
    const { spans } = this;
    for (let i = 0; i < this.count; i += 3) {
      const apart = Math.abs(spans[i + 2] - row) >= BEFORE;
      if (!apart && Math.abs(spans[i] - x) < spans[i + 1] + half) return false;
    }
    return true;
  }

  /** How many columns of what is taken somebody so wide would stand in. */
  covered(x: number, half: number, row = ANY_ROW): number {
    const { spans } = this;
    let sum = 0;
    for (let i = 0; i < this.count; i += 3) {
      const apart = Math.abs(spans[i + 2] - row) >= BEFORE;
      const [at, wide] = [spans[i], spans[i + 1]];
      if (!apart) sum += Math.max(0, Math.min(x + half, at + wide) - Math.max(x - half, at - wide));
    }
    return sum;
  }

  /** The free column that costs least; x itself where there is none. */
  near(x: number, half: number, { row, most = FARTHEST, cost }: Place = {}): number {
    return cheapest(x, most, (at) => (this.isFree(at, half, row) ? (cost?.(at) ?? 0) : Number.POSITIVE_INFINITY));
  }

  /** The same, and it is his for this frame. */
  place(x: number, half: number, how?: Place): number {
    const at = this.near(x, half, how);
    this.take(at, half, how?.row);
    return at;
  }
}
