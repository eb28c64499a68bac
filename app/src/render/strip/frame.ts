// One frame of the strip: the scene is composed in a world of whole pixels, the camera shows its part of it on the page canvas,
// and what belongs to the moment only (flash, hints, words) lies on the page canvas above the clean picture.
import type { Ctx } from '../../art/surface';
import { rnd } from '../../core/chance';
import type { View } from '../../core/records/view';
import {
  closeShutter,
  drawFlash,
  drawParticles,
  measured,
  nowMs,
  reduceEffects,
  stepParticles,
  watchShutter,
} from '../frame-steps';
import { air } from '../fx/air';
import { ambient } from '../fx/ambience';
import { burstAt } from '../fx/bursts';
import { puff } from '../fx/pool';
import { clearParticles } from '../fx/steps';
import { wCar } from '../interior/cutaway/scene';
import { arrive, beginPicture, outOfTime, pictureWhole } from '../layers/arriving';
import { ensureEnv, env } from '../light/env';
import { clearWx } from '../light/moving-layer';
import { sunState } from '../light/sun';
import { turnLight } from '../light/turn';
import { v8Post } from '../night/ride/after-scene';
import { cover, present } from '../page/present';
import { shared } from '../page/shared';
import { paint } from '../paint';
import { expectRide } from '../ride/expect';
import { wRide } from '../ride/frame';
import { horizonRow, railRow } from '../ride/land/geometry';
import { cameraAfter, camUpdate } from '../shared/camera';
import { wHintGlow } from '../shared/figures/hint-glow';
import { wHighlight } from '../shared/figures/marks';
import { clearHits, fxMap, WIDE, WM } from '../shared/metrics';
import { wRareGlow } from '../shared/moments/rare/glow';
import { rareSync } from '../shared/moments/rare/state';
import { wx21Draw } from '../shared/moments/weather/draw';
import { wLay } from '../shared/station/layout';
import { trainMotion } from '../shared/trains/motion';
import { facesLeft } from '../shared/trains/whose';
import { worldW } from '../shared/world-width';
import { wideSun } from '../sky/wide';
import { B, buf, enterWide, H, leaveWide, screen, W, Wx } from '../surface';
import { leaveStreets } from '../town/wide/picture';
import { wTown } from '../town/wide/scene';
import { CAM, CHORE, F22H, forgetRobot, frame, robotDraw, SHUT, SUN, TQB, TRW, VR, WEM, WSTB, WVIS } from '../traces';
import { wxOverlay } from '../weather/overlay';
import { inTheDry } from '../weather/shelter';
import { expectArrival } from './arrival';
import { wEmitters } from './bursts';
import { wFields } from './fields/scene';
import { wStation } from './station/scene';
import { wBubble } from './words/talk';

/** Shown where no world is. Each scene covers its own world. */
const VOID = '#0a0814';

const atStation = (place: string) => place.startsWith('w|station|') || place.startsWith('w|night|');

/** Particles belong to their place, and so does the camera; a yokai night at the station changes neither. */
function enterPlace(view: View, scene: string): void {
  const place = `w|${scene}|${view.town?.id ?? ''}`;
  if (place === frame.place) return;
  if (frame.place) arrive();
  if (!(atStation(place) && atStation(frame.place))) {
    clearParticles();
    CAM.ready = false;
  }
  frame.place = place;
  if (atStation(place)) leaveStreets();
}

/** World pixels around the view: he moves on while he is painted, and the camera with him. */
const ROOM = 1;
/** The painted part begins and ends on every eighth column: a resting picture then outlasts the camera's small steps. */
const GRID = 8;

/** Rows of sky that the water along a ride mirrors, also while the camera is too low to show them. */
const MIRRORED = 10;
const firstMirrored = (): number => horizonRow(false, railRow(false)) - MIRRORED;

/** Finds the part of the world that the camera will show. */
export function visibleRect(view: View, scene: string, dt: number): void {
  VR.on = false;
  if (WVIS.full || !CAM.ready) return;
  const { cx, cy, k } = cameraAfter(dt, view, scene);
  // While the camera draws back for a rainbow, that looks for its place in the whole sky.
  if (k < CAM.k) return;
  const [across, down] = [WIDE.bw / k / 2 + ROOM, WIDE.bh / k / 2 + ROOM];
  let from = Math.max(0, GRID * Math.floor((cx - across) / GRID));
  let to = Math.min(W, GRID * Math.ceil((cx + across) / GRID));
  const top = Math.floor(cy - down);
  const y0 = Math.max(0, scene === 'ride' ? Math.min(top, firstMirrored()) : top);
  const y1 = Math.min(H, Math.ceil(cy + down));
  // Then much of it is painted from the other side and turned round.
  if ((scene === 'ride' || scene === 'car') && facesLeft(view)) {
    [from, to] = [Math.max(0, Math.min(from, W - to)), Math.min(W, Math.max(to, W - from))];
  }
  if ((to - from) * (y1 - y0) > 0.9 * W * H) return;
  VR.on = true;
  VR.x = from;
  VR.y = y0;
  VR.w = to - from;
  VR.h = y1 - y0;
}

/** What the painters of this frame fill anew. */
function forgetLastFrame(): void {
  clearHits();
  forgetRobot();
  TRW.x = TRW.len = 0;
  TRW.kind = '';
  CHORE.n = 0;
  CHORE.hold = null;
  TQB.on = false;
  F22H.on = false;
  SUN.red = null;
  shared.walkY = 0;
}

function ambience(view: View, dt: number): void {
  air.W = W;
  air.H = H;
  air.map = fxMap;
  air.groundY = H - 4;
  ambient(view, env, dt);
}

function drawScene(view: View, scene: string, t: number, dt: number): void {
  if (outOfTime()) return;
  if (scene === 'ride') paint(wRide, view, t, dt);
  else if (scene === 'town') paint(wTown, view, t, dt);
  else if (scene === 'car') paint(wCar, view, t, dt);
  else if (scene === 'fields') paint(wFields, view, t);
  else paint(wStation, view, t, dt, scene === 'night');
  if (outOfTime()) return;
  paint(v8Post, view, t, scene, true);
  if (scene !== 'car') {
    paint(wRareGlow, B, t);
    paint(wxOverlay, B, view, t, WM.f1);
  }
  paint(wx21Draw, B, view, t, true);
}

/** Smoke from the village's chimneys, splashes on the platform, wisps along a yokai train. */
function emit(view: View, scene: string): void {
  const { smoke } = WSTB;
  if (scene === 'station' && smoke.length && WEM.smoke <= 0 && view.weather !== 'rain') {
    WEM.smoke = 1.4 / smoke.length;
    const [x, y, from] = smoke[Math.floor(rnd() * smoke.length)];
    const ramen = from === 'ramen_stand';
    const [colour, size] = ramen ? (['#f4f4f4', 1] as const) : (['#d8d4d0', 2] as const);
    const drift = 0.6 * air.wind + 2;
    puff(x + Math.round(rnd() * 2 - 1), y, drift, -9 - 4 * rnd(), colour, 2.2 + rnd(), size, 0.8);
  }
  if (view.weather === 'rain' && WEM.rain <= 0) {
    WEM.rain = (0.06 * 180) / W;
    const [x, y] = [rnd() * W, WM.f0 + rnd() * (WM.f1 - WM.f0)];
    if (!inTheDry(x, y)) burstAt('splash', x, y);
  }
  if (scene === 'night' && TRW.kind === 'yokai' && TRW.len > 0 && WEM.wisp <= 0) {
    WEM.wisp = 0.6;
    const rail = wLay().rail;
    burstAt('wisp', TRW.x + rnd() * TRW.len, rail - 40 + 10 * rnd());
  }
}

function emitters(view: View, scene: string, dt: number): void {
  if (robotDraw.vis) paint(wEmitters, view, dt, robotDraw.x! + 12, (robotDraw.y ?? 0) + 33);
  else paint(wEmitters, view, dt);
  paint(emit, view, scene);
}

/** White bars along the edges of what the camera shows. */
function wShutter(k: number): void {
  if (!screen) return;
  const f = k > 0.82 ? (1 - (k - 0.82) / 0.18) * 6 : (2 * k) / 0.82;
  const thick = Math.max(1, Math.round(f + 1));
  const [x, y] = [Math.round(CAM.ox / CAM.k), Math.round(CAM.oy / CAM.k)];
  const [w, h] = [WIDE.bw / CAM.k, WIDE.bh / CAM.k];
  screen.globalAlpha = Math.min(1, 1.6 * k);
  screen.fillStyle = '#ffffff';
  screen.fillRect(x, y, w, thick);
  screen.fillRect(x, y + h - thick, w, thick);
  screen.fillRect(x, y, thick, h);
  screen.fillRect(x + w - thick, y, thick, h);
  screen.globalAlpha = 1;
}

/** The picture through the camera, and over it what photos must not show. */
function show(view: View, scene: string, t: number, dt: number): void {
  if (!screen) return;
  if (CAM.ox < 0 || CAM.oy < 0 || W * CAM.k < WIDE.bw + CAM.ox) cover(VOID);
  present(buf, CAM.k, CAM.ox, CAM.oy);
  drawFlash(0, 0, W, H);
  if (view.highlight) paint(wHighlight, screen, view.highlight, t, scene);
  if (view.hintGlow && scene === 'station') paint(wHintGlow, screen, view.hintGlow, dt);
  if (SHUT.k > 0) wShutter(SHUT.k);
  closeShutter(dt);
  screen.setTransform(1, 0, 0, 1, 0, 0);
}

/** Nothing is painted that the camera doesn't show. */
function clipToView(ctx: Ctx): void {
  ctx.beginPath();
  ctx.rect(VR.x, VR.y, VR.w, VR.h);
  ctx.clip();
}

function compose(view: View, scene: string, t: number, dt: number): void {
  visibleRect(view, scene, dt);
  forgetLastFrame();
  WIDE.hor = Math.round(0.6 * H);
  paint(wideSun);
  paint(ambience, view, dt);
  stepParticles(dt);
  B.setTransform(1, 0, 0, 1, 0, 0);
  clearWx();
  B.save();
  Wx.save();
  if (VR.on) {
    clipToView(B);
    clipToView(Wx);
  }
  B.translate(frame.shake[0], frame.shake[1]);
  drawScene(view, scene, t, dt);
  if (view.ride) paint(scene === 'ride' || scene === 'car' ? expectArrival : expectRide, view);
  robotDraw.vis = robotDraw.x !== null;
  emitters(view, scene, dt);
  B.setTransform(1, 0, 0, 1, 0, 0);
  drawParticles(B, 1);
  Wx.restore();
  B.restore();
  // Photos show more of the world than a close camera does; they have it painted whole.
  frame.clean = VR.on ? null : buf;
}

export function frameWide(view: View, elapsed?: number): void {
  const began = nowMs();
  const dt = elapsed ?? 0.016;
  const t = view.t || 0;
  const onTrain = view.scene === 'night' && view.night?.place === 'train' && !!view.ride;
  const scene = onTrain ? 'ride' : view.scene || 'station';
  reduceEffects(!!view.lowFx);
  enterPlace(view, scene);
  frame.scene = scene;
  frame.mood = view.mood || 0;
  ensureEnv(view);
  turnLight(t);
  sunState(view);
  paint(rareSync, view);
  paint(trainMotion, view.train, dt);
  enterWide(worldW(view, scene), WIDE.ih);
  try {
    beginPicture(!elapsed || WVIS.full);
    compose(view, scene, t, dt);
    if (!pictureWhole()) return;
    watchShutter(view);
    camUpdate(view, scene, dt);
    show(view, scene, t, dt);
  } finally {
    VR.on = false;
    leaveWide();
  }
  paint(wBubble, view);
  const dim = Math.max(0, Math.min(1, view.dim || 0));
  if (dim > 0) cover(VOID, 0.8 * dim);
  measured(began);
}
