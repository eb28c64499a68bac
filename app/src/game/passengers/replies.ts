// How he talks with people: his character sets the tone of his answers.
import { RIDE_REPLIES } from '../../data/passengers';
import { state } from '../records';
import { vk } from '../robot/speech';

type ReplyStyle = 'kind' | 'brave' | 'calm';

export function rrKind(): ReplyStyle {
  const { kind, brave } = state.robot;
  if (kind > 20 && kind >= brave) return 'kind';
  return brave > 20 ? 'brave' : 'calm';
}

/** His next answer to what a passenger told him. */
export function reply(): string {
  const style = rrKind();
  return vk(`rr.${style}`, RIDE_REPLIES[style]);
}

/** A city's passenger has been met; returns the record of the acquaintance. */
export function meet(pid: string) {
  if (!Object.hasOwn(state.met, pid)) state.met[pid] = { n: 0, first: state.day, end: null, scenes: [] };
  return state.met[pid];
}
