// What the robot owns of the shop's catalogue, and what he could buy now: who sells it, and whether his train, his level and the
// season are ready for it.
import { CONFIG } from '../../core/config';
import { isOneOf, own } from '../../data/lookup';
import type { ShopRow } from '../../data/shop';
import { PREMIUM_CARS } from '../../data/shop';
import { CAR_LVL, TIER_CARS } from '../../data/train-tiers';
import { season } from '../clock/season';
import { state } from '../records';
import { carCount, refitFrom } from '../train/liveries';
import { townOpen } from '../trips/open-places';
import { shopItem } from './catalogue';

const ownsDecor = (id: string) => {
  const { store, decor } = state.train;
  return store.includes(id) || decor.some((car) => car.some((item) => item.id === id));
};
/** Cars that were refitted away stay his. */
const carsHad = (kind: string) => carCount(kind) + (own(state.v13.refit, kind) ?? 0);

const OWNED: Record<ShopRow['kind'], (item: ShopRow) => unknown> = {
  train: ({ key }) => state.train[key!],
  paint: ({ paint }) => state.train.paints.includes(paint!),
  car: ({ car, n = 1 }) => carsHad(car!) >= n,
  livery: ({ livery }) => state.v13.liv.own.includes(livery!),
  look: () => state.robot.own.scarf,
  decor: ({ decor }) => ownsDecor(decor!),
  tier: ({ tier = 0 }) => state.train.tier >= tier,
  mod: ({ mod }) => own(state.robot.own, mod),
  station: ({ rep }) => state.repairs[rep!],
  home: ({ home }) => own(state.home, home),
};

/** What the catalogue doesn't know counts as owned: nobody can buy it. */
export function owned(id: string): boolean {
  const item = shopItem(id);
  return !item || !!OWNED[item.kind](item);
}

export const maxCars = (): number => TIER_CARS[state.train.tier] ?? CONFIG.TRAIN.maxCars;
const freePlaces = () => maxCars() - state.train.cars.length;
const sold = ({ towns }: ShopRow) => towns.some(townOpen);
const tierOk = ({ tier = 0 }: ShopRow) => state.train.tier >= tier;
const levelOk = ({ lvl = 0 }: ShopRow) => state.robot.lvl >= lvl;
/** The longer the train, the more he must have learned to lead it. */
const leadsOneMore = () => state.robot.lvl >= (CAR_LVL[state.train.cars.length] ?? 0);

/** The cars that he wants before all others, as soon as they can be had. */
export const premiumDue = (): string[] =>
  PREMIUM_CARS.filter((id) => {
    const item = shopItem(id)!;
    return !owned(id) && tierOk(item) && sold(item);
  });

const livOk = (item: ShopRow) =>
  state.train.tier >= CONFIG.V13.liveryFrom && (!item.season || item.season === season()) && levelOk(item);

/** On a full train this car takes the place of one that is there twice. */
export const refitMode = ({ refit }: ShopRow): boolean => !!refit && freePlaces() <= 0 && refitFrom() !== null;

function carFits(id: string, item: ShopRow): boolean {
  if (refitMode(item)) return tierOk(item) && levelOk(item);
  if (freePlaces() <= 0 || !tierOk(item) || !leadsOneMore()) return false;
  if (carCount(item.car) < (item.n ?? 1) - 1) return false;
  return (isOneOf(PREMIUM_CARS, id) || freePlaces() > premiumDue().length) && levelOk(item);
}

/** Whether it can be bought now, the coins aside. */
export function available(id: string): boolean {
  const item = shopItem(id);
  if (!item || item.retired || owned(id)) return false;
  if (item.kind === 'tier') return item.tier === state.train.tier + 1;
  if (!sold(item)) return false;
  if (item.kind === 'livery') return livOk(item);
  return item.kind === 'car' ? carFits(id, item) : levelOk(item);
}
