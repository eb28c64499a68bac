// The station's workshop, where parts for the robot are made and made better: by the player, or by himself when there is
// material to spare. What the parts do and how they are worn is in parts.ts.
import { rnd } from '../../../core/chance';
import type { Cost, PartSlot } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import { PART_ICON, PART_SLOTS, PART_TASTE, PART_UP, PARTS } from '../../../data/robot-parts';
import { stDone } from '../../buildings/buildings';
import { canPay, held, pay } from '../../economy/costs';
import { spokenFor } from '../../economy/prices';
import { tasteW } from '../../economy/taste';
import { firstTime } from '../../intro/first-events';
import { R, state } from '../../records';
import { save } from '../../saved-game/save';
import { fx, sfx, toastMinor } from '../../shared/calls';
import { journal } from '../../shared/journal';
import { K, T } from '../../shared/texts';
import type { PartRequest } from '../../shared/things';
import { savingTier } from '../../train/tier-needs';
import { awakeInView, react } from '../body/presence';
import { kick } from '../kick';
import { robotName } from '../name';
import { say } from '../speech';
import { partLv, partOf, partOwned } from './effects';
import { equipPart } from './parts';

const NOTHING: Cost = {};

/** What stands in the way, the first thing first. */
function request(lvl: number, c: Cost): PartRequest {
  const why = !stDone('workshop') ? 'workshop' : state.robot.lvl < lvl ? 'lvl' : canPay(c) ? null : 'mats';
  return { ok: !why, why, lvl, c };
}

export function partReq(slot: PartSlot, id: string): PartRequest {
  const part = partOf(slot, id);
  if (!part) return { ok: false, why: 'none' };
  const asked = request(part.lvl ?? 1, part.c ?? NOTHING);
  return partOwned(slot, id) ? { ...asked, ok: false, why: 'own' } : asked;
}

export function craftPart(slot: PartSlot, id: string, byRobot = false): boolean {
  const { ok, c } = partReq(slot, id);
  if (!ok) return false;
  pay(c!);
  state.robot.partsOwn![slot].push(id);
  equipPart(slot, id, true);
  const part = `part.${slot}.${id}` as const;
  const icon = PART_ICON[slot] ?? '🔧';
  journal(byRobot ? 'j.partRobot' : 'j.part', { part: K(part) }, icon, 'part', { slot, id });
  toastMinor('toast.part', { name: robotName(), part: K(part) }, icon);
  sfx('upgrade');
  kick(0.2);
  firstTime('first_part');
  if (awakeInView()) {
    say('part.say.new', { part: T(part) }, 3.5);
    fx('spark', R.robot.x, R.robot.y - 16);
  }
  save();
  return true;
}

/** Making the worn part better. */
export function partUpReq(slot: PartSlot): PartRequest {
  const lv = partLv(slot);
  if (lv >= PART_UP.max) return { ok: false, why: 'max', lv };
  return { ...request(PART_UP.lvl(lv), PART_UP.c(lv) as Cost), lv };
}

export function upgradePart(slot: PartSlot): boolean {
  const { ok, c, lv = 1 } = partUpReq(slot);
  const id = state.robot.parts?.[slot];
  if (!ok || !id) return false;
  pay(c!);
  const reached = lv + 1;
  state.robot.partLv[`${slot}.${id}`] = reached;
  journal('j.partUp', { part: K(`part.${slot}.${id}`), lv: reached }, '⬆️', 'part', { slot, id, lv: reached });
  sfx('upgrade');
  if (awakeInView()) {
    fx('spark', R.robot.x, R.robot.y - 16);
    react(true);
  }
  save();
  return true;
}

/** Nothing that is spoken for, or that the next train tier will need. */
function spares(c: Cost): boolean {
  const forTier = savingTier()?.parts ?? 0;
  return Object.entries(c).every(([k, n]) => held(k) - n >= spokenFor(k) + (k === 'part' ? forTier : 0));
}

/** The part that he would like to make for himself now. */
export function craftWant(): { slot: PartSlot; id: string } | null {
  if (!stDone('workshop')) return null;
  let best: { slot: PartSlot; id: string } | null = null;
  let most = 0;
  for (const slot of PART_SLOTS)
    for (const id of Object.keys(PARTS[slot])) {
      const { ok, c } = partReq(slot, id);
      if (!ok || !spares(c!)) continue;
      const w = tasteW(own(PART_TASTE, id)) * (0.5 + rnd());
      if (w <= most) continue;
      most = w;
      best = { slot, id };
    }
  return best;
}
