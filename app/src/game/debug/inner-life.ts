// Console operations on the robot's inner life: his thoughts, quests, beds, rituals, weeks, diary and collections.
import type { Quest } from '../../core/records/state';
import { V11 } from '../../data/album';
import type { EmoteId, RitualId } from '../../data/soul';
import type { ThoughtTopic } from '../../data/thoughts';
import { advance } from '../clock/advance';
import { newDay } from '../clock/day';
import { rate } from '../clock/pace';
import { v12Day } from '../clock/steps/robots-morning';
import { dayOf, hour } from '../clock/time';
import { v12Diary } from '../diary/pages';
import { wk } from '../diary/week';
import { v12Mile } from '../keepsakes/milestones';
import { changes, isFree, qBoard } from '../quests/board';
import { boardView12 } from '../quests/board-view';
import { qDone } from '../quests/ending';
import { qNew } from '../quests/new-quest';
import { v12TownArrive, v12TownEnd } from '../quests/on-the-way';
import { accept } from '../quests/taking';
import { R, state } from '../records';
import { resUpdate } from '../residents/at-the-station';
import { setAct } from '../robot/activity/begin';
import { robotUpdate } from '../robot/body/update';
import { bedStage, bedsSync, plant } from '../robot/chores/beds';
import { ritualPlace, v12Task } from '../robot/chores/planning';
import { v12Push, withoutPause } from '../robot/thoughts/express';
import { v12Update } from '../robot/thoughts/inner-life';
import type { LifeTask } from '../runtime';
import { hundredths } from '../shared/maths';
import { catUpdate } from '../station/cat';
import { addChanges, addTools, stage } from './console';

function express(ctx?: ThoughtTopic, em?: EmoteId) {
  if (ctx) v12Push(ctx, em, null, 5);
  withoutPause();
  return R.v12.q;
}

/** The clock alone: he stays at the station whatever the hour. */
function clockOnly(minutes: number): void {
  const day = dayOf(state.gt);
  state.gt += minutes;
  if (dayOf(state.gt) !== day) newDay();
}

const taskName = ({ id, rit }: LifeTask) => (rit ? `${id}:${rit}` : id);

/** The station lives for so many real seconds at once; tells what he thought and did. */
function soulLive(seconds: number, step = 0.1, stay = false) {
  if (stay) {
    setAct('station', 9999);
    R.scene = 'station';
    R.life = null;
  }
  const before = R.v12.log.at(-1);
  const acts: [second: number, hour: number, task: string][] = [];
  for (let t = 0; t < seconds; t += step) {
    R.t += step;
    (stay ? clockOnly : advance)(rate() * step);
    robotUpdate(step);
    v12Update(step);
    catUpdate(step);
    resUpdate(step);
    if (R.life?.stage !== 'do') continue;
    const name = taskName(R.life);
    if (acts.at(-1)?.[2] !== name) acts.push([Math.round(R.t), hundredths(hour()), name]);
  }
  const { log } = R.v12;
  return { ex: log.slice(before ? log.indexOf(before) + 1 : 0), acts };
}

const inHand = () => state.v12.q.act.map(({ id, kind }) => `${id}:${kind}`);

function q12(town = 'market') {
  stage();
  state.stamps[town] ??= state.day;
  v12TownArrive(town);
  return { board: boardView12(town), act: inHand() };
}

/** He takes a slip whether he may or not. */
function q12take(town = 'market', kind?: string): Quest {
  const { list } = qBoard(town);
  let quest = list.find((one) => isFree(one) && (!kind || one.kind === kind));
  if (!quest) {
    quest = qNew(town, kind);
    list.push(quest);
    changes.n++;
  }
  accept(quest);
  return quest;
}

function q12done(id?: string) {
  const { act } = state.v12.q;
  const quest = id ? act.find((one) => one.id === id) : act[0];
  return quest && qDone(quest);
}

function beds(ripe = false): string[] {
  stage();
  return bedsSync().map((bed) => {
    if (!bed.crop) {
      plant(bed);
      bed.crop = 'daikon';
    }
    if (ripe) bed.d0 = state.day - 9;
    return `${bed.crop}:${bedStage(bed)}`;
  });
}

function rit(id: RitualId = 'tea'): LifeTask {
  delete state.v12.rit[id];
  R.v12rit = id;
  const place = ritualPlace() ?? { x: R.robot.x, tgt: null };
  R.life = { id: 'ritual', anim: 'sit', hold: 'cup', dur: 20, stage: 'go', t: 0, ...place };
  v12Task(R.life);
  return R.life;
}

function week12() {
  wk('trips', 0);
  state.v12.wk!.from -= 7;
  v12Day();
  return state.v12.weeks[0];
}

function mile(kind = 'stamps', n = 3): void {
  const { ekiben, stamps } = state.v11;
  const { day } = state;
  if (kind === 'ekiben') for (const { id } of V11.EKIBEN.slice(0, n)) ekiben[id] ??= day;
  else for (const id of V11.STAMPS.slice(0, n)) stamps[id] ??= { d: day, s: {} };
  v12Mile();
}

addChanges({
  express,
  soulLive,
  q12,
  q12end(town = 'market') {
    v12TownEnd(town);
    return inHand();
  },
  q12take,
  q12done,
  beds,
  rit,
  week12,
  diary12: () => v12Diary(state.day),
  mile,
});
addTools({
  exLog: (n = 50) => R.v12.log.slice(-n),
});
