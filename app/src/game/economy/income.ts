// Money that comes in on the way: it counts for the day and for the life's total.
import { state } from '../records';

export function earn(coins: number): void {
  state.coins += coins;
  state.stats.earned += coins;
  if (state.today) state.today.earned += coins;
}
