// The robot's experience, his level, and the skills that come with it.
import { CONFIG } from '../../../core/config';
import { SKILLS } from '../../../data/robot-lines';
import { state } from '../../records';
import { sfx, toastMinor } from '../../shared/calls';
import { journal } from '../../shared/journal';
import { tenths } from '../../shared/maths';
import { K } from '../../shared/texts';
import type { LevelInfo } from '../../shared/things';
import { kick } from '../kick';
import { robotName } from '../name';
import { lvlOf, xpAt } from './curve';

function levelUp(): void {
  const { robot } = state;
  const n = ++robot.lvl;
  const name = robotName();
  journal('j.lvl', { n }, '⭐', 'lvl', { n });
  toastMinor('toast.lvl', { name, n }, '⭐');
  for (const { lvl, id } of SKILLS) {
    if (lvl !== n) continue;
    journal('j.skill', { skill: K(`skill.${id}`) }, '🎓', 'lvl', { skill: id });
    toastMinor('toast.skill', { name, skill: K(`skill.${id}`) }, '🎓');
  }
  sfx('learn');
  kick(0.15);
}

export function addXp(n: number): void {
  if (!n) return;
  const { robot } = state;
  robot.xp = tenths(robot.xp + n);
  const reached = lvlOf(robot.xp);
  while (robot.lvl < reached) levelUp();
}

/** His level, and how far he is on the way to the next. */
export function lvlInfo(): LevelInfo {
  const { lvl, xp } = state.robot;
  const from = xpAt(lvl);
  const to = xpAt(lvl + 1);
  return { lvl, xp, from, to, p: lvl >= CONFIG.LVL.max ? 1 : Math.min(1, Math.max(0, (xp - from) / (to - from))) };
}
