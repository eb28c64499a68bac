// Brings everything that moves in the strip's station into the common table, and with it the robot and the people of all scenes.
import { register } from '../../painters';
import { robFront, wActors, wPassenger, wRobot } from './actors';
import { drawAnimalAt, wAnimals } from './animals';
import { wEmitters } from './bursts';
import { zWrap } from './depth';
import { hintGlowAt, wHighlight, wHintGlow } from './marks';
import { acAnimal, acOk, acPerson, acYokai, drawPassenger, robNear } from './people';
import { widePolaroid, wideShot } from './photos';
import { wPickupGlints, wPickups } from './pickups';
import { drawRobot, robotHeadX, robotHeadY, robotHit } from './robot';
import { benchAt, roofY } from './roofs';
import { e22Draw } from './trains/boarding';
import { ownLayout } from './trains/layout';
import { trainMotion } from './trains/motion';
import { drawOwnTrain } from './trains/own';
import { ownTrainLights, trainSmoke } from './trains/own-lights';
import { wTrain } from './trains/station';
import { wBubble } from './words/talk';

// Runs as soon as the module is loaded and exports nothing, so it has to be imported for this
// effect alone. Nothing is drawn here; only the functions themselves are handed over. The
// shorthand makes each function's name its key in the table, so renaming `wEmitters`, say, would
// also change the key it is registered under, and a painter that is merely imported above isn't
// registered until it is listed here too.
register({
  drawRobot,
  robotHit,
  robotHeadX,
  robotHeadY,
  acOk,
  acPerson,
  acAnimal,
  acYokai,
  robNear,
  drawPassenger,
  wActors,
  wRobot,
  wPassenger,
  wAnimals,
  drawAnimalAt,
  robFront,
  benchAt,
  roofY,
  zWrap,
  wPickups,
  wPickupGlints,
  wEmitters,
  trainMotion,
  wTrain,
  e22Draw,
  ownLayout,
  drawOwnTrain,
  ownTrainLights,
  trainSmoke,
  wBubble,
  hintGlowAt,
  wHintGlow,
  wHighlight,
  widePolaroid,
  wideShot,
});
