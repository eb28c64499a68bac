// Where the find of the moment shows in each scene and both layouts. It must be seen and answer its tap: so it keeps inside what the
// camera shows, out from behind the flower beds, and before a train that is parked for hours.
import { find as drawFind, type Find, type FindOptions } from '../../../art/finds/find';
import { round } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { H, inWide, W } from '../../surface';
import { CAM, F22H, frame, robotDraw, V8 } from '../../traces';
import { inTheDry } from '../../weather/shelter';
import { rowBeforeTrain } from '../figures/footing';
import { acAnimal, acOk } from '../figures/people';
import { hitAdd, mapX, WIDE, WM, zY } from '../metrics';
import { wLay } from '../station/layout';
import { behindRoofs, isCloud, overRoofs, toOpenSky } from './cloud';
import { shine } from './lights';
import { besideBeds } from './room';

const place = { x: 0, y: 0 };

/** Rows of the post box's lid and of its flag pole above the ground. */
const ON_BOX = 10;
const ON_POLE = 16;
const onPostBox = ({ pl }: Find) => pl === 'box' || pl === 'perch';

function atPostBox({ pl }: Find): boolean {
  const { box } = F22H;
  if (!box) return false;
  place.x = box[0] + 4;
  place.y = box[1] - (pl === 'box' ? ON_BOX : ON_POLE);
  return true;
}

const BED_ROWS = 11;

function inStrip(f: Find, scene: string): void {
  const { f0, f1 } = WM;
  const depth = 1 - f.z;
  place.x = round(scene === 'town' && f.pl !== 'air' ? (F22H.free ?? mapX(f.x)) : mapX(f.x));
  if (f.pl === 'air') place.y = round(Math.max(12, f0 - 22 - 0.9 * f.air));
  else if (scene === 'station' || scene === 'town') place.y = zY(f.z);
  else place.y = round(Math.min(H - 2, f0 + 3 + depth * Math.max(2, 0.7 * (f1 - f0))));
  if (scene === 'station' && f.pl !== 'air' && place.y > wLay().front - BED_ROWS) place.x = besideBeds(place.x);
}

/** Rows above a find on the ground that must be in view too, and below one that flies up and down. */
const HEADROOM = 22;
const SWAY = 10;

/** A cloud drifts in the sky, on a ride over trees and sea: so many rows below the picture's upper edge. */
const IN_SKY = 6;

/** Never above or below what the camera shows, nor under the strip's status line. */
function keepInView(f: Find): void {
  if (!CAM.ready || !(CAM.k > 0)) return;
  const { pl, air } = f;
  const [top, bottom] = [CAM.oy / CAM.k, (CAM.oy + WIDE.bh) / CAM.k];
  if (isCloud(f)) {
    place.y = round(top + IN_SKY);
    return;
  }
  const margin = pl === 'air' ? round(Math.max(24, 0.27 * (bottom - top)) + (air % 9)) : HEADROOM;
  place.y = round(Math.min(Math.max(place.y, top + margin), bottom - (pl === 'air' ? SWAY : 3)));
}

/** From the train to a find in the air. */
const CLEAR = 16;

/**
 * On a ride it floats ahead of his train, or else behind it: before a carriage it would seem to stick to its side. A cloud keeps to the right,
 * where no status line hides it.
 */
function clearOfTrain(f: Find): void {
  const { ride } = V8;
  if (!ride?.len || !CAM.ready) return;
  const [from, to] = [ride.ends[0] - CLEAR, ride.ends[1] + CLEAR];
  if (place.x <= from || place.x >= to) return;
  const [left, right] = [CAM.ox / CAM.k + CLEAR, (CAM.ox + WIDE.bw) / CAM.k - CLEAR];
  const free = (ride.back && !isCloud(f) ? [from, to] : [to, from]).find((x) => x > left && x < right);
  if (free !== undefined) place.x = round(free);
}

/** Things of paper can't keep up with his train: it leaves them behind. */
const PAPER = new Set(['orizuru', 'fusen']);
/** So many seconds even the shortest of finds stays. */
const [PASSING] = CONFIG.FINDS22.stay;
/** Columns beyond the picture's edges, and the strip's rows between its status line and the roofs of the train. */
const BEYOND = 12;
const OVER_ROOFS = 18;

/** It comes in where the train's front points and goes out behind its tail. */
function driftPast({ age }: Find): void {
  const { ride } = V8;
  const strip = inWide && CAM.ready && CAM.k > 0;
  const [left, right] = strip ? [CAM.ox / CAM.k, (CAM.ox + WIDE.bw) / CAM.k] : [0, W];
  const way = (age / PASSING) * (right - left + 2 * BEYOND) - BEYOND;
  place.x = round(ride?.back ? left + way : right - way);
  if (strip) place.y = round(CAM.oy / CAM.k) + OVER_ROOFS;
}

const RAIL = 186;
const PLATFORM = 175;
const PLATFORM_DEPTH = 9;
/** The tall street's ground where the robot doesn't say. */
const STREET = 250;

function tallGround({ z }: Find, scene: string): number {
  if (scene === 'station') return PLATFORM - (1 - z) * PLATFORM_DEPTH;
  if (scene !== 'town') return RAIL + 10 + 10 * z;
  const feet = robotDraw.fy ?? 0;
  return feet > 150 ? feet + (0.5 - z) * 14 : STREET;
}

function inTall(f: Find, scene: string): void {
  const ground = tallGround(f, scene);
  const sky = scene === 'ride' ? RAIL - 44 : ground - 26;
  place.x = round(scene === 'town' && f.pl !== 'air' ? (F22H.free ?? f.x) : f.x);
  place.y = round(f.pl === 'air' ? Math.max(40, sky - f.air) : ground);
  if (isCloud(f)) overRoofs(place);
}

const FOXFIRE = '#7ad8ff';
const GLOWS: Readonly<Record<string, string | undefined>> = { hotaru: '#d8ff6a' };

const options: FindOptions = { t: 0, ac: null, tint: 0, period: 6.5 };

function show(ctx: Ctx, f: Find, t: number, post: boolean, before: boolean): void {
  options.t = t;
  options.ac = acOk('animal') ? acAnimal : null;
  options.tint = post ? env.dark : 0;
  const draw = (to: Ctx) => drawFind(to, f, place.x, place.y, options);
  const box = inWide && isCloud(f) && frame.scene !== 'ride' ? behindRoofs(ctx, place, draw) : draw(ctx);
  if (!box) return;
  [F22H.x, F22H.y, F22H.w, F22H.h] = box;
  F22H.on = true;
  F22H.before = before;
  F22H.id = f.id;
  if (f.mv === 'glow' && !post) {
    shine(box[0] + (box[2] >> 1), box[1] + (box[3] >> 1), 7, GLOWS[f.id] ?? FOXFIRE, before);
  }
  hitAdd('f22', f.id, box[0], box[1], box[2], box[3]);
}

/** Nearer than the people before the line, the wards and the building sites. */
const NEAREST = 222;

/** Finds the place in the tall view; true when a parked train would hide the find there, and it has come before the line. */
function placeInTall(f: Find, scene: string): boolean {
  if (scene === 'station' && onPostBox(f) && atPostBox(f)) return F22H.boxBefore;
  inTall(f, scene);
  if (scene !== 'station' || rowBeforeTrain(place.x, place.y) === place.y) return false;
  place.y = NEAREST;
  return true;
}

/** Draws the find into a scene; `post` when the light of the hour has already fallen on the picture. */
export function f22Find(ctx: Ctx, view: View, t: number, scene: string, post: boolean): void {
  F22H.on = false;
  const f = view.f22?.find;
  if (!f) return;
  const drifts = scene === 'ride' && PAPER.has(f.id);
  if (!inWide) {
    if (placeInTall(f, scene)) return;
    if (drifts) driftPast(f);
    show(ctx, f, t, post, false);
    return;
  }
  // The strip's post box is drawn later, and what sits on it after that.
  if (scene === 'station' && onPostBox(f) && view.f22?.mail) return;
  inStrip(f, scene);
  keepInView(f);
  if (drifts) driftPast(f);
  else if (scene === 'ride' && f.pl === 'air') clearOfTrain(f);
  else if (isCloud(f) && CAM.ready) toOpenSky(place, f.seed);
  // There a hill is cut open, and nothing flies before it.
  if (scene === 'ride' && V8.ride && inTheDry(place.x, V8.ride.rw - 1)) return;
  show(ctx, f, t, post, false);
}

/** In the full window: the find that a parked train would hide. On the post box it is drawn with that, on the ground after everybody. */
export function findBeforeTrain(ctx: Ctx, view: View, t: number, onGround: boolean): void {
  const f = view.f22?.find;
  if (f && placeInTall(f, 'station') && (place.y === NEAREST) === onGround) show(ctx, f, t, false, true);
}

/** In the strip: the find on the post box that has just been drawn. */
export function findOnPostBox(ctx: Ctx, f: Find | null, t: number): void {
  if (!f || !onPostBox(f) || !atPostBox(f)) return;
  keepInView(f);
  show(ctx, f, t, false, false);
}
