// Public operations on the robot, his things, his purse and his train.
import { achList, achProg } from '../achievements/achievements';
import type { GameEconomy, GameRobot } from '../api';
import { itemName, shopItem } from '../economy/catalogue';
import { canPay, costText, resText } from '../economy/costs';
import { chooseGoal, setWish } from '../economy/goal';
import { cargoCap, priceOf } from '../economy/prices';
import { available, owned } from '../economy/shop';
import { goodSell, goodsCount } from '../economy/specialities';
import { fareOne } from '../passengers/fares';
import { photoDel, photoStar } from '../photos/album';
import { state } from '../records';
import { petRobot } from '../robot/body/petting';
import { robotHere } from '../robot/body/presence';
import { lvlInfo } from '../robot/level/level';
import { hasSkill } from '../robot/level/skills';
import { robotName, setPhrase, setRobotName, styleOf } from '../robot/name';
import { partFx, partLv, partOwned } from '../robot/parts/effects';
import { modulePart } from '../robot/parts/old-modules';
import { colorOk, equipPart, setColors } from '../robot/parts/parts';
import { craftPart, partReq, partUpReq, upgradePart } from '../robot/parts/workshop';
import { say } from '../robot/speech';
import { setWear, toggleScarf } from '../robot/wardrobe';
import { save } from '../saved-game/save';
import { sfx } from '../shared/calls';
import { D, row } from '../shared/content';
import { T } from '../shared/texts';
import { comfort, seats } from '../train/comfort';
import { moveDecor } from '../train/decor';
import { canUpgrade } from '../train/depot';
import { tierReady, tierReq } from '../train/tier-needs';
import { tripLen } from '../trips/lengths';
import { townNeeds, townOpen } from '../trips/open-places';
import { photoView } from '../view/small';

/** Puts the part that an older module stands for on, or the slot's default part back. */
function equip(module: string): boolean {
  const found = modulePart(module);
  if (!found) return false;
  const [slot, part] = found;
  const worn = state.robot.parts?.[slot] === part;
  return equipPart(slot, worn ? D().PART_DEF[slot] : part);
}

function setPaint(id: string): void {
  const { paints } = D();
  const known = Array.isArray(paints) ? paints.includes(id) : !!paints && Object.hasOwn(paints, id);
  if (!known) return;
  if (state.robot.parts) {
    setColors(id);
    return;
  }
  state.robot.paint = id;
  sfx('ui');
  if (robotHere()) say('robot.paint');
  save();
}

export const robotOperations: GameRobot = {
  robotName: () => robotName() ?? T('robot.defaultName'),
  setRobotName: (text) => setRobotName(text),
  setPhrase: (text) => setPhrase(text),
  robotHere: () => robotHere(),
  petRobot() {
    if (state?.robot.awake) petRobot();
  },
  equip,
  setPaint,
  toggleScarf: () => toggleScarf(),
  lvlInfo,
  hasSkill: (id) => hasSkill(id),
  setWear: (slot, id) => setWear(slot, id),
  achList: () => achList(),
  achProg: (id) => achProg(id),
  partReq: (slot, id) => partReq(slot, id),
  partUpReq: (slot) => partUpReq(slot),
  upgradePart: (slot) => upgradePart(slot),
  equipPart: (slot, id, quiet) => equipPart(slot, id, quiet),
  partOwned: (slot, id) => partOwned(slot, id),
  partLv: (slot, id) => partLv(slot, id),
  setColors: (id, extra) => setColors(id, extra),
  colorOk: (set) => colorOk(set),
  partFx: (key) => partFx(key),
  craftPart: (slot, id) => craftPart(slot, id, false),
  style: () => styleOf(),
  habits: () => state?.habits ?? null,
};

function setTrainPaint(id: string): void {
  if (!state.train.paints.includes(id)) return;
  state.train.paint = id;
  sfx('ui');
  save();
}

export const economyOperations: GameEconomy = {
  setWish: (id) => setWish(id),
  available: (id) => available(id),
  owned: (id) => owned(id),
  itemName: (id) => itemName(id),
  shopItem: (id) => shopItem(id) ?? null,
  priceOf: (k, town, buying) => priceOf(k, town, buying),
  goal: () => chooseGoal() ?? null,
  homeList: () => D().HOME.map(({ id, icon, price }) => ({ id, icon, price, own: row(state.home, id) ?? 0 })),
  // All of them are history.
  homeNext: () => null,
  canPay: (cost) => canPay(cost),
  costText: (cost) => costText(cost),
  resText: (r) => resText(r),
  townOpen: (id) => townOpen(id),
  townNeeds: (id) => townNeeds(id),
  comfort: () => comfort(),
  moveDecor: (car, slot, toCar, toSlot) => moveDecor(car, slot, toCar, toSlot),
  cargoCap,
  seats,
  tripLen: (id) => tripLen(id),
  goodSell: (good, town) => goodSell(good, town),
  goodsCount: () => goodsCount(),
  fareOne: (len) => fareOne(len),
  tierReq: (n) => tierReq(n) ?? null,
  tierReady: (n) => tierReady(n),
  canUpgrade: (n) => canUpgrade(n),
  photoView,
  photoStar: (id) => photoStar(id),
  photoDel: (id) => photoDel(id),
  invite: () => state?.invite ?? null,
  setTrainPaint,
};
