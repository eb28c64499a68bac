// Where passengers sit in the full window, and how they pass the time in either layout: it follows from who they are, their seat and the
// clock alone.
import { hash } from '../../art/kit';
import type { View } from '../../core/records/view';
import { idSeed } from '../shared/figures/people';
import { RARE } from '../traces';
import type { CarriageKind } from './layouts';

interface TallSeats {
  xs: readonly number[];
  /** Row of the feet, and the seat's height in pixels of the rig; none where people stand. */
  y: number;
  seat?: number;
  /** Whither each looks; else to the right and left by turns. */
  dir?: readonly number[];
}

export const TSEAT: Readonly<Record<CarriageKind, TallSeats>> = {
  passenger: { xs: [30, 68, 112, 150], y: 171, seat: 9 },
  lounge: { xs: [30, 70, 110, 150], y: 170, seat: 10 },
  dining: { xs: [17, 49, 71, 109, 131], y: 172, seat: 8, dir: [1, -1, 1, -1, 1] },
  observation: { xs: [28, 64, 116, 152], y: 172, seat: 12 },
  library: { xs: [31, 149], y: 172, seat: 11, dir: [1, -1] },
  tea_car: { xs: [34, 66, 118, 150], y: 226, seat: 2 },
  sleeper: { xs: [56, 136], y: 204, seat: 7 },
  garden_car: { xs: [58, 90, 122], y: 258, seat: 11 },
  cargo: { xs: [80, 112], y: 250 },
  loco: { xs: [158], y: 246, dir: [-1] },
};

/** Somebody famous who is on board. */
export const famousRider = (): string | null => (RARE.id === 'celeb' && RARE.src?.who) || null;

export const facing = (p: number): number => (p % 2 === 0 ? 1 : -1);

const SACT: Readonly<Record<string, readonly string[] | undefined>> = {
  passenger: ['window', 'read', 'doze', 'bento', 'phone', 'window'],
  observation: ['window', 'window', 'camera', 'window'],
  lounge: ['drink', 'chat', 'read', 'window'],
  dining: ['bento', 'drink', 'bento', 'chat', 'bento'],
  library: ['read', 'read', 'doze'],
  tea_car: ['drink', 'drink', 'chat', 'drink'],
  sleeper: ['doze', 'read'],
  garden_car: ['window', 'knit', 'read'],
  cargo: ['rest'],
  loco: ['rest'],
};

/** Seconds that somebody keeps at one thing. */
const SPELL = 26;
const QUIET = new Set(['sleeper', 'library']);

interface Pastime {
  act: string;
  expr: string | null;
}
const pastime: Pastime = { act: '', expr: null };
function passes(act: string, expr: string | null = null): Pastime {
  pastime.act = act;
  pastime.expr = expr;
  return pastime;
}

const speaks = (id: string | undefined, { paxSay }: Pick<View, 'paxSay'>): boolean =>
  !!id && !!paxSay?.text && paxSay.who === id;

/** What the passenger on seat `p` does now. Read the answer at once: the next call fills it anew. */
export function seatAct(
  kind: string,
  p: number,
  id: string | undefined,
  view: Pick<View, 'paxSay'>,
  t: number,
): Pastime {
  if (speaks(id, view)) return passes('chat');
  const list = SACT[kind] ?? SACT.passenger!;
  const spell = Math.floor((t + 40 * hash(7.1 * idSeed(id ?? String(p)) + p)) / SPELL);
  if ((p === 1 || p === 2) && !QUIET.has(kind) && hash(3.7 * spell + p) < 0.22) return passes('chat');
  const act = list[(p + spell) % list.length];
  if (act === 'doze') return passes(act, 'sleepy');
  if (act !== 'window' && act !== 'camera') return passes(act);
  return passes('window', hash(spell + 1.3 * p) < 0.4 ? 'smile' : null);
}

const HEIGHTS: Readonly<Record<string, number | undefined>> = { tea_car: 3, garden_car: 7, library: 7, lounge: 7 };
/** The height of seats in the strip's carriages, which are cut open. */
export const cseatH = (kind: string): number => HEIGHTS[kind] ?? 8;
