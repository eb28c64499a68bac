// Light, shadow and damp air of the tall view, and what other scenes borrow from them.
import { register } from '../../painters';
import { fog, rain } from './damp';
import { lights, robotLamps } from './lamps';
import { actorShadow, castShadows } from './shadows';
import { godRays } from './shafts';
import { dayGlints, drawSea, lightPath, waterPaths } from './water';

register({
  lights,
  robotLamps,
  godRays,
  castShadows,
  actorShadow,
  dayGlints,
  lightPath,
  waterPaths,
  drawSea,
  rain,
  fog,
});
