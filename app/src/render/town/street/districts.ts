// Who builds which district, in towns, cities and villages.
import { cityBlocks } from '../blocks/table';
import * as shrines from '../shrines';
import { BLOCKS, LANDMARKS } from '../villages/districts';
import * as cities from './city-sights';
import { overLights } from './kit';
import * as quarters from './quarters';
import * as scenery from './scenery';
import { stationSquare } from './station-square';
import * as towns from './town-sights';
import type { DistrictBuilder } from './types';

/** By the district's kind; a kind without a builder is built by `shops`. */
export const DB: Readonly<Record<string, DistrictBuilder | undefined>> & { shops: DistrictBuilder } = {
  station: stationSquare,
  shops: quarters.shops,
  homes: quarters.homes,
  machiya: quarters.machiya,
  chaya: quarters.chaya,
  onsen: quarters.inns,
  fishmarket: quarters.fishmarket,
  hill: quarters.hill,
  neon: overLights(quarters.neonQuarter),
  arcade: quarters.arcade,
  river: scenery.river,
  beach: scenery.beach,
  pagoda: scenery.pagodaPrecinct,
  castle: overLights(scenery.castlePrecinct),
  forest: scenery.forest,
  samurai: scenery.samurai,
  torii: shrines.torii,
  temple: shrines.yasaka,
  promenade: shrines.promenade,
  ...cityBlocks,
  konbini: overLights(cityBlocks.konbini),
  metro: overLights(cityBlocks.metro),
  ...BLOCKS,
};

/** By the place's id: the district in which its landmark stands. */
export const LMB: Readonly<Record<string, DistrictBuilder | undefined>> = {
  market: towns.market,
  harbor: towns.harbor,
  onsen: towns.onsen,
  kanazawa: cities.kanazawa,
  tokyo: overLights(cities.tokyo),
  kamakura: cities.kamakura,
  hakone: cities.hakone,
  osaka: cities.osaka,
  nara: cities.nara,
  kyoto: shrines.torii,
  hiroshima: shrines.hiroshima,
  ...LANDMARKS,
};
