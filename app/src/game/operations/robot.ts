// Public operations on the robot, his things, his purse and his train.
import { own } from '../../data/lookup';
import { PAINTS } from '../../data/robot-colors';
import { PART_DEF } from '../../data/robot-parts';
import { HOME } from '../../data/shop';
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
import { comfort, seats } from '../train/comfort';
import { moveDecor } from '../train/decor';
import { canUpgrade } from '../train/depot';
import { tierReady, tierReq, tierWaits } from '../train/tier-needs';
import { tripLen } from '../trips/lengths';
import { townNeeds, townOpen } from '../trips/open-places';
import { photoView } from '../view/cards';
import { repainted } from '../view/train';

/** Puts the part that an older module stands for on, or the slot's default part back. */
function equip(module: string): boolean {
  // An unknown module gives nothing to take apart, so this check has to come before the slot and
  // part are read.
  const found = modulePart(module);
  if (!found) return false;
  const [slot, part] = found;
  // Worn already means that this call takes it off, so calling twice ends with the slot's default
  // part. A game without parts counts as not worn.
  const worn = state.robot.parts?.[slot] === part;
  return equipPart(slot, worn ? PART_DEF[slot] : part);
}

/**
 * Games with parts leave everything to setColors; only those without them use the single paint
 * field and the sound, words and saving below.
 */
function setPaint(id: string): void {
  // Comes before both ways, so an unknown colour changes nothing and makes no sound.
  if (!Object.hasOwn(PAINTS, id)) return;
  if (state.robot.parts) {
    setColors(id);
    return;
  }
  state.robot.paint = id;
  sfx('ui');
  // The paint changes even when he is away; only his remark needs him to be here.
  if (robotHere()) say('robot.paint');
  save();
}

/**
 * The robot's side of the public operations. Most entries are the functions themselves, so their
 * arguments and results pass through unchanged; the few written out add a guard, fix an argument
 * or read the state when called.
 */
export const robotOperations: GameRobot = {
  robotName,
  setRobotName,
  setPhrase,
  robotHere,
  petRobot() {
    // The name here means the imported function, not this entry, so it doesn't call itself. While
    // he isn't awake, petting does nothing.
    if (state.robot.awake) petRobot();
  },
  equip,
  setPaint,
  toggleScarf,
  lvlInfo,
  hasSkill,
  setWear,
  achList,
  achProg,
  partReq,
  partUpReq,
  upgradePart,
  equipPart,
  partOwned,
  partLv,
  setColors,
  colorOk,
  partFx,
  // Callers can choose the slot and the part, but the third argument is always false.
  craftPart: (slot, id) => craftPart(slot, id, false),
  style: styleOf,
  habits: () => state.habits,
};

function setTrainPaint(id: string): void {
  // Only a paint already in the train's own list can be put on; any other id is ignored without a
  // sound.
  if (!state.train.paints.includes(id)) return;
  // Set before repainted is called, so that whatever it refreshes finds the new colour.
  state.train.paint = id;
  repainted();
  sfx('ui');
  save();
}

/**
 * Purse, prices, goals and train in one table. Where a function may answer undefined, the entry
 * turns it into null, so that callers have one sign for nothing.
 */
export const economyOperations: GameEconomy = {
  setWish,
  available,
  owned,
  itemName,
  shopItem: (id) => shopItem(id) ?? null,
  priceOf,
  goal: () => chooseGoal() ?? null,
  // Joins the fixed list with what this game owns. A thing that was never bought has no entry in
  // state.home and counts as 0. The objects are new, so changing them leaves HOME as it is.
  homeList: () => HOME.map(({ id, icon, price }) => ({ id, icon, price, own: own(state.home, id) ?? 0 })),
  // Only games from before the station have any; nobody sells another.
  homeNext: () => null,
  canPay,
  costText,
  resText,
  townOpen,
  townNeeds,
  comfort,
  moveDecor,
  cargoCap,
  seats,
  tripLen,
  goodSell,
  goodsCount,
  fareOne,
  tierReq: (n) => tierReq(n) ?? null,
  tierReady,
  tierWaits,
  canUpgrade,
  photoView,
  photoStar,
  photoDel,
  // Gives the stored invitation itself, or null when there is none.
  invite: () => state.invite ?? null,
  setTrainPaint,
};
