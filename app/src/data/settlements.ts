// The eleven settlements on short branch lines: what each is like and who lives there. The towns, the line map, the trip
// times, the wares and the album take their rows from here, so a new settlement starts in this file.
import type { CityId, ResourceId, SettlementId, StallKind } from './ids';
import { keys } from './lookup';
import type { Look } from './passenger-looks';
import type { QuestKind } from './quests';

/** A person's look in five words: body, hair, outfit, colour, accessory. */
export const look = (body: Look['body'], hair: string, outfit: string, color: string, acc: string): Look => ({
  body,
  hair,
  outfit,
  color,
  acc,
});

/**
 * Each settlement lists two of these in `folk`, and `FOLK` turns the pairs into one table by id,
 * adding the settlement as `vil`. Two residents with the same id would collapse there without an
 * error: the later one replaces the earlier.
 */
interface Resident {
  /**
   * The key in `FOLK`, unique across all settlements. Its prefix is no guide to the home:
   * `kibune_sayo` lives in `kurama` and `eno_nami` in `enoshima`, so read `vil` instead of
   * splitting the id.
   */
  id: string;
  /** Who they are, for whoever writes their lines. */
  arch: string;
  /**
   * Built with `look()`, where hair, outfit, colour and accessory are plain strings: a misspelt
   * word still compiles, and only `body` is held to a narrower type.
   */
  look: Look;
}

/**
 * All fields but `sea` and `temple` are required, so a new `SettlementId` doesn't compile until
 * its row in `VIL` is complete. The tuples fix the counts at three quest kinds, three stalls and
 * two residents.
 */
interface Settlement {
  /**
   * Also decides which special materials are sold here, because `sold` in resources.ts adds each
   * settlement whose parent is on a material's list. Bamboo is sold in `kyoto`, so `uji` has it
   * too; giving `uji` another parent would change its goods as well as its place on the map.
   */
  parent: CityId;
  icon: string;
  /** Game minutes on top of the city's trip: by the short clock of the first days, and by the station's. */
  branch: number;
  /**
   * Not shorter than `branch` in the rows below: two minutes more on the branches under 20 minutes
   * (`uji` 8 and 10), the same on those of 20 and over (`ine` 24 and 24).
   */
  longBranch: number;
  /** Reputation in the city that opens it where places don't open by hours of play. */
  rep: number;
  /** The line runs along the sea. */
  sea?: boolean;
  /** A walk there gives a temple seal. */
  temple?: boolean;
  /**
   * One word for the scenery, different for each settlement, and not a `Look` like the residents'
   * field of the same name. As a plain string it isn't checked for spelling.
   */
  look: string;
  /** The kinds of quest on its board. */
  qk: [QuestKind, QuestKind, QuestKind];
  /**
   * A kind may stand twice, as `food` does in `kawagoe`, so tell stalls apart by their position.
   * Keyed by kind, two of them would merge into one.
   */
  stalls: [StallKind, StallKind, StallKind];
  /**
   * A factor for each resource, where 1 changes nothing. Only fish goes below 1, and only by the
   * sea: 0.8 in `ine` and `enoshima`, 0.9 in `miyajima_town`.
   */
  mult: Record<ResourceId, number>;
  /**
   * The id is what tells these apart: `odawara` and `asuka` share the same icon. It is a plain
   * string, so a typo here isn't caught by the compiler.
   */
  eki: { id: string; icon: string };
  /** The first is the one named when it opens. */
  folk: [Resident, Resident];
}

/**
 * Names the five factors so that a row of `VIL` fits on one line. All arguments are numbers, so
 * two in the wrong order still compile. The order is also not that of `RESOURCES`: `prices(1.6,
 * 1.2, 1.1, 1.2, 1)` for `uji` means herb 1.6, stone 1.2, wood 1.1, fish 1.2, part 1. A new
 * resource needs a parameter here and a number in every call.
 */
const prices = (herb: number, stone: number, wood: number, fish: number, part: number) => ({
  herb,
  stone,
  wood,
  fish,
  part,
});

/**
 * Rows stand in groups by parent city: five for `kyoto`, then one each for six other cities, while
 * `osaka` has none. `rep` counts in the parent city, so Kyoto's five need 4, 6, 8, 9 and 10 there,
 * one after another. The keys are the settlement ids used in the rest of the data, and the row
 * order is the natural order of `VIL_IDS`, so put a new row beside the others of its city.
 */
export const VIL: Record<SettlementId, Settlement> = {
  uji: {
    parent: 'kyoto',
    icon: '🍵',
    branch: 8,
    longBranch: 10,
    rep: 4,
    temple: true,
    look: 'tea_river',
    qk: ['help_field', 'delivery', 'collect'],
    stalls: ['tea', 'food', 'crafts'],
    mult: prices(1.6, 1.2, 1.1, 1.2, 1),
    eki: { id: 'chasoba_box', icon: '🍜' },
    folk: [
      { id: 'uji_master', arch: 'tea_master', look: look('elder', 'bald', 'kimono', '#3b5a2a', 'none') },
      { id: 'uji_mika', arch: 'guide', look: look('adult', 'long', 'casual', '#a03a6a', 'bag') },
    ],
  },
  ohara: {
    parent: 'kyoto',
    icon: '🌿',
    branch: 12,
    longBranch: 14,
    rep: 6,
    temple: true,
    look: 'satoyama',
    qk: ['help_field', 'photo', 'find'],
    stalls: ['herbs', 'food', 'tea'],
    mult: prices(1.7, 1.2, 1.3, 1.3, 1),
    eki: { id: 'shibazuke_box', icon: '🍆' },
    folk: [
      { id: 'ohara_hana', arch: 'oharame', look: look('elder', 'bun', 'kimono', '#2f3f6e', 'basket') },
      { id: 'ohara_ken', arch: 'farmer', look: look('adult', 'cap', 'work', '#6b8f3e', 'basket') },
    ],
  },
  kurama: {
    parent: 'kyoto',
    icon: '🌲',
    branch: 12,
    longBranch: 14,
    rep: 8,
    temple: true,
    look: 'mountain_shrine',
    qk: ['escort', 'find', 'photo'],
    stalls: ['food', 'tea', 'crafts'],
    mult: prices(1.5, 1.4, 1.5, 1.2, 1),
    eki: { id: 'sansho_chirimen', icon: '🍚' },
    folk: [
      { id: 'kurama_gen', arch: 'mountain_guide', look: look('elder', 'gray', 'work', '#4a5a3a', 'staff') },
      { id: 'kibune_sayo', arch: 'kawadoko_host', look: look('adult', 'bun', 'kimono', '#3a7a8a', 'fan') },
    ],
  },
  miyama: {
    parent: 'kyoto',
    icon: '🛖',
    branch: 20,
    longBranch: 20,
    rep: 9,
    look: 'thatched',
    qk: ['repair', 'help_field', 'photo'],
    stalls: ['food', 'herbs', 'crafts'],
    mult: prices(1.5, 1.3, 1.6, 1.4, 1.1),
    eki: { id: 'ayu_sushi', icon: '🐟' },
    folk: [
      { id: 'miyama_tetsu', arch: 'thatcher', look: look('adult', 'short', 'work', '#8c6a43', 'box') },
      { id: 'miyama_yoshi', arch: 'beekeeper', look: look('elder', 'bun', 'apron', '#d9a43a', 'basket') },
    ],
  },
  ine: {
    parent: 'kyoto',
    icon: '🛶',
    branch: 24,
    longBranch: 24,
    rep: 10,
    sea: true,
    look: 'funaya',
    qk: ['help_field', 'delivery', 'find'],
    stalls: ['fish', 'food', 'crafts'],
    mult: prices(1.3, 1.2, 1.4, 0.8, 1.2),
    eki: { id: 'buri_zushi', icon: '🍣' },
    folk: [
      { id: 'ine_taku', arch: 'fisher', look: look('adult', 'cap', 'work', '#2f5e7e', 'rod') },
      { id: 'ine_fumi', arch: 'funaya_inn', look: look('adult', 'bun', 'apron', '#7a3a3a', 'towel') },
    ],
  },
  enoshima: {
    parent: 'kamakura',
    icon: '🏝️',
    branch: 8,
    longBranch: 10,
    rep: 4,
    sea: true,
    temple: true,
    look: 'island',
    qk: ['photo', 'find', 'escort'],
    stalls: ['fish', 'food', 'crafts'],
    mult: prices(1.2, 1.3, 1.2, 0.8, 1.1),
    eki: { id: 'sazae_box', icon: '🐚' },
    folk: [
      { id: 'eno_nami', arch: 'shirasu_seller', look: look('adult', 'short', 'apron', '#e0a040', 'box') },
      { id: 'eno_keeper', arch: 'lighthouse', look: look('elder', 'gray', 'coat', '#3a4a6a', 'cane') },
    ],
  },
  shirakawa: {
    parent: 'kanazawa',
    icon: '🏔️',
    branch: 22,
    longBranch: 22,
    rep: 5,
    look: 'gassho',
    qk: ['repair', 'collect', 'help_field'],
    stalls: ['food', 'crafts', 'herbs'],
    mult: prices(1.4, 1.3, 1.6, 1.3, 1.1),
    eki: { id: 'hoba_miso', icon: '🍂' },
    folk: [
      { id: 'shira_jiro', arch: 'gassho_master', look: look('elder', 'gray', 'hanten', '#5a3a2a', 'towel') },
      { id: 'shira_aki', arch: 'minshuku', look: look('adult', 'ponytail', 'apron', '#8a3a3a', 'basket') },
    ],
  },
  kawagoe: {
    parent: 'tokyo',
    icon: '🔔',
    branch: 8,
    longBranch: 10,
    rep: 4,
    temple: true,
    look: 'kura_street',
    qk: ['delivery', 'collect', 'photo'],
    stalls: ['food', 'crafts', 'food'],
    mult: prices(1.3, 1.1, 1.3, 1.2, 1),
    eki: { id: 'imo_box', icon: '🍠' },
    folk: [
      { id: 'kawa_tome', arch: 'dagashi', look: look('elder', 'bun', 'apron', '#a05a8a', 'box') },
      { id: 'kawa_shin', arch: 'imo_vendor', look: look('adult', 'cap', 'work', '#7a3a8a', 'none') },
    ],
  },
  odawara: {
    parent: 'hakone',
    icon: '🏯',
    branch: 6,
    longBranch: 8,
    rep: 4,
    sea: true,
    look: 'castle',
    qk: ['delivery', 'collect', 'escort'],
    stalls: ['fish', 'food', 'crafts'],
    mult: prices(1.3, 1.3, 1.1, 1, 1),
    eki: { id: 'koume_onigiri', icon: '🍙' },
    folk: [
      { id: 'oda_kama', arch: 'kamaboko', look: look('adult', 'cap', 'apron', '#c8c0b0', 'box') },
      { id: 'oda_guide', arch: 'castle_guide', look: look('elder', 'short', 'suit', '#2a3a5a', 'fan') },
    ],
  },
  miyajima_town: {
    parent: 'hiroshima',
    icon: '⛩️',
    branch: 10,
    longBranch: 12,
    rep: 5,
    sea: true,
    temple: true,
    look: 'island_shrine',
    qk: ['photo', 'find', 'help_field'],
    stalls: ['food', 'crafts', 'fish'],
    mult: prices(1.3, 1.3, 1.5, 0.9, 1.2),
    eki: { id: 'kaki_meshi', icon: '🦪' },
    folk: [
      { id: 'miya_sho', arch: 'shamoji_carver', look: look('adult', 'short', 'work', '#b07a4a', 'brush') },
      { id: 'miya_rin', arch: 'manju_baker', look: look('adult', 'bun', 'apron', '#c84a3a', 'box') },
    ],
  },
  asuka: {
    parent: 'nara',
    icon: '🐢',
    branch: 12,
    longBranch: 14,
    rep: 5,
    temple: true,
    look: 'tumuli_fields',
    qk: ['help_field', 'find', 'photo'],
    stalls: ['food', 'herbs', 'crafts'],
    mult: prices(1.6, 1.6, 1.3, 1.3, 1.1),
    eki: { id: 'kodaimai_box', icon: '🍙' },
    folk: [
      { id: 'asuka_dai', arch: 'amateur_archaeologist', look: look('adult', 'short', 'casual', '#5a7a3a', 'camera') },
      { id: 'asuka_tane', arch: 'terrace_farmer', look: look('elder', 'cap', 'work', '#8a5a2a', 'basket') },
    ],
  },
};

/**
 * Worked out once, when the module loads. resources.ts already filters this list while it is
 * loading itself, so nothing imported here for its values may lead back to resources.ts: in such a
 * circle the list could be read before it exists. The type-only imports above don't count, since
 * they are gone at run time.
 */
export const VIL_IDS = keys(VIL);

/** Every resident by id, with the settlement they live in. */
export const FOLK: Record<string, Resident & { vil: SettlementId }> = Object.fromEntries(
  VIL_IDS.flatMap((vil) => VIL[vil].folk.map((person) => [person.id, { vil, ...person }])),
);
