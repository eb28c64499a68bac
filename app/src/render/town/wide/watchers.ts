// Where the yokai who watch a town by night stand in the strip: along the whole street, at its near edge, each where nothing stands.
import { W } from '../../surface';
import type { StreetPicture } from './picture';

/** Shares of the street. */
const SHARES = [0.2, 0.5, 0.8];
const FARTHEST = 110;
/** Half of one with a little air, and from the feet to the top. */
const HALF = 12;
const TALL = 24;

const known = { key: '', columns: [] as number[] };

export function watchersAt({ key, fg, kit }: StreetPicture, feet: number): readonly number[] {
  if (known.key === key) return known.columns;
  known.key = key;
  known.columns = [];
  const { px, width } = fg.c;
  const taken = new Uint8Array(width);
  for (let x = 0; x < width; x++) {
    for (let y = Math.max(0, feet - TALL); y <= feet && !taken[x]; y++) taken[x] = px[y * width + x] >>> 31;
  }
  for (const { x0, x1 } of kit.dyn21) taken.fill(1, Math.max(0, Math.round(x0)), Math.max(0, Math.round(x1)));
  const isFree = (x: number) => x > kit.x0 + HALF && x < W - HALF && !taken.subarray(x - HALF, x + HALF).includes(1);
  for (const share of SHARES) {
    const likes = Math.round(kit.x0 + share * (W - kit.x0));
    for (let step = 0; step <= 2 * FARTHEST; step++) {
      const x = likes + (step % 2 ? -1 : 1) * Math.ceil(step / 2);
      if (!isFree(x)) continue;
      known.columns.push(x);
      break;
    }
  }
  return known.columns;
}
