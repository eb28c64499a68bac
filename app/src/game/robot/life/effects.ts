// What the robot's small tasks do to the station, to others and to himself, when they begin and when they are done.
import { rnd } from '../../../core/chance';
import { own } from '../../../data/lookup';
import { RES_ICON } from '../../../data/resources';
import type { PartFxKey } from '../../../data/robot-parts';
import { STATION_BALANCE } from '../../../data/station-balance';
import { LIFE } from '../../../data/station-tasks';
import type { BurstId } from '../../../render/api';
import { anDone } from '../../animals/with-robot';
import { fact } from '../../diary/facts';
import { v13LifeDone } from '../../holidays/chore';
import { startScene } from '../../passengers/meet';
import { R, state } from '../../records';
import { friend } from '../../residents/friendship';
import type { LifeTask } from '../../runtime';
import { float, fx, sfx } from '../../shared/calls';
import { clamp } from '../../shared/maths';
import { lightLamps } from '../../station/lamps';
import { robotCollect } from '../../station/pickups';
import { yk16TaskDone } from '../../yokai/tending';
import { v12LifeDone, v12LifeStart } from '../chores/doing';
import { finishDeedWork } from '../deeds';
import { kick } from '../kick';
import { partFx } from '../parts/effects';
import { lifeSay, startRemark } from './remarks';

type Effect = (task: LifeTask) => void;

const better = (key: PartFxKey) => 1 + partFx(key);
const burst = (kind: BurstId, dx = 0, up = 0) => fx(kind, R.robot.x + dx, R.robot.y - up);

function setProp(id: unknown, value: string): void {
  if (state.station && typeof id === 'string') state.station.props[id] = value;
}

/** Site work counts by the seconds that it took: `full` of them make a whole task. */
const build =
  (share: number, full: number): Effect =>
  (task) => {
    const site = own(state.station?.b, state.station?.cur);
    const worked = task.el16 === undefined ? 1 : task.dur / full;
    if (site) site.p = Math.min(0.999, site.p + share * worked * better('build'));
    burst('dust');
  };

const withCat: Effect = () => {
  kick(0.04);
  burst('gift');
  fact('cat');
};
const withResident: Effect = (task) => {
  if (typeof task.tgt?.id === 'string') friend(task.tgt.id, true);
  kick(0.04);
};
const rest: Effect = () => {
  const { robot } = state;
  robot.energy = Math.min(1, robot.energy + 0.03 * better('rest'));
  kick(0.03);
};

function treasure(): void {
  if (rnd() >= 0.3) return;
  const found = rnd() < 0.5 ? 'wood' : 'part';
  state.res[found] = (state.res[found] ?? 0) + 1;
  float(`+1 ${RES_ICON[found]}`, R.robot.x, R.robot.y - 26);
}

const BEGIN = new Map<string, Effect>(
  Object.entries({
    kick: () => {
      if (rnd() < 0.5) setProp('bucket', 'broken');
      sfx('tap');
      kick(0.03);
    },
    breakIt: (task) => {
      setProp(task.tgt?.id, 'broken');
      sfx('breakdown');
      fx('dust', task.tgt?.x ?? R.robot.x, 165);
    },
  } satisfies Record<string, Effect>),
);

const END = new Map<string, Effect>(
  Object.entries({
    sweep: () => {
      const { station } = state;
      if (station) station.dirt = Math.max(0, station.dirt - STATION_BALANCE.sweep * better('wash'));
      burst('dust');
    },
    fixB: (task) => {
      const b = own(state.station?.b, task.tgt?.id as string | undefined);
      if (b) b.w = Math.max(0, (b.w ?? 0) - STATION_BALANCE.fixB * better('repair'));
      burst('spark');
    },
    build: build(0.004, 21),
    carry: build(0.002, 13),
    water: () => {
      if (state.station) state.station.watered = state.day;
      burst('leaf', 8 * R.robot.dir);
    },
    feedBirds: () => {
      setProp('bird_feeder', 'full');
      kick(0.03);
      burst('leaf');
    },
    feedCat: (task) => {
      setProp('cat', 'fed');
      withCat(task);
    },
    petCat: withCat,
    talkRes: withResident,
    helpRes: withResident,
    read: rest,
    bench: rest,
    tea: rest,
    climb: () => {
      kick(0.04);
      burst('spark', 0, 20);
    },
    explore: treasure,
    fixProp: (task) => {
      setProp(task.tgt?.id, 'ok');
      burst('spark');
      if (rnd() < 0.5 && !R.robot.talk) lifeSay(task, '');
    },
    lamps: () => {
      lightLamps();
      burst('firefly');
    },
    animal: anDone,
  } satisfies Record<string, Effect>),
);

/** Tasks that belong to somebody else, who also says what there is to say. */
const THEIRS = new Map<string, Effect>([
  [
    'greet',
    (task) => {
      const waiting = R.passengers.find((p) => p.id === task.tgt?.id && p.state === 'wait');
      if (waiting) startScene(waiting);
    },
  ],
  [
    'deed',
    () => {
      finishDeedWork();
      R.deedCur = null;
    },
  ],
  [
    'collect',
    (task) => {
      R.robot.target = task.tgt;
      if (task.pid !== undefined) robotCollect(task.pid);
    },
  ],
  ['yk16', yk16TaskDone],
]);

/** What a small task does as it begins and when it is done. */
export function lifeStart(task: LifeTask): void {
  BEGIN.get(task.id)?.(task);
  if (own(LIFE, task.id)?.v12) v12LifeStart(task);
  if (!THEIRS.has(task.id)) startRemark(task);
}

function remember(task: LifeTask): void {
  const { t, spot } = state.habits;
  t[task.id] = (own(t, task.id) ?? 0) + 1;
  const band = Math.floor(clamp(R.robot.x, 0, 179) / 20);
  spot[band] = (spot[band] ?? 0) + task.dur;
}

export function lifeDone(task: LifeTask): void {
  const theirs = THEIRS.get(task.id);
  if (theirs) {
    theirs(task);
    return;
  }
  END.get(task.id)?.(task);
  const content = own(LIFE, task.id);
  if (content?.v12) v12LifeDone(task);
  if (content?.v13) v13LifeDone(task);
  remember(task);
}

/** Once a day: where he has spent most of his time becomes his favourite place. */
export function lifeFav(): void {
  const { habits } = state;
  let most = 0;
  habits.fav = null;
  for (let band = 0; band < 9; band++) {
    const sec = habits.spot[band] ?? 0;
    if (sec <= most) continue;
    most = sec;
    habits.fav = band * 20 + 10;
  }
}
