// The street's depth and rows, and its seeded draws.
import { round } from '../../../art/kit';
import type { Draws, StreetRows } from './types';

const depthOf = (rows: number) => Math.max(22, Math.min(72, rows));
/** Rows of street that belong to a strip of this height. */
export const townRoom = (height: number): number => depthOf(round(0.42 * height));
/** The zoom at which a strip is mostly seen. */
const CLOSE = 1.5;
/** Rows of houses that the camera shows from close by before the street gets all of its own. */
const HOUSES = 60;
/** Those under the houses; a low strip has more use for the houses. */
export const townDepth = (height: number): number =>
  Math.min(townRoom(height), depthOf(Math.max(round(0.42 * height) - 18, Math.floor(height / CLOSE) - HOUSES)));

export function townGeo(D: number, room = D): StreetRows {
  const fs = Math.max(4, round(0.15 * D));
  const rd = Math.max(6, round(0.36 * D));
  const fg = Math.max(4, round(0.15 * D));
  const road0 = 200 + fs + 1;
  return { D, room, fs, rd, fg, ns: D - fs - rd - fg, road0, road1: road0 + rd, near1: 200 + D - fg };
}

/**
 * The row on a platform's concourse for what has its foot, or lies, on `row` of a deep street. On a shallow one it stands higher, as far as the
 * train allows, and nearer to the viewer it keeps its distance from the edge.
 */
const BEHIND = 236;
export const onConcourse = ({ D, room }: StreetRows, row: number): number =>
  row - Math.min(room - D, row < BEHIND ? 10 : room);

/** What a town's sights may take in the lowest strips, where even the usual camera shows too little. */
const LEAST = 40;

/** The first row that the camera shows from close by when it has the whole street in view. Sights stand below it. */
export const firstRow = (height: number, D: number): number =>
  200 - Math.min(height - D, Math.max(round(height / CLOSE) - D, LEAST));

/** The streets' own number for a name; figures have another. */
export function strSeed(text: string): number {
  let v = 7;
  for (let i = 0; i < text.length; i++) v = (v * 31 + text.charCodeAt(i)) % 100003;
  return v;
}

/** Products stay below 2^46, so they are exact. */
export function tRng(seed: number): Draws {
  let s = (Math.abs(Math.floor(seed * 9301 + 49297)) % 233280) + 1;
  return () => {
    s = (s * 16807) % 2147483647;
    return (s - 1) / 2147483646;
  };
}

/** One draw. */
export const pick = <T>(r: Draws, list: readonly T[]): T => list[Math.floor(r() * list.length)];
