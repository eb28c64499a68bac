// Rice fields close by: each is one calm surface that the sun reaches from the left, with the shade of its far bank on it, and the plants in
// their rows.
import { hash } from '../../kit';
import { drift, floor, wrap } from '../brush';
import type { Crop, Spot } from '../paddies';
import { waterPix } from '../stretch';

/** A surface in four tones: in the sun by its left bank, plain, in the shade of the far bank, and the gaps between the plants. */
type Tones = readonly [lit: string, plain: string, shade: string, gap: string];

/** Lines of plants lie farther apart toward the viewer. */
const planted = ({ X, yy, i }: Spot): boolean => yy % (i < 2 ? 2 : 3) === 1 && wrap(X + 2 * yy, i < 3 ? 3 : 4) === 0;

function surface(at: Spot, [lit, plain, shade, gap]: Tones): string {
  if (at.yy === 0) return shade;
  if (planted(at)) return gap;
  // The light ends softly, each line a little farther in.
  return at.in < 3 + at.i + 0.8 * at.yy || drift(at.X, 2 * at.y, 1.7) > 0.7 ? lit : plain;
}

const GREENS: readonly Tones[] = [
  ['#74b84a', '#5fa43c', '#478a32', '#529638'],
  ['#88c656', '#72b446', '#559a38', '#64a640'],
  ['#9cd064', '#84c050', '#64a440', '#76b248'],
];
const LOTUS: Tones = ['#5c9c58', '#468846', '#336e3e', '#3c7c42'];

const RIPE: readonly Tones[] = [
  ['#f2d476', '#e2bc52', '#b8923a', '#d0a844'],
  ['#f6dc84', '#e8c85e', '#be9a42', '#d6b24e'],
];
const CUT: Tones = ['#cdae7a', '#bc9a68', '#967a50', '#a68454'];
const LATE: Tones = ['#d0c868', '#bcb454', '#908c40', '#aaa64a'];

/** Wet earth that waits for its plants. */
const MUD: Tones = ['#a08c74', '#907c66', '#6e6252', '#826e5a'];

const YOUNG = ['#6cac4c', '#7ab856', '#8ac462'];

export const NEAR_CROPS: Readonly<Record<string, Crop>> & Record<'water' | 'young' | 'green' | 'gold' | 'snow', Crop> =
  {
    water(L, at) {
      const { X, y, yy, hv } = at;
      if (hv >= 0.84) return surface(at, MUD);
      // The far bank stands on its head in the first line.
      if (yy === 0) return '#6c9c78';
      if (hv >= 0.5 && planted(at)) return hv < 0.7 ? '#74b04e' : '#86be5c';
      waterPix(L, X, y, hv < 0.25 ? '#8ab4cc' : hv < 0.5 ? '#7ca6c0' : '#86aec4');
    },
    young(L, at) {
      const { X, y, yy, i, hv } = at;
      if (yy === 0) return '#5c8e60';
      // In tufts, with the sky between their rows.
      const tuft = wrap(X + 2 * i, 4);
      if (yy % 3 && tuft < (yy % 3 === 2 ? 2 : 1)) return YOUNG[hv < 0.4 ? 0 : hv < 0.75 ? 1 : 2];
      waterPix(L, X, y, hv < 0.5 ? '#7aa6ba' : '#88b2c4');
    },
    green: (_L, at) => surface(at, at.hv > 0.93 ? LOTUS : GREENS[at.hv < 0.3 ? 0 : at.hv < 0.62 ? 1 : 2]),
    gold: (_L, at) => surface(at, at.hv < 0.56 ? RIPE[at.hv < 0.28 ? 0 : 1] : at.hv < 0.84 ? CUT : LATE),
    // Drifts with their blue shade, and stubble in a few patches only.
    snow(_L, { X, y, yy, i, hv }) {
      const deep = drift(X, 2 * y, 5.1);
      if (deep < 0.3 && hv < 0.5 && yy % 3 === 1 && wrap(X + 2 * i, 4) === 0 && hash(floor(X / 2)) < 0.7)
        return '#a2a8ae';
      if (yy === 0) return '#d2deec';
      return deep < 0.34 ? '#c9d8ea' : deep < 0.46 ? '#dbe6f2' : '#eff5fb';
    },
  };
