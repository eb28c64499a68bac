// Where the find of the moment lies on the ground of a town's street: on free ground near to where the game has it, and there it stays. People
// and animals stop beside it and pass behind it.
import type { View } from '../../core/records/view';
import { F22H } from '../traces';

/** Stands among a street's figures. */
interface Place {
  kind: string;
  x: number;
  wy: number;
}
const known = { id: '', seed: 0, x: 0 };
const find: Place = { kind: 'seen', x: 0, wy: 0 };
const seen: Place[] = [];

/** What of the street wants to be seen; the list is refilled by the next call. */
export function toBeSeen(view: View): readonly Place[] {
  seen.length = 0;
  const f = view.f22?.find;
  const same = !!f && f.id === known.id && f.seed === known.seed && f.x === known.x;
  if (!same) F22H.free = null;
  if (F22H.free !== null) seen.push(find);
  return seen;
}

/**
 * Gives a new find its place: `free` answers the column for it nearest to the game's, on this row. Null without one on the ground.
 */
export function placeFind(
  view: View,
  rowOf: (z: number) => number,
  free: (x: number, row: number) => number,
): Place | null {
  const f = view.f22?.find;
  if (!f || f.pl === 'air') return null;
  if (F22H.free !== null) return find;
  Object.assign(known, { id: f.id, seed: f.seed, x: f.x });
  find.wy = rowOf(f.z);
  F22H.free = find.x = free(f.x, find.wy);
  return find;
}
