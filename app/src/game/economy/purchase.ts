// Buying one thing from the catalogue: the coins go, and the thing is where it belongs.
import type { ShopRow } from '../../data/shop';
import { firstTime } from '../intro/first-events';
import { state } from '../records';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { gainWear } from '../robot/wardrobe';
import { sfx, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { placeDecor, unpackStore } from '../train/decor';
import { livSync, refitFrom } from '../train/liveries';
import { itemKey, shopItem } from './catalogue';
import { spendable } from './purse';
import { owned, refitMode } from './shop';

/** The last car of the kind that is there twice becomes the new one, in its place. */
export function refitBuy({ car }: Pick<ShopRow, 'car'>): boolean {
  const { cars } = state.train;
  const from = refitFrom();
  // Nothing has been changed up to here, so a false result leaves the train as it was.
  if (!from || !car) return false;
  // The new car takes over the index, and with it the decorations listed there. With passenger
  // cars at 1 and 2, the one at 2 is replaced.
  cars[cars.lastIndexOf(from)] = car;
  const { refit } = state.v13;
  // The shop adds this count to the cars still on the train when it asks what he owns. Without it
  // the replaced car would be on sale again.
  refit[from] = (refit[from] ?? 0) + 1;
  const names = { from: K(`car.${from}`), to: K(`car.${car}`), name: robotName() };
  journal('j13.refit', names, '🚃', 'train', { car, from });
  return true;
}

function addCar(item: ShopRow): void {
  // refitMode holds only when there is a car to give up, so refitBuy finds one.
  if (refitMode(item)) {
    refitBuy(item);
    return;
  }
  state.train.cars.push(item.car!);
  // Cars and decorations are parallel lists, joined by index, so both must grow together and
  // before the store is unpacked into the new car.
  state.train.decor.push([]);
  if (item.car !== 'cargo') unpackStore();
}

function addLivery({ livery, season }: ShopRow): void {
  const { liv } = state.v13;
  liv.own.push(livery!);
  // Only a livery without a season is remembered as the last one. livSync comes after both changes
  // so that it chooses with the new livery in the list.
  if (!season) liv.last = livery!;
  livSync();
}

function addScarf(): void {
  // This flag is what the shop reads to decide that the scarf is owned; the wardrobe keeps its own
  // record.
  state.robot.own.scarf = true;
  state.robot.scarf = true;
  gainWear('red_scarf', true);
}

/** Returns the car that a decoration went into. */
function receive(item: ShopRow): number | undefined {
  const { train, cnt } = state;
  if (item.key) train[item.key] = true;
  else if (item.paint) {
    train.paints.push(item.paint);
    train.paint = item.paint;
  } else if (item.livery) addLivery(item);
  else if (item.car) addCar(item);
  else if (item.kind === 'look') addScarf();
  else if (item.decor) {
    if (item.decor === 'furin') cnt.chimes++;
    return placeDecor(item.decor)?.car;
  }
}

export function purchase(id: string, town?: string | null): boolean {
  const item = shopItem(id);
  // Checks ownership and money, but not whether the thing is available or sold in this town: that
  // is up to the caller. Tiers are refused here. A price equal to what he can spend is accepted.
  if (!item || item.kind === 'tier' || owned(id) || spendable() < item.price) return false;
  const { stats, today, act } = state;
  state.coins -= item.price;
  stats.bought++;
  if (today) today.bought++;
  const car = receive(item);
  kick(0.25);
  const vars = { item: K(`item.${id}`), coins: item.price, town: K(`town.${town || 'market'}`) };
  journal('j.buy', vars, '🛍️', 'buy', { id, car });
  sfx(item.kind === 'decor' || item.kind === 'look' ? 'buy' : 'upgrade');
  toastMinor('toast.bought', { name: robotName(), item: K(itemKey(id)) }, '🛍️');
  firstTime('first_shop');
  // Both are cleared so that the next choice of a goal starts afresh.
  if (state.wish === id) state.wish = null;
  if (state.goal?.id === id) state.goal = null;
  if (act?.id === 'town') {
    act.data.buys ??= [];
    act.data.buys.push(id);
  }
  return true;
}
