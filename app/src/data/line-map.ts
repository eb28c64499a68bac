// The schematic line map of the map panel, on a sheet of 340 × 230.
import type { MapPlaceId } from './ids';
import { VIL, VIL_IDS } from './settlements';

/** 1: a local line from home, 2: a settlement's branch, none: the main line. */
type LineEdge = [from: MapPlaceId, to: MapPlaceId, kind?: 1 | 2];

/**
 * Every place needs a position, or this does not compile. Keep x within 0 to 340 and y within 0 to
 * 230, the size of the sheet.
 */
const nodes: Record<MapPlaceId, [x: number, y: number]> = {
  station: [178, 98],
  market: [238, 56],
  harbor: [150, 34],
  onsen: [238, 132],
  kanazawa: [84, 70],
  tokyo: [296, 104],
  kamakura: [306, 166],
  hakone: [236, 184],
  kyoto: [124, 150],
  osaka: [72, 192],
  nara: [160, 200],
  hiroshima: [30, 160],
  uji: [142, 166],
  ohara: [140, 136],
  kurama: [118, 132],
  miyama: [102, 132],
  ine: [92, 112],
  enoshima: [290, 182],
  shirakawa: [104, 52],
  kawagoe: [278, 84],
  odawara: [262, 196],
  miyajima_town: [16, 182],
  asuka: [180, 214],
};

/**
 * Each connection is listed once, in one direction. The settlement branches come from `VIL`: a
 * changed parent moves the line by itself, but the settlement's position in `nodes` stays where it
 * is and has to be moved by hand.
 */
const edges: LineEdge[] = [
  ['station', 'market', 1],
  ['station', 'harbor', 1],
  ['station', 'onsen', 1],
  ['station', 'kanazawa'],
  ['station', 'tokyo'],
  ['tokyo', 'kamakura'],
  ['kamakura', 'hakone'],
  ['tokyo', 'hakone'],
  ['kanazawa', 'kyoto'],
  ['hakone', 'kyoto'],
  ['kyoto', 'osaka'],
  ['kyoto', 'nara'],
  ['osaka', 'nara'],
  ['osaka', 'hiroshima'],
  ...VIL_IDS.map((id): LineEdge => [VIL[id].parent, id, 2]),
];

export const MAP = { nodes, edges };
