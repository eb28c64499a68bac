// The places of the map as trips ask about them: their row, their region, their kind, and whether he has been there.
import { own } from '../../data/lookup';
import type { Town } from '../../data/towns';
import { TOWNS } from '../../data/towns';
import { state } from '../records';

export const placeOf = (id: string | null | undefined): Town | undefined => own(TOWNS, id);
export const regionOf = (id: string | null | undefined): string => placeOf(id)?.region ?? 'local';

type PlaceKind = 'vil' | 'big' | 'loc';
/** A settlement, a city, or a town near home. */
export const kind21 = (place: Town | undefined): PlaceKind => (place?.vil ? 'vil' : place?.big ? 'big' : 'loc');

/** The first arrival leaves the place's stamp. */
export const visited = (id: string): boolean => own(state.stamps, id) !== undefined;

/** His own station, as stamp book and departure board know it. */
export const HOME_STAMP = 'dovurodi';
/** The text key of a place's name; the home station is Dovurodi. */
export const townKey = (id: string) => (id === HOME_STAMP ? 'v11.dovurodi' : `town.${id}`);
