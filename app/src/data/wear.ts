// Souvenirs the robot wears.
import type { TasteId, TownId, WearId, WearSlot } from './ids';

export const WEAR_SLOTS: WearSlot[] = ['head', 'neck', 'back', 'badge'];

interface Wear {
  slot: WearSlot;
  town?: TownId;
  taste: TasteId;
  icon: string;
}

export const WEAR: Record<WearId, Wear> = {
  straw_hat: { slot: 'head', town: 'market', taste: 'kind', icon: '👒' },
  neon_antenna: { slot: 'head', town: 'tokyo', taste: 'brave', icon: '📡' },
  fox_mask: { slot: 'head', town: 'kyoto', taste: 'calm', icon: '🦊' },
  deer_headband: { slot: 'head', town: 'nara', taste: 'kind', icon: '🦌' },
  onsen_towel: { slot: 'head', town: 'hakone', taste: 'calm', icon: '♨️' },
  red_scarf: { slot: 'neck', taste: 'kind', icon: '🧣' },
  furoshiki: { slot: 'neck', town: 'kanazawa', taste: 'calm', icon: '🎀' },
  happi: { slot: 'back', town: 'osaka', taste: 'brave', icon: '🥋' },
  momiji_pin: { slot: 'badge', town: 'hiroshima', taste: 'kind', icon: '🍁' },
  ajisai: { slot: 'badge', town: 'kamakura', taste: 'calm', icon: '💠' },
  gold_leaf: { slot: 'badge', town: 'kanazawa', taste: 'brave', icon: '✨' },
};
