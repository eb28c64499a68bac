// What every arrival in a town adds to the robot's keepsakes.
import { state } from '../records';
import { ekibenBuy } from './lunch-boxes';
import { stampGive } from './stamps';

const REMEMBERED = 12;

/** Every arrival counts, and may bring a stamp and a lunch box. */
export function v11Town(id: string): void {
  if (!state.tut.done) return;
  const { towns, recent } = state.v11;
  towns[id] = (towns[id] ?? 0) + 1;
  recent.push({ id, g: state.gt });
  if (recent.length > REMEMBERED) recent.splice(0, recent.length - REMEMBERED);
  stampGive(id);
  ekibenBuy(id);
}
