// What finds, letters, collections and small buys keep: their saved record `state.f22`, and what runs at the moment in `R.f22`.
import { CONFIG } from '../../core/config';
import type { FindsState } from '../../core/records/state';
import type { FindsView } from '../../core/records/view';
import type { FindId } from '../../data/ids';
import { v20S } from '../clock/play-hours';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { tenths } from '../shared/maths';

/** The find on screen, as drawing sees it, with what only the game needs. */
export interface Find extends Omit<NonNullable<FindsView['find']>, 'id' | 'age' | 'k'> {
  id: FindId;
  t0: number;
  until: number;
  /** When it was taken or began to leave. */
  gt: number;
  /** The place where it showed up: it stays behind there. */
  key: string;
  /** When the robot notices it, if he will. */
  nt: number;
  note: boolean;
}
/** The robot on his way to the post box. */
export interface MailWalk {
  ph: 'go' | 'open' | 'read' | 'end';
  t: number;
  /** The beginning of the activity that he has interrupted for it. */
  act: number;
}
interface Logged {
  t: number;
  k: string;
  id: string | null;
  sc: string;
  h: number;
}
export interface FindsLive {
  cur: Find | null;
  m: MailWalk | null;
  log: Logged[];
  /** Seconds to the next slow check. */
  st: number;
  last: string | null;
  /** The last three finds. */
  rec: string[];
  /** The pick has chosen to wait. */
  skip: boolean;
}

const LOGGED = 300;

/** The saved record, completed in place. */
export function f22S(): FindsState {
  state.f22 ??= {} as FindsState;
  const saved = state.f22;
  saved.seen ??= {};
  saved.mq ??= [];
  saved.letters ??= {};
  saved.met ??= {};
  saved.coll ??= {};
  saved.seasons ??= {};
  saved.tamed ??= {};
  saved.shop ??= {} as FindsState['shop'];
  const { shop } = saved;
  shop.own ??= {};
  shop.t ??= null;
  shop.feed ??= 0;
  shop.bloom ??= 0;
  shop.n ??= 0;
  shop.spent ??= 0;
  saved.n ??= {} as FindsState['n'];
  const { n } = saved;
  n.shown ??= 0;
  n.got ??= 0;
  n.miss ??= 0;
  n.mail ??= 0;
  return saved;
}

/** What of finds and letters runs at the moment; never saved. */
export function f22R(): FindsLive {
  R.f22 ??= { cur: null, m: null, log: [], st: 0, last: null, rec: [], skip: false };
  return R.f22;
}

/** Finds and letters begin once the first steps are done. */
export const f22On = (): boolean => CONFIG.FINDS22.on && state.tut.done && state.ob.step === 'done' && !!state.station;

/** Seconds of play. */
export const f22Act = () => v20S().act;

/** For the developer's console. */
export function f22Log(k: string, id: string | null = null): void {
  if (R.catching) return;
  const { log } = f22R();
  log.push({ t: Math.floor(R.t), k, id, sc: R.scene, h: tenths(hour()) });
  if (log.length > LOGGED) log.shift();
}
