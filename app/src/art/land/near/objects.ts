// Everything that stands in the near fields, slot by slot. Within a slot what comes later stands in front.
import { hash } from '../../kit';
import { floor } from '../brush';
import type { Stretch } from '../stretch';
import type { Band } from './band';
import { isOpen } from './openings';
import { fieldTree, riceSlot } from './rice';
import { bentPine, regionSig } from './signatures';
import type { Spot } from './spot';
import { citySlot } from './town';
import { villageSlot } from './village';
import { waterfall } from './waterfall';
import { coastSlot, forestShrine, forestSlot, mountainSlot, riverSlot, treeBehind } from './wild';

const SLOTS: Readonly<Record<string, ((at: Spot) => void) | undefined>> = {
  rice: riceSlot,
  village: villageSlot,
  city_edge: citySlot,
  river: riverSlot,
  coast: coastSlot,
  mountain: mountainSlot,
  forest: forestSlot,
};

function spotAt(L: Stretch, S: number, band: Band): Spot {
  const sx = 6 * S;
  return {
    ...band,
    L,
    S,
    sx,
    kind: L.kindAt(sx),
    segment: floor(sx / L.segW),
    r: hash(1.913 * S + 7.7),
    r2: hash(3.71 * S + 1.3),
    live: (kind, y, a, dx = 0) => L.dyn.push([kind, sx - L.ox + dx, y, a]),
  };
}

/** A wood's edge comes a little way into an opening, over the ragged end of its dark floor. */
const leftOpen = (kind: string, S: number) => isOpen(6 * S, kind === 'forest' ? -8 : 3);

export function objAt(L: Stretch, S: number, band: Band): void {
  if (leftOpen(L.kindAt(6 * S), S)) return;
  const at = spotAt(L, S, band);
  regionSig(at);
  SLOTS[at.kind]?.(at);
}

/** What stands behind everything else. */
export function hindmostAt(L: Stretch, S: number, band: Band): void {
  const kind = L.kindAt(6 * S);
  if (leftOpen(kind, S)) return;
  if (kind === 'forest') treeBehind(spotAt(L, S, band));
  else if (kind === 'rice') fieldTree(spotAt(L, S, band));
}

/** What stands before everything else. */
export function foremostAt(L: Stretch, S: number, band: Band): void {
  const at = spotAt(L, S, band);
  const { kind, sx } = at;
  if (!leftOpen(kind, S)) bentPine(at);
  if (S % 27 === 13 && kind === 'forest' && !isOpen(sx, 16) && !isOpen(sx + 28)) forestShrine(at);
}

export function waterfallAt(L: Stretch, S: number, band: Band): void {
  if (S % 41 === 20 && L.kindAt(6 * S) === 'mountain' && !isOpen(6 * S, 16)) waterfall(spotAt(L, S, band));
}
