// The skills that come with the robot's level.
import type { SkillId } from '../../../data/ids';
import { SKILLS } from '../../../data/robot-lines';
import { state } from '../../records';

export function hasSkill(id: SkillId): boolean {
  for (const skill of SKILLS) if (skill.id === id) return state.robot.lvl >= skill.lvl;
  return false;
}
