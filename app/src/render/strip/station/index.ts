// Brings the home station of the strip into the common table.
import { register } from '../../painters';
import { wBranch } from './branch';
import { openAt, wStationBuild } from './build';
import { cosyDraw } from './decorations';
import { bState, ownStopT, ownStopW, stationLayout, stationOf, stBKey, wLay } from './layout';
import { wStationLights } from './lights';
import { n20Roof, propDraw } from './living-props';
import { wResidents } from './residents';
import { wStation } from './scene';
import { blit, propY, s16List, s16TallOn } from './site-things';
import { wPole, wWires } from './small-props';

// Puts the station's functions into the common table under their own names, so that callers can
// reach them without importing these files. This happens as a side effect of loading the module,
// which exports nothing; it must be imported before the names are used.
register({
  wStation,
  wLay,
  stationLayout,
  stationOf,
  bState,
  stBKey,
  ownStopT,
  ownStopW,
  wStationBuild,
  openAt,
  propDraw,
  propY,
  n20Roof,
  cosyDraw,
  wResidents,
  wBranch,
  wStationLights,
  blit,
  wPole,
  wWires,
  s16List,
  s16TallOn,
});
