// Where the robot is on screen, and how he answers a touch: short reactions, petting, and walking orders for the fields.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import { PET } from '../../../data/robot-lines';
import { hook, provide } from '../../hooks';
import { R, state } from '../../records';
import { float, fx, sfx } from '../../shared/calls';
import { clamp } from '../../shared/maths';
import { save } from '../../storage';
import { say, vk } from '../speech';

const { BAL } = CONFIG;

/** His own train at the station, coming or going; a parked one is no business of his. */
export const movingOwnTrain = () =>
  R.scene === 'station' && R.train?.kind === 'own' && R.train.state !== 'park' ? R.train : null;

/** Whether he is in the scene that is shown. */
export function robotHere(): boolean {
  if (!state?.robot.found || R.cold) return false;
  if (!state.robot.awake) return R.scene === 'station';
  if (R.night) return true;
  if (R.carMode) return false;
  if (R.exit) return true;
  const train = movingOwnTrain();
  if (train) return !train.boarded;
  return (hook.actScene?.(state.act) ?? 'station') === R.scene;
}

/** He is awake where the player looks: then he may say something. */
export const awakeInView = () => robotHere() && state.robot.awake;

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

/** A passenger asked the player to touch his head: it brings a memory back. */
function touchOfMemory(): void {
  delete state.flags.m1touch;
  react(true);
  say('robot.m1', null, 3.5);
  hook.unlockMemory?.('m1');
  save();
}

export function petRobot(): void {
  if (state.flags.m1touch) {
    touchOfMemory();
    return;
  }
  const r = R.robot;
  const { today, trust } = state;
  react(true);
  if (QM.Robot?.TRANS) r.anim = 'petted';
  r.cue = (r.cue ?? 0) + 1;
  say(vk(`pet.${trust < 20 ? 0 : trust < 50 ? 1 : 2}`, PET), null, 2.8);
  fx('gift', r.x, r.y - 20);
  sfx('happy');
  hook.kick?.(0.12);
  if (today && today.pets < BAL.petTrustPerDay) {
    today.pets++;
    hook.addTrust?.(1);
    float('+1 💜', r.x, r.y - 26);
  }
  hook.v12Pet?.();
}

provide({ robotHere, react, goTo, petRobot });
