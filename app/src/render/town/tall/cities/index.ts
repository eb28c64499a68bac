// The builders of the full window's cities by place. Villages add theirs while the renderer loads.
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

const CITIES = { kanazawa, tokyo, kamakura, hakone, kyoto, osaka, nara, hiroshima };
export const CITY_IDS: readonly string[] = Object.keys(CITIES);

export const CB: Record<string, CityBuilder | undefined> = { ...CITIES };
