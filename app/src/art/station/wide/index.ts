// The station's buildings that have a larger, finer picture in the wide strip.
import type { Building } from '../painter';
import { house } from './minka';
import { canopy, flowerBed, platformLamp } from './platform';
import { waitingRoom, waterTower, workshop } from './railway';
import { bathhouse, market, ramenStand, teaHouse } from './shops';
import { shrine } from './shrine';
import { ticketOffice } from './ticket-office';

/** The painters of the wide strip's buildings. */
export const B15: ReadonlyMap<string, Building> = new Map([
  ['ticket_office', { w: 86, h: 54, draw: ticketOffice }],
  ['roof', { w: 64, h: 38, draw: canopy }],
  ['waiting_room', { w: 48, h: 36, draw: waitingRoom }],
  ['house', { w: 46, h: 44, draw: house }],
  ['tea_house', { w: 50, h: 36, draw: teaHouse }],
  ['ramen_stand', { w: 34, h: 32, draw: ramenStand }],
  ['shrine', { w: 52, h: 46, draw: shrine }],
  ['bathhouse', { w: 56, h: 52, draw: bathhouse }],
  ['market', { w: 66, h: 32, draw: market }],
  ['lamp_row', { w: 10, h: 36, draw: platformLamp }],
  ['flower_beds', { w: 28, h: 10, draw: flowerBed }],
  ['workshop', { w: 46, h: 36, draw: workshop }],
  ['water_tower', { w: 24, h: 48, draw: waterTower }],
]);
