// The small things in the robot's pack: what each is worth, and where each kind of source draws them from.
// An id that stands twice in a list comes twice as often. Chances, room in the pack and the stall's prices are elsewhere.
import type { TownId } from './ids';
import { table } from './table';

interface PackItem {
  icon: string;
  /** Base price in coins. */
  p: number;
  /** Local produce: carries its home town, and sells the dearer the further from it. */
  meib?: true;
}

const ITEMS = table<PackItem>()({
  rice: { icon: '🍚', p: 14, meib: true },
  sake: { icon: '🍶', p: 22, meib: true },
  himono: { icon: '🐟', p: 16, meib: true },
  tea_leaf: { icon: '🍵', p: 15, meib: true },
  kokeshi: { icon: '🪆', p: 26, meib: true },
  pottery: { icon: '🏺', p: 28, meib: true },
  washi: { icon: '📜', p: 18, meib: true },
  miso: { icon: '🫙', p: 12, meib: true },
  nori: { icon: '🌿', p: 13, meib: true },
  umbrella: { icon: '☂️', p: 12 },
  book: { icon: '📕', p: 10 },
  fan: { icon: '🪭', p: 14 },
  furoshiki: { icon: '🧣', p: 12 },
  top: { icon: '🪀', p: 9 },
  cards: { icon: '✉️', p: 8 },
  straw_hat: { icon: '👒', p: 13 },
  pickles: { icon: '🥒', p: 10 },
  veg_basket: { icon: '🥬', p: 12 },
  birdhouse: { icon: '🐦', p: 24 },
  lantern_s: { icon: '🏮', p: 30 },
  stool: { icon: '🪑', p: 34 },
  chime: { icon: '🎐', p: 20 },
  manju: { icon: '🍡', p: 9 },
  tea_gift: { icon: '🍵', p: 16 },
  daruma_s: { icon: '🎎', p: 18 },
  shell: { icon: '🐚', p: 7 },
  stone_p: { icon: '🪨', p: 6 },
  old_coin: { icon: '🪙', p: 20 },
  glass_float: { icon: '🔮', p: 25 },
  bottle: { icon: '🍾', p: 5 },
});
export type PackItemId = keyof typeof ITEMS;

/** What passengers pay in kind, by the ride's town; `_` for a place without a row. */
const KIND: Record<TownId | '_', PackItemId[]> = {
  _: ['rice', 'sake', 'miso'],
  market: ['rice', 'miso', 'sake'],
  harbor: ['himono', 'nori', 'himono'],
  onsen: ['sake', 'washi', 'miso'],
  kanazawa: ['pottery', 'tea_leaf', 'sake'],
  tokyo: ['washi', 'kokeshi', 'sake'],
  kamakura: ['himono', 'nori', 'pottery'],
  hakone: ['kokeshi', 'himono', 'sake'],
  kyoto: ['tea_leaf', 'pottery', 'washi'],
  osaka: ['sake', 'miso', 'kokeshi'],
  nara: ['sake', 'washi', 'rice'],
  hiroshima: ['himono', 'sake', 'nori'],
  uji: ['tea_leaf', 'tea_leaf', 'pottery'],
  ohara: ['rice', 'miso', 'washi'],
  kurama: ['washi', 'miso'],
  miyama: ['rice', 'washi', 'miso'],
  ine: ['himono', 'sake', 'nori'],
  enoshima: ['himono', 'nori'],
  shirakawa: ['rice', 'sake', 'washi'],
  kawagoe: ['rice', 'kokeshi', 'miso'],
  odawara: ['himono', 'kokeshi'],
  miyajima_town: ['himono', 'nori', 'kokeshi'],
  asuka: ['rice', 'sake'],
};

export type PackSource = 'left_by_traveler' | 'fare_in_kind' | 'garden' | 'craft' | 'gift' | 'found';

/** The robot's pack: its things, and where they come from. */
export const V14 = {
  ITEMS,
  KIND,
  LEFT: ['umbrella', 'umbrella', 'book', 'fan', 'furoshiki', 'top', 'cards', 'straw_hat'] as PackItemId[],
  GARDEN: ['pickles', 'veg_basket'] as PackItemId[],
  CRAFT: ['birdhouse', 'lantern_s', 'stool', 'chime'] as PackItemId[],
  GIFT: ['manju', 'tea_gift', 'daruma_s'] as PackItemId[],
  FOUND: ['shell', 'stone_p', 'stone_p', 'old_coin', 'glass_float', 'bottle'] as PackItemId[],
  SRC: ['left_by_traveler', 'fare_in_kind', 'garden', 'craft', 'gift', 'found'] as PackSource[],
  SRC_ICON: {
    left_by_traveler: '🧳',
    fare_in_kind: '🤝',
    garden: '🥬',
    craft: '🔨',
    gift: '🎁',
    found: '✨',
    bought: '🛍️',
  } as Record<PackSource | 'bought', string>,
};
