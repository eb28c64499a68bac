// What a developer can look at, and set, from the browser's console: the renderer's own records, as `QM.Render._NAME`. Nothing in the game
// reads them here.
import { cab19Force } from './interior/desk/driving';
import { cast } from './light/shafts';
import { rideState } from './ride/motion';
import { p20Tanuki } from './scenery/tanuki';
import { DR22 } from './shared/figures/robot-loads';
import { TWN } from './town/wide/town';
import { W21 } from './traces';
import { baked } from './weather/loops';
import { WXS, wxReset } from './weather/state';

/** The sun's shafts as they were last painted. */
const rays = {
  get c() {
    return cast.picture;
  },
  get x() {
    return cast.picture.getContext();
  },
  get id() {
    return cast.picture.px;
  },
  /** What they were painted for, and by which set of edges. */
  get key() {
    return cast.madeFor.join('|');
  },
  get em() {
    return cast.madeFor[1];
  },
  /** Each shaft's start, length and width. */
  get xs() {
    return [...new Set(cast.motes)].map(({ x, y, length, width }) => [x, y, Math.round(length), width]);
  },
  /** The way of each grain of dust. */
  get motes() {
    return cast.motes.map(({ x, y, length, width }) => [x, y, cast.dx, cast.dy, length, width]);
  },
};

export const inspection = {
  _wxs: WXS,
  /** Dry ground, still air and no fog; the next frame begins anew from there. */
  _wxReset: wxReset,
  _rideDbg: rideState,
  /** The last town that the strip has shown. */
  _twn: TWN,
  /** `off` switches off the small details of trains and streets. */
  _w21: W21,
  _p20Tanuki: p20Tanuki,
  /** The weather's painted loops by name. */
  _pfx: baked,
  _rays: rays,
  /** What the robot has put down. */
  _drop22: DR22,
  /** Drives the desk in his cab with other values than the train's, until it is called without any. */
  cab19Force,
};
