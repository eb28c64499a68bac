// The strip's look into the train: all of it cut open on the line, while the same land goes by that the ride shows. The way home is painted
// as the way out and then turned, as outside.
import { clamp, hash } from '../../../art/kit';
import { glow, R, sparkle } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { laySpans } from '../../layers/onto-frame';
import { spansOf } from '../../layers/spans';
import { env } from '../../light/env';
import { robotLamps } from '../../light/lamps';
import { clearWx } from '../../light/moving-layer';
import { copyInLight } from '../../light/still-layers';
import { paint } from '../../paint';
import { dryInside, noGround } from '../../ride/gaps';
import { LVU, landScenery } from '../../ride/land/bands';
import { horizonRow, railRow } from '../../ride/land/geometry';
import { landLife } from '../../ride/land/life';
import { landOffset, windowColumn } from '../../ride/motion';
import { ROADL, roadAlong } from '../../ride/road';
import { nextScene } from '../../ride/scene';
import { causeBefore, causeBeyond, causeOf } from '../../ride/stops/cause';
import { signalLight } from '../../ride/stops/on-the-track';
import { oncomingLight } from '../../ride/stops/oncoming';
import { ballastAndSleepers, lineWithoutTrain, oncomingTrain, railsOn } from '../../ride/track';
import { drawTurned, layTurned, particlesTurned } from '../../ride/way-home';
import { SPEAKER } from '../../shared/figures/actors';
import { robotHit } from '../../shared/figures/robot';
import { hitCount, turnHits } from '../../shared/metrics';
import { facesLeft } from '../../shared/trains/whose';
import { B, H, W, Wx } from '../../surface';
import { frame, RIDE, TRW } from '../../traces';
import type { RobotLike } from '../../types';
import { wWeather } from '../../weather/air';
import { snowOutside } from '../../weather/overlay';
import { insideLight, joltAt, rollOn } from '../ride';
import { famousAboard, inCarriage, robotAboard } from './aboard';
import { type CutBox, type CutTrain, cutBoxes, cutIH, cutLeft } from './boxes';
import { cabGlow15, cabLive15 } from './driving';
import { type CutPicture, type Stand, standOn, wCarBuild } from './picture';

/** The land as the ride shows it, so that nothing leaps when the player looks in; answers how deep the engine is in a tunnel, 0 to 1. */
function landOfRide(view: View, t: number, dt: number, nose: number): number {
  const s = nextScene(view, t, dt, false);
  const { season, rail, d } = s;
  dryInside(s);
  landScenery(view, t, s);
  clearWx();
  lineWithoutTrain(Wx, s);
  causeBeyond(Wx, { cause: causeOf(view.ride, nose, t), rail, t, season });
  oncomingTrain(Wx, s);
  const hidden = noGround(s);
  if (LVU.chunks.length) {
    landLife(Wx, LVU, t, hidden);
    ROADL.length = 0;
    roadAlong(Wx, 1.25 * d, rail, t, hidden);
  }
  return s.inside;
}

/** At home the train is looked into where it stands. */
function landAtHome(view: View, t: number, rail: number, home: boolean): void {
  const d = landOffset(RIDE.d, windowColumn(view.trainState, W));
  const season = view.season || 'autumn';
  const horizon = horizonRow(false, rail);
  landScenery(view, t, { tall: false, horizon, rail, d, home, region: 'local', season, bridge: null });
  clearWx();
  ballastAndSleepers(Wx, d, rail, season, null);
  railsOn(Wx, rail);
}

/** Everything beyond the train, whose front is at `nose`. */
function landOutside(view: View, t: number, dt: number, rail: number, nose: number, length: number): number {
  const home = facesLeft(view);
  let inside = 0;
  if (view.ride) inside = landOfRide(view, t, dt, nose);
  else landAtHome(view, t, rail, home);
  layTurned(home);
  B.globalCompositeOperation = 'lighter';
  drawTurned(home, B, () => {
    signalLight(B, nose - length, nose);
    oncomingLight(B, nose - length, nose);
  });
  B.globalAlpha = 1;
  B.globalCompositeOperation = 'source-over';
  return inside;
}

/** Whatever has left the rails to this side: the train passes behind it. */
function beforeTheTrain(view: View, t: number, rail: number, nose: number, home: boolean): void {
  const cause = causeOf(view.ride, nose, t);
  if (!cause) return;
  causeBefore(Wx, { cause, rail, t, season: view.season || 'autumn' });
  layTurned(home);
}

/** It falls outside only: the train is drawn over it. */
function rain(x: Ctx, t: number): void {
  x.globalAlpha = 0.35;
  for (let r = 0; r < W / 3; r++) {
    const fallen = hash(3.1 * r) * H + 30 * t * (1 + hash(r));
    R(x, Math.floor(hash(1.7 * r) * W), Math.floor(fallen % H), 1, 2, '#c8d7ff');
  }
  x.globalAlpha = 1;
}

/** Who is where, carriage by carriage from the tail; the robot comes last, his hands on the levers. */
function everybody(
  x: Ctx,
  view: View,
  t: number,
  train: CutTrain,
  at: Stand,
  moving: boolean,
  home: boolean,
): RobotLike | null {
  SPEAKER.seen = false;
  const aboard = (box: CutBox) => ({ view, t, box, X: at.X0 + box.x, at, moving, home });
  const cars = train.boxes.map(aboard);
  for (const car of cars) paint(inCarriage, x, car);
  const star = famousAboard(x, cars);
  if (star !== null && (0.7 * t) % 3 < 0.5) {
    x.globalAlpha = 0.8;
    x.drawImage(sparkle('#ffe27a', (0.7 * t) % 3 < 0.25), star + 1, at.y1 - 33);
    x.globalAlpha = 1;
  }
  if (train.boxes.some(({ kind }) => kind === 'loco')) cabLive15(x, t, moving, view.weather === 'rain');
  const his = train.boxes.find(({ i }) => i === view.car?.robotCar);
  return his ? robotAboard(x, aboard(his)) : null;
}

function lampGlows(x: Ctx, { lamps }: CutPicture, view: View, bump: number): void {
  const { upgrades, interiorLight = 0 } = view.trainState;
  const shine = glow(12, upgrades.includes('lamps_warm') ? '#ffb868' : '#ffd890', 4);
  x.globalCompositeOperation = 'lighter';
  x.globalAlpha = clamp(0.14 + 0.5 * Math.max(env.dark, 0.8 * interiorLight), 0, 1);
  for (const [lx, ly] of lamps) x.drawImage(shine, lx - 12, ly + 6 + bump - 12);
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}

/** The depth of each box: its edges lie in shade. */
function innerShade(x: Ctx, { boxes }: CutTrain, { X0, y0, y1 }: Stand, bump: number): void {
  x.globalAlpha = 0.22;
  for (const { x: offset, w } of boxes) {
    const X = X0 + offset;
    R(x, X + 1, y0 + bump, w - 2, 2, '#1a1420');
    R(x, X + 1, y1 - 2 + bump, w - 2, 2, '#1a1420');
    R(x, X + 1, y0 + bump, 2, y1 - y0, '#1a1420');
    R(x, X + w - 3, y0 + bump, 2, y1 - y0, '#1a1420');
  }
  x.globalAlpha = 1;
}

function cabGlow(x: Ctx, bump: number): void {
  x.globalCompositeOperation = 'lighter';
  cabGlow15(x, bump);
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}

export function wCar(view: View, t: number, dt: number): void {
  const { trainState } = view;
  const moving = !!trainState.moving;
  if (!view.ride) rollOn(moving, dt);
  const train = cutBoxes(trainState);
  const rail = railRow(false);
  const home = facesLeft(view);
  const left = cutLeft(train.len, W);
  const at = standOn(rail, cutIH(H), home ? W - left - train.len : left);
  const picture = wCarBuild(view, W, H, at, home);
  const firstHit = hitCount;
  const nose = at.X0 + train.len;
  const inTunnel = landOutside(view, t, dt, rail, nose, train.len);
  if (view.weather === 'rain' && !frame.low && !inTunnel) rain(B, t);
  paint(snowOutside, t);

  const bump = joltAt(moving);
  const light = insideLight(Math.max(env.dark, inTunnel, 0.7 * trainState.interiorLight));
  const lit = copyInLight(picture, light);
  // Between the joints it stands still, and is then laid as quickly as the land.
  if (bump) B.drawImage(lit, 0, bump);
  else laySpans(lit, spansOf(picture));
  const robot = everybody(Wx, view, t, train, at, moving, home);
  particlesTurned(home, Wx);
  layTurned(home, light, bump);
  beforeTheTrain(view, t, rail, nose, home);
  if (home) turnHits(firstHit);
  if (robot) robotHit();

  drawTurned(home, B, () => {
    lampGlows(B, picture, view, bump);
    innerShade(B, train, at, bump);
    if (train.boxes.some(({ kind }) => kind === 'loco')) cabGlow(B, bump);
  });
  if (robot) robotLamps(B, robot);
  paint(wWeather, B, view, t, null);
  Object.assign(TRW, { x: left, len: train.len, kind: 'cut' });
}
