// What things of the first versions have become. Read when a save from before the station's buildings is loaded.
import type { BuildingId, HomeUpgradeId, OldRepairId } from './ids';

export const ST_MIG: Record<OldRepairId | HomeUpgradeId, BuildingId> = {
  lantern: 'lamp_row',
  bench: 'waiting_room',
  roof: 'roof',
  home_sakura: 'flower_beds',
  home_lanterns: 'lamp_row',
  home_cat: 'house1',
  home_ekiben: 'ramen_stand',
  home_temizuya: 'shrine',
  home_moss: 'garden',
  home_wisteria: 'tea_house',
  home_sign: 'ticket_office',
};
