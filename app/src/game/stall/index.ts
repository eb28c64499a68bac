// The robot's own stall in the towns; importing this file switches it on.
import { onNewGame } from '../../core/new-game';
import { provide } from '../hooks';
import { R } from '../records';
import { stallView, townStall14 } from './live';
import { inv14TownEnd, inv14TownStart } from './plan';

provide({ inv14TownStart, inv14TownEnd, stallView, townStall14 });

onNewGame(() => {
  R.st14 = null;
});
