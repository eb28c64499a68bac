// How the robot's character joins the game: older saves get it on loading, and once he has grown he says so now and then.
import { rnd } from '../../../core/chance';
import { state } from '../../records';
import { v12Fresh } from '../../saved-game/fresh';
import { fill } from '../../shared/fill';
import { T } from '../../shared/texts';
import { robotName } from '../name';
import { saidLately, say, vk } from '../speech';
import { growStage, soul, v12On } from './character';

const GROWN_UP_WORDS = 0.22;

/** An older game gets its robot's character on loading. */
export function v12Load(): void {
  fill(state.v12, v12Fresh());
  if (v12On()) soul();
}

/** In place of what he would say about his work; true when he did. */
export function v12Grow(): boolean {
  const stage = growStage();
  if (!stage || rnd() > GROWN_UP_WORDS) return false;
  const key = vk(`v12.grow.${stage}`);
  if (saidLately(key)) return false;
  say(key, { name: robotName(), fav: T(`v12.thing.${soul().thing}`) }, 3.4);
  return true;
}
