// The vegetable beds in the station's garden: what grows in them, how far it is, and what they give.
import { CONFIG } from '../../../core/config';
import type { GardenBed } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import { QUESTS } from '../../../data/quests';
import { stDone, stLevel } from '../../buildings/buildings';
import { season } from '../../clock/season';
import { wk } from '../../diary/week';
import { inv14Garden } from '../../pack/sources';
import { state } from '../../records';
import { pick, rint } from '../../shared/maths';

const { beds: BEDS, grow, harvest, teaLeaf } = CONFIG.V12;
const USUAL_DAYS = 3;

type BedStage = 'empty' | 'seed' | 'sprout' | 'grow' | 'ripe';

const emptyBed = (): GardenBed => ({ crop: null, d0: 0, wd: 0, bonus: 0 });

/** How many the station has room for. */
const bedsN = () => BEDS[Math.min(BEDS.length - 1, Math.floor(stLevel() / 2))];

/** The beds; the garden gets new ones as the station grows. */
export function bedsSync(): GardenBed[] {
  const { beds } = state.v12;
  if (stDone('garden')) while (beds.length < bedsN()) beds.push(emptyBed());
  return beds;
}

export function bedStage({ crop, d0, bonus }: GardenBed): BedStage {
  if (!crop) return 'empty';
  const age = state.day - d0 + bonus;
  const need = own(grow, crop) ?? USUAL_DAYS;
  if (age >= need) return 'ripe';
  if (age >= 0.67 * need) return 'grow';
  return age >= 0.34 * need ? 'sprout' : 'seed';
}

export const wateredToday = (bed: GardenBed) => bed.wd === state.day;

export function plant(bed: GardenBed): void {
  const crops = own(QUESTS.CROPS, season()) ?? QUESTS.CROPS.spring;
  Object.assign(bed, emptyBed(), { crop: pick(crops), d0: state.day });
}

/** Watering wins a planting one day, once. */
export function water(bed: GardenBed): void {
  if (wateredToday(bed)) return;
  bed.wd = state.day;
  if (!bed.bonus && bedStage(bed) !== 'ripe') bed.bonus = 1;
}

/** Empties a ripe bed into the pantry; returns how much it gave. */
export function reap(bed: GardenBed): number {
  const { pantry } = state.v12;
  const n = rint(...harvest);
  if (bed.crop === 'tea') pantry.tea += n * teaLeaf;
  else pantry.veg += n;
  inv14Garden();
  wk('harvest', n);
  Object.assign(bed, emptyBed());
  return n;
}
