// The robot's pack of small things; importing this file switches it on.
import { onNewGame } from '../../core/new-game';
import { own } from '../../data/lookup';
import { V14 } from '../../data/pack';
import { v14Fresh } from '../fresh';
import { provide } from '../hooks';
import { v14S } from '../later-records';
import { R, state } from '../records';
import { D } from '../shared/content';
import { packUp } from './bigger';
import { foundView } from './ground';
import { itemPrice } from './prices';
import { inv14Day, inv14Garden, inv14Gather, inv14Ride } from './sources';
import { invInfo, packView } from './view';

/** At the end of a load: nothing in the pack is unknown or empty. */
export function v14Load(): void {
  if (!D().V14) return;
  const saved = v14S();
  const { pack, st, day } = v14Fresh();
  saved.pack ??= pack;
  saved.st ??= st;
  saved.day ??= day;
  state.inv = Array.isArray(state.inv) ? state.inv.filter((item) => item && own(V14.ITEMS, item.id) && item.n > 0) : [];
}

provide({ inv14Day, inv14Garden, inv14Gather, inv14Ride, itemPrice, invInfo, packUp, packView, foundView, v14Load });

onNewGame(() => {
  R.found14 = undefined;
});
