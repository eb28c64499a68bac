// Which building sites there are now: the robot's building, the neighbours' second one, the ward, and for a little while the one
// that was just finished. The records are refilled by each call, so nobody keeps one.
import type { SiteRecord } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import { V16 } from '../../../data/sites';
import { R, state } from '../../records';
import { changed } from '../../shared/changed';
import { type SiteKind, type SitePlan, sd16 } from './plan';

export interface BuildSite {
  kind: SiteKind;
  id: string;
  /** What is saved of it. */
  o: SiteRecord;
  sd: SitePlan;
  /** Finished, and its ribbon is cut. */
  done: boolean;
  /** The neighbours build it. */
  second: boolean;
}

/** The moment of the ribbon, at one site at a time. */
export interface Opening {
  kind: SiteKind;
  id: string;
  o: SiteRecord;
  until: number;
  /** The ribbon is cut. */
  rib: boolean;
}

type As = SiteKind | 'second' | 'opening';
const made = {} as Record<As, BuildSite>;

function site(as: As, kind: SiteKind, id: string, o: SiteRecord | undefined): BuildSite | null {
  const sd = o && sd16(kind, id);
  if (!o || !sd) return null;
  made[as] ??= {} as BuildSite;
  const record = made[as];
  record.kind = kind;
  record.id = id;
  record.o = o;
  record.sd = sd;
  record.done = as === 'opening';
  record.second = as === 'second';
  return record;
}

function opening(kind?: SiteKind): BuildSite | null {
  const open = R.open16;
  if (!open) return null;
  if (R.t > open.until) {
    R.open16 = null;
    return null;
  }
  return !kind || open.kind === kind ? site('opening', open.kind, open.id, open.o) : null;
}

function current(): BuildSite | null {
  const { b, cur } = state.station!;
  return cur ? site('building', 'building', cur, own(b, cur)) : null;
}

function ward(): BuildSite | null {
  const { w, cur } = state.v8;
  return cur ? site('ward', 'ward', cur, own(w, cur)) : null;
}

/** The site of a kind; of any kind without one. */
export function site16(kind?: SiteKind): BuildSite | null {
  if (!state.station) return null;
  return opening(kind) ?? (kind === 'ward' ? null : current()) ?? (kind === 'building' ? null : ward());
}

/** The neighbours' own site, beside the robot's. */
export function site22(): BuildSite | null {
  if (!state.station) return null;
  const { b, cur, cur2 } = state.station;
  const o = cur && cur2 && cur2 !== cur ? own(b, cur2) : undefined;
  return o?.st === 'build' ? site('second', 'building', cur2!, o) : null;
}

/** Half of what is being raised. */
const HALF = 14;

function lies({ sd: { x: middle, side, cart }, o }: BuildSite, x: number): boolean {
  const from = side * (x - middle);
  return from > -HALF && from < side * (cart.x - middle) + (o.dl ? -V16.cartGap : HALF);
}

const WHICH = [() => site16('building'), site22, () => site16('ward')];

/** From a building to its last pile, and to the cart until it is unloaded, nobody has room to wait. */
export function onSite(x: number): boolean {
  for (const which of WHICH) {
    const site = which();
    if (site && lies(site, x)) return true;
  }
  return false;
}

/** Whether another site has been begun since somebody last looked for a place. */
export const sitesChanged = (known: unknown[]): boolean =>
  changed(known, state.station?.cur, state.station?.cur2, state.v8.cur);
