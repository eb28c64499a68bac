// What a developer can look at, and set, from the browser's console: the renderer's own records, as `QM.Render._NAME`. Nothing in the game
// reads them here.
import { rideState } from './ride/motion';
import { TWN } from './town/wide/town';
import { W21 } from './traces';
import { WXS, wxReset } from './weather/state';

export const inspection = {
  _wxs: WXS,
  /** Dry ground, still air and no fog; the next frame begins anew from there. */
  _wxReset: wxReset,
  _rideDbg: rideState,
  /** The last town that the strip has shown. */
  _twn: TWN,
  /** `off` switches off the small details of trains and streets. */
  _w21: W21,
};
