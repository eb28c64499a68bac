// Where there is room on the far pavement for a town's stalls: they are spread along the street as far as people shop there, and each moves to the
// nearest place where it hides nothing that makes the town: its station's name, its landmark, and whatever else the street's painters have marked
// as a sight.
import { cheapest } from '../../shared/figures/ground';
import { W } from '../../surface';
import { DSURF } from '../street/tables';
import type { LayoutDistrict, StreetKit } from '../street/types';

export type Span = readonly [from: number, to: number];

/** Every sight of the street, its landmark among them. */
export const sightsOf = ({ sights, lm: [x, , w] }: Pick<StreetKit, 'sights' | 'lm'>): readonly Span[] => [
  ...sights,
  [x, x + w],
];

/** The landmark's district is for the landmark, water is for the eye, and on a farm road nobody shops. */
const quiet = ({ k, lm, type }: LayoutDistrict): boolean => lm || type === 'water' || DSURF[k] === 'dirt';

const EDGE = 8;
const FIRST = 12;
const WIDEST = 40;
/** Columns of a village's halt before which nothing is sold; in Kurama a tengu looks out beside it. */
const HALT = 76;
const KURAMA_HALT = 140;

function shopping({ dis, x0, id }: StreetKit): Span[] {
  const list: Span[] = [];
  for (const district of dis) {
    if (quiet(district)) continue;
    const halt = district.k === 'vstation' ? (id === 'kurama' ? KURAMA_HALT : HALT) : 0;
    const from = Math.max(district.x0 + EDGE, x0 + FIRST) + halt;
    if (district.x1 - EDGE - from >= WIDEST) list.push([from, district.x1 - EDGE]);
  }
  return list.length ? list : [[x0 + FIRST, W - EDGE]];
}

const room = ([from, to]: Span) => Math.max(0, to - from - WIDEST);

/** The column at a share of all room there is. */
function spotAt(list: readonly Span[], share: number): number {
  let p = share * list.reduce((sum, span) => sum + room(span), 0);
  for (const span of list) {
    if (room(span) >= p || span === list.at(-1)) return Math.round(span[0] + Math.min(p, room(span)));
    p -= room(span);
  }
  return 0;
}

const GAP = 22;
/** The next column from which a stall is clear of the last one. */
function afterLast(list: readonly Span[], wanted: number, width: number, last: number): number {
  const x = last + GAP;
  if (wanted >= x) return wanted;
  const next = list.find(([from, to]) => x < from || x + width <= to);
  return next ? Math.max(x, next[0]) : x;
}

const overlaps = (x: number, w: number, spans: readonly Span[], air = 0): boolean =>
  spans.some(([from, to]) => x < to + air && x + w > from - air);

/** Columns between a stall and a sight or the next stall. */
const AIR = 2;
/** Columns of the large thing that only this place has: at the street's near edge it would stand before whatever is sold. */
const OWN_THING = 26;
/** So many columns it goes farther for a place with nothing else on the pavement or before it, for one where people shop, and for one that is kept. */
const COST = { things: 30, elsewhere: 60, kept: 1000 };

/** It steps so far aside at most for its keeper's face, and so far from the place's own thing, where his customers stand. */
const STEP = 20;
const CUSTOMER = 12;
/** So far a car at most. */
const ASIDE = 90;
/** Half of a face with some air, half of a tree's crown, and the rows of the lowest lamp that reaches up to the face. */
const FACE = 7;
const CROWN = 11;
const TALL = 30;

/** Whether a post or a tree at the near edge hides somebody's face in a column. */
function hidesFace({ poles, flights, th, treesX }: StreetKit): (x: number) => boolean {
  const posts = [...poles, ...flights.filter(([, y]) => y < th - TALL).map(([x]) => x)];
  const near = (list: readonly number[], x: number, half: number) => list.some((at) => Math.abs(at - x) < half);
  return (x) => near(posts, x, FACE) || near(treesX, x, CROWN + FACE);
}

/** Left columns for stalls of these widths, each at its share of the street, and off the place that is `kept` for the notice board. */
export function stallColumns(
  kit: StreetKit,
  widths: readonly number[],
  shares: readonly number[],
  kept: Span,
): number[] {
  const list = shopping(kit);
  const sights = sightsOf(kit);
  const own = Object.values(kit.w21u).flatMap((x): Span[] => (x ? [[x, x + OWN_THING]] : []));
  const things = [...kit.farX, ...own];
  const elsewhere = kit.dis.filter(quiet).map(({ x0, x1 }): Span => [x0, x1]);
  const taken: Span[] = [];
  let last = Number.NEGATIVE_INFINITY;
  for (const [i, w] of widths.entries()) {
    const wanted = afterLast(list, spotAt(list, shares[i]), w, last);
    last = wanted + w;
    let best = wanted;
    let least = Number.POSITIVE_INFINITY;
    for (let x = kit.x0 + FIRST; x + w <= W - EDGE; x++) {
      if (overlaps(x, w, sights, AIR) || overlaps(x, w, taken, AIR)) continue;
      const cost =
        Math.abs(x - wanted) +
        (overlaps(x, w, things) ? COST.things : 0) +
        (overlaps(x, w, [kept], AIR) ? COST.kept : 0) +
        (overlaps(x, w, elsewhere) ? COST.elsewhere : 0);
      if (cost >= least) continue;
      least = cost;
      best = x;
    }
    taken.push([best, best + w]);
  }
  const hides = hidesFace(kit);
  return widths.map((w, i) => {
    const others = [...sights, kept, ...taken.filter((_, k) => k !== i)];
    const [home] = taken[i];
    const at = cheapest(home, STEP, (x) => {
      const outside = x < kit.x0 + FIRST || x + w > W - EDGE;
      if (x !== home && (outside || overlaps(x, w, others, AIR) || overlaps(x, w, elsewhere)))
        return Number.POSITIVE_INFINITY;
      return (hides(x + w / 2) ? STEP : 0) + (overlaps(x, w, things) || overlaps(x, w, own, CUSTOMER) ? STEP : 0);
    });
    taken[i] = [at, at + w];
    return at;
  });
}

/** Cars park before no stall, and not in each other. They are too low to hide a sight. */
export function parkBeside(kit: StreetKit, stalls: readonly Span[]): void {
  const taken = [...stalls];
  for (const car of kit.amid) {
    if (!car.car) continue;
    const { width } = car.shape;
    car.x = cheapest(car.x, ASIDE, (x) =>
      x < kit.x0 || x + width > W || overlaps(x, width, taken, AIR) ? Number.POSITIVE_INFINITY : 0,
    );
    taken.push([car.x, car.x + width]);
  }
}
