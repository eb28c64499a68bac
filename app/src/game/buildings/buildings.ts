// The station's buildings as facts: their records, how many stand, what they give together, and which may be started.
// Choosing, building and finishing them is in choice.ts and construction.ts, the daily income in station/station-day.ts.
import type { SiteRecord } from '../../core/records/state';
import type { BuildingFx } from '../../data/buildings';
import { ST_LEVEL, STB, STB_ORDER } from '../../data/buildings';
import type { Id, StationBuildingId } from '../../data/ids';
import { own } from '../../data/lookup';
import { stEarly20 } from '../clock/play-hours';
import { state } from '../records';
import { partFx } from '../robot/parts/effects';
import { clamp } from '../shared/maths';

export const building = (id: string | null | undefined) => own(STB, id);

/** A building's record, made when it is first looked at. */
export function stB(id: string): SiteRecord {
  const b = state.station!.b;
  if (!Object.hasOwn(b, id)) b[id] = { st: 'ruin', p: 0 };
  return b[id];
}

export const stDone = <K extends string>(id: Id<K, StationBuildingId>) => own(state.station?.b, id)?.st === 'done';

/** Only the ordinary buildings count. */
export function stCount(): number {
  let n = 0;
  for (const id of STB_ORDER) if (stDone(id)) n++;
  return n;
}

/** 0 to 6 */
export function stLevel(): number {
  const n = stCount();
  let level = 0;
  for (const needed of ST_LEVEL) if (n >= needed) level++;
  return level;
}

type FxKey = { [K in keyof BuildingFx]-?: BuildingFx[K] extends number | undefined ? K : never }[keyof BuildingFx];

const givers = new Map<string, { id: string; amount: number }[]>();

/** The buildings that give some of an effect: every frame asks for several. */
function giversOf(key: string) {
  let known = givers.get(key);
  if (!known) {
    const all = Object.keys(STB).map((id) => ({ id, amount: building(id)?.fx[key as FxKey] ?? 0 }));
    known = all.filter(({ amount }) => amount);
    givers.set(key, known);
  }
  return known;
}

/** An effect summed over all finished buildings. */
export function stFxSum(key: string): number {
  let sum = 0;
  for (const { id, amount } of giversOf(key)) if (stDone(id)) sum += amount;
  return sum;
}

export const stWard = () => clamp(stFxSum('ward') + partFx('ward'), 0, 1);
export const freeHomes = () => stFxSum('home') - (state.station?.residents.length ?? 0);

/** Train and station have all that an ordinary life gives them. */
export const lateGame = () => state.train.tier >= 4 && !!state.station && stCount() >= STB_ORDER.length;

export function stUnlocked(id: string): boolean {
  const content = building(id);
  if (!content || !state.station || (own(state.station.b, id)?.st ?? 'ruin') !== 'ruin') return false;
  if (state.day < content.day || stEarly20(content)) return false;
  if (content.special && !lateGame()) return false;
  return (content.need ?? []).every(stDone);
}

/** The repairs that the first versions of the station knew follow the buildings that took their place. */
export function stRepairsSync(): void {
  state.repairs.lantern = stDone('lamp_row');
  state.repairs.bench = stDone('waiting_room') || stDone('platform');
  state.repairs.roof = stDone('roof');
}
