// The small quiet things that show up at the edge of the eye, by id, as rows of palette letters. All face right; some have two frames.
import { BEASTS, BIRDS, BUGS } from './animals';
import type { Rows } from './palette';
import { OVERLAYS, THINGS, TRACES } from './things';

export const SPR: Readonly<Record<string, readonly Rows[] | undefined>> = {
  ...BIRDS,
  ...BEASTS,
  ...BUGS,
  ...THINGS,
  ...TRACES,
  ...OVERLAYS,
};
