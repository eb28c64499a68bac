// From whatever a caller knows of a person, a look or any id, to the look. An id keeps its look for ever.
import { lookOf, randomLook } from '../../art/looks/resolve';
import { own } from '../../data/lookup';
import type { Look } from '../look';
import { strSeed } from '../tones';
import { LOCAL_LOOKS } from './body';
import { crowdLook, placeLook as dressFor } from './crowd';

const known = new Map<string, Look>();

export function resolveLook(look: Look | string | number | null | undefined): Look {
  if (look && typeof look === 'object') return look;
  const id = String(look ?? '');
  let found = known.get(id);
  if (!found) {
    found = lookOf(id) ?? own(LOCAL_LOOKS, id) ?? crowdLook(id) ?? randomLook(strSeed(id));
    known.set(id, found);
  }
  return found;
}

/** What somebody of a place wears, without a place in its crowd. */
export const placeLook = (place?: string | null, season?: string | null, k?: number | null, role?: string | null) =>
  dressFor(place || 'market', season || 'autumn', Math.trunc(k ?? 0) | 0, role || 'tf');
