// The tip of the day: once in each part of the day the player may lean the robot towards kindness, courage or rest.
import { isOneOf } from '../../data/lookup';
import { HINTS } from '../../data/robot-lines';
import { state } from '../records';
import { react, robotHere } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { say } from '../robot/speech';
import { save } from '../saved-game/save';
import { sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { canHint, hintKey } from './hint-now';

export function giveHint(id: string): boolean {
  if (!canHint() || !isOneOf(HINTS, id)) return false;
  state.hintd = { id, key: hintKey() };
  if (id === 'rest') kick(0.15);
  journal('j.hint', { tip: K(`hintd.${id}`) }, '💡', 'hint');
  if (robotHere()) {
    say(`hintd.say.${id}`, null, 3);
    react(true);
  }
  sfx('ui');
  save();
  return true;
}
