// What the collections' panel shows, as the game tells it: finds, letters, long collections and small buys. Types only.
import type { Find, FindCategory, NotesPage } from '../../data/finds';
import type { LetterGift } from '../../data/letters';
import type { LongCollection } from '../../data/long-collections';
import type { FindsState } from './features';
import type { ById } from './state';

/** A letter that has come: on which days first and last, how often, and whether it was read. */
interface LetterRecord {
  d: number;
  d2?: number;
  n: number;
  read?: number;
}

export interface CollectionsInfo {
  finds: {
    id: Find['id'];
    cat: FindCategory;
    g: NotesPage;
    act?: Find['act'] | null;
    ov?: Find['ov'] | null;
    /** Null until it has been seen. */
    e: FindsState['seen'][string] | null;
  }[];
  letters: {
    id: string;
    /** The text key of the sender's name. */
    who: string;
    town: string;
    /** Lines of its text. */
    n: number;
    gift?: LetterGift | null;
    /** Null until it has come. */
    e: LetterRecord | null;
  }[];
  /** `p` of `n` are there; `done` is the day on which it was completed, or 0. */
  coll: { id: string; icon: string; reward: LongCollection['reward']; p: number; n: number; done: number }[];
  /** `own` is the day on which it was bought, or 0. */
  shop: { id: string; icon: string; price: number; own: number }[];
  unread: number;
  /** A letter waits in the post box. */
  box: boolean;
  /** The day of each season's print. */
  seasons: ById<number>;
  groups: readonly NotesPage[];
  catIcon: Readonly<Record<FindCategory, string>>;
}
