// The holiday's own small task: the robot carries lanterns to its things on the platform.
import { rnd } from '../../core/chance';
import type { Target } from '../../core/records/view';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { remark, vk } from '../robot/speech';
import type { LifeTask } from '../runtime';
import { fx } from '../shared/calls';
import { rint } from '../shared/maths';

const CHORE = 'fest13';
/** In the full window, where he sees the holiday's things from the platform; the strip shows him beside them. */
const X = 98;
const [FROM, TILL] = [7.5, 21.5];
const ENOUGH = 3;
/** Holidays of lights and the moon. */
const BY_LANTERN = new Set(['obon', 'tsukimi']);

/** How much he feels like the holiday's task now. */
export function v13LifeW(id: string): number {
  const { today } = state;
  if (id !== CHORE || !today?.fest13) return 0;
  const h = hour();
  if (h < FROM || h > TILL) return 0;
  return (today.festN ?? 0) < ENOUGH ? 4 : 0.3;
}

/** Where the holiday's task takes place. */
export const v13Where = (id: string): { x: number; tgt: Target } | null =>
  id === CHORE ? { x: X + rint(-14, 14), tgt: { kind: 'prop', id: CHORE, x: X } } : null;

/** The holiday's task is done once more. */
export function v13LifeDone({ id }: LifeTask): void {
  const { today } = state;
  if (id !== CHORE || !today) return;
  today.festN = (today.festN ?? 0) + 1;
  kick(0.03);
  const holiday = today.fest13;
  fx(holiday && BY_LANTERN.has(holiday) ? 'firefly' : 'paper', R.robot.x, R.robot.y - 14);
  if (holiday && !R.robot.talk && rnd() < 0.6) remark(vk(`v13.festSay.${holiday}`), { name: robotName() }, 3.5);
}
