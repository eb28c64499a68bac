// Console operations on what the robot owns and has reached: money, materials, level, train tier, reputation.
import { CONFIG } from '../../core/config';
import type { PartSlot } from '../../core/records/state';
import { own } from '../../data/lookup';
import { RESOURCES } from '../../data/resources';
import { VIL } from '../../data/settlements';
import { HOME } from '../../data/shop';
import { BIG, TOWNS } from '../../data/towns';
import { TRAIN_CARE } from '../../data/train-upgrades';
import { achList, checkAch } from '../achievements/achievements';
import { v20S } from '../clock/play-hours';
import { firstTime } from '../intro/first-events';
import { state } from '../records';
import { xpAt } from '../robot/level/curve';
import { addTrust } from '../robot/memories';
import { equipPart } from '../robot/parts/parts';
import { sfx } from '../shared/calls';
import { clamp } from '../shared/maths';
import { addChanges } from './console';

const { LVL, V20 } = CONFIG;

function tier(n = state.train.tier + 1): number {
  const reached = clamp(Math.floor(n), 0, 4);
  state.train.tier = reached;
  state.flags[`tier${reached}`] ??= state.day;
  const { open } = v20S();
  for (const id of BIG) if (TOWNS[id].tier <= reached) open[id] ??= state.day;
  sfx('tierUp');
  return reached;
}

function lvl(n = state.robot.lvl + 1): number {
  const { robot } = state;
  robot.lvl = clamp(Math.floor(n), 1, LVL.max);
  robot.xp = xpAt(robot.lvl);
  return robot.lvl;
}

function unlockAll(): void {
  tier(4);
  lvl(LVL.max);
  state.rep = Math.max(state.rep, 500);
  state.coins += 3000;
  state.res.part = state.res.part + 40;
  const hours = v20S();
  hours.act = Math.max(hours.act, 60 * 3600);
  for (const [id] of V20.open) {
    hours.open[id] ??= state.day;
    if (!Object.hasOwn(VIL, id)) continue;
    state.v13.vil[id] ??= { open: 0, n: 0 };
    state.v13.vil[id].open ||= state.day;
  }
}

function home(n = 8): string[] {
  for (const { id } of HOME.slice(0, n)) state.home[id] ||= state.day;
  return Object.keys(state.home).filter((id) => state.home[id]);
}

/** Puts a robot part on, his or not. */
function part(slot: PartSlot, id: string): boolean {
  const owned = own(state.robot.partsOwn ?? undefined, slot);
  if (!owned) return false;
  if (!owned.includes(id)) owned.push(id);
  return equipPart(slot, id);
}

/** One upgrade of the train, or `all`. */
function upgrade(id: string): string[] {
  const { train } = state;
  const wanted = id === 'all' ? Object.keys(TRAIN_CARE.UPG) : [id];
  train.upgrades = [...new Set([...train.upgrades, ...wanted])];
  return train.upgrades;
}

addChanges({
  addRes(n = 10) {
    for (const id of RESOURCES) state.res[id] = (state.res[id] ?? 0) + n;
    addTrust(10);
  },
  coins(n = 100) {
    state.coins += n;
  },
  rep(n = 50) {
    state.rep += n;
    return state.rep;
  },
  tier,
  lvl,
  unlockAll,
  ach() {
    checkAch();
    return achList();
  },
  part,
  upgrade,
  home,
  homeClear() {
    state.home = {};
  },
  /** Shows a first event once more. */
  first(id = 'first_build') {
    delete state.ft[id];
    delete state.ftSeen?.[id];
    return firstTime(id, { x: 90, y: 150 });
  },
});
