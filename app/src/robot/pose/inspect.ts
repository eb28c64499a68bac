// Looks into the robot's memory for developers and tests: his posture, what he is changing between, how often.
import { IDLES } from '../clips/habits';
import { scene } from '../draw';
import { counts, knownState } from './memory';
import { NUM, type PoseNumbers } from './pose';
import { post21, withThing } from './transition-plan';

/** The posture of an anim for the robot last drawn, with `+load` or `+tool` for a thing in his hands. */
export const poseClass = (anim: string, holding?: string | null) =>
  withThing(post21(anim, 0, scene.c), holding ?? null);

/** How often he changed, turned and was cut; `clear` starts the counting anew. */
export function transLog(clear?: boolean) {
  const { changes, withTr, cuts, flips, kinds } = counts;
  const log = { changes, withTr, cuts, flips, kinds: Object.fromEntries(kinds) };
  if (clear) {
    counts.changes = counts.withTr = counts.cuts = counts.flips = 0;
    kinds.clear();
  }
  return log;
}

/** A snapshot of what a robot remembers, or null for one never drawn with memory. */
export function dbg(id = 'robot') {
  const s = knownState(id);
  if (!s) return null;
  return {
    tr: s.tr?.seq ?? (s.flT === null ? null : 'turn'),
    key: s.tr?.key ?? null,
    idle: s.idI < 0 ? null : IDLES[s.idI],
    pose: Object.fromEntries(NUM.map((field) => [field, s.last[field]])) as PoseNumbers,
    item: s.last.item,
    slope: s.slope,
  };
}
