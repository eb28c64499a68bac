// Assembles the pictures of the collections and registers them for the interface: finds, post box, small things and rewards.
import { QM } from '../../core/qm';
import { find } from './find';
import { has, ids, spr } from './kit';
import { postBox, things } from './post-box';
import { REW_W, reward } from './rewards';
import { icon, rewardIcon, thingIcon } from './tiles';

/** The pictures of the collections as the interface asks for them. */
export const F22Art = {
  find,
  postBox,
  things,
  reward,
  REW_W,
  icon,
  rewardIcon,
  thingIcon,
  has,
  ids,
  _spr: spr,
};
QM.F22Art = F22Art;
