// How the robot's train wears, and the visible upgrades it gets from spare coins.
import type { TasteId, TrainUpgradeId } from './ids';

/** What scratches and dents it; both run from 0 to 1. */
const SCR = {
  /** Scratches of one ride, and of wet weather on top. */
  leg: 0.015,
  wet: 0.006,
  branch: 0.04,
  typhoon: 0.14,
  typhoonDent: 0.05,
  /** A breakdown, a lost night. */
  brkDent: 0.05,
  nightDent: 0.06,
};

/** The wear at which the robot does bodywork, by his character. */
const BODY = { careful: 0.25, brave: 0.6, kind: 0.35, calm: 0.4, strictDent: 0.25 };

/** Effects of upgrades and cars, summed. */
export interface TrainFx {
  /** Share of reputation gained on top. */
  rep?: number;
  /** Passengers more at boarding. */
  pax?: number;
  comfort?: number;
  /** Fewer deer stops, shorter weather stops. */
  safe?: number;
  mood?: number;
  fare?: number;
  /** Strength against yokai on the night run. */
  ward?: number;
}

export interface TrainUpgrade {
  c: number;
  /** Train tier it needs. */
  tier: number;
  icon: string;
  taste: TasteId;
  fx: TrainFx;
}

const UPG: Record<TrainUpgradeId, TrainUpgrade> = {
  plaque: { c: 200, tier: 1, icon: '🏷️', taste: 'strict', fx: { rep: 0.05 } },
  flags: { c: 300, tier: 1, icon: '🎏', taste: 'brave', fx: { pax: 0.3 } },
  bell: { c: 400, tier: 2, icon: '🔔', taste: 'brave', fx: { rep: 0.05 } },
  curtains: { c: 500, tier: 2, icon: '🪟', taste: 'kind', fx: { comfort: 0.04 } },
  headlight_led: { c: 650, tier: 2, icon: '💡', taste: 'calm', fx: { safe: 0.3 } },
  lamps_warm: { c: 800, tier: 3, icon: '🏮', taste: 'kind', fx: { comfort: 0.04, mood: 0.03 } },
  brass_trim: { c: 1300, tier: 3, icon: '✨', taste: 'strict', fx: { fare: 0.03 } },
  roof_garden: { c: 1900, tier: 4, icon: '🪴', taste: 'calm', fx: { mood: 0.04, comfort: 0.02 } },
  mural: { c: 3000, tier: 4, icon: '🎨', taste: 'kind', fx: { fare: 0.05, rep: 0.05 } },
  ofuda_cab: { c: 150, tier: 1, icon: '🧧', taste: 'calm', fx: { ward: 0.35 } },
  suzu_bell: { c: 260, tier: 1, icon: '🎐', taste: 'kind', fx: { ward: 0.3 } },
  chochin_lamp: { c: 380, tier: 2, icon: '🏮', taste: 'calm', fx: { ward: 0.35, mood: 0.01 } },
};

export const TRAIN_CARE = { SCR, BODY, UPG };
