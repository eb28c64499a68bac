// Money, shop, decor, level, wardrobe, tiers, achievements: what these parts of the simulation offer to the others.
import type { Cost, GameState, WearSlot } from '../../core/records/state';
import type { StationView } from '../../core/records/view';
import type { ShopRow } from '../../data/shop';
import type { TrainTierRow } from '../../data/train-tiers';
import type { LevelInfo, Need } from './things';

/**
 * Types the calls for materials, shop, decor, level, clothes and tiers, as entries of the shared
 * `hook` table. Questions and changes stand side by side: a caller asks with a boolean or nullable
 * function and then calls the one that acts. Each entry is optional in that table, so a caller
 * must also cope with undefined.
 */
export interface EconomyHooks {
  /**
   * Undefined, from a feature that is absent or threw, reads as "no" in a condition, so nothing is
   * paid then.
   */
  canMats(m: Cost): boolean;
  payMats(m: Cost): void;
  scratch(scratches: number, dents: number): void;
  priceOf(k: string, town: string, buying?: boolean): number;
  townOpen(id: string): boolean;
  townNeeds(id: string): Need[];

  shopItem(id: string): ShopRow | null;
  itemName(id: string): string;
  owned(id: string): boolean;
  available(id: string): boolean;
  savingTier(): ShopRow | null;
  chooseGoal(): GameState['goal'];
  setWish(id: string | null): boolean;

  livSync(): string | null;
  carsDay(): void;

  comfort(): number;
  moveDecor(car: number, slot: number, toCar: number, toSlot: number): boolean;

  addXp(n: number): void;
  lvlInfo(): LevelInfo;
  hasSkill(id: string): boolean;
  wearAuto(why?: string): void;
  setWear(slot: WearSlot, id: string | null): boolean;
  toggleScarf(): void;
  tierReq(n: number): TrainTierRow | null;
  tierReady(n: number): boolean;
  canUpgrade(n: number): boolean;
  tierUpgrade(): void;
  checkAch(): void;
  achList(): { id: string; icon: string; n: number; p: number; done: number }[];
  achProg(id: string): number;

  /**
   * In sums undefined turns into NaN, so a caller needs a fallback number.
   */
  upFx(key: string): number;
  v7Day(): void;
  cosyDay(): void;
  cosyView(v: StationView): void;
}
