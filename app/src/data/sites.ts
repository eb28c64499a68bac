// A building site: the eight phases of the work, what lies about and is used up, where it lies, and who comes to help.
// The phases only divide the time that a building takes; they change no balance.
import type { Range } from '../core/config';
import type { StationBuildingId, WardId } from './ids';
import { keys } from './lookup';

export type SitePhase = 'deliver' | 'layout' | 'cut' | 'frame' | 'walls' | 'roof' | 'paint' | 'open';
export type PileKind = 'plank' | 'log' | 'stone' | 'tile' | 'paper' | 'paint';

/** Each phase's share of the work. */
const W: Record<SitePhase, number> = {
  deliver: 0.08,
  layout: 0.08,
  cut: 0.14,
  frame: 0.18,
  walls: 0.18,
  roof: 0.16,
  paint: 0.12,
  open: 0.06,
};
const PHASES = keys(W);

/** Where each phase ends. Counted in whole hundredths: a sum of the shares would end `cut` a hair past 0.3. */
const END = {} as Record<SitePhase, number>;
PHASES.reduce((hundredths, phase) => {
  const end = hundredths + Math.round(W[phase] * 100);
  END[phase] = end / 100;
  return end;
}, 0);

/** The phase that a site is in at a total progress of 0..1, with its index and how far it is. */
export function phaseAt(progress: number): { phase: SitePhase; i: number; inner: number } {
  const found = PHASES.findIndex((phase) => progress < END[phase]);
  const i = found < 0 ? PHASES.length - 1 : found;
  const phase = PHASES[i];
  const start = i ? END[PHASES[i - 1]] : 0;
  return { phase, i, inner: Math.min(1, Math.max(0, (progress - start) / W[phase])) };
}

/** Which phases use up a pile, and which share of it each takes. */
type Use = Partial<Record<SitePhase, number>>;
const CONS: Record<PileKind, Use> = {
  stone: { layout: 1 },
  log: { frame: 1 },
  plank: { cut: 0.4, walls: 0.6 },
  paper: { walls: 1 },
  tile: { roof: 1 },
  paint: { paint: 1 },
};

/** How a building site goes: phases, materials and what each phase uses of them. */
export const V16 = {
  PHASES,
  W,
  END,
  PILES: ['plank', 'log', 'stone', 'tile', 'paper', 'paint'] as PileKind[],
  CONS,
  /** On a site without planks the stone is what is cut and built up. */
  CONS_STONE: { layout: 0.4, cut: 0.3, walls: 0.3 } as Use,
  /** These get a top beam instead of a roof, and no tiles. */
  NOROOF: [
    'platform',
    'garden',
    'flower_beds',
    'lamp_row',
    'bridge',
    'shimenawa',
    'stone_lantern',
    'komainu_a',
    'komainu_b',
    'ofuda_gate',
    'koi_pond',
    'sakura_row',
  ] as (StationBuildingId | WardId)[],
  /** Distances along the station's 0..180 axis, from the site toward the middle. */
  pileOff: 18,
  pileGap: 7,
  sawOff: 11,
  cartGap: 9,
  Z: { site: 0.84, pile: 0.68, saw: 0.58, cart: 0.42, front: 0.5 },
  /** Height of the scaffold in pixels of the tall view. */
  highPx: 14,
  /** Real seconds: the ribbon moment, between two chances of help, of one helper's stay, between two sounds. */
  openSec: 16,
  helpEvery: [40, 70] as Range,
  helpSec: [40, 80] as Range,
  sfxGap: 0.35,
  helpP: 0.35,
  helpKindP: 0.25,
  helpMax: 2,
  /** The debugging tools' speed-up. */
  fast: 20,
  ICON: {
    deliver: '🛒',
    layout: '📐',
    cut: '🪚',
    frame: '🏗️',
    walls: '🧱',
    roof: '🏯',
    paint: '🖌️',
    open: '🎀',
  } as Record<SitePhase, string>,
  /** Written into the journal even while the player watches. */
  JOURNAL_LIVE: ['frame', 'roof'] as SitePhase[],
};
