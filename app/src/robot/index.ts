// Assembles the robot from his files and registers him.
import { QM } from '../core/qm';
import { job16Anim } from './clips/building';
import { EMOTE_IDS, EMOTES } from './clips/emotes/index';
import { IDLES } from './clips/habits';
import { SWEEP_T, TRADE_T } from './clips/work';
import { bounds, draw } from './draw';
import { EXPRS, EYE_SHAPES } from './face/expressions';
import { COLORS, DEFAULT_COLORS } from './paint/colours';
import { cacheSize, clearCache, mirrorOf } from './paint/sprites';
import { PARTS } from './parts';
import { portrait } from './portrait';
import { dbg, poseClass, transLog } from './pose/inspect';
import { resetState, rooted } from './pose/memory';
import { TRANS, TRANS_ITEM } from './pose/transition-plan';
import { last } from './report';
import { ANIMS, ITEMS } from './vocabulary';

/**
 * Gathers the robot's parts under the names that users of `QM.Robot` see. Some differ from the
 * inner ones: `reset` is `resetState`, `jobAnim` is `job16Anim`, and the two periods are `SWEEP_T`
 * and `TRADE_T`. Renaming a key here changes what those users have to call.
 */
export const Robot = {
  draw,
  bounds,
  portrait,
  last,
  rooted,
  mirrorOf,
  reset: resetState,
  jobAnim: job16Anim,

  COLORS,
  DEFAULT_COLORS,
  PARTS,
  ANIMS,
  EXPRS,
  EYE_SHAPES,
  ITEMS,
  IDLES,
  EMOTES,
  EMOTE_IDS,
  TRANS,
  TRANS_ITEM,
  SWEEP_PERIOD: SWEEP_T,
  TRADE_PERIOD: TRADE_T,

  cacheSize,
  clearCache,
  poseClass,
  transLog,
  dbg,
};
// Runs when this module is first imported, so `QM.Robot` is not set from here before then.
QM.Robot = Robot;
