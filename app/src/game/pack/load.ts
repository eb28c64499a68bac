import { own } from '../../data/lookup';
import { V14 } from '../../data/pack';
import { state } from '../records';
import { v14S } from '../saved-game/feature-records';
import { v14Fresh } from '../saved-game/fresh';

/** At the end of a load: nothing in the pack is unknown or empty. */
export function v14Load(): void {
  const saved = v14S();
  const { pack, st, day } = v14Fresh();
  saved.pack ??= pack;
  saved.st ??= st;
  saved.day ??= day;
  state.inv = Array.isArray(state.inv) ? state.inv.filter((item) => item && own(V14.ITEMS, item.id) && item.n > 0) : [];
}
