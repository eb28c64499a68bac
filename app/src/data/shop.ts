// Everything the robot can save for: what it costs, who sells it, what it needs. Rows stand in the order of the shop lists.
// Train tiers take their price from train-tiers.ts, liveries from liveries.ts.
import { SOUVENIR_DECOR } from './decor';
import type {
  CarKind,
  CityId,
  DecorId,
  HomeUpgradeId,
  LiveryId,
  ModuleId,
  OldRepairId,
  ShopId,
  TasteId,
  TownId,
  TrainPaintId,
  WeatherSeasonId,
} from './ids';
import { LIVERY } from './liveries';
import { keys } from './lookup';
import { BIG } from './towns';
import { TIERS } from './train-tiers';

/**
 * Tells which optional field of a `ShopRow` names the thing bought: `mod` for 'mod', `rep` for
 * 'station', `key` for 'train', and for the others the field of the same name. Only 'look' has
 * none; the scarf is known by its shop id alone.
 */
export type ShopKind = 'mod' | 'station' | 'train' | 'paint' | 'car' | 'look' | 'decor' | 'tier' | 'home' | 'livery';

/**
 * One flat shape for all kinds, so the compiler doesn't tie `kind` to its field: a 'car' row
 * without `car` would still pass. A row doesn't hold its own shop id either; that is only the key
 * in `SHOP`.
 */
export interface ShopRow {
  kind: ShopKind;
  /**
   * In coins. A tier asks for `parts` on top of it.
   */
  price: number;
  /** Who sells it; nobody when it is built at home. */
  towns: TownId[];
  /** The side of the robot's character that likes it; decor has its own. */
  taste?: TasteId;
  mod?: ModuleId;
  /**
   * An old station repair, not reputation, which is what `rep` means in settlements.ts.
   */
  rep?: OldRepairId;
  key?: 'lamps' | 'flowers';
  paint?: TrainPaintId;
  /**
   * Not unique among the rows: `car_lounge` and `car_lounge2` both say 'lounge', and only `n`
   * tells them apart.
   */
  car?: CarKind;
  /** Cars of that kind after buying, when more than one. */
  n?: number;
  decor?: DecorId;
  home?: HomeUpgradeId;
  livery?: LiveryId;
  /**
   * Only liveries set it. On one without a season the key is still there, holding undefined, so
   * test the value and not whether the key exists.
   */
  season?: WeatherSeasonId;
  /** Train tier it needs; for a tier, the tier itself. */
  tier?: number;
  /**
   * Only tier rows fill it, from train-tiers.ts.
   */
  parts?: number;
  /** Robot level it needs. */
  lvl?: number;
  /** On a full train it takes the place of a car that is there twice. */
  refit?: true;
  /** No longer sold; kept so that old saves still find it. */
  retired?: true;
  /**
   * Set on home upgrades, liveries and the refit cars; the other rows have none, so a reader must
   * cope without it.
   */
  icon?: string;
}

/**
 * `satisfies` checks the ids and fields of each row but doesn't ask for all shop ids, since the
 * other groups below add theirs. The decor rows leave out `taste` on purpose of the type: decor
 * carries its own.
 */
const base = {
  mod_broom: { kind: 'mod', mod: 'broom', price: 20, towns: ['market'], taste: 'kind', retired: true },
  mod_lantern: { kind: 'mod', mod: 'lantern', price: 45, towns: ['market', 'onsen'], taste: 'brave', retired: true },
  mod_wheels: { kind: 'mod', mod: 'wheels', price: 40, towns: ['harbor', 'market'], taste: 'strict', retired: true },
  mod_springs: { kind: 'mod', mod: 'springs', price: 70, towns: ['harbor'], taste: 'brave', retired: true },
  st_lantern: { kind: 'station', rep: 'lantern', price: 25, towns: ['market'], taste: 'calm', retired: true },
  st_bench: { kind: 'station', rep: 'bench', price: 40, towns: ['market', 'harbor'], taste: 'kind', retired: true },
  st_roof: { kind: 'station', rep: 'roof', price: 60, towns: ['harbor'], taste: 'calm', retired: true },
  lamps: { kind: 'train', key: 'lamps', price: 50, towns: ['market', 'onsen'], taste: 'brave' },
  flowers: { kind: 'train', key: 'flowers', price: 30, towns: ['onsen', 'market'], taste: 'kind' },
  paint_red: { kind: 'paint', paint: 'red', price: 35, towns: ['market'], taste: 'brave' },
  paint_blue: { kind: 'paint', paint: 'blue', price: 35, towns: ['harbor'], taste: 'calm' },
  paint_cream: { kind: 'paint', paint: 'cream', price: 35, towns: ['onsen'], taste: 'kind' },
  car_cargo: { kind: 'car', car: 'cargo', price: 120, towns: ['harbor'], taste: 'strict', refit: true },
  car_lounge: { kind: 'car', car: 'lounge', price: 160, towns: ['onsen'], taste: 'kind' },
  scarf: { kind: 'look', price: 15, towns: ['onsen', 'market'], taste: 'kind' },
  d_plant: { kind: 'decor', decor: 'plant', price: 15, towns: ['market'] },
  d_lantern: { kind: 'decor', decor: 'lantern', price: 25, towns: ['onsen', 'market'] },
  d_noren: { kind: 'decor', decor: 'noren', price: 20, towns: ['market'] },
  d_furin: { kind: 'decor', decor: 'furin', price: 18, towns: ['onsen'] },
  d_poster: { kind: 'decor', decor: 'poster', price: 12, towns: ['harbor', 'market'] },
  d_bonsai: { kind: 'decor', decor: 'bonsai', price: 40, towns: ['onsen'], lvl: 8 },
  d_daruma: { kind: 'decor', decor: 'daruma', price: 22, towns: ['market'] },
  d_teapot: { kind: 'decor', decor: 'teapot', price: 20, towns: ['onsen'] },
  d_cushion: { kind: 'decor', decor: 'cushion', price: 14, towns: ['market', 'harbor'] },
  d_shelf_books: { kind: 'decor', decor: 'shelf_books', price: 26, towns: ['market'] },
  d_maneki: { kind: 'decor', decor: 'maneki', price: 35, towns: ['harbor'], lvl: 10 },
  d_koi_flag: { kind: 'decor', decor: 'koi_flag', price: 24, towns: ['harbor'] },
} satisfies Partial<Record<ShopId, ShopRow>>;

/**
 * By city, not by decor id, so a new `CityId` must get a price here before this compiles.
 */
const SOUVENIR_PRICE: Record<CityId, number> = {
  kanazawa: 45,
  tokyo: 50,
  kamakura: 60,
  hakone: 60,
  kyoto: 75,
  osaka: 70,
  nara: 90,
  hiroshima: 95,
};
/**
 * One row for each city in `BIG`, sold only in that city. The return type makes the compiler check
 * each id and row; without it the pair would be inferred as a loose array and `Object.fromEntries`
 * would accept anything.
 */
const souvenirs = BIG.map((city): [ShopId, ShopRow] => {
  const decor = SOUVENIR_DECOR[city];
  // Shares the `d_` prefix with the decor in `base` and is spread after it, so a souvenir with the
  // same decor id as a row there would replace that row.
  return [`d_${decor}`, { kind: 'decor', decor, price: SOUVENIR_PRICE[city], towns: [city] }];
});

/**
 * `n` is the total after buying, so `car_passenger3` brings the train to three passenger cars, not
 * three more. No row sells a first passenger car.
 */
const cars = {
  car_dining: { kind: 'car', car: 'dining', price: 260, towns: ['tokyo', 'osaka'], taste: 'kind', tier: 2 },
  car_observation: { kind: 'car', car: 'observation', price: 420, towns: ['hakone', 'kyoto'], taste: 'calm', tier: 3 },
  car_passenger2: {
    kind: 'car',
    car: 'passenger',
    n: 2,
    price: 520,
    towns: ['tokyo', 'kanazawa'],
    taste: 'kind',
    tier: 2,
  },
  car_lounge2: { kind: 'car', car: 'lounge', n: 2, price: 780, towns: ['onsen', 'hakone'], taste: 'calm', tier: 3 },
  car_passenger3: {
    kind: 'car',
    car: 'passenger',
    n: 3,
    price: 1100,
    towns: ['tokyo', 'osaka'],
    taste: 'kind',
    tier: 4,
  },
  car_dining2: { kind: 'car', car: 'dining', n: 2, price: 1400, towns: ['osaka', 'kyoto'], taste: 'kind', tier: 4 },
} satisfies Partial<Record<ShopId, ShopRow>>;

/**
 * Starts at 1, so tier 0 is not for sale. `as const` keeps the numbers literal, which lets
 * `tier${tier}` count as a known shop id.
 */
const tiers = ([1, 2, 3, 4] as const).map((tier): [ShopId, ShopRow] => {
  // The `!` promises that train-tiers.ts has all four tiers. If one were missing, this line would
  // throw while the module loads, so add a tier there before adding it to the list.
  const { coins, parts } = TIERS[tier]!;
  return [`tier${tier}`, { kind: 'tier', tier, price: coins, parts, towns: [], taste: 'brave' }];
});

/** Upgrades of the old home station, in the order they were bought. The station's buildings took their place. */
export const HOME: { id: HomeUpgradeId; price: number; icon: string }[] = [
  { id: 'home_sakura', price: 800, icon: '🌸' },
  { id: 'home_lanterns', price: 900, icon: '🏮' },
  { id: 'home_cat', price: 1000, icon: '🐈' },
  { id: 'home_ekiben', price: 1200, icon: '🍱' },
  { id: 'home_temizuya', price: 1400, icon: '⛲' },
  { id: 'home_moss', price: 1600, icon: '🌿' },
  { id: 'home_wisteria', price: 2000, icon: '💜' },
  { id: 'home_sign', price: 2500, icon: '🪧' },
];
/**
 * The id serves as both the shop key and `home`. All of these rows are retired, but a save that
 * names one still finds its price and icon.
 */
const homeUpgrades = HOME.map(({ id, price, icon }): [ShopId, ShopRow] => [
  id,
  { kind: 'home', home: id, price, towns: [], taste: 'kind', icon, retired: true },
]);

const liveries = keys(LIVERY).map((livery): [ShopId, ShopRow] => {
  const { price, icon, season, town } = LIVERY[livery];
  // A livery with a town of its own is sold only there, any other in every city of `BIG`, copied
  // so that rows don't share one array. A season also sets the taste: 'kind' with one, 'brave'
  // without.
  return [
    `liv_${livery}`,
    {
      kind: 'livery',
      livery,
      price,
      towns: town ? [town] : [...BIG],
      season,
      tier: 1,
      taste: season ? 'kind' : 'brave',
      icon,
    },
  ];
});

/**
 * Sold in settlements as well as cities: `car_tea` in `uji` and `shirakawa` besides `kyoto`. They
 * need tier 3 or 4, unlike `car_cargo` in `base`, which is a refit too but names no tier.
 */
const refitCars = {
  car_library: {
    kind: 'car',
    car: 'library',
    refit: true,
    price: 900,
    towns: ['kawagoe', 'nara', 'kyoto'],
    taste: 'calm',
    tier: 3,
    icon: '📚',
  },
  car_tea: {
    kind: 'car',
    car: 'tea_car',
    refit: true,
    price: 1100,
    towns: ['uji', 'kyoto', 'shirakawa'],
    taste: 'kind',
    tier: 3,
    icon: '🍵',
  },
  car_sleeper: {
    kind: 'car',
    car: 'sleeper',
    refit: true,
    price: 1600,
    towns: ['hiroshima', 'osaka', 'odawara'],
    taste: 'brave',
    tier: 4,
    icon: '🛏️',
  },
  car_garden: {
    kind: 'car',
    car: 'garden_car',
    refit: true,
    price: 1300,
    towns: ['ohara', 'miyama', 'kamakura'],
    taste: 'kind',
    tier: 4,
    icon: '🪴',
  },
} satisfies Partial<Record<ShopId, ShopRow>>;

/**
 * The order of the spreads is the order of the shop lists. If an id came twice, the later row
 * would win but keep the earlier place. The cast is needed because `Object.fromEntries` forgets
 * which ids it holds, and it also silences the compiler: a `ShopId` without a row would read as
 * undefined although the type promises one.
 */
export const SHOP = {
  ...base,
  ...Object.fromEntries(souvenirs),
  ...cars,
  ...Object.fromEntries([...tiers, ...homeUpgrades, ...liveries]),
  ...refitCars,
} as Record<ShopId, ShopRow>;

/** Wanted before all other cars once the train's tier allows them. */
export const PREMIUM_CARS: ShopId[] = ['car_observation', 'car_dining'];
