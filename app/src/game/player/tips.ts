// The tip of the day: once in each part of the day the player may lean the robot towards kindness, courage or rest.
import { HINTS } from '../../data/robot-lines';
import { journal } from '../clock/journal';
import { phase } from '../clock/time';
import { hook, provide } from '../hooks';
import { state } from '../records';
import { sfx } from '../shared/calls';
import { K } from '../shared/texts';
import { save } from '../storage';

export const hintKey = () => `${state.day}:${phase()}`;
export const canHint = () => state.tut.done && state.hintd?.key !== hintKey();
export const hintIs = (id: string) => state.hintd?.id === id && state.hintd.key === hintKey();

export function giveHint(id: string): boolean {
  if (!canHint() || !(HINTS as string[]).includes(id)) return false;
  state.hintd = { id, key: hintKey() };
  if (id === 'rest') hook.kick?.(0.15);
  journal('j.hint', { tip: K(`hintd.${id}`) }, '💡', 'hint');
  if (hook.robotHere?.()) {
    hook.say?.(`hintd.say.${id}`, null, 3);
    hook.react?.(true);
  }
  sfx('ui');
  save();
  return true;
}

provide({ hintKey, canHint, hintIs, giveHint });
