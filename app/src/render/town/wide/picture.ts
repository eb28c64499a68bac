// The streets that are kept: each with its kit and the part of it that the strip shows, ready to be lit and laid onto the frame. The
// next town's is painted during the ride. While the strip's edge is dragged the old street stands in for the new one.
import { Surface } from '../../../art/surface';
import { onNewGame } from '../../../core/new-game';
import type { View } from '../../../core/records/view';
import { nowMs } from '../../frame-steps';
import { ahead } from '../../layers/ahead';
import { dotsOf } from '../../layers/dots';
import { spansOf } from '../../layers/spans';
import { type CachedLayer, stack } from '../../light/still-layers';
import { WIDE } from '../../shared/metrics';
import { ownLayout } from '../../shared/trains/layout';
import { shadeFeet } from '../street/foot-shade';
import { finish } from '../street/painting';
import { firstRow, townDepth, townRoom } from '../street/rows';
import { lightStalls, lightStreet, type StreetLight } from '../street/street-light';
import type { StreetKit } from '../street/types';
import { paintStreet, type StreetWish, streetKey } from './build';
import { hasStreet, platformLength } from './layout';
import { leaveStalls } from './stalls';
import { TWN } from './town';
import { parkTaxi } from './vehicles';

/** A street as a strip of some size shows it. */
export interface StreetPicture {
  key: string;
  kit: StreetKit;
  light: StreetLight;
  /** The row of the picture on which the kit's row 0 lies, and the row of the houses' feet. */
  dy: number;
  base: number;
  back: CachedLayer;
  front: CachedLayer;
  fg: CachedLayer;
  /** What shines under the people, and over the things before them. */
  em: Surface;
  gem: Surface;
  /** How much lamplight falls on people in each column. */
  lamps: Float32Array;
  /** The stalls whose lamps light the ground. */
  stalls: string;
}

/** A canvas of the kit as a picture of `w` × `h`; where that is wider, the street begins again after its end. */
function cut(from: Surface, w: number, h: number, dy: number, again: number): Surface {
  const picture = new Surface(w, h);
  const rows = Math.min(from.height, h - Math.max(0, dy));
  const top = Math.max(0, -dy);
  for (let y = 0; y < rows && top + y < from.height; y++) {
    const row = (top + y) * from.width;
    const to = (Math.max(0, dy) + y) * w;
    picture.px.set(from.px.subarray(row, row + Math.min(w, from.width)), to);
    for (let x = from.width; x < w; x += from.width - again) {
      picture.px.set(from.px.subarray(row + again, row + Math.min(from.width, again + w - x)), to + x);
    }
  }
  picture.touch();
  return picture;
}

/** The columns of the kit in a picture of `w`; where that is wider, the street begins again after its end. */
function columnsIn(from: Float32Array, w: number, again: number): Float32Array {
  return Float32Array.from(
    { length: w },
    (_, x) => from[x < from.length ? x : again + ((x - again) % (from.length - again))],
  );
}

function* fitted(
  kit: StreetKit,
  light: StreetLight,
  key: string,
  w: number,
  h: number,
): Generator<void, StreetPicture> {
  const base = h - kit.D;
  const dy = base - 200;
  const piece = (from: Surface) => cut(from, w, h, dy, kit.x0);
  const layer = (from: Surface): CachedLayer => ({ c: piece(from), t: null, tk: '' });
  const [back, front, fg] = [layer(kit.back), layer(kit.front), layer(kit.fg)];
  yield;
  const [em, gem] = [piece(kit.em), piece(kit.gemC)];
  front.street = { ground: piece(light.ground), burning: 0 };
  stack(back, front, fg);
  for (const { c, above } of [back, front, fg]) {
    yield;
    spansOf({ c, above });
  }
  yield;
  dotsOf(em);
  dotsOf(gem);
  const lamps = columnsIn(light.columns, w, kit.x0);
  return { key, kit, light, dy, base, back, front, fg, em, gem, lamps, stalls: '' };
}

/** What a stall's lamp lights of the street before it; `down` is counted from the houses' feet. */
const BEFORE_STALL = { w: 40, h: 15, down: 10 };

/** Lets the lamps of stalls at these columns light the street before them too. */
export function lightStreetStalls(street: StreetPicture, xs: readonly number[], widths: readonly number[]): void {
  const stalls = xs.join();
  if (street.stalls === stalls) return;
  const { light, kit, front, base, dy } = street;
  const { width, height } = front.c;
  const ground = cut(light.ground, width, height, dy, kit.x0);
  const columns = columnsIn(light.columns, width, kit.x0);
  const middles = xs.map((x, i) => x + (widths[i] >> 1));
  lightStalls({ ground, columns }, front.c, middles, { ...BEFORE_STALL, y: base + BEFORE_STALL.down });
  front.street = { ground, burning: 0 };
  front.tk = '';
  Object.assign(street, { stalls, lamps: columns });
}

/** All that stands in for a street while none of its own size is ready. */
function refit({ kit, light }: StreetPicture, key: string, w: number, h: number): StreetPicture {
  return finish(fitted(kit, light, key, w, h));
}

interface PictureWish extends StreetWish {
  /** Rows of the strip. */
  h: number;
}
const keyOf = (wish: PictureWish) => `${streetKey(wish)}|${wish.h}`;

function* paintPicture(wish: PictureWish): Generator<void, StreetPicture> {
  const kit = yield* paintStreet(wish);
  parkTaxi(kit);
  const light = yield* lightStreet(kit);
  yield;
  // By lamplight the ground there is bright.
  shadeFeet(kit);
  return yield* fitted(kit, light, keyOf(wish), wish.ww, wish.h);
}

/** A street with its lit copies takes some ten megabytes. */
const KEPT = 2;
const streets = ahead(KEPT, paintPicture);

export function wishFor(view: View, id: string, w: number, h: number): PictureWish {
  const D = townDepth(h);
  const pl = platformLength(ownLayout(view.trainState).len);
  return {
    id: hasStreet(id) ? id : 'market',
    season: view.season,
    ww: w,
    pl,
    D,
    room: townRoom(h),
    vis: firstRow(h, D),
    h,
  };
}

/** Called in every frame of a ride: by the arrival the street is there. */
export function townAhead(view: View, width: number): void {
  const { ride } = view;
  if (!ride || ride.to === 'station') return;
  const wish = wishFor(view, ride.to, width, WIDE.ih);
  streets.soon(keyOf(wish), wish);
}

let shown: StreetPicture | null = null;
export const shownStreet = (): StreetPicture | null => shown;
/** What was asked for last, and since when. */
const wanted = { key: '', since: 0 };
/** Milliseconds after which a dragged edge has come to rest. */
const REST = 250;
/** The part of the houses' rows that a street in another's place must leave them: a tall window's is too deep for a low strip. */
const HOUSES = 0.75;

/** The street to be shown now. */
export function streetPicture(wish: PictureWish): StreetPicture {
  const key = keyOf(wish);
  if (shown?.key === key) return shown;
  const now = nowMs();
  if (wanted.key !== key) Object.assign(wanted, { key, since: now });
  const { ww: w, h } = wish;
  const standsIn = shown?.kit.id === wish.id && h - shown.kit.D >= HOUSES * (h - wish.D) ? shown : null;
  if (!standsIn) {
    shown = streets.now(key, wish);
    return shown;
  }
  const ready = now - wanted.since > REST ? streets.soon(key, wish) : undefined;
  if (ready) shown = ready;
  else if (standsIn.front.c.width !== w || standsIn.front.c.height !== h) shown = refit(standsIn, '', w, h);
  return shown!;
}

/** He is home again: the streets behind him take no more room. */
export function leaveStreets(): void {
  shown = null;
  TWN.T = null;
  leaveStalls();
  streets.clear();
}
onNewGame(leaveStreets);
