// Brings everything that moves at the tall station into the common table. Robot, passengers and the own train are drawn by painters that
// both layouts share.
import { offer, register } from '../../painters';
import { wrapText } from '../../strip/figures/words/wrap';
import { drawActors, hasActors } from './actors';
import { bubbleDraw } from './bubble';
import { findFooting, shownRowAt } from './footing';
import { drawNightRobot } from './night-robot';
import { drawPickups, pickupGlints } from './pickups';
import { birds, drawCat, stBugs21, wires } from './small-life';
import { drawTrain, trainLights } from './trains';
import { trainThroughFog } from './yokai-light';

register({
  findFooting,
  drawActors,
  hasActors,
  drawNightRobot,
  drawPickups,
  pickupGlints,
  drawCat,
  wires,
  birds,
  stBugs21,
  drawTrain,
  trainLights,
  trainThroughFog,
  bubbleDraw,
});

offer({ wrapText, shownRowAt });
