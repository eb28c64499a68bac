// The chart's own chance: the same day and difficulty give the same night, also after a restart.
import { QM } from '../../core/qm';
import type { ContentTables } from '../../data/api';
import type { YokaiId } from '../../data/ids';
import type { Difficulty } from '../track';

export type Draw = () => number;

export function chartChance(day: number, difficulty: Difficulty): Draw {
  let state = (day * 7919 + 31 * difficulty.length) >>> 0 || 1;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
}

const weight = (id: string): number => yokaiRow(id)?.w || 1;

type Yokai = ContentTables['yokai'][YokaiId];
export const yokaiRows = (): Partial<Record<string, Yokai>> => QM.DATA.yokai;
export function yokaiRow(id: string): Yokai | undefined {
  const rows = yokaiRows();
  return Object.hasOwn(rows, id) ? rows[id] : undefined;
}

/** One of the yokai, each as likely as its weight. */
export function pickYokai(ids: readonly string[], draw: Draw): string {
  let x = draw() * ids.reduce((sum, id) => sum + weight(id), 0);
  for (const id of ids) {
    x -= weight(id);
    if (x <= 0) return id;
  }
  return ids[ids.length - 1];
}
