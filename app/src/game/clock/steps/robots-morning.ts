// The robot's morning: he writes about yesterday, looks into the pantry, treats himself when he is rich, and notices that he has grown.
import { CONFIG } from '../../../core/config';
import { building } from '../../buildings/buildings';
import { stNext } from '../../buildings/choice';
import { fact } from '../../diary/facts';
import { v12Diary } from '../../diary/pages';
import { weekDay } from '../../diary/week-closing';
import { v12QDay } from '../../quests/ending';
import { state } from '../../records';
import { growStage, soul } from '../../robot/character/character';
import { pantryDay } from '../../robot/chores/pantry';
import { kick } from '../../robot/kick';
import { robotName } from '../../robot/name';
import { journal } from '../../shared/journal';
import { K } from '../../shared/texts';
import { step } from '../../step';
import { tierReq } from '../../train/tier-needs';

const { joyFrom, joyK } = CONFIG.V12;
const JOY_NOTED = 3;

function coinsToKeep(): number {
  const tier = tierReq(state.train.tier + 1)?.coins ?? 0;
  const next = building(stNext());
  return Math.max(joyFrom, tier + 500, (next?.c ?? 0) + 300);
}

/** What he needs for nothing else goes into little joys, bit by bit. */
function littleJoys(): void {
  const coins = Math.round((state.coins - coinsToKeep()) * joyK);
  if (coins <= 0) return;
  const v12 = state.v12;
  state.coins -= coins;
  v12.joy = (v12.joy ?? 0) + coins;
  kick(0.05);
  if (state.day % JOY_NOTED) return;
  journal('j12.joy', { name: robotName(), fav: K(`v12.thing.${soul().thing}`), c: coins }, '🎁', 'buy');
}

function grow(): void {
  const v12 = state.v12;
  const stage = growStage();
  if (stage <= (v12.grow ?? 0)) return;
  v12.grow = stage;
  fact('grow');
  journal(`j12.grow${stage}`, { name: robotName() }, '🌱', 'robot');
}

/** The robot's morning. */
export function v12Day(): void {
  const { tut, robot, day } = state;
  if (!tut.done) return;
  if (day > 1 && robot.awake) step(v12Diary, day - 1);
  step(pantryDay);
  state.v12.miss++;
  step(littleJoys);
  step(v12QDay);
  step(grow);
  step(weekDay);
}
