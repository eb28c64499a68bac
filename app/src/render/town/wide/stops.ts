// Where people stop in a wide street one sees them: no post, sign or cart along its near edge stands before a face, no banner waves there, and no
// two stand in one another.
import { DEP, yZ, zS } from '../../shared/metrics';
import type { Figure } from './people';
import type { StreetPicture } from './picture';

/** Rows of a face over the feet. */
const [CHIN, HAIR] = [13, 24];
/** So many covered pixels of a column catch the eye. */
const COVERED = 3;
const HALF_A_HEAD = 6;
/** The width of a banner's cloth. */
const CLOTH = 6;

const faces = { key: '', hidden: new Uint8Array(0) };

/** For each column whether a face there is hidden. */
export function hiddenFaces({ key, fg, kit }: Pick<StreetPicture, 'key' | 'fg' | 'kit'>): Uint8Array {
  if (faces.key === key) return faces.hidden;
  const { px, width } = fg.c;
  const hidden = new Uint8Array(width);
  const hide = (from: number, to: number) =>
    hidden.fill(1, Math.max(0, Math.round(from) - HALF_A_HEAD), Math.max(0, Math.round(to) + HALF_A_HEAD));
  const feet = Math.round((DEP.near + DEP.far) / 2);
  for (let x = 0; x < width; x++) {
    let n = 0;
    for (let y = Math.max(0, feet - HAIR); y < feet - CHIN; y++) if (px[y * width + x] >>> 24 > 127) n++;
    if (n >= COVERED) hide(x, x + 1);
  }
  for (const [x] of kit.flags) hide(x, x + CLOTH);
  for (const { x0, x1 } of kit.dyn21) hide(x0, x1);
  Object.assign(faces, { key, hidden });
  return hidden;
}

/** Half of something small that lies on the ground, and its height. */
const [HALF_A_FIND, LOW] = [8, 10];

/** The column for it nearest to x, `half` columns clear of `middle`: nobody stands there, and nothing before it. */
export function freeGround(
  { fg }: Pick<StreetPicture, 'fg'>,
  x: number,
  row: number,
  middle: number,
  half: number,
): number {
  const { px, width } = fg.c;
  const hidden = new Uint8Array(width);
  for (let at = 0; at < width; at++) {
    for (let y = row - LOW; y <= row; y++) {
      if (px[y * width + at] >>> 24 > 127) hidden.fill(1, Math.max(0, at - HALF_A_FIND), at + HALF_A_FIND);
    }
  }
  return stopAt({ x, wy: row }, hidden, middle, half);
}

/** Two who stand keep so many columns apart, unless one is so many rows before the other that he only covers the legs. */
const APART = 20;
const BEFORE = 10;
/** Nobody goes farther for a free place. */
const FARTHEST = 44;

/** Those of this frame who have their places already. */
const stops: { x: number; wy: number }[] = [];
let taken = 0;
export const nobodyStopsYet = (): void => {
  taken = 0;
};

function isFree(x: number, wy: number): boolean {
  const apart = APART * zS(yZ(wy));
  for (let i = 0; i < taken; i++) {
    if (Math.abs(stops[i].x - x) < apart && Math.abs(stops[i].wy - wy) < BEFORE) return false;
  }
  return true;
}

/** Somebody stands there already. */
export function keepsPlace(x: number, wy: number): void {
  stops[taken] ??= { x: 0, wy: 0 };
  stops[taken].x = x;
  stops[taken++].wy = wy;
}

/** Where somebody stops who would stop at his own column: at the nearest free one, `half` columns clear of `middle`. */
export function stopAt({ x, wy }: Pick<Figure, 'x' | 'wy'>, hidden: Uint8Array, middle: number, half: number): number {
  const X = Math.round(x);
  let at = X;
  for (let step = 0; step <= 2 * FARTHEST; step++) {
    const there = X + (step % 2 ? -1 : 1) * Math.ceil(step / 2);
    if (hidden[there] || Math.abs(there - middle) < half || !isFree(there, wy)) continue;
    at = there;
    break;
  }
  keepsPlace(at, wy);
  return at;
}
