// What the journal keeps of a meeting with a passenger: an encounter with its choice, or a chat on the way.
import type { Cost, JournalEntry } from '../../core/records/state';

export interface Told {
  pid: string;
  /** A chat on the way, with the robot's answer. */
  talk?: boolean;
  rr?: string;
  lines?: string[];
  /** His choice in an encounter, why, and what he heard back. */
  ch?: string;
  why?: string;
  rep?: string;
  after?: string | null;
  got?: Cost;
  trust?: number;
  repu?: number;
  gift?: string;
  jokes?: number;
  /** The player's thumb. */
  rate?: 'up' | 'down' | null;
}

/** Entries of every kind have facts of their own, which the save holds as they came; here they are read as a meeting's. */
export const toldIn = ({ x }: JournalEntry) => x as unknown as Told | undefined;
