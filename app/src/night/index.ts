// Assembles the rhythm night.
import { QM } from '../core/qm';
import type { NightApi } from './api';
import { B } from './balance';
import { act, actions, banner, highlight, hint } from './controls';
import { robotMove } from './move';
import { abort, doors, pause, restart, start, update } from './play';
import { input, inputX, release } from './press';
import { lastResult, night, running } from './state';
import { view } from './view';
import './tracks';

const Night: NightApi = {
  B,
  // A getter reads the module's current binding on each access. A plain property would keep the
  // value from when this object was made.
  get state() {
    return night;
  },
  get result() {
    return lastResult;
  },
  isActive: () => !!running(),
  start,
  update,
  input,
  inputX,
  release,
  skill: robotMove,
  pause,
  restart,
  abort,
  doors,
  view,
  banner,
  hint,
  highlight,
  actions,
  act,
};
// Imports run before this line, so the tracks module has been evaluated by the time the night
// appears in the namespace.
QM.Night = Night;
