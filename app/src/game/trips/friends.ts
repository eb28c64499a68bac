// How he gets on with people: friendship grows with every meeting, and his character sets the tone of his answers.
import { QM } from '../../core/qm';
import { hook, provide } from '../hooks';
import { state } from '../records';
import { vk } from '../robot/speech';
import { row } from '../shared/content';

const CLOSEST = 10;

/** One more meeting; a poor one counts for less. */
export function friend(pid: string, good: boolean): void {
  state.friends[pid] = Math.min(CLOSEST, (row(state.friends, pid) ?? 0) + (good ? 1 : 0.3));
  hook.f22Met?.(pid);
}

export type ReplyStyle = 'kind' | 'brave' | 'calm';

export function rrKind(): ReplyStyle {
  const { kind, brave } = state.robot;
  if (kind > 20 && kind >= brave) return 'kind';
  return brave > 20 ? 'brave' : 'calm';
}

/** His next answer to what a passenger told him. */
export function reply(): string {
  const style = rrKind();
  return vk(`rr.${style}`, QM.DATA.rideReplies[style]);
}

/** A city's passenger has been met; returns the record of the acquaintance. */
export function meet(pid: string) {
  if (!Object.hasOwn(state.met, pid)) state.met[pid] = { n: 0, first: state.day, end: null, scenes: [] };
  return state.met[pid];
}

provide({ friend, rrKind });
