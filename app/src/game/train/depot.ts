// Building the train's next tier at the home depot.
import { CONFIG } from '../../core/config';
import { STB } from '../../data/buildings';
import { held } from '../economy/costs';
import { spendable } from '../economy/purse';
import { firstTime } from '../intro/first-events';
import { R, state } from '../records';
import { awakeInView, react } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { robotName } from '../robot/name';
import { say } from '../robot/speech';
import { fx, notify, sfx, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { tierReady, tierReq } from './tier-needs';

/** The next tier, ready and within his means. */
export function canUpgrade(n: number): boolean {
  // Tiers come strictly one after the other: a train of tier 2 can only ask for 3. tierReq() gives
  // null where the table has no row. tierReady() covers level, reputation, hours and building, so
  // only coins and parts are left to compare.
  const need = tierReq(n);
  if (!need || n !== state.train.tier + 1 || !tierReady(n)) return false;
  return spendable() >= need.coins && held('part') >= need.parts;
}

function show(n: number): void {
  // By now the tier is built and announced; asleep or out of view, he merely misses this little
  // scene.
  if (!awakeInView()) return;
  fx('gift', R.robot.x, R.robot.y - 20);
  say('robot.tier', { tier: T(`tier.${n}`) }, 4);
  react(true);
}

export function tierUpgrade(): boolean {
  const { train, flags, day } = state;
  const n = train.tier + 1;
  if (!canUpgrade(n)) return false;
  // canUpgrade() has just found this row, so it can't be null here.
  const { coins, parts } = tierReq(n)!;
  state.coins -= coins;
  state.res.part = held('part') - parts;
  train.tier = n;
  train.condition = 1;
  // Building never makes the train dirtier: 0.4 rises to 0.9, while 0.95 stays.
  train.clean = Math.max(0.9, train.clean);
  const id = `tier${n}`;
  // Goal and wish go only if they name this very tier; saving for something else continues.
  if (state.goal?.id === id) state.goal = null;
  if (state.wish === id) state.wish = null;
  flags[id] = day;
  journal('j.tier', { tier: K(`tier.${n}`) }, '🚄', 'tier', { tier: n });
  addXp(CONFIG.XP.tier);
  kick(0.4);
  sfx('tierUp');
  const vars = { name: robotName(), tier: K(`tier.${n}`) };
  toast('toast.tier', vars, '🚄');
  notify('tier', 'tier', vars);
  firstTime('first_tier', { x: STB.depot.x, y: 150 });
  show(n);
  return true;
}
