// What the robot does with spare coins once the needful is paid: visible upgrades for his train, a decoration of the station once
// a season, and late in the game small gifts to his neighbours.
import { rnd } from '../../core/chance';
import type { Resident } from '../../core/records/state';
import { keys, own } from '../../data/lookup';
import { STATION_JOYS } from '../../data/station-joys';
import { TRAIN_CARE, type TrainUpgrade } from '../../data/train-upgrades';
import { lateGame, stCount } from '../buildings/buildings';
import { season, seasonKey } from '../clock/season';
import { firstTime } from '../intro/first-events';
import { state } from '../records';
import { friend } from '../residents/friendship';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { sfx, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { K } from '../shared/texts';
import { upOwned } from '../train/effects';
import { toldAtStation } from '../trips/once-home';
import { reserveCoins } from './reserve';
import { tasteW } from './taste';

const { UPG } = TRAIN_CARE;
/** Protection for the train is bought early: it leaves only this share of the reserve alone. */
const WARD_RESERVE = 0.4;
const GIFTS = 6;

function score({ c, taste, fx }: TrainUpgrade): number {
  const wanted = fx.ward && state.v8.runs > 0 ? 3 + 2 * Math.max(0, -state.robot.brave / 100) : 0;
  return 1.5 * tasteW(taste) - c / 500 + wanted;
}

/** The upgrade he would like best of those that his train is ready for. */
export function upPick() {
  const open = keys(UPG).filter((id) => !upOwned(id) && state.train.tier >= UPG[id].tier);
  let best = open[0];
  for (const id of open) if (score(UPG[id]) > score(UPG[best])) best = id;
  return best ?? null;
}

function buyUpgrade(id: string): void {
  const { c, icon } = own(UPG, id)!;
  const v7 = state.v7;
  state.coins -= c;
  v7.spent += c;
  state.train.upgrades.push(id);
  v7.upDay = state.day;
  const name = robotName();
  journal('j.upgrade', { up: K(`upg.${id}`), coins: c, name }, icon, 'train', { id, coins: c });
  toastMinor('toast.upgrade', { up: K(`upg.${id}`), name }, icon);
  firstTime('first_upgrade');
  sfx('upgrade');
  kick(0.15);
}

function upgradeTrain(): void {
  const id = state.v7.upDay === state.day ? null : upPick();
  if (!id) return;
  const { c, fx } = UPG[id];
  if (state.coins - c >= reserveCoins() * (fx.ward ? WARD_RESERVE : 1)) buyUpgrade(id);
}

function decorateStation(): void {
  const { c, tier, st } = STATION_JOYS.deco;
  const v7 = state.v7;
  const key = seasonKey();
  if (v7.deco?.key === key || state.train.tier < tier || stCount() < st || state.coins - c < reserveCoins()) return;
  const id = season();
  v7.deco = { key, id };
  state.coins -= c;
  v7.spent += c;
  journal('j.deco', { d: K(`deco.${id}`), coins: c }, '🎐', 'station', { deco: id });
  toldAtStation(() => toastMinor('toast.deco', { d: K(`deco.${id}`) }, '🎐'));
}

/** Who has the fewest reasons to feel at home yet. */
function loneliest(residents: Resident[], gifted: Record<string, number>): Resident {
  const closeness = ({ id }: Resident) => state.friends[id] ?? 0;
  const since = ({ id }: Resident) => gifted[id] ?? 0;
  return residents.reduce((a, b) => ((closeness(b) - closeness(a) || since(b) - since(a)) < 0 ? b : a));
}

function giveGift(): void {
  const { c, every } = STATION_JOYS.gift;
  const v7 = state.v7;
  const residents = state.station?.residents ?? [];
  if (!residents.length || !lateGame() || state.day - v7.giftDay < every) return;
  const coins = rint(...c);
  if (state.coins - coins < reserveCoins()) return;
  v7.gifted ??= {};
  const { id } = loneliest(residents, v7.gifted);
  v7.gifted[id] = v7.giftDay = state.day;
  state.coins -= coins;
  v7.spent += coins;
  friend(id, true);
  friend(id, true);
  kick(0.08);
  const gift = Math.floor(rnd() * GIFTS);
  const vars = { who: K(`p.${id}.name`), g: K(`gift7.${gift}`), coins, name: robotName() };
  journal('j.gift7', vars, '🎁', 'station', { pid: id, gift });
}

/** Each morning, and whenever he comes home from a trip. */
export function v7Spend(): void {
  if (!state.station || state.ob.step !== 'done') return;
  upgradeTrain();
  decorateStation();
  giveGift();
}

/** The morning of his spare coins; the day's count of animals in the journal begins anew. */
export function v7Day(): void {
  if (state.today) state.today.anJ = 0;
  v7Spend();
}
