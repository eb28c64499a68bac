// Everything that stands in the near fields, slot by slot. Within a slot what comes later stands in front.
import { hash } from '../../kit';
import { floor, wrap } from '../brush';
import type { Stretch } from '../stretch';
import type { Band } from './band';
import { beforeTheWood, inTheOpen, LODGE, LODGES } from './open';
import { riceSlot } from './rice';
import { regionSig } from './signatures';
import type { Spot } from './spot';
import { citySlot } from './town';
import { villageSlot } from './village';
import { coastSlot, forestShrine, forestSlot, lodge, mountainSlot, riverSlot, treeBehind } from './wild';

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

export function objAt(L: Stretch, S: number, band: Band): void {
  const at = spotAt(L, S, band);
  regionSig(at);
  SLOTS[at.kind]?.(at);
}

/** What stands behind everything else. */
export function hindmostAt(L: Stretch, S: number, band: Band): void {
  if (L.kindAt(6 * S) === 'forest') treeBehind(spotAt(L, S, band));
}

/** What stands before everything else. */
export function foremostAt(L: Stretch, S: number, band: Band): void {
  const at = spotAt(L, S, band);
  const { kind, yb, yf } = at;
  if (S % 27 === 13 && kind === 'forest') forestShrine(at);
  else if (kind === 'forest' || kind === 'mountain') beforeTheWood(at);
  else inTheOpen(at);
  if (wrap(S, LODGES) !== LODGE) return;
  if (kind === 'river') lodge(at, yb + 2);
  else if (kind === 'mountain') lodge(at, yf - 1);
}
