// The things that hang and stand in the train's cars: the robot finds each its place, the player may move them about.
import { CONFIG } from '../../core/config';
import { DECOR } from '../../data/decor';
import { own } from '../../data/lookup';
import { state } from '../records';
import { save } from '../saved-game/save';
import { fx, sfx } from '../shared/calls';
import { rint } from '../shared/maths';

const SLOTS = CONFIG.TRAIN.decorSlots;
/** Calm things hang high, kind ones stand by the seats. */
const HIGH = [5, 1, 3, 0, 2, 4];
const BY_THE_SEATS = [2, 0, 4, 1, 3, 5];
const ANYWHERE = [3, 0, 4, 1, 5, 2];
const LOUNGE_SUITS = 3;

function slotOrder(taste: string | undefined): number[] {
  if (taste === 'calm') return HIGH;
  return taste === 'kind' ? BY_THE_SEATS : [rint(0, SLOTS - 1), ...ANYWHERE];
}

/** Puts a new thing into the car with the most room; without any it waits in the store. */
export function placeDecor(id: string): { car: number; slot: number } | null {
  const { cars, decor, store } = state.train;
  const taste = own(DECOR, id)?.taste;
  const suits = taste === 'calm' || taste === 'kind';
  let car = -1;
  let best = 0;
  cars.forEach((kind, i) => {
    const free = kind === 'loco' ? 0 : SLOTS - decor[i].length;
    const score = free > 0 ? free + (kind === 'lounge' && suits ? LOUNGE_SUITS : 0) : 0;
    if (score <= best) return;
    best = score;
    car = i;
  });
  if (car < 0) {
    store.push(id);
    return null;
  }
  const slot = slotOrder(taste).find((s) => !decor[car].some((item) => item.slot === s))!;
  decor[car].push({ id, slot });
  return { car, slot };
}

/** A new car takes in what waits, the oldest first. */
export function unpackStore(): void {
  const { store } = state.train;
  // What finds no place goes back to the end of the store by itself.
  while (store.length && placeDecor(store.shift()!));
}

export function moveDecor(ci: number, s: number, cj: number, sj: number): boolean {
  const { cars, decor } = state.train;
  const [from, to] = [decor[ci], decor[cj]];
  const item = from?.find((one) => one.slot === s);
  if (!item || !to || cars[cj] === 'loco' || !(sj >= 0 && sj < SLOTS)) return false;
  const other = to.find((one) => one.slot === sj && one !== item);
  if (from !== to) {
    if (!other && to.length >= SLOTS) return false;
    from.splice(from.indexOf(item), 1);
    if (other) from.push(...to.splice(to.indexOf(other), 1));
    to.push(item);
  }
  if (other) other.slot = s;
  item.slot = sj;
  sfx('ui');
  const { x, y } = CONFIG.LAYOUT.carSlots[sj];
  fx('dust', x, y);
  save();
  return true;
}
