// What else is on an old cab's panel, beside the gauges: seams, switches, knobs, air slots and name plates, in fields of one width.
import { hash } from '../../art/kit';
import { W } from '../surface';
import { block, disc, round } from './brush';

const { floor } = Math;
const FIELD = 44;

/** How a field's corner and the size of its pixels place a thing in it. */
type Fitting = (x: number, y: number, sc: number, i: number) => void;

const switches: Fitting = (x, y, sc, i) => {
  for (let k = 0; k < 4; k++) {
    const at = x + (6 + 8 * k) * sc;
    block(at, y, 4 * sc, 7 * sc, '#2e3430');
    block(at + sc, y + (hash(5 * i + k) > 0.4 ? 1 : 4) * sc, 2 * sc, 2 * sc, '#b8b8a8');
  }
};

const slots: Fitting = (x, y, sc) => {
  for (let k = 0; k < 4; k++) {
    block(x + 10 * sc, y + 2 * k * sc, 24 * sc, sc, '#2e4a3e');
  }
};

const plate: Fitting = (x, y, sc) => {
  block(x + 12 * sc, y + sc, 20 * sc, 6 * sc, '#2e3430');
  block(x + 13 * sc, y + 2 * sc, 18 * sc, 4 * sc, '#c8b890');
  block(x + 15 * sc, y + 3 * sc, 14 * sc, sc, '#5a5240');
};

const knobs: Fitting = (x, y, sc) => {
  for (const at of [15, 28]) {
    disc(x + at * sc, y + 3 * sc, 3 * sc, '#1a1a1a');
    block(x + at * sc, y + sc, sc, 2 * sc, '#d8d8c8');
  }
};

const KINDS = [switches, slots, plate, switches, knobs];

/** One row of them across the frame, seen from its middle; `taken` names what the row has to leave free. */
export function fittings(
  y: number,
  sc: number,
  seed: number,
  taken: readonly (readonly [number, number])[] = [],
): void {
  const w = FIELD * sc;
  const fields = floor(W / w);
  const left = round((W - fields * w) / 2);
  for (let i = 0; i < fields; i++) {
    const x = left + i * w;
    if (taken.some(([from, to]) => x + 4 * sc < to && x + w - 4 * sc > from)) continue;
    KINDS[floor(KINDS.length * hash(3.7 * i + seed))](x, round(y), sc, i);
  }
}
