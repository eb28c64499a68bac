// The second chapter: the robot rebuilds the branch line to the next halt, and pays a share of its cost every morning.
import { CONFIG } from '../../core/config';
import type { ReturnState } from '../../core/records/state';
import { isOneOf } from '../../data/lookup';
import { tierFirst } from '../buildings/choice';
import { held } from '../economy/costs';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { toast } from '../shared/calls';
import { journal } from '../shared/journal';

const { perDay, ...NEED } = CONFIG.V11.ch2;
const MATERIALS = ['wood', 'stone', 'part'] as const;
/** What he keeps for himself. */
const MATERIAL_KEPT = 2;
const COINS_KEPT = 150;

type BranchLine = NonNullable<ReturnState['ch2']>;
export interface BranchLineInfo extends BranchLine {
  need: typeof NEED;
  done: number;
}

export function ch2Open(): BranchLine {
  const { v11, day } = state;
  if (v11.ch2) return v11.ch2;
  v11.ch2 = { st: 'build', p: 0, paid: { wood: 0, stone: 0, part: 0, coins: 0 }, day };
  journal('j11.ch2', { name: robotName() }, '🛤️', 'station', { ch2: 'open' });
  return v11.ch2;
}

/** What he puts by of a material for the line, with what he keeps for himself. */
export function ch2Needs(id: string): number {
  const line = state.v11.ch2;
  return line?.st === 'build' && isOneOf(MATERIALS, id) ? NEED[id] - line.paid[id] + MATERIAL_KEPT : 0;
}

/** A day's share of what is still owed, as far as he can spare it. */
function share(line: BranchLine, id: keyof typeof NEED, spare: number): number {
  const n = Math.min(NEED[id] - line.paid[id], Math.ceil(NEED[id] * perDay), Math.max(0, spare));
  line.paid[id] += n;
  return n;
}

function opened(line: BranchLine): void {
  line.st = 'done';
  line.p = 1;
  line.done = state.day;
  journal('j11.ch2done', null, '🛤️', 'station', { ch2: 'done' });
  toast('v11.ch2.toast', { name: robotName() }, '🛤️');
  if (!R.catching) state.pending.push({ type: 'ch2done' });
}

/** Every morning. */
export function ch2Day(): void {
  const line = state.v11.ch2;
  if (line?.st !== 'build') return;
  for (const id of MATERIALS) state.res[id] = held(id) - share(line, id, held(id) - MATERIAL_KEPT);
  state.coins -= share(line, 'coins', Math.floor(state.coins - tierFirst() - COINS_KEPT));
  const ids = [...MATERIALS, 'coins'] as const;
  line.p = ids.reduce((sum, id) => sum + line.paid[id] / NEED[id], 0) / ids.length;
  if (line.p >= 0.999) opened(line);
}

export function ch2Info(): BranchLineInfo | null {
  const line = state.v11.ch2;
  return line ? { ...line, need: NEED, done: line.done ?? 0 } : null;
}
