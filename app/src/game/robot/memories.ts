// The robot's trust in the player, and the fragments of his past that come back to him.
import { CONFIG } from '../../core/config';
import { R, state } from '../records';
import { fx, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { K } from '../shared/texts';

const { BAL } = CONFIG;
const TRUSTED = 'm2';

export function unlockMemory(id: string): void {
  if (state.memories.includes(id)) return;
  state.memories.push(id);
  state.pending.push({ type: 'memory', id });
  journal('j.memory', { title: K(`mem.${id}.title`) }, '🔮', 'memory');
  fx('memory', R.robot.x, R.robot.y - 14);
  sfx('memory');
}

export function addTrust(n: number): void {
  const before = state.trust;
  state.trust = clamp(before + n, 0, BAL.trustMax);
  if (before < BAL.memoryTrust && state.trust >= BAL.memoryTrust) unlockMemory(TRUSTED);
}
