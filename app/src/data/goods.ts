// Speciality goods: bought in their city, sold in any other town.
import type { CityId, GoodId } from './ids';

/**
 * The three flags are typed `true` instead of boolean, so a row either carries a flag or leaves
 * the key out, and a plain truthiness test reads it correctly.
 */
export interface Good {
  /**
   * Takes only the eight cities, so a local town or a settlement cannot be the origin of a good.
   */
  city: CityId;
  kind: 'food' | 'craft';
  price: number;
  /** A wind chime: hung in the car instead of being carried. */
  chime?: true;
  /** A puzzle box: opened on the way. */
  puzzle?: true;
  /** An Osaka dish that counts for eating till one drops. */
  kuidaore?: true;
}

/**
 * The Record type keeps this table and `GoodId` in step: an id without a row and a row without an
 * id both fail to compile. Food costs 4 to 9 and crafts 6 to 24. The eating flag sits on the four
 * Osaka foods and not on `sakai_knife`, which comes from the same city but is a craft, so test the
 * flag and not the city.
 */
export const GOODS: Record<GoodId, Good> = {
  kinpaku: { city: 'kanazawa', kind: 'craft', price: 14 },
  wagashi: { city: 'kanazawa', kind: 'food', price: 6 },
  hojicha: { city: 'kanazawa', kind: 'food', price: 5 },
  kaga_yuzen: { city: 'kanazawa', kind: 'craft', price: 16 },
  ningyoyaki: { city: 'tokyo', kind: 'food', price: 5 },
  tenugui: { city: 'tokyo', kind: 'craft', price: 6 },
  edo_kiriko: { city: 'tokyo', kind: 'craft', price: 18 },
  edo_furin: { city: 'tokyo', kind: 'craft', price: 10, chime: true },
  hato_cookie: { city: 'kamakura', kind: 'food', price: 5 },
  shirasu: { city: 'kamakura', kind: 'food', price: 7 },
  kamakurabori: { city: 'kamakura', kind: 'craft', price: 16 },
  dango: { city: 'kamakura', kind: 'food', price: 4 },
  kuro_tamago: { city: 'hakone', kind: 'food', price: 4 },
  yosegi: { city: 'hakone', kind: 'craft', price: 17, puzzle: true },
  onsen_manju: { city: 'hakone', kind: 'food', price: 5 },
  kamaboko: { city: 'hakone', kind: 'food', price: 6 },
  yatsuhashi: { city: 'kyoto', kind: 'food', price: 5 },
  matcha: { city: 'kyoto', kind: 'food', price: 8 },
  tsukemono: { city: 'kyoto', kind: 'food', price: 6 },
  kyosensu: { city: 'kyoto', kind: 'craft', price: 15 },
  takoyaki: { city: 'osaka', kind: 'food', price: 4, kuidaore: true },
  kushikatsu: { city: 'osaka', kind: 'food', price: 5, kuidaore: true },
  okonomiyaki: { city: 'osaka', kind: 'food', price: 5, kuidaore: true },
  butaman: { city: 'osaka', kind: 'food', price: 5, kuidaore: true },
  sakai_knife: { city: 'osaka', kind: 'craft', price: 24 },
  kakinoha: { city: 'nara', kind: 'food', price: 6 },
  narazuke: { city: 'nara', kind: 'food', price: 6 },
  kuzumochi: { city: 'nara', kind: 'food', price: 5 },
  narafude: { city: 'nara', kind: 'craft', price: 16 },
  momiji_manju: { city: 'hiroshima', kind: 'food', price: 5 },
  oysters: { city: 'hiroshima', kind: 'food', price: 9 },
  kumano_fude: { city: 'hiroshima', kind: 'craft', price: 18 },
  setoda_lemon: { city: 'hiroshima', kind: 'food', price: 4 },
};
