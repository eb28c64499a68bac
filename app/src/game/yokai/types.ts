// What the tame yokai keep while the page runs, and what their panel and their card are told. Types only; their saved
// records are in core/records.
import type { YokaiFriend } from '../../core/records/state';

/** A friend on its way about the station. */
export interface FriendWalker {
  x: number;
  z: number;
  dir: number;
  /** Seconds until it plans anew. */
  t: number;
  act: string;
  tx: number;
  tz: number;
  hold: string | null;
  /** The building site where it works. */
  site: string | null;
  /** While it carries there: 0 on its way to the pile, 1 to the site. */
  leg: number;
  moving: boolean;
}

export interface YokaiRow {
  key: string;
  id: string;
  name: string;
  home: YokaiFriend['home'];
  bond: number;
  tame: number;
  skill: string;
  icon: string;
  day: number;
  out: number | null;
  /** Whole days until a guest comes out by itself. */
  left: number;
  canFree: boolean;
  act: string | null;
  dec: number;
}

export interface YokaiPanelInfo {
  lamp: YokaiRow[];
  home: YokaiRow[];
  /** Ever brought home. */
  n: number;
  freed: number;
  kinds: number;
  all: number;
  max: number;
  lampMax: number;
  decor: number;
  coins: number;
}

export type YokaiCard = {
  kind: 'yokai16';
  id: string;
  key: string;
  who: string;
  name: string;
  day: number;
  home: YokaiFriend['home'];
  bond: number;
  skill: string;
  season: string;
  yokai: string;
  skillText: string;
};
