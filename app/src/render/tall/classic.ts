// The portrait scenes of home: station, fields and night, in the order in which their layers lie on each other. First what
// stands still, then the dynamic layer in the light of the hour, then lights and weather in their own colours.
import { Surface } from '../../art/surface';
import { CONFIG } from '../../core/config';
import type { StationTrain, View } from '../../core/records/view';
import { drawParticles } from '../frame-steps';
import { outOfTime } from '../layers/arriving';
import { layRim, layStill } from '../layers/onto-frame';
import { fadeLand } from '../layers/turning';
import { fog, rain } from '../light/damp';
import { env } from '../light/env';
import { lightOnGround, lights, robotLamps } from '../light/lamps';
import { clearWx, flushWx } from '../light/moving-layer';
import { godRays } from '../light/shafts';
import { turn } from '../light/turn';
import { dayGlints } from '../light/water';
import { nightOverlay } from '../night/game/overlay';
import { n20Glow } from '../night/light/glow';
import { v8DrawVisit } from '../night/visit/draw';
import { v8Visiting } from '../night/visit/plan';
import { v8StationBack, v8StationGlow, v8StationLayer, v8TallFront } from '../night/wards/frames';
import { n20Train } from '../night/watch/far-train';
import { n20Before, n20Props } from '../night/watch/props';
import { paint } from '../paint';
import { coming } from '../shared/coming';
import { wAnimals } from '../shared/figures/animals';
import { type Side, worksAtSite } from '../shared/figures/footing';
import { f22Before, f22Station, TALL_CORNER } from '../shared/finds/corner';
import { findBeforeTrain } from '../shared/finds/find';
import { f22Glow } from '../shared/finds/lights';
import { guestsBefore } from '../shared/moments/festival/evening';
import { v7Glow } from '../shared/moments/festival/lanterns';
import { momentOnGround } from '../shared/moments/weather/draw';
import { wBoardGlow } from '../shared/station/board/board';
import { tallBranch } from '../shared/station/branch';
import { ensureGarden, gardenActive } from '../shared/station/garden/layer';
import { rev21Dyn } from '../shared/station/revival/live';
import { s16Prep } from '../shared/station/sites/memory';
import { s16Tall } from '../shared/station/sites/passes';
import { s16Glow } from '../shared/station/sites/spirit-glow';
import { e22Draw } from '../shared/trains/boarding';
import { trainSmoke } from '../shared/trains/own-lights';
import { drawTrain, trainLights } from '../shared/trains/tall';
import { isOwn } from '../shared/trains/whose';
import { trainThroughFog } from '../shared/trains/yokai-light';
import { skyBirds } from '../sky/stars';
import { drawMtn, drawSkyAll } from '../sky/tall';
import { B, TALL_H, TALL_W, Wx, wc } from '../surface';
import { frame, S16, TV } from '../traces';
import { rainBehind } from '../weather/overlay';
import { WXS } from '../weather/state';
import { puddlesLie } from '../weather/wet';
import { fieldsCritters } from './fields/dragonflies';
import { ensureFields } from './fields/layer';
import { drawWater } from './fields/water';
import { drawActors } from './figures/actors';
import { drawFound, drawPickups, pickupGlints, pickupsBefore } from './figures/pickups';
import { birds, drawCat, fireflies, stBugs21, wires } from './figures/small-life';
import { fieldsStill, stationStill } from './static';
import { atWork } from './station/at-work';
import { ensureStation } from './station/layer';
import { debrisBefore, lifeBefore, petsBefore, tallLife } from './station/life';
import { celebration, specialDays, specialDaysGlow } from './station/special-days';
import { villagePanes } from './station/village';

const RAIL = CONFIG.LAYOUT.railY;
/** Rows of the rails' heads. */
const RAILS = [RAIL - 2, RAIL + 4];

/** Quiet mode: the whole background as one picture, painted anew once a second, and at once with the weather or a still layer. */
const quiet = {
  picture: new Surface(TALL_W, TALL_H),
  scene: '',
  step: -1,
  layer: '',
  garden: '',
  turn: 0,
  at: -1e9,
};

function still(view: View, scene: string): Surface | null {
  return scene === 'fields' ? fieldsStill(view) : stationStill(view, scene);
}

function lowBackground(view: View, t: number, scene: string): void {
  const step = Math.round(view.hour * 4);
  const layer = paint(scene === 'fields' ? ensureFields : ensureStation, view)?.key ?? '';
  const garden = scene === 'fields' ? '' : (paint(ensureGarden, view)?.key ?? '');
  // While a new weather sets in, its clouds come in every frame.
  const same = quiet.scene === scene && quiet.step === step && quiet.turn === turn.n && !turn.left;
  if (!same || quiet.layer !== layer || quiet.garden !== garden || t - quiet.at >= 1 || t < quiet.at) {
    Object.assign(quiet, { scene, step, layer, garden, turn: turn.n, at: t });
    const ctx = quiet.picture.getContext();
    ctx.clearRect(0, 0, TALL_W, TALL_H);
    drawSkyAll(ctx, view, t);
    drawMtn(ctx);
    const land = still(view, scene);
    if (land) ctx.drawImage(land, 0, 0);
  }
  B.drawImage(quiet.picture, 0, 0);
}

/** The station itself, without trains and life before it. */
export function stationAlone(view: View): Surface {
  const t = view.t || 0;
  const alone = new Surface(TALL_W, TALL_H);
  const ctx = alone.getContext();
  drawSkyAll(ctx, view, t);
  drawMtn(ctx);
  const land = stationStill(view, 'station');
  if (land) ctx.drawImage(land, 0, 0);
  paint(rev21Dyn, ctx, view, t, false);
  return alone;
}

function background(view: View, t: number, scene: string): void {
  drawSkyAll(B, view, t);
  if (scene !== 'night' && env.dark < 0.6 && view.weather !== 'rain') paint(skyBirds, B, t, env);
  if (scene === 'station') paint(n20Train, B, view, t, false, 0);
  drawMtn(B);
  if (WXS.fogK > 0) paint(fog, t, 0.9);
  if (outOfTime()) return;
  if (scene === 'station') paint(n20Train, B, view, t, false, 1);
  const land = still(view, scene);
  if (land) layStill(land);
  if (WXS.fogK > 0) paint(fog, t, 0.3);
}

function fieldsLife(view: View, t: number): void {
  paint(drawWater, Wx, t);
  paint(drawPickups, Wx, view, t);
  paint(drawActors, Wx, view, t, false);
  paint(wAnimals, Wx, view, t, 'fields', 284);
  paint(fieldsCritters, Wx, view, t);
}

function trainAtStation(view: View, train: StationTrain, t: number, dt: number, scene: string): void {
  paint(drawTrain, Wx, train, t, view);
  if (scene === 'station') paint(e22Draw, Wx, view, t, RAIL, false);
  if (isOwn(train)) {
    const moving = Math.abs(TV.v) > 3;
    paint(trainSmoke, view.trainState, Math.round(train.x), RAIL, dt, moving, -0.4 * TV.v);
  }
}

/** All that stands behind the line. */
function platformLife(view: View, t: number, dt: number, scene: string, noRobot: boolean): void {
  const home = scene === 'station';
  paint(wires, Wx, t);
  paint(birds, Wx, t, env);
  if (home) {
    if (!view.station) paint(drawCat, Wx, t, !!view.home.home_cat);
    if (!frame.low) paint(stBugs21, Wx, view, t);
    paint(f22Station, Wx, view, t, TALL_CORNER);
    paint(tallLife, Wx, view, t, dt);
    paint(rev21Dyn, Wx, view, t, false);
    paint(n20Props, Wx, view, t, false);
  }
  paint(v8StationBack, Wx, view, false);
  paint(v8StationLayer, Wx, view, t, false);
  paint(drawPickups, Wx, view, t);
  paint(drawFound, Wx, view, t, 'behind');
  if (view.garden.active) paint(gardenActive, Wx, t);
  if (home) paint(atWork, Wx, view, t, 'behind');
  paint(drawActors, Wx, view, t, noRobot, 'behind');
  paint(wAnimals, Wx, view, t, scene, 188);
}

/** How much is seen of the rim that people have before a train: it comes with the train and is gone by the time that its end leaves. */
const rim = { k: 0, t: Number.NaN };
const RIM_SEC = 0.4;
const RIM_ENDS = TALL_W / 3;
const leavesLine = ({ state }: StationTrain) => state === 'out' || state === 'pass';
const hasRim = ({ train }: View) => !!train && (!leavesLine(train) || train.x < RIM_ENDS);
const stands = (train: StationTrain | null) => !!train && !leavesLine(train) && train.state !== 'in';

/**
 * Who and what is nearer than the line. People before a train keep a dark rim, so that they are never lost against the carriages; small
 * animals on the grass would be lumps in it.
 */
function nearerLife(view: View, t: number, dt: number, noRobot: boolean, side: Side): void {
  const home = frame.scene === 'station';
  const rimmed = side === 'before' && rim.k > 0;
  if (home) {
    paint(f22Before, Wx, view, t, side);
    paint(pickupsBefore, Wx, view, t, side);
    paint(atWork, Wx, view, t, side);
  }
  if (rimmed) flushWx();
  if (home) {
    paint(guestsBefore, Wx, view, t, side);
    paint(lifeBefore, Wx, view, t, side);
  }
  // The night's yokai stand before all but him.
  if (side === 'nearest' && v8Visiting(view)) paint(v8DrawVisit, Wx, t);
  paint(drawActors, Wx, view, t, noRobot, side);
  if (rimmed) layRim(wc, '#140c24', 0.7 * rim.k);
  if (home && side === 'nearest') paint(wAnimals, Wx, view, t, 'station', 188, true);
  if (home) paint(petsBefore, Wx, view, t, dt, side);
}

function onTheLine(view: View, t: number, dt: number, scene: string, noRobot: boolean): void {
  const home = scene === 'station';
  coming(rim, hasRim(view), t, RIM_SEC);
  if (stands(view.train)) rim.k = 1;
  if (view.train) {
    if (home) paint(dayGlints, B, t, RAILS);
    trainAtStation(view, view.train, t, dt, scene);
    flushWx();
    paint(trainLights, B, view.train, t, view);
  }
  paint(drawFound, Wx, view, t, 'before');
  if (home) {
    paint(tallBranch, Wx, view);
    paint(n20Before, Wx, view, t);
    paint(debrisBefore, Wx, view);
  }
  nearerLife(view, t, dt, noRobot, 'before');
  paint(v8TallFront, Wx, view, t);
  if (home) paint(celebration, Wx, view, t);
  paint(s16Tall, Wx, view, t, dt);
  nearerLife(view, t, dt, noRobot, 'nearest');
  if (home) {
    paint(specialDays, Wx, view, t);
    paint(findBeforeTrain, Wx, view, t, true);
  }
  // Nothing that lives before the line comes so near.
  paint(drawActors, Wx, view, t, noRobot, 'garden');
}

function lightsOver(view: View, t: number, scene: string): void {
  const home = scene === 'station';
  if (scene !== 'fields') {
    paint(v8StationGlow, B, view, t, false);
    paint(s16Glow, B, t);
  }
  if (home) {
    if (!frame.low) paint(fireflies, B, view, t);
    paint(v7Glow, B, t);
    paint(specialDaysGlow, t);
    paint(wBoardGlow);
  }
  paint(f22Glow, B, t);
  if (home) paint(n20Glow, B, view, t, false);
  if (scene !== 'night') paint(robotLamps, B, view.robot);
  paint(pickupGlints, B, view, t);
  if (home && !view.train) paint(dayGlints, B, t, RAILS);
  if (scene !== 'night') paint(godRays, B, t, 1, scene);
}

function weatherOver(view: View, t: number, scene: string): void {
  if (scene !== 'night') return;
  if (view.train?.kind === 'yokai') paint(trainThroughFog, B, view.train, t, view.weather === 'fog');
  paint(nightOverlay, B, view, t);
  paint(robotLamps, B, view.robot);
}

export function frameClassic(view: View, t: number, dt: number, scene: string): void {
  const fields = scene === 'fields';
  if (!fields) paint(s16Prep, view);
  const atSite = scene === 'station' && (S16.tallOn || !!paint(worksAtSite, view));
  const noRobot = scene === 'night' || atSite;
  if (frame.low && scene !== 'night') {
    lowBackground(view, t, scene);
    if (WXS.fogK > 0) paint(fog, t, 0.3);
  } else background(view, t, scene);
  if (outOfTime()) return;
  fadeLand(t);
  // Puddles lie on the ground: whatever stands or drives there hides them.
  const wet = puddlesLie(view, t);
  if (wet > 0) paint(rain, B, view, t, wet);
  paint(momentOnGround, B, view, false);
  if (!fields) {
    paint(lightOnGround, B, view, t);
    // Whoever stands before a lit window or door hides its light, and so does a train.
    paint(villagePanes);
    paint(lights, B, view, t, scene);
  }
  paint(rainBehind, t);
  clearWx();
  if (fields) fieldsLife(view, t);
  else {
    platformLife(view, t, dt, scene, noRobot);
    if (outOfTime()) return;
    onTheLine(view, t, dt, scene, noRobot);
  }
  drawParticles(Wx, 0);
  flushWx();
  if (outOfTime()) return;
  lightsOver(view, t, scene);
  weatherOver(view, t, scene);
}
