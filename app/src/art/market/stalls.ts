// A town's market stall as one picture: the booth of its place, who sells there, and what.
import { wrap } from '../../core/wrap';
import { get, hash } from '../kit';
import { P, R } from '../pixels';
import type { Ctx, Surface } from '../surface';
import { roofGiant, ST5, STF } from './city-booths';
import { G5, specialityOf } from './city-goods';
import { GOODS, type GoodsKind, isGoods, SIGN } from './goods';
import {
  backWall,
  counter,
  darker,
  lighter,
  plainVendor,
  posts,
  STALL_H,
  STALL_W,
  signBoard,
  stallShade,
  stripeRoof,
  tiles,
  vendor,
  woodenCounter,
} from './stall-parts';
import { VSTALL } from './village-booths';

/**
 * A kind that `isGoods` rejects is drawn with the food wares, while its sign gets a fixed red from
 * `signOf`. In a city such a kind may still find a speciality first.
 */
const goodsOf = (kind: string): GoodsKind => (isGoods(kind) ? kind : 'food');
const signOf = (kind: string): string => (isGoods(kind) ? SIGN[kind] : '#e8402a');

/**
 * HAIR and CLOTHES are read with the same number from 0 to 3, so both need four entries.
 */
const HAIR = ['#2a2230', '#5a3a2a', '#c8c8d2', '#1c1c26'];
const CLOTHES = ['#3a62b0', '#c8463a', '#4e9a3a', '#8a4ab0'];
const CITY_CLOTHES: Readonly<Record<string, string | undefined>> = {
  osaka: '#e8402a',
  kyoto: '#3a4a7a',
  kanazawa: '#3a4a7a',
};
const BANDS: Readonly<Record<string, string | undefined>> = { osaka: '#e8402a', hakone: '#f4f4f0' };

function keeper(x: Ctx, kind: string, town: string, index: number): void {
  // Depends on the lengths of the two names alone, so the same stall gets the same keeper each
  // time. Food in harbor and in hakone both hash 4 × 3.3 + 6 = 19.2 and so share a hair colour.
  const v = Math.floor(hash(kind.length * 3.3 + town.length) * 4);
  const clothes = CITY_CLOTHES[town] ?? CLOTHES[v];
  // Index 0 is the plain vendor, who always wears `clothes`. The others come from the table, where
  // just indices 3 and 6 take them.
  if (index) vendor(x, index, clothes);
  else plainVendor(x, HAIR[v], clothes, BANDS[town] ?? '#ffffff');
}

function harborRoof(x: Ctx): void {
  R(x, 0, 3, STALL_W, 6, '#3a6ab8');
  R(x, 0, 3, STALL_W, 1, '#6a9ae0');
  // Three columns of fringe, then two of gap, on the row below the awning.
  for (let c = 0; c < STALL_W; c++) if (c % 5 < 3) P(x, c, 9, '#2a4e98');
  for (let r = 0; r < 3; r++) {
    // Two slanting pole tips above the awning, going inward as they rise: from column 1 to 3 on
    // the left and from 38 to 36 on the right.
    P(x, 1 + r, 2 - r, '#c8b890');
    P(x, STALL_W - 2 - r, 2 - r, '#c8b890');
  }
}

function onsenRoof(x: Ctx): void {
  tiles(x, 6, 2, '#7a5034', '#5a3a26', '#3a2418');
  // The cord starts on row 9, directly under the eave that `tiles` drew on row 8.
  R(x, 33, 9, 1, 2, '#2a2226');
  R(x, 32, 11, 4, 5, '#e8402a');
  P(x, 33, 13, '#ffc070');
}

function marketRoof(x: Ctx): void {
  stripeRoof(x, '#d8343e', '#f4f0e6', 4);
  for (let i = 0; i < 3; i++) {
    R(x, 7 + 10 * i, 9, 6, 6, '#2a3a6a');
    R(x, 7 + 10 * i, 14, 6, 1, '#1e2a52');
  }
}

/** The booth of the three old market towns. */
const stallBase = (kind: GoodsKind, town: string, index: number) =>
  get(`stall|${kind}|${town}|${index}`, STALL_W, STALL_H, (x) => {
    // Painted from back to front: wall, keeper, posts, goods, counter, roof, sign. The counter
    // hides the keeper's lowest row, and the sign must lie over the roof.
    backWall(x, town === 'harbor' ? '#4a5a6a' : '#6a4a32', '#3a2a1e');
    keeper(x, kind, town, index);
    posts(x);
    GOODS[kind](x);
    woodenCounter(x);
    // The market roof also serves as the fallback, since `stall` sends each town here that is
    // neither a village nor a city.
    if (town === 'harbor') harborRoof(x);
    else if (town === 'onsen') onsenRoof(x);
    else marketRoof(x);
    signBoard(x, SIGN[kind]);
  });

function cityCounter(x: Ctx, town: string): void {
  const lacquer = town === 'kanazawa';
  const [front, top] = lacquer ? ['#8e2c2c', '#b04a3a'] : ['#8a5a34', '#b07a4a'];
  // Lacquer gets a slat in every second column, plain wood in every fifth. Edge and slat shades
  // are derived, so a new front or top colour brings its own.
  counter(x, front, top, lighter(top, 0.25), darker(front, 0.35), lacquer ? 2 : 5);
}

/** The stall of one of the eight cities, by day. */
const stall5 = (kind: string, town: string, index: number) =>
  get(`stall5|${kind}|${town}|${index}`, STALL_W, STALL_H, (x) => {
    // Throws for a town without an entry; `stall` checks for one before calling.
    const { wall, roof } = ST5[town];
    const speciality = specialityOf(town, kind);
    backWall(x, wall, darker(wall, 0.3));
    keeper(x, kind, town, index);
    posts(x);
    // A local speciality takes precedence over the general goods of that kind.
    (speciality ? G5[speciality] : GOODS[goodsOf(kind)])(x);
    cityCounter(x, town);
    roof(x);
    // In Osaka the figure on the roof takes the place of the sign board.
    if (town === 'osaka') roofGiant(x, speciality === 'takoyaki');
    else signBoard(x, town === 'kanazawa' ? '#d4af37' : signOf(kind));
    STF[town]?.(x);
  });

function stallVil(x: Ctx, kind: GoodsKind, town: string, index: number): void {
  const { wall, cloth, roof, build } = VSTALL[town];
  backWall(x, wall, darker(wall, 0.3));
  const plank = darker(wall, 0.18);
  // Planks at columns 5, 11, 17, 23, 29 and 35 start on row 13 to keep the wall's top edge whole,
  // and come before the vendor, who stands in front of them.
  for (let c = 5; c < 37; c += 6) R(x, c, 13, 1, 19, plank);
  // Villages use the table for index 0 too, unlike `keeper`.
  vendor(x, index, cloth);
  posts(x);
  R(x, 2, 6, 1, 36, '#a8744a');
  GOODS[kind](x);
  woodenCounter(x);
  roof(x);
  // After counter and roof, so that local wares can stand before the counter's front and hang
  // below the eave.
  build(x);
  signBoard(x, SIGN[kind]);
}

/** The stall of a kind of goods, 40 × 44, its feet on row 42; `index` is its place in the street. */
export function stall(kind?: string | null, town = '', index = 0): Surface {
  // Null, undefined and an empty string all become food.
  const goods = String(kind || 'food');
  // `| 0` drops fractions and turns NaN into 0, so 2.9 counts as 2. Wrapping then limits a kind
  // and town to seven pictures.
  const i = wrap(index | 0, 7);
  // An own-key test, so a name such as `toString` isn't taken for a village.
  const village = Object.hasOwn(VSTALL, town);
  return get(`stall16${village ? 'v' : ''}|${goods}|${town}|${i}`, STALL_W, STALL_H, (x) => {
    // Village stalls are painted straight into this picture. The others are copied from a cached
    // picture of their own, which stays unshaded because `stallShade` works on the copy.
    if (village) stallVil(x, goodsOf(goods), town, i);
    else x.drawImage(Object.hasOwn(ST5, town) ? stall5(goods, town, i) : stallBase(goodsOf(goods), town, i), 0, 0);
    stallShade(x);
  });
}
