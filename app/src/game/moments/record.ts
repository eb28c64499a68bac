// What the director of moments keeps: his live record in `R.d20`, the log of what he has shown, and the rule that nothing comes again
// before everything else has had its turn. The saved record, `state.dir20`, is shared with the lines that the robot says.
import { rnd } from '../../core/chance';
import type { Point, WeatherId } from '../../core/records/state';
import type { MomentId } from '../../data/ids';
import { own } from '../../data/lookup';
import type { BurstId } from '../../render/api';
import { hour } from '../clock/time';
import { R } from '../records';
import { d20S } from '../robot/speech';
import type { Animal } from '../runtime';
import { tenths } from '../shared/maths';

/** A passenger from a city that the robot knows comes to see him. */
export interface GuestMoment {
  k: 'guest';
  pid: string;
  st: 'clear' | 'train' | 'talk' | 'bye';
  /** Seconds in this state. */
  t: number;
  /** No dialogue window plays the talk: it ends by the clock. */
  auto: boolean;
}
/** A train passes without stopping. */
export interface PassMoment {
  k: 'pass';
  id: string;
  st: 'clear' | 'run';
  t: number;
  said: boolean;
}
interface SkyMoment {
  id: MomentId;
  /** The weather that it brings along. */
  w: WeatherId | null;
  t0: number;
  until: number;
}
/** A bubble or a burst of particles that has its time. */
type Timed = { at: number } & ({ talk: string } | ({ fx: BurstId } & Point));
/** An animal on its way through the picture. */
interface Crosser {
  animal: Animal;
  goal: number;
}
type Layer = 'big' | 'quiet' | 'beat' | 'town';
interface Logged {
  t: number;
  layer: Layer;
  id: string;
  sc: string;
  h: number;
}
export interface Director {
  cur: GuestMoment | PassMoment | null;
  /** The platform is needed: his own train stays away. */
  hold: boolean;
  wx: SkyMoment | null;
  q: Timed[];
  cross: Crosser[];
  log: Logged[];
}

const LOGGED = 200;

/** The live record, made when it is first needed. */
export function d20R(): Director {
  R.d20 ??= { cur: null, hold: false, wx: null, q: [], cross: [], log: [] };
  return R.d20;
}

/** Puts something into the queue that the director works off by time. */
export function later(...things: Timed[]): void {
  const { q } = d20R();
  q.push(...things);
  q.sort((a, b) => a.at - b.at);
}

/** Notes that something was shown, for the developer's console and for the saved count of its layer. */
export function d20Log(layer: Layer, id: string): void {
  if (R.catching) return;
  const { log } = d20R();
  log.push({ t: Math.floor(R.t), layer, id, sc: R.scene, h: tenths(hour()) });
  if (log.length > LOGGED) log.shift();
  const { n } = d20S();
  n[layer] = (n[layer] ?? 0) + 1;
}

/**
 * Picks without repeating: each id once, then all over again, but never the last one twice in a row. The pools change with place, hour and
 * weather, so what was seen is remembered for each id.
 */
export function d20Pick<T extends string>(layer: string, ids: readonly T[]): T | null {
  if (!ids.length) return null;
  const { seen } = d20S();
  const marks = own(seen, layer) ?? {};
  seen[layer] = marks;
  let left = ids.filter((id) => !own(marks, id));
  if (!left.length) {
    for (const id of ids) delete marks[id];
    left = ids.length > 1 ? ids.filter((id) => id !== marks._l) : [...ids];
  }
  const id = left[Math.floor(rnd() * left.length)];
  marks[id] = 1;
  marks._l = id;
  return id;
}
