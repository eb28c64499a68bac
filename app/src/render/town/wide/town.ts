// The town that the strip shows: its street, where the game's places lie in it, and the moment's state that all its painters read. It
// outlasts the scene until he is home, so that the game can still ask for districts.
import { clamp } from '../../../art/kit';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { turnedGold } from '../../light/turn';
import { WIDE } from '../../shared/metrics';
import { inWide } from '../../surface';
import { V8 } from '../../traces';
import type { StreetKit } from '../street/types';

export const TWN = {
  T: null as StreetKit | null,
  id: '',
  /** Where the game's columns 0 to 180 lie. */
  ax0: 0,
  aw: 1,
  /** Seconds on the scene's clock, and since a train came or leaves. */
  t: 0,
  trE: 99,
  rain: false,
  /** The season by which people are dressed. */
  sea: 'autumn',
  /** The feet row of those right before the houses. */
  farY: 0,
};

/** How far shops, lamps and signs are lit: with the dark, and in the strip already in the golden light of the afternoon. */
export function townLit(): number {
  if (!inWide) return clamp((env.dark - 0.22) / 0.45, 0, 1);
  const golden = env.hour >= 15 ? (turnedGold() - 0.25) * 0.8 : 0;
  return clamp(Math.max((env.dark - 0.14) / 0.42, golden), 0, 1);
}

/** The kind of the district at a column of the game, or of the strip's world. */
export function districtAt(x: number | null | undefined, wide = false): string | null {
  const { T, ax0, aw } = TWN;
  if (!T || x === null || x === undefined || Number.isNaN(x)) return null;
  const at = wide ? x : ax0 + (x / 180) * aw;
  return (T.dis.find(({ x1 }) => at < x1) ?? T.dis[T.dis.length - 1]).k;
}

const sight: [x: number, y: number, w: number, h: number] = [0, 0, 0, 0];
/** Where the landmark is in the picture while he goes to see it and stands there; else null. Read it at once. */
export function sightBox({ scene, walk, robot }: View): Readonly<typeof sight> | null {
  const { T } = TWN;
  if (scene !== 'town' || !T || !V8.town) return null;
  const { kind, id } = robot?.target ?? {};
  const there = walk ? walk.spot === 'landmark' : kind === 'landmark' && id === 'landmark';
  if (!there) return null;
  [sight[0], sight[1], sight[2], sight[3]] = T.lm;
  sight[1] += V8.town.base - 200;
  return sight;
}

/** Page pixels of the status line over the platform. It may lie over the roof of his train: its windows reach so many rows over the rails. */
const WORDS = 28;
const WINDOWS = 37;
/** Rows of the platform's edge under its wheels. */
const PLATFORM = 3;
/** He comes or leaves with his train, or is in its door. */
const withHisTrain = ({ robot, town }: View): boolean => !!town?.drives || (robot?.ent ?? 0) > 0;

/**
 * The first row of the picture in which a town's sights are seen, and his train's windows free of words while he is there; null elsewhere. A
 * world pixel is `k` device pixels large.
 */
export function townTop(view: View, k: number): number | null {
  if (view.scene !== 'town' || !TWN.T || !V8.town) return null;
  const { base } = V8.town;
  const sights = base - 200 + TWN.T.vis;
  if (!withHisTrain(view)) return sights;
  // In the lowest strips its wheels count for more than its roof.
  const free = Math.max(base - WINDOWS - (WORDS * WIDE.dpr) / k, base + PLATFORM - WIDE.bh / k);
  return Math.min(sights, free);
}

export interface TownDistrict {
  id: string;
  type: string;
  landmark: boolean;
  x0: number;
  x1: number;
  /** The same edges in the game's columns: the first and the last lie beyond them. */
  u0: number;
  u1: number;
}

export function townDistricts(): TownDistrict[] {
  const { T, ax0, aw } = TWN;
  const u = (x: number) => Math.round(((x - ax0) / aw) * 180);
  return (T?.dis ?? []).map(({ k, type, lm, x0, x1 }) => ({
    id: k,
    type,
    landmark: lm,
    x0,
    x1,
    u0: u(x0),
    u1: u(x1),
  }));
}
