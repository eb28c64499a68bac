// The robot's current activity: exactly one at a time, measured in game minutes. Here it begins; its minutes are in
// minutes.ts, its end and outcome in end.ts, the choice of the next one in robot/day-plan.ts.
import { rnd } from '../../../core/chance';
import type { Activity } from '../../../core/records/state';
import { STB } from '../../../data/buildings';
import type { ActivityId, Id } from '../../../data/ids';
import { hour } from '../../clock/time';
import { firstTime } from '../../intro/first-events';
import { R, state } from '../../records';
import { journal } from '../../shared/journal';
import { rint } from '../../shared/maths';
import { inEnglish, K, T } from '../../shared/texts';
import { up } from '../../upward';
import { robotHere } from '../body/presence';
import { saidLately, say, talkQuiet } from '../speech';
import { vkHere } from '../thoughts/in-view';

/** The hour as his remarks at the station know it. */
function stationHour(): string {
  const h = hour();
  if (h < 6) return 'late';
  if (h < 10) return 'morning';
  if (h < 16) return 'day';
  return h < 19.5 && state.today?.queue.length ? 'evening' : 'late';
}

function remark(a: Activity): void {
  if (!robotHere() || !state.robot.awake || R.dialog || talkQuiet() || rnd() >= 0.6) return;
  const topic = a.id === 'station' ? `rsay.st.${stationHour()}` : `rsay.${a.id}`;
  const key = a.id === 'station' ? vkHere(topic) : topic;
  if (!key || !inEnglish(key) || saidLately(key)) return;
  say(key, { town: a.town ? T(`town.${a.town}`) : '' }, 3);
}

function actStart(a: Activity): void {
  const today = state.today;
  if (a.id === 'town') up.stayStart(a);
  else if (a.id === 'depot') journal('j.depotGo', { tier: K(`tier.${state.train.tier + 1}`) }, '🏗️', 'fix');
  else if (a.id === 'station') a.data.trainAt = today?.queue.length ? state.gt + rint(3, 10) : 0;
  else if (a.id === 'gather') a.data.acc = {};
  else if (a.id === 'night') up.startNightAct();
  else if (a.id === 'rest' && today) today.rested++;
  else if (a.id === 'findTrain') firstTime('first_train', { x: STB.depot.x, y: 150 });
  remark(a);
}

/** The only way an activity begins. */
export function setAct<K extends string>(id: Id<K, ActivityId>, dur: number, extra: Partial<Activity> = {}): Activity {
  const a: Activity = { id, t0: state.gt, dur: Math.max(1, dur), data: {}, ...extra };
  state.act = a;
  actStart(a);
  return a;
}
