// The strip's camera. It follows the robot, is as near as the player wants, draws back for what is to be seen above him, and never shows
// anything outside the world.
import { clamp } from '../../art/kit';
import { CONFIG } from '../../core/config';
import type { View } from '../../core/records/view';
import { zoomStep } from '../../core/zoom';
import { cutBoxes, cutIH } from '../interior/cutaway/boxes';
import { standOn } from '../interior/cutaway/picture';
import { roofRiders } from '../night/ride/ride';
import { shared } from '../page/shared';
import { railRow } from '../ride/land/geometry';
import { H, W } from '../surface';
import { engineAt } from '../town/wide/layout';
import { sightBox, townTop } from '../town/wide/town';
import { CAM, GLINT15, RARE, RIDE, robotDraw, SUN, TRW, VR } from '../traces';
import { WIDE } from './metrics';
import { cabDoorW, ownLenOf, wLay } from './station/layout';
import { facesLeft } from './trains/whose';

const half = (v: number) => Math.floor(v + 0.5);

/** From the row at which he is drawn up to his cap, and down to his feet with their shadow. */
const CAP = 4;
const FEET = 36;

/** The middle of the car to which the player has stepped, once the train is drawn cut open. */
function chosenCar(view: View): number | null {
  const box = TRW.kind === 'cut' && cutBoxes(view.trainState).boxes.find(({ i }) => i === view.car?.index);
  if (!box) return null;
  const column = box.x + box.w / 2;
  return TRW.x + (facesLeft(view) ? TRW.len - column : column);
}

/** What the camera follows: him, and while he isn't in the picture, the train in which he is, or its door. */
function camTarget(view: View, scene: string): [x: number, y: number] {
  const { robotFound, robot, town, ride, trainState, cam } = view;
  if (cam.follow === 'none' && cam.x !== null) return [cam.x, H / 2];
  const inDoor = (robot?.ent ?? 0) > 0;
  const car = scene === 'car' ? chosenCar(view) : null;
  if (robotDraw.x !== null && cam.follow !== 'train') return [car ?? robotDraw.x + 12, robotDraw.y! + 18];
  if (scene === 'station' && !robotFound && GLINT15.at) return [GLINT15.at.x, GLINT15.at.y - 8];
  if (scene === 'station' && inDoor) return [cabDoorW(), H - 30];
  if (scene === 'town' && (inDoor || town?.drives || ride)) return [engineAt(ownLenOf(trainState)), H / 2];
  if (!TRW.len) return [W / 2, H / 2];
  const middle = car ?? TRW.x + TRW.len / 2;
  return [scene === 'ride' && facesLeft(view) ? W - middle : middle, H - 30];
}

/** Rows of a carriage over the rails. */
const ROOF = 44;

/** The first row of a picture of so many, as each place wants it; `y` is the row of what is followed. */
function firstRow(view: View, scene: string, y: number, rows: number): number {
  if (scene === 'car' && robotDraw.x === null) {
    const carriage = standOn(railRow(false), cutIH(H), 0);
    return (carriage.y0 + carriage.y1 - rows) / 2;
  }
  if (scene === 'ride' && RIDE.rw !== null) return Math.min(RIDE.rw - ROOF, RIDE.rw + 0.6 * (H - RIDE.rw) - rows);
  // In a town it holds still.
  return townTop(view, WIDE.bh / rows) ?? y - 4 - 0.64 * rows;
}

/** What is to be seen above him, from its first row on. */
interface Sight {
  top: number;
  /** It is seen whatever the player has chosen, and the camera draws back no farther than it must. */
  always: boolean;
}

/** What is up in the sky, and for how many seconds one looks up to it. */
const IN_SKY = new Set(['rainbow', 'meteors', 'redsun']);
const LOOKS_UP = 14;
const isRare = (it: { id: string | null; t: number } | null | undefined): boolean =>
  !!it?.id && IN_SKY.has(it.id) && it.t < LOOKS_UP;

/** Rows of sky over a sight. */
const SKY = 2;

/** The landmark that he looks at, a yokai on the roof of the night train, or a rare sky. */
function sightAbove(view: View, scene: string): Sight | null {
  const rare = scene !== 'car' && scene !== 'night' && (isRare(view.wx21) || isRare(RARE));
  const top = sightBox(view)?.[1] ?? (scene === 'ride' ? roofRiders(view) : null) ?? (rare ? 0 : null);
  return top === null ? null : { top: top - SKY, always: false };
}

/** Rows above the rail that riders on a yokai train need. */
const RIDERS = 50;
const yokaiTrain = (view: View, scene: string): Sight | null =>
  view.train?.kind === 'yokai' && (scene === 'night' || scene === 'station')
    ? { top: wLay().rail - RIDERS, always: true }
    : null;

/** The closest zoom, up to the player's, that shows all from the sight down to his feet. */
function zoomFor(sight: Sight | null, zoom: number): number {
  if (!sight) return zoom;
  const rows = (robotDraw.y ?? H) + FEET - sight.top;
  const most = clamp(WIDE.bh / (WIDE.k0 * rows), 1, zoom);
  return sight.always ? most : Math.max(...CONFIG.ZOOM.steps.filter((step) => step <= most));
}

/** The player has the zoom, or a sight until the camera is back from it. By choosing a zoom he refuses the sight for as long as it lasts. */
function whoLeads(zoom: number, sees: boolean): typeof CAM.lead {
  const chooses = CAM.ready && zoom !== CAM.step;
  if (sees) return chooses || CAM.lead === 'refused' ? 'refused' : 'sight';
  return CAM.lead === 'sight' && !chooses && CAM.z !== zoom ? 'sight' : 'player';
}

/** He is in the picture whole, or at least his head. */
function withHim(top: number, rows: number): number {
  const { y } = robotDraw;
  return y === null ? top : Math.min(Math.max(top, y + FEET - rows), y - CAP);
}

/** Rows of the red sun above its middle, and below it down to the land. */
const [OVER, UNDER] = [8, 3];

/** The picture's edge doesn't cut the red sun: it is whole, or else it isn't seen, as long as the robot stays in the picture. */
function besideSun(top: number, rows: number): number {
  if (SUN.red === null) return top;
  const [first, last] = [SUN.red - OVER, SUN.red + UNDER];
  if (top <= first || top >= last) return top;
  return [first, last].find((row) => row === clamp(withHim(row, rows), 0, H - rows)) ?? top;
}

const easing = (pace: number, dt: number) => 1 - Math.exp(-pace * dt);
const FOLLOWS = 6;
/** How fast the camera swings out to a sight and back, without swinging past it. */
const CALM = 3;

function zoomTowards(zoom: number, lead: typeof CAM.lead, dt: number): { z: number; pace: number } {
  const away = zoom - CAM.z;
  if (!CAM.ready || Math.abs(away) < 0.004) return { z: zoom, pace: 0 };
  if (lead !== 'sight') return { z: CAM.z + away * easing(CONFIG.WIDE.zoomEase, dt), pace: 0 };
  const pace = CAM.pace + (CALM * CALM * away - 2 * CALM * CAM.pace) * dt;
  return { z: CAM.z + pace * dt, pace };
}

/** The centre nearest to the wanted one that shows only world; the middle where the world is hardly larger than what is seen. */
const within = (at: number, size: number, seen: number) =>
  size <= seen + 0.5 ? size / 2 : clamp(at, seen / 2, size - seen / 2);

/** Device pixels that a panel leaves free; where that is next to nothing, the picture stays as it is. */
function freeWidth(): number {
  const free = WIDE.bw - shared.widePanel * WIDE.dpr;
  return free > 0.3 * WIDE.bw ? free : WIDE.bw;
}

/** The first row of a picture of so many that shows him, and what is to be seen above him. */
function showing(sight: Sight | null, view: View, scene: string, y: number, rows: number): number {
  const top = firstRow(view, scene, y, rows);
  // While he is in his cab the train counts for more than he, as long as nothing is to be seen above it.
  const inCab = scene === 'ride' && robotDraw.bx === null;
  const shows = sight || !inCab ? withHim(Math.min(top, sight?.top ?? H), rows) : top;
  return clamp(shows, 0, H - rows);
}

/** Where the camera will be after so many seconds, judged by what the last painters left. */
export function cameraAfter(seconds: number, view: View, scene: string) {
  const dt = Math.min(seconds, 0.1);
  const zoom = zoomStep(view.cam.zoom);
  const above = sightAbove(view, scene);
  const lead = whoLeads(zoom, !!above);
  const sight = (lead !== 'refused' && above) || yokaiTrain(view, scene);
  const { z, pace } = zoomTowards(zoomFor(sight, zoom), lead, dt);

  const [x, y] = camTarget(view, scene);
  const free = freeWidth();
  const aim = (at: number) => {
    const k = WIDE.k0 * at;
    const rows = WIDE.bh / k;
    const top = showing(sight, view, scene, y, rows);
    // A panel at the right moves what is followed so far left of the picture's middle.
    const aside = (WIDE.bw - free) / k / 2;
    return { k, rows, top, aside, cx: within(x, W, free / k) + aside, cy: top + rows / 2 };
  };
  const to = aim(z);
  // The zoom takes the picture's middle along, or he would be cut off while it changes; all else glides.
  const was = aim(CAM.z);
  const rest = CAM.ready ? 1 - easing(FOLLOWS, dt) : 0;
  const { k, rows, top, aside } = to;
  const cx = to.cx + rest * (CAM.cx - was.cx);
  const cy = to.cy + rest * (CAM.cy - was.cy) + (1 - rest) * (besideSun(top, rows) - top);
  return { step: zoom, lead, z, pace, k, cx: within(cx - aside, W, free / k) + aside, cy: within(cy, H, rows) };
}

/** One step of the camera, after the scene is drawn and before it is shown. */
export function camUpdate(view: View, scene: string, dt: number): void {
  Object.assign(CAM, cameraAfter(dt, view, scene), { ready: true });
  const { k } = CAM;
  CAM.ox = half((CAM.cx - WIDE.bw / k / 2) * k);
  CAM.oy = half((CAM.cy - WIDE.bh / k / 2) * k);
  if (!VR.on || W * k < freeWidth()) return;
  // When the target has leapt farther than the frame is painted, the view follows in the next one.
  CAM.ox = clamp(CAM.ox, Math.ceil(VR.x * k), Math.max(VR.x * k, Math.floor((VR.x + VR.w) * k) - freeWidth()));
  CAM.oy = clamp(CAM.oy, Math.ceil(VR.y * k), Math.max(VR.y * k, Math.floor((VR.y + VR.h) * k) - WIDE.bh));
}
