// One frame of the tall view: the painter of the scene, what lies over every scene, then the picture on the page canvas with the
// flash, the words and the dimming above it. The scenes of home are composed in classic.ts, the others in rooms of their own.
import type { RideView, View } from '../../core/records/view';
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
import { ambient } from '../fx/ambience';
import { clearParticles } from '../fx/steps';
import { frameCar } from '../interior/tall/scene';
import { arrive, beginPicture, outOfTime, pictureWhole } from '../layers/arriving';
import { ensureEnv, env } from '../light/env';
import { sunState } from '../light/sun';
import { turnLight } from '../light/turn';
import { nightOverlay } from '../night/game/overlay';
import { v8Post } from '../night/ride/after-scene';
import { v8RideNight } from '../night/ride/ride';
import { cover, presentEvenly } from '../page/present';
import { paint } from '../paint';
import { shutter } from '../photos/shutter';
import { expectRide } from '../ride/expect';
import { frameRide } from '../ride/frame';
import { findColumns } from '../shared/figures/columns';
import { findFooting } from '../shared/figures/footing';
import { tallHintGlow } from '../shared/figures/hint-glow';
import { f22Find } from '../shared/finds/find';
import { wRareGlow } from '../shared/moments/rare/glow';
import { rareSync } from '../shared/moments/rare/state';
import { wx21Draw } from '../shared/moments/weather/draw';
import { trainMotion } from '../shared/trains/motion';
import { B, buf, H, S, screen, W, Wx } from '../surface';
import { frameTown, tallTownAhead } from '../town/tall/frame';
import { F22H, forgetRobot, frame, refill, SHUT } from '../traces';
import { wxOverlay } from '../weather/overlay';
import { frameClassic } from './classic';
import { emitters } from './emitters';
import { awaitSurroundings, tallExt } from './extension/surroundings';
import { atLandmark } from './extension/town';
import { bubbleDraw } from './figures/speech';
import { thoughtDraw } from './figures/thought';
import { highlight } from './highlight';

const VOID = '#0a0814';
const AWAY = /^(car|ride|town)/;

/** Particles belong to the place where they were born; station, fields and night are one place, a city's street and its landmark are two. */
function enterPlace(view: View, scene: string): void {
  const place = `${scene}|${view.town?.id ?? ''}|${view.car?.index ?? ''}|${atLandmark(view) ? 'landmark' : ''}`;
  if (place === frame.place) return;
  if (AWAY.test(scene) || AWAY.test(frame.place)) clearParticles();
  // From carriage to carriage the picture slides.
  if (frame.place && !(scene === 'car' && frame.scene === 'car')) arrive();
  frame.place = place;
}

function ambience(view: View, dt: number): void {
  ambient(view, env, dt);
  emitters(view, dt);
}

const railsView = {} as View;
/** During the battle he stands at the lanterns, not beside his cab. */
function trainAlone(view: View): View {
  refill(railsView, view);
  railsView.robot = null;
  return railsView;
}

const nightView = {} as View;
const nightRide = {} as RideView;

/** The night run on the rails: the yokai of the stop are the notes now. */
function nightOnRails(view: View, t: number): void {
  refill(nightView, view);
  refill(nightRide, view.ride!);
  nightRide.yokai = NO_YOKAI;
  nightRide.night = true;
  nightView.ride = nightRide;
  paint(v8RideNight, B, nightView, t);
  paint(nightOverlay, B, view, t);
}
const NO_YOKAI: NonNullable<RideView['yokai']> = [];

function drawScene(view: View, scene: string, t: number, dt: number, onRails: boolean): void {
  if (outOfTime()) return;
  if (scene === 'ride' || onRails) {
    paint(frameRide, onRails ? trainAlone(view) : view, t, dt);
    paint(tallTownAhead, view);
  } else if (scene === 'town') paint(frameTown, view, t, dt);
  else if (scene === 'car') paint(frameCar, view, t, dt);
  else frameClassic(view, t, dt, scene);
  if (outOfTime()) return;
  if (scene === 'town' || scene === 'ride') paint(f22Find, B, view, t, scene, true);
  if (onRails) nightOnRails(view, t);
  else paint(v8Post, view, t, scene, false);
  if (scene !== 'car') paint(wxOverlay, B, view, t, scene === 'ride' || scene === 'town' ? 300 : 284);
  paint(wx21Draw, B, view, t, false);
  if (scene === 'station' || (scene === 'ride' && !onRails)) paint(wRareGlow, B, t);
}

/** What a shake pushes into the picture is empty: its edge is drawn out instead. */
function closeEdges(): void {
  const [dx, dy] = frame.shake;
  if (!dx && !dy) return;
  const { px } = buf;
  for (let y = 0; dx && y < H; y++) {
    const row = y * W;
    if (dx > 0) px.fill(px[row + dx], row, row + dx);
    else px.fill(px[row + W - 1 + dx], row + W + dx, row + W);
  }
  for (let i = 0; i < Math.abs(dy); i++) {
    const [row, from] = dy > 0 ? [i, dy] : [H - 1 - i, H - 1 + dy];
    px.copyWithin(row * W, from * W, (from + 1) * W);
  }
  buf.touch();
}

function compose(view: View, scene: string, t: number, dt: number): void {
  const onRails = scene === 'night' && view.night?.place === 'train' && !!view.ride;
  B.setTransform(1, 0, 0, 1, 0, 0);
  B.fillStyle = VOID;
  B.fillRect(0, 0, W, H);
  B.save();
  Wx.save();
  B.translate(frame.shake[0], frame.shake[1]);
  drawScene(view, scene, t, dt, onRails);
  drawParticles(B, 1);
  if (view.hintGlow && scene === 'station') paint(tallHintGlow, B, view.hintGlow, dt);
  if (view.ride && !onRails && scene !== 'ride' && scene !== 'car') paint(expectRide, view);
  Wx.restore();
  B.restore();
  closeEdges();
  frame.clean = buf;
}

function show(view: View, scene: string, t: number, dt: number): void {
  if (!screen) return;
  presentEvenly(buf, S);
  drawFlash(0, 0, W, H);
  if (SHUT.k > 0) paint(shutter, screen, SHUT.k);
  closeShutter(dt);
  screen.setTransform(1, 0, 0, 1, 0, 0);
  paint(bubbleDraw, view);
  paint(thoughtDraw, view);
  if (view.dim > 0) cover(VOID, Math.min(1, view.dim) * 0.8);
  if (view.highlight) paint(highlight, view.highlight, view, t);
  paint(tallExt, view, scene, dt);
}

export function frameTall(view: View, elapsed?: number): void {
  const began = nowMs();
  const dt = elapsed ?? 0.016;
  const t = view.t || 0;
  const scene = view.scene || 'station';
  // The rhythm night is always drawn with all its effects.
  reduceEffects(!!view.lowFx && !view.night);
  enterPlace(view, scene);
  frame.scene = scene;
  frame.mood = view.mood || 0;
  forgetRobot();
  F22H.on = false;
  ensureEnv(view);
  turnLight(t);
  sunState(view);
  paint(rareSync, view);
  paint(trainMotion, view.train, dt);
  paint(findFooting, view, t, scene);
  paint(findColumns, view, t, scene);
  paint(ambience, view, dt);
  stepParticles(dt);
  beginPicture(!elapsed);
  compose(view, scene, t, dt);
  if (!pictureWhole() || (elapsed && awaitSurroundings())) return;
  watchShutter(view);
  show(view, scene, t, dt);
  measured(began);
}
