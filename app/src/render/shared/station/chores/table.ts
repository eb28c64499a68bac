// The things at the strip's station at which the robot works: where each stands when the game doesn't say, from how far he is at it, and
// which tool his animation asks for there.
import { mapX } from '../../metrics';
import { besideCab, SLAY, teaColumn } from '../layout';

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
  feeder: { x: 50, z: 0.86, aside: 84, reach: 14, tools: { feed: 'feed', fix: 'feed' } },
  laundry: { x: 134, z: 0.96, reach: 24, tools: { carry: 'bucket' } },
  workbench: { x: 154, z: 0.84, reach: 16, tools: { fix: 'wrench', carry: 'crate' } },
  festival_prep: { x: 108, z: 0.3, reach: 22, tools: { carry: 'crate', fix: 'lantern', lantern: 'lantern' } },
};
export const CHORE_IDS: readonly string[] = Object.keys(CHORES);

/** What comes and goes: a holiday's things, the shelf of keepsakes, the person of a story. */
const GUESTS: Readonly<Record<string, ChoreRow>> = {
  fest13: { x: 116, z: 0.08, reach: 16, tools: {} },
  gifts13: { x: 20, z: 0.6, aside: 29, reach: 16, tools: {} },
  arc13: { x: 90, z: 0.5, reach: 16, tools: {} },
};

/** From the shelf of keepsakes to the tanuki who naps beside it. */
export const NAPS_BESIDE = 22;

const known: ReadonlyMap<string, ChoreRow> = new Map([...Object.entries(CHORES), ...Object.entries(GUESTS)]);
export const choreRow = (id: string): ChoreRow | undefined => known.get(id);

/** From the platform's end to the washing before the waiting room, where a holiday's things stand, and to the workbench beside it. */
const WASHING = 28;
const BENCH = 75;
/** The column of the strip at which one stands that the game has at `x`: a step aside, and never before the cab's door. */
export function choreColumn(id: string, x: number): number {
  if (id === 'workbench') return SLAY.pc1 - BENCH;
  if (id === 'tea_table') return teaColumn();
  // Before the open land under the canopy; at the other end the train stands.
  if (id === 'veg_bed') return SLAY.anchors.roof!;
  if (id === 'laundry' || id === 'fest13') return SLAY.pc1 - WASHING;
  return besideCab(mapX(x + (choreRow(id)?.aside ?? 0)));
}

const station: ReadonlySet<string> = new Set(CHORE_IDS);
/** Props of the station that are drawn as chores. */
export const isChoreProp = (id: string): boolean => station.has(id);
