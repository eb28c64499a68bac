// One frame of a town in the strip, layer by layer. The station's platform with the robot's own train is its left end, the street runs on from there.
import { clamp, hash } from '../../../art/kit';
import { now } from '../../../core/chance';
import type { View } from '../../../core/records/view';
import { drawParticles } from '../../frame-steps';
import { outOfTime } from '../../layers/arriving';
import { layersStand } from '../../layers/before-sky';
import { layDots, shownPart } from '../../layers/onto-frame';
import { keepMoving, keepResting, showResting } from '../../layers/resting';
import { fadeLand, fadeLayer } from '../../layers/turning';
import { env } from '../../light/env';
import { lowSun, underLamps } from '../../light/hour-light';
import { robotLamps } from '../../light/lamps';
import { clearWx, flushWx } from '../../light/moving-layer';
import { outlineRobot } from '../../light/robot-light';
import { type CachedLayer, showLayer, showNearest } from '../../light/still-layers';
import { lightInTheStreet } from '../../night/light/work';
import { paint } from '../../paint';
import { f22Find } from '../../shared/finds/find';
import { depthSet, hitAdd, WM } from '../../shared/metrics';
import { ownLayout } from '../../shared/trains/layout';
import { onFrame } from '../../shared/trains/light';
import { drawOwnTrain } from '../../shared/trains/own';
import { standingLights, standingLit } from '../../shared/trains/own-lights';
import { wBirdsBehind, wSky } from '../../sky/wide';
import { B, buf, H, W, Wx } from '../../surface';
import { F22H, robotDraw, TRW, V8 } from '../../traces';
import { wFog, wRays, wWeather } from '../../weather/air';
import { rainBehind } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { wetness } from '../../weather/wet';
import { mirrorStreet } from '../../weather/wet-mirror';
import { w21Clouds } from '../details/cloud-shadows';
import { w21Near } from '../details/quiet-motion';
import { p20Wet } from '../details/wet-street';
import { w21EmDraw } from '../details/window-waves';
import { p20Wires } from '../details/wires';
import { ownStallLight } from '../own-stall/stall';
import { cityLights, steamPuff, TOWN } from '../pieces';
import { boardLamp } from '../quest-board/lamp';
import { inhabitants } from './inhabitants';
import { TRAIN_X } from './layout';
import { townFgLights, townFlags, townWater } from './lights';
import { townDyn } from './moving-things';
import { lightStreetStalls, type StreetPicture, streetPicture, wishFor } from './picture';
import { stallLights } from './stall-lights';
import { booths, drawStalls, STLW, STLX, stallLayout } from './stalls';
import { sunOnTheRoad } from './sunlit-road';
import { TWN, townLit } from './town';
import { tramLights } from './tram';

/**
 * The layout is asked for no more stalls than this, however many the town has. The stall lamps
 * keep the same number of spots, and noteStall passes over an index beyond them, so a higher
 * number here alone would leave the added stalls dark.
 */
const STALLS = 6;
/** Rows of wet paving in which the street's fronts are seen. */
const ROWS_MIRRORED = 26;

/** Where the game's places lie in this street. */
function placeTown(view: View, id: string, t: number, street: StreetPicture): void {
  const { kit, base } = street;
  const { G, x0 } = kit;
  // Stalls stand by the far row: drawStalls counts their top rows up from farY. The same two rows
  // go to WM and depthSet, so they have to change together.
  const farY = base + G.fs - 1;
  const nearY = base + G.D - G.fg - 1;
  V8.town = { x0, base };
  Object.assign(WM, { sc: 'town', ax0: x0 + 10, aw: W - x0 - 20, f0: farY, f1: nearY, ty0: 200, ty1: 290 });
  depthSet(nearY, farY);
  const { season = 'autumn', weather, town } = view;
  TWN.T = kit;
  TWN.id = id;
  TWN.ax0 = WM.ax0;
  TWN.aw = WM.aw;
  TWN.t = t;
  // Seconds since the train's event: one 2500 milliseconds back gives 2.5. Without an event it is
  // 99, as if it were long past.
  TWN.trE = town?.trainEv ? (now() - town.trainEv) / 1000 : 99;
  TWN.rain = weather === 'rain';
  // Rain makes any season but winter 'rainy': autumn with rain becomes 'rainy', winter with rain
  // stays 'winter'. The rainy season is 'rainy' even on a dry day.
  TWN.sea = season === 'rainy' || (TWN.rain && season !== 'winter') ? 'rainy' : season;
  TWN.farY = farY;
}

/** Toward dusk the street keeps some of its own colours. */
const duskLift = () =>
  env.white ? 0 : Math.max(0.25 * lowSun(), 0.2 * clamp(1 - Math.abs(env.dark - 0.42) / 0.34, 0, 1));

/**
 * One object serves all frames. ownTrain sets five of its fields anew before each drawing and
 * leaves wf and doors as they are here.
 */
const parkedTrain = { wf: 0, lit: false, snowed: false, robot: false, mood: 0, t: 0, doors: 0 };
/**
 * Filled in by wTown before the backdrop is drawn, since ownTrain and trainInPicture read it
 * there.
 */
const train = { x: 0, length: 0 };

function ownTrain(view: View, t: number, base: number): void {
  clearWx();
  parkedTrain.lit = standingLit();
  parkedTrain.snowed = view.season === 'winter';
  parkedTrain.mood = view.mood;
  parkedTrain.t = t;
  parkedTrain.robot = !!view.town?.drives;
  drawOwnTrain(Wx, view.trainState, train.x, base, parkedTrain);
  hitAdd('train', 'own', train.x, base - 45, train.length, 46);
  // Wx has to be flushed before the lights are set, because they go onto the frame by way of
  // onFrame and belong over the train.
  flushWx();
  standingLights(onFrame, view.trainState, train.x, base, t);
}

/** Out of the picture it may run as it likes. */
function trainInPicture(): boolean {
  const { left, right } = shownPart();
  // Both comparisons are strict, so a train that only touches the edge is out: with left at 0, x =
  // -120 and a length of 120 end at 0, which is not beyond it.
  return train.x < right && train.x + train.length > left;
}

/** All that lies behind the people; ten times a second is enough for it. */
function backdrop(view: View, t: number, street: StreetPicture): void {
  const { kit, dy, base, back, front, em } = street;
  const lit = townLit();
  // Whatever changes the resting picture between two of its drawings must be in this key, or the
  // old one may stay. The light counts in steps of a fiftieth: 0.503 gives 25 and 0.512 gives 26,
  // so a slow dusk does not ask for a new picture with every frame.
  const key = `town ${street.key} ${W} ${H} ${Math.round(50 * lit)}`;
  if (showResting(t, key)) return;
  paint(wSky, B, view, t, Math.max(6, base - 26), false);
  paint(townWater, kit, t, dy);
  showLayer(back, 0.26 + 0.1 * lowSun(), 0, 190 + dy);
  if (WXS.fogK > 0) paint(wFog, t, 0.9);
  paint(w21Clouds, kit, t, dy);
  const fades = fadeLand(t);
  // The train comes after the land and before the house fronts, so that the fronts can cover it.
  paint(ownTrain, view, t, base);
  // The street lies in the shade of the houses opposite; on snow that shows most.
  front.street!.burning = lit;
  showLayer(front, (env.snow ? 0.24 : 0.08) * lowSun(), base, H, duskLift());
  paint(sunOnTheRoad, street);
  if (WXS.fogK > 0) paint(wFog, t, 0.3);
  if (lit > 0) {
    layDots(em, 0, 0, 0.85 * lit);
    paint(w21EmDraw, kit, lit, dy);
  }
  // The mirror follows the fronts and their lit windows, as these are what the wet paving shows. A
  // street under snow has none, even in rain.
  if (TWN.rain && !kit.Sn.snow) paint(mirrorStreet, base, ROWS_MIRRORED, kit.x0, W, 0.6 * wetness());
  paint(p20Wet, kit, view, dy);
  fadeLayer(t, 'houses', front.c);
  // A train on its way needs a new picture each time only while some of it is in view; once it is
  // wholly outside, the backdrop may rest again.
  if (fades || (view.town?.away && trainInPicture())) keepMoving();
  keepResting(t, key);
}

/**
 * Alpha is the top byte of a pixel, and more than half counts as covered. The unsigned shift
 * matters: with a signed one an opaque pixel would give -1 instead of 255.
 */
const covers = ({ c }: CachedLayer, i: number) => c.px[i] >>> 24 > 127;

function moving(view: View, t: number, street: StreetPicture): void {
  const { kit, dy, back, front } = street;
  // The index takes both layers to be W columns wide. A column outside 0 to W - 1 would read a
  // neighbouring row, while a row outside the picture finds no pixel and counts as open.
  const hides = (x: number, y: number) => covers(back, y * W + x) || covers(front, y * W + x);
  paint(wBirdsBehind, B, view, t, hides);
  const [x, y, w, h] = kit.lm;
  hitAdd('landmark', TWN.id, x, y + dy, w, h);
  // Stalls, people, steam and flags gather on Wx from here until wTown flushes it, so nothing
  // between may clear it.
  clearWx();
  paint(townDyn, Wx, street, t);
}

function placeStalls({ town }: View, street: StreetPicture): void {
  // Has to run after placeTown, which sets TWN.id, and before the street is lit, which reads the
  // columns and widths filled in here. With the same kit, number and W the layout stands as it
  // was.
  stallLayout(street.kit, TWN.id, Math.min(STALLS, town?.stalls?.length ?? 0));
  lightStreetStalls(street, STLX, STLW);
}

function stalls({ town }: View): void {
  if (town?.stalls) drawStalls(Wx, town.stalls, TWN.id, TWN.farY);
}

/** Over a stall and over him it would hide who stands there. */
const hidesPeople = (x: number, standsAt: number | null) =>
  (standsAt !== null && Math.abs(x - standsAt) < 14) || STLX.some((left, i) => x > left - 8 && x < left + STLW[i] + 8);

/** `standsAt`: the column at which the robot stands; null where he doesn't. */
function steam({ kit, dy }: StreetPicture, t: number, dt: number, standsAt: number | null): void {
  if (!kit.steam.length) return;
  TOWN.steam -= dt;
  if (TOWN.steam > 0) return;
  // Set anew rather than added to, so a long frame brings one round of puffs and not several to
  // catch up.
  TOWN.steam = 0.32;
  for (let q = 0; q < kit.steam.length; q++) {
    const [x, y] = kit.steam[q];
    // A stall at column 100 that is 40 wide keeps steam out of columns 93 to 147, and a robot at
    // 60 out of 47 to 73.
    if (hidesPeople(x, standsAt)) continue;
    if (hash(q + Math.floor(3 * t)) < 0.6) steamPuff(x, y + dy);
  }
}

/** All that lies before the people, and the lights over the whole picture. */
function foreground(t: number, street: StreetPicture): void {
  const { kit, dy, fg } = street;
  showNearest(fg, duskLift());
  paint(p20Wires, B, kit, t, dy);
  kit.emPre = true;
  paint(cityLights, kit, t, dy);
  paint(townFgLights, street, t);
  paint(boardLamp);
  // Lights the spots that drawStalls noted, so the stalls must be drawn first. The near layer is
  // handed over so that the light stays behind what stands there.
  paint(stallLights, fg.c);
  paint(ownStallLight);
  paint(tramLights);
  buf.touch();
}

/** Draws a town into the strip's frame. */
export function wTown(view: View, t: number, dt: number): void {
  const wish = wishFor(view, view.town?.id ?? 'market', W, H);
  const street = streetPicture(wish);
  placeTown(view, wish.id, t, street);
  placeStalls(view, street);
  // Stopping here or further down leaves the rest of this frame undrawn. The places and stall
  // columns are set by now, so they already belong to this town.
  if (outOfTime()) return;
  underLamps.columns = street.lamps;
  underLamps.burning = townLit();
  train.length = ownLayout(view.trainState).len;
  // Whole columns only: 30.4 away puts the train 30 to the left of its place.
  train.x = TRAIN_X - Math.round(view.town?.away ?? 0);
  Object.assign(TRW, { x: train.x, len: train.length, kind: 'own' });
  backdrop(view, t, street);
  paint(rainBehind, t);
  if (outOfTime()) return;
  layersStand([street.back, street.front], [train.x, street.base - 44, train.length], ...booths(TWN.farY));
  moving(view, t, street);
  paint(stalls, view);
  if (outOfTime()) return;
  const standsAt = paint(inhabitants, view, t, dt, street) ?? null;
  if (outOfTime()) return;
  if (F22H.free === null) paint(f22Find, Wx, view, t, 'town', false);
  steam(street, t, dt, standsAt);
  drawParticles(Wx, 0);
  townFlags(Wx, street.kit, t, street.dy);
  paint(w21Near, Wx, street.kit, t, street.dy);
  // Everything on Wx must reach the frame now, because the street's light, the near layer and the
  // weather go over it.
  flushWx();
  paint(lightInTheStreet, view);
  if (robotDraw.x !== null) {
    paint(outlineRobot);
    paint(robotLamps, B, view.robot);
  }
  foreground(t, street);
  paint(wRays, B, t, 1, 'wtown');
  paint(wWeather, B, view, t);
}
