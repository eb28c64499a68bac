// The strip's eased camera: it follows the robot, takes the player's zoom step and never shows anything outside the world.
import { clamp } from '../../art/kit';
import { CONFIG } from '../../core/config';
import type { View } from '../../core/records/view';
import { cutBoxes, cutIH } from '../interior/cutaway/boxes';
import { standOn } from '../interior/cutaway/picture';
import { roofRiders } from '../night/ride/ride';
import { shared } from '../page/shared';
import { railRow } from '../ride/land/geometry';
import { H, W } from '../surface';
import { engineAt } from '../town/wide/layout';
import { sightBox, townTop } from '../town/wide/town';
import { CAM, GLINT15, RARE, RIDE, robotDraw, TRW, VR } from '../traces';
import { WIDE } from './metrics';
import { cabDoorW, ownLenOf, wLay } from './station/layout';
import { facesLeft } from './trains/whose';

/** Rows above the rail that riders on a yokai train need, and a carriage's roof. */
const RIDERS = 50;
const ROOF = 44;
const half = (v: number) => Math.floor(v + 0.5);

/** The configured zoom step nearest to a number; half-way the lower one. */
export function zoomSnap(wanted: unknown): number {
  const steps: readonly number[] = CONFIG.ZOOM.steps;
  const zoom = Number(wanted) || 1;
  let best = steps[0];
  for (const step of steps) if (Math.abs(step - zoom) < Math.abs(best - zoom) - 1e-6) best = step;
  return best;
}

const viewW = (z: number) => WIDE.bw / (WIDE.k0 * z);
const viewH = (z: number) => WIDE.bh / (WIDE.k0 * z);

/** The first row of the station that the player's zoom shows wherever on the platform the robot stands. */
const platformTop = (view: View): number => Math.max(0, H - viewH(zoomSnap(view.cam.zoom)));

/**
 * A line in the left corner, in page pixels: the radio's button alone is shorter, cards are higher. The room kept around it doesn't count, and a
 * roof may reach under its edge.
 */
const BAR = { left: 20, long: 100, high: 40, edge: 12 };
/** The first row under what the radio plays, whose line lies over the platform's left end. */
export function underRadio(view: View): number {
  let low = 0;
  for (const [x, y, w, h] of shared.wideCards) if (x < BAR.left && w > BAR.long && h < BAR.high) low = y + h - BAR.edge;
  return platformTop(view) + (low * WIDE.dpr) / (WIDE.k0 * zoomSnap(view.cam.zoom));
}

function look(x: number, y: number): void {
  CAM.fx = x;
  CAM.fy = y;
}

const TRAIN_SCENES = ['ride', 'car', 'station', 'night'];

/** The middle of the car to which the player has stepped, once the train is drawn cut open. */
function chosenCar(view: View): number | null {
  const { car, trainState } = view;
  const box = TRW.kind === 'cut' ? cutBoxes(trainState).boxes.find(({ i }) => i === car?.index) : undefined;
  if (!box) return null;
  const column = box.x + box.w / 2;
  return TRW.x + (facesLeft(view) ? TRW.len - column : column);
}

/** At a town's platform one sees his engine, where he gets in and out, not the end of a long train. */
const atTownTrain = ({ town, ride, robot }: View, scene: string): boolean =>
  scene === 'town' && (!!town?.drives || !!ride || (robot?.ent ?? 0) > 0);

function camTarget(view: View, scene: string): void {
  const drawn = robotDraw.x !== null;
  if (!view.robotFound && GLINT15.at && scene === 'station' && !drawn) look(GLINT15.at.x, GLINT15.at.y - 8);
  else if (drawn) look(robotDraw.x! + 12, (robotDraw.y ?? 0) + 18);
  else if (scene === 'station' && (view.robot?.ent ?? 0) > 0) look(cabDoorW(), H - 30);
  else if (atTownTrain(view, scene)) look(engineAt(ownLenOf(view.trainState)), H / 2);
  else if (TRW.len > 0 && TRAIN_SCENES.includes(scene)) {
    const middle = TRW.x + TRW.len / 2;
    look(scene === 'ride' && facesLeft(view) ? W - middle : middle, H - 30);
  } else look(W / 2, H / 2);
  if (scene === 'car') CAM.fx = chosenCar(view) ?? CAM.fx;
}

/** The centre nearest to the wanted one that shows only world; the middle where the world is no larger than the view. */
const within = (at: number, size: number, seen: number) =>
  size <= seen ? size / 2 : clamp(at, seen / 2, size - seen / 2);

/** During the yokai's visit the rail row above which riders must stay in the picture; otherwise null. */
function fightRail(view: View, scene: string): number | null {
  if ((scene !== 'night' && scene !== 'station') || view.train?.kind !== 'yokai') return null;
  return wLay().rail;
}

/** Rows of the robot with his cap, and below his feet with his shadow. */
const CAP = 4;
const FEET = 36;

/** Close up he stays whole as long as the strip is high enough for him; else his head does. */
function withHisFeet(y: number, seen: number): number {
  if (robotDraw.x === null || robotDraw.y === null) return y;
  if (seen < CAP + FEET) return robotDraw.y - CAP + seen / 2;
  return Math.max(y, robotDraw.y + FEET - seen / 2);
}

/** Half-way between floor and ceiling: without him aboard, the carriages themselves are what there is to see. */
function carriageMiddle(): number {
  const { y0, y1 } = standOn(railRow(false), cutIH(H), 0);
  return (y0 + y1) / 2;
}

function wantedRow(view: View, scene: string, seen: number, rail: number | null): number {
  if (scene === 'car' && robotDraw.x === null) return within(carriageMiddle(), H, seen);
  let y = within(withHisFeet(CAM.fy - 4 - (CAM.z > 1.01 ? 0.14 * seen : 0), seen), H, seen);
  if (H <= seen) return y;
  // In a town it holds still: all sights above and all people below are in the picture, as long as he is.
  const town = townTop(view);
  if (town !== null) y = within(withHisFeet(town + seen / 2, seen), H, seen);
  const top = sightToShow(view, scene);
  if (top !== null) return within(withHisFeet(Math.min(y, top - SKY + seen / 2), seen), H, seen);
  if (rail !== null) y = within(Math.min(y, rail - RIDERS + seen / 2), H, seen);
  if (scene === 'ride' && CAM.z > 1.01 && RIDE.rw !== null) {
    const bottom = Math.min(RIDE.rw + 0.6 * (H - RIDE.rw), RIDE.rw - ROOF + seen);
    y = within(bottom - seen / 2, H, seen);
  }
  return y;
}

/** Rows of sky over a sight. */
const SKY = 2;

/** What is up in the sky, and for how many seconds one looks up to it. */
const IN_SKY = new Set(['rainbow', 'meteors', 'redsun']);
const LOOKS_UP = 14;
const rareSky = ({ wx21 }: View): boolean =>
  (!!wx21 && IN_SKY.has(wx21.id) && wx21.t < LOOKS_UP) || (!!RARE.id && IN_SKY.has(RARE.id) && RARE.t < LOOKS_UP);

/** The first row of what is to be seen above him: the landmark that he looks at, a yokai on the roof of the night train, or a rare sky. */
function overHim(view: View, scene: string): number | null {
  const sight = sightBox(view)?.[1] ?? (scene === 'ride' ? roofRiders(view) : null);
  return sight ?? (scene !== 'car' && scene !== 'night' && rareSky(view) ? 0 : null);
}

/** The camera shows it whole, until the player comes closer again. */
const sightToShow = (view: View, scene: string): number | null => (CAM.chosen ? null : overHim(view, scene));

/** The closest step that shows all from the landmark's top to his feet. */
function wholeSight(zoom: number, top: number): number {
  const need = (robotDraw.y ?? H) + FEET - top + SKY;
  const steps = CONFIG.ZOOM.steps.filter((step) => step <= zoom && viewH(step) >= need);
  return Math.max(1, ...steps);
}

function wantedZoom(view: View, scene: string, rail: number | null): number {
  const zoom = zoomSnap(view.cam.zoom);
  const top = sightToShow(view, scene);
  if (top !== null) return wholeSight(zoom, top);
  if (rail === null) return zoom;
  const need = Math.max((robotDraw.y ?? 0) + FEET, rail + 6) - (rail - RIDERS);
  return viewH(zoom) < need ? Math.max(1, WIDE.bh / (WIDE.k0 * need)) : zoom;
}

/** Device pixels that a panel leaves free; where that is next to nothing, the picture stays as it is. */
function freeWidth(): number {
  const free = WIDE.bw - shared.widePanel * WIDE.dpr;
  return free > 0.3 * WIDE.bw ? free : WIDE.bw;
}
/** How far the middle of the free part lies left of the view's. */
const aside = (seen: number) => (seen * (1 - freeWidth() / WIDE.bw)) / 2;

/** The view's centre nearest to the wanted one with which the free part shows only world. */
function withinFree(at: number, seen: number): number {
  const left = aside(seen);
  return within(at - left, W, seen - 2 * left) + left;
}

function wantedColumn(seen: number): number {
  const left = aside(seen);
  if (!left && CAM.z <= 1.001 && W <= seen + 0.5) return W / 2;
  return withinFree(CAM.fx + left, seen);
}

const easing = (dt: number) => 1 - Math.exp(-Math.min(dt, 0.1) * 6);

/** The camera draws back: within one step it may show far more than it did. */
export const widens = (view: View, scene: string): boolean => CAM.z > wantedZoom(view, scene, fightRail(view, scene));

const ahead: [number, number] = [0, 0];
/** About how far the next step will move the view, judged by the last frame; null while the zoom changes. Read it at once. */
export function stepAhead(view: View, scene: string, dt: number): typeof ahead | null {
  const rail = fightRail(view, scene);
  if (CAM.z !== wantedZoom(view, scene, rail)) return null;
  camTarget(view, scene);
  // Once a panel has closed, the view leaps back from beyond the world's end.
  const vw = viewW(CAM.z);
  ahead[0] = withinFree(CAM.cx + (wantedColumn(vw) - CAM.cx) * easing(dt), vw) - CAM.cx;
  ahead[1] = (wantedRow(view, scene, viewH(CAM.z), rail) - CAM.cy) * easing(dt);
  return ahead;
}

/** When the target has leapt farther than the frame is painted, the view follows in the next one. */
function stayInPaintedPart(): void {
  if (!VR.on) return;
  const { k } = CAM;
  CAM.ox = clamp(CAM.ox, Math.ceil(VR.x * k), Math.max(VR.x * k, Math.floor((VR.x + VR.w) * k) - freeWidth()));
  CAM.oy = clamp(CAM.oy, Math.ceil(VR.y * k), Math.max(VR.y * k, Math.floor((VR.y + VR.h) * k) - WIDE.bh));
}

/** A zoom that the player chooses is there at once and holds; for a sight the camera draws back gently, and comes back so. */
function heedPlayer(view: View, scene: string): void {
  const step = zoomSnap(view.cam.zoom);
  const sees = overHim(view, scene) !== null;
  if (step !== CAM.step && CAM.ready) {
    CAM.chosen = sees;
    CAM.calm = false;
  } else if (!sees) CAM.chosen = false;
  CAM.step = step;
  if (sees && !CAM.chosen) CAM.calm = true;
}

/** How fast the calm camera swings to its zoom, without swinging past it. */
const CALM = 3;

function zoomTowards(zoom: number, step: number): void {
  if (!CAM.ready) CAM.z = zoom;
  else if (CAM.calm) {
    CAM.pace += (CALM * CALM * (zoom - CAM.z) - 2 * CALM * CAM.pace) * step;
    CAM.z += CAM.pace * step;
  } else CAM.z += (zoom - CAM.z) * (1 - Math.exp(-step * (CONFIG.WIDE.zoomEase || 9)));
  if (Math.abs(CAM.z - zoom) >= 0.004) return;
  CAM.z = zoom;
  CAM.pace = 0;
  if (zoom === CAM.step) CAM.calm = false;
}

/** One step of the camera, after the scene is drawn and before it is shown. */
export function camUpdate(view: View, scene: string, dt: number): void {
  const step = Math.min(dt, 0.1);
  camTarget(view, scene);
  const rail = fightRail(view, scene);
  heedPlayer(view, scene);
  zoomTowards(wantedZoom(view, scene, rail), step);

  const [vw, vh] = [viewW(CAM.z), viewH(CAM.z)];
  const x = wantedColumn(vw);
  const y = wantedRow(view, scene, vh, rail);
  const ease = easing(dt);
  if (!CAM.ready) Object.assign(CAM, { cx: x, cy: y, ready: true });
  CAM.cx = withinFree(CAM.cx + (x - CAM.cx) * ease, vw);
  CAM.cy = within(CAM.cy + (y - CAM.cy) * ease, H, vh);
  CAM.k = WIDE.k0 * CAM.z;
  CAM.ox = half((CAM.cx - vw / 2) * CAM.k);
  CAM.oy = half((CAM.cy - vh / 2) * CAM.k);
  if (W * CAM.k < freeWidth()) CAM.ox = -half((freeWidth() - W * CAM.k) / 2);
  else stayInPaintedPart();
}
