// The night as the robot lives it when nobody plays: how well he does, whom he meets, and how it ends for the station. It is
// decided when the yokai train comes, so that its visit can show what will be told.
import { rnd } from '../../core/chance';
import type { NightRank } from '../../night/api';
import { nightType } from '../garden/robot-raking';
import { state } from '../records';
import { hasSkill } from '../robot/level/skills';
import { rint } from '../shared/maths';
import { barrier } from './barrier';
import { stationOutcome } from './outcome';
import type { NightResult } from './types';
import { bossKind, bossNight, v8Lead, weightedYokai, yokaiPool } from './visitors';

/** The first nights never go wrong. */
const GENTLE = { nights: 2, atLeast: 0.56 };

export const rankOf = (p: number): NightRank => (p > 0.85 ? 'S' : p > 0.7 ? 'A' : p > 0.5 ? 'B' : 'C');

/** His character shows in how he meets them: the bold and the kind do best. */
function success(): number {
  const { robot, repairs, train, station, stats } = state;
  let p = 0.45 + 0.12 * Math.abs(robot.brave / 100) + 0.1 * Math.max(0, robot.kind / 100);
  if (robot.arms === 'lantern') p += 0.1;
  if (repairs.lantern) p += 0.05;
  if (train.lamps) p += 0.05;
  p += 0.2 * (train.condition - 0.5) + 0.1 * robot.mood + 0.1 * (robot.energy - 0.5) + 0.35 * (rnd() - 0.5);
  const type = nightType();
  if (type === 'storm') p -= 0.08;
  if (type === 'calm') p += 0.08;
  if (hasSkill('yokai')) p += 0.08;
  if (station) p += 0.12 * barrier();
  return stats.nights < GENTLE.nights ? Math.max(GENTLE.atLeast, p) : p;
}

function guests(): string[] {
  const pool = yokaiPool('station');
  const lead = v8Lead(pool, 'station');
  const met = lead ? [lead] : [];
  for (let left = rint(2, 4); left > 0; left--) {
    const id = weightedYokai(pool, rnd());
    if (id && !met.includes(id)) met.push(id);
  }
  const boss = bossNight() && bossKind();
  if (boss && !met.includes(boss)) met.push(boss);
  return met;
}

export function autoNightResult(): NightResult {
  const rank = rankOf(success());
  const met = guests();
  const gold = met.includes('kodama') && rank !== 'C' && rnd() < 0.15 ? 1 : 0;
  return { rank, yokai: met, auto: true, gold, outcome: stationOutcome(rank, false, false) };
}
