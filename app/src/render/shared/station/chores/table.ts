// The things at the strip's station at which the robot works: where each stands when the game doesn't say, from how far he is at it, and
// which tool his animation asks for there.
import { frame } from '../../../traces';
import { cheapest } from '../../figures/ground';
import { mapX } from '../../metrics';
import { besideCab, besideTrain, cabDoorW } from '../layout';

type Tools = Readonly<Record<string, string | undefined>>;

interface ChoreRow {
  /** Tall column and depth. */
  x: number;
  z: number;
  /** World pixels from its middle. */
  reach: number;
  tools: Tools;
  /** A step aside, in tall columns: else one would hide the other. */
  aside?: number;
}

const AT_TEA: Tools = { sit: 'cup', rest: 'cup', talk: 'cup', listen: 'cup', idle: 'cup' };

// biome-ignore format: a table
const CHORES: Readonly<Record<string, ChoreRow>> = {
  veg_bed: { x: 30, z: 0.72, reach: 24, tools: { water: 'can', feed: 'feed', carry: 'crate', fix: 'can' } },
  tea_table: { x: 72, z: 0.42, reach: 20, tools: AT_TEA },
  feeder: { x: 50, z: 0.86, aside: -8, reach: 14, tools: { feed: 'feed', fix: 'feed' } },
  laundry: { x: 134, z: 0.96, reach: 24, tools: { carry: 'bucket' } },
  workbench: { x: 154, z: 0.84, aside: -5, reach: 16, tools: { fix: 'wrench', carry: 'crate' } },
  festival_prep: { x: 108, z: 0.3, reach: 22, tools: { carry: 'crate', fix: 'lantern', lantern: 'lantern' } },
};
export const CHORE_IDS: readonly string[] = Object.keys(CHORES);

/** What comes and goes: a holiday's things, the shelf of keepsakes, the person of a story. */
const GUESTS: Readonly<Record<string, ChoreRow>> = {
  fest13: { x: 116, z: 0.08, reach: 16, tools: {} },
  gifts13: { x: 20, z: 0.06, aside: 29, reach: 16, tools: {} },
  arc13: { x: 90, z: 0.5, reach: 16, tools: {} },
};

/** From the shelf of keepsakes to the tanuki who naps beside it. */
export const NAPS_BESIDE = 22;

const known: ReadonlyMap<string, ChoreRow> = new Map([...Object.entries(CHORES), ...Object.entries(GUESTS)]);
export const choreRow = (id: string): ChoreRow | undefined => known.get(id);

/** Half the width of what would hide a short train. */
const HIDES: Readonly<Record<string, number | undefined>> = { tea_table: 22, workbench: 20 };
/** So far from the middle of the workbench half of the washing is seen, and a holiday's things don't stand in it. */
const BESIDE_BENCH: Readonly<Record<string, number | undefined>> = { laundry: 20, fest13: 38 };

/** Past cab and workbench there is room. */
const FARTHEST = 150;
/** A holiday's things have air between their posts: so far from the cab's door he is seen beside them, and so far from his bench. */
const AIRY: Readonly<Record<string, readonly [door: number, seat: number] | undefined>> = { fest13: [30, 28] };
/** They go so far aside at most for not standing before his bench. */
const FROM_SEAT = 40;

/** The column nearest to a wanted one at which a thing stands neither before the cab's door nor at the workbench. */
function besideBench(id: string, x: number, room: number): number {
  const props = frame.view?.station?.props;
  const columnOf = (prop: string, column: (at: number) => number) => {
    const there = props?.find((one) => one.id === prop);
    return there ? column(there.x) : Number.NEGATIVE_INFINITY;
  };
  const behind = columnOf('workbench', (at) => choreColumn('workbench', at));
  const seat = columnOf('bench', mapX);
  const [door, beside] = AIRY[id] ?? [0, 0];
  const atCab = (at: number) => (door ? Math.abs(at - cabDoorW()) < door : besideCab(at) !== at);
  return cheapest(x, FARTHEST, (at) => {
    if (atCab(at) || Math.abs(at - behind) < room) return Number.POSITIVE_INFINITY;
    return Math.abs(at - seat) < beside ? FROM_SEAT : 0;
  });
}

/** The column of the strip at which one stands that the game has at `x`: never before the cab's door. */
export function choreColumn(id: string, x = choreRow(id)!.x): number {
  const at = mapX(x + (choreRow(id)?.aside ?? 0));
  if (HIDES[id]) return besideTrain(at, HIDES[id]);
  const room = BESIDE_BENCH[id];
  return room ? besideBench(id, at, room) : besideCab(at);
}

const station: ReadonlySet<string> = new Set(CHORE_IDS);
/** Props of the station that are drawn as chores. */
export const isChoreProp = (id: string): boolean => station.has(id);
