// Where the robot is on screen, his short reactions, and walking orders for the fields.
import { R, state } from '../../records';
import { ui } from '../../shared/calls';
import { clamp } from '../../shared/maths';
import { actScene } from '../activity/current';

/** His own train at the station, coming or going; a parked one is no business of his. */
export const movingOwnTrain = () =>
  R.scene === 'station' && R.train?.kind === 'own' && R.train.state !== 'park' ? R.train : null;

/** Whether he is in the scene that is shown. */
export function robotHere(): boolean {
  if (!state.robot.found || R.cold) return false;
  if (!state.robot.awake) return R.scene === 'station';
  if (R.night) return true;
  if (R.carMode) return false;
  if (R.exit) return true;
  const train = movingOwnTrain();
  if (train) return !train.boarded;
  return actScene(state.act) === R.scene;
}

/** From this column on he is in the picture. */
export const IN_VIEW = 10;
/** He still comes into a town's street from its edge, or runs back to his train. */
export const atTownsEdge = () => R.scene === 'town' && (R.robot.x < IN_VIEW || !!R.exit);

/** He is awake where the player looks: then he may say something. */
export const awakeInView = () => robotHere() && state.robot.awake && !atTownsEdge();

/** A panel or a card darkens the full window's picture: what he says now nobody reads. */
export const behindPanel = () => !!ui('isOpen') && !ui('isMini');

/** He sees the station in front of him, and so does the player. */
export const atStationInView = () => awakeInView() && R.scene === 'station';

export function react(good: boolean): void {
  const r = R.robot;
  r.mode = 'react';
  r.timer = 1.3;
  r.anim = good ? 'celebrate' : 'sad';
}

export function goTo(x: number, after = 'idle'): void {
  const r = R.robot;
  r.tx = clamp(x, 10, 170);
  r.mode = 'walk';
  r.after = after;
}
