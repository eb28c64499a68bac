// What the robot wears: souvenirs from the towns, chosen by himself each day, or by the player, whose choice holds for a while.
import { rnd } from '../../core/chance';
import type { WearSlot } from '../../core/records/state';
import { own } from '../../data/lookup';
import { WEAR, WEAR_SLOTS } from '../../data/wear';
import { tasteW } from '../economy/taste';
import { state } from '../records';
import { save } from '../saved-game/save';
import { sfx, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { awakeInView, react } from './body/presence';
import { robotName } from './name';
import { say } from './speech';

const SCARF = 'red_scarf';
/** Days after today on which the player's choice still holds. */
const PLAYERS_CHOICE = 2;

const locked = (slot: WearSlot) => (state.robot.wearLock[slot] ?? 0) >= state.day;

/** Older parts of the game only know whether he wears the red scarf. */
function wearScarfSync(): void {
  state.robot.scarf = state.robot.wear.neck === SCARF;
}

export function gainWear(id: string, silent = false): void {
  const item = own(WEAR, id);
  if (!item) return;
  const { wear, wearOwn } = state.robot;
  if (!wearOwn.includes(id)) {
    wearOwn.push(id);
    journal('j.wear', { item: K(`wear.${id}`) }, item.icon, 'wear', { id });
    if (!silent) toastMinor('toast.wear', { name: robotName(), item: K(`wear.${id}`) }, item.icon);
  }
  if (locked(item.slot)) return;
  wear[item.slot] = id;
  wearScarfSync();
  if (!silent) sfx('wear');
}

/** What he likes best of his things for a slot; something from the last town is worth showing. */
function favourite(ids: string[]): string {
  let best = ids[0];
  let most = Number.NEGATIVE_INFINITY;
  for (const id of ids) {
    const { taste, town } = own(WEAR, id)!;
    const score = tasteW(taste) * (0.6 + rnd()) + (town && town === state.lastTown ? 0.8 : 0);
    if (score <= most) continue;
    most = score;
    best = id;
  }
  return best;
}

/** He changes a thing or two, or takes them off when he is low. */
export function wearAuto(): void {
  const { wear, wearOwn, mood } = state.robot;
  for (const slot of WEAR_SLOTS) {
    const ids = wearOwn.filter((id) => own(WEAR, id)?.slot === slot);
    if (locked(slot) || !ids.length || rnd() > 0.4) continue;
    wear[slot] = mood < -0.4 && rnd() < 0.5 ? null : favourite(ids);
  }
  wearScarfSync();
}

export function setWear(slot: WearSlot, id: string | null): boolean {
  const { robot } = state;
  if (!WEAR_SLOTS.includes(slot)) return false;
  if (id && (!robot.wearOwn.includes(id) || own(WEAR, id)?.slot !== slot)) return false;
  robot.wear[slot] = id || null;
  robot.wearLock[slot] = state.day + PLAYERS_CHOICE;
  wearScarfSync();
  sfx('wear');
  if (awakeInView()) {
    if (id) say('robot.wearOn', { item: T(`wear.${id}`) }, 3);
    else say('robot.wearOff', null, 3);
    react(true);
  }
  save();
  return true;
}

export function toggleScarf(): void {
  const { wearOwn, wear } = state.robot;
  if (wearOwn.includes(SCARF)) setWear('neck', wear.neck === SCARF ? null : SCARF);
}
