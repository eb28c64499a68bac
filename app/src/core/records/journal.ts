// What the save holds of things told to the player: the journal and the cards that wait for him.
import type { NightResult } from '../../night/api';
import type { ReturnState } from './features';
import type { Cost, GardenPattern } from './state';

export type JournalValues = Record<string, string | number | null | undefined>;

export interface JournalEntry {
  id: number;
  d: number;
  h: number;
  key: string;
  /** Values for the placeholders. A value that begins with "@" is a text key, translated when shown. */
  vars: JournalValues | null;
  icon: string;
  ts: number;
  type?: string;
  x?: Record<string, unknown>;
}

export interface AwayCard {
  type: 'away';
  j0: number;
  j1: number;
  ms: number;
  gm: number;
  d0: number;
  d1: number;
  mood: number;
  c0: number;
  c1: number;
  /** Trips and photos of that time; older cards count what the journal still has. */
  trips?: number;
  photos?: number;
  greet: ReturnGreeting | null;
  gift: ReturnGift | null;
}

export type ReturnGreeting = NonNullable<ReturnState['greet']>['g'];

export type ReturnGift = ReturnState['gifts'][number];

export interface NightCard {
  type: 'night';
  auto: false;
  day: number;
  /** The rhythm game's result. */
  res: Partial<NightResult>;
  gain: Cost;
  text: string;
  mult: number;
  /** Noisy yokai missed. */
  noisy?: number;
  place?: string;
  outcome?: string;
  station?: string;
  /** The yokai that came along. */
  yk16?: { key: string; id: string; name: string; why: string };
}

/** A card that waits for the interface to show it. */
export type PendingCard =
  | AwayCard
  | NightCard
  | { type: 'newday'; day: number }
  | {
      type: 'robotSetup' | 'name' | 'intro' | 'invite' | 'assist' | 'migrated' | 'letter100' | 'ch2done' | 'note';
    }
  /** Asked again after a pause: from when on, and how often it was. */
  | { type: 'phrase'; at?: number; n?: number }
  | { type: 'memory'; id: string }
  | { type: 'garden'; kind: GardenPattern }
  | { type: 'mig06'; n: number }
  | { type: 'mig05'; big: boolean }
  | { type: 'note11'; day: number }
  | { type: 'arc13'; arc: string }
  | { type: 'yk16'; kind: 'catch' | 'friend'; key: string; id: string; why?: string };
