// Animals along the line in the full window: the game has their columns as they are seen. Here they get their rows: beyond the rails or
// before the train, and birds on the wire.
import { hash, round } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import type { AnimalView } from '../../core/records/view';
import { seenAtEdge } from '../page/box';
import { drawAnimalAt, rowInTall } from '../shared/figures/animals';
import { frame, refill } from '../traces';
import { tunHide } from './animals';
import { wireYAt } from './line/poles';
import type { RideScene } from './scene';
import { turnedColumn } from './way-home';

/** The game's rows for a bird on the wire and on the ground, and how much lower the wire is here. */
const [WIRE, GROUND] = [118, 166];
const LOWER = 84;
const FLIES_HIGH = new Set(['kite', 'butterfly']);

/** The verge on either side of the rails is dry, whatever lies beyond. */
const BEYOND = 3;
const BEFORE = [9, 13];

const behind = ({ z, key }: AnimalView): boolean => (z ?? hash(3.7 * key)) > 0.5;
const groundOf = (a: AnimalView, rail: number): number =>
  behind(a) ? rail - BEYOND : rail + round(BEFORE[1] - 2 * (a.z ?? 0) * (BEFORE[1] - BEFORE[0]));

/** Its row in a column of the way out; null where there is no wire to sit on, or no ground. */
function rowOf(a: AnimalView, x: number, { rail }: RideScene): number | null {
  if (a.perch === 'wire') {
    const wire = wireYAt(x);
    return wire === null ? null : wire + 2;
  }
  if (FLIES_HIGH.has(a.id)) return rowInTall(a);
  const [y, wire, ground] = [a.y ?? GROUND, WIRE + LOWER, groundOf(a, rail)];
  if (y <= WIRE) return round((y * wire) / WIRE);
  // It rises from where it stood.
  return tunHide(x, behind(a)) ? null : round(wire + ((ground - wire) * (y - WIRE)) / (GROUND - WIRE));
}

const inAir = ({ perch, y }: AnimalView): boolean => perch === 'wire' || (y !== null && y !== undefined);
const beyondTheTrain = (a: AnimalView): boolean => a.perch === 'wire' || FLIES_HIGH.has(a.id) || behind(a);
const shown = {} as AnimalView & { aloft: boolean };

/** The back pass draws those beyond the train: on the wire, high in the air, or behind the rails. */
export function tallAnimals(ctx: Ctx, s: RideScene, pass: 'back' | 'front'): void {
  if (frame.stateless) return;
  const { view, t, home } = s;
  view.animals.forEach((animal, i) => {
    if (!animal.id || beyondTheTrain(animal) !== (pass === 'back')) return;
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
