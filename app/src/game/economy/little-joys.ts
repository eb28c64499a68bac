// The little things that a rich robot treats himself to, and the journal's line by which the player finds where the coins went.
// How much he can spare is up to his morning.
import { state } from '../records';
import { soul } from '../robot/character/character';
import { robotName } from '../robot/name';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';

/** Every few days he writes down small change as well. */
const [WORTH_NOTING, SMALL_CHANGE_EVERY] = [100, 3];

/** One line tells of all that he spends in a day. */
export function spendOnJoys(coins: number): void {
  const { v12, day } = state;
  state.coins -= coins;
  v12.joy = (v12.joy ?? 0) + coins;
  const noted = state.journal.find(({ d, key }) => d === day && key === 'j12.joy');
  if (noted?.vars) noted.vars.c = Number(noted.vars.c) + coins;
  else if (coins >= WORTH_NOTING || day % SMALL_CHANGE_EVERY === 0)
    journal('j12.joy', { name: robotName(), fav: K(`v12.thing.${soul().thing}`), c: coins }, '🎁', 'buy');
}
