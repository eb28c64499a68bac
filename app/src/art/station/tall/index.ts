// The station's buildings in the tall frame, by the name of their painter.
import type { Building } from '../painter';
import { house } from './houses';
import { canopy, flowerBed, platformLamp, slab } from './platform';
import { depot, ticketOffice, waitingRoom, waterTower, workshop } from './railway';
import { bridge, garden, shrine } from './sacred';
import { bathhouse, market, ramenStand, teaHouse } from './shops';

/**
 * Ties each building's name to its size and its painting function, so that a caller can go from
 * plain data to a picture. Name and function do not always agree: `roof` is drawn by `canopy`, and
 * `platform` by `slab`. The names are the lookup keys, so changing one breaks whoever asks for the
 * old one; a name that is not listed gives undefined.
 */
export const BLD: ReadonlyMap<string, Building> = new Map([
  ['house', { w: 40, h: 36, draw: house }],
  ['tea_house', { w: 42, h: 30, draw: teaHouse }],
  ['ramen_stand', { w: 30, h: 28, draw: ramenStand }],
  ['market', { w: 58, h: 28, draw: market }],
  ['bathhouse', { w: 48, h: 46, draw: bathhouse }],
  ['shrine', { w: 44, h: 38, draw: shrine }],
  ['water_tower', { w: 22, h: 44, draw: waterTower }],
  ['depot', { w: 86, h: 46, draw: depot }],
  ['workshop', { w: 40, h: 32, draw: workshop }],
  ['ticket_office', { w: 58, h: 40, draw: ticketOffice }],
  ['waiting_room', { w: 38, h: 30, draw: waitingRoom }],
  ['garden', { w: 70, h: 22, draw: garden }],
  ['bridge', { w: 54, h: 20, draw: bridge }],
  ['roof', { w: 60, h: 34, draw: canopy }],
  ['lamp_row', { w: 8, h: 30, draw: platformLamp }],
  ['flower_beds', { w: 24, h: 8, draw: flowerBed }],
  ['platform', { w: 40, h: 6, draw: slab }],
]);
