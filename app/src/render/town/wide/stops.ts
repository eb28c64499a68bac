// Where people stop in a wide street one sees them: no post, sign or cart along its near edge stands before a face, no banner waves there, and no
// two stand in one another.

import { Ground } from '../../shared/figures/ground';
import { DEP, yZ, zS } from '../../shared/metrics';
import type { Figure } from './people';
import type { StreetPicture } from './picture';
import { STLW, STLX } from './stalls';
import { TWN } from './town';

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
  { fg, kit, dy }: Pick<StreetPicture, 'fg' | 'kit' | 'dy'>,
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
  for (const { shape, x: left, y } of kit.amid) {
    const beyond = row >= y + dy && row < y + dy + shape.height;
    if (beyond) hidden.fill(1, Math.max(0, left - HALF_A_FIND), left + shape.width + HALF_A_FIND);
  }
  return stopAt({ x, wy: row }, hidden, middle, half);
}

/** Nobody goes farther for a free place, and so many columns for one where he hides nobody's legs either: one behind another they are a heap. */
const FARTHEST = 60;
const FOR_AIR = 40;
/** As far those who chat go to stand before no stall. */
const FOR_STALLS = 30;

/** Who stands in the street in this frame. */
export const onStreet = new Ground();
/** Half the room of somebody on that row. */
const halfAt = (wy: number) => 11 * zS(yZ(wy));
export const keepsPlace = (x: number, wy: number): void => onStreet.take(x, halfAt(wy), wy);

function beforeStall(x: number, half: number): boolean {
  for (let i = 0; i < STLX.length; i++) if (x + half > STLX[i] && x - half < STLX[i] + STLW[i]) return true;
  return false;
}

/** Where somebody stops who would stop at his own column: at the nearest free one, `half` columns clear of `middle`. Two who chat are wider. */
export function stopAt(
  { x, wy }: Pick<Figure, 'x' | 'wy'>,
  hidden: Uint8Array,
  middle: number,
  half: number,
  wider = 0,
): number {
  const his = halfAt(wy) + wider;
  const side = Math.ceil(wider);
  // Where the street begins people only come and go.
  const begins = TWN.T?.x0 ?? 0;
  const cost = (at: number) => {
    if (at - side < begins || hidden[at - side] || hidden[at + side] || Math.abs(at - middle) < half)
      return Number.POSITIVE_INFINITY;
    return (onStreet.isFree(at, his) ? 0 : FOR_AIR) + (wider && beforeStall(at, his) ? FOR_STALLS : 0);
  };
  return onStreet.place(Math.round(x), his, { row: wy, most: FARTHEST, cost });
}
