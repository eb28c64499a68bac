// What the robot is saving for: the player's wish first, then what his train needs most, then what his character likes.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { GameState } from '../../core/records/state';
import { DECOR } from '../../data/decor';
import { keys, own } from '../../data/lookup';
import type { ShopRow } from '../../data/shop';
import { SHOP } from '../../data/shop';
import { state } from '../records';
import { awakeInView, react } from '../robot/body/presence';
import { say } from '../robot/speech';
import { save } from '../saved-game/save';
import { sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { weighted } from '../shared/maths';
import { K } from '../shared/texts';
import { tierReady } from '../train/tier-needs';
import { itemName, shopItem } from './catalogue';
import { available, premiumDue } from './shop';
import { tasteW } from './taste';

type Goal = GameState['goal'];
const LAST_TIER = 4;

/** Decorations have their taste in their own table. */
export const itemTaste = ({ taste, decor }: ShopRow) => taste ?? own(DECOR, decor)?.taste;

function aimAt(id: string): Goal {
  if (state.goal?.id !== id) journal('j.goal', { item: K(`item.${id}`) }, '🎯', 'goal');
  state.goal = { id, wish: false };
  return state.goal;
}

/** The dearer, the farther off. */
function weight(id: string, item: ShopRow): number {
  let w = tasteW(itemTaste(item)) / (1 + item.price / 60);
  if (id === 'lamps' && state.cStreak > 0) w *= 2;
  if (id === 'car_cargo') w *= 1 + Number(state.flags.overload ?? 0);
  return w;
}

function dream(): string | null {
  const list = keys(SHOP).filter((id) => shopItem(id)!.kind !== 'tier' && available(id));
  return weighted(list, (id) => weight(id, shopItem(id)!), rnd) ?? null;
}

/** Looks at his goal anew; null when nothing can be had. */
export function chooseGoal(): Goal {
  const { wish, train, goal } = state;
  if (wish && available(wish)) {
    if (goal?.id !== wish || !goal.wish) state.goal = { id: wish, wish: true };
    return state.goal;
  }
  state.wish = null;
  const next = train.tier + 1;
  const tierWaits = next <= LAST_TIER && tierReady(next);
  const premium = tierWaits && CONFIG.PURSE.tierGoal ? undefined : premiumDue().find(available);
  if (premium) return aimAt(premium);
  if (tierWaits && goal?.id !== `tier${next}`) return aimAt(`tier${next}`);
  if (goal && available(goal.id)) return goal;
  const id = dream();
  state.goal = null;
  return id ? aimAt(id) : null;
}

/** The player wishes for something, or takes his wish back. */
export function setWish(id: string | null): boolean {
  if (id && !available(id)) return false;
  state.wish = id || null;
  state.goal = null;
  chooseGoal();
  if (id) {
    journal('j.wish', { item: K(`item.${id}`) }, '⭐', 'wish');
    if (awakeInView()) {
      say('robot.wish', { item: itemName(id) }, 3.5);
      react(true);
    }
  }
  sfx('ui');
  save();
  return true;
}
