// The twelve villages as they are built: colours, houses, street surface, things along the street, districts. They join the
// streets' common tables.
import type { SettlementId } from '../../../data/ids';
import type { DistrictKind, DistrictType } from '../street/tables';
import type { CityStreet, PlaceDistrict, StreetStyle, Surfacing } from '../street/types';

/** One more is painted than the game travels to. */
type Village = SettlementId | 'hakone_yumoto';

/** The villages that the game travels to. */
export const VILLAGES: readonly string[] = [
  'ohara',
  'kurama',
  'miyama',
  'uji',
  'ine',
  'enoshima',
  'shirakawa',
  'odawara',
  'miyajima_town',
  'asuka',
  'kawagoe',
];

/** All that are painted as villages: one more than the game knows. */
export const VIL: ReadonlySet<string> = new Set([...VILLAGES, 'hakone_yumoto']);

const RED = '#e8402a';

/** A mountain village, from which the others differ. */
export const VBASE: StreetStyle = {
  walls: ['#e8dcc0', '#d8c8a4'],
  wood: ['#5a4030', '#4a3426'],
  roofs: ['#4a4a54', '#3e3e48'],
  roofK: ['kawara'],
  tin: ['#5a7ab0', '#a8562c'],
  low: ['home', 'lattice', 'shop'],
  up: ['shoji', 'mushiko'],
  maxF: 2,
  pave: '#b8a888',
  road: '#a8987a',
  curb: '#8a7a5e',
  lant: '#f4ecd8',
  sta: 'wood',
  far: 'kansai',
  lamp: 'lantern',
  crowd: 0.6,
};

export const vs = (own: Partial<StreetStyle>, base: StreetStyle = VBASE): StreetStyle => ({
  ...base,
  ...own,
  vil: true,
});

export const STYLES: Readonly<Record<Village, StreetStyle>> = {
  ohara: vs({ walls: ['#e8dcc0', '#d8c8a4', '#cdbb98', '#5a4030'], pave: '#b4a484', road: '#a0906e', crowd: 0.55 }),
  kurama: vs({
    walls: ['#4a3426', '#5a4030', '#e6dcc4'],
    wood: ['#3a2a20', '#4a3426'],
    roofs: ['#3a3a44', '#34343c'],
    pave: '#8a867c',
    road: '#74706a',
    curb: '#5e5a52',
    lant: RED,
    lamp: 'redlant',
    crowd: 0.7,
  }),
  miyama: vs({ walls: ['#e8dcc0', '#d8ccb0', '#c8b894'], pave: '#a8a08a', road: '#968e76', crowd: 0.4 }),
  uji: vs({
    walls: ['#e6dcc4', '#d8ccb0', '#3b2f2a', '#4a3a30'],
    wood: ['#4a3426', '#3a2a20'],
    roofs: ['#46464e', '#3e3e48'],
    low: ['shop', 'lattice', 'shop'],
    up: ['mushiko', 'koshi'],
    pave: '#a8a294',
    road: '#8e887e',
    curb: '#76726a',
    crowd: 1,
  }),
  ine: vs({
    walls: ['#8a6a4a', '#6a5040', '#a88a68', '#7a5e44'],
    wood: ['#4a3a2e', '#3a2e24'],
    roofs: ['#4a5a6a', '#3e4a5a', '#5a5e6a'],
    roofK: ['kawara', 'gable'],
    low: ['shed', 'home', 'home'],
    up: ['shoji', 'sash'],
    pave: '#a8a49a',
    road: '#8e8c88',
    curb: '#7a786e',
    far: 'harbor',
    lamp: 'pole',
    crowd: 0.45,
  }),
  enoshima: vs({
    walls: ['#e8dcc0', '#f0e6d0', '#d8e0d0', '#c8d8d0'],
    wood: ['#5a4030', '#6a5040'],
    roofs: ['#4a5a5a', '#3e4a5a'],
    roofK: ['kawara', 'tin', 'kawara'],
    tin: ['#3e7a6a', '#4a6a8a'],
    low: ['shop', 'shop', 'home'],
    up: ['shoji', 'sash'],
    pave: '#d4c8ac',
    road: '#a8a090',
    curb: '#8a8478',
    lant: RED,
    far: 'shonan',
    lamp: 'post',
    crowd: 1.4,
    wires: true,
  }),
  shirakawa: vs({
    walls: ['#5a4030', '#4a3426', '#6a4a34'],
    pave: '#a89c84',
    road: '#988c72',
    curb: '#7a6e58',
    far: 'hokuriku',
    crowd: 0.8,
  }),
  odawara: vs({
    walls: ['#e8dcc0', '#d8ccb0', '#f0e6d0', '#3a2e26'],
    wood: ['#4a3426', '#5a4030'],
    roofs: ['#3a4650', '#46505a'],
    low: ['shop', 'lattice', 'shop'],
    pave: '#b0a898',
    road: '#8a8680',
    curb: '#76726a',
    lant: RED,
    far: 'fuji',
    lamp: 'post',
    crowd: 1.1,
    wires: true,
  }),
  miyajima_town: vs({
    walls: ['#e8dcc0', '#f0e6d0', '#d8ccb0'],
    wood: ['#5a4030', '#6a4a34'],
    roofs: ['#5a5a62', '#4a4a54'],
    low: ['shop', 'shop', 'lattice'],
    pave: '#cfc4a8',
    road: '#b0a68c',
    curb: '#968c74',
    far: 'chugoku',
    crowd: 1.3,
  }),
  asuka: vs({
    walls: ['#e6d9b8', '#d8c8a4', '#f0e4c8'],
    pave: '#c0b090',
    road: '#aa9a78',
    far: 'kansai',
    lamp: 'post',
    crowd: 0.4,
  }),
  kawagoe: vs({
    walls: ['#2a2a30', '#34343c', '#e8e0d0', '#3a3436'],
    wood: ['#3a2a20', '#2a1e18'],
    roofs: ['#2a2a32', '#34343e'],
    low: ['shop', 'shop', 'lattice'],
    up: ['mushiko', 'shoji'],
    pave: '#9a968e',
    road: '#7e7a74',
    curb: '#66625c',
    lant: RED,
    far: 'kanto',
    crowd: 1.4,
  }),
  hakone_yumoto: vs({
    walls: ['#3a2a20', '#4a3226', '#f0ead8'],
    roofs: ['#2e2a26', '#3a3a48'],
    low: ['onsen', 'shop', 'lattice'],
    up: ['balcony', 'shoji'],
    pave: '#8a8478',
    road: '#6e6a62',
    curb: '#5e5a52',
    far: 'fuji',
    crowd: 1,
  }),
};

const street = (surf: Surfacing, tree: string, things: string): CityStreet => ({ surf, fg: things.split(' '), tree });

/** Road, tree, and what stands along the near edge. */
export const STREETS: Readonly<Record<Village, CityStreet>> = {
  ohara: street('dirt', 'momiji', 'jizo shiso planter kakashi lamp bamboo'),
  kurama: street('stone', 'cedar', 'redlant stone redlant cedar redlant'),
  miyama: street('dirt', 'cedar', 'kakashi jizo planter lamp post'),
  uji: street('stone', 'momiji', 'chatsubo lamp momiji planter chatsubo'),
  ine: street('asphalt', 'mpine', 'net buoy lamp planter buoy'),
  enoshima: street('sand', 'palm', 'nobori lamp palm planter nobori'),
  shirakawa: street('dirt', 'cedar', 'kakashi lamp jizo planter hasa'),
  odawara: street('asphalt', 'mpine', 'lamp mpine planter nobori post'),
  miyajima_town: street('stone', 'momiji', 'stone momiji lamp nobori planter'),
  asuka: street('dirt', 'cherry', 'bikes higan kakashi jizo higan'),
  kawagoe: street('asphalt', 'ginkgo', 'lamp nobori planter aframe bikes'),
  hakone_yumoto: street('stone', 'cedar', 'vent lamp cedar planter'),
};

/** A halt, the village's own block, its landmark, and in two places one more beyond. */
export const DISTRICTS: Readonly<Record<Village, readonly PlaceDistrict[]>> = {
  ohara: [
    ['vstation', 'path'],
    ['shibazuke', 'stairs'],
    ['sanzenin', '', true],
  ],
  kurama: [
    ['vstation', 'stream'],
    ['kibune', 'lanterns'],
    ['kurama', '', true],
  ],
  miyama: [
    ['vstation', 'path'],
    ['kayabuki', 'stream'],
    ['miyamariver', '', true],
  ],
  uji: [
    ['vstation', 'alley'],
    ['matcha', 'alley'],
    ['ujibashi', 'path', true],
    ['teafield', ''],
  ],
  ine: [
    ['vstation', 'alley'],
    ['fishery', 'alley'],
    ['funaya', '', true],
  ],
  enoshima: [
    ['vstation', 'alley'],
    ['seafood', 'alley'],
    ['enoshima', '', true],
  ],
  shirakawa: [
    ['vstation', 'stream'],
    ['paddies', 'path'],
    ['gassho', '', true],
  ],
  odawara: [
    ['vstation', 'gate'],
    ['kamaboko', 'gate'],
    ['odawara', '', true],
  ],
  miyajima_town: [
    ['vstation', 'lanterns'],
    ['omotesando', 'alley'],
    ['otorii', '', true],
  ],
  asuka: [
    ['vstation', 'path'],
    ['asukafields', 'path'],
    ['kofun', '', true],
  ],
  kawagoe: [
    ['vstation', 'alley'],
    ['kura', 'gate'],
    ['tokinokane', 'alley', true],
    ['dagashi', ''],
  ],
  hakone_yumoto: [
    ['vstation', 'bridge'],
    ['onsen', 'steam'],
    ['yumoto', '', true],
  ],
};

const KINDS: Partial<Record<DistrictType, string>> = {
  station: 'vstation',
  shops: 'matcha fishery seafood kamaboko omotesando kura dagashi',
  park: 'shibazuke teafield paddies odawara asukafields kofun',
  temple: 'sanzenin kurama enoshima tokinokane',
  water: 'kibune miyamariver ujibashi funaya otorii',
  homes: 'kayabuki gassho',
  onsen: 'yumoto',
};

/** The type of every district kind that only villages have. */
export const VDT: Readonly<Record<DistrictKind, DistrictType>> = Object.fromEntries(
  Object.entries(KINDS).flatMap(([type, kinds]) => kinds.split(' ').map((kind) => [kind, type as DistrictType])),
);

/** Where the village's road becomes a farm road. */
export const FARM_ROADS = ['shibazuke', 'paddies', 'asukafields', 'teafield', 'kayabuki', 'gassho', 'kofun'];
