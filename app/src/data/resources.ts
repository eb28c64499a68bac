// What the robot gathers, carries and builds with.
import type {
  BuildMaterialId,
  CounterId,
  MaterialId,
  ResourceId,
  SpecialMaterialId,
  TownId,
  WardMaterialId,
} from './ids';
import { VIL, VIL_IDS } from './settlements';

/** The order in which rewards are applied and listed, and goods offered for sale. */
export const RESOURCES: ResourceId[] = ['part', 'wood', 'herb', 'stone', 'fish'];

export const RES_ICON: Record<CounterId, string> = {
  part: '🔩',
  wood: '🪵',
  herb: '🌿',
  stone: '🪨',
  fish: '🐟',
  coin: '🪙',
  trust: '💜',
  rep: '⭐',
  firefly: '✨',
  bamboo: '🎋',
  washi: '📜',
  tile: '🧱',
  cedar: '🌲',
  ofuda: '🧧',
  lantern_stone: '🗿',
  bronze: '🔔',
};

/** Gathered in the fields per game hour, before weather, parts, mood and tips. */
export const GATHER: Partial<Record<ResourceId, number>> = { herb: 2.2, stone: 0.6, wood: 0.8, part: 0.25 };

/** Building materials in display order. */
export const MATS: MaterialId[] = [
  'wood',
  'stone',
  'part',
  'herb',
  'bamboo',
  'washi',
  'tile',
  'cedar',
  'ofuda',
  'lantern_stone',
  'bronze',
];

interface SpecialMaterial {
  price: number;
  towns: TownId[];
}

/** A settlement sells what its city sells. */
const sold = (price: number, ...towns: TownId[]): SpecialMaterial => ({
  price,
  towns: [...towns, ...VIL_IDS.filter((id) => towns.includes(VIL[id].parent))],
});

const buildMaterials: Record<BuildMaterialId, SpecialMaterial> = {
  bamboo: sold(7, 'onsen', 'kamakura', 'kyoto'),
  washi: sold(9, 'kanazawa', 'tokyo', 'kyoto', 'market'),
  tile: sold(11, 'kyoto', 'nara', 'osaka', 'tokyo'),
  cedar: sold(10, 'hakone', 'hiroshima', 'kanazawa', 'onsen'),
};

const wardMaterials: Record<WardMaterialId, SpecialMaterial> = {
  ofuda: sold(10, 'kyoto', 'nara', 'kamakura'),
  lantern_stone: sold(12, 'kanazawa', 'hiroshima'),
  bronze: sold(14, 'tokyo', 'osaka'),
};

/** Materials that are only bought, never gathered or sold. */
export const SPECIAL: Record<SpecialMaterialId, SpecialMaterial> = { ...buildMaterials, ...wardMaterials };
