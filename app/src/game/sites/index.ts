// The station's building sites; importing this file switches them on.
import { onNewGame } from '../../core/new-game';
import { provide } from '../hooks';
import { R } from '../records';
import { site16 } from './active';
import { helpers16, helpers22, helpRes16 } from './helpers';
import { back16, open16, phase16 } from './phases';
import { sitesView16 } from './view';
import { siteLife, siteWork } from './work';

provide({ back16, helpers16, helpers22, helpRes16, open16, phase16, site16, siteLife, siteWork, sitesView16 });

onNewGame(() => {
  R.j16 = R.open16 = null;
  R.j16last = R.h16 = R.h22 = undefined;
});
