// All words over the strip's world in one frame: what the robot says and thinks, what a passenger says to him, and his name.
import type { View } from '../../../core/records/view';
import { SPEAKER } from '../../shared/figures/actors';
import { robotHeadX } from '../../shared/figures/robot';
import { steadyHeadY } from '../../shared/figures/words/steady';
import { screen } from '../../surface';
import { CAM, frame, OTHER, robotDraw, V8 } from '../../traces';
import { measurePage, noteSigns, page, round } from './page';
import { bubbleAt, bubbleOverTrain, PBUB, type TrainBelow, WBUB } from './speech';
import { robotTag } from './tag';
import { THB, thoughtAt } from './thought';
import { type Talker, talker } from './two-talk';

const BOXES = [WBUB, PBUB, THB];

const pageX = (x: number) => round(x * page.k - CAM.ox);
const pageY = (y: number) => round(y * page.k - CAM.oy);

/** Rows from the rails up to the roofs. */
const ROOF = 41;

const below: TrainBelow = { toTheLeft: false, roof: 0 };
function trainBelow(): TrainBelow | null {
  if (frame.scene !== 'ride' || !V8.ride?.len) return null;
  below.toTheLeft = V8.ride.back;
  below.roof = pageY(V8.ride.rw - ROOF);
  return below;
}

/** The passenger who talks with him stands or sits in this picture. */
const partnerSeen = () => (frame.scene === 'station' || frame.scene === 'car') && SPEAKER.seen;

const partner = () => talker([pageX(SPEAKER.x), pageY(SPEAKER.y)], 'person');

/** From the window of his seat, or over his head on the platform and in the open car. */
function passengerLine(text: string, robot: Talker | null, train: TrainBelow | null): void {
  const seat = train && V8.ride?.say;
  if (seat) bubbleOverTrain(PBUB, text, [pageX(seat[0]), pageY(seat[1])], train, WBUB.rect);
  else if (partnerSeen()) bubbleAt(PBUB, text, partner(), robot, WBUB.rect);
}

/** In device pixels on the page canvas, after the world has been shown there. */
export function wBubble(view: View): void {
  if (!screen) return;
  // One that was gone begins anew.
  THB.over &&= THB.rect !== null;
  for (const box of BOXES) {
    box.beside &&= box.rect !== null;
    if (!box.rect) box.way.end();
    box.rect = null;
  }
  measurePage(view);
  screen.setTransform(1, 0, 0, 1, 0, 0);
  const { robot, car, paxSay } = view;
  const there = robotDraw.vis && !!robot;
  const talk = robotDraw.vis && (robot ?? car?.robot)?.talk;
  const { thought } = robot ?? {};
  const thinks = !!thought && !!(thought.text || thought.icon);
  robotTag(view, there && !talk && !thinks);
  const head = [pageX(robotHeadX()), pageY(steadyHeadY() - 1)] as const;
  const him = talker(head, 'robot');
  if (talk || thinks || paxSay) noteSigns();
  const train = trainBelow();
  if (talk) {
    if (OTHER.speaks) bubbleAt(WBUB, String(talk), talker([pageX(OTHER.x), pageY(OTHER.y)], 'person'), him);
    else if (train) bubbleOverTrain(WBUB, String(talk), head, train);
    else bubbleAt(WBUB, String(talk), him, partnerSeen() ? partner() : null);
  }
  if (paxSay?.text) passengerLine(paxSay.text, robotDraw.vis ? him : null, train);
  if (there && thinks && frame.scene !== 'ride') thoughtAt(thought, ...head, WBUB.rect ?? PBUB.rect);
}
