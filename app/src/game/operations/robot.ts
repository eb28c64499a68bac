// Public operations on the robot, his things, his purse and his train.

import type { GameEconomy, GameRobot } from '../api';
import { seats } from '../economy/comfort';
import { lvlInfo } from '../economy/level';
import { cargoCap } from '../economy/prices';
import { hook } from '../hooks';
import { modulePart } from '../migrate';
import { state } from '../records';
import { sfx } from '../shared/calls';
import { D, row } from '../shared/content';
import { T } from '../shared/texts';
import { save } from '../storage';
import { photoView } from '../view/small';

/** Puts the part that an older module stands for on, or the slot's default part back. */
function equip(module: string): boolean {
  const found = modulePart(module);
  if (!found) return false;
  const [slot, part] = found;
  const worn = state.robot.parts?.[slot] === part;
  return hook.equipPart?.(slot, worn ? (D().PART_DEF?.[slot] ?? part) : part) ?? false;
}

function setPaint(id: string): void {
  const { paints } = D();
  const known = Array.isArray(paints) ? paints.includes(id) : !!paints && Object.hasOwn(paints, id);
  if (!known) return;
  if (state.robot.parts) {
    hook.setColors?.(id);
    return;
  }
  state.robot.paint = id;
  sfx('ui');
  if (hook.robotHere?.()) hook.say?.('robot.paint');
  save();
}

const UNKNOWN = { ok: false, why: 'none' } as const;

export const robotOperations: GameRobot = {
  robotName: () => hook.robotName?.() ?? state?.robot.name ?? T('robot.defaultName'),
  setRobotName: (text) => hook.setRobotName?.(text),
  setPhrase: (text) => hook.setPhrase?.(text),
  robotHere: () => hook.robotHere?.() ?? false,
  petRobot() {
    if (state?.robot.awake) hook.petRobot?.();
  },
  equip,
  setPaint,
  toggleScarf: () => hook.toggleScarf?.(),
  lvlInfo,
  hasSkill: (id) => hook.hasSkill?.(id) ?? false,
  setWear: (slot, id) => hook.setWear?.(slot, id) ?? false,
  achList: () => hook.achList?.() ?? [],
  achProg: (id) => hook.achProg?.(id) ?? 0,
  partReq: (slot, id) => hook.partReq?.(slot, id) ?? UNKNOWN,
  partUpReq: (slot) => hook.partUpReq?.(slot) ?? UNKNOWN,
  upgradePart: (slot) => hook.upgradePart?.(slot) ?? false,
  equipPart: (slot, id, quiet) => hook.equipPart?.(slot, id, quiet) ?? false,
  partOwned: (slot, id) => hook.partOwned?.(slot, id) ?? false,
  partLv: (slot, id) => hook.partLv?.(slot, id) ?? 1,
  setColors: (id, extra) => hook.setColors?.(id, extra) ?? false,
  colorOk: (set) => hook.colorOk?.(set) ?? false,
  partFx: (key) => hook.partFx?.(key) ?? 0,
  craftPart: (slot, id) => hook.craftPart?.(slot, id, false) ?? false,
  style: () => hook.styleOf?.() ?? 'calm',
  habits: () => state?.habits ?? null,
};

function setTrainPaint(id: string): void {
  if (!state.train.paints.includes(id)) return;
  state.train.paint = id;
  sfx('ui');
  save();
}

export const economyOperations: GameEconomy = {
  setWish: (id) => hook.setWish?.(id) ?? false,
  available: (id) => hook.available?.(id) ?? false,
  owned: (id) => hook.owned?.(id) ?? false,
  itemName: (id) => hook.itemName?.(id) ?? id,
  shopItem: (id) => hook.shopItem?.(id) ?? null,
  priceOf: (k, town, buying) => hook.priceOf?.(k, town, buying) ?? 0,
  goal: () => hook.chooseGoal?.() ?? null,
  homeList: () => (D().HOME ?? []).map(({ id, icon, price }) => ({ id, icon, price, own: row(state.home, id) ?? 0 })),
  // All of them are history.
  homeNext: () => null,
  canPay: (cost) => hook.canPay?.(cost) ?? false,
  costText: (cost) => hook.costText?.(cost) ?? '',
  resText: (r) => hook.resText?.(r) ?? '',
  townOpen: (id) => hook.townOpen?.(id) ?? false,
  townNeeds: (id) => hook.townNeeds?.(id) ?? [],
  comfort: () => hook.comfort?.() ?? 0,
  moveDecor: (car, slot, toCar, toSlot) => hook.moveDecor?.(car, slot, toCar, toSlot) ?? false,
  cargoCap,
  seats,
  tripLen: (id) => hook.tripLen?.(id) ?? 0,
  goodSell: (good, town) => hook.goodSell?.(good, town) ?? 0,
  goodsCount: () => hook.goodsCount?.() ?? 0,
  fareOne: (len) => hook.fareOne?.(len) ?? 0,
  tierReq: (n) => hook.tierReq?.(n) ?? null,
  tierReady: (n) => hook.tierReady?.(n) ?? false,
  canUpgrade: (n) => hook.canUpgrade?.(n) ?? false,
  photoView,
  photoStar: (id) => hook.photoStar?.(id) ?? false,
  photoDel: (id) => hook.photoDel?.(id) ?? false,
  invite: () => state?.invite ?? null,
  setTrainPaint,
};
