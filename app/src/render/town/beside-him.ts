// Whoever has a word with the robot in a town's street stands beside him where he is seen, which isn't always where the game has him, and goes there
// on foot.
import type { View } from '../../core/records/view';
import { goOnFoot, newTrail, onHisWay } from './on-foot';

interface Person {
  x: number;
  dir?: number;
  anim?: string;
}

const TRAILS = { caller: newTrail(), arc13: newTrail() };
/** Within so many of the game's columns somebody is with him. */
const WITH_HIM = 60;

/** Nobody stands nearer to him, or to another who is with him. */
const APART = 14;
const apart = (x: number, other: number): number =>
  Math.abs(x - other) < APART ? other + (x < other ? -APART : APART) : x;

interface Street {
  /** Columns a second to his side. */
  pace: number;
  /** Where the game's columns lie. */
  column(x: number): number;
}

/** `seen`: the robot in the picture, if he is there. While the game has him walk, and on a stroll, they stay where they are. */
export function standBesideHim(
  things: readonly (Person & { kind: string })[],
  { robot, walk }: Pick<View, 'robot' | 'walk'>,
  seen: { x: number } | null,
  dt: number,
  { pace, column }: Street,
): void {
  const stands = robot && seen && !walk && !onHisWay(robot.anim) ? robot : null;
  const taken = stands ? [seen!.x] : [];
  for (const [kind, trail] of Object.entries(TRAILS)) {
    const person = things.find((thing) => thing.kind === kind);
    if (!person) {
      trail.X = Number.NaN;
      continue;
    }
    const isWithHim = stands && Math.abs(person.x - column(stands.x)) < column(WITH_HIM) - column(0);
    const free = (x: number) => taken.reduce(apart, isWithHim ? x + seen!.x - column(stands.x) : trail.at);
    goOnFoot(person, trail, { to: null, near: 0, pace, free }, dt);
    person.x = Math.round(person.x);
    if (!onHisWay(person.anim)) taken.push(person.x);
  }
}
