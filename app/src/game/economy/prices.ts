// What a town pays for the robot's resources, what he keeps of them for himself, and how much his train carries to market.
import { CONFIG } from '../../core/config';
import type { Cost } from '../../core/records/state';
import { own } from '../../data/lookup';
import { RESOURCES } from '../../data/resources';
import { TOWNS } from '../../data/towns';
import { stNeedMat } from '../buildings/choice';
import { ch2Needs } from '../day-hundred/branch-line';
import { state } from '../records';
import { hasSkill } from '../robot/level/skills';
import { partFx } from '../robot/parts/effects';
import { savingTier } from '../train/tier-needs';
import { held, promised } from './costs';

const { ECON, TRAIN } = CONFIG;
const BUYING = 1.4;
const TRADER = 1.05;

/** One unit, sold in the town or bought there. */
export function priceOf(k: string, town: string, buying = false): number {
  const mult = own(TOWNS, town)?.mult as Cost | undefined;
  const base = (own(ECON.price, k) ?? 0) * (own(mult, k) ?? 1);
  const known = Math.min(ECON.repMax, (state.rep + 2 * (own(state.townRep, town) ?? 0)) * ECON.repBonus);
  const looks = (state.train.condition - 0.5) * ECON.condBonus;
  const factor = buying ? BUYING : hasSkill('trader') ? TRADER : 1;
  return Math.max(1, Math.round(base * (1 + known + looks) * factor));
}

/** What is spoken for: by the next building, by promises and by the branch line. */
export const spokenFor = (k: string): number => stNeedMat(k) + promised(k) + ch2Needs(k);

export function keepOf(k: string): number {
  let n = (own(ECON.keep, k) ?? 0) + spokenFor(k);
  if (k === 'part') n += (state.train.condition < 0.6 ? 2 : 0) + (savingTier()?.parts ?? 0);
  if (k === 'herb' && state.robot.kind > 30) n++;
  return n;
}

/** What he can spare of each resource. */
export function sellables(): Cost {
  const spare: Cost = {};
  for (const k of RESOURCES) {
    const n = held(k) - keepOf(k);
    if (n > 0) spare[k] = n;
  }
  return spare;
}

/** Who compares towns finds out once what there is to sell. */
export function sellValue(town: string, spare = sellables()): number {
  let coins = 0;
  for (const [k, n] of Object.entries(spare)) coins += n * priceOf(k, town);
  return coins;
}

export function cargoCap(): number {
  let cars = 0;
  for (const car of state.train.cars) if (car === 'cargo') cars++;
  return TRAIN.cargoBase + TRAIN.cargoCar * cars + partFx('cargo');
}
