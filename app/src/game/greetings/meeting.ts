// The robot meets the player who has come back: he waves, says his greeting and holds out what he has kept for him. It waits until
// the player can see him.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { ReturnGift, ReturnGreeting } from '../../core/records/state';
import { v11On } from '../intro/settled';
import { R, state } from '../records';
import { actScene } from '../robot/activity/current';
import { movingOwnTrain, robotHere } from '../robot/body/presence';
import { speak } from '../robot/speech';
import { live } from '../shared/calls';
import { v11Gift } from './gift';
import { v11Greet, v11GreetText } from './greeting';

const { giftAwayH, meetSec } = CONFIG.V11;
const WITHOUT_GIFT = 3.5;
const IN_HAND = { souv: 'furoshiki', photo: 'photo', postcard: 'postcard' };

/** After an absence has been caught up. `quiet`: nobody came to look yet. */
export function v11Back(
  ms: number,
  gt0: number,
  photo0: number,
  quiet: boolean,
): { g: ReturnGreeting; gift: ReturnGift | null } | null {
  if (quiet || !v11On()) return null;
  const g = v11Greet(ms);
  if (!g) return null;
  const gift = ms >= giftAwayH * 3600000 ? v11Gift(gt0, photo0) : null;
  state.v11.greet = { g, at: now(), ms };
  R.v11meet = { t: gift ? meetSec : WITHOUT_GIFT, gift, g, said: false };
  return { g, gift };
}

const asleep = () => !state.robot.awake || state.act?.id === 'sleep';
const unseen = () => !!R.cold || !!R.cut || !!R.night || asleep() || !live() || !robotHere();

/** He is just greeting the player. */
export const greets = () => !!R.v11meet && !unseen();

/** He stands still for it, where he is free to. */
function pose(gift: ReturnGift | null, left: number): void {
  if (R.scene !== 'station' || R.carMode || actScene(state.act) !== 'station' || movingOwnTrain()) return;
  const r = R.robot;
  r.mode = 'react';
  r.timer = 0.4;
  r.target = null;
  r.anim = left > (gift ? 3.5 : 1.5) ? 'wave' : gift ? 'talk' : 'idle';
  r.holding = gift ? IN_HAND[gift.k] : null;
}

/** Every frame. */
export function v11Update(dt: number): void {
  const meeting = R.v11meet;
  if (!meeting || unseen()) return;
  if (!meeting.said) {
    meeting.said = true;
    speak(v11GreetText(meeting.g), meeting.gift ? 5.5 : 4);
  }
  pose(meeting.gift, meeting.t);
  meeting.t -= dt;
  if (meeting.t > 0) return;
  R.v11meet = null;
  if (R.scene !== 'station') return;
  R.robot.holding = null;
  R.robot.mode = 'idle';
  R.robot.timer = 1;
}
