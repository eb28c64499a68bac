// What the robot says about his small tasks: in the style of his character, or a line that belongs to the task.
import { rnd } from '../../../core/chance';
import { own } from '../../../data/lookup';
import { LIFE_FEEL, LIFE_LINES } from '../../../data/station-tasks';
import { hour } from '../../clock/time';
import { R, state } from '../../records';
import type { LifeTask } from '../../runtime';
import { inEnglish } from '../../shared/texts';
import { behindPanel } from '../body/presence';
import { v12Grow } from '../character/growing-up';
import { robotName, styleOf } from '../name';
import { remark, saidLately, say, talkQuiet, vk } from '../speech';

const NOON = 12;
/** All but the shy one greet with “Good morning”. */
const greetsNow = (style: string) => style === 'shy' || hour() < NOON;

/** `tone` is empty for tasks that only have lines of their own. */
export function lifeSay(task: LifeTask, tone: string): void {
  if (talkQuiet() || behindPanel() || v12Grow()) return;
  const style = styleOf();
  if (tone && (tone !== 'greet' || greetsNow(style)) && rnd() < 0.55) {
    const key = `sty.${style}.${tone}`;
    if (!saidLately(key)) {
      say(key, { name: robotName() }, 3.2);
      return;
    }
  }
  if (inEnglish(`life.${task.id}.0`)) remark(vk(`life.${task.id}`, LIFE_LINES), { name: robotName() }, 3.2);
}

/** The word he may have as he begins. */
export function startRemark(task: LifeTask): void {
  const feel = own(LIFE_FEEL, task.id);
  if (R.robot.talk || !(feel?.strong || rnd() < 0.2)) return;
  const low = state.robot.mood < -0.35 && rnd() < 0.5;
  lifeSay(task, low ? 'low' : (feel?.tone ?? ''));
}
