// Nara: the great hall, the grass hill in its three tiers, and deer between stone lanterns.

import { P, R } from '../../../../art/pixels';
import type { SeasonId, SeasonPalette } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { trunkTree } from '../../../scenery/trees';
import { bigHall, pagoda, roofBand, waterRect } from '../../landmarks';
import { forestPal, hillSlices, type Slices, streetStone, toro, townhouse } from '../../pieces';
import { floodlit } from '../../street/floodlight';
import type { TallKit } from '../kit';
import { type CityBuilder, either, everywhere, H, speckles, W } from './brush';
import { nara as country, naraGrass, naraRidge, wakakusa } from './country';

function merchants(kit: TallKit): void {
  const timber = { wood: '#2e2a26', roof: '#4a4a54', saru: true };
  townhouse(kit, kit.fx, 112, 172, 34, { ...timber, noren: '#5e7d4a', lat: 2 });
  townhouse(kit, kit.fx, 146, 168, 34, { ...timber, noren: '#b23a2a', lat: 3, lantern: '#f4ecd8' });
}

function* street(kit: TallKit, season: SeasonId, { tree, snow }: SeasonPalette): Slices {
  const { bx, fx } = kit;
  const grass = naraGrass(season);
  yield* country(bx, season, 0, W);
  yield;
  floodlit(kit.back, kit.behind.em, () => bigHall(bx, 72, 174, 96));
  waterRect(bx, 156, 178, 22, 3, '#5a8aa0');
  floodlit(kit.back, kit.behind.em, () => pagoda(bx, 158, 176, 70, '#3a2a22', '#4a4a54'));
  R(fx, 0, 178, W, 22, grass[1]);
  speckles(fx, 60, [0, W, 2.9], [178, 22, 1.3], (i) => grass[i % 3]);
  trunkTree(fx, 14, 196, 10, 12, tree, 3, !!snow);
  trunkTree(fx, 92, 198, 8, 10, tree, 5, !!snow);
  toro(kit, fx, 40, 200, 16);
  toro(kit, fx, 66, 200, 16);
  merchants(kit);
  streetStone(fx, 200, '#d4c4a0', '#c4b490', season === 'winter', 8);
  speckles(fx, 30, [0, W, 6.1], [202, 6, 2.2], grass[0]);
  kit.deer = 5;
}

/** The octagonal lantern of bronze. */
function bronzeLantern({ fx, emx, lights }: TallKit): void {
  R(fx, 86, 246, 9, 4, '#5a5a52');
  R(fx, 89, 226, 3, 20, '#6a6a5a');
  R(fx, 84, 216, 13, 10, '#5b6a5a');
  R(fx, 86, 218, 9, 6, '#2a2a24');
  R(emx, 86, 218, 9, 6, '#ffd890');
  lights.push([90, 221, 8, '#ffc870']);
  roofBand(fx, 90.5, 211, 5, 5, 17, '#4a5a4a');
  P(fx, 90, 209, '#c8a050');
}

function sand(x: Ctx): void {
  R(x, 0, 236, W, H - 236, '#d8ccb0');
  speckles(x, 140, [0, W, 5.3], [238, 82, 1.9], either('#c8bca0', '#e4dac2'));
}

/** They stand on the meadow beside the hall. */
const TREES = [-168, -131, -72, -38, 216, 249, 302, 345];

function* hall(kit: TallKit, season: SeasonId, { tree, snow }: SeasonPalette): Slices {
  const { bx, fx, from, to } = kit;
  const grass = naraGrass(season);
  R(bx, from, 174, to - from, 62, grass[1]);
  yield* hillSlices(bx, from, to, naraRidge(104), 176, forestPal(season, '#24482e'), 4);
  wakakusa(bx, 40, 176, 124, 66, grass);
  for (const X of TREES) trunkTree(bx, X, 206 + (X & 15), 12, 15, tree, X, !!snow);
  yield;
  floodlit(kit.front, kit.em, () => bigHall(fx, 90, 236, 184));
  everywhere(kit, fx, sand);
  bronzeLantern(kit);
  toro(kit, fx, 20, 252, 18);
  toro(kit, fx, 160, 252, 18);
  kit.deer = 6;
  kit.crowdN = 2;
}

export const nara: CityBuilder = (kit, season, lm, palette) => (lm ? hall : street)(kit, season, palette);
