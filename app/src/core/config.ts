// All tunables, read-only while the game runs: one record whose sections live by topic in config/.
// Section names that carry a version stay as they are: code, content and texts know them by these names.
import * as clock from './config/clock';
import * as light from './config/light';
import * as moments from './config/moments';
import * as night from './config/night';
import * as opening from './config/opening';
import * as page from './config/page';
import * as robot from './config/robot';
import * as trips from './config/trips';
import * as view from './config/view';
import { QM } from './qm';

export type { Range } from './config/shapes';

export const CONFIG = {
  ...page,
  ...view,
  ...light,
  ...clock,
  ...robot,
  ...trips,
  ...opening,
  ...moments,
  ...night,
};
export type Config = typeof CONFIG;

QM.CONFIG = CONFIG;
