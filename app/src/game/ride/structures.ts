// Bridges and tunnels on the way, and what the engine's window passes: where the trip's landscape has a bridge or a tunnel, one
// is placed just beyond the screen's edge, so that picture and sound meet it together. Without a picture to ask, a fixed
// layout that repeats along the line stands in.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import type { RideAnchors } from '../../core/records/view';
import { R, state } from '../records';
import { carWidth } from '../train/width';
import { segAt } from './landscape';
import { rideProg } from './progress';
import { RD, rideLoco } from './record';
import { insideTunnel, screenAhead, tunnelAt, tunnelLength } from './scenery';

type Structure = keyof RideAnchors;

/** After this distance the fixed layout repeats. */
export const PERIOD = 2400;

const BRIDGE = [700, 870] as const;
const TUNNEL = [1600, 1868] as const;
export const CROSSING_AT = 300;
/** In the picture it lies up to so far from there. */
const CROSSING_OFF = 80;
const STATION = [1000, 1240] as const;
const LENGTH: Readonly<Record<Structure, number>> = { br: 170, tn: 268 };

/** From the engine's window to what he still sees from beside a train that comes to a stand there. */
const IN_SIGHT = 300;
/** Room for the rails to lie free between a bridge and a tunnel. */
const APART = 80;
/** A tunnel's hill reaches out before its portal, and must come from beyond the screen's edge too. */
const HILL = 84;

/** These come from the picture and not from the trip's landscape. */
const FROM_PICTURE = new Set(['bridge', 'tunnel', 'crossing', 'station_pass']);

function anchLen(kind: Structure, start: number | null): number {
  const known = kind === 'tn' && start !== null ? tunnelLength(start) : 0;
  return known && known > 0 ? known : LENGTH[kind];
}

function farBehind(kind: Structure, start: number | null, window: number, ahead: number): boolean {
  return start !== null && window > start + anchLen(kind, start) + 2.5 * ahead;
}

/** From the engine's window to where something may be put on the line unseen. */
export const beyondEdge = () => Math.max(CONFIG.WIDE.rideAhead, (screenAhead() ?? 0) + 30);

/** Places a bridge or tunnel when the way reaches a segment of that kind, and forgets those long passed. */
export function rideAnchors(ride: Activity): RideAnchors {
  RD.anch ??= { br: null, tn: null };
  const { anch } = RD;
  const window = RD.d + rideLoco();
  const ahead = beyondEdge();
  if (farBehind('br', anch.br, window, ahead)) anch.br = null;
  if (farBehind('tn', anch.tn, window, ahead)) anch.tn = null;

  const segment = segAt(ride.data.segs, rideProg(ride).p);
  const kind = segment?.id === 'bridge' ? 'br' : segment?.id === 'tunnel' ? 'tn' : null;
  if (!kind || RD.anchSeg === segment) return anch;
  RD.anchSeg = segment;
  const current = anch[kind];
  if (current !== null && window < current + anchLen(kind, current) + 40) return anch;

  let start = window + ahead + (kind === 'tn' ? HILL : 0);
  const otherKind = kind === 'br' ? 'tn' : 'br';
  const other = anch[otherKind];
  if (other !== null) {
    const free = other + anchLen(otherKind, other) + APART;
    if (start < free && start + anchLen(kind, start) + APART > other) start = free;
  }
  // Nor where the train is about to stand.
  if (RD.cause) start = Math.max(start, RD.cause.d + rideLoco() + IN_SIGHT);
  anch[kind] = Math.round(start);
  return anch;
}

/** So far he rides during a talk. */
const TALK = 500;

/** A tunnel is here, or so near that a talk would end in it. */
export function tunnelNear(): boolean {
  const start = RD.anch?.tn ?? null;
  if (start === null) return false;
  const window = RD.d + rideLoco();
  return window > start - TALK && window < start + anchLen('tn', start);
}

/**
 * Whoever got out where the ride has come so far would stand before a tunnel's wall, at a small station or behind a level crossing's barrier, and
 * not in open country.
 */
export function landHidden(d = RD.d): boolean {
  const window = d + rideLoco();
  const train = state.train.cars.reduce((length, kind) => length + carWidth(kind), 0);
  const near = (start: number, len: number) => window > start - IN_SIGHT && window < start + len + train;
  const tunnel = RD.anch?.tn ?? null;
  if (tunnel !== null && near(tunnel, anchLen('tn', tunnel) + HILL)) return true;
  const n = Math.floor((window + IN_SIGHT) / PERIOD);
  if (n % 3 === 0) return near(PERIOD * n + CROSSING_AT - CROSSING_OFF, 2 * CROSSING_OFF);
  return n % 3 === 1 && near(PERIOD * n + STATION[0], STATION[1] - STATION[0]);
}

/** From the engine's window to the farthest of what stands before its front. */
const BEFORE_IT = 170;

/** Whatever stood before a train that has come so far would stand on a bridge. */
export function beforeBridge(d: number): boolean {
  const window = d + rideLoco();
  const bridge = RD.anch?.br ?? null;
  return bridge !== null && window > bridge - BEFORE_IT && window < bridge + LENGTH.br;
}

/** Whether a point x of the shown part of the line is inside a tunnel's bore. */
export function inTunnel(d: number, x: number): boolean {
  const { anch } = RD;
  const drawn = insideTunnel(d, x, anch);
  if (drawn !== undefined) return !!drawn;
  if (anch) return anch.tn !== null && x > anch.tn - d + 4 && x < anch.tn - d + LENGTH.tn - 4;
  const base = Math.floor(d / PERIOD) * PERIOD;
  for (let k = -1; k <= 1; k++) {
    const start = Math.round(base + PERIOD * k + TUNNEL[0] - d);
    if (x > start + 4 && x < start + LENGTH.tn - 4) return true;
  }
  return false;
}

const within = (p: number, [from, to]: readonly [number, number]) => p >= from && p <= to;

function passedStructure(p: number, o: number): 'bridge' | 'tunnel' | null {
  const { anch } = RD;
  if (!anch) return within(o, BRIDGE) ? 'bridge' : within(o, TUNNEL) ? 'tunnel' : null;
  if (anch.br !== null && p >= anch.br && p <= anch.br + LENGTH.br) return 'bridge';
  const drawn = tunnelAt(p, anch);
  if (drawn !== undefined) return drawn ? 'tunnel' : null;
  return anch.tn !== null && p >= anch.tn && p <= anch.tn + LENGTH.tn ? 'tunnel' : null;
}

/** What the engine's window passes now; the empty text where there is nothing to name. */
export function rideVisScn(): string {
  const p = RD.d + rideLoco();
  const n = Math.floor(p / PERIOD);
  const o = p - PERIOD * n;
  const structure = passedStructure(p, o);
  if (structure) return structure;
  if (n % 2 === 0 && Math.abs(o - CROSSING_AT) < 24) return 'crossing';
  if (n % 3 === 1 && within(o, STATION)) return 'station_pass';
  const land = R.rv.scenery;
  return land && !FROM_PICTURE.has(land) ? land : '';
}
