// What the album collects: station stamps, station lunch boxes, postcards, souvenirs, small finds, rare events, the
// merchant's cart and the autographs of famous passengers. How often each comes is configuration; the rules are the game's.
import type { CityId, FamousId, LocalTownId, SeasonId, SettlementId, TownId } from './ids';
import { VIL, VIL_IDS } from './settlements';
import { BIG, LOCAL } from './towns';

/** The towns with a picture postcard; the settlements have none. */
const POSTCARDS: (LocalTownId | CityId)[] = [...LOCAL, ...BIG];

/** The home station has a stamp too. */
export type StampId = 'dovurodi' | TownId;

const settlementIcons = Object.fromEntries(VIL_IDS.map((id) => [id, VIL[id].icon])) as Record<SettlementId, string>;
const STAMP_ICON: Record<StampId, string> = {
  dovurodi: '🚉',
  market: '🏮',
  harbor: '⚓',
  onsen: '♨️',
  kanazawa: '🏯',
  tokyo: '🗼',
  kamakura: '🪷',
  hakone: '🗻',
  kyoto: '⛩️',
  osaka: '🐙',
  nara: '🦌',
  hiroshima: '🍁',
  ...settlementIcons,
};

/** A box comes from one place: a town, any city in its season, or a far region that only the merchant knows. */
export interface LunchBox {
  id: string;
  icon: string;
  town?: TownId;
  season?: SeasonId;
  region?: string;
}

const EKIBEN: LunchBox[] = [
  { id: 'oyaki_box', town: 'market', icon: '🥟' },
  { id: 'kaisen_box', town: 'harbor', icon: '🦐' },
  { id: 'tamago_meshi', town: 'onsen', icon: '🥚' },
  { id: 'jibuni_box', town: 'kanazawa', icon: '🦆' },
  { id: 'fukagawa_meshi', town: 'tokyo', icon: '🦪' },
  { id: 'shirasu_don', town: 'kamakura', icon: '🐟' },
  { id: 'aji_oshizushi', town: 'hakone', icon: '🍣' },
  { id: 'saba_zushi', town: 'kyoto', icon: '🐠' },
  { id: 'hako_zushi', town: 'osaka', icon: '🍱' },
  { id: 'kakinoha_zushi', town: 'nara', icon: '🍃' },
  { id: 'anago_meshi', town: 'hiroshima', icon: '🍙' },
  { id: 'sakura_bento', season: 'spring', icon: '🌸' },
  { id: 'unagi_bento', season: 'summer', icon: '🍢' },
  { id: 'kuri_okowa', season: 'autumn', icon: '🌰' },
  { id: 'kani_meshi', season: 'winter', icon: '🦀' },
  { id: 'ikameshi', region: 'hokkaido', icon: '🦑' },
  { id: 'gyutan_box', region: 'tohoku', icon: '🐮' },
  { id: 'masu_zushi', region: 'toyama', icon: '🍥' },
  { id: 'kamameshi', region: 'gunma', icon: '🍲' },
  ...VIL_IDS.map((town) => ({ id: VIL[town].eki.id, town, icon: VIL[town].eki.icon })),
];

const SOUV_ICON = {
  pine_cone: '🌰',
  sea_shell: '🐚',
  ticket_stub: '🎟️',
  pressed_leaf: '🍂',
  glass_marble: '🔮',
  paper_crane: '🕊️',
  tiny_bell: '🔔',
  river_stone: '🪨',
};
type SouvenirId = keyof typeof SOUV_ICON;

const FIND_ICON = {
  feather: '🪶',
  acorn: '🌰',
  old_coin: '🪙',
  button: '🔘',
  old_key: '🗝️',
  four_leaf: '🍀',
  snail_shell: '🐌',
  lost_glove: '🧤',
};
export type SmallFindId = keyof typeof FIND_ICON;

const RARE_ICON = { merchant: '🛒', famous: '🌟', rainbow2: '🌈', stars: '🌠', gold_yokai: '✨' };
export type RareEventId = keyof typeof RARE_ICON;

/** Of the cart: a station decoration, a pack of materials, or a far region's lunch box. */
export interface Ware {
  id: string;
  kind: 'decor' | 'res' | 'ekiben';
  /** Coins. */
  c: number;
  res?: { part: number };
  icon?: string;
}

const MERCHANT: Ware[] = [
  { id: 'daruma', kind: 'decor', c: 60, icon: '🔴' },
  { id: 'maneki', kind: 'decor', c: 80, icon: '🐱' },
  { id: 'tanuki_statue', kind: 'decor', c: 90, icon: '🦝' },
  { id: 'glass_furin', kind: 'decor', c: 50, icon: '🎐' },
  { id: 'stone_lantern', kind: 'decor', c: 110, icon: '🏮' },
  { id: 'parts', kind: 'res', c: 40, res: { part: 6 }, icon: '🔩' },
  { id: 'ikameshi', kind: 'ekiben', c: 22 },
  { id: 'gyutan_box', kind: 'ekiben', c: 26 },
  { id: 'masu_zushi', kind: 'ekiben', c: 24 },
  { id: 'kamameshi', kind: 'ekiben', c: 24 },
];

/** They come in this order. */
const FAMOUS: { id: FamousId; icon: string }[] = [
  { id: 'poet', icon: '🖋️' },
  { id: 'actress', icon: '🎭' },
  { id: 'rakugo', icon: '🪭' },
  { id: 'painter', icon: '🎨' },
];

/** What he collects on his way and what is rare: postcards, stamps, lunch boxes, souvenirs, finds and events. */
export const V11 = {
  TOWNS: POSTCARDS,
  STAMPS: ['dovurodi', ...POSTCARDS, ...VIL_IDS] as StampId[],
  SEASONS: ['spring', 'summer', 'autumn', 'winter'] as SeasonId[],
  STAMP_ICON,
  EKIBEN,
  SOUV: Object.keys(SOUV_ICON) as SouvenirId[],
  SOUV_ICON,
  FINDS: Object.keys(FIND_ICON) as SmallFindId[],
  FIND_ICON,
  RARE: Object.keys(RARE_ICON) as RareEventId[],
  RARE_ICON,
  MERCHANT,
  FAMOUS,
  /** The second chapter's goal: the next halt up the branch line. */
  CH2: { halt: 'kirino' },
};
