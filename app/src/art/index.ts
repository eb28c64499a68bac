// Assembles the art kit from its files and registers it: one import and one line for each family.
import { QM } from '../core/qm';
import './finds';
import * as animals from './animals';
import * as japanese from './japanese';
import * as kit from './kit';
import * as label from './label';
import * as land from './land';
import * as tun16 from './land/portals';
import * as looks from './looks';
import * as market from './market';
import * as passengers from './passengers';
import * as pixels from './pixels';
import * as sky from './sky';
import * as smallRobot from './small-robot';
import * as smallThings from './small-things';
import * as station from './station';
import * as trains from './trains';
import * as yokai from './yokai';

// What the kit's files share only among themselves stays in them.
const { shelves, round, fract, SKIN, SKIN_SHADOW, ...ground } = kit;
const { polygon, flipped, ...drawing } = pixels;
const { onOtherPassengers, ...people } = passengers;
const { setCurTier, ...rollingStock } = trains;

export const Art = {
  ...ground,
  ...drawing,
  ...label,
  ...japanese,
  ...sky,
  ...smallRobot,
  ...people,
  ...looks,
  ...market,
  ...smallThings,
  ...animals,
  ...rollingStock,
  ...station,
  ...yokai,
  land,
  tun16,
  // Written every frame by the renderer, so it must be read where it lives.
  get curTier() {
    return trains.curTier;
  },
  set curTier(tier) {
    setCurTier(tier);
  },
};
QM.Art = Art;
