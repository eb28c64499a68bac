// What the robot does next in his free time at the station: somebody who waits for him comes first, then a chance by the
// weights of his small tasks, the near ones before the far ones.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { LifeTaskId } from '../../../data/ids';
import { keys } from '../../../data/lookup';
import { DEEDS } from '../../../data/robot-lines';
import { LIFE } from '../../../data/station-tasks';
import type { RobotAnim } from '../../../robot/api';
import { anTask } from '../../animals/with-robot';
import { paxSideX } from '../../passengers/platform';
import { R, state } from '../../records';
import type { Deed, LifeTask } from '../../runtime';
import { pick, rint } from '../../shared/maths';
import { beside, bX } from '../../station/things';
import { yk16Task } from '../../yokai/tending';
import { v12Task } from '../chores/planning';
import { chooseDeed, deedsOn } from '../deeds';
import { behindTrain, lifeWhere, type Place, underRoof } from './places';
import { lifeWeight } from './weights';

function task(id: string, place: Place, anim: RobotAnim, hold: string | null, dur: number): LifeTask {
  return { id, x: place.x, tgt: place.tgt, anim, hold, dur, stage: 'go', t: 0 };
}

function greeting(): LifeTask | null {
  const p = R.passengers.find((one) => one.state === 'wait');
  if (!p) return null;
  const x = paxSideX(p);
  return task('greet', { x, tgt: { kind: 'passenger', id: p.id, x: p.x } }, 'talk', null, 1);
}

const DEED_POSES = new Map<string, [anim: RobotAnim, hold: string | null]>([
  ['sweep', ['sweep', 'broom']],
  ['cat', ['pet', null]],
  ['climb', ['wave', null]],
  ['share', ['talk', null]],
  ['crow', ['wave', null]],
]);

function deedPlace(id: string): Place {
  if (id === 'cat') return { x: beside(R.cat.x, 8), tgt: { kind: 'prop', id: 'cat', x: R.cat.x } };
  if (id === 'climb') return lifeWhere('climb') ?? { x: bX('roof'), tgt: null };
  if (id === 'hide') return underRoof() ?? { x: CONFIG.LAYOUT.hutX, tgt: null };
  const waiting =
    DEEDS.find((deed) => deed.id === id)?.need === 'passenger' && pick(R.passengers.filter((p) => p.state === 'wait'));
  return { x: waiting ? paxSideX(waiting) : rint(30, 150), tgt: null };
}

function deedTask(deed: Deed): LifeTask {
  R.deedCur = { id: deed.id, axis: deed.axis, sign: deed.sign };
  const [anim, hold] = DEED_POSES.get(deed.id) ?? ['think', null];
  return { ...task('deed', deedPlace(deed.id), anim, hold, 2.4), up: deed.id === 'climb' };
}

function deed(): LifeTask | null {
  if (R.deedT > 0 || R.deedAsk || !deedsOn()) return null;
  const chosen = chooseDeed();
  if (!chosen || (chosen.id === 'cat' && behindTrain(deedPlace(chosen.id)))) return null;
  R.deedT = rint(...CONFIG.BAL.deedEvery);
  return deedTask(chosen);
}

function herb(): LifeTask | null {
  const p = state.robot.skillHerb && R.skillT <= 0 ? R.pickups.station.find((one) => one.kind === 'herb') : null;
  if (!p) return null;
  R.skillT = 7;
  const found = task('collect', { x: p.x, tgt: { kind: 'pickup', id: p.id, x: p.x } }, 'feed', null, 1.2);
  found.pid = p.id;
  return found;
}

interface Candidate {
  id: LifeTaskId;
  place: Place;
  w: number;
}

function candidates(actId: string): Candidate[] {
  const list: Candidate[] = [];
  for (const id of keys(LIFE)) {
    const w = lifeWeight(id, actId);
    const place = w > 0 ? lifeWhere(id) : null;
    if (place && !behindTrain(place)) list.push({ id, place, w: w / (1 + Math.abs(place.x - R.robot.x) / 20) });
  }
  return list;
}

function draw(list: Candidate[]): Candidate | undefined {
  let x = rnd() * list.reduce((sum, c) => sum + c.w, 0);
  for (const c of list) {
    x -= c.w;
    if (x <= 0) return c;
  }
  return list.at(-1);
}

export function lifeChoose(actId: string): LifeTask {
  const first = greeting() ?? yk16Task() ?? deed() ?? herb();
  if (first) return first;
  const found = draw(candidates(actId));
  if (!found) return task('sweep', { x: 92, tgt: null }, 'sweep', 'broom', 8);
  const { anim, hold, dur, v12 } = LIFE[found.id];
  const chosen = task(found.id, found.place, anim, hold ?? null, rint(...dur));
  if (found.id === 'animal') anTask(chosen);
  if (v12) v12Task(chosen);
  return chosen;
}
