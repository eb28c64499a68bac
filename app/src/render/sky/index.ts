// Everything above the horizon, in both layouts.
import { register } from '../painters';
import { drawSunMoon, moonPos, sunPos, wSunArc } from './bodies';
import { buildClouds, drawClouds } from './clouds';
import { drawSkyTo } from './gradient';
import { drawMountainsTo } from './mountains';
import { drawStars, skyBirds } from './stars';
import { wBirdsBehind, wideSun, wSky } from './wide';

register({
  sunPos,
  moonPos,
  drawSkyTo,
  drawMountainsTo,
  buildClouds,
  drawSunMoon,
  drawStars,
  drawClouds,
  skyBirds,
  wSky,
  wBirdsBehind,
  wSunArc,
  wideSun,
});
