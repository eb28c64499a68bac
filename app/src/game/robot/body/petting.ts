// How he answers a touch.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import { PET } from '../../../data/robot-lines';
import { R, state } from '../../records';
import { save } from '../../saved-game/save';
import { float, fx, sfx } from '../../shared/calls';
import { kick } from '../kick';
import { addTrust, unlockMemory } from '../memories';
import { reply, vk } from '../speech';
import { v12Pet } from '../thoughts/inner-life';
import { react } from './presence';

const { BAL } = CONFIG;

/** A passenger asked the player to touch his head: it brings a memory back. */
function touchOfMemory(): void {
  delete state.flags.m1touch;
  react(true);
  reply('robot.m1', null, 3.5);
  unlockMemory('m1');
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
  // Only a figure that plays transitions has a clip for it; `cue` starts that anew with each touch.
  if (QM.Robot?.TRANS) r.anim = 'petted';
  r.cue = (r.cue ?? 0) + 1;
  reply(vk(`pet.${trust < 20 ? 0 : trust < 50 ? 1 : 2}`, PET), null, 2.8);
  fx('gift', r.x, r.y - 20);
  sfx('happy');
  kick(0.12);
  if (today && today.pets < BAL.petTrustPerDay) {
    today.pets++;
    addTrust(1);
    float('+1 💜', r.x, r.y - 26);
  }
  v12Pet();
}
