// The places of the map as trips ask about them: their row, their region, their kind, and whether he has been there.
import { QM } from '../../core/qm';
import type { Town } from '../../data/towns';
import { state } from '../records';
import { row } from '../shared/content';

export const placeOf = (id: string | null | undefined): Town | undefined => row<Town>(QM.DATA.towns, id);
export const regionOf = (id: string | null | undefined): string => placeOf(id)?.region ?? 'local';

export type PlaceKind = 'vil' | 'big' | 'loc';
/** A settlement, a city, or a town near home. */
export const kind21 = (place: Town | undefined): PlaceKind => (place?.vil ? 'vil' : place?.big ? 'big' : 'loc');

/** The first arrival leaves the place's stamp. */
export const visited = (id: string): boolean => row(state.stamps, id) !== undefined;

/** The text key of a place's name; the home station is Dovurodi. */
export const townKey = (id: string) => (id === 'dovurodi' ? 'v11.dovurodi' : `town.${id}`);
