// The skills that come with the robot's level.
import { SKILLS } from '../../../data/robot-lines';
import { state } from '../../records';

export function hasSkill(id: string): boolean {
  for (const skill of SKILLS) if (skill.id === id) return state.robot.lvl >= skill.lvl;
  return false;
}
