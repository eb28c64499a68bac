// The chunks of land in view, and the next ones before they come into it: those are painted ahead, a little in each frame.
import { CW, chunkSlices, type LandChunk, MIRRORED, SEGM, SEGN } from '../../../art/land';
import { onNewGame } from '../../../core/new-game';
import { ahead } from '../../layers/ahead';
import { outOfTime } from '../../layers/arriving';
import type { Light } from '../../light/hour-light';
import { W } from '../../surface';
import { frame } from '../../traces';
import { type Band, landSeg, onTrip, routeSeg, townOfTrip } from './segments';
import { sightOf } from './sights';

interface Wish {
  band: Band;
  region: string;
  season: string;
  k: number;
  h: number;
  /** The horizon's row in a chunk of hills. */
  hz: number;
  /** For a picture that belongs to no trip. */
  still: boolean;
}

const KEPT = 76;
const hills = (band: Band) => band === 'mid' || band === 'mid2';

const chunks = ahead<Wish, LandChunk>(KEPT, ({ band, region, season, k, h, hz, still }) => {
  const kind = still ? routeSeg : landSeg;
  return chunkSlices({
    layer: band === 'mid2' ? 'mid' : band,
    region,
    season,
    k,
    w: CW,
    h,
    hz,
    segW: hills(band) ? SEGM : SEGN,
    seg: (s) => kind(band, region, s),
    sight: still ? undefined : (n) => sightOf(townOfTrip(), season, n),
  });
});
onNewGame(() => chunks.clear());

/** Another trip has land of its own: what was remembered of the last one and what was painted from it go together. */
export function landOfTrip(key: string, scenery: string | null, town: string): void {
  if (onTrip(key, scenery, town)) chunks.clear();
}

/** A band as it lies in the picture: its chunks with their left edges, in the way out's columns. */
export interface Lie {
  band: Band;
  y: number;
  h: number;
  chunks: LandChunk[];
  xs: number[];
  /** It goes by so slowly that a new weather's picture of it fades in; else its light turns. */
  fades: boolean;
  /** In which it was laid last. */
  light?: Light;
}
export const lie = (band: Band, fades = false): Lie => ({ band, y: 0, h: 0, chunks: [], xs: [], fades });

/** Living things and lights reach this far beyond their chunk. */
const REACH = 48;

export function hide(band: Lie): void {
  band.chunks.length = band.xs.length = 0;
}

const solid = new WeakMap<LandChunk, number>();

/** The row from which on land or water fills a whole chunk. */
function solidFrom(chunk: LandChunk): number {
  let row = solid.get(chunk);
  if (row !== undefined) return row;
  const { c, wm, w, h } = chunk;
  const filled = (i: number) => c.px[i] >>> 24 === 255 || (!!wm && wm.px[i] >>> 24 >= MIRRORED);
  row = h;
  for (let i = w * h - 1; i >= 0 && filled(i); i--) if (i % w === 0) row--;
  solid.set(chunk, row);
  return row;
}

/** The picture's row from which on a band hides everything behind it. */
export function hidesFrom({ chunks: list, xs, y }: Lie): number {
  let row = 0;
  for (let i = 0; i < list.length; i++) if (xs[i] < W && xs[i] + CW > 0) row = Math.max(row, solidFrom(list[i]));
  return y + row;
}

const keyOf = ({ still, band, region, season, h, hz, k }: Wish) =>
  `${still ? 'still|' : ''}${band}|${region}|${season}|${h}|${hz}|${k}`;

/** Has the chunks painted that a band will show in a picture `w` columns wide. */
export function expectBand(
  band: Band,
  region: string,
  season: string,
  h: number,
  offset: number,
  w: number,
  hz = 0,
): void {
  for (let k = Math.floor((offset - REACH) / CW); CW * k - offset < w; k++) {
    const wish: Wish = { band, region, season, k, h, hz, still: false };
    chunks.soon(keyOf(wish), wish);
  }
}

/** Lays a band out anew: scrolled by `offset`, `h` rows from the row `y` on. */
export function landVis(into: Lie, region: string, season: string, h: number, offset: number, y: number, hz = 0): void {
  const { band } = into;
  const still = frame.stateless > 0;
  const past = Math.round(offset);
  hide(into);
  into.y = y;
  into.h = h;
  for (let k = Math.floor((past - REACH) / CW); CW * k - past < W + CW && !outOfTime(); k++) {
    const x = CW * k - past;
    const wish: Wish = { band, region, season, k, h, hz, still };
    const key = keyOf(wish);
    const shown = x < W && x + CW > 0;
    const chunk = shown ? chunks.now(key, wish) : chunks.soon(key, wish);
    if (!chunk || x >= W + REACH) continue;
    into.chunks.push(chunk);
    into.xs.push(x);
  }
}
