// Animals along the line in the full window: the game has their columns as they are seen. Here they get their rows: beyond the rails or
// before the train, and birds on the wire.
import { clamp, hash, round } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import type { AnimalView } from '../../core/records/view';
import { seenAtEdge } from '../page/box';
import { drawAnimalAt, rowInTall } from '../shared/figures/animals';
import { frame, refill } from '../traces';
import { tunHide } from './animals';
import { wireYAt } from './line/poles';
import type { RideScene } from './scene';
import { turnedColumn } from './way-home';

/** The game's row for a bird on the wire, and how much lower wire and ground lie here. */
const WIRE = 118;
const LOWER = 84;
const FLIES_HIGH = new Set(['kite', 'butterfly']);

/** The verge on either side of the rails is dry, whatever lies beyond. */
const BEYOND = 3;
const BEFORE = [9, 13];

const behind = ({ z, key }: AnimalView): boolean => (z ?? hash(3.7 * key)) > 0.5;

/** Its row in a column of the way out; null where there is no wire to sit on, or no ground. */
function rowOf(a: AnimalView, x: number, { rail }: RideScene): number | null {
  if (a.perch === 'wire') {
    const wire = wireYAt(x);
    return wire === null ? null : wire + 2;
  }
  if (a.y !== null && a.y !== undefined) {
    return FLIES_HIGH.has(a.id) ? rowInTall(a) : round(a.y + LOWER * clamp(a.y / WIRE, 0, 1));
  }
  const back = behind(a);
  if (tunHide(x, back)) return null;
  if (back) return rail - BEYOND;
  return rail + round(BEFORE[1] - 2 * (a.z ?? 0) * (BEFORE[1] - BEFORE[0]));
}

const inAir = ({ perch, y }: AnimalView): boolean => perch === 'wire' || (y !== null && y !== undefined);
const shown = {} as AnimalView & { aloft: boolean };

/** The back pass draws those beyond the train: on the wire, in the air, or behind the rails. */
export function tallAnimals(ctx: Ctx, s: RideScene, pass: 'back' | 'front'): void {
  if (frame.stateless) return;
  const { view, t, home } = s;
  view.animals.forEach((animal, i) => {
    if (!animal.id || (inAir(animal) || behind(animal)) !== (pass === 'back')) return;
    const x = round(turnedColumn(home, animal.x));
    const y = rowOf(animal, x, s);
    if (y === null) return;
    refill(shown, animal);
    shown.aloft = inAir(animal);
    if (home) shown.dir = -animal.dir;
    ctx.globalAlpha = seenAtEdge(x);
    drawAnimalAt(ctx, shown, x, y, t, i);
    ctx.globalAlpha = 1;
  });
}
