// The sale on arriving in a town: everything the robot can spare, as far as his train carries it, or further if he dares.
import { CONFIG } from '../../core/config';
import type { Cost } from '../../core/records/state';
import { state } from '../records';
import { sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { K } from '../shared/texts';
import { held, resText } from './costs';
import { cargoCap, priceOf, sellables } from './prices';

/** Wears the train down, from 1 towards 0. */
export function wear(condition = 0, clean = 0): void {
  const { train } = state;
  train.condition = clamp(train.condition - condition, 0, 1);
  train.clean = clamp(train.clean - clean, 0, 1);
}

export const units = (goods: Cost) => Object.values(goods).reduce((sum, n) => sum + n, 0);

function overload(): void {
  wear(CONFIG.TRAIN.overloadWear, 0);
  journal('j.overload', null, '📦', 'warn');
  state.flags.overload = Number(state.flags.overload ?? 0) + 1;
}

/** Fills the train in the order of the list; the rest stays at home. */
function fitting(goods: Cost, room: number): Cost {
  const taken: Cost = {};
  for (const [k, n] of Object.entries(goods)) {
    const part = Math.min(n, Math.floor(room));
    if (part <= 0) break;
    taken[k] = part;
    room -= part;
  }
  return taken;
}

/** Returns the coins earned. */
export function sell(town: string): number {
  let goods = sellables();
  if (units(goods) > cargoCap()) {
    if (state.robot.brave >= 0) overload();
    else goods = fitting(goods, cargoCap());
  }
  let coins = 0;
  for (const [k, n] of Object.entries(goods)) {
    coins += n * priceOf(k, town);
    state.res[k] = held(k) - n;
  }
  if (!coins) return 0;
  const { stats, today, trip, townRep } = state;
  state.coins += coins;
  stats.earned += coins;
  if (today) today.earned += coins;
  stats.sold += units(goods);
  townRep[town] = (townRep[town] ?? 0) + 1;
  if (trip) trip.coins += coins;
  journal('j.sell', { town: K(`town.${town}`), items: resText(goods), coins }, '🪙', 'sell', { coins, town });
  sfx('sell');
  return coins;
}
