// The robot's watch by night; importing this file switches it on.
import { onNewGame } from '../../../core/new-game';
import { provide } from '../../hooks';
import { R } from '../../records';
import { n20Frame } from './around';
import { n20Cat } from './cat';
import { n20Fix, n20On, n20Plan, n20SleepLen } from './plan';
import { n20Ctx, n20View } from './view';
import { n20Update } from './watch';

provide({ n20Cat, n20Ctx, n20Fix, n20Frame, n20On, n20Plan, n20SleepLen, n20Update, n20View });

onNewGame(() => {
  R.n20 = null;
  R.n20sl = 0;
  R.n20far = R.n20offer = undefined;
});
