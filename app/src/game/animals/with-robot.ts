// The robot and the animals of the station: to which one his small task leads him, what he does with it by his character, how
// it answers, and what stays of it.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Target } from '../../core/records/view';
import { ANIMALS } from '../../data/animals';
import { own } from '../../data/lookup';
import type { RobotAnim } from '../../robot/api';
import { R, state } from '../records';
import { axis, kick } from '../robot/kick';
import { hasSkill } from '../robot/level/skills';
import { robotName } from '../robot/name';
import { partFx } from '../robot/parts/effects';
import { remark } from '../robot/speech';
import type { Animal, LifeTask } from '../runtime';
import { audio, fx } from '../shared/calls';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { K, T } from '../shared/texts';
import { stroke } from '../station/cat';
import { faceX } from '../station/depth';
import { beside } from '../station/things';
import { awayFrom, chase, flee } from './behaviour';

/** It is in the picture, and doesn't run from anybody. */
const free = ({ x, flee: flees, gone }: Animal) => !flees && !gone && x > 0 && x < CONFIG.W;

/** The nearest one within reach; a strict robot also has an eye on the crows on the wire. */
export function anTarget(): { x: number; tgt: Target } | null {
  let found: Animal | null = null;
  for (const animal of R.an.list) {
    if (!free(animal) || animal.id === 'kite' || animal.perch) continue;
    if (!found || Math.abs(animal.x - R.robot.x) < Math.abs(found.x - R.robot.x)) found = animal;
  }
  if (!found && state.robot.kind < -15) found = R.an.list.find((animal) => free(animal) && animal.perch) ?? null;
  if (!found) return null;
  const { id, key, x } = found;
  return { x: beside(x, 10), tgt: { kind: 'animal', id, key, x } };
}

type Deed = 'scare' | 'approach' | 'watch' | 'pet' | 'feed' | 'shoo' | 'photo';
type How = readonly [act: Deed, anim: RobotAnim, hold: string | null];

const APPROACH: How = ['approach', 'wave', null];
const WATCH: How = ['watch', 'think', null];
const PETTED = new Set(['cat', 'dog', 'tanuki']);
const FED = new Set(['sparrow', 'crow', 'deer', 'monkey', 'crane', 'heron']);
const TOO_SMALL = new Set(['butterfly', 'frog']);

/** By his character, and at last by chance. */
export function anAct(id: string): How {
  const kind = state.robot.kind / 100;
  const brave = state.robot.brave / 100 > 0.25;
  if (id === 'crow' && kind < -0.15) return ['scare', 'kick', null];
  if (id === 'boar') return brave ? APPROACH : WATCH;
  if (kind > 0.15) {
    if (PETTED.has(id) || (id === 'deer' && kind > 0.3)) return ['pet', 'pet', null];
    if (FED.has(id)) return ['feed', 'feed', 'feed'];
  }
  if (kind < -0.15) return ['shoo', 'wave', null];
  if (brave && !TOO_SMALL.has(id)) return APPROACH;
  return hasSkill('photo') || partFx('photo') > 0 || rnd() < 0.35 ? ['photo', 'photo', 'camera'] : WATCH;
}

const chases = (act: string | undefined) => act === 'scare' || act === 'shoo';

export function anTask(task: LifeTask): void {
  const [act, anim, hold] = anAct(`${task.tgt?.id ?? ''}`);
  Object.assign(task, { act, anim, hold });
  if (chases(act)) task.dur = rint(3, 5);
}

/** Cat and dog lean into his hand, fox and tanuki bear it; any other stands still. */
function petted(animal: Animal): string {
  const close = animal.id === 'cat' || animal.id === 'dog';
  if (!close && animal.id !== 'fox' && animal.id !== 'tanuki') return 'idle';
  const hand = stroke();
  if (hand) return hand[2] ? 'pet2' : 'pet';
  return close ? 'sit' : 'idle';
}

export function anHold(animal: Animal, task: LifeTask): void {
  const { act } = task;
  if (act === 'pet' || act === 'feed' || act === 'approach') {
    animal.held = 0.5;
    faceX(animal, R.robot.x);
    animal.anim = act === 'pet' ? petted(animal) : act === 'feed' ? 'eat' : 'look';
  } else if (chases(act) && !animal.flee) chase(animal, R.robot.x);
}

const LIKED = new Set(['pet', 'feed']);

function moodAfter(act: Deed): number {
  if (LIKED.has(act)) return 0.05;
  if (chases(act)) return state.robot.kind < 0 ? 0.02 : -0.01;
  return 0.03;
}

/** A few lines a day. */
function note(act: Deed, id: string): void {
  const { today } = state;
  const { anJournalDay, anJournalChance, AN_ICON } = ANIMALS;
  if (!today || (today.anJ ?? 0) >= anJournalDay || rnd() >= anJournalChance) return;
  today.anJ = (today.anJ ?? 0) + 1;
  const icon = own(AN_ICON, id) ?? '🐾';
  journal(`j.an.${act}`, { an: K(`an.${id}`), name: robotName() }, icon, 'animal', { an: id, act });
}

export function anDone(task: LifeTask): void {
  const act = (task.act ?? 'watch') as Deed;
  const id = `${task.tgt?.id ?? ''}`;
  if (act === 'approach') {
    const animal = R.an.list.find((one) => one.key === task.tgt?.key);
    if (animal) {
      animal.held = 0;
      flee(animal, awayFrom(R.robot.x, animal));
    }
    axis('brave', 0.3);
  }
  kick(moodAfter(act));
  audio('animal', id);
  if (LIKED.has(act)) fx('gift', R.robot.x, R.robot.y - 16);
  note(act, id);
  if (!R.robot.talk && rnd() < 0.4) remark(`ansay.${act}`, { an: T(`an.${id}`) }, 3);
}
