// Decorations for the train's cars. Where they are sold and for how much is in shop.ts.
import type { CityId, DecorId, Rarity, SouvenirDecorId, TasteId } from './ids';
import { own } from './lookup';

interface Decor {
  /** Share added to the passengers' comfort. */
  comfort: number;
  taste: TasteId;
}

export const DECOR: Record<DecorId, Decor> = {
  plant: { comfort: 0.04, taste: 'kind' },
  lantern: { comfort: 0.05, taste: 'brave' },
  noren: { comfort: 0.03, taste: 'calm' },
  furin: { comfort: 0.04, taste: 'calm' },
  poster: { comfort: 0.02, taste: 'brave' },
  bonsai: { comfort: 0.06, taste: 'calm' },
  daruma: { comfort: 0.03, taste: 'brave' },
  teapot: { comfort: 0.05, taste: 'kind' },
  cushion: { comfort: 0.05, taste: 'kind' },
  shelf_books: { comfort: 0.04, taste: 'calm' },
  maneki: { comfort: 0.04, taste: 'strict' },
  koi_flag: { comfort: 0.03, taste: 'brave' },
  kutani_vase: { comfort: 0.06, taste: 'calm' },
  tokyo_neon: { comfort: 0.05, taste: 'brave' },
  daibutsu_mini: { comfort: 0.06, taste: 'calm' },
  fuji_print: { comfort: 0.07, taste: 'calm' },
  torii_mini: { comfort: 0.06, taste: 'brave' },
  takoyaki_lantern: { comfort: 0.06, taste: 'kind' },
  deer_plush: { comfort: 0.08, taste: 'kind' },
  shamoji: { comfort: 0.08, taste: 'kind' },
};

/** Each city's souvenir, sold only there. */
export const SOUVENIR_DECOR: Record<CityId, SouvenirDecorId> = {
  kanazawa: 'kutani_vase',
  tokyo: 'tokyo_neon',
  kamakura: 'daibutsu_mini',
  hakone: 'fuji_print',
  kyoto: 'torii_mini',
  osaka: 'takoyaki_lantern',
  nara: 'deer_plush',
  hiroshima: 'shamoji',
};

/** The decorations that are not common. */
export const DECOR_RARITY: Partial<Record<DecorId, Rarity>> = {
  bonsai: 'gold',
  maneki: 'gold',
  kutani_vase: 'rare',
  tokyo_neon: 'rare',
  daibutsu_mini: 'rare',
  fuji_print: 'rare',
  torii_mini: 'rare',
  takoyaki_lantern: 'rare',
  deer_plush: 'gold',
  shamoji: 'gold',
};

/** The album's frame. The price once decided; callers still pass it. */
export const decorRarity = (_price: number, id: string): Rarity => own(DECOR_RARITY, id) ?? 'common';
