// The whole still picture of the tall station in daylight, from the poles behind the house to the lawn: later elements cover earlier
// ones. What the player has bought for his home is painted in between, each thing at its own depth.
import type { Ctx } from '../../../art/surface';
import type { HomeView, StationView, View } from '../../../core/records/view';
import { bState } from '../../shared/station/station-state';
import { homePalette } from '../grass';
import { type Bought, buildHome } from '../upgrades/by-depth';
import { bank, lawn, line } from './ground';
import { houseRoof, houseWalls } from './house';
import { tallHouseState } from './house-state';
import { bench, lampPost, platform } from './platform';
import { nearShrubs } from './shrubs';
import { hedgeBush, powerPole, tree, yearsTree } from './trees';
import { fence, hut, nameBoard, vendingMachine } from './yard';

const ONLY_MOSS = { home_moss: true };

/** Without a record of its buildings the station is whole and new. */
export function buildStation(
  x: Ctx,
  season: string,
  repairs: View['repairs'],
  home: HomeView | null,
  station: StationView | null = null,
): void {
  const office = station ? (bState(station, 'ticket_office')?.state ?? 'ruin') : 'done';
  const sn = homePalette(season);
  const snow = !!sn.snow;
  const bought = (depth: string, list: Bought | null = home) => list && buildHome(x, season, list, depth);
  powerPole(x, 94, 154);
  powerPole(x, 176, 152);
  yearsTree(x, season);
  tree(x, 5, 150, 9, season);
  hedgeBush(x, 0, sn);
  bought('back');
  houseWalls(x);
  bought('sign');
  houseRoof(x, sn, season, repairs.roof);
  if (office !== 'done') tallHouseState(x, office, season);
  fence(x, snow);
  nameBoard(x, snow);
  vendingMachine(x, snow);
  hut(x, sn, repairs.roof);
  platform(x, snow, !!station && bState(station, 'platform')?.state !== 'done');
  bench(x, repairs.bench);
  bought('mid');
  lampPost(x, repairs.lantern, snow);
  bought('garland');
  line(x, snow);
  bank(x, sn, season);
  bought('low');
  const moss = !!home?.home_moss;
  lawn(x, sn, season, moss);
  // The lawn has covered the moss around the garden.
  if (moss) bought('low', ONLY_MOSS);
  nearShrubs(x, season, !!station && (bState(station, 'koi_pond')?.state ?? 'ruin') !== 'ruin', moss);
}
