// Which speciality each of the eight cities sells in place of the plain goods, and all specialities by name.
import type { GoodsKind, GoodsPainter } from './goods';
import { EAST } from './specialities-east';
import { WEST } from './specialities-west';

/** The painters of the cities' specialities. */
export const G5: Readonly<Record<string, GoodsPainter>> = { ...EAST, ...WEST };

/** The ids of the cities' specialities, in the order of the cities. */
export const GOODS5: readonly string[] = [
  'ningyoyaki',
  'sushi',
  'kiriko',
  'furin',
  'tenugui',
  'monja',
  'yatsuhashi',
  'matcha',
  'tsukemono',
  'sensu',
  'kiyomizu',
  'kakinoha',
  'narazuke',
  'kuzumochi',
  'sumi',
  'senbei',
  'ittobori',
  'takoyaki',
  'kushikatsu',
  'okonomiyaki',
  'knives',
  'butaman',
  'pigeon',
  'shirasu',
  'kamakurabori',
  'dango',
  'veg',
  'kurotamago',
  'yosegi',
  'manju',
  'kamaboko',
  'goldleaf',
  'kutani',
  'wagashi',
  'hojicha',
  'seafood',
  'momiji',
  'oyster',
  'shamoji',
  'lemon',
  'fude',
];

export const CITY_GOODS: Readonly<Record<string, Readonly<Record<GoodsKind, string>>>> = {
  tokyo: { food: 'ningyoyaki', fish: 'sushi', crafts: 'kiriko', tea: 'tenugui', herbs: 'monja', parts: 'furin' },
  kyoto: {
    food: 'yatsuhashi',
    fish: 'tsukemono',
    crafts: 'sensu',
    tea: 'matcha',
    herbs: 'tsukemono',
    parts: 'kiyomizu',
  },
  nara: { food: 'kakinoha', fish: 'senbei', crafts: 'sumi', tea: 'kuzumochi', herbs: 'narazuke', parts: 'ittobori' },
  osaka: {
    food: 'takoyaki',
    fish: 'kushikatsu',
    crafts: 'knives',
    tea: 'butaman',
    herbs: 'okonomiyaki',
    parts: 'knives',
  },
  kamakura: {
    food: 'pigeon',
    fish: 'shirasu',
    crafts: 'kamakurabori',
    tea: 'dango',
    herbs: 'veg',
    parts: 'kamakurabori',
  },
  hakone: { food: 'kurotamago', fish: 'kamaboko', crafts: 'yosegi', tea: 'manju', herbs: 'manju', parts: 'yosegi' },
  kanazawa: { food: 'wagashi', fish: 'seafood', crafts: 'goldleaf', tea: 'hojicha', herbs: 'wagashi', parts: 'kutani' },
  hiroshima: { food: 'momiji', fish: 'oyster', crafts: 'shamoji', tea: 'fude', herbs: 'lemon', parts: 'shamoji' },
};

/** The speciality of a city for a kind of goods, or the one named outright; none elsewhere. */
export function specialityOf(town: string, kind: string): string | null {
  if (Object.hasOwn(G5, kind)) return kind;
  const goods = Object.hasOwn(CITY_GOODS, town) ? CITY_GOODS[town] : null;
  return goods && Object.hasOwn(goods, kind) ? goods[kind as GoodsKind] : null;
}
