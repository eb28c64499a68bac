// The builders of the full window's cities and villages by place.
import type { CityId } from '../../../../data/ids';
import { VIL } from '../../villages/tables';
import { cbVil } from '../../villages/tall';
import type { CityBuilder } from './brush';
import { hakone } from './hakone';
import { hiroshima } from './hiroshima';
import { kamakura } from './kamakura';
import { kanazawa } from './kanazawa';
import { kyoto } from './kyoto';
import { nara } from './nara';
import { osaka } from './osaka';
import { tokyo } from './tokyo';

export type { CityBuilder } from './brush';

const CITIES: Readonly<Record<CityId, CityBuilder>> = {
  kanazawa,
  tokyo,
  kamakura,
  hakone,
  kyoto,
  osaka,
  nara,
  hiroshima,
};
export const CITY_IDS: readonly string[] = Object.keys(CITIES);

const villages = Object.fromEntries([...VIL].map((id) => [id, cbVil(id)]));

export const CB: Readonly<Record<string, CityBuilder | undefined>> = { ...CITIES, ...villages };
