// The tame yokai; importing this file switches them on.
import { onNewGame } from '../../core/new-game';
import { provide } from '../hooks';
import { R } from '../records';
import { yk16Day, yk16Minute } from './days';
import { yk16Fx, ykFind } from './friends';
import { yk16Bye, yk16Free, yk16Rename } from './home';
import { yk16Ach, yk16Card, yk16Info } from './info';
import { yk16Task, yk16TaskDone } from './tending';
import { yk16Helpers, yk16View } from './view';
import { yk16Live } from './walking';

// Hands the feature's functions to the hooks as the module loads, and clears the run-time values
// in `R` at each new game, so that walkers and the pause between visits do not carry over from the
// game before.
provide({ yk16Ach, yk16Bye, yk16Card, yk16Day, yk16Free, yk16Fx, yk16Info, yk16Minute, yk16Rename, ykFind });
provide({ yk16Helpers, yk16Live, yk16Task, yk16TaskDone, yk16View });

onNewGame(() => {
  R.yk16L = undefined;
  R.yk16T = undefined;
  R.yk16f = null;
  R.yk16now = false;
});
