// The small quiet things that show up at the edge of the eye, by id, as rows of palette letters. All face right; some have two frames.
import type { PlayedFindId } from '../../data/finds';
import type { FindId } from '../../data/ids';
import { BEASTS, BIRDS, BUGS } from './animals';
import type { Rows } from './palette';
import { OVERLAYS, THINGS, TRACES } from './things';

const FINDS: Record<Exclude<FindId, PlayedFindId>, readonly Rows[]> = {
  ...BIRDS,
  ...BEASTS,
  ...BUGS,
  ...THINGS,
  ...TRACES,
};

export const SPR: Readonly<Record<string, readonly Rows[] | undefined>> = { ...FINDS, ...OVERLAYS };
