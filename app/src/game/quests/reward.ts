// What a finished quest pays: coins, experience, reputation, materials, and with luck something of the town or for the train.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Quest, QuestGains } from '../../core/records/state';
import { keys, own } from '../../data/lookup';
import { SPECIAL } from '../../data/resources';
import { TRAIN_CARE } from '../../data/train-upgrades';
import { held } from '../economy/costs';
import { state } from '../records';
import { addXp } from '../robot/level/level';
import { clamp, pick } from '../shared/maths';
import { upOwned } from '../train/effects';
import { placeOf } from '../trips/places';

/**
 * Pays out a finished quest at once: qReward takes the table row of its kind, scales it by town
 * and purse, writes coins, reputation and goods into the shared state, and returns the gains. Each
 * call pays again with fresh draws, so a quest must come here only once.
 */
const { V12, V13 } = CONFIG;
const { UPG } = TRAIN_CARE;
const GIFTS_FOR_TRAIN = new Set(['festival', 'repair']);

/** The further a town, the better it pays. */
function factor(town: string): number {
  // An unknown place counts as tier 0 and no settlement, which leaves a factor of 1.
  const place = placeOf(town);
  return (1 + V12.tierK * (place?.tier ?? 0)) * (place?.vil ? V13.vilRew : 1);
}

/** A rich robot is paid less. */
const forTheRich = () => clamp(1 - (state.coins - V12.coinSoft) / V12.coinSoftW, 0.25, 1);

function payCoins(coins: number): void {
  const { st } = state.v12.q;
  state.coins += coins;
  st.c = (st.c ?? 0) + coins;
  if (state.today) state.today.earned += coins;
}

function trainGift(kind: string): string | undefined {
  if (!GIFTS_FOR_TRAIN.has(kind) || rnd() >= V12.upChance) return undefined;
  const { train } = state;
  // When the train has every upgrade its tier allows, nothing is left to draw and the gift falls
  // away.
  const id = pick(keys(UPG).filter((up) => !upOwned(up) && UPG[up].tier <= train.tier));
  if (id) train.upgrades.push(id);
  return id;
}

export function qReward({ kind, town }: Quest): QuestGains {
  const { c, xp, rep, m = {}, part = 0 } = own(V12.rew, kind)!;
  const k = factor(town);
  // forTheRich has to be read before payCoins, or the pay would count against itself. With c 100,
  // k 1.2 and a rich factor of 0.5 this makes 54 to 66 coins.
  const got: QuestGains = { c: Math.round(c * k * forTheRich() * (0.9 + 0.2 * rnd())) };
  payCoins(got.c);
  addXp(Math.round(xp * k));
  state.rep += rep;
  state.townRep[town] = (state.townRep[town] ?? 0) + 1;

  // Adds up rather than sets, since the special may already be among the materials.
  const gain = (id: string, n: number) => {
    got[id] = ((got[id] as number | undefined) ?? 0) + n;
    state.res[id] = held(id) + n;
  };
  // Distance weighs only three tenths here: 3 pieces at k 2 make 3 * 1.3, rounded to 4.
  for (const [id, n] of Object.entries(m)) gain(id, Math.max(1, Math.round(n * (0.7 + 0.3 * k))));
  if (part) gain('part', part);
  const special = rnd() < V12.special && pick(keys(SPECIAL).filter((id) => SPECIAL[id].towns.some((t) => t === town)));
  if (special) gain(special, 1);
  const up = trainGift(kind);
  if (up) got.up = up;
  return got;
}
