// All words over the strip's world in one frame: what the robot says and thinks, what a passenger says to him, and his name.
import type { View } from '../../../core/records/view';
import { SPEAKER } from '../../shared/figures/actors';
import { robotHeadX, robotHeadY } from '../../shared/figures/robot';
import { screen } from '../../surface';
import { CAM, frame, OTHER, robotDraw, V8 } from '../../traces';
import { measurePage, noteSigns, page, round } from './page';
import { bubbleAt, bubbleFrom, PBUB, WBUB } from './speech';
import { robotTag } from './tag';
import { THB, thoughtAt } from './thought';

const BOXES = [WBUB, PBUB, THB];

/** A passenger's bubble this close to the robot's goes above it. */
const CLOSE = 220;
const GAP = 8;

const pageX = (x: number) => round(x * page.k - CAM.ox);
const pageY = (y: number) => round(y * page.k - CAM.oy);

/** Over the land ahead of the train, or behind it: the train and its driver are what one looks at. */
function clearOfTrain(text: string, y: number): boolean {
  const {
    back,
    ends: [from, to],
  } = V8.ride!;
  const { k, dpr } = page;
  const [left, right] = [from * k - CAM.ox - GAP * dpr, to * k - CAM.ox + GAP * dpr];
  const his = WBUB.rect;
  const ahead = back
    ? Math.min(left, his ? his[0] - GAP * dpr : left)
    : Math.max(right, his ? his[0] + his[2] + GAP * dpr : right);
  return bubbleFrom(PBUB, text, ahead, !back, y) || bubbleFrom(PBUB, text, back ? right : left, back, y);
}

/** From the window of his seat, or over his head on the platform. */
function passengerLine(text: string): void {
  const { dpr } = page;
  const seat = frame.scene === 'ride' && V8.ride?.len ? V8.ride.say : null;
  if (!seat && !(frame.scene === 'station' && SPEAKER.seen)) return;
  const px = pageX(seat ? seat[0] : SPEAKER.x);
  let py = pageY(seat ? seat[1] : SPEAKER.y);
  if (seat && clearOfTrain(text, py)) return;
  const his = WBUB.rect;
  if (his && seat && px > his[0] - CLOSE * dpr && px < his[0] + his[2] + CLOSE * dpr)
    py = Math.min(py, his[1] - 4 * dpr);
  bubbleAt(PBUB, text, px, py, his);
}

/** In device pixels on the page canvas, after the world has been shown there. */
export function wBubble(view: View): void {
  if (!screen) return;
  for (const box of BOXES) {
    // One that was gone begins anew.
    box.beside &&= box.rect !== null;
    box.rect = null;
  }
  measurePage(view);
  screen.setTransform(1, 0, 0, 1, 0, 0);
  const { robot, paxSay } = view;
  const there = robotDraw.vis && !!robot;
  const { thought } = robot ?? {};
  const thinks = !!thought && !!(thought.text || thought.icon);
  robotTag(view, there && !robot.talk && !thinks);
  const [hx, hy] = [pageX(robotHeadX()), pageY(robotHeadY() - 1)];
  if (robot?.talk || thinks || paxSay) noteSigns();
  if (there && robot.talk) {
    if (OTHER.speaks) bubbleAt(WBUB, String(robot.talk), pageX(OTHER.x), pageY(OTHER.y), null, hx);
    else bubbleAt(WBUB, String(robot.talk), hx, hy);
  }
  if (paxSay?.text) passengerLine(paxSay.text);
  if (there && thinks && frame.scene !== 'ride') thoughtAt(thought, hx, hy, WBUB.rect ?? PBUB.rect);
}
