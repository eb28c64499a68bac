// What is saved of the robot's pack: its size and the day's count in `state.v14`, the things themselves in `state.inv`.
import { own } from '../../data/lookup';
import { V14 } from '../../data/pack';
import { state } from '../records';
import { v14Fresh } from '../saved-game/fresh';

/** The record of the pack, made when it is first asked for. */
export const v14S = () => (state.v14 ??= v14Fresh());

/** At the end of a load: nothing in the pack is unknown or empty. */
export function v14Load(): void {
  // A game saved while the feature was young may have only a part of the record.
  const saved = v14S();
  const { pack, st, day } = v14Fresh();
  saved.pack ??= pack;
  saved.st ??= st;
  saved.day ??= day;
  state.inv = Array.isArray(state.inv) ? state.inv.filter((item) => item && own(V14.ITEMS, item.id) && item.n > 0) : [];
}
